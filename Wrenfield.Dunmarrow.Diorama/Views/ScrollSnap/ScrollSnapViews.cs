/*
 * Puts scroll-snap models on screen through a ScrollRect and lets a behaviour read and move the
 * list in units of its content. The base class turns the rect's anchored position, velocity and
 * lengths into distances along the list, and reports when a drag begins or ends. The generic
 * variant has views just for the indices in the viewport and checks them in each late update; the
 * other makes a view for each element that its model holds or adds. Both need a factory from Init
 * and a model in ScrollSnap. Around finds or adds the view for the rect's axis.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a scroll-snap model in the scroll rect of its object, and is what the model's behaviour moves.</summary>
public abstract class ScrollRectScrollSnapViewBase
    : ViewScenic,
        IScrollController,
        IScrollSnapView,
        IScrollSnapViewInternalBase,
        IUpdatable
{
    /// <summary>
    /// What was last reported; DoUpdate compares the rect with it, so each start and end is told
    /// once.
    /// </summary>
    bool isDragging;

    public event Action? ScrollStarted;
    public event Action? ScrollEnded;
    public event Action<float>? PositionChanged;

    // Kept also when it is destroyed: a list empties itself while its menu is torn down.
    public ScrollRect ScrollRect => field ??= Found<ScrollRect>(null);
    public RectTransform Content =>
        ScrollRect.Content ?? throw new DioramaBehaviourException(this, "It has no content.");

    public bool Invert
    {
        get;
        set
        {
            // Written first, because Axis reads Invert and the anchor must follow the new
            // direction.
            field = value;
            Content.SetAnchor(Axis.StartAnchor(stretched: true));
            InvertViews();
        }
    }

    public bool HasBounds => ScrollRect.Movement != ScrollMovement.Unrestricted;
    /// <summary>
    /// With content of 1000 and a viewport of 300, positions run from 0 to 700 for a Lead of 0, and
    /// from 150 to 850 for a Lead of 150. If the content fits, both ends are the same.
    /// </summary>
    public float MinPosition => Lead;
    public float MaxPosition => Lead + Math.Max(0, ContentSize - ViewportSize);
    public float ContentScale => Content.LocalScale.X;

    [SceneIgnore]
    public float ContentSize
    {
        get => Axis.LengthOf(Content);
        set => Axis.SetLength(Content, value);
    }

    [SceneIgnore]
    public float ViewportSize
    {
        // In units of the content: a viewport 300 long shows 600 of them at a scale of 0.5.
        get => Axis.LengthOf(ScrollRect.Viewport) / ContentScale;
        set => Axis.SetLength(ScrollRect.Viewport, value * ContentScale);
    }

    [SceneIgnore]
    public float Velocity
    {
        // Negated, because the content moves backwards while the position grows.
        get => -Axis.DistanceOf(ScrollRect.Velocity) / ContentScale;
        set => ScrollRect.Velocity = Axis.Along(-value * ContentScale);
    }

    [SceneIgnore]
    public float Position
    {
        // With a Lead of 150 and a scale of 1, content shifted by -250 along the axis is at
        // position 150 + 250 = 400, and writing 400 shifts it by -250 again.
        get => Lead - Axis.DistanceOf(Content.AnchoredPosition) / ContentScale;
        set
        {
            // The rect's own motion would otherwise carry the content away from the place written
            // here.
            ScrollRect.StopMovement();
            Content.AnchoredPosition = Axis.Along((Lead - value) * ContentScale);
        }
    }

    protected abstract bool IsVertical { get; }

    /// <summary>From the start of the viewport to the point that counts as the position.</summary>
    protected virtual float Lead => 0;

    ScrollSnapAxis Axis => new(IsVertical, Invert);

    [SceneIgnore]
    public void DoUpdate()
    {
        if (isDragging == ScrollRect.IsDragging)
            return;
        isDragging = !isDragging;
        (isDragging ? ScrollStarted : ScrollEnded)?.Invoke();
    }

    /// <summary>The view for the scroll rect at or above the object; one for its axis is added if there is none yet.</summary>
    protected static TView Around<TView, THorizontal, TVertical>(SceneObject place)
        where TView : ScrollRectScrollSnapViewBase
        where THorizontal : TView, new()
        where TVertical : TView, new()
    {
        var rect = place.GetInParents<ScrollRect>()
            ?? throw new InvalidOperationException($"The list {place} must lie inside a ScrollRect.");
        // Only Vertical is asked, so a rect that scrolls both ways gets the vertical view.
        return rect.Vertical ? rect.SceneObject.GetOrAdd<TVertical>() : (TView)rect.SceneObject.GetOrAdd<THorizontal>();
    }

    protected abstract void InvertViews();

    protected override void OnUpdate() => DoUpdate();

    protected void Rebind(IScrollSnap? old, IScrollSnap? model)
    {
        old?.ContentSizeChanged -= SetContentSize;
        old?.PositionChanged -= NotifyPositionChanged;
        model?.ContentSizeChanged += SetContentSize;
        model?.PositionChanged += NotifyPositionChanged;
        // Copied by hand, since ContentSizeChanged tells only of later changes. Without a model
        // the content shrinks to 0.
        ContentSize = model?.ContentSize ?? 0;
    }

    void SetContentSize(float size) => ContentSize = size;

    void NotifyPositionChanged(float position) => PositionChanged?.Invoke(position);
}

/// <summary>Has views only for the indices in view.</summary>
public abstract class GenericScrollRectScrollSnapViewBase : ScrollRectScrollSnapViewBase
{
    // Null where making the view has failed, so that it is not tried in every frame.
    readonly SortedList<int, IScrollSnapIndexViewInternal?> views = [];
    IScrollSnapIndexViewFactory? factory;

    [SceneIgnore]
    public IPositionScrollSnap? ScrollSnap
    {
        get;
        set
        {
            field?.ElementRangeChanged -= OnRangeChanged;
            field?.PaddingChanged -= OnPaddingChanged;
            // The range from 0 to -1 is empty, so no view is kept. This runs while the old model
            // is still set; UpdateViews makes the new views later.
            KeepOnly(0, -1);
            Rebind(field, value);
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
        // The views go back to the factory that made them before it is replaced.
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
        // The result can be dropped, because the constructor subscribes to this view's events and
        // sets the behaviour as the model's ScrollBehaviour. A move ends within 0.3 of its target.
        _ = new ScrollableSpringScrollBehaviour(model, spring, this, smoothTime, springEndThreshold: 0.3f);
        ScrollSnap = model;
        return model;
    }

    /// <summary>For when other data stands behind the same indices.</summary>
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

    void OnPaddingChanged(float padding) => PlaceViews();

    void PlaceViews()
    {
        foreach (var view in AllElements)
            UpdateView(view);
    }

    void UpdateViews()
    {
        if (ScrollSnap is not { } model)
            return;

        // An element size of 0 would ask for every index at once.
        var step = Math.Max(1, model.ElementSize + model.Padding);
        // With elements of 100, a padding of 10 and a viewport of 300, position 240 gives 250 /
        // 110, so first is 2, and 540 / 110, so last is 4. The padding is added so that an element
        // drops out once its end is passed, not after the gap behind it.
        var first = Math.Max(0, (int)MathF.Floor((Position + model.Padding) / step));
        var last =
            model.Count == 0 ? -1 : Math.Min(model.Count - 1, (int)MathF.Floor((Position + ViewportSize) / step));
        KeepOnly(first, last);
        for (var index = first; index <= last; index++)
        {
            // The key goes in before the factory is asked. If CreateFor throws, the null stays and
            // the later indices wait for the next update; the failed one is tried again only after
            // its key is removed, as when it scrolls out of view.
            if (factory is not null && views.TryAdd(index, null))
                UpdateView(views[index] = factory.CreateFor(index));
        }
    }

    /// <summary>
    /// Views exist only while a model is set, so ScrollSnap is not null here.
    /// </summary>
    void UpdateView(IScrollSnapIndexViewInternal view) =>
        (view.Size, view.Position) = (ScrollSnap!.ElementSize, ScrollSnap.GetPositionForIndex(view.Index));

    void KeepOnly(int first, int last)
    {
        // Backwards, since a removal shifts the entries after it.
        for (var i = views.Count - 1; i >= 0; i--)
        {
            if (views.GetKeyAtIndex(i) is var index && (index < first || index > last))
                RemoveView(index);
        }
    }

    void RemoveView(int index)
    {
        // A failure for one view must not keep the others from being removed. The key is gone by
        // then, so the same view is not tried again.
        try
        {
            if (views.Remove(index, out var view) && view is not null)
                factory?.Remove(view);
        }
        catch (Exception error)
        {
            Log.Error(
                $"Could not remove index {index}. Existing keys: {string.Join(',', views.Keys)}. Because of error: {error}"
            );
        }
    }
}

/// <summary>Has a view for each element. Its position is the middle of the viewport.</summary>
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
            Rebind(field, value);
            field = value;
            field?.ElementAdded += CreateView;
            field?.ElementRemoved += RemoveView;
            // Elements that the model already has raise no ElementAdded, so their views are made
            // here.
            Array.ForEach(field?.AllElements ?? [], CreateView);
        }
    }

    protected override float Lead => ViewportSize / 2;

    internal static ScrollRectScrollSnapViewBase<TElement> Around(SceneObject place) =>
        Around<
            ScrollRectScrollSnapViewBase<TElement>,
            HorizontalScrollRectScrollSnapView<TElement>,
            VerticalScrollRectScrollSnapView<TElement>
        >(place);

    [SceneIgnore]
    public void Init(IScrollSnapElementViewFactory<TElement> elementViewFactory)
    {
        // Call Init before setting ScrollSnap: views are made only there and on ElementAdded, and
        // not without a factory. A later call drops the views of present elements without making
        // new ones.
        ClearViews();
        factory = elementViewFactory;
    }

    protected override void InvertViews()
    {
        foreach (var view in views.Values)
            view.Invert = Invert;
    }

    void CreateView(TElement element)
    {
        // A new view takes the present direction, since InvertViews reaches only those that exist.
        if (factory is not null)
            (views[element] = factory.CreateFor(element)).Invert = Invert;
    }

    void RemoveView(TElement element)
    {
        if (views.Remove(element, out var view))
            factory?.Remove(view);
    }

    /// <summary>
    /// The keys are copied, because RemoveView takes entries out of the dictionary during the loop.
    /// </summary>
    void ClearViews() => Array.ForEach([.. views.Keys], RemoveView);
}

public class HorizontalGenericScrollRectScrollSnapView : GenericScrollRectScrollSnapViewBase
{
    protected override bool IsVertical => false;
}

public class VerticalGenericScrollRectScrollSnapView : GenericScrollRectScrollSnapViewBase
{
    protected override bool IsVertical => true;
}

public class HorizontalScrollRectScrollSnapView<TElement> : ScrollRectScrollSnapViewBase<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    protected override bool IsVertical => false;
}

public class VerticalScrollRectScrollSnapView<TElement> : ScrollRectScrollSnapViewBase<TElement>
    where TElement : class, IScrollSnapElementInternal
{
    protected override bool IsVertical => true;
}

public sealed class HorizontalScrollRectScrollSnapView : HorizontalScrollRectScrollSnapView<IScrollSnapElementInternal>;

public sealed class HorizontalMetaEntityGenericScrollRectScrollSnapView : HorizontalGenericScrollRectScrollSnapView;

public sealed class VerticalScrollRectScrollSnapView : VerticalScrollRectScrollSnapView<IScrollSnapElementInternal>;

public sealed class VerticalMetaEntityGenericScrollRectScrollSnapView : VerticalGenericScrollRectScrollSnapView;

public sealed class VerticalMetaEntityScrollRectScrollSnapView
    : VerticalScrollRectScrollSnapView<EntityScrollSnapElement<MetaEntityId>>;
