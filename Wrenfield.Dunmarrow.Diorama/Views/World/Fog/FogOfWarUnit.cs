using Wrenfield.Dunmarrow.Diorama;
using Vector2 = System.Numerics.Vector2;

namespace Murk;

public enum FogOfWarShapeType
{
    Circle,
    Box,
    Texture,
    IsometricCircle,
}

/// <summary>A square picture whose white clears the fog and whose black keeps it.</summary>
[SceneData]
public sealed class FogOfWarMask
{
    /// <summary>Row by row from the lower left, from 0 to 1.</summary>
    public List<float> values = [];

    public float Sample(Vector2 share, bool filtered)
    {
        var side = (int)MathF.Sqrt(values.Count);
        var place = share * side;
        if (!filtered)
            return At(place.X, place.Y);

        place -= new Vector2(0.5f);
        var (x, y) = (MathF.Floor(place.X), MathF.Floor(place.Y));
        return float.Lerp(
            float.Lerp(At(x, y), At(x + 1, y), place.X - x),
            float.Lerp(At(x, y + 1), At(x + 1, y + 1), place.X - x),
            place.Y - y
        );

        float At(float x, float y) => values[Math.Clamp((int)x, 0, side - 1) + side * Math.Clamp((int)y, 0, side - 1)];
    }
}

/// <summary>Clears the fog around its object. Who changes or moves it calls <see cref="UpdateUnit"/>.</summary>
public sealed class FogOfWarUnit : DioramaBehaviour, IFogUnit
{
    const int Rays = 256;

    // A ray to a cell ends this far before its middle, so that a wall can be seen itself.
    const float CellInset = 0.55f;

    public int team;
    public FogOfWarShapeType shapeType;

    /// <summary>Of the shape from the object, along the object's own axes.</summary>
    public Vector2 offset;

    /// <summary>The share of the radius at which it starts to fade.</summary>
    public float innerRadius = 1;
    public FogOfWarMask? texture;
    public bool rotateToForward;

    /// <summary>The object layers whose colliders block its sight.</summary>
    public int lineOfSightMask;
    public float lineOfSightPenetration;

    /// <summary>Sight is tested for each cell, not along rays.</summary>
    public bool cellBased;

    /// <summary>It counts as standing in the middle of its cell.</summary>
    public bool antiFlicker;

    float[]? reaches;

    /// <summary>0 keeps the fog, 1 clears it.</summary>
    public float Brightness { get; set; } = 1;
    public float Radius { get; set; } = 5;

    /// <summary>The whole opening of a cone, in degrees.</summary>
    public float Angle { get; set; } = 360;

    /// <summary>In degrees, clockwise from straight up.</summary>
    public float Direction { get; set; }

    public void UpdateUnit() => FogOfWar.UpdateUnit(this);

    internal void CastRays(Vector2 eye)
    {
        if (lineOfSightMask == 0 || cellBased)
            return;

        reaches ??= new float[Rays];
        for (var ray = 0; ray < Rays; ray++)
        {
            var hit = Physics.RayCast(eye, Directions.FromDegrees(90 - ray * 360f / Rays), Radius, lineOfSightMask);
            reaches[ray] = hit?.Distance + lineOfSightPenetration ?? float.MaxValue;
        }
    }

    /// <summary>Whether it sees what lies that far from its eye, in world units.</summary>
    internal bool Sees(Vector2 eye, Vector2 way, bool filtered)
    {
        if (lineOfSightMask == 0)
            return true;

        if (cellBased)
        {
            way -= CellInset * new Vector2(Math.Sign(way.X), Math.Sign(way.Y));
            return Physics.RayCast(eye, way, way.Length(), lineOfSightMask) is null;
        }

        var ray = (MathF.Atan2(way.X, way.Y) / MathF.Tau + 1) * Rays;
        return way.Length()
            < (filtered ? float.Lerp(Reach((int)ray), Reach((int)ray + 1), ray % 1) : Reach((int)MathF.Round(ray)));

        float Reach(int index) => Math.Min(reaches![index % Rays], 2 * Radius);
    }

    protected override void OnEnable() => FogOfWar.AddUnit(this);

    protected override void OnDisable() => FogOfWar.RemoveUnit(this);
}

/// <summary>Hides the renderer, graphic and canvas of its object while that stands in fog.</summary>
public sealed class HideInFog : DioramaBehaviour
{
    public float minFogStrength = 0.2f;

    protected override void OnUpdate()
    {
        var isSeen = FogOfWar.current?.IsInFog(Transform.Position, minFogStrength) != true;
        Get<Renderer>()?.Enabled = isSeen;
        Get<Graphic>()?.Enabled = isSeen;
        Get<Canvas>()?.Enabled = isSeen;
    }
}

public sealed class FogOfWarEvents : DioramaBehaviour
{
    public float minFogStrength = 0.2f;

    bool isInFog;

    public SceneEvent OnFogEnter { get; } = new();
    public SceneEvent OnFogExit { get; } = new();

    protected override void OnUpdate()
    {
        if (FogOfWar.current?.IsInFog(Transform.Position, minFogStrength) is not { } isNow || isNow == isInFog)
            return;

        isInFog = isNow;
        (isInFog ? OnFogEnter : OnFogExit).Invoke();
    }
}
