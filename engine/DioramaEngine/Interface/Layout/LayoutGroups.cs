using System.Numerics;

namespace DioramaEngine;

/// <summary>Places the active children that have no anchor of their own.</summary>
[OwnObject]
public abstract class LayoutGroup : InterfaceElement, IMeasured
{
    private protected LayoutGroup(Alignment align) => Align = align;

    public float Gap
    {
        get;
        set => SetForLayout(ref field, value);
    } = 12;

    public Border Padding
    {
        get;
        set => SetForLayout(ref field, value);
    }

    /// <summary>Where the children lie when they leave room.</summary>
    public Alignment Align
    {
        get;
        set => SetForLayout(ref field, value);
    }

    bool IMeasured.HasSize => true;
    private protected Flow Children => new(RectTransform);

    float IMeasured.MeasureWidth() => MeasureWidth() + Padding.Sum().X;

    float IMeasured.MeasureHeight(float width) => MeasureHeight(Math.Max(0, width - Padding.Sum().X)) + Padding.Sum().Y;

    internal void Arrange(Rect rect) => ArrangeWithin(rect.Inset(Padding));

    private protected abstract float MeasureWidth();

    private protected abstract float MeasureHeight(float width);

    private protected abstract void ArrangeWithin(Rect room);
}

/// <summary>Children in one line. Each gets the length it wants; those that fill share what is left.</summary>
public abstract class LineGroup : LayoutGroup
{
    readonly int along;

    private protected LineGroup(int along, Alignment align, bool stretch)
        : base(align) => (this.along, Stretch) = (along, stretch);

    /// <summary>Whether children without a size of their own reach across the whole line.</summary>
    public bool Stretch
    {
        get;
        set => SetForLayout(ref field, value);
    }

    bool IsRow => along == 0;

    private protected override float MeasureWidth()
    {
        if (IsRow)
            return WantedLength(width: 0);

        var widest = 0f;
        foreach (var child in Children)
            widest = Math.Max(widest, child.WantedWidth() + child.Margin.Sum().X);
        return widest;
    }

    private protected override float MeasureHeight(float width)
    {
        if (!IsRow)
            return WantedLength(width);

        ShareOut(new(width, 0));
        var tallest = 0f;
        foreach (var child in Children)
            tallest = Math.Max(tallest, child.WantedHeight(child.Share - child.Margin.Sum().X) + child.Margin.Sum().Y);
        return tallest;
    }

    private protected override void ArrangeWithin(Rect room)
    {
        var align = Align.Share();
        var spare = room.Size[along] - ShareOut(room.Size);
        var at = IsRow ? room.XMin + spare * align.X : room.YMax - spare * (1 - align.Y);
        foreach (var child in Children)
        {
            var share = child.Share;
            var cell = IsRow ? room with { X = at, Width = share } : room with { Y = at - share, Height = share };
            var inner = cell.Inset(child.Margin);
            var size = inner.Size;
            size[1 - along] = IsRow ? HeightInRow(child, inner.Size) : WidthInColumn(child, room.Width);
            child.Place(new(inner.Min + (inner.Size - size) * align, size));
            at += IsRow ? share + Gap : -share - Gap;
        }
    }

    bool ReachesAcross(RectTransform child) =>
        child.LengthAlong(1 - along).Kind is var kind
        && (kind == LengthKind.Fill || (kind == LengthKind.Natural && Stretch));

    float HeightInRow(RectTransform child, Vector2 room) =>
        ReachesAcross(child) ? child.Limit(1, room.Y) : child.WantedHeight(room.X);

    float WidthInColumn(RectTransform child, float width)
    {
        var room = Math.Max(0, width - child.Margin.Sum().X);
        return child.Width.Kind == LengthKind.Fixed
            ? child.Width.Value
            : child.Limit(0, ReachesAcross(child) ? room : Math.Min(room, child.WantedWidth()));
    }

    float Wanted(RectTransform child, float width) =>
        IsRow ? child.WantedWidth() : child.WantedHeight(WidthInColumn(child, width));

    // So long that every child that fills gets at least what it wants.
    float WantedLength(float width)
    {
        var (sum, weights, perWeight) = (-Gap, 0f, 0f);
        foreach (var child in Children)
        {
            sum += Gap + child.Margin.Sum()[along];
            if (child.LengthAlong(along) is { Kind: LengthKind.Fill, Value: > 0 and var weight })
                (weights, perWeight) = (weights + weight, Math.Max(perWeight, Wanted(child, width) / weight));
            else
                sum += Wanted(child, width);
        }
        return Math.Max(0, sum + weights * perWeight);
    }

    /// <summary>Sets each child's share, and tells their sum with the gaps.</summary>
    float ShareOut(Vector2 room)
    {
        var (spare, weights, yielding) = (room[along] + Gap, 0f, 0f);
        foreach (var child in Children)
        {
            var length = child.LengthAlong(along);
            child.Share = length.Kind == LengthKind.Fill ? 0 : Wanted(child, room.X);
            spare -= Gap + child.Margin.Sum()[along] + child.Share;
            weights += length.Kind == LengthKind.Fill ? length.Value : 0;
            yielding += Yields(child) ? child.Share - child.Limit(along, 0) : 0;
        }

        var squeeze = spare < -0.01f && yielding > 0 ? Math.Min(1, -spare / yielding) : 0;
        var sum = -Gap;
        foreach (var child in Children)
        {
            if (child.LengthAlong(along) is { Kind: LengthKind.Fill, Value: > 0 and var weight })
                child.Share = child.Limit(along, Math.Max(0, spare) * weight / weights);
            else if (Yields(child))
                child.Share -= (child.Share - child.Limit(along, 0)) * squeeze;
            child.Share += child.Margin.Sum()[along];
            sum += Gap + child.Share;
        }
        return Math.Max(0, sum);
    }

    // In a row that is too narrow texts can shrink or wrap; a column that is too low has no such way out.
    bool Yields(RectTransform child) => IsRow && child.Width.Kind is LengthKind.Auto or LengthKind.Natural;
}

/// <summary>From left to right, each in the middle of the row's height.</summary>
public sealed class Row() : LineGroup(along: 0, Alignment.Left, stretch: false);

/// <summary>From the top down, each as wide as the column unless it has a width of its own.</summary>
public sealed class Column() : LineGroup(along: 1, Alignment.Top, stretch: true);

/// <summary>Cells of one size, line by line.</summary>
public sealed class Grid() : LayoutGroup(Alignment.TopLeft)
{
    /// <summary>A width of 0 shares the grid's width among its columns; else 0 means as the largest child.</summary>
    public Vector2 CellSize
    {
        get;
        set => SetForLayout(ref field, value);
    }

    /// <summary>0 means as many as fit, or as <see cref="Rows"/> need.</summary>
    public int Columns
    {
        get;
        set => SetForLayout(ref field, value);
    }

    /// <summary>For a grid that grows to the right.</summary>
    public int Rows
    {
        get;
        set => SetForLayout(ref field, value);
    }

    int Count
    {
        get
        {
            var count = 0;
            foreach (var _ in Children)
                count++;
            return count;
        }
    }

    int? GivenColumns =>
        Columns > 0 ? Columns
        : Rows > 0 ? Math.Max(1, (Count + Rows - 1) / Rows)
        : null;

    private protected override float MeasureWidth() => Span(GivenColumns ?? Count, WantedCellWidth());

    private protected override float MeasureHeight(float width)
    {
        var (columns, cell) = Cells(width);
        return Span((Count + columns - 1) / columns, cell.Y);
    }

    private protected override void ArrangeWithin(Rect room)
    {
        var (columns, cell) = Cells(room.Width);
        var count = Count;
        var all = new Vector2(Span(Math.Min(columns, count), cell.X), Span((count + columns - 1) / columns, cell.Y));
        var first = room.Min + (room.Size - all) * Align.Share() + new Vector2(0, all.Y - cell.Y);
        var index = 0;
        foreach (var child in Children)
        {
            var (row, column) = Math.DivRem(index++, columns);
            child.Place(
                new Rect(first + new Vector2(column, -row) * (cell + new Vector2(Gap)), cell).Inset(child.Margin)
            );
        }
    }

    float Span(int cells, float length) => Math.Max(0, cells * (length + Gap) - Gap);

    float WantedCellWidth()
    {
        var widest = CellSize.X;
        if (widest <= 0)
            foreach (var child in Children)
                widest = Math.Max(widest, child.WantedWidth() + child.Margin.Sum().X);
        return widest;
    }

    (int Columns, Vector2 Cell) Cells(float width)
    {
        var cell = CellSize with { X = WantedCellWidth() };
        var columns = GivenColumns ?? Math.Max(1, (int)((width + Gap + 0.01f) / Math.Max(1, cell.X + Gap)));
        if (CellSize.X <= 0 && Columns > 0)
            cell.X = Math.Max(0, (width + Gap) / columns - Gap);
        if (CellSize.Y <= 0)
            foreach (var child in Children)
                cell.Y = Math.Max(cell.Y, child.WantedHeight(cell.X - child.Margin.Sum().X) + child.Margin.Sum().Y);
        return (columns, cell);
    }
}
