/*
 * Leaves the game at chosen moments and checks what the player finds on return. PlayUntil brings a
 * fresh client to a Moment through building, night, fight and morning, and stops as soon as the
 * moment is reached. The tests then restart the client, some after days of absence, and compare
 * the state or play on. Win, Lose, AcceptDefeat and BeginDay are the steps that PlayUntil and the
 * longest test share.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The player quits at some point of a day or a night, and comes back at once or much later.</summary>
public sealed class ReturningPlayerTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// Moments hands every value to the longest test, so a new one is tested without further ado.
    /// PlayUntil needs a branch for it, since a value it does not name ends in Lose().
    /// </summary>
    public enum Moment
    {
        Building,
        Built,
        Evening,
        MidNight,
        Won,
        MorningAfterWin,
        Lost,
        DefeatAccepted,
        MorningAfterDefeat,
    }

    public static TheoryData<Moment> Moments => [.. Enum.GetValues<Moment>()];

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(Moment.Built)]
    [InlineData(Moment.Evening)]
    [InlineData(Moment.MorningAfterWin)]
    [InlineData(Moment.MorningAfterDefeat)]
    public void ByDayAllIsAsItWasLeft(Moment moment)
    {
        PlayUntil(moment);

        client.AssertSurvivesARestart();
    }

    [Fact]
    public void TheSettingsOfTheAccountComeBackAndDeletedOnesDoNot()
    {
        var settings = client.Services.PlayerSettingsService;
        // One key holds four values, one for each type. The later change to 2 may replace only the
        // whole number and must leave the truth value, the fraction and the text alone.
        settings.Change("kept", true);
        settings.Change("kept", 1);
        settings.Change("kept", 1.5f);
        settings.Change("kept", "text");
        settings.Change("gone", 1);
        // The pause separates the two rounds of changes, so the second meets settings that have
        // already been handled once.
        client.Wait(0.5f);
        settings.Change("kept", 2);
        settings.DeleteKey("gone");
        client.Wait(0.5f);

        settings = client.Restart().Services.PlayerSettingsService;

        Assert.Equal(
            (true, 2, 1.5f, "text"),
            (settings.Get("kept", false), settings.Get("kept", 0), settings.Get("kept", 0f), settings.Get("kept", ""))
        );
        Assert.False(settings.Has("gone", PlayerSettingsValueType.Int));
    }

    [Fact]
    public void ANightThatWasLeftBeginsAgainAndIsNotPaidTwice()
    {
        PlayUntil(Moment.MidNight);
        // Compares the night's id with everything owned, so neither a new night nor a second
        // payment could slip through.
        var (night, owned) = (client.Core.Night.ID, client.Owned);

        client.Restart();

        Assert.Equal((night, owned), (client.Core.Night.ID, client.Owned));
    }

    [Theory]
    [MemberData(nameof(Moments))]
    public void AfterAnyAbsenceTheGameStartsCleanlyAndTheNextNightCanBeWon(Moment moment)
    {
        PlayUntil(moment);
        // Read before the absences, because time away must not advance the day: one won night
        // later it has to be exactly one higher.
        var day = client.Core.Date.Day;

        // The absences follow one another in the same game, and each start must pass without a
        // refusal, a reload or an error.
        foreach (var days in (int[])[0, 1, 100])
        {
            client.Restart(after: TimeSpan.FromDays(days)).Wait(3);
            Assert.DoesNotContain(client.Log, entry => entry.Contains("refused") || entry.Contains("ReloadingApp"));
            Assert.Empty(client.Host.Log.Errors);
        }

        if (moment == Moment.Lost)
        {
            // The defeat was not yet accepted when the player left, so the menu has to open again
            // and the day can begin only after it.
            Assert.True(client.Services.MenuService.IsGameOverMenuOpen);
            AcceptDefeat();
            BeginDay();
        }
        if (moment == Moment.DefeatAccepted)
        {
            // An accepted defeat leaves the village in ruins, and the day's display stays away
            // until the repair button is tapped. The repair itself must then last through another
            // restart.
            Assert.False(client.UI.IsHUD_Day);
            client.Play("tap RepairVillage_PopUp.Panel_Resize.Repair_Button.button\nwait HUD_Day\nwait 1s");
            Assert.False(client.UI.IsRepairVillage_PopUp);
            client.AssertSurvivesARestart();
        }
        // Someone who left during a night is put back into it, and starting another is needed only
        // for those who left by day.
        if (!client.Core.HasNight)
            client.StartNight();
        Win();
        BeginDay();
        Assert.Equal(day + 1, client.Restart().Core.Date.Day);
    }

    void PlayUntil(Moment moment)
    {
        client.BuildField(new(23, 22), Acting.Mara);
        if (moment == Moment.Building)
            return;

        var site = client.Core.GetGroup(CoreMatcher.Construction).Single();
        // One second past the end of construction, so that the finishing action is not too early.
        client.SkipTo(site.Construction.BuildEndTime.AddSeconds(1));
        client.Act(action => action.AddFinishConstructionAction(site.id, client.Now));
        if (moment == Moment.Built)
            return;

        if (moment == Moment.Evening)
        {
            client.SkipTo(client.Core.MaxGameTime.Value);
            return;
        }

        client.StartNight();
        if (moment == Moment.MidNight)
        {
            client.StartFight();
            client.Wait(5);
        }
        else if (moment is Moment.Won or Moment.MorningAfterWin)
            Win();
        else
            Lose();

        if (moment is Moment.DefeatAccepted or Moment.MorningAfterDefeat)
            AcceptDefeat();
        if (moment is Moment.MorningAfterWin or Moment.MorningAfterDefeat)
            BeginDay();
    }

    // The night is won at a price: the tower falls, and its guard has to recover.
    void Win()
    {
        // The fight has to be under way before the tower is brought down, and the tower must be
        // down before the win is reported, so that the loss is part of the result.
        client.StartFight();
        var tower = client.Building("Tower");
        tower.ReplaceHealth(0);
        tower.IsDead = true;
        client.WinFight();
    }

    void Lose()
    {
        client.StartFight();
        client.LoseFight();
        client.Wait(1);
    }

    void AcceptDefeat() => client.Act(action => action.IsAcceptDefeatMessageAction = true);

    void BeginDay()
    {
        client.LeaveNightResult();
        // The repair and the starvation notice hold up the morning only in some games, so each is
        // answered only if present. The day is awaited last, since it cannot begin before them.
        if (client.Core.VillageEntity!.IsVillageNeedsRepair)
            client.Act(action => action.IsRepairVillageMessageAction = true);
        if (client.UI.IsStarvationInfoUI)
            client.Act(action =>
                action.AddConfirmStarvationMessageAction(client.UI.StartDayInfo.Value.starvingSurvivorId)
            );
        client.RunUntil(() => client.Core.IsDay);
    }
}
