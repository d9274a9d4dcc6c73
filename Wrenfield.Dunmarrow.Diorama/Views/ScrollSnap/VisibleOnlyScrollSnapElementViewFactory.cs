/*
 * Spares the inner factory from holding a view for elements that are out of sight. CreateFor hands
 * out an intermediate view that keeps the element's place, and movement of the list or the
 * element, or a change of its size, only marks that view dirty. DoUpdate then tests the dirty ones
 * against the viewport, and Refresh creates the real view or gives it back. Many changes between
 * two updates therefore cost one test.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gives each element a placeholder, which has a real view only while it overlaps the viewport.</summary>
public sealed class VisibleOnlyScrollSnapElementViewFactory<TElement>(
    IScrollSnapElementViewFactory<TElement> factory,
    IScrollSnapView list,
    ISpringBehaviour<float> spring
) : IScrollSnapElementViewFactory<TElement>, IUpdatable
    where TElement : class, IScrollSnapElementInternal
{
    readonly List<IntermediateScrollSnapElementView> views = [];

    public float EstimatedSize => factory.EstimatedSize;

    public IScrollSnapElementViewInternal<TElement> CreateFor(TElement element)
    {
        var view = new IntermediateScrollSnapElementView(factory) { Element = element };
        list.PositionChanged += view.MarkDirty;
        views.Add(view);
        return view;
    }

    public void Remove(IScrollSnapElementViewInternal<TElement> view)
    {
        var own =
            view as IntermediateScrollSnapElementView
            ?? throw new InvalidElementViewTypeException(view, typeof(IntermediateScrollSnapElementView));
        views.Remove(own);
        list.PositionChanged -= own.MarkDirty;
        // Clearing the element gives the real view back and drops the handlers on the element.
        own.Element = null;
    }

    public void DoUpdate()
    {
        var size = list.ViewportSize;
        // The list's position is the middle of the viewport: at 500 with a size of 200, the tested
        // range starts at 400.
        var start = list.Position - size / 2;
        for (var i = 0; i < views.Count; i++)
        {
            if (views[i] is { IsDirty: true } view)
                view.Refresh(spring.Overlap(view.Position, view.Size, start, size));
        }
    }

    sealed class IntermediateScrollSnapElementView(IScrollSnapElementViewFactory<TElement> factory)
        : IScrollSnapElementViewInternal<TElement>
    {
        public TElement? Element
        {
            get;
            set
            {
                // The real view goes back while the old element is still set, then the handlers
                // move to the new one. With null, just the clearing half has an effect.
                Refresh(isVisible: false);
                field?.PositionChanged -= MarkDirty;
                field?.SizeChanged -= MarkDirty;
                field = value;
                field?.PositionChanged += MarkDirty;
                field?.SizeChanged += MarkDirty;
                field?.Size = factory.EstimatedSize;
                IsDirty = true;
            }
        }

        public bool Invert
        {
            get;
            set
            {
                field = value;
                ActualView?.Invert = value;
            }
        }

        public bool IsDirty { get; private set; }

        // Not the real view's, which is 0 while it loads: an element half in view would be given back again.
        public float Size => Element?.Size ?? factory.EstimatedSize;
        public float Position => Element?.Position ?? 0;

        IScrollSnapElementViewInternal<TElement>? ActualView { get; set; }

        public void MarkDirty(float _) => IsDirty = true;

        public void Refresh(bool isVisible)
        {
            IsDirty = false;
            // A view that already exists is kept. Invert may have been set while there was none,
            // so it is passed on here.
            if (isVisible && ActualView is null && Element is { } element)
                (ActualView = factory.CreateFor(element)).Invert = Invert;
            else if (!isVisible && ActualView is { } gone)
            {
                ActualView = null;
                factory.Remove(gone);
            }
        }
    }
}
