namespace DioramaEngine;

/// <summary>Frames, values over time and events, played on an object and those below it.</summary>
public sealed class AnimationClip : DataAsset
{
    /// <summary>Clips and particles move after all updates and tweens, and before the other late updates.</summary>
    internal const int RunOrder = -10_000;

    public List<Sprite> Frames { get; } = [];
    public float FrameSeconds { get; set; } = 0.1f;
    public List<ClipTrack> Tracks { get; } = [];
    public List<ClipEvent> Events { get; } = [];
    public bool Loops { get; set; }

    /// <summary>In seconds: up to the last frame, key or event.</summary>
    public float Length
    {
        get
        {
            var length = Frames.Count * FrameSeconds;
            foreach (var track in Tracks)
                length = Math.Max(length, track.Length);
            foreach (var clipEvent in Events)
                length = Math.Max(length, clipEvent.Time);
            return length;
        }
    }

    /// <summary>The frame at that time. The last frame stays when the clip is over.</summary>
    public Sprite? FrameAt(float time) =>
        Frames.Count == 0 ? null : Frames[Math.Clamp((int)(time / FrameSeconds + 1e-3f), 0, Frames.Count - 1)];

    /// <summary>Poses the object as it is at that time. Frames go to the first thing on or below it that shows a sprite.</summary>
    public void Sample(SceneObject target, float time) => Pose(target, Wrap(time, Loops));

    internal void Pose(SceneObject target, float time)
    {
        if (FrameAt(time) is { } frame)
            target.GetInChildren<IShowsSprite>(includeInactive: true)?.Sprite = frame;
        foreach (var track in Tracks)
            track.Apply(target, time);
    }

    internal float Wrap(float time, bool loops) =>
        loops && Length is > 0 and var length ? time - length * MathF.Floor(time / length) : time;

    /// <summary>Raises the events that lie after <paramref name="from"/>, up to and including <paramref name="to"/>.</summary>
    internal void RaiseEvents(SceneEvent<string> listeners, float from, float to, bool loops)
    {
        foreach (var clipEvent in Events)
        {
            var due = clipEvent.Time;
            if (loops && from >= due && Length is > 0 and var length)
                due += length * (MathF.Floor((from - due) / length) + 1);
            if (from < due && due <= to)
                listeners.Invoke(clipEvent.Name);
        }
    }
}

[SceneData]
public sealed class ClipEvent
{
    public float Time { get; set; }
    public string Name { get; set; } = "";
}

public enum ClipField
{
    X,
    Y,
    Scale,
    ScaleX,
    ScaleY,
    Rotation,
    Alpha,

    /// <summary>Takes <see cref="ClipTrack.Colors"/>.</summary>
    Color,
    Flash,

    /// <summary>Active from 0.5 up.</summary>
    Active,
}

/// <summary>One value of one object over the time of a clip.</summary>
[SceneData]
public sealed class ClipTrack
{
    /// <summary>The path to the object, from the animated one down; empty for that one itself.</summary>
    public string Path { get; set; } = "";
    public ClipField Field { get; set; }
    public Curve? Keys { get; set; }
    public Gradient? Colors { get; set; }

    internal float Length => Keys?.Length ?? Colors?.Length ?? 0;

    internal void Apply(SceneObject root, float time)
    {
        if (root.Transform.Find(Path) is not { } target)
        {
            Log.Once(LogLevel.Warning, $"A clip on {root} moves '{Path}', which isn't there.");
            return;
        }

        var value = Keys?.Evaluate(time) ?? 0;
        switch (Field)
        {
            case ClipField.X:
                target.LocalPosition = target.LocalPosition with { X = value };
                break;
            case ClipField.Y:
                target.LocalPosition = target.LocalPosition with { Y = value };
                break;
            case ClipField.Scale:
                target.LocalScale = new(value, value, 1);
                break;
            case ClipField.ScaleX:
                target.LocalScale = target.LocalScale with { X = value };
                break;
            case ClipField.ScaleY:
                target.LocalScale = target.LocalScale with { Y = value };
                break;
            case ClipField.Rotation:
                target.LocalEulerAngles = new(0, 0, value);
                break;
            case ClipField.Alpha when target.Get<IFadable>() is { } fadable:
                fadable.Alpha = value;
                break;
            case ClipField.Alpha when target.Get<ITintable>() is { } tintable:
                tintable.Color = tintable.Color.WithAlpha(value);
                break;
            case ClipField.Color when Colors is not null:
                target.Get<ITintable>()?.Color = Colors.Evaluate(time);
                break;
            case ClipField.Flash:
                target.Get<SpriteRenderer>()?.Flash = value;
                break;
            case ClipField.Active:
                target.SceneObject.SetActive(value >= 0.5f);
                break;
        }
    }
}
