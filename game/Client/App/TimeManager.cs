/*
 * Offers the engine's unscaled clock behind interfaces, so callers needn't read the engine's
 * static time.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface ITimeProvider
{
    float SecondsSinceStartup { get; }
    float DeltaTime { get; }
    float TimeScale { get; }
}

public interface ITimeManager : ITimeProvider;

/// <summary>The time of the engine, unscaled.</summary>
public sealed class TimeManager : ITimeManager
{
    public float SecondsSinceStartup => Time.UnscaledNow;
    public float DeltaTime => Time.UnscaledDelta;
    /// <summary>
    /// Fixed at 1, matching the unscaled values above.
    /// </summary>
    public float TimeScale => 1;
}
