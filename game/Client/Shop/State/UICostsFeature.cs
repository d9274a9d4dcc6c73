/*
 * Works out, for each UI entity with UICosts, what the player still lacks, what buying that lack
 * would cost in currency, and whether the price can be met with or without buying.
 * RemainingCostsSystem starts the chain by writing UIRemainingCosts; three further systems react
 * to that component and derive one result each. UIAffordableSystem needs the price, the lack and
 * the buying price together, so it stands at the end. Once a price is gone, the results derived
 * from it are cleared the same way. UpdateCostsForBuildingInfoOnAmmoAddedSystem sets the chain
 * going again by replacing UICosts.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>For each price on the screen: what the player lacks, what it would cost to buy that, and whether either can be paid.</summary>
[Children(
    typeof(RemainingCostsSystem),
    typeof(UIRemainingCostsDifferenceSystem),
    typeof(AffordableUsingResourcesSystem),
    typeof(RemainingBuyCostsSystem),
    typeof(UIAffordableSystem)
)]
public sealed partial class UICostsFeature : Feature;

/// <summary>
/// The lack depends on both the price and what the player has, so a change to either recalculates
/// every priced entity, not just the one that changed.
/// </summary>
public sealed class RemainingCostsSystem(UIContext ui, CoreContext core, ICurrenciesAndResourcesService wallet)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.UICosts.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.OwnPlayerIncome.AddedOrRemoved())
    )
{
    readonly IGroup<UIEntity> priced = ui.GetGroup(UIMatcher.UICosts);
    /// <summary>
    /// Entities that have lost their price but still carry the lack worked out from it.
    /// </summary>
    readonly IGroup<UIEntity> outdated = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.UIRemainingCosts).NoneOf(UIMatcher.UICosts)
    );

    protected override void ExecuteOnce()
    {
        foreach (var entity in priced)
            entity.ReplaceUIRemainingCosts(wallet.GetRequired(entity.UICosts.Costs));
        // Removing the component counts as a change too: the systems that watch UIRemainingCosts
        // then drop their own results.
        foreach (var entity in outdated)
            entity.RemoveUIRemainingCosts();
    }
}

public sealed class UIRemainingCostsDifferenceSystem(UIContext ui) : UIChangedSystem(ui, UIMatcher.UIRemainingCosts)
{
    protected override void ExecuteOnEach(UIEntity entity)
    {
        // Price minus lack is the part the player can already pay: a price of 100 with 30 lacking
        // gives 70. Both components must be present, or the old difference is removed.
        if (entity is { HasUIRemainingCosts: true, HasUICosts: true })
            entity.ReplaceUIRemainingCostsDifference(entity.UICosts.Costs - entity.UIRemainingCosts.RemainingCosts);
        else if (entity.HasUIRemainingCostsDifference)
            entity.RemoveUIRemainingCostsDifference();
    }
}

public sealed class AffordableUsingResourcesSystem(UIContext ui) : UIChangedSystem(ui, UIMatcher.UIRemainingCosts)
{
    /// <summary>
    /// A lack equal to default means nothing is missing. An entity without UIRemainingCosts counts
    /// as not affordable, so the flag also falls when the price goes.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity entity) =>
        entity.IsUIAffordableUsingResources =
            entity.HasUIRemainingCosts && entity.UIRemainingCosts.RemainingCosts == default;
}

public sealed class RemainingBuyCostsSystem(UIContext ui, MetaContext meta, ICurrenciesAndResourcesService wallet)
    : UIChangedSystem(ui, UIMatcher.UIRemainingCosts)
{
    protected override void ExecuteOnEach(UIEntity entity)
    {
        // Only the currency field is filled, so the result can be added to a price without
        // changing its other resources.
        if (entity.HasUIRemainingCosts)
            entity.ReplaceRemainingBuyCosts(
                new()
                {
                    currency = wallet.CalculateRequiredCurrencyForResources(
                        meta,
                        entity.UIRemainingCosts.RemainingCosts
                    ),
                }
            );
        else if (entity.HasRemainingBuyCosts)
            entity.RemoveRemainingBuyCosts();
    }
}

public sealed class UIAffordableSystem(UIContext ui, CoreContext core, ICurrenciesAndResourcesService wallet)
    : ChangeSystem(
        ui.CreateCollector(Evaluated.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.OwnPlayerIncome.AddedOrRemoved())
    )
{
    readonly IGroup<UIEntity> evaluated = ui.GetGroup(Evaluated);
    readonly IGroup<UIEntity> outdated = ui.GetGroup(UIMatcher.AllOf(UIMatcher.UIAffordable).NoneOf(UIMatcher.UICosts));

    /// <summary>
    /// Static because the collector is built in the base constructor call, where instance members
    /// can't be used yet.
    /// </summary>
    static IMatcher<UIEntity> Evaluated =>
        UIMatcher.AllOf(UIMatcher.UICosts, UIMatcher.UIRemainingCosts, UIMatcher.RemainingBuyCosts);

    protected override void ExecuteOnce()
    {
        foreach (var entity in evaluated)
        {
            // The currency part of the lack is blanked so that the price keeps its full currency
            // share. For a price of 100 wood and 10 currency, with 30 wood lacking that costs 6 to
            // buy, the wallet is asked for 70 wood and 16 currency. Subtracting a currency lack as
            // well would hide it from the check.
            var missing = entity.UIRemainingCosts.RemainingCosts with { currency = default };
            entity.IsUIAffordable = wallet.CanAfford(
                entity.UICosts.Costs - missing + entity.RemainingBuyCosts.RemainingBuyCosts
            );
        }
        foreach (var entity in outdated)
            entity.IsUIAffordable = false;
    }
}

/// <summary>Has every price looked at again when the player's goods change.</summary>
public sealed class UpdateCostsForBuildingInfoOnAmmoAddedSystem(UIContext ui, CoreContext core)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.CurrentVillageStorageIncome.Added(),
            CoreMatcher.Gold.Added(),
            CoreMatcher.Gem.Added()
        )
    )
{
    readonly IGroup<UIEntity> priced = ui.GetGroup(UIMatcher.UICosts);

    protected override void ExecuteOnce()
    {
        // The costs stay the same; the replacement itself is what collectors of UICosts notice.
        foreach (var entity in priced)
            entity.ReplaceUICosts(entity.UICosts.Costs);
    }
}
