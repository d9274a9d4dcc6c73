/*
 * Extension methods that copy engine values into the simulation's types and into System.Drawing,
 * field by field except for the matrix.
 */
using System.Runtime.CompilerServices;
using Numerics = System.Numerics;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Converts the engine's numbers to the simulation's.</summary>
public static class Diorama2Shared
{
    public static Vector2 Convert(this Numerics.Vector2 vector) => new(vector.X, vector.Y);

    public static Vector3 Convert(this Numerics.Vector3 vector) => new(vector.X, vector.Y, vector.Z);

    public static Quaternion Convert(this Numerics.Quaternion turn) => new(turn.X, turn.Y, turn.Z, turn.W);

    /// <summary>
    /// Reinterprets the bits without reordering anything, so both matrix types must have the same
    /// size and layout.
    /// </summary>
    public static Matrix4x4 Convert(this Numerics.Matrix4x4 matrix) =>
        Unsafe.BitCast<Numerics.Matrix4x4, Matrix4x4>(matrix);

    public static System.Drawing.RectangleF Convert(this Rect rect) => new(rect.X, rect.Y, rect.Width, rect.Height);

    /// <summary>
    /// Channels must lie between 0 and 1, as FromArgb throws outside 0 to 255. Fractions are cut:
    /// 0.5 becomes 127.
    /// </summary>
    public static System.Drawing.Color Convert(this DioramaEngine.Color color) =>
        System.Drawing.Color.FromArgb(
            (int)(color.A * 255),
            (int)(color.R * 255),
            (int)(color.G * 255),
            (int)(color.B * 255)
        );
}

/// <summary>
/// Converts between cells and engine vectors. Going to cells loses fractions, so -1.5 becomes -1,
/// not -2.
/// </summary>
public static class DioramaEngineVector2ToInt2ConversionExtension
{
    /// <summary>Cuts both numbers towards zero.</summary>
    public static Int2 FloorToInt2(this Numerics.Vector2 vector) => new((int)vector.X, (int)vector.Y);

    public static Numerics.Vector2 ToDioramaVector2(this Int2 value) => new(value.x, value.y);
}
