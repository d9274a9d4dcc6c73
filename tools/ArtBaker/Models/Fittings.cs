namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The machinery and gear that buildings gain with their levels.</summary>
static class Fittings
{
    public static Part Banner(this Model model, float height, Paint cloth) =>
        model.Group(() =>
        {
            model.Cylinder(0.05f, height, 6).Paint(Palette.WoodDark);
            model.Ball(0.09f, 1).At(0, 0, height + 0.05f).Paint(Palette.Yellow.Shiny(0.5f));
            for (int i = 0; i < 10; i++)
                model
                    .Quad(Point(i, 0), Point(i + 1, 0), Point(i + 1, 1), Point(i, 1))
                    .Paint((i is 4 or 5 ? Palette.White : cloth).Times(1.5f));

            // The cloth blows across the view, or it would be seen from its edge.
            Vector3 Point(int i, int edge) =>
                View.Right * -0.09f * i
                + new Vector3(1, 1, 0) * (0.045f * MathF.Sin(i * 0.9f))
                + Vector3.UnitZ * (height - 0.42f - 0.01f * i + (2 * edge - 1) * (0.36f - 0.008f * i));
        });

    public static Part Aerial(this Model model, float height) =>
        model.Group(() =>
        {
            model.Cylinder(0.05f, height, 6, 0.5f).Paint(Palette.Steel);
            for (int i = 1; i <= 3; i++)
                model
                    .Box(0.25f + 0.12f * i, 0.04f, 0.04f, 0.01f)
                    .Turn(-45)
                    .At(0, 0, height * (1 - 0.15f * i))
                    .Paint(Palette.Steel);
            model.Ball(0.08f, 1).At(0, 0, height).Paint(Palette.Red.Lit(Palette.Eyes, 3));
        });

    public static Part Dish(this Model model, float radius) =>
        model
            .Group(() =>
            {
                model.Cylinder(radius * 0.3f, radius * 0.3f, 14, 3.3f, smooth: true).Paint(Palette.White);
                model.Cylinder(radius * 0.8f, 0.01f, 14).At(0, 0, radius * 0.3f).Paint(Palette.Concrete);
                model.Limb(Vector3.Zero, new(0, 0, radius), 0.025f, 0.045f).Paint(Palette.Red);
            })
            .Lean(-52);

    public static Part SolarPanel(this Model model) =>
        model.Group(() =>
        {
            model.Box(0.86f, 0.92f, 0.07f).Paint(Palette.Steel);
            for (int i = 0; i < 6; i++)
                model
                    .Box(0.24f, 0.4f, 0.09f, 0.01f)
                    .At((i % 3 - 1) * 0.26f, i / 3 * 0.43f - 0.215f)
                    .Paint(Palette.Blue.Times(0.5f).Shiny(0.1f));
        });

    /// <summary>A round flue with bands.</summary>
    public static Part Stack(this Model model, float radius, float height, Paint paint) =>
        model.Group(() =>
        {
            model.Cylinder(radius, height, 12, 0.8f, smooth: true).Paint(paint.Times(0.8f), paint);
            foreach (float share in (float[])[0.6f, 0.93f])
                model
                    .Cylinder(radius * (1.12f - 0.2f * share), 0.07f * height, 12)
                    .At(0, 0, height * share)
                    .Paint(Palette.SteelDark);
            model.Cylinder(radius * 0.62f, 0.02f, 12).At(0, 0, height).Paint(Palette.Black.Times(0.4f));
            model.Mark(Anchor.Chimney, new(0, 0, height));
        });

    public static Part Tank(this Model model, float radius, float height, Paint paint) =>
        model.Group(() =>
        {
            model.Cylinder(radius, height, 14, smooth: true).Paint(paint.Times(0.8f), paint);
            model.Cone(radius * 1.06f, radius * 0.4f, 14).At(0, 0, height).Paint(Palette.Steel);
            foreach (float share in (float[])[0.1f, 0.75f])
                model
                    .Cylinder(radius * 1.04f, 0.06f, 14, smooth: true)
                    .At(0, 0, height * share)
                    .Paint(Palette.SteelDark);
        });

    public static Part Searchlight(this Model model) =>
        model.Group(() =>
        {
            model.Cylinder(0.04f, 0.3f, 6).Paint(Palette.SteelDark);
            model.Cylinder(0.12f, 0.26f, 10, 1.4f).Tilt(80).At(0, 0.12f, 0.36f).Paint(Palette.SteelDark);
            model
                .Cylinder(0.14f, 0.28f, 10)
                .Tilt(80)
                .At(0, 0.11f, 0.36f)
                .Paint(Palette.White.Lit(Palette.Floodlight, 2.5f));
            model.Cylinder(0.15f, 0.24f, 10, 1.15f).Tilt(80).At(0, 0.13f, 0.36f).Paint(Palette.SteelDark);
        });

    /// <summary>Planks for one guard, whose feet are at the origin.</summary>
    public static Part Stand(this Model model, Paint paint) =>
        model.Group(() =>
        {
            for (int i = 0; i < 4; i++)
                model
                    .Box(0.195f, 0.8f, 0.08f, 0.02f)
                    .At((i - 1.5f) * 0.2f, 0, -0.08f)
                    .Paint(paint.Times(1 - 0.12f * (i % 2)));
            foreach (int x in Sides)
            foreach (int y in Sides)
                model.Box(0.09f, 0.09f, 0.62f).At(x * 0.37f, y * 0.37f, -0.5f).Paint(Palette.WoodDark);
            model.Mark(Anchor.Spot, Vector3.Zero);
        });

    /// <summary>A ridge tent whose door looks towards -x.</summary>
    public static Part Tent(this Model model, float length, float width, float rise, Paint cloth) =>
        model.Group(() =>
        {
            const float wall = 0.45f;
            const int widths = 6;
            model.Box(length - 0.06f, width - 0.14f, wall).Paint(cloth.Times(0.8f));
            for (int i = 0; i < widths; i++)
                model
                    .Gable(length / widths, width, rise - 0.025f * (i % 2))
                    .At((i + 0.5f) * length / widths - length / 2, 0, wall)
                    .Paint(cloth.Times(0.8f), cloth.Times(1 - 0.1f * (i % 2)));
            Paint inside = Palette.Black.Lit(Palette.Lamplight, 0.7f);
            model.Gable(0.06f, width * 0.5f, wall + rise * 0.75f).At(-length / 2, 0).Paint(inside);
            model.Box(length + 0.2f, 0.07f, 0.07f).At(0, 0, wall + rise - 0.02f).Paint(Palette.WoodDark);
            foreach (float x in (float[])[-0.42f, 0, 0.42f])
                model
                    .Limb(new(x * length, -width / 2, wall), new(x * length, -width / 2 - 0.25f, 0), 0.015f, 0.02f)
                    .Paint(Palette.White);
        });

    /// <summary>A flat cross, lying on the ground.</summary>
    public static Part Cross(this Model model, float size, Paint paint) =>
        model
            .Group(() =>
            {
                model.Box(size, size * 0.34f, 0.05f, 0.01f);
                model.Box(size * 0.34f, size, 0.052f, 0.01f);
            })
            .Paint(paint);

    public static Part Cartridge(this Model model) =>
        model.Group(() =>
        {
            model.Cylinder(0.15f, 0.62f, 12, smooth: true).Paint(Palette.Yellow.Shiny(0.6f));
            model.Cylinder(0.17f, 0.07f, 12, smooth: true).Paint(Palette.Yellow.Times(0.7f));
            model.Cylinder(0.15f, 0.3f, 12, 0.25f, smooth: true).At(0, 0, 0.62f).Paint(Palette.Rust.Times(1.2f));
        });

    public static Part Coin(this Model model) =>
        model.Group(() =>
        {
            model.Cylinder(0.42f, 0.13f, 20, smooth: true).Paint(Palette.Yellow.Mix(Palette.Orange, 0.3f).Shiny(0.5f));
            model.Cylinder(0.33f, 0.145f, 20, smooth: true).Paint(Palette.Yellow.Times(1.15f).Shiny(0.5f));
            model.Box(0.22f, 0.22f, 0.16f).Turn(45).Paint(Palette.Orange);
        });
}
