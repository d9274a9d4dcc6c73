using System.Runtime.CompilerServices;
using Numerics = System.Numerics;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Converts the simulation's numbers to the engine's.</summary>
public static class Shared2Diorama
{
    public static Numerics.Vector2 Convert(this Vector2 vector) => new(vector.X, vector.Y);

    public static Numerics.Vector3 Convert(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);

    public static Numerics.Quaternion Convert(this Quaternion turn) => new(turn.X, turn.Y, turn.Z, turn.W);

    // Both types of matrix hold sixteen floats row by row and take row vectors.
    public static Numerics.Matrix4x4 Convert(this Matrix4x4 matrix) =>
        Unsafe.BitCast<Matrix4x4, Numerics.Matrix4x4>(matrix);

    public static DioramaEngine.Color Convert(this System.Drawing.Color color) =>
        new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);
}
