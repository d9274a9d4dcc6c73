namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A list on the screen that has views only for the indices in sight.</summary>
public abstract class GenericScrollRectScrollSnapViewBase : ScrollRectScrollSnapViewBase
{
    // The views by their index. A failed one stays here as null, so that it is not tried again in every frame.
    readonly SortedList<int, IScrollSnapIndexViewInternal?> views = [];
    IScrollSnapIndexViewFactory? factory;
    bool isPaddingNew;

    [SceneIgnore]
    public IPositionScrollSnap? ScrollSnap
    {
        get;
        set
        {
            field?.ElementRangeChanged -= OnRangeChanged;
            field?.PaddingChanged -= OnPaddingChanged;
            KeepOnly(0, -1);
            Rebind(value);
            field = value;
            field?.ElementRangeChanged += OnRangeChanged;
            field?.PaddingChanged += OnPaddingChanged;
        }
    }

    [SceneIgnore]
    public IScrollSnapIndexViewInternal[] AllElements => [.. views.Values.OfType<IScrollSnapIndexViewInternal>()];

    public static GenericScrollRectScrollSnapViewBase Around(SceneObject place) =>
        Around<
            GenericScrollRectScrollSnapViewBase,
            HorizontalGenericScrollRectScrollSnapView,
            VerticalGenericScrollRectScrollSnapView
        >(place);

    [SceneIgnore]
    public void Init(IScrollSnapIndexViewFactory elementViewFactory)
    {
        KeepOnly(0, -1);
        factory = elementViewFactory;
    }

    /// <summary>Makes and binds a model, with the spring that all lists of equal elements share.</summary>
    internal GenericScrollSnap InitializeScrollSnapModel(
        IScrollSnapIndexViewFactory elements,
        float padding,
        float smoothTime
    )
    {
        Init(elements);
        var spring = new FloatSpringBehaviour();
        var model = new GenericScrollSnap(spring, elements.EstimatedSize, padding);
        _ = new ScrollableSpringScrollBehaviour(
            model,
            spring,
            this,
            smoothTime,
            springThreshold: 500,
            springEndThreshold: 0.3f
        );
        ScrollSnap = model;
        return model;
    }

    /// <summary>Makes all views in sight anew, for when other data stands behind the same indices.</summary>
    public void RecreateViews()
    {
        KeepOnly(0, -1);
        UpdateViews();
    }

    protected override void InvertViews()
    {
        foreach (var view in AllElements)
            view.Invert = Invert;
        PlaceViews();
    }

    protected override void OnLateUpdate() => UpdateViews();

    void OnRangeChanged(int first, int count) => UpdateViews();

    void OnPaddingChanged(float padding) => isPaddingNew = true;

    void PlaceViews()
    {
        isPaddingNew = false;
        foreach (var view in AllElements)
            UpdateView(view);
    }

    void UpdateViews()
    {
        if (ScrollSnap is not { } model)
            return;

        // An element size of 0 would ask for every index at once.
        var step = Math.Max(1, model.ElementSize + model.Padding);
        var first = Math.Max(0, (int)MathF.Floor((Position + model.Padding) / step));
        var last =
            model.Count == 0 ? -1 : Math.Min(model.Count - 1, (int)MathF.Floor((Position + ViewportSize) / step));
        KeepOnly(first, last);

        // New views are made from both ends of the viewport towards those that stay.
        var firstKept = views.Count == 0 ? last + 1 : views.GetKeyAtIndex(0);
        for (var index = first; index < firstKept; index++)
            CreateView(index);
        for (var index = last; index >= firstKept; index--)
            CreateView(index);
        if (isPaddingNew)
            PlaceViews();
    }

    void CreateView(int index)
    {
        if (factory is not null && views.TryAdd(index, null))
            UpdateView(views[index] = factory.CreateFor(index));
    }

    void UpdateView(IScrollSnapIndexViewInternal view) =>
        (view.Size, view.Position) = (ScrollSnap!.ElementSize, ScrollSnap.GetPositionForIndex(view.Index));

    void KeepOnly(int first, int last)
    {
        while (views.Count > 0 && views.GetKeyAtIndex(0) < first)
            RemoveView(views.GetKeyAtIndex(0));
        while (views.Count > 0 && views.GetKeyAtIndex(views.Count - 1) > last)
            RemoveView(views.GetKeyAtIndex(views.Count - 1));
    }

    void RemoveView(int index)
    {
        try
        {
            if (views[index] is { } view)
                factory?.Remove(view);
        }
        catch (Exception error)
        {
            Log.Error(
                $"Could not remove index {index}. Existing keys: {string.Join(',', views.Keys)}. Because of error: {error}"
            );
        }
        views.Remove(index);
    }
}
