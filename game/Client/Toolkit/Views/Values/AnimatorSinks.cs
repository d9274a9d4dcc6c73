namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TriggerViewAnimatorParameter : TriggerView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void OnTrigger() => Animator.SetTrigger(ParameterName);
}

/// <summary>
/// Triggers an animation when its flag turns true. The flag falls back to false at once, so that the next true fires
/// again.
/// </summary>
public sealed class BoolViewTriggerAnimatorParameter : BoolEventView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void Show()
    {
        if (!Value)
            return;
        Animator.SetTrigger(ParameterName);
        RawValue = !RawValue;
    }
}

public sealed class FloatViewAnimatorSpeed : FloatView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Animator.Speed = Value;
}

/// <summary>Runs an animator while its flag is true, and pauses it otherwise.</summary>
public sealed class BoolViewPauseAnimator : BoolView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Animator.Speed = Value ? 1 : 0;
}

/// <summary>Shows the pose that a clip has at this second.</summary>
public sealed class FloatViewAnimation : FloatView
{
    public ClipPlayer Animation
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => Animation.Clip?.Sample(Animation.SceneObject, Value);
}
