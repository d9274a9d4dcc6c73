/*
 * Turns the reports of the touch source into input entities, one for each finger, and locks or
 * frees the camera's panning. RemoveTouchInputSystem has to clear the last frame's ends and
 * movements before TouchInputSystem writes new ones, or later systems would miss them. An entity
 * gets TouchStart when it is created, Touch with each report but an ended one, TouchDrag on a
 * movement, and TouchEnd when the finger lifts or drops out of the reports. The camera lock works
 * from the Drag and DragConsumed groups instead of the raw reports.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(UpdateCameraDragLockSystem),
    typeof(TouchInputFeature),
    typeof(WorldTouchInputFeature),
    typeof(GameBoardTouchInputFeature),
    typeof(TapFeature),
    typeof(DragFeature),
    typeof(TryToAssignNewTouchEventToUISystem),
    typeof(TargetCoreEntityFeature)
)]
public sealed partial class TouchInputFeatures : Feature;

/// <summary>The camera pans only while a finger drags and nothing else has taken a drag.</summary>
sealed class UpdateCameraDragLockSystem(InputContext input, ICamera camera, TutorialContext tutorial)
    : ReactiveSystem<InputEntity>(
        input.CreateCollector(
            InputMatcher.DragConsumed.AddedOrRemoved(),
            InputMatcher.Drag.AddedOrRemoved(),
            InputMatcher.TouchStart.Added()
        )
    )
{
    readonly IGroup<InputEntity> drags = input.GetGroup(InputMatcher.Drag);
    readonly IGroup<InputEntity> consumed = input.GetGroup(InputMatcher.DragConsumed);

    /// <summary>
    /// Whether the player is just learning to drag the guard. If he misses her, he must not drag the view away from
    /// her.
    /// </summary>
    bool IsDragTaught =>
        tutorial
            is {
                HasTutorialStep: true,
                TutorialStep.Value: TutorialStep.SwipeSurvivor
                    or TutorialStep.SwipeSurvivorBack
                    or TutorialStep.SwipeSurvivorToTower
            };

    protected override void Execute(List<InputEntity> entities)
    {
        // One consumed touch is enough to stop the pan, even while another finger drags freely.
        var pans = drags.count > 0 && consumed.count == 0 && !IsDragTaught;
        // Comparing with the present setting lets the code below run only when the lock turns, not
        // at each collected change.
        if (!camera.CameraExists || camera.EnableDrag == pans)
            return;

        camera.EnableDrag = pans;
        // The pan is handed over in the middle of a gesture, so the camera gets where the oldest
        // drag began and how long it has lasted: begun at 2.0 and last reported at 2.3 gives 0.3.
        if (pans && drags.GetEntities().MinBy(drag => drag.TouchStart.Time) is { } oldest)
            camera.QuickInitDrag(oldest.TouchStart.ScreenPosition, oldest.Touch.Time - oldest.TouchStart.Time);
    }
}

[Children(typeof(RemoveTouchInputSystem), typeof(TouchInputSystem))]
public sealed partial class TouchInputFeature : Feature;

/// <summary>
/// Removes the ends and the movements of touches, which last one frame each. Touches made by code are their maker's to
/// destroy.
/// </summary>
sealed class RemoveTouchInputSystem(InputContext input) : IExecuteSystem
{
    readonly IGroup<InputEntity> touches = input.GetGroup(InputMatcher.Touch);

    public void Execute()
    {
        foreach (var touch in touches)
        {
            // A custom touch that has ended goes on to the second branch: it stays alive but loses
            // its movement.
            if (touch.HasTouchEnd && !touch.IsCustomTouch)
                touch.Destroy();
            else if (touch.HasTouchDrag)
                touch.RemoveTouchDrag();
        }
    }
}

/// <summary>Keeps one entity for each finger.</summary>
sealed class TouchInputSystem(InputContext input, ITouchInput source) : IExecuteSystem
{
    /// <summary>
    /// Custom touches are left out because the source does not report them; Execute would end them
    /// at once.
    /// </summary>
    readonly IGroup<InputEntity> held = input.GetGroup(
        InputMatcher.AllOf(InputMatcher.Touch).NoneOf(InputMatcher.CustomTouch, InputMatcher.TouchEnd)
    );

    public void Execute()
    {
        var reports = source.Touches;
        var now = input.Time.Value;
        foreach (var touch in held)
        {
            // A finger can vanish without an Ended report. It then ends at its last known
            // position, at the present time.
            if (!IsReported(reports, touch.Touch.FingerId))
                touch.AddTouchEnd(touch.Touch.ScreenPosition, now);
        }
        foreach (var report in reports)
            Apply(report, now);
    }

    static bool IsReported(ReadOnlySpan<TouchInfo> reports, int fingerId)
    {
        foreach (var report in reports)
        {
            if (report.TouchId == fingerId)
                return true;
        }
        return false;
    }

    void Apply(TouchInfo report, float now)
    {
        var (finger, position, state) = report;
        var touch = input.TryGetEntityWithTouch(finger);
        switch (state)
        {
            case TouchState.Began when touch is null:
                touch = input.CreateEntity();
                touch.AddTouchStart(position, now);
                break;
            case TouchState.Began:
                // A living entity is taken over when its finger begins again. Without its end and
                // movement it counts as held, and it keeps its TouchStart.
                if (touch.HasTouchEnd)
                    touch.RemoveTouchEnd();
                if (touch.HasTouchDrag)
                    touch.RemoveTouchDrag();
                break;
            case TouchState.Moved:
                // The movement must be worked out before ReplaceTouch below overwrites the last
                // position: from (100, 50) to (110, 45) it is (10, -5).
                touch?.ReplaceTouchDrag(position - touch.Touch.ScreenPosition, now - touch.Touch.Time);
                break;
            case TouchState.Ended:
                touch?.ReplaceTouchEnd(position, now);
                // Returns early, so Touch keeps the last position before the end.
                return;
        }
        touch?.ReplaceTouch(finger, position, now);
    }
}
