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

    void ClearViews() => Array.ForEach([.. views.Keys], RemoveView);
}

/// <summary>Shows a scroll-snap model in the scroll rect of its object, and is what the model's behaviour moves.</summary>
public abstract class ScrollRectScrollSnapViewBase
    : ViewScenic,
        IScrollController,
        IScrollSnapView,
        IScrollSnapViewInternalBase,
        IUpdatable
{
    const float LeastRange = 2;

    IScrollSnap? bound;
    bool isDragging;

    public event Action? ScrollStarted;
    public event Action? ScrollEnded;

    /// <summary>
    /// Raised when the list has moved. Don't rely on the number: some callers give a position of the model, others the
    /// normalised one of the rect.
    /// </summary>
    public event Action<float>? PositionChanged;

    // The rect stays known after it was destroyed, because a list empties itself while its menu is torn down.
    public ScrollRect ScrollRect => field ??= Found<ScrollRect>(null);
    public RectTransform Content =>
        ScrollRect.Content ?? throw new DioramaBehaviourException(this, "It has no content.");

    public bool Invert
    {
        get;
        set
        {
            field = value;
            Content.SetAnchor(Axis.StartAnchor(stretched: true));
            InvertViews();
        }
    }

    public bool HasBounds => ScrollRect.Movement != ScrollMovement.Unrestricted;
    public float MinPosition => Lead;
    public float MaxPosition => Lead + Math.Max(ContentSize - ViewportSize - EndGap, LeastRange);
    public float ContentScale => Content.LocalScale.X;

    /// <summary>1 or -1: the way in which the content moves along its axis when the position grows.</summary>
    public float PositionFactor => -Axis.Way;

    [SceneIgnore]
    public float ContentSize
    {
        get => UnscaledContentSize;
        set => UnscaledContentSize = value;
    }

    [SceneIgnore]
    public float ViewportSize
    {
        get => UnscaledViewportSize / ContentScale;
        set => UnscaledViewportSize = value * ContentScale;
    }

    /// <summary>The speed of the list. Setting it ends what is left of a turn of the wheel.</summary>
    [SceneIgnore]
    public float Velocity
    {
        get => UnscaledVelocity / ContentScale * PositionFactor;
        set => UnscaledVelocity = value * ContentScale * PositionFactor;
    }

    [SceneIgnore]
    public float Position
    {
        get => Lead + UnscaledPosition / ContentScale * PositionFactor;
        set => UnscaledPosition = (value - Lead) * ContentScale * PositionFactor;
    }

    protected float UnscaledContentSize
    {
        get => Axis.LengthOf(Content);
        set => Axis.SetLength(Content, value);
    }

    protected float UnscaledViewportSize
    {
        get => Axis.LengthOf(ScrollRect.Viewport);
        set => Axis.SetLength(ScrollRect.Viewport, value);
    }

    protected float UnscaledVelocity
    {
        get => Axis.Of(ScrollRect.Velocity);
        set
        {
            ScrollRect.StopMovement();
            ScrollRect.Velocity = Axis.With(default, value);
        }
    }

    protected float UnscaledPosition
    {
        get => Axis.Of(Content.AnchoredPosition);
        set
        {
            // A list that is held or followed is told its place in every frame. That must not cost a layout each time.
            if (Math.Abs(value - UnscaledPosition) > 0.001f)
                Content.AnchoredPosition = Axis.With(default, value);
        }
    }

    protected abstract bool IsVertical { get; }

    /// <summary>
    /// The distance from the start of the viewport to the point that counts as the list's position.
    /// </summary>
    protected virtual float Lead => 0;

    /// <summary>How far before its end a move stops, so that the rect has nothing to pull back.</summary>
    protected virtual float EndGap => 1;

    IScrollSnap? IScrollSnapView.ScrollSnap => bound;

    ScrollSnapAxis Axis => new(IsVertical, Invert);

    [SceneIgnore]
    public void DoUpdate()
    {
        if (!isDragging || ScrollRect.IsDragging || ScrollRect.IsWheeling)
            return;
        isDragging = false;
        ScrollEnded?.Invoke();
    }

    /// <summary>The view for the scroll rect at or above the object; one for its axis is added if there is none yet.</summary>
    protected static TView Around<TView, THorizontal, TVertical>(SceneObject place)
        where TView : ScrollRectScrollSnapViewBase
        where THorizontal : TView, new()
        where TVertical : TView, new()
    {
        var rect = place.GetInParents<ScrollRect>()
            ?? throw new InvalidOperationException($"The list {place} must lie inside a ScrollRect.");
        return rect.Vertical ? rect.SceneObject.GetOrAdd<TVertical>() : (TView)rect.SceneObject.GetOrAdd<THorizontal>();
    }

    protected abstract void InvertViews();

    protected void HandleValueChanged(System.Numerics.Vector2 normalizedPosition) =>
        PositionChanged?.Invoke(Axis.Of(normalizedPosition));

    protected override void OnEnable()
    {
        UpdateManager.AddSafeUpdateListener(this);
        ScrollRect.Grabbed += BeginDrag;
        ScrollRect.Changed.Add(HandleValueChanged);
    }

    protected override void OnDisable()
    {
        UpdateManager.RemoveSafeUpdateListener(this);
        ScrollRect.Grabbed -= BeginDrag;
        ScrollRect.Changed.Remove(HandleValueChanged);
    }

    protected void Rebind(IScrollSnap? model)
    {
        bound?.ContentSizeChanged -= SetContentSize;
        bound?.PositionChanged -= FollowModel;
        bound = model;
        model?.ContentSizeChanged += SetContentSize;
        model?.PositionChanged += FollowModel;
        ContentSize = model?.ContentSize ?? 0;
    }

    protected virtual void FollowModel(float position)
    {
        Position = position;
        PositionChanged?.Invoke(position);
    }

    void SetContentSize(float size) => ContentSize = size;

    void BeginDrag()
    {
        isDragging = true;
        ScrollStarted?.Invoke();
    }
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

public sealed class VerticalScrollRectScrollSnapView : VerticalScrollRectScrollSnapView<IScrollSnapElementInternal>;

public sealed class VerticalMetaEntityScrollRectScrollSnapView
    : VerticalScrollRectScrollSnapView<EntityScrollSnapElement<MetaEntityId>>;

public class HorizontalGenericScrollRectScrollSnapView : GenericScrollRectScrollSnapViewBase
{
    protected override bool IsVertical => false;
}

public class VerticalGenericScrollRectScrollSnapView : GenericScrollRectScrollSnapViewBase
{
    protected override bool IsVertical => true;
}

public sealed class HorizontalMetaEntityGenericScrollRectScrollSnapView : HorizontalGenericScrollRectScrollSnapView;

public sealed class VerticalMetaEntityGenericScrollRectScrollSnapView : VerticalGenericScrollRectScrollSnapView;
