namespace Wrenfield.Dunmarrow.DMShared;

public sealed class ConstantDependencyProvider<T>(T value) : IDependencyProvider<T>
{
    public T Get() => value;
}

/// <summary>Something that can't happen did; thrown or logged so that it shows during development.</summary>
public sealed class DebugException(string? message = null, Exception? innerException = null)
    : Exception(message, innerException);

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
        if (handedOut == elements.Count)
            elements.Add(new());
        return elements[handedOut++];
    }

    public void Reset()
    {
        handedOut = 0;
        foreach (var element in elements)
            element.Clear();
    }
}
