using static System.FormattableString;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A hitbox, collider, range or area: relative to its entity, or in the world after <see cref="Transform"/>.</summary>
public partial record struct Shape2D
{
    public enum ShapeType
    {
        None = 0,
        Point = 1,
        Circle = 2,
        AaRect = 3,
        Cone = 4,
    }

    // A rectangle's width and height, or the radius and rotation of the round shapes.
    Vector2 measures;

    Shape2D(ShapeType type, Vector2 offset, Vector2 measures) =>
        (Type, Offset, this.measures) = (type, offset, measures);

    public static Shape2D Empty => default;

    public static Shape2D Point(Vector2 offset) => new(ShapeType.Point, offset, Vector2.Zero);

    public static Shape2D Circle(Vector2 offset, float radius) => new(ShapeType.Circle, offset, new(radius, 0));

    public static Shape2D Rect(Vector2 offset, Vector2 size) => new(ShapeType.AaRect, offset, size);

    /// <summary>Rotation and opening angle are in degrees.</summary>
    public static Shape2D Cone(Vector2 offset, float radius, float rotation, float angle) =>
        new(ShapeType.Cone, offset, new(radius, rotation)) { Angle = angle };

    public ShapeType Type { get; }

    /// <summary>The shape's centre; for a cone, its apex.</summary>
    public Vector2 Offset { get; set; }

    public float Radius
    {
        readonly get => measures.X;
        set => measures.X = value;
    }

    /// <summary>The direction of a cone's axis, in degrees.</summary>
    public float Rotation
    {
        readonly get => measures.Y;
        set => measures.Y = value;
    }

    /// <summary>A cone's opening in degrees, half of it on each side of the axis.</summary>
    public float Angle { get; set; }

    public float RadRotation
    {
        readonly get => Rotation * Maths.DegreesToRadians;
        set => Rotation = value * Maths.RadiansToDegrees;
    }

    public readonly float RadAngle => Angle * Maths.DegreesToRadians;

    public Vector2 Direction
    {
        readonly get => Vector2.FromRadians(RadRotation);
        set => RadRotation = value.ToRadians();
    }

    public Vector2 Size
    {
        readonly get => measures;
        set => measures = value;
    }

    public float Width
    {
        readonly get => measures.X;
        set => measures.X = value;
    }

    public float Height
    {
        readonly get => measures.Y;
        set => measures.Y = value;
    }

    public readonly float Left => Offset.X - Width * 0.5f;
    public readonly float Right => Offset.X + Width * 0.5f;
    public readonly float Bottom => Offset.Y - Height * 0.5f;
    public readonly float Top => Offset.Y + Height * 0.5f;
    public readonly Vector2 BotLeft => new(Left, Bottom);
    public readonly Vector2 BotRight => new(Right, Bottom);
    public readonly Vector2 TopLeft => new(Left, Top);
    public readonly Vector2 TopRight => new(Right, Top);

    /// <summary>The shape at the transform's place. It keeps its size; cones turn, rectangles snap to quarter turns.</summary>
    public readonly Shape2D Transform(in Transform2D transform) =>
        Type switch
        {
            ShapeType.Point or ShapeType.Circle => this with { Offset = Offset + transform.Position },
            ShapeType.Cone => this with
            {
                Offset = Offset + transform.Position,
                Rotation = Rotation + transform.ScaledRotation * Maths.RadiansToDegrees,
            },
            ShapeType.AaRect => QuarterFacedBy(transform) switch
            {
                1 or 3 => Rect(new Vector2(Offset.Y, Offset.X) + transform.Position, new(Height, Width)),
                2 => Rect(transform.Position - Offset, Size),
                _ => Rect(Offset + transform.Position, Size),
            },
            _ => throw new NotSupportedException($"A shape of type {Type} can't be placed."),
        };

    public override readonly string ToString() =>
        Type switch
        {
            ShapeType.Point => Invariant($"PointShape ({Offset.X}/{Offset.Y})"),
            ShapeType.Circle => Invariant($"CircleShape X: {Offset.X}, Y: {Offset.Y}, Radius: {Radius}"),
            ShapeType.AaRect => Invariant($"RectShape X: {Offset.X}, Y: {Offset.Y}, Width: {Width}, Height: {Height}"),
            ShapeType.Cone => Invariant(
                $"ConeShape X: {Offset.X}, Y: {Offset.Y}, Radius: {Radius}, Angle: {Angle}, Rotation: {Rotation}"
            ),
            _ => "NoShape",
        };

    static int QuarterFacedBy(in Transform2D transform) =>
        (int)(Maths.Mod(transform.ScaledRotation + MathF.PI / 4, MathF.Tau) / (MathF.PI / 2));
}
