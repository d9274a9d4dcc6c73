using SkiaSharp;

namespace Wrenfield.Dunmarrow.ArtBaker.Scenes;

/// <summary>
/// A village on the board, drawn in the order the game uses: ground, shadows, bodies from back to front;
/// at night the darkness with its pools of light, then everything that shines.
/// </summary>
sealed class Village(Stage stage, Vector2 focus, float zoom)
{
    const int Size = 18;

    static readonly SKColor night = new(0xFF273A74),
        mist = new(0xFF040A1E);

    readonly record struct Thing(string Name, Vector3 Place, bool Shines)
    {
        public float Depth { get; init; } = Place.X + Place.Y;
    }

    readonly record struct Glow(Vector3 Place, float Size, SKColor Colour);

    readonly List<Thing> things = [];
    readonly List<Glow> glows = [];
    readonly bool[,] taken = new bool[64, 64];

    /// <summary>Puts a sprite on the board. Effects that shine are drawn above the darkness.</summary>
    public void Put(string name, float x, float y, float height = 0, bool shines = false) =>
        things.Add(new(name, new(x, y, height), shines));

    /// <summary>A building with its yard; x and y are the middle of its cells.</summary>
    public void Build(string name, float x, float y, int cells)
    {
        Put($"terrain/yard/{cells}", x, y);
        Put(name, x, y);
        Take(x - cells / 2f - 0.5f, y - cells / 2f - 0.5f, cells + 1, cells + 1);
    }

    /// <summary>Puts sprites, in turn, on all anchors of a kind, sorted just in front of their buildings.</summary>
    public void Fill(string kind, params string[] names)
    {
        int turn = 0;
        foreach (Thing thing in things.ToArray())
        foreach (Anchor anchor in stage.Anchors(thing.Name).Where(anchor => anchor.Kind == kind))
            things.Add(
                new(names[turn++ % names.Length], thing.Place + anchor.Position, false) { Depth = thing.Depth - 0.01f }
            );
    }

    public void Shine(float x, float y, float size, uint colour, float height = 0) =>
        glows.Add(new(new(x, y, height), size, new(colour)));

    /// <summary>The place of a board point on the picture.</summary>
    public SKPoint Point(float x, float y, float height = 0)
    {
        Vector2 pixel =
            View.Project(new(x - focus.X, y - focus.Y, height)) * (zoom * View.UnitsPerCell / View.PixelsPerCell);
        return new(640 + pixel.X, 360 + pixel.Y);
    }

    public void Settle(string home = "building/MainBuilding/3")
    {
        Paths();
        Build(home, 9.6f, 9.8f, 5);
        Build("building/Warehouse/3", 2.1f, 8.4f, 3);
        Build("building/Lumbermill/3", 2.1f, 12.2f, 3);
        Build("building/Cellar/3", 8.5f, 2.1f, 3);
        Build("building/PlantCorn/3-grown", 12.1f, 2.1f, 3);
        Build("building/PlantPumpkin", 15.7f, 2.1f, 3);
        Build("building/AmmoFactory/2", 15.7f, 8.1f, 3);
        Build("building/Quarry/2", 15.6f, 12.1f, 3);
        Build("building/construction/3", 2.2f, 15.9f, 3);
        Build("building/Sickbay/2", 8.0f, 15.7f, 3);
        Build("building/Bunker/2", 12.4f, 16.4f, 2);
        Build("building/Tower/2", 1.5f, 1.5f, 2);
        Build("building/Well", 3.1f, 3.2f, 1);
        Put("terrain/pond", -5.2f, 13.5f);
        Take(-8, 11, 6, 6);
        foreach (
            (string name, float x, float y) in ((string, float, float)[])
                [
                    ("prop/crates", 3.2f, 6.4f),
                    ("prop/barrels", 12.9f, 7.0f),
                    ("prop/sacks", 10.4f, 3.8f),
                    ("prop/bench", 7.1f, 6.7f),
                    ("building/Campfire", 8.4f, 6.4f),
                    ("building/Lantern", 6.4f, 3.8f),
                    ("building/Lantern", 3.8f, 6.3f),
                    ("building/Lantern", 13.4f, 6.2f),
                    ("building/Lantern", 3.8f, 10.3f),
                    ("building/Lantern", 6.4f, 11.8f),
                    ("building/Lantern", 10.6f, 14.2f),
                    ("building/Lantern", 13.6f, 13.8f),
                    ("building/Woodstack", 4.0f, 14.1f),
                    ("prop/sign", 6.5f, -1.4f),
                    ("prop/tyres", 0.9f, 3.6f),
                    ("prop/crate", 11.0f, 6.6f),
                    ("prop/sandbags", 2.9f, 0.8f),
                    ("prop/sandbags", 14.5f, 17.1f),
                    ("prop/crates", 14.3f, 15.6f),
                    ("prop/laundry", 13.2f, 10.2f),
                    ("building/Bus", 17.0f, -3.6f),
                    ("building/Wreck/1", -2.6f, 6.5f),
                    ("building/Wreck/2", 9.6f, -3.0f),
                    ("building/Wreck/2", 10.2f, 21.3f),
                    ("building/Wreck/1", 21.6f, 11.4f),
                    ("building/Stump", -1.9f, 2.4f),
                    ("building/Stump", 2.0f, -2.6f),
                    ("building/Stump", 12.9f, -1.9f),
                    ("building/Stump", -2.2f, 9.8f),
                    ("building/Stump", 14.4f, 20.6f),
                    ("building/Log01", -3.4f, 4.0f),
                    ("building/Log02", 12.4f, -3.4f),
                ]
        )
        {
            Put(name, x, y);
            Take(x - 0.5f, y - 0.5f, 1, 1);
        }
        Fences();
        Wild();
    }

    /// <summary>Two crossing paths; the gate stands where one of them leaves the village.</summary>
    void Paths()
    {
        for (int i = -8; i < Size / 2; i++)
        {
            Path(5, 2 * i + 1, i == 2 ? 15 : 10);
            if (i >= 0 && i != 2)
                Path(
                    2 * i + 1,
                    5,
                    i == 0 ? 1
                        : i == Size / 2 - 1 ? 4
                        : 5
                );
        }

        void Path(int x, int y, int exits)
        {
            Put($"terrain/path/{exits}", x, y);
            Take(x - 1, y - 1, 2, 2);
        }
    }

    void Fences()
    {
        for (int i = 0; i < Size; i++)
        {
            float at = i + 0.5f;
            Put("building/Fence/1/y", 0, at);
            Put("building/Fence/1/y", Size, at);
            Put("building/Fence/1/x", at, Size);
            if (i is < 4 or > 5)
                Put("building/Fence/1/x", at, 0);
        }
        Put("building/Gate/1/x", 5, 0);
    }

    /// <summary>Woods around the clearing, and small plants wherever nothing stands.</summary>
    void Wild()
    {
        Dice dice = new(900);
        for (int i = 0; i < 1500; i++)
        {
            (float x, float y) = (dice.Between(-14, 32), dice.Between(-14, 32));
            float away = MathF.Max(MathF.Abs(x - Size / 2f), MathF.Abs(y - Size / 2f)) - Size / 2f;
            float wood = Noise.Cloud(x * 0.25f + 40, y * 0.25f + 40, 256, 901) + 0.05f * away;
            if (away < 4.2f || wood < 0.7f || Taken(x, y, 0))
                continue;
            int kind = 1 + dice.Below(3);
            Put(
                dice.Next() switch
                {
                    < 0.44f => $"building/TreeFinBig/{kind}",
                    < 0.62f => $"building/TreeFinSmall/{kind}",
                    < 0.80f => $"building/Tree0{kind}",
                    < 0.86f => $"building/TreeAutumn0{kind}",
                    < 0.89f => $"building/TreeDead0{kind}",
                    < 0.93f => $"building/Stone0{1 + dice.Below(6)}",
                    _ => $"building/Bush/{kind}",
                },
                x,
                y
            );
            Take(x - 0.5f, y - 0.5f, 1, 1);
        }
        for (int i = 0; i < 1500; i++)
        {
            (float x, float y) = (dice.Between(-14, 32), dice.Between(-14, 32));
            if (Taken(x, y, 0) || Noise.Cloud(x * 0.5f + 40, y * 0.5f + 40, 256, 902) < 0.42f)
                continue;
            int kind = dice.Below(4);
            Put(
                dice.Next() switch
                {
                    < 0.62f => $"terrain/tuft/{kind}",
                    < 0.8f => $"terrain/straw/{kind}",
                    < 0.93f => $"terrain/flower/{kind}",
                    _ => $"terrain/pebbles/{kind}",
                },
                x,
                y
            );
        }
    }

    public void Draw(bool dark)
    {
        stage.Canvas.Clear(SKColors.Black);
        Ground();
        using SKPaint add = new() { BlendMode = SKBlendMode.Plus };
        using SKPaint soft = new() { Color = SKColors.White.WithAlpha((byte)(dark ? 150 : 225)) };
        foreach (Thing thing in things.Where(thing => thing.Place.Z == 0 && stage.Has(thing.Name + "~shadow")))
            Draw(thing, "~shadow", soft);
        IEnumerable<Thing> sorted = [.. things.Where(thing => !IsFlat(thing)).OrderByDescending(thing => thing.Depth)];
        foreach (Thing thing in sorted.Where(thing => !thing.Shines))
            Draw(thing, "");
        if (dark)
            Darken(sorted);
        else
            stage.Panel("light/sun", 0, 0, 1280, 720, add);
        foreach (Thing thing in sorted.Where(thing => thing.Shines))
            Draw(thing, "");
        stage.Panel("light/vignette", 0, 0, 1280, 720);
    }

    void Ground()
    {
        const int tile = 4;
        for (int sum = 16; sum >= -10; sum--)
        for (int i = -8; i <= 12; i++)
            if (sum - i is >= -8 and <= 12)
                Draw(
                    new(
                        $"terrain/grass/{(int)(3.99f * Noise.Hash(i, sum, 5))}",
                        new((i + 0.5f) * tile, (sum - i + 0.5f) * tile, 0),
                        false
                    ),
                    ""
                );
        Dice dice = new(77);
        for (int i = 0; i < 190; i++)
            Draw(
                new(
                    $"terrain/patch/{dice.Pick("dark", "dark", "light", "dry", "earth")}/{dice.Below(4)}",
                    new(dice.Between(-16, 32), dice.Between(-16, 32), 0),
                    false
                ),
                ""
            );
        foreach (Thing thing in things.Where(IsFlat))
            Draw(thing, "");
    }

    void Darken(IEnumerable<Thing> sorted)
    {
        using SKPaint multiply = new() { BlendMode = SKBlendMode.Modulate };
        stage.Canvas.SaveLayer(multiply);
        stage.Canvas.Clear(night);
        foreach (Glow glow in glows)
        {
            using SKPaint paint = new()
            {
                BlendMode = SKBlendMode.Plus,
                ColorFilter = SKColorFilter.CreateBlendMode(glow.Colour, SKBlendMode.Modulate),
            };
            Pool(glow, 1, paint);
        }
        stage.Canvas.Restore();

        stage.Canvas.DrawColor(mist, SKBlendMode.Plus);

        // A breath of haze around each light.
        foreach (Glow glow in glows)
        {
            using SKPaint haze = new()
            {
                BlendMode = SKBlendMode.Plus,
                Color = SKColors.White.WithAlpha(34),
                ColorFilter = SKColorFilter.CreateBlendMode(glow.Colour, SKBlendMode.Modulate),
            };
            Pool(glow, 0.75f, haze);
        }

        // Bodies hide the light of what stands behind them.
        using SKPaint add = new() { BlendMode = SKBlendMode.Plus },
            hide = new() { BlendMode = SKBlendMode.DstOut };
        stage.Canvas.SaveLayer(add);
        foreach (Thing thing in sorted.Where(thing => !thing.Shines))
        {
            Draw(thing, "", hide);
            if (stage.Has(thing.Name + "~light"))
                Draw(thing, "~light", add);
        }
        stage.Canvas.Restore();
    }

    void Pool(Glow glow, float share, SKPaint paint)
    {
        SKPoint point = Point(glow.Place.X, glow.Place.Y, glow.Place.Z);
        stage.Draw(
            "light/pool",
            point.X,
            point.Y,
            share * zoom * glow.Size * View.UnitsPerCell * 2 / stage.Bounds("light/pool").Width,
            paint
        );
    }

    void Draw(Thing thing, string layer, SKPaint? paint = null)
    {
        SKPoint point = Point(thing.Place.X, thing.Place.Y, thing.Place.Z);
        if (point.X is > -400 and < 1680 && point.Y is > -300 and < 1100)
            stage.Draw(thing.Name + layer, point.X, point.Y, zoom, paint);
    }

    static bool IsFlat(Thing thing) => thing.Name.Split('/') is ["terrain", "yard" or "path" or "pond", ..];

    void Take(float x, float y, int width, int depth)
    {
        for (int i = 0; i < width; i++)
        for (int j = 0; j < depth; j++)
            taken[Index(x + i + 0.5f), Index(y + j + 0.5f)] = true;
    }

    bool Taken(float x, float y, int around)
    {
        for (int i = -around; i <= around; i++)
        for (int j = -around; j <= around; j++)
            if (taken[Index(x + i), Index(y + j)])
                return true;
        return false;
    }

    static int Index(float cell) => Math.Clamp((int)MathF.Floor(cell) + 20, 0, 63);
}
