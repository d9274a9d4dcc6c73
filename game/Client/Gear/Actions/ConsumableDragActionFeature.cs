/*
 * Handles dragging a consumable by touch. A start action creates the dragged instance in the core
 * context at the touch position, tied to the touch id, while reset and end actions become
 * commands. The end of a drag is also judged here as a put-back or a throw. A throw only becomes a
 * PlaceConsumableAction, so SpawnConsumableOnValidPlaceConsumableSystem still decides whether it
 * is allowed.
 */
using Wrenfield.Dunmarrow.Diorama.Inputs;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(StartConsumableDragActionSystem),
    typeof(ResetConsumableDragActionSystem),
    typeof(EndConsumableDragActionSystem)
)]
public sealed partial class ConsumableDragActionFeature : Feature;

sealed class StartConsumableDragActionSystem(
    ActionContext actions,
    InputContext input,
    CoreContext core,
    MetaContext meta,
    IConsumableFactory factory
) : ActionSystem(actions, ActionMatcher.StartConsumableDragAction)
{
    readonly IGroup<CoreEntity> draggedSurvivors = core.GetGroup(CoreMatcher.DraggedSurvivor);

    /// <summary>
    /// IsTestUnitSpawn is enough by itself, whatever the state of the combat. Otherwise night
    /// spawning must have started in an unpaused combat without defeat, and no survivor may be in
    /// the middle of a drag.
    /// </summary>
    bool CanDrag =>
        core.IsTestUnitSpawn
        || (
            core is { IsCombat: true, IsNightSpawningStart: true, HasDefeat: false, IsPause: false }
            && draggedSurvivors.count == 0
        );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var drag = action.StartConsumableDragAction;
        // The touch must still be held when the action is handled. One touch carries one
        // consumable: a second start with the same TouchId finds the first instance and stops
        // here.
        if (
            !CanDrag
            || input.HeldTouch(drag.TouchId) is not { } touch
            || core.TryGetEntityWithDraggedConsumable(drag.TouchId) is not null
        )
            return;

        touch.SlowDownTheNight(meta);
        var look = meta.Balance.GetConsumable(drag.TemplateId).draggingEffectResource;
        factory.CreateDraggedConsumableInstance(core, touch.Touch.ScreenPosition, look, drag.TemplateId, drag.TouchId);
    }
}

sealed class ResetConsumableDragActionSystem(ActionContext actions, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.ResetConsumableDragAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddResetConsumableDragCommand(action.ResetConsumableDragAction.TouchId);
}

sealed class EndConsumableDragActionSystem(
    ActionContext actions,
    CommandContext commands,
    MetaContext meta,
    UIContext ui,
    IRectTransformService rectangles
) : ActionSystem(actions, ActionMatcher.EndConsumableDragAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var drop = action.EndConsumableDragAction;
        if (drop.InputCoreEntityPair.coreEntity is not { HasDraggedConsumable: true } dragged)
            return;

        // Created before the dead zone is tested, because the drag is over whether the consumable
        // is thrown or put back.
        commands.CreateEntity().AddEndConsumableDragCommand(dragged.id);
        // False if the UI has no dead zone, so the drop then counts as a throw. The zone is tested
        // in screen coordinates, while the throw uses the gameboard position.
        var isPutBack =
            ui.HasConsumableDeadZone
            && rectangles.RectContainsScreenPoint(ui.ConsumableDeadZone.Value, drop.TouchEndPosition);
        if (!isPutBack)
            Actions
                .CreateEntity()
                .AddPlaceConsumableAction(
                    meta.Balance.GetConsumable(dragged.DraggedConsumable.TemplateId).consumableType,
                    drop.GameboardTouchEndPosition
                );
    }
}
