/*
 * Checks two calculations of ClanRules on small balance tables built in the tests: the level for
 * an amount of experience, and the score for a gift.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class ClanRulesTests
{
    /// <summary>
    /// The steps add up: level 2 begins at 10 and level 3 at 10 + 20 = 30. No level follows the
    /// third, so 999 stays there.
    /// </summary>
    [Theory]
    [InlineData(9, 1)]
    [InlineData(10, 2)]
    [InlineData(29, 2)]
    [InlineData(30, 3)]
    [InlineData(999, 3)]
    public void EachLevelAsksForItsOwnExperience(int experience, int level)
    {
        var clans = new ClansBalanceValues
        {
            clanLevels =
            [
                new() { level = 1, expToLevelUp = 10 },
                new() { level = 2, expToLevelUp = 20 },
                new() { level = 3, expToLevelUp = 40 },
            ],
        };

        Assert.Equal(level, ClanRules.GetLevel(clans, experience).level);
    }

    [Theory]
    [InlineData(ClanProjectCostTypes.ResourceFood, 1)]
    [InlineData(ClanProjectCostTypes.ResourceWood, 2)]
    [InlineData(ClanProjectCostTypes.ResourceAmmo, 3)]
    [InlineData(ClanProjectCostTypes.ResourceStone, 4)]
    [InlineData(ClanProjectCostTypes.ResourceWeaponParts, 5)]
    [InlineData(ClanProjectCostTypes.CurrencyGold, 6)]
    [InlineData(ClanProjectCostTypes.CurrencyGem, 7)]
    [InlineData(ClanProjectCostTypes.Zombies, 8)]
    [InlineData(ClanProjectCostTypes.Nights, 9)]
    public void EachKindOfGiftHasItsWeight(ClanProjectCostTypes type, int weight)
    {
        var weights = new ClanProjectContributionScoreBalanceValues
        {
            food = 1,
            wood = 2,
            ammo = 3,
            stone = 4,
            weaponParts = 5,
            gold = 6,
            gem = 7,
            zombies = 8,
            nights = 9,
        };

        // The score covers what was given before too: 10 wood at weight 2 is 20, and two gems at
        // weight 7 make it 34. More wood gives (10 + 2) * 2 = 24.
        var sum = ClanRules.Add(new() { contributedWood = 10 }, type, amount: 2, weights);

        Assert.Equal(20 + 2 * weight, sum.contributionScore);
    }
}
