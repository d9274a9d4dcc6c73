/*
 * Builds and maintains the UI entities behind purchases, upgrades, rushes and ruin removal. An
 * info entity carries the template, and often price and build time. One set of systems creates UI
 * entities and pop-ups from it, and another recalculates price and time for the survivor in its
 * slot. Dependencies tie pop-up to UI entity and UI entity to info, so the info is the root of
 * each chain.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>What is on offer for a building: its purchase, upgrade or rush. Each pop-up ends with the entity that describes it.</summary>
[Children(
    typeof(BuildingUIFeature),
    typeof(PurchaseBuildingUIFeature),
    typeof(CurrenciesAndResourcesFeature),
    typeof(CreateUpgradeBuildingUIOnUpgradeBuildingInfoSystem),
    typeof(DurationFeature),
    typeof(RushBuildingUIFeature),
    typeof(DestroyRuinUIFeature),
    typeof(AddStorageLimitExceedToBuildingUpgradeSystem),
    typeof(UpdateBuildingShopItemsSystem)
)]
public sealed partial class BuildingUIsFeature : Feature;

static class BuildingLookups
{
    public static BuildingBalanceValues.Meta BuildingMeta(this MetaContext meta, TemplateId template) =>
        meta.Balance.GetBuilding(template).meta;

    /// <summary>Sites and ruins count too, as they do for the server.</summary>
    public static CoreEntity[] AllOfClass(this CoreContext core, BuildingClass buildingClass) =>
        [
            .. core.GetEntitiesWithBuildingAndBuildingClass(buildingClass)
                .ToArray()
                .Union(core.GetEntitiesWithConstructionAndBuildingClass(buildingClass).ToArray())
                .Union(core.GetEntitiesWithRuinAndBuildingClass(buildingClass).ToArray()),
        ];
}

[Children(
    typeof(RemoveIsConsumableSelectedOnConsumableSelectedCommandInitializeSystem),
    typeof(Inputs.DeselectAllBuildingsWhenInSurvivorMovementModeSystem)
)]
public sealed partial class BuildingUIFeature : Feature;

[Children(
    typeof(AddPurchaseBuildingInfosForBuildingPrototypeAddedSystem),
    typeof(CreateCancelPurchaseBuildingActionOnWindowOpenSystem)
)]
public sealed partial class PurchaseBuildingUIFeature : Feature;

/// <summary>
/// Starts a purchase with full price and time. The survivor systems below adjust both once a
/// builder is assigned.
/// </summary>
public sealed class AddPurchaseBuildingInfosForBuildingPrototypeAddedSystem(
    CoreContext core,
    UIContext ui,
    MetaContext meta
) : AddedSystem(core, CoreMatcher.BuildingPrototype)
{
    protected override void ExecuteOnEach(CoreEntity prototype)
    {
        // The next purchase can begin in the frame in which the last one ends, so the entity of the last one may still
        // be there.
        if (ui.PurchaseBuildingInfoEntity is { } previous)
        {
            // Setting IsDestroy only marks the entity. The component has to go now, because the
            // context looks up a single purchase info and the new one is added below.
            previous.RemovePurchaseBuildingInfo();
            previous.IsDestroy = true;
        }

        var template = prototype.BuildingPrototype.BuildingTemplateId;
        var building = meta.Balance.GetBuilding(template);
        var seconds = building.meta.buildDurationSeconds;
        var info = ui.CreateEntity();
        info.AddUICosts(BuildRules.GetPrice(building));
        // The same value serves as initial and calculated duration, as no builder has been applied
        // yet. A build of 600 seconds starts as (600, 600).
        info.AddDurationForBuildingInfo(seconds, seconds);
        info.AddPurchaseBuildingInfo(prototype.id, template, BuildRules.IsInstant(building));
    }
}

/// <summary>
/// Opening any window gives up a running purchase, unless the flag that forbids it is set. The
/// purchase isn't undone here: an action entity asks for it.
/// </summary>
public sealed class CreateCancelPurchaseBuildingActionOnWindowOpenSystem(UIContext ui, ActionContext actions)
    : UIAddedSystem(ui, UIMatcher.WindowOpen)
{
    protected override void ExecuteOnEach(UIEntity window)
    {
        if (UI is { HasPurchaseBuildingInfo: true, IsDontCancelPurchaseBuildingOnWindowOpenInfo: false })
            actions.CreateEntity().IsCancelPurchaseBuildingAction = true;
    }
}

[Children(
    typeof(UpdateCostsForBuildingInfoOnAmmoAddedSystem),
    typeof(UpdateUpgradeCostsForBuildingInfoForAssignedSurvivorSystem),
    typeof(UpdatePurchaseCostsForBuildingInfoForAssignedSurvivorSystem)
)]
public sealed partial class CurrenciesAndResourcesFeature : Feature;

public sealed class UpdateUpgradeCostsForBuildingInfoForAssignedSurvivorSystem(
    UIContext ui,
    MetaContext meta,
    IBuildingCostsFactory costs,
    IUserAssignSurvivorService assignments
) : ChangeSystem(ui.CreateCollector(UIMatcher.AssignedSurvivorInfo.Added()))
{
    /// <summary>
    /// Only upgrades with a survivor slot are repriced, since the slot is what the assignment
    /// lookup works on.
    /// </summary>
    readonly IGroup<UIEntity> upgrades = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.UpgradeBuildingInfo, UIMatcher.AssignSurvivorInfo)
    );

    protected override void ExecuteOnce()
    {
        // The price is read from the balance each time, so a change of builder replaces the former
        // reduction instead of adding to it.
        foreach (var info in upgrades)
            costs.UpdateCostsForBuilding(
                BuildRules.GetPrice(meta.Balance.GetBuilding(info.UpgradeBuildingInfo.TemplateId)),
                assignments.TryGetOneAssignedSurvivor(info, ui),
                info
            );
    }
}

/// <summary>
/// Removal triggers this too, so that emptying the slot brings back the full price.
/// </summary>
public sealed class UpdatePurchaseCostsForBuildingInfoForAssignedSurvivorSystem(
    UIContext ui,
    MetaContext meta,
    IBuildingCostsFactory costs,
    IUserAssignSurvivorService assignments
) : ChangeSystem(ui.CreateCollector(UIMatcher.AssignedSurvivorInfo.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        // There is at most one purchase at a time, hence no group and no loop. Without one the
        // change concerns some other slot.
        if (ui.PurchaseBuildingInfoEntity is { } info)
            costs.UpdateCostsForBuilding(
                BuildRules.GetPrice(meta.Balance.GetBuilding(info.PurchaseBuildingInfo.TemplateId)),
                assignments.TryGetOneAssignedSurvivor(info, ui),
                info
            );
    }
}

public sealed class CreateUpgradeBuildingUIOnUpgradeBuildingInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.UpgradeBuildingInfo).NoneOf(UIMatcher.AssignedSurvivorInfo))
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        // An upgrade that is already on show keeps its pop-up, and a further info doesn't take it
        // over.
        if (UI.HasUpgradeBuildingUI)
            return;

        // The order matters: the UI entity must exist before it can depend on the info, and the
        // pop-up must be open before it can depend on the UI entity.
        UI.SetUpgradeBuildingUI(info.id);
        UI.UpgradeBuildingUIEntity!.AddDependency(info.id);
        menus.OpenBuildingUpgrade_PopUp();
        UI.BuildingUpgrade_PopUpEntity!.ReplaceDependency(UI.UpgradeBuildingUIEntity.id);
    }
}

[Children(
    typeof(UpdatePurchaseDurationForBuildingInfoForAssignedSurvivorSystem),
    typeof(UpdateUpgradeDurationForBuildingInfoForAssignedSurvivorSystem)
)]
public sealed partial class DurationFeature : Feature;

/// <summary>The build time with the builder who is in the slot now.</summary>
public abstract class UpdateDurationForBuildingInfoSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IStatCalculationService stats,
    IUserAssignSurvivorService assignments
) : GroupEntityExecuteSystem<UIEntity>(ui)
{
    /// <summary>
    /// The subclasses differ only in the component that holds the template. It must be one that
    /// GroupMatcher guarantees, or the read would fail.
    /// </summary>
    protected abstract TemplateId TemplateOf(UIEntity info);

    /// <summary>
    /// Goes over the matching infos on each run instead of waiting for an assignment event, so a
    /// changed builder or stat is picked up without a trigger of its own.
    /// </summary>
    protected override void Execute(UIEntity info)
    {
        var seconds = meta.BuildingMeta(TemplateOf(info)).buildDurationSeconds;
        var withBuilder = stats.CalculateBuildDuration(core, seconds, assignments.TryGetOneAssignedSurvivor(info, ui));
        // Writes only when a value differs, so that an unchanged duration doesn't count as a
        // change. If 600 seconds become 480, (600, 480) is stored once and later runs skip it. The
        // presence check comes first because the component can't be read before it exists.
        if (
            !info.HasDurationForBuildingInfo
            || (
                info.DurationForBuildingInfo.InitialDurationSeconds,
                info.DurationForBuildingInfo.CalculatedDurationSeconds
            ) != (seconds, withBuilder)
        )
            info.ReplaceDurationForBuildingInfo(seconds, withBuilder);
    }
}

public sealed class UpdatePurchaseDurationForBuildingInfoForAssignedSurvivorSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IStatCalculationService stats,
    IUserAssignSurvivorService assignments
) : UpdateDurationForBuildingInfoSystem(ui, core, meta, stats, assignments)
{
    /// <summary>
    /// This component also holds the template that TemplateOf reads.
    /// </summary>
    protected override IMatcher<UIEntity> GroupMatcher => UIMatcher.PurchaseBuildingInfo;

    protected override TemplateId TemplateOf(UIEntity info) => info.PurchaseBuildingInfo.TemplateId;
}

public sealed class UpdateUpgradeDurationForBuildingInfoForAssignedSurvivorSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IStatCalculationService stats,
    IUserAssignSurvivorService assignments
) : UpdateDurationForBuildingInfoSystem(ui, core, meta, stats, assignments)
{
    /// <summary>
    /// Unlike the price update for upgrades, this doesn't require a survivor slot on the entity.
    /// </summary>
    protected override IMatcher<UIEntity> GroupMatcher => UIMatcher.UpgradeBuildingInfo;

    protected override TemplateId TemplateOf(UIEntity info) => info.UpgradeBuildingInfo.TemplateId;
}

[Children(typeof(CreateRushBuildingUIOnRushBuildingInfoSystem))]
public sealed partial class RushBuildingUIFeature : Feature;

/// <summary>
/// Unlike an upgrade, a new rush takes over the UI entity that is there. Replacing the dependencies
/// moves it to the latest info, so it no longer hangs on the previous one.
/// </summary>
public sealed class CreateRushBuildingUIOnRushBuildingInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.RushBuildingInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        UI.ReplaceRushBuildingUI(info.id);
        UI.RushBuildingUIEntity!.ReplaceDependency(info.id);
        // The pop-up has to be opened before the next line, which relies on its entity.
        menus.OpenRushBuilding_PopUp();
        UI.RushBuilding_PopUpEntity!.ReplaceDependency(UI.RushBuildingUIEntity.id);
    }
}

[Children(typeof(CreateDestroyRuinUIOnDestroyRuinInfoSystem))]
public sealed partial class DestroyRuinUIFeature : Feature;

public sealed class CreateDestroyRuinUIOnDestroyRuinInfoSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.DestroyRuinInfo)
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        // Setting the flag brings the UI entity into being, so it comes before the dependency. No
        // menu is opened here.
        UI.IsDestroyRuinUI = true;
        UI.DestroyRuinUIEntity!.ReplaceDependency(info.id);
    }
}
