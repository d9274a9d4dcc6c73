using Wrenfield.Dunmarrow.Diorama;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Murk;

/// <summary>Clears the fog around its object. Who changes or moves it calls <see cref="UpdateUnit"/>.</summary>
public sealed class FogOfWarUnit : DioramaBehaviour, IFogUnit
{
    const int Rays = 256;

    // A ray to a cell ends this far before the cell's middle, so that a wall can be seen itself.
    const float CellInset = 0.55f;

    public int team;
    public FogOfWarShapeType shapeType;

    /// <summary>The way from the object to the middle of the shape, along the object's own axes.</summary>
    public Vector2 offset;

    /// <summary>The share of the radius at which the shape starts to fade.</summary>
    public float innerRadius = 1;
    public FogOfWarMask? texture;
    public bool rotateToForward;

    /// <summary>The object layers whose colliders block its sight.</summary>
    public int lineOfSightMask;
    public float lineOfSightPenetration;

    /// <summary>Whether sight is tested for each cell, instead of along rays.</summary>
    public bool cellBased;

    /// <summary>Whether the unit counts as standing in the middle of its cell.</summary>
    public bool antiFlicker;

    /// <summary>How much the unit clears: 0 keeps the fog, 1 clears it.</summary>
    public float brightness = 1;
    public float radius = 5;

    /// <summary>The whole opening of a cone, in degrees.</summary>
    public float angle = 360;

    /// <summary>The direction of a cone in degrees, clockwise from straight up.</summary>
    public float direction;

    float[]? reaches;
    bool[] visibleCells = [];

    float IFogUnit.Brightness
    {
        get => brightness;
        set => brightness = value;
    }
    float IFogUnit.Radius
    {
        get => radius;
        set => radius = value;
    }
    float IFogUnit.Angle
    {
        get => angle;
        set => angle = value;
    }
    float IFogUnit.Direction
    {
        get => direction;
        set => direction = value;
    }

    public void UpdateUnit() => FogOfWar.UpdateUnit(this);

    /// <summary>
    /// Returns what the unit clears; null if that is nothing. The lines of sight are the unit's own buffers, good until
    /// the next call.
    /// </summary>
    public FogOfWarShape? GetShape(FogOfWarPhysics physics)
    {
        if (radius <= 0 || FogOfWar.current?.Map is not { } map || CreateShape() is not { } shape)
            return null;

        var place = FogOfWarConversion.WorldToFogPlane3(Transform.Position, map.plane);
        var eye = new Vector2(place.X, place.Y);
        var snapped = FogOfWarConversion.SnapWorldPositionToNearestFogPixel(eye, map.offset, map.resolution, map.size);
        eye = antiFlicker ? snapped : eye;
        shape.eyePosition = FogOfWarConversion.FogPlaneToWorld(eye.X, eye.Y, place.Z, map.plane);

        // In the plane of the screen an object's own forward axis points at nothing, so its up axis is taken.
        shape.foward = map.plane == FogOfWarPlane.XY ? Transform.Up : Transform.Forward;
        (shape.offset, shape.radius, shape.brightness) = (offset, radius, brightness);
        var obstacles = physics == FogOfWarPhysics.None ? 0 : lineOfSightMask;
        if (cellBased && physics == FogOfWarPhysics.Physics3D)
            Log.Warning("Physics3D is not supported with cells!");
        else if (cellBased)
            shape.visibleCells = CalculateLineOfSightCells(snapped, map, obstacles);
        else if (obstacles != 0)
            shape.lineOfSight = CalculateLineOfSight(eye);
        return shape;
    }

    protected override void OnStart() => FogOfWar.RegisterUnit(this);

    protected override void OnEnable() => FogOfWar.AddUnit(this);

    protected override void OnDisable() => FogOfWar.RemoveUnit(this);

    protected override void OnDestroy() => FogOfWar.ForgetUnit(this);

    FogOfWarShape? CreateShape() =>
        shapeType switch
        {
            FogOfWarShapeType.Circle => Opened(new FogOfWarShapeCircle()),
            FogOfWarShapeType.IsometricCircle => Opened(new FogOfWarShapeIsometricCircle()),
            FogOfWarShapeType.Box => new FogOfWarShapeBox(),
            FogOfWarShapeType.Texture when texture is not null => new FogOfWarShapeTexture
            {
                texture = texture,
                rotateToForward = rotateToForward,
            },
            _ => null,
        };

    FogOfWarShapeRound Opened(FogOfWarShapeRound shape)
    {
        (shape.innerRadius, shape.angle, shape.direction) = (innerRadius, angle, direction);
        return shape;
    }

    float[]? CalculateLineOfSight(Vector2 eye)
    {
        reaches ??= new float[Rays];
        for (var ray = 0; ray < Rays; ray++)
        {
            var hit = Physics.RayCast(eye, Directions.FromDegrees(90 - ray * 360f / Rays), radius, lineOfSightMask);
            reaches[ray] = (hit?.Distance + lineOfSightPenetration) / radius ?? 1;
        }
        return Array.Exists(reaches, static reach => reach < 1) ? reaches : null;
    }

    bool[] CalculateLineOfSightCells(Vector2 eye, FogOfWarMap map, int obstacles)
    {
        // The reach is counted in cells. With the radius alone, the rim of a fine map would go untested.
        var reach = (int)MathF.Round(radius * map.pixelSize);
        var side = 2 * reach + 1;
        Array.Resize(ref visibleCells, side * side);
        for (var y = -reach; y <= reach; y++)
        for (var x = -reach; x <= reach; x++)
        {
            var way =
                FogOfWarConversion.FogToWorldSize(new(x, y), map.resolution, map.size)
                - CellInset * new Vector2(Math.Sign(x), Math.Sign(y));
            visibleCells[reach + x + side * (reach + y)] =
                way.Length() <= radius
                && (way == default || Physics.RayCast(eye, way, way.Length(), obstacles) is null);
        }
        return visibleCells;
    }
}

/// <summary>A unit and the place it is heading for, at first its own.</summary>
public sealed class FOWUnit(FogOfWarUnit unit)
{
    public Vector3 destination = unit.Transform.Position;

    public FogOfWarUnit unit { get; } = unit;
    public Transform transform { get; } = unit.Transform;
    public Vector3 position
    {
        get => transform.Position;
        set => transform.Position = value;
    }
}
