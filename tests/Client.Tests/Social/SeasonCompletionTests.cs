/*
 * Plays the change from one season to the next. The result of the old season comes first, then its
 * reward is collected and unpacked, and after that the same type of screen returns with the new
 * league.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SeasonCompletionTests
{
    [Fact]
    public void TheNextSeasonShowsOnceTheRewardOfTheLastIsUnpacked()
    {
        using var client = new TestClient(start: new(2025, 5, 5, 0, 0, 0, TimeSpan.Zero)).Loaded();
        var menus = client.Services.MenuService;
        var (oldLeague, newLeague) = (new TemplateId("json/league/League_01"), new TemplateId("json/league/League_02"));
        // The 900 is what the second screen must show as the new rating. The 300 of the first
        // comes from the stats handed to the menu.
        client.Core.PlayerIdEntity!.ReplacePlayerTrophiesRating(1200, 900, 200, 100);
        (client.Meta.LeagueInfoEntity ?? client.Meta.CreateEntity()).ReplaceLeagueInfo(default, newLeague);
        client.Meta.LoadedPlayerEntity!.ReplacePartOfLeague(client.Meta.LeagueInfoEntity!.id);

        menus.OpenCompetitiveSeasonCompletion(
            new()
            {
                stats = new()
                {
                    leagueTemplateId = oldLeague,
                    trophiesRating = new() { trophies = 300 },
                },
            },
            true
        );
        client.Wait(1);

        var result = One<CompetitiveSeasonCompletion>();
        Assert.Equal((oldLeague, 300), (result.OldLeagueTemplateIdViews.Value, result.OldTrophiesRatingViews.Value));
        Assert.Equal(0, result.JoinCompetitiveSeasonScreenViews.TriggerCount);

        result.CollectReward();
        // The server's answer is sent by hand. While the loot menu is open no completion screen
        // may be active, and closing the menu brings the next one.
        client.Send(command => command.AddRewardResponseCommand(new() { loots = [] }));
        menus.OpenLoot_Case_Menu();
        client.Wait(1);
        Assert.Empty(SceneObject.FindAll<CompetitiveSeasonCompletion>());
        menus.CloseLoot_Case_Menu(true);
        client.Wait(1);

        var next = One<CompetitiveSeasonCompletion>();
        Assert.Equal(900, next.NewTrophiesRatingViews.Value);
        // Except leaves the expected texts that are not on screen, so an empty rest means that all
        // three are shown.
        Assert.Empty(new[] { "A new season", "Stone League", "900" }.Except(next.RealTexts()));
    }
}
