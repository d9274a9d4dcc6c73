using System.Numerics;

namespace DioramaEngine;

public enum LengthKind
{
    /// <summary>As its content, but a bare container fills its parent, and a column stretches it.</summary>
    Natural,

    /// <summary>As its content.</summary>
    Auto,
    Fixed,

    /// <summary>All the room there is; several in a row share it by their values.</summary>
    Fill,
}

/// <summary>How a rectangle gets its width or its height.</summary>
public readonly record struct Length(LengthKind Kind, float Value = 0)
{
    public static readonly Length Auto = new(LengthKind.Auto);
    public static readonly Length Fill = new(LengthKind.Fill, 1);

    public static implicit operator Length(float units) => new(LengthKind.Fixed, units);
}

/// <summary>One of nine places in a rectangle.</summary>
public enum Alignment
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>What a rectangle holds on to in its parent: one of nine places, a whole edge or middle line, or all of it.</summary>
public enum Anchor
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
    TopStretch,
    MiddleStretch,
    BottomStretch,
    LeftStretch,
    CenterStretch,
    RightStretch,
    Stretch,
}

static class LayoutValues
{
    /// <summary>From 0,0 at the lower left to 1,1 at the upper right.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 / 2f, 1 - (int)alignment / 3 / 2f);

    public static (Vector2 Min, Vector2 Max) Shares(this Anchor anchor) =>
        anchor switch
        {
            Anchor.Stretch => (Vector2.Zero, Vector2.One),
            >= Anchor.LeftStretch when (anchor - Anchor.LeftStretch) / 2f is var x => (new(x, 0), new(x, 1)),
            >= Anchor.TopStretch when 1 - (anchor - Anchor.TopStretch) / 2f is var y => (new(0, y), new(1, y)),
            _ => (((Alignment)anchor).Share(), ((Alignment)anchor).Share()),
        };

    /// <summary>Left and right, top and bottom.</summary>
    public static Vector2 Sum(this Border edges) => new(edges.Left + edges.Right, edges.Bottom + edges.Top);

    public static Rect Inset(this Rect rect, Border edges) =>
        new(rect.Min + new Vector2(edges.Left, edges.Bottom), Vector2.Max(Vector2.Zero, rect.Size - edges.Sum()));

    [SceneParser]
    public static Length ParseLength(string text) =>
        text.Trim() switch
        {
            "auto" => Length.Auto,
            "natural" => default,
            "*" => Length.Fill,
            [.. var weight, '*'] => new(LengthKind.Fill, ValueParser.Number(weight)),
            var units => ValueParser.Number(units),
        };

    [SceneParser]
    public static (Length, Length) ParseSize(string text) =>
        text.Split(',') is { Length: <= 2 } parts
            ? (ParseLength(parts[0]), ParseLength(parts[^1]))
            : throw new FormatException($"'{text}' is not a width and a height");
}
