/*
 * Sets out what a list, its element views and the factories that make them show to one another.
 * The plain view interfaces offer no setters; the ones marked Internal add them, so that a view
 * can be sized, placed or turned from outside. Element views come in two kinds, known by index
 * alone or tied to an element object, each with its own factory.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A list on the screen.</summary>
public interface IScrollSnapView
{
    event Action<float>? PositionChanged;

    IScrollSnap? ScrollSnap { get; }
    float ViewportSize { get; }
    float Velocity { get; }
    float Position { get; }
}

public interface IScrollSnapViewInternalBase
{
    float ContentSize { get; set; }
    float ViewportSize { get; set; }
    float Velocity { get; set; }
    float Position { get; set; }
}

public interface IScrollSnapViewInternal<TElement> : IScrollSnapViewInternalBase
{
    IScrollSnap<TElement>? ScrollSnap { get; set; }
}

/// <summary>What stands for one element of a list.</summary>
public interface IScrollSnapPositionView
{
    float Size { get; }
    float Position { get; }
}

public interface IScrollSnapIndexView : IScrollSnapPositionView
{
    int Index { get; }
}

public interface IScrollSnapIndexViewInternal : IScrollSnapIndexView
{
    new int Index { get; set; }
    new float Size { get; set; }
    new float Position { get; set; }
    bool Invert { get; set; }
}

public interface IScrollSnapIndexViewFactory
{
    float EstimatedSize { get; }

    IScrollSnapIndexViewInternal CreateFor(int index);
    void Remove(IScrollSnapIndexViewInternal view);
}

public interface IScrollSnapElementView : IScrollSnapPositionView
{
    IScrollSnapElement? Element { get; }
}

public interface IScrollSnapElementViewInternal<TElement> : IScrollSnapElementView
    where TElement : class, IScrollSnapElementInternal
{
    new TElement? Element { get; set; }
    bool Invert { get; set; }

    /// <summary>
    /// Answers the read-only Element from the typed one, so an implementer writes a single property
    /// and both give the same object.
    /// </summary>
    IScrollSnapElement? IScrollSnapElementView.Element => Element;
}

public interface IScrollSnapElementViewFactory<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    float EstimatedSize { get; }

    IScrollSnapElementViewInternal<TElement> CreateFor(TElement element);
    void Remove(IScrollSnapElementViewInternal<TElement> view);
}

public interface IEntityIdForIndexProvider<TEntityId>
{
    /// <summary>
    /// The result has no room for a missing entity, so the provider needs an id for each index it
    /// is asked for.
    /// </summary>
    TEntityId RequireEntityIdForIndex(int index);

    /// <summary>Notes that the object for that entity has been given back.</summary>
    void ReleaseEntityId(TEntityId entityId, int index);
}
