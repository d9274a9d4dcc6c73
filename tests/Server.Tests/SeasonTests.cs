/*
 * Takes players through nights, days and weeks on a server whose clock begins at a fixed Tuesday,
 * midnight UTC, and checks what the calendar then gives or takes away. Start opens the server, Win
 * fights nights half an hour apart, and Later skips whole days; the last two also log in again,
 * since a token doesn't last that long. Seasons, challenges and events depend on the day reached,
 * so the number and order of days and wins in a test can't be changed freely.
 */
using System.Text.Json.Nodes;
using Microsoft.Extensions.Time.Testing;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>Leaderboards, the reward of a season and of its days, the limited challenge and the events.</summary>
public sealed class SeasonTests
{
    const int Day = UtcTimeService.SecondsPerDay;

    /// <summary>
    /// Days are counted from here: three later is Friday, four is Saturday, when an event runs, and
    /// six is Monday, when it is over.
    /// </summary>
    static readonly DateTimeOffset Tuesday = new(2025, 4, 15, 0, 0, 0, TimeSpan.Zero);

    static readonly TemplateId First = new("json/competitiveSeasons/Season_01");
    static readonly Call Join = new("JoinCompetitiveSeason", new { competitiveSeasonTemplateId = First });

    [Fact]
    public async Task APageRanksThePlayersAndAddsTheCallersOwnRow()
    {
        await using var server = await Start();
        await server.Send(Join);
        foreach (var (index, name) in new[] { "bea", "cy" }.Index())
        {
            await server.LogIn($"the-device-of-{name}");
            // Bea gets 100 and cy 200, while the caller gets nothing, so the order is cy, bea,
            // caller.
            await server.Edit((player, _) => player.trophiesRating.activityBonus = 100 * (index + 1));
            await server.Send(Join);
        }
        await server.LogIn();

        var answer = await server.Send(Board($"TrophiesRating.{First.value}", offset: 1, count: 1));

        // Offset 1 skips cy and count 1 leaves only bea's row, of rank 2. The caller is third of
        // three and comes separately, yet the player data must cover both.
        var (row, page) = (
            JsonNode.Parse(answer.Text)!["leaderboardData"]!.AsArray().Single()!,
            answer.Get<LeaderboardDataResponse>()
        );
        Assert.Equal((2, 3), ((int)row["rank"]!, page.totalEntryCount));
        Assert.Equal((3, 1), (page.playerScoreInfo!.rank, page.playerScoreInfo.rankPercentage));
        Assert.Equal(
            [(string)row["userId"]!, page.playerScoreInfo.userId],
            page.playerDatas.Values.OrderByDescending(player => player.trophies).Select(player => player.playerId.value)
        );
    }

    [Fact]
    public async Task OneMoreDayFollowsTheLastNightAndStays()
    {
        var days = TestWorld.ReadBalance().GetDays().days;
        await using var server = await Start(StandAtLastNight);

        // The last night has index Count - 1, and winning it sets the number to Count, for which
        // the list has no entry. Weather and season must then still be those of the last entry.
        await Win(server, 1);
        await AssertIsOver();

        // Any night can be fought again, and the village goes on.
        await Win(server, 1, night: 2);
        await AssertIsOver();

        // This is how games were saved while the date stayed at the last night.
        await server.Edit(StandAtLastNight);
        // No night is fought here: logging in alone has to move the old state one day on.
        await server.LogIn();
        await AssertIsOver();

        void StandAtLastNight(PlayerConfig player, VillageConfig village) =>
            player.longestStreak.day = village.day!.number = days.Count - 1;

        async Task AssertIsOver()
        {
            var (player, village, _) = await server.Load();
            var profile = await server.Send(new Call("GetPlayerProfile", new { requestedPlayerId = player._id }));
            Assert.Equal(
                (days.Count, days.Count),
                (village.day!.number, profile.Get<GetPlayerProfileResponse>().publicPlayerInfo.longestStreak)
            );
            Assert.Equal((days[^1].dayWeather, days[^1].season), (village.day.weather, village.day.season));
        }
    }

    [Theory]
    [InlineData("TrophiesRating.json/competitiveSeasons/Nowhere", false, "leaderboardShortCode")]
    [InlineData("Clans", false, "leaderboardShortCode")]
    [InlineData("TrophiesRating.json/competitiveSeasons/Season_01", true, "currentUser")]
    public async Task AClientIsToldWhyThereIsNoSuchBoard(string code, bool isSocial, string error)
    {
        await using var server = await Start();

        // An unknown season and an unknown kind of board are both blamed on the code. The third
        // case names a season that exists, so the social flag is what makes it fail.
        Assert.Equal(error, (await server.Try(Board(code, 0, 10, isSocial))).Error);
    }

    [Fact]
    public async Task ASeasonThatEndedWhileThePlayerWasAwayPaysOnceAndMakesWayForTheNext()
    {
        await using var server = await Start(
            (player, _) => (player.claimedDisplayName, player.trophiesRating.activityBonus) = (true, 3000)
        );
        await server.Send(Join);
        await Later(server, 30);

        // Loaded before the reward is collected: by now the season must have moved from active to
        // pending and the bonus must be back at 0, without any help from the collecting call.
        var result = (await server.Load()).Player;
        var collect = new Call("CollectRewardAndTryJoinNextCompetitiveSeason");
        var answer = await server.Send(collect);

        var stats = result.pendingCompletedCompetitiveSeason!.stats;
        Assert.Equal((1, 1, "json/league/League_05"), (stats.rank, stats.totalEntries, stats.leagueTemplateId.value));
        Assert.Equal((null, 0), (result.activeCompetitiveSeason, result.trophiesRating.activityBonus));
        Assert.Equal("json/rewards/Reward_Season_5", Assert.Single(answer.Get<RewardResponse>().loots).id);
        Assert.Equal(
            "json/competitiveSeasons/Season_02",
            answer.Get<JoinCompetitiveSeasonResponse>().competitiveSeasonTemplateId.value
        );
        Assert.Empty((await server.Send(collect)).Types);
    }

    [Fact]
    public async Task ThreeWinsInOneDayEarnTheRewardOfTheDay()
    {
        await using var server = await Start();
        var claim = new Call("ClaimDailyCompetitiveSeasonReward");
        await Win(server, 1);
        await server.Send(Join);
        await Win(server, 1);
        Assert.Equal("NotFinished", (await server.Try(claim)).Error);

        await Later(server, 1);
        // Together with yesterday's last win this makes three since joining, but only wins of the
        // same day count, so one more is needed.
        await Win(server, 2);
        Assert.Equal("NotFinished", (await server.Try(claim)).Error);
        await Win(server, 1);
        Assert.NotEmpty((await server.Send(claim)).Get<RewardResponse>().loots);
        // Three further wins, six in the day, earn no second reward, and none is left over for
        // tomorrow either.
        await Win(server, 3);
        Assert.Equal("NotFinished", (await server.Try(claim)).Error);

        await Later(server, 1);
        Assert.Equal("NotFinished", (await server.Try(claim)).Error);

        // What was earned waits for the player, and doesn't take the place of the next day's reward.
        await Win(server, 3);
        await Later(server, 2);
        await server.Send(claim);
        Assert.Equal("NotFinished", (await server.Try(claim)).Error);
        await Win(server, 3);
        await server.Send(claim);
    }

    [Fact]
    public async Task EachRewardOfAChallengeIsTakenOnceAndTheNextWeekBeginsAnew()
    {
        await using var server = await Start();
        Assert.Equal("NotFinished", (await server.Try(Collect(0, LimitedChallengeGoldpassFlag.Normal))).Error);
        await Win(server, 1);

        (int Step, LimitedChallengeGoldpassFlag Part, string? Error)[] wishes =
        [
            (0, LimitedChallengeGoldpassFlag.None, "NotAllowed"),
            (0, LimitedChallengeGoldpassFlag.Both, "NotAllowed"), // without the gold pass
            (0, LimitedChallengeGoldpassFlag.Normal, null),
            (0, LimitedChallengeGoldpassFlag.Normal, "NotAllowed"),
            (1, LimitedChallengeGoldpassFlag.Normal, "NotFinished"),
            (10, LimitedChallengeGoldpassFlag.Normal, "BadRequest"),
            (-1, LimitedChallengeGoldpassFlag.Normal, "BadRequest"),
        ];
        // The order matters: asking for both parts fails without taking the normal one, which is
        // then given once and refused the second time. One win reaches step 0 but not step 1, and
        // 10 and -1 lie outside the rewards.
        foreach (var (step, part, error) in wishes)
            Assert.Equal(error, (await server.Try(Collect(step, part))).Error);

        server.Pushes.Clear();
        await Later(server, 7);
        await server.Send(new Call("GetLatestMailTimestamp"));
        var next = Json.Deserialize<LimitedChallengeChangedMessage>(
            Assert.Single(server.Pushes, push => push.Type == nameof(LimitedChallengeChangedMessage)).Content
        );
        Assert.Equal(0, next.limitedChallenge.score);
        Assert.DoesNotContain(LimitedChallengeGoldpassFlag.Normal, next.limitedChallenge.collectedRewards);
    }

    [Theory]
    [InlineData(21)]
    [InlineData(-21)]
    public async Task AChallengeOutlivesAWrongClock(int daysOff)
    {
        await using var server = await Start();
        await Win(server, 1);
        var before = await Progress();

        // AdjustTime can also set the clock back, which Advance refuses. Three weeks either way
        // lead to a challenge of another week, with a score of 0.
        server.Clock.AdjustTime(server.Clock.GetUtcNow().AddDays(daysOff));
        Assert.Equal(0, (await Progress()).score);
        server.Clock.AdjustTime(server.Clock.GetUtcNow().AddDays(-daysOff));

        // Without a score above 0 the comparison would also hold for progress that had been lost.
        Assert.True(before.score > 0);
        Assert.Equivalent(before, await Progress());

        async Task<LimitedChallengeClientConfig> Progress()
        {
            // The clock may have jumped, so a new login comes first. The running challenge is told
            // only at the first look after RequestAccount, so that call is needed each time too.
            await server.LogIn();
            await server.Send(new Call("RequestAccount"));
            return (await server.Send(new Call("GetLatestMailTimestamp")))
                .Get<CurrentActiveLimitedChallengeResponse>()
                .limitedChallenge;
        }
    }

    [Fact]
    public async Task AClientThatHasLoadedIsToldOfWhatRunsAndLaterOfWhatBegins()
    {
        await using var server = await Start();
        var look = new Call("GetLatestMailTimestamp");
        await server.Send(new Call("RequestAccount"));
        Assert.Equal(
            ["CurrentActiveLimitedChallengeResponse", "ScheduledEventsResponse", "GetLatestMailTimestampResponse"],
            (await server.Send(look)).Types
        );
        Assert.Single((await server.Send(look)).Types);
        await Win(server, 1);

        server.Pushes.Clear();
        await Later(server, 4);
        await server.Send(look);
        // Intersect keeps the order of the pushes but drops repeats and other types. The check is
        // that these three came in this order, not that they came alone or only once.
        Assert.Equal(
            ["LimitedEventChangedMessage", "ScheduledEventsResponse", "BackendPopupMessage"],
            server
                .Pushes.Select(push => push.Type)
                .Intersect(["LimitedEventChangedMessage", "ScheduledEventsResponse", "BackendPopupMessage"])
        );

        await server.Send(new Call("RequestAccount"));
        Assert.Contains("CurrentActiveLimitedEventResponse", (await server.Send(look)).Types);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(4, 2)]
    [InlineData(6, 1)]
    public async Task AnEventsDocumentsHoldOnTheServerTooAndOnlyWhileItRuns(int day, int finds)
    {
        var clock = new FakeTimeProvider(Tuesday.AddDays(day));
        await using var server = GameServer.Open(
            new() { DataFile = GameServerSettings.InMemory, Seed = 1 },
            new(ContentFolder.Balance),
            clock
        );
        var token = (await server.Login(Identity.Device(TestServer.DeviceId), create: true)).Token;

        clock.Advance(TimeSpan.FromHours(1));

        Answer? answer = null;
        // Each call gets an id of its own, here d_0 and d_1. Only the last answer is kept, the one
        // to FinishNight, which carries the loot.
        foreach (var (index, call) in new[] { StartNight(), FinishNight(new() { won = true }) }.Index())
            answer = new(await server.Call(token, call.Id, call.Payload($"d_{index}")));

        var loots = answer!.Get<RewardResponse>().loots;
        Assert.Equal(finds, loots.Single(loot => loot.id == "json/rewards/Reward_Night_1").rewardBags.Length);
    }

    static Task<TestServer> Start(Action<PlayerConfig, VillageConfig>? change = null) =>
        TestServer.Start(change, new(Tuesday));

    static async Task Later(TestServer server, int days)
    {
        // A token is refused after two hours, so a jump of a day needs a login. The product is an
        // int of seconds: 30 days are 2592000.
        server.Wait(days * Day);
        await server.LogIn();
    }

    /// <summary>Wins nights one after the other, within a few hours.</summary>
    /// <param name="night">Its index, if it isn't the one of the day.</param>
    static async Task Win(TestServer server, int nights, int? night = null)
    {
        for (; nights > 0; nights--)
        {
            // Six nights take three hours, so the wins that a test wants in one day stay within
            // it.
            server.Wait(1800);
            await server.LogIn();
            await server.Edit((_, village) => (village.resource.food, village.resource.ammo) = (200, 200));
            var day = (await server.Load()).Village.day!;
            // Start, finish and the next morning have to go in this order. Without a given night
            // the index is the number of the day just loaded; 0 counts as given, since only null
            // falls back.
            await server.Send(
                StartNight(Evening.AddSeconds(day.gameTimeOffset), nightIndex: night ?? day.number),
                FinishNight(new() { won = true }),
                BeginDay(server.Clock.GetUtcNow().ToUnixTimeSeconds())
            );
        }
    }

    static Call Board(string code, int offset, int count, bool isSocial = false) =>
        new(
            "GetLeaderboard",
            new
            {
                offset,
                entryCount = count,
                leaderboardShortCode = code,
                social = isSocial,
            }
        );

    /// <summary>
    /// The parameter names become the names in the payload, so renaming one here changes what the
    /// server receives.
    /// </summary>
    static Call Collect(int rewardIndex, LimitedChallengeGoldpassFlag collectFlags) =>
        new("CollectLimitedChallengeReward", new { rewardIndex, collectFlags });
}
