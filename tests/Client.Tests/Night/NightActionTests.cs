/*
 * Plays nights through a test client and checks what taps, drags and actions do to the game. A
 * test brings its client to the needed stage, usually with StartNight and then StartFight, acts
 * through a Play script or through Act, and compares core entities or owned goods with what they
 * were. Where a result needs game time, RunUntil, Run or Wait moves the client on before the
 * check. Some tests restart the client to see what outlives a session.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class NightActionTests : IDisposable
{
    /// <summary>
    /// xUnit builds the class anew for each test and each theory row, so every case gets a client
    /// of its own.
    /// </summary>
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheSkillButtonSetsOffTheSkill()
    {
        client.StartNight();

        // Nothing here fills the adrenaline by hand, so the skill has to become ready in the fight
        // itself; hence the long limit of 120 s.
        client.Play(
            """
            tap "Start_Screen.Prepare_For_Fight.Ready Button.button"
            tap SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Night.Skill_Button.button within 120s
            """
        );

        client.RunUntil(() => client.Core.GetGroup(CoreMatcher.SurvivorSkillActive).count == 1, withinSeconds: 60);
    }

    [Fact]
    public void AFallenGuardOffersNoSkill()
    {
        client.StartNight();
        client.StartFight();
        var guard = client.Core.GetEntityWithSurvivor(Acting.Mara);
        // With the explanation marked as seen, the hint for the first skill stays out of this
        // test.
        client.Services.PlayerSettingsService.Change(FirstSkillUI.ExplainedKey, true);
        guard.IsAdrenalineFull = true;
        // The button must be there first, or the wait for its absence below would prove nothing.
        client.Play("wait SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Night.Skill_Button.button within 1s");

        guard.IsKnockedout = true;

        client.Play(
            "wait gone SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Night.Skill_Button.button within 1s"
        );
    }

    /// <summary>In this night each wave would wait for the death of the one before it.</summary>
    [Fact]
    public void TheNextWaveCanBeCalledUntilTheLastOneIsOnTheField()
    {
        const string NextWave = "HUD_Night.Next_Wave.Next_Wave_Button.button";
        client.StartNight();
        client.StartFight();
        client.RunUntil(() => WavesOnTheField() == 1);

        // A night that is left begins anew at the next start.
        client.Restart();
        client.StartFight();
        client.RunUntil(() => WavesOnTheField() == 1);
        // Wave 1 is already out, so the two taps must bring the count to 2 and then to 3, each
        // within 4 s.
        foreach (var called in (int[])[2, 3])
        {
            client.Play($"tap {NextWave}");
            client.RunUntil(() => WavesOnTheField() == called, withinSeconds: 4);
        }

        // The button goes with the last wave. The loop ends at 3 waves, so the check below also
        // requires that the night plans exactly 3.
        client.Play($"wait gone {NextWave} within 1s");
        Assert.Equal(client.Balance.TryGetNight(client.Core.Night.ID).waves.Count, WavesOnTheField());

        int WavesOnTheField() => client.Core.GetGroup(CoreMatcher.WaveSpawn).count;
    }

    [Fact]
    public void ANightIsPreparedAfterASkipByEnergyWonAndFollowedByTheNextDay()
    {
        var day = client.Core.Date.Day;
        client.Services.PlayerSettingsService.Change("Timeskip_Warning_Seen_Bool", true);
        // Asked for too early, the preparation doesn't open. An offer to skip the time appears
        // instead, and the skip action must carry that offer's target time and pause id.
        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        Assert.False(client.UI.HasNightPreparationInfo);

        var offer = client.UI.TimeSkipPopup;
        client.Act(action => action.AddSkipTimeByEnergyAction(offer.targetGameTime, offer.pauseActionEntityId));
        Assert.Equal(client.Tonight, client.UI.NightPreparationInfo.NightTemplateId);

        // The second of a double click must cost nothing.
        var ammo = client.Owned.resource.ammo - client.Core.AmmoConsumption.Value;
        // One start action is only created here, and Act adds another like it. The expected ammo
        // has the consumption taken off once, so a second charge would fail the check below.
        client.Actions.CreateEntity().AddStartNightAction(client.Tonight, 0);
        client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        Assert.True(client.Core.HasNight);
        Assert.Equal(ammo, client.Owned.resource.ammo);

        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();

        Assert.True(client.Core.IsDay);
        Assert.Equal(day + 1, client.Core.Date.Day);
        var owned = client.Owned;
        // Tuples are evaluated from left to right: the restart comes first, and the second
        // client.Owned is read after it. The equality therefore shows that both the day and the
        // belongings were stored.
        Assert.Equal((day + 1, owned), (client.Restart().Core.Date.Day, client.Owned));
    }

    /// <summary>Without a way into the night the evening would never end, and nothing grows in it.</summary>
    [Fact]
    public void WhoHasNothingLeftSendsMaraOnGuardAlone()
    {
        client.RestartWith((player, village) => (player.currency, village.resource) = (new(), new()));
        // The preparation opens only when the night is near; without this skip the request would
        // bring the offer to skip time, and the start button would be missing.
        client.Skip(TimeSpan.FromMinutes(20));
        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        client.Send(command => command.AddSetAvailabilityOfSurvivorForNightCommand(Acting.Odell, false));

        client.Play("tap Night_Preparation.Button_Group.Start_Button.button");

        client.RunUntil(() => client.Core.HasNight);
    }

    [Fact]
    public void APauseStopsTheTicksButNotTheActionThatEndsIt()
    {
        client.StartNight();
        client.Act(action => action.IsPauseAction = true);
        Assert.False(client.Core.IsPause); // nothing would show it, and Ready would wait in vain

        client.StartFight();
        client.Act(action => action.IsPauseAction = true);
        // Read only after the pause has been handled, so a second of waiting must leave it as it
        // is. The unpause action must then get through although no tick runs.
        var tick = client.Core.Tick.CurrentTick;

        client.Wait(1);
        Assert.Equal(tick, client.Core.Tick.CurrentTick);

        client.Act(action => action.IsUnpauseAction = true);
        Assert.True(client.Core.Tick.CurrentTick > tick);
    }

    [Fact]
    public void SpeedAndAutomaticDefenceAreKeptForTheNextNightAndANewSpeedEndsAPause()
    {
        client.StartNight();
        // The order counts: Faster is tapped while the game is paused, so the assertion after the
        // script shows that the new speed ended the pause.
        client.Play(
            """
            tap "Start_Screen.Prepare_For_Fight.Ready Button.button"
            wait 0.5s
            tap HUD_Night.Autoplay_Canvas.Autoplay_Button.button
            wait 0.5s
            tap HUD_Night.Bottom_Left.Play_and_Pause_Button.button
            wait 0.5s
            tap HUD_Night.Bottom_Left.Faster_Button.button
            wait 0.5s
            """
        );
        Assert.False(client.Core.IsPause);

        // A night that is left begins anew at the next start.
        client.Restart().Wait(1);
        var tick = client.Core.Tick.CurrentTick;
        client.Run(10);

        // Ten steps make 20 ticks, two per step, so the faster speed outlived the restart.
        Assert.Equal((tick + 20, true), (client.Core.Tick.CurrentTick, client.Core.AutoDefend.Enabled));
    }

    [Theory]
    [InlineData("drag ConsumableUI.EventTrigger to cell:22,16 in 0.5", 1)]
    [InlineData("tap ConsumableUI.EventTrigger\nwait 0.5s\ntap cell:22,16", 1)]
    [InlineData("drag ConsumableUI.EventTrigger to 1200,640 in 0.5", 0)] // put back on the bar
    public void AGrenadeIsDraggedOrTappedToItsTarget(string gesture, int thrown)
    {
        client.StartNight();
        client.StartFight();
        var grenade = client.Core.GetEntityWithConsumable(ConsumableClass.Grenade);
        var stock = grenade.ConsumableAmount.Value;

        client.Play($"wait 2s\n{gesture}\nwait 1s");

        // Compared with the stock noted before the gesture, so the test doesn't depend on how many
        // grenades a night begins with.
        Assert.Equal(stock - thrown, grenade.ConsumableAmount.Value);
    }

    [Fact]
    public void ANightThatBeginsWithoutGrenadesShowsTheirPriceAndSellsOne()
    {
        // The stock is emptied before the night starts, because the case is a night that begins
        // without grenades.
        client.Core.GetEntityWithConsumable(ConsumableClass.Grenade).ReplaceConsumableAmount(0);
        client.StartNight();
        client.StartFight();
        var gold = client.Owned.currency.gold;

        // The script stops unless the price shows up; the drag that would throw a grenade from
        // stock then has to buy one, which the fall in gold proves.
        client.Play("wait 2s\nwait ConsumableUI.Price\ndrag ConsumableUI.EventTrigger to cell:22,16 in 0.5\nwait 1s");

        Assert.True(client.Owned.currency.gold < gold);
    }

    [Fact]
    public void ALostNightIsRetriedThroughItsButton()
    {
        client.StartNight();
        client.StartFight();
        client.LoseFight();
        client.Wait(1);
        var retry = new RetryNightButton();

        // Refresh comes before the retry and is told that no ad was watched; the retry must still
        // succeed once and never fail.
        retry.Refresh(adWatched: false);
        retry.RetryNight();
        client.Wait(2);

        Assert.Equal(
            (true, 1, 0),
            (retry.CanRetryNightViews.Value, retry.Success.TriggerCount, retry.Fail.TriggerCount)
        );
        Assert.NotNull(client.Core.MainTargetEntity);
    }
}
