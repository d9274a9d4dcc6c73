namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Things that make the village look lived in, and the lamps that light it.</summary>
static class Props
{
    public static IEnumerable<Sprite> All() =>
        [
            new("building/Lantern", Look.Small, Lantern),
            new("building/Flag", Look.Small, Flag),
            new("building/Floodlight", Look.Small, Floodlight),
            new("building/Campfire", Look.Small, Campfire),
            new("building/Well", Look.Building, Well),
            new("building/Woodstack", Look.Small, model => Works.Logs(model, 3)),
            new("building/Bus", Look.Building, Bus),
            new("building/Wreck/1", Look.Building, model => Car(model, Palette.Rust)),
            new("building/Wreck/2", Look.Building, model => Car(model, Palette.Teal)),
            new("prop/crate", Look.Small, model => model.Crate(0.55f, Palette.WoodPale).Turn(12)),
            new("prop/crates", Look.Small, Crates),
            new("prop/barrel", Look.Small, model => model.Barrel(Palette.Red)),
            new("prop/barrels", Look.Small, Barrels),
            new("prop/sandbags", Look.Small, model => model.Sandbags(1.7f, 3, 501)),
            new("prop/bench", Look.Small, Bench),
            new("prop/sacks", Look.Small, Sacks),
            new("prop/sign", Look.Small, Sign),
            new("prop/laundry", Look.Small, Laundry),
            new("prop/tyres", Look.Small, Tyres),
            new("prop/billboard", Look.Building, Billboard),
        ];

    static void Lantern(Model model)
    {
        model.Cylinder(0.14f, 0.14f, 8, 0.8f).Paint(Palette.Stone);
        model.Cylinder(0.05f, 1.75f, 7).Paint(Palette.WoodDark);
        model.Beam(new(0, 0, 1.66f), new(-0.3f, -0.3f, 1.72f), 0.06f, 0.06f).Paint(Palette.WoodDark);
        model.Box(0.16f, 0.16f, 0.22f).At(-0.3f, -0.3f, 1.36f).Paint(Palette.Yellow.Lit(Palette.Lamplight, 3));
        model.Cone(0.17f, 0.12f, 6).At(-0.3f, -0.3f, 1.58f).Paint(Palette.SteelDark);
        model.Light(new(-0.3f, -0.3f, 1.2f), Palette.Lamplight, 2.2f, 0.9f);
    }

    static void Flag(Model model)
    {
        model.Cylinder(0.24f, 0.2f, 8, 0.75f).Paint(Palette.Stone);
        model.Banner(2.4f, Palette.Orange);
    }

    static void Floodlight(Model model)
    {
        for (int i = 0; i < 3; i++)
            model
                .Beam(new(0.35f * MathF.Cos(i * 2.1f), 0.35f * MathF.Sin(i * 2.1f), 0), new(0, 0, 1.1f), 0.05f, 0.05f)
                .Paint(Palette.Yellow);
        model.Beam(new(0, 0, 1), new(0, 0, 1.9f), 0.07f, 0.07f).Paint(Palette.Steel);
        foreach (int side in Sides)
        {
            model.Box(0.3f, 0.12f, 0.26f).Turn(-45).At(side * 0.14f, side * -0.14f, 1.78f).Paint(Palette.SteelDark);
            model
                .Box(0.24f, 0.05f, 0.2f)
                .Turn(-45)
                .At(side * 0.14f - 0.05f, side * -0.14f - 0.05f, 1.81f)
                .Paint(Palette.White.Lit(Palette.Floodlight, 3));
        }
    }

    static void Campfire(Model model)
    {
        for (int i = 0; i < 9; i++)
            model
                .Lump(0.11f, 0.2f, i, 1)
                .Scale(1, 1, 0.8f)
                .At(0.4f * MathF.Cos(i * 0.7f), 0.4f * MathF.Sin(i * 0.7f), 0.05f)
                .Paint(Palette.Stone);
        for (int i = 0; i < 5; i++)
            model
                .Limb(
                    new(0.28f * MathF.Cos(i * 1.26f), 0.28f * MathF.Sin(i * 1.26f), 0.05f),
                    new(0, 0, 0.3f),
                    0.05f,
                    0.04f
                )
                .Paint(Palette.Charred, Palette.WoodDark);
        model.Lump(0.16f, 0.2f, 3, 1).Scale(1, 1, 0.5f).At(0, 0, 0.08f).Paint(Palette.Orange.Lit(Palette.Fire, 2));
        model.Light(new(0, 0, 0.5f), Palette.Fire, 1.5f, 1.5f);
    }

    static void Well(Model model)
    {
        for (int i = 0; i < 12; i++)
            foreach (int row in (int[])[0, 1, 2])
                model
                    .Box(0.27f, 0.2f, 0.2f, 0.04f)
                    .At(0, -0.5f, row * 0.2f)
                    .Turn(30 * i + 15 * row)
                    .Paint(Palette.Stone.Times(0.82f + 0.3f * Noise.Hash(i, row, 510)));
        model.Cylinder(0.42f, 0.03f, 12).At(0, 0, 0.4f).Paint(Palette.Water.Times(0.5f));
        foreach (int side in Sides)
            model.Box(0.1f, 0.1f, 1.5f).At(side * 0.52f, 0).Paint(Palette.WoodDark);
        model.Cylinder(0.06f, 1.0f, 7).Lean(90).At(-0.5f, 0, 1.15f).Paint(Palette.Wood);
        model.Cylinder(0.1f, 0.18f, 8, 1.2f).At(0, 0, 0.72f).Paint(Palette.Wood);
        model.Box(0.02f, 0.02f, 0.3f, 0).At(0, 0, 0.88f).Paint(Palette.Canvas);
        model.Roof(1.1f, 1.0f, 0.42f, Palette.Red, 511).At(0, 0, 1.45f);
    }

    static void Bus(Model model)
    {
        Paint side = Palette.Yellow.Mix(Palette.Rust, 0.18f);
        foreach (float x in (float[])[-1.1f, 1.15f])
        foreach (int y in Sides)
            model.Cylinder(0.3f, 0.2f, 12).Tilt(90).At(x, y * 0.58f + 0.1f, 0.28f).Paint(Palette.Black);
        model.Box(3.8f, 1.25f, 0.62f, 0.08f).At(0, 0, 0.26f).Paint(side.Times(0.85f), side);
        model.Box(3.7f, 1.2f, 0.68f, 0.12f).At(0.04f, 0, 0.85f).Paint(side);
        model.Box(3.4f, 1.0f, 0.09f).At(0, 0, 1.5f).Paint(side.Times(1.1f));
        for (int i = 0; i < 7; i++)
            model
                .Box(0.38f, 0.06f, 0.36f, 0.02f)
                .At(i * 0.49f - 1.4f, -0.6f, 0.98f)
                .Paint(i % 3 == 1 ? Palette.Wood : Palette.Glass.Lit(Palette.Lamplight, 0.9f));
        model.Box(0.06f, 0.95f, 0.4f, 0.02f).At(-1.82f, 0, 0.95f).Paint(Palette.Glass);
        model.Box(3.82f, 1.27f, 0.07f).At(0, 0, 0.62f).Paint(Palette.Black);
        foreach (int y in Sides)
            model.Ball(0.1f, 1).At(-1.88f, y * 0.42f, 0.5f).Paint(Palette.White);
        model.Sandbags(1.3f, 2, 520).At(0.6f, 0.1f, 1.58f);
    }

    static void Car(Model model, Paint paint) =>
        model
            .Group(() =>
            {
                paint = paint.Mix(Palette.Rust, 0.35f);
                foreach ((float x, float y) in ((float, float)[])[(-0.6f, -0.42f), (0.62f, -0.42f), (0.62f, 0.5f)])
                    model.Cylinder(0.2f, 0.14f, 10).Tilt(90).At(x, y + 0.05f, 0.18f).Paint(Palette.Black);
                model.Box(2.0f, 0.95f, 0.36f, 0.09f).Lean(-2).At(0, 0, 0.18f).Paint(paint.Times(0.8f), paint);
                model.Box(1.05f, 0.84f, 0.36f, 0.14f).At(0.15f, 0, 0.5f).Paint(paint.Times(1.08f));
                model.Box(0.8f, 0.87f, 0.2f, 0.04f).At(0.15f, 0, 0.57f).Paint(Palette.Black);
                model.Box(0.6f, 0.8f, 0.04f).Lean(22).At(-0.62f, 0, 0.62f).Paint(paint.Times(0.9f));
            })
            .Turn(14);

    static void Crates(Model model)
    {
        model.Crate(0.56f, Palette.WoodPale).Turn(6).At(-0.3f, 0);
        model.Crate(0.5f, Palette.Green).Turn(-10).At(0.32f, 0.08f);
        model.Crate(0.42f, Palette.Wood).Turn(25).At(-0.1f, 0.04f, 0.56f);
    }

    static void Barrels(Model model)
    {
        model.Barrel(Palette.Blue).At(-0.28f, 0.05f);
        model.Barrel(Palette.Rust).At(0.26f, 0.15f);
        model.Group(() => model.Barrel(Palette.Yellow)).Tilt(90).Turn(30).At(0.1f, -0.15f, 0.25f);
    }

    static void Bench(Model model)
    {
        model.Box(1.2f, 0.36f, 0.08f).At(0, 0, 0.36f).Paint(Palette.WoodPale);
        foreach (int side in Sides)
            model.Box(0.12f, 0.3f, 0.36f).At(side * 0.46f, 0).Paint(Palette.WoodDark);
    }

    static void Sacks(Model model)
    {
        foreach (
            (float x, float y, float z) in ((float, float, float)[])
                [(-0.25f, 0, 0), (0.22f, 0.05f, 0), (0, 0.02f, 0.3f)]
        )
        {
            model
                .Ball(0.24f)
                .Scale(1, 0.85f, 0.9f)
                .At(x, y, z + 0.2f)
                .Paint(Palette.Canvas.Times(0.8f), Palette.Canvas.Times(1.15f));
            model.Cylinder(0.07f, 0.12f, 7, 1.5f).At(x, y, z + 0.38f).Paint(Palette.Canvas);
        }
    }

    static void Sign(Model model)
    {
        model.Box(0.09f, 0.09f, 1.2f).Paint(Palette.WoodDark);
        model.Box(0.95f, 0.07f, 0.3f).Turn(-30).At(0, -0.05f, 0.8f).Paint(Palette.WoodPale);
        model.Box(0.8f, 0.07f, 0.24f).Turn(-60).At(0, -0.05f, 0.48f).Paint(Palette.Wood);
    }

    static void Laundry(Model model)
    {
        foreach (int side in Sides)
            model.Box(0.08f, 0.08f, 1.35f).At(side * 0.9f, 0).Paint(Palette.WoodDark);
        model.Box(1.8f, 0.025f, 0.025f, 0).At(0, 0, 1.28f).Paint(Palette.White);
        for (int i = 0; i < 4; i++)
            model
                .Box(0.3f, 0.03f, 0.4f + 0.12f * (i % 2), 0.01f)
                .At(i * 0.4f - 0.6f, 0, 0.88f - 0.12f * (i % 2))
                .Paint(
                    i switch
                    {
                        0 => Palette.White,
                        1 => Palette.Red,
                        2 => Palette.Yellow,
                        _ => Palette.Teal,
                    }
                );
    }

    static void Tyres(Model model)
    {
        for (int i = 0; i < 3; i++)
        {
            model
                .Cylinder(0.3f, 0.17f, 12, smooth: true)
                .At(0.04f * (i % 2), 0.03f * i, i * 0.18f)
                .Paint(Palette.Black.Times(1.4f));
            model
                .Cylinder(0.17f, 0.175f, 10)
                .At(0.04f * (i % 2), 0.03f * i, i * 0.18f)
                .Paint(Palette.Black.Times(0.5f));
        }
    }

    /// <summary>
    /// A billboard that faces the player. Its board covers 5.2 x 2.925 units of the picture, around 2.29 above its pivot:
    /// large enough to be read in the view with which the game opens.
    /// </summary>
    static void Billboard(Model model) =>
        model
            .Group(() =>
            {
                const float legs = 1.1f,
                    width = 4,
                    height = 3.63f;
                foreach (int side in Sides)
                {
                    model.Box(0.2f, 0.2f, legs + height).At(side * 1.45f, 0.18f).Paint(Palette.WoodDark);
                    model
                        .Beam(new(side * 1.45f, 1.5f, 0), new(side * 1.45f, 0.24f, 2.6f), 0.13f, 0.13f)
                        .Paint(Palette.WoodDark);
                    model.Sandbags(0.8f, 1, 530 + side).At(side * 1.45f, 0.1f);
                    model
                        .Box(0.2f, 0.24f, height + 0.36f)
                        .At(side * (width / 2 + 0.1f), 0, legs - 0.18f)
                        .Paint(Palette.Wood);
                }
                for (int i = 0; i < 6; i++)
                    model
                        .Box(width, 0.1f, height / 6 - 0.02f, 0.02f)
                        .At(0, 0, legs + i * height / 6)
                        .Paint(Palette.WoodPale.Times(0.8f + 0.25f * Noise.Hash(i, 3, 531)));
                foreach (float z in (float[])[legs - 0.2f, legs + height])
                    model.Box(width + 0.5f, 0.26f, 0.2f).At(0, 0, z).Paint(Palette.Wood.Times(1.1f));
                foreach (int side in Sides)
                {
                    model
                        .Beam(
                            new(side * 1.1f, 0, legs + height + 0.1f),
                            new(side * 1.1f, -0.3f, legs + height + 0.8f),
                            0.06f,
                            0.06f
                        )
                        .Paint(Palette.SteelDark);
                    model.Cone(0.2f, 0.18f, 7).At(side * 1.1f, -0.3f, legs + height + 0.66f).Paint(Palette.SteelDark);
                    model
                        .Ball(0.09f, 1)
                        .At(side * 1.1f, -0.3f, legs + height + 0.64f)
                        .Paint(Palette.Yellow.Lit(Palette.Lamplight, 3));
                }
            })
            .Scale(1.3f)
            .Turn(-45);
}
