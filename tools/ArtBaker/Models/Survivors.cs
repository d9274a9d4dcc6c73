using static Wrenfield.Dunmarrow.ArtBaker.Models.Clips;

namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>One survivor for each weapon type: warm clothes, a clear hat or hair, and the weapon in the right hand.</summary>
static class Survivors
{
    public static IEnumerable<Sprite> All() =>
        [.. cast.SelectMany(survivor => Pictures(survivor.Kind, survivor.Figure)), .. Bandits()];

    /// <summary>Bandits hold their guns as the villagers do, but come with the dead.</summary>
    static IEnumerable<Sprite> Bandits() =>
        [
            .. Menus("Bandit", bandit, ready with { RightArm = 8, RightElbow = 48, LeftArm = 5, LeftElbow = 25 }),
            .. Of("unit/Bandit", bandit, guns),
            .. Menus(
                "Bandit-Sniper",
                marksman,
                ready with
                {
                    RightArm = 8,
                    RightElbow = 48,
                    LeftArm = 5,
                    LeftElbow = 25,
                }
            ),
            .. Of("unit/Bandit-Sniper", marksman, guns),
        ];

    /// <summary>Under a net of leaves, with a long rifle.</summary>
    static readonly Figure marksman = new(
        Palette.SkinLight.Times(0.85f),
        Palette.GrassDry.Times(0.8f),
        Palette.Earth.Times(0.8f),
        Palette.Black
    )
    {
        Hand = Weapons.ByType["Sniper"],
        Head = model =>
        {
            model.Ball(0.24f).Scale(1, 1, 1.05f).At(-0.05f, 0, 0.04f).Paint(Palette.GrassDry);
            for (int i = 0; i < 9; i++)
                model
                    .Cone(0.05f, 0.2f, 4)
                    .Tilt(150)
                    .Turn(40 * i)
                    .At(-0.05f + 0.2f * MathF.Cos(i * 0.7f), 0.22f * MathF.Sin(i * 0.7f), 0.06f)
                    .Paint(i % 2 == 0 ? Palette.GrassLight : Palette.GrassDry);
            model.Ball(0.05f, 1).At(0.2f, -0.07f, 0.02f).Paint(Palette.Red.Lit(Palette.Eyes, 2.5f));
        },
        Body = model =>
        {
            for (int i = 0; i < 8; i++)
                model
                    .Blade(
                        new(0.12f * MathF.Cos(i * 0.8f), 0.16f * MathF.Sin(i * 0.8f), 0.45f),
                        new(0.26f * MathF.Cos(i * 0.8f), 0.34f * MathF.Sin(i * 0.8f), -0.2f),
                        0.14f
                    )
                    .Paint(i % 2 == 0 ? Palette.GrassDry : Palette.GrassDark);
        },
    };

    /// <summary>A kind is a weapon type, and after a dash the name of a second survivor who carries that type.</summary>
    static IEnumerable<Sprite> Pictures(string kind, Figure figure)
    {
        string weapon = kind.Split('-')[0];
        Figure armed = figure with { Hand = Weapons.ByType[weapon] };
        return
        [
            .. Menus(kind, armed, ready with { RightArm = 8, RightElbow = 48, LeftArm = 5, LeftElbow = 25 }),
            .. Of($"survivor/{kind}", armed, weapon == "Melee" ? fists : guns),
            .. Of($"survivor/{kind}", figure with { Hand = Weapons.Hammer }, [build]),
        ];
    }

    /// <summary>A survivor with empty hands.</summary>
    public static Figure Unarmed(string kind) => cast.First(survivor => survivor.Kind == kind).Figure;

    static readonly (string Kind, Figure Figure)[] cast =
    [
        (
            "Melee",
            new(Palette.SkinLight, Palette.Red, Palette.Denim, Palette.Leather)
            {
                BareArms = true,
                Head = model => Bandana(model, Palette.Yellow),
            }
        ),
        (
            "Pistol",
            new(Palette.SkinDark, Palette.Yellow, Palette.Denim, Palette.Leather)
            {
                Head = model => Hair(model, Palette.Black),
                Body = model => Belt(model),
            }
        ),
        (
            "Pistol-Ines",
            new(Palette.SkinLight, Palette.Teal.Times(1.3f), Palette.Leather, Palette.Black)
            {
                Girth = 0.92f,
                Head = model => Braids(model, Palette.Orange.Times(0.8f)),
                Body = model => Pack(model, Palette.White),
            }
        ),
        (
            "Flamethrower",
            new(Palette.SkinLight, Palette.Orange, Palette.Leather, Palette.Black)
            {
                Head = Mask,
                Body = model => Tanks(model, Palette.Red),
            }
        ),
        (
            "Shotgun",
            new(Palette.SkinLight, Palette.Brick, Palette.WoodDark, Palette.Leather)
            {
                Girth = 1.12f,
                Head = model =>
                {
                    Hat(model, Palette.Leather, Palette.SkinLight);
                    Beard(model, Palette.BarkPale);
                },
                Body = model => Belt(model),
            }
        ),
        (
            "Sniper",
            new(Palette.SkinDark, Palette.Green, Palette.Canvas, Palette.Leather)
            {
                Head = model => Hood(model, Palette.Green),
                Body = model => Pack(model, Palette.Canvas),
            }
        ),
        (
            "Heavy",
            new(Palette.SkinLight, Palette.Steel, Palette.SteelDark, Palette.Black)
            {
                Size = 1.1f,
                Girth = 1.3f,
                Head = model =>
                {
                    Helmet(model, Palette.SteelDark);
                    Beard(model, Palette.Rust);
                },
                Body = model => Vest(model, Palette.Teal),
            }
        ),
        (
            "Assault",
            new(Palette.SkinLight, Palette.Blue, Palette.Canvas, Palette.Leather)
            {
                Head = model =>
                {
                    Helmet(model, Palette.Blue);
                    model.Limb(new(-0.18f, 0, 0), new(-0.28f, 0.1f, -0.26f), 0.085f, 0.04f).Paint(Palette.Yellow);
                },
                Body = model => Vest(model, Palette.Denim),
            }
        ),
        (
            "Sniper-Vesna",
            new(Palette.SkinLight, Palette.Violet, Palette.Black, Palette.Leather)
            {
                Girth = 0.94f,
                Head = model => Hat(model, Palette.Black.Times(1.4f), Palette.SkinLight),
                Body = model => Pack(model, Palette.Red),
            }
        ),
        (
            "Heavy-Harlan",
            new(Palette.SkinDark, Palette.Blue, Palette.Black, Palette.Black)
            {
                Size = 1.08f,
                Girth = 1.25f,
                Head = model =>
                {
                    Hat(model, Palette.Blue.Times(0.9f), Palette.SkinDark);
                    Beard(model, Palette.White.Times(0.8f));
                },
                Body = model => Vest(model, Palette.SteelDark),
            }
        ),
        (
            "Assault-Sabine",
            new(Palette.SkinLight, Palette.Red, Palette.WoodDark, Palette.Black)
            {
                Head = model => Braids(model, Palette.Black),
                Body = model => Vest(model, Palette.Yellow),
            }
        ),
        (
            "Launcher",
            new(Palette.SkinDark, Palette.Violet, Palette.SteelDark, Palette.Leather)
            {
                Head = model => Hat(model, Palette.Red, Palette.SkinDark),
                Body = model => Pack(model, Palette.Orange),
            }
        ),
    ];

    static readonly Figure bandit = new(
        Palette.SkinLight.Times(0.85f),
        Palette.Black.Times(1.5f),
        Palette.Leather.Times(0.8f),
        Palette.Black
    )
    {
        Girth = 1.08f,
        Hand = Weapons.ByType["Assault"],
        Head = model =>
        {
            Hat(model, Palette.Black.Times(1.2f), Palette.SkinLight.Times(0.85f));
            model.Ball(0.208f).Scale(1, 0.96f, 0.55f).At(0.015f, 0, -0.1f).Paint(Palette.Red);
        },
        Body = model =>
        {
            Belt(model);
            model
                .Cylinder(0.3f, 0.42f, 9, 0.62f)
                .At(0, 0, -0.2f)
                .Paint(Palette.Leather.Times(0.6f), Palette.Black.Times(1.5f));
        },
    };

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

    static readonly Motion[] guns =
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

    static readonly Motion[] fists =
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

    static readonly Motion build = new("build", 6, 95, t =>
    {
        float blow = t < 0.55f ? 1 - Noise.Step(0, 0.5f, t) : Noise.Step(0.5f, 0.83f, t);
        return ready with
        {
            Lean = 2 + 20 * blow,
            Nod = -10 - 6 * blow,
            RightArm = float.Lerp(125, 40, blow),
            RightElbow = float.Lerp(50, 15, blow),
            LeftArm = 40,
            LeftElbow = 30,
            LeftLeg = 18,
            RightLeg = -14,
        };
    });

    public static void Hair(Model model, Paint paint)
    {
        model.Ball(0.215f).Scale(1, 1, 0.92f).At(-0.035f, 0, 0.045f).Paint(paint);
        model.Ball(0.12f).At(-0.12f, 0, 0.24f).Paint(paint);
        model
            .Cylinder(0.21f, 0.05f, 14, 0.9f, smooth: true)
            .Lean(-22)
            .At(-0.01f, 0, 0.1f)
            .Paint(Palette.Red.Times(1.3f));
        Face(model, Palette.SkinDark, paint);
    }

    public static void Braids(Model model, Paint paint)
    {
        model.Ball(0.218f).Scale(1, 1, 0.92f).At(-0.035f, 0, 0.05f).Paint(paint);
        foreach (int side in Sides)
        {
            model.Ball(0.11f).Scale(0.7f, 1, 0.55f).Tilt(-side * 28).At(0.12f, side * 0.08f, 0.135f).Paint(paint);
            for (int i = 0; i < 3; i++)
                model
                    .Ball(0.068f - 0.008f * i, 1)
                    .At(-0.03f + 0.025f * i, side * 0.2f, -0.06f - 0.085f * i)
                    .Paint(paint);
        }
        Face(model, Palette.SkinLight, paint);
    }

    public static void Beard(Model model, Paint paint)
    {
        model.Ball(0.15f).Scale(0.9f, 1.05f, 0.75f).At(0.065f, 0, -0.145f).Paint(paint);
        foreach (int side in Sides)
            model
                .Limb(new(0.2f, 0, -0.07f), new(0.18f, side * 0.07f, -0.095f), 0.024f, 0.018f)
                .Paint(paint.Times(1.2f));
    }

    public static void Bandana(Model model, Paint paint)
    {
        model.Ball(0.213f).Scale(0.95f, 0.93f, 0.62f).At(-0.02f, 0, 0.11f).Paint(paint);
        model.Box(0.2f, 0.05f, 0.08f).Turn(20).At(-0.25f, 0.04f, 0.04f).Paint(paint.Times(0.85f));
        Face(model, Palette.SkinLight, Palette.WoodDark.Times(0.6f));
    }

    public static void Hat(Model model, Paint paint, Paint skin)
    {
        model.Cylinder(0.33f, 0.045f, 14, smooth: true).At(0, 0, 0.08f).Paint(paint);
        model.Cylinder(0.2f, 0.17f, 12, 0.82f, smooth: true).At(0, 0, 0.11f).Paint(paint.Times(1.12f));
        model.Cylinder(0.205f, 0.05f, 12, smooth: true).At(0, 0, 0.12f).Paint(Palette.Black);
        Face(model, skin, Palette.WoodDark.Times(0.6f));
    }

    public static void Hood(Model model, Paint paint)
    {
        model.Ball(0.235f).Scale(1, 1, 1.04f).At(-0.06f, 0, 0.03f).Paint(paint.Times(0.9f));
        model.Cone(0.13f, 0.2f, 7).Lean(-50).At(-0.18f, 0, 0.14f).Paint(paint.Times(0.8f));
        Face(model, Palette.SkinDark, Palette.WoodDark.Times(0.6f));
    }

    public static void Helmet(Model model, Paint paint)
    {
        model.Ball(0.23f).Scale(0.95f, 0.95f, 0.62f).At(-0.02f, 0, 0.115f).Paint(paint);
        model.Cylinder(0.23f, 0.035f, 12, smooth: true).At(-0.01f, 0, 0.08f).Paint(paint.Times(0.8f));
        model.Box(0.06f, 0.24f, 0.07f).At(0.18f, 0, 0.125f).Paint(Palette.Glass);
        Face(model, Palette.SkinLight, Palette.WoodDark.Times(0.6f));
    }

    static void Mask(Model model)
    {
        model.Ball(0.222f).At(-0.01f, 0, 0.02f).Paint(Palette.Leather);
        foreach (int side in Sides)
            model.Ball(0.065f, 1).At(0.175f, side * 0.085f, 0.05f).Paint(Palette.Orange.Lit(Palette.Fire, 0.8f));
        model.Cylinder(0.07f, 0.12f, 8).Lean(90).At(0.16f, 0, -0.08f).Paint(Palette.SteelDark);
    }

    static void Face(Model model, Paint skin, Paint brows)
    {
        foreach (int side in Sides)
        {
            model
                .Ball(0.04f, 1)
                .Scale(0.45f, 0.95f, 1)
                .Turn(side * 24)
                .At(0.174f, side * 0.074f, -0.005f)
                .Paint(Palette.White);
            model
                .Ball(0.026f, 1)
                .Scale(0.5f, 0.9f, 1.15f)
                .At(0.187f, side * 0.072f, -0.005f)
                .Paint(Palette.Black.Times(0.4f));
            model
                .Limb(new(0.188f, side * 0.04f, 0.048f), new(0.16f, side * 0.11f, 0.056f), 0.013f, 0.011f)
                .Paint(brows);
            model.Ball(0.042f, 1).Scale(0.7f, 0.6f, 1).At(0.02f, side * 0.185f, -0.025f).Paint(skin);
            model
                .Limb(new(0.168f, 0, -0.112f), new(0.162f, side * 0.045f, -0.102f), 0.009f, 0.008f)
                .Paint(Palette.Red.Times(0.6f));
        }
        model.Ball(0.03f, 1).At(0.195f, 0, -0.045f).Paint(skin.Times(0.92f));
    }

    public static void Belt(Model model)
    {
        model.Cylinder(0.175f, 0.06f, 10, smooth: true).Scale(0.92f, 1.25f, 1).At(0, 0, 0.03f).Paint(Palette.Leather);
        model.Box(0.07f, 0.5f, 0.08f).Tilt(38).At(0.155f, 0, 0.22f).Paint(Palette.Leather);
    }

    public static void Vest(Model model, Paint paint)
    {
        model.Box(0.36f, 0.42f, 0.34f, 0.08f).At(0, 0, 0.1f).Paint(paint);
        foreach (int side in (int[])[-1, 0, 1])
            model.Box(0.08f, 0.1f, 0.1f).At(0.19f, side * 0.12f, 0.13f).Paint(paint.Times(0.7f));
    }

    public static void Pack(Model model, Paint paint)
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
}
