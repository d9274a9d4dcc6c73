using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>White shapes that the client tints: marks that lie on the board, and the specks of weather.</summary>
static class Marks
{
    public static IEnumerable<Drawing> All() =>
        [
            Flat("cell", 1, canvas => Draw(canvas, Square(0.47f, 0.08f), 255)),
            Flat("grid", 1, canvas => Draw(canvas, Square(0.5f, 0), 0, line: 0.03f)),
            Flat("cross", 1, canvas => Draw(canvas, "M-.34 0H.34M0 -.34V.34", 0, line: 0.13f)),
            Flat("ring", 1, canvas => Draw(canvas, Circle(0.5f), 40, line: 0.07f)),
            Flat("area", 3, canvas => Draw(canvas, Circle(2), 56, line: 0.06f)),
            Flat("shadow", 1, canvas => Soft(canvas, 0.45f, 255)),
            Flat("spot", 1, Spot),
            .. Enumerable
                .Range(1, 5)
                .Select(cells =>
                    Flat($"footprint/{cells}", cells, canvas =>
                        Draw(canvas, Square(cells / 2f, 0.25f), 36, line: 0.08f)
                    )
                ),
            Flat("footprint/4x1", 4, canvas => Draw(canvas, Box(2, 0.5f, 0.25f), 36, line: 0.08f)),
            Flat("footprint/1x4", 4, canvas => Draw(canvas, Box(0.5f, 2, 0.25f), 36, line: 0.08f)),
            new("mark/cone", 128, 224, Cone) { Pivot = new(0, 0.5f) },
            new("mark/arrow", 36, 40, canvas => Draw(canvas, "M12 3H24V19H33L18 37 3 19H12Z", 255, line: 4))
            {
                Pivot = new(0.5f, 1),
            },
            new("effect/rain", 4, 32, Streak),
            new("effect/petal", 12, 20, canvas => Draw(canvas, "M6 19Q-1 9 4 2L6 4 8 2Q13 9 6 19Z", 255)),
            Speck("snow", 8, 255),
            Speck("glow", 32, 255),
            Speck("fog", 128, 110),
        ];

    /// <summary>A drawing in cells around its middle, as the camera sees it on the ground.</summary>
    static Drawing Flat(string name, int cells, Action<SKCanvas> draw)
    {
        Vector2 x = View.Project(Vector3.UnitX) / View.Density(onBoard: true);
        (int width, int height) = (2 * (int)(cells * x.X + 5), 2 * (int)(cells * -x.Y + 5));
        return new($"mark/{name}", width, height, canvas =>
        {
            canvas.Concat(new SKMatrix(x.X, -x.X, width / 2f, x.Y, x.Y, height / 2f, 0, 0, 1));
            draw(canvas);
        });
    }

    static Drawing Speck(string name, int size, byte alpha) => new($"effect/{name}", size, size, canvas =>
        {
            canvas.Translate(size / 2f, size / 2f);
            Soft(canvas, size / 2f, alpha);
        });

    static void Spot(SKCanvas canvas)
    {
        Draw(canvas, Circle(0.48f), 70, line: 0.07f);
        canvas.RotateDegrees(135);
        Draw(canvas, "M0 -.3 .23 -.2V0Q.23 .22 0 .33 -.23 .22 -.23 0V-.2Z", 255);
    }

    /// <summary>A third of a circle, seen from straight above and open to the right.</summary>
    static void Cone(SKCanvas canvas)
    {
        using SKShader shader = SKShader.CreateRadialGradient(
            new(0, 112),
            127,
            [White(20), White(110), White(230)],
            [0, 0.96f, 0.98f],
            SKShaderTileMode.Clamp
        );
        using SKPaint paint = new() { IsAntialias = true, Shader = shader };
        canvas.DrawArc(new(-127, -15, 127, 239), -60, 120, useCenter: true, paint);
    }

    static void Streak(SKCanvas canvas)
    {
        using SKShader shader = SKShader.CreateLinearGradient(
            new(0, 0),
            new(0, 32),
            [White(0), White(220)],
            SKShaderTileMode.Clamp
        );
        using SKPaint paint = new() { IsAntialias = true, Shader = shader };
        canvas.DrawRoundRect(new(1.3f, 0, 2.7f, 31), 1, 1, paint);
    }

    static void Soft(SKCanvas canvas, float radius, byte alpha)
    {
        using SKShader shader = SKShader.CreateRadialGradient(
            default,
            radius,
            [White(alpha), White(alpha * 3 / 4), White(alpha / 4), White(0)],
            SKShaderTileMode.Clamp
        );
        using SKPaint paint = new() { Shader = shader };
        canvas.DrawPaint(paint);
    }

    static void Draw(SKCanvas canvas, string outline, byte fill, float line = 0)
    {
        using SKPath path = SKPath.ParseSvgPathData(outline);
        using SKPaint paint = new()
        {
            IsAntialias = true,
            Color = White(fill),
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(path, paint);
        (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, line, SKColors.White);
        if (line > 0)
            canvas.DrawPath(path, paint);
    }

    static string Circle(float r) => FormattableString.Invariant($"M{r} 0A{r} {r} 0 1 0 {-r} 0A{r} {r} 0 1 0 {r} 0Z");

    static string Square(float half, float corner) => Box(half, half, corner);

    static string Box(float x, float y, float corner)
    {
        (float i, float j) = (x - corner, y - corner);
        return FormattableString.Invariant(
            $"M{-i} {-y}H{i}Q{x} {-y} {x} {-j}V{j}Q{x} {y} {i} {y}H{-i}Q{-x} {y} {-x} {j}V{-j}Q{-x} {-y} {-i} {-y}Z"
        );
    }

    static SKColor White(int alpha) => SKColors.White.WithAlpha((byte)alpha);
}
