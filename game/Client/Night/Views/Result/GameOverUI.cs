/*
 * Shows the totals of a finished run of nights and whether its last reported night belonged to the
 * story. The totals come together from the statistics listener, while the kind of night comes from
 * the win and defeat listeners, so the two halves may be filled at different times.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The tally of a run of nights that has ended in a defeat.</summary>
public sealed class GameOverUI
    : UIListenerBaseBehaviour,
        IGameOverStatisticsContextStateListener,
        IWinContextStateListener,
        IDefeatContextStateListener
{
    public IntViews totalKilledUnitsViews = new();
    public IntViews totalKilledUnitsExperienceViews = new();
    public IntViews totalFirstNightExperienceViews = new();
    public IntViews totalExperienceViews = new();
    public IntViews totalDaysSurvivedViews = new();
    public FloatViews totalDaysSurvivedMultiplierViews = new();
    public BoolViews IsStoryNight = new();

    public void GameOverStatisticsChanged(
        int newKillGoalLootLevel,
        int newTotalKilledUnits,
        float newTotalKilledUnitsExperience,
        float newFirstNightExperience,
        int newSurvivedDays,
        float newSurvivedDaysMultiplier,
        float newPlayerExperience
    )
    {
        totalKilledUnitsViews.Value = newTotalKilledUnits;
        // Rounds first, as the cast alone would cut 12.7 down to 12. A half goes to the even
        // neighbour: 12.5 gives 12 and 13.5 gives 14.
        totalKilledUnitsExperienceViews.Value = (int)MathF.Round(newTotalKilledUnitsExperience);
        totalFirstNightExperienceViews.Value = (int)MathF.Round(newFirstNightExperience);
        totalExperienceViews.Value = (int)MathF.Round(newPlayerExperience);
        totalDaysSurvivedViews.Value = newSurvivedDays;
        totalDaysSurvivedMultiplierViews.Value = newSurvivedDaysMultiplier;
    }

    /// <summary>
    /// The tally stays on show when its source goes; the totals are emptied in BeforeInitialize.
    /// </summary>
    public void GameOverStatisticsRemoved() { }

    /// <summary>
    /// Win and defeat write the same view in the same way, so whichever is reported last decides
    /// it.
    /// </summary>
    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) =>
        IsStoryNight.Value = newNightType == NightTypes.Story;

    public void WinRemoved() { }

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) =>
        IsStoryNight.Value = newNightType == NightTypes.Story;

    public void DefeatRemoved() { }

    /// <summary>
    /// Clears figures from an earlier use before new statistics have come.
    /// </summary>
    protected override void BeforeInitialize() =>
        Views.Clear(
            totalKilledUnitsViews,
            totalKilledUnitsExperienceViews,
            totalFirstNightExperienceViews,
            totalExperienceViews,
            totalDaysSurvivedViews,
            IsStoryNight
        );

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddGameOverStatisticsContextStateListener(this);
        listener.AddWinContextStateListener(this);
        listener.AddDefeatContextStateListener(this);
    }
}
