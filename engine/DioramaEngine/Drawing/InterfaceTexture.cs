using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// One texture with the interface's pictures in its left half and the glyphs in its right, so that a whole menu takes a
/// handful of draws.
/// </summary>
public sealed class InterfaceTexture : Texture
{
    const int Half = 2048;
    const int WhiteSize = 8;

    /// <summary>The pixels that the glyph atlas may write to.</summary>
    public static readonly Rect GlyphArea = new(Half, 0, Half, Half - WhiteSize);

    /// <summary>Left of the white block, below the glyphs.</summary>
    public static readonly Rect ClearPlace = new(0.75f, 1 - WhiteSize / 2f / Half, 0, 0);

    public InterfaceTexture()
        : base(2 * Half, Half)
    {
        Name = "interface";
        Filter = TextureFilter.Mipmaps;
        SmallerCopies = GlyphAtlas.SmallerCopies;
        SetPixels(Half, Height - WhiteSize, Half, WhiteSize, new byte[4 * Half * WhiteSize]);
        var block = new Rect(Width - WhiteSize, Height - WhiteSize, WhiteSize, WhiteSize);
        Span<byte> pixels = stackalloc byte[WhiteSize * WhiteSize * 4];
        pixels.Fill(255);
        SetPixels((int)block.X, (int)block.Y, WhiteSize, WhiteSize, pixels);
        White = new(this, block.Grow(-3), new Vector2(0.5f), pixelsPerUnit: 2) { Name = "white" };
    }

    public static InterfaceTexture Current => EngineHost.Current.Service<InterfaceTexture>();

    /// <summary>A white sprite for areas of plain colour. It is one unit wide in the world.</summary>
    public Sprite White { get; }
}
