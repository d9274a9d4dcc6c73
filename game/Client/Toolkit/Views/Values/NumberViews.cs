using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

[BindsThrough(typeof(IntViewNumber))]
public abstract class IntView : ValueTypeView<int>
{
    public List<IntModification> modifications = [];

    public int Value => ApplyModifications(RawValue, modifications);

    public static int ApplyModifications(int value, List<IntModification> modifications)
    {
        foreach (var modification in modifications)
            value = modification.Apply(value);
        return value;
    }
}

/// <summary>A view of a moment in Unix seconds, which outgrows an int.</summary>
[BindsThrough(typeof(LongToRealDateTextView))]
public abstract class LongView : ValueTypeView<long>
{
    public long Value => RawValue;
}

[BindsThrough(typeof(FloatViewNumber))]
[BindsThrough(typeof(FloatViewBar), typeof(Image))]
[BindsThrough(typeof(FloatViewSliderValue), typeof(Slider))]
public abstract class FloatView : ValueTypeView<float>
{
    public List<FloatModification> modifications = [];

    public float Value
    {
        get
        {
            var value = RawValue;
            foreach (var modification in modifications)
                value = modification.Apply(value);
            return value;
        }
    }

    /// <summary>
    /// One step of changing a number. Scene files write them as <c>modifications="Multiply 100, Round"</c>.
    /// </summary>
    public readonly record struct FloatModification(FloatModification.Type type, float value)
    {
        public enum Type
        {
            Add,
            Multiply,

            /// <summary>An upper limit.</summary>
            Max,

            /// <summary>A lower limit.</summary>
            Min,
            Divide,
            Floor,
            Ceil,
            Round,
        }

        public static FloatModification Parse(string text) =>
            ModificationText.Split<Type>(text) is var (type, value)
                ? new(type, float.Parse(value, CultureInfo.InvariantCulture))
                : default;

        public float Apply(float to) =>
            type switch
            {
                Type.Add => to + value,
                Type.Multiply => to * value,
                Type.Max => to < value ? to : value,
                Type.Min => to > value ? to : value,
                Type.Divide => to / value,
                Type.Floor => MathF.Floor(to),
                Type.Ceil => MathF.Ceiling(to),
                Type.Round => MathF.Round(to),
                _ => throw ModificationText.Unknown(type),
            };
    }
}

public abstract class Int2View : ValueTypeView<Int2>
{
    public List<Int2Modification> modifications = [];

    public Int2 Value
    {
        get
        {
            var value = RawValue;
            foreach (var modification in modifications)
                value = modification.Apply(value);
            return value;
        }
    }

    /// <summary>Adds a pair of numbers: that of another view, or its own if there is none.</summary>
    [SceneData]
    public sealed class Int2Modification
    {
        public Type type;
        public Int2View? int2View;
        public Int2 value;

        public enum Type
        {
            Add,
        }

        public Int2 Apply(Int2 to) =>
            type == Type.Add ? to + (Alive(int2View)?.Value ?? value) : throw ModificationText.Unknown(type);
    }
}

/// <summary>
/// One step of changing a whole number. Scene files write them as <c>modifications="Add 1, Max 5"</c>.
/// </summary>
public readonly record struct IntModification(IntModification.Type type, int value)
{
    public enum Type
    {
        Add,
        Multiply,

        /// <summary>An upper limit.</summary>
        Max,

        /// <summary>A lower limit.</summary>
        Min,
        Divide,
        Modulo,
        Set,
    }

    public static IntModification Parse(string text) =>
        ModificationText.Split<Type>(text) is var (type, value)
            ? new(type, int.Parse(value, CultureInfo.InvariantCulture))
            : default;

    // The division is done with longs, where the smallest int by -1 is no error.
    public int Apply(int to) =>
        type switch
        {
            Type.Add => to + value,
            Type.Multiply => to * value,
            Type.Max => Math.Min(to, value),
            Type.Min => Math.Max(to, value),
            Type.Divide => value == 0 ? 0 : (int)((long)to / value),
            Type.Modulo => value == 0 ? to : (int)((long)to % value),
            Type.Set => value,
            _ => throw ModificationText.Unknown(type),
        };
}

static class ModificationText
{
    /// <summary>
    /// Reads the kind of a modification and, after a space, its value; without one, that is 0.
    /// </summary>
    public static (TKind Kind, string Value) Split<TKind>(string text)
        where TKind : struct, Enum
    {
        var words = text.Split(' ', 2, StringSplitOptions.TrimEntries);
        return (Enum.Parse<TKind>(words[0], ignoreCase: true), words.ElementAtOrDefault(1) ?? "0");
    }

    public static NotImplementedException Unknown(Enum kind) => new($"There is no modification {kind}.");

    [SceneParser]
    public static Int2 ParseInt2(string text) =>
        Array.ConvertAll(text.Split(','), part => int.Parse(part, CultureInfo.InvariantCulture)) is [var x, var y]
            ? new(x, y)
            : throw new FormatException($"'{text}' is not 2 whole numbers");

    [SceneParser]
    public static Murk.Vector2i ParseVector2i(string text) =>
        ParseInt2(text) is var pair ? new(pair.x, pair.y) : default;
}
