/*
 * Marks timers as finished once the tick reaches their end, then flags for destruction those that
 * asked for it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(CheckStartEndTimeComponentForFinishTickSystem),
    typeof(DestroyFinishedTimerWithDestroyOnTimerFinishedEntitiesSystem)
)]
public sealed partial class TimerFeature : Feature;

/// <summary>
/// The matcher leaves out finished timers, so each is checked only until its end.
/// </summary>
public sealed class CheckStartEndTimeComponentForFinishTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.StartEndTime).NoneOf(CoreMatcher.FinishedTime))
{
    /// <summary>
    /// A timer made at tick 100 for 30 ticks finishes at tick 130, the end tick itself included.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity timer) =>
        timer.IsFinishedTime = timer.StartEndTime.EndTick <= Core.Tick.CurrentTick;
}

public sealed class DestroyFinishedTimerWithDestroyOnTimerFinishedEntitiesSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.FinishedTime)
{
    protected override void ExecuteOnEach(CoreEntity timer)
    {
        // Other finished timers keep their entity and only carry the finished mark.
        if (timer.IsDestroyOnTimerFinished)
            timer.IsDestroy = true;
    }
}
