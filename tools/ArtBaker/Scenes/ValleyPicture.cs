using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>
/// The map of raids: the valley by night, with the player's lights, the outposts and a place that others have left. The
/// sky above it is left free for the stars.
/// </summary>
static class ValleyPicture
{
    const int Width = 1280,
        Height = 720;
    const uint Lamp = 0xFFFFB466;

    static readonly SKColor night = new(0xFF5A6CA8);

    /// <summary>Where the layout puts its signs, and the clearing around each.</summary>
    static readonly (Vector2 Place, float Radius)[] clearings =
    [
        (new(640, 455), 150),
        (new(250, 405), 100),
        (new(112, 340), 62),
        (new(850, 300), 78),
        (new(1140, 305), 80),
        (new(1010, 415), 125),
    ];

    static readonly Vector2 beacon = new(65, 282);

    static readonly Vector2[] river =
    [
        new(-60, 610),
        new(90, 540),
        new(170, 450),
        new(170, 350),
        new(250, 275),
        new(400, 235),
        new(470, 160),
    ];

    static readonly Thing[] sights =
    [
        new("building/MainBuilding/3", new(640, 460), 0.52f),
        new("building/Tower/2", new(742, 432), 0.5f),
        new("building/Lumbermill/2", new(548, 420), 0.42f),
        new("building/PlantCorn/2-grown", new(650, 540), 0.42f),
        new("building/Lantern", new(575, 510), 0.6f),
        new("building/Lantern", new(712, 512), 0.6f),
        new("building/Campfire", new(628, 512), 0.5f),
        new("landmark/ferry", new(204, 418), 0.46f),
        new("building/Lantern", new(290, 440), 0.6f),
        new("landmark/lighthouse", new(112, 345), 0.42f),
        new("building/Lantern", new(88, 362), 0.4f),
        new("landmark/dam", new(322, 262), 0.3f),
        new("building/Lantern", new(372, 268), 0.35f),
        new("landmark/tannery", new(850, 305), 0.36f),
        new("building/Lantern", new(815, 330), 0.45f),
        new("landmark/saltmine", new(1135, 315), 0.38f),
        new("building/Lantern", new(1110, 340), 0.45f),
        new("building/ruin/5", new(1010, 405), 0.5f),
        new("building/ruin/3", new(1085, 450), 0.45f),
        new("building/Wreck/1", new(940, 455), 0.55f),
        new("building/Tower/1", new(1085, 385), 0.42f),
        new("building/Lantern", new(1000, 465), 0.5f),
    ];

    readonly record struct Thing(string Name, Vector2 Place, float Size);

    public static void Draw(Stage stage)
    {
        using SKPath land = Land();
        stage.Canvas.Save();
        stage.Canvas.ClipPath(land, antialias: true);
        Ground(stage);
        Water(stage);
        stage.Canvas.Restore();

        List<Thing> things = [.. sights, .. Woods()];
        foreach (Thing thing in things.OrderBy(thing => thing.Place.Y))
        {
            if (stage.Has(thing.Name + "~shadow"))
                stage.Draw(thing.Name + "~shadow", thing.Place.X, thing.Place.Y, thing.Size);
            stage.Draw(thing.Name, thing.Place.X, thing.Place.Y, thing.Size);
        }
        Darken(stage);
    }

    /// <summary>The far edge of the valley.</summary>
    static float Ridge(float x) => 215 + 26 * MathF.Sin(x / 210 + 0.6f) + 12 * MathF.Sin(x / 67);

    static SKPath Land()
    {
        using SKPathBuilder line = new();
        line.MoveTo(0, Height);
        for (int x = 0; x <= Width; x += 10)
            line.LineTo(x, Ridge(x));
        line.LineTo(Width, Height);
        line.Close();
        return line.Detach();
    }

    static void Ground(Stage stage)
    {
        const float scale = 0.45f;
        const int reach = 12;
        Dice dice = new(90);
        for (int sum = -reach; sum <= reach; sum++)
        for (int side = -reach; side <= reach; side++)
        {
            if ((sum + side) % 2 != 0)
                continue;
            Vector2 place = View.Project(new((sum + side) * 2, (sum - side) * 2, 0)) * scale;
            stage.Draw(
                $"terrain/grass/{dice.Below(4)}",
                Width / 2f + place.X,
                Height / 2f + place.Y,
                scale * View.PixelsPerCell / View.UnitsPerCell
            );
        }
        for (int i = 0; i < 60; i++)
            stage.Draw(
                $"terrain/patch/{dice.Pick("dark", "dark", "light", "dry")}/{dice.Below(4)}",
                dice.Between(0, Width),
                dice.Between(200, Height),
                0.8f
            );
    }

    static void Water(Stage stage)
    {
        using SKPathBuilder line = new();
        line.MoveTo(river[0].X, river[0].Y);
        for (int i = 1; i + 1 < river.Length; i++)
        {
            Vector2 middle = (river[i] + river[i + 1]) / 2;
            line.QuadTo(river[i].X, river[i].Y, middle.X, middle.Y);
        }
        using SKPath path = line.Detach();
        using SKPaint paint = new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
        };
        foreach (
            (float width, uint colour, float blur) in ((float, uint, float)[])
                [(64, 0x80402E1C, 6), (50, 0xFF3B6C8E, 2), (30, 0xFF5C93B4, 8), (6, 0x90C8E4F0, 3)]
        )
        {
            (paint.StrokeWidth, paint.Color) = (width, new(colour));
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            stage.Canvas.DrawPath(path, paint);
        }
    }

    static List<Thing> Woods()
    {
        List<Thing> trees = [];
        Dice dice = new(91);
        for (int i = 0; i < 2600; i++)
        {
            Vector2 place = new(dice.Between(-20, Width + 20), dice.Between(200, Height + 40));
            // What is farther away is smaller.
            float size = float.Lerp(0.3f, 0.62f, (place.Y - 200) / (Height - 200)) * dice.Between(0.85f, 1.1f);
            int kind = 1 + dice.Below(3);
            string name = dice.Next() switch
            {
                < 0.55f => $"building/TreeFinBig/{kind}",
                < 0.8f => $"building/TreeFinSmall/{kind}",
                < 0.93f => $"building/Tree0{kind}",
                _ => $"building/TreeDead0{kind}",
            };
            if (
                place.Y > Ridge(place.X) + 8
                && AwayFromRiver(place) > 46
                && !Array.Exists(clearings, clearing =>
                    Vector2.Distance((place - clearing.Place) * new Vector2(1, 1.35f), default) < clearing.Radius
                )
                && !trees.Exists(other => Vector2.Distance(other.Place, place) < 58 * size)
            )
                trees.Add(new(name, place, size));
        }
        return trees;
    }

    static float AwayFromRiver(Vector2 place)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i + 1 < river.Length; i++)
        {
            Vector2 along = river[i + 1] - river[i];
            float share = Math.Clamp(Vector2.Dot(place - river[i], along) / along.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(place, river[i] + along * share));
        }
        return nearest;
    }

    /// <summary>Darkens what has been drawn. The sky stays free.</summary>
    static void Darken(Stage stage)
    {
        using SKPaint multiply = new() { BlendMode = SKBlendMode.Modulate };
        using SKPaint lamp = new()
        {
            BlendMode = SKBlendMode.Plus,
            ColorFilter = SKColorFilter.CreateBlendMode(new(Lamp), SKBlendMode.Modulate),
        };
        stage.Canvas.SaveLayer(multiply);
        stage.Canvas.Clear(night);
        foreach (Thing sight in sights.Where(sight => sight.Name is "building/Campfire" or "building/Lantern"))
            Shine(sight.Place, 250);
        Shine(beacon, 130);
        stage.Canvas.Restore();

        void Shine(Vector2 place, float width) =>
            stage.Draw("light/pool", place.X, place.Y, width / stage.Bounds("light/pool").Width, lamp);
    }
}
