/*
 * Limits real element views to those overlapping the viewport. CreateFor hands out an intermediate
 * view and records it; movement of the list, or a change in the element's position or size, merely
 * marks it dirty. DoUpdate then refreshes the dirty ones, which obtain a real view from the
 * wrapped factory or give it back. Views change with scrolling only when DoUpdate runs, and Remove
 * must be used to end a view, as it also disposes it.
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
    float viewportSize;

    public float EstimatedSize => factory.EstimatedSize;

    public IScrollSnapElementViewInternal<TElement> CreateFor(TElement element)
    {
        var view = new IntermediateScrollSnapElementView(list, spring, factory) { Element = element };
        views.Add(view);
        return view;
    }

    public void Remove(IScrollSnapElementViewInternal<TElement> view)
    {
        // A view of another type is refused before anything has been changed.
        var own =
            view as IntermediateScrollSnapElementView
            ?? throw new InvalidElementViewTypeException(view, typeof(IntermediateScrollSnapElementView));
        views.Remove(own);
        own.Dispose();
    }

    public void DoUpdate()
    {
        // If the window is resized, a list at its start doesn't move, but shows more or less. So all its elements are
        // looked at again.
        var isResized = viewportSize != list.ViewportSize;
        viewportSize = list.ViewportSize;
        for (var i = 0; i < views.Count; i++)
        {
            if (isResized || views[i].IsDirty)
                views[i].Refresh();
        }
    }

    sealed class IntermediateScrollSnapElementView : IScrollSnapElementViewInternal<TElement>, IDisposable
    {
        readonly IScrollSnapView list;
        readonly ISpringBehaviour<float> spring;
        readonly IScrollSnapElementViewFactory<TElement> factory;

        public IntermediateScrollSnapElementView(
            IScrollSnapView list,
            ISpringBehaviour<float> spring,
            IScrollSnapElementViewFactory<TElement> factory
        )
        {
            (this.list, this.spring, this.factory) = (list, spring, factory);
            list.PositionChanged += MarkDirty;
        }

        public TElement? Element
        {
            get;
            set
            {
                // The real view was made for the old element, so it is given back before the
                // element is replaced.
                Show(isVisible: false);
                field?.PositionChanged -= MarkDirty;
                field?.SizeChanged -= MarkDirty;
                field = value;
                field?.PositionChanged += MarkDirty;
                field?.SizeChanged += MarkDirty;
                // Overwrites the element's size with the estimate, so that the overlap test has an
                // extent to work with before a real view exists.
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
                // Reaches only a real view that exists now; Show passes the stored value to one
                // created later.
                ActualView?.Invert = value;
            }
        }

        public bool IsDirty { get; private set; }

        // The size comes from the element, not from the real view, which has none while it loads: an element half in
        // view would be given back again.
        public float Size => Element?.Size ?? factory.EstimatedSize;
        public float Position => Element?.Position ?? 0;

        IScrollSnapElementViewInternal<TElement>? ActualView { get; set; }

        public void Refresh()
        {
            // Cleared before Show, so a change raised while the real view is being created marks
            // this one for another refresh.
            IsDirty = false;
            // The list's position is taken as the middle of the viewport: at position 500 with a
            // viewport of 400, the window runs from 300 to 700.
            Show(spring.Overlap(Position, Size, list.Position - list.ViewportSize / 2, list.ViewportSize));
        }

        public void Dispose()
        {
            // The list's event refers to this view and would otherwise keep it alive and marked
            // after removal.
            list.PositionChanged -= MarkDirty;
            // Runs the setter, which gives back the real view and unsubscribes from the element.
            Element = null;
        }

        /// <summary>
        /// Several changes between two updates cost a single refresh.
        /// </summary>
        void MarkDirty(float _) => IsDirty = true;

        void Show(bool isVisible)
        {
            if (isVisible && ActualView is null && Element is { } element)
                (ActualView = factory.CreateFor(element)).Invert = Invert;
            else if (!isVisible && ActualView is { } gone)
            {
                // Cleared first, so a nested call during Remove finds no view to give back twice.
                ActualView = null;
                factory.Remove(gone);
            }
        }
    }
}
