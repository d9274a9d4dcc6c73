namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The consumables, about one cell large: as icons, in flight, and where they stay on the ground.</summary>
static class Gear
{
    static readonly (string Class, Action<Model> Build)[] kinds =
    [
        ("Grenade", Grenade),
        ("Flare", Flare),
        ("Molotov", Molotov),
        ("Repairkit", Repairkit),
        ("Flash", Flash),
        ("Turret", model => Turret(model, -100)),
    ];

    public static IEnumerable<Sprite> All()
    {
        foreach ((string name, Action<Model> build) in kinds)
        {
            yield return new($"icon/{name}", Look.Icon, model => model.Group(() => build(model)).Raise(24));
            yield return new($"projectile/{name.ToLowerInvariant()}", Look.Flying, model =>
                model.Group(() => build(model)).At(0, 0, -0.4f).Scale(0.45f)
            );
        }
        for (int direction = 0; direction < Clips.Directions; direction++)
        {
            float heading = Clips.Heading(direction);
            yield return new($"prop/turret/{direction}", Look.Small, model => Turret(model, heading));
        }
    }

    internal static void Grenade(Model model)
    {
        model.Ball(0.31f).Scale(1, 1, 1.2f).At(0, 0, 0.38f).Paint(Palette.GrassDark.Times(0.4f));
        for (int row = -2; row <= 2; row++)
        for (int i = 0; i < 9; i++)
            model
                .Box(0.2f - 0.02f * row * row, 0.1f, 0.125f, 0.03f)
                .At(0, -0.29f, -0.06f)
                .Tilt(26 * row)
                .Turn(40 * i)
                .Scale(1, 1, 1.2f)
                .At(0, 0, 0.38f)
                .Paint(Palette.Green);
        model.Cylinder(0.12f, 0.2f, 10).At(0, 0, 0.72f).Paint(Palette.Steel);
        Lever(model, 0.9f, 0.42f);
    }

    static void Flash(Model model)
    {
        model.Cylinder(0.24f, 0.75f, 14, smooth: true).Paint(Palette.Steel.Times(1.2f));
        model.Cylinder(0.25f, 0.14f, 14, smooth: true).At(0, 0, 0.32f).Paint(Palette.Blue.Times(1.4f));
        for (int i = 0; i < 16; i++)
            model.Ball(0.045f, 1).At(0.215f, 0, 0.16f + i / 8 * 0.44f).Turn(45 * i).Paint(Palette.Black);
        model.Cylinder(0.12f, 0.17f, 10).At(0, 0, 0.75f).Paint(Palette.SteelDark);
        Lever(model, 0.9f, 0.33f);
    }

    static void Lever(Model model, float top, float reach)
    {
        Vector3 knee = View.Right * reach * 0.7f + Vector3.UnitZ * (top - 0.06f);
        model.Beam(new(0, 0, top + 0.02f), knee, 0.12f, 0.05f).Paint(Palette.Steel);
        model.Beam(knee, View.Right * reach + Vector3.UnitZ * 0.35f, 0.12f, 0.05f).Paint(Palette.Steel);
        for (int i = 0; i < 10; i++)
            model.Limb(Ring(i), Ring(i + 1), 0.022f, 0.022f).Paint(Palette.Yellow);

        Vector3 Ring(int i) =>
            View.Right * (0.11f * MathF.Cos(i * MathF.Tau / 10) - 0.22f)
            + Vector3.UnitZ * (top - 0.06f + 0.11f * MathF.Sin(i * MathF.Tau / 10));
    }

    static void Flare(Model model) =>
        model
            .Group(() =>
            {
                model.Cylinder(0.12f, 0.8f, 12, smooth: true).Paint(Palette.Red.Times(1.3f));
                model.Cylinder(0.125f, 0.16f, 12, smooth: true).At(0, 0, 0.42f).Paint(Palette.White);
                model.Cylinder(0.135f, 0.14f, 12, smooth: true).Paint(Palette.Black);
                Flame(model, Palette.Eyes).At(0, 0, 0.9f);
            })
            .Lean(32)
            .Turn(-45);

    static void Molotov(Model model) =>
        model
            .Group(() =>
            {
                Paint glass = Palette.Green.Shiny(0.8f);
                model.Cylinder(0.22f, 0.48f, 12, smooth: true).Paint(glass);
                model.Cylinder(0.225f, 0.22f, 12, smooth: true).At(0, 0, 0.14f).Paint(Palette.Plaster);
                model.Cylinder(0.22f, 0.16f, 12, 0.38f, smooth: true).At(0, 0, 0.48f).Paint(glass);
                model.Cylinder(0.085f, 0.2f, 10, smooth: true).At(0, 0, 0.62f).Paint(glass);
                model.Limb(new(0, 0, 0.85f), new(-0.2f, 0, 0.66f), 0.07f, 0.05f).Paint(Palette.White);
                Flame(model, Palette.Fire).Scale(0.8f).At(0, 0, 0.94f);
            })
            .Lean(18)
            .Turn(-45);

    static Part Flame(Model model, Paint colour) =>
        model
            .Group(() =>
            {
                model.Ball(0.16f, 1);
                for (int i = -1; i <= 1; i++)
                    model.Cone(0.14f, 0.42f - 0.14f * i * i, 7).Lean(28 * i);
            })
            .Paint(Palette.Flash.Lit(colour, 4), colour.Lit(colour, 4));

    static void Repairkit(Model model) =>
        model
            .Group(() =>
            {
                model.Box(0.95f, 0.48f, 0.36f, 0.05f).Paint(Palette.Red.Times(1.1f));
                model.Box(0.99f, 0.52f, 0.17f, 0.07f).At(0, 0, 0.35f).Paint(Palette.Red.Times(1.35f));
                model.Box(0.44f, 0.08f, 0.07f).At(0, 0, 0.66f).Paint(Palette.Black);
                foreach (int side in Sides)
                {
                    model.Box(0.06f, 0.07f, 0.2f).At(side * 0.19f, 0, 0.5f).Paint(Palette.Steel);
                    model
                        .Box(0.1f, 0.06f, 0.18f, 0.02f)
                        .At(side * 0.33f, -0.26f, 0.26f)
                        .Paint(Palette.Steel.Times(1.5f));
                }
                model.Cross(0.26f, Palette.White).Tilt(90).At(0, -0.23f, 0.18f);
            })
            .Turn(-62);

    internal static void Turret(Model model, float heading)
    {
        for (int i = 0; i < 3; i++)
            model.Beam(new(0.42f, 0, 0), new(0, 0, 0.45f), 0.08f, 0.08f).Turn(120 * i + 45).Paint(Palette.SteelDark);
        model.Cylinder(0.12f, 0.2f, 10).At(0, 0, 0.38f).Paint(Palette.Steel);
        model
            .Group(() =>
            {
                Weapons.ByType["Heavy"](model);
                model.Box(0.05f, 0.42f, 0.3f).Lean(-10).At(0.28f, 0, -0.06f).Paint(Palette.Green);
                model.Ball(0.04f, 1).At(0, 0, 0.26f).Paint(Palette.Red.Lit(Palette.Eyes, 3));
            })
            .At(-0.08f, 0)
            .Scale(1.1f)
            .Turn(heading)
            .At(0, 0, 0.64f);
    }
}
