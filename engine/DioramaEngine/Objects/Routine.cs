using System.Collections;

namespace DioramaEngine;

/// <summary>Something a routine can yield; it goes on in the first frame in which this is done.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>What routines yield, besides null for the next frame, an iterator, a task or an <see cref="IWaitable"/>.</summary>
public static class Wait
{
    /// <summary>Lets the routine go on after this frame is drawn.</summary>
    public static readonly object EndOfFrame = new();

    /// <summary>
    /// Waits so many seconds. They count from each yield, so one instance can be yielded again and again.
    /// </summary>
    public static object Seconds(float seconds) => new Duration(seconds, Unscaled: false);

    /// <inheritdoc cref="Seconds"/>
    public static object UnscaledSeconds(float seconds) => new Duration(seconds, Unscaled: true);

    public static IWaitable Until(Func<bool> test) => new Condition(test);

    internal sealed record Duration(float Seconds, bool Unscaled);

    sealed class Condition(Func<bool> test) : IWaitable
    {
        public bool IsDone => test();
    }
}

/// <summary>An iterator that the host takes one step further each time its wait is over.</summary>
public sealed class Routine : IWaitable
{
    readonly EngineHost host;
    readonly Stack<IEnumerator> nested = new();
    object? awaited;
    double dueAt;
    int yieldedInFrame;

    internal Routine(EngineHost host, IEnumerator steps, DioramaBehaviour? owner)
    {
        this.host = host;
        Owner = owner;
        nested.Push(steps);
    }

    public bool IsDone { get; private set; }
    internal DioramaBehaviour? Owner { get; }

    /// <summary>Starts a routine that belongs to no object and runs until it ends or is stopped.</summary>
    public static Routine Start(IEnumerator steps) => EngineHost.Current.Routines.Start(steps, owner: null);

    public void Stop() => IsDone = true;

    internal void Begin() => Resume(onlyIfDue: false);

    internal void Poll(bool atEndOfFrame)
    {
        if (!IsDone && atEndOfFrame == (awaited == Wait.EndOfFrame))
            Resume(onlyIfDue: !atEndOfFrame);
    }

    bool IsDue() =>
        host.Time.Frame > yieldedInFrame
        && awaited switch
        {
            Wait.Duration duration => Now(duration) + FrameTime.Tolerance >= dueAt,
            IWaitable waitable => waitable.IsDone,
            Task task => task.IsCompleted,
            _ => true,
        };

    double Now(Wait.Duration duration) => duration.Unscaled ? host.Time.UnscaledNow : host.Time.Now;

    void Resume(bool onlyIfDue)
    {
        try
        {
            if (!onlyIfDue || IsDue())
                Advance();
        }
        catch (Exception exception)
        {
            IsDone = true;
            host.Log.Exception(exception, Owner is null ? "A routine" : $"A routine of {Owner}");
        }
    }

    void Advance()
    {
        while (!IsDone)
        {
            var steps = nested.Peek();
            if (!steps.MoveNext())
            {
                nested.Pop();
                IsDone |= nested.Count == 0;
            }
            else if (steps.Current is IEnumerator inner)
            {
                nested.Push(inner);
            }
            else
            {
                awaited = steps.Current;
                yieldedInFrame = host.Time.Frame;
                if (awaited is Wait.Duration duration)
                    dueAt = Now(duration) + duration.Seconds;
                return;
            }
        }
    }
}
