namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Something that can take poses. It faces +x and marks its head.</summary>
interface IBody
{
    Look Look => Look.Body;

    /// <summary>How large it is beside a person, so that all faces fill their portraits alike.</summary>
    float Size { get; }

    void Build(Model model, Pose pose, float heading);
}

/// <summary>A movement of a body: the pose of each frame and the time it is shown.</summary>
sealed record Motion(string Name, int Frames, int Milliseconds, Func<float, Pose> Pose);

static class Clips
{
    public const int Directions = 8;

    /// <summary>The portrait and the whole figure.</summary>
    public static IEnumerable<Sprite> Menus(string kind, IBody body, Pose pose) =>
        [
            Portrait($"portrait/{kind}", body, pose),
            new($"figure/{kind}", Look.Figure, model => Facing(model, body, pose).Scale(1 / MathF.Sqrt(body.Size))),
        ];

    public static Sprite Portrait(string name, IBody body, Pose pose) =>
        new(name, Look.Portrait, model => Bust(model, body, pose)) { Square = 96 };

    /// <summary>
    /// The frames of all motions in eight directions. Direction 0 faces right in the picture, the others
    /// follow counter-clockwise in steps of 45 degrees.
    /// </summary>
    public static IEnumerable<Sprite> Of(string name, IBody body, IEnumerable<Motion> motions) =>
        from motion in motions
        from direction in Enumerable.Range(0, Directions)
        from frame in Enumerable.Range(0, motion.Frames)
        let pose = motion.Pose(frame / (float)motion.Frames)
        select new Sprite(
            $"{name}/{motion.Name}/{direction}/{frame}",
            body.Look,
            model => body.Build(model, pose, Heading(direction)),
            motion.Milliseconds
        );

    /// <summary>The angle on the board, from +x, of a direction in the picture.</summary>
    public static float Heading(int direction) => direction * 45 - 45;

    /// <summary>One swing to and fro in the course of a clip.</summary>
    public static float Wave(float t) => MathF.Sin(t * MathF.Tau);

    static void Bust(Model model, IBody body, Pose pose)
    {
        Part whole = Facing(model, body, pose);
        Vector3 head = model.Anchors.First(anchor => anchor.Kind == Anchor.Head).Position;
        whole.At(-head).Scale(1 / body.Size).At(View.Up * 0.05f);
    }

    static Part Facing(Model model, IBody body, Pose pose) =>
        model.Group(() => body.Build(model, pose with { Nod = -pose.Lean - 2 }, -158)).Raise(40);
}
