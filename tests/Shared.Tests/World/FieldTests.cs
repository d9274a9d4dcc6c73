/*
 * Tests the grids that units and survivors find their way by: the cost field, the integration and
 * flow fields built from it, the light field and the survivors' paths. Block and IncreaseRect put
 * obstacles on the cost field, and FieldsTo then computes the fields towards a target, so
 * obstacles must be placed before it is called. A rectangle blocks each cell it touches, even with
 * its border. Follow walks a flow field cell by cell and AssertArrives in small steps, to show
 * that the directions lead somewhere.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class FieldTests
{
    /// <summary>
    /// Twelve by twelve cells of size 1 from the origin, so a position rounded down is its cell.
    /// </summary>
    readonly CostField costs = new(new(12, 12, Vector2.Zero, Vector2.One));

    [Fact]
    public void ACellCostsWhatStandsOnIt()
    {
        for (var id = 1; id <= 6; id++)
            Block(3, 3, id, cost: id * 10);
        // The base cost of 1 and 10 + 20 + ... + 60 = 210 make 211, and the first obstacle gives
        // the id.
        Assert.Equal(new(211, 1), costs.GetNode(3, 3));

        costs.DecreaseRect(Middle(3, 3), Vector2.Zero, 1);
        // No obstacle 99 stands here, so this changes nothing. Taking away obstacle 1 leaves 211 -
        // 10 = 201, and the id passes to 2.
        costs.DecreaseRect(Middle(3, 3), Vector2.Zero, 99);
        Assert.Equal(new(201, 2), costs.GetNode(3, 3));
    }

    [Fact]
    public void ARectangleAtTheEdgeIsCut()
    {
        // From 10 to 12 it touches columns and rows 10, 11 and 12. The grid ends at 11, so 2 by 2
        // cells remain.
        costs.IncreaseRect(new(11, 11), new(2, 2), id: 7, costs: 5);

        Assert.Equal(4, costs.ObstacleIds.Count(7));
    }

    [Fact]
    public void CellsAndPositionsAgreeOnAShiftedGrid()
    {
        var geometry = new FieldGeometry(8, 8, new(10, -2), new(0.5f, 0.5f));

        Assert.Equal(new(3, 5), geometry.CellAt(geometry.PositionOf(new(3, 5))));
        // Eight cells of 0.5 span 4, so the grid reaches from 10 to 14 and from -2 to 2.
        Assert.Equal(new(14, -2), geometry.Clamp(new Vector2(15, -9)));
    }

    [Fact]
    public void OnOpenGroundEveryCellSeesTheMainTarget()
    {
        var (totals, flow) = FieldsTo(2, 5, isMain: true);

        // The cost counts straight steps, 5 across and 2 down, although the direction is diagonal.
        Assert.Equal((7, true), (totals.GetNode(7, 7).TotalCost, totals.GetNode(7, 7).LineOfSight));
        Assert.Equal(0, totals.GetNode(3, 5).CostToNextObstacle);
        Assert.Equal(FlowField.Direction.SW, flow.GetNode(7, 7).DirectionType);
        Assert.Equal(FlowField.Direction.None, flow.GetNode(2, 5).DirectionType);
        // Outside the grid there is no node towards a main target, but a position there still gets
        // a direction, here back in.
        Assert.Null(flow.TryGetNode(new(-3, 5)));
        Assert.Equal(new Vector2(1, 0), flow.GetDirectionForPosition(new(-3, 5)));
    }

    [Fact]
    public void AWallCastsAShadow()
    {
        Block(5, 5, id: 7, cost: 20);

        var (totals, _) = FieldsTo(2, 5, isMain: true);

        Assert.False(totals.GetNode(8, 5).LineOfSight);
        // The line from (2, 5) to (8, 9) crosses column 5 at row 7, two cells above the wall.
        Assert.True(totals.GetNode(8, 9).LineOfSight);
    }

    /// <summary>The spot is at the upper edge of a building, and a fence stands against the lower one.</summary>
    [Theory]
    [InlineData(9, 5, true)] // beside the building
    [InlineData(6, 2, false)] // behind the fence
    public void SightGoesRoundTheTargetsBuildingButNotRoundAFenceBehindIt(int x, int y, bool isSeen)
    {
        // The building covers columns 4 to 7 and rows 5 to 8, with the target in its top row. The
        // fence fills row 4 right below it.
        costs.IncreaseRect(new(6, 7), new(3, 3), id: 7, costs: 20);
        costs.IncreaseRect(new(6, 4.5f), new(3, 0), id: 8, costs: 20);

        var (totals, _) = FieldsTo(6, 8, isMain: true);

        Assert.Equal(isSeen, totals.GetNode(x, y).LineOfSight);
    }

    [Theory]
    [InlineData(true, 2, 7)] // a weak fence is broken
    [InlineData(true, 50, 0)] // a strong one is walked round
    [InlineData(false, 2, 7)]
    [InlineData(false, 50, 0)]
    public void TheCheapestWayDecidesWhatIsAttacked(bool isMain, int fenceCost, int expectedObstacle)
    {
        // Row 11 stays open. Straight through takes 6 steps plus the fence, 8 or 56; the way round
        // takes 9 up, 6 across and 9 down, 24. So a fence of 2 is broken and one of 50 avoided.
        for (var y = 0; y < 11; y++)
            Block(5, y, id: 7, fenceCost);

        var (_, flow) = FieldsTo(2, 2, isMain);

        Assert.Equal(expectedObstacle, flow.GetNode(8, 2).closestObstacleId);
        Assert.Equal(new(2, 2), Follow(flow, new(8, 2)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ManyIndestructibleWallsStillAddUp(bool isMain)
    {
        // It spans 1.75 to 9.25 and so blocks columns 1 to 9 over the full height. Nine walls of
        // 10,000 and 11 steps give 90,011, more than 16 bits hold.
        costs.IncreaseRect(new(5.5f, 6), new(7.5f, 12), id: 7, costs: 10_000);

        var (totals, flow) = FieldsTo(0, 5, isMain);

        Assert.Equal(90_011, totals.GetNode(11, 5).TotalCost);
        Assert.True(flow.GetNode(11, 5).Pathable);
    }

    [Fact]
    public void AWalledInCellFindsTheFlexibleFieldFromItsSide()
    {
        // The range includes both ends, so the walls form a closed ring around the cells 5 to 7.
        foreach (var cell in new CellRange(new(4, 4), new(8, 8)))
        {
            if (cell.x is 4 or 8 || cell.y is 4 or 8)
                Block(cell.x, cell.y, id: 7, cost: 500);
        }

        var (_, flow) = FieldsTo(1, 1, isMain: false);

        Assert.Equal(7, flow.GetNode(6, 6).closestObstacleId);
        Assert.Equal(new(1, 1), Follow(flow, new(6, 6)));
        // Towards a target that isn't the main one, a position off the grid gets the nearest cell
        // instead of null: (9000, -9000) falls to the corner (11, 0).
        Assert.Equal(flow.GetNode(11, 0), flow.TryGetNode(new(9000, -9000)));
    }

    [Fact]
    public void AWalkerWhoCutsCornersNeverGoesToAndFro()
    {
        // The seed is fixed, so the same boards come up in each run. One more draw anywhere would
        // change the boards after it.
        var dice = new RandomNumberService(1);
        for (var board = 0; board < 300; board++)
        {
            var walls = new CostField(new(30, 30, Vector2.Zero, Vector2.One));
            for (var id = 1; id <= 25; id++)
                walls.IncreaseRect(AnyPlace(), new(2, 2), id, costs: 12);
            var goal = Shape2D.Rect(AnyPlace(), Vector2.Zero);
            // For a target that isn't the main one, the generator's result is a flow field as
            // well, so no second generator is needed.
            var flow = (IFlowField)new IntegrationFieldGenerator().Generate(walls, goal, isMainTarget: false);

            AssertArrives(flow, AnyPlace());
        }

        Vector2 AnyPlace() => new((float)dice.GetRandomDouble(1, 29), (float)dice.GetRandomDouble(1, 29));
    }

    /// <summary>Breaking through is a little cheaper here than going round, but the way round is found first.</summary>
    [Fact]
    public void AWalkerBehindALongFenceDecidesOnOneWay()
    {
        var fence = new CostField(new(20, 20, Vector2.Zero, Vector2.One));
        // The fence fills column 4 from row 2 to row 19, the last one. Breaking through costs 6
        // steps + 20 = 26; the way round through row 1 takes 13 down, 3 across and 16 up, 32.
        fence.IncreaseRect(new(4.5f, 10.5f), new(0, 17), id: 7, costs: 20);
        var goal = Shape2D.Rect(Middle(5, 17), Vector2.Zero);

        AssertArrives((IFlowField)new IntegrationFieldGenerator().Generate(fence, goal, false), Middle(2, 14));
    }

    /// <summary>Where two ways are equally long, a walker at the border of two cells must still take one of them.</summary>
    [Fact]
    public void NoCellSendsAWalkerBackWhereHeCameFrom()
    {
        var dice = new RandomNumberService(1);
        for (var board = 0; board < 300; board++)
        {
            var walls = new CostField(new(30, 30, Vector2.Zero, Vector2.One));
            // Centres on whole numbers line the buildings up with the grid, which makes ways of
            // equal length likely.
            for (var id = 1; id <= 25; id++)
                walls.IncreaseRect(AnyCell().ToVector2(), new(2, 2), id, costs: 12);
            var goal = Shape2D.Rect(AnyCell().ToVector2(), Vector2.Zero);
            var flow = new IntegrationFieldGenerator().Generate(walls, goal, isMainTarget: false) as IFlowField;

            // Keeping one cell away from the border means that the neighbours read below exist.
            foreach (var cell in new CellRange(new(1, 1), new(28, 28)))
            {
                var step = flow!.GetNode(cell.x, cell.y).Direction;
                if (step == Vector2.Zero)
                    continue;

                // The neighbours across each border are checked on their own. If a part of the
                // step is zero, the cell is compared with itself, which passes since the step
                // isn't zero.
                Assert.NotEqual(-step, flow.GetNode(cell.x + (int)step.X, cell.y).Direction);
                Assert.NotEqual(-step, flow.GetNode(cell.x, cell.y + (int)step.Y).Direction);
            }
        }

        Int2 AnyCell() => new(dice.GetRandomInteger(1, 29), dice.GetRandomInteger(1, 29));
    }

    /// <summary>
    /// At (3.4, 5.7) the upper border is 0.3 away and the left one 0.4, so the step goes up. At
    /// (3.9, 5.1) two borders are equally near, which gives a diagonal. A border with no cell
    /// behind it gives no step.
    /// </summary>
    [Theory]
    [InlineData(3.1f, 5.5f, -1, 0)]
    [InlineData(3.5f, 5.9f, 0, 1)]
    [InlineData(3.9f, 5.1f, 1, -1)] // a corner
    [InlineData(3.4f, 5.7f, 0, 1)] // the middle
    [InlineData(0.1f, 5.5f, 0, 0)] // the field's edge
    public void TheClosestNeighbourLiesOverTheNearestBorder(float x, float y, int stepX, int stepY) =>
        Assert.Equal(new(stepX, stepY), FieldsTo(1, 1, true).Flow.TryGetClosestNeighbourNode(new(x, y)).Direction);

    [Fact]
    public void LightsOverlapAndLeaveTheBorderDark()
    {
        // Position 2 is cell 4. The light reaches four cells to each side, 0 to 8, but the border
        // of 2 keeps cells 0 and 1 dark. The offset adds cells 9 to 11.
        ILightField light = new LightField(new(40, 40, Vector2.Zero, new(0.5f, 0.5f)), 2, spawnDistanceOffset: 3);
        light.ModifyLightArea(new(2, 10), 4, LightFieldModifyTypes.Increase);
        light.ModifyLightArea(new(2, 10), 4, LightFieldModifyTypes.Increase);
        // Two increases and one decrease leave one light, so the area must stay lit.
        light.ModifyLightArea(new(2, 10), 4, LightFieldModifyTypes.Decrease);

        var row = Enumerable.Range(0, 13).Select(x => light.GetNode(x, 20));
        Assert.Equal(
            "..LLLLLLLooo.",
            string.Concat(
                row.Select(node =>
                    node.IsLight ? 'L'
                    : node.IsOffset ? 'o'
                    : '.'
                )
            )
        );
    }

    [Fact]
    public async Task SurvivorsWalkRoundBuildingsOrAsNearAsTheyGet()
    {
        var paths = new SurvivorPathProvider(new RandomNumberService(0));
        // Blocks the cells 4 to 6 both ways. A cost of 1 is enough, since survivors don't break
        // through.
        costs.IncreaseRect(Middle(5, 5), new(2, 2), id: 7, costs: 1);

        var straight = paths.GetPath(costs, Middle(0, 0), Middle(3, 0));
        var around = paths.GetPathTask(costs, Middle(2, 5), Middle(8, 5));
        var into = paths.GetPath(costs, Middle(2, 5), Middle(4, 5));
        var outOf = paths.GetPath(costs, Middle(5, 5), Middle(9, 5));
        // Covers the whole grid while the task from above may still be unawaited, so its path must
        // rest on the field as it was when asked for.
        costs.IncreaseRect(new(6, 6), new(12, 12), id: 8, costs: 1);

        // The start cell isn't part of a path: from 0 to 3 there are three nodes.
        Assert.Equal(
            (3, 2f, true),
            (straight.PathNodes.Length, straight.DurationMilliseconds, straight.ReachedDestination)
        );
        Assert.True((await around).ReachedDestination);
        Assert.DoesNotContain(new AStarPathNode(new(5, 5)), (await around).PathNodes);
        // The goal is inside the building, so the path ends at the last free cell before it. From
        // inside, the walker starts at the free cell (7, 5), so the first node is (8, 5).
        Assert.Equal((new Vector2(3, 5), false), (into.PathNodes[^1].Position, into.ReachedDestination));
        Assert.Equal([new Vector2(8, 5), new(9, 5)], outOf.PathNodes.Select(node => node.Position));

        // Now nothing is walkable.
        Assert.Empty(paths.GetPath(costs, Middle(5, 5), Middle(9, 5)).PathNodes);
        Assert.Empty((await paths.GetRandomWalkablePathTask(costs, Middle(5, 5))).PathNodes);
    }

    [Fact]
    public void ABuildingsPathIsRemembered()
    {
        var (paths, building) = (new SurvivorPathProvider(new RandomNumberService(0)), new BuildingId(1));
        var first = paths.GetPathFromSameStartPosition(costs, building, Middle(9, 9), Middle(1, 1));

        // The end differs from the remembered path, yet this method returns that path as it is.
        // The other one makes a new path for the changed end.
        Assert.Same(first, paths.GetPathForNewBuildingPosition(costs, building, Middle(9, 9), Middle(2, 2)));
        Assert.NotSame(first, paths.GetPathFromSameStartPosition(costs, building, Middle(9, 9), Middle(2, 2)));
    }

    static Vector2 Middle(int x, int y) => new(x + 0.5f, y + 0.5f);

    /// <summary>
    /// Arriving means reaching a cell that sees the goal. The walk goes 0.1 at a time, so it
    /// changes cells at any point of a border, and 2000 steps cover 200 units, enough for a detour
    /// but not for going to and fro.
    /// </summary>
    static void AssertArrives(IFlowField flow, Vector2 start)
    {
        var walker = start;
        for (var steps = 0; flow.TryGetNode(walker) is { LineOfSight: false } node; steps++)
        {
            Assert.True(steps < 2000, $"From {start} he came to {walker} and is stuck.");
            walker += node.Direction.Normalize() * 0.1f;
        }
    }

    /// <summary>
    /// The target's direction is zero, so the walk stays there for the rest of the 100 steps. A
    /// loop would end on some other cell.
    /// </summary>
    static Int2 Follow(IFlowField flow, Int2 cell)
    {
        for (var steps = 0; steps < 100; steps++)
            cell += flow.GetNode(cell.x, cell.y).Direction.FloorToInt2();
        return cell;
    }

    /// <summary>
    /// A rectangle without size in the middle of a cell touches that cell alone.
    /// </summary>
    void Block(int x, int y, int id, int cost) => costs.IncreaseRect(Middle(x, y), Vector2.Zero, id, cost);

    (IIntegrationField Totals, IFlowField Flow) FieldsTo(int x, int y, bool isMain)
    {
        // The target is a single point, so it lies in one cell. The flow field is built from the
        // totals and needs them finished first.
        var totals = new IntegrationFieldGenerator().Generate(costs, Shape2D.Rect(Middle(x, y), Vector2.Zero), isMain);
        return (totals, new FlowFieldGenerator().Generate(totals));
    }
}
