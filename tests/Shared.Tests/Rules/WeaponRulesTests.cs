/*
 * Checks weapon levels: what the next upgrade costs and which projectile is fired. Both work from
 * the total level, which is the weapon's quality plus its upgrades, so a rifle of quality 2 with
 * one upgrade stands at 3.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class WeaponRulesTests
{
    static readonly TemplateId Bullet = new("bullet");
    static readonly TemplateId Slug = new("slug");

    static readonly WeaponBalanceValues Rifle = new()
    {
        quality = 2,
        projectileLevelValues =
        [
            new() { level = 0, projectileTemplateId = Bullet },
            new() { level = 3, projectileTemplateId = Slug },
        ],
    };

    /// <summary>
    /// The price for total level 1 is the first in the table, so level 0 has none. At the maximum
    /// of 3 the answer is null, although the table still holds 30.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 10)]
    [InlineData(2, 20)]
    [InlineData(3, null)] // the last level of this weapon, though not of the table
    public void EachLevelHasItsPrice(int totalLevel, int? gold)
    {
        var misc = new MiscBalanceValues
        {
            weaponUpgradeCosts = new()
            {
                weaponUpgradeCosts =
                [
                    .. new[] { 10, 20, 30 }.Select(price => new WeaponUpgradeCosts { costs = Costs.Gold(price) }),
                ],
            },
        };

        Assert.Equal(gold, WeaponRules.GetNextUpgrade(misc, totalLevel, maxTotalLevel: 3)?.costs.currency.gold);
    }

    [Fact]
    public void AGoodWeaponStartsHigherAndShootsBetterAboveTheLevelOfTheRow()
    {
        Assert.Equal(3, WeaponRules.GetTotalLevel(Rifle, upgradeLevel: 1));
        // Total level 3 only equals the Slug row, so Bullet still applies; a second upgrade makes
        // 4 and passes it.
        Assert.Equal(Bullet, WeaponRules.GetProjectile(Rifle, upgradeLevel: 1));
        Assert.Equal(Slug, WeaponRules.GetProjectile(Rifle, upgradeLevel: 2));
    }
}
