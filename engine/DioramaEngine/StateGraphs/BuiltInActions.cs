using System.Numerics;

namespace DioramaEngine;

/// <summary>An action that does one thing to an object and is finished.</summary>
public abstract class InstantAction : StateAction
{
    /// <summary>See <see cref="StateAction.FindObject"/>.</summary>
    public string? Target { get; set; }

    public sealed override void OnEnter()
    {
        Act(FindObject(Target));
        Finish();
    }

    protected abstract void Act(SceneObject target);
}

[SceneName("SetActive")]
public sealed class SetActiveAction : InstantAction
{
    public bool Active { get; set; } = true;

    protected override void Act(SceneObject target) => target.SetActive(Active);
}

/// <summary>Plays a sound group, a state of the target's animator, or else the clip of its clip player.</summary>
[SceneName("Play")]
public sealed class PlayAction : InstantAction
{
    public string? Sound { get; set; }

    [SceneField("state")]
    public string? AnimatorState { get; set; }

    protected override void Act(SceneObject target)
    {
        if (Sound is not null)
            Audio.Play(Sound);
        if (AnimatorState is not null)
            target.Get<Animator>()?.Play(AnimatorState);
        else if (Sound is null)
            target.Get<ClipPlayer>()?.Play();
    }
}

/// <summary>Sends an event to its own machine, to those of a target, or to all.</summary>
[SceneName("Send")]
public sealed class SendAction : InstantAction
{
    public string Event { get; set; } = "";

    /// <summary>A variable of the machine whose text is the event.</summary>
    public string? Variable { get; set; }
    public string? Graph { get; set; }
    public bool ToAll { get; set; }

    /// <summary>The flag that must be set for the event to be sent: one of the machine, or else a global one.</summary>
    public string? When { get; set; }

    protected override void Act(SceneObject target)
    {
        if (
            When is not null
            && (Machine.Variables.Find(When) ?? StateGraphGlobals.Variables.Find(When))?.Get<bool>() != true
        )
            return;

        var message = Variable is null ? Event : Machine.Variables.Find(Variable)?.Get<string>() ?? "";
        if (ToAll)
            StateGraphFSM.Broadcast(message);
        else if (Target is null && Graph is null)
            Machine.Send(message);
        else
            target
                .GetAll(new List<StateGraphFSM>())
                .FindAll(m => Graph is null || m.GraphName == Graph)
                .ForEach(m => m.Send(message));
    }
}

/// <summary>Gives a variable a value; without one, the target object.</summary>
[SceneName("Set")]
public sealed class SetVariableAction : InstantAction
{
    public string Variable { get; set; } = "";
    public string? Value { get; set; }
    public bool Global { get; set; }

    protected override void Act(SceneObject target) =>
        (Global ? StateGraphGlobals.Variables : Machine.Variables).Set(Variable, Value ?? (object)target);
}

/// <summary>An action that takes its time, on the interface's clock unless it is told otherwise.</summary>
public abstract class TimedAction : StateAction
{
    float elapsed;

    [SceneField("time")]
    public float Seconds { get; set; }

    /// <summary>Whether the action stands still while the game is paused.</summary>
    public bool Scaled { get; set; }
    public Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>The event that is sent when the time is over.</summary>
    public string? Event { get; set; }

    public sealed override void OnEnter()
    {
        elapsed = 0;
        Begin();
        Advance(0);
    }

    public sealed override void OnUpdate() => Advance(Scaled ? Time.Delta : Time.UnscaledDelta);

    protected virtual void Begin() { }

    protected virtual void Show(float share) { }

    void Advance(float seconds)
    {
        elapsed += seconds;
        var isOver = elapsed + FrameTime.Tolerance >= Seconds;
        Show(isOver ? 1 : Ease.Apply(elapsed / Seconds));
        if (isOver && Event is not null)
            Machine.Send(Event);
        if (isOver)
            Finish();
    }
}

[SceneName("Wait")]
public sealed class WaitAction : TimedAction;

/// <summary>Fades the target's canvas group, which it gets if it has none. What has faded out takes no touch.</summary>
[SceneName("Fade")]
public sealed class FadeAction : TimedAction
{
    CanvasGroup group = null!;
    float from;

    public string? Target { get; set; }
    public float Alpha { get; set; }

    protected override void Begin()
    {
        group = FindObject(Target).GetOrAdd<CanvasGroup>();
        (from, group.BlocksRays) = (group.Alpha, Alpha > 0);
    }

    protected override void Show(float share) => group.Alpha = float.Lerp(from, Alpha, share);
}

/// <summary>Moves, scales or turns the target; a rectangle moves from its anchors.</summary>
[SceneName("Tween")]
public sealed class TweenAction : TimedAction
{
    Transform moved = null!;
    (Vector2 At, Vector3 Scale, float Angle) from;

    public string? Target { get; set; }
    public Vector2? At { get; set; }
    public Vector2? Scale { get; set; }
    public float? Angle { get; set; }

    protected override void Begin()
    {
        moved = FindObject(Target).Transform;
        var at = (moved as RectTransform)?.AnchoredPosition ?? moved.LocalPosition.AsVector2();
        from = (at, moved.LocalScale, moved.LocalEulerAngles.Z);
    }

    protected override void Show(float share)
    {
        if (At is { } anchored && moved is RectTransform rect)
            rect.AnchoredPosition = Vector2.Lerp(from.At, anchored, share);
        else if (At is { } local)
            moved.LocalPosition = new(Vector2.Lerp(from.At, local, share), moved.LocalPosition.Z);
        if (Scale is { } scale)
            moved.LocalScale = Vector3.Lerp(from.Scale, new(scale, from.Scale.Z), share);
        if (Angle is { } angle)
            moved.LocalEulerAngles = moved.LocalEulerAngles with { Z = float.Lerp(from.Angle, angle, share) };
    }
}
