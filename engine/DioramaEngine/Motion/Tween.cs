using System.Numerics;

namespace DioramaEngine;

public enum LoopKind
{
    Restart,

    /// <summary>Every second round runs backwards.</summary>
    Yoyo,

    /// <summary>Each round goes on from where the last one ended.</summary>
    Incremental,
}

/// <summary>
/// Changes a value over time, from what it is when the delay is over. It starts by itself and ends when its target is
/// destroyed. The ease is <see cref="Ease.OutQuad"/> unless another is set.
/// </summary>
public sealed partial class Tween : IWaitable
{
    readonly Func<Vector4> read;
    readonly Action<Vector4> write;
    Vector4 from;
    Vector4 to;
    float duration;
    float delay;
    double elapsed;
    Ease ease = Ease.OutQuad;
    Curve? curve;
    int loops = 1;
    LoopKind loopKind;
    bool isRelative;
    bool isSpeedBased;
    bool isUnscaled;
    bool hasStarted;
    Action? started;
    Action? completed;

    Tween(Func<Vector4> read, Action<Vector4> write, Vector4 to, float duration)
    {
        (this.read, this.write, this.to, this.duration) = (read, write, to, duration);
        EngineHost.Current.Service<TweenRunner>().Tweens.Add(this);
    }

    /// <summary>Whether the tween is over, because it was completed or killed.</summary>
    public bool IsDone { get; private set; }
    public object? Id { get; private set; }
    public object? Target { get; private set; }

    /// <summary>Kills the tweens with that id or target, and tells how many there were.</summary>
    public static int KillAll(object idOrTarget, bool complete = false)
    {
        var tweens = EngineHost.Current.Service<TweenRunner>().Tweens;
        var killed = 0;
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (tweens[i] is { IsDone: false } tween && (idOrTarget.Equals(tween.Id) || idOrTarget == tween.Target))
            {
                tween.Kill(complete);
                killed++;
            }
        }
        return killed;
    }

    public Tween SetEase(Ease value) => With((ease, curve) = (value, null));

    public Tween SetEase(Curve value) => With(curve = value);

    public Tween SetDelay(float seconds) => With(delay = seconds);

    /// <summary>A negative count loops for ever.</summary>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart) =>
        With((loops, loopKind) = (count == 0 ? 1 : count, kind));

    /// <summary>Makes the end value count from the start value.</summary>
    public Tween SetRelative(bool value = true) => With(isRelative = value);

    /// <summary>Makes the time that the tween was given a speed, in units a second.</summary>
    public Tween SetSpeedBased(bool value = true) => With(isSpeedBased = value);

    /// <summary>Lets the tween go on while the game is paused.</summary>
    public Tween SetUnscaled(bool value = true) => With(isUnscaled = value);

    public Tween SetId(object? id) => With(Id = id);

    public Tween SetTarget(object? target) => With(Target = target);

    public Tween OnStart(Action action) => With(started += action);

    public Tween OnComplete(Action action) => With(completed += action);

    public void Kill(bool complete = false)
    {
        if (complete)
            Complete();
        IsDone = true;
    }

    /// <summary>Jumps to the end. One that loops for ever has none.</summary>
    public void Complete()
    {
        if (loops < 0 || !TryStart())
            return;

        IsDone = true;
        Show(loops - 1, 1);
        completed?.Invoke();
    }

    internal void Advance(FrameTime time)
    {
        elapsed += isUnscaled ? time.UnscaledDelta : time.Delta;
        var running = elapsed - delay;
        if (running < -FrameTime.Tolerance || !TryStart())
            return;

        if (loops > 0 && running + FrameTime.Tolerance >= (double)duration * loops)
            Complete();
        else if (duration > 0)
            Show((int)(running / duration), (float)(running / duration % 1));
    }

    Tween With<T>(T _) => this;

    bool TryStart()
    {
        IsDone |= Target is EngineObject { IsDestroyed: true };
        if (IsDone || hasStarted)
            return !IsDone;

        hasStarted = true;
        from = read();
        if (isRelative)
            to += from;
        if (isSpeedBased)
            duration = duration > 0 ? Vector4.Distance(from, to) / duration : 0;
        started?.Invoke();
        return !IsDone;
    }

    void Show(int round, float time)
    {
        if (loopKind == LoopKind.Yoyo && round % 2 == 1)
            time = 1 - time;
        var share = curve?.Evaluate(time * curve.Length) ?? ease.Apply(time);
        write(Vector4.Lerp(from, to, loopKind == LoopKind.Incremental ? round + share : share));
    }
}

sealed class TweenRunner
{
    readonly EngineHost host = EngineHost.Current;

    public TweenRunner() => host.Hook(FrameStep.Tweens, Advance);

    public List<Tween> Tweens { get; } = [];

    void Advance()
    {
        for (int i = 0, count = Tweens.Count; i < count; i++)
        {
            try
            {
                Tweens[i].Advance(host.Time);
            }
            catch (Exception exception)
            {
                Tweens[i].Kill();
                host.Log.Exception(exception, $"A tween of {Tweens[i].Target ?? "a value"}");
            }
        }
        Tweens.RemoveAll(static tween => tween.IsDone);
    }
}
