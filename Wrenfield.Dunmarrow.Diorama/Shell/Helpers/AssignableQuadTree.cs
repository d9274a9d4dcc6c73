namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Lets systems hold a tree that doesn't exist yet: the client is built before the balance data tell the size of the
/// board. Until then it finds nothing.
/// </summary>
public sealed class AssignableQuadTree<T> : IQuadTree<T>
    where T : notnull
{
    public IQuadTree<T> Tree { get; set; } = new QuadGrid<T>(Vector2.One, Int2.One);
    public int NodeCount => Tree.NodeCount;

    public void Insert(T item, Bounds bounds) => Tree.Insert(item, bounds);

    public void Remove(T item) => Tree.Remove(item);

    public void Clear() => Tree.Clear();

    public void Query(ICollection<T> buffer, Bounds bounds) => Tree.Query(buffer, bounds);

    public void Query(ICollection<T> buffer, Bounds bounds, Func<T, bool> filter) => Tree.Query(buffer, bounds, filter);

    public bool Exists(Bounds bounds, Func<T, bool> filter) => Tree.Exists(bounds, filter);

    public List<Bounds> AllBounds() => Tree.AllBounds();
}
