/*
 * Pins rounding, overflow and hashing of the integer pairs.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class Int2Tests
{
    [Fact]
    public void PairsCutTowardsZeroAndRoundToEven()
    {
        // Integer division cuts 3.5 to 3 and -3.5 to -3.
        Assert.Equal(new(3, -3), new Int2(7, -7) / 2);
        Assert.Equal(Int2.Zero, new Vector2(-0.5f, 0.5f).FloorToInt2());
        Assert.Equal(new(2, -2), new Vector2(2.5f, -2.5f).RoundToInt2());
    }

    [Fact]
    public void ShortPairsWrapAndHashIntoBothHalves()
    {
        // 32767 + 1 wraps to -32768 instead of failing.
        Assert.Equal(new(-32768, -32767), new Short2(32767, -32768) + Short2.One);
        Assert.Equal(
            (0x10001, -1, 0),
            (new Short2(1, 0).GetHashCode(), new Short2(-1, 0).GetHashCode(), new Int2(5, 5).GetHashCode())
        );
    }

    [Fact]
    public void TheComparerGivesEachCellOfABoardItsOwnHash()
    {
        // The cells run from -50 to 49 on both axes, so negative coordinates must hash apart from
        // positive ones too.
        var cells = Enumerable.Range(0, 100 * 100).Select(i => new Int2(i / 100 - 50, i % 100 - 50));

        Assert.Distinct(cells.Select(CellComparer.Instance.GetHashCode));
    }
}
