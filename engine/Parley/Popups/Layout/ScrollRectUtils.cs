namespace Parley;

public static class ScrollRectUtils
{
    /// <summary>Shows the beginning of the list.</summary>
    public static void ResetPosition(ScrollRect scrollRect)
    {
        ArgumentNullException.ThrowIfNull(scrollRect);
        scrollRect.NormalizedPosition = new(0, 1);
    }
}

/// <summary>Shows the beginning of the lists that the scene names.</summary>
public class ParleyScrollRectReset : DioramaBehaviour
{
    [SceneField]
    List<ScrollRect> _scrollRects { get; } = [];

    public virtual void ResetPositions()
    {
        foreach (var scrollRect in _scrollRects.Select(Alive).OfType<ScrollRect>())
            ScrollRectUtils.ResetPosition(scrollRect);
    }
}

/// <summary>Shrinks the items of an upright list so that a chosen number of them is seen at once.</summary>
public class ParleyVerticalScrollRectItemSizer : DioramaBehaviour
{
    [SceneField]
    float _targetItemsInViewport = 3;

    Vector2 _size;

    /// <summary>
    /// The layout of the list's template. Its preferred and its least height are those of an item that needn't shrink.
    /// </summary>
    [SceneField]
    LayoutElement? _itemMouldLayoutElement { get; set; }

    [SceneField]
    ScrollRect? _scrollRect { get; set; }

    [SceneField]
    Column? _layoutGroup { get; set; }

    /// <param name="itemCount">It may be broken: 2.5 items have one gap.</param>
    /// <param name="itemHeight">Of one.</param>
    /// <param name="itemSpacing">Of one gap.</param>
    public static float CalculateHeightWithSpacings(float itemCount, float itemHeight, float itemSpacing) =>
        itemCount * itemHeight + Math.Max(0, MathF.Floor(itemCount) - 1) * itemSpacing;

    public virtual void RefreshSizes()
    {
        if (_itemMouldLayoutElement is null || _scrollRect?.Content is null || _layoutGroup is null)
        {
            Log.Warning($"{Name}'s ParleyVerticalScrollRectItemSizer missing fields.");
            return;
        }

        var preferred = CalculatePreferredHeight();
        foreach (var child in _scrollRect.Content.Children)
        {
            if (child.Get<LayoutElement>() is not { } item)
            {
                Log.Warning("Object doesn't have a LayoutElement component. Ignoring.");
                continue;
            }
            item.PreferredHeight = preferred;
            item.MinHeight = Math.Min(_itemMouldLayoutElement.MinHeight, preferred);
        }
    }

    public virtual float CalculatePreferredHeight()
    {
        var itemHeight = _itemMouldLayoutElement!.PreferredHeight;
        var count = Math.Min(_targetItemsInViewport, _scrollRect!.Content!.ChildCount);
        var (room, gap) = (_scrollRect.Viewport.Rect.Height, _layoutGroup!.Gap);
        return room < CalculateHeightWithSpacings(count, itemHeight, gap) ? room / count - gap : itemHeight;
    }

    protected override void OnLateUpdate()
    {
        if (Transform is not RectTransform { Rect.Size: var size } || size == _size)
            return;
        _size = size;
        RefreshSizes();
    }
}
