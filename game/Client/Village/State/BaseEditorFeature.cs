namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>
/// What the base editor knows, kept on its menu entity: the layout as it was saved last, the buildings that stand
/// elsewhere now, and the bar of those that were put away.
/// </summary>
[Children(
    typeof(ToggleEnvironmentBuildingsMovableSystem),
    typeof(SaveFirstBuildingStateSystem),
    typeof(IgnoreBuildingMessagesSystem),
    typeof(ChangeBaseEditorStateOnMovedBuildingSystem),
    typeof(ChangeBaseEditorStateOnRotatedBuildingSystem),
    typeof(RemoveChangedBuildingStateSystem),
    typeof(AddCollectedBuildingBarItemSystem),
    typeof(RemoveCollectedBuildingBarItemSystem),
    typeof(UpdateCollectedBuildingBarIndexSystem),
    typeof(DisableSurvivorMovementModeSystem),
    typeof(ToggleUIObjectsBaseEditorLoadedSystem)
)]
public sealed partial class BaseEditorFeature : Feature;

static class BaseEditorLayouts
{
    /// <summary>Returns how all buildings stand that aren't put away.</summary>
    public static Dictionary<BuildingId, BuildingState> GetLayout(this CoreContext core) =>
        core.GetGroup(CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.GridPosition))
            .ToDictionary(building => building.BuildingTemplate.BuildingId, StateOf);

    /// <summary>
    /// A building from the bar that was dropped where it has no room is neither put away nor placed. It would be lost if the
    /// editor closed without asking, so whatever stands nowhere counts.
    /// </summary>
    public static bool HasUnsavedChanges(this UIEntity editor, CoreContext core) =>
        core.GetGroup(
            CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Lifted).NoneOf(CoreMatcher.GridPosition)
        ).count > 0
        || editor
            is { HasChangedBaseEditorBuildingState: true, ChangedBaseEditorBuildingState.BuildingPositions.Count: > 0 };

    public static BuildingState StateOf(CoreEntity building) =>
        new() { Position = building.GridPosition.Value, Rotated = building.IsRotated };
}

sealed class ToggleEnvironmentBuildingsMovableSystem(UIContext ui, CoreContext core)
    : ChangeSystem(ui.CreateCollector(UIMatcher.BaseEditorMenu.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> environment = core.GetGroup(CoreMatcher.EnvironmentBuildingGroup);

    protected override void ExecuteOnce()
    {
        foreach (var building in environment)
            building.IsGridMovable = ui.IsBaseEditorMenu;
    }
}

sealed class SaveFirstBuildingStateSystem(UIContext ui, CoreContext core) : UIAddedSystem(ui, UIMatcher.BaseEditorMenu)
{
    protected override void ExecuteOnEach(UIEntity menu)
    {
        menu.ReplaceSavedBuildingState(core.GetLayout());
        menu.ReplaceChangedBaseEditorBuildingState([]);
    }
}

/// <summary>
/// Keeps single moves from the server while the base editor is open. It hears of all of them at once when the player
/// saves.
/// </summary>
sealed class IgnoreBuildingMessagesSystem(UIContext ui) : UIAddedSystem(ui, UIMatcher.BaseEditorMenu)
{
    protected override void ExecuteOnEach(UIEntity menu) => menu.IsIgnoreBuildingChangedMessages = true;
}

/// <summary>
/// Compares place and turn with the saved layout, whichever of them has changed. A turned building that was put away
/// comes back unturned, perhaps to its own cell.
/// </summary>
abstract class ChangeBaseEditorStateSystem(CoreContext core, UIContext ui, IMatcher<CoreEntity> trigger)
    : ChangedSystem(core, trigger)
{
    protected sealed override void ExecuteOnEach(CoreEntity building)
    {
        if (
            ui.BaseEditorMenuEntity is not { HasSavedBuildingState: true, HasChangedBaseEditorBuildingState: true } menu
            || building is not { HasBuildingTemplate: true, HasGridPosition: true }
        )
            return;

        // A building that came into being while the editor is open has no saved place. It stands where the server has
        // put it.
        var id = building.BuildingTemplate.BuildingId;
        if (!menu.SavedBuildingState.BuildingPositions.TryGetValue(id, out var saved))
            return;

        var (changed, state) = (
            menu.ChangedBaseEditorBuildingState.BuildingPositions,
            BaseEditorLayouts.StateOf(building)
        );
        if (state == saved ? changed.Remove(id) : !changed.TryGetValue(id, out var known) || known != state)
        {
            if (state != saved)
                changed[id] = state;
            menu.ReplaceChangedBaseEditorBuildingState(changed);
        }
    }
}

sealed class ChangeBaseEditorStateOnMovedBuildingSystem(CoreContext core, UIContext ui)
    : ChangeBaseEditorStateSystem(core, ui, CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.GridPosition));

sealed class ChangeBaseEditorStateOnRotatedBuildingSystem(CoreContext core, UIContext ui)
    : ChangeBaseEditorStateSystem(core, ui, CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Rotated));

sealed class RemoveChangedBuildingStateSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.CollectedBuilding))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (ui.BaseEditorMenuEntity is not { HasChangedBaseEditorBuildingState: true } menu)
            return;

        var changed = menu.ChangedBaseEditorBuildingState.BuildingPositions;
        changed.Remove(building.BuildingTemplate.BuildingId);
        menu.ReplaceChangedBaseEditorBuildingState(changed);
    }
}

/// <summary>Buildings of one level and state share a place in the bar.</summary>
sealed class AddCollectedBuildingBarItemSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.CollectedBuilding))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (ui.BaseEditorMenuEntity is not { } menu)
            return;

        var template = building.BuildingTemplate.TemplateId;
        var (isSite, isUpgraded) = (building.HasConstruction, building.HasUpgrade);
        if (ui.TryGetEntityWithCollectedBuilding(template, isSite, isUpgraded) is { } item)
        {
            var info = item.CollectedBuildingBarItemInfo;
            item.ReplaceCollectedBuildingBarItemInfo(
                template,
                isSite,
                isUpgraded,
                info.BuildingCount + 1,
                info.BuildingLevel
            );
            item.ReplaceCollectedBuildingTargets([.. item.CollectedBuildingTargets.TargetIds, building.id]);
            return;
        }

        item = ui.CreateEntity();
        item.IsCollectedBuildingBarItem = true;
        item.AddCollectedBuildingBarItemInfo(template, isSite, isUpgraded, 1, building.Level.Value);
        item.AddCollectedBuildingTargets([building.id]);
        item.AddDependency(menu.id);
    }
}

sealed class RemoveCollectedBuildingBarItemSystem(CoreContext core, UIContext ui)
    : RemovedSystem(core, CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.CollectedBuilding))
{
    readonly IGroup<UIEntity> items = ui.GetGroup(UIMatcher.CollectedBuildingTargets);

    protected override void ExecuteOnEach(CoreEntity building)
    {
        // A site may have been finished in the bar, so its state no longer leads to its place there.
        if (items.FirstOrDefault(each => each.CollectedBuildingTargets.TargetIds.Contains(building.id)) is not { } item)
            return;

        var (info, others) = (
            item.CollectedBuildingBarItemInfo,
            item.CollectedBuildingTargets.TargetIds.Where(id => id != building.id).ToList()
        );
        if (others.Count == 0)
        {
            // The item gives up its key at once, for the next building of the kind.
            item.RemoveCollectedBuildingBarItemInfo();
            item.RemoveCollectedBuildingTargets();
            item.IsDestroy = true;
            return;
        }
        item.ReplaceCollectedBuildingBarItemInfo(
            info.BuildingTemplateId,
            info.IsConstruction,
            info.IsBeingUpgraded,
            others.Count,
            info.BuildingLevel
        );
        item.ReplaceCollectedBuildingTargets(others);
    }
}

/// <summary>The bar has the order of the shop. Empty places fill it up.</summary>
sealed class UpdateCollectedBuildingBarIndexSystem(DioramaContexts all)
    : ChangeSystem(
        all.UI.CreateCollector(
            UIMatcher.BaseEditorMenu.Added(),
            UIMatcher.AllOf(UIMatcher.CollectedBuildingBarItem).NoneOf(UIMatcher.Destroy).AddedOrRemoved()
        )
    )
{
    const int LeastPlaces = 8;

    readonly IGroup<UIEntity> items = all.UI.GetGroup(
        UIMatcher.AllOf(UIMatcher.CollectedBuildingBarItem).NoneOf(UIMatcher.Destroy)
    );
    readonly IGroup<UIEntity> emptyPlaces = all.UI.GetGroup(UIMatcher.EmptyBuildingBarItem);
    readonly IGroup<UIEntity> indexed = all.UI.GetGroup(UIMatcher.CollectedBuildingBarIndex);

    protected override void ExecuteOnce()
    {
        foreach (var place in indexed.ToList())
            place.RemoveCollectedBuildingBarIndex();
        if (all.UI.BaseEditorMenuEntity is not { } menu)
            return;

        var index = 0;
        foreach (var item in items.OrderBy(KeyOf).ToList())
            item.AddCollectedBuildingBarIndex(index++);
        foreach (var place in emptyPlaces.ToList())
        {
            if (index < LeastPlaces)
                place.AddCollectedBuildingBarIndex(index++);
        }
        while (index < LeastPlaces)
        {
            var place = all.UI.CreateEntity();
            place.IsEmptyBuildingBarItem = true;
            place.AddCollectedBuildingBarIndex(index++);
            place.AddDependency(menu.id);
        }
    }

    /// <summary>Returns what the bar is sorted by. Things that the shop doesn't sell come last.</summary>
    (int, int, string, bool, bool) KeyOf(UIEntity item)
    {
        var info = item.CollectedBuildingBarItemInfo;
        var first = all.Contexts.meta.Balance.GetBuilding(info.BuildingTemplateId).meta.firstLevelBuildingTemplateId;
        var offer = all.UI.TryGetEntityWithBuildingShopItem(first);
        return (
            offer is { HasShopMenuSubCategory: true } ? (int)offer.ShopMenuSubCategory.Type : int.MaxValue,
            offer is { HasBuildingShopOrder: true } ? offer.BuildingShopOrder.Order : 0,
            info.BuildingTemplateId.value,
            info.IsConstruction,
            info.IsBeingUpgraded
        );
    }
}

sealed class DisableSurvivorMovementModeSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.BaseEditorMenu.Removed()))
{
    protected override void ExecuteOnce() => ui.IsInSurvivorMovementMode &= ui.IsBaseEditorMenu;
}

/// <summary>Bubbles and timers over the buildings would lie in the way.</summary>
sealed class ToggleUIObjectsBaseEditorLoadedSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.BaseEditorMenu.AddedOrRemoved()))
{
    static readonly UIType[] inTheWay =
    [
        UIType.Harvestables,
        UIType.GatherableResource,
        UIType.BuildingConstruction,
        UIType.BuildingUpgrade,
        UIType.GatherResource,
    ];

    protected override void ExecuteOnce()
    {
        foreach (var type in inTheWay)
            ui.TryGetEntityWithUIGroup(type)?.ReplaceToggleUI(!ui.IsBaseEditorMenu);
    }
}
