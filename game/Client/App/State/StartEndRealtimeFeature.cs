/*
 * Each second the seconds until start and until end are recomputed for every span, and the started
 * and ended flags follow from them. While a span is paused its time until end is not updated, so
 * it holds what was left. When the pause ends, the span is moved to begin now and last for that
 * remainder.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Counts down to the start and the end of a span of real time.</summary>
[Children(
    typeof(UpdateRemainingTimeUntilStartForStartEndRealtimeSystem),
    typeof(UpdateRemainingTimeUntilEndForStartEndRealtimeSystem),
    typeof(UpdateIsEndedOnRemainingTimeUntilStartSystem),
    typeof(UpdateIsStartedOnRemainingTimeUntilStartSystem),
    typeof(UpdatePauseTimeUntilEndForStartEndRealtimeSystem)
)]
public sealed partial class StartEndRealtimeFeature : Feature;

public sealed class UpdateRemainingTimeUntilStartForStartEndRealtimeSystem(InputContext input, UIContext ui)
    : DioramaRealtimeSecondsSystem(input)
{
    readonly IGroup<UIEntity> windows = ui.GetGroup(UIMatcher.StartEndRealTime);

    protected override void ExecuteEverySecond(long now)
    {
        foreach (var window in windows)
            window.ReplaceRemainingTimeUntilStart(Math.Max(0, window.StartEndRealTime.StartUtcSeconds - now));
    }
}

public sealed class UpdateRemainingTimeUntilEndForStartEndRealtimeSystem(InputContext input, UIContext ui)
    : DioramaRealtimeSecondsSystem(input)
{
    /// <summary>
    /// Leaving out paused spans freezes their remaining time, which the resume step below depends
    /// on.
    /// </summary>
    readonly IGroup<UIEntity> running = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.StartEndRealTime).NoneOf(UIMatcher.Pause)
    );

    protected override void ExecuteEverySecond(long now)
    {
        foreach (var window in running)
            window.ReplaceRemainingTimeUntilEnd(Math.Max(0, window.StartEndRealTime.EndUtcSeconds - now));
    }
}

/// <summary>
/// Despite its name, it reacts to the time until the end.
/// </summary>
public sealed class UpdateIsEndedOnRemainingTimeUntilStartSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.RemainingTimeUntilEnd)
{
    protected override void ExecuteOnEach(UIEntity window)
    {
        // A paused span keeps its ended flag as it was.
        if (!window.IsPause)
            window.IsEnded = window.RemainingTimeUntilEnd.UtcSeconds < 1;
    }
}

public sealed class UpdateIsStartedOnRemainingTimeUntilStartSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.RemainingTimeUntilStart)
{
    protected override void ExecuteOnEach(UIEntity window)
    {
        // Once a span has ended, its started flag is no longer changed.
        if (!window.IsEnded)
            window.IsStarted = window.RemainingTimeUntilStart.UtcSeconds < 1;
    }
}

/// <summary>Goes on after a pause with what was left of the span.</summary>
public sealed class UpdatePauseTimeUntilEndForStartEndRealtimeSystem(UIContext ui, IUtcTimeService time)
    : UIChangedSystem(ui, UIMatcher.Pause)
{
    protected override void ExecuteOnEach(UIEntity window)
    {
        // Lets through only a span that has just resumed: one still paused, already ended or
        // without a stored remainder is left alone.
        if (window is not { HasStartEndRealTime: true, HasRemainingTimeUntilEnd: true, IsEnded: false, IsPause: false })
            return;
        var now = time.NowInSeconds;
        // A span paused with 60 seconds left and resumed at 1200 now runs from 1200 to 1260.
        window.ReplaceStartEndRealTime(now, now + window.RemainingTimeUntilEnd.UtcSeconds);
    }
}
