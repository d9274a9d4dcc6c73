namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>What survivors hold, for their hands and for icons. The grip is at the origin, the mouth towards +x.</summary>
static class Weapons
{
    public static readonly IReadOnlyDictionary<string, Action<Model>> ByType = new Dictionary<string, Action<Model>>
    {
        ["Melee"] = Bat,
        ["Pistol"] = Pistol,
        ["Flamethrower"] = Flamethrower,
        ["Shotgun"] = Shotgun,
        ["Sniper"] = Sniper,
        ["Heavy"] = Heavy,
        ["Assault"] = Assault,
        ["Launcher"] = Launcher,
    };

    /// <summary>Weapons whose names promise another look than that of their type, by the last part of their ids.</summary>
    public static readonly IReadOnlyDictionary<string, Action<Model>> ByName = new Dictionary<string, Action<Model>>
    {
        ["pistol_1"] = Revolver,
        ["heavy_1"] = MachineGun,
    };

    public static void Hammer(Model model)
    {
        model.Limb(new(0, 0, -0.08f), new(0.05f, 0, 0.36f), 0.028f, 0.028f).Paint(Palette.WoodPale);
        model.Box(0.26f, 0.11f, 0.12f, 0.02f).At(0.06f, 0, 0.3f).Paint(Palette.Steel);
    }

    static void Bat(Model model)
    {
        model.Limb(new(-0.08f, 0, 0), new(0.62f, 0, 0), 0.03f, 0.065f).Lean(-55).Paint(Palette.WoodPale);
        model.Limb(new(0.42f, 0, 0), new(0.6f, 0, 0), 0.072f, 0.078f).Lean(-55).Paint(Palette.Steel);
    }

    static void Pistol(Model model)
    {
        Grip(model);
        model.Box(0.3f, 0.065f, 0.07f, 0.015f).At(0.1f, 0, 0.05f).Paint(Palette.Steel);
        model.Box(0.24f, 0.055f, 0.05f, 0.01f).At(0.08f, 0, 0.01f).Paint(Palette.SteelDark);
        model.Box(0.025f, 0.02f, 0.025f, 0).At(0.22f, 0, 0.12f).Paint(Palette.Black);
        Barrel(model, 0.2f, 0.28f, 0.02f);
    }

    static void Revolver(Model model)
    {
        model.Box(0.085f, 0.06f, 0.19f, 0.03f).Lean(24).At(-0.06f, 0, -0.13f).Paint(Palette.Wood);
        model.Box(0.19f, 0.05f, 0.15f, 0.02f).At(0.05f, 0, -0.01f).Paint(Palette.SteelDark);
        Tube(model, 0.005f, 0.115f, 0.07f, 0.055f).Paint(Palette.Steel.Times(1.2f));
        for (int i = 0; i < 6; i++)
            Tube(model, 0.02f, 0.12f, 0.02f, 0.055f)
                .At(0, 0.058f * MathF.Cos(i * 1.05f), 0.058f * MathF.Sin(i * 1.05f))
                .Paint(Palette.SteelDark);
        model.Box(0.035f, 0.02f, 0.09f, 0.01f).Lean(-35).At(-0.06f, 0, 0.06f).Paint(Palette.Black);
        model.Box(0.02f, 0.02f, 0.07f, 0).Lean(-15).At(0.06f, 0, -0.13f).Paint(Palette.Black);
        Tube(model, 0.11f, 0.36f, 0.03f, 0.08f).Paint(Palette.Steel);
        Tube(model, 0.11f, 0.3f, 0.018f, 0.03f).Paint(Palette.SteelDark);
        model.Box(0.03f, 0.015f, 0.03f, 0).At(0.34f, 0, 0.11f).Paint(Palette.Black);
    }

    static void MachineGun(Model model)
    {
        model.Box(0.26f, 0.07f, 0.15f, 0.03f).Lean(-10).At(-0.22f, 0, -0.03f).Paint(Palette.WoodDark);
        Grip(model);
        model.Box(0.36f, 0.13f, 0.17f, 0.02f).At(0.1f, 0, 0).Paint(Palette.Rust);
        model.Box(0.3f, 0.14f, 0.04f, 0.01f).At(0.1f, 0, 0.16f).Paint(Palette.SteelDark);
        model.Box(0.17f, 0.17f, 0.19f, 0.02f).At(0.15f, 0.02f, -0.19f).Paint(Palette.Green.Times(0.8f));
        Tube(model, 0.28f, 0.58f, 0.06f, 0.08f).Paint(Palette.Rust.Times(0.8f));
        for (int i = 0; i < 4; i++)
            Tube(model, 0.32f + 0.065f * i, 0.345f + 0.065f * i, 0.066f, 0.08f).Paint(Palette.Black);
        Tube(model, 0.58f, 0.72f, 0.03f, 0.08f).Paint(Palette.SteelDark);
        foreach (int side in Sides)
            model.Limb(new(0.55f, 0, 0.05f), new(0.6f, side * 0.12f, -0.24f), 0.022f, 0.022f).Paint(Palette.SteelDark);
    }

    static void Shotgun(Model model)
    {
        Stock(model, Palette.Wood);
        Tube(model, 0.1f, 0.5f, 0.024f, 0.03f).Paint(Palette.SteelDark);
        Tube(model, 0.22f, 0.42f, 0.044f, 0.03f).Paint(Palette.Wood);
        Barrel(model, 0.1f, 0.58f, 0.03f);
    }

    static void Assault(Model model)
    {
        Stock(model, Palette.Black);
        Grip(model);
        model.Box(0.07f, 0.045f, 0.18f, 0.012f).Lean(-16).At(0.17f, 0, -0.14f).Paint(Palette.Rust);
        model.Box(0.22f, 0.075f, 0.085f, 0.02f).At(0.28f, 0, 0.035f).Paint(Palette.Canvas);
        model.Box(0.14f, 0.03f, 0.04f, 0.01f).At(0.05f, 0, 0.12f).Paint(Palette.Black);
        model.Box(0.02f, 0.02f, 0.07f, 0).At(0.45f, 0, 0.08f).Paint(Palette.Black);
        Barrel(model, 0.3f, 0.54f, 0.022f);
    }

    static void Sniper(Model model)
    {
        Stock(model, Palette.Green.Times(0.7f));
        model.Box(0.32f, 0.065f, 0.06f, 0.02f).At(0.28f, 0, 0.015f).Paint(Palette.Green.Times(0.7f));
        Tube(model, -0.04f, 0.2f, 0.032f, 0.16f).Paint(Palette.Black);
        Tube(model, 0.18f, 0.27f, 0.046f, 0.16f).Paint(Palette.Black);
        Tube(model, 0.72f, 0.8f, 0.034f, 0.08f).Paint(Palette.Black);
        Barrel(model, 0.1f, 0.81f, 0.021f);
    }

    static void Heavy(Model model)
    {
        model.Box(0.34f, 0.19f, 0.19f, 0.03f).At(0.06f, 0, -0.02f).Paint(Palette.Yellow);
        model.Cylinder(0.1f, 0.16f, 10).Tilt(90).At(0.08f, 0.08f, -0.08f).Paint(Palette.SteelDark);
        model.Box(0.2f, 0.04f, 0.04f, 0.01f).At(0.03f, 0, 0.2f).Paint(Palette.Black);
        for (int i = 0; i < 4; i++)
            Tube(model, 0.2f, 0.68f, 0.028f, 0.035f + 0.09f * (i / 2))
                .At(0, 0.09f * (i % 2) - 0.045f)
                .Paint(Palette.SteelDark);
        Tube(model, 0.55f, 0.61f, 0.11f, 0.08f).Paint(Palette.Steel);
        Barrel(model, 0.2f, 0.68f, 0.02f);
    }

    static void Flamethrower(Model model)
    {
        Grip(model);
        model.Limb(new(0.12f, 0, -0.02f), new(0.32f, 0, -0.02f), 0.065f, 0.065f).Paint(Palette.Red);
        Tube(model, 0.4f, 0.56f, 0.06f, 0.08f).Paint(Palette.Steel);
        model.Ball(0.04f, 1).At(0.6f, 0, 0.05f).Paint(Palette.Orange.Lit(Palette.Fire, 2));
        Barrel(model, -0.12f, 0.58f, 0.04f);
    }

    static void Launcher(Model model)
    {
        Grip(model);
        Tube(model, -0.3f, 0.55f, 0.08f, 0.08f).Paint(Palette.Green.Times(0.7f));
        foreach (float x in (float[])[-0.32f, 0.46f])
            Tube(model, x, x + 0.11f, 0.11f, 0.08f).Paint(Palette.Green);
        model.Cone(0.08f, 0.18f, 8).Lean(90).At(0.57f, 0, 0.08f).Paint(Palette.Red);
        Barrel(model, 0.5f, 0.6f, 0.02f);
    }

    static void Grip(Model model) =>
        model.Box(0.08f, 0.06f, 0.17f, 0.02f).Lean(15).At(-0.035f, 0, -0.12f).Paint(Palette.Leather);

    static void Stock(Model model, Paint paint)
    {
        model.Box(0.24f, 0.06f, 0.11f, 0.025f).Lean(-14).At(-0.15f, 0, -0.03f).Paint(paint);
        model.Box(0.24f, 0.07f, 0.1f, 0.015f).At(0.06f, 0, 0.02f).Paint(Palette.SteelDark);
    }

    static void Barrel(Model model, float from, float to, float radius)
    {
        Tube(model, from, to, radius, 0.08f).Paint(Palette.SteelDark);
        model.Mark(Anchor.Muzzle, new(to, 0, 0.08f));
    }

    static Part Tube(Model model, float from, float to, float radius, float z) =>
        model.Cylinder(radius, to - from, 8, smooth: true).Lean(90).At(from, 0, z);
}
