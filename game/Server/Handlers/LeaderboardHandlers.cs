/*
 * Answers calls for ranked lists, either from the season_score table or from the members of one
 * league. The two season calls share AddPage, which checks the board's code, reads one page and
 * the caller's own row, and then adds a profile for the players it names. The league call ranks
 * its members by their position in the list that Standing gives. Offsets below zero count as zero,
 * and SizeOf bounds the page size for both kinds.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Pages of ranked players. Each costs the same, however many there are.</summary>
static class LeaderboardHandlers
{
    public static readonly CallFamily Calls = new()
    {
        { GetLeaderboard, CallTraits.ReadOnly },
        { GetCompetitiveSeasonLeaderboard, CallTraits.ReadOnly },
        { GetLeagueInfoLeaderboard, CallTraits.ReadOnly },
    };

    const int MaxPageSize = 100;

    public static void GetLeaderboard(CallContext call) => AddPage(call);

    public static void GetCompetitiveSeasonLeaderboard(CallContext call) => AddPage(call);

    public static void GetLeagueInfoLeaderboard(CallContext call)
    {
        var (id, offset) = (call.Request.Get<LeagueId>("leagueId"), Math.Max(call.Request.Get<int>("offset"), 0));
        var members = Standing.MembersOf(call, id);
        // Index runs before Skip, so ranks count from the top of the league: with an offset of 20
        // the first profile has rank 21. All members are listed in playerIds, but only those on
        // the page get a profile.
        call.Reply.Add(
            new GetLeagueInfoResponse
            {
                league = new()
                {
                    leagueId = id,
                    leagueTemplateId = Standing.TemplateOf(id),
                    playerIds = [.. members],
                },
                publicPlayerInfos = members
                    .Index()
                    .Skip(offset)
                    .Take(SizeOf(call.Request.Get<int>("limit")))
                    .ToDictionary(
                        member => member.Item,
                        member =>
                            Profiles.Ranked(call, call.Server.Players.Look(member.Item)!, id, rank: member.Index + 1)
                    ),
                totalEntryCount = members.Count,
            }
        );
    }

    /// <summary>The board's code ends in the season whose scores it shows, as they stand or as they stood at its end.</summary>
    static void AddPage(CallContext call)
    {
        Refuse.Unless(!call.Request.Flag("social"), Refusal.NotSocial, "NOTSOCIAL");
        // The split makes at most two parts, so any further dots stay in the season's id. A code
        // without a dot gives one part, fails the pattern below and is refused.
        var code = call.Request.Get<string>("leaderboardShortCode").Split('.', 2);
        Refuse.Unless(
            code is [LeaderboardService.TrophiesShortCode, var id]
                && call.Balance.TryGetCompetitiveSeason(new(id)) is not null,
            Refusal.InvalidLeaderboard,
            "INVALID"
        );

        var (season, offset) = (code[1], Math.Max(call.Request.Get<int>("offset"), 0));
        // The player's id breaks ties in trophies. Without it, equal scores could change places
        // between two queries and show up on two pages or on none. FindOwnRow compares by the same
        // pair, so both must change together.
        var page = call.Server.Database.All(
            """
            SELECT player, trophies FROM season_score WHERE season = $1
            ORDER BY trophies DESC, player DESC LIMIT $2 OFFSET $3
            """,
            row => (Id: new PlayerId(row.GetString(0)), Trophies: row.GetFloat(1)),
            season,
            SizeOf(call.Request.Get<int>("entryCount")),
            offset
        );
        var total = (int)call.Server.Database.Number("SELECT count(*) FROM season_score WHERE season = $1", season);
        // The rank comes from counting the rows strictly ahead, by trophies and then by id. With 3
        // ahead among 40 the rank is 4 and the percentage 0.1.
        var own = FindOwnRow(call, season, total);
        var scores = page.ToDictionary(row => row.Id, row => row.Trophies);
        // The caller gets a profile even when his row is on another page. If he is on this one,
        // the entry is just overwritten.
        if (own is not null)
            scores[call.PlayerId] = own.trophies;

        call.Reply.AddTopLevel(
            "leaderboardData",
            page.Select((row, index) => new LeaderboardEntry { rank = offset + index + 1, userId = row.Id.value })
        );
        call.Reply.Add(
            new LeaderboardDataResponse
            {
                totalEntryCount = total,
                playerScoreInfo = own,
                playerDatas = scores.ToDictionary(
                    score => score.Key.value,
                    score =>
                    {
                        var player = Profiles.Ranked(call, call.Server.Players.Look(score.Key)!, LeagueId.Empty, 0);
                        // A page shows the season's score, since the player's trophies may have changed after it.
                        player.trophies = score.Value;
                        return player;
                    }
                ),
            }
        );
    }

    /// <summary>The caller's own row; null when he didn't take part in that season.</summary>
    static LeaderboardPlayerEntry? FindOwnRow(CallContext call, string season, int total) =>
        call.Server.Database.First(
            """
            SELECT trophies, (
                SELECT count(*) FROM season_score WHERE season = $1 AND (trophies, player) > (own.trophies, own.player)
            ) FROM season_score own WHERE season = $1 AND player = $2
            """,
            row => new LeaderboardPlayerEntry
            {
                userId = call.PlayerId.value,
                trophies = row.GetFloat(0),
                rank = row.GetInt32(1) + 1,
                rankPercentage = (row.GetInt32(1) + 1f) / total,
            },
            season,
            call.PlayerId.value
        );

    /// <summary>
    /// Zero or less gives an empty page, and 500 gives 100.
    /// </summary>
    static int SizeOf(int wanted) => Math.Clamp(wanted, 0, MaxPageSize);
}
