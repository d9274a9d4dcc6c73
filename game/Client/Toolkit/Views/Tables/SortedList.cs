using System.Collections;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps its elements in ascending order; that of equal ones is not defined.</summary>
public sealed class SortedList<T>(IComparer<T>? sortComparer = null, int capacity = 0) : IList<T>
{
    readonly List<T> list = new(capacity);

    public SortedList(int capacity)
        : this(null, capacity) { }

    public int Count => list.Count;
    public bool IsReadOnly => false;

    /// <summary>Reads or replaces an element. The new value goes to its sorted place.</summary>
    public T this[int index]
    {
        get => list[index];
        set
        {
            RemoveAt(index);
            Add(value);
        }
    }

    /// <summary>
    /// Returns the place of an item. For one that isn't there, it is the complement of the place where it would go.
    /// </summary>
    public int IndexOf(T item) => list.BinarySearch(item, sortComparer);

    public void Add(T item) => list.Insert(IndexOf(item) is var at && at < 0 ? ~at : at, item);

    /// <summary>Always refused, since the place might break the order.</summary>
    public void Insert(int index, T item) => throw new NotSupportedException();

    public bool Contains(T item) => FindEqual(item) >= 0;

    public bool Remove(T item)
    {
        var at = FindEqual(item);
        if (at >= 0)
            RemoveAt(at);
        return at >= 0;
    }

    public void RemoveAt(int index) => list.RemoveAt(index);

    public void Clear() => list.Clear();

    public void CopyTo(T[] array, int arrayIndex) => list.CopyTo(array, arrayIndex);

    public List<T>.Enumerator GetEnumerator() => list.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    // Two items of the same rank need not be equal, so the item itself must be found among them.
    int FindEqual(T item) =>
        IndexOf(item) is >= 0 and var at && EqualityComparer<T>.Default.Equals(list[at], item)
            ? at
            : list.IndexOf(item);
}

/// <summary>A pool that hands out what was returned last, without resetting it.</summary>
public sealed class Pool<T>(int initialCount = 0)
    where T : new()
{
    readonly Stack<T> reusables = new(Enumerable.Range(0, initialCount).Select(_ => new T()));

    public T Get() => reusables.TryPop(out var reused) ? reused : new();

    public void Return(T t) => reusables.Push(t);
}
