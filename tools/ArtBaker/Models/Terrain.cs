namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>
/// The ground. Grass tiles of 4 x 4 cells join without seams in any order; soft patches, paths of 2 x 2 cells and
/// yards lie over them. Draw tiles from back to front: blades of grass lean over the tile behind.
/// </summary>
static class Terrain
{
    const int TileSize = 4;
    const int PathSize = 2;

    static readonly (string Name, Paint Paint)[] patches =
    [
        ("dark", Palette.GrassDark),
        ("light", Palette.GrassLight),
        ("dry", Palette.GrassDry),
        ("earth", Palette.Earth),
    ];

    public static IEnumerable<Sprite> All()
    {
        for (int i = 0; i < 4; i++)
        {
            int seed = i;
            yield return new($"terrain/grass/{seed}", Look.Bare, model => Grass(model, seed));
            yield return new($"terrain/tuft/{seed}", Look.Plant, model =>
                Tuft(model, seed, Palette.GrassDark, Palette.GrassLight)
            );
            yield return new($"terrain/straw/{seed}", Look.Plant, model =>
                Tuft(model, seed + 9, Palette.Earth, Palette.GrassDry)
            );
            yield return new($"terrain/flower/{seed}", Look.Plant, model => Flowers(model, seed));
            yield return new($"terrain/pebbles/{seed}", Look.Small, model => Pebbles(model, seed));
            foreach ((string name, Paint paint) in patches)
                yield return new($"terrain/patch/{name}/{seed}", Look.Bare, model => Patch(model, paint, seed));
        }
        yield return new("terrain/pond", Look.Bare, Pond);
        for (int mask = 1; mask < 16; mask++)
        {
            int exits = mask;
            yield return new($"terrain/path/{exits}", Look.Bare, model => Path(model, exits));
        }
        for (int size = 1; size <= 5; size++)
        {
            int cells = size;
            yield return new($"terrain/yard/{cells}", Look.Bare, model => Yard(model, cells));
        }
    }

    static void Grass(Model model, int seed)
    {
        const float half = TileSize / 2f,
            seam = 0.03f;
        model.Field(new(-half - seam), new(half + seam), 112, at =>
        {
            float broad = Noise.Cloud(at.X + half, at.Y + half, TileSize, 1),
                fine = Noise.Cloud(3 * (at.X + half), 3 * (at.Y + half), 3 * TileSize, 2);
            Paint paint = Palette
                .Grass.Mix(Palette.GrassDark, Noise.Step(0.42f, 0.75f, broad) * 0.55f)
                .Mix(Palette.GrassLight, Noise.Step(0.5f, 0.8f, fine) * 0.5f)
                .Mix(Palette.Earth, Noise.Step(0.62f, 0.85f, 1 - fine) * 0.4f);
            return (0.07f * fine, paint);
        });

        Dice dice = new(200 + seed);
        for (int i = 0; i < 230; i++)
        {
            Vector3 foot = new(dice.Between(-half, half), dice.Between(-half, half), 0.02f);
            float size = dice.Between(0.05f, 0.13f);
            Paint low = Palette.GrassDark.Mix(Palette.Grass, 0.55f),
                tip = dice.Pick(Palette.Grass, Palette.GrassLight, Palette.GrassLight, Palette.GrassDry);
            for (int blade = 0; blade < 3; blade++)
            {
                Vector3 root = foot + new Vector3(dice.Between(-0.06f, 0.06f), dice.Between(-0.06f, 0.06f), 0);
                model
                    .Blade(
                        root,
                        root + new Vector3(dice.Between(-0.06f, 0.06f), dice.Between(-0.06f, 0.06f), size),
                        0.045f
                    )
                    .Paint(low, Palette.Grass.Mix(tip, 0.7f));
            }
        }
    }

    static void Tuft(Model model, int seed, Paint low, Paint high)
    {
        Dice dice = new(220 + seed);
        for (int i = 0; i < 16 + 5 * seed % 9; i++)
        {
            float angle = dice.Between(0, MathF.Tau),
                reach = dice.Between(0.02f, 0.2f);
            Vector3 foot = new(MathF.Cos(angle) * reach, MathF.Sin(angle) * reach, 0);
            model
                .Blade(foot, foot * 1.6f + Vector3.UnitZ * dice.Between(0.14f, 0.34f), 0.05f)
                .Paint(low, high.Times(dice.Between(0.9f, 1.15f)));
        }
    }

    static void Flowers(Model model, int seed)
    {
        Dice dice = new(240 + seed);
        Paint petal = seed switch
        {
            0 => Palette.White,
            1 => Palette.Yellow,
            2 => Palette.Red,
            _ => Palette.Violet,
        };
        Tuft(model, seed + 4, Palette.GrassDark, Palette.Leaf);
        for (int i = 0; i < 6; i++)
        {
            Vector3 head = new(dice.Between(-0.3f, 0.3f), dice.Between(-0.3f, 0.3f), dice.Between(0.2f, 0.36f));
            model.Blade(head with { Z = 0 }, head, 0.03f).Paint(Palette.Leaf);
            model.Ball(0.055f, 1).Scale(1, 1, 0.6f).At(head).Paint(petal);
        }
    }

    static void Pebbles(Model model, int seed)
    {
        Dice dice = new(260 + seed);
        for (int i = 0; i < 7; i++)
            model
                .Lump(dice.Between(0.04f, 0.12f), 0.25f, i, 0)
                .Scale(1, 1, 0.7f)
                .At(dice.Between(-0.4f, 0.4f), dice.Between(-0.4f, 0.4f), 0.02f)
                .Paint(Palette.Stone.Times(dice.Between(0.75f, 1.1f)));
    }

    /// <summary>A cloud of another colour that breaks up the repeating tiles.</summary>
    static void Patch(Model model, Paint paint, int seed) => model.Field(new(-2.5f), new(2.5f), 90, at =>
        {
            float shape =
                at.Length() / 2.3f + 0.95f * (Noise.Cloud(at.X * 0.8f + 10, at.Y * 0.8f + 10, 64, 280 + seed) - 0.5f);
            float detail = Noise.Cloud(at.X * 4 + 40, at.Y * 4 + 40, 256, 290 + seed);
            float cover = (1 - Noise.Step(0.3f, 0.85f, shape)) * Noise.Step(0.2f, 0.62f, detail) * 0.62f;
            return (0.05f * detail, paint.Times(0.88f + 0.24f * detail).Cover(cover));
        });

    static void Pond(Model model)
    {
        model.Field(new(-3.4f), new(3.4f), 120, at =>
        {
            float shore = at.Length() / 2.6f + 0.7f * (Noise.Cloud(at.X * 0.6f + 10, at.Y * 0.6f + 10, 64, 270) - 0.5f);
            float ripple = Noise.Cloud(at.X * 1.5f + at.Y + 40, (at.Y - at.X) * 0.6f + 40, 128, 271);
            Paint water = Palette
                .Water.Times(0.55f + 0.75f * Noise.Step(0.55f, 0.95f, shore))
                .Mix(Palette.White, 0.3f * Noise.Step(0.62f, 0.7f, ripple));
            Paint paint =
                shore < 0.9f ? water : Palette.Sand.Mix(Palette.EarthDark, 1 - Noise.Step(0.9f, 0.97f, shore));
            return (shore < 0.9f ? 0 : 0.12f * Noise.Step(0.9f, 1, shore), paint.Cover(1 - Noise.Step(1, 1.2f, shore)));
        });
        Dice dice = new(275);
        for (int i = 0; i < 90; i++)
        {
            float angle = dice.Pick(0.4f, 2.2f, 3.6f) + dice.Between(-0.35f, 0.35f),
                reach = dice.Between(1.75f, 2.2f);
            Vector3 foot = new(MathF.Cos(angle) * reach, MathF.Sin(angle) * reach, 0);
            model
                .Blade(
                    foot,
                    foot + new Vector3(dice.Between(-0.1f, 0.1f), dice.Between(-0.1f, 0.1f), dice.Between(0.4f, 0.8f)),
                    0.06f
                )
                .Paint(Palette.LeafDark, Palette.GrassLight);
        }
    }

    /// <summary>A trodden path; bits 1, 2, 4 and 8 open it towards +x, +y, -x and -y.</summary>
    static void Path(Model model, int exits)
    {
        const float half = PathSize / 2f,
            seam = 0.02f;
        model.Field(new(-half - seam), new(half + seam), 72, at =>
        {
            float distance = at.Length() + 0.05f;
            foreach (
                (int bit, Vector2 way) in ((int, Vector2)[])
                    [(1, Vector2.UnitX), (2, Vector2.UnitY), (4, -Vector2.UnitX), (8, -Vector2.UnitY)]
            )
                if ((exits & bit) != 0 && Vector2.Dot(at, way) > 0)
                    distance = MathF.Min(distance, MathF.Abs(at.X * way.Y - at.Y * way.X));
            return Trodden(at, distance / 0.62f);
        });
        Dice dice = new(300 + exits);
        for (int i = 0; i < 5; i++)
            model
                .Lump(dice.Between(0.025f, 0.06f), 0.25f, i, 0)
                .At(dice.Between(-0.35f, 0.35f), dice.Between(-0.35f, 0.35f), 0.01f)
                .Paint(Palette.Stone);
    }

    /// <summary>The bare earth under and around a building.</summary>
    static void Yard(Model model, int cells)
    {
        float half = cells / 2f + 0.45f;
        model.Field(new(-half - 0.3f), new(half + 0.3f), 24 * cells, at =>
        {
            Vector2 outside = Vector2.Max(Vector2.Abs(at) - new Vector2(half - 0.9f), Vector2.Zero);
            return Trodden(at, outside.Length() / 0.85f);
        });
    }

    /// <summary>Earth that frays out where <paramref name="edge"/> reaches one. It repeats with the size of a path tile.</summary>
    static (float Height, Paint Paint) Trodden(Vector2 at, float edge)
    {
        float broad = Noise.Cloud(at.X + 1, at.Y + 1, PathSize, 310),
            fine = Noise.Cloud(5 * (at.X + 1), 5 * (at.Y + 1), 5 * PathSize, 311);
        float cover = 1 - Noise.Step(0.78f, 1.04f, edge + 0.5f * (broad - 0.5f) + 0.35f * (fine - 0.5f));
        Paint paint = Palette
            .Earth.Mix(Palette.Sand, 0.75f * Noise.Step(0.35f, 0.8f, fine) * (1 - 0.5f * edge))
            .Mix(Palette.EarthDark, 0.5f * Noise.Step(0.5f, 1, edge));
        return (0.05f * fine, paint.Cover(cover));
    }
}
