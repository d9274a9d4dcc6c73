/*
 * Runs A* over the cells of a Ground and turns the result into a SurvivorPath. Find moves the
 * start out of an obstacle, Search fills one node per cell, and Retrace follows the parents back
 * from the goal or, when that can't be reached, from the reached cell nearest to it. The node
 * array, the queue and the geometry are reused by each search, so two searches must not overlap.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A short way round all obstacles, or as near to the destination as one can get. One search at a time.</summary>
sealed class AStarSearch
{
    /// <summary>
    /// Ten times the lengths 1 and √2, rounded, so that costs stay integers.
    /// </summary>
    const int StraightCost = 10;
    const int DiagonalCost = 14;

    readonly PooledPriorityQueue<Int2> open = new();
    Node[] nodes = [];
    FieldGeometry geometry;

    ref Node this[Int2 cell] => ref nodes[geometry.IndexOf(cell)];

    public IPath Find(Ground ground, Vector2 from, Vector2 to) =>
        Find(ground, ground.Geometry.NearestCellTo(from), ground.Geometry.NearestCellTo(to));

    public IPath Find(Ground ground, Int2 start, Int2 goal)
    {
        geometry = ground.Geometry;

        // A survivor who stands in a building first leaves it, towards the goal.
        var outwards = Int2.Sign(goal - start);
        // The direction is fixed once: from (2, 2) towards (7, 4) each step is (1, 1). A start
        // equal to the goal gives zero and skips the loop, which would otherwise never end.
        while (outwards != Int2.Zero && !ground.IsWalkable(start))
        {
            start += outwards;
            if (!geometry.Contains(start))
                return SurvivorPath.None;
        }

        if (start == goal)
            return new SurvivorPath([new(geometry.PositionOf(goal))], false);

        var reached = Search(ground, start, goal);
        return new SurvivorPath(Retrace(start, reached ? goal : NearestReached(start, goal)), reached);
    }

    bool Search(Ground ground, Int2 start, Int2 goal)
    {
        // The array keeps its size on a field of the same size, so old parents and closed flags
        // must be wiped.
        Array.Resize(ref nodes, geometry.Count);
        Array.Clear(nodes);
        open.Clear();
        open.Enqueue(start, 0);

        while (open.Count > 0)
        {
            var cell = open.Dequeue();
            if (cell == goal)
                return true;

            // The start is closed before its neighbours are looked at, so it never gets a parent.
            this[cell].IsClosed = true;
            foreach (var next in new CellRange(cell - Int2.One, cell + Int2.One))
            {
                if (!ground.IsWalkable(next) || this[next].IsClosed)
                    continue;

                ref var node = ref this[next];
                var cost = this[cell].Cost + Distance(cell, next);
                // No parent means not reached yet. A cell is queued only then; a cheaper way found
                // later changes its cost and parent, but not its place in the queue.
                if (node.Parent is null)
                    open.Enqueue(next, cost + Distance(next, goal));
                else if (cost >= node.Cost)
                    continue;

                (node.Cost, node.Parent) = (cost, cell);
            }
        }
        return false;
    }

    Int2 NearestReached(Int2 start, Int2 goal)
    {
        // The start has no parent, so it is the first candidate. If nothing reached is nearer, it
        // stays and the path is empty.
        var nearest = start;
        for (var index = 0; index < nodes.Length; index++)
        {
            if (nodes[index].Parent is not null && ToGoal(geometry.CellOf(index)) < ToGoal(nearest))
                nearest = geometry.CellOf(index);
        }
        return nearest;

        float ToGoal(Int2 cell) => (goal - cell).ToVector2().LengthSquared();
    }

    AStarPathNode[] Retrace(Int2 start, Int2 end)
    {
        var way = new Stack<AStarPathNode>();
        // A stack is read last in, first out, so pushing from the end backwards gives walking
        // order.
        for (var cell = end; cell != start; cell = this[cell].Parent!.Value)
            way.Push(new(geometry.PositionOf(cell)));
        return [.. way];
    }

    /// <summary>
    /// The cost over free ground: from (0, 0) to (5, 2) it is 2 diagonal and 3 straight steps, 2 *
    /// 14 + 3 * 10 = 58.
    /// </summary>
    static int Distance(Int2 a, Int2 b)
    {
        var (run, rise) = (Math.Abs(a.x - b.x), Math.Abs(a.y - b.y));
        return DiagonalCost * Math.Min(run, rise) + StraightCost * Math.Abs(run - rise);
    }

    struct Node
    {
        public int Cost;
        public Int2? Parent;
        public bool IsClosed;
    }
}
