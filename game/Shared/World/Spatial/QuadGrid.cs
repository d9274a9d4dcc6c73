using System.Runtime.InteropServices;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Finds candidates near a place; the caller makes the exact test.</summary>
public interface IQuadTreeReadOnly<T>
{
    /// <summary>Adds each candidate once and never clears the buffer.</summary>
    void Query(ICollection<T> buffer, Bounds bounds);

    /// <inheritdoc cref="Query(ICollection{T}, Bounds)"/>
    void Query(ICollection<T> buffer, Bounds bounds, Func<T, bool> filter);

    bool Exists(Bounds bounds, Func<T, bool> filter);
    int NodeCount { get; }

    /// <summary>For debug drawing.</summary>
    List<Bounds> AllBounds();
}

/// <summary>
/// Equal cells from (0, 0) to the area's far corner; what lies outside belongs to the cells at the edge. A query
/// gives everything in the cells it touches, row by row, and within a cell in the order of arrival.
/// </summary>
public sealed class QuadGrid<T>(Vector2 area, Int2 nodeCount) : IQuadTree<T>
    where T : notnull
{
    readonly FieldGeometry geometry = new(
        nodeCount.x,
        nodeCount.y,
        Vector2.Zero,
        new(area.X / nodeCount.x, area.Y / nodeCount.y)
    );
    readonly CellLists<Entry> cells = new(nodeCount.x * nodeCount.y);
    readonly Dictionary<T, CellRange> places = [];

    public int NodeCount => geometry.Count;

    public void Insert(T item, Bounds bounds)
    {
        var range = geometry.NearestCellsTo(bounds);
        ref var place = ref CollectionsMarshal.GetValueRefOrAddDefault(places, item, out var isKnown);
        if (isKnown && place == range)
            return;

        if (isKnown)
            Leave(item, place);
        place = range;
        foreach (var cell in range)
            cells.Add(geometry.IndexOf(cell), new(item, range.Min));
    }

    public void Remove(T item)
    {
        if (places.Remove(item, out var place))
            Leave(item, place);
    }

    public void Clear()
    {
        places.Clear();
        cells.Clear();
    }

    public void Query(ICollection<T> buffer, Bounds bounds) => Find(bounds, null, buffer);

    public void Query(ICollection<T> buffer, Bounds bounds, Func<T, bool> filter) => Find(bounds, filter, buffer);

    public bool Exists(Bounds bounds, Func<T, bool> filter) => Find(bounds, filter, null);

    public List<Bounds> AllBounds()
    {
        var (all, half) = (new List<Bounds>(NodeCount), geometry.Scale * 0.5f);
        foreach (var cell in new CellRange(Int2.Zero, new(geometry.Width - 1, geometry.Height - 1)))
            all.Add(new(geometry.PositionOf(cell) + half, half));
        return all;
    }

    /// <summary>Adds what it finds to the buffer. Without a buffer, it only tells whether there is anything.</summary>
    bool Find(Bounds bounds, Func<T, bool>? filter, ICollection<T>? buffer)
    {
        var (min, max) = geometry.NearestCellsTo(bounds);
        for (var y = min.y; y <= max.y; y++)
        for (var x = min.x; x <= max.x; x++)
        {
            foreach (ref readonly var entry in cells[geometry.IndexOf(new(x, y))])
            {
                // Only the first cell that the item shares with the query reports it.
                var isFirstFind = (x == min.x || x == entry.FirstCell.x) && (y == min.y || y == entry.FirstCell.y);
                if (!isFirstFind || filter?.Invoke(entry.Item) == false)
                    continue;
                if (buffer is null)
                    return true;
                buffer.Add(entry.Item);
            }
        }
        return false;
    }

    void Leave(T item, CellRange place)
    {
        foreach (var cell in place)
            cells.Remove(geometry.IndexOf(cell), new(item, place.Min));
    }

    readonly record struct Entry(T Item, Int2 FirstCell);
}
