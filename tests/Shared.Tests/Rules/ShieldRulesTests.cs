/*
 * Checks when a shield may be bought again and how much of it the owner loses by raiding. Deduct
 * shortens the shield and the village guard in place, and the deduction grows with the attacks
 * already made.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class ShieldRulesTests
{
    const long Now = 1000;

    /// <summary>
    /// The last second still counts: 1000 - 940 = 60 is cooling down, 61 is not.
    /// </summary>
    [Theory]
    [InlineData(940, true)]
    [InlineData(939, false)]
    public void AShieldIsSoldAgainAfterItsCooldown(long bought, bool isCoolingDown) =>
        Assert.Equal(isCoolingDown, ShieldRules.IsCoolingDown(new() { shieldCooldownSeconds = 60 }, bought, Now));

    [Fact]
    public void EachRaidTakesMoreOfTheRaidersOwnShield()
    {
        var shields = new VillageShieldConfig { shieldEndUtcSeconds = 2000, villageGuardEndUtcSeconds = 2500 };
        var raid = new RaidBalanceValues
        {
            shieldDeductions = [10, 100],
            shieldLeagueDeductions = [],
            maxShieldDeductionSeconds = 90,
        };

        var ends = new long[3];
        for (var attack = 0; attack < ends.Length; attack++)
        {
            // No attack number is passed, so the count has to live in shields itself. The steps
            // are 10, then 100 capped at 90, then 90 again because the last entry repeats. The
            // guard loses the same 190 in total.
            ShieldRules.Deduct(shields, TemplateId.Empty, raid, Now);
            ends[attack] = shields.shieldEndUtcSeconds;
        }

        Assert.Equal([1990, 1900, 1810], ends);
        Assert.Equal(2310, shields.villageGuardEndUtcSeconds);
    }
}
