/*
 * Checks prices and payment: gold in place of resources, rushing, skipping time, finding an
 * opponent, and the charges for time skips. The price rules read a table ordered by size and
 * differ in what they do between its rows: gold for resources and rushing interpolate, while skips
 * and opponents take a whole row. TryPay is the one here that changes the account, so its test
 * reads the wallet afterwards.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class WalletRulesTests
{
    static readonly ResourceForGoldCostsBalanceValues[] prices =
    [
        Price(10, 2),
        Price(100, 11),
        Price(1000, 50),
        Price(5000, 100),
    ];
    static readonly RushCostsBalanceValues[] rush = [Rush(0, 0), Rush(60, 2), Rush(160, 10), Rush(1000, 40)];

    /// <summary>
    /// Between two rows the price lies on a straight line: 15 wood is 5 of the 90 steps from 10 to
    /// 100, so 2 + 9 * 5 / 90 = 2.5. Above the table the last price holds.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 2)] // below the table: its first price, not one from the far end
    [InlineData(15, 2)] // 2.5 goes to the even neighbour
    [InlineData(25, 4)] // so does 3.5
    [InlineData(1000, 50)]
    [InlineData(9999, 100)]
    public void ResourcesCostGold(int wood, int gold) =>
        Assert.Equal(CurrencyConfig.Gold(gold), WalletRules.GoldForResources(Costs.Wood(wood).resource, prices));

    /// <summary>
    /// 85 seconds lie a quarter of the way from 60 to 160, so the price is 2 + 8 / 4 = 4. Time
    /// already past costs nothing, and beyond the table the price stays at 40.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(60, 0)] // the last minute is free, whatever the table says
    [InlineData(85, 4)]
    [InlineData(160, 10)]
    [InlineData(5000, 40)]
    public void RushingCostsMoreTheEarlier(int remainingSeconds, int gold) =>
        Assert.Equal(Costs.Gold(gold), WalletRules.RushCosts(remainingSeconds, rush));

    /// <summary>
    /// A step includes its own maxSkipTime, so 3600 still costs 2 and 3601 moves on. Longer than
    /// the last step, the last price applies.
    /// </summary>
    [Theory]
    [InlineData(3600, 2)]
    [InlineData(3601, 5)]
    [InlineData(99_999, 5)]
    public void ASkipCostsWhatTheFirstStepThatIsLongEnoughCosts(int seconds, int gold)
    {
        var time = new TimeBalanceValues
        {
            skipCosts =
            [
                new() { maxSkipTime = 3600, costs = Costs.Gold(2) },
                new() { maxSkipTime = 7200, costs = Costs.Gold(5) },
            ],
        };

        Assert.Equal(Costs.Gold(gold), GameTimeRules.SkipPrice(seconds, time));
    }

    /// <summary>
    /// The first row sets no level and so serves level 1. A reroll has one price and ignores the
    /// rows.
    /// </summary>
    [Theory]
    [InlineData(1, false, 10)]
    [InlineData(2, false, 20)]
    [InlineData(2, true, 3)]
    public void TheMainBuildingSetsThePriceOfAnOpponent(int mainBuildingLevel, bool reroll, int ammo)
    {
        var raid = new RaidBalanceValues
        {
            rerollMatchCosts = Costs.Ammo(3),
            raidCosts = [new() { costs = Costs.Ammo(10) }, new() { mainBuildingLevel = 2, costs = Costs.Ammo(20) }],
        };

        Assert.Equal(Costs.Ammo(ammo), WalletRules.RaidMatchCosts(raid, mainBuildingLevel, reroll));
    }

    /// <summary>
    /// 3 + 4 = 7 is cut to 5, but 7 charges already held stay 7: the maximum stops new ones and
    /// removes none.
    /// </summary>
    [Theory]
    [InlineData(3, 5)]
    [InlineData(7, 7)] // what was there before the maximum was lowered
    public void ChargesFillUpToTheirMaximum(int before, int after) =>
        Assert.Equal(after, WalletRules.AddTimeSkipCharges(before, 4, new() { maxAmount = 5 }));

    /// <summary>
    /// 130 wood is asked and 30 is there. The missing 100 cost 11 gold by the table, on top of the
    /// 5 already due, and the wood cost drops to 30. Stone is plentiful and stays as it was.
    /// </summary>
    [Fact]
    public void OnlyWhatIsMissingIsBought() =>
        Assert.Equal(
            Costs.Gold(5 + 11) + Costs.Wood(30) + Costs.Stone(10),
            WalletRules.WithMissingResourcesBought(
                Income.Wood(30) + Income.Stone(99),
                Costs.Gold(5) + Costs.Wood(130) + Costs.Stone(10),
                prices
            )
        );

    [Fact]
    public void APriceIsPaidWholeOrNotAtAll()
    {
        var (player, village) = (
            new PlayerConfig { currency = new(10, 0) },
            new VillageConfig { resource = new() { wood = 30 } }
        );

        // One wood short, though the gold would do. The 6 gold left at the end show that this
        // attempt took none: 10 - 4, not 10 - 4 - 4.
        Assert.False(WalletRules.TryPay(player, village, Costs.Gold(4) + Costs.Wood(31)));
        Assert.True(WalletRules.TryPay(player, village, Costs.Gold(4) + Costs.Wood(30)));
        Assert.Equal(Income.Gold(6), WalletRules.Owned(player, village));
    }

    static ResourceForGoldCostsBalanceValues Price(int amount, int gold) =>
        new() { resources = ResourceConfig.All(amount), goldCosts = ResourceConfig.All(gold) };

    static RushCostsBalanceValues Rush(int seconds, int gold) =>
        new() { timeToFinish = seconds, costs = Costs.Gold(gold) };
}
