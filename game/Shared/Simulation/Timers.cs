namespace Wrenfield.Dunmarrow.DMShared;

public static class Timers
{
    /// <summary>Gives the entity a timer that starts now and destroys it when it ends.</summary>
    public static void DestroyAfter(this CoreContext core, CoreEntity entity, long ticks)
    {
        var now = core.Tick.CurrentTick;
        entity.AddStartEndTime(now, now + ticks);
        entity.IsDestroyOnTimerFinished = true;
    }
}
