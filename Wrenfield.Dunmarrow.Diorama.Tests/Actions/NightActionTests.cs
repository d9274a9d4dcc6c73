/*
 * Tests of the night from its preparation to the next morning, each with its own client that is
 * disposed afterwards. They send actions and commands through the helpers on TestClient, run
 * frames until a state is reached, and then read the core and UI contexts. Reads that must show an
 * outcome come after Act, Wait or RunUntil, because the actions take effect while frames run.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class NightActionTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheSkillButtonSetsOffTheSkill()
    {
        client.StartNight();

        client.Play(
            """
            tap "Start_Screen.Prepare_For_Fight.Ready Button.button"
            tap SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Night.Skill_Button.button within 120s
            """
        );

        client.RunUntil(() => client.Core.GetGroup(CoreMatcher.SurvivorSkillActive).count == 1, withinSeconds: 60);
    }

    [Fact]
    public void ANightIsPreparedAfterASkipByEnergyWonAndFollowedByTheNextDay()
    {
        var day = client.Core.Date.Day;
        client.Services.PlayerSettingsService.Change("Timeskip_Warning_Seen_Bool", true);
        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        Assert.False(client.UI.HasNightPreparationInfo);

        // The preparation asked for too early opened this offer, which carries the id of the
        // paused action. Paying with energy resumes it, so the night is prepared without a second
        // request.
        var offer = client.UI.TimeSkipPopup;
        client.Act(action => action.AddSkipTimeByEnergyAction(offer.targetGameTime, offer.pauseActionEntityId));
        Assert.Equal(client.Tonight, client.UI.NightPreparationInfo.NightTemplateId);

        // The second of a double click must cost nothing.
        var ammo = client.Owned.resource.ammo - client.Core.AmmoConsumption.Value;
        // Created without running frames, so both start actions go into the same run. With 50 ammo
        // and a consumption of 10 the result must be 40, not 30.
        client.Actions.CreateEntity().AddStartNightAction(client.Tonight, 0);
        client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        Assert.True(client.Core.HasNight);
        Assert.Equal(ammo, client.Owned.resource.ammo);

        client.Send(command => command.IsStartNightSpawnCommand = true);
        client.RunUntil(KillAllUntilMorning, withinSeconds: 300);
        client.Act(action => action.IsCollectAllLootDropAction = true);
        client.Act(action => action.AddProceedWithDayAction(client.UI.StartDayInfo.Value, true));

        Assert.True(client.Core.IsDay);
        Assert.Equal(day + 1, client.Core.Date.Day);
        var owned = client.Owned;
        // A tuple is evaluated from left to right, so Owned is read after the restart.
        Assert.Equal((day + 1, owned), (client.Restart().Core.Date.Day, client.Owned));
    }

    [Fact]
    public void APauseStopsTheTicksButNotTheActionThatEndsIt()
    {
        client.StartNight();
        client.Act(action => action.IsPauseAction = true);
        var tick = client.Core.Tick.CurrentTick;

        client.Wait(1);
        Assert.Equal(tick, client.Core.Tick.CurrentTick);

        client.Act(action => action.IsUnpauseAction = true);
        // The tick stood still until here, so its rise shows that the unpause action ran without
        // one.
        Assert.True(client.Core.Tick.CurrentTick > tick);
    }

    [Fact]
    public void ALostNightIsRetriedThroughItsButton()
    {
        client.StartNight();
        client.Send(command => command.IsStartNightSpawnCommand = true);
        client.Core.MainTargetEntity!.ReplaceHealth(0);
        client.Core.MainTargetEntity.IsDead = true;
        client.RunUntil(() => !client.Core.HasNight);
        client.Wait(1);
        var retry = new RetryNightButton();

        retry.Refresh(adWatched: false);
        retry.RetryNight();
        client.Wait(2);

        Assert.Equal(
            (true, 1, 0),
            (retry.CanRetryNightViews.Value, retry.Success.TriggerCount, retry.Fail.TriggerCount)
        );
        Assert.NotNull(client.Core.MainTargetEntity);
    }

    /// <summary>
    /// RunUntil calls this at each check, so units that spawn in between die at the next one.
    /// </summary>
    bool KillAllUntilMorning()
    {
        foreach (var enemy in client.Core.GetGroup(CoreMatcher.Unit))
            enemy.IsDead = true;
        return client.UI.HasStartDayInfo;
    }
}
