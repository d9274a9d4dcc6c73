/*
 * Base of the views that show a float, which passes through a list of modifications on its way.
 * Value applies them anew at each read and leaves RawValue as it is. Each modification is one
 * arithmetic step, which can be parsed from text.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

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
            // The order counts: 0.456 with Multiply 100 and then Round gives 46, but with Round
            // first it gives 0.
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

        /// <summary>
        /// The invariant culture keeps the point as decimal sign in every language. If Split finds
        /// nothing, the result is the default, Add 0, which changes no number.
        /// </summary>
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
