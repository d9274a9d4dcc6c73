namespace DioramaEngine;

/// <summary>Says how much time each frame stands for.</summary>
public interface IClock
{
    /// <summary>False if frames come as fast as they are asked for; the host then holds them for pending work.</summary>
    bool IsRealTime { get; }

    /// <summary>The seconds since the previous call.</summary>
    double NextFrame();
}

/// <summary>A clock on which each frame takes <see cref="Step"/> seconds, however long it really takes.</summary>
public sealed class ManualClock(float step) : IClock
{
    public float Step { get; set; } = step;
    public bool IsRealTime => false;

    public double NextFrame() => Step;
}

/// <summary>The time of the current frame, in seconds. It stands still within a frame.</summary>
public static class Time
{
    public static float Delta => EngineHost.Current.Time.Delta;
    public static float UnscaledDelta => EngineHost.Current.Time.UnscaledDelta;
    public static float Now => (float)EngineHost.Current.Time.Now;

    /// <summary>Time since the start, with the whole length of frames that <see cref="Delta"/> cuts short.</summary>
    public static float UnscaledNow => (float)EngineHost.Current.Time.UnscaledNow;
    public static int Frame => EngineHost.Current.Time.Frame;

    /// <summary>The speed of <see cref="Delta"/> and <see cref="Now"/> from the next frame on; 0 pauses them.</summary>
    public static float Scale
    {
        get => EngineHost.Current.Time.Scale;
        set => EngineHost.Current.Time.Scale = Math.Max(0, value);
    }
}

sealed class FrameTime
{
    const float LongestFrameSeconds = 0.25f;

    /// <summary>Sums of frame lengths fall short by rounding; a wait of 1 s must still end after 30 frames of 1/30 s.</summary>
    public const double Tolerance = 1e-5;

    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public double Now { get; private set; }
    public double UnscaledNow { get; private set; }
    public int Frame { get; private set; }
    public float Scale { get; set; } = 1;

    public void Advance(double seconds)
    {
        Frame++;
        UnscaledDelta = Math.Min((float)seconds, LongestFrameSeconds);
        UnscaledNow += seconds;
        Delta = UnscaledDelta * Scale;
        Now += Delta;
    }
}
