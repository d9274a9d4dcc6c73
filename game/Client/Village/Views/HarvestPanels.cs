/*
 * Drives three daytime panels: one that offers to gather a resource, one for what grows in game
 * time or stores income, and one for what ripens in real time. In each, callbacks for the
 * building's state lead to a Refresh, and Show derives the views from the building. Running times
 * skip that path and write their views directly. A click first switches off its own view and then
 * sends an action with the building's RawValue; later state changes set the view again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Offers to gather the selected tree, rock or crate.</summary>
public sealed class GatherableResourceUI
    : BuildingUIBase,
        IBeingGatheredStateListener,
        IGatherableRequirementFulfilledStateListener,
        IGatherResourceFinishedStateListener,
        IGatherResourcePausedStateListener
{
    public BoolViews isBeingGatheredViews = new();
    public BoolViews isGatherableViews = new();
    public BoolViews isLockedViews = new();
    public IntViews requiredLevelViews = new();
    public IncomeViews incomeViews = new();

    public void OnClickHarvest()
    {
        // Ignores clicks while the resource is locked, being gathered or finished, since Show sets
        // the view to false in those cases.
        if (!isGatherableViews.Value)
            return;

        // Goes off at once rather than when the state changes, so a quick second click sends no
        // second action.
        isGatherableViews.Value = false;
        NewAction().AddGatherResourceAction(RawValue);
    }

    public void OnRushBuildingClick() => RushIfAllowed();

    public void BeingGatheredChanged(GameTime newStartTime, GameTime newEndTime, Income newGatherIncome) => Refresh();

    public void BeingGatheredRemoved() => Refresh();

    public void IsGatherableRequirementFulfilledChanged(bool newValue) => Refresh();

    public void IsGatherResourceFinishedChanged(bool newValue) => Refresh();

    public void IsGatherResourcePausedChanged(bool newValue) => Refresh();

    protected override bool IsUiShown() => Core.IsDay;

    protected override void Show(CoreEntity building)
    {
        var values = ValuesOf(building).meta;
        // Neither started nor finished. The requirement then splits this case in two: fulfilled
        // makes the building gatherable, unfulfilled makes it locked.
        var isUntouched = building is { HasBeingGathered: false, IsGatherResourceFinished: false };
        requiredLevelViews.Value = values.playerLevelRequirement.minLevel;
        incomeViews.Value = values.gatherIncome;
        isBeingGatheredViews.Value = building.HasBeingGathered;
        isGatherableViews.Value = isUntouched && building.IsGatherableRequirementFulfilled;
        isLockedViews.Value = isUntouched && !building.IsGatherableRequirementFulfilled;
        // A paused or finished gathering cannot be rushed, even where the building's values allow
        // rushing.
        rushBuildingViews.Value =
            values.isRushBuilding
            && building is { HasBeingGathered: true, IsGatherResourceFinished: false, IsGatherResourcePaused: false };
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddBeingGatheredStateListener(identifier, this);
        listener.AddGatherableRequirementFulfilledStateListener(identifier, this);
        listener.AddGatherResourceFinishedStateListener(identifier, this);
        listener.AddGatherResourcePausedStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.Clear(isBeingGatheredViews, isGatherableViews, isLockedViews, requiredLevelViews, incomeViews);
        base.CleanUp();
    }
}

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
    /// The one good that the bubble shows, chosen in BuildingHasChanged and used by Show to count
    /// the stored amount.
    /// </summary>
    CurrencyAndResourceType good;

    public void OnClick()
    {
        // With the cap reached the player is told why, and no action is sent.
        if (isMaxCapReached.Value)
        {
            RefusalReason.Tell("NoStorageForHarvest");
            return;
        }
        // Hides the button until the next Show, which decides again from the building's state.
        collectButtonViews.Value = false;
        NewAction().AddHarvestBuildingAction(RawValue);
    }

    public void GrowingStateChanged(GameTime newStartTime, GameTime newEndTime) => Refresh();

    public void GrowingStateRemoved() => Refresh();

    public void IsGrownStateChanged(bool newValue) => Refresh();

    public void IsGrowingFinishedChanged(bool newValue) => Refresh();

    /// <summary>
    /// A tick of the clock changes only the timer, so the other views are not worked out again.
    /// </summary>
    public void GameTimeChanged(GameTime newValue) => ShowTimer();

    public void GameTimeRemoved() { }

    public void AccumulatedStoredIncomeChanged(Income newValue) => Refresh();

    public void AccumulatedStoredIncomeRemoved() => Refresh();

    public void IsMaxIncomeCapReachedChanged(bool newValue) => Refresh();

    /// <summary>
    /// The pattern also fails on null, so without a building the bubble stays hidden.
    /// </summary>
    protected override bool IsUiShown() => Core.IsDay && Building is { IsMaxIncomeCapReached: false };

    protected override void BuildingHasChanged(BuildingId buildingId, BuildingClass buildingClass)
    {
        // Only the first part of the harvest income counts, even if there are more. An income with
        // no parts falls back to the default value of the enum. Building must already be set when
        // this is called.
        good = Goods.PartsOf(ValuesOf(Building!).meta.harvestIncome) is [var first, ..] ? first.identifier : default;
        goodIconViews.Value = Goods.IconOf(good);
    }

    protected override void Show(CoreEntity building)
    {
        // A building without the component counts as having stored nothing, which keeps the lines
        // below free of null checks.
        var stored = building.HasAccumulatedStoredIncome ? building.AccumulatedStoredIncome.Value : Income.Empty;
        growingStateViews.Value = building.HasGrowingState;
        grownStateViews.Value = building.IsGrownState;
        isMaxCapReached.Value = building.IsMaxIncomeCapReached;
        // Counts the shown good alone, while the button below looks at the whole stored income.
        storedAmountViews.Value = stored.AmountOf(good);
        // A grown building can be collected whatever it has stored. Otherwise something must be
        // stored and the cap not yet reached.
        collectButtonViews.Value = building.IsGrownState || (stored != Income.Empty && !building.IsMaxIncomeCapReached);
        // Has to be set before ShowTimer, which reads it and returns early when it is false.
        isTimerActiveViews.Value = building is { HasGrowingState: true, IsGrownState: false, IsGrowingFinished: false };
        ShowTimer();
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddGrowingStateStateListener(identifier, this);
        listener.AddGrownStateStateListener(identifier, this);
        listener.AddGrowingFinishedStateListener(identifier, this);
        // The game time belongs to no single building, so this listener takes no identifier.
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

    /// <summary>
    /// Called from Show and on each change of the game time. When it returns early, the time and
    /// the share keep their last values, and isTimerActiveViews tells whether they count.
    /// </summary>
    void ShowTimer()
    {
        if (!isTimerActiveViews.Value || !Core.HasGameTime || Building is not { HasGrowingState: true } building)
            return;

        var (start, end) = (building.GrowingState.StartTime, building.GrowingState.EndTime);
        // With a start of 100, an end of 160 and a time of 145 this gives 15, and the next line
        // passes 15 and the whole length of 60 to ShareLeft.
        remainingTimeViews.Value = end - Core.GameTime.Value;
        timerPercentageViews.Value = BuildingActivityUI.ShareLeft(remainingTimeViews.Value, end - start);
    }
}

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
        // Only the ready view goes off. The timer view waits for Show, so for a moment neither is
        // on.
        realTimeHarvestableReadyViews.Value = false;
        NewAction().AddHarvestRealTimeBuildingAction(RawValue);
    }

    /// <summary>
    /// The value arrives as a long. One above int.MaxValue is shown as 2147483647 instead of
    /// wrapping to a negative number.
    /// </summary>
    public void RemainingRealTimeSecondsChanged(long newValue) =>
        realTimeHarvestableSecondsRemainingViews.Value = int.CreateSaturating(newValue);

    public void RemainingRealTimeSecondsRemoved() { }

    /// <summary>
    /// Duration and income come straight from the event, and Show does not touch them.
    /// </summary>
    public void RealTimeHarvestableChanged(int newRealtimeHarvestingDurationSeconds, Income newRealtimeHarvestIncome) =>
        (realTimeHarvestableMaxDurationViews.Value, incomeViews.Value) = (
            newRealtimeHarvestingDurationSeconds,
            newRealtimeHarvestIncome
        );

    public void RealTimeHarvestableRemoved() => Views.Clear(realTimeHarvestableMaxDurationViews, incomeViews);

    public void IsRealTimeHarvestReadyChanged(bool newValue) => Refresh();

    protected override bool IsUiShown() => Core.IsDay;

    /// <summary>
    /// The two views are opposites: the timer is on for as long as the harvest is not ready.
    /// </summary>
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
        // Clears the duration and the income in the same way as when the component is removed, so
        // the two views are left out of the list below.
        RealTimeHarvestableRemoved();
        Views.Clear(isTimerActiveViews, realTimeHarvestableReadyViews, realTimeHarvestableSecondsRemainingViews);
        base.CleanUp();
    }
}
