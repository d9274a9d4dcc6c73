/*
 * Checks views of the season, its challenge, its announced events and its leaderboard inside a
 * client that starts at a fixed date. The tests write straight into the contexts and run the
 * client, so that its systems and views take up the change before anything is read. Services and
 * menus are those of the running client.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SeasonViewTests : IDisposable
{
    readonly TestClient client = new TestClient(start: new(2025, 4, 15, 9, 0, 0, TimeSpan.Zero)).Loaded();

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheBarOfTheSeasonFillsLeagueByLeague()
    {
        var view = Showing.New<PlayerTrophiesRatingView>();
        view.lastLeagueTargetTrophies = 5000;
        // Each league fills the same share of the bar, however many trophies it takes. 75 of the
        // first 150 give 0.1, and 325 gives 0.3, where a plain division by 5000 would give 0.065.
        // Beyond the last target the bar stays at 1.
        foreach (var (trophies, progress) in new[] { (0, 0), (75, 0.1f), (150, 0.2f), (325, 0.3f), (9999, 1) })
        {
            Core.PlayerIdEntity!.ReplacePlayerTrophiesRating(trophies, 0, 0, 0);
            client.Run();
            Assert.Equal(progress, view.normalizedRatingProgressViews.Value, 0.001f);
        }
    }

    [Fact]
    public void AStepPaysOnceAndOnceMoreWithTheGoldPass()
    {
        var (view, challenge) = (
            Showing.New<IsAnyActiveLimitedChallengeRewardCollectableView>(),
            Meta.ActiveLimitedChallengeEntity!
        );
        var step = Meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge.id, 0)!;
        var needed = step.ActiveLimitedChallengeReward.Reward.scoreNeeded;
        // One point short pays nothing, even with the pass. At the needed score the normal reward
        // is open, and once it is taken, the pass opens a second one. With both taken nothing is
        // left.
        foreach (
            var (score, hasPass, collected, isCollectable) in new[]
            {
                (needed - 1, true, LimitedChallengeGoldpassFlag.None, false),
                (needed, false, LimitedChallengeGoldpassFlag.None, true),
                (needed, false, LimitedChallengeGoldpassFlag.Normal, false),
                (needed, true, LimitedChallengeGoldpassFlag.Normal, true),
                (needed, true, LimitedChallengeGoldpassFlag.Both, false),
            }
        )
        {
            // Score and pass belong to the challenge and the collected flag to its step, so both
            // are replaced before the view is read.
            Meta.ReplaceActiveLimitedChallengePlayerConfig(challenge, score, hasPass);
            step.ReplaceActiveLimitedChallengeReward(
                challenge.id,
                0,
                step.ActiveLimitedChallengeReward.Reward,
                collected
            );
            client.Run();
            Assert.Equal(isCollectable, view.IsAnyRewardCollectable.Value);
        }
    }

    [Fact]
    public void EventsAreNumberedByTheirStartAndAgainWhenOneGoes()
    {
        // Events that the client already knows would take numbers of their own, so they are
        // removed first.
        foreach (var announced in UI.GetEntities(UIMatcher.ScheduledLimitedEvent))
            announced.IsDestroy = true;
        var (now, added) = (Singletons.UtcTimeService.NowInSeconds, new List<UIEntity>());
        // The starts are out of order on purpose: 10, 5 and 20 hours from now must get the numbers
        // 1, 0 and 2.
        foreach (var hours in new[] { 10, 5, 20 })
        {
            added.Add(UI.CreateEntity());
            added[^1].AddStartEndRealTime(now + 3600 * hours, now + 3600 * 100);
            added[^1].AddScheduledLimitedEvent(new());
        }
        client.Run();
        Assert.Equal([1, 0, 2], added.Select(entry => entry.ScheduledLimitedEventOrder.Order));

        // The event that starts first goes, so the other two must move up from 1 and 2 to 0 and 1.
        added[1].IsDestroy = true;
        client.Run();
        Assert.Equal([0, 1], new[] { added[0], added[2] }.Select(entry => entry.ScheduledLimitedEventOrder.Order));
    }

    [Theory]
    [InlineData(-10, false)]
    [InlineData(10, true)]
    public void APressOnAnEventTellsWhenItStartsOrEnds(int startsIn, bool isComing)
    {
        var (now, announced) = (Singletons.UtcTimeService.NowInSeconds, UI.CreateEntity());
        announced.AddScheduledLimitedEvent(new());
        announced.AddStartEndRealTime(now + startsIn, now + 100);
        var tile = Showing.New<ScheduledEventItemUI>();
        tile.Setup(announced.id);
        client.Run();

        tile.OpenEventPopup();

        var popup = UI.GetEntities(UIMatcher.BackendPopupQueue)[^1].BackendPopupQueue.BackendPopupConfig;
        // An event that began ten seconds ago shows its end, now + 100. One that begins in ten
        // seconds shows its start, now + 10.
        Assert.Equal((isComing, now + (isComing ? startsIn : 100)), (popup.showStartsInTime, popup.targetViewTime));
    }

    [Fact]
    public void ALongBoardAsksOnlyForTheRanksInView()
    {
        client.Services.MenuService.OpenLeaderboard(asGlobalPopup: true);
        client.Wait(1);
        var board = Meta.GlobalLeaderboardEntity!;
        board.IsLeaderboardUpdateRequested = true; // so that the server, which knows nobody, isn't asked
        UI.ReplaceSelectedLeaderboard(board.id);
        // The board is told that it has 500 entries without having any, so the rows in view can do
        // no more than request their ranks.
        board.ReplaceLeaderboardTotalEntryCount(500);
        client.Wait(1);
        Assert.Contains(1, Asked());
        // The highest rank asked for must lie near the top. The bounds are wide because the exact
        // number depends on how many rows fit.
        Assert.InRange(Asked().Max(), 5, 30);

        Showing.One<SelectedLeaderboardView>().MoveToLast();
        client.Wait(2);
        Assert.Contains(500, Asked());
        // Requests for rows that went out of view must be withdrawn, not just joined by new ones.
        Assert.DoesNotContain(1, Asked());

        // The group is read anew at each call, so the same function serves before and after the
        // move.
        static IEnumerable<int> Asked() =>
            Meta.GetGroup(MetaMatcher.RequestedLeaderboardEntry).Select(row => row.RequestedLeaderboardEntry.Rank);
    }
}
