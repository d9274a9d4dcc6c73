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

/// <summary>Draws what the guard who is being dragged would see from the spot below him.</summary>
public sealed class SurvivorSpotSight : DioramaBehaviour
{
    static readonly AttackRangeService ranges = new();

    CoreEntityStateView Marker => field ??= GetInParents<CoreEntityStateView>()!;
    LineRenderer Line => field ??= Get<LineRenderer>()!;

    protected override void OnEnable()
    {
        var (core, meta) = (ViewContexts.Core, ViewContexts.Meta);
        Line.Points.Clear();
        if (
            core.TryGetEntityWithId(Marker.RawValue) is not { HasSurvivorSpot: true } spot
            || core.GetGroup(CoreMatcher.DraggedSurvivor).FirstOrDefault() is not { } drag
            || core.TryGetEntityWithSurvivor(drag.DraggedSurvivor.SurvivorId) is not { } guard
            || core.WeaponOf(guard) is not { HasWeapon: true } weapon
        )
            return;

        var cone = ranges.CalculateRangeShape(
            core,
            meta,
            Singletons.BonusesService,
            spot,
            weapon.Weapon.Range,
            spot.SurvivorSpotAttackRangeMultiplier.Value,
            spot.SurvivorSpot.ViewAngle
        );
        var stance = Transform2D.CreateTranslation(spot.SurvivorSpot.ViewOffset) * spot.Transform.Value;
        ShapeOutline.Draw(cone.Transform(stance), Line.Points);
    }
}

/// <summary>Draws the ground that the first guard of all can hit, for a scene that speaks of it.</summary>
public sealed class FirstGuardsSight : DioramaBehaviour
{
    protected override void OnEnable()
    {
        var line = Get<LineRenderer>()!;
        line.Points.Clear();
        var guards = ViewContexts.Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AttackRange));
        if (guards.FirstOrDefault() is { } guard)
            ShapeOutline.Draw(guard.AttackRange.Shape, line.Points);
    }
}
