/*
 * Tests the competitive seasons and the leaderboards tied to them. World sets up two adjoining
 * seasons with two rating brackets each and one score board; the tests then move the clock, answer
 * the game's commands with update records as a server would, and look at the season, bracket and
 * row entities. Most expectations rest on one more tick after a wait or an update, because the
 * world reacts to them only while ticking.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class SeasonTests
{
    // The first season ends at the next full minute, 40 s after the start of a test.
    const int Change = (int)TestWorld.StartUtcSeconds + 1;

    static readonly TemplateId first = new("json/competitiveSeasons/First"),
        second = new("json/competitiveSeasons/Second"),
        boardId = new("json/leaderboards/Test");

    [Fact]
    public void ThePlayerMovesOnToTheNextSeasonAndItsBrackets()
    {
        var world = World();
        var meta = world.Meta;
        var sent = new List<string>();
        // Both handlers write to one list, so it shows the order in which leave and join commands
        // appear. They are attached before the first wait so that the first join is caught.
        world.Commands.GetGroup(CommandMatcher.LeaveCompetitiveSeasonCommand).OnEntityAdded += (_, _, _, _) =>
            sent.Add("leave");
        world.Commands.GetGroup(CommandMatcher.JoinCompetitiveSeasonCommand).OnEntityAdded += (_, command, _, _) =>
            sent.Add(command.JoinCompetitiveSeasonCommand.CompetitiveSeasonTemplateId.value);

        // One second in, the join command has gone out. Join then plays the server's answer, with
        // enough trophies for the season's upper bracket, silver.
        Wait(1);
        Join(first);
        Assert.Equal(Season(first), meta.CurrentActiveCompetitiveSeason.Value);
        Assert.Equal(Season(second), meta.NextActiveCompetitiveSeason.Value);
        Assert.Equal("silver", CurrentBracket());
        // That makes 39 seconds, one short of the change, so nothing beyond the first join may
        // have been sent.
        Wait(38);
        Assert.Equal([first.value], sent);

        Wait(1);
        Join(second);

        // The old season must be left before the new one is joined.
        Assert.Equal([first.value, "leave", second.value], sent);
        Assert.Equal(Season(second), meta.CurrentActiveCompetitiveSeason.Value);
        Assert.Equal(Season(second), meta.LatestCompetitiveSeason.Value);
        Assert.Equal(Season(first), meta.PreviousCompetitiveSeason.Value);
        // No third season is set up, so nothing may be announced as next.
        Assert.False(meta.HasNextActiveCompetitiveSeason);
        Assert.Equal("gold", CurrentBracket());
        // Each season has two brackets. Finding two in all means those of the first were cleared
        // away.
        Assert.Equal(2, meta.GetEntities(MetaMatcher.RatingBracket).Length);

        void Wait(int seconds)
        {
            world.Wait(seconds);
            world.Tick();
        }

        void Join(TemplateId season)
        {
            world.Updates.CreateEntity().AddJoinCompetitiveSeasonUpdate(season, default, new() { trophies = 100_000 });
            world.Tick();
        }

        MetaEntityId Season(TemplateId id) => meta.GetEntityWithCompetitiveSeason(id).id;

        // The component stores the id of a bracket's entity, so the name takes a second lookup.
        string CurrentBracket() => meta.GetEntityWithId(meta.CurrentRatingBracket.Value).RatingBracket.Value.value;
    }

    [Fact]
    public void ASeasonsResultHoldsBackTheNextJoinAndTheBoardsFollowTheSeasons()
    {
        var world = World();
        var meta = world.Meta;
        // Two bare entities with nothing but their kind are enough, since the test only watches
        // which of them is active.
        var (league, previous) = (meta.CreateEntity(), meta.CreateEntity());
        (league.IsLeagueLeaderboard, previous.IsPreviousCompetitiveSeasonLeaderboard) = (true, true);
        meta.ReplaceLeague(new("league"));
        world.Wait(1);
        world.Updates.CreateEntity().AddJoinCompetitiveSeasonUpdate(first, default, new());
        world.Tick(2);
        Assert.Equal((true, false), (league.IsLeaderboardItemActive, previous.IsLeaderboardItemActive));
        Assert.Equal(meta.LeagueEntity!.id, world.Account.PartOfLeague.LeagueMetaEntityId);

        // The counter is attached after the first join, so it counts only joins that come later.
        var joins = 0;
        world.Commands.GetGroup(CommandMatcher.JoinCompetitiveSeasonCommand).OnEntityAdded += (_, _, _, _) => joins++;
        // The result arrives before the wait and nothing ever takes it away, so it is still
        // pending when the season changes and must keep any join from being sent.
        world.Updates.CreateEntity().AddCompetitiveSeasonEndUpdate(new() { competitiveSeasonTemplateId = first });
        // This passes the end of both seasons, the second ending at Change + 1000, so the board of
        // the previous season takes over from the league's.
        world.Wait(2000);
        world.Tick(2);

        Assert.Equal((0, first), (joins, meta.PendingCompletedCompetitiveSeason.competitiveSeasonTemplateId));
        Assert.Equal((false, true), (league.IsLeaderboardItemActive, previous.IsLeaderboardItemActive));
    }

    [Fact]
    public void TrophiesFollowThePowerRating()
    {
        // The two bonuses add up to the 7.5 by which the trophies must exceed the power rating.
        var village = new SmallVillage(
            (player, _) => player.trophiesRating = new() { activityBonus = 5.5f, pvpBonus = 2 }
        );
        // The rating needs some ticks to settle before it can serve as the starting value.
        village.World.Tick(5);
        var before = village.World.Player.PlayerTrophiesRating.PowerRating;

        village.Add("Tower_00", 24, 21);
        village.World.Tick(5);

        var rating = village.World.Player.PlayerTrophiesRating;
        Assert.True(rating.PowerRating > before);
        Assert.Equal(rating.PowerRating + 7.5f, rating.Trophies);
    }

    [Fact]
    public void WantedRowsAreFetchedOnePageAtATime()
    {
        var world = World();
        var board = world.Meta.GetEntityWithLeaderboardItem(boardId);
        var (top, low) = (world.Meta.CreateEntity(), world.Meta.CreateEntity());
        // Ranks 1 and 57 are too far apart for one page of 50. The lower rank is asked for first,
        // from offset 0.
        top.AddRequestedLeaderboardEntry(board.id, 1);
        low.AddRequestedLeaderboardEntry(board.id, 57);
        world.Tick();
        Assert.Equal((0, 50), Page(board));

        // The row for rank 1 takes over the entity that asked for it, so whoever holds that entity
        // sees the content appear.
        Assert.Same(top, AddRow(world, board, "ann", rank: 1, trophies: 10));
        // Removing the request stands for the page having been answered. The next tick then looks
        // for what is still missing: rank 57, which is offset 56.
        world.Services.LeaderboardService.RemoveLeaderboardUpdateRequest(board);
        world.Tick();
        Assert.Equal((56, 50), Page(board));

        // A rank that nobody has any more isn't asked for again and again.
        board.ReplaceLeaderboardTotalEntryCount(56);
        world.Services.LeaderboardService.RemoveLeaderboardUpdateRequest(board);
        world.Tick();
        Assert.False(board.IsLeaderboardUpdateRequested);

        // Once nobody asks for them, the entity that got a row lives on, while the one still empty
        // is removed.
        top.RemoveRequestedLeaderboardEntry();
        low.RemoveRequestedLeaderboardEntry();
        world.Tick();
        Assert.Equal((true, false), (top.isEnabled, low.isEnabled));
    }

    [Fact]
    public void ASearchReplacesTheRowsWithThePlayersFound()
    {
        var world = World();
        var board = world.Meta.GetEntityWithLeaderboardItem(boardId);
        // Ranks start at 1 while the index starts at 0. The players are added in rank order: x, c,
        // d, a.
        foreach (var (index, (name, trophies)) in new[] { ("x", 900), ("c", 700), ("d", 500), ("a", 500) }.Index())
            AddRow(world, board, name, index + 1, trophies);

        world.Send(command => command.AddSearchPlayerCommand(board.id, "?", 20, 10));
        world.Tick();
        Assert.Equal((20, 10), Page(board));
        var answer = world.Updates.CreateEntity();
        // The answer holds an unknown name and a twice. Both extras must be dropped, and so must
        // x, which has the most trophies but was not found.
        answer.AddSearchPlayerUpdate(40, ["a", "unknown", "c", "d", "a"]);
        world.Tick(5);

        var players = world
            .Meta.GetEntitiesWithLeaderboardEntry(board.id)
            .OrderBy(row => row.LeaderboardEntry.Rank)
            .Select(row => world.Meta.GetEntityWithId(row.LeaderboardEntry.ContentEntityId).PublicPlayerInfo);
        // With 700 trophies c leads. The other two tie at 500, and a now comes before d although
        // it ranked below it earlier.
        Assert.Equal(["c", "a", "d"], players.Select(player => player.displayName));
        // The answer brings only names, so the online mark must come from what the earlier rows
        // stored about each player.
        Assert.All(players, player => Assert.True(player.isOnline));
        Assert.False(board.IsLeaderboardUpdateRequested);

        // A record outlives the ticks of a frame, but not for ever.
        Assert.True(answer.isEnabled);
        // A full second's worth of ticks is needed before the record goes; the five above were not
        // enough.
        world.Tick(DunmarrowSimulation.TicksPerSecond);
        Assert.False(answer.isEnabled);
    }

    /// <summary>
    /// Reads the open request, so it may be called only while the board has one.
    /// </summary>
    static (int Offset, int Count) Page(MetaEntity board) =>
        (board.ScoreLeaderboardUpdateRequest.Offset, board.ScoreLeaderboardUpdateRequest.Count);

    /// <summary>
    /// The name doubles as the user id, which is why a search answer made of plain names can find
    /// these players again.
    /// </summary>
    static MetaEntity AddRow(TestWorld world, MetaEntity board, string name, int rank, float trophies) =>
        world.Services.LeaderboardEntryFactory.CreateScoreLeaderboardEntry(
            world.Meta,
            board.id,
            new()
            {
                userId = name,
                userName = name,
                rank = rank,
                trophies = trophies,
                isOnline = true,
            },
            world.Services.PublicPlayerService
        );

    static TestWorld World()
    {
        var balance = TestWorld.BalanceWith(
            Season(first, 0, Change, "bronze", "silver"),
            Season(second, Change, Change + 1000, "silver", "gold"),
            new LeaderboardBalanceData
            {
                id = boardId.value,
                balanceValues = new()
                {
                    type = LeaderboardType.Score,
                    entryCount = 50,
                    leaderboardConfig = new() { shortCode = LeaderboardService.TrophiesShortCode },
                },
            }
        );
        // The documents alone are not enough: the seasons and the board must also be named in
        // these lists.
        balance.GetCompetitiveSeasonSetups().competitiveSeasonTemplateIds = [first, second];
        balance.GetLeaderboardSetups().leaderboards = [boardId];
        return TestWorld.Loaded((player, _) => player.claimedDisplayName = true, balance: balance);
    }

    /// <summary>
    /// The upper bracket begins at a value of 1, so any real number of trophies lands there. The
    /// bracket values, names and last list have two entries each and must stay the same length.
    /// </summary>
    static CompetitiveSeasonBalanceData Season(TemplateId id, int start, int end, string low, string high) =>
        new()
        {
            id = id.value,
            balanceValues = new(
                start,
                end,
                [new(), new() { value = 1 }],
                [new(low), new(high)],
                [],
                [default, default]
            ),
        };
}
