using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Draws a circle or a cone flat on the board, where the shape lies.</summary>
public sealed class Shape2DViewOutline : Shape2DView
{
    const int Steps = 48;

    public LineRenderer Line
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var points = Line.Points;
        points.Clear();
        if (Value.Type is not (Shape2D.ShapeType.Circle or Shape2D.ShapeType.Cone))
            return;

        var middle = Value.Offset.Convert();
        var (direction, opening) = Value.Type == Shape2D.ShapeType.Cone ? (Value.Rotation, Value.Angle) : (0, 360);
        if (opening < 360)
            Add(middle);
        for (var step = 0; step <= Steps; step++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(direction + opening * ((float)step / Steps - 0.5f)));
            Add(middle + new Vector2(cos, sin) * Value.Radius);
        }

        void Add(Vector2 cells) => points.Add(BoardSpace.ToWorld(cells) is var world ? new(world.X, world.Y) : default);
    }
}
