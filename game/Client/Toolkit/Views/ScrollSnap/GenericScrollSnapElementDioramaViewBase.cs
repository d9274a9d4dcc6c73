namespace Wrenfield.Dunmarrow.Diorama;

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

public sealed class HorizontalGenericScrollSnapElementDioramaView : GenericScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => false;
}

public sealed class VerticalGenericScrollSnapElementDioramaView : GenericScrollSnapElementDioramaViewBase
{
    protected override bool IsVertical => true;
}
