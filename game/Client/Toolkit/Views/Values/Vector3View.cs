/*
 * Holds three numbers and gives subclasses a Value that has passed through the modifications in
 * list order. RawValue keeps the number that was assigned, and editing the list shows nothing
 * until the next update.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class Vector3View : ValueTypeView<Vector3>
{
    public List<Vector3Modification> modifications = [];

    public Vector3 Value
    {
        get
        {
            var value = RawValue;
            foreach (var modification in modifications)
                value = modification.Apply(value);
            return value;
        }
    }

    [SceneData]
    public sealed class Vector3Modification
    {
        public Type type;
        public Vector3 value;

        /// <summary>Max takes the larger of each two numbers, Min the smaller.</summary>
        public enum Type
        {
            Add,
            Multiply,
            Max,
            Min,
        }

        public Vector3 Apply(Vector3 to) => Apply(type, to, value);

        /// <summary>
        /// Works on each number by itself: Max of (1, 5, 2) and (3, 4, 2) is (3, 5, 2).
        /// Vector2Modification uses it too, with 0 as the third number.
        /// </summary>
        internal static Vector3 Apply(Type type, Vector3 to, Vector3 by) =>
            type switch
            {
                Type.Add => to + by,
                Type.Multiply => to * by,
                Type.Max => Vector3.ConditionalSelect(Vector3.GreaterThan(by, to), by, to),
                Type.Min => Vector3.ConditionalSelect(Vector3.LessThan(by, to), by, to),
                _ => throw ModificationText.Unknown(type),
            };
    }
}
