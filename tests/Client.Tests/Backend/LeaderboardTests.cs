/*
 * Puts two players into one competitive season, the test client's own and one who joins from
 * another device over the same line, and checks that the leaderboard page ranks both.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

public sealed class LeaderboardTests
{
    static readonly TemplateId Season = new("json/competitiveSeasons/Season_01");

    [Fact]
    public async Task APageHasTheRowsOfOtherPlayersToo()
    {
        using var game = new ConnectedClient();
        // Pushes the season's end as far out as an int of seconds goes, so that the date of the
        // run can't close it.
        game.Balance.GetCompetitiveSeason(Season)!.endUtcSeconds = int.MaxValue;
        game.Send(new JoinCompetitiveSeasonMessage(game.Client, Season));
        var join = ("JoinCompetitiveSeason", (object)new { competitiveSeasonTemplateId = Season });
        await OtherDevice.LogIn(game.Line.Wire, "bens-device", join);
        // The await may resume on another thread, so the host is made current again before the
        // client goes on.
        game.Host.MakeCurrent();

        List<LeaderboardEntry> rows = [];
        game.Send(
            new GetLeaderboardMessage(
                game.Client,
                new("board"),
                entryCount: 25,
                offset: 0,
                $"TrophiesRating.{Season.value}",
                isSocial: false,
                (_, entries, _, _, _) => rows = entries,
                onFailure: null
            )
        );

        // The player's own row comes once more at the end.
        Assert.Equal([1, 2], rows.SkipLast(1).Select(row => row.rank));
        Assert.Contains(rows[^1].userId, rows.SkipLast(1).Select(row => row.userId));
    }
}
