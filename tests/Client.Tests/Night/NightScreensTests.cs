/*
 * Plays whole nights through the real screens, mostly by tapping controls by name, and checks what
 * the player sees and what the simulation holds. Prepare ends the day and opens the preparation,
 * PlayAndWin goes on from there through the fight and back to the day, and Lose stops at the
 * defeat menu. Many tests restart the client midway or at the end, to show that a night goes on
 * where it stood and that news is told only once.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class NightScreensTests : IDisposable
{
    /// <summary>
    /// The inner quotes are needed because this name contains a space, which would otherwise split
    /// the tap command.
    /// </summary>
    const string Ready = "\"Start_Screen.Prepare_For_Fight.Ready Button.button\"";
    const string Continue = "NightResultContinue.button";
    const string StartDay = "NightResultMenu.Start_Day_Button.button";
    const string Accept = "GameOverMenu.Panel_Resize.Accept_Button.button";
    const string Retry = "GameOverMenu.Panel_Resize.Retry_Button.button";
    const string StartDayAfterDefeat = "Night_Completed_Screen.Appear.StartDayDefeat_Button.button";
    const string Repair = "RepairVillage_PopUp.Panel_Resize.Repair_Button.button";
    /// <summary>
    /// Belongs to the HUD of the day, so a tap that finds it also shows that the player is back in
    /// the day.
    /// </summary>
    const string NightButton = "HUD_Day.Element_Content.Bottom_Right.Map_Button.button";

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Each row gives the moment of quitting and then the controls that must lead back to the day
    /// after the restart. A defeat accepted before quitting is not asked about again, so that row
    /// starts at the repair.
    /// </summary>
    [Theory]
    [InlineData("fighting", Ready)] // the night begins anew
    [InlineData("won", NightButton)]
    [InlineData("lost", Accept, StartDayAfterDefeat, Repair, NightButton)]
    [InlineData("lost", Retry, NightButton)]
    [InlineData("accepted", Repair, NightButton)]
    public void APlayerWhoQuitsGoesOnWhereTheNightStood(string moment, params string[] wayOn)
    {
        client.StartNight();
        Tap(Ready);
        client.Wait(5);
        if (moment == "won")
            client.WinFight();
        if (moment is "lost" or "accepted")
            Lose();
        if (moment == "accepted")
            Tap(Accept);

        client.Restart();
        Tap(wayOn);

        // The fight started over, so it still has to be won and its result clicked away before the
        // day returns.
        if (moment == "fighting")
        {
            client.WinFight();
            Tap(Continue, StartDay, NightButton);
        }
        Assert.True(client.Core.IsDay);
        Assert.NotNull(client.Core.MainTargetEntity);
    }

    [Fact]
    public void ThePreparationWantsAGuardAndIsCancelledByTheBackButton()
    {
        Prepare();
        // Makes the other survivor unavailable, so that after the tap on the guard's card nobody
        // is left and the start must be refused.
        client.Send(command => command.AddSetAvailabilityOfSurvivorForNightCommand(new(2), false));
        Tap("NightPreparationAssignableSurvivorView.EventTrigger");

        Tap("Night_Preparation.Button_Group.Start_Button.button", "No_Survivor_Assigned.Panel_Resize.Ok_Button.button");
        client.Play("key Escape\nwait 0.5s");

        Assert.False(client.Core.HasNight);
        Assert.False(client.UI.HasNightPreparationInfo);
    }

    /// <summary>
    /// The mission ends at nightfall plus secondsLate. Ending exactly at nightfall counts as back,
    /// so one survivor is awaited; one second later he is still away and the count is 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "Back from the mission")]
    [InlineData(1, 0, "Still on a mission")]
    public void WhoIsBackFromAMissionGuardsAfterAClick(int secondsLate, int awaited, string answer)
    {
        var mission = client.Core.CreateEntity();
        // The number 77 links the mission to the survivor, who gets it through AddOnMission below.
        mission.AddMission(new(77), TemplateId.Empty, TemplateId.Empty);
        mission.AddActiveMission(client.Now, client.Core.MaxGameTime.Value.AddSeconds(secondsLate), 1);
        var survivor = client.Core.GetEntityWithSurvivor(new(2));
        survivor.AddOnMission(new(77));
        survivor.ReplaceSurvivorStatus(SurvivorStatusType.Mission);
        Prepare();
        var card = SceneObject
            .FindAll<NightPreparationAssignableSurvivorView>()
            .Single(card => card.survivor.SurvivorId == new SurvivorId(2));

        card.HandlePointerClick(new());
        client.Run();

        Assert.Equal(awaited, client.Stage<WorkAtNightfall>().returnedViews.Value);
        Assert.Contains(answer, Toast);
    }

    /// <summary>
    /// The helper presses the key and returns the pause state after it, so in the fight the first
    /// press gives true and the second, which resumes, gives false.
    /// </summary>
    [Fact]
    public void TheBackButtonPausesOnlyTheFight()
    {
        client.StartNight();
        Assert.False(PausesOnBack());

        Tap(Ready);
        Assert.True(PausesOnBack());
        Assert.False(PausesOnBack());

        Lose();
        Assert.False(PausesOnBack());

        bool PausesOnBack()
        {
            client.Play("key Escape\nwait 0.5s");
            return client.Core.IsPause;
        }
    }

    /// <summary>
    /// Winning at difficulty 0 makes the screen choose 1, where the first reward is still open.
    /// Going back to 0 must show it as already taken.
    /// </summary>
    [Fact]
    public void ANightThatWasWonBeforeOffersItsFirstRewardOnlyForTheNextDifficulty()
    {
        var first = client.Tonight;
        PlayAndWin(first);
        Prepare(first);
        var screen = One<NightPreparationUIBehaviour>();
        Assert.Equal((1, true), (screen.SelectedDifficulty.Value, screen.firstTimeRewardAvailable.Value));

        Tap("Night_Preparation.Difficulty_0.button");

        Assert.Equal((0, false), (screen.SelectedDifficulty.Value, screen.firstTimeRewardAvailable.Value));
    }

    /// <summary>
    /// One win gives one star. The second try, at difficulty index 1, is cut off by the restart,
    /// and the star must still be there.
    /// </summary>
    [Fact]
    public void ANightThatBeginsAnewAfterARestartStillKnowsItsStars()
    {
        var first = client.Tonight;
        PlayAndWin(first);
        Prepare(first);
        client.Act(action => action.AddStartNightAction(first, 1));

        client.Restart();

        Assert.Equal(1, client.UI.FinishNightScreenInfos.StarCount);
    }

    [Fact]
    public void AWinIsToldOnceAndTwoClicksCollectItsLootOnce()
    {
        client.StartNight();
        Tap(Ready);
        client.WinFight();
        client.Wait(2);
        var end = One<NightFinishedUI>();
        Assert.True(end.HasUncollectedLoot.Value);

        end.OnClick();
        // The second click comes before the loot has been collected, so it is the view that must
        // hold it back.
        client.AssertAsksNothing(end.OnClick);
        client.RunUntil(() => !end.HasUncollectedLoot.Value);
        Tap(Continue);

        var result = One<FinishNightUIBehaviour>();
        Assert.Equal((1, 0), (result.isWinViews.TriggerCount, result.isDefeatViews.TriggerCount));
        One<NightResultMenu>().OpenLootCaseMenu();
        client.Play("wait Loot_Case_Menu");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHungryVillageLosesASurvivorAndGoesOn(bool quits)
    {
        var (first, villagers) = (client.Tonight, client.Core.GetGroup(CoreMatcher.Survivor));
        // Wins the same night again until the food runs out. The limit of 30 keeps the loop from
        // running forever if hunger never comes.
        for (var nights = 0; nights < 30 && !client.UI.IsStarvationPopup; nights++)
            PlayAndWin(first);
        // Counted while the popup is open, before the loss. Quitting and confirming must both cost
        // exactly one survivor.
        var before = villagers.count;

        if (quits)
            client.Restart();
        else
            Tap("StarvationPopup.Panel_Resize.Confirm_Button.button");
        Tap(NightButton);

        Assert.Equal(before - 1, client.Core.GetGroup(CoreMatcher.Survivor).count);
        // Counts again after a restart, which shows that the loss was kept and not taken a second
        // time.
        Assert.Equal(before - 1, client.Restart().Core.GetGroup(CoreMatcher.Survivor).count);
    }

    [Fact]
    public void WhoJoinsAfterAWonNightIsSeenOnlyOnceTheResultHasNamedHim()
    {
        client.RestartWith(village => village.day!.number = 1);
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.Wait(2);

        var juno = client.Core.GetEntityWithSurvivor(new(3));
        Assert.True(juno.HasStationedInSurvivorSpot);
        // The newcomer already has his place in the simulation, yet the panel and the guards must
        // go on showing two until the result is closed.
        Assert.Equal((2, 2), (One<SurvivorPanelUI>().SurvivorPanelCountViews.Value, CountGuards()));

        Tap(Continue, StartDay);
        client.RunUntil(() => SceneObject.FindAll<SurvivorPanelController>().Any(card => card.RawValue == juno.id));

        int CountGuards() => SceneObject.FindAll<SurvivorGuardView>().Count(guard => guard.isShownViews.Value);
    }

    [Fact]
    public void ThePlayersFigureTravelsOnceFromTheNightThatWasWon()
    {
        PlayAndWin(client.Tonight);

        Tap(NightButton);
        client.RunUntil(() => SceneObject.FindAll<NightProgressAnimationEntityStateView>().Any(), withinSeconds: 1);
        // The start is read as soon as the step appears, so the figure must move more than 100 to
        // the right of it within the next second.
        var (figure, start) = (One<HandSlide>().Transform, One<HandSlide>().Transform.Position.X);
        client.Wait(1);
        Assert.True(figure.Position.X > start + 100);

        client.RunUntil(() => !client.UI.HasNightProgressAnimation, withinSeconds: 2);
        client.Run(2);
        Assert.Empty(SceneObject.FindAll<NightProgressAnimationEntityStateView>());
        Assert.False(client.Restart().UI.HasNightProgressAnimation);
    }

    /// <summary>
    /// The index 3 is counted from zero, so the map speaks of night 4. After five seconds the text
    /// is gone, and a restart must not bring it back.
    /// </summary>
    [Fact]
    public void TheMapSaysOnceWhichNightWasLost()
    {
        client.UI.ReplaceNightProgressAnimation(3, 0, newWon: false);

        Tap(NightButton);
        Assert.Contains("Night 4 was lost", One<NightMenu>().RealTexts());

        client.Wait(5);
        Assert.DoesNotContain("Night 4 was lost", One<NightMenu>().RealTexts());
        Assert.False(client.Restart().UI.HasNightProgressAnimation);
    }

    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(false, true, 0)]
    [InlineData(true, false, 0)]
    public void ANightWonDuringAChallengeDropsOneCoin(bool won, bool hasChallenge, int coins)
    {
        // The challenge is there from the start, so a row without one marks it as completed.
        client.Meta.ActiveLimitedChallengeEntity!.IsLimitedChallengeCompleted = !hasChallenge;
        client.UI.ReplaceNightProgressAnimation(0, 1, won);
        client.Stage<CollectableResourceUI>("<CollectableResourceUI collectableRewardType='DunmarrowCoin'/>");

        Tap(NightButton);

        Assert.Equal(
            Enumerable.Repeat((RewardObjectType.DunmarrowCoin, 1), coins),
            client
                .UI.GetGroup(UIMatcher.CollectableResourceInfo)
                .Select(flight => (flight.CollectableResourceInfo.Type, flight.CollectableResourceInfo.Amount))
        );
    }

    [Fact]
    public void TheRoadShowsOtherPlayersOnlyFarFromTheCurrentNight()
    {
        // Both nights get another player, but only index 4 may show him. Single fails if the
        // nearer night 3 shows hers as well.
        foreach (var day in client.Meta.GetGroup(MetaMatcher.DayOfStory).Where(day => day.DayOfStory.Index is 3 or 4))
            day.AddDayPlayer(client.Meta.CreateEntity().id);

        Tap(NightButton);

        var visited = SceneObject.FindAll<DayView>().Single(day => day.All<PublicPlayerInfoView>().Count > 0);
        Assert.Equal(4, visited.DayOfStory.Index.Value);
    }

    /// <summary>
    /// The half second after each tap lets the next screen open before its control is looked for.
    /// </summary>
    void Tap(params string[] controls) => client.Play(string.Concat(controls.Select(id => $"tap {id}\nwait 0.5s\n")));

    /// <summary>
    /// Skips an hour so that the day is over, then asks for the preparation by action instead of
    /// through the map; without an argument it takes tonight's night.
    /// </summary>
    void Prepare(TemplateId? night = null)
    {
        client.Skip(TimeSpan.FromHours(1));
        client.Wait(1);
        client.Act(action => action.AddNightPreparationAction(night ?? client.Tonight));
    }

    void PlayAndWin(TemplateId night)
    {
        Prepare(night);
        client.Act(action => action.AddStartNightAction(night, 0));
        // Repeated nights can use up the resources, and then this popup stands in the way of the
        // fight.
        if (client.UI.HasBuyResources_PopUp)
            Tap("BuyResources_PopUp.Pannel_Resize.Buy_Button.button");
        Tap(Ready);
        client.WinFight();
        Tap(Continue, StartDay);
    }

    /// <summary>
    /// Waits for the accept button, so that callers can tap the defeat menu or restart at once.
    /// </summary>
    void Lose()
    {
        client.LoseFight();
        client.Play($"wait {Accept}");
    }
}
