namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class RaidRulesTests
{
    [Theory]
    [InlineData(0, -10)]
    [InlineData(1, 10)]
    [InlineData(3, 30)]
    public void EachStarBringsAThirdOfTheTrophies(int stars, int trophies) =>
        Assert.Equal(trophies, RaidRules.GetTrophies(new() { maxWinTrophies = 30, loseTrophies = 10 }, stars));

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
