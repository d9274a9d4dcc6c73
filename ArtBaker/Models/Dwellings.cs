namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Where people live: the main building (5 x 5 cells) and the houses (3 x 3).</summary>
static class Dwellings
{
    public static IEnumerable<Sprite> All()
    {
        for (int level = 1; level <= 3; level++)
        {
            int step = level;
            yield return new($"building/MainBuilding/{step}", Look.Building, model => MainBuilding(model, step));
            yield return new($"building/Shed/{step}", Look.Building, model => Shed(model, step));
        }
    }

    static void MainBuilding(Model model, int level)
    {
        float wall = level == 1 ? 1.9f : 2.1f;
        model.Masonry(4.3f, 3.7f, 0.4f, Palette.Stone, 11);
        model.Walls(4.1f, 3.5f, wall, Palette.Wood, 12).At(0, 0, 0.38f);
        model.Roof(4.1f, 3.5f, 1.35f, Palette.Red, 13).At(0, 0, 0.38f + wall);
        model.Chimney(1.5f).At(1.2f, 0.5f, 0.9f + wall);

        Porch(model);
        model.Window(0.6f, 0.6f).At(1.45f, -1.78f, 1.2f);
        model.Window(0.6f, 0.6f).At(-1.55f, -1.78f, 1.2f);
        model.Window(0.6f, 0.6f).Turn(-90).At(-2.08f, 0.85f, 1.2f);
        model.Window(0.6f, 0.6f).Turn(-90).At(-2.08f, -0.85f, 1.2f);
        model.Window(0.5f, 0.45f).Turn(-90).At(-2.07f, 0, 0.55f + wall);
        model.Light(new(-2.7f, -0.85f, 1.1f), Palette.Lamplight, 2.0f, 0.5f);
        Banner(model).At(-2.2f, 1.75f, 0);

        if (level >= 2)
        {
            // A lookout room on the roof, where the radio stands.
            model.Walls(1.7f, 1.7f, 1.5f, Palette.WoodPale, 21, upright: true).At(-0.7f, 0.1f, wall + 0.9f);
            model.Roof(1.7f, 1.7f, 0.7f, Palette.Red, 22).Turn(-90).At(-0.7f, 0.1f, wall + 2.4f);
            model.Window(0.5f, 0.5f).At(-0.7f, -0.76f, wall + 1.55f);
            model.Window(0.5f, 0.5f).Turn(-90).At(-1.56f, 0.1f, wall + 1.55f);
            model.Sandbags(1.9f, 2, 23).At(1.4f, -2.3f);
        }
        if (level >= 3)
        {
            foreach (float x in (float[])[0.55f, 1.5f])
                SolarPanel(model).Tilt(37.6f).At(x, -1.0f, wall + 1.1f);
            Mast(model).At(1.0f, 0.9f, wall + 1.2f);
            foreach (float x in (float[])[-1.55f, 1.45f])
                Shutter(model).At(x, -1.86f, 1.0f);
            model.SheetRoof(1.7f, 0.8f, 0.3f, Palette.Teal, 25).At(1.2f, -2.6f, 2.0f);
            model.Beam(new(0.45f, -2.5f, 0), new(0.45f, -2.5f, 2), 0.1f, 0.1f).Paint(Palette.WoodDark);
            model.Beam(new(1.95f, -2.5f, 0), new(1.95f, -2.5f, 2), 0.1f, 0.1f).Paint(Palette.WoodDark);
            model.Crate(0.5f, Palette.WoodPale).At(1.5f, -2.1f, 0.05f);
        }
    }

    static void Porch(Model model)
    {
        model.Door(Palette.Teal, 0.86f).At(0, -1.78f, 0.36f);
        model.Box(1.7f, 0.8f, 0.34f).At(0, -2.15f).Paint(Palette.WoodPale);
        model.Box(1.3f, 0.35f, 0.17f).At(0, -2.7f).Paint(Palette.WoodPale.Times(0.85f));
        foreach (int side in Sides)
            model
                .Beam(new(side * 0.75f, -2.45f, 0.3f), new(side * 0.75f, -2.45f, 1.95f), 0.13f, 0.13f)
                .Paint(Palette.WoodDark);
        model.SheetRoof(1.8f, 0.95f, 0.3f, Palette.Orange, 31).At(0, -2.65f, 1.92f);
        model.WallLamp().At(-0.66f, -1.8f, 1.45f);
    }

    static Part Banner(Model model) =>
        model.Group(() =>
        {
            model.Cylinder(0.05f, 3.6f, 6).Paint(Palette.WoodDark);
            model.Ball(0.1f, 1).At(0, 0, 3.65f).Paint(Palette.Yellow.Shiny(0.5f));
            for (int i = 0; i < 5; i++)
                model
                    .Box(0.2f, 0.04f, 0.72f - 0.05f * i, 0.01f)
                    .At(-0.12f - 0.19f * i, 0.05f * MathF.Sin(i * 1.3f), 2.75f + 0.025f * i)
                    .Paint((i == 2 ? Palette.White : Palette.Orange).Times(1 - 0.08f * (i % 2)));
        });

    static Part Mast(Model model) =>
        model.Group(() =>
        {
            model.Cylinder(0.06f, 2.4f, 6, 0.5f).Paint(Palette.Steel);
            foreach (float z in (float[])[1.2f, 1.6f, 2.0f])
                model.Box(0.9f - 0.2f * z, 0.04f, 0.04f, 0.01f).Turn(-45).At(0, 0, z).Paint(Palette.Steel);
            model.Ball(0.09f, 1).At(0, 0, 2.45f).Paint(Palette.Red.Lit(Palette.Eyes, 3));
        });

    static Part SolarPanel(Model model) =>
        model.Group(() =>
        {
            model.Box(0.86f, 0.92f, 0.07f).Paint(Palette.Steel);
            for (int i = 0; i < 6; i++)
                model
                    .Box(0.24f, 0.4f, 0.09f, 0.01f)
                    .At((i % 3 - 1) * 0.26f, i / 3 * 0.43f - 0.215f)
                    .Paint(Palette.Blue.Times(0.5f).Shiny(0.4f));
        });

    static Part Shutter(Model model) => model.Box(0.95f, 0.05f, 0.22f).At(0, 0, 0).Paint(Palette.Steel);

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
