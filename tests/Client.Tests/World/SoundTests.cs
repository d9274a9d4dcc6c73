/*
 * Checks which music and sounds the game starts, by playing through a client whose sound device
 * writes down the names. Tests cause an event, let a little time pass and look for the name in
 * that list.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SoundTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// The list keeps growing during a test, so a sound has to be shown absent before its cause if
    /// the later check is to prove anything.
    /// </summary>
    List<string> Played => ((RecordingSoundDevice)client.Host.Options.SoundDevice).Played;

    [Fact]
    public void TheNightDrumsFromTheFirstWaveToTheVictoryAndAGuardIsHeardToGoDown()
    {
        client.StartNight();
        client.StartFight();
        client.Run();
        Assert.Equal("music_evening", Audio.Music.Playing);

        // The fight alone doesn't change the music; the drums wait for the first units to exist.
        client.RunUntil(() => client.Core.GetGroup(CoreMatcher.Unit).count > 0);
        client.Run(2);
        Assert.Equal("music_night", Audio.Music.Playing);

        Assert.DoesNotContain("sfx_survivor_down", Played);
        // The guard goes down through the building that holds his spot, not through a change to
        // himself.
        client.Core.BuildingOf(client.Core.SpotOf(client.Core.GetEntityWithSurvivor(Acting.Odell))!)!.IsDead = true;
        client.Wait(0.2f);
        Assert.Contains("sfx_survivor_down", Played);

        client.WinFight();
        Assert.Equal("music_evening", Audio.Music.Playing);
    }

    [Fact]
    public void ASiteIsHeardWhenWorkBeginsAndItsPlanIsNot()
    {
        client.BuildField(new(23, 22), Acting.Mara);
        client.Wait(1);

        // The whole list of building sounds is compared, so a sound for the plan, or a second one
        // for the site, would fail here.
        Assert.Equal(["sfx_build_place"], Played.Where(sound => sound.StartsWith("sfx_build")));
    }

    [Fact]
    public void NewsPricesAndRefusalsAreHeard()
    {
        client.Meta.ReplaceNewClanChatMessages(1, 0, 0);
        client.Wait(0.2f);
        Assert.Contains("sfx_notice", Played);

        RefusalReason.Tell("NightIsPaused");
        client.Wait(0.2f);
        Assert.Contains("sfx_button_denied", Played);

        client.Services.CurrenciesAndResourcesService.Subtract(new Costs { currency = new() { gold = 1 } });
        client.Wait(0.2f);
        Assert.Contains("sfx_price_paid", Played);
    }

    public void Dispose() => client.Dispose();
}
