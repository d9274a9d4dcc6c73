using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Murk;

/// <summary>What a unit clears, as it stands when it is drawn. Lengths are in world units.</summary>
public abstract class FogOfWarShape
{
    public Vector3 eyePosition;
    public Vector3 foward;

    /// <summary>The way from the eye to the middle of the shape: to the right, and forward.</summary>
    public Vector2 offset;

    /// <summary>
    /// How far the unit sees in each direction, as shares of the radius, clockwise from straight up. Null if nothing is
    /// in the way.
    /// </summary>
    public float[]? lineOfSight;

    /// <summary>
    /// Whether the unit sees a cell, row by row, for the square of cells with the eye in its middle.
    /// </summary>
    public bool[]? visibleCells;
    public float radius;

    /// <summary>How much the shape clears: 0 keeps the fog, 1 clears it.</summary>
    public float brightness;
}

public abstract class FogOfWarShapeRound : FogOfWarShape
{
    /// <summary>The share of the radius at which the shape starts to fade.</summary>
    public float innerRadius;

    /// <summary>The whole opening of a cone, in degrees.</summary>
    public float angle;

    /// <summary>The direction of a cone in degrees, clockwise from straight up.</summary>
    public float direction;
}

public sealed class FogOfWarShapeCircle : FogOfWarShapeRound;

public sealed class FogOfWarShapeIsometricCircle : FogOfWarShapeRound;

public sealed class FogOfWarShapeBox : FogOfWarShape;

public sealed class FogOfWarShapeTexture : FogOfWarShape
{
    public FogOfWarMask? texture;
    public bool rotateToForward;

    /// <summary>Drawers that turn the picture themselves can use these fields. No unit sets them.</summary>
    public Vector2 direction;
    public float angle;
}
