/*
 * Publishes the clock's current second in the meta context and derives from it the state of meta
 * entities with a real-time window. Initialization sets the first value, and each execution
 * replaces it only when the second has changed. That change drives the systems that write
 * remaining times, and their writes drive the ones that set the started and ended flags.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(InitializeUtcSecondsSystem), typeof(IncreaseUtcSecondsSystem))]
public sealed partial class UtcSecondsFeature : Feature;

/// <summary>
/// Has to run before the clock can move, because the system below does nothing until a value
/// exists.
/// </summary>
public sealed class InitializeUtcSecondsSystem(MetaContext meta, IUtcTimeService clock) : IInitializeSystem
{
    public void Initialize() => meta.SetUTCSeconds(clock.NowInSeconds);
}

/// <summary>Moves the clock on. All systems that work once a second react to this change.</summary>
public sealed class IncreaseUtcSecondsSystem(MetaContext meta, IUtcTimeService clock) : IExecuteSystem
{
    public void Execute()
    {
        var now = clock.NowInSeconds;
        // Any difference counts, so a clock set back is followed too. A jump from 100 to 105 makes
        // one change, not five.
        if (meta.HasUTCSeconds && meta.UTCSeconds.Value != now)
            meta.ReplaceUTCSeconds(now);
    }
}

[Children(
    typeof(UpdateRemainingTimeUntilStartForStartEndRealtimeSystem),
    typeof(UpdateRemainingTimeUntilEndForStartEndRealtimeSystem),
    typeof(UpdateIsEndedOnRemainingTimeUntilStartSystem),
    typeof(UpdateIsStartedOnRemainingTimeUntilStartSystem)
)]
public sealed partial class StartEndRealtimeFeature : Feature;

public sealed class UpdateRemainingTimeUntilStartForStartEndRealtimeSystem(MetaContext meta)
    : RealtimeSecondsSystem(meta)
{
    readonly IGroup<MetaEntity> windows = meta.GetGroup(MetaMatcher.StartEndRealTime);

    /// <summary>
    /// The second comes from the published value, not from the clock service, so all windows are
    /// measured against the same moment.
    /// </summary>
    protected override void ExecuteEverySecond(long now)
    {
        // A start at 100 gives 5 at second 95 and 0 from 100 on. A window added between two
        // seconds gets its first value at the next change.
        foreach (var window in windows)
            window.ReplaceRemainingTimeUntilStart(Math.Max(window.StartEndRealTime.StartUtcSeconds - now, 0));
    }
}

public sealed class UpdateRemainingTimeUntilEndForStartEndRealtimeSystem(MetaContext meta) : RealtimeSecondsSystem(meta)
{
    readonly IGroup<MetaEntity> windows = meta.GetGroup(MetaMatcher.StartEndRealTime);

    protected override void ExecuteEverySecond(long now)
    {
        foreach (var window in windows)
            window.ReplaceRemainingTimeUntilEnd(Math.Max(window.StartEndRealTime.EndUtcSeconds - now, 0));
    }
}

/// <summary>
/// Reacts to the time left until the end, not until the start.
/// </summary>
public sealed class UpdateIsEndedOnRemainingTimeUntilStartSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.RemainingTimeUntilEnd;
    protected override bool UseMatcherFilter => true;

    /// <summary>
    /// With an end at 200, second 199 leaves 1 and isn't ended, while second 200 leaves 0 and is.
    /// The flag is assigned both ways, so moving the end into the future clears it when the time is
    /// next written.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity window) =>
        window.IsEnded = window.RemainingTimeUntilEnd.UtcSeconds < 1;
}

public sealed class UpdateIsStartedOnRemainingTimeUntilStartSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.RemainingTimeUntilStart;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(MetaEntity window) =>
        window.IsStarted = window.RemainingTimeUntilStart.UtcSeconds < 1;
}
