/*
 * Adds to UnitView the flags, sounds and special poses of particular kinds of enemy. Each class
 * listens to extra states of its own entity and passes them to fan-out views that the scene can
 * bind to. Poses are shown in two ways: writing currentAnimationState asks for a state that the
 * next DoUpdate hands to the state machine, while Hold locks a state until its flag falls. Each
 * InitializeListener clears its own flags before registering its own listeners, so a value
 * reported through them is not wiped.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ZombieView : UnitView, IAngryStateListener
{
    public BoolViews IsAngryViews = new();
    public TriggerViews IsAngrySoundViews = new();

    public void IsAngryChanged(bool newValue)
    {
        // Only the onset plays the pose and the sound; calming down just lowers the flag.
        if (newValue)
        {
            currentAnimationState = UnitAnimationStates.Special01;
            IsAngrySoundViews.Trigger();
        }
        IsAngryViews.Value = newValue;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        IsAngryViews.Clear();
        // The base call resets the animation to Idle, so it must come before the angry listener is
        // registered, or it could overwrite a pose already asked for.
        base.InitializeListener(identifier, listener);
        listener.ReplaceAngryStateListener(identifier, this);
    }
}

public sealed class BruteView : UnitView, IEnrageStateListener, IEnragedStateListener
{
    public BoolViews isEnrageViews = new();
    public BoolViews isEnragedViews = new();
    public TriggerViews isEnrageSoundEventViews = new();
    public TriggerViews isEnragedSoundEventViews = new();

    /// <summary>
    /// Only the fact of the state matters here; the tick and the multipliers are not used for
    /// display.
    /// </summary>
    public void EnrageChanged(long newEnrageTick, float newWalkSpeedMultiplier, float newAttackCooldownMultiplier) =>
        isEnrageViews.Value = true;

    public void EnrageRemoved() => isEnrageViews.Value = false;

    public void EnragedChanged(float newWalkSpeedMultiplier, float newWeaponCooldownMultiplier)
    {
        // EnragedRemoved leaves this flag alone, so it stays up until the view is initialised
        // again.
        isEnragedViews.Value = true;
        currentAnimationState = UnitAnimationStates.Special01;
        isEnrageSoundEventViews.Trigger();
    }

    public void EnragedRemoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        FanOuts.Clear(isEnrageViews, isEnragedViews);
        listener.ReplaceEnrageStateListener(identifier, this);
        listener.ReplaceEnragedStateListener(identifier, this);
    }
}

public sealed class ExploderView : UnitView, IRollStateListener
{
    public BoolViews rollViews = new();

    /// <summary>
    /// The assignment yields the value assigned, so one expression raises the flag and tells Hold
    /// to lock. RollRemoved does the reverse with false.
    /// </summary>
    public void RollChanged(float newWalkSpeedMultiplier) => Hold(UnitAnimationStates.Attack, rollViews.Value = true);

    public void RollRemoved() => Hold(UnitAnimationStates.Attack, rollViews.Value = false);

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        rollViews.Clear();
        base.InitializeListener(identifier, listener);
        listener.ReplaceRollStateListener(identifier, this);
    }
}

public sealed class ChargerView
    : UnitView,
        IChargingStateStateListener,
        IRunningStateStateListener,
        IChargedStateStateListener,
        IChargedAttackStateListener
{
    public BoolViews RunningViews = new();
    public BoolViews ChargedViews = new();
    public BoolViews ChargingViews = new();
    public BoolViews ChargedAttackViews = new();

    public void IsRunningStateChanged(bool newValue) => RunningViews.Value = newValue;

    public void IsChargingStateChanged(bool newValue) => ChargingViews.Value = newValue;

    public void IsChargedStateChanged(bool newValue)
    {
        // Hold refuses the lock to a dead body, though the flag below is still published.
        Hold(UnitAnimationStates.Special01, newValue);
        ChargedViews.Value = newValue;
    }

    public void IsChargedAttackChanged(bool newValue)
    {
        ChargedAttackViews.Value = newValue;
        // Asks for the blow without touching a lock that IsChargedStateChanged may have set.
        currentAnimationState = UnitAnimationStates.Attack;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        FanOuts.Clear(RunningViews, ChargedViews, ChargingViews, ChargedAttackViews);
        listener.AddChargingStateStateListener(identifier, this);
        listener.AddRunningStateStateListener(identifier, this);
        listener.AddChargedStateStateListener(identifier, this);
        listener.AddChargedAttackStateListener(identifier, this);
    }
}

public sealed class FanaticView : UnitView, IJumpAttackStateListener
{
    public BoolViews IsJumpAttackViews = new();

    public void IsJumpAttackChanged(bool newValue)
    {
        // The end of the jump changes no animation here; the state moves on with what the state
        // machine returns in DoUpdate.
        if (newValue)
            currentAnimationState = UnitAnimationStates.Special01;
        IsJumpAttackViews.Value = newValue;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        IsJumpAttackViews.Clear();
        listener.ReplaceJumpAttackStateListener(identifier, this);
    }
}
