/*
 * Turns the start, reset and end of a survivor drag from actions into changes of the game.
 * Starting checks the touch and the state of the game, then creates the dragged entity directly;
 * resetting and ending go through commands instead. The touch id ties the steps together, since a
 * dragged survivor is looked up by it. Where a drop lands decides what follows: a panel zone, a
 * survivor spot or nothing.
 */
using Wrenfield.Dunmarrow.Diorama.Inputs;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        StartSurvivorDragActionSystem
        ResetSurvivorDragActionSystem
        EndSurvivorDragActionSystem
        """
)]
public sealed partial class SurvivorDragActionFeature : Feature;

sealed class StartSurvivorDragActionSystem(
    ActionContext actions,
    InputContext input,
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    ISurvivorService survivors,
    ISurvivorFactory factory,
    IActionService queue,
    IControllerStateService controller
) : ActionSystem(actions, ActionMatcher.StartSurvivorDragAction)
{
    readonly IGroup<CoreEntity> draggedConsumables = core.GetGroup(CoreMatcher.DraggedConsumable);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Leaves the action as it is, unlike the refusal below, which disables and destroys it.
        if (draggedConsumables.count > 0 || core.IsPause)
            return;

        var drag = action.StartSurvivorDragAction;
        // The finger must still be down, as the action may run after it was lifted, and one touch
        // can drag only one survivor.
        if (
            input.HeldTouch(drag.TouchId) is not { } touch
            || !CanDrag(drag.SurvivorId)
            || core.TryGetEntityWithDraggedSurvivor(drag.TouchId) is not null
        )
        {
            queue.DisableAndDestroy(action);
            return;
        }

        if (core.HasNight)
            touch.SlowDownTheNight(meta);
        // Set only after CanDrag, which passes the earlier value of this flag to the survivor
        // service.
        ui.IsInSurvivorMovementMode = true;
        factory.CreateDragTemplate(core, touch.Touch.ScreenPosition, drag.DragMould, drag.SurvivorId, drag.TouchId);
    }

    /// <summary>
    /// While there is a night, it must not be day and no window may be open; without one it must be
    /// day, and an open window doesn't matter to this part of the check. The survivor service has
    /// the last word in both cases.
    /// </summary>
    bool CanDrag(SurvivorId id) =>
        (core.HasNight ? !core.IsDay && !ui.IsWindowOpen : core.IsDay)
        && survivors.CanSurvivorBeDragged(
            core,
            ui.IsInSurvivorMovementMode,
            controller.GetControllerState(ui),
            meta,
            id
        );
}

sealed class ResetSurvivorDragActionSystem(ActionContext actions, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.ResetSurvivorDragAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddResetSurvivorDragCommand(action.ResetSurvivorDragAction.TouchId);
}

sealed class EndSurvivorDragActionSystem(
    ActionContext actions,
    InputContext input,
    CommandContext commands,
    CoreContext core,
    UIContext ui,
    ISurvivorSpotService spots,
    ISurvivorSpotMovementService movement,
    IRectTransformService rectangles
) : ActionSystem(actions, ActionMatcher.EndSurvivorDragAction)
{
    readonly IGroup<UIEntity> panelZones = ui.GetGroup(UIMatcher.SurvivorPanelZone);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var drop = action.EndSurvivorDragAction;
        // The entity paired with the touch may be absent or may not be a dragged survivor, and
        // then there is no drag to end.
        if (drop.InputCoreEntityPair.coreEntity is not { HasDraggedSurvivor: true } dragged)
            return;

        // Sent before the checks below, so the drag ends even if the survivor is knocked out, has
        // no spot or is dropped nowhere useful.
        commands.CreateEntity().AddEndSurvivorDragCommand(dragged.id);
        var id = dragged.DraggedSurvivor.SurvivorId;
        if (
            core.TryGetEntityWithSurvivor(id) is not { IsKnockedout: false } survivor
            || core.SpotOf(survivor) is not { } from
        )
            return;

        // Panels come before spots, so a drop on a panel that covers a spot moves nobody. The test
        // uses the screen position, while the search for a spot uses the position on the game
        // board. The first zone that contains the point wins.
        foreach (var zone in panelZones)
        {
            if (!rectangles.RectContainsScreenPoint(zone.SurvivorPanelZone.Value, drop.TouchEndPosition))
                continue;

            ui.CreateEntity().AddSurvivorDroppedOnPanelInfo(zone.SurvivorPanelZone.SurvivorId, id);
            return;
        }

        if (
            spots.GetBestFittingSurvivorSpotInRange(
                core,
                input.TouchTolerance.Value,
                drop.GameboardTouchEndPosition,
                Touching.DropReach
            )
            is not { } to
        )
            return;

        // Takes spot ids, while the drag and deselect commands take the ids of core entities.
        commands
            .CreateEntity()
            .AddSwapSurvivorsCommand(from.SurvivorSpot.SpotId, to.SurvivorSpot.SpotId, movement.HasMoveDelay());
        // Clears the selection of both the spot left behind and the survivor, but only after a
        // swap; a drop without a target doesn't reach this.
        commands.CreateEntity().AddDeselectCommand(from.id);
        commands.CreateEntity().AddDeselectCommand(survivor.id);
    }
}
