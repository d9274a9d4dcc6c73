/*
 * Takes a survivor's drag from the first touch to the drop. Both start systems see the same
 * action, one for the night and one for the day, and share the steps in StartSurvivorDragSystem,
 * which sets up the drag for the touch. EndSurvivorDragActionSystem ends the drag first and then
 * looks for a target: a zone of the panel, then a spot on the board. A zone leads to an info
 * entity, a spot to a swap command, and without either no move is ordered.
 */
using Wrenfield.Dunmarrow.Diorama.Inputs;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(StartSurvivorDragNightActionSystem),
    typeof(StartSurvivorDragDayActionSystem),
    typeof(ResetSurvivorDragActionSystem),
    typeof(EndSurvivorDragActionSystem)
)]
public sealed partial class SurvivorDragActionFeature : Feature;

/// <summary>
/// IsItsTime says whether the action is this system's business, IsBarred whether it must then be
/// refused. At night the night system goes on and the day system keeps out. Should HasNight and
/// IsDay both hold, both systems are barred and the action is destroyed.
/// </summary>
abstract class StartSurvivorDragSystem(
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

    protected CoreContext Core => core;
    protected MetaContext Meta => meta;
    protected UIContext UI => ui;

    protected abstract bool IsItsTime { get; }
    protected abstract bool IsBarred { get; }

    protected virtual void PickedUp(InputEntity touch) { }

    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        // A plain return leaves the action for the other start system; destroying it here would
        // take it away from the one whose time it is.
        if (!IsItsTime || draggedConsumables.count > 0 || core.IsPause)
            return;

        var drag = action.StartSurvivorDragAction;
        var state = controller.GetControllerState(ui);
        // One touch can carry one survivor, so a touch that already drags somebody is refused like
        // one that is no longer held.
        if (
            IsBarred
            || input.HeldTouch(drag.TouchId) is not { } touch
            || !survivors.CanSurvivorBeDragged(core, ui.IsInSurvivorMovementMode, state, meta, drag.SurvivorId)
            || core.TryGetEntityWithDraggedSurvivor(drag.TouchId) is not null
        )
        {
            queue.DisableAndDestroy(action);
            return;
        }

        // This waits for the checks, so that a refused drag doesn't slow down the night.
        PickedUp(touch);
        ui.IsInSurvivorMovementMode = true;
        factory.CreateDragTemplate(core, touch.Touch.ScreenPosition, drag.DragMould, drag.SurvivorId, drag.TouchId);
    }
}

sealed class StartSurvivorDragNightActionSystem(
    ActionContext actions,
    InputContext input,
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    ISurvivorService survivors,
    ISurvivorFactory factory,
    IActionService queue,
    IControllerStateService controller
) : StartSurvivorDragSystem(actions, input, core, meta, ui, survivors, factory, queue, controller)
{
    protected override bool IsItsTime => Core.HasNight;
    /// <summary>
    /// An open window bars the drag at night; the day system has no such test.
    /// </summary>
    protected override bool IsBarred => UI.IsWindowOpen || Core.IsDay;

    protected override void PickedUp(InputEntity touch) => touch.SlowDownTheNight(Meta);
}

sealed class StartSurvivorDragDayActionSystem(
    ActionContext actions,
    InputContext input,
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    ISurvivorService survivors,
    ISurvivorFactory factory,
    IActionService queue,
    IControllerStateService controller
) : StartSurvivorDragSystem(actions, input, core, meta, ui, survivors, factory, queue, controller)
{
    protected override bool IsItsTime => Core.IsDay;
    protected override bool IsBarred => Core.HasNight;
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
    IRectTransformService rectangles,
    TutorialContext tutorial,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.EndSurvivorDragAction)
{
    readonly IGroup<UIEntity> panelZones = ui.GetGroup(UIMatcher.SurvivorPanelZone);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var drop = action.EndSurvivorDragAction;
        if (drop.InputCoreEntityPair.coreEntity is not { HasDraggedSurvivor: true } dragged)
            return;

        // The drag ends whatever the drop leads to, so this comes before the returns below.
        commands.CreateEntity().AddEndSurvivorDragCommand(dragged.id);
        var id = dragged.DraggedSurvivor.SurvivorId;
        if (
            core.TryGetEntityWithSurvivor(id) is not { IsKnockedout: false } survivor
            || core.SpotOf(survivor) is not { } from
        )
            return;

        // The editor hides the cards, and their zones would lie over its own bar.
        foreach (var zone in ui.IsBaseEditorMenu ? [] : panelZones.GetEntities())
        {
            // The first zone under the finger wins, and the spots are then not asked. Zones are
            // tested with the screen position, the spots below with the position on the board.
            if (!rectangles.RectContainsScreenPoint(zone.SurvivorPanelZone.Value, drop.TouchEndPosition))
                continue;

            // The first id is the panel's survivor, the second the dropped one.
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
        {
            // The first night opens the spots one after another.
            if (tutorial.IsTutorial)
                errors.HandleError(new("GuideComesFirst", Localization.Translate("FirstNight_OtherSpot")));
            return;
        }

        // The swap names spots, not survivors, so the first has to be the one he held before the
        // drop.
        commands
            .CreateEntity()
            .AddSwapSurvivorsCommand(from.SurvivorSpot.SpotId, to.SurvivorSpot.SpotId, movement.HasMoveDelay());
        // Old spot and survivor both lose their marks, so the selection doesn't outlast the move.
        commands.CreateEntity().AddDeselectCommand(from.id);
        commands.CreateEntity().AddDeselectCommand(survivor.id);
    }
}
