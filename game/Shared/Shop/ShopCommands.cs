/*
 * Carries out the shop's commands: paying for resources and loot cases, recording daily offers,
 * claiming login rewards, and starting or completing promotions. Each system matches one command
 * and changes the core state directly or through the wallet, the offer factory or the promotion
 * service. The two login systems share one command, and the first can withdraw it before the
 * second counts it.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        BuyResourcesSystem
        """
)]
public sealed partial class BuyResourcesFeature : Feature;

/// <summary>Nothing is credited: the resources were bought for a price that has already used them up.</summary>
sealed class BuyResourcesSystem(CommandContext commands, ICurrenciesAndResourcesService wallet)
    : CommandSystem(commands, CommandMatcher.BuyResourcesCommand)
{
    /// <summary>
    /// Reads only the cost from the command.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        wallet.Subtract(command.BuyResourcesCommand.CurrencyCost);
}

[Children(
    """
        BuyDailyOfferSystem
        """
)]
public sealed partial class DailyOfferFeature : Feature;

sealed class BuyDailyOfferSystem(CommandContext commands, CoreContext core, ILastClaimedDailyOfferFactory offers)
    : CommandSystem(commands, CommandMatcher.BuyDailyOfferCommand)
{
    /// <summary>
    /// The slot index selects the record and the day is stored in it, so a later purchase in the
    /// same slot overwrites the earlier day.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        offers.SetLastClaimedDailyOfferForSlot(
            core,
            command.BuyDailyOfferCommand.SlotIndex,
            command.BuyDailyOfferCommand.Day
        );
}

[Children(
    """
        BuyShopLootCaseSystem
        """
)]
public sealed partial class ShopLootCasesFeature : Feature;

sealed class BuyShopLootCaseSystem(CommandContext commands, ICurrenciesAndResourcesService wallet, ILog log)
    : CommandSystem(commands, CommandMatcher.BuyShopLootCaseCommand)
{
    /// <summary>
    /// Only the payment is made here; this system doesn't hand out the contents of the case.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        wallet.TryPay(command.BuyShopLootCaseCommand.RewardTier.costs, command, log);
}

[Children(
    """
        OnClaimDailyLoginRewardCommandRemoveOutstandingRewardFromPlayerSystem
        OnClaimDailyLoginRewardCommandIncreaseNumberOfTimesRewardedSystem
        """
)]
public sealed partial class DailyLoginFeature : Feature;

sealed class OnClaimDailyLoginRewardCommandRemoveOutstandingRewardFromPlayerSystem(
    CommandContext commands,
    CoreContext core,
    IUtcTimeService time,
    ILog log
) : CommandSystem(commands, CommandMatcher.ClaimDailyLoginRewardCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Refuses the claim when there is no player entity as well as when no reward is
        // outstanding.
        if (core.PlayerIdEntity is not { IsOutstandingDailyLoginReward: true } player)
        {
            log.Refused(command, "no daily login reward is outstanding");
            // The counting system matches on this flag, so a refused claim must lose it or it
            // would be counted as a reward.
            command.IsClaimDailyLoginRewardCommand = false;
            return;
        }

        // Clearing the flag makes a second claim fail the check above until a reward is
        // outstanding again.
        player.IsOutstandingDailyLoginReward = false;
        player.ReplaceDailyLoginClaimedUtcSeconds(time.NowInSeconds);
    }
}

sealed class OnClaimDailyLoginRewardCommandIncreaseNumberOfTimesRewardedSystem(
    CommandContext commands,
    CoreContext core
) : CommandSystem(commands, CommandMatcher.ClaimDailyLoginRewardCommand)
{
    /// <summary>
    /// Builds on the stored count, so 4 becomes 5. It makes no check of its own and relies on the
    /// system above to withdraw refused claims.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.ReplaceDailyLoginNumberOfTimesRewarded(core.DailyLoginNumberOfTimesRewarded.Value + 1);
}

[Children(
    """
        AddActivePromotionOnStartPromotionCommandSystem
        SetActivePromotionPurchasedOnPromotionPurchasedResponseSystem
        """
)]
public sealed partial class PromotionsCommandFeature : Feature;

sealed class AddActivePromotionOnStartPromotionCommandSystem(
    CommandContext commands,
    CoreContext core,
    IPromotionService promotions
) : CommandSystem(commands, CommandMatcher.StartPromotionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var config = command.StartPromotionCommand.ActivePromotion;
        // The new mark is set here and not in the service, because the service uses the same
        // method to load saved promotions, which must not appear as new.
        promotions.CreateActivePromotion(core, config.templateId, config).IsNewPromotion = true;
    }
}

sealed class SetActivePromotionPurchasedOnPromotionPurchasedResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.PromotionPurchasedResponseCommand)
{
    /// <summary>
    /// If the promotion is no longer active when the response arrives, nothing is marked.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.TryGetEntityWithActivePromotion(
            command.PromotionPurchasedResponseCommand.value.templateId
        )?.IsPromotionPurchased = true;
}
