/*
 * Plays raids between two players on one test server and checks loot, trophies, revenge, expiry
 * and the refusal of impossible reports. A raid runs through Search, Attack and Report in this
 * order, and Home leaves it early. Only one player is connected at a time: Send, Edit and Load
 * concern whoever logged in last, and LeaveFor switches between them. StartWithBea prepares both
 * and ends with Ann connected and Bea away for long enough to be attacked. Many tests then move
 * the clock, since shields, revenge and letters depend on it.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>Ann raids Bea, who is away, or a village that nobody lives in.</summary>
public sealed class RaidTests
{
    const string BeasDevice = "beas-device";
    /// <summary>
    /// The number of walkers that Arm gives, and so the most that a report can count as sent out.
    /// </summary>
    const int Army = 5;
    /// <summary>
    /// The space left in Ann's storage, which caps the wood that she can carry home, however much
    /// Bea has.
    /// </summary>
    const int RoomForWood = 3;

    static readonly TemplateId Walker = new("json/units/Unit_Zombie_Default");
    static readonly RaidBalanceValues Values = TestWorld.ReadBalance().GetRaid();
    static readonly SubUnitTypes Walkers = TestWorld.ReadBalance().GetUnit(Walker).subUnitType;

    /// <summary>
    /// Paid with the resources of a raid, while Next is paid with gold.
    /// </summary>
    static readonly Call Search = new("FindMatch", new { reroll = 0, buyResources = 0 });
    static readonly Call Next = new("FindMatch", new { reroll = 1, buyResources = 0 });
    static readonly Call Attack = new("StartPendingRaid");
    static readonly Call Home = new("RequestMainVillage");

    [Fact]
    public async Task OneLosesWhatTheOtherGainsAndMayTakeRevengeOnce()
    {
        // Ann's state is read before the search, so that the cost of the raid shows in the
        // comparison further down.
        await using var server = await StartWithBea();
        var ann = await server.Load();
        var found = (await server.Send(Search)).Get<PrepareRaidResponse>();
        Assert.Equal(("Bea", false), (await NameOf(found.village.ownerPlayerId), found.isShadowVillage));

        await server.Send(Attack);
        // Bea logs in while the raid is running and is told of it. Her state is read now, before
        // the report takes anything.
        Assert.NotNull((await server.LogIn(BeasDevice)).Content("AuthenticationSuccessResponse")["raid"]);
        var bea = await server.Load();
        await LeaveFor(server, TestServer.DeviceId);

        // Claims 99 walkers where Ann has 5. The result must count 5.
        var report = await server.Send(Report(found.village, spawned: 99));
        var (raidId, summary) = Assert.Single(report.Community.raidSummarys!);
        var (loot, trophies) = (summary.result.reward, summary.result.attackerTrophiesResult);
        Assert.Equal(
            (3, Army),
            (summary.result.starsEarned, summary.result.replayData.spawnedUnits[Walkers].spawnedAmount)
        );
        // Wood stops at the 3 that fit into Ann's storage, while food, which has more room, goes
        // beyond that.
        Assert.True(loot is { wood: RoomForWood, food: > RoomForWood } && trophies > 0);

        var (annAfter, annsVillage, _) = await server.Load();
        Assert.Equal(ann.Village.resource - Values.raidCosts[0].costs.resource + loot, annsVillage.resource);
        // Those sent out don't come back: all 5 counted leave 0.
        Assert.Equal(0, annsVillage.units.trainedUnits[Walkers].availableCount);
        Assert.Equal(trophies, annAfter.trophiesRating.pvpBonus);

        await LeaveFor(server, BeasDevice);
        var (beaAfter, beasVillage, _) = await server.Load();
        // Bea loses exactly the loot that Ann got and the same number of trophies, so nothing is
        // made or lost on the way.
        Assert.Equal(bea.Village.resource - loot, beasVillage.resource);
        Assert.Equal(-trophies, beaAfter.trophiesRating.pvpBonus);
        // The report claims that all buildings fell, yet the stored village keeps them.
        Assert.Equal(bea.Village.building.buildings.Keys, beasVillage.building.buildings.Keys);
        // The clock hasn't moved since the report, so the shield can be compared to the second. A
        // village destroyed completely gets the last entry of the shields.
        Assert.Equal(
            server.Clock.GetUtcNow().ToUnixTimeSeconds() + Values.raidShields[^1].shieldDurationSeconds,
            beasVillage.shield.shieldEndUtcSeconds
        );
        var mails = await server.Send(new Call("GetMails", new { limit = 10, skip = 0 }));
        Assert.Equal(
            "Ann",
            mails.Community.publicPlayerInfos![mails.Community.raidSummarys![raidId].attackerPlayerId].displayName
        );

        var (ask, revenge) = (
            new Call("CanBeAttacked", new { attackTimeUtcSeconds = 0, raidId }),
            new Call("RevengeAttack", new { raidId })
        );
        await server.Edit(Arm);
        Assert.Equal("OwnerIsPlaying", (await server.Try(ask)).Error); // She hasn't been away for long enough.
        server.Wait(Values.playerLastSeenSeconds);
        Assert.Equal(raidId, (await server.Send(ask)).Get<CanBeAttackedResponse>().raidId);
        // The first revenge is left before its attack starts and so isn't used up. The second goes
        // through to its report, which uses it.
        await server.Send(revenge, Home, revenge, Attack, Report(annsVillage, spawned: 1));
        // With a full army again, the refusal can only come from the revenge that was already
        // taken.
        await server.Edit(Arm);
        Assert.Equal("AttackCanNotBeRevenged", (await server.Try(revenge)).Error);

        async Task<string> NameOf(PlayerId id) =>
            (await server.Send(new Call("GetPlayerProfile", new { requestedPlayerId = id })))
                .Get<GetPlayerProfileResponse>()
                .publicPlayerInfo.displayName;
    }

    [Theory]
    [InlineData("before the start")]
    [InlineData("without a unit")]
    [InlineData("of another village")]
    public async Task AForgedReportBringsNothing(string forgery)
    {
        await using var server = await TestServer.Start(Arm);
        var found = (await server.Send(Search)).Get<PrepareRaidResponse>();
        var before = (await server.Load()).Village.resource;
        // The amount is read between two searches, and in all three cases it ends exactly one raid
        // cost lower, with or without an attack. So this search is what costs, and the report must
        // add nothing.
        await server.Send(Search);
        if (forgery != "before the start")
            await server.Send(Attack);
        // The id 9999 stands for a building that the village found doesn't have.
        if (forgery == "of another village")
            found.village.building.buildings = new() { [new(9999)] = new() };

        await server.Send(Report(found.village, spawned: forgery == "without a unit" ? 0 : Army));

        Assert.Equal(before - Values.raidCosts[0].costs.resource, (await server.Load()).Village.resource);
    }

    [Fact]
    public async Task AloneAPlayerFindsDesertedVillagesOfHisLevelOneAfterTheOther()
    {
        await using var server = await TestServer.Start(Arm);
        var gold = (await server.Load()).Player.currency.gold;

        var first = await server.Send(Search);
        var second = (await server.Send(Next)).Get<PrepareRaidResponse>();

        var village = first.Get<PrepareRaidResponse>().village;
        Assert.True(second.isShadowVillage);
        // The second search has to bring another village, also without a real opponent to be
        // found.
        Assert.NotEqual(village._id, second.village._id);
        Assert.NotEmpty(first.Community.publicPlayerInfos![village.ownerPlayerId].displayName);
        // The level 0 is that of Ann's own village, which is new.
        Assert.Equal(0, VillageRules.GetMainBuildingLevel(village, server.Balance));
        // Only the second search costs gold, so the price is taken off once.
        Assert.Equal(gold - Values.rerollMatchCosts.currency.gold, (await server.Load()).Player.currency.gold);
    }

    [Fact]
    public async Task AFriendTakesTurnsWithTheTwoDesertedVillagesOfThatLevel()
    {
        await using var server = await StartWithBea();
        // Each of the six searches is a paid one, so she needs gold enough for all.
        await server.Edit((player, _) => player.currency.gold = 1000);

        var found = new List<PrepareRaidResponse>();
        for (var search = 0; search < 6; search++)
            found.Add((await server.Send(Next)).Get<PrepareRaidResponse>());

        // The turn repeats after three: Bea, then one deserted village, then the other. The next
        // line shows that the two differ.
        Assert.Equal([false, true, true, false, true, true], found.Select(each => each.isShadowVillage));
        Assert.NotEqual(found[1].village._id, found[2].village._id);
    }

    [Theory]
    [InlineData(false)] // nothing has happened
    [InlineData(true)]
    public async Task ARaidThatIsLeftBehindIsLostOnceItHasStartedButTheArmyStays(bool hasStarted)
    {
        await using var server = await StartWithBea();
        await server.Send(Search);
        if (hasStarted)
            await server.Send(Attack);

        await server.Send(Home);

        // No report was sent, so no walker counts as lost, whether the attack had started or not.
        Assert.Equal(Army, (await server.Load()).Village.units.trainedUnits[Walkers].availableCount);
        Assert.Null((await server.LogIn(BeasDevice)).Content("AuthenticationSuccessResponse")["raid"]);
        // Bea is the one logged in by now. As the defender she gains trophies only if the attack
        // had started.
        Assert.Equal(hasStarted, (await server.Load()).Player.trophiesRating.pvpBonus > 0);
    }

    [Fact]
    public async Task DamageThatTheArmyCanNotHaveDoneInThatTimeIsRefused()
    {
        await using var server = await StartWithBea(settings => settings with { ChecksPace = true });
        var village = (await server.Send(Search)).Get<PrepareRaidResponse>().village;
        await server.Send(Attack);

        // No time has passed since the start, so even the whole army can't have destroyed
        // anything.
        Assert.Equal("NotFinished", (await server.Try(Report(village, Army))).Error);
        server.Wait(Values.raidDurationSeconds);
        // The full time is over, but one walker is too few for a whole village. The huge health
        // claimed for the tower must not make up for the damage to the rest.
        Assert.Equal("NotFinished", (await server.Try(Report(village, spawned: 1, towerHealth: 1e9f))).Error);
        // A single fence is within reach of one walker in that time. The raid is still open after
        // two refusals, so this report is accepted.
        village.building.buildings = new() { [Fence] = village.building.buildings[Fence] };
        await server.Send(Report(village, spawned: 1));
    }

    [Fact]
    public async Task NobodyGainsWhatTheOtherHasSpentMeanwhile()
    {
        await using var server = await StartWithBea();
        var village = (await server.Send(Search)).Get<PrepareRaidResponse>().village;
        await server.Send(Attack);
        // Changes the stored village behind the running raid, as if Bea had spent her food after
        // Ann saw it.
        server.Query(
            "UPDATE village SET document = json_set(document, '$.resource.food', 1) WHERE id = $1",
            village._id
        );

        var report = await server.Send(Report(village, Army));

        var loot = report.Community.raidSummarys!.Values.Single().result.reward;
        // Food is limited by the 1 that Bea still has, wood by the 3 that Ann has room for. What
        // the village held at the search no longer matters.
        Assert.Equal((1, RoomForWood), (loot.food, loot.wood));
    }

    [Fact]
    public async Task ItsLetterAndRevengeLastUntilTheyExpireAndThenItIsGone()
    {
        await using var server = await StartWithBea();
        var village = (await server.Send(Search)).Get<PrepareRaidResponse>().village;
        await server.Send(Attack);
        var raidId = (await server.Send(Report(village, Army))).Community.raidSummarys!.Keys.Single();
        var (read, ask) = (
            new Call("GetMails", new { limit = 10, skip = 0 }),
            new Call("CanBeAttacked", new { attackTimeUtcSeconds = 0, raidId })
        );

        // One second before the end the raid has to outlast a restart and the sweep that follows.
        // Awaiting Sweeping makes sure that the sweep is done before the letter is read.
        server.Wait(Values.raidSummaryExpirationAfterSeconds - 1);
        await server.Restart();
        await LeaveFor(server, BeasDevice);
        await server.Server.Sweeping;
        Assert.Equal([raidId], (await server.Send(read)).Community.raidSummarys!.Keys);
        await server.Send(ask);

        // This second reaches the expiry itself, and both the letter and the revenge are gone at
        // that moment, not one later.
        server.Wait(1);
        Assert.Empty((await server.Send(read)).Community.raidSummarys!);
        Assert.Equal("AttackCanNotBeRevenged", (await server.Try(ask)).Error);

        // The row may outlive the letter for a while, but it has to be deleted by the sweep a
        // month later.
        server.Wait(30 * UtcTimeService.SecondsPerDay);
        await server.LogIn();
        await server.Server.Sweeping;
        Assert.Equal(0L, server.Query("SELECT count(*) FROM raid"));
    }

    [Fact]
    public async Task AStartWithTheClockTenDaysAheadLeavesNothingBehind()
    {
        const int Day = UtcTimeService.SecondsPerDay;
        await using var server = await StartWithBea();
        await server.Edit((_, village) => village.day!.number = 2); // Offers begin on the third day.
        var village = (await server.Send(Search)).Get<PrepareRaidResponse>().village;
        await server.Send(Attack);
        var raidId = (await server.Send(Report(village, Army))).Community.raidSummarys!.Keys.Single();
        var (read, ask) = (
            new Call("GetMails", new { limit = 10, skip = 0 }),
            new Call("CanBeAttacked", new { attackTimeUtcSeconds = 0, raidId })
        );

        // Under the wrong clock the raid looks expired and Ann gets an offer. Both have to be put
        // right once the clock is back.
        await RestartAfter(10 * Day);
        await server.LogIn(BeasDevice);
        Assert.Empty((await server.Send(read)).Community.raidSummarys!);
        Assert.Equal("AttackCanNotBeRevenged", (await server.Try(ask)).Error);
        await LeaveFor(server, TestServer.DeviceId);
        Assert.Single((await server.Load()).Player.promotion.promotions);
        // The sweep has to finish while the clock is still ahead, as otherwise the test wouldn't
        // show that it spares the raid.
        await server.Server.Sweeping;

        await RestartAfter(-10 * Day);
        await server.LogIn(BeasDevice);
        // Back in time, the letter and the revenge are there again, so being expired must not have
        // deleted the raid.
        Assert.Equal([raidId], (await server.Send(read)).Community.raidSummarys!.Keys);
        await server.Send(ask);
        // Ann last logged in ten days ahead of the present time. That must not make her count as
        // playing, so Bea can find her.
        Assert.False((await server.Send(Search)).Get<PrepareRaidResponse>().isShadowVillage);
        await server.Send(Home);

        await LeaveFor(server, TestServer.DeviceId);
        var offer = (await server.Load()).Player.promotion.promotions.Values.Single();
        // The offer from the wrong time must be replaced by one that starts now, not kept until
        // its start comes round again.
        Assert.Equal(server.Clock.GetUtcNow().ToUnixTimeSeconds(), offer.startUtcSeconds);
        await LeaveFor(server, BeasDevice);
        // Ann has just been here at the right time, so now she does count as playing.
        Assert.Equal("OwnerIsPlaying", (await server.Try(ask)).Error);

        await LeaveFor(server, TestServer.DeviceId);
        // Forgets what was pushed earlier, so that the message below must come from the week that
        // follows.
        server.Pushes.Clear();
        server.Wait(7 * Day);
        await server.LogIn();
        await server.Send(read);
        Assert.Contains(server.Pushes, push => push.Type == nameof(LimitedChallengeChangedMessage));

        // Takes negative seconds too, which set the clock back. The restart makes the server begin
        // anew under the changed time.
        async Task RestartAfter(int seconds)
        {
            server.Clock.AdjustTime(server.Clock.GetUtcNow().AddSeconds(seconds));
            await server.Restart();
        }
    }

    /// <summary>Bea has gone, and Ann is ready.</summary>
    static async Task<TestServer> StartWithBea(Func<GameServerSettings, GameServerSettings>? configure = null)
    {
        // The storage of a new village, from which Ann's wood is set so that exactly RoomForWood
        // still fits.
        var wood = VillageRules.GetStorage(TestWorld.ReadNewVillage(), TestWorld.ReadBalance()).wood;
        var server = await TestServer.Start(
            (player, village) =>
            {
                Arm(player, village, "Ann");
                village.resource.wood = wood - RoomForWood;
            },
            configure: configure
        );
        server.Line.Dispose();
        await server.LogIn(BeasDevice);
        await server.Edit(
            (player, village) =>
            {
                Arm(player, village, "Bea");
                // 60 of each resource is far more than the 3 wood that Ann can take, so her
                // storage is what limits it.
                village.resource = ResourceConfig.All(60);
            }
        );
        await server.Load();
        await LeaveFor(server, TestServer.DeviceId);
        // Until this time has passed since she was last seen, Bea counts as playing and can't be
        // attacked.
        server.Wait(Values.playerLastSeenSeconds);
        return server;
    }

    /// <summary>
    /// The old connection is closed first, so that its player counts as gone. Afterwards the
    /// server's helpers act for the new one.
    /// </summary>
    static async Task LeaveFor(TestServer server, string device)
    {
        server.Line.Dispose();
        await server.LogIn(device);
    }

    static void Arm(PlayerConfig player, VillageConfig village) => Arm(player, village, player.displayName);

    /// <summary>
    /// Sets the number of walkers instead of adding to it, so calling it again refills the army to
    /// five after losses.
    /// </summary>
    static void Arm(PlayerConfig player, VillageConfig village, string name)
    {
        (player.displayName, player.claimedDisplayName) = (name, true);
        village.units.trainedUnits[Walkers] = new() { unitTemplateId = Walker, availableCount = Army };
    }

    /// <summary>Claims that nothing is left standing.</summary>
    static Call Report(VillageConfig village, int spawned, float towerHealth = 0) =>
        new(
            "FinishRaid",
            new
            {
                replayData = new RaidReplayData
                {
                    successful = true,
                    spawnedUnits = new()
                    {
                        [Walkers] = new() { templateId = Walker, spawnedAmount = spawned },
                    },
                    damagedOrDestroyedBuildings = village.building.buildings.Keys.ToDictionary(
                        id => id,
                        id => id == Tower ? towerHealth : 0
                    ),
                },
            }
        );
}
