/*
 * Holds the size, place, index and flags of one list element. Each setter stores its value through
 * Write, which raises ElementChanged; Size and Position then raise their own event with the new
 * value as well.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An element of a list. It tells of every write, also of an equal value.</summary>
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

    /// <summary>
    /// Stores before it tells, so a listener that reads the element back already finds the new
    /// value.
    /// </summary>
    void Write<T>(out T place, T value)
    {
        place = value;
        ElementChanged?.Invoke();
    }
}

public sealed class EntityScrollSnapElement<TEntityId>(TEntityId id) : ScrollSnapElement
{
    public TEntityId entityId => id;
}
