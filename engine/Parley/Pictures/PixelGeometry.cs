using System.Globalization;

namespace Parley;

public readonly record struct PixelSize(int X, int Y);

/// <summary>A rectangle in pixels of an advertisement's texture, whose regions count from the bottom left.</summary>
public readonly record struct PixelRect(int X, int Y, int Width, int Height);

public static class PixelGeometry
{
    /// <summary>Reads a rectangle such as "0,0,960,540": the left and the lower edge, then the size.</summary>
    [SceneParser]
    public static PixelRect ParseRect(string text) =>
        text.Split(',') is [var x, var y, var width, var height]
            ? new(Pixels(x), Pixels(y), Pixels(width), Pixels(height))
            : throw new FormatException($"'{text}' is not four numbers");

    static int Pixels(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
