/*
 * Wraps a count of whole seconds so that times compare and add as values of their own type. Sums
 * and differences are plain int arithmetic, without the Amount helpers that the currency and
 * resource types use, and may be negative.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A point in game time, or a span of it, in whole seconds.</summary>
public record struct GameTime
{
    public int seconds;

    public GameTime(int seconds) => this.seconds = seconds;

    public static GameTime Zero => default;

    public static GameTime Max(GameTime a, GameTime b) => a > b ? a : b;

    public static GameTime ClampMin(GameTime value, GameTime min) => value < min ? min : value;

    public static GameTime ClampMax(GameTime value, GameTime max) => value > max ? max : value;

    /// <summary>Limits a time to a range. The lower bound wins when the bounds cross.</summary>
    public static GameTime Clamp(GameTime value, GameTime min, GameTime max) =>
        value < min ? min : ClampMax(value, max);

    public readonly GameTime AddSeconds(int seconds) => new(this.seconds + seconds);

    public override readonly string ToString() => FormattableString.Invariant($"seconds: {seconds}");

    public static GameTime operator +(GameTime a, GameTime b) => new(a.seconds + b.seconds);

    public static GameTime operator -(GameTime a, GameTime b) => new(a.seconds - b.seconds);

    /// <summary>
    /// The cast comes before the division and keeps the fraction: 30 by 120 seconds is 0.25. A zero
    /// divisor gives infinity or NaN instead of an exception.
    /// </summary>
    public static float operator /(GameTime a, GameTime b) => (float)a.seconds / b.seconds;

    public static bool operator <(GameTime a, GameTime b) => a.seconds < b.seconds;

    public static bool operator >(GameTime a, GameTime b) => a.seconds > b.seconds;

    public static bool operator <=(GameTime a, GameTime b) => a.seconds <= b.seconds;

    public static bool operator >=(GameTime a, GameTime b) => a.seconds >= b.seconds;
}
