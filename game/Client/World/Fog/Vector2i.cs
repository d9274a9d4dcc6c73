/*
 * A pair of whole numbers with the arithmetic to mix it with float vectors. Sums and products of
 * whole numbers stay whole, while a float or a Vector2 on either side makes the result a Vector2.
 */
using Vector2 = System.Numerics.Vector2;

namespace Murk;

public record struct Vector2i(int x, int y)
{
    /// <summary>Rounds each number. Halves go to the even neighbour.</summary>
    public Vector2i(Vector2 vector)
        : this((int)MathF.Round(vector.X), (int)MathF.Round(vector.Y)) { }

    public static Vector2i zero => default;
    public static Vector2i one => new(1, 1);

    public readonly Vector2 vector2 => new(x, y);
    public readonly Vector2i perp => new(y, x);
    /// <summary>
    /// Needs a pair other than (0, 0), for which 0 / 0 gives NaN in both parts.
    /// </summary>
    public readonly Vector2 normalized => vector2 / magnitude;
    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);
    /// <summary>
    /// Holds while the sum fits an int. For (3, 4) it is 25, so magnitude is 5.
    /// </summary>
    public readonly int sqrMagnitude => x * x + y * y;
    public readonly int manhattanMagnitude => Math.Abs(x) + Math.Abs(y);

    /// <summary>
    /// Index 0 means x and every other index means y; there is no range check.
    /// </summary>
    public int this[int index]
    {
        readonly get => index == 0 ? x : y;
        set => this = index == 0 ? new(value, y) : new(x, value);
    }

    public static Vector2i operator +(Vector2i a, Vector2i b) => new(a.x + b.x, a.y + b.y);

    public static Vector2i operator +(Vector2i a, int b) => new(a.x + b, a.y + b);

    public static Vector2 operator +(Vector2i a, Vector2 b) => a.vector2 + b;

    public static Vector2 operator +(Vector2 a, Vector2i b) => b + a;

    public static Vector2i operator -(Vector2i a, Vector2i b) => new(a.x - b.x, a.y - b.y);

    public static Vector2i operator *(Vector2i a, int b) => new(a.x * b, a.y * b);

    public static Vector2i operator *(int a, Vector2i b) => b * a;

    public static Vector2 operator *(Vector2i a, float b) => a.vector2 * b;

    public static Vector2 operator *(float a, Vector2i b) => b * a;

    /// <summary>
    /// Equal pairs get equal hashes, as the record's equality needs. Mirrored pairs collide: (1, 2)
    /// and (2, 1) both give 3.
    /// </summary>
    public override readonly int GetHashCode() => x ^ y;

    public override readonly string ToString() => $"({x}, {y})";
}
