/*
 * Drives the bubble of a building that ripens in real time: the countdown, its full length, the
 * income and whether it is ready. Numbers go from the state events straight to their views. Ready
 * and timer are set together in Show from the entity's flag, so that one replaces the other.
 * IsUiShown limits the bubble to daytime in the player's main village.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The bubble over what ripens by the wall clock.</summary>
public sealed class RealTimeHarvestableUI
    : BuildingUIBase,
        IRemainingRealTimeSecondsStateListener,
        IRealTimeHarvestableStateListener,
        IRealTimeHarvestReadyStateListener
{
    public BoolViews isTimerActiveViews = new();
    public BoolViews realTimeHarvestableReadyViews = new();
    public IntViews realTimeHarvestableMaxDurationViews = new();
    public IntViews realTimeHarvestableSecondsRemainingViews = new();
    public IncomeViews incomeViews = new();

    public void OnHarvestClick()
    {
        // Hides the ready sign at once, before the action is added, so the click has a visible
        // effect without waiting for the state to change.
        realTimeHarvestableReadyViews.Value = false;
        NewAction().AddHarvestRealTimeBuildingAction(RawValue);
    }

    /// <summary>
    /// The seconds come as a long and the view holds an int. A value such as 3,000,000,000 becomes
    /// 2,147,483,647 instead of wrapping round to a negative number.
    /// </summary>
    public void RemainingRealTimeSecondsChanged(long newValue) =>
        realTimeHarvestableSecondsRemainingViews.Value = int.CreateSaturating(newValue);

    /// <summary>
    /// The last number stays in the view until the next change or CleanUp.
    /// </summary>
    public void RemainingRealTimeSecondsRemoved() { }

    public void RealTimeHarvestableChanged(int newRealtimeHarvestingDurationSeconds, Income newRealtimeHarvestIncome) =>
        (realTimeHarvestableMaxDurationViews.Value, incomeViews.Value) = (
            newRealtimeHarvestingDurationSeconds,
            newRealtimeHarvestIncome
        );

    public void RealTimeHarvestableRemoved() => Views.Clear(realTimeHarvestableMaxDurationViews, incomeViews);

    /// <summary>
    /// Ignores the new value, as Show reads the flag from the building.
    /// </summary>
    public void IsRealTimeHarvestReadyChanged(bool newValue) => Refresh();

    // Elsewhere the player only looks: what ripens there isn't his to take.
    protected override bool IsUiShown() => Core is { IsDay: true, IsSubVillage: false, IsStrangerVillage: false };

    protected override void Show(CoreEntity building)
    {
        realTimeHarvestableReadyViews.Value = building.IsRealTimeHarvestReady;
        isTimerActiveViews.Value = !building.IsRealTimeHarvestReady;
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddRemainingRealTimeSecondsStateListener(identifier, this);
        listener.AddRealTimeHarvestableStateListener(identifier, this);
        listener.AddRealTimeHarvestReadyStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Clears the full length and the income, the two views that the line below leaves out.
        RealTimeHarvestableRemoved();
        Views.Clear(isTimerActiveViews, realTimeHarvestableReadyViews, realTimeHarvestableSecondsRemainingViews);
        base.CleanUp();
    }
}
