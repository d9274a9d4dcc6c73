/*
 * Passes the running, charging, charged and charged attack flags of one unit on to view values,
 * and lets two of them steer its animation as well. InitializeListener readies the view for a
 * unit: base class first, then the values, then the four registrations.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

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
        // The flag goes along as the second argument, so the same call serves both the start and
        // the end of the charged state.
        Hold(UnitAnimationStates.Special01, newValue);
        ChargedViews.Value = newValue;
    }

    public void IsChargedAttackChanged(bool newValue)
    {
        ChargedAttackViews.Value = newValue;
        currentAnimationState = UnitAnimationStates.Attack;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        // Without this a view given a new identifier would start with the flags of its last unit.
        FanOuts.Clear(RunningViews, ChargedViews, ChargingViews, ChargedAttackViews);
        listener.AddChargingStateStateListener(identifier, this);
        listener.AddRunningStateStateListener(identifier, this);
        listener.AddChargedStateStateListener(identifier, this);
        listener.AddChargedAttackStateListener(identifier, this);
    }
}
