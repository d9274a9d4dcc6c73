/*
 * Keeps a dictionary of views in step with a model's elements. Setting the model removes the old
 * views, subscribes to its events and makes a view for each element already there; from then on
 * the events add and remove views. The views come from the factory given to Init, which has to be
 * called before the model is set: without a factory no view is made, and Init itself makes none
 * for elements already present.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A list on the screen that has a view for each element. The middle of the viewport counts as the list's position.
/// </summary>
public abstract class ScrollRectScrollSnapViewBase<TElement>
    : ScrollRectScrollSnapViewBase,
        IScrollSnapViewInternal<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    readonly Dictionary<TElement, IScrollSnapElementViewInternal<TElement>> views = [];
    IScrollSnapElementViewFactory<TElement>? factory;

    [SceneIgnore]
    public IScrollSnap<TElement>? ScrollSnap
    {
        get;
        set
        {
            field?.ElementAdded -= CreateView;
            field?.ElementRemoved -= RemoveView;
            ClearViews();
            Rebind(value);
            field = value;
            field?.ElementAdded += CreateView;
            field?.ElementRemoved += RemoveView;
            Array.ForEach(field?.AllElements ?? [], CreateView);
        }
    }

    protected override float Lead => ViewportSize / 2;
    protected override float EndGap => 2;

    internal static ScrollRectScrollSnapViewBase<TElement> Around(SceneObject place) =>
        Around<
            ScrollRectScrollSnapViewBase<TElement>,
            HorizontalScrollRectScrollSnapView<TElement>,
            VerticalScrollRectScrollSnapView<TElement>
        >(place);

    [SceneIgnore]
    public void Init(IScrollSnapElementViewFactory<TElement> elementViewFactory)
    {
        // The old views must go back to the factory that made them, so this comes before the
        // exchange.
        ClearViews();
        factory = elementViewFactory;
    }

    protected override void InvertViews()
    {
        foreach (var view in views.Values)
            view.Invert = Invert;
    }

    protected override void FollowModel(float position) => Position = position;

    void CreateView(TElement element)
    {
        if (factory is not null)
            (views[element] = factory.CreateFor(element)).Invert = Invert;
    }

    void RemoveView(TElement element)
    {
        if (views.Remove(element, out var view))
            factory?.Remove(view);
    }

    /// <summary>
    /// Walks over a copy of the keys, because RemoveView changes the dictionary.
    /// </summary>
    void ClearViews() => Array.ForEach([.. views.Keys], RemoveView);
}
