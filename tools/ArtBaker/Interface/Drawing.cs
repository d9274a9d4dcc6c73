using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>A flat picture, measured in units of the 1280 x 720 base. The client may stretch it between its borders.</summary>
sealed record Drawing(string Name, int Width, int Height, Action<SKCanvas> Draw, int Border = 0) : Artwork(Name)
{
    /// <summary>Where the pivot lies, as shares of width and height.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    public override Layers Make(Studio studio)
    {
        float density = View.Density(IsOnBoard(Name));
        (int width, int height) = ((int)MathF.Ceiling(Width * density), (int)MathF.Ceiling(Height * density));
        using SKBitmap bitmap = new(Picture.Format(width, height));
        using SKCanvas canvas = new(bitmap);
        canvas.Clear();
        canvas.Scale(width / (float)Width, height / (float)Height);
        Draw(canvas);
        return new(
            new(width, height, Pivot * new Vector2(width, height), bitmap.Bytes) { Border = (int)(Border * density) }
        );
    }
}
