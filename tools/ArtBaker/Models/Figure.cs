namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The measures and clothes of a two-legged body. It faces +x; a body of size 1 is 1.35 cells tall.</summary>
sealed record Figure(Paint Skin, Paint Shirt, Paint Trousers, Paint Shoes) : IBody
{
    const float Thigh = 0.27f,
        Shin = 0.25f,
        UpperArm = 0.21f,
        Forearm = 0.2f;

    const float Hip = Thigh + Shin + 0.06f,
        Scale = 0.93f;

    public float Size { get; init; } = 1;
    public float Girth { get; init; } = 1;
    public float HeadSize { get; init; } = 1;
    public float ArmSize { get; init; } = 1;
    public bool BareArms { get; init; }

    /// <summary>Hair, hat or mask, around the middle of the head.</summary>
    public Action<Model>? Head { get; init; }

    /// <summary>Vest, pack or belly, above the hips.</summary>
    public Action<Model>? Body { get; init; }

    /// <summary>What the right hand holds; it points along +x.</summary>
    public Action<Model>? Hand { get; init; }

    public void Build(Model model, Pose pose, float heading) =>
        model
            .Group(() =>
            {
                float hip = Hip - pose.Sink;
                Leg(model, pose.LeftLeg, pose.LeftKnee).At(0, 0.105f * Girth, hip);
                Leg(model, pose.RightLeg, pose.RightKnee).At(0, -0.105f * Girth, hip);
                model.Group(() => Torso(model, pose)).Tilt(pose.Sway).Turn(pose.Twist).Lean(pose.Lean).At(0, 0, hip);
            })
            .Lean(-84 * pose.Fall)
            .At(0.35f * pose.Fall, 0, 0.17f * pose.Fall)
            .Scale(Size * Scale)
            .Turn(heading);

    Part Leg(Model model, float swing, float knee) =>
        model.Group(() =>
        {
            Vector3 bend = Along(swing) * Thigh,
                ankle = bend + Along(swing - knee) * Shin;
            model.Limb(Vector3.Zero, bend, 0.115f, 0.095f).Paint(Trousers);
            model.Limb(bend, ankle, 0.095f, 0.075f).Paint(Trousers.Times(0.9f));
            model.Box(0.25f, 0.145f, 0.12f, 0.04f).At(0.045f, 0, -0.06f).Lean(knee - swing).At(ankle).Paint(Shoes);
        });

    void Torso(Model model, Pose pose)
    {
        model
            .Cylinder(0.165f, 0.12f, 10, 1, smooth: true)
            .Scale(0.86f, 1.12f * Girth, 1)
            .At(0, 0, -0.05f)
            .Paint(Trousers.Times(0.8f));
        model
            .Limb(new(0, 0, 0.1f), new(0, 0, 0.36f), 0.165f, 0.175f)
            .Scale(0.86f * Girth, 1.15f * Girth, 1)
            .Paint(Shirt.Times(0.86f), Shirt);
        Body?.Invoke(model);
        Arm(model, pose.LeftArm, pose.LeftElbow, 1);
        Arm(model, pose.RightArm, pose.RightElbow, -1);
        model
            .Group(() =>
            {
                model.Ball(0.2f * HeadSize).Scale(0.98f, 0.92f, 1.05f).Paint(Skin.Times(0.92f), Skin);
                model.Mark(Anchor.Head, Vector3.Zero);
                Head?.Invoke(model);
            })
            .Lean(pose.Nod)
            .At(0.03f, 0, 0.5f + 0.17f * HeadSize);
    }

    void Arm(Model model, float raise, float elbow, int side)
    {
        // Raised arms come together in front of the chest, as they do when they hold a weapon.
        float inward = -side * 0.16f * MathF.Max(0, MathF.Sin(float.DegreesToRadians(raise + elbow)));
        Vector3 shoulder = new(0, side * 0.225f * Girth, 0.38f);
        Vector3 bend = shoulder + (Along(raise) + new Vector3(0, side * 0.2f, 0)) * UpperArm * ArmSize;
        Vector3 hand = bend + (Along(raise + elbow) + new Vector3(0, inward * 3, 0)) * Forearm * ArmSize;
        float thick = 0.075f * MathF.Sqrt(ArmSize);
        model.Ball(thick * 1.25f, 1).At(shoulder).Paint(Shirt);
        model.Limb(shoulder, bend, thick * 1.15f, thick).Paint(Shirt.Times(0.94f));
        model.Limb(bend, hand, thick, thick * 0.85f).Paint(BareArms ? Skin : Shirt.Times(0.9f));
        model.Ball(thick * 1.15f, 1).At(hand).Paint(Skin);
        if (side < 0 && Hand is not null)
            model.Group(() => Hand(model)).Lean(90 - raise - elbow).At(hand);
    }

    /// <summary>The direction of a limb that hangs down at 0 and points forwards at 90 degrees.</summary>
    static Vector3 Along(float degrees)
    {
        float angle = float.DegreesToRadians(degrees);
        return new(MathF.Sin(angle), 0, -MathF.Cos(angle));
    }
}
