using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>Panels, buttons, bars, frames and light.</summary>
static class Parts
{
    public static IEnumerable<Drawing> All()
    {
        yield return new("ui/panel", 96, 96, Panel, 28);
        yield return new(
            "ui/paper",
            64,
            64,
            canvas => Skin.Plate(canvas, new(0, 0, 64, 64), 12, Skin.Paper, Skin.PaperDark, 2),
            18
        );
        yield return new("ui/slot", 64, 64, Slot, 18);
        yield return new("ui/header", 96, 56, Header, 24);
        yield return new(
            "ui/chip",
            64,
            40,
            canvas =>
                Skin.Plate(canvas, new(0, 0, 64, 40), 20, Skin.SlateDark.WithAlpha(230), Skin.Slate.WithAlpha(230), 2),
            19
        );
        yield return new(
            "ui/bar",
            40,
            20,
            canvas => Skin.Plate(canvas, new(0, 0, 40, 20), 10, Skin.Ink, Skin.SlateDark, 2),
            10
        );
        foreach (
            (string name, SKColor colour) in ((string, SKColor)[])
                [
                    ("green", Skin.Green),
                    ("orange", Skin.Orange),
                    ("blue", Skin.Blue),
                    ("red", Skin.Red),
                    ("grey", Skin.Grey),
                ]
        )
        {
            yield return new($"ui/button/{name}", 80, 64, canvas => Button(canvas, colour, 0), 22);
            yield return new(
                $"ui/button/{name}-down",
                80,
                64,
                canvas => Button(canvas, Skin.Shade(colour, 0.88f), 4),
                22
            );
            yield return new($"ui/bar/{name}", 32, 14, canvas => Fill(canvas, colour), 7);
            yield return new($"ui/badge/{name}", 44, 44, canvas => Badge(canvas, colour));
        }
        foreach ((string rarity, SKColor colour) in Skin.Rarities)
            yield return new($"ui/frame/{rarity}", 64, 64, canvas => Frame(canvas, colour), 18);
        yield return new("ui/stamp", 64, 64, canvas => Frame(canvas, SKColors.White), 18);
        yield return new("ui/glow", 80, 80, Glow, 30);
        yield return new("ui/rays", 160, 160, Rays);
        yield return new("light/pool", 256, 201, Pool);
        yield return new("light/vignette", 320, 180, Vignette);
        yield return new("light/sun", 320, 180, Sun);
    }

    static void Panel(SKCanvas canvas)
    {
        Skin.Plate(canvas, new(0, 0, 96, 96), 18, Skin.Grey, Skin.Slate, 3);
        Skin.Plate(canvas, new(8, 8, 88, 88), 12, Skin.Slate, Skin.SlateDark, 2);
        using SKPaint rivet = new() { IsAntialias = true };
        foreach ((int x, int y) in ((int, int)[])[(13, 13), (83, 13), (13, 83), (83, 83)])
        {
            rivet.Color = Skin.Ink;
            canvas.DrawCircle(x, y, 4.5f, rivet);
            rivet.Color = Skin.PaperDark;
            canvas.DrawCircle(x, y - 0.6f, 3.2f, rivet);
        }
    }

    static void Slot(SKCanvas canvas)
    {
        Skin.Plate(canvas, new(0, 0, 64, 64), 12, Skin.SlateDark, Skin.Shade(Skin.Slate, 0.85f), 2);
        using SKPaint line = new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 1.5f,
            Color = Skin.Grey.WithAlpha(110),
        };
        canvas.DrawRoundRect(new(3.5f, 3.5f, 60.5f, 60.5f), 9, 9, line);
    }

    static void Header(SKCanvas canvas)
    {
        Skin.Plate(canvas, new(0, 0, 96, 56), 14, Skin.Shade(Skin.Orange, 1.1f), Skin.Shade(Skin.Orange, 0.82f));
        Shine(canvas, new(6, 5, 90, 22), 9, 60);
    }

    static void Button(SKCanvas canvas, SKColor colour, float pressed)
    {
        Skin.Plate(canvas, new(0, pressed, 80, 64), 16, Skin.Shade(colour, 0.62f), Skin.Shade(colour, 0.52f));
        using SKPaint face = new() { IsAntialias = true };
        using SKShader shader = SKShader.CreateLinearGradient(
            new(0, 0),
            new(0, 56),
            [Skin.Shade(colour, 1.16f), colour],
            SKShaderTileMode.Clamp
        );
        face.Shader = shader;
        canvas.DrawRoundRect(new(3, 3 + pressed, 77, 55 + pressed * 0.6f), 13, 13, face);
        Shine(canvas, new(7, 6 + pressed, 73, 27 + pressed), 10, 70);
    }

    static void Fill(SKCanvas canvas, SKColor colour)
    {
        using SKPaint paint = new() { IsAntialias = true, Color = colour };
        canvas.DrawRoundRect(new(0, 0, 32, 14), 7, 7, paint);
        Shine(canvas, new(3, 2, 29, 6), 2, 90);
    }

    static void Badge(SKCanvas canvas, SKColor colour)
    {
        using SKPaint paint = new() { IsAntialias = true, Color = Skin.Ink };
        canvas.DrawCircle(22, 22, 22, paint);
        paint.Color = SKColors.White;
        canvas.DrawCircle(22, 22, 19.5f, paint);
        paint.Color = colour;
        canvas.DrawCircle(22, 22, 17, paint);
        Shine(canvas, new(10, 7, 34, 21), 8, 60);
    }

    static void Shine(SKCanvas canvas, SKRect bounds, float radius, byte strength)
    {
        using SKPaint paint = new() { IsAntialias = true, Color = SKColors.White.WithAlpha(strength) };
        canvas.DrawRoundRect(bounds, radius, radius, paint);
    }

    static void Frame(SKCanvas canvas, SKColor colour)
    {
        using SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
        foreach ((SKColor paint, float width) in ((SKColor, float)[])[(Skin.Ink, 7), (colour, 4)])
        {
            (line.Color, line.StrokeWidth) = (paint, width);
            canvas.DrawRoundRect(new(3.5f, 3.5f, 60.5f, 60.5f), 10, 10, line);
        }
    }

    /// <summary>A soft white rim around whatever the player should press next.</summary>
    static void Glow(SKCanvas canvas)
    {
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Solid, 3.5f);
        using SKPaint line = new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 4,
            Color = SKColors.White,
            MaskFilter = blur,
        };
        canvas.DrawRoundRect(new(11, 11, 69, 69), 15, 15, line);
    }

    /// <summary>White rays that turn behind a reward.</summary>
    static void Rays(SKCanvas canvas)
    {
        using SKShader fade = SKShader.CreateRadialGradient(
            new(80, 80),
            80,
            [SKColors.White, SKColors.White.WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using SKPaint paint = new() { IsAntialias = true, Shader = fade };
        for (int ray = 0; ray < 12; ray++)
            canvas.DrawArc(new(0, 0, 160, 160), 30 * ray, 15, useCenter: true, paint);
    }

    /// <summary>Darkens the corners of the whole picture.</summary>
    static void Vignette(SKCanvas canvas)
    {
        canvas.Scale(1, 180 / 320f);
        using SKShader shader = SKShader.CreateRadialGradient(
            new(160, 160),
            226,
            [SKColors.Transparent, SKColors.Transparent, new SKColor(0x700A1020)],
            [0, 0.52f, 1],
            SKShaderTileMode.Clamp
        );
        using SKPaint paint = new() { Shader = shader };
        canvas.DrawRect(0, 0, 320, 320, paint);
    }

    /// <summary>Warm air from the side of the sun, added to the whole picture by day.</summary>
    static void Sun(SKCanvas canvas)
    {
        using SKShader shader = SKShader.CreateLinearGradient(
            new(0, 0),
            new(230, 190),
            [new SKColor(0x2CFFC272), new SKColor(0x08FFB060), SKColors.Transparent],
            [0, 0.5f, 1],
            SKShaderTileMode.Clamp
        );
        using SKPaint paint = new() { Shader = shader };
        canvas.DrawRect(0, 0, 320, 180, paint);
    }

    /// <summary>Light on the ground: white, so that the client gives it the colour of the lamp.</summary>
    static void Pool(SKCanvas canvas)
    {
        canvas.Scale(1, 201 / 256f);
        using SKPaint paint = new() { IsAntialias = true };
        byte[] falloff = [255, 200, 128, 66, 24, 5, 0];
        using SKShader shader = SKShader.CreateRadialGradient(
            new(128, 128),
            127,
            [.. falloff.Select(alpha => SKColors.White.WithAlpha(alpha))],
            SKShaderTileMode.Clamp
        );
        paint.Shader = shader;
        canvas.DrawRect(0, 0, 256, 256, paint);
    }
}
