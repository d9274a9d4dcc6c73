namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A cell, a size in cells or a step between cells.</summary>
public record struct Int2
{
    public int x;
    public int y;

    public Int2(int x, int y) => (this.x, this.y) = (x, y);

    public static Int2 Zero => default;
    public static Int2 One => new(1, 1);
    public static Int2 OneInverse => new(-1, -1);

    /// <summary>Swaps x and y.</summary>
    public static Int2 Invert(Int2 value) => new(value.y, value.x);

    public static Int2 Clamp(Int2 value, Int2 min, Int2 max) =>
        new(Math.Clamp(value.x, min.x, max.x), Math.Clamp(value.y, min.y, max.y));

    /// <summary>The step to the neighbour that lies that way.</summary>
    public static Int2 Sign(Int2 value) => new(Math.Sign(value.x), Math.Sign(value.y));

    public readonly Vector2 ToVector2() => new(x, y);

    public static Int2 operator +(Int2 a, Int2 b) => new(a.x + b.x, a.y + b.y);

    public static Int2 operator -(Int2 a, Int2 b) => new(a.x - b.x, a.y - b.y);

    public static Int2 operator *(Int2 value, int factor) => new(value.x * factor, value.y * factor);

    public static Int2 operator /(Int2 value, int divisor) => new(value.x / divisor, value.y / divisor);

    public override readonly int GetHashCode() => x ^ y;

    public override readonly string ToString() => FormattableString.Invariant($"({x}, {y})");
}

/// <summary>
/// Compares cells in sets of many. With a cell's own hash code, all cells of a board would fall into a few dozen
/// buckets.
/// </summary>
public sealed class CellComparer : IEqualityComparer<Int2>
{
    public static CellComparer Instance { get; } = new();

    public bool Equals(Int2 x, Int2 y) => x == y;

    public int GetHashCode(Int2 obj) => obj.x * 65599 + obj.y;
}

public static class Int2Vector2Extensions
{
    /// <summary>Cuts towards zero: -2.7 gives -2.</summary>
    public static Int2 FloorToInt2(this Vector2 vector) => new((int)vector.X, (int)vector.Y);

    public static Int2 CeilToInt2(this Vector2 vector) =>
        new((int)MathF.Ceiling(vector.X), (int)MathF.Ceiling(vector.Y));

    /// <summary>Halves go to the even neighbour.</summary>
    public static Int2 RoundToInt2(this Vector2 vector) => new((int)MathF.Round(vector.X), (int)MathF.Round(vector.Y));
}
