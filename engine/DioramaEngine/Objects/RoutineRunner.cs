/*
 * Steps a host's routines and timers. Start runs a routine to its first yield; after that Update
 * resumes those whose wait is over, then ticks the timers, while EndFrame resumes those that wait
 * for the frame's end. Stopping and cancelling only set a flag, and finished entries are removed
 * after the loops, so callbacks can do either while a list is walked.
 */
using System.Collections;

namespace DioramaEngine;

/// <summary>A host's routines and timers.</summary>
sealed class RoutineRunner(EngineHost host)
{
    readonly List<Routine> routines = [];
    readonly List<Timer> timers = [];

    public Routine Start(IEnumerator steps, DioramaBehaviour? owner)
    {
        var routine = new Routine(host, steps, owner);
        if (owner is { SceneObject.ActiveInHierarchy: false } or { IsDestroyed: true })
        {
            host.Log.Warning($"{owner} is not active and can't start a routine.");
            routine.Stop();
            return routine;
        }

        // Flag and list entry come before Begin, so that a first step that deactivates the owner
        // also stops this routine.
        owner?.HasRoutines = true;
        routines.Add(routine);
        routine.Begin();
        return routine;
    }

    public void StopAll(DioramaBehaviour owner)
    {
        owner.HasRoutines = false;
        foreach (var routine in routines)
        {
            if (routine.Owner == owner)
                routine.Stop();
        }
    }

    public void AddTimer(DioramaBehaviour owner, Action action, float delay, float? interval) =>
        timers.Add(new(owner, action, interval) { DueAt = host.Time.Now + delay });

    public void CancelTimers(DioramaBehaviour owner, Action? action)
    {
        foreach (var timer in timers)
            timer.IsOver |= timer.Owner == owner && (action is null || timer.Action == action);
    }

    public void Update()
    {
        Poll(atEndOfFrame: false);
        for (int i = 0, count = timers.Count; i < count; i++)
            Tick(timers[i]);
        timers.RemoveAll(static timer => timer.IsOver);
    }

    public void EndFrame()
    {
        Poll(atEndOfFrame: true);
        routines.RemoveAll(static routine => routine.IsDone);
    }

    void Poll(bool atEndOfFrame)
    {
        // The count is fixed first, so a routine started during this poll isn't polled until the
        // next one.
        for (int i = 0, count = routines.Count; i < count; i++)
            routines[i].Poll(atEndOfFrame);
    }

    // A repeating timer fires once a frame at most, and doesn't make up for what it has missed.
    void Tick(Timer timer)
    {
        timer.IsOver |= timer.Owner.IsDestroyed;
        if (timer.IsOver || timer.DueAt > host.Time.Now + FrameTime.Tolerance)
            return;

        // A timer due at 5 with an interval of 1 that only gets its turn at 7.3 is next due at
        // 7.3, not 6.
        if (timer.Interval is { } interval)
            timer.DueAt = Math.Max(timer.DueAt + interval, host.Time.Now);
        else
            timer.IsOver = true;
        host.Guard(timer.Action);
    }

    sealed record Timer(DioramaBehaviour Owner, Action Action, float? Interval)
    {
        public double DueAt { get; set; }
        public bool IsOver { get; set; }
    }
}
