/*
 * Keeps the storage hint on the upgrade pop-up in step with its costs, the village's warehouses
 * and the shop. Every trigger runs the same full check, which either removes the hint or replaces
 * it with up to three ids.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>When an upgrade costs more than the village can store, names the warehouse to upgrade, to build or to wait for.</summary>
public sealed class AddStorageLimitExceedToBuildingUpgradeSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.UpgradeBuildingUI.Added(), UIMatcher.ShopMenuCategoryItem.Added()),
        core.CreateCollector(
            CoreMatcher.Building.Added(),
            CoreMatcher.Construction.Added(),
            CoreMatcher.Storage.Added(),
            CoreMatcher.Upgrade.Added()
        )
    )
{
    /// <summary>
    /// Both components are required because the search below reads both from each item.
    /// </summary>
    readonly IGroup<UIEntity> shopItems = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.BuildingShopItem, UIMatcher.BuildingMaxCount)
    );

    protected override void ExecuteOnce()
    {
        if (
            ui.UpgradeBuildingUIEntity is not { } popUp
            || ui.TryGetEntityWithId(popUp.UpgradeBuildingUI.UpgradeBuildingInfoEntityId)
                is not { HasUICosts: true } info
        )
            return;

        var costs = info.UICosts.Costs;
        if (costs.resource == default || wallet.LessOrEqualThanMax(costs))
        {
            // A warehouse may have been finished while the pop-up was open.
            if (popUp.HasStorageLimitExceeded)
                popUp.RemoveStorageLimitExceeded();
            return;
        }

        var warehouses = core.AllOfClass(BuildingClass.Warehouse);
        // A warehouse under construction wins over one being upgraded. Null means that there is
        // nothing to wait for.
        var inProgress = warehouses.LastOrDefault(warehouse => warehouse.HasConstruction)
            ?? warehouses.LastOrDefault(warehouse => warehouse.HasUpgrade);
        // Only a finished warehouse that isn't being upgraded qualifies. With levels 3, 2 and 1,
        // the last in upgrade, the level 2 one is chosen.
        var lowest = warehouses
            .Where(warehouse => warehouse is { IsBuilding: true, HasUpgrade: false })
            .MinBy(warehouse => warehouse.Level.Value);
        // Sites and ruins use up the limit too: two warehouses and a ruin under a maximum of 3
        // leave nothing to build.
        var buildable = shopItems
            .GetEntities()
            .LastOrDefault(item =>
                warehouses.Length < item.BuildingMaxCount.Value
                && meta.BuildingMeta(item.BuildingShopItem.TemplateId).buildingClass == BuildingClass.Warehouse
            );
        // Each id is filled independently, and Empty marks an option that doesn't exist.
        popUp.ReplaceStorageLimitExceeded(
            lowest?.id ?? CoreEntityId.Empty,
            buildable?.BuildingShopItem.TemplateId ?? TemplateId.Empty,
            inProgress?.id ?? CoreEntityId.Empty
        );
    }
}
