/*
 * Shows the charges left for speeding up missions, their daily cap and a countdown. Initialize
 * reads the cap and whether films are offered, then listens for energy; each energy change updates
 * the charges and attaches this view to the countdown of the energy entity. When the energy goes,
 * that countdown listener goes too.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How many missions can still be sped up today, each for a film.</summary>
public sealed class SpeedUpMissionView
    : UIListenerBaseBehaviour,
        IEnergyMissionSpeedUpContextStateListener,
        IRemainingRealTimeSecondsStateListener
{
    public IntViews MissionSpeedUpChargesViews = new();
    public IntViews RemainingTimeViews = new();
    public BoolViews EnabledViews = new();
    public BoolViews ChargesDepletedViews = new();
    public IntViews MissionSpeedUpChargeCapViews = new();

    public void EnergyMissionSpeedUpChanged(EnergyConfig newValue)
    {
        // An amount of 0 counts as depleted and 1 does not, the same threshold that the mission
        // card uses.
        ChargesDepletedViews.Value = newValue.amount < 1;
        MissionSpeedUpChargesViews.Value = newValue.amount;
        // Replaces instead of adding, since this runs again on each energy change and the view
        // needs just one countdown.
        listener?.ReplaceRemainingRealTimeSecondsStateListener(Core.EnergyMissionSpeedUpEntity!.id, this);
    }

    public void EnergyMissionSpeedUpRemoved()
    {
        Views.Clear(MissionSpeedUpChargesViews, EnabledViews);
        listener?.TryRemoveRemainingRealTimeSecondsStateListener();
    }

    public void RemainingRealTimeSecondsChanged(long newValue) => RemainingTimeViews.Value = (int)newValue;

    public void RemainingRealTimeSecondsRemoved() { }

    protected override void BeforeInitialize() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener)
    {
        var values = Meta.Balance.GetMissionSpeedUp();
        EnabledViews.Value = values.enabled && RewardedFilm.IsOffered;
        MissionSpeedUpChargeCapViews.Value = values.speedUpDailyCap;
        listener.AddEnergyMissionSpeedUpContextStateListener(this);
    }
}
