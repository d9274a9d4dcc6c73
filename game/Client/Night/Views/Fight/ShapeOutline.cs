using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Draws a circle or a cone flat on the board, where the shape lies.</summary>
public sealed class Shape2DViewOutline : Shape2DView
{
    public LineRenderer Line
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => ShapeOutline.Draw(Value, Line.Points);
}

static class ShapeOutline
{
    const int Steps = 48;

    /// <summary>The points begin with the tip of a cone, so all of it can be seen from there.</summary>
    public static void Draw(Shape2D shape, List<Vector2> points)
    {
        points.Clear();
        if (shape.Type is not (Shape2D.ShapeType.Circle or Shape2D.ShapeType.Cone))
            return;

        var middle = shape.Offset.Convert();
        var (direction, opening) = shape.Type == Shape2D.ShapeType.Cone ? (shape.Rotation, shape.Angle) : (0, 360);
        if (opening < 360)
            Add(middle);
        for (var step = 0; step <= Steps; step++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(direction + opening * ((float)step / Steps - 0.5f)));
            Add(middle + new Vector2(cos, sin) * shape.Radius);
        }

        void Add(Vector2 cells) => points.Add(BoardSpace.ToWorld(cells) is var world ? new(world.X, world.Y) : default);
    }
}
