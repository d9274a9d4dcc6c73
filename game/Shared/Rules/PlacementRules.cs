namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The squares of the board that something stands on, from its lower corner.</summary>
public readonly record struct Footprint(Int2 Position, Int2 Size)
{
    /// <summary>Keeps the box off the neighbours' squares, to which its edge would belong.</summary>
    const float Margin = 0.01f;

    /// <summary>The first square beyond it on both axes.</summary>
    public Int2 End => Position + Size;

    public Vector2 Centre => Position.ToVector2() + Size.ToVector2() * 0.5f;

    /// <summary>The box that touches exactly these squares.</summary>
    public Bounds Bounds => new(Centre, Size.ToVector2() * 0.5f - Vector2.One * Margin);
}

public static class PlacementRules
{
    static readonly Int2[] SearchSteps = [new(0, 1), new(1, 0), new(-1, 0), new(0, -1)];

    /// <summary>A building that is turned by a quarter swaps width and depth.</summary>
    public static Int2 RotatedSize(Int2 size, bool isRotated) => isRotated ? Int2.Invert(size) : size;

    // Whether the footprint lies in the area. Its position comes from a request and may be huge, so nothing is added to
    // it here.
    public static bool IsInside(Footprint footprint, Footprint area) =>
        footprint.Position.x >= area.Position.x
        && footprint.Position.y >= area.Position.y
        && footprint.Position.x <= area.End.x - footprint.Size.x
        && footprint.Position.y <= area.End.y - footprint.Size.y;

    public static bool IsBuildable(Footprint footprint, Int2 boardSize, Footprint buildableArea) =>
        IsInside(footprint, buildableArea) && IsInside(footprint, new(Int2.Zero, boardSize));

    public static bool IsBuildable(Footprint footprint, GridBalanceValues grid) =>
        IsBuildable(footprint, grid.size, new(grid.buildableOffset, grid.buildableSize));

    /// <summary>Footprints that only share an edge don't overlap.</summary>
    public static bool Overlap(Footprint a, Footprint b) =>
        a.Position.x < b.End.x && b.Position.x < a.End.x && a.Position.y < b.End.y && b.Position.y < a.End.y;

    /// <summary>The places on the board where nothing stands in the way, fewest steps from the wished one first.</summary>
    public static IEnumerable<Int2> FreePlaces(
        Footprint wish,
        Int2 boardSize,
        IReadOnlyCollection<Footprint> taken,
        Footprint? buildableArea = null
    )
    {
        var board = new Footprint(Int2.Zero, boardSize);
        var seen = new HashSet<Int2>(CellComparer.Instance) { wish.Position };
        var waiting = new Queue<Int2>([wish.Position]);
        while (waiting.TryDequeue(out var position))
        {
            var footprint = wish with { Position = position };
            if (
                IsBuildable(footprint, boardSize, buildableArea ?? board)
                && !taken.Any(other => Overlap(footprint, other))
            )
                yield return position;

            foreach (var step in SearchSteps)
            {
                if (IsInside(new(position + step, Int2.One), board) && seen.Add(position + step))
                    waiting.Enqueue(position + step);
            }
        }
    }
}
