/*
 * Walks a grid line by error accumulation: the constructor derives two candidate steps from the
 * direction, and each MoveNext yields the pending cell, then picks the step to the following one.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The cells from a hit point to the field's edge, on the line that leads away from a source. All in cells.</summary>
public struct CellRay
{
    readonly FieldGeometry geometry;
    readonly Int2 straightStep;
    readonly Int2 diagonalStep;
    readonly float major;
    readonly float minor;
    float error;
    Int2 next;

    public CellRay(FieldGeometry geometry, Vector2 source, Vector2 hitPoint)
    {
        var direction = hitPoint - source;
        var (run, rise) = (Math.Abs(direction.X), Math.Abs(direction.Y));
        this.geometry = geometry;
        diagonalStep = new(Math.Sign(direction.X), Math.Sign(direction.Y));
        straightStep = run > rise ? diagonalStep with { y = 0 } : diagonalStep with { x = 0 };
        (major, minor) = run > rise ? (run, rise) : (rise, run);
        error = major * 0.5f;
        next = hitPoint.FloorToInt2();
    }

    public Int2 Current { get; private set; }

    /// <summary>
    /// Returns a copy, so a foreach leaves this ray's own position unchanged.
    /// </summary>
    public readonly CellRay GetEnumerator() => this;

    public bool MoveNext()
    {
        // When source and hit point coincide, both steps are zero and the walk would never leave
        // its cell.
        if (major == 0 || !geometry.Contains(next))
            return false;

        Current = next;
        // With major 4 and minor 1, error runs 2, 3, 4: the second move is diagonal and resets it
        // to 0, then every fourth one is.
        error += minor;
        (next, error) = error < major ? (next + straightStep, error) : (next + diagonalStep, error - major);
        return true;
    }
}
