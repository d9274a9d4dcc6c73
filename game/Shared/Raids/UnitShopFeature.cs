/*
 * Fills the unit shop and keeps its unlock flags current. Setting the raid flag at initialization
 * sets off LoadUnitShopSystem, which turns the balance's offers into Meta entities. These new
 * items, like changed buildings or unlocked sub-villages, then wake UnitRequirementSystem, which
 * walks the items and leaves the decision to Check in its subclasses.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(InitializeRaidEnabledSystem))]
public sealed partial class RaidMetaFeature : Feature;

[Children(typeof(LoadUnitShopSystem), typeof(UnlockUnitShopItemsSystem))]
public sealed partial class UnitShopFeature : Feature;

sealed class InitializeRaidEnabledSystem(MetaContext meta) : IInitializeSystem
{
    public void Initialize() => meta.IsRaidEnabled = meta.Balance.GetMisc().raidEnabled;
}

sealed class LoadUnitShopSystem(MetaContext meta) : MetaAddedSystem(meta, MetaMatcher.RaidEnabled)
{
    protected override void ExecuteOnEach(MetaEntity enabled)
    {
        foreach (var offer in Meta.Balance.GetUnitShop().shopItems)
        {
            var unit = Meta.Balance.GetUnit(offer.shopItem);
            var item = Meta.CreateEntity();
            // The second value is the item's order in the shop, taken from the number of the unit
            // type. Services later look the item up by its subUnitType, and upgrades swap its
            // template while the rest stays.
            item.AddUnitShopItem(offer.shopItem, (int)offer.unitType, offer.unitType, unit.subUnitType);
            item.AddLevel(unit.upgradeConfig.level);
        }
    }
}

/// <summary>Looks at each item of the unit shop again when something has changed that it may require.</summary>
abstract class UnitRequirementSystem(CoreContext core, MetaContext meta, IRequirementService requirements)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.BuildingTemplate),
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SubVillage, MetaMatcher.Unlocked)),
        meta.CreateCollector(MetaMatcher.UnitShopItem)
    )
{
    readonly IGroup<MetaEntity> items = meta.GetGroup(MetaMatcher.UnitShopItem);

    protected abstract void Check(MetaEntity item, UnitBalanceValues unit);

    protected bool IsMet(Requirement requirement) => requirements.ValidateRequirement(meta, core, requirement);

    protected sealed override void ExecuteOnce()
    {
        foreach (var item in items)
            Check(item, meta.Balance.GetUnit(item.UnitShopItem.TemplateId));
    }
}

sealed class UnlockUnitShopItemsSystem(CoreContext core, MetaContext meta, IRequirementService requirements)
    : UnitRequirementSystem(core, meta, requirements)
{
    /// <summary>
    /// The flag is assigned both ways, so an item locks again when its requirement no longer holds.
    /// </summary>
    protected override void Check(MetaEntity item, UnitBalanceValues unit) =>
        item.IsUnlocked = IsMet(unit.trainingConfig.requirement);
}
