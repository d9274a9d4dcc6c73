/*
 * Carries the drags of consumables and survivors from finger to board, and handles the taps that
 * throw a consumable or move a survivor. When a dragged entity appears, BindDragSystem finds the
 * touch by its finger id and makes the entity its target. FollowFingerSystem and EndDragSystem
 * then reach the entity through that target, to move it and to report where it was let go. If the
 * touch loses that target, LostDragSystem's subclasses ask for a reset. Results leave as actions
 * and commands, while the touch, the transforms and the hovered spot are changed directly.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

// An action makes the dragged figure or consumable. Here it is tied to its finger, follows it, and is let go.
[Children(typeof(ConsumablesDragInputFeature), typeof(SurvivorDragInputFeature))]
public sealed partial class DragInputFeature : Feature;

/// <summary>Gives the finger to what it drags, so that the camera stays.</summary>
abstract class BindDragSystem(InputContext input, CoreContext core, IMatcher<CoreEntity> dragged)
    : AddedSystem(core, dragged)
{
    /// <summary>
    /// Returns false if no touch has this finger id, for example because the finger has already
    /// gone up. The caller must then ask for a reset, since without a touch neither the end nor the
    /// loss of the drag would be noticed.
    /// </summary>
    protected bool TryBind(CoreEntity dragged, int fingerId)
    {
        if (input.TryGetEntityWithTouch(fingerId) is not { } touch)
            return false;

        touch.ReplaceTargetCoreEntity(dragged.id);
        touch.IsDragConsumed = true;
        return true;
    }
}

abstract class FollowFingerSystem(InputContext input, CoreContext core, IMatcher<CoreEntity> kind)
    : TouchTargetSystem(input, core, InputMatcher.Touch)
{
    protected sealed override void ExecuteOnEach(InputEntity touch, CoreEntity dragged)
    {
        // A touch can have any entity as its target, so the kind is checked to keep the consumable
        // system from moving survivors and the other way round. While the finger has no place on
        // the board, the entity stays where it was.
        if (!touch.HasGameBoardTouch || !kind.Matches(dragged) || !dragged.HasLocalTransform)
            return;

        var position = touch.GameBoardTouch.GameboardPosition;
        // A resting finger replaces nothing, so whatever reacts to the transforms isn't woken
        // without need.
        if (dragged.LocalTransform.Value.Position == position)
            return;

        var moved = dragged.LocalTransform.Value with { Position = position };
        // Both transforms get the same value, so the board position serves as the local one too.
        // Only the position differs from before.
        dragged.ReplaceLocalTransform(moved);
        dragged.ReplaceTransform(moved);
    }
}

abstract class EndDragSystem(InputContext input, CoreContext core, ICamera camera, IMatcher<CoreEntity> kind)
    : TouchTargetSystem(input, core, InputMatcher.TouchEnd)
{
    /// <summary>
    /// Gets the point of release twice, as a pixel of the screen and as a position on the board,
    /// with the touch and the dragged entity as a pair.
    /// </summary>
    protected abstract void End(Vector2 pixel, Vector2 onBoard, InputCoreEntityPair pair);

    protected sealed override void ExecuteOnEach(InputEntity touch, CoreEntity dragged)
    {
        var pixel = touch.TouchEnd.ScreenPosition;
        // The board position is worked out afresh from the last pixel, which takes a camera and a
        // board. Unless both exist, End isn't called.
        if (kind.Matches(dragged) && camera.CameraExists && coreContext.HasGameBoard)
            End(pixel, EntityServices.GetGameBoardPositionForScreenPosition(pixel, camera), new(touch, dragged));
    }
}

/// <summary>A drag is lost when its finger is aimed at something else.</summary>
abstract class LostDragSystem(InputContext input) : EntityReactiveSystem<InputEntity, InputContext>(input)
{
    protected sealed override IMatcher<InputEntity> Matcher => InputMatcher.TargetCoreEntity;
    protected sealed override GroupEvent GroupEvent => GroupEvent.Removed;

    /// <summary>
    /// Returns what this finger drags, or null if it drags nothing of the subclass's kind.
    /// </summary>
    protected abstract CoreEntity? DraggedBy(int fingerId);

    /// <summary>
    /// The target is compared again when the event is handled. If it is the dragged entity by then,
    /// as after TryBind has replaced an earlier target, the drag goes on. A missing target or a
    /// different one counts as a loss.
    /// </summary>
    protected sealed override bool Filter(InputEntity touch) =>
        touch.HasTouch
        && DraggedBy(touch.Touch.FingerId) is { } dragged
        && !(touch.HasTargetCoreEntity && touch.TargetCoreEntity.CoreEntityId == dragged.id);
}

[Children(
    typeof(ReplaceTargetCoreEntityForDraggedConsumableSystem),
    typeof(UpdateDraggedConsumablePositionSystem),
    typeof(EndConsumableDragSystem),
    typeof(PlaceConsumableWhenConsumableIsSelectedOnTapSystem),
    typeof(ResetConsumableDragSystem)
)]
public sealed partial class ConsumablesDragInputFeature : Feature;

sealed class ReplaceTargetCoreEntityForDraggedConsumableSystem(
    InputContext input,
    CoreContext core,
    ActionContext actions
) : BindDragSystem(input, core, CoreMatcher.DraggedConsumable)
{
    protected override void ExecuteOnEach(CoreEntity dragged)
    {
        // Without a touch there is no input entity to name, so the id is left empty and the DragId
        // alone tells which drag is meant.
        if (!TryBind(dragged, dragged.DraggedConsumable.DragId))
            actions.CreateEntity().AddResetConsumableDragAction(InputEntityId.Empty, dragged.DraggedConsumable.DragId);
    }
}

sealed class UpdateDraggedConsumablePositionSystem(InputContext input, CoreContext core)
    : FollowFingerSystem(input, core, CoreMatcher.DraggedConsumable);

sealed class EndConsumableDragSystem(InputContext input, CoreContext core, ActionContext actions, ICamera camera)
    : EndDragSystem(input, core, camera, CoreMatcher.DraggedConsumable)
{
    protected override void End(Vector2 pixel, Vector2 onBoard, InputCoreEntityPair pair) =>
        actions.CreateEntity().AddEndConsumableDragAction(pixel, onBoard, pair);
}

/// <summary>Throws the selected consumable as soon as a finger goes down.</summary>
sealed class PlaceConsumableWhenConsumableIsSelectedOnTapSystem(
    InputContext input,
    CoreContext core,
    CommandContext commands,
    ActionContext actions
) : TouchSystem(input, InputMatcher.GameBoardTouch)
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.Selected)
    );
    /// <summary>
    /// Requests to change the selected consumable that are still waiting to be carried out.
    /// </summary>
    readonly IGroup<CommandEntity> deselecting = commands.GetGroup(CommandMatcher.SelectConsumableCommand);

    protected override void ExecuteOnEach(InputEntity touch)
    {
        // A deselected consumable counts as selected until the next tick, which may be several frames away.
        if (touch.HasTargetUI || deselecting.count > 0)
            return;

        // With no consumable selected the loop doesn't run, and the touch can still become a tap
        // for other systems.
        foreach (var consumable in selected)
        {
            // A touch that has thrown something is no tap, which would send a guard there as well.
            touch.IsTap = touch.IsPossibleTap = false;
            actions
                .CreateEntity()
                .AddPlaceConsumableAction(consumable.Consumable.ConsumableType, touch.GameBoardTouch.GameboardPosition);
            // The empty id selects nothing in place of the thrown consumable, so one selection
            // gives one throw. The waiting command also raises the count tested above, which holds
            // back further touches until it is gone.
            commands.CreateEntity().AddSelectConsumableCommand(CoreEntityId.Empty);
        }
    }
}

sealed class ResetConsumableDragSystem(InputContext input, ActionContext actions, CoreContext core)
    : LostDragSystem(input)
{
    protected override CoreEntity? DraggedBy(int fingerId) => core.TryGetEntityWithDraggedConsumable(fingerId);

    protected override void ExecuteOnEach(InputEntity touch) =>
        actions.CreateEntity().AddResetConsumableDragAction(touch.id, touch.Touch.FingerId);
}

[Children(
    typeof(ReplaceTargetCoreEntityForDraggedSurvivorSystem),
    typeof(UpdateDraggedSurvivorPositionSystem),
    typeof(UpdateHoveredSpotSystem),
    typeof(ResetSurvivorDragSystem),
    typeof(EndSurvivorDragSystem),
    typeof(TryMoveSurvivorOnTapSystem)
)]
public sealed partial class SurvivorDragInputFeature : Feature;

static class SpotHighlight
{
    /// <summary>
    /// Moves the highlight to the spot, or clears it for null. The removal is guarded, so null may
    /// be passed even when no spot is highlighted.
    /// </summary>
    public static void Hover(this UIContext ui, CoreEntity? spot)
    {
        if (spot is not null)
            ui.ReplaceHoveredSurvivorSpot(spot.id);
        else if (ui.HasHoveredSurvivorSpot)
            ui.RemoveHoveredSurvivorSpot();
    }
}

sealed class ReplaceTargetCoreEntityForDraggedSurvivorSystem(
    InputContext input,
    CoreContext core,
    ActionContext actions
) : BindDragSystem(input, core, CoreMatcher.DraggedSurvivor)
{
    protected override void ExecuteOnEach(CoreEntity dragged)
    {
        if (!TryBind(dragged, dragged.DraggedSurvivor.DragId))
            actions.CreateEntity().AddResetSurvivorDragAction(dragged.DraggedSurvivor.DragId);
    }
}

sealed class UpdateDraggedSurvivorPositionSystem(InputContext input, CoreContext core)
    : FollowFingerSystem(input, core, CoreMatcher.DraggedSurvivor);

sealed class UpdateHoveredSpotSystem(InputContext input, CoreContext core, ISurvivorSpotService spots, UIContext ui)
    : TouchTargetSystem(input, core, InputMatcher.Touch)
{
    protected override void ExecuteOnEach(InputEntity touch, CoreEntity dragged)
    {
        // Other targets, such as a dragged consumable, leave the highlight alone. If no spot is
        // within reach the result is null, which clears it.
        if (touch.HasGameBoardTouch && dragged.HasDraggedSurvivor)
            ui.Hover(
                spots.GetBestFittingSurvivorSpotInRange(
                    coreContext,
                    inputContext.TouchTolerance.Value,
                    touch.GameBoardTouch.GameboardPosition,
                    Touching.DropReach
                )
            );
    }
}

sealed class ResetSurvivorDragSystem(InputContext input, ActionContext actions, CoreContext core, UIContext ui)
    : LostDragSystem(input)
{
    protected override CoreEntity? DraggedBy(int fingerId) => core.TryGetEntityWithDraggedSurvivor(fingerId);

    protected override void ExecuteOnEach(InputEntity touch)
    {
        actions.CreateEntity().AddResetSurvivorDragAction(touch.Touch.FingerId);
        // UpdateHoveredSpotSystem works through the touch's target, which is no longer this
        // survivor, so the highlight has to be cleared here.
        ui.Hover(null);
    }
}

sealed class EndSurvivorDragSystem(
    InputContext input,
    CoreContext core,
    ActionContext actions,
    UIContext ui,
    ICamera camera
) : EndDragSystem(input, core, camera, CoreMatcher.DraggedSurvivor)
{
    protected override void End(Vector2 pixel, Vector2 onBoard, InputCoreEntityPair pair)
    {
        actions.CreateEntity().AddEndSurvivorDragAction(pixel, onBoard, pair);
        // The action carries the place of release and not the hovered spot, so the highlight can
        // go at once. This system is listed after UpdateHoveredSpotSystem, which may have set it
        // again for the same touch.
        ui.Hover(null);
    }
}

/// <summary>
/// Swaps the survivors of two spots: the one that is selected, and the one near which the player taps. The only guard of
/// the first night needn't be selected.
/// </summary>
sealed class TryMoveSurvivorOnTapSystem(
    InputContext input,
    CoreContext core,
    CommandContext commands,
    TutorialContext tutorial,
    UIContext ui,
    ISurvivorSpotService spots,
    ISurvivorSpotMovementService movement,
    IActionErrorHandler errors
) : TouchSystem(input, InputMatcher.Tap)
{
    /// <summary>
    /// How far from a spot a tap may land and still mean it. A drag uses Touching.DropReach for
    /// this.
    /// </summary>
    const float TapReach = 1.5f;

    readonly IGroup<CoreEntity> selected = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.SurvivorSpot, CoreMatcher.Selected)
    );
    readonly IGroup<CoreEntity> idle = core.GetGroup(SurvivorSpotService.IdleSurvivors);

    protected override void ExecuteOnEach(InputEntity touch)
    {
        if (!touch.HasGameBoardTouch || touch.HasTargetUI)
            return;

        // True only in the tutorial, with no spot and no consumable selected and exactly one idle
        // survivor. With two idle survivors it would be unclear who should go, so a spot must be
        // selected first.
        var isOnlyGuardMeant =
            tutorial.IsTutorial && selected.count == 0 && idle.count == 1 && !ui.IsConsumableSelected;
        // OfType drops the null of a survivor without a spot, and then there is nothing to move.
        foreach (var from in isOnlyGuardMeant ? idle.Select(core.SpotOf).OfType<CoreEntity>() : selected)
        {
            var to = spots.GetBestFittingSurvivorSpotInRange(
                core,
                Input.TouchTolerance.Value,
                touch.GameBoardTouch.GameboardPosition,
                TapReach
            );
            // Only a tap on a tower out of reach of every spot brings the message. The same tap on
            // open ground is passed over in silence.
            if (to is null && isOnlyGuardMeant && IsTower(touch))
                errors.HandleError(new("GuideComesFirst", Localization.Translate("FirstNight_OtherSpot")));
            // A tap near the starting spot itself is no move, and leaves it selected.
            if (to is null || to == from)
                continue;

            // From here on the touch points at the spot being left, not at what was tapped.
            // SelectSystem passes over a target that is still selected, and the system that
            // deselects on empty ground passes over a touch with a target.
            touch.ReplaceTargetCoreEntity(from.id);
            commands.CreateEntity().AddDeselectCommand(from.id);
            // Spot and survivor can each be selected, so both get a command. The starting spot may
            // be empty, and then only the spot is deselected.
            if (core.OccupantOf(from) is { } survivor)
                commands.CreateEntity().AddDeselectCommand(survivor.id);
            // Whether the other spot is taken isn't checked: the same command serves a free spot
            // and an occupied one.
            commands
                .CreateEntity()
                .AddSwapSurvivorsCommand(from.SurvivorSpot.SpotId, to.SurvivorSpot.SpotId, movement.HasMoveDelay());
        }
    }

    /// <summary>
    /// If the target's entity no longer exists, the lookup gives null, which fails the pattern and
    /// counts as no tower.
    /// </summary>
    bool IsTower(InputEntity touch) =>
        touch.HasTargetCoreEntity
        && core.TryGetEntityWithId(touch.TargetCoreEntity.CoreEntityId)
            is { HasBuildingTemplate: true, BuildingTemplate.BuildingClass: BuildingClass.Tower };
}
