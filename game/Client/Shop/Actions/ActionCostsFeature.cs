/*
 * Puts a price on each action that can cost something, as components that later steps can read.
 * Each system names one kind of action and works out its Costs from the balance, the wallet or the
 * shown UI info; the base class writes the currency and resource parts. Costs.Empty is the answer
 * when there is nothing to pay or the price is not known. The order of the list matters at its
 * end: the system for bought resources reads the price that the others wrote on the same action.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(LevelUpSurvivorCostsSystem),
    typeof(RetryNightCostsSystem),
    typeof(BuyShopLootCaseCostsSystem),
    typeof(ConfirmPurchaseInstantBuildingCostsSystem),
    typeof(PlaceInstantBuildingPurchaseCostsSystem),
    typeof(ConfirmUpgradeInstantBuildingCostsSystem),
    typeof(ReRollMissionForSlotCostsSystem),
    typeof(BuyMissionSlotCostsSystem),
    typeof(StartNightCostsSystem),
    typeof(FindRaidCostsSystem),
    typeof(ConfirmedBuyResourcesCostsSystem)
)]
public sealed partial class ActionCostsFeature : Feature;

/// <summary>Writes its price on an action, so that the confirmations can ask for what is missing.</summary>
abstract class ActionCostsSystemBase(ActionContext actions, IMatcher<ActionEntity> kind) : ActionSystem(actions, kind)
{
    /// <summary>
    /// Gives the price of one action. Implementations return Costs.Empty rather than null when
    /// there is none.
    /// </summary>
    protected abstract Costs GetCostsForEntity(ActionEntity action);

    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        var costs = GetCostsForEntity(action);
        // The parts are written independently, so a mixed price sets both components. A part that
        // the price lacks is left as it was: bought resources rely on this, since they return
        // currency only and keep the resource costs in place.
        if (costs.IsCurrency)
            action.ReplaceCurrenciesCostsAction(costs.currency);
        if (costs.IsResources)
            action.ReplaceResourcesCostsAction(costs.resource);
    }
}

sealed class LevelUpSurvivorCostsSystem(ActionContext actions, MetaContext meta, ICurrenciesAndResourcesService wallet)
    : ActionCostsSystemBase(actions, ActionMatcher.LevelUpSurvivorMessageAction)
{
    protected override Costs GetCostsForEntity(ActionEntity action)
    {
        var levelUp = action.LevelUpSurvivorMessageAction;
        // The order of the cases counts. A rush is priced by the wallet even if the survivor has
        // an upgrade cost. Otherwise that cost is used, and an unknown survivor, or one without an
        // upgrade cost, costs nothing.
        return meta.TryGetEntityWithSurvivorTemplate(levelUp.survivorTemplateId) switch
        {
            not null when levelUp.isRushLevelUpSurvivor => wallet.GetRequiredCostForRushLevelUpSurvivor(
                levelUp.survivorTemplateId,
                meta
            ),
            { HasUpgradeCost: true } survivor => survivor.UpgradeCost.Cost,
            _ => Costs.Empty,
        };
    }
}

sealed class RetryNightCostsSystem(ActionContext actions, MetaContext meta, CoreContext core, IDefeatService defeats)
    : ActionCostsSystemBase(actions, ActionMatcher.RetryNightMessageAction)
{
    /// <summary>
    /// A watched ad makes the retry free. Otherwise the price depends on the number of retries so
    /// far and on the balance settings for a restart.
    /// </summary>
    protected override Costs GetCostsForEntity(ActionEntity action) =>
        action.RetryNightMessageAction.adWatched
            ? Costs.Empty
            : defeats.GetNightRetryCosts(core.NightRetryCount.Value, meta.Balance.GetMisc().nightRestart);
}

/// <summary>Writes only the gold that the player lacks for a crate on the action, not the whole price.</summary>
sealed class BuyShopLootCaseCostsSystem(
    ActionContext actions,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IRewardService rewards
) : ActionCostsSystemBase(actions, ActionMatcher.BuyShopLootCaseAction)
{
    protected override Costs GetCostsForEntity(ActionEntity action)
    {
        var crate = meta.Balance.GetShopLootCrate(action.BuyShopLootCaseAction.ShopLootCrateTemplateId);
        var (tier, _) = rewards.FindRewardTierMatchingRequirement(meta.Balance.GetReward(crate.rewardTemplateId));
        // Only a price purely in gold gets this treatment; a missing tier or any other price
        // writes nothing. With a price of 100 gold and 30 in the wallet, the action gets 70.
        return tier?.costs is { IsCurrencyOnly: true, currency.OnlyGold: true } price
            ? wallet.GetRequired(price)
            : Costs.Empty;
    }
}

sealed class ConfirmPurchaseInstantBuildingCostsSystem(ActionContext actions, UIContext ui)
    : ActionCostsSystemBase(actions, ActionMatcher.ConfirmPurchaseBuildingAction)
{
    /// <summary>
    /// Takes the price that the purchase info shows, so the player is asked for the amount on
    /// screen. No open info, a building that is not instant, or info without costs gives no price.
    /// </summary>
    protected override Costs GetCostsForEntity(ActionEntity action) =>
        ui.PurchaseBuildingInfoEntity is { PurchaseBuildingInfo.IsInstantBuilding: true, HasUICosts: true } info
            ? info.UICosts.Costs
            : Costs.Empty;
}

sealed class PlaceInstantBuildingPurchaseCostsSystem(ActionContext actions, MetaContext meta)
    : ActionCostsSystemBase(actions, ActionMatcher.PlaceInstantBuildingPurchase)
{
    /// <summary>
    /// Placing reads the price from the balance by template, so it does not depend on any info
    /// being open.
    /// </summary>
    protected override Costs GetCostsForEntity(ActionEntity action) =>
        BuildRules.GetPrice(meta.Balance.GetBuilding(action.PlaceInstantBuildingPurchase.TemplateId));
}

sealed class ConfirmUpgradeInstantBuildingCostsSystem(ActionContext actions, UIContext ui)
    : ActionCostsSystemBase(actions, ActionMatcher.ConfirmUpgradeBuildingAction)
{
    /// <summary>
    /// Follows the same rule as the purchase, with the upgrade that is currently shown: it must be
    /// for an instant building and have costs.
    /// </summary>
    protected override Costs GetCostsForEntity(ActionEntity action) =>
        ui.ShownUpgrade() is { UpgradeBuildingInfo.IsInstantBuilding: true, HasUICosts: true } info
            ? info.UICosts.Costs
            : Costs.Empty;
}

sealed class ReRollMissionForSlotCostsSystem(ActionContext actions, MetaContext meta, IMissionService missions)
    : ActionCostsSystemBase(actions, ActionMatcher.ReRollMissionForSlotMessageAction)
{
    protected override Costs GetCostsForEntity(ActionEntity action)
    {
        var slot = meta.Balance.GetMissionSlot(action.ReRollMissionForSlotMessageAction.slotTemplateId);
        // The reroll price depends on the player's level and the slot. Without a matching
        // configuration the reroll gets no price.
        return missions.GetRerollConfigForPlayerLevel(meta, slot)?.rerollCosts ?? Costs.Empty;
    }
}

sealed class BuyMissionSlotCostsSystem(ActionContext actions, MetaContext meta)
    : ActionCostsSystemBase(actions, ActionMatcher.BuyMissionSlotMessageAction)
{
    /// <summary>
    /// The slot's price is the premium part of its requirement, wrapped as Costs.
    /// </summary>
    protected override Costs GetCostsForEntity(ActionEntity action) =>
        new(meta.Balance.GetMissionSlot(action.BuyMissionSlotMessageAction.slotTemplateId).requirement.premiumCosts);
}

sealed class StartNightCostsSystem(ActionContext actions, UIContext ui, CoreContext core, MetaContext meta)
    : ActionCostsSystemBase(actions, ActionMatcher.StartNightAction)
{
    protected override Costs GetCostsForEntity(ActionEntity action)
    {
        // Without the night preparation info the action gets neither a price nor the ad flag set
        // below.
        if (!ui.HasNightPreparationInfo)
            return Costs.Empty;

        // Sets more than the price: this flag, taken from the balance, marks whether the action
        // asks for confirmation by ad. It is written on every run, so it can also be cleared.
        action.IsRequiresConfirmAdWatchAction = meta.Balance.GetMisc().canStartNightWithAdWhenNotEnoughAmmo;
        return Costs.Ammo(core.AmmoConsumption.Value);
    }
}

sealed class FindRaidCostsSystem(
    ActionContext actions,
    MetaContext meta,
    CoreContext core,
    ICurrenciesAndResourcesService wallet
) : ActionCostsSystemBase(actions, ActionMatcher.TryFindMatchAction)
{
    /// <summary>
    /// The wallet works out the price; whether this is a reroll comes from the action and is passed
    /// on.
    /// </summary>
    protected override Costs GetCostsForEntity(ActionEntity action) =>
        wallet.GetCorrespondingRaidMatchCosts(meta, core, action.TryFindMatchAction.Reroll, buyResources: false);
}

/// <summary>
/// Adds the gold for the missing resources to the currencies that the action costs anyway. It runs last, when those are known.
/// </summary>
sealed class ConfirmedBuyResourcesCostsSystem(
    ActionContext actions,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : ActionCostsSystemBase(actions, ActionMatcher.ConfirmedBuyResourcesAction)
{
    // A watched film has paid already. A confirmed action has its price, to which nothing may be added twice.
    protected override Costs GetCostsForEntity(ActionEntity action) =>
        action.IsConfirmedAdWatch || action.IsConfirmed
            ? Costs.Empty
            : new(wallet.GetBuyResourcesCosts(meta, action.WholePrice).currency);
}

/// <summary>
/// Joins the two cost components of an action back into one Costs value, the reverse of what
/// ActionCostsSystemBase does.
/// </summary>
static class ActionPrice
{
    /// <summary>
    /// A missing component counts as empty, so the price can be read before any system has written
    /// one. For an action with 20 gold and some resources it holds both;
    /// ConfirmedBuyResourcesCostsSystem works out the new currency amount from it, which then
    /// replaces the 20.
    /// </summary>
    extension(ActionEntity action)
    {
        /// <summary>What the action costs in currencies and in resources.</summary>
        public Costs WholePrice =>
            new(
                action.HasCurrenciesCostsAction ? action.CurrenciesCostsAction.Value : CurrencyConfig.Empty,
                action.HasResourcesCostsAction ? action.ResourcesCostsAction.Value : ResourceConfig.Empty
            );
    }
}
