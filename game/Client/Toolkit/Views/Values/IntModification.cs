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
