using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>The colours and the few strokes that all interface parts share: riveted slate, warm paper, fat buttons.</summary>
static class Skin
{
    public static readonly SKColor Ink = new(0xFF161A21);
    public static readonly SKColor Slate = new(0xFF33414F);
    public static readonly SKColor SlateDark = new(0xFF222C37);
    public static readonly SKColor Paper = new(0xFFF0E0BF);
    public static readonly SKColor PaperDark = new(0xFFD9C195);
    public static readonly SKColor Green = new(0xFF6FB23C);
    public static readonly SKColor Orange = new(0xFFF09A32);
    public static readonly SKColor Blue = new(0xFF3F8FC6);
    public static readonly SKColor Red = new(0xFFD2503C);
    public static readonly SKColor Grey = new(0xFF7C8791);

    public static readonly (string Rarity, SKColor Colour)[] Rarities =
    [
        ("Trash", Grey),
        ("Common", PaperDark),
        ("Valuable", Green),
        ("Rare", Blue),
        ("Luxurios", new(0xFF9A78B4)),
        ("Supreme", Orange),
        ("Experimental", Red),
    ];

    /// <summary>A filled shape with a dark rim.</summary>
    public static void Plate(SKCanvas canvas, SKRect bounds, float radius, SKColor top, SKColor bottom, float rim = 3)
    {
        using SKPaint paint = new() { IsAntialias = true, Color = Ink };
        canvas.DrawRoundRect(bounds, radius, radius, paint);
        bounds.Inflate(-rim, -rim);
        using SKShader shader = SKShader.CreateLinearGradient(
            new(0, bounds.Top),
            new(0, bounds.Bottom),
            [top, bottom],
            SKShaderTileMode.Clamp
        );
        paint.Shader = shader;
        canvas.DrawRoundRect(bounds, radius - rim, radius - rim, paint);
    }

    public static SKColor Shade(SKColor colour, float factor)
    {
        byte Part(byte value) => (byte)Math.Clamp(value * factor, 0, 255);
        return new(Part(colour.Red), Part(colour.Green), Part(colour.Blue), colour.Alpha);
    }
}
