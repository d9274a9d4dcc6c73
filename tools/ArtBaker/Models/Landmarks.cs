namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The outposts as the map of the valley shows them. Nobody builds them, so they follow no grid.</summary>
static class Landmarks
{
    public static IEnumerable<Sprite> All() =>
        [
            new("landmark/ferry", Look.Building, Ferry),
            new("landmark/tannery", Look.Building, Tannery),
            new("landmark/lighthouse", Look.Building, Lighthouse),
            new("landmark/dam", Look.Building, Dam),
            new("landmark/saltmine", Look.Building, SaltMine),
        ];

    static void Ferry(Model model)
    {
        for (int i = 0; i < 7; i++)
            model
                .Box(0.34f, 1.3f, 0.14f)
                .At(i * 0.36f - 2.2f, 0, 0.12f)
                .Paint(Palette.Wood.Times(0.85f + 0.05f * (i % 3)));
        foreach (int side in Sides)
        {
            model.Box(2.6f, 0.08f, 0.08f).At(-1.1f, side * 0.62f, 0.62f).Paint(Palette.WoodPale);
            foreach (float x in (float[])[-2.3f, -1.1f, 0.1f])
                model.Box(0.09f, 0.09f, 0.5f).At(x, side * 0.62f, 0.2f).Paint(Palette.WoodDark);
        }
        model.Crate(0.5f, Palette.WoodPale).Turn(12).At(-1.5f, 0.2f, 0.26f);
        model.Barrel(Palette.Red).At(-0.7f, -0.2f, 0.26f);

        model.Walls(1.7f, 1.5f, 1.1f, Palette.Wood, 901, upright: true).At(1.4f, 0.2f);
        model.Roof(2.1f, 1.9f, 0.75f, Palette.Blue, 902).At(1.4f, 0.2f, 1.1f);
        model.Window().At(1.4f, -0.58f, 0.4f);
        model.Light(new(0.3f, -0.8f, 1.2f), Palette.Lamplight, 2.6f);
    }

    static void Tannery(Model model)
    {
        foreach (
            (float x, float y, Paint dye) in ((float, float, Paint)[])
                [(-1.1f, -0.9f, Palette.Red), (0.15f, -1.15f, Palette.Yellow), (-1.3f, 0.4f, Palette.Leather)]
        )
        {
            model.Cylinder(0.62f, 0.34f, 14, 0.94f).At(x, y).Paint(Palette.Stone);
            model.Cylinder(0.48f, 0.04f, 14).At(x, y, 0.32f).Paint(dye);
        }
        foreach (int side in Sides)
            model.Box(0.1f, 0.1f, 1.5f).At(side * 1.1f + 0.5f, 0.3f).Paint(Palette.WoodDark);
        model.Box(2.4f, 0.08f, 0.08f).At(0.5f, 0.3f, 1.42f).Paint(Palette.WoodDark);
        for (int i = 0; i < 3; i++)
            model
                .Box(0.55f, 0.05f, 0.95f)
                .At(i * 0.7f - 0.2f, 0.28f, 0.45f)
                .Paint(i == 1 ? Palette.Canvas : Palette.Leather);
        model.Walls(1.9f, 1.3f, 1.1f, Palette.Brick, 911, upright: true).At(0.7f, 1.5f);
        model.Roof(2.3f, 1.7f, 0.7f, Palette.Orange, 912).At(0.7f, 1.5f, 1.1f);
        model.Stack(0.2f, 2.4f, Palette.Brick).At(-0.6f, 1.7f);
    }

    static void Lighthouse(Model model)
    {
        for (int i = 0; i < 7; i++)
            model
                .Lump(0.55f, 0.3f, 920 + i)
                .Scale(1, 1, 0.7f)
                .At(0.9f * MathF.Cos(i * 0.9f), 0.9f * MathF.Sin(i * 0.9f), 0.1f)
                .Paint(Palette.StoneDark, Palette.Stone);
        const int Bands = 6;
        for (int i = 0; i < Bands; i++)
            model
                .Cylinder(0.72f - 0.06f * i, 0.62f, 14, 1 - 0.06f / (0.72f - 0.06f * i))
                .At(0, 0, 0.2f + 0.62f * i)
                .Paint(i % 2 == 0 ? Palette.White : Palette.Red);
        const float top = 0.2f + 0.62f * Bands;
        model.Cylinder(0.56f, 0.1f, 14).At(0, 0, top).Paint(Palette.SteelDark);
        model.Cylinder(0.3f, 0.5f, 10).At(0, 0, top + 0.1f).Paint(Palette.Yellow.Lit(Palette.Lamplight, 4));
        model.Cone(0.46f, 0.42f, 12).At(0, 0, top + 0.6f).Paint(Palette.Red);
        model.Light(new(-0.3f, -0.3f, top + 0.4f), Palette.Lamplight, 4, 2);
    }

    static void Dam(Model model)
    {
        model.Box(5.2f, 0.7f, 1.7f).Paint(Palette.Concrete.Times(0.8f), Palette.Concrete);
        foreach (float x in (float[])[-2.4f, -1.2f, 1.2f, 2.4f])
            model.Box(0.4f, 1.2f, 1.5f).At(x, -0.2f).Paint(Palette.Concrete.Times(0.75f), Palette.Concrete);
        model.Box(5.4f, 1.0f, 0.14f).At(0, 0, 1.7f).Paint(Palette.StoneDark);
        model.Box(1.9f, 0.1f, 1.55f).At(0, -0.38f, 0).Paint(Palette.White, Palette.Water.Times(1.5f));
        model.Walls(1.1f, 0.9f, 0.9f, Palette.Plaster, 931).At(1.8f, 0, 1.84f);
        model.Roof(1.4f, 1.2f, 0.5f, Palette.Teal, 932).At(1.8f, 0, 2.74f);
        model.Light(new(1.0f, -0.7f, 2.5f), Palette.Lamplight, 2.6f);
    }

    static void SaltMine(Model model)
    {
        foreach (
            (float x, float y, float size) in ((float, float, float)[])[(-1.3f, -0.7f, 0.95f), (-0.2f, -1.3f, 0.7f)]
        )
            model.Cone(size, size * 0.85f, 9).At(x, y).Paint(Palette.White.Times(0.9f), Palette.White);
        foreach (int side in Sides)
        {
            model
                .Beam(new(0.3f, side * 0.6f + 0.6f, 0), new(0.9f, side * 0.25f + 0.6f, 3), 0.14f, 0.14f)
                .Paint(Palette.Wood);
            model
                .Beam(new(2.3f, side * 0.6f + 0.6f, 0), new(0.9f, side * 0.25f + 0.6f, 3), 0.14f, 0.14f)
                .Paint(Palette.WoodDark);
        }
        model.Cylinder(0.42f, 0.12f, 14).Tilt(90).At(0.9f, 0.62f, 3.05f).Paint(Palette.SteelDark);
        model.Walls(1.5f, 1.3f, 1.0f, Palette.WoodPale, 941, upright: true).At(1.3f, 0.6f);
        model.Roof(1.9f, 1.7f, 0.6f, Palette.Steel, 942).At(1.3f, 0.6f, 1.0f);
        model.Light(new(0.2f, -0.4f, 1.2f), Palette.Lamplight, 2.6f);
    }
}
