/*
 * Passes the values of views on to an Animator, as parameters, triggers or speed, or to a
 * ClipPlayer as a pose. Each class overrides Show or OnTrigger and does its write there. The
 * target comes from a property whose getter runs the stored reference through Found and keeps the
 * result, so Show needs no separate step to set it up.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// An animator keeps its parameters while it sleeps, so these views never have to wait for it.

public sealed class IntViewAnimatorParameter : IntView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    /// <summary>
    /// Opts in to updates for an equal value, which the other views here do not do.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    protected override void Show() => Animator.SetInt(ParameterName, Value);
}

public sealed class FloatViewAnimatorParameter : FloatView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";
    /// <summary>
    /// Computed at each read, so a changed ParameterName counts from the next Show.
    /// </summary>
    public int ParameterHash => Animator.Hash(ParameterName);

    protected override void Show() => Animator.SetFloat(ParameterHash, Value);
}

public sealed class BoolViewAnimatorParameter : BoolView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void Show() => Animator.SetBool(ParameterName, Value);
}

public sealed class Vector2ViewAnimatorParameterFloats : Vector2View
{
    public string xParameterName = "";
    public string yParameterName = "";

    public Animator Animator
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// One vector feeds two separate float parameters, X the first and Y the second.
    /// </summary>
    protected override void Show()
    {
        Animator.SetFloat(xParameterName, Value.X);
        Animator.SetFloat(yParameterName, Value.Y);
    }
}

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

/// <summary>Falls back to false at once, so that the next true fires again.</summary>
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
        // The reset below may bring Show here again with false. This check ends that second pass,
        // which would otherwise trigger again and flip the value back to true.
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

/// <summary>It runs while the flag is true.</summary>
public sealed class BoolViewPauseAnimator : BoolView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// True writes a speed of exactly 1, so it replaces any other speed that was set on the same
    /// animator, such as 2 from FloatViewAnimatorSpeed.
    /// </summary>
    protected override void Show() => Animator.Speed = Value ? 1 : 0;
}

/// <summary>The pose of a clip at that second.</summary>
public sealed class FloatViewAnimation : FloatView
{
    public ClipPlayer Animation
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Without a clip nothing is sampled and the present pose stays.
    /// </summary>
    protected override void Show() => Animation.Clip?.Sample(Animation.SceneObject, Value);
}
