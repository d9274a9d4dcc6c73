namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(AddActivePromotionOnStartPromotionCommandSystem),
    typeof(EndOrderedPromotionSystem),
    typeof(SetActivePromotionPurchasedOnPromotionPurchasedResponseSystem)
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
        promotions.CreateActivePromotion(core, config.templateId, config).IsNewPromotion = true;
    }
}

/// <summary>
/// Withdraws a promotion that the player pays for with gold or gems as soon as he orders it. He could order it again
/// while the answer is under way, and the server would refuse that.
/// </summary>
sealed class EndOrderedPromotionSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.BuyPromotionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var promotion = core.TryGetEntityWithActivePromotion(command.BuyPromotionCommand.PromotionTemplateId);
        if (promotion is { ActivePromotion.Config.rewardType: PromotionRewardType.ShopItem })
            promotion.IsPromotionPurchased = true;
    }
}

sealed class SetActivePromotionPurchasedOnPromotionPurchasedResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.PromotionPurchasedResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.TryGetEntityWithActivePromotion(
            command.PromotionPurchasedResponseCommand.value.templateId
        )?.IsPromotionPurchased = true;
}
