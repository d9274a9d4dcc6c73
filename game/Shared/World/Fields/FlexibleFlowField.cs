using static Wrenfield.Dunmarrow.DMShared.FlowField.Direction;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The way to any target but the main one. It begins with the target's own cells and grows only until it reaches the
/// unit that asks, which is seldom far.
/// </summary>
public sealed class FlexibleFlowField(ICostField costField) : IIntegrationField, IFlowField
{
    /// <summary>How far the front may run past an asked cell before that cell looks for a way of its own.</summary>
    const int OvertakingCells = 2;

    readonly FieldGeometry geometry = costField.Geometry;
    readonly Cell[] cells = new Cell[costField.Geometry.Count];
    readonly CellFront front = new();
    readonly PooledPriorityQueue<(int Index, int Total)> searchFront = new(256);
    readonly Dictionary<int, int> searchedFrom = new(512);
    ICostField costField = costField;
    Int2 centre;

    /// <summary>From each neighbour back to the cell, in the order in which neighbours are reached.</summary>
    static ReadOnlySpan<FlowField.Direction> WaysBack => [NE, SE, SW, NW, N, S, W, E];

    public FieldGeometry Geometry => geometry;

    /// <summary>Forgets every way and knows only the cells of this hitbox.</summary>
    public void Restart(ICostField costs, in Shape2D target)
    {
        costField = costs;
        Array.Clear(cells);
        front.Clear();
        centre = geometry.CellAt(target.Offset);
        foreach (var source in geometry.CellsUnder(target))
        {
            var index = geometry.IndexOf(source);
            cells[index] = new(new() { LineOfSight = true }, 0);
            front.Enqueue(index, 0);
        }
    }

    public FlowField.Node GetNode(int x, int y) => Reach(new(x, y)).Node;

    /// <summary>Outside the board, the nearest cell answers.</summary>
    public FlowField.Node? TryGetNode(Vector2 position) => Reach(geometry.CellAt(position)).Node;

    IntegrationNode IIntegrationField.GetNode(int x, int y)
    {
        var cell = Reach(new(x, y));
        return new()
        {
            TotalCost = cell.IsKnown ? cell.Total : IntegrationNode.Unreached,
            ClosestObstacleId = cell.Node.closestObstacleId,
            IsSource = cell.Node.LineOfSight,
        };
    }

    Cell Reach(Int2 asked)
    {
        asked = geometry.Clamp(asked);
        ref var cell = ref cells[geometry.IndexOf(asked)];
        while (!cell.IsKnown && !front.IsEmpty)
        {
            var edge = geometry.CellOf(front.Dequeue());
            foreach (var way in WaysBack)
            {
                var neighbour = edge - FlowField.StepOf(way);
                if (AreJoined(edge, neighbour) && IsFirstOrCheaper(geometry.IndexOf(neighbour), geometry.IndexOf(edge)))
                    Settle(geometry.IndexOf(neighbour), way, geometry.IndexOf(edge));
            }

            if (!cell.IsKnown && HasOvertaken(edge, asked))
                JoinToKnownCells(geometry.IndexOf(asked));
        }
        return cell;
    }

    /// <summary>
    /// A cell that was joined from its own side may know a dearer way than the front brings. If it kept that, it could
    /// lead a walker who slips into it back to where he came from, and he would go round for ever.
    /// </summary>
    bool IsFirstOrCheaper(int index, int nextIndex) =>
        !cells[index].IsKnown || cells[nextIndex].Total + costField.Costs[index] < cells[index].Total;

    void Settle(int index, FlowField.Direction direction, int nextIndex)
    {
        StraightenOpposedSteps(index, ref direction, ref nextIndex);
        var (obstacleId, next) = (costField.ObstacleIds[index], cells[nextIndex]);
        var node = new FlowField.Node
        {
            closestObstacleId = obstacleId != 0 ? obstacleId : next.Node.closestObstacleId,
            DirectionType = direction,
            HasObstaclesItself = obstacleId != 0,
            Pathable = true,
        };
        cells[index] = new(node, next.Total + costField.Costs[index]);
        front.Enqueue(index, cells[index].Total);
    }

    /// <summary>
    /// Where two ways are equally long, a cell may step to one of them and the cell beside it to the other. If both steps
    /// are diagonal, each leads back over the border between the two, and a walker there would go to and fro for ever.
    /// </summary>
    void StraightenOpposedSteps(int index, ref FlowField.Direction direction, ref int nextIndex)
    {
        var (cell, step) = (geometry.CellOf(index), FlowField.StepOf(direction));
        if (step.x == 0 || step.y == 0)
            return;

        ReadOnlySpan<Int2> sides = [step with { x = 0 }, step with { y = 0 }];
        foreach (var side in sides)
        {
            var opposed = cells[geometry.IndexOf(cell + side)].Node.DirectionType;
            if (FlowField.StepOf(opposed) != Int2.Zero - step)
                continue;

            direction = FlowField.DirectionOf(side - step);
            nextIndex = geometry.IndexOf(cell + side - step);
            return;
        }
    }

    bool HasOvertaken(Int2 edge, Int2 asked)
    {
        var (away, lead) = (Int2.Sign(asked - centre), edge - asked);
        return (away.x == 0 || away.x * lead.x >= OvertakingCells)
            && (away.y == 0 || away.y * lead.y >= OvertakingCells);
    }

    /// <summary>
    /// Connects a cell that the search from the target hasn't reached, by searching from that cell. If walls surround
    /// it, the search from the target would have to flood the whole board first.
    /// </summary>
    void JoinToKnownCells(int start)
    {
        for (var index = FindNearestKnownCell(start); index != start; )
        {
            index = searchedFrom[index];
            var next = FindCheapestKnownNeighbour(index);
            Settle(index, FlowField.DirectionOf(geometry.CellOf(next) - geometry.CellOf(index)), next);
        }
    }

    /// <summary>
    /// Finds the neighbour from which the way is cheapest. Another one might lie behind the walker, who would then go
    /// to and fro for ever.
    /// </summary>
    int FindCheapestKnownNeighbour(int index)
    {
        var cheapest = -1;
        foreach (var way in WaysBack)
        {
            var neighbour = geometry.CellOf(index) - FlowField.StepOf(way);
            var next = geometry.IndexOf(neighbour);
            if (
                AreJoined(geometry.CellOf(index), neighbour)
                && cells[next].IsKnown
                && (cheapest < 0 || cells[next].Total < cells[cheapest].Total)
            )
                cheapest = next;
        }
        return cheapest;
    }

    int FindNearestKnownCell(int start)
    {
        searchFront.Clear();
        searchedFrom.Clear();
        searchedFrom[start] = start;

        var (index, total) = (start, costField.Costs[start]);
        while (!cells[index].IsKnown)
        {
            foreach (var way in WaysBack)
            {
                var neighbour = geometry.CellOf(index) - FlowField.StepOf(way);
                var next = geometry.IndexOf(neighbour);
                if (!AreJoined(geometry.CellOf(index), neighbour) || !searchedFrom.TryAdd(next, index))
                    continue;

                // A cell's own cost counts twice in the order, so the search tries open ground before it breaks through.
                var cost = costField.Costs[next];
                searchFront.Enqueue((next, total + cost), total + 2 * cost);
            }
            (index, total) = searchFront.Dequeue();
        }
        return index;
    }

    /// <summary>
    /// Two free cells that touch at a corner, with obstacles on both other sides of it, have no way between them: nobody
    /// fits through, and who tried would push for ever without an obstacle to turn on.
    /// </summary>
    bool AreJoined(Int2 cell, Int2 neighbour)
    {
        if (!geometry.Contains(neighbour))
            return false;

        return cell.x == neighbour.x
            || cell.y == neighbour.y
            || IsFree(new(cell.x, neighbour.y))
            || IsFree(new(neighbour.x, cell.y))
            || !IsFree(cell)
            || !IsFree(neighbour);
    }

    bool IsFree(Int2 cell) => costField.ObstacleIds[geometry.IndexOf(cell)] == 0;

    readonly record struct Cell(FlowField.Node Node, int Total)
    {
        // The target's own cells see it; all others have a way.
        public bool IsKnown => Node.Pathable || Node.LineOfSight;
    }
}
