/*
 * Checks that a grid stores rows one after another.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class GridTests
{
    [Fact]
    public void CellsLieRowAfterRowAndOnlyTheQuestionChecksEachAxis()
    {
        var grid = new Grid<string>(new(3, 2));
        grid.SetElementAt("well", new Int2(0, 1));

        // Width 3 puts (2, 1) at 1 * 3 + 2 = 5, and (3, 0) shares index 3 with (0, 1).
        Assert.Equal((5, "well"), (grid.GetIndexForPosition(new Int2(2, 1)), grid.GetelementAt(new Int2(3, 0))));
        Assert.Throws<IndexOutOfRangeException>(() => grid.GetelementAt(0, 2));
        Assert.Equal(
            [true, false, false, false],
            new Int2[] { new(0, 0), new(3, 0), new(-1, 0), new(0, 2) }.Select(grid.HasElementAt)
        );
    }
}
