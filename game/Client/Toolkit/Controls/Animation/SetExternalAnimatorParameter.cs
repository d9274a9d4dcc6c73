/*
 * Lets the states of an animator cause something at one chosen moment. AnimatorStateTrigger turns
 * the engine's enter, update and exit calls into a StateTiming and calls Trigger when it matches
 * the setting; its subclasses then invoke a callback, send an event to a StateGraphFSM or set a
 * parameter on another animator. That other animator is looked up by name in the
 * ExternalAnimatorDictionary beside the first one. SampleByFloatParameter stands apart and steers
 * its own state from a parameter.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The moments of an animator's state. Our animators have no bones, root motion or nested machines, so only entering,
/// leaving and updating occur.
/// </summary>
public enum StateTiming
{
    Never,
    OnStateEnter,
    OnStateExit,
    OnStateIK,
    OnStateMachineEnter,
    OnStateMachineExit,
    OnStateMove,
    OnStateUpdate,
}

public enum AnimatorParameterType
{
    None,
    Boolean,
    Float,
    Integer,
    Trigger,
}

public interface IIdentifiable
{
    string Id { get; set; }
}

/// <summary>Lets a state reach beyond its own animator.</summary>
public abstract class AnimatorStateTrigger : StateBehaviour
{
    /// <summary>
    /// Unset, this is Never, and the trigger stays silent. TriggerAt is called with enter, update
    /// and exit alone, so the other timings have no effect either.
    /// </summary>
    public StateTiming WhenToSetParameter;

    public override void OnEnter(Animator animator, AnimatorStateInfo state) =>
        TriggerAt(StateTiming.OnStateEnter, animator);

    public override void OnUpdate(Animator animator, AnimatorStateInfo state) =>
        TriggerAt(StateTiming.OnStateUpdate, animator);

    public override void OnExit(Animator animator, AnimatorStateInfo state) =>
        TriggerAt(StateTiming.OnStateExit, animator);

    protected abstract void Trigger(Animator animator);

    void TriggerAt(StateTiming timing, Animator animator)
    {
        if (timing == WhenToSetParameter)
            Trigger(animator);
    }
}

public sealed class AnimatorStateCallback : AnimatorStateTrigger, IIdentifiable
{
    /// <summary>
    /// Code sets this at run time, after finding the behaviour by its Id. While it is null, the
    /// state's moment passes without effect.
    /// </summary>
    public Action? Callback { get; set; }
    public string Id { get; set; } = "";

    protected override void Trigger(Animator animator) => Callback?.Invoke();
}

public static class AnimatorStateCallbackExtensions
{
    /// <summary>
    /// Returns null when no behaviour has the id. If several share it, the first one is returned
    /// and the others have to be fetched with GetIdentifiableBehaviours.
    /// </summary>
    public static T? GetIdentifiableBehaviour<T>(this Animator animator, string id)
        where T : class, IIdentifiable => animator.GetIdentifiableBehaviours<T>(id).FirstOrDefault();

    public static List<T> GetIdentifiableBehaviours<T>(this Animator animator, string id)
        where T : IIdentifiable => [.. animator.GetStateBehaviours<T>().Where(behaviour => behaviour.Id == id)];
}

public sealed class AnimatorCallbackStateGraphEvent : AnimatorStateTrigger
{
    public string targetEvent = "";

    protected override void Trigger(Animator animator) => animator.Get<StateGraphFSM>()?.Send(targetEvent);
}

/// <summary>Names the other animators that the states of the one beside it may reach.</summary>
public sealed class ExternalAnimatorDictionary : DioramaBehaviour
{
    public List<string> AnimatorIds = [];
    public List<Animator> Animators = [];

    /// <summary>
    /// The two lists are paired by index, so they must be kept in the same order. An unknown id
    /// gives index -1, which ElementAtOrDefault turns into null, as it does for an id without a
    /// partner: with two ids and one animator, the second id finds nothing.
    /// </summary>
    [SceneIgnore]
    public Animator? GetAnimator(string animatorId) =>
        Alive(Animators.ElementAtOrDefault(AnimatorIds.IndexOf(animatorId)));
}

public sealed class SetExternalAnimatorParameter : AnimatorStateTrigger
{
    public string ExternalAnimatorId = "";
    public AnimatorParameterType ParameterType;
    public string ParameterName = "";
    public bool BoolValueToSet;
    public float FloatValueToSet;
    public int IntegerToSet;

    protected override void Trigger(Animator animator)
    {
        var target = animator.Get<ExternalAnimatorDictionary>()?.GetAnimator(ExternalAnimatorId);
        // A missing dictionary or animator leaves target null and the calls do nothing. None has
        // no case, so it sets nothing.
        switch (ParameterType)
        {
            case AnimatorParameterType.Boolean:
                target?.SetBool(ParameterName, BoolValueToSet);
                break;
            case AnimatorParameterType.Float:
                target?.SetFloat(ParameterName, FloatValueToSet);
                break;
            case AnimatorParameterType.Integer:
                target?.SetInt(ParameterName, IntegerToSet);
                break;
            case AnimatorParameterType.Trigger:
                target?.SetTrigger(ParameterName);
                break;
        }
    }
}

/// <summary>A parameter, not the time, says where in its clip the state is.</summary>
public sealed class SampleByFloatParameter : StateBehaviour
{
    public string FloatParameterName = "";

    public int FloatParameterId => Animator.Hash(FloatParameterName);

    /// <summary>
    /// Playing the current state again on every update puts it at the parameter's value, which
    /// overrides the progress that time would have made.
    /// </summary>
    public override void OnUpdate(Animator animator, AnimatorStateInfo state) =>
        animator.Play(state.Hash, animator.GetFloat(FloatParameterId));
}
