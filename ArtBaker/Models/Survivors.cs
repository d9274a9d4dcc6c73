namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>One survivor for each weapon type: warm clothes, a clear hat or hair, and the weapon in the right hand.</summary>
static class Survivors
{
    public static IEnumerable<Sprite> All() =>
        cast.SelectMany(survivor =>
            (IEnumerable<Sprite>)
                [
                    Clips.Portrait(survivor.Weapon, survivor.Figure, ready),
                    .. Clips.Of(
                        $"survivor/{survivor.Weapon}",
                        survivor.Figure,
                        survivor.Weapon == "Melee" ? Fists : Guns
                    ),
                ]
        );

    static readonly (string Weapon, Figure Figure)[] cast =
    [
        (
            "Melee",
            new(Palette.SkinLight, Palette.Red, Palette.Denim, Palette.Leather)
            {
                BareArms = true,
                Head = model => Bandana(model, Palette.Yellow),
                Hand = Bat,
            }
        ),
        (
            "Pistol",
            new(Palette.SkinDark, Palette.Yellow, Palette.Denim, Palette.Leather)
            {
                Head = model => Hair(model, Palette.Black),
                Body = model => Belt(model),
                Hand = model => Gun(model, 0.26f, Palette.SteelDark),
            }
        ),
        (
            "Flamethrower",
            new(Palette.SkinLight, Palette.Orange, Palette.Leather, Palette.Black)
            {
                Head = Mask,
                Body = model => Tanks(model, Palette.Red),
                Hand = model => Gun(model, 0.6f, Palette.Steel, Palette.Fire),
            }
        ),
        (
            "Shotgun",
            new(Palette.SkinLight, Palette.Brick, Palette.WoodDark, Palette.Leather)
            {
                Girth = 1.12f,
                Head = model => Hat(model, Palette.Leather),
                Body = model => Belt(model),
                Hand = model => Gun(model, 0.58f, Palette.WoodDark),
            }
        ),
        (
            "Sniper",
            new(Palette.SkinDark, Palette.Green, Palette.Canvas, Palette.Leather)
            {
                Head = model => Hood(model, Palette.Green),
                Body = model => Pack(model, Palette.Canvas),
                Hand = Rifle,
            }
        ),
        (
            "Heavy",
            new(Palette.SkinLight, Palette.Steel, Palette.SteelDark, Palette.Black)
            {
                Size = 1.1f,
                Girth = 1.3f,
                Head = model => Helmet(model, Palette.SteelDark),
                Body = model => Vest(model, Palette.Teal),
                Hand = Minigun,
            }
        ),
        (
            "Assault",
            new(Palette.SkinLight, Palette.Blue, Palette.Canvas, Palette.Leather)
            {
                Head = model => Helmet(model, Palette.Blue),
                Body = model => Vest(model, Palette.Denim),
                Hand = model => Gun(model, 0.52f, Palette.Black),
            }
        ),
        (
            "Launcher",
            new(Palette.SkinDark, Palette.Violet, Palette.SteelDark, Palette.Leather)
            {
                Head = model => Hat(model, Palette.Red),
                Body = model => Pack(model, Palette.Orange),
                Hand = Tube,
            }
        ),
    ];

    static readonly Pose ready = new()
    {
        Lean = 4,
        Nod = -12,
        LeftArm = 32,
        LeftElbow = 62,
        RightArm = 22,
        RightElbow = 52,
        LeftLeg = 8,
        RightLeg = -9,
    };
    static readonly Pose aim = new()
    {
        Lean = 6,
        Nod = -10,
        LeftArm = 70,
        LeftElbow = 18,
        RightArm = 56,
        RightElbow = 34,
        LeftLeg = 17,
        RightLeg = -15,
        Sink = 0.015f,
    };

    static readonly Motion[] shared =
    [
        new("idle", 4, 220, t =>
            ready with
            {
                Sink = 0.012f * Wave(t),
                Nod = -12 + 3 * Wave(t),
                RightArm = 22 + 3 * Wave(t),
            }
        ),
        new("walk", 8, 75, t =>
            (ready with { Lean = 9, LeftLeg = 0, RightLeg = 0, Twist = 7 * Wave(t) }).Step(t * MathF.Tau, 34)
        ),
        new("hurt", 2, 90, t => ready with { Lean = -14 + 10 * t, Nod = -16, LeftArm = 55, Twist = 16, Sink = 0.03f }),
        new("die", 6, 95, t => ready.Drop(t * 1.2f)),
    ];

    static readonly Motion[] Guns =
    [
        .. shared,
        new("attack", 4, 60, t =>
            t == 0
                ? aim
                : aim with
                {
                    Lean = 6 - 13 * (1 - t),
                    RightArm = 56 + 14 * (1 - t),
                    LeftArm = 70 + 12 * (1 - t),
                    Nod = -10 - 5 * (1 - t),
                }
        ),
    ];

    static readonly Motion[] Fists =
    [
        .. shared,
        new("attack", 5, 70, t =>
            ready with
            {
                Twist = float.Lerp(-42, 52, Noise.Step(0.15f, 0.65f, t)),
                Lean = 4 + 18 * t,
                RightArm = float.Lerp(150, 45, Noise.Step(0.15f, 0.65f, t)),
                RightElbow = 24,
                LeftLeg = 24 * t + 6,
                RightLeg = -22,
            }
        ),
    ];

    static float Wave(float t) => MathF.Sin(t * MathF.Tau);

    static void Hair(Model model, Paint paint)
    {
        model.Ball(0.215f).Scale(1, 1, 0.92f).At(-0.035f, 0, 0.045f).Paint(paint);
        model.Ball(0.1f, 1).At(-0.2f, 0, 0.12f).Paint(paint);
        Eyes(model);
    }

    static void Bandana(Model model, Paint paint)
    {
        model.Ball(0.213f).Scale(1, 0.97f, 0.7f).At(-0.01f, 0, 0.09f).Paint(paint);
        model.Box(0.2f, 0.05f, 0.08f).Turn(20).At(-0.25f, 0.04f, 0.04f).Paint(paint.Times(0.85f));
        Eyes(model);
    }

    static void Hat(Model model, Paint paint)
    {
        model.Cylinder(0.33f, 0.045f, 14, smooth: true).At(0, 0, 0.08f).Paint(paint);
        model.Cylinder(0.2f, 0.17f, 12, 0.82f, smooth: true).At(0, 0, 0.11f).Paint(paint.Times(1.12f));
        model.Cylinder(0.205f, 0.05f, 12, smooth: true).At(0, 0, 0.12f).Paint(Palette.Black);
        Eyes(model);
    }

    static void Hood(Model model, Paint paint)
    {
        model.Ball(0.235f).Scale(1, 1, 1.04f).At(-0.06f, 0, 0.03f).Paint(paint.Times(0.9f));
        model.Cone(0.13f, 0.2f, 7).Lean(-50).At(-0.18f, 0, 0.14f).Paint(paint.Times(0.8f));
        Eyes(model);
    }

    static void Helmet(Model model, Paint paint)
    {
        model.Ball(0.23f).Scale(1, 1, 0.78f).At(-0.01f, 0, 0.075f).Paint(paint);
        model.Cylinder(0.245f, 0.04f, 12, smooth: true).At(0, 0, 0.05f).Paint(paint.Times(0.8f));
        model.Box(0.05f, 0.3f, 0.07f).At(0.2f, 0, 0.12f).Paint(Palette.Glass);
        Eyes(model);
    }

    static void Mask(Model model)
    {
        model.Ball(0.222f).At(-0.01f, 0, 0.02f).Paint(Palette.Leather);
        foreach (int side in Sides)
            model.Ball(0.065f, 1).At(0.175f, side * 0.085f, 0.05f).Paint(Palette.Orange.Lit(Palette.Fire, 0.8f));
        model.Cylinder(0.07f, 0.12f, 8).Lean(90).At(0.16f, 0, -0.08f).Paint(Palette.SteelDark);
    }

    static void Eyes(Model model)
    {
        foreach (int side in Sides)
            model.Box(0.03f, 0.045f, 0.065f, 0.01f).At(0.188f, side * 0.075f, -0.02f).Paint(Palette.Black);
    }

    static void Belt(Model model)
    {
        model.Cylinder(0.175f, 0.06f, 10, smooth: true).Scale(0.92f, 1.25f, 1).At(0, 0, 0.03f).Paint(Palette.Leather);
        model.Box(0.07f, 0.5f, 0.08f).Tilt(38).At(0.155f, 0, 0.22f).Paint(Palette.Leather);
    }

    static void Vest(Model model, Paint paint)
    {
        model.Box(0.36f, 0.42f, 0.34f, 0.08f).At(0, 0, 0.1f).Paint(paint);
        foreach (int side in (int[])[-1, 0, 1])
            model.Box(0.08f, 0.1f, 0.1f).At(0.19f, side * 0.12f, 0.13f).Paint(paint.Times(0.7f));
    }

    static void Pack(Model model, Paint paint)
    {
        model.Box(0.2f, 0.34f, 0.36f, 0.06f).At(-0.23f, 0, 0.1f).Paint(paint);
        model.Cylinder(0.07f, 0.4f, 8).Tilt(90).At(-0.24f, 0.2f, 0.51f).Paint(Palette.Red);
    }

    static void Tanks(Model model, Paint paint)
    {
        foreach (int side in Sides)
            model.Limb(new(-0.24f, side * 0.1f, 0.1f), new(-0.24f, side * 0.1f, 0.4f), 0.095f, 0.095f).Paint(paint);
        model.Box(0.12f, 0.3f, 0.06f).At(-0.2f, 0, 0.24f).Paint(Palette.SteelDark);
    }

    static void Bat(Model model)
    {
        model.Limb(new(-0.08f, 0, 0), new(0.62f, 0, 0), 0.03f, 0.065f).Lean(-55).Paint(Palette.WoodPale);
        model.Limb(new(0.42f, 0, 0), new(0.6f, 0, 0), 0.072f, 0.078f).Lean(-55).Paint(Palette.Steel);
    }

    static void Gun(Model model, float length, Paint paint) => Gun(model, length, paint, Palette.SteelDark);

    static void Gun(Model model, float length, Paint paint, Paint tip)
    {
        model.Box(length, 0.075f, 0.1f, 0.02f).At(length / 2 - 0.12f, 0, 0.02f).Paint(paint);
        model.Box(0.09f, 0.06f, 0.16f, 0.02f).Lean(-15).At(0, 0, -0.1f).Paint(Palette.Leather);
        model.Box(length * 0.35f, 0.05f, 0.05f, 0.01f).At(length - 0.08f, 0, 0.05f).Paint(tip);
    }

    static void Rifle(Model model)
    {
        Gun(model, 0.72f, Palette.WoodDark);
        model.Box(0.34f, 0.045f, 0.045f, 0.01f).At(0.76f, 0, 0.05f).Paint(Palette.SteelDark);
        model.Cylinder(0.045f, 0.24f, 8).Lean(90).At(0.02f, 0, 0.17f).Paint(Palette.Black);
    }

    static void Minigun(Model model)
    {
        model.Box(0.34f, 0.2f, 0.2f, 0.03f).At(0.06f, 0, -0.06f).Paint(Palette.Yellow);
        for (int i = 0; i < 4; i++)
            model
                .Cylinder(0.035f, 0.5f, 6)
                .Lean(90)
                .At(0.2f, 0.06f * (i % 2 * 2 - 1), 0.01f + 0.08f * (i / 2))
                .Paint(Palette.SteelDark);
        model.Cylinder(0.12f, 0.07f, 10).Lean(90).At(0.58f, 0, 0.05f).Paint(Palette.Steel);
    }

    static void Tube(Model model)
    {
        model.Cylinder(0.09f, 0.85f, 10).Lean(90).At(-0.3f, 0, 0.08f).Paint(Palette.Green.Times(0.7f));
        model.Cylinder(0.125f, 0.12f, 10).Lean(90).At(0.48f, 0, 0.08f).Paint(Palette.Green);
        model.Cone(0.08f, 0.18f, 8).Lean(90).At(0.58f, 0, 0.08f).Paint(Palette.Red);
    }
}
