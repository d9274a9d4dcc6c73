using SkiaSharp;
using Wrenfield.Dunmarrow.ArtBaker.Interface;
using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>
/// What the survivors paste on the billboards beside the trails: prints in three colours on old paper, with the world's
/// own bodies on them.
/// </summary>
static class Posters
{
    const int Width = 960,
        Height = 540;

    static readonly SKColor paper = Skin.Paper,
        ink = new(0xFF2A272C),
        red = new(0xFF9C4336),
        orange = new(0xFFCC7F36),
        yellow = new(0xFFDDB04C),
        teal = new(0xFF3B7370),
        night = new(0xFF273A74),
        lamp = new(0xFFFFB466);

    // Translations are about as long as the English words, so that both fit beside the picture.
    static readonly Dictionary<string, string> german = new()
    {
        ["HOLD"] = "HALT",
        ["THE FENCE"] = "DEN ZAUN",
        ["A free bed and warm soup for every guard"] = "Ein Bett und warme Suppe für jede Wache",
        ["GROW"] = "BAUT",
        ["MORE CORN"] = "MEHR MAIS",
        ["Seeds at the farm gate. Bring your own sack"] = "Saatgut am Hoftor. Bringt einen Sack mit",
        ["LAMPS ON"] = "LICHT AN",
        ["AFTER DARK"] = "BEI NACHT",
        ["They fear what they can see"] = "Sie fürchten, was sie sehen",
        ["LAST STOP"] = "ENDSTATION",
        ["SWAP MARKET"] = "TAUSCHMARKT",
        ["Wire, boots, good stories. No biters"] = "Draht, Stiefel, Geschichten. Keine Beißer",
    };

    public static IEnumerable<Artwork> All() =>
        [
            .. ForBillboards("", text => text),
            .. ForBillboards(".de", text => german[text]),
            new Poster("picture/poster-guard", EyesOpen, 540, 960),
            new Poster("picture/poster-soup", ShareTheSoup, 512, 512),
        ];

    static IEnumerable<Poster> ForBillboards(string ending, Func<string, string> say) =>
        [
            new($"picture/poster-fence{ending}", stage => HoldTheFence(stage, say)),
            new($"picture/poster-corn{ending}", stage => GrowMore(stage, say)),
            new($"picture/poster-lamps{ending}", stage => KeepTheLampsLit(stage, say)),
            new($"picture/poster-bus{ending}", stage => LastStop(stage, say)),
        ];

    static void HoldTheFence(Stage stage, Func<string, string> say)
    {
        Rays(stage, red, orange, 640, 420);
        for (int i = 0; i < 15; i++)
            stage.Fit("building/Fence/3/x", 20 + i * 66, 470 - i % 2 * 6, 120);
        stage.Fit("figure/Heavy", 505, 300, 330);
        stage.Fit("figure/Sniper", 840, 300, 330);
        stage.Fit("figure/Assault", 670, 300, 400);
        Words(stage, say("HOLD"), 40, 170, 150, paper);
        Words(stage, say("THE FENCE"), 44, 248, 72, yellow);
        Foot(stage, red, say("A free bed and warm soup for every guard"));
    }

    static void GrowMore(Stage stage, Func<string, string> say)
    {
        Rays(stage, yellow, new(0xFFE8C873), 660, 460);
        stage.Fit("building/PlantCorn/4-grown", 690, 262, 500);
        Words(stage, say("GROW"), 44, 180, 150, teal);
        Words(stage, say("MORE CORN"), 48, 262, 74, red);
        stage.Fit("icon/food", 120, 370, 110);
        Foot(stage, teal, say("Seeds at the farm gate. Bring your own sack"));
    }

    static void KeepTheLampsLit(Stage stage, Func<string, string> say)
    {
        stage.Canvas.Clear(night);
        using (
            SKPaint glow = new()
            {
                Shader = SKShader.CreateRadialGradient(
                    new(700, 285),
                    330,
                    [lamp, lamp.WithAlpha(90), lamp.WithAlpha(0)],
                    [0, 0.45f, 1],
                    SKShaderTileMode.Clamp
                ),
            }
        )
            stage.Canvas.DrawPaint(glow);

        // The dead are cut from black paper.
        using SKPaint cut = new() { ColorFilter = SKColorFilter.CreateBlendMode(new(0xFF10162E), SKBlendMode.SrcIn) };
        foreach ((string name, float x, float size) in Crowd())
        {
            SKRect bounds = stage.Bounds(name);
            float scale = size / bounds.Height;
            stage.Draw(name, x - bounds.MidX * scale, 470 - bounds.Bottom * scale, scale, cut);
        }

        Lamp(stage.Canvas, 700, 250);
        Words(stage, say("LAMPS ON"), 44, 160, 112, lamp);
        Words(stage, say("AFTER DARK"), 46, 246, 76, paper);
        Foot(stage, new(0xFF10162E), say("They fear what they can see"));
    }

    /// <summary>A lantern that hangs from its post, cut from paper like those that fear it.</summary>
    static void Lamp(SKCanvas canvas, float x, float y)
    {
        using SKPaint dark = new() { Color = new(0xFF10162E), IsAntialias = true };
        using SKPaint light = new() { Color = new(0xFFFFE9A8), IsAntialias = true };
        canvas.DrawRect(x + 66, y - 90, 18, 300, dark);
        canvas.DrawRect(x - 10, y - 84, 86, 13, dark);
        canvas.DrawRect(x - 3, y - 80, 6, 40, dark);
        using SKPathBuilder roof = new();
        roof.MoveTo(x - 46, y);
        roof.LineTo(x, y - 46);
        roof.LineTo(x + 46, y);
        roof.Close();
        using SKPath hat = roof.Detach();
        canvas.DrawPath(hat, dark);
        canvas.DrawRoundRect(x - 34, y, 68, 82, 8, 8, dark);
        canvas.DrawRoundRect(x - 25, y + 8, 50, 62, 5, 5, light);
        canvas.DrawRect(x - 2.5f, y + 8, 5, 62, dark);
    }

    static void LastStop(Stage stage, Func<string, string> say)
    {
        Rays(stage, teal, new(0xFF4C8B84), 620, 400);
        stage.Fit("building/Bus", 630, 320, 560);
        stage.Fit("prop/crates", 905, 430, 120);
        Words(stage, say("LAST STOP"), 44, 150, 118, yellow);
        Words(stage, say("SWAP MARKET"), 48, 226, 62, paper);
        Foot(stage, ink, say("Wire, boots, good stories. No biters"));
    }

    static void EyesOpen(Stage stage)
    {
        Rays(stage, teal, new(0xFF4C8B84), 270, 620);
        stage.Fit("figure/Sniper", 270, 620, 640);
        Words(stage, "EYES", 44, 170, 170, yellow);
        Words(stage, "OPEN", 44, 300, 160, paper);
    }

    static void ShareTheSoup(Stage stage)
    {
        Rays(stage, orange, yellow, 256, 330);
        stage.Fit("icon/food", 256, 350, 250);
        Words(stage, "SHARE", 44, 130, 112, paper);
        Words(stage, "THE SOUP", 46, 206, 70, red);
    }

    static IEnumerable<(string Name, float X, float Size)> Crowd() =>
        [
            ("figure/Zombie", 330, 200),
            ("figure/Brute", 470, 250),
            ("figure/Camo", 905, 215),
            ("figure/Zombie", 590, 165),
        ];

    /// <summary>Beams from behind the hero, as on every good print.</summary>
    static void Rays(Stage stage, SKColor dark, SKColor light, float x, float y)
    {
        const int beams = 14;
        stage.Canvas.Clear(dark);
        using SKPaint paint = new() { Color = light, IsAntialias = true };
        for (int i = 0; i < beams; i++)
        {
            using SKPathBuilder beam = new();
            beam.MoveTo(x, y);
            foreach (float side in (float[])[-0.25f, 0.25f])
            {
                (float sin, float cos) = MathF.SinCos((i + side) * MathF.Tau / beams);
                beam.LineTo(x + 1200 * cos, y + 1200 * sin);
            }
            using SKPath path = beam.Detach();
            stage.Canvas.DrawPath(path, paint);
        }
    }

    static void Words(Stage stage, string text, float x, float y, float size, SKColor colour) =>
        stage.Text(text, x, y, size, colour, SKTextAlign.Left, rim: size / 22);

    static void Foot(Stage stage, SKColor colour, string text)
    {
        using SKPaint paint = new() { Color = colour };
        stage.Canvas.DrawRect(0, 458, Width, Height - 458, paint);
        stage.Text(text, Width / 2, 512, 38, paper);
    }

    /// <summary>Worn by the weather: pale edges, folds, and a border of the paper it is printed on.</summary>
    static void Wear(Stage stage, int width, int height)
    {
        using SKPaint edge = new()
        {
            Color = paper,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 28,
        };
        stage.Canvas.DrawRect(0, 0, width, height, edge);
        using SKPaint fold = new() { StrokeWidth = 3, Color = SKColors.White.WithAlpha(46) };
        using SKPaint shade = new() { StrokeWidth = 3, Color = SKColors.Black.WithAlpha(40) };
        foreach (float x in (float[])[width / 3f, width * 2 / 3f])
        {
            stage.Canvas.DrawLine(x, 0, x, height, fold);
            stage.Canvas.DrawLine(x + 3, 0, x + 3, height, shade);
        }
        using SKPaint sun = new() { Color = new SKColor(0x24E8D2A0) };
        stage.Canvas.DrawRect(0, 0, width, height, sun);
    }

    sealed record Poster(string Name, Action<Stage> Draw, int Across = Width, int Down = Height) : Artwork(Name)
    {
        public override Layers Make(Studio studio)
        {
            using Stage stage = new(studio, Across, Down, 1);
            Draw(stage);
            Wear(stage, Across, Down);
            return new(stage.ToPicture() with { Scale = View.InterfaceScale });
        }
    }
}
