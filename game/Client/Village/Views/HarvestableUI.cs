/*
 * Drives the bubble that shows how a building's growth or stored income stands and lets the player
 * collect it. Changes of the building's state ask for a Refresh, and Show derives the views and
 * ends with ShowTimer. The game time calls ShowTimer directly. BuildingHasChanged picks the good
 * whose icon and amount are shown. The bubble is hidden at night and once the income cap is
 * reached.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The bubble over a field or a producer.</summary>
public sealed class HarvestableUI
    : BuildingUIBase,
        IGrowingStateStateListener,
        IGrownStateStateListener,
        IGrowingFinishedStateListener,
        IGameTimeContextStateListener,
        IAccumulatedStoredIncomeStateListener,
        IMaxIncomeCapReachedStateListener
{
    public BoolViews growingStateViews = new();
    public BoolViews grownStateViews = new();

    /// <summary>From 1 down to 0.</summary>
    public FloatViews timerPercentageViews = new();
    public BoolViews isTimerActiveViews = new();
    public BoolViews collectButtonViews = new();
    public GameTimeViews remainingTimeViews = new();
    public BoolViews isMaxCapReached = new();
    public StringViews goodIconViews = new();
    public IntViews storedAmountViews = new();

    /// <summary>
    /// Kept between refreshes, because Show needs it to pick the amount out of the stored income.
    /// </summary>
    CurrencyAndResourceType good;

    public void OnClick()
    {
        if (isMaxCapReached.Value)
        {
            RefusalReason.Tell("NoStorageForHarvest");
            return;
        }
        // Switched off ahead of the action, and set again when Show next runs.
        collectButtonViews.Value = false;
        NewAction().AddHarvestBuildingAction(RawValue);
    }

    public void GrowingStateChanged(GameTime newStartTime, GameTime newEndTime) => Refresh();

    public void GrowingStateRemoved() => Refresh();

    public void IsGrownStateChanged(bool newValue) => Refresh();

    public void IsGrowingFinishedChanged(bool newValue) => Refresh();

    /// <summary>
    /// Leads only to the timer, as the passing of time alone alters none of the other views.
    /// </summary>
    public void GameTimeChanged(GameTime newValue) => ShowTimer();

    public void GameTimeRemoved() { }

    public void AccumulatedStoredIncomeChanged(Income newValue) => Refresh();

    public void AccumulatedStoredIncomeRemoved() => Refresh();

    public void IsMaxIncomeCapReachedChanged(bool newValue) => Refresh();

    protected override bool IsUiShown() => Core.IsDay && Building is { IsMaxIncomeCapReached: false };

    protected override void BuildingHasChanged(BuildingId buildingId, BuildingClass buildingClass)
    {
        // Takes the first part of the harvest income and ignores further ones; with no parts the
        // enum's default value is used. It relies on Building being set.
        good = Goods.PartsOf(ValuesOf(Building!).meta.harvestIncome) is [var first, ..] ? first.identifier : default;
        goodIconViews.Value = Goods.IconOf(good);
    }

    protected override void Show(CoreEntity building)
    {
        // No component is treated as an empty income, so the amount becomes that of an empty
        // income and the button depends on IsGrownState alone.
        var stored = building.HasAccumulatedStoredIncome ? building.AccumulatedStoredIncome.Value : Income.Empty;
        growingStateViews.Value = building.HasGrowingState;
        grownStateViews.Value = building.IsGrownState;
        isMaxCapReached.Value = building.IsMaxIncomeCapReached;
        storedAmountViews.Value = stored.AmountOf(good);
        // Either the building is grown, or it has stored something and is below its cap.
        collectButtonViews.Value = building.IsGrownState || (stored != Income.Empty && !building.IsMaxIncomeCapReached);
        // Must come before ShowTimer, which does nothing while this is false.
        isTimerActiveViews.Value = building is { HasGrowingState: true, IsGrownState: false, IsGrowingFinished: false };
        ShowTimer();
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddGrowingStateStateListener(identifier, this);
        listener.AddGrownStateStateListener(identifier, this);
        listener.AddGrowingFinishedStateListener(identifier, this);
        listener.AddGameTimeContextStateListener(this);
        listener.AddAccumulatedStoredIncomeStateListener(identifier, this);
        listener.AddMaxIncomeCapReachedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.Clear(growingStateViews, grownStateViews, timerPercentageViews, isTimerActiveViews, collectButtonViews);
        Views.Clear(remainingTimeViews, isMaxCapReached, goodIconViews, storedAmountViews);
        base.CleanUp();
    }

    void ShowTimer()
    {
        // All three are needed for a meaningful time: an active timer, a known game time and a
        // growing state. If one is missing, the last values stay in the views.
        if (!isTimerActiveViews.Value || !Core.HasGameTime || Building is not { HasGrowingState: true } building)
            return;

        // Time left is measured from the end, and its share from the whole length: start 200, end
        // 300 and time 280 leave 20 out of 100.
        var (start, end) = (building.GrowingState.StartTime, building.GrowingState.EndTime);
        remainingTimeViews.Value = end - Core.GameTime.Value;
        timerPercentageViews.Value = BuildingActivityUI.ShareLeft(remainingTimeViews.Value, end - start);
    }
}
