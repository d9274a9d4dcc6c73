/*
 * Reacts to survivors being dragged and dropped in the interface, and keeps the flags that follow:
 * the survivor movement mode and which values count as assigned. A new drag can switch the mode on
 * and is marked assignable if its survivor has a core entity; the drop action then marks that drag
 * for destruction. The inventory systems put the survivor into the slot he was dropped on, or back
 * into the one he left, and read the drag entity to do so. The start and end of combat set the
 * mode too.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        SetSurvivorMovementModeOnBeginDragSystem
        TryFlagSurvivorBeingDraggedInfoAsAssignableSystem
        FlagSurvivorBeingDraggedInfoWithDestroySystem
        FlagSurvivorDroppedActionWithDestroySystem
        FlagSurvivorDroppedOnPanelInfoWithDestroySystem
        """
)]
public sealed partial class SurvivorDraggingFeature : Feature;

public sealed class SetSurvivorMovementModeOnBeginDragSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorBeingDraggedInfo)
{
    /// <summary>
    /// The flag is only ever raised here: with the mode already on and a window open, true |= false
    /// leaves it on.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity drag) => UI.IsInSurvivorMovementMode |= !UI.IsWindowOpen;
}

public sealed class TryFlagSurvivorBeingDraggedInfoAsAssignableSystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.SurvivorBeingDraggedInfo)
{
    protected override void ExecuteOnEach(UIEntity drag) =>
        drag.IsAssignable |= core.TryGetEntityWithSurvivor(drag.SurvivorBeingDraggedInfo.SurvivorId) is not null;
}

public sealed class FlagSurvivorBeingDraggedInfoWithDestroySystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorDroppedAction)
{
    /// <summary>
    /// The drag is found by the survivor's id; if there is none, the assignment is skipped.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity drop) =>
        UI.TryGetEntityWithSurvivorBeingDraggedInfo(drop.SurvivorDroppedAction.SurvivorId)?.IsDestroy = true;
}

public sealed class FlagSurvivorDroppedActionWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.SurvivorDroppedAction);

public sealed class FlagSurvivorDroppedOnPanelInfoWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.SurvivorDroppedOnPanelInfo);

[Children(
    """
        SwapToBeRemovedSurvivorOnDropOnAssignableSystem
        KeepSurvivorAssignedWhenNotDroppedInAPanelSpotSystem
        """
)]
public sealed partial class SurvivorInventoryFeature : Feature;

/// <summary>A filled slot takes the dropped survivor at once; an empty one waits for the action that its view has queued.</summary>
public sealed class SwapToBeRemovedSurvivorOnDropOnAssignableSystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.SurvivorDroppedOnAssignableInfo)
{
    /// <summary>
    /// The drag is found by the touch that made the drop, so it must still exist and be flagged
    /// assignable by now. If any of the lookups fails, the slot keeps what it has.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity entity)
    {
        var drop = entity.SurvivorDroppedOnAssignableInfo;
        if (
            UI.TryGetEntityWithSurvivorBeingDraggedInfo(drop.TouchId) is { IsAssignable: true } drag
            && core.TryGetEntityWithSurvivor(drop.AssignedSurvivorId) is not null
        )
            UI.TryGetEntityWithId(drop.AssignableEntityId)
                ?.ReplaceAssignedSurvivorInfo(drag.SurvivorBeingDraggedInfo.SurvivorId);
    }
}

public sealed class KeepSurvivorAssignedWhenNotDroppedInAPanelSpotSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorDroppedAction)
{
    /// <summary>
    /// Relies on the swap having run first: the survivor goes back to the slot he was dragged from
    /// only if no slot holds him now. Drags that did not start in a slot have no such component and
    /// are ignored.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity drop)
    {
        var survivor = drop.SurvivorDroppedAction.SurvivorId;

        // The slot that it was dropped on may have taken it already.
        if (
            UI.TryGetEntityWithAssignedSurvivorBeingDraggedInfo(survivor) is { } drag
            && UI.GetEntitiesWithAssignedSurvivorInfo(survivor).Count == 0
        )
            UI.TryGetEntityWithId(drag.AssignedSurvivorBeingDraggedInfo.AssignableEntityId)
                ?.ReplaceAssignedSurvivorInfo(survivor);
    }
}

[Children("AssignedValueSystem")]
public sealed partial class DragDropFeature : Feature;

/// <summary>A value is assigned while a slot holds it. The night's list uses the same flag for who stands guard.</summary>
public sealed class AssignedValueSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.AssignedValue.AddedOrRemoved()))
{
    readonly IGroup<UIEntity> assigned = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.Assigned).NoneOf(UIMatcher.NightPreparationAssignable)
    );
    readonly IGroup<UIEntity> slots = ui.GetGroup(UIMatcher.AssignedValue);

    protected override void ExecuteOnce()
    {
        // This pass takes the flag from values that no slot holds any more. If a slot changes from
        // value 7 to value 8, value 7 loses it here and value 8 gains it in the second pass. Slots
        // that hold something keep their own flag.
        foreach (var value in assigned)
            value.IsAssigned = value.HasAssignedValue || ui.TryGetEntityWithAssignedValue(value.id) is not null;
        foreach (var slot in slots)
            ui.TryGetEntityWithId(slot.AssignedValue.UIEntityId)?.IsAssigned = true;
    }
}

[Children("SetSurvivorSpotsToVisibleSystem")]
public sealed partial class SurvivorSpotsFeature : Feature;

public sealed class SetSurvivorSpotsToVisibleSystem(CoreContext core, UIContext ui, TutorialContext tutorial)
    : AddedSystem(core, CoreMatcher.Combat)
{
    // Who raids a village doesn't command its guards.
    protected override void ExecuteOnEach(CoreEntity combat) =>
        ui.IsInSurvivorMovementMode |= !tutorial.IsTutorial && !Core.HasRaid;
}

[Children("RemoveSurvivorMovementModeSystem")]
public sealed partial class SurvivorMovementModeFeature : Feature;

/// <summary>
/// Masking with the combat state can switch the mode off but not on, so a mode that was off stays
/// off when a new fight has already begun.
/// </summary>
public sealed class RemoveSurvivorMovementModeSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    // A retry ends one fight and starts the next within a frame.
    protected override void ExecuteOnce() => ui.IsInSurvivorMovementMode &= core.IsCombat;
}
