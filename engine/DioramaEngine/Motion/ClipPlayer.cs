namespace DioramaEngine;

/// <summary>Plays one clip on its object.</summary>
[RunOrder(AnimationClip.RunOrder)]
public sealed class ClipPlayer : DioramaBehaviour
{
    // Below 0, so that an event at the very start is raised too.
    float raisedUpTo = -1;

    public AnimationClip? Clip { get; set; }

    /// <summary>Loops even a clip that doesn't by itself.</summary>
    public bool Loops { get; set; }
    public bool PlaysOnEnable { get; set; } = true;
    public float Speed { get; set; } = 1;
    public bool Unscaled { get; set; }
    public bool IsPlaying { get; private set; }

    /// <summary>The seconds of the clip that are played.</summary>
    public float Position { get; set; }

    /// <summary>Raised with the name of each event of the clip.</summary>
    public SceneEvent<string> EventReached { get; } = new();
    public SceneEvent Ended { get; } = new();

    /// <summary>Plays from the start; without an argument, the clip that it has.</summary>
    public void Play(AnimationClip? clip = null)
    {
        Clip = clip ?? Clip;
        (IsPlaying, Position, raisedUpTo) = (Clip is not null, 0, -1);
        Clip?.Pose(SceneObject, 0);
    }

    public void Stop() => IsPlaying = false;

    protected override void OnEnable()
    {
        if (PlaysOnEnable)
            Play();
    }

    protected override void OnLateUpdate()
    {
        if (!IsPlaying || Clip is not { } clip)
            return;

        Position += Speed * (Unscaled ? Time.UnscaledDelta : Time.Delta);
        var (loops, from) = (Loops || clip.Loops, raisedUpTo);
        var ends = !loops && Position + FrameTime.Tolerance >= clip.Length;
        (IsPlaying, raisedUpTo) = (!ends, ends ? Math.Max(Position, clip.Length) : Position);
        clip.Pose(SceneObject, clip.Wrap(raisedUpTo, loops));
        clip.RaiseEvents(EventReached, from, raisedUpTo, loops);
        if (ends)
            Ended.Invoke();
    }
}
