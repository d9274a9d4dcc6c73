/*
 * Checks the game server's records and replies by sending it the calls a client would send. A test
 * starts its own TestServer, often after editing the player, the village or the settings, then
 * sends calls and asserts on typed replies, on refusals read through Try, or on records read back
 * with Load. Time moves in two ways: Wait moves the server's clock, while a skip call moves the
 * day of the village. Changes to server.Balance act on the running server, so they have to come
 * before the call that is meant to feel them.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>What only the server decides.</summary>
public sealed class AccountTests
{
    [Fact]
    public async Task AHarvestPaysWhatHasGrownAndFitsWhateverTheClientAsks()
    {
        await using var server = await TestServer.Start((_, village) => village.resource.food = 0);
        var plant = server.Balance.GetBuilding(Template("Plant_00")).meta;
        // The claim is far above what a plant can yield, so whatever is paid has been worked out
        // by the server and not taken from the request.
        var greed = Income.Empty + 1_000_000;
        // The rushed finish costs currency, so the gold is read after it; the last assertion then
        // sees only what the harvests did.
        await server.Send(Build("Plant_00"), Finish(FirstNew, rush: true));
        var gold = (await server.Load()).Player.currency;

        // This harvest names Evening although no skip has been sent, so nothing has grown by the
        // server's reckoning and the food must stay at zero.
        await server.Send(Harvest(FirstNew, greed, Evening));
        Assert.Equal(0, (await server.Load()).Village.resource.food);

        // Room for one harvest plus one unit makes the store run full in the middle of a stack, so
        // the test also catches a payout that only counts whole stacks.
        var room = plant.harvestIncome.resource.food + 1;
        await server.Edit(
            (_, village) => village.resource.food = VillageRules.GetStorage(village, server.Balance).food - room
        );
        // The same harvest is sent again, but behind a skip in the same batch, which makes Evening
        // the real game time.
        await server.Send(Skip(Evening), Harvest(FirstNew, greed, Evening));

        var (player, village, _) = await server.Load();
        // Only whole stacks count, up to the plant's maximum. If a stack took 100 seconds and
        // Evening were at 1000, (1000 - 1) / 100 would give 9, because the tenth would only just
        // be ripening.
        var stacks = Math.Min((Evening.seconds - 1) / plant.isHarvestableAfterSeconds, plant.maxHarvestStacks);
        // What the store had no room for is not lost but stays in the building: the grown total
        // less the room.
        Assert.Equal(
            Income.Food(stacks * plant.harvestIncome.resource.food - room),
            village.building.buildings[FirstNew].storedIncome
        );
        Assert.Equal(gold, player.currency);
    }

    /// <summary>
    /// The ruin is worth 30 wood. With room for 50 all of it is paid, with room for 10 only 10 is,
    /// and the ruin is gone in both cases.
    /// </summary>
    [Theory]
    [InlineData(50, 30)]
    [InlineData(10, 10)]
    public async Task AClearedRuinPaysWhatTheStoresCanHold(int room, int wood)
    {
        // The balance is read on its own because the setup callback runs while the server is still
        // being started and can't use the variable that will hold it.
        var balance = TestWorld.ReadBalance();
        await using var server = await TestServer.Start(
            (_, village) =>
            {
                // A destroy time is what turns the standing tower into a ruin that can be cleared.
                village.building.buildings[Tower].destroyTime = new(1);
                village.resource.wood = VillageRules.GetStorage(village, balance).wood - room;
            }
        );
        var before = (await server.Load()).Village.resource;

        await server.Send(Clear(Tower));

        var village = (await server.Load()).Village;
        // The whole resource record is compared, so a payment in anything but wood fails as well.
        Assert.Equal(before with { wood = before.wood + wood }, village.resource);
        Assert.DoesNotContain(Tower, village.building.buildings.Keys);
    }

    [Fact]
    public async Task TheBankPaysOnceInItsInterval()
    {
        var bank = TestWorld.ReadBalance().GetBuilding(Template("Bank_00"));
        // The bank is written straight into the village instead of being bought, so the player's
        // currency is still that of a new player when the harvest is paid.
        await using var server = await TestServer.Start(
            (_, village) =>
                village.building.buildings[FirstNew] = BuildRules.CreateBuilding(
                    Template("Bank_00"),
                    bank,
                    FreeGround,
                    false,
                    0
                )
        );
        var harvest = new Call("HarvestRealtimeBuilding", new { gameTime = GameTime.Zero, buildingId = FirstNew });

        await server.Send(harvest);

        // No time passes between the two calls, so the second falls into the same interval. The
        // balance is checked after it, which shows that the refused call paid nothing either.
        Assert.Equal("NotFinished", (await server.Try(harvest)).Error);
        Assert.Equal(
            TestWorld.ReadNewPlayer().currency + bank.meta.realtimeHarvestIncome.currency,
            (await server.Load()).Player.currency
        );
    }

    [Fact]
    public async Task ABoastfulReportIsCutDownToWhatTheNightHeld()
    {
        await using var server = await TestServer.Start();
        // With a million needed for the next level, no experience is turned into a level, and the
        // total can be compared directly with the night's maximum.
        server.Balance.GetPlayerLevels().level[0].expNeededForLevelUp = 1_000_000;
        var night = (await server.Send(Skip(Evening), StartNight())).Get<StartNightResponse>().nightInfo;
        // The units of this night are the yardstick for the assertions: their count limits the
        // kills and the experience, and only they can become known.
        var units = NightRules.GetUnits(server.Balance, night.id).ToList();

        // The numbers are out of range (largest integer, infinity, NaN, a negative use) and the
        // lists mix in ids and a unit that don't belong to this night. The call must still
        // succeed, with each field cut down on its own.
        var answer = await server.Send(
            FinishNight(
                new()
                {
                    won = true,
                    killedUnits = int.MaxValue,
                    playerExperience = float.PositiveInfinity,
                    survivorExperience = new() { [Mara] = float.NaN, [new(9)] = 50 },
                    usedConsumables = new() { [ConsumableClass.Grenade] = -40 },
                    lostSurvivors = [new(9)],
                    lostBuildings = [Crate, new(999)],
                    discoveredUnits = [units[0], new("json/units/Unit_Brute_Default")],
                }
            )
        );

        var (player, village, _) = await server.Load();
        Assert.Equal(units.Count, answer.Get<KillGoalResponse>().newTotalKilledUnits);
        Assert.Equal(NightRules.GetMaxExperience(server.Balance, night, units.Count), player.level.experience);
        // NaN is a trap here: once added to a total it would stay in it, and comparisons with a
        // limit are false for it. It has to count as no experience.
        Assert.All(player.survivor.survivors.Values, survivor => Assert.Equal(0, survivor.level.experience));
        Assert.Equal([units[0]], player.knownUnits);
        Assert.Contains(Crate, village.building.buildings.Keys);
        // Subtracting a use of -40 would add 40 grenades, so an amount of at most 20 shows that
        // the negative use gave nothing away.
        Assert.InRange(village.consumable.consumables[ConsumableClass.Grenade].amount, 0, 20);
    }

    [Fact]
    public async Task ANightWonAgainKeepsTheDateAndPaysItsFirstRewardOnlyForANewStar()
    {
        await using var server = await TestServer.Start((_, village) => village.resource = ResourceConfig.All(120));
        // The two difficulties get different rewards, so the amount of gems tells which one has
        // paid.
        var difficulties = server.Balance.TryGetNightByDayNumber(0)!.difficulties;
        (difficulties[0].firstTimeRewardCosts, difficulties[1].firstTimeRewardCosts) = (Income.Gem(1), Income.Gem(2));

        // The pairs are the difficulty played and the gems expected. The first win pays 1, the
        // same difficulty again pays 0, and the next one pays 2. Index numbers the rounds from 0.
        foreach (var (day, (difficulty, gems)) in new[] { (0, 1), (0, 0), (1, 2) }.Index())
        {
            // Game time only runs forward, so each round ends one Evening later (once, twice,
            // three times its seconds), although night number 0 is played in all of them.
            var evening = new GameTime(Evening.seconds * (day + 1));
            var answer = await server.Send(
                Skip(evening),
                StartNight(evening, 0, difficulty),
                FinishNight(new() { won = true, killedUnits = 1 })
            );
            Assert.Equal(Income.Gem(gems), answer.Get<FinishNightResponse>().rewardIncome);
            // One kill is reported in each round, so the running total equals the number of rounds
            // played.
            Assert.Equal(day + 1, answer.Get<KillGoalResponse>().newTotalKilledUnits);
        }

        var story = await server.Send(
            new Call("GetStoryProgress", new { templateId = FixedIds.Days, includeLeaderboardPlayers = 1 })
        );
        Assert.Equal([true, true, false], story.Get<GetStoryProgressResponse>().progress[0].difficulties);
        // Three wins were reported for night 0, yet the day has moved on by one only.
        Assert.Equal(1, (await server.Load()).Village.day!.number);
    }

    /// <summary>
    /// Both cases must end alike: the server settles who starved when the night is finished, and
    /// the confirmation changes nothing about it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // closing the game doesn't feed him
    public async Task HungerCostsOneSurvivor(bool confirms)
    {
        await using var server = await TestServer.Start();
        // A chance of 1 for each missing unit of food makes starvation certain as soon as anything
        // is missing, which takes the luck out of the test.
        server.Balance.GetMisc().survivorStarving = new() { chanceToStarvePerMissingFood = 1 };
        await server.Edit(
            (player, village) =>
            {
                village.resource.food = 60;
                foreach (var survivor in player.survivor.survivors.Values)
                    survivor.stats.food = 50;
            }
        );

        var morning = (
            await server.Send(Skip(Evening), StartNight(), FinishNight(new() { won = true }))
        ).Get<FinishNightResponse>();
        if (confirms)
            await server.Send(new Call("ConfirmStarvation", new { survivorId = morning.starvingSurvivorId }));

        var village = (await server.Load()).Village;
        Assert.True(morning.starvationEvent);
        Assert.DoesNotContain(morning.starvingSurvivorId, village.survivor.survivors.Keys);
        // If the one who is left eats the full 50, then 60 - 50 = 10 remains, the lower bound. The
        // upper bound lies below 60, so somebody must have eaten.
        Assert.InRange(village.resource.food, 10, 49); // only the other one has eaten
    }

    [Fact]
    public async Task ALaterSkipTakesAChargeThatComesBack()
    {
        // Day 20 is late enough for a skip to cost a charge.
        await using var server = await TestServer.Start((_, village) => village.day!.number = 20);
        var values = server.Balance.GetTime().energyBalanceValues;
        // The minute before the skip makes the start of the recharge differ from the start of the
        // server, so the assertion can tell the two apart.
        server.Wait(60);

        var energy = (await server.Send(Skip(Evening))).Get<SkipTimeByEnergyResponse>().timeSkip;
        Assert.Equal(
            (values.rechargeLimit - 1, TestWorld.StartUtcSeconds + 60),
            (energy.amount, energy.rechargeStartTime)
        );

        // The charge is due after exactly the recharge time, and the player logs in again before
        // the record is read.
        server.Wait(values.rechargeTimeSeconds);
        await server.LogIn();
        Assert.Equal(values.rechargeLimit, (await server.Load()).Player.energy.timeSkip.amount);
    }

    [Fact]
    public async Task FilmsThatAreOnOfferPayWithTimeOrACharge()
    {
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                HasAdvertisements = true,
            }
        );
        var (skip, refill) = (
            new Call("SkipTimeByAd", new { gameTime = GameTime.Zero }),
            new Call("RechargeTimeSkipEnergyByAd")
        );
        // Advertisements are switched on for the host, but the balance offers neither film yet, so
        // both calls must be refused. The records are read before the switch to serve as the
        // starting point.
        server.Balance.GetMisc().energyTimeSkipChargesByAd.enabled = false;
        var (player, village, _) = await server.Load();
        Assert.Equal(("NotAllowed", "NotAllowed"), ((await server.Try(skip)).Error, (await server.Try(refill)).Error));

        server.Balance.GetMisc().time.timeSkipBehaviour = TimeSkipBehaviours.Ad;
        server.Balance.GetMisc().energyTimeSkipChargesByAd.enabled = true;
        await server.Send(skip, refill);

        var after = await server.Load();
        // A skip is kept as an earlier start of the day: two hours are 7200 seconds, and the later
        // game time follows from that.
        Assert.Equal(village.day!.dayStartUtcSeconds - 7200, after.Village.day!.dayStartUtcSeconds);
        await server.Send(Gather(Crate, Mara));
        // The film has moved the day by two hours only, so a gathering that claims to end at
        // Evening is still refused.
        Assert.Equal("NotFinished", (await server.Try(FinishGather(Crate, Evening))).Error);
        Assert.Equal(player.energy.timeSkip.amount + 1, after.Player.energy.timeSkip.amount);
    }

    [Fact]
    public async Task AFilmShortensAMissionAndTakesACharge()
    {
        await using var server = await TestServer.Start(
            (player, village) =>
            {
                OfferMission(player, village);
                // There is one charge, and its reset lies at Evening, which the test doesn't
                // reach. The second film therefore finds nothing to pay with.
                player.energy.missionSpeedUp = new() { amount = 1, resetGameTime = Evening };
            },
            configure: settings => settings with { HasAdvertisements = true }
        );
        var film = new Call("SpeedUpMission", new { gameTime = GameTime.Zero, missionId = Errand });
        await server.Send(StartMission(default, Odell));
        // The end time is read before the film, because the film overwrites it.
        var end = (await server.Load()).Village.mission.missions[Errand].endTime;

        Assert.True((await server.Send(film)).Get<SpeedUpMissionResponse>().endTime < end);
        Assert.Equal("CanNotAfford", (await server.Try(film)).Error);
    }

    [Fact]
    public async Task AMissionSlotIsFilledOnceAndRolledAgainWhenDueOrPaid()
    {
        await using var server = await TestServer.Start((_, village) => village.day!.number = 1);
        var ask = new Call("RequestMissionForSlots", new { gameTime = GameTime.Zero });

        // The first request fills the slot. Asking again or rolling for free before the roll is
        // due gives an empty answer, a paid roll works at once, and the free one works after the
        // skip to Evening.
        var first = (await server.Send(ask)).Get<ReRollMissionSlotResponse>();
        Assert.Empty((await server.Send(ask)).Types);
        Assert.Empty((await server.Send(ReRoll(rush: false))).Types);
        await server.Send(ReRoll(rush: true));
        var last = (await server.Send(Skip(Evening), ReRoll(rush: false, Evening))).Get<ReRollMissionSlotResponse>();

        var (player, village, _) = await server.Load();
        // Two rolls came after the first mission, one paid and one free, so its id has grown by
        // two. The requests that were answered with nothing have used up no id.
        Assert.Equal(first.mission.missionId.value + 2, last.mission.missionId.value);
        Assert.Equal([last.mission.missionId], village.mission.missions.Keys);
        // The price is taken off once, so the free roll at Evening has cost nothing.
        var price = server.Balance.GetMissionSlot(MissionSlot).rerollConfig[0].rerollCosts.currency;
        Assert.Equal(TestWorld.ReadNewPlayer().currency - price, player.currency);
    }

    [Fact]
    public async Task NoOfferLastsUntilDuskWhileThePlayerHasALesson()
    {
        // The gold has to last for two rounds of up to 50 paid rolls each.
        await using var server = await TestServer.Start(
            (player, village) =>
            {
                (player.level.level, player.currency.gold, village.day!.number) = (9, 10_000, 1);
            }
        );

        Assert.False(await OffersUntilDusk());
        // The quests are the lesson. Removing them is the only change between the two rounds, so
        // the different result must come from them.
        await server.Edit((player, _) => player.quest.quests.Clear());
        Assert.True(await OffersUntilDusk());

        async Task<bool> OffersUntilDusk()
        {
            // Offers vary from roll to roll, so one roll proves little. A true needs a single
            // offer that ends with the day, a false means that none turned up in 50.
            for (var i = 0; i < 50; i++)
            {
                var offer = (await server.Send(ReRoll(rush: true))).Get<ReRollMissionSlotResponse>().mission;
                if (server.Balance.GetMission(offer.missionTemplateId).meta.endOfDayFinish)
                    return true;
            }
            return false;
        }
    }

    [Fact]
    public async Task PlayersOfOneFileShareALeagueUntilTheSeasonEnds()
    {
        await using var server = await TestServer.Start();
        var seasonId = server.Balance.GetCompetitiveSeasonSetups().competitiveSeasonTemplateIds[0];
        // The season gets a window that is open now and ends 100 seconds after the start, which
        // the later Wait(100) reaches. The higher brackets begin at 5000 and 9000, so both players
        // stay in the lowest and can meet in one league.
        var season = server.Balance.GetCompetitiveSeason(seasonId)!;
        (season.startUtcSeconds, season.endUtcSeconds) = (0, (int)TestWorld.StartUtcSeconds + 100);
        (season.ratingBracketRatingRequirements[1].value, season.ratingBracketRatingRequirements[2].value) = (
            5000,
            9000
        );
        var (join, leave) = (
            new Call("JoinCompetitiveSeason", new { competitiveSeasonTemplateId = seasonId }),
            new Call("LeaveCompetitiveSeason")
        );
        await server.Send(Skip(Evening), StartNight(), FinishNight(new() { won = true }), join);
        // From here on the calls come from a second player, while the first has already won a
        // night and joined.
        await server.LogIn("another-device");

        // Joining twice in one batch must not enter the player twice, which the count of 2 below
        // confirms.
        var leagueId = (await server.Send(join, join)).Get<LeagueChangeEvent>().newLeagueId;
        var league = (
            await server.Send(new Call("GetLeagueInfo", new { leagueId, excludePlayers = false }))
        ).Get<GetLeagueInfoResponse>();
        var story = await server.Send(
            new Call("GetStoryProgress", new { templateId = FixedIds.Days, includeLeaderboardPlayers = 1 })
        );
        Assert.Equal(
            (season.leagueTemplateIds[0], 2),
            (league.league.leagueTemplateId, league.publicPlayerInfos.Count)
        );
        // Only the first player has won a night, so the list holds a single progress of 1.
        Assert.Equal([1], story.Get<StoryPlayerResponse>().playerProgresses.Values);
        Assert.Equal("NotFinished", (await server.Try(leave)).Error);

        server.Wait(100);
        var stats = (await server.Send(leave))
            .Get<CompetitiveSeasonEndResponse>()
            .pendingCompletedCompetitiveSeason.stats;
        // The season has ended, so leaving is allowed now. The second player, who has won nothing,
        // comes second of two.
        Assert.Equal((2, 2), (stats.rank, stats.totalEntries));
        // After the result has been handed out, neither leaving nor joining again has an effect.
        Assert.Empty((await server.Send(leave, join)).Types);
    }

    [Fact]
    public async Task AHostReadsWhichSessionHasCrashed()
    {
        await using var server = await TestServer.Start();
        // The last line so far is the one about the login during the start; it is kept because
        // later lines push it back.
        var first = server.Log[^1];

        // The report has a line break and is far longer than a log line should be, so it tests
        // both the flattening and the cutting.
        var crashFile = "{\"sessionId\":\"s1\"}\n" + new string('x', 5000);
        var login = new Call("Authenticate").Payload("again", new { CrashFile = crashFile });
        var answer = new Answer(await server.Line.Call("Authenticate", login));

        Assert.Contains("logged in. Session: ", first);
        var session = (string)answer.Content("AuthenticationSuccessResponse")["sessionId"]!;
        // The login is logged before the crash, so it is the last line but one. It ends with the
        // same session id that the client was given, which lets a host match a later crash file to
        // its login.
        Assert.EndsWith(session, server.Log[^2]);
        Assert.Contains("reports a crash: {\"sessionId\":\"s1\"} xxx", server.Log[^1]);
        Assert.InRange(server.Log[^1].Length, 100, 200);
    }

    [Fact]
    public async Task SettingsAreMergedAndReportsLoggedOnOneLine()
    {
        await using var server = await TestServer.Start();

        // The three saves arrive in one batch and are applied in order: music 1, then zoom 2, then
        // zoom 3 with music deleted. Only zoom with 3 is left.
        await server.Send(
            SaveSetting("music", 1),
            SaveSetting("zoom", 2),
            SaveSetting("zoom", 3, deletedKeys: "music")
        );
        await server.Send(new Call("ErrorReport", new { type = "Error", details = "first\nsecond" }));

        Assert.Equal(new() { ["zoom"] = 3 }, (await server.Load()).Settings.ints);
        Assert.EndsWith("Error: first second", server.Log[^1]);
    }

    /// <summary>
    /// The start of the day moves by the seconds it stood still. Told at once, all 100 count. Told
    /// 60 seconds late, the remaining 100 - 60 = 40 count in full, but only 5 of the late ones,
    /// which makes 45.
    /// </summary>
    [Theory]
    [InlineData(0, false, 100)]
    [InlineData(60, false, 45)] // told late: more than the tolerance can't be taken back
    [InlineData(0, true, 100)] // a new client has nothing open
    public async Task WhileThePlayerReadsTheDayStands(int secondsLate, bool restarts, int expected)
    {
        await using var server = await TestServer.Start();
        var before = (await server.Load()).Village.day!.dayStartUtcSeconds;

        server.Wait(60);
        var stop = (int)server.Clock.GetUtcNow().ToUnixTimeSeconds();
        server.Wait(secondsLate);
        await server.Send(SaveSetting(DayClockRules.StopsKey, stop), Gather(Crate, Mara, Evening));
        server.Wait(100 - secondsLate);
        // The refused call falls into the stop and must not end it, since the expected shift
        // covers the time up to the end.
        Assert.Equal("NotFinished", (await server.Try(FinishGather(Crate, Evening))).Error);
        if (!restarts)
            await server.Send(SaveSetting(DayClockRules.GoesOnKey, stop + 100));

        var (_, village, settings) = await server.Load();
        Assert.Equal(before + expected, village.day!.dayStartUtcSeconds);
        // The two keys are signals for the day clock and must not remain among the player's saved
        // settings.
        Assert.Empty(settings.ints);
    }

    [Fact]
    public async Task AClockThatWasSetBackLosesNoPartOfTheDay()
    {
        await using var server = await TestServer.Start();
        // After the skip, a harvest without any details names Evening as its time, so the records
        // hold a day that has already come that far.
        await server.Send(
            Skip(Evening),
            Harvest(Tower, default) with
            {
                Parameters = new { harvestGameTime = Evening, harvestDetails = new { } },
            }
        );
        // The clock goes back by two days before the server restarts, so the start of the day now
        // lies in the future as the records have it.
        server.Clock.AdjustTime(server.Clock.GetUtcNow().AddDays(-2));
        await server.Restart();
        await server.LogIn();

        var world = new TestWorld();
        // The fresh world must use the same clock that was set back, because it works out its game
        // time from that and the loaded start of the day.
        world.Services.UtcTimeService.SetOriginTime(server.Clock.GetUtcNow().ToUnixTimeSeconds());
        var (player, village, _) = await server.Load();

        Assert.Equal(Evening, world.Load(player, village).Core.GameTime.Value);
    }
}
