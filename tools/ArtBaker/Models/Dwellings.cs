namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Where people live: the main building (5 x 5 cells), the cellar and the houses (3 x 3).</summary>
static class Dwellings
{
    public static IEnumerable<Sprite> All() =>
        [
            .. Levels.Of("MainBuilding", 6, MainBuilding),
            .. Levels.Of("Cellar", 4, Cellar),
            .. Levels.Of("Shed", 3, Shed),
        ];

    /// <summary>Guards stand on both ends of the ridge and on both eaves; whatever the roof gains keeps clear of them.</summary>
    static void MainBuilding(Model model, int level)
    {
        float wall = level == 1 ? 1.72f : 1.92f,
            eaves = 0.38f + wall;
        model.Masonry(4.3f, 3.7f, 0.4f, Palette.Stone, 11);
        Part walls = level switch
        {
            <= 2 => model.Walls(4.1f, 3.5f, wall, Palette.Wood, 12),
            3 => model.Walls(4.1f, 3.5f, wall, Palette.White.Times(0.9f), 12),
            4 => model.Masonry(4.1f, 3.5f, wall, Palette.Brick, 12),
            _ => model.Masonry(4.1f, 3.5f, wall, level == 5 ? Palette.Stone : Palette.Plaster, 12),
        };
        walls.At(0, 0, 0.38f);
        // The first roof has seen better days.
        model
            .Roof(4.1f, 3.5f, 1.3f, level == 1 ? Palette.Red.Mix(Palette.Bark, 0.5f) : Palette.Red, 13)
            .At(0, 0, eaves);
        model.Chimney(1.3f).At(-0.95f, -0.7f, eaves + 0.45f);
        foreach (
            (float x, float y, float z) in ((float, float, float)[])
                [(1.8f, 0, 1.5f), (0, 1.8f, 0.3f), (-1.8f, 0, 1.5f), (0, -1.8f, 0.3f)]
        )
            model.Stand(level >= 5 ? Palette.Steel : Palette.WoodPale).At(x, y, eaves + z);

        Porch(model);
        foreach (int side in Sides)
        {
            model.Window(0.6f, 0.6f).At(side * 1.5f, -1.78f, 1.05f);
            model.Window(0.6f, 0.6f).Turn(-90).At(-2.08f, side * 0.85f, 1.15f);
        }
        model.Window(0.5f, 0.45f).Turn(-90).At(-2.04f, 0, eaves + 0.15f);
        model.Light(new(-2.7f, -0.85f, 1.1f), Palette.Lamplight, 2.0f, 0.5f);
        model.Banner(3.6f, Palette.Orange).At(-2.35f, 2.05f);

        if (level >= 2)
        {
            Lookout(model, level).At(0.1f, 0, eaves + 0.85f);
            model.Sandbags(1.3f, 2, 23).At(1.6f, -2.25f);
            Flowerbox(model).Turn(-90).At(-2.22f, -0.85f, 0.9f);
        }
        if (level >= 3)
        {
            model.SolarPanel().Tilt(36.6f).At(1.45f, -1.2f, eaves + 0.55f);
            model.Aerial(2.3f).At(0.95f, 0.9f, eaves + 0.6f);
            model.Barrel(Palette.Blue).At(-2.35f, 0.1f);
        }
        if (level >= 4)
        {
            model.Tank(0.34f, 1.3f, Palette.Teal).At(-1.75f, -2.2f);
            model.Dish(0.4f).At(-1.25f, 0.95f, eaves + 0.95f);
        }
        if (level >= 5)
            foreach ((float x, float y) in ((float, float)[])[(-2.2f, -1.9f), (2.2f, -1.9f)])
            {
                model.Masonry(0.55f, 0.55f, eaves + 0.2f, Palette.Concrete, 24).At(x, y);
                model
                    .Box(0.68f, 0.68f, 0.14f)
                    .At(x, y, eaves + 0.2f)
                    .Paint(level == 6 ? Palette.Yellow : Palette.StoneDark);
                model.Searchlight().Turn(x < 0 ? -45 : 0).At(x, y, eaves + 0.34f);
            }
    }

    static Part Lookout(Model model, int level) =>
        model.Group(() =>
        {
            float height = 1.15f + 0.1f * level;
            model.Walls(1.05f, 1.05f, height, level >= 5 ? Palette.White : Palette.WoodPale, 21, upright: true);
            model
                .Cone(1, 0.75f, 4)
                .Turn(45)
                .At(0, 0, height)
                .Paint(level == 6 ? Palette.Yellow.Times(0.65f) : Palette.Red.Times(0.85f));
            model.Box(1.44f, 1.44f, 0.07f).At(0, 0, height - 0.05f).Paint(Palette.WoodDark);
            model.Ball(0.09f, 1).At(0, 0, height + 0.78f).Paint(Palette.Yellow.Shiny(0.5f));
            model.Window(0.45f, 0.4f).At(0, -0.54f, height - 0.75f);
            model.Window(0.45f, 0.4f).Turn(-90).At(-0.54f, 0, height - 0.75f);
        });

    /// <summary>A shelter under a mound of turf, with a gabled way down.</summary>
    static void Cellar(Model model, int level)
    {
        Dice dice = new(120);
        float high = 0.85f + 0.08f * level;
        model.Field(new(-1.45f), new(1.45f), 22, at =>
        {
            float grain = Noise.Cloud(at.X * 2 + 9, at.Y * 2 + 9, 64, 121),
                height = Mound(at);
            Paint turf = Palette
                .GrassDark.Mix(Palette.GrassLight, Noise.Step(0.3f, 0.7f, grain))
                .Mix(Palette.EarthDark, Noise.Step(0.3f, 0.05f, height));
            return (height * (0.92f + 0.16f * grain), turf.Cover(height > 0 ? 1 : 0));
        });
        for (int i = 0; i < 24; i++)
            model
                .Lump(dice.Between(0.15f, 0.22f), 0.2f, i, 0)
                .At(1.32f, 0, 0.07f)
                .Turn(15 * i)
                .Paint(Palette.Stone.Times(dice.Between(0.75f, 1.1f)));
        for (int i = 0; i < 20; i++)
        {
            Vector2 at = new(dice.Between(-0.6f, 0.85f), dice.Between(-1, 0.6f));
            Vector3 foot = new(at, Mound(at));
            model.Ball(0.05f, 1).At(foot + Vector3.UnitZ * 0.14f).Paint(dice.Pick(Palette.White, Palette.Yellow));
            foreach (int side in Sides)
                model
                    .Blade(foot, foot + View.Right * 0.1f * side + Vector3.UnitZ * 0.25f, 0.07f)
                    .Paint(Palette.GrassDark, Palette.Leaf);
        }

        Part porch =
            level == 1
                ? model.Walls(1.2f, 1.1f, 1.3f, Palette.Wood, 122)
                : model.Masonry(1.2f, 1.1f, 1.3f, level == 4 ? Palette.Concrete : Palette.Stone, 122);
        porch.At(-0.8f, 0);
        model.Roof(1.1f, 1.1f, 0.45f, Palette.Teal, 123).At(-0.72f, 0, 1.3f);
        model.Door(level == 4 ? Palette.Steel : Palette.Orange, 0.62f).Scale(1, 1, 0.78f).Turn(-90).At(-1.42f, 0);
        model.WallLamp().At(-1.15f, -0.58f, 0.85f);
        model.Stack(0.12f, 0.8f, Palette.Rust).At(0.55f, 0.45f, high - 0.3f);
        if (level >= 2)
        {
            model.Cylinder(0.33f, 0.4f, 12).At(0.35f, -0.55f, high - 0.35f).Paint(Palette.Teal);
            model
                .Ball(0.26f)
                .Scale(1, 1, 0.6f)
                .At(0.35f, -0.55f, high + 0.05f)
                .Paint(Palette.Glass.Lit(Palette.Lamplight, 1.2f));
            model.Barrel(Palette.Blue).At(-1.2f, -1.1f);

            // A second way down.
            model.Walls(0.8f, 0.8f, 1.05f, level == 4 ? Palette.Concrete : Palette.Wood, 125).At(0.62f, -0.75f);
            model.Roof(0.85f, 0.85f, 0.4f, Palette.Teal, 126).At(0.62f, -0.75f, 1.05f);
            model.Door(level == 4 ? Palette.Steel : Palette.Orange, 0.5f).Scale(1, 1, 0.66f).At(0.62f, -1.17f);
        }
        if (level >= 3)
        {
            // A wall around the mound, open before the doors.
            for (int i = 0; i < 24; i++)
            {
                if (i is not (11 or 12 or 13 or 18 or 19 or 20))
                    model
                        .Box(0.16f, 0.4f, level == 4 ? 0.75f : 0.5f)
                        .At(1.36f, 0)
                        .Turn(15 * i)
                        .Paint(level == 4 ? Palette.Concrete : Palette.Brick);
            }
            model.SolarPanel().Scale(0.8f).Lean(-25).At(-0.15f, 0.9f, high + 0.02f);
            model.Crate(0.45f, Palette.WoodPale).At(1.15f, -1.2f);
        }
        if (level >= 4)
        {
            model.Aerial(1.6f).At(0.95f, -0.1f, 0.5f);
            model.Sandbags(1.4f, 2, 124).At(0, -1.38f);
        }

        float Mound(Vector2 at) => high * MathF.Pow(MathF.Max(0, 1 - at.LengthSquared() / 1.85f), 0.7f);
    }

    static void Porch(Model model)
    {
        model.Door(Palette.Teal, 0.86f).At(0, -1.78f, 0.36f);
        model.Box(1.7f, 0.8f, 0.34f).At(0, -2.15f).Paint(Palette.WoodPale);
        model.Box(1.3f, 0.35f, 0.17f).At(0, -2.7f).Paint(Palette.WoodPale.Times(0.85f));
        foreach (int side in Sides)
            model
                .Beam(new(side * 0.75f, -2.45f, 0.3f), new(side * 0.75f, -2.45f, 1.8f), 0.13f, 0.13f)
                .Paint(Palette.WoodDark);
        model.SheetRoof(1.8f, 0.85f, 0.2f, Palette.Orange, 31).At(0, -2.65f, 1.76f);
        model.WallLamp().At(-0.66f, -1.8f, 1.45f);
    }

    static void Shed(Model model, int level)
    {
        Paint wall =
            level == 1 ? Palette.WoodDark.Mix(Palette.Wood, 0.6f)
            : level == 2 ? Palette.Plaster
            : Palette.White;
        float height = level == 3 ? 1.95f : 1.7f;
        model.Masonry(2.5f, 2.3f, 0.2f, Palette.Stone, 41);
        model.Walls(2.36f, 2.16f, height, wall, 42, upright: level > 1).At(0, 0, 0.18f);
        model
            .Roof(2.36f, 2.16f, 1.0f, level == 1 ? Palette.Canvas.Mix(Palette.Teal, 0.45f) : Palette.Teal, 43)
            .Turn(-90)
            .At(0, 0, 0.18f + height);

        model.Door(Palette.Orange).At(-0.42f, -1.1f, 0.12f);
        model.Window().At(0.6f, -1.1f, 0.95f);
        model.Window().Turn(-90).At(-1.2f, 0.1f, 0.95f);
        model.WallLamp().At(0.12f, -1.12f, 1.3f);
        if (level >= 2)
        {
            model.Chimney(1.2f).Scale(0.8f).At(0.55f, 0.5f, height + 0.4f);
            Flowerbox(model).At(0.6f, -1.24f, 0.72f);
            model.Barrel(Palette.Blue).At(1.0f, -1.35f);
        }
        if (level >= 3)
        {
            model.Window(0.45f, 0.45f).At(0, -1.1f, height + 0.42f);
            model.SheetRoof(1.1f, 0.62f, 0.26f, Palette.Orange, 45).At(-0.42f, -1.74f, 1.72f);
            foreach (float x in (float[])[-0.88f, 0.04f])
                model.Beam(new(x, -1.66f, 0), new(x, -1.66f, 1.74f), 0.09f, 0.09f).Paint(Palette.WoodDark);
            Flowerbox(model).Turn(-90).At(-1.34f, 0.1f, 0.72f);
        }
    }

    static Part Flowerbox(Model model) =>
        model.Group(() =>
        {
            model.Box(0.66f, 0.2f, 0.16f).Paint(Palette.WoodDark);
            for (int i = 0; i < 5; i++)
                model
                    .Lump(0.1f, 0.2f, i)
                    .At((i - 2) * 0.14f, -0.02f, 0.2f)
                    .Paint(i % 2 == 0 ? Palette.Red : Palette.Leaf);
        });
}
