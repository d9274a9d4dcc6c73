namespace Wrenfield.Dunmarrow.Diorama;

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

public sealed class HorizontalScrollSnapElementDioramaView : ScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => false;
}

public sealed class VerticalScrollSnapElementDioramaView : ScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => true;
}
