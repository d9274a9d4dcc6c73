namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Buildings that produce and store (3 x 3 cells), the fields (3 x 3), and the stages between ruin and building.</summary>
static class Works
{
    public static IEnumerable<Sprite> All() =>
        [
            .. Levels.Honoured("Warehouse", 4, cells: 3, Warehouse),
            .. Levels.Honoured("Lumbermill", 4, cells: 3, Lumbermill),
            .. Levels.Honoured("PlantCorn", 4, cells: 3, (model, level, _) => Plot(model, level, Corn, ripe: false)),
            .. Levels.Honoured(
                "PlantCorn",
                4,
                cells: 3,
                (model, level, _) => Plot(model, level, Corn, ripe: true),
                "-grown"
            ),
            new("building/PlantPumpkin", Look.Building, model => Plot(model, 2, Pumpkin, ripe: true)),
            new("building/PlantTomato", Look.Building, model => Plot(model, 2, Tomato, ripe: true)),
            new("building/Scarecrow", Look.Small, model => Scarecrow(model)),
            .. Levels.Of("construction", 5, Construction),
            .. Levels.Of("scaffold", 5, (model, cells) => Scaffold(model, cells * 0.46f, 1.1f + 0.25f * cells)),
            .. Levels.Of("ruin", 5, Ruin),
        ];

    delegate void Crop(Model model, Vector3 foot, float size, int seed, bool ripe);

    /// <summary>An arched hall of sheet metal; its open end shows the goods.</summary>
    static void Warehouse(Model model, int level, Honour honour)
    {
        float wall = 0.55f + 0.15f * level,
            radius = 1.2f;
        Paint sheet = level switch
        {
            1 => Palette.Blue.Mix(Palette.Canvas, 0.5f),
            2 => Palette.Blue.Mix(Palette.Steel, 0.6f),
            _ => Palette.Blue,
        };
        model.Masonry(2.7f, 2.5f, 0.16f, Palette.Concrete, 51);
        Part walls =
            level <= 2
                ? model.Walls(2.6f, 2.4f, wall, Palette.Wood, 52, upright: true)
                : model.Masonry(2.6f, 2.4f, wall, honour.Plated(Palette.Concrete), 52);
        walls.At(0, 0, 0.14f);
        Arch(model, 2.7f, radius, sheet).At(0, 0, 0.14f + wall);

        model
            .Cylinder(radius - 0.06f, 2.5f, 20)
            .Lean(90)
            .At(-1.27f, 0, 0.14f + wall)
            .Paint(honour.Plated(level <= 2 ? Palette.WoodPale : Palette.Plaster));
        model
            .Box(1.2f, 0.1f, 1.3f)
            .Turn(-90)
            .At(-1.31f, 0.1f, 0.14f)
            .Paint(Palette.Black.Lit(Palette.Lamplight, 0.25f));
        model.Box(0.66f, 0.12f, 1.36f).Turn(-90).At(-1.36f, 0.82f, 0.14f).Paint(Palette.Orange);
        model.Box(2.1f, 0.14f, 0.09f).Turn(-90).At(-1.36f, 0.2f, 1.5f).Paint(Palette.SteelDark);
        model.WallLamp().Turn(-90).At(-1.34f, 0, 1.72f);
        model.Window(0.7f, 0.32f).At(0.1f, -1.22f, 0.1f + wall - 0.38f);

        model.Crate(0.52f, Palette.WoodPale).Turn(8).At(-1.55f, 0.25f);
        model.Crate(0.42f, Palette.Green).Turn(-14).At(-1.62f, -0.3f);
        if (level >= 2)
        {
            model.Crate(0.38f, Palette.Wood).Turn(20).At(-1.54f, 0.24f, 0.52f);
            model.Barrel(Palette.Red).At(-1.55f, -0.86f);
            model.Barrel(Palette.Yellow).At(0.95f, -1.5f);
        }
        if (level >= 3)
        {
            model.Cylinder(0.2f, 0.3f, 10).At(0.7f, 0, radius + wall + 0.1f).Paint(Palette.Steel);
            model.Cone(0.3f, 0.16f, 10).At(0.7f, 0, radius + wall + 0.4f).Paint(Palette.SteelDark);
            model.Sandbags(1.3f, 2, 54).At(-0.2f, -1.5f);
        }
        if (level >= 4)
        {
            foreach (float x in (float[])[-1.3f, 0, 1.3f])
                Arch(model, 0.16f, radius + 0.07f, honour == Honour.None ? Palette.White : honour.Trim())
                    .At(x, 0, 0.14f + wall);
            if (honour == Honour.None)
                model.SolarPanel().At(-0.65f, 0, radius + wall + 0.26f);
            else
                Skylight(model, honour).At(0, 0, radius + wall);
        }
    }

    /// <summary>A small arch along the ridge of the large one; with gold it carries a lantern.</summary>
    static Part Skylight(Model model, Honour honour) =>
        model.Group(() =>
        {
            model.Box(2.1f, 1, 0.4f).Paint(honour.Plates());
            for (int i = 0; i < 4; i++)
                model
                    .Box(0.36f, 1.04f, 0.22f)
                    .At(0.5f * i - 0.75f, 0, 0.14f)
                    .Paint(Palette.Glass.Lit(Palette.Lamplight, 1));
            model.Cylinder(0.5f, 2.08f, 16).Lean(90).At(-1.04f, 0, 0.4f).Paint(honour.Plates());
            Arch(model, 2.2f, 0.52f, Palette.Blue).At(0, 0, 0.4f);
            foreach (float x in (float[])[-1.08f, 1.08f])
                Arch(model, 0.12f, 0.58f, honour.Trim()).At(x, 0, 0.4f);
            if (honour != Honour.Gold)
                return;

            model.Cylinder(0.34f, 0.5f, 8).At(0, 0, 0.85f).Paint(honour.Plates());
            model.Cone(0.48f, 0.6f, 8).At(0, 0, 1.35f).Paint(honour.Trim());
        });

    static Part Arch(Model model, float length, float radius, Paint paint) =>
        model.Group(() =>
        {
            const int plates = 11;
            int ribs = (int)MathF.Ceiling(length / 0.23f);
            for (int rib = 0; rib < ribs; rib++)
            for (int plate = 0; plate < plates; plate++)
            {
                float age = Noise.Hash(rib / 3, plate / 3, 55);
                model
                    .Box(length / ribs * 0.98f, radius * MathF.PI / plates * 1.04f, rib % 2 == 0 ? 0.1f : 0.05f, 0.02f)
                    .At((rib + 0.5f) * length / ribs - length / 2, 0, radius)
                    .Tilt((plate + 0.5f) * 180 / plates - 90)
                    .Paint(paint.Mix(Palette.Rust, 0.3f * age * age * age).Times(0.94f + 0.1f * age));
            }
        });

    static void Lumbermill(Model model, int level, Honour honour)
    {
        // An open workshop: a roof on posts over the saw bench, logs at the side.
        foreach ((float x, float y) in ((float, float)[])[(-1.2f, -0.1f), (1.2f, -0.1f), (-1.2f, 1.1f), (1.2f, 1.1f)])
            model.Beam(new(x, y, 0), new(x, y, 1.8f), 0.15f, 0.15f).Paint(honour.Plated(Palette.WoodDark));
        model.Walls(2.5f, 0.12f, 1.75f, Palette.Wood, 61).At(0, 1.1f);
        model.Roof(2.5f, 1.4f, 0.65f, Palette.Green.Mix(Palette.Canvas, level == 1 ? 0.45f : 0), 62).At(0, 0.5f, 1.8f);

        model.Box(1.5f, 0.6f, 0.1f).At(0.4f, -0.6f, 0.62f).Paint(Palette.WoodPale);
        foreach (float x in (float[])[-0.25f, 1.05f])
            model.Box(0.12f, 0.5f, 0.62f).At(x, -0.6f).Paint(Palette.WoodDark);
        Saw(model, 0.3f + 0.04f * level).Tilt(90).At(0.55f, -0.6f, 0.78f);
        Logs(model, 1).Scale(0.6f, 1, 1).At(-0.1f, -0.6f, 0.7f);
        model.Lump(0.35f, 0.1f, 6).Scale(1.2f, 1, 0.4f).At(0.85f, -1.1f).Paint(Palette.WoodPale.Times(1.3f));
        Logs(model, Math.Min(3, level + 1)).Turn(90).At(-1, -0.85f);
        model.WallLamp().At(-1.2f, -0.15f, 1.3f);
        model.Light(new(0.2f, -0.1f, 1.6f), Palette.Lamplight, 2.0f, 1.0f);
        if (level >= 2)
        {
            model.Masonry(0.8f, 0.8f, 1.0f, honour.Plated(Palette.Brick), 63).At(-1.05f, 0.4f);
            model.Chimney(2.0f).Scale(0.9f).At(-1.05f, 0.5f, 0.95f);
        }
        if (level >= 3)
        {
            for (int i = 0; i < 2 * level - 2; i++)
                model
                    .Box(1.1f, 0.34f, 0.07f, 0.015f)
                    .Turn(3 * (i % 3))
                    .At(0.2f, -1.25f, 0.075f * i)
                    .Paint(Palette.WoodPale.Times(1.1f - 0.15f * (i % 2)));
            Saw(model, 0.42f).Tilt(60).At(0.2f, -0.05f, 2.3f);
        }
        if (level >= 4)
        {
            model.Stack(0.2f, 1.7f, Palette.Steel).At(0.85f, 0.8f, 2.1f);
            model.Tank(0.3f, 1.3f, Palette.Orange).At(1.3f, -0.35f);
        }
        if (honour != Honour.None)
            Loft(model, honour).At(0, 0.5f, 2.15f);
    }

    /// <summary>A second roof with windows below it. With gold it is higher and shows a saw of its own.</summary>
    static Part Loft(Model model, Honour honour) =>
        model.Group(() =>
        {
            bool gold = honour == Honour.Gold;
            float wall = gold ? 1 : 0.65f;
            model.Box(1.7f, 0.75f, wall).Paint(honour.Plates());
            foreach (float x in (float[])[-0.5f, 0.5f])
                model.Window(0.4f, 0.22f).At(x, -0.38f, wall - 0.3f);
            model.Roof(1.7f, 0.8f, 0.45f, Palette.Green, 64).At(0, 0, wall);
            model.Box(2.2f, 0.2f, 0.1f).At(0, 0, wall + 0.5f).Paint(honour.Trim());
            if (gold)
                Saw(model, 0.5f).Paint(honour.Trim()).Tilt(50).Turn(-45).At(-0.2f, -0.1f, wall + 0.8f);
        });

    static Part Saw(Model model, float radius) =>
        model.Group(() =>
        {
            Paint steel = Palette.Steel.Times(1.7f);
            model.Cylinder(radius, 0.04f, 14).Paint(steel);
            model.Cylinder(radius * 0.25f, 0.07f, 8).Paint(Palette.Red);
            for (int i = 0; i < 12; i++)
                model.Cylinder(0.08f, 0.035f, 3).Turn(25).At(radius, 0).Turn(30 * i).Paint(steel);
        });

    public static Part Logs(Model model, int rows) =>
        model.Group(() =>
        {
            for (int row = 0; row < rows; row++)
            for (int i = 0; i < rows - row; i++)
            {
                Part log = model
                    .Cylinder(0.14f, 1.3f, 8)
                    .Lean(90)
                    .At(-0.65f, (i - (rows - row - 1) / 2f) * 0.28f, 0.14f + row * 0.24f);
                log.Paint(Palette.Bark.Times(0.9f + 0.1f * (i % 2)));
                model
                    .Cylinder(0.11f, 1.34f, 8)
                    .Lean(90)
                    .At(-0.67f, (i - (rows - row - 1) / 2f) * 0.28f, 0.14f + row * 0.24f)
                    .Paint(Palette.WoodPale);
            }
        });

    /// <summary>Three beds of earth in a low frame; the plot gains tools with its level.</summary>
    static void Plot(Model model, int level, Crop crop, bool ripe)
    {
        foreach (int bed in (int[])[-1, 0, 1])
        {
            model
                .Box(0.78f, 2.5f, 0.2f, 0.08f)
                .At(bed * 0.92f, 0)
                .Paint(Palette.EarthDark, Palette.EarthDark.Times(1.25f));
            for (int i = 0; i < 5; i++)
                crop(
                    model,
                    new(bed * 0.92f, (i - 2) * 0.5f + 0.04f * bed, 0.18f),
                    (ripe ? 1 : 0.62f) + 0.05f * level,
                    5 * bed + i,
                    ripe
                );
        }
        foreach (int side in Sides)
        {
            model.Box(2.9f, 0.09f, 0.26f).At(0, side * 1.34f).Paint(Palette.WoodPale.Times(0.85f));
            model.Box(0.09f, 2.76f, 0.26f).At(side * 1.42f, 0).Paint(Palette.WoodPale);
        }
        if (level >= 2)
            Scarecrow(model).At(0.46f, 1.2f);
        if (level >= 3)
            model.Barrel(Palette.Blue).At(1.3f, -1.25f);
        if (level >= 4)
        {
            model.Tank(0.3f, 1.2f, Palette.Green).At(-1.25f, 1.25f);
            foreach (int side in Sides)
                model
                    .Limb(new(side * 0.46f, 1.25f, 0.3f), new(side * 0.46f, -1.25f, 0.3f), 0.04f, 0.06f)
                    .Paint(Palette.Steel);
        }
    }

    static void Corn(Model model, Vector3 foot, float size, int seed, bool ripe)
    {
        model.Cylinder(0.035f, 1.1f * size, 5, 0.5f).At(foot).Paint(Palette.LeafDark, Palette.Leaf);
        for (int i = 0; i < 9; i++)
        {
            float angle = i * 2.4f + seed;
            Vector3 low = foot + Vector3.UnitZ * size * (0.12f + 0.1f * i);
            model
                .Blade(low, low + new Vector3(MathF.Cos(angle) * 0.34f, MathF.Sin(angle) * 0.34f, 0.2f) * size, 0.15f)
                .Paint(Palette.Leaf, Palette.GrassLight);
        }
        if (!ripe)
            return;
        model.Cone(0.06f, 0.25f, 5).At(foot + Vector3.UnitZ * 1.05f * size).Paint(Palette.GrassDry);
        model
            .Ball(0.11f, 1)
            .Scale(1, 1, 1.9f)
            .At(foot + new Vector3(-0.07f, -0.05f, 0.66f * size))
            .Paint(Palette.Yellow);
    }

    static void Pumpkin(Model model, Vector3 foot, float size, int seed, bool ripe)
    {
        for (int i = 0; i < 4; i++)
            model
                .Lump(0.14f * size, 0.3f, seed * 7 + i, 0)
                .Scale(1.3f, 1.3f, 0.5f)
                .At(foot + new Vector3(0.2f * MathF.Cos(i * 1.7f + seed), 0.17f * MathF.Sin(i * 1.7f + seed), 0.04f))
                .Paint(Palette.LeafDark, Palette.Leaf);
        if (ripe && seed % 3 != 1)
            model
                .Ball(0.19f * size, 1)
                .Scale(1, 1, 0.78f)
                .At(foot + Vector3.UnitZ * 0.1f)
                .Paint(Palette.Orange.Times(0.8f), Palette.Orange);
    }

    static void Tomato(Model model, Vector3 foot, float size, int seed, bool ripe)
    {
        model.Box(0.04f, 0.04f, 0.9f * size).At(foot).Paint(Palette.WoodPale);
        for (int i = 0; i < 4; i++)
            model
                .Lump(0.17f, 0.3f, seed * 5 + i, 1)
                .At(foot + new Vector3(0.05f * MathF.Cos(i * 2), 0.05f * MathF.Sin(i * 2), (0.12f + 0.19f * i) * size))
                .Paint(Palette.LeafDark, Palette.Leaf);
        for (int i = 0; ripe && i < 3; i++)
            model
                .Ball(0.075f, 1)
                .At(foot + new Vector3(-0.14f + 0.05f * i, -0.1f - 0.03f * i, (0.2f + 0.2f * i) * size))
                .Paint(Palette.Red);
    }

    static Part Scarecrow(Model model) =>
        model.Group(() =>
        {
            model.Box(0.07f, 0.07f, 1.6f).Paint(Palette.WoodDark);
            model.Box(1.1f, 0.07f, 0.07f).Turn(-45).At(0, 0, 1.12f).Paint(Palette.WoodDark);
            model.Cylinder(0.2f, 0.55f, 7, 0.7f).At(0, 0, 0.68f).Paint(Palette.Red);
            model.Ball(0.16f, 1).At(0, 0, 1.45f).Paint(Palette.Canvas);
            model.Cylinder(0.3f, 0.05f, 9).At(0, 0, 1.54f).Paint(Palette.Yellow.Times(0.8f));
            model.Cone(0.18f, 0.26f, 9).At(0, 0, 1.57f).Paint(Palette.Yellow.Times(0.8f));
        });

    static void Construction(Model model, int cells)
    {
        float half = cells * 0.4f,
            height = 1.1f + 0.25f * cells;
        model.Masonry(half * 2, half * 2, 0.22f, Palette.Concrete, 71);
        model.Beam(new(half, half, 0), new(half, half, height), 0.12f, 0.12f).Paint(Palette.WoodPale);
        model.Walls(half * 2, 0.12f, height * 0.5f, Palette.Wood, 72).At(0, half);
        for (int i = 0; i < cells; i++)
            model
                .Box(0.22f, half * 1.6f, 0.06f)
                .Turn(4 * i)
                .At(0.2f * i - 0.2f, 0, 0.24f + 0.07f * i)
                .Paint(Palette.WoodPale.Times(0.85f + 0.08f * (i % 3)));
        Scaffold(model, half, height);
    }

    /// <summary>
    /// A scaffold on the two sides that the player sees. It has no others, so that it can be drawn over a building.
    /// </summary>
    static void Scaffold(Model model, float half, float height)
    {
        foreach ((int x, int y) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1)])
            model
                .Beam(new(x * half, y * half, 0), new(x * half, y * half, height), 0.12f, 0.12f)
                .Paint(Palette.WoodPale);
        foreach (float z in (float[])[0.55f, 1])
        {
            model.Box(half * 2.2f, 0.1f, 0.1f).At(0, -half, height * z).Paint(Palette.WoodPale);
            model.Box(0.1f, half * 2.2f, 0.1f).At(-half, 0, height * z).Paint(Palette.WoodPale);
        }
        model.Box(half * 2.2f, 0.5f, 0.07f).At(0, -half - 0.15f, height * 0.55f + 0.1f).Paint(Palette.Wood);
        model.Beam(new(-half, -half, 0.1f), new(half, -half, height * 0.55f), 0.07f, 0.07f).Paint(Palette.Wood);
        foreach (int side in Sides)
            model
                .Beam(
                    new(half * 0.55f + side * 0.18f, -half - 0.75f, 0),
                    new(half * 0.55f + side * 0.18f, -half - 0.3f, height * 0.9f),
                    0.06f,
                    0.06f
                )
                .Paint(Palette.Yellow);
        for (int i = 1; i < 7; i++)
            model
                .Box(0.36f, 0.05f, 0.05f, 0.01f)
                .At(half * 0.55f, -half - 0.75f + 0.45f * i / 7, height * 0.9f * i / 7)
                .Paint(Palette.Yellow);
    }

    static void Ruin(Model model, int cells)
    {
        float half = cells * 0.4f;
        Dice dice = new(80 + cells);
        model.Masonry(half * 2, half * 2, 0.16f, Palette.StoneDark, 81);
        BrokenWall(-1).At(0, half);
        BrokenWall(1).Turn(-90).At(half, 0);
        BrokenWall(0.4f).At(0, -half);
        for (int i = 0; i < cells * 5; i++)
            model
                .Lump(dice.Between(0.1f, 0.28f), 0.35f, i, 0)
                .Scale(1, 1, 0.7f)
                .At(dice.Between(-half, half), dice.Between(-half, half), 0.2f)
                .Paint(dice.Pick(Palette.Stone, Palette.Brick, Palette.Charred, Palette.StoneDark))
                .Facet(0.12f, i);
        for (int i = 0; i < cells; i++)
        {
            Vector3 foot = new(dice.Between(-half, half) * 0.8f, dice.Between(-half, half) * 0.8f, 0.1f);
            model
                .Beam(
                    foot,
                    foot + new Vector3(dice.Between(-0.8f, 0.8f), dice.Between(0.2f, 0.9f), dice.Between(0.5f, 1.3f)),
                    0.12f,
                    0.12f
                )
                .Paint(Palette.Charred);
        }

        Part BrokenWall(float high) =>
            model.Group(() =>
            {
                int count = cells * 4;
                for (int i = 0; i < count; i++)
                {
                    float top =
                        0.3f
                        + MathF.Abs(high) * 1.5f * Noise.Smooth(i * 0.45f, high, 64, 83) * (high < 0 ? 1.2f : 0.9f);
                    model
                        .Box(half * 2 / count * 0.99f, 0.13f, top, 0.02f)
                        .At((i + 0.5f) * half * 2 / count - half, 0, 0.1f)
                        .Paint(Palette.WoodDark.Mix(Palette.Charred, dice.Next()), Palette.Charred);
                }
            });
    }
}
