/*
 * Holds the size, position and flags of one list element, with a read-only interface, a writable
 * one that adds setters, and a class that raises ElementChanged on each write.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IScrollSnapElement
{
    event Action<float>? SizeChanged;
    event Action<float>? PositionChanged;

    float Size { get; }

    /// <summary>Of its start.</summary>
    float Position { get; }
    bool Centered { get; }
    bool Targeted { get; }
}

/// <summary>The element as its model and its view see it.</summary>
public interface IScrollSnapElementInternal : IScrollSnapElement
{
    event Action? ElementChanged;

    /// <summary>
    /// Declared again with new to add the setter; one public property of the class serves both
    /// interfaces.
    /// </summary>
    new float Size { get; set; }
    new float Position { get; set; }
    new bool Centered { get; set; }
    new bool Targeted { get; set; }
}

/// <summary>Tells of every write, also of an equal value.</summary>
public class ScrollSnapElement : IScrollSnapElementInternal
{
    public event Action? ElementChanged;
    public event Action<float>? SizeChanged;
    public event Action<float>? PositionChanged;

    public float Size
    {
        get;
        set
        {
            // Stores the size and raises ElementChanged before SizeChanged, so listeners of either
            // event read the new size.
            Write(out field, value);
            SizeChanged?.Invoke(value);
        }
    }

    public float Position
    {
        get;
        set
        {
            Write(out field, value);
            PositionChanged?.Invoke(value);
        }
    }

    public int Index
    {
        get;
        set => Write(out field, value);
    }
    public bool Centered
    {
        get;
        set => Write(out field, value);
    }
    public bool Targeted
    {
        get;
        set => Write(out field, value);
    }

    void Write<T>(out T place, T value)
    {
        // Nothing is compared here, so an ElementChanged listener that writes to the same element
        // without a check of its own would call itself without end.
        place = value;
        ElementChanged?.Invoke();
    }
}

public sealed class EntityScrollSnapElement<TEntityId>(TEntityId id) : ScrollSnapElement
{
    public TEntityId entityId => id;
}
