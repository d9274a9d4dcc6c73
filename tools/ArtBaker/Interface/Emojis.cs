using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>What players tell each other without words: round faces, like buttons that somebody has painted.</summary>
static class Emojis
{
    const int Size = 96;

    static readonly SKColor skin = SKColor.Parse("F6C453");
    static readonly SKColor pale = SKColor.Parse("B9D38C");
    static readonly SKColor tear = SKColor.Parse("6FB7E8");

    public static IEnumerable<Drawing> All() =>
        [
            Face("Hello", Eyes, canvas => Smile(canvas, 15), Hand),
            Face("Thanks", ClosedEyes, canvas => Smile(canvas, 13), canvas => Heart(canvas, 74, 72, 17)),
            Face("Help", Eyes, Frown, canvas => Drop(canvas, 76, 32, 9)),
            Face("Win", Glasses, Grin, canvas => Star(canvas, 48, 13, 13)),
            Face("Love", canvas => Heart(canvas, 33, 41, 11), canvas => Heart(canvas, 63, 41, 11), Grin),
            Face("Laugh", ClosedEyes, Grin, canvas => Drop(canvas, 15, 50, 8), canvas => Drop(canvas, 81, 50, 8)),
            Face("Fright", pale, WideEyes, Gasp),
            Face("Party", Eyes, Grin, PartyHat),
        ];

    static Drawing Face(string name, params Action<SKCanvas>[] features) => Face(name, skin, features);

    static Drawing Face(string name, SKColor color, params Action<SKCanvas>[] features) =>
        new($"figure/emoji/{name}", Size, Size, canvas =>
        {
            Round(canvas, 48, 50, 40, Skin.Ink);
            Round(canvas, 48, 50, 36, Skin.Shade(color, 0.8f));
            Round(canvas, 48, 47.5f, 33.5f, color);
            Round(canvas, 36, 30, 7, Skin.Shade(color, 1.18f));
            foreach (var feature in features)
                feature(canvas);
        });

    static void Eyes(SKCanvas canvas)
    {
        foreach (int x in (int[])[34, 62])
        {
            canvas.DrawOval(x, 42, 5, 7.5f, Fill(Skin.Ink));
            Round(canvas, x + 1.5f, 39, 1.8f, SKColors.White);
        }
    }

    static void WideEyes(SKCanvas canvas)
    {
        foreach (int x in (int[])[33, 63])
        {
            Round(canvas, x, 41, 11.5f, Skin.Ink);
            Round(canvas, x, 41, 9, SKColors.White);
            Round(canvas, x, 42, 3, Skin.Ink);
        }
    }

    static void ClosedEyes(SKCanvas canvas)
    {
        Line(canvas, "M26 44Q33 34 40 44");
        Line(canvas, "M56 44Q63 34 70 44");
    }

    static void Smile(SKCanvas canvas, int depth) => Line(canvas, $"M31 58Q48 {58 + depth} 65 58");

    static void Frown(SKCanvas canvas)
    {
        Line(canvas, "M35 68Q48 56 61 68");
        Line(canvas, "M26 32 38 29");
        Line(canvas, "M70 32 58 29");
    }

    static void Grin(SKCanvas canvas)
    {
        Shape(canvas, "M29 55H67Q65 75 48 75T29 55Z", SKColor.Parse("8E2F2A"));
        Shape(canvas, "M33 57H63L61 63H35Z", SKColors.White, rim: 0);
    }

    static void Gasp(SKCanvas canvas)
    {
        canvas.DrawOval(48, 66, 9, 11, Fill(Skin.Ink));
        canvas.DrawOval(48, 69, 5, 6, Fill(SKColor.Parse("8E2F2A")));
    }

    static void Glasses(SKCanvas canvas)
    {
        Shape(canvas, "M18 34H78V40Q76 52 65 52 54 52 52 41H44Q42 52 31 52 20 52 18 40Z", SKColor.Parse("2B3440"));
        Line(canvas, "M26 39 32 46", SKColor.Parse("8FB4D6"));
        Line(canvas, "M59 39 65 46", SKColor.Parse("8FB4D6"));
    }

    static void Hand(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(14, 76, 68);
        Shape(
            canvas,
            "M64 64V54Q67 50 69 54V50Q73 46 75 50V49Q79 46 81 50V53Q85 51 86 55V70Q84 82 75 82 68 82 64 74L58 66Q60 61 64 64Z",
            Skin.Shade(skin, 1.08f)
        );
        canvas.Restore();
    }

    static void PartyHat(SKCanvas canvas)
    {
        Shape(canvas, "M50 0 74 29Q56 36 36 27Z", Skin.Blue);
        Shape(canvas, "M44 13 60 13 66 20 41 19Z", Skin.Orange, rim: 0);
        Round(canvas, 50, 3.5f, 5, Skin.Ink);
        Round(canvas, 50, 3.5f, 3, SKColors.White);
    }

    static void Heart(SKCanvas canvas, float x, float y, float size) =>
        Shape(
            canvas,
            "M0 1C-1.4 0 -1.1 -0.9 -0.55 -0.9 -0.2 -0.9 0 -0.6 0 -0.45 0 -0.6 0.2 -0.9 0.55 -0.9 1.1 -0.9 1.4 0 0 1Z",
            Skin.Red,
            SKMatrix.CreateScaleTranslation(size, size, x, y)
        );

    static void Drop(SKCanvas canvas, float x, float y, float size) =>
        Shape(
            canvas,
            "M0 -1.2C0.9 0 0.8 1 0 1S-0.9 0 0 -1.2Z",
            tear,
            SKMatrix.CreateScaleTranslation(size, size, x, y)
        );

    static void Star(SKCanvas canvas, float x, float y, float size) =>
        Shape(
            canvas,
            "M0 -1 0.29 -0.4 0.95 -0.31 0.48 0.15 0.59 0.81 0 0.5 -0.59 0.81 -0.48 0.15 -0.95 -0.31 -0.29 -0.4Z",
            SKColor.Parse("FFE38A"),
            SKMatrix.CreateScaleTranslation(size, size, x, y)
        );

    static void Line(SKCanvas canvas, string path, SKColor? color = null)
    {
        using SKPath line = SKPath.ParseSvgPathData(path);
        using SKPaint paint = Fill(color ?? Skin.Ink);
        (paint.Style, paint.StrokeWidth, paint.StrokeCap) = (SKPaintStyle.Stroke, 4.5f, SKStrokeCap.Round);
        canvas.DrawPath(line, paint);
    }

    static void Shape(SKCanvas canvas, string path, SKColor color, SKMatrix? place = null, float rim = 4)
    {
        using SKPath shape = SKPath.ParseSvgPathData(path);
        shape.Transform(place ?? SKMatrix.Identity);
        using SKPaint paint = Fill(Skin.Ink);
        (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, rim, SKStrokeJoin.Round);
        if (rim > 0)
            canvas.DrawPath(shape, paint);
        (paint.Style, paint.Color) = (SKPaintStyle.Fill, color);
        canvas.DrawPath(shape, paint);
    }

    static void Round(SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        using SKPaint paint = Fill(color);
        canvas.DrawCircle(x, y, radius, paint);
    }

    static SKPaint Fill(SKColor color) => new() { IsAntialias = true, Color = color };
}
