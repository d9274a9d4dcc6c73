/*
 * Releases effect triggers by setting EffectTriggerReleased. A shape trigger is tested on each
 * tick against the living units inside its shape, while a passive one has no such condition and is
 * released as soon as it is ready and active.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(CheckIntersectionForReadyShapeEffectTriggerTickSystem))]
public sealed partial class ShapeEffectTriggerFeature : Feature;

sealed class CheckIntersectionForReadyShapeEffectTriggerTickSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> grid)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(
                CoreMatcher.ShapeEffectTrigger,
                CoreMatcher.EffectTriggerReady,
                CoreMatcher.EffectTriggerActive,
                CoreMatcher.EffectTriggerEnabled
            )
            .NoneOf(CoreMatcher.Dead)
    )
{
    readonly AreaSearch search = new(grid);

    protected override void ExecuteOnEach(CoreEntity trigger)
    {
        // The shape is searched as it is stored, without the trigger's transform, so it must
        // already be in the grid's coordinates.
        foreach (
            var unit in search.Inside(trigger.ShapeEffectTrigger.Shape, static near =>
                near is { IsUnit: true, IsDead: false }
            )
        )
        {
            // Ground units release any trigger, flying ones just those that allow it. One fitting
            // unit is enough, and further ones set the same flag again.
            if (trigger.IsTriggerableByFlying || !unit.IsFlying)
                trigger.IsEffectTriggerReleased = true;
        }
    }
}

[Children(typeof(ReleaseEffectTriggerOnPassiveEffectTriggerReadySystem))]
public sealed partial class PassiveEffectTriggerFeature : Feature;

sealed class ReleaseEffectTriggerOnPassiveEffectTriggerReadySystem(CoreContext core)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(
            CoreMatcher.PassiveEffectTrigger,
            CoreMatcher.EffectTriggerReady,
            CoreMatcher.EffectTriggerActive
        )
    )
{
    protected override void ExecuteOnEach(CoreEntity trigger) => trigger.IsEffectTriggerReleased = true;
}
