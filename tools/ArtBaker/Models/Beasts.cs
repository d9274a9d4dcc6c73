using static Wrenfield.Dunmarrow.ArtBaker.Models.Clips;

namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The enemies that do not walk upright. Of a pose they take the arms as forelegs or wings.</summary>
static class Beasts
{
    public static IEnumerable<Sprite> All() =>
        [
            .. Menus("Dog", new Dog(), default),
            .. Of("unit/Dog", new Dog(), Dog.Motions),
            .. Menus("Bear", new Bear(), default),
            .. Of("unit/Bear", new Bear(), Bear.Motions),
            .. Menus("Ghost", new Ghost(), new() { LeftArm = 40, RightArm = 30 }),
            .. Of("unit/Ghost", new Ghost(), Ghost.Motions),
            .. Menus("Crow", new Crow(), new() { LeftArm = 35 }),
            .. Of("unit/Crow", new Crow(), Crow.Motions),
            .. Of("unit/Dog-Alpha", alpha, Dog.Motions),
            .. Menus("Dog-Alpha", alpha, default),
            .. Of("unit/Bear-Frost", frostBear, Bear.Motions),
            .. Menus("Bear-Frost", frostBear, default),
            .. Of("unit/Ghost-Wisp", wisp, Ghost.Motions),
            .. Menus("Ghost-Wisp", wisp, new() { LeftArm = 40, RightArm = 30 }),
            .. Of("unit/Crow-Raven", raven, Crow.Motions),
            .. Menus("Crow-Raven", raven, new() { LeftArm = 35 }),
        ];

    static readonly Dog alpha = new(Palette.BarkPale.Mix(Palette.Stone, 0.3f), Palette.Red.Times(0.8f), Crest: 2.1f)
    {
        Size = 1.25f,
    };

    /// <summary>White, with a ridge of ice on its back.</summary>
    static readonly Bear frostBear = new(Palette.White.Mix(Palette.Floodlight, 0.35f), Palette.Floodlight)
    {
        HasIce = true,
    };

    static readonly Ghost wisp = new(Palette.Violet.Mix(Palette.Black, 0.45f), Palette.Fire);

    static readonly Crow raven = new(Palette.Red.Times(0.75f), Palette.White) { Size = 1.15f };

    /// <param name="Crest">How high the spikes on its back stand, beside those of a common hound.</param>
    sealed record Dog(Paint Coat, Paint Back, float Crest = 1) : IBody
    {
        public Dog()
            : this(Palette.RotDark.Mix(Palette.Stone, 0.45f), Palette.Charred.Mix(Palette.RotDark, 0.2f)) { }

        public static readonly Motion[] Motions = [new("idle", 4, 170, t => new()
                {
                    Sink = 0.012f * Wave(t),
                    Nod = 5 * Wave(t),
                    Twist = 22 * Wave(t + 0.25f),
                }), new("walk", 8, 50, t => new()
                {
                    LeftArm = 48 * Wave(t),
                    RightArm = 48 * Wave(t + 0.1f),
                    LeftLeg = -46 * Wave(t + 0.05f),
                    RightLeg = -46 * Wave(t + 0.15f),
                    Lean = 7 * Wave(t + 0.6f),
                    Sink = -0.04f * Wave(t),
                    Twist = 10 * Wave(t),
                }), new("attack", 5, 80, t => Leap(MathF.Sin(MathF.PI * t))), new("hurt", 2, 90, t => new()
                {
                    Sink = 0.08f - 0.06f * t,
                    Lean = 8,
                    Nod = 18,
                    LeftArm = 30,
                    RightArm = 30,
                    LeftLeg = 25,
                    RightLeg = 25,
                }), new("die", 6, 80, t => new()
                {
                    Fall = MathF.Min(1, 1.5f * t),
                    Nod = 25 * t,
                    LeftArm = 40 * t,
                    RightLeg = -35 * t,
                })];

        public float Size { get; init; } = 0.95f;

        public void Build(Model model, Pose pose, float heading) =>
            model
                .Group(() =>
                {
                    model.Ball(0.19f).Scale(1.3f, 0.9f, 1).At(0.14f, 0, 0).Paint(Coat.Times(1.2f), Coat);
                    model.Limb(new(0.1f, 0, 0.02f), new(-0.27f, 0, 0.03f), 0.14f, 0.125f).Paint(Coat);
                    for (int i = 0; i < 5; i++)
                        model
                            .Cone(0.075f, (0.17f - 0.015f * i) * Crest, 5)
                            .Lean(-40)
                            .At(0.24f - 0.11f * i, 0, 0.13f - 0.008f * i)
                            .Paint(Back);
                    foreach (int side in Sides)
                    {
                        for (int rib = 0; rib < 3; rib++)
                            model
                                .Limb(
                                    new(0.02f + 0.07f * rib, side * 0.13f, 0.1f),
                                    new(0.03f + 0.07f * rib, side * 0.165f, -0.03f),
                                    0.016f,
                                    0.016f
                                )
                                .Paint(Palette.BarkPale);
                        Leg(model, 0.03f)
                            .Lean(-(side > 0 ? pose.LeftArm : pose.RightArm))
                            .At(0.22f, side * 0.11f, -0.05f);
                        Leg(model, -0.09f)
                            .Lean(-(side > 0 ? pose.LeftLeg : pose.RightLeg))
                            .At(-0.26f, side * 0.1f, -0.05f);
                    }
                    model
                        .Limb(Vector3.Zero, new(-0.28f, 0, 0.16f), 0.05f, 0.02f)
                        .Turn(pose.Twist)
                        .At(-0.34f, 0, 0.07f)
                        .Paint(Back);
                    model.Cylinder(0.135f, 0.06f, 9).Lean(60).At(0.33f, 0, 0.08f).Paint(Palette.Red);
                    model.Group(() => Head(model, 16 + pose.Sway)).Lean(pose.Nod - 10).At(0.45f, 0, 0.17f);
                })
                .Lean(pose.Lean)
                .Tilt(86 * pose.Fall)
                .At(0, 0, 0.44f - pose.Sink - 0.28f * pose.Fall)
                .Scale(Size / 0.95f)
                .Turn(heading);

        static Pose Leap(float high) =>
            new()
            {
                Lean = -26 * high,
                Sink = -0.14f * high,
                Nod = 18 * high,
                Sway = 32 * high,
                LeftArm = 70 * high,
                RightArm = 55 * high,
                LeftLeg = -45 * high,
                RightLeg = -40 * high,
            };

        Part Leg(Model model, float joint) =>
            model.Group(() =>
            {
                model.Limb(Vector3.Zero, new(joint, 0, -0.19f), 0.085f, 0.048f).Paint(Coat);
                model.Limb(new(joint, 0, -0.19f), new(0, 0, -0.35f), 0.045f, 0.04f).Paint(Coat.Times(0.8f));
                model.Ball(0.055f, 1).Scale(1.3f, 1, 0.7f).At(0.03f, 0, -0.355f).Paint(Back);
            });

        void Head(Model model, float bite)
        {
            model.Ball(0.145f).Paint(Coat);
            model.Box(0.2f, 0.13f, 0.09f, 0.03f).At(0.17f, 0, -0.05f).Paint(Coat.Times(1.25f));
            model.Ball(0.038f, 1).At(0.27f, 0, 0.025f).Paint(Palette.Black);
            model.Box(0.2f, 0.1f, 0.04f, 0.015f).At(0.1f, 0, -0.04f).Lean(bite).At(0.05f, 0, -0.06f).Paint(Back);
            foreach (int side in Sides)
            {
                model.Cone(0.065f, 0.19f, 5).Lean(-15).Tilt(-side * 16).At(-0.03f, side * 0.08f, 0.09f).Paint(Back);
                model.Ball(0.036f, 1).At(0.105f, side * 0.07f, 0.065f).Paint(Palette.Eyes.Lit(Palette.Eyes, 1.6f));
                model.Cone(0.018f, 0.06f, 5).Tilt(180).At(0.23f, side * 0.045f, -0.045f).Paint(Palette.White);
            }
            model.Mark(Anchor.Head, Vector3.Zero);
        }
    }

    /// <summary>A mountain of matted fur that moves as the hound does, but takes its time.</summary>
    sealed record Bear(Paint Fur, Paint Bald) : IBody
    {
        public Bear()
            : this(Palette.Bark.Mix(Palette.RotDark, 0.35f), Palette.Rot.Times(0.8f)) { }

        public bool HasIce { get; init; }

        public static readonly Motion[] Motions =
        [
            .. Dog.Motions.Select(motion => motion with { Milliseconds = motion.Milliseconds * 8 / 5 }),
        ];

        public float Size => 1.5f;

        public void Build(Model model, Pose pose, float heading) =>
            model
                .Group(() =>
                {
                    model.Limb(new(0.2f, 0, 0.03f), new(-0.36f, 0, -0.02f), 0.33f, 0.31f).Paint(Fur);
                    model.Lump(0.3f, 0.18f, 21, 2).Scale(1.05f, 0.95f, 0.8f).At(0.12f, 0, 0.2f).Paint(Fur.Times(0.75f));
                    model.Lump(0.16f, 0.25f, 22, 1).Scale(1, 0.35f, 0.8f).At(-0.2f, -0.28f, 0.06f).Paint(Bald);
                    for (int i = 0; i < 4; i++)
                        model
                            .Limb(
                                new(-0.3f + 0.08f * i, -0.32f, 0.14f),
                                new(-0.26f + 0.08f * i, -0.34f, -0.06f),
                                0.02f,
                                0.02f
                            )
                            .Paint(Palette.BarkPale);
                    for (int i = 0; HasIce && i < 5; i++)
                        model
                            .Cone(0.1f, 0.42f - 0.05f * Math.Abs(i - 1), 5)
                            .Lean(-25)
                            .At(0.2f - 0.15f * i, 0.05f * (i % 2 * 2 - 1), 0.3f)
                            .Paint(Palette.Floodlight.Lit(Palette.Floodlight, 1.2f));
                    foreach (int side in Sides)
                    {
                        Leg(model)
                            .Lean(-0.6f * (side > 0 ? pose.LeftArm : pose.RightArm))
                            .At(0.26f, side * 0.2f, -0.12f);
                        Leg(model)
                            .Lean(-0.6f * (side > 0 ? pose.LeftLeg : pose.RightLeg))
                            .At(-0.36f, side * 0.19f, -0.12f);
                    }
                    model.Group(() => Head(model, 12 + 0.7f * pose.Sway)).Lean(0.7f * pose.Nod + 6).At(0.56f, 0, 0.14f);
                })
                .Lean(0.8f * pose.Lean)
                .Tilt(86 * pose.Fall)
                .At(0, 0, 0.62f - pose.Sink - 0.28f * pose.Fall)
                .Scale(1.12f)
                .Turn(heading);

        Part Leg(Model model) =>
            model.Group(() =>
            {
                model.Limb(Vector3.Zero, new(0.02f, 0, -0.34f), 0.15f, 0.115f).Paint(Fur.Times(0.9f));
                model.Ball(0.13f, 1).Scale(1.3f, 1, 0.6f).At(0.05f, 0, -0.42f).Paint(Fur.Times(0.7f));
                foreach (float y in (float[])[-0.06f, 0, 0.06f])
                    model.Cone(0.022f, 0.1f, 4).Lean(110).At(0.17f, y, -0.42f).Paint(Palette.BarkPale);
            });

        void Head(Model model, float bite)
        {
            model.Ball(0.23f).Scale(1, 1.08f, 0.95f).Paint(Fur);
            model.Box(0.22f, 0.2f, 0.13f, 0.05f).At(0.24f, 0, -0.05f).Paint(Fur.Times(1.3f));
            model.Ball(0.055f, 1).At(0.36f, 0, 0.035f).Paint(Palette.Black);
            model
                .Box(0.22f, 0.15f, 0.05f, 0.02f)
                .At(0.12f, 0, -0.05f)
                .Lean(bite)
                .At(0.1f, 0, -0.09f)
                .Paint(Bald.Times(0.6f));
            foreach (int side in Sides)
            {
                model.Ball(0.085f, 1).Scale(0.5f, 1, 1).At(-0.06f, side * 0.17f, 0.19f).Paint(Fur.Times(0.7f));
                model.Ball(0.04f, 1).At(0.2f, side * 0.1f, 0.08f).Paint(Palette.Eyes.Lit(Palette.Eyes, 1.8f));
                model.Cone(0.025f, 0.09f, 5).Tilt(180).At(0.32f, side * 0.07f, -0.06f).Paint(Palette.White);
            }
            model.Mark(Anchor.Head, Vector3.Zero);
        }
    }

    /// <summary>A torn sheet with nobody in it. It hovers at its pivot, as the crow flies at its own.</summary>
    sealed record Ghost(Paint Sheet, Paint Glow) : IBody
    {
        public Ghost()
            : this(Palette.White.Mix(Palette.Floodlight, 0.5f), Palette.Acid) { }

        public static readonly Motion[] Motions =
        [
            new("idle", 6, 150, t => Hover(t)),
            new("walk", 8, 110, t => Hover(t) with { Lean = 14 }),
            new("attack", 5, 100, t =>
                Hover(t) with
                {
                    Lean = 30 * MathF.Sin(MathF.PI * t),
                    LeftArm = 100,
                    RightArm = 100,
                }
            ),
            new("hurt", 2, 90, t => Hover(t) with { Lean = -24 + 10 * t }),
            // A dying ghost sinks into the ground and leaves its sheet.
            new("die", 6, 110, t => Hover(0) with { Fall = t, Sink = 1.1f * t }),
        ];

        public Look Look => Look.Flying;

        public float Size => 1;

        public void Build(Model model, Pose pose, float heading) =>
            model
                .Group(() =>
                {
                    model.Ball(0.21f).At(0, 0, 0.32f).Paint(Sheet);
                    model
                        .Cylinder(0.3f, 0.75f, 12, 0.62f)
                        .At(0, 0, -0.43f)
                        .Paint(Sheet.Times(0.5f), Sheet)
                        .Facet(0.08f, 5);
                    for (int i = 0; i < 9; i++)
                        model
                            .Cone(0.09f, 0.2f + 0.1f * (i % 3), 4)
                            .Tilt(180)
                            .At(0.24f * MathF.Cos(i * 0.7f), 0.24f * MathF.Sin(i * 0.7f), -0.4f)
                            .Paint(Sheet.Times(0.45f));
                    foreach (int side in Sides)
                    {
                        float raise = float.DegreesToRadians(side > 0 ? pose.LeftArm : pose.RightArm);
                        Vector3 shoulder = new(0, side * 0.17f, 0.14f);
                        model
                            .Limb(
                                shoulder,
                                shoulder
                                    + new Vector3(0.34f * MathF.Sin(raise), side * 0.1f, -0.34f * MathF.Cos(raise)),
                                0.085f,
                                0.05f
                            )
                            .Paint(Sheet.Times(0.85f));
                        model
                            .Ball(0.058f, 1)
                            .Scale(0.5f, 0.9f, 1.4f)
                            .At(0.185f, side * 0.08f, 0.35f)
                            .Paint(Palette.Black);
                        model.Ball(0.028f, 1).At(0.205f, side * 0.08f, 0.35f).Paint(Glow.Lit(Glow, 2.2f));
                    }
                    model.Ball(0.05f, 1).Scale(0.5f, 0.9f, 1.7f).At(0.19f, 0, 0.2f).Paint(Palette.Black);
                    model.Mark(Anchor.Head, new(0, 0, 0.32f));
                })
                .Lean(pose.Lean)
                .Scale(1, 1, 1 - 0.75f * pose.Fall)
                .At(0, 0, 0.1f - pose.Sink)
                .Turn(heading);

        static Pose Hover(float t) =>
            new()
            {
                Sink = 0.05f * Wave(t),
                LeftArm = 62 + 12 * Wave(t),
                RightArm = 55 + 12 * Wave(t + 0.3f),
            };
    }

    /// <summary>
    /// A crow flies at its pivot and has no shadow of its own. When it dies, it drops to the ground below.
    /// </summary>
    sealed record Crow(Paint Plumage, Paint Head) : IBody
    {
        public Crow()
            : this(Palette.SteelDark.Mix(Palette.Violet, 0.25f), Palette.RotPale.Times(0.8f)) { }

        const float Height = 1.2f;

        public static readonly Motion[] Motions =
        [
            new("idle", 6, 90, t => Flap(t) with { Lean = -22 }),
            new("walk", 6, 70, Flap),
            new("attack", 5, 80, t =>
                Flap(t) with
                {
                    Lean = 42 * MathF.Sin(MathF.PI * t),
                    Sink = 0.3f * MathF.Sin(MathF.PI * t),
                }
            ),
            new("hurt", 2, 90, t => new() { Lean = -45 + 20 * t, LeftArm = 60 }),
            new("die", 6, 80, t => new()
                {
                    Fall = 1.2f * t,
                    Sink = Height * 1.44f * t * t,
                    LeftArm = 60 - 70 * t,
                }),
        ];

        public Look Look => Look.Flying;

        public float Size { get; init; } = 0.8f;

        public void Build(Model model, Pose pose, float heading) =>
            model
                .Group(() =>
                {
                    model.Ball(0.15f).Scale(1.7f, 1, 0.95f).Paint(Plumage.Times(0.7f), Plumage);
                    model.Ball(0.115f).At(0.26f, 0, 0.07f).Paint(Head);
                    model.Cone(0.055f, 0.22f, 6).Lean(100).At(0.34f, 0, 0.06f).Paint(Palette.Yellow.Times(0.7f));
                    model.Mark(Anchor.Head, new(0.26f, 0, 0.07f));
                    for (int i = -1; i <= 1; i++)
                        Feather(model, 0.36f).Turn(180 + 17 * i).At(-0.17f, 0).Paint(Plumage.Times(0.8f));
                    foreach (int side in Sides)
                    {
                        model
                            .Ball(0.034f, 1)
                            .At(0.32f, side * 0.07f, 0.12f)
                            .Paint(Palette.Eyes.Lit(Palette.Eyes, 1.6f));
                        model.Group(() => Wing(model)).Tilt(pose.LeftArm).At(0.05f, 0.08f, 0.05f).Scale(1, side, 1);
                    }
                })
                .Lean(pose.Lean)
                .Tilt(170 * pose.Fall)
                .Scale(Size / 0.8f)
                .At(0, 0, 0.1f - pose.Sink)
                .Turn(heading);

        static Pose Flap(float t) => new() { LeftArm = 10 + 42 * Wave(t), Sink = 0.04f * Wave(t) };

        void Wing(Model model)
        {
            model.Limb(Vector3.Zero, new(0.08f, 0.32f, 0.02f), 0.06f, 0.04f).Paint(Plumage);
            for (int i = 0; i < 6; i++)
                Feather(model, 0.28f + 0.025f * i)
                    .Turn(178 - 16 * i)
                    .At(0.015f * i, 0.06f * i + 0.02f)
                    .Paint(i % 2 == 0 ? Plumage : Plumage.Mix(Palette.RotPale, 0.14f));
        }

        static Part Feather(Model model, float length) =>
            model.Ball(0.5f, 1).Scale(length, 0.11f, 0.03f).At(length / 2, 0);
    }
}
