/*
 * Checks on which days a repeated offer appears, and that its daily draw is repeatable.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class DailyOfferRulesTests
{
    /// <summary>
    /// With offset 3 and interval 7 it comes on days 3 and 10, never before the offset. Interval 0
    /// means day 3 alone, while -1 also lets day 4 match.
    /// </summary>
    [Theory]
    [InlineData(3, 7, 3, true)]
    [InlineData(3, 7, 10, true)]
    [InlineData(3, 7, 11, false)]
    [InlineData(3, 7, 2, false)]
    [InlineData(3, 0, 3, true)]
    [InlineData(3, 0, 4, false)]
    [InlineData(3, -1, 4, true)]
    public void ARepeatedOfferComesInItsRhythm(int offset, int interval, int day, bool comes) =>
        Assert.Equal(
            comes,
            DailyOfferRules.DoesRepetitiveOfferMatchDay(new() { offset = offset, interval = interval }, day)
        );

    [Fact]
    public void ADayDrawsTheSameNumberAgainAndCoversAllChoices()
    {
        int[] drawn = [.. Enumerable.Range(0, 200).Select(day => Draw(day, 4))];

        Assert.Equal(drawn, Enumerable.Range(0, 200).Select(day => Draw(day, 4)));
        Assert.Equal([0, 1, 2, 3], drawn.Distinct().Order());
        Assert.Equal(0, Draw(5, 1));

        // The upper bound is inclusive, hence the length less one.
        static int Draw(int day, int length) => DailyOfferRules.GetRandomNumberBetween("offer1_0", day, 0, length - 1);
    }
}
