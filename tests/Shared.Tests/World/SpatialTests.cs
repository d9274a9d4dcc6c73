/*
 * Exercises the spatial index in both its forms, the way from cells to the screen and back, and
 * the rules for placing buildings. The index tests go through Near, which runs one query and
 * returns what it found in a list, so the quadtree and the grid have to meet the same
 * expectations. The other tests call their service or rule directly, and no state is shared
 * between tests.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class SpatialTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnIndexReportsWhatIsNearOnce(bool asGrid)
    {
        IQuadTree<string> index = asGrid
            ? new QuadGrid<string>(new(16, 16), new(16, 16))
            : new QuadTree<string>(new(new(8, 8), 8), smallestAreaSize: 1);
        index.Insert("hall", new(new(4, 4), 1.5f));
        index.Insert("walker", new(new(12, 12), 0.25f));
        Assert.Equal(["hall"], Near(index, new(4, 4), 3));

        // Inserting a known item moves it: walker is now found near (6, 6) and no longer at (12,
        // 12), without a Remove in between.
        index.Insert("walker", new(new(5.5f, 5.5f), 0.25f));
        Assert.Equal(["hall", "walker"], Near(index, new(6, 6), 1));
        Assert.Empty(Near(index, new(12, 12), 1));
        Assert.False(index.Exists(new(new(6, 6), 1), item => item == "tower"));

        index.Remove("hall");
        // Tower was never inserted, so removing an unknown item has to pass without effect.
        index.Remove("tower");
        Assert.Equal(["walker"], Near(index, new(8, 8), 8));
    }

    [Fact]
    public void WhatLiesOutsideTheGridIsFoundAtItsEdge()
    {
        var grid = new QuadGrid<string>(new(16, 16), new(8, 8));
        grid.Insert("stray", new(new(-5, 40), 1));

        // The reach is 0 and the stray's circle is far away, so the hit comes from the corner cell
        // to which (-5, 40) is clamped.
        Assert.Equal(["stray"], Near(grid, new(1, 15), 0));
    }

    [Fact]
    public void TheScreenLeadsBackToTheCell()
    {
        var service = new GameBoardTransformService();
        var board = service.CreateGameBoardTransform(GameBoardConfig.CreateDefault(new() { size = new(40, 40) }));
        Vector2 OnScreen(float x, float y) => service.CellCoordinatesToWorldPosition(new(x, y), 0, board).ToVector2();

        var cell = service.WorldPosition2DToCellCoordinates(OnScreen(3, 4), board);
        var step = service.WorldDirection2DToCellCoordinateDirection(OnScreen(4, 4) - OnScreen(3, 4), board);

        Assert.Equal(0.7071, OnScreen(1, 0).X, 1e-4);
        Assert.Equal(0, Vector2.Distance(new(3, 4), cell), 1e-4);
        Assert.Equal(0, Vector2.Distance(Vector2.UnitX, step), 1e-4);
    }

    /// <summary>
    /// The area runs from 10 up to 30, so a building of size 2 at 28 just fits, while at 29 it
    /// would end at 31.
    /// </summary>
    [Theory]
    [InlineData(28, 28, true)] // the far corner
    [InlineData(29, 28, false)]
    [InlineData(9, 10, false)]
    [InlineData(int.MaxValue, 10, false)] // a sum would wrap round
    public void BuildsInsideTheBuildableAreaOnly(int x, int y, bool allowed) =>
        Assert.Equal(
            allowed,
            PlacementRules.IsBuildable(new(new(x, y), new(2, 2)), new(40, 40), new(new(10, 10), new(20, 20)))
        );

    [Fact]
    public void FindsThePlaceInTheLastCornerOrNone()
    {
        // The first footprint fills rows 0 to 2 and the second x 0 to 2 of row 3, which leaves (3,
        // 3) alone.
        List<Footprint> taken = [new(Int2.Zero, new(4, 3)), new(new(0, 3), new(3, 1))];
        var wish = new Footprint(Int2.Zero, Int2.One);

        Assert.Equal([new(3, 3)], PlacementRules.FreePlaces(wish, new(4, 4), taken));
        Assert.Empty(PlacementRules.FreePlaces(wish with { Size = new(2, 1) }, new(4, 4), taken));
    }

    static List<string> Near(IQuadTreeReadOnly<string> index, Vector2 position, float reach)
    {
        List<string> found = [];
        index.Query(found, new(position, reach));
        return found;
    }
}
