/*
 * Stores a pair of 16-bit coordinates and leaves the work to Int2: operands widen implicitly, Int2
 * calculates, and the explicit cast keeps the low 16 bits of each result. Adding 1 to 32767 thus
 * gives -32768.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A cell in half the space of an <see cref="Int2"/>. Arithmetic wraps at 16 bits.</summary>
public record struct Short2
{
    public short x;
    public short y;

    public Short2(short x, short y) => (this.x, this.y) = (x, y);

    public static Short2 Zero => default;
    public static Short2 One => new(1, 1);
    public static Short2 OneInverse => new(-1, -1);

    /// <summary>
    /// Swaps x and y; it doesn't negate them.
    /// </summary>
    public static Short2 Invert(Short2 value) => new(value.y, value.x);

    public static Short2 Clamp(Short2 value, Short2 min, Short2 max) => (Short2)Int2.Clamp(value, min, max);

    public readonly Vector2 ToVector2() => new(x, y);

    public static implicit operator Int2(Short2 value) => new(value.x, value.y);

    public static explicit operator Short2(Int2 value) => new((short)value.x, (short)value.y);

    public static Short2 operator +(Short2 a, Short2 b) => (Short2)((Int2)a + (Int2)b);

    public static Short2 operator -(Short2 a, Short2 b) => (Short2)((Int2)a - (Int2)b);

    public static Short2 operator *(Short2 value, int factor) => (Short2)((Int2)value * factor);

    /// <summary>
    /// Repeats the 16 bits of x ^ y in both halves: (1, 2) and (2, 1) both give 0x30003.
    /// </summary>
    public override readonly int GetHashCode() => (ushort)(x ^ y) * 0x10001;

    public override readonly string ToString() => ((Int2)this).ToString();
}
