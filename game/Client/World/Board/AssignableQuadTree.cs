namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Lets systems hold a tree that doesn't exist yet: the client is built before the balance data tell the size of the
/// board. Until then it finds nothing.
/// </summary>
public sealed class AssignableQuadTree<T> : IQuadTree<T>
    where T : notnull
{
    public IQuadTreeReadOnly<T>? QuadTree { get; set; }
    public int NodeCount => QuadTree?.NodeCount ?? 0;

    // The simulation is built before the tree exists too, so it also fills the tree through this object.
    IQuadTree<T>? Writable => (IQuadTree<T>?)QuadTree;

    public void Insert(T item, Bounds bounds) => Writable?.Insert(item, bounds);

    public void Remove(T item) => Writable?.Remove(item);

    public void Clear() => Writable?.Clear();

    public void Query(ICollection<T> buffer, Bounds bounds) => QuadTree?.Query(buffer, bounds);

    public void Query(ICollection<T> buffer, Bounds bounds, Func<T, bool> filter) =>
        QuadTree?.Query(buffer, bounds, filter);

    public bool Exists(Bounds bounds, Func<T, bool> filter) => QuadTree?.Exists(bounds, filter) ?? false;

    public List<Bounds>? AllBounds() => QuadTree?.AllBounds();

    List<Bounds> IQuadTreeReadOnly<T>.AllBounds() => AllBounds() ?? [];
}
