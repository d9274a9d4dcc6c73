namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        CheckStartEndTimeComponentForFinishTickSystem
        DestroyFinishedTimerWithDestroyOnTimerFinishedEntitiesSystem
        """
)]
public sealed partial class TimerFeature : Feature;

public sealed class CheckStartEndTimeComponentForFinishTickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.StartEndTime).NoneOf(CoreMatcher.FinishedTime))
{
    protected override void ExecuteOnEach(CoreEntity timer) =>
        timer.IsFinishedTime = timer.StartEndTime.EndTick <= Core.Tick.CurrentTick;
}

public sealed class DestroyFinishedTimerWithDestroyOnTimerFinishedEntitiesSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.FinishedTime)
{
    protected override void ExecuteOnEach(CoreEntity timer)
    {
        if (timer.IsDestroyOnTimerFinished)
            timer.IsDestroy = true;
    }
}

[Children(
    """
        UpdateRemainingTimeUntilStartForStartEndRealtimeSystem
        UpdateRemainingTimeUntilEndForStartEndRealtimeSystem
        UpdateIsEndedOnRemainingTimeUntilStartSystem
        UpdateIsStartedOnRemainingTimeUntilStartSystem
        """
)]
public sealed partial class StartEndRealtimeFeature : Feature;

public sealed class UpdateRemainingTimeUntilStartForStartEndRealtimeSystem(MetaContext meta, CoreContext core)
    : RealtimeSecondsSystem(meta)
{
    readonly IGroup<CoreEntity> windows = core.GetGroup(CoreMatcher.StartEndRealTime);

    protected override void ExecuteEverySecond(long now)
    {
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

public sealed class UpdateIsEndedOnRemainingTimeUntilStartSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.RemainingTimeUntilEnd)
{
    protected override void ExecuteOnEach(CoreEntity window) =>
        window.IsEnded = window.RemainingTimeUntilEnd.UtcSeconds < 1;
}

public sealed class UpdateIsStartedOnRemainingTimeUntilStartSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.RemainingTimeUntilStart)
{
    protected override void ExecuteOnEach(CoreEntity window) =>
        window.IsStarted = window.RemainingTimeUntilStart.UtcSeconds < 1;
}

[Children(
    """
        TickUpdateSystem
        """
)]
public sealed partial class TickFeature : Feature;

/// <summary>Features before this one see the old tick, those after it the new.</summary>
public sealed class TickUpdateSystem(CoreContext core) : IInitializeSystem, IExecuteSystem
{
    public void Initialize() => core.ReplaceTick(0);

    public void Execute()
    {
        if (core is { IsPause: false, HasTick: true })
            core.ReplaceTick(core.Tick.CurrentTick + 1);
    }
}

[Children(
    """
        TickDestroyAfterTickSystem
        DestroyOnTicksAreZeroSystem
        """
)]
public sealed partial class DestroyAfterTicksFeature : Feature;

public sealed class TickDestroyAfterTickSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.DestroyAfterTicks)
{
    protected override void ExecuteOnEach(CoreEntity entity) =>
        entity.ReplaceDestroyAfterTicks(entity.DestroyAfterTicks.Ticks - 1);
}

public sealed class DestroyOnTicksAreZeroSystem(CoreContext core) : AddedSystem(core, CoreMatcher.DestroyAfterTicks)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.DestroyAfterTicks.Ticks < 1)
            entity.IsDestroy = true;
    }
}
