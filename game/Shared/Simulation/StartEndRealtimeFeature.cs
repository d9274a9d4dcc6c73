/*
 * Keeps the remaining times and the started and ended flags of core entities that have a real-time
 * window. A new second on the meta clock makes the first two systems write the remaining times,
 * and those writes trigger the last two, which set the flags. The children's order lets the flags
 * follow from times that are already up to date.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(UpdateRemainingTimeUntilStartForStartEndRealtimeSystem),
    typeof(UpdateRemainingTimeUntilEndForStartEndRealtimeSystem),
    typeof(UpdateIsEndedOnRemainingTimeUntilStartSystem),
    typeof(UpdateIsStartedOnRemainingTimeUntilStartSystem)
)]
public sealed partial class StartEndRealtimeFeature : Feature;

public sealed class UpdateRemainingTimeUntilStartForStartEndRealtimeSystem(MetaContext meta, CoreContext core)
    : RealtimeSecondsSystem(meta)
{
    readonly IGroup<CoreEntity> windows = core.GetGroup(CoreMatcher.StartEndRealTime);

    protected override void ExecuteEverySecond(long now)
    {
        // Held at 0 once the start has passed, so the value never turns negative.
        foreach (var window in windows)
            window.ReplaceRemainingTimeUntilStart(Math.Max(window.StartEndRealTime.StartUtcSeconds - now, 0));
    }
}

public sealed class UpdateRemainingTimeUntilEndForStartEndRealtimeSystem(MetaContext meta, CoreContext core)
    : RealtimeSecondsSystem(meta)
{
    readonly IGroup<CoreEntity> windows = core.GetGroup(CoreMatcher.StartEndRealTime);

    protected override void ExecuteEverySecond(long now)
    {
        foreach (var window in windows)
            window.ReplaceRemainingTimeUntilEnd(Math.Max(window.StartEndRealTime.EndUtcSeconds - now, 0));
    }
}

/// <summary>
/// Triggered by the time left until the end, not until the start.
/// </summary>
public sealed class UpdateIsEndedOnRemainingTimeUntilStartSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.RemainingTimeUntilEnd)
{
    protected override void ExecuteOnEach(CoreEntity window) =>
        window.IsEnded = window.RemainingTimeUntilEnd.UtcSeconds < 1;
}

public sealed class UpdateIsStartedOnRemainingTimeUntilStartSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.RemainingTimeUntilStart)
{
    /// <summary>
    /// Stays true after the end as well, so a window that is over is both started and ended.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity window) =>
        window.IsStarted = window.RemainingTimeUntilStart.UtcSeconds < 1;
}
