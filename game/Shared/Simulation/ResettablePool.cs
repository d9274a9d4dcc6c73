/*
 * Reuses objects through one growing list: elements below handedOut are in use, the rest are free,
 * and a reset frees them all.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IClearable
{
    void Clear();
}

public sealed class ClearableList<T> : List<T>, IClearable;

/// <summary>Hands out objects until a reset takes them all back at once, emptied.</summary>
public sealed class ResettablePool<T>(int initialCount = 0)
    where T : IClearable, new()
{
    readonly List<T> elements = [.. Enumerable.Range(0, initialCount).Select(_ => new T())];
    int handedOut;

    public T Get()
    {
        // With two elements and handedOut at 2, a third is added and returned from index 2.
        if (handedOut == elements.Count)
            elements.Add(new());
        return elements[handedOut++];
    }

    /// <summary>
    /// Callers must let go of earlier objects first, as the same instances are handed out again.
    /// </summary>
    public void Reset()
    {
        handedOut = 0;
        foreach (var element in elements)
            element.Clear();
    }
}
