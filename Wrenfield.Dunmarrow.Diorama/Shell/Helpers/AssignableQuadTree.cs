namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Lets systems hold a tree that doesn't exist yet: the client is built before the balance data tell the size of the
/// board. Until then it finds nothing.
/// </summary>
public sealed class AssignableQuadTree<T> : IQuadTree<T>
    where T : notnull
{
    public IQuadTree<T> QuadTree { get; set; } = new QuadGrid<T>(Vector2.One, Int2.One);
    public int NodeCount => QuadTree.NodeCount;

    public void Insert(T item, Bounds bounds) => QuadTree.Insert(item, bounds);

    public void Remove(T item) => QuadTree.Remove(item);

    public void Clear() => QuadTree.Clear();

    public void Query(ICollection<T> buffer, Bounds bounds) => QuadTree.Query(buffer, bounds);

    public void Query(ICollection<T> buffer, Bounds bounds, Func<T, bool> filter) =>
        QuadTree.Query(buffer, bounds, filter);

    public bool Exists(Bounds bounds, Func<T, bool> filter) => QuadTree.Exists(bounds, filter);

    public List<Bounds> AllBounds() => QuadTree.AllBounds();
}
