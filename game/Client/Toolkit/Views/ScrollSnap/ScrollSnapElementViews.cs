namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Places an element's object in the list. It sits on the root of that object; a factory adds it where the file has
/// none.
/// </summary>
public abstract class ScrollSnapPositionViewBase : DioramaBehaviour, IScrollSnapPositionView
{
    public BoolViews IsCenteredViews = new();
    public BoolViews IsTargetedViews = new();

    [SceneIgnore]
    public bool Invert
    {
        get;
        set
        {
            field = value;
            Axis.Adopt(Rectangle);
        }
    }

    [SceneIgnore]
    public float Size
    {
        get => Axis.LengthOf(Rectangle);
        set => Axis.SetLength(Rectangle, value);
    }

    [SceneIgnore]
    public float Position
    {
        get => Axis.DistanceOf(Rectangle.AnchoredPosition);
        set => Rectangle.AnchoredPosition = Axis.Along(value);
    }

    protected abstract bool IsVertical { get; }

    ScrollSnapAxis Axis => new(IsVertical, Invert);
    RectTransform Rectangle => SceneObject.UseTransform<RectTransform>();
}

/// <summary>
/// Shows an element that is known only by its index. The list tells it its size and its place.
/// </summary>
public abstract class GenericScrollSnapElementDioramaViewBase : ScrollSnapPositionViewBase, IScrollSnapIndexViewInternal
{
    [SceneIgnore]
    public int Index { get; set; }

    internal static GenericScrollSnapElementDioramaViewBase On(SceneObject root, Transform list) =>
        list.GetInParents<ScrollRect>() is { Vertical: true }
            ? root.GetOrAdd<VerticalGenericScrollSnapElementDioramaView>()
            : root.GetOrAdd<HorizontalGenericScrollSnapElementDioramaView>();

    protected override void OnDestroy() => Index = -1;
}

/// <summary>
/// Shows an element of any size. It follows the element, and tells it how large the object really is.
/// </summary>
public abstract class ScrollSnapElementDioramaViewBase
    : ScrollSnapPositionViewBase,
        IScrollSnapElementViewInternal<IScrollSnapElementInternal>
{
    [SceneIgnore]
    public IScrollSnapElementInternal? Element
    {
        get;
        set
        {
            field?.ElementChanged -= Follow;
            field = value;
            field?.Size = Size;
            field?.ElementChanged += Follow;
            Follow();
        }
    }

    internal static ScrollSnapElementDioramaViewBase On(SceneObject root, Transform list) =>
        list.GetInParents<ScrollRect>() is { Vertical: true }
            ? root.GetOrAdd<VerticalScrollSnapElementDioramaView>()
            : root.GetOrAdd<HorizontalScrollSnapElementDioramaView>();

    protected override void OnLateUpdate()
    {
        if (Element is { } element && element.Size != Size)
            element.Size = Size;
        // If the list was inverted after this element was placed, the place has to be found anew.
        Follow();
    }

    protected override void OnDestroy() => Element = null;

    void Follow()
    {
        if (Element is not { } element)
            return;
        Position = element.Position;
        (IsCenteredViews.Value, IsTargetedViews.Value) = (element.Centered, element.Targeted);
    }
}

public sealed class HorizontalGenericScrollSnapElementDioramaView : GenericScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => false;
}

public sealed class VerticalGenericScrollSnapElementDioramaView : GenericScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => true;
}

public sealed class HorizontalScrollSnapElementDioramaView : ScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => false;
}

public sealed class VerticalScrollSnapElementDioramaView : ScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => true;
}
