using static Wrenfield.Dunmarrow.ArtBaker.Models.Clips;

namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The enemies: cold, pale bodies in torn clothes whose eyes shine at night. Each kind has its own outline.</summary>
static class Undead
{
    public static IEnumerable<Sprite> All() =>
        kinds.SelectMany(kind =>
            (IEnumerable<Sprite>)
                [
                    .. Menus(kind.Type, kind.Figure, kind.Stance with { LeftArm = 30, RightArm = 20 }),
                    .. Of($"unit/{kind.Type}", kind.Figure, Shamble(kind.Stance, kind.Stride, kind.Pace)),
                    .. Of($"unit/{kind.Type}", kind.Figure, Specials(kind.Type.Split('-')[0], kind.Stance)),
                ]
        );

    /// <summary>A zombie that stands in a pen and looks out.</summary>
    public static void Captive(Model model) => kinds[0].Figure.Build(model, kinds[0].Stance, -120);

    /// <summary>A variant of a kind has its name after a dash.</summary>
    static readonly (string Type, Figure Figure, Pose Stance, float Stride, int Pace)[] kinds =
    [
        (
            "Zombie",
            new(Palette.Rot, Palette.Canvas.Mix(Palette.RotDark, 0.35f), Palette.StoneDark, Palette.RotDark)
            {
                BareArms = true,
                Head = model => Face(model, Palette.Eyes, Palette.EarthDark),
                Body = model => Wound(model, Palette.Canvas),
            },
            new()
            {
                Lean = 13,
                Sway = 5,
                Nod = -26,
                LeftArm = 78,
                LeftElbow = 8,
                RightArm = 48,
                RightElbow = 26,
            },
            22,
            130
        ),
        (
            "Zombie-Sleeper",
            new(Palette.RotPale, Palette.White.Times(0.82f), Palette.RotPale.Times(0.8f), Palette.RotDark)
            {
                Size = 0.97f,
                BareArms = true,
                Head = Nightcap,
                Body = Nightshirt,
            },
            new()
            {
                Lean = 4,
                Sway = -6,
                Nod = -18,
                LeftArm = 88,
                LeftElbow = 4,
                RightArm = 84,
                RightElbow = 6,
            },
            16,
            150
        ),
        (
            "Zombie-Angry",
            new(
                Palette.Rot.Mix(Palette.Violet, 0.45f),
                Palette.Red.Times(0.6f),
                Palette.Black.Times(1.6f),
                Palette.RotDark
            )
            {
                Size = 1.06f,
                Girth = 1.08f,
                BareArms = true,
                Head = Mohawk,
                Body = model => Wound(model, Palette.Red),
            },
            new()
            {
                Lean = 24,
                Nod = -34,
                LeftArm = 92,
                LeftElbow = 20,
                RightArm = 84,
                RightElbow = 24,
            },
            30,
            100
        ),
        (
            "Camo",
            new(Palette.RotDark, Palette.GrassDark, Palette.EarthDark, Palette.Black)
            {
                BareArms = true,
                Head = Crown,
                Body = Thicket,
            },
            new()
            {
                Lean = 28,
                Nod = -38,
                Sink = 0.03f,
                LeftArm = 50,
                LeftElbow = 45,
                RightArm = 42,
                RightElbow = 50,
            },
            24,
            125
        ),
        (
            "Fanatic",
            new(Palette.RotPale, Palette.Violet, Palette.Violet.Times(0.7f), Palette.Black)
            {
                Size = 1.04f,
                Head = Cowl,
                Body = Robe,
                Hand = Torch,
            },
            new()
            {
                Lean = 7,
                Nod = -16,
                LeftArm = 24,
                LeftElbow = 20,
                RightArm = 62,
                RightElbow = 58,
            },
            26,
            95
        ),
        (
            "Charger",
            new(Palette.Rot, Palette.Rust, Palette.Canvas.Times(0.8f), Palette.Black)
            {
                Size = 1.12f,
                Girth = 1.25f,
                Head = Horns,
                Body = Plates,
            },
            new()
            {
                Lean = 32,
                Nod = -38,
                LeftArm = -22,
                LeftElbow = 40,
                RightArm = -12,
                RightElbow = 46,
            },
            38,
            70
        ),
        (
            "Spitter",
            new(Palette.Rot.Mix(Palette.Acid, 0.35f), Palette.RotDark, Palette.Leather, Palette.RotDark)
            {
                Size = 0.98f,
                HeadSize = 1.22f,
                BareArms = true,
                Head = Maw,
                Body = Sacs,
            },
            new()
            {
                Lean = 18,
                Nod = -30,
                LeftArm = 15,
                LeftElbow = 32,
                RightArm = 10,
                RightElbow = 26,
            },
            24,
            105
        ),
        (
            "Exploder",
            new(Palette.RotPale, Palette.Canvas, Palette.SteelDark, Palette.Black)
            {
                Girth = 1.35f,
                BareArms = true,
                Head = model => Face(model, Palette.Fire, Palette.Rust),
                Body = Belly,
            },
            new()
            {
                Lean = -4,
                Nod = -12,
                LeftArm = 34,
                LeftElbow = 12,
                RightArm = 30,
                RightElbow = 12,
            },
            18,
            130
        ),
        (
            "Diva",
            new(Palette.RotPale, Palette.Red.Times(1.2f), Palette.Red.Times(0.7f), Palette.Black)
            {
                Size = 1.08f,
                BareArms = true,
                Head = Curls,
                Body = Gown,
                Hand = Microphone,
            },
            new()
            {
                Lean = -4,
                Nod = -20,
                LeftArm = 96,
                LeftElbow = 14,
                RightArm = 48,
                RightElbow = 92,
            },
            14,
            120
        ),
        (
            "Brute",
            new(Palette.RotDark.Mix(Palette.Stone, 0.3f), Palette.SteelDark, Palette.Denim.Times(0.6f), Palette.Black)
            {
                Size = 1.62f,
                Girth = 1.5f,
                HeadSize = 0.72f,
                ArmSize = 1.65f,
                BareArms = true,
                Head = model => model.Group(() => Face(model, Palette.Eyes, Palette.Black)).Scale(0.75f),
                Body = Shoulders,
            },
            new()
            {
                Lean = 17,
                Nod = -30,
                LeftArm = 24,
                LeftElbow = 22,
                RightArm = 14,
                RightElbow = 30,
            },
            20,
            140
        ),
        (
            "Zombie-Shield",
            new(Palette.Rot, Palette.Blue.Times(0.8f), Palette.Black.Times(1.4f), Palette.Black)
            {
                Size = 1.1f,
                Girth = 1.15f,
                Head = Helmet,
                Body = CarDoor,
            },
            new()
            {
                Lean = 8,
                Nod = -26,
                LeftArm = 70,
                LeftElbow = 30,
                RightArm = 62,
                RightElbow = 40,
            },
            18,
            140
        ),
        (
            "Fanatic-Shadow",
            new(Palette.Black.Times(1.5f), Palette.Black.Times(1.3f), Palette.Black, Palette.Black)
            {
                Size = 1.04f,
                Head = Hood,
                Body = Shroud,
                Hand = Sickle,
            },
            new()
            {
                Lean = 30,
                Nod = -40,
                LeftArm = 60,
                LeftElbow = 40,
                RightArm = 70,
                RightElbow = 50,
            },
            30,
            85
        ),
        (
            "Spitter-Burning",
            new(Palette.Charred.Times(1.5f), Palette.Charred, Palette.Black, Palette.Black)
            {
                Size = 1.02f,
                HeadSize = 1.3f,
                BareArms = true,
                Head = Furnace,
                Body = Embers,
            },
            new()
            {
                Lean = 18,
                Nod = -30,
                LeftArm = 15,
                LeftElbow = 32,
                RightArm = 10,
                RightElbow = 26,
            },
            24,
            105
        ),
        (
            "Exploder-Acid",
            new(Palette.Acid.Times(0.6f), Palette.Yellow, Palette.Yellow.Times(0.7f), Palette.Black)
            {
                Girth = 1.3f,
                Head = GasMask,
                Body = Drum,
            },
            new()
            {
                Lean = -4,
                Nod = -12,
                LeftArm = 34,
                LeftElbow = 12,
                RightArm = 30,
                RightElbow = 12,
            },
            18,
            130
        ),
        (
            "Diva-Donna",
            new(Palette.RotPale, Palette.White, Palette.White.Times(0.85f), Palette.White)
            {
                Size = 1.06f,
                Head = NurseCap,
                Body = Apron,
                Hand = Lamp,
            },
            new()
            {
                Lean = 2,
                Nod = -20,
                LeftArm = 40,
                LeftElbow = 50,
                RightArm = 70,
                RightElbow = 20,
            },
            14,
            120
        ),
        (
            "Charger-Burning",
            new(Palette.Charred.Times(1.4f), Palette.Charred, Palette.Black, Palette.Black)
            {
                Size = 1.15f,
                Girth = 1.3f,
                BareArms = true,
                Head = Horns,
                Body = Pyre,
            },
            new()
            {
                Lean = 32,
                Nod = -38,
                LeftArm = -22,
                LeftElbow = 40,
                RightArm = -12,
                RightElbow = 46,
            },
            38,
            70
        ),
        (
            "Brute-Angry",
            new(Palette.Rot.Mix(Palette.Red, 0.4f), Palette.Red.Times(0.7f), Palette.Black.Times(1.5f), Palette.Black)
            {
                Size = 1.7f,
                Girth = 1.5f,
                HeadSize = 0.8f,
                ArmSize = 1.65f,
                BareArms = true,
                Head = model => model.Group(() => Face(model, Palette.Flash, Palette.Red)).Scale(0.8f),
                Body = Bells,
            },
            new()
            {
                Lean = 6,
                Nod = -26,
                LeftArm = 130,
                LeftElbow = 20,
                RightArm = 14,
                RightElbow = 30,
            },
            20,
            140
        ),
    ];

    /// <summary>A dragging walk: one leg swings less, and the body rolls over it.</summary>
    static Motion[] Shamble(Pose stance, float stride, int pace) =>
        [
            new("idle", 4, 240, t =>
                stance with
                {
                    Sway = stance.Sway + 5 * Wave(t),
                    Nod = stance.Nod + 6 * Wave(t + 0.25f),
                    LeftArm = stance.LeftArm + 5 * Wave(t),
                }
            ),
            new("walk", 8, pace, t =>
                (
                    stance with
                    {
                        Sway = stance.Sway + 7 * Wave(t),
                        LeftArm = stance.LeftArm + 8 * Wave(t + 0.2f),
                        RightArm = stance.RightArm - 10 * Wave(t),
                        LeftLeg = -4,
                    }
                ).Step(t * MathF.Tau, stride)
            ),
            new("attack", 5, 95, t =>
                stance with
                {
                    Lean = stance.Lean + float.Lerp(-16, 20, Noise.Step(0.2f, 0.65f, t)),
                    LeftLeg = 18,
                    RightLeg = -18,
                    LeftArm = float.Lerp(155, 55, Noise.Step(0.2f, 0.65f, t)),
                    RightArm = float.Lerp(135, 40, Noise.Step(0.3f, 0.75f, t)),
                    LeftElbow = 16,
                    RightElbow = 16,
                }
            ),
            new("hurt", 2, 90, t =>
                stance with
                {
                    Lean = stance.Lean - 24 + 10 * t,
                    Nod = -30,
                    Twist = -20,
                    LeftArm = 95,
                    RightLeg = -18,
                }
            ),
            new("die", 6, 100, t => stance.Drop(t * 1.2f)),
        ];

    /// <summary>The charger paws the ground and storms; the fanatic lifts the torch.</summary>
    static Motion[] Specials(string type, Pose stance) =>
        type switch
        {
            "Charger" =>
            [
                new("special01", 4, 90, t =>
                    stance with
                    {
                        Lean = 42,
                        Nod = -25,
                        Sink = 0.04f,
                        LeftLeg = 22,
                        RightLeg = -20 + 24 * Wave(t),
                        RightKnee = 25,
                    }
                ),
                new("special02", 6, 50, t =>
                    (stance with { Lean = 52, Nod = -25, LeftArm = -50, RightArm = -50 }).Step(t * MathF.Tau, 52)
                ),
            ],
            "Fanatic" =>
            [
                new("special01", 4, 110, t =>
                    stance with
                    {
                        Lean = -10,
                        LeftArm = 140 + 12 * Wave(t),
                        RightArm = 130,
                        RightElbow = 10 + 12 * Wave(t),
                    }
                ),
            ],
            _ => [],
        };

    static void Thicket(Model model)
    {
        Dice dice = new(700);
        for (int i = 0; i < 16; i++)
            model
                .Lump(dice.Between(0.08f, 0.13f), 0.3f, i, 0)
                .At(dice.Between(-0.24f, 0.04f), dice.Between(-0.27f, 0.27f), dice.Between(0.05f, 0.5f))
                .Paint(dice.Pick(Palette.LeafDark, Palette.PineDark, Palette.Leaf));
    }

    static void Crown(Model model)
    {
        for (int i = 0; i < 7; i++)
            model
                .Lump(0.12f, 0.3f, i, 0)
                .At(0.13f, 0, 0.15f)
                .Turn(51 * i)
                .At(-0.04f, 0)
                .Paint(i % 2 == 0 ? Palette.LeafDark : Palette.Leaf);
        model.Limb(new(0, 0.05f, 0.15f), new(-0.08f, 0.16f, 0.45f), 0.03f, 0.012f).Paint(Palette.Bark);
        Eyes(model, Palette.Acid, 0.185f);
        Jaw(model, 0.17f);
    }

    static void Jaw(Model model, float x)
    {
        model.Box(0.06f, 0.15f, 0.075f, 0.02f).At(x - 0.015f, 0, -0.145f).Paint(Palette.Black);
        foreach (float y in (float[])[-0.04f, 0.005f, 0.045f])
            model
                .Box(0.02f, 0.026f, 0.03f, 0.005f)
                .At(x + 0.012f, y, y == 0.005f ? -0.14f : -0.1f)
                .Paint(Palette.BarkPale);
    }

    static void Face(Model model, Paint eyes, Paint hair)
    {
        model.Lump(0.2f, 0.25f, 4).Scale(0.85f, 0.95f, 0.62f).At(-0.09f, 0.02f, 0.1f).Paint(hair);
        Eyes(model, eyes, 0.185f);
        Jaw(model, 0.17f);
    }

    static void Eyes(Model model, Paint light, float x)
    {
        foreach (int side in Sides)
        {
            model
                .Ball(0.062f, 1)
                .Scale(0.5f, 1, 1)
                .Turn(side * 22)
                .At(x - 0.015f, side * 0.08f, 0.015f)
                .Paint(Palette.Black);
            model.Ball(0.04f, 1).At(x - 0.002f, side * 0.08f, 0.012f).Paint(light.Lit(light, 2.2f));
        }
    }

    static void Wound(Model model, Paint shirt)
    {
        for (int i = 0; i < 6; i++)
            model
                .Blade(
                    new(0.15f * MathF.Cos(i * 1.05f), 0.19f * MathF.Sin(i * 1.05f), 0.1f),
                    new(0.17f * MathF.Cos(i * 1.05f), 0.22f * MathF.Sin(i * 1.05f), -0.1f),
                    0.15f
                )
                .Paint(shirt.Times(0.75f));
        model.Lump(0.09f, 0.3f, 3).Scale(0.4f, 1, 1.1f).At(0.155f, 0.06f, 0.26f).Paint(Palette.Rot.Times(0.55f));
    }

    static void Mohawk(Model model)
    {
        for (int i = 0; i < 5; i++)
            model
                .Cone(0.075f, 0.24f, 5)
                .Lean(24 - 26 * i)
                .At(0.11f - 0.07f * i, 0, 0.15f + 0.02f * i * (3 - i))
                .Paint(Palette.Orange);
        Eyes(model, Palette.Fire, 0.185f);
        Jaw(model, 0.17f);
    }

    static void Nightcap(Model model)
    {
        model.Cylinder(0.205f, 0.07f, 12, smooth: true).Lean(-14).At(-0.02f, 0, 0.07f).Paint(Palette.White);
        model.Cone(0.19f, 0.34f, 10).Lean(-34).At(-0.06f, 0, 0.12f).Paint(Palette.Blue.Times(1.2f));
        model.Ball(0.075f, 1).At(-0.27f, 0, 0.4f).Paint(Palette.White);
        Eyes(model, Palette.Eyes, 0.185f);
        Jaw(model, 0.17f);
    }

    static void Nightshirt(Model model) =>
        model
            .Cylinder(0.29f, 0.5f, 9, 0.6f)
            .At(0, 0, -0.26f)
            .Paint(Palette.Blue.Mix(Palette.White, 0.55f), Palette.White.Times(0.82f))
            .Facet(0.08f, 1);

    static void Cowl(Model model)
    {
        model.Ball(0.245f).Scale(1, 1, 1.05f).At(-0.05f, 0, 0.03f).Paint(Palette.Violet);
        model.Cone(0.17f, 0.34f, 8).Lean(-28).At(-0.1f, 0, 0.16f).Paint(Palette.Violet.Times(0.85f));
        model.Ball(0.17f, 1).At(0.065f, 0, -0.01f).Paint(Palette.Black);
        Eyes(model, Palette.Eyes, 0.22f);
    }

    static void Robe(Model model)
    {
        model
            .Cylinder(0.32f, 0.66f, 9, 0.5f)
            .At(0, 0, -0.42f)
            .Paint(Palette.Violet.Times(0.6f), Palette.Violet)
            .Facet(0.1f, 1);
        model.Cylinder(0.2f, 0.06f, 9).At(0, 0, 0.06f).Paint(Palette.Yellow);
    }

    /// <summary>A tower of hair with a comb, around a wide red mouth.</summary>
    static void Curls(Model model)
    {
        for (int i = 0; i < 9; i++)
            model
                .Ball(0.105f, 1)
                .At(-0.09f + 0.07f * MathF.Cos(i * 2.1f), 0.15f * MathF.Sin(i * 2.1f), 0.04f + 0.042f * i)
                .Paint(i % 2 == 0 ? Palette.Yellow : Palette.Yellow.Times(0.8f));
        model.Cone(0.07f, 0.16f, 5).At(-0.08f, 0, 0.42f).Paint(Palette.Violet.Lit(Palette.Floodlight, 0.5f));
        Eyes(model, Palette.Eyes, 0.185f);
        model.Ball(0.065f, 1).Scale(0.6f, 1, 1.2f).At(0.165f, 0, -0.11f).Paint(Palette.Red.Times(1.3f));
        model.Ball(0.045f, 1).Scale(0.6f, 1, 1.2f).At(0.19f, 0, -0.11f).Paint(Palette.Black);
    }

    static void Gown(Model model)
    {
        model
            .Cylinder(0.36f, 0.72f, 11, 0.45f)
            .At(0, 0, -0.5f)
            .Paint(Palette.Red.Times(0.7f), Palette.Red.Times(1.25f))
            .Facet(0.1f, 3);
        for (int i = 0; i < 9; i++)
            model
                .Ball(0.085f, 1)
                .At(0.2f * MathF.Cos(i * 0.7f), 0.27f * MathF.Sin(i * 0.7f), 0.42f)
                .Paint(Palette.White);
    }

    static void Microphone(Model model)
    {
        model.Limb(new(0, 0, -0.05f), new(0.16f, 0, 0.02f), 0.025f, 0.03f).Paint(Palette.Black);
        model.Ball(0.06f, 1).At(0.2f, 0, 0.03f).Paint(Palette.Steel.Times(1.5f));
    }

    static void Torch(Model model)
    {
        model.Limb(new(0, 0, -0.1f), new(0.1f, 0, 0.42f), 0.03f, 0.04f).Paint(Palette.WoodDark);
        model.Cone(0.1f, 0.3f, 6).At(0.11f, 0, 0.42f).Paint(Palette.Orange.Lit(Palette.Fire, 4));
        model.Light(new(0.2f, 0, 0.6f), Palette.Fire, 1.4f);
    }

    static void Horns(Model model)
    {
        model.Ball(0.225f).At(-0.01f, 0, 0.03f).Paint(Palette.Steel);
        model.Box(0.08f, 0.3f, 0.08f).At(0.19f, 0, -0.02f).Paint(Palette.Black);
        foreach (int side in Sides)
            model
                .Limb(new(0.02f, side * 0.2f, 0.1f), new(0.28f, side * 0.3f, 0.24f), 0.07f, 0.015f)
                .Paint(Palette.BarkPale);
        Eyes(model, Palette.Eyes, 0.225f);
    }

    static void Plates(Model model)
    {
        foreach (int side in Sides)
            model.Ball(0.16f, 1).Scale(1, 0.9f, 0.7f).At(0, side * 0.29f, 0.43f).Paint(Palette.Steel);
        model.Box(0.4f, 0.44f, 0.26f, 0.07f).At(0, 0, 0.16f).Paint(Palette.Rust.Times(0.8f));
    }

    static void Maw(Model model)
    {
        model
            .Ball(0.13f, 1)
            .Scale(0.8f, 1.05f, 0.85f)
            .At(0.165f, 0, -0.08f)
            .Paint(Palette.Acid.Lit(Palette.Acid, 1.8f));
        model.Ball(0.16f, 1).Scale(1, 1.1f, 0.6f).At(0.1f, 0, -0.2f).Paint(Palette.RotDark);
        Eyes(model, Palette.Acid, 0.225f);
    }

    static void Sacs(Model model)
    {
        for (int i = 0; i < 4; i++)
            model
                .Ball(0.12f - 0.012f * i, 1)
                .At(-0.2f, 0.12f * (i % 2 * 2 - 1), 0.12f + 0.1f * i)
                .Paint(Palette.Acid.Lit(Palette.Acid, 0.9f));
    }

    static void Belly(Model model)
    {
        model.Ball(0.33f).Scale(0.95f, 1.05f, 0.95f).At(0.09f, 0, 0.16f).Paint(Palette.RotPale.Times(0.9f));
        for (int i = 0; i < 6; i++)
            model
                .Ball(0.085f, 1)
                .At(
                    0.09f + 0.29f * MathF.Cos(i * 1.05f - 1.3f) * 0.95f,
                    0.3f * MathF.Sin(i * 1.05f - 1.3f),
                    0.08f + 0.09f * (i % 3)
                )
                .Paint(Palette.Orange.Lit(Palette.Fire, 2.6f));
    }

    static void Shoulders(Model model)
    {
        model
            .Lump(0.32f, 0.15f, 9, 2)
            .Scale(0.85f, 1.25f, 0.8f)
            .At(-0.06f, 0, 0.36f)
            .Paint(Palette.RotDark.Mix(Palette.Stone, 0.3f));
        model.Box(0.07f, 0.62f, 0.08f).Tilt(35).At(0.2f, 0, 0.16f).Paint(Palette.Steel);
        for (int i = 0; i < 3; i++)
            model.Cone(0.06f, 0.18f, 6).Lean(-35).At(-0.26f, (i - 1) * 0.16f, 0.45f).Paint(Palette.BarkPale);
    }

    static void Helmet(Model model)
    {
        model.Ball(0.225f).At(-0.015f, 0, 0.04f).Paint(Palette.Blue);
        model.Box(0.05f, 0.32f, 0.11f, 0.02f).At(0.2f, 0, 0.03f).Paint(Palette.Glass);
        Eyes(model, Palette.Eyes, 0.24f);
        Jaw(model, 0.17f);
    }

    /// <summary>It carries the door before it, wide enough for those behind.</summary>
    static void CarDoor(Model model) =>
        model
            .Group(() =>
            {
                model.Box(0.08f, 0.86f, 0.62f, 0.06f).Paint(Palette.Yellow);
                model.Box(0.07f, 0.7f, 0.3f, 0.05f).At(0, 0, 0.62f).Paint(Palette.Yellow.Times(0.8f));
                model.Box(0.09f, 0.56f, 0.2f, 0.03f).At(0.01f, 0, 0.66f).Paint(Palette.Glass);
                model.Box(0.1f, 0.88f, 0.06f, 0.02f).At(0.01f, 0, 0.26f).Paint(Palette.Rust);
            })
            .At(0.42f, 0, -0.32f);

    static void Hood(Model model)
    {
        model.Ball(0.25f).Scale(1, 1, 1.05f).At(-0.05f, 0, 0.03f).Paint(Palette.Black);
        model.Cone(0.2f, 0.3f, 8).Lean(-55).At(-0.12f, 0, 0.12f).Paint(Palette.Black.Times(1.3f));
        Eyes(model, Palette.Floodlight, 0.22f);
    }

    static void Shroud(Model model)
    {
        for (int i = 0; i < 7; i++)
            model
                .Blade(
                    new(-0.12f, 0.07f * (i - 3), 0.42f),
                    new(-0.5f, 0.13f * (i - 3), -0.35f - 0.05f * (i % 2)),
                    0.14f
                )
                .Paint(Palette.Black.Times(1.2f + 0.2f * (i % 2)));
    }

    static void Sickle(Model model)
    {
        model.Limb(new(0, 0, -0.12f), new(0, 0, 0.2f), 0.03f, 0.03f).Paint(Palette.WoodDark);
        for (int i = 0; i < 5; i++)
            model
                .Ball(0.05f, 1)
                .Scale(1.6f, 0.3f, 0.8f)
                .At(0.1f + 0.2f * MathF.Sin(i * 0.6f), 0, 0.2f + 0.16f * MathF.Cos(i * 0.6f))
                .Paint(Palette.Steel.Times(1.6f));
    }

    static void Furnace(Model model)
    {
        model.Ball(0.14f, 1).Scale(0.8f, 1.1f, 0.9f).At(0.165f, 0, -0.07f).Paint(Palette.Orange.Lit(Palette.Fire, 3));
        model.Cone(0.1f, 0.26f, 6).Lean(-20).At(-0.03f, 0, 0.16f).Paint(Palette.Orange.Lit(Palette.Fire, 3));
        Eyes(model, Palette.Flash, 0.225f);
        model.Light(new(0.2f, 0, 0), Palette.Fire, 1.2f);
    }

    static void Embers(Model model)
    {
        for (int i = 0; i < 7; i++)
            model
                .Ball(0.07f, 1)
                .At(0.15f * MathF.Cos(i * 0.9f), 0.2f * MathF.Sin(i * 0.9f), 0.06f + 0.06f * i)
                .Paint(Palette.Orange.Lit(Palette.Fire, 2.6f));
    }

    static void GasMask(Model model)
    {
        model.Ball(0.215f).At(-0.01f, 0, 0.02f).Paint(Palette.Yellow);
        model.Cylinder(0.08f, 0.14f, 10).Lean(100).At(0.14f, 0, -0.08f).Paint(Palette.Black);
        Eyes(model, Palette.Acid, 0.225f);
    }

    /// <summary>A barrel with a warning stripe, which leaks.</summary>
    static void Drum(Model model)
    {
        model.Cylinder(0.32f, 0.62f, 14).At(0.02f, 0, -0.14f).Paint(Palette.Yellow);
        model.Cylinder(0.33f, 0.12f, 14).At(0.02f, 0, 0.12f).Paint(Palette.Black);
        for (int i = 0; i < 5; i++)
            model
                .Ball(0.07f, 1)
                .Scale(0.7f, 1, 1.5f)
                .At(0.3f * MathF.Cos(i * 1.3f), 0.32f * MathF.Sin(i * 1.3f), -0.1f + 0.05f * i)
                .Paint(Palette.Acid.Lit(Palette.Acid, 1.5f));
    }

    static void NurseCap(Model model)
    {
        model.Lump(0.2f, 0.2f, 4).Scale(0.9f, 1, 0.7f).At(-0.06f, 0, 0.06f).Paint(Palette.Black);
        model.Box(0.14f, 0.3f, 0.15f, 0.04f).At(0.02f, 0, 0.17f).Paint(Palette.White);
        model.Box(0.15f, 0.05f, 0.1f, 0).At(0.025f, 0, 0.195f).Paint(Palette.Red);
        Eyes(model, Palette.Acid, 0.185f);
        Jaw(model, 0.17f);
    }

    static void Apron(Model model)
    {
        model.Cylinder(0.34f, 0.7f, 11, 0.5f).At(0, 0, -0.48f).Paint(Palette.White.Times(0.8f), Palette.White);
        model.Box(0.05f, 0.09f, 0.26f, 0.01f).At(0.17f, 0, 0.12f).Paint(Palette.Red);
        model.Box(0.05f, 0.26f, 0.09f, 0.01f).At(0.17f, 0, 0.205f).Paint(Palette.Red);
    }

    static void Lamp(Model model)
    {
        model.Limb(new(0, 0, 0), new(0, 0, -0.18f), 0.015f, 0.015f).Paint(Palette.SteelDark);
        model.Ball(0.1f, 1).At(0, 0, -0.26f).Paint(Palette.Acid.Lit(Palette.Acid, 3));
        model.Light(new(0, 0, -0.26f), Palette.Acid, 1.6f);
    }

    static void Pyre(Model model)
    {
        Plates(model);
        for (int i = 0; i < 6; i++)
            model
                .Cone(0.11f, 0.34f + 0.08f * (i % 3), 6)
                .Lean(-25)
                .At(-0.14f - 0.05f * (i % 2), 0.11f * (i - 2.5f), 0.38f)
                .Paint(Palette.Orange.Lit(Palette.Fire, 4));
        model.Light(new(-0.2f, 0, 0.7f), Palette.Fire, 2);
    }

    /// <summary>Church bells on a chain. Nobody can look elsewhere.</summary>
    static void Bells(Model model)
    {
        Shoulders(model);
        foreach (int side in Sides)
        {
            model.Cone(0.17f, 0.26f, 12).At(0.22f, side * 0.2f, 0.02f).Paint(Palette.Yellow.Shiny(0.6f));
            model.Cylinder(0.18f, 0.05f, 12).At(0.22f, side * 0.2f, 0).Paint(Palette.Yellow.Times(0.8f));
        }
    }
}
