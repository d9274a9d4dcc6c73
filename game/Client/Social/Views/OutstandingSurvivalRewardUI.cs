/*
 * Signals whether the daily season reward can be claimed, judged anew each time its progress is
 * reported.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the reward of the day waits to be taken.</summary>
public sealed class OutstandingSurvivalRewardUI
    : UIListenerBaseBehaviour,
        IDailyCompetitiveSeasonRewardContextStateListener
{
    public BoolViews OutstandingReward = new();

    /// <summary>
    /// With 3 wins required, 3 reached and no claim today, the result is true; a claim today makes
    /// it false. Requiring at least 1 matters, because otherwise 0 wins of 0 would count as
    /// reached.
    /// </summary>
    public void DailyCompetitiveSeasonRewardChanged(
        int newRequiredWinCount,
        int newCurrentWinCount,
        int newLastClaimedUtcSeconds
    ) =>
        OutstandingReward.Value =
            newRequiredWinCount >= 1
            && newCurrentWinCount >= newRequiredWinCount
            && !Singletons.UtcTimeService.IsToday(newLastClaimedUtcSeconds);

    public void DailyCompetitiveSeasonRewardRemoved() => OutstandingReward.Clear();

    public override void CleanUp() => OutstandingReward.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddDailyCompetitiveSeasonRewardContextStateListener(this);
}
