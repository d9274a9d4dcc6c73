using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>
/// Five nights of the road on the map of nights. Any stretch fits beside any other: near its sides all of them are alike.
/// </summary>
static class MapPicture
{
    public const int Width = 800,
        Height = 480;

    const float Shared = 290;
    const uint Lamp = 0xFFFFB466;

    static readonly SKColor dusk = new(0xFF7E8EC8);

    // The places of the five nights, as the layout has them: from the middle and upwards.
    static readonly Vector2[] nights = [new(-320, 0), new(-160, 70), new(0, 30), new(160, -60), new(320, -70)];

    readonly record struct Thing(string Name, Vector2 Place, float Size);

    public static void Draw(Stage stage, int kind, params (string Name, float X, float Y, float Size)[] sights)
    {
        stage.Canvas.Translate(Width / 2f, Height / 2f);
        Ground(stage);
        Road(stage);

        List<Thing> things = [.. sights.Select(sight => new Thing(sight.Name, new(sight.X, -sight.Y), sight.Size))];
        int sightCount = things.Count;
        Grow(things, things[..sightCount], new Dice(70), isShared: true);
        Grow(things, things[..sightCount], new Dice(71 + kind), isShared: false);
        using SKPaint soft = new() { Color = SKColors.White.WithAlpha(170) };
        foreach (Thing thing in things.Where(thing => stage.Has(thing.Name + "~shadow")))
            Repeat(thing.Place, place => stage.Draw(thing.Name + "~shadow", place.X, place.Y, thing.Size, soft));
        foreach (Thing thing in things.OrderBy(thing => thing.Place.Y))
            Repeat(thing.Place, place => stage.Draw(thing.Name, place.X, place.Y, thing.Size));
        Darken(stage, things[..sightCount]);
    }

    static void Ground(Stage stage)
    {
        const int across = 5;
        float scale = Width / across / MathF.Abs(View.Project(new(4, -4, 0)).X);
        for (int sum = -16; sum <= 16; sum++)
        for (int side = -across - 2; side <= across + 2; side++)
        {
            if ((sum + side) % 2 != 0)
                continue;
            Vector2 place = View.Project(new((sum + side) * 2, (sum - side) * 2, 0)) * scale;
            int tile = (int)(3.99f * Noise.Hash((side + 10 * across) % (2 * across), sum, 5));
            stage.Draw($"terrain/grass/{tile}", place.X, place.Y, scale * View.PixelsPerCell / View.UnitsPerCell);
        }
        Dice dice = new(72);
        for (int i = 0; i < 44; i++)
        {
            string patch = $"terrain/patch/{dice.Pick("dark", "dark", "light", "dry")}/{dice.Below(4)}";
            Vector2 place = new(dice.Between(-400, 400), dice.Between(-250, 250));
            Repeat(place, at => stage.Draw(patch, at.X, at.Y, 0.9f));
        }
    }

    static void Road(Stage stage)
    {
        using SKPathBuilder line = new();
        line.MoveTo(Way(-1.5f).X, Way(-1.5f).Y);
        for (float at = -1.5f; at <= 6.5f; at += 0.05f)
            line.LineTo(Way(at).X, Way(at).Y);
        using SKPath path = line.Detach();
        using SKPaint paint = new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        foreach (
            (float width, uint colour, float blur) in ((float, uint, float)[])
                [(58, 0x70402E1C, 5), (46, 0xFF8F7049, 2.5f), (30, 0x60B08C5E, 5)]
        )
        {
            (paint.StrokeWidth, paint.Color) = (width, new(colour));
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            stage.Canvas.DrawPath(path, paint);
        }
        Dice dice = new(73);
        for (int i = 0; i < 40; i++)
        {
            Vector2 place = Way(dice.Between(0, 5)) + new Vector2(dice.Between(-8, 8), dice.Between(-22, 22));
            string name = $"terrain/{dice.Pick("pebbles", "pebbles", "tuft", "straw")}/{dice.Below(4)}";
            Repeat(place, at => stage.Draw(name, at.X, at.Y, 0.45f));
        }
    }

    /// <summary>The woods leave the road free, and a clearing around each night for its number and stars.</summary>
    static void Grow(List<Thing> things, List<Thing> sights, Dice dice, bool isShared)
    {
        for (int i = 0; i < 900; i++)
        {
            Vector2 place = new(dice.Between(-400, 400), dice.Between(-235, 310));
            float size = dice.Between(0.62f, 0.82f);
            (float roll, int kind) = (dice.Next(), 1 + dice.Below(3));
            bool isTree = roll < 0.8f;
            if (
                MathF.Abs(place.X) > Shared != isShared
                || AwayFromRoad(place) < (isTree ? 74 : 44)
                || sights.Exists(sight => Hides(sight, place))
                || things.Exists(other => Vector2.Distance(other.Place, place) < (isTree ? 44 : 34))
            )
                continue;
            string name = roll switch
            {
                < 0.42f => $"building/TreeFinBig/{kind}",
                < 0.6f => $"building/TreeFinSmall/{kind}",
                < 0.74f => $"building/Tree0{kind}",
                < 0.8f => $"building/TreeDead0{kind}",
                < 0.88f => $"building/Bush/{kind}",
                < 0.92f => $"building/Stone0{kind}",
                _ => $"terrain/tuft/{kind}",
            };
            things.Add(new(name, place, size));
        }
    }

    /// <summary>A tree hides what stands close behind it.</summary>
    static bool Hides(Thing sight, Vector2 place) =>
        MathF.Abs(place.X - sight.Place.X) < 76 && place.Y - sight.Place.Y is > -50 and < 120;

    static void Darken(Stage stage, List<Thing> sights)
    {
        using SKPaint multiply = new() { BlendMode = SKBlendMode.Modulate };
        using SKPaint lamp = new()
        {
            BlendMode = SKBlendMode.Plus,
            ColorFilter = SKColorFilter.CreateBlendMode(new(Lamp), SKBlendMode.Modulate),
        };
        stage.Canvas.SaveLayer(multiply);
        stage.Canvas.Clear(dusk);
        foreach (Thing sight in sights.Where(sight => sight.Name is "building/Campfire" or "building/Lantern"))
            stage.Draw("light/pool", sight.Place.X, sight.Place.Y, 260 / stage.Bounds("light/pool").Width, lamp);
        stage.Canvas.Restore();
    }

    /// <summary>The road at a night, or between two. It goes on into the next stretch.</summary>
    static Vector2 Way(float night)
    {
        int before = (int)MathF.Floor(night);
        return CatmullRom(Night(before - 1), Night(before), Night(before + 1), Night(before + 2), night - before);

        static Vector2 Night(int number)
        {
            int stretch = (int)MathF.Floor(number / 5f);
            Vector2 place = nights[number - 5 * stretch];
            return new(place.X + stretch * Width, -place.Y);
        }
    }

    static Vector2 CatmullRom(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    static float AwayFromRoad(Vector2 place)
    {
        float nearest = float.MaxValue;
        for (float at = -1; at <= 6; at += 0.1f)
            nearest = MathF.Min(nearest, Vector2.Distance(Way(at), place));
        return nearest;
    }

    /// <summary>
    /// Draws something that crosses a side of the picture on both sides, so that it continues in the next stretch.
    /// </summary>
    static void Repeat(Vector2 place, Action<Vector2> draw)
    {
        foreach (int side in (int[])[-Width, 0, Width])
            draw(place with { X = place.X + side });
    }
}
