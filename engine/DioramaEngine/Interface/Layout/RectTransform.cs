using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// The transform of the interface: a rectangle that is placed by its parent's row, column or grid, or else by its
/// anchors. Whatever is read from it is up to date, even right after a change.
/// </summary>
public sealed partial class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 offset;
    Length width;
    Length height;
    Vector2 size;

    /// <summary>The rectangle in its own space, around the pivot.</summary>
    public Rect Rect
    {
        get
        {
            Settle();
            return SettledRect;
        }
    }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => IgnoresLayout |= Change(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => IgnoresLayout |= Change(ref anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set => Change(ref pivot, value);
    }

    /// <summary>
    /// The way from the anchors to the pivot. A row, column or grid pays no heed to what is set here.
    /// </summary>
    public Vector2 AnchoredPosition
    {
        get => ParentGroup is null ? offset : LocalPosition.AsVector2() - AnchorPoint(Anchored(Room));
        set
        {
            if (offset == value)
                return;
            offset = value;
            if (ParentGroup is null && !isStale)
                MoveTo(AnchorPoint(Anchored(Room)) + offset);
        }
    }

    /// <summary>How much larger it is than the space between its anchors. Changing a part fixes that length.</summary>
    public Vector2 SizeDelta
    {
        get =>
            width.Kind == LengthKind.Fixed && height.Kind == LengthKind.Fixed
                ? new(width.Value, height.Value)
                : Rect.Size - Room.Size * (anchorMax - anchorMin);
        set
        {
            var old = SceneObject.ActiveInHierarchy ? SizeDelta : new Vector2(float.NaN);
            if (value.X != old.X)
                Change(ref width, value.X);
            if (value.Y != old.Y)
                Change(ref height, value.Y);
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The wanted length. Where the anchors lie apart, they give the length and this is not taken.</summary>
    public Length Width
    {
        get => width;
        set => Change(ref width, IsStretched(0) ? width : value);
    }

    /// <inheritdoc cref="Width"/>
    public Length Height
    {
        get => height;
        set => Change(ref height, IsStretched(1) ? height : value);
    }

    /// <summary>Room that it keeps free around itself.</summary>
    public Border Margin
    {
        get;
        set => Change(ref field, value);
    }

    public float MinWidth
    {
        get;
        set => Change(ref field, value);
    }

    public float MinHeight
    {
        get;
        set => Change(ref field, value);
    }

    public float MaxWidth
    {
        get;
        set => Change(ref field, value);
    } = float.PositiveInfinity;

    public float MaxHeight
    {
        get;
        set => Change(ref field, value);
    } = float.PositiveInfinity;

    /// <summary>Width by height, which it keeps where its anchors place it; 0 for any.</summary>
    internal float AspectRatio
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// Whether the rectangle is placed by its anchors alone and doesn't count for its parent's size. Setting an anchor
    /// turns this on.
    /// </summary>
    public bool IgnoresLayout
    {
        get;
        set
        {
            if (Change(ref field, value))
                ParentRect?.Invalidate();
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            Settle();
            return base.LocalPosition;
        }
        set
        {
            offset += (value - LocalPosition).AsVector2();
            base.LocalPosition = value;
        }
    }

    /// <summary>The middle of the rectangle in the world; on a canvas over the screen, in pixels.</summary>
    public Vector3 WorldCenter => ToWorld(new(Rect.Center, 0));

    internal Rect SettledRect => new(-pivot * size, size);

    [SceneField]
    Anchor Anchor
    {
        get => default;
        set => SetAnchor(value);
    }

    [SceneField]
    Vector2 At
    {
        get => offset;
        set => (AnchoredPosition, IgnoresLayout) = (value, true);
    }

    [SceneField]
    (Length, Length) Size
    {
        get => (width, height);
        set => (Width, Height) = value;
    }

    /// <summary>Sets both anchors, and the pivot to the same place.</summary>
    public void SetAnchor(Anchor anchor)
    {
        (AnchorMin, AnchorMax) = anchor.Shares();
        Pivot = (anchorMin + anchorMax) / 2;
        IgnoresLayout = true;
        if (IsStretched(0))
            Change(ref width, default);
        if (IsStretched(1))
            Change(ref height, default);
    }

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = ToWorld(new(rect.XMin, rect.YMin, 0));
        corners[1] = ToWorld(new(rect.XMin, rect.YMax, 0));
        corners[2] = ToWorld(new(rect.XMax, rect.YMax, 0));
        corners[3] = ToWorld(new(rect.XMax, rect.YMin, 0));
    }

    /// <summary>The pixels that it covers.</summary>
    public Rect ScreenRect() => Rect.Transformed(ToScreenMatrix());

    /// <summary>From pixels to its own space.</summary>
    public Vector2 ScreenToLocal(Vector2 point) =>
        Matrix3x2.Invert(ToScreenMatrix(), out var toLocal) ? Vector2.Transform(point, toLocal) : default;

    /// <summary>The place in the world, on its canvas, that lies under that pixel.</summary>
    public Vector3 ScreenToWorld(Vector2 point) => ToWorld(new(ScreenToLocal(point), 0));

    Matrix3x2 ToScreenMatrix() => FlatMatrix * (GetInParents<Canvas>()?.Root.View ?? Matrix3x2.Identity);

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + (max - min) * pivot;
    }

    bool Change<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return false;

        field = value;
        if (SceneObject is not null)
            Invalidate(ownSize: true);
        return true;
    }
}
