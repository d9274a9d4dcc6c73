using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Shows a scroll-snap model in the scroll rect of its object, along the axis on which that scrolls: from the left or
/// the top, or from the other end if it is inverted.
/// </summary>
public abstract class ScrollRectScrollSnapViewBase : ViewScenic, IScrollController
{
    // Kept also when it is destroyed: a list empties itself while its menu is torn down.
    public ScrollRect ScrollRect => field ??= Found<ScrollRect>(null);
    public RectTransform Content =>
        ScrollRect.Content ?? throw new DioramaBehaviourException(this, "It has no content.");

    public bool Invert
    {
        get;
        set
        {
            field = value;
            Content.SetAnchor(StartAnchor(stretched: true));
        }
    }

    public bool IsDragging => ScrollRect.IsDragging;
    public bool HasBounds => ScrollRect.Movement != ScrollMovement.Unrestricted;
    public float Velocity => -Way * ScrollRect.Velocity[Axis];
    public float ViewportSize => ScrollRect.Viewport.Rect.Size[Axis];
    public float MinPosition => Lead;
    public float MaxPosition => Lead + Math.Max(0, Content.Rect.Size[Axis] - ViewportSize);

    [SceneIgnore]
    public float Position
    {
        get => Offset + Lead;
        set
        {
            ScrollRect.StopMovement();
            Content.AnchoredPosition = Along(Lead - value);
        }
    }

    /// <summary>From the start of the content to that of the viewport.</summary>
    protected float Offset => -Way * Content.AnchoredPosition[Axis];

    /// <summary>From the start of the viewport to the point that counts as the position.</summary>
    protected virtual float Lead => 0;

    int Axis => ScrollRect.Vertical ? 1 : 0;

    // Whether positions grow with the axis or against it; y goes up.
    int Way => ScrollRect.Vertical == Invert ? 1 : -1;

    /// <summary>The view of that kind for the scroll rect at or above the object; it is added if there is none yet.</summary>
    public static TView Around<TView>(SceneObject place)
        where TView : ScrollRectScrollSnapViewBase, new() =>
        place.GetInParents<ScrollRect>()?.SceneObject.GetOrAdd<TView>()
        ?? throw new InvalidOperationException($"The list {place} must lie inside a ScrollRect.");

    protected void SetContentSize(float size) => SetLength(Content, size);

    protected float SizeOf(RectTransform element) => element.Rect.Size[Axis];

    protected void SetLength(RectTransform rect, float length)
    {
        if (Axis == 0)
            rect.Width = length;
        else
            rect.Height = length;
    }

    /// <summary>Across the list it fills the room, unless it has a length of its own there.</summary>
    protected RectTransform Adopt(SceneObject element)
    {
        var rect = element.UseTransform<RectTransform>();
        if (!rect.IgnoresLayout || rect.Pivot[Axis] != (Way > 0 ? 0 : 1))
            rect.SetAnchor(StartAnchor(stretched: (Axis == 0 ? rect.Height : rect.Width).Kind != LengthKind.Fixed));
        return rect;
    }

    protected void Place(RectTransform element, float position) => element.AnchoredPosition = Along(position);

    Vector2 Along(float distance) => Axis == 0 ? new(Way * distance, 0) : new(0, Way * distance);

    Anchor StartAnchor(bool stretched) =>
        (ScrollRect.Vertical, Invert) switch
        {
            (false, false) => stretched ? Anchor.LeftStretch : Anchor.Left,
            (false, true) => stretched ? Anchor.RightStretch : Anchor.Right,
            (true, false) => stretched ? Anchor.TopStretch : Anchor.Top,
            (true, true) => stretched ? Anchor.BottomStretch : Anchor.Bottom,
        };
}

/// <summary>Makes the objects of a list's elements, and takes them back.</summary>
public interface IScrollSnapViewFactory<in TKey>
{
    /// <summary>Calls back when the object is there, unless it was removed before.</summary>
    void CreateFor(TKey key, Action<SceneObject> arrived);

    void Remove(TKey key);
}

/// <summary>Has objects only for the indices in view.</summary>
public sealed class GenericScrollRectScrollSnapView : ScrollRectScrollSnapViewBase
{
    readonly List<int> shown = [];
    IScrollSnapViewFactory<int>? factory;

    public GenericScrollSnap? ScrollSnap { get; private set; }

    /// <summary>Makes its model, with the spring that all lists of equal elements share.</summary>
    public GenericScrollSnap Init(
        IScrollSnapViewFactory<int> elements,
        float elementSize,
        float padding,
        float smoothTime
    )
    {
        factory = elements;
        ScrollSnap = new(new(this, smoothTime, springEndThreshold: 0.3f), elementSize) { Padding = padding };
        ScrollSnap.ContentSizeChanged += SetContentSize;
        ScrollSnap.RangeChanged += UpdateViews;
        SetContentSize(0);
        return ScrollSnap;
    }

    /// <summary>For when other data stands behind the same indices.</summary>
    public void RecreateViews()
    {
        KeepOnly(0, -1);
        UpdateViews();
    }

    protected override void OnLateUpdate() => UpdateViews();

    void UpdateViews()
    {
        if (ScrollSnap is not { } model)
            return;

        // An element size of 0 would ask for every index at once.
        var step = Math.Max(1, model.ElementSize + model.Padding);
        var first = Math.Max(0, (int)MathF.Floor((Offset + model.Padding) / step));
        var last = model.Count == 0 ? -1 : Math.Min(model.Count - 1, (int)MathF.Floor((Offset + ViewportSize) / step));
        KeepOnly(first, last);
        for (var index = first; index <= last; index++)
        {
            if (!shown.Contains(index))
                Create(model, index);
        }
    }

    void Create(GenericScrollSnap model, int index)
    {
        shown.Add(index);
        factory?.CreateFor(index, element =>
        {
            var rect = Adopt(element);
            SetLength(rect, model.ElementSize);
            Place(rect, model.GetPositionForIndex(index));
        });
    }

    void KeepOnly(int first, int last)
    {
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i] is var index && (index < first || index > last))
            {
                shown.RemoveAt(i);
                factory?.Remove(index);
            }
        }
    }
}

/// <summary>Has objects only for the elements in view. Each tells its element how large it really is.</summary>
public sealed class ScrollRectScrollSnapView<TElement> : ScrollRectScrollSnapViewBase
    where TElement : ScrollSnapElement
{
    // Null while the object is on its way.
    readonly Dictionary<TElement, RectTransform?> views = [];
    IScrollSnapViewFactory<TElement>? factory;

    public ListScrollSnap<TElement>? ScrollSnap { get; private set; }

    protected override float Lead => ViewportSize / 2;

    /// <summary>Makes its model.</summary>
    public ListScrollSnap<TElement> Init(IScrollSnapViewFactory<TElement> elements, float padding, bool snaps)
    {
        const float SmoothTime = 0.2f,
            SpringThreshold = 50,
            EndThreshold = 0.3f;
        factory = elements;
        var spring = snaps
            ? new ScrollableSpringScrollSnapBehaviour(this, SmoothTime, SpringThreshold, EndThreshold)
            : new ScrollableSpringScrollBehaviour(this, SmoothTime, EndThreshold);
        ScrollSnap = new(spring) { Padding = padding };
        ScrollSnap.ContentSizeChanged += SetContentSize;
        ScrollSnap.ElementRemoved += Hide;
        SetContentSize(0);
        return ScrollSnap;
    }

    protected override void OnLateUpdate()
    {
        var (start, end) = (Offset, Offset + ViewportSize);
        for (var i = 0; i < ScrollSnap?.Count; i++)
        {
            var element = ScrollSnap.AllElements[i];
            if (element.Position > end || element.Position + element.Size < start)
                Hide(element);
            else if (views.TryAdd(element, null))
                Create(element);

            if (views.GetValueOrDefault(element) is not { } rect)
                continue;
            element.Size = SizeOf(rect);
            Place(rect, element.Position);
            rect.Get<ScrollSnapElementDioramaView>()?.IsCenteredViews.Value = element.Centered;
        }
    }

    void Create(TElement element) => factory?.CreateFor(element, arrived => views[element] = Adopt(arrived));

    void Hide(TElement element)
    {
        if (views.Remove(element))
            factory?.Remove(element);
    }
}

/// <summary>For the root of an element that shows whether it is the central one.</summary>
public sealed class ScrollSnapElementDioramaView : DioramaBehaviour
{
    public BoolViews IsCenteredViews = new();
}

public interface IEntityIdForIndexProvider<TEntityId>
{
    TEntityId RequireEntityIdForIndex(int index);

    /// <summary>The object for that entity has been given back.</summary>
    void ReleaseEntityId(TEntityId entityId, int index);
}

/// <summary>Takes the elements' objects from the pools and binds their entity views.</summary>
public sealed class AsyncPoolScrollSnapFactory<TKey, TEntityId>(
    Func<TKey, TEntityId> require,
    Action<TEntityId, TKey>? release,
    Func<TEntityId, AssetPath> getAssetPath,
    Func<TEntityId, Type> getEntityStateViewType,
    Transform parent
) : IScrollSnapViewFactory<TKey>
    where TKey : notnull
    where TEntityId : struct, IEntityId<TEntityId>
{
    readonly Dictionary<TKey, (TEntityId Id, SceneObjectCreator Creator)> made = [];

    public void CreateFor(TKey key, Action<SceneObject> arrived)
    {
        var (id, creator) = made[key] = (require(key), new());

        // A place without an entity stays a gap.
        if (id.value <= 0)
            return;
        creator.Setup(
            getEntityStateViewType(id),
            found =>
            {
                var view = (EntityStateViewBase<TEntityId>)found;
                arrived(view.SceneObject);
                view.Setup(id);
            },
            getAssetPath(id).path,
            parent
        );
    }

    public void Remove(TKey key)
    {
        if (!made.Remove(key, out var gone))
            return;
        release?.Invoke(gone.Id, key);
        gone.Creator.Clear<EntityStateViewBase<TEntityId>>(static view => view.Clear());
    }
}
