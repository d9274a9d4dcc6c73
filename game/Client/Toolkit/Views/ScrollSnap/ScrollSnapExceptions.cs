/*
 * Carries the details of a misused scroll snap list: the element, view or index concerned, and the
 * list, interface or count that it clashed with. Each type only stores its arguments for the
 * catcher to read. Without a message the text is the standard one of Exception, which names the
 * type but none of these details.
 */
namespace Wrenfield.Dunmarrow;

public sealed class ElementAlreadyOwnedByScrollSnapException(
    IScrollSnapElement element,
    IScrollSnap scrollSnap,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public IScrollSnapElement Element => element;
    public IScrollSnap ScrollSnap => scrollSnap;
}

public sealed class ElementNotOwnedByScrollSnapException(
    IScrollSnapElement element,
    IScrollSnap scrollSnap,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public IScrollSnapElement Element => element;
    public IScrollSnap ScrollSnap => scrollSnap;
}

public sealed class InvalidElementIndexException(
    IScrollSnapElement element,
    IScrollSnap scrollSnap,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public IScrollSnapElement Element => element;
    public IScrollSnap ScrollSnap => scrollSnap;
}

/// <summary>
/// The element is a plain object, as a value of the wrong type need not implement
/// IScrollSnapElement, and it may be null.
/// </summary>
public sealed class InvalidElementTypeException(
    object? element,
    Type requiredInterface,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public object? Element => element;
    public Type RequiredInterface => requiredInterface;
}

public sealed class InvalidElementViewTypeException(
    object? elementView,
    Type requiredInterface,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public object? ElementView => elementView;
    public Type RequiredInterface => requiredInterface;
}

public sealed class InvalidScrollSnapIndexException(
    int index,
    int elementCount,
    string? message = null,
    Exception? inner = null
) : Exception(message, inner)
{
    public int Index => index;
    public int ElementCount => elementCount;
}
