/*
 * Pins the arithmetic and parsing of costs, incomes and currencies, and how an income is split
 * into rewards.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class AmountTests
{
    /// <summary>
    /// 2.5 becomes 3 and -2.5 becomes -2, for currency and resource alike.
    /// </summary>
    [Theory]
    [InlineData(10, 0.25f, 3)] // halves go up
    [InlineData(-5, 0.5f, -2)] // also below zero
    [InlineData(16_777_217, 2f, 33_554_434)] // more digits than a float has
    public void FactorsRoundEachKind(int amount, float factor, int product) =>
        Assert.Equal(Costs.Gold(product) + Costs.Wire(product), (Costs.Gold(amount) + Costs.Wire(amount)) * factor);

    /// <summary>
    /// The sum of 4 billion stops at int.MaxValue, where plain int addition would wrap to
    /// -294,967,296.
    /// </summary>
    [Fact]
    public void AFortuneNeverTurnsIntoADebt() =>
        Assert.Equal(Income.Wood(int.MaxValue), Income.Wood(2_000_000_000) + Income.Wood(2_000_000_000));

    [Fact]
    public void DividingByZeroLeavesEverythingInTheRemainder()
    {
        var amounts = new CurrencyConfig(7, -7);

        Assert.Equal((new(3, -3), new(1, -1)), (amounts / 2, amounts % 2));
        // A zero divisor doesn't throw: the quotient is empty and the remainder is the whole
        // amount, so quotient * divisor + remainder still gives the amount.
        Assert.Equal((CurrencyConfig.Empty, amounts), (amounts / 0, amounts % 0));
    }

    [Fact]
    public void ShortFormsAreRead()
    {
        Assert.Equal(Costs.WeaponParts(4), Costs.Parse("WeaponParts: 4"));
        Assert.Equal(CurrencyConfig.Gem(7), CurrencyConfig.Parse("wood:7"));
        Assert.Equal(
            "Can't parse costs type silver",
            Assert.Throws<ArgumentException>(() => Costs.Parse("silver:1")).Message
        );
    }

    /// <summary>
    /// The negative gem amount yields no reward.
    /// </summary>
    [Fact]
    public void AnIncomeIsOneRewardForEachKindItHolds() =>
        Assert.Equal(
            ["json/currency/gold", "json/resource/wood"],
            RewardBalanceData.FromIncome(Income.Wood(7) + Income.Gold(3) + Income.Gem(-5)).Select(reward => reward.id)
        );
}
