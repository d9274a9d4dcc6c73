/*
 * Three whole numbers with the arithmetic to mix them with float vectors. Sums and products of
 * whole numbers stay whole, while a float or a Vector3 on either side makes the result a Vector3.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Murk;

public record struct Vector3i(int x, int y, int z)
{
    /// <summary>Rounds each number. Halves go to the even neighbour.</summary>
    public Vector3i(Vector3 vector)
        : this((int)MathF.Round(vector.X), (int)MathF.Round(vector.Y), (int)MathF.Round(vector.Z)) { }

    public static Vector3i zero => default;
    public static Vector3i one => new(1, 1, 1);

    /// <summary>
    /// Drops z, so (1, 2, 3) becomes (1, 2).
    /// </summary>
    public readonly Vector2 vector2 => new(x, y);
    public readonly Vector3 vector3 => new(x, y, z);
    /// <summary>
    /// Needs a vector other than zero, for which 0 / 0 gives NaN in each part.
    /// </summary>
    public readonly Vector3 normalized => vector3 / magnitude;
    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);
    /// <summary>
    /// Holds while the sum fits an int. For (2, 3, 6) it is 49, so magnitude is 7.
    /// </summary>
    public readonly int sqrMagnitude => x * x + y * y + z * z;
    public readonly int manhattanMagnitude => Math.Abs(x) + Math.Abs(y) + Math.Abs(z);

    /// <summary>
    /// Index 0 means x, 1 means y, and every other index means z; there is no range check.
    /// </summary>
    public int this[int index]
    {
        readonly get =>
            index == 0 ? x
            : index == 1 ? y
            : z;
        set =>
            this =
                index == 0 ? new(value, y, z)
                : index == 1 ? new(x, value, z)
                : new(x, y, value);
    }

    public static Vector3i operator +(Vector3i a, Vector3i b) => new(a.x + b.x, a.y + b.y, a.z + b.z);

    public static Vector3 operator +(Vector3i a, Vector3 b) => a.vector3 + b;

    public static Vector3 operator +(Vector3 a, Vector3i b) => b + a;

    public static Vector3i operator -(Vector3i a, Vector3i b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    public static Vector3i operator *(Vector3i a, int b) => new(a.x * b, a.y * b, a.z * b);

    public static Vector3i operator *(int a, Vector3i b) => b * a;

    public static Vector3 operator *(Vector3i a, float b) => a.vector3 * b;

    public static Vector3 operator *(float a, Vector3i b) => b * a;

    /// <summary>
    /// The order of the numbers doesn't count, so (1, 2, 4) and (4, 2, 1) both give 7. Equality
    /// still tells them apart.
    /// </summary>
    public override readonly int GetHashCode() => x ^ y ^ z;

    public override readonly string ToString() => $"({x}, {y}, {z})";
}
