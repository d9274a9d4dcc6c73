namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Where ammunition and stone come from (3 x 3 cells).</summary>
static class Industry
{
    public static IEnumerable<Sprite> All() =>
        [
            .. Levels.Honoured("AmmoFactory", 4, cells: 3, AmmoFactory),
            .. Levels.Honoured("Quarry", 3, cells: 3, Quarry),
        ];

    /// <summary>A workshop under a saw-tooth roof, with a tall flue and a cartridge for a sign.</summary>
    static void AmmoFactory(Model model, int level, Honour honour)
    {
        float wall = 1.5f + 0.1f * level;
        model.Masonry(2.5f, 2.0f, 0.16f, Palette.Concrete, 131).At(0.1f, 0.35f);
        Part walls =
            level == 1
                ? model.Walls(2.4f, 1.9f, wall, Palette.Wood, 132, upright: true)
                : model.Masonry(2.4f, 1.9f, wall, honour.Plated(WallOf(level)), 132);
        walls.At(0.1f, 0.35f, 0.1f);
        Tooth(model, level).At(0.1f, -0.6f, wall + 0.1f);
        // An honour adds a storey to the rear half. The flues still end above it.
        float storey = honour switch
        {
            Honour.Silver => 0.7f,
            Honour.Gold => 1,
            _ => 0,
        };
        if (storey > 0)
            model.Masonry(2.4f, 0.95f, storey, honour.Plates(), 134).At(0.1f, 0.825f, wall + 0.1f);
        Tooth(model, level).At(0.1f, 0.35f, wall + 0.1f + storey);

        model.Door(Palette.SteelDark, 0.7f).Scale(1, 1, 0.85f).At(-0.5f, -0.63f, 0.1f);
        model.Window(0.8f, 0.45f).At(0.65f, -0.63f, 0.85f);
        model.Window(0.7f, 0.5f).Turn(-90).At(-1.13f, 0.05f, 0.85f);
        model.WallLamp().At(0.05f, -0.65f, 1.2f);
        model
            .Stack(0.2f + 0.03f * level, 2.5f + 0.3f * level, level == 1 ? Palette.Rust : Palette.Brick)
            .At(-1.2f, 1.05f);
        model.Box(0.5f, 0.5f, 0.18f).At(-1.2f, -1.15f).Paint(Palette.Stone);
        model.Cartridge().Scale(1.15f + 0.1f * level).At(-1.2f, -1.15f, 0.18f);
        OpenBox(model).At(0.35f, -1.15f);
        if (level >= 2)
            model.Barrel(Palette.Red).At(1.1f, -1.1f);
        if (level >= 3)
        {
            model.Stack(0.17f, 1.3f, Palette.Steel).At(0.9f, 0.95f, wall + 0.3f);
            model.Crate(0.42f, Palette.Green).Turn(8).At(-1.35f, -0.45f);
        }
        if (level >= 4)
        {
            model.Stack(0.17f, 1.3f, Palette.Steel).At(0.35f, 0.95f, wall + 0.3f);
            model.Tank(0.26f, 1.2f, Palette.Yellow).At(-1.38f, 0.45f);
        }
        if (honour == Honour.Gold)
            model.Cartridge().Scale(1.7f).At(0.1f, 0, wall + 0.35f);
    }

    static Paint WallOf(int level) =>
        level switch
        {
            <= 2 => Palette.Brick,
            3 => Palette.Plaster,
            _ => Palette.Concrete,
        };

    static Part Tooth(Model model, int level) =>
        model.Group(() =>
        {
            const float depth = 0.95f,
                rise = 0.5f;
            for (int i = 1; i < 8; i++)
                model.Box(2.42f, depth / 8, rise * i / 8, 0).At(0, (i + 0.5f) * depth / 8).Paint(Palette.WoodDark);
            model
                .SheetRoof(
                    2.6f,
                    depth + 0.1f,
                    rise + 0.05f,
                    Palette.Green.Times(level == 1 ? 0.8f : 1),
                    133,
                    rust: 0.2f / level
                )
                .At(0, -0.1f);
            model.Box(2.64f, 0.1f, 0.09f).At(0, depth, rise + 0.06f).Paint(Palette.SteelDark);
        });

    static Part OpenBox(Model model) =>
        model.Group(() =>
        {
            model.Box(0.85f, 0.46f, 0.3f).Paint(Palette.Green.Times(0.7f));
            for (int i = 0; i < 8; i++)
                model.Cartridge().Scale(0.45f).At(i % 4 * 0.19f - 0.285f, i / 4 * 0.2f - 0.1f, 0.14f);
        });

    /// <summary>A rock that is cut away in steps, a derrick, and the finished blocks.</summary>
    static void Quarry(Model model, int level, Honour honour)
    {
        Dice dice = new(140);
        model
            .Lump(1.5f, 0.07f, 4, 2)
            .Scale(1, 1, 0.06f)
            .Paint(Palette.StoneDark.Mix(Palette.Earth, 0.5f))
            .Facet(0.12f, 1);
        foreach (
            (float x, float y, float size) in ((float, float, float)[])
                [(0.75f, 0.75f, 0.8f), (-0.2f, 0.95f, 0.58f), (1, -0.1f, 0.52f)]
        )
            model
                .Lump(size, 0.16f, (int)(size * 50))
                .Scale(1, 0.95f, 1.45f)
                .At(x, y, size * 0.8f)
                .Paint(Palette.StoneDark, Palette.Stone.Times(1.1f))
                .Facet(0.1f, 2);
        for (int x = 0; x < 3; x++)
        for (int y = 0; y < 3; y++)
        for (int z = 0; z < x + y - (x + y > 3 ? 1 : 0); z++)
            Block(0.44f).At(x * 0.45f - 0.45f, y * 0.45f - 0.5f, 0.05f + z * 0.32f);
        for (int i = 0; i < 2 + level; i++)
            Block(0.38f)
                .Turn(dice.Between(-8, 8))
                .At(i % 3 * 0.42f + 0.2f + i / 3 * 0.2f, -1.12f, 0.06f + i / 3 * 0.28f);
        for (int i = 0; i < 14; i++)
            model
                .Lump(dice.Between(0.05f, 0.11f), 0.3f, i, 0)
                .At(dice.Between(-1.3f, 0), dice.Between(-1.3f, 0), 0.1f)
                .Paint(Palette.Stone);

        Paint timber = honour.Plated(level == 3 ? Palette.Yellow : Palette.Wood);
        Vector3 foot = new(-1.1f, 0.75f, 0),
            top = foot with { Z = 2 + 0.25f * level },
            tip = new(-0.35f, -0.55f, 2.2f + 0.25f * level);
        model.Beam(foot, top, 0.17f, 0.17f).Paint(timber.Times(0.8f));
        model.Beam(foot with { Z = 0.8f }, tip, 0.13f, 0.13f).Paint(timber);
        model.Beam(new(-1.25f, 1.35f, 0), top * new Vector3(1, 1, 0.7f), 0.1f, 0.1f).Paint(timber.Times(0.7f));
        model.Limb(top, tip, 0.02f, 0.02f).Paint(Palette.Black);
        model.Limb(tip, tip with { Z = 1.5f }, 0.02f, 0.04f).Paint(Palette.Black);
        Block(0.42f).Turn(20).At(tip with { Z = 1.2f });
        model.WallLamp().Turn(-90).At(foot + new Vector3(-0.05f, 0, 1.5f));

        model.SheetRoof(0.95f, 0.75f, 0.2f, Palette.Green, 141, rust: 0.2f).Turn(-90).At(-1.5f, -0.05f, 1.0f);
        foreach (float y in (float[])[-0.45f, 0.35f])
            model.Box(0.08f, 0.08f, 1.05f).At(-1.38f, y).Paint(Palette.WoodDark);
        model.Cylinder(0.18f, 0.5f, 10).Tilt(90).At(-1.15f, 0.2f, 0.35f).Paint(Palette.Canvas);
        if (level >= 2)
        {
            Cart(model).At(-0.75f, -1.08f, 0.07f);
            // Work has reached the top of the rock.
            model.Box(1.15f, 1.15f, 0.5f).At(0.75f, 0.75f, 1.2f).Paint(honour.Plated(Palette.WoodDark));
            if (honour == Honour.None)
            {
                float wall = level == 2 ? 0.55f : 1.2f;
                model
                    .Walls(0.85f, 0.85f, wall, level == 2 ? Palette.Wood : Palette.Plaster, 142)
                    .At(0.75f, 0.75f, 1.7f);
                model.Roof(0.85f, 0.85f, 0.4f, Palette.Green, 143).At(0.75f, 0.75f, 1.7f + wall);
            }
            else
                Headframe(model, honour).At(0.75f, 0.75f, 1.7f);
        }
        if (honour == Honour.Gold)
            foreach (
                (float x, float y, float z) in ((float, float, float)[])
                    [
                        (-0.35f, 0.5f, 0.95f),
                        (0.2f, 0.2f, 1),
                        (0.9f, -0.5f, 0.8f),
                        (-0.1f, -0.4f, 0.4f),
                        (0.6f, -0.2f, 0.8f),
                    ]
            )
                model.Lump(0.24f, 0.3f, 3, 0).At(x, y, z).Paint(honour.Trim());

        Part Block(float size) =>
            model.Box(size, size, size * 0.72f, 0.04f).Paint(Palette.Concrete.Times(dice.Between(0.85f, 1.2f)));
    }

    /// <summary>Four legs below a wheel, over the shaft.</summary>
    static Part Headframe(Model model, Honour honour) =>
        model.Group(() =>
        {
            foreach (int x in Sides)
            foreach (int y in Sides)
                model
                    .Beam(new(x * 0.48f, y * 0.48f, 0), new(x * 0.16f, y * 0.16f, 1.3f), 0.09f, 0.09f)
                    .Paint(honour.Plates());
            // The wheel leans back, or the player would see little more than its edge.
            model
                .Group(() =>
                {
                    model.Cylinder(0.46f, 0.1f, 16).Paint(honour.Trim());
                    model.Cylinder(0.34f, 0.12f, 16).Paint(Palette.SteelDark);
                    for (int i = 0; i < 3; i++)
                        model.Box(0.72f, 0.07f, 0.15f).Turn(60 * i).Paint(honour.Trim());
                })
                .Tilt(50)
                .Turn(-45)
                .At(0, 0, 1.35f);
        });

    static Part Cart(Model model) =>
        model.Group(() =>
        {
            foreach (int side in Sides)
            {
                model.Box(1.3f, 0.05f, 0.05f).At(0, side * 0.2f).Paint(Palette.SteelDark);
                model.Cylinder(0.12f, 0.5f, 10).Tilt(90).At(side * 0.2f, 0.25f, 0.16f).Paint(Palette.Black);
                model.Lump(0.18f, 0.25f, side, 0).At(side * 0.13f, 0, 0.52f).Paint(Palette.Stone);
            }
            model.Box(0.68f, 0.44f, 0.3f).At(0, 0, 0.2f).Paint(Palette.Rust);
        });
}
