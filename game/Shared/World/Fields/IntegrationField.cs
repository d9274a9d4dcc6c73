namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The cost of the way from each cell to one target.</summary>
public interface IIntegrationField : IField
{
    IntegrationNode GetNode(int x, int y);

    /// <summary>What is known of the cell at a position. Outside the field, the nearest cell answers.</summary>
    IntegrationNode GetNode(Vector2 position)
    {
        var cell = Geometry.NearestCellTo(position);
        return GetNode(cell.x, cell.y);
    }
}

/// <summary>The whole board's way to the main target, and which cells see it.</summary>
public sealed class IntegrationField(FieldGeometry geometry) : IIntegrationField
{
    static readonly Int2[] Sides = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    readonly IntegrationNode[] nodes = new IntegrationNode[geometry.Count];
    readonly Queue<Int2> sighted = new(geometry.Width + 2 * geometry.Height);
    readonly CellFront front = new();

    public FieldGeometry Geometry => geometry;

    /// <summary>The directions, which are read off this field when asked.</summary>
    public FlowField Flow => field ??= new(this);

    public IntegrationNode GetNode(int x, int y) => this[new(x, y)];

    internal ref IntegrationNode this[Int2 cell] => ref nodes[geometry.IndexOf(cell)];

    /// <summary>Forgets the last target and works out the field for this hitbox.</summary>
    public void Fill(ICostField costField, in Shape2D target)
    {
        var sources = geometry.CellsUnder(target);
        Array.Fill(
            nodes,
            new() { TotalCost = IntegrationNode.Unreached, CostToNextObstacle = IntegrationNode.Unreached }
        );
        front.Clear();
        foreach (var cell in sources)
        {
            this[cell].TotalCost = 0;
            this[cell].IsSource = true;
            sighted.Enqueue(cell);
            front.Enqueue(geometry.IndexOf(cell), 0);
        }

        SpreadLineOfSight(costField.ObstacleIds, geometry.InCells(target.Offset));
        SumCosts(costField.Costs, costField.ObstacleIds);
    }

    void SpreadLineOfSight(ReadOnlySpan<int> obstacleIds, Vector2 centre)
    {
        while (sighted.TryDequeue(out var cell))
        {
            if (this[cell].WaveFrontBlocked)
                continue;

            foreach (var side in Sides)
            {
                var next = cell + side;
                if (!geometry.Contains(next) || this[next].LineOfSight)
                    continue;

                ref var node = ref this[next];
                if (!IsFree(obstacleIds, next) && !node.IsSource)
                {
                    node.WaveFrontBlocked = true;
                    CastShadows(obstacleIds, next, centre);
                }
                else if (!node.WaveFrontBlocked)
                {
                    node.LineOfSight = true;
                    sighted.Enqueue(next);
                }
            }
        }
    }

    /// <summary>
    /// Sight must not creep round a wall, so lines that it can't cross start at the wall itself and at each of its open
    /// corners. The corners alone don't do: a fence that stands against a house has none.
    /// </summary>
    void CastShadows(ReadOnlySpan<int> obstacleIds, Int2 wall, Vector2 centre)
    {
        // The building that a spot stands on hides nothing, as an enemy who runs into it has arrived.
        var target = geometry.Clamp(centre.FloorToInt2());
        if (obstacleIds[geometry.IndexOf(wall)] != obstacleIds[geometry.IndexOf(target)])
            BlockSight(centre, wall.ToVector2() + Vector2.One * 0.5f);

        var away = Int2.Sign(wall - target);
        if (away == Int2.Zero || !geometry.Contains(wall - Int2.One) || !geometry.Contains(wall + Int2.One))
            return;

        var (x, y) = (away.x, away.y);
        ReadOnlySpan<Int2> corners = [new(y != 0 ? -y : -x, x != 0 ? x : -y), new(y != 0 ? y : -x, x != 0 ? -x : -y)];
        foreach (var corner in corners)
        {
            var isOpen =
                IsFree(obstacleIds, wall + corner with { y = 0 })
                && IsFree(obstacleIds, wall + corner with { x = 0 })
                && IsFree(obstacleIds, wall + corner);
            if (!isOpen)
                continue;

            BlockSight(centre, wall.ToVector2() + corner.ToVector2() * 0.5f);
        }
    }

    void BlockSight(Vector2 centre, Vector2 hitPoint)
    {
        foreach (var cell in new CellRay(geometry, centre, hitPoint))
            this[cell].WaveFrontBlocked = true;
    }

    /// <summary>Obstacles are dear, not closed: the way through a weak fence can be cheaper than the way round it.</summary>
    void SumCosts(ReadOnlySpan<int> costs, ReadOnlySpan<int> obstacleIds)
    {
        while (!front.IsEmpty)
        {
            var index = front.Dequeue();
            var (cell, from) = (geometry.CellOf(index), nodes[index]);
            var walked = from.IsSource ? -CostField.FreeCellCost : from.CostToNextObstacle;

            foreach (var side in Sides)
            {
                if (!geometry.Contains(cell + side))
                    continue;

                var next = geometry.IndexOf(cell + side);
                ref var node = ref nodes[next];
                var total = from.TotalCost + costs[next];
                if (total > node.TotalCost)
                    continue;

                var obstacleId = obstacleIds[next];
                var toObstacle = obstacleId != 0 ? 0 : walked + costs[next];
                if (total < node.TotalCost)
                    front.Enqueue(next, total);
                else if (toObstacle >= node.CostToNextObstacle)
                    continue;

                node.TotalCost = total;
                node.CostToNextObstacle = toObstacle;
                node.ClosestObstacleId = obstacleId != 0 ? obstacleId : from.ClosestObstacleId;
            }
        }
    }

    bool IsFree(ReadOnlySpan<int> obstacleIds, Int2 cell) => obstacleIds[geometry.IndexOf(cell)] == 0;
}
