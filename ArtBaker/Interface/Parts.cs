using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>Panels, buttons, bars and signs.</summary>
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
        foreach ((string name, string path) in signs)
            yield return new($"ui/sign/{name}", 64, 64, canvas => Sign(canvas, path));
        yield return new("light/pool", 256, 201, Pool);
        yield return new("light/vignette", 320, 180, Vignette);
        yield return new("light/sun", 320, 180, Sun);
    }

    // Outlines on a 24 x 24 board.
    static readonly (string Name, string Path)[] signs =
    [
        ("close", "M5 8 8 5 12 9 16 5 19 8 15 12 19 16 16 19 12 15 8 19 5 16 9 12Z"),
        ("check", "M4 12.5 7 9.5 10.5 13 17.5 5.5 20.5 8.5 10.5 19Z"),
        ("up", "M12 3 20.5 11.5H15.5V20.5H8.5V11.5H3.5Z"),
        ("plus", "M9.5 4H14.5V9.5H20V14.5H14.5V20H9.5V14.5H4V9.5H9.5Z"),
        (
            "clock",
            "M12 2.5A9.5 9.5 0 1 0 12 21.5 9.5 9.5 0 1 0 12 2.5ZM12 5.5A6.5 6.5 0 1 1 12 18.5 6.5 6.5 0 1 1 12 5.5ZM10.9 7.5H13.1V11.5L16 13.6 14.7 15.4 10.9 12.7Z"
        ),
        (
            "heart",
            "M12 20.5C5 15.5 2.5 12 2.5 8.5A4.9 4.9 0 0 1 12 6.7 4.9 4.9 0 0 1 21.5 8.5C21.5 12 19 15.5 12 20.5Z"
        ),
        ("shield", "M12 2.5 20.5 5.5V11.5C20.5 16.5 17 20 12 21.8 7 20 3.5 16.5 3.5 11.5V5.5Z"),
        ("star", "M12 2.3 14.9 8.5 21.7 9.4 16.7 14.1 18 20.9 12 17.6 6 20.9 7.3 14.1 2.3 9.4 9.1 8.5Z"),
        ("people", "M12 3.2A4.1 4.1 0 1 0 12 11.4 4.1 4.1 0 1 0 12 3.2ZM4 20.5C4 15 7.2 12.8 12 12.8S20 15 20 20.5Z"),
        ("hammer", "M3 8.2 8.2 3H15L12.4 5.6 14 7.2 11.3 9.9 21 19.2 19 21.2 9.5 11.6 7.7 13.3Z"),
        ("moon", "M14.5 2.6A9.6 9.6 0 1 0 21.4 15.4 8 8 0 0 1 14.5 2.6Z"),
        (
            "skull",
            "M12 2.5C6.8 2.5 3.3 6 3.3 10.7 3.3 13.6 4.7 15.6 7 16.8V20.8H17V16.8C19.3 15.6 20.7 13.6 20.7 10.7 20.7 6 17.2 2.5 12 2.5ZM8.4 9A2.1 2.1 0 1 1 8.4 13.2 2.1 2.1 0 1 1 8.4 9ZM15.6 9A2.1 2.1 0 1 1 15.6 13.2 2.1 2.1 0 1 1 15.6 9Z"
        ),
    ];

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

    static void Sign(SKCanvas canvas, string outline)
    {
        canvas.Scale(64 / 24f);
        using SKPath path = SKPath.ParseSvgPathData(outline);
        path.FillType = SKPathFillType.EvenOdd;
        using SKPaint paint = new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 2.2f,
            StrokeJoin = SKStrokeJoin.Round,
            Color = Skin.Ink,
        };
        canvas.DrawPath(path, paint);
        paint.Style = SKPaintStyle.Fill;
        paint.Color = SKColors.White;
        canvas.DrawPath(path, paint);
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
