/*
 * Checks the two retry buttons of the game-over menu, one that may cost gold and one that shows a
 * film first. Each test sets the advertisement mode before Loaded, starts a night and calls Lose,
 * which ends with the menu open. It then taps a button and compares day, defeat and gold. Where
 * the film's outcome matters, a TestFilms replaces the client's advertisement service before the
 * tap.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class FilmRetryTests
{
    const string Retry = "GameOverMenu.Panel_Resize.Retry_Button.button";
    const string Film = "GameOverMenu.Panel_Resize.Retry_Ad_Button.button";

    [Theory]
    [InlineData(Retry, 5)]
    [InlineData(Film, 0)]
    public void ASecondRetryCostsGoldUnlessAFilmIsWatched(string button, int price)
    {
        using var client = new TestClient();
        client.Main.serviceConfiguration.advertisement = ServiceConfiguration.Advertisement.Mediation;
        client.Loaded().StartNight();
        Lose(client);
        // Uses up the first retry before the gold is noted, so that the price measured below is
        // that of the second.
        client.Play($"tap {Retry}\nwait 3s");
        // The retry led back to day, so the same night has to be prepared and started again before
        // it can be lost again.
        client.Act(action => action.AddNightPreparationAction(client.Tonight));
        client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        Lose(client);
        client.UI.IsRetryNightAdWatchAvailable = true; // as after a night that was won in between
        var gold = client.Owned.currency.gold;

        client.Play($"tap {button}\nwait 4s");

        Assert.Equal((true, false), (client.Core.IsDay, client.UI.IsGameOverMenu));
        Assert.Equal(gold - price, client.Owned.currency.gold);
        // Tuple elements are evaluated from left to right, so the gold too is read after the
        // restart, which shows that both values were saved.
        Assert.Equal((2, gold - price), (client.Restart().Core.NightRetryCount.Value, client.Owned.currency.gold));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFilmThatIsNotWatchedToItsEndRetriesNothing(bool reportsFailure)
    {
        using var client = new TestClient();
        client.Main.serviceConfiguration.advertisement = ServiceConfiguration.Advertisement.Mediation;
        client.Loaded().StartNight();
        // False reports a film that was broken off, while null stands for one without such a
        // report; neither may retry the night.
        var films = new TestFilms(isWatched: reportsFailure ? false : null);
        client.Services.Advertisement = films;
        Lose(client);
        client.UI.IsRetryNightAdWatchAvailable = true;
        var gold = client.Owned.currency.gold;

        client.Play($"tap {Film}\nwait 4s");

        Assert.Equal(1, films.Shown);
        Assert.Equal((true, true, gold), (client.Core.HasDefeat, client.UI.IsGameOverMenu, client.Owned.currency.gold));
        // The failed film must leave the menu usable, so the plain retry still has to work.
        client.Play($"tap {Retry}\nwait 3s");
        Assert.True(client.Core.IsDay);
    }

    [Fact]
    public void WhoAcceptsTheDefeatWhileTheFilmIsAskedForGetsOneAnswerAndNoReload()
    {
        using var client = new TestClient();
        client.Main.serviceConfiguration.advertisement = ServiceConfiguration.Advertisement.Mediation;
        client.Loaded().StartNight();
        client.Services.Advertisement = new TestFilms(isWatched: true);
        Lose(client);

        // No wait stands between the two taps, so the defeat is accepted while the film's answer
        // is still due.
        client.Play($"tap {Film}\ntap GameOverMenu.Panel_Resize.Accept_Button.button\nwait 4s");

        Assert.DoesNotContain(client.Host.Log.Entries, entry => entry.Message.Contains("ReloadingApp"));
    }

    [Fact]
    public void AFilmIsOfferedOnlyWithAServiceAndGrantedIfThatHasNoneReady()
    {
        using var client = new TestClient();
        client.Main.serviceConfiguration.advertisement = ServiceConfiguration.Advertisement.Mediation;
        client.Loaded().StartNight();
        var films = new TestFilms(isWatched: false, isReady: false);
        client.Services.Advertisement = films;
        Lose(client);

        client.Play($"tap {Film}\nwait 4s");
        // No film was shown, yet it is day: the retry is granted when the service has none ready.
        Assert.Equal((0, true), (films.Shown, client.Core.IsDay));

        // The next start is that of a plain desktop.
        client.Restart().Act(action => action.AddNightPreparationAction(client.Tonight));
        client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        // With the flag raised, the missing advertisement service is what keeps the button away.
        client.UI.IsRetryNightAdWatchAvailable = true;
        Lose(client);
        Assert.False(client.Shows(Film));
    }

    /// <summary>
    /// Needs a night whose fight has not begun. Waiting for the plain retry button makes sure that
    /// the menu is there before a caller taps anything in it.
    /// </summary>
    static void Lose(TestClient client)
    {
        client.StartFight();
        client.LoseFight();
        client.Play($"wait {Retry}\nwait 0.5s");
    }
}
