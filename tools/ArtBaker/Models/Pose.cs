namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>The bend of a body's joints in degrees; positive values swing forwards.</summary>
readonly record struct Pose
{
    public float Lean { get; init; }
    public float Sway { get; init; }
    public float Twist { get; init; }
    public float Nod { get; init; }

    /// <summary>How far the hips sink, in cells.</summary>
    public float Sink { get; init; }

    public float LeftLeg { get; init; }
    public float RightLeg { get; init; }
    public float LeftKnee { get; init; }
    public float RightKnee { get; init; }
    public float LeftArm { get; init; }
    public float RightArm { get; init; }
    public float LeftElbow { get; init; }
    public float RightElbow { get; init; }

    /// <summary>How far the body has fallen on its back: 0 stands, 1 lies.</summary>
    public float Fall { get; init; }

    public Pose Step(float phase, float stride) =>
        this with
        {
            LeftLeg = LeftLeg + stride * MathF.Sin(phase),
            RightLeg = RightLeg - stride * MathF.Sin(phase),
            LeftKnee = stride * 1.3f * MathF.Max(0, MathF.Cos(phase)),
            RightKnee = stride * 1.3f * MathF.Max(0, -MathF.Cos(phase)),
            Sink = Sink + 0.0012f * stride * MathF.Abs(MathF.Sin(phase)),
            Sway = Sway + 0.12f * stride * MathF.Cos(phase),
        };

    /// <summary>A body that drops: the knees give way, then it lies on its back.</summary>
    public Pose Drop(float share) =>
        this with
        {
            Fall = share * share,
            Lean = Lean * (1 - share) - 8 * share,
            LeftKnee = 40 * MathF.Sin(share * MathF.PI) + 12 * share,
            RightKnee = 55 * MathF.Sin(share * MathF.PI),
            LeftArm = float.Lerp(LeftArm, 120, share),
            RightArm = float.Lerp(RightArm, 60, share),
            LeftElbow = LeftElbow * (1 - share),
            RightElbow = RightElbow * (1 - share),
            Nod = -10 * share,
        };
}
