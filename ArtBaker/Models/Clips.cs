namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>A movement of a body: the pose of each frame and the time it is shown.</summary>
sealed record Motion(string Name, int Frames, int Milliseconds, Func<float, Pose> Pose);

static class Clips
{
    public const int Directions = 8;

    /// <summary>The body turned and tilted towards the camera, for menus.</summary>
    public static Sprite Portrait(string name, Figure figure, Pose pose) =>
        new($"portrait/{name}", Look.Portrait, model =>
            model
                .Group(() => figure.Build(model, pose, -118))
                .Apply(Matrix4x4.CreateFromAxisAngle(View.Right, float.DegreesToRadians(-36)))
        );

    /// <summary>
    /// The frames of all motions in eight directions. Direction 0 faces right in the picture, the others
    /// follow counter-clockwise in steps of 45 degrees.
    /// </summary>
    public static IEnumerable<Sprite> Of(string name, Figure figure, IEnumerable<Motion> motions) =>
        from motion in motions
        from direction in Enumerable.Range(0, Directions)
        from frame in Enumerable.Range(0, motion.Frames)
        let pose = motion.Pose(frame / (float)motion.Frames)
        select new Sprite(
            $"{name}/{motion.Name}/{direction}/{frame}",
            Look.Small,
            model => figure.Build(model, pose, direction * 45 - 45),
            motion.Milliseconds
        );
}
