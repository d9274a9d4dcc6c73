/*
 * Holds a pair of numbers and shows it after a list of modifications. A changed RawValue leads
 * through UpdateValue to Show, where the subclasses read Value and pass it to a RectTransform or,
 * as an angle, to a float view.
 */
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class Vector2View : ValueTypeView<Vector2>
{
    public List<Vector2Modification> modifications = [];

    /// <summary>
    /// Computed at each read, in list order; RawValue stays as it was. From (1, 2), adding (1, 1)
    /// and then multiplying by (2, 2) gives (4, 6), the other order (3, 5).
    /// </summary>
    public Vector2 Value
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
    public sealed class Vector2Modification
    {
        public Type type;
        public Vector2 value;

        /// <inheritdoc cref="Vector3View.Vector3Modification.Type"/>
        public enum Type
        {
            Add,
            Multiply,
            Max,
            Min,
        }

        public Vector2 Apply(Vector2 to)
        {
            // The cast goes by number, so both enums must list their members in the same order.
            // The third number is only filler and is dropped.
            var result = Vector3View.Vector3Modification.Apply(
                (Vector3View.Vector3Modification.Type)type,
                new(to, 0),
                new(value, 0)
            );
            return new(result.X, result.Y);
        }
    }
}

public sealed class Vector2ViewRectTransformAnchoredPosition : Vector2View
{
    [SceneField("transform")]
    public new RectTransform Transform
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Transform.AnchoredPosition = Value;
}

/// <summary>Hands on the angle of a direction, in degrees from the right and against the clock.</summary>
public sealed class Vector2ViewDirectionToAngle : Vector2View
{
    public FloatView TargetFloatView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// (0, 1) gives 90, (0, -1) gives -90 and (0, 0) gives 0.
    /// </summary>
    protected override void Show() =>
        TargetFloatView.RawValue = (float)double.RadiansToDegrees(Math.Atan2(Value.Y, Value.X));
}
