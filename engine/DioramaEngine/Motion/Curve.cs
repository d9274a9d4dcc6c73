/*
 * Works out values over time from keys, for numbers and for colours, and picks random numbers
 * within bounds. The shared base sorts the keys, finds the two around a time and reads them from
 * text; Curve and Gradient add only how a value is parsed and mixed. FloatRange stands apart from
 * them and uses no keys.
 */
using System.Globalization;

namespace DioramaEngine;

/// <summary>A value at a time, and how it is reached from the key before.</summary>
public readonly record struct CurveKey<T>(float Time, T Value, Ease Ease = Ease.Linear);

/// <summary>A value over time. Before the first key and after the last it stands still.</summary>
public abstract class KeyedValue<T>
{
    readonly CurveKey<T>[] keys;

    /// <summary>
    /// Evaluate and Length rely on this order. The sort is stable, so keys of equal time stay as
    /// given.
    /// </summary>
    private protected KeyedValue(CurveKey<T>[] keys) =>
        this.keys = keys.Length > 0 ? [.. keys.OrderBy(key => key.Time)] : throw new FormatException("It has no keys.");

    public IReadOnlyList<CurveKey<T>> Keys => keys;

    /// <summary>The time of the last key.</summary>
    public float Length => keys[^1].Time;

    public T Evaluate(float time)
    {
        var next = 0;
        // Stops at the first key later than the time. Of two keys at the same time the second wins
        // from then on, which makes a jump: "0:1 0.5:1 0.5:0" gives 0 at 0.5.
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Max(0, next - 1)].Value;

        var (from, to) = (keys[next - 1], keys[next]);
        // The divisor is above 0, as the time lies at or after one key and before the other. For
        // "0:1 0.2:1.3:OutQuad 1:0" at 0.6 the share is 0.4 / 0.8 = 0.5, and the linear last key
        // gives 0.65.
        return Mix(from.Value, to.Value, to.Ease.Apply((time - from.Time) / (to.Time - from.Time)));
    }

    private protected abstract T Mix(T from, T to, float share);

    /// <summary>
    /// An unknown ease name fails the guard and ends in the same exception as a wrong number of
    /// parts.
    /// </summary>
    private protected static CurveKey<T>[] ParseKeys(string text, Func<string, T> parseValue) =>
        [
            .. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(key =>
                    key.Split(':') switch
                    {
                        [var time, var value] => new CurveKey<T>(Number(time), parseValue(value)),
                        [var time, var value, var name] when Enum.TryParse<Ease>(name, true, out var ease) => new(
                            Number(time),
                            parseValue(value),
                            ease
                        ),
                        _ => throw new FormatException($"'{key}' is not time:value or time:value:ease."),
                    }
                ),
        ];

    private protected static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>
/// Highest is worked out before the base constructor runs, so it must cope with an empty list for
/// the base to report the missing keys.
/// </summary>
public sealed class Curve(params CurveKey<float>[] keys) : KeyedValue<float>(keys)
{
    /// <summary>The greatest value of any key.</summary>
    public float Highest { get; } = keys.Select(key => key.Value).DefaultIfEmpty().Max();

    /// <summary>Reads keys such as "0:1 0.2:1.3:OutQuad 1:0".</summary>
    public static Curve Parse(string text) => new(ParseKeys(text, Number));

    private protected override float Mix(float from, float to, float share) => float.Lerp(from, to, share);
}

public sealed class Gradient(params CurveKey<Color>[] keys) : KeyedValue<Color>(keys)
{
    /// <summary>Reads keys such as "0:#FFD9A0 1:#FF9A4A00".</summary>
    public static Gradient Parse(string text) =>
        new(
            ParseKeys(text, value =>
                Color.TryParse(value, out var color) ? color : throw new FormatException($"'{value}' is not a colour.")
            )
        );

    private protected override Color Mix(Color from, Color to, float share) => Color.Lerp(from, to, share);
}

/// <summary>The bounds of a value that is left to chance.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    /// <summary>Reads "2" or "1.5..3".</summary>
    public static FloatRange Parse(string text)
    {
        // A text without ".." gives one part, which then serves as both bounds.
        var bounds = text.Split("..", 2);
        return new(
            float.Parse(bounds[0], CultureInfo.InvariantCulture),
            float.Parse(bounds[^1], CultureInfo.InvariantCulture)
        );
    }

    /// <summary>
    /// Draws a number even if both bounds are equal, so a seeded sequence advances alike for "2"
    /// and "1.5..3".
    /// </summary>
    public float Pick(Random random) => float.Lerp(Min, Max, random.NextSingle());
}
