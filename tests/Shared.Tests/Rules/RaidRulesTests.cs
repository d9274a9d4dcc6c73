/*
 * Checks the two ends of a raid: what is at stake in trophies and loot, and who and what guards a
 * village whose owner is away. The trophy tests pass plain numbers, while the others alter a new
 * village and its balance before the call. LeaveUnattended strips the village it is given in place
 * and returns the guards, so its tests read the village again afterwards.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class RaidRulesTests
{
    /// <summary>
    /// No star costs the full loseTrophies as a negative number; otherwise the win is 30 * stars /
    /// 3.
    /// </summary>
    [Theory]
    [InlineData(0, -10)]
    [InlineData(1, 10)]
    [InlineData(3, 30)]
    public void EachStarBringsAThirdOfTheTrophies(int stars, int trophies) =>
        Assert.Equal(trophies, RaidRules.GetTrophies(new() { maxWinTrophies = 30, loseTrophies = 10 }, stars));

    /// <summary>
    /// The ratio of the ratings scales the win up and the loss down: 149 against 99 is about 1.5,
    /// so 20 becomes 30 and 10 / 1.5 rounds to 7. The ratio is held between a half and two, which
    /// is why an opponent with 0 still gives 10 and 20.
    /// </summary>
    [Theory]
    [InlineData(99, 20, 10)]
    [InlineData(149, 30, 7)]
    [InlineData(9999, 40, 5)] // no more than twice as much
    [InlineData(0, 10, 20)]
    public void TheStrongerTheOpponentTheMoreThereIsToWin(float defendersTrophies, int win, int lose)
    {
        var values = new TrophiesRatingPvPBalanceValues
        {
            baseTrophiesRatingWin = 20,
            baseTrophiesMultiplierWin = 1,
            baseTrophiesRatingLose = 10,
            baseTrophiesMultiplierLose = 1,
        };

        var stakes = RaidRules.GetStakes(attackersTrophies: 99, defendersTrophies, values);

        Assert.Equal((win, lose), (stakes.maxWinTrophies, stakes.loseTrophies));
    }

    [Fact]
    public void AnUnattendedVillageHasOneSleepyGuardAndTheOldestTrapOfEachKindThatRunsOut()
    {
        var (balance, owner, village) = (
            TestWorld.ReadBalance(),
            TestWorld.ReadNewPlayer(),
            TestWorld.ReadNewVillage()
        );
        // The position becomes the building id, and a lower id counts as older: mine 1 stays and
        // mine 3 goes.
        village.building.buildings = new[] { "Spikes", "Mine", "Tower", "Mine", "BearTrap", "TeslaCoil", "Tower" }
            .Index()
            .ToDictionary(
                entry => new BuildingId(entry.Index),
                entry => new BuildingConfig { templateId = SmallVillage.Template($"{entry.Item}_00") }
            );
        // Tower 6 is still being built; tower 2 is the one that stays.
        village.building.buildings[new(6)].buildAction = new() { actionType = BuildActionType.Build };
        var best = village.survivor.survivors.Last();
        // The owner's record holds the level that makes this survivor the best choice, yet the
        // guard is posted at level 0.
        owner.survivor.survivors[best.Value.templateId].level.level = 9;

        var guard = Assert.Single(RaidRules.LeaveUnattended(village, owner, balance));

        Assert.Equal([1, 2, 4], village.building.buildings.Keys.Select(id => id.value).Order());
        Assert.Equal(best.Key, village.survivor.survivors.Keys.Single());
        Assert.Equal((best.Value.templateId, 0), (guard.survivorTemplateId, guard.level.level));
    }

    [Theory]
    [InlineData(SurvivorStatusType.Building, true, true)]
    [InlineData(SurvivorStatusType.Mission, true, false)]
    [InlineData(SurvivorStatusType.Recovering, true, false)]
    [InlineData(SurvivorStatusType.Available, false, false)]
    public void WhoIsAwayOrHasNoPostLeavesTheWatchToAnother(SurvivorStatusType status, bool hasPost, bool keepsWatch)
    {
        var (owner, village) = (TestWorld.ReadNewPlayer(), TestWorld.ReadNewVillage());
        var (id, best) = village.survivor.survivors.Last();
        owner.survivor.survivors[best.templateId].level.level = 9;
        best.status = status;
        if (!hasPost)
            best.stationedInSpotId = default;

        RaidRules.LeaveUnattended(village, owner, TestWorld.ReadBalance());

        // Single also fails when more than one survivor, or none, is left behind.
        Assert.Equal(keepsWatch, village.survivor.survivors.Keys.Single() == id);
    }

    /// <summary>
    /// Half of the 100 wood can be raided, which is 50. An attacker at level 2 meets the first
    /// penalty, 50 * 0.5 = 25. At level 5 the second replaces the first instead of adding to it, 50
    /// * 0.2 = 10.
    /// </summary>
    [Theory]
    [InlineData(1, 50)]
    [InlineData(2, 25)]
    [InlineData(5, 10)]
    public void AMuchSmallerVillageHasLessToTake(int attackersMainLevel, int wood)
    {
        var (balance, village) = (TestWorld.ReadBalance(), TestWorld.ReadNewVillage());
        var raid = balance.GetRaid();
        raid.storageRaidCap = new() { woodStorageCap = 0.5f };
        raid.lootPenalties =
        [
            new() { mainBuildingLevelDifference = 2, lootAvailablePercentage = 0.5f },
            new() { mainBuildingLevelDifference = 4, lootAvailablePercentage = 0.2f },
        ];
        village.resource = new() { wood = 100 };

        Assert.Equal(wood, RaidRules.GetReward(village, attackersMainLevel, balance).maxReward.wood);
    }
}
