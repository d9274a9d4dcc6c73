/*
 * Checks the rules by which a village and its people grow: harvest, construction, beds and
 * storage, requirements, power ratings, experience, the stock after a reset and skipped time. Most
 * of the tests call a rule with values small enough to work out by hand. Those on beds and storage
 * add a building to a new village and compare before with after, and the one on requirements asks
 * the service of an empty TestWorld.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class VillageRulesTests
{
    /// <summary>
    /// With room for 10, the first building gives 3 to come down to the others' 5. The remaining 7
    /// are shared as 2 each, and the odd one comes from the first: 3 + 2 + 1 = 6. That leaves 2, 3
    /// and 3.
    /// </summary>
    [Theory]
    [InlineData(10, 6, 2, 2)] // the fullest first, the odd one from the earliest
    [InlineData(2, 2, 0, 0)]
    [InlineData(99, 8, 5, 5)]
    [InlineData(0, 0, 0, 0)]
    public void AHarvestLeavesTheBuildingsAsEvenAsItCan(int room, int first, int second, int third)
    {
        List<(BuildingId Id, Income Income)> held =
        [
            (new(1), Income.Food(8)),
            (new(2), Income.Food(5)),
            (new(3), Income.Food(5)),
        ];
        var (free, taken) = (Income.Food(room), new Dictionary<BuildingId, Income>());

        // The call returns true even when there is no room and nothing moves.
        Assert.True(HarvestRules.TryShareOut(held, ref free, taken));

        Assert.Equal([first, second, third], held.Select(each => taken.GetValueOrDefault(each.Id).resource.food));
        // What was taken is also gone from held, so a caller finds the remainder there.
        Assert.Equal([8 - first, 5 - second, 5 - third], held.Select(each => each.Income.resource.food));
    }

    /// <summary>
    /// Only whole intervals of 40 count: 79 seconds make one stack and 80 make two. 1000 seconds
    /// would make 25 but stop at the maximum of 3.
    /// </summary>
    [Theory]
    [InlineData(79, 1)]
    [InlineData(80, 2)]
    [InlineData(1000, 3)]
    [InlineData(-100, 0)] // after a reset it begins in the future
    public void AProducerGrowsInWholeIntervalsUntilItIsFull(int seconds, int stacks) =>
        Assert.Equal(
            stacks,
            HarvestRules.GetGrownStacks(new(500 + seconds), new(500), intervalSeconds: 40, maxStacks: 3)
        );

    /// <summary>
    /// Speed is the share of time saved: 100 * (1 - 0.25) = 75. It is held between 0 and 1, so -1
    /// does not slow the work and 2 does not end it before it began. A job until dusk ignores the
    /// duration and ends one second before maxGameTime, at 999.
    /// </summary>
    [Theory]
    [InlineData(0.25f, false, 75)]
    [InlineData(-1f, false, 100)]
    [InlineData(2f, false, 0)]
    [InlineData(0.25f, true, 499)] // until dusk, whoever builds
    public void AFasterBuilderIsDoneEarlier(float speed, bool untilDusk, int seconds)
    {
        var template = new BuildingBalanceValues { meta = new() { endOfDayFinish = untilDusk } };
        var duration = BuildRules.GetConstructionDuration(100, speed).durationResult;

        Assert.Equal(new(500 + seconds), BuildRules.GetEndTime(template, new(500), duration, maxGameTime: new(1000)));
    }

    /// <summary>
    /// The row is the last one whose rank has been reached. Rank 0 lies below the first row and
    /// still gets row 0, so the index can be used without a check.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 0)]
    [InlineData(8, 1)]
    public void AMercenaryComesWithTheLevelForThePlayersRank(int playerLevel, int row)
    {
        var mercenary = new MercenaryBalanceData { balanceValues = new() };
        mercenary.balanceValues.meta.mercenaryLevels = [new() { playerRank = 1 }, new() { playerRank = 8 }];

        Assert.Equal(row, SurvivorRules.GetMercenaryLevelIndex(mercenary, playerLevel));
    }

    [Fact]
    public void ABetterCellarHasMoreBeds()
    {
        var (balance, village) = (TestWorld.ReadBalance(), TestWorld.ReadNewVillage());
        var before = VillageRules.GetBeds(village, balance);

        village.building.buildings[new(500)] = new() { templateId = new("json/buildings/Building_Cellar_01") };

        Assert.Equal(before + 2, VillageRules.GetBeds(village, balance));
    }

    /// <summary>
    /// A first construction adds no storage until it is finished, whereas a building under repair
    /// or upgrade keeps what it gave.
    /// </summary>
    [Theory]
    [InlineData(BuildActionType.Build, false)]
    [InlineData(BuildActionType.Repair, true)]
    [InlineData(BuildActionType.Upgrade, true)]
    public void ABuildingStoresAsSoonAsItHasStood(BuildActionType job, bool stores)
    {
        var (balance, village) = (TestWorld.ReadBalance(), TestWorld.ReadNewVillage());
        var (before, id) = (
            VillageRules.GetStorage(village, balance),
            new TemplateId("json/buildings/Building_Warehouse_00")
        );
        village.building.buildings[new(500)] = new()
        {
            templateId = id,
            buildAction = new() { actionType = job },
        };

        // The new village may have storage of its own; the difference leaves just the warehouse's
        // share.
        var added = VillageRules.GetStorage(village, balance) - before;

        Assert.Equal(stores ? balance.GetBuilding(id).meta.storage : ResourceConfig.Empty, added);
    }

    [Theory]
    [InlineData(RequirementTypes.PlayerLevel, true)]
    [InlineData(RequirementTypes.MainBuildingLevel, true)] // level 0 needs no building
    [InlineData(RequirementTypes.BuildingClassLevel, false)]
    [InlineData(RequirementTypes.SubVillage, false)]
    [InlineData(RequirementTypes.None, false)]
    [InlineData(RequirementTypes.ClanProject, false)]
    [InlineData(RequirementTypes.Day, false)]
    public void TheLowestRequirementOfEachKindInAnEmptyWorld(RequirementTypes type, bool isMet)
    {
        var world = new TestWorld();

        // Only the kind is set, so the level asked for is the default 0. A main building passes at
        // that level, but a building class does not, and neither does None.
        Assert.Equal(
            isMet,
            world.Services.RequirementService.ValidateRequirement(world.Meta, world.Core, new() { requirement = type })
        );
    }

    /// <summary>
    /// The scale has two straight halves: 100 to 200 covers 0 to 0.5, and 200 to 400 covers 0.5 to
    /// 1. So 150 gives 0.25, and 300 gives 0.5 + 0.25 = 0.75. Ratings outside are held at 0 and 1.
    /// </summary>
    [Theory]
    [InlineData(50, 0)]
    [InlineData(150, 0.25f)]
    [InlineData(300, 0.75f)]
    [InlineData(500, 1)]
    public void ARatingLiesOnTheScaleOfItsNight(float rating, float scale)
    {
        var night = new PowerRatingRequirementConfig
        {
            powerRatingRequirementMin = 100,
            powerRatingRequirementExpected = 200,
            powerRatingRequirementMax = 400,
        };

        Assert.Equal(scale, PowerRatingRules.GetScale(night, rating));
    }

    /// <summary>
    /// The table starts at level 1, so level 2 reads the second entry, 20. Level 0 takes the first
    /// entry and 9 the last.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(2, 20)]
    [InlineData(9, 30)]
    public void AWeaponsRatingFollowsItsLevelWithinTheTable(int totalLevel, int rating) =>
        Assert.Equal(
            rating,
            PowerRatingRules.OfWeapon(
                new() { powerRating = new() { weaponLevelPowerRatings = [10, 20, 30] } },
                totalLevel
            )
        );

    /// <summary>
    /// The night expects 4 survivors, which selects the second table and its 0.5 rather than 0.9. A
    /// count without a row, such as 4, leaves the buildings at full worth.
    /// </summary>
    [Theory]
    [InlineData(2, 0.5f)]
    [InlineData(4, 1)]
    public void BuildingsAreWorthLessToTooFewSurvivors(int survivors, float factor)
    {
        var night = new NightBalanceData { powerRatingBase = new() { expectedSurvivorCount = 4 } };
        var ratings = new PowerRatingBalanceData
        {
            balanceValues = new()
            {
                expectedSurvivorTables =
                [
                    new() { expectedCount = 3, table = [new() { survivorCount = 2, multiplier = 0.9f }] },
                    new() { expectedCount = 4, table = [new() { survivorCount = 2, multiplier = 0.5f }] },
                ],
            },
        };

        Assert.Equal(factor, PowerRatingRules.GetBuildingFactor(survivors, night, ratings));
    }

    [Fact]
    public void ANewStartGivesAShareOfTheStoresAndLeavesWhatIsRare()
    {
        var misc = new MiscBalanceValues
        {
            gameOver = new()
            {
                resourcesModifier = new() { woodMaxStoragePercentage = 0.1f, foodMaxStoragePercentage = 0.2f },
            },
        };

        // The shares are of the storage, not of the stock: wood is 1000 * 0.1 = 100, where a tenth
        // of the stock would be 50. Ammo has no share set and falls to 0, while metal keeps its
        // 500.
        var stock = RuinRules.GetStockAfterReset(ResourceConfig.All(500), ResourceConfig.All(1000), misc);

        Assert.Equal((100, 200, 0, 500), (stock.wood, stock.food, stock.ammo, stock.metal));
    }

    /// <summary>
    /// The cap limits the gain and takes nothing away: 90 + 50 stops at 100, but a survivor already
    /// at 120 stays there.
    /// </summary>
    [Theory]
    [InlineData(90, 100)]
    [InlineData(10, 60)]
    [InlineData(120, 120)]
    public void ASurvivorLearnsNoMoreThanItsLevelNeeds(float before, float after) =>
        Assert.Equal(after, ExperienceRules.AddCapped(before, gain: 50, maxExperience: 100));

    [Fact]
    public void BoostsMultiplyWhatThePlayerLearns()
    {
        var (balance, player) = (TestWorld.ReadBalance(), TestWorld.ReadNewPlayer());
        // Set high so that the gain cannot reach the next level.
        balance.GetPlayerLevels().level[0].expNeededForLevelUp = 1000;
        TemplateId boost = new(
            balance.GetAllJSONIds().First(id => id.StartsWith("json/experienceBoosts/", StringComparison.Ordinal))
        );
        // The boost's own values are replaced, so it does not matter which one the balance lists
        // first.
        balance.GetExperienceBoost(boost).meta = new() { boostPlayerExperience = true, experienceMultiplier = 2 };
        // The same boost listed twice counts twice: 10 * 2 * 2 = 40.
        player.experienceBoost = new() { experienceBoostTemplateIds = [boost, boost] };

        ExperienceRules.GrantToPlayer(player, 10, balance);

        Assert.Equal(40, player.level.experience);
    }

    /// <summary>
    /// Sixty game seconds pass in one real second. 61 / 60 is rounded up to 2, so the start moves
    /// from 1000 to 998.
    /// </summary>
    [Theory]
    [InlineData(60, 999)]
    [InlineData(61, 998)] // a skip never falls short of its target
    [InlineData(0, 1000)]
    public void ASkipLetsTheDayHaveBegunEarlier(int gameSeconds, int dayStart) =>
        Assert.Equal(dayStart, GameTimeRules.DayStartAfterSkip(1000, gameSeconds, daySpeed: 60));
}
