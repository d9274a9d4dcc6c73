/*
 * Writes int, float, bool and two-number values to the parameters of an Animator. Each Show goes
 * through AnimatorSink, which asks whether the animator's object is active. If it is, the
 * parameter is set at once; if not, the value is left with a SetAnimatorValuesOnceOnEnable on that
 * object.
 */
using ValueType = Wrenfield.Dunmarrow.Diorama.SetAnimatorValuesOnceOnEnable.ValueType;

namespace Wrenfield.Dunmarrow.Diorama;

static class AnimatorSink
{
    /// <summary>
    /// Returns the behaviour that keeps the parameter while the animator's object is inactive; null if it can be set
    /// now.
    /// </summary>
    public static SetAnimatorValuesOnceOnEnable? DeferralOf(Animator animator, string name, ValueType type)
    {
        // Adds the keeper if the object has none yet, so asking has a side effect; a caller that
        // gets one must hand it the value.
        if (!animator.SceneObject.ActiveInHierarchy)
            return animator.SceneObject.GetOrAdd<SetAnimatorValuesOnceOnEnable>();

        // A value that was kept earlier would come back when the object next wakes.
        animator.Get<SetAnimatorValuesOnceOnEnable>()?.Clear(animator, name, type);
        return null;
    }

    /// <summary>
    /// A kept value goes by name and a direct one by hash, so both must belong to the same
    /// parameter.
    /// </summary>
    public static void SetFloat(Animator animator, string name, int hash, float value)
    {
        if (DeferralOf(animator, name, ValueType.Float) is { } later)
            later.AddFloat(animator, name, value);
        else
            animator.SetFloat(hash, value);
    }
}

public sealed class IntViewAnimatorParameter : IntView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    /// <summary>
    /// An equal number is written again, which restores the parameter if something else changed it
    /// in the meantime. The updateOnEqualValue field has no effect here.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    protected override void Show()
    {
        if (AnimatorSink.DeferralOf(Animator, ParameterName, ValueType.Int) is { } later)
            later.AddInt(Animator, ParameterName, Value);
        else
            Animator.SetInt(ParameterName, Value);
    }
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
    /// Hashed anew at each read, so a changed ParameterName takes effect with the next Show.
    /// </summary>
    public int ParameterHash => Animator.Hash(ParameterName);

    protected override void Show() => AnimatorSink.SetFloat(Animator, ParameterName, ParameterHash, Value);
}

public sealed class BoolViewAnimatorParameter : BoolView
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void Show()
    {
        if (AnimatorSink.DeferralOf(Animator, ParameterName, ValueType.Bool) is { } later)
            later.AddBool(Animator, ParameterName, Value);
        else
            Animator.SetBool(ParameterName, Value);
    }
}

public sealed class Vector2ViewAnimatorParameterFloats : Vector2View
{
    public string xParameterName = "";
    public string yParameterName = "";

    (int X, int Y) hashes;

    public Animator Animator
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Must run again after a parameter name changes, as Show goes on using the stored hashes;
    /// enabling the view does so.
    /// </summary>
    public void SetHash() => hashes = (Animator.Hash(xParameterName), Animator.Hash(yParameterName));

    protected override void Show()
    {
        // A value can arrive before OnEnable has run, when both hashes are still 0.
        if (hashes == default)
            SetHash();
        AnimatorSink.SetFloat(Animator, xParameterName, hashes.X, Value.X);
        AnimatorSink.SetFloat(Animator, yParameterName, hashes.Y, Value.Y);
    }

    /// <summary>
    /// Replaces the OnEnable of View, which does nothing for a view that does not follow the
    /// language.
    /// </summary>
    protected override void OnEnable() => SetHash();
}
