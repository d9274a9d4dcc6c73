namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>What a grown village affords: sickbay, bank and laboratories (3 x 3 cells), radio tower (2 x 2), army camp (4 x 4).</summary>
static class Services
{
    public static IEnumerable<Sprite> All() =>
        [
            .. Levels.Of("Sickbay", 3, Sickbay),
            .. Levels.Of("RadioTower", 2, RadioTower),
            .. Levels.Of("Bank", 2, Bank),
            .. Levels.Honoured("ArmyCamp", 2, cells: 4, (model, level, _) => ArmyCamp(model, level)),
            .. Levels.Honoured("ResearchLab", 2, cells: 3, (model, level, _) => ResearchLab(model, level)),
            .. Levels.Honoured("CloneLaboratory", 2, cells: 3, (model, level, _) => CloneLaboratory(model, level)),
        ];

    static void Sickbay(Model model, int level)
    {
        Paint sign = Palette.Green.Lit(Palette.Acid, 0.3f);
        if (level == 1)
        {
            model.Tent(2.4f, 2, 1.1f, Palette.White.Times(0.8f)).At(0.15f, 0.4f);
            model.Cross(0.85f, sign).Tilt(47.7f).At(0.15f, -0.1f, 1);
            model.Light(new(-1.5f, 0.4f, 0.8f), Palette.Lamplight, 2, 0.8f);
        }
        else
        {
            model.Masonry(2.5f, 1.9f, 0.2f, Palette.Stone, 151).At(0.1f, 0.4f);
            model.Walls(2.4f, 1.8f, 1.65f, Palette.Plaster, 152).At(0.1f, 0.4f, 0.18f);
            model.Roof(2.4f, 1.8f, 0.75f, Palette.White.Times(0.72f), 153).At(0.1f, 0.4f, 1.83f);
            model.Cross(0.85f, sign).Tilt(39.8f).At(0.1f, -0.2f, 2.26f);
            model.Door(Palette.Green).Turn(-90).At(-1.12f, 0.4f, 0.12f);
            model.WallLamp().Turn(-90).At(-1.12f, -0.25f, 1.3f);
            foreach (float x in (float[])[-0.45f, 0.65f])
                model.Window().At(x, -0.52f, 0.8f);
        }
        Cot(model).At(0.6f, -1.15f);
        model.Crate(0.42f, Palette.White).At(-1.1f, -1.1f);
        model.Cross(0.28f, Palette.Green).At(-1.1f, -1.1f, 0.4f);
        if (level == 3)
        {
            model.Chimney(1).Scale(0.8f).At(0.8f, 0.8f, 2.1f);
            model.Banner(2.9f, Palette.Green).At(-1.35f, 1.35f);
            foreach (float x in (float[])[-0.6f, -0.32f])
                model.Tank(0.12f, 0.75f, Palette.Blue).At(x, -0.85f);
        }
    }

    static Part Cot(Model model) =>
        model.Group(() =>
        {
            foreach (int side in Sides)
                model.Box(0.07f, 0.5f, 0.42f).At(side * 0.6f, 0).Paint(Palette.Steel);
            model.Box(1.15f, 0.48f, 0.12f).At(0, 0, 0.22f).Paint(Palette.White);
            model.Box(0.75f, 0.52f, 0.16f).At(-0.18f, 0, 0.21f).Paint(Palette.Teal);
            model.Ball(0.16f, 1).Scale(0.8f, 1.2f, 0.5f).At(0.4f, 0, 0.37f).Paint(Palette.White);
        });

    static void RadioTower(Model model, int level)
    {
        int storeys = 4 + level;
        model.Box(1.85f, 1.85f, 0.12f).Paint(Palette.Concrete);
        model
            .Group(() =>
            {
                for (int storey = 0; storey < storeys; storey++)
                for (int side = 0; side < 4; side++)
                    model
                        .Group(() =>
                        {
                            model.Beam(Corner(storey, -1), Corner(storey + 1, -1), 0.09f, 0.09f);
                            model.Beam(Corner(storey, -1), Corner(storey + 1, 1), 0.045f, 0.045f);
                            model.Beam(Corner(storey + 1, -1), Corner(storey + 1, 1), 0.06f, 0.06f);
                        })
                        .Turn(90 * side)
                        .Paint(storey % 2 == 0 ? Palette.Orange : Palette.White);
                model.Aerial(1).At(0, 0, 0.75f * storeys);
                for (int i = 0; i < level; i++)
                    model.Dish(0.42f - 0.08f * i).Turn(90 * i).At(-0.42f + 0.42f * i, -0.36f * i, 2.4f + 1.1f * i);
            })
            .At(0.25f, 0.25f, 0.1f);
        model
            .Walls(0.95f, 0.75f, 0.95f, level == 1 ? Palette.Wood : Palette.Plaster, 161, upright: true)
            .At(-0.35f, -0.48f, 0.1f);
        model.SheetRoof(1.15f, 0.95f, 0.22f, Palette.Steel, 162).At(-0.35f, -0.96f, 1.02f);
        model.Window(0.45f, 0.3f).At(-0.35f, -0.87f, 0.5f);
        model.WallLamp().Turn(-90).At(-0.84f, -0.45f, 0.6f);
        model.Box(0.45f, 0.32f, 0.34f).At(0.6f, -0.7f, 0.12f).Paint(Palette.Yellow);

        Vector3 Corner(int storey, int side)
        {
            float half = float.Lerp(0.58f, 0.1f, storey / (float)storeys);
            return new(side * half, -half, 0.75f * storey);
        }
    }

    static void Bank(Model model, int level)
    {
        Paint stone = level == 1 ? Palette.Stone : Palette.Plaster;
        model.Box(2.8f, 2.6f, 0.12f).Paint(Palette.StoneDark);
        model.Box(2.6f, 2.4f, 0.24f).At(0.05f, 0).Paint(stone);
        model.Masonry(1.8f, 2.1f, 1.7f, stone, 171).At(0.35f, 0, 0.22f);
        foreach (float y in (float[])[-0.95f, -0.48f, 0.48f, 0.95f])
        {
            model.Cylinder(0.12f, 1.6f, 10, 0.85f, smooth: true).At(-1.02f, y, 0.24f).Paint(Palette.White);
            model.Box(0.3f, 0.3f, 0.1f).At(-1.02f, y, 0.24f).Paint(Palette.White);
        }
        model.Box(2.5f, 2.3f, 0.2f).At(0.05f, 0, 1.8f).Paint(Palette.White.Times(0.85f));
        model.Roof(2.1f, 2, 0.65f, Palette.Blue.Mix(Palette.Canvas, level == 1 ? 0.15f : 0), 172).At(0.2f, 0, 2.05f);
        model.Cylinder(0.55f, 0.14f, 16).Lean(-90).At(-0.55f, 0, 0.85f).Paint(Palette.Steel);
        model.Cross(0.55f, Palette.Yellow).Lean(-90).At(-0.7f, 0, 0.85f);
        model.Coin().Scale(0.9f + 0.2f * level).Tilt(70).Turn(-55).At(-0.85f, 0, 2.9f + 0.05f * level);
        foreach (float x in (float[])[-0.05f, 0.8f])
            model.Window(0.4f, 0.7f).At(x, -1.08f, 0.75f);
        model.WallLamp().Turn(-90).At(-0.6f, -0.72f, 1.3f);
        for (int i = 0; i < 4 * (level - 1); i++)
            model.Coin().Scale(0.42f).At(-1.2f + 0.02f * (i % 2), -1.25f, 0.12f + 0.06f * i);
        if (level == 2)
        {
            model.Chimney(0.9f).Scale(0.8f).At(0.9f, 0.45f, 2.3f);
            model.Cylinder(0.72f, 0.75f, 16).At(0.2f, -0.1f, 2.3f).Paint(Palette.White);
            model.Cylinder(0.8f, 0.1f, 16).At(0.2f, -0.1f, 3).Paint(Palette.Yellow);
            model.Ball(0.7f).At(0.2f, -0.1f, 3.05f).Paint(Palette.Blue);
            model.Ball(0.12f).At(0.2f, -0.1f, 3.82f).Paint(Palette.Yellow.Shiny(0.6f));
        }
    }

    /// <summary>Tents, and the pen that holds the dead who are sent on raids.</summary>
    static void ArmyCamp(Model model, int level)
    {
        Paint cloth = Palette.GrassDark.Mix(Palette.Canvas, 0.25f);
        model.Tent(2, 1.6f, 1, cloth).At(0.85f, 1.05f);
        if (level == 2)
            model.Tent(1.4f, 1.3f, 0.8f, cloth.Mix(Palette.Canvas, 0.4f)).At(1.15f, -0.8f);
        else
            foreach ((float x, float y) in ((float, float)[])[(1.3f, -0.6f), (0.75f, -0.75f)])
                model.Crate(0.5f, Palette.Green).Turn(20 * x).At(x, y);
        model
            .Group(() =>
            {
                model.Box(1.5f, 1.5f, 0.1f).Paint(Palette.GrassDry);
                for (int side = 0; side < 4; side++)
                {
                    for (int i = 0; i < 6; i++)
                        model
                            .Cylinder(i == 0 ? 0.07f : 0.03f, 1.4f, 6)
                            .At(i * 0.24f - 0.72f, -0.72f)
                            .Turn(90 * side)
                            .Paint(Palette.SteelDark);
                    model.Box(1.5f, 0.08f, 0.08f).At(0, -0.72f, 1.3f).Turn(90 * side).Paint(Palette.Rust);
                }
                model.Group(() => Undead.Captive(model)).At(0, 0, 0.1f);
            })
            .At(-1.1f, 0.1f);
        model.Sandbags(2.2f, 1 + level, 181).At(0.7f, -1.8f);
        model.Banner(3.1f, Palette.Violet).At(-0.9f, 1.6f);
        model.Barrel(Palette.Rust).At(-1.5f, -1.5f);
        model.Cone(0.2f, 0.35f, 7).At(-1.5f, -1.5f, 0.62f).Paint(Palette.Orange.Lit(Palette.Fire, 3));
        model.Light(new(-1.5f, -1.5f, 1.2f), Palette.Fire, 2.8f);
        model.Mark(Anchor.Chimney, new(-1.5f, -1.5f, 1));
        model.Crate(0.45f, Palette.WoodPale).Turn(15).At(-0.7f, -1.3f);
    }

    static void ResearchLab(Model model, int level)
    {
        model.Masonry(2.2f, 2.1f, 1.6f, Palette.Concrete, 191).At(0.25f, 0.3f);
        model.Box(2.34f, 2.24f, 0.16f).At(0.25f, 0.3f, 1.58f).Paint(Palette.Violet);
        model.Box(2.05f, 1.95f, 0.18f).At(0.25f, 0.3f, 1.58f).Paint(Palette.StoneDark);
        model.Cylinder(0.82f, 0.24f, 16).At(0.35f, 0.4f, 1.74f).Paint(Palette.White);
        model
            .Lump(0.74f, 0, 0, 1)
            .At(0.35f, 0.4f, 1.98f)
            .Paint(Palette.Water.Times(1.3f).Lit(Palette.Acid, 0.25f))
            .Facet(0.25f, 3);
        model.Door(Palette.Violet).Scale(1, 1, 0.88f).Turn(-90).At(-0.88f, 0.7f);
        model.Window(0.5f, 0.45f).Turn(-90).At(-0.88f, -0.25f, 0.8f);
        model.WallLamp().Turn(-90).At(-0.88f, 0.18f, 1.2f);
        for (int i = 0; i <= level; i++)
        {
            float x = 1.05f - 0.68f * i;
            model.Tank(0.26f, 1, Palette.Acid.Times(0.6f).Lit(Palette.Acid, 0.8f)).At(x, -1.15f);
            model.Limb(new(x, -1.15f, 1.05f), new(x, -0.75f, 1.4f), 0.05f, 0.05f).Paint(Palette.Rust);
        }
        model.Stack(0.12f, 0.8f, Palette.Steel).At(-0.55f, 1.1f, 1.7f);
        if (level == 2)
        {
            model.Dish(0.4f).At(-0.5f, -0.4f, 2);
            model.Aerial(1.5f).At(1.15f, -0.5f, 1.7f);
        }
    }

    /// <summary>A shed of sheet metal, with the dead growing in glass jars in front of it.</summary>
    static void CloneLaboratory(Model model, int level)
    {
        model.Box(2.9f, 2.7f, 0.12f).Paint(Palette.Concrete);
        model.Walls(2.5f, 1.3f, 1.5f, Palette.Plaster, 201).At(0.1f, 0.6f, 0.1f);
        model.SheetRoof(2.7f, 1.5f, 0.35f, Palette.Teal.Times(0.8f), 202, rust: 0.25f).At(0.1f, -0.15f, 1.6f);
        model.Door(Palette.SteelDark).Turn(-90).At(-1.17f, 0.6f, 0.1f);
        model.WallLamp().Turn(-90).At(-1.17f, 0.1f, 1.25f);
        for (int i = 0; i <= level; i++)
            Jar(model).At(0.92f - 0.92f * i, -0.78f, 0.12f);
        model.Stack(0.14f, 0.9f, Palette.Steel).At(0.9f, 0.9f, 1.7f);
        if (level == 2)
        {
            model.Tank(0.3f, 1.1f, Palette.Acid.Times(0.6f).Lit(Palette.Acid, 0.8f)).At(-0.6f, 0.7f, 1.8f);
            model.Aerial(1.3f).At(0.2f, 0.9f, 1.8f);
        }
    }

    /// <summary>The glass is a frame of thin bars, since models are solid.</summary>
    static Part Jar(Model model) =>
        model.Group(() =>
        {
            model.Cylinder(0.44f, 0.16f, 14, smooth: true).Paint(Palette.SteelDark);
            model.Cylinder(0.36f, 0.04f, 14).At(0, 0, 0.16f).Paint(Palette.Acid.Lit(Palette.Acid, 1.5f));
            model.Group(() => Undead.Captive(model)).Scale(0.85f).At(0, 0, 0.18f);
            for (int i = 0; i < 6; i++)
                model
                    .Cylinder(0.025f, 1.5f, 6)
                    .Lean(-5)
                    .At(0.4f, 0, 0.16f)
                    .Turn(60 * i + 15)
                    .Paint(Palette.Acid.Lit(Palette.Acid, 0.8f));
            model.Cylinder(0.3f, 0.12f, 14, 0.8f, smooth: true).At(0, 0, 1.62f).Paint(Palette.Steel);
            model.Light(new(0, 0, 0.9f), Palette.Acid, 1.3f, 0.7f);
        });
}
