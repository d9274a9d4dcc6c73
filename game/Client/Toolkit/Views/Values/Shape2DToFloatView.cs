/*
 * Picks one measure out of a shape and writes it to a float view. Show asks Measure, which matches
 * the chosen ValueType against the kind of the shape. The offsets apply to any kind, the other
 * measures only to their own.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public abstract class Shape2DView : ValueTypeView<Shape2D>
{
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
        set
        {
            valueType = value;
            UpdateValue();
        }
    }

    protected override void Show()
    {
        // A number outside the enumeration writes nothing, so the float view keeps its last value
        // instead of getting 0.
        if (Enum.IsDefined(valueType))
            FloatView.RawValue = Measure();
    }

    /// <summary>
    /// Both halves of the pair must match: CircleRadius on a cone gives 0, although a cone has a
    /// radius too, while OffsetX on that cone gives its offset.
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
