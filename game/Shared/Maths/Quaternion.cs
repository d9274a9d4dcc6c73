/*
 * Builds and combines rotations. CreateFromYawPitchRoll makes one quaternion per axis with
 * AboutAxis and multiplies them, so the rightmost acts first.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public record struct Quaternion
{
    public float X;
    public float Y;
    public float Z;
    public float W;

    public Quaternion(float x, float y, float z, float w) => (X, Y, Z, W) = (x, y, z, w);

    public static Quaternion Identity => new(0, 0, 0, 1);

    /// <summary>Rolls about z, then pitches about x, then yaws about y; all in radians.</summary>
    public static Quaternion CreateFromYawPitchRoll(float yaw, float pitch, float roll) =>
        AboutAxis(new(0, 1, 0), yaw) * AboutAxis(new(1, 0, 0), pitch) * AboutAxis(new(0, 0, 1), roll);

    /// <summary>Turns by b, then by a.</summary>
    public static Quaternion operator *(Quaternion a, Quaternion b) =>
        new(
            a.W * b.X + a.X * b.W + a.Y * b.Z - a.Z * b.Y,
            a.W * b.Y - a.X * b.Z + a.Y * b.W + a.Z * b.X,
            a.W * b.Z + a.X * b.Y - a.Y * b.X + a.Z * b.W,
            a.W * b.W - a.X * b.X - a.Y * b.Y - a.Z * b.Z
        );

    static Quaternion AboutAxis(Vector3 axis, float radians)
    {
        // A quaternion holds the cosine (half.X) and sine (half.Y) of half the angle, and the axis
        // must have length 1. A quarter turn about z gives (0, 0, 0.707, 0.707).
        var half = Vector2.FromRadians(radians * 0.5f);
        return new(axis.X * half.Y, axis.Y * half.Y, axis.Z * half.Y, half.X);
    }
}
