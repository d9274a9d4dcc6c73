/*
 * Writes components into the UI, Core and Meta contexts, runs a few frames and reads what the
 * game's systems have made of them. The number of frames matters: some results are due after an
 * exact count, others only have to be there after enough of them. Where a system reacts to a flag
 * being set, the tests first clear the flag and then set it again, since setting a flag that is
 * already set changes nothing.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>What the interface's context keeps about loading, the day, maps and missions.</summary>
public sealed class InterfaceStateTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    UIContext UI => client.UI;

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(false, 5)] // the pass that starts the wait, and four ticks
    [InlineData(true, 1)]
    public void ALoadingProcessEndsSomeTicksAfterItsLastProgress(bool isPaused, int frames)
    {
        // Two processes at 1 and 0.5 average to 0.75. One of them being done is not enough to
        // complete the whole.
        var (done, slow) = (UI.CreateEntity(), UI.CreateEntity());
        UI.ReplaceLoadingProcess(4);
        done.AddLoadingProgress(1);
        done.IsLoadingProgressDone = true;
        slow.AddLoadingProgress(0.5f);
        client.Core.IsPause = isPaused;
        client.Run(10);
        Assert.Equal((0.75f, false), (UI.LoadingProcessProgress.Progress, UI.IsLoadingProcessCompleted));

        slow.IsLoadingProgressDone = true;
        // Runs up to the last frame before the end, then one more, which pins the exact count.
        // With 5 that is four frames without completion and then the fifth. A paused game skips
        // the wait, so nothing runs here and the first frame completes it.
        client.Run(frames - 1);
        Assert.False(UI.IsLoadingProcessCompleted);
        client.Run();
        Assert.True(UI.IsLoadingProcessCompleted);

        // The finished process and its progress entries are cleared away on their own.
        client.Run(2);
        Assert.Equal((false, 0), (UI.HasLoadingProcess, UI.GetGroup(UIMatcher.LoadingProgress).count));
    }

    [Fact]
    public void AWindowThatOpensDeselectsTheBuilding()
    {
        var window = client.Stage<WindowUI>();
        // The tower has to be selected first, or finding it unselected at the end would prove
        // nothing.
        client.Play("look building:Tower\ntap building:Tower\nis building:Tower Selected");

        window.OpenWindow();
        client.Run(3);
        window.CloseWindow();

        Assert.Equal((false, false), (client.Building("Tower").IsSelected, UI.IsWindowOpen));
    }

    [Fact]
    public void AnEventForAGraphIsSentOnceAndGone()
    {
        var graph = client.Stage<StateGraphFSM>(GraphOf("Bell", "Ring"));

        UI.CreateEntity().AddFSMUpdateEvent(graph, "Ring");
        client.Run();

        // After one frame the graph has taken the event and its entity can no longer be found, so
        // it can't be sent twice.
        Assert.Equal(("Ring", null), (graph.State, UI.TryGetEntityWithFSMUpdateEvent(graph, "Ring")));
    }

    [Theory]
    [InlineData(BackendPopupOpenRule.None, true, true)]
    [InlineData(BackendPopupOpenRule.OnlyNotInNight, true, false)]
    [InlineData(BackendPopupOpenRule.OnlyOnHudDay, false, false)]
    public void ANoticeWaitsForWhatItsRuleAsks(BackendPopupOpenRule rule, bool overAMenu, bool atNight)
    {
        client.Play("open News_PopUp\nwait 0.5s");
        UI.CreateEntity().AddBackendPopupQueue(new() { openRule = rule });
        client.Run(10);
        Assert.Equal(overAMenu, UI.HasBackendPopup);
        // Once the menu is closed the notice has to come under any of the three rules. Closing it
        // clears the way for the second half, which asks the same at night.
        client.Play("close News_PopUp\nwait BackendPopup\nclose BackendPopup");

        client.StartNight();
        UI.CreateEntity().AddBackendPopupQueue(new() { openRule = rule });
        client.Run(10);
        Assert.Equal(atNight, UI.HasBackendPopup);
    }

    [Fact]
    public void ANewDayEndsTheMovingOfGuardsAndOnlyTheFirstHasItsBannerByItself()
    {
        Assert.True(UI.IsInitialDayHasBeenSet);
        // The number 12 is a mark. If the new day set its banner by itself, the number would be
        // replaced.
        UI.ReplaceStartDayUI(12);
        UI.IsInSurvivorMovementMode = true;

        var day = client.Core.DayEntity!;
        // The day is ended and begun again within one frame, as the change of the flag is what
        // starts a new day.
        day.IsDay = false;
        day.IsDay = true;
        client.Run();

        Assert.Equal((12, false), (UI.StartDayUI.Number, UI.IsInSurvivorMovementMode));
    }

    [Theory]
    [InlineData(StoryType.Checkpoint, 3, 0)]
    [InlineData(StoryType.Difficulties, 1, 1)]
    [InlineData(StoryType.Difficulties, 3, 2)]
    public void TheNightAsksForThePowerOfItsNextDifficulty(StoryType story, int stars, int difficulty)
    {
        var village = client.Meta.GetEntityWithVillageId(client.Core.Village.VillageId);
        var day = client.Meta.TryGetEntityWithCurrentDayOfStory(client.Meta.SelectedStoryEntity!.id)!;
        // Read before the difficulties are replaced, as the measure for the results below.
        var usual = Expected();
        client.Balance.GetNight(day.DayTemplateId.Value).difficulties =
        [
            .. Enumerable.Range(1, 3).Select(factor => new NightDifficultyConfig { powerRatingMultiplier = factor }),
        ];

        village.ReplaceStorySetup(village.StorySetup.TemplateId, story);
        day.ReplaceStarCount(stars);
        // Set anew after story and stars are in place, so that the requirement is worked out from
        // them.
        day.IsCurrentDay = false;
        day.IsCurrentDay = true;
        client.Run();

        Assert.Equal(usual * (difficulty + 1), Expected());

        int Expected() => client.Core.VillageEntity!.NightPowerRatingRequirement.Value.powerRatingRequirementExpected;
    }

    [Fact]
    public void TheVillagesOfAMapAreRankedByTheirDay()
    {
        var map = client.Meta.CreateEntity();
        map.AddMapId(new("coast"));
        MetaEntity[] villages = [Join(day: 3, seenOn: 3), Join(day: 5, seenOn: 1)];
        client.Run();
        // The third village joins after the first two have been ranked, so their rows have to be
        // updated and not only created.
        villages = [.. villages, Join(day: 4, seenOn: null)];
        client.Run();

        var rows = villages.Select(village => UI.TryGetEntityWithMapLeaderboardEntry(village.id)!.MapLeaderboardEntry);
        // Days 3, 5 and 4 give the ranks 2, 0 and 1, counted from zero with the latest day first.
        // The kind of difference speaks of the rank's number: the first village fell from 0 to 2,
        // which is an Increase. A village without last seen values is New.
        Assert.Equal(
            [(2, DiffType.Increase), (0, DiffType.Decrease), (1, DiffType.New)],
            rows.Select(row => (row.Rank, row.DiffType))
        );
        // Ranking again must not leave double rows behind.
        Assert.Equal(3, UI.GetEntitiesWithMapLeaderboardEntry(UI.GetEntityWithMapLeaderboard(new("coast")).id).Count);

        MetaEntity Join(int day, int? seenOn)
        {
            var village = client.Meta.CreateEntity();
            village.AddPublicVillageInfo(day, false, 0, 0);
            if (seenOn is { } seen)
                village.AddLastSeenPublicVillageInfo(seen, false, 0, 0);
            village.AddVillageOfMap(map.id, day);
            return village;
        }
    }

    [Fact]
    public void TheQuestionsAboutAMissionGoWithTheirInformation()
    {
        UIEntity[] infos = [UI.SetRushMissionInfo(new(1), 1, [], []), UI.SetCancelMissionInfo(new(1))];
        client.Play("wait RushMission_PopUp");
        Assert.True(UI.IsCancelMissionUI);

        // Destroying the information is enough; the tests close neither question themselves.
        Array.ForEach(infos, info => info.IsDestroy = true);
        client.Run(2);

        Assert.False(UI.IsRushMission_PopUp || UI.IsCancelMissionUI);
    }
}
