using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Interface;

/// <summary>
/// The parts of a clan's banner, which lie on one another. They are white, since each clan dyes them in colours of its
/// own.
/// </summary>
static class Banners
{
    const int Width = 96;
    const int Height = 112;
    const float IconScale = 2.7f;

    const string Cloth = "M9 8H87V82L48 105 9 82Z";

    static readonly string[] patterns =
    [
        "M9 8H30V110H9ZM66 8H87V110H66Z", // two sides
        "M9 38H87V70H9Z", // a band
        "M9 8H36L87 74V110H72L9 30Z", // from corner to corner
        "M37 8H59V40H87V62H59V110H37V62H9V40H37Z", // a cross
        "M9 78 48 40 87 78V100L48 62 9 100Z", // a roof
        "M9 8H87V82L48 105 9 82ZM19 18V76L48 93 77 76V18Z", // a border
    ];

    static readonly string[] icons = ["skull", "star", "shield", "moon", "sword", "sun", "heart", "tower"];

    public static IEnumerable<Drawing> All() =>
        [
            Part("Cloth", canvas => Fill(canvas, Cloth)),
            Part("Rim", Rim),
            .. patterns.Select((outline, index) => Part($"Pattern_{index + 1}", canvas => Fill(canvas, outline))),
            .. icons.Select((sign, index) => Part($"Icon_{index + 1}", canvas => Icon(canvas, sign))),
        ];

    static Drawing Part(string name, Action<SKCanvas> draw) => new($"icon/banner/{name}", Width, Height, draw);

    static void Fill(SKCanvas canvas, string outline)
    {
        using SKPath cloth = SKPath.ParseSvgPathData(Cloth);
        using SKPath path = SKPath.ParseSvgPathData(outline);
        path.FillType = SKPathFillType.EvenOdd;
        canvas.ClipPath(cloth, antialias: true);
        // The cloth has folds: it is a little darker towards the foot and at the right.
        using SKShader folds = SKShader.CreateLinearGradient(
            new(0, 0),
            new(Width, Height),
            [SKColors.White, Skin.Shade(SKColors.White, 0.93f), Skin.Shade(SKColors.White, 0.8f)],
            SKShaderTileMode.Clamp
        );
        using SKPaint paint = new() { IsAntialias = true, Shader = folds };
        canvas.DrawPath(path, paint);
    }

    static void Rim(SKCanvas canvas)
    {
        using SKPath cloth = SKPath.ParseSvgPathData(Cloth);
        using SKPaint paint = new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 5,
            StrokeJoin = SKStrokeJoin.Round,
            Color = Skin.Ink,
        };
        canvas.DrawPath(cloth, paint);
        Skin.Plate(canvas, new(1, 2, Width - 1, 15), 6, Skin.PaperDark, Skin.Shade(Skin.PaperDark, 0.6f));
    }

    static void Icon(SKCanvas canvas, string sign)
    {
        canvas.Translate(Width / 2f - 12 * IconScale, 54 - 12 * IconScale);
        canvas.Scale(IconScale);
        Signs.DrawNamed(canvas, sign);
    }
}
