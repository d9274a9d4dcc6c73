/*
 * Shows the day's win progress and whether its reward can be claimed. The state callback computes
 * the values from the win counts and the last claim time, and DoUpdate counts down to the next day
 * and resets the progress once a claim is no longer from today. The fields lastClaimedUtcSeconds
 * and resetOnNextDay link the two.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The reward for so many nights won in one day. A new day begins at midnight UTC.</summary>
public sealed class DailyCompetitiveSeasonRewardUI
    : UIListenerBaseBehaviour,
        IUpdatable,
        IDailyCompetitiveSeasonRewardContextStateListener
{
    public ClaimDailyCompetitiveSeasonRewardButton ClaimRewardButton = new();
    public IntViews CurrentWinCount = new();
    public IntViews TargetWinCount = new();
    public BoolViews ClaimedToday = new();

    /// <summary>The reward for the nights that were won.</summary>
    public TemplateIdViews RewardViews = new();

    /// <summary>Whether the player can take the day's reward now.</summary>
    public BoolViews OutstandingReward = new();
    public IntViews RemainingSecondsUntilNextDay = new();

    int lastClaimedUtcSeconds;
    /// <summary>
    /// Set only for a claim made today; while it is false, DoUpdate merely refreshes the countdown.
    /// </summary>
    bool resetOnNextDay;

    public void ClaimReward() => ClaimRewardButton.ClaimDailyCompetitiveSeasonReward();

    public void DailyCompetitiveSeasonRewardChanged(
        int newRequiredWinCount,
        int newCurrentWinCount,
        int newLastClaimedUtcSeconds
    )
    {
        ClaimedToday.Value = resetOnNextDay = Singletons.UtcTimeService.IsToday(newLastClaimedUtcSeconds);
        lastClaimedUtcSeconds = newLastClaimedUtcSeconds;
        // With 5 wins required, 7 show as 5. After today's claim the target itself is shown, so
        // the progress stays full.
        CurrentWinCount.Value = resetOnNextDay
            ? newRequiredWinCount
            : Math.Min(newCurrentWinCount, newRequiredWinCount);
        TargetWinCount.Value = newRequiredWinCount;
        RewardViews.Value = FixedIds.DailySeasonReward;
        OutstandingReward.Value = !resetOnNextDay && newCurrentWinCount >= newRequiredWinCount;
        ClaimRewardButton.Refresh();
    }

    public void DailyCompetitiveSeasonRewardRemoved()
    {
        Views.Clear(CurrentWinCount, TargetWinCount, ClaimedToday, RewardViews, OutstandingReward);
        (lastClaimedUtcSeconds, resetOnNextDay) = (0, false);
        ClaimRewardButton.Refresh();
    }

    [SceneIgnore]
    public void DoUpdate()
    {
        RemainingSecondsUntilNextDay.Value = (int)Singletons.UtcTimeService.SecondsLeftUntilNextDay();
        if (!resetOnNextDay || Singletons.UtcTimeService.IsToday(lastClaimedUtcSeconds))
            return;

        (lastClaimedUtcSeconds, resetOnNextDay) = (0, false);
        // OutstandingReward is already false here, because a claim from today had ruled it out.
        Views.Clear(ClaimedToday, CurrentWinCount);
    }

    public override void CleanUp()
    {
        DailyCompetitiveSeasonRewardRemoved();
        ClaimRewardButton.Clear();
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddDailyCompetitiveSeasonRewardContextStateListener(this);
}
