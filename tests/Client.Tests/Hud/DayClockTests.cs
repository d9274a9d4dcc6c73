/*
 * Checks that the clock of the day stands still while the player reads or looks at a night's
 * result. The time passed is taken as the UTC time minus the saved start of the day, so a pause
 * shows as a start that has moved later. Both tests end by restarting and comparing that start
 * with what was saved.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DayClockTests : IDisposable
{
    const int ReadingSeconds = 60;

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    int SecondsIntoTheDay => (int)client.Services.UtcTimeService.NowInSeconds - client.Core.DayStartUtcSeconds.Value;

    [Theory]
    [InlineData("", "")] // nothing to read, but a restart
    [InlineData("open DynamicTutorialMenu", "close DynamicTutorialMenu")]
    [InlineData("open DynamicTutorialMenu", "")]
    [InlineData("open Rank_Menu", "close Rank_Menu")]
    [InlineData("open Mission_Completed", "close Mission_Completed")]
    [InlineData("talk", "tap Tutorial_Guide.button")]
    [InlineData("talk", "")]
    public void WhatThePlayerReadsCostsHimNoTimeOfTheDay(string opening, string closing)
    {
        // Each skip halves the rest, so four of them leave a sixteenth of it. That is less than
        // the reading lasts, so a clock that ran on would reach the evening.
        for (var skips = 0; skips < 4; skips++)
            client.SkipHalfOfWhatIsLeft();
        if (opening == "talk")
            client.UI.CreateEntity().AddTutorialGuide("Hint_None", "");
        else
            client.Play(opening);
        client.Wait(1);
        var (hour, before) = (client.Now, SecondsIntoTheDay);

        client.Wait(ReadingSeconds);
        if (opening != "")
            Assert.Equal(hour, client.Now);
        // Without a closing deed the player quits while still reading, and the pause has to
        // survive that too.
        if (closing == "")
            client.Restart();
        else
            client.Play(closing);
        client.Wait(1);

        // Three seconds are allowed for the steps around the reading. In the row without reading
        // the full 60 count, so there the clock must have moved by 60 to 63.
        Assert.InRange(SecondsIntoTheDay - before - (opening == "" ? ReadingSeconds : 0), 0, 3);
        // He read for longer than the day would have lasted.
        Assert.Equal(opening == "", client.Core.EveningEntity is not null);
        AssertTheServerSaysTheSame();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheDayBeginsWhenThePlayerHasSeenTheNightsResult(bool restarts)
    {
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.Wait(ReadingSeconds);

        if (restarts)
            client.Restart();
        else
            client.LeaveNightResult();
        client.RunUntil(() => client.Core.IsDay);

        // The minute spent on the result must not be part of the new day, whichever way the player
        // leaves it.
        Assert.InRange(SecondsIntoTheDay, 0, 3);
        AssertTheServerSaysTheSame();
    }

    void AssertTheServerSaysTheSame()
    {
        // The start is read before the restart, which loads it anew.
        var start = client.Core.DayStartUtcSeconds.Value;
        Assert.Equal(start, client.Restart().Core.DayStartUtcSeconds.Value);
    }
}
