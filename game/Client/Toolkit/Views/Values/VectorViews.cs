/*
 * Shows vectors and 2D shapes on scene objects. Assigning RawValue stores the value and, through
 * UpdateValue, calls Show in the concrete view. The vector views read Value there, which runs the
 * raw number through their modifications, and write it to a Transform or RectTransform. Two views
 * drive a FloatView instead: one with the angle of a direction, the other with one measure of a
 * shape.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class Vector2View : ValueTypeView<Vector2>
{
    public List<Vector2Modification> modifications = [];

    /// <summary>
    /// Clear resets only RawValue, so a cleared view with an Add of (0, 2) shows (0, 2), not (0,
    /// 0).
    /// </summary>
    public Vector2 Value
    {
        get
        {
            var value = RawValue;
            // Each step takes the result of the one before: a Max of 0 followed by a Min of 1
            // keeps both numbers between 0 and 1.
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
            // Lifts both pairs to three numbers to share one set of rules. The enum members must
            // keep the same order in both types, since the cast carries over only the number.
            var result = Vector3View.Vector3Modification.Apply(
                (Vector3View.Vector3Modification.Type)type,
                new(to, 0),
                new(value, 0)
            );
            return new(result.X, result.Y);
        }
    }
}

public abstract class Vector3View : ValueTypeView<Vector3>
{
    public List<Vector3Modification> modifications = [];

    /// <summary>
    /// Only reading Value applies the modifications; a subclass that used RawValue in Show would
    /// ignore them.
    /// </summary>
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
        /// Static, so that the two-number modification can call it without an instance. Max and Min
        /// choose per component and keep the number in to when both are equal. A type outside the
        /// four throws.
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

public abstract class Vector2TransformView : Vector2View
{
    [SceneField("transform")]
    public new Transform Transform
    {
        // A given target that is still alive wins; otherwise this object's own transform serves,
        // if it is of the right type. Found throws when nothing fits.
        get => field = Found(field);
        set;
    }
}

public sealed class Vector2ViewTransformPosition : Vector2TransformView
{
    protected override void Show() => Transform.SetPositionXY(Value);
}

public sealed class Vector2ViewTransformLocalPosition : Vector2TransformView
{
    protected override void Show() => Transform.SetLocalPositionXY(Value);
}

public sealed class Vector2ViewTransformLocalScale : Vector2TransformView
{
    protected override void Show() => Transform.SetLocalScaleXY(Value);
}

public sealed class Vector2ViewRectTransformAnchoredPosition : Vector2View
{
    [SceneField("transform")]
    public new RectTransform Transform
    {
        // A RectTransform is required, so on an object with a plain Transform the scene file has
        // to give one.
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
    /// Atan2 takes Y first and covers the full circle, from -180 to 180: (-1, 1) gives 135. The
    /// length of the vector does not matter.
    /// </summary>
    protected override void Show() =>
        TargetFloatView.RawValue = (float)double.RadiansToDegrees(Math.Atan2(Value.Y, Value.X));
}

public abstract class Vector3TransformView : Vector3View
{
    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }
}

public sealed class Vector3ViewTransformPosition : Vector3TransformView
{
    protected override void Show() => Transform.Position = Value;
}

public sealed class Vector3ViewTransformLocalPosition : Vector3TransformView
{
    protected override void Show() => Transform.LocalPosition = Value;
}

public sealed class Vector3ViewTransformRotation : Vector3TransformView
{
    /// <summary>
    /// Sets local Euler angles, so turning the parent turns this object as well.
    /// </summary>
    protected override void Show() => Transform.LocalEulerAngles = Value;
}

public sealed class Vector3ViewTransformLookAtRotation : Vector3TransformView
{
    /// <summary>
    /// A change takes effect only when the view next shows.
    /// </summary>
    public Vector3 upVector = -Vector3.UnitZ;

    protected override void Show() => Transform.LookAt(Value, upVector);
}

public abstract class Shape2DView : ValueTypeView<Shape2D>
{
    /// <summary>
    /// Shapes have no modifications, so this is the raw value.
    /// </summary>
    public Shape2D Value => RawValue;
}

/// <summary>Hands on one measure of a shape; 0 if the shape is of another kind.</summary>
public sealed class Shape2DToFloatView : Shape2DView
{
    [SceneField]
    EValueType valueType;

    public enum EValueType
    {
        CircleRadius,
        ConeRadius,
        ConeRotation,
        ConeAngle,
        OffsetX,
        OffsetY,
        AaRectSizeX,
        AaRectSizeY,
    }

    public FloatView FloatView
    {
        get => field = Found(field);
        set;
    }

    public EValueType ValueType
    {
        get => valueType;
        // The shape may be unchanged while the wanted measure is not, so the setter calls
        // UpdateValue itself rather than wait for a new shape.
        set
        {
            valueType = value;
            UpdateValue();
        }
    }

    protected override void Show()
    {
        // With a number that names no measure, the target keeps its last value instead of getting
        // 0.
        if (Enum.IsDefined(valueType))
            FloatView.RawValue = Measure();
    }

    /// <summary>
    /// The measure and the kind of shape must match: ConeRadius of a circle is 0, although a circle
    /// has a radius. The offsets apply to every kind. Handing on 0 keeps the measure of an earlier
    /// shape from staying on display.
    /// </summary>
    float Measure() =>
        (valueType, Value.Type) switch
        {
            (EValueType.CircleRadius, Shape2D.ShapeType.Circle) => Value.Radius,
            (EValueType.ConeRadius, Shape2D.ShapeType.Cone) => Value.Radius,
            (EValueType.ConeRotation, Shape2D.ShapeType.Cone) => Value.Rotation,
            (EValueType.ConeAngle, Shape2D.ShapeType.Cone) => Value.Angle,
            (EValueType.OffsetX, _) => Value.Offset.X,
            (EValueType.OffsetY, _) => Value.Offset.Y,
            (EValueType.AaRectSizeX, Shape2D.ShapeType.AaRect) => Value.Width,
            (EValueType.AaRectSizeY, Shape2D.ShapeType.AaRect) => Value.Height,
            _ => 0,
        };
}
