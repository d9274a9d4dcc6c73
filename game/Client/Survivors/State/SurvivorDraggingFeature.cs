/*
 * Carries a survivor's drag from its first frame to its clean-up. Two systems answer a new drag
 * entity, one for the movement mode and one for whether the survivor may be assigned. Once a drop
 * action appears, the matching drag is marked for destruction, while one-shot systems deal with
 * the drop entities themselves.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(SetSurvivorMovementModeOnBeginDragSystem),
    typeof(TryFlagSurvivorBeingDraggedInfoAsAssignableSystem),
    typeof(FlagSurvivorBeingDraggedInfoWithDestroySystem),
    typeof(FlagSurvivorDroppedActionWithDestroySystem),
    typeof(FlagSurvivorDroppedOnPanelInfoWithDestroySystem)
)]
public sealed partial class SurvivorDraggingFeature : Feature;

public sealed class SetSurvivorMovementModeOnBeginDragSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorBeingDraggedInfo)
{
    protected override void ExecuteOnEach(UIEntity drag) => UI.IsInSurvivorMovementMode |= !UI.IsWindowOpen;
}

public sealed class TryFlagSurvivorBeingDraggedInfoAsAssignableSystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.SurvivorBeingDraggedInfo)
{
    /// <summary>
    /// An entity that is already assignable stays so, even if the lookup finds nobody.
    /// </summary>
    protected override void ExecuteOnEach(UIEntity drag) =>
        drag.IsAssignable |= core.TryGetEntityWithSurvivor(drag.SurvivorBeingDraggedInfo.SurvivorId) is not null;
}

public sealed class FlagSurvivorBeingDraggedInfoWithDestroySystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorDroppedAction)
{
    protected override void ExecuteOnEach(UIEntity drop) =>
        UI.TryGetEntityWithSurvivorBeingDraggedInfo(drop.SurvivorDroppedAction.SurvivorId)?.IsDestroy = true;
}

/// <summary>
/// Adds nothing but the matcher, which decides what the one-shot base handles.
/// </summary>
public sealed class FlagSurvivorDroppedActionWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.SurvivorDroppedAction);

public sealed class FlagSurvivorDroppedOnPanelInfoWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.SurvivorDroppedOnPanelInfo);
