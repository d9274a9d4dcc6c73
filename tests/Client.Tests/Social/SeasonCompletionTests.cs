namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SeasonCompletionTests
{
    [Fact]
    public void TheNextSeasonShowsAfterTheRewardOfTheLast()
    {
        using var client = new TestClient(start: new(2025, 5, 5, 0, 0, 0, TimeSpan.Zero)).Loaded();
        var (oldLeague, newLeague) = (new TemplateId("json/league/League_01"), new TemplateId("json/league/League_02"));
        client.Core.PlayerIdEntity!.ReplacePlayerTrophiesRating(120, 900, 0, 0);
        (client.Meta.LeagueInfoEntity ?? client.Meta.CreateEntity()).ReplaceLeagueInfo(default, newLeague);

        client.Services.MenuService.OpenCompetitiveSeasonCompletion(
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

        var menu = One<CompetitiveSeasonCompletion>();
        Assert.Equal((oldLeague, 300), (menu.OldLeagueTemplateIdViews.Value, menu.OldTrophiesRatingViews.Value));
        Assert.Equal(0, menu.JoinCompetitiveSeasonScreenViews.TriggerCount);

        menu.CollectReward();
        menu.RewardResponseCommandAdded(default, new());
        Assert.Equal((newLeague, 120), (menu.NewLeagueTemplateIdViews.Value, menu.NewTrophiesRatingViews.Value));
        Assert.Equal(1, menu.JoinCompetitiveSeasonScreenViews.TriggerCount);
        Assert.Contains("Stone League", menu.RealTexts());
    }
}
