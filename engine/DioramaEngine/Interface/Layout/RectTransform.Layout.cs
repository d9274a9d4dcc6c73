/*
 * Works out sizes and places of interface rectangles when they are needed. Invalidate forgets kept
 * sizes, marks the changed rectangle and those above it that it can affect, and puts the topmost
 * in LayoutQueue. Flush, run in the layout step or when a rectangle is read, calls LayOut on it,
 * and Place and Arrange carry on downwards: a group places the children in its flow,
 * PlaceByAnchors the others. Both draw on WantedWidth and WantedHeight, which ask the content or
 * else the children.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>What gives its rectangle a size: a picture, a text, a group of children.</summary>
interface IMeasured
{
    /// <summary>Whether it gives the rectangle a size at present. If not, the rectangle's children do.</summary>
    bool HasSize { get; }

    float MeasureWidth();

    /// <summary>
    /// The answer is kept per width, so whoever implements this must invalidate the layout when it
    /// would change at the same width.
    /// </summary>
    float MeasureHeight(float width);
}

// Wanted sizes go from the leaves up and are kept; places go from the changed rectangles down.
public sealed partial class RectTransform
{
    float wantedWidth = float.NaN;
    float wantedHeight;
    /// <summary>
    /// The width for which wantedHeight holds. NaN equals nothing, itself included, so it forces a
    /// new measurement.
    /// </summary>
    float heightMeasuredAt = float.NaN;
    bool isStale;
    bool isQueued;
    bool knowsParts;
    LayoutGroup? group;
    IMeasured? content;
    bool hugsContent;

    /// <summary>Scratch for the parent's group: the length it gets along the line, with its margins.</summary>
    internal float Share { get; set; }
    /// <summary>
    /// Asks ActiveSelf, so an inactive ancestor doesn't take the rectangle out of its parent's
    /// flow.
    /// </summary>
    internal bool IsInFlow => !IgnoresLayout && SceneObject.ActiveSelf;

    RectTransform? ParentRect => Parent as RectTransform;
    LayoutGroup? ParentGroup => IsInFlow ? ParentRect?.WithParts().group : null;
    Rect Room => (ParentRect?.SettledRect ?? default).Inset(Margin);
    LayoutQueue Queue => field ??= Host.Service<LayoutQueue>();

    /// <summary>
    /// The content of a ScrollRect counts for its parent even when it is out of the flow.
    /// </summary>
    bool MattersToParent =>
        ParentGroup is not null
        || (
            ParentRect is { DependsOnContent: true } parent
            && (IsInFlow || (parent.WithParts().content as ScrollRect)?.Content == this)
        );

    bool DependsOnContent =>
        ParentGroup is null
            ? DependsOnContentAlong(0) || DependsOnContentAlong(1)
            : width.Kind != LengthKind.Fixed || height.Kind != LengthKind.Fixed;

    internal Length LengthAlong(int axis) => axis == 0 ? width : height;

    /// <summary>
    /// The minimum wins over the maximum: with 100 and 80, the result is 100.
    /// </summary>
    internal float Limit(int axis, float length) =>
        axis == 0 ? Math.Max(MinWidth, Math.Min(length, MaxWidth)) : Math.Max(MinHeight, Math.Min(length, MaxHeight));

    internal float WantedWidth()
    {
        if (width.Kind == LengthKind.Fixed)
            return width.Value;
        if (float.IsNaN(wantedWidth))
            wantedWidth = Limit(0, WithParts().content?.MeasureWidth() ?? WidestChild());
        return wantedWidth;
    }

    internal float WantedHeight(float atWidth)
    {
        // A fixed length is taken as it is, without the limits.
        if (height.Kind == LengthKind.Fixed)
            return height.Value;
        if (heightMeasuredAt != atWidth)
            wantedHeight = Limit(1, WithParts().content?.MeasureHeight(atWidth) ?? TallestChild(atWidth));
        heightMeasuredAt = atWidth;
        return wantedHeight;
    }

    /// <summary>Marks it, and those above it whose size may change with it.</summary>
    internal void Invalidate(bool ownSize = false)
    {
        ForgetSizes();
        var at = this;
        // With ownSize the first step up is taken even if the size doesn't depend on content; from
        // there on only content decides. Each one passed is marked, since Place stops at an
        // unmarked rectangle whose size stays the same.
        for (isStale = true; at.MattersToParent && (ownSize || at.DependsOnContent); ownSize = false)
        {
            at = at.ParentRect!;
            at.isStale = true;
        }
        if (!at.isQueued)
            Queue.Add(at);
        at.isQueued = true;
    }

    internal void LayOut()
    {
        isQueued = false;
        // A pass that began at an ancestor may already have laid it out.
        if (!isStale || IsDestroyed)
            return;
        // A group has already given it its place, so only what is inside is arranged anew.
        if (ParentGroup is null)
            PlaceByAnchors();
        else
            Arrange();
    }

    /// <summary>Gives it that rectangle of its parent's space.</summary>
    internal void Place(Rect place)
    {
        MoveTo(place.Min + pivot * place.Size);
        if (!isStale && size == place.Size)
            return;
        size = place.Size;
        Arrange();
    }

    /// <summary>
    /// Does nothing during a flush, so reads made while laying out see what has been worked out so
    /// far.
    /// </summary>
    protected override void Settle() => Queue.Flush();

    protected override void OnParentChanged() => Invalidate(ownSize: true);

    protected override void OnChildrenChanged()
    {
        ForgetSizes();
        if (WithParts().group is not null || DependsOnContent)
            Invalidate();
    }

    protected internal override void OnActiveChanged()
    {
        Invalidate(ownSize: true);
        // Once inactive it is out of the flow, so Invalidate no longer climbs to the parent, which
        // has to be told to close the gap.
        if (!IgnoresLayout && !SceneObject.ActiveSelf)
            ParentRect?.OnChildrenChanged();
    }

    // Forgets the sizes of all rectangles up to the root, since one whose size doesn't depend on its content now may
    // come to depend on it.
    void ForgetSizes()
    {
        // Only its own parts are looked up again; those above lose just their sizes.
        knowsParts = false;
        for (var at = this; at is not null; at = at.ParentRect)
            (at.wantedWidth, at.heightMeasuredAt) = (float.NaN, float.NaN);
    }

    RectTransform WithParts()
    {
        if (knowsParts)
            return this;

        (knowsParts, group, content, hugsContent) = (true, null, null, false);
        var behaviours = SceneObject.Behaviours;
        for (var i = 0; i < behaviours.Count; i++)
        {
            // Counts disabled behaviours too, unlike the search for content below.
            hugsContent |= behaviours[i] is Graphic or Control or FitContent;
            if (behaviours[i] is not (IMeasured { HasSize: true } measured and DioramaBehaviour { Enabled: true }))
                continue;
            group ??= measured as LayoutGroup;
            // A group beats other content whatever the order: a picture followed by a row gives
            // the row. Without a group the first one found stays.
            content = group ?? content ?? measured;
        }
        return this;
    }

    bool IsStretched(int axis) => anchorMin[axis] != anchorMax[axis];

    bool Fills(int axis) =>
        LengthAlong(axis).Kind switch
        {
            LengthKind.Fill => true,
            LengthKind.Natural => !IgnoresLayout && ParentRect is not null && !WithParts().hugsContent,
            _ => false,
        };

    /// <summary>
    /// A length that fills or is stretched still depends on content if the parent's size does,
    /// because the parent then measures this child.
    /// </summary>
    bool DependsOnContentAlong(int axis) =>
        LengthAlong(axis).Kind != LengthKind.Fixed
        && (!(IsStretched(axis) || Fills(axis)) || (!IgnoresLayout && ParentRect?.DependsOnContent == true));

    Rect Anchored(Rect room)
    {
        var (min, max) = (anchorMin, anchorMax);
        for (var axis = 0; axis < 2; axis++)
        {
            if (Fills(axis) && ParentGroup is null)
                (min[axis], max[axis]) = (0, 1);
        }
        return Rect.FromMinMax(room.Min + min * room.Size, room.Min + max * room.Size);
    }

    Vector2 AnchorPoint(Rect anchored) => anchored.Min + pivot * anchored.Size;

    void MoveTo(Vector2 position) => base.LocalPosition = new(position, base.LocalPosition.Z);

    /// <summary>Null if its content gives the length.</summary>
    float? AnchoredLength(int axis, float room) =>
        LengthAlong(axis) is { Kind: LengthKind.Fixed } length ? room * (anchorMax - anchorMin)[axis] + length.Value
        : Fills(axis) ? Limit(axis, room)
        : IsStretched(axis) ? Limit(axis, room * (anchorMax - anchorMin)[axis])
        : null;

    /// <summary>
    /// In the flow, the wanted width is cut to the room: 300 wanted in 200 gives 200, unless
    /// MinWidth is more. Without any room there is nothing to cut to, so the wanted width stands.
    /// </summary>
    float FreeWidth(float room) =>
        AnchoredLength(0, room)
        ?? (IgnoresLayout || room <= 0 ? WantedWidth() : Limit(0, Math.Min(room, WantedWidth())));

    void PlaceByAnchors()
    {
        var room = Room;
        var freeWidth = FreeWidth(room.Width);
        var freeSize = new Vector2(freeWidth, AnchoredLength(1, room.Height) ?? WantedHeight(freeWidth));
        // Cuts the side that is too long: 300 by 100 at a ratio of 2 is compared with 200 by 150
        // and becomes 200 by 100.
        if (AspectRatio > 0)
            freeSize = Vector2.Min(freeSize, new(freeSize.Y * AspectRatio, freeSize.X / AspectRatio));
        var position = AnchorPoint(Anchored(room)) + offset;
        Place(new(position - pivot * freeSize, freeSize));
        // Place works the position back from the corner, which can round; this sets the exact
        // value.
        MoveTo(position);
    }

    void Arrange()
    {
        isStale = false;
        WithParts().group?.Arrange(SettledRect);
        foreach (var child in ChildList)
        {
            // Also takes in inactive children, as they have no ParentGroup.
            if (child is RectTransform { ParentGroup: null } free)
                free.PlaceByAnchors();
        }
    }

    float WidestChild()
    {
        var widest = 0f;
        foreach (var child in new Flow(this))
            widest = Math.Max(widest, child.WantedWidth() + child.Margin.Sum().X);
        return widest;
    }

    float TallestChild(float atWidth)
    {
        var tallest = 0f;
        foreach (var child in new Flow(this))
        {
            var margins = child.Margin.Sum();
            // Measures at the width that PlaceByAnchors would give the child, so that a wrapped
            // text gets the height it will need.
            tallest = Math.Max(tallest, child.WantedHeight(child.FreeWidth(atWidth - margins.X)) + margins.Y);
        }
        return tallest;
    }
}

/// <summary>The children that a rectangle lays out, for a <c>foreach</c> without garbage.</summary>
struct Flow(RectTransform parent)
{
    int index = -1;

    public readonly RectTransform Current => (RectTransform)parent.ChildList[index];

    /// <summary>
    /// Hands out a copy, so each loop over a fresh Flow starts before the first child.
    /// </summary>
    public readonly Flow GetEnumerator() => this;

    public bool MoveNext()
    {
        while (++index < parent.ChildCount)
        {
            if (parent.ChildList[index] is RectTransform { IsInFlow: true })
                return true;
        }
        return false;
    }
}

/// <summary>The rectangles of a host that wait to be laid out.</summary>
sealed class LayoutQueue
{
    readonly List<RectTransform> waiting = [];
    bool isFlushing;

    public LayoutQueue() => EngineHost.Current.Hook(FrameStep.Layout, Flush);

    public void Add(RectTransform rect) => waiting.Add(rect);

    public void Flush()
    {
        if (waiting.Count == 0 || isFlushing)
            return;

        isFlushing = true;
        var done = 0;
        try
        {
            // The count is read anew each time, so rectangles added meanwhile are laid out in the
            // same flush.
            while (done < waiting.Count)
                waiting[done++].LayOut();
        }
        finally
        {
            // An entry counts as done before its LayOut runs, so one that throws is removed as
            // well, and those after it keep waiting.
            waiting.RemoveRange(0, done);
            isFlushing = false;
        }
    }
}
