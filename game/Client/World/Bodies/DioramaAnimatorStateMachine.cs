/*
 * Picks and starts the animator clip of one body from a wanted state and a direction. Callers set
 * a speed, then call UpdateState again and again and keep the state it returns. That method
 * settles locks and clips that must run out, and TrySwitch alone starts clips and records what is
 * playing.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The order counts: TrySwitch compares with Attack, and whatever stands from there on may break
/// off a running clip.
/// </summary>
public enum UnitAnimationStates
{
    Idle,
    Walk,
    Attack,
    Special01,
    Special02,
    Dead,
}

/// <summary>Chooses the clip of one body. It does nothing until it has been given a speed.</summary>
public interface IUnitAnimationStateMachine
{
    /// <summary>Asks for a state in a direction, and tells the state that the caller is to regard as current.</summary>
    UnitAnimationStates UpdateState(UnitAnimationStates newState, int moveDirectionIndexX, int moveDirectionIndexY);

    /// <summary>Holds the body in a state until that is released.</summary>
    void SetLockedState(UnitAnimationStates newState);
    void ReleaseLockedState();

    /// <summary>
    /// Changes the speed of the clips. The multiplier speeds up the picture only; a clip counts as done by the speed
    /// alone.
    /// </summary>
    void ChangeAnimationSpeed(float animationSpeed, float animationSpeedMultiplier = 1);
    void Reset();
}

public sealed class DioramaAnimatorStateMachine(
    Animator animator,
    DioramaAnimationClips idleAnimationClips,
    DioramaAnimationClips walkAnimationClips,
    DioramaAnimationClips attackAnimationClips,
    DioramaAnimationClips special01AnimationClips,
    DioramaAnimationClips special02AnimationClips,
    AnimationClip? deathAnimationClip
) : IUnitAnimationStateMachine
{
    // Bodies that set out together would else march in step.
    readonly float phase = EngineRandom.Shared.NextSingle();

    UnitAnimationStates state;
    UnitAnimationStates? lockedState;
    (int X, int Y) direction;
    AnimationClip? playing;
    float startTime;
    float speed;
    float speedMultiplier;

    /// <summary>The clips for a body that falls the way it faces.</summary>
    public DioramaAnimationClips? DeathAnimationClips { get; init; }

    /// <summary>
    /// Looping clips never count as playing here. A clip of 1.2 seconds at speed 2 is done 0.6
    /// seconds after startTime.
    /// </summary>
    bool IsPlaying => playing is { Loops: false } && Time.UnscaledNow < startTime + playing.Length / speed;

    public UnitAnimationStates UpdateState(
        UnitAnimationStates newState,
        int moveDirectionIndexX,
        int moveDirectionIndexY
    )
    {
        var wanted = (moveDirectionIndexX, moveDirectionIndexY);
        if (speed <= 0 || (newState, state) is (UnitAnimationStates.Dead, UnitAnimationStates.Dead))
            return state;

        // An attack that doesn't loop runs to its end even if the body turns. The Idle returned
        // then tells a caller who repeats the state he was given to stop asking for Attack.
        if ((newState, state) is (UnitAnimationStates.Attack, UnitAnimationStates.Attack) && playing?.Loops != true)
        {
            if (IsPlaying)
                return state;

            TrySwitch(lockedState ?? UnitAnimationStates.Idle, wanted);
            return UnitAnimationStates.Idle;
        }

        // A lock overrules the wanted state; only a new direction makes the locked state choose
        // its clip again.
        if (lockedState is { } locked)
        {
            if (wanted == direction)
                return locked;

            newState = locked;
        }
        else if (IsSpecial(state))
        {
            if (IsPlaying)
                return state;

            // A special wanted again after the last one becomes Idle, so without a lock it isn't
            // repeated.
            newState = IsSpecial(newState) ? UnitAnimationStates.Idle : newState;
        }

        TrySwitch(newState, wanted);
        return state;
    }

    public void SetLockedState(UnitAnimationStates newState)
    {
        lockedState = newState;
        TrySwitch(newState, direction);
    }

    /// <summary>
    /// The clip goes on until the next UpdateState chooses another.
    /// </summary>
    public void ReleaseLockedState() => lockedState = null;

    public void ChangeAnimationSpeed(float animationSpeed, float animationSpeedMultiplier = 1)
    {
        (speed, speedMultiplier) = (animationSpeed, animationSpeedMultiplier);
        animator.Speed = speed * speedMultiplier;
    }

    /// <summary>
    /// With playing null the next switch starts its clip even for the same state and direction. The
    /// speed is kept.
    /// </summary>
    public void Reset() => (state, lockedState, direction, playing) = (UnitAnimationStates.Idle, null, default, null);

    static bool IsSpecial(UnitAnimationStates state) =>
        state is UnitAnimationStates.Special01 or UnitAnimationStates.Special02;

    void TrySwitch(UnitAnimationStates target, (int X, int Y) towards)
    {
        var clip = ClipOf(target, towards);
        // Without a clip the old state stays in force. A loop already running is left alone, as a
        // restart on each call would freeze it at its beginning.
        if (clip is null || (target == state && towards == direction && clip == playing && clip.Loops))
            return;

        // Walk to Attack, or any turn, cuts a running clip short; Attack to Walk in the same
        // direction waits for its end.
        var interrupts = towards != direction || (target != state && target >= UnitAnimationStates.Attack);
        if (IsPlaying && !interrupts)
            return;

        animator.Speed = speed * speedMultiplier;
        animator.Play(Animator.Hash(clip.Name), clip.Loops ? phase : null);
        (state, direction, playing, startTime) = (target, towards, clip, Time.UnscaledNow);
    }

    /// <summary>
    /// Dead takes the clip for its direction first and the single death clip only if there is none.
    /// </summary>
    AnimationClip? ClipOf(UnitAnimationStates target, (int X, int Y) towards) =>
        target switch
        {
            UnitAnimationStates.Idle => idleAnimationClips.Towards(towards.X, towards.Y),
            UnitAnimationStates.Walk => walkAnimationClips.Towards(towards.X, towards.Y),
            UnitAnimationStates.Attack => attackAnimationClips.Towards(towards.X, towards.Y),
            UnitAnimationStates.Special01 => special01AnimationClips.Towards(towards.X, towards.Y),
            UnitAnimationStates.Special02 => special02AnimationClips.Towards(towards.X, towards.Y),
            _ => DeathAnimationClips?.Towards(towards.X, towards.Y) ?? deathAnimationClip,
        };
}
