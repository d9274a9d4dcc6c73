namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RefCountContainer<T>(T t)
{
    public T t { get; } = t;
    public int RefCount { get; internal set; }
}

/// <summary>A set whose elements stay until they have been removed as often as they were added.</summary>
public sealed class RefCountHandler<T>
    where T : notnull
{
    readonly OrderedDictionary<T, RefCountContainer<T>> containers = [];

    public IReadOnlyDictionary<T, RefCountContainer<T>> RefDictionary => containers;

    /// <summary>The elements in the order in which they were first added.</summary>
    public IReadOnlyList<T> RefList => AllElements;

    public int Count => containers.Count;
    public List<T> AllElements => [.. containers.Keys];

    public void Add(T t)
    {
        if (!containers.TryGetValue(t, out var container))
            containers[t] = container = new(t);
        container.RefCount++;
    }

    public void Remove(T t)
    {
        if (containers.TryGetValue(t, out var container) && --container.RefCount == 0)
            containers.Remove(t);
    }

    public bool Contains(T t) => containers.ContainsKey(t);

    public int GetReferenceCount(T t) => containers.TryGetValue(t, out var container) ? container.RefCount : 0;
}
