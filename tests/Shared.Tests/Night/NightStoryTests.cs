/*
 * Plays nights from dusk to the next morning, or through defeat and retry, on the game's real
 * balance data. Commands go in through the world, NightStage drives the phases, and the tests
 * compare the core, meta, account and statistics state afterwards. Expected numbers come from the
 * rules and from a new account's data, or are noted just before the step that changes them. Some
 * tests begin from a saved village instead, to check that loading resumes the right phase.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>Whole nights of the game's own data, played through commands.</summary>
public sealed class NightStoryTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no night leaks into another.
    /// </summary>
    readonly NightStage stage = new(TestWorld.Loaded());

    TestWorld World => stage.World;
    CoreContext Core => stage.Core;

    [Fact]
    public void ANewVillageWinsItsFirstNightAndWakesToTheNextDay()
    {
        // The account's plain data serves as the state before the night, from which the expected
        // values are worked out.
        var (player, village) = TestWorld.NewAccount();
        var ammo = NightRules.GetAmmoCosts(player, village, [Mara, Odell], World.Balance).resource.ammo;
        var night = stage.Announce(0);
        var enemies = NightRules.GetUnits(World.Balance, night.id).ToArray();

        stage.Dusk();
        // Without this the next check would also pass if the night cost nothing.
        Assert.True(ammo > 0);
        Assert.Equal(village.resource.ammo - ammo, stage.Stock.ammo);
        Assert.True(Core is { IsDay: false, IsCombat: true, NightWeatherEntity.IsActiveWeather: true });

        stage.Attack(Effort.AutoDefence);
        stage.Fight();

        var result = stage.Result;
        Assert.True(result is { Won: true, KilledUnitsRatio: 1, UsedAutoPlay: true, PowerRating: 100 });
        Assert.Equal(enemies.Length, result.KilledUnits);
        // Only kinds that the player hadn't met before count as discovered, and each counts once.
        Assert.Equal(enemies.Distinct().Except(player.knownUnits), result.DiscoveredUnits);
        Assert.Equal(NightRules.GetMaxExperience(World.Balance, night, enemies.Length), result.PlayerExperience, 0.01f);
        Assert.Equal(result.PlayerExperience, World.Account.Experience.Value - player.level.experience, 0.01f);
        Assert.Equal([Mara, Odell], result.SurvivorExperience.Keys.Order());
        foreach (var (id, gain) in result.SurvivorExperience)
        {
            var account = World.Meta.AccountOf(Core.GetEntityWithSurvivor(id))!;
            var factor = World.Balance.GetMisc().survivorXPMultiplier;
            // The result holds the raw gain, while the account receives it times the balance's
            // multiplier.
            Assert.Equal(gain * factor, account.Experience.Value, 0.01f);
        }
        // The date moves on with the win itself, before the morning is called.
        Assert.Equal(1, Core.Date.Day);
        Assert.Equal(1, World.Meta.GetEntityWithDayTemplateId(new(night.id.value)).StarCount.Value);
        var tomorrow = World.Meta.GetEntityWithDayTemplateId(World.Balance.TryGetDay(1)!.night);
        Assert.True(tomorrow is { IsCurrentDay: true, IsDayUnlocked: true });
        // Between win and morning the main building can't die; the morning makes it mortal again.
        Assert.True(Core is { HasNight: false, IsCombat: false, MainTargetEntity.IsMortal: false });

        Assert.All(stage.Loot, loot => Assert.True(loot.IsCollectable));
        var picked = stage.Loot[0];
        World.Send(command => command.AddCollectLootDropCommand(picked.id));
        // The second command for the same loot must do no harm.
        World.Send(command => command.AddCollectLootDropCommand(picked.id));
        World.TickUntil(() => picked.IsCollected, limit: 300);

        // Read after the loot has been collected, so that only the morning's own changes show in
        // the comparison.
        var (food, gold, dusk) = (stage.Stock.food, stage.Gold, Core.MaxGameTime.Value);
        stage.Morning(Income.Gold(7));
        // The morning takes the day's food and pays the 7 gold handed to it.
        Assert.Equal((food - Core.FoodConsumption.Value, gold + 7), (stage.Stock.food, stage.Gold));
        Assert.True(Core is { IsDay: true, HasWin: false, HasAutoDefend: false, MainTargetEntity.IsMortal: true });
        Assert.True(Core.DayWeatherEntity!.IsActiveWeather);
        // The clock goes on from the previous day's end instead of starting at zero.
        Assert.InRange(Core.GameTime.Value.seconds, dusk.seconds, dusk.seconds + 100);
        Assert.Empty(stage.Loot);
        Assert.Empty(World.Statistics.GetGroup(StatisticsMatcher.NightResult));
    }

    /// <summary>
    /// In the scripted night the player may only send her from the east of the house to its south, and can't lose. Whatever
    /// she doesn't reach from there would stay for ever.
    /// </summary>
    [Fact]
    public void MaraReachesAllOfTheFirstWaveHoweverLateSheIsSent()
    {
        var (folder, world) = (new BalanceFolder(ContentFolder.Balance).BeforeFirstNight, new TestWorld());
        // Enemy paths depend on the seed, so one lucky run would prove little.
        for (var seed = 1; seed <= 15; seed++)
        {
            world.Restart(seed);
            world.Load(folder.ReadNewPlayer(), folder.ReadNewVillage());
            var night = new NightStage(world);
            night.Attack();
            world.Tick(600);
            // There must be enemies left to reach, or the wait below would end at once and prove
            // nothing.
            Assert.NotEmpty(night.Enemies);

            // Sends her from place 0 to place 3 of the main building, the one move allowed here.
            world.Send(command => command.AddSwapSurvivorsCommand(new(0, Main), new(3, Main), true));

            world.TickUntil(() => night.Enemies.Length == 0, limit: 900);
        }
    }

    /// <summary>
    /// A win at difficulty d is worth d + 1 stars, and the better count stays: difficulty 2 lifts 1
    /// star to 3, while difficulty 0 leaves 2 as they are.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 3)]
    [InlineData(2, 0, 2)]
    public void AnEasierWinTakesNoStarsAway(int stars, int difficulty, int left)
    {
        stage.Dusk();
        var day = World.Meta.GetEntityWithDayTemplateId(new(Core.Night.ID.value));
        day.ReplaceStarCount(stars);

        // Declares the win directly, as the fight has no part in the star rule.
        Core.ReplaceWin(Core.Night.ID, difficulty, Core.Night.NightType);
        World.Tick();

        Assert.Equal(left, day.StarCount.Value);
    }

    [Fact]
    public void AnUnguardedVillageFallsAndWinsOnItsSecondTry()
    {
        // With nobody available, dusk leaves every spot empty and the night can't be held.
        foreach (var survivor in new[] { Mara, Odell })
            World.Send(command => command.AddSetAvailabilityOfSurvivorForNightCommand(survivor, false));
        World.Tick();
        stage.Dusk();
        Assert.All([Mara, Odell], id => Assert.Null(Core.SpotOf(Core.GetEntityWithSurvivor(id))));
        stage.Attack();
        stage.Fight();
        Assert.False(stage.Result.Won);
        // The main building falls last, because its loss ends the night.
        Assert.Equal(Main, stage.Result.LostBuildingIds[^1]);

        World.TickUntil(() => Core.MainTargetEntity is null, limit: 300);
        // A defeat leaves the date where it was.
        Assert.True(Core is { Date.Day: 0, HasNight: false, IsVillageNeedsRepair: true });
        Assert.Empty(stage.Enemies);

        stage.Retry();
        Assert.True(Core is { IsDay: true, HasDefeat: false, IsVillageNeedsRepair: false, MainTargetEntity: not null });
        Assert.Empty(Core.GetGroup(CoreMatcher.Ruin));

        // No new availability command is sent, so the second try has to be won with what the retry
        // restores.
        stage.Dusk();
        stage.Attack(Effort.AutoDefence);
        stage.Fight();
        Assert.True(stage.Result.Won);
    }

    [Fact]
    public void ThoseInTheFallenMainBuildingAreLostOnceAndTheDayGoesOn()
    {
        stage.Dusk();
        stage.Attack();
        // Only a survivor who is already knocked out is lost with the building; Odell keeps a
        // position in the result.
        Core.GetEntityWithSurvivor(Mara).IsKnockedout = true;
        stage.Lose();

        Assert.Equal([Mara], stage.Result.LostSurvivorIds);
        Assert.Equal([Odell], stage.Result.SurvivorPositions.Keys);

        // Changed after the defeat, so the morning passes only if it reads the day's weather and
        // season again.
        var today = World.Balance.TryGetDay(0)!;
        (today.dayWeather, today.season) = (new("json/weathers/Rain"), new("json/seasons/Winter"));
        World.Send(command => command.IsRepairVillageCommand = true);
        stage.Morning();
        Assert.Equal(
            (today.dayWeather, today.season),
            (Core.DayWeatherEntity!.Weather.TemplateId, Core.Season.SeasonTemplateId)
        );
        // The repair continues the same day, so the date is still 0.
        Assert.True(Core is { IsDay: true, HasDefeat: false, Date.Day: 0, MainTargetEntity.IsDead: false });
    }

    /// <summary>
    /// The number of earlier retries picks the price: the first costs 1 and all later ones 4. So 4
    /// gold leaves 3 or 0, and 3 gold can't pay for a second retry, which is refused without taking
    /// anything.
    /// </summary>
    [Theory]
    [InlineData(0, 4, true, 3)]
    [InlineData(5, 4, true, 0)] // beyond the table
    [InlineData(1, 3, false, 3)]
    public void ARetryIsPaidByItsNumberAndReturnsTheAmmunition(int retries, int gold, bool retried, int goldLeft)
    {
        var restart = World.Balance.GetMisc().nightRestart;
        for (var i = 0; i < restart.nightRestartCosts.Length; i++)
            restart.nightRestartCosts[i].costs = Costs.Gold(i == 0 ? 1 : 4);
        Core.ReplaceNightRetryCount(retries);
        // Takes away the surplus, so that the player holds exactly the gold of the case.
        World.Wallet.Subtract(Costs.Gold(stage.Gold - gold));
        // Noted before dusk, which spends ammunition; a paid retry must give back precisely that.
        var ammo = stage.Stock.ammo;
        stage.Dusk();
        stage.Lose();

        // No tick follows, so this command is still waiting when the next one arrives. Paying for
        // both would leave 2 gold in the first case, not 3.
        World.Commands.CreateEntity().AddRetryNightCommand(false); // a double click
        stage.Retry();

        Assert.Equal((retried, goldLeft), (Core.IsDay, stage.Gold));
        // The count goes up by one for a paid retry and stays for a refused one.
        Assert.Equal(retried ? retries + 1 : retries, Core.NightRetryCount.Value);
        Assert.Equal(retried, stage.Stock.ammo == ammo);
    }

    /// <summary>
    /// The stock of 1 is too small for the night. Buying with gold fills the gap and the night uses
    /// everything up; a refusal or a request by advert leaves both gold and ammunition untouched.
    /// </summary>
    [Theory]
    [InlineData(false, false, false, 1)] // refused
    [InlineData(true, false, true, 0)]
    [InlineData(true, true, false, 1)]
    public void MissingAmmunitionIsBoughtOnlyWhenAskedFor(bool buy, bool advert, bool paysGold, int ammoLeft)
    {
        // Leaves exactly one unit in stock.
        World.Wallet.Subtract(Costs.Ammo(stage.Stock.ammo - 1));
        var gold = stage.Gold;

        World.Send(command => command.AddStartNightCommand(default, 0, buy, advert));

        Assert.Equal((paysGold, ammoLeft), (stage.Gold < gold, stage.Stock.ammo));
    }

    [Fact]
    public void AVillageSavedAtNightPlaysThatNight()
    {
        var night = stage.Announce(0);
        // The saved night must name its defenders, since no dusk follows here to choose them.
        night.activeSurvivor = [Mara, Odell];
        var loaded = new NightStage(TestWorld.Loaded((_, village) => village.day!.nightInfo = night));

        // The attack starts right after loading: the village is already in its night.
        loaded.Attack(Effort.AutoDefence);
        loaded.Fight();

        Assert.True(loaded.Result.Won);
    }

    [Fact]
    public void AVillageSavedAfterADefeatComesBackLostWithoutASecondResult()
    {
        var loaded = new NightStage(
            TestWorld.Loaded(
                (player, village) =>
                {
                    village.day!.nightInfo = stage.Announce(0);
                    // The id 99 belongs to nobody in the village, and loading must cope with it.
                    player.defeatResult = new() { assignedSurvivors = ["1", "99"] };
                }
            )
        );
        Assert.True(loaded.Core is { HasDefeat: true, HasNight: false, IsCombat: false });
        // The defeat was reported before the save, so loading must not report it again.
        Assert.Empty(loaded.World.Statistics.GetGroup(StatisticsMatcher.NightResult));

        // The expected refund is Mara's share alone, so the unknown survivor adds nothing.
        var ammo =
            loaded.Stock.ammo + loaded.Core.AmmoPerNightOf(loaded.World.Meta, loaded.Core.GetEntityWithSurvivor(Mara));
        loaded.Retry();
        Assert.True(loaded.Core is { IsDay: true, HasNightDefeatResult: false });
        Assert.Equal(ammo, loaded.Stock.ammo);
    }

    [Fact]
    public void ANightThatIsAnnouncedDuringAnotherStartsAfresh()
    {
        stage.Dusk();
        stage.Attack();
        // Enemies must be on the field, or the check that they vanish would prove nothing.
        World.TickUntil(() => stage.Enemies.Length > 0);
        var (old, next) = (Core.NightEntity!.id, stage.Announce(3));

        World.Send(command => command.AddStartNightResponseCommand(new() { nightInfo = next }));
        World.Tick(5);

        // The new night is a new entity, not the old one with other data.
        Assert.NotEqual(old, Core.NightEntity!.id);
        Assert.Equal(next.id, Core.Night.ID);
        // Combat and auto defence are ready, but the new night's waves have not begun to spawn.
        Assert.True(Core is { IsCombat: true, HasAutoDefend: true, IsNightSpawningStart: false });
        Assert.Empty(stage.Enemies);
        Assert.Empty(stage.Loot);
    }

    /// <summary>
    /// A replay of an earlier night leaves the date at 4, while a checkpoint moves it on whichever
    /// night was won. The tutorial never moves it, and a date past the last day stays where it is.
    /// </summary>
    [Theory]
    [InlineData(StoryType.Difficulties, 4, 4, 5)]
    [InlineData(StoryType.Replay, 4, 2, 4)] // an earlier night again
    [InlineData(StoryType.Checkpoint, 4, 2, 5)]
    [InlineData(StoryType.Checkpoint, 0, -1, 0)] // the tutorial
    [InlineData(StoryType.Difficulties, 9, 9, 10)] // the last night
    [InlineData(StoryType.Difficulties, 10, 9, 10)] // the same again, after the story's end
    public void OnlyTheNightOfTheDayMovesTheDate(StoryType story, int day, int nightOfDay, int next)
    {
        var days = World.Balance.GetDays().days;
        // Cuts the story to ten days, so that index 9 is the last night and 10 is the date after
        // the end.
        days.RemoveRange(10, days.Count - 10);
        // A negative index stands for the tutorial night, which is not in the list of days.
        var won = nightOfDay < 0 ? NightRules.TutorialNight : new(days[nightOfDay].night.value);

        Assert.Equal(next, NightRules.GetDayAfterWin(World.Balance, story, day, won));
    }
}
