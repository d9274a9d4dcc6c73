using System.Runtime.InteropServices;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// All colliders as they stand in one tick, for the question that every moving body asks in every tick. Each is
/// listed in all squares from which it could be touched, so a body reads one short list and visits no entity in vain.
/// </summary>
sealed class ColliderMap(Int2 boardSize)
{
    readonly FieldGeometry squares = new(boardSize.x, boardSize.y, Vector2.Zero, Vector2.One);
    readonly List<Entry> entries = [];

    // The lists of all squares lie one after the other; a square's list ends where the next one starts.
    readonly int[] starts = new int[boardSize.x * boardSize.y + 1];
    Reach[] lists = [];
    int[] found = [];

    public ref readonly Entry this[int index] => ref CollectionsMarshal.AsSpan(entries)[index];

    /// <param name="reach">How far from a collider's outline the middle of a touching body can be.</param>
    public void Fill(List<CoreEntity> owners, float reach)
    {
        entries.Clear();
        Array.Clear(starts);
        foreach (var owner in owners)
        {
            var shape = owner.Collider.Shape;
            var half = shape.Type == Shape2D.ShapeType.AaRect ? shape.Size * 0.5f : Vector2.One * shape.Radius;
            var covered = squares.NearestCellsTo(new(shape.Offset, half + Vector2.One * reach));
            entries.Add(new(owner, shape, covered));
            foreach (var square in covered)
                starts[squares.IndexOf(square)]++;
        }

        for (var i = 1; i < starts.Length; i++)
            starts[i] += starts[i - 1];
        if (lists.Length < starts[^1])
            (lists, found) = (new Reach[starts[^1] * 2], new int[starts[^1] * 2]);

        // Until here, starts holds the end of each list. Filling a list from its end moves that entry down to the
        // list's start.
        for (var index = entries.Count - 1; index >= 0; index--)
        {
            var (_, shape, covered) = this[index];
            var radius = reach + (shape.Type == Shape2D.ShapeType.AaRect ? shape.Size.Length() * 0.5f : shape.Radius);
            foreach (var square in covered)
                lists[--starts[squares.IndexOf(square)]] = new(shape.Offset, radius * radius, index);
        }
    }

    /// <summary>The entries that a body with its middle here may touch. They are valid until the next call.</summary>
    public ReadOnlySpan<int> Near(Vector2 middle)
    {
        var (square, count) = (squares.IndexOf(squares.NearestCellTo(middle)), 0);
        foreach (ref var other in lists.AsSpan(starts[square]..starts[square + 1]))
        {
            // Written first and counted afterwards: in a crowd, no processor could guess this branch.
            found[count] = other.Index;
            count += Vector2.DistanceSquared(other.Centre, middle) <= other.RadiusSquared ? 1 : 0;
        }
        return found.AsSpan(0, count);
    }

    public readonly record struct Entry(CoreEntity Owner, Shape2D Shape, CellRange Squares);

    readonly record struct Reach(Vector2 Centre, float RadiusSquared, int Index);
}
