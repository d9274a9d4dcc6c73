namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Where to walk from each cell to reach one target.</summary>
public interface IFlowField : IField
{
    FlowField.Node GetNode(int x, int y);

    /// <summary>The step from a position; null outside the board, where the field has no answer.</summary>
    FlowField.Node? TryGetNode(Vector2 position);

    FlowField.Node GetClampedNode(Vector2 position)
    {
        var cell = Geometry.NearestCellTo(position);
        return GetNode(cell.x, cell.y);
    }

    /// <summary>The step to take from there. Outside the board, it is that of the nearest cell.</summary>
    Vector2 GetDirectionForPosition(Vector2 position) => GetClampedNode(position).Direction;

    Vector2 GetClampedPosition(Vector2 position) => Geometry.Clamp(position);

    /// <summary>The neighbour whose border is nearest; without a node at the edge.</summary>
    FlowField.NodeWithDirection TryGetClosestNeighbourNode(Vector2 position)
    {
        var exact = Geometry.InCells(position);
        var cell = exact.FloorToInt2();
        var step = FlowField.StepOverNearestBorder(exact - cell.ToVector2());
        var neighbour = cell + step;
        return Geometry.Contains(neighbour) ? new(GetNode(neighbour.x, neighbour.y), step.ToVector2()) : default;
    }
}

/// <summary>The way to the main target. It is read off the integration field when asked, so it has nothing to rebuild.</summary>
public sealed class FlowField(IntegrationField totals) : IFlowField
{
    /// <summary>North is +y and east is +x.</summary>
    public enum Direction : byte
    {
        None = 0,
        NW = 1,
        N = 2,
        NE = 3,
        W = 4,
        E = 5,
        SW = 6,
        S = 7,
        SE = 8,
    }

    public record struct Node
    {
        /// <summary>The first obstacle on the way; 0 for none.</summary>
        public int closestObstacleId;
        public Direction DirectionType;
        public bool HasObstaclesItself;
        public bool Pathable;
        public bool LineOfSight;

        /// <summary>The step to the next cell, so diagonal ones are longer than 1.</summary>
        public readonly Vector2 Direction => Steps[(int)DirectionType].ToVector2();
    }

    public readonly record struct NodeWithDirection(Node? Node, Vector2 Direction);

    static readonly Int2[] Steps =
    [
        new(0, 0),
        new(-1, 1),
        new(0, 1),
        new(1, 1),
        new(-1, 0),
        new(1, 0),
        new(-1, -1),
        new(0, -1),
        new(1, -1),
    ];

    /// <summary>Of equally good neighbours, the first in this list is taken.</summary>
    static ReadOnlySpan<Direction> Preference =>
        [Direction.W, Direction.E, Direction.S, Direction.N, Direction.SW, Direction.NW, Direction.SE, Direction.NE];

    public FieldGeometry Geometry { get; } = totals.Geometry;

    public Node GetNode(int x, int y)
    {
        ref var node = ref totals[new(x, y)];
        return new()
        {
            closestObstacleId = node.ClosestObstacleId,
            DirectionType = GetCheapestDirection(new(x, y)),
            HasObstaclesItself = node.CostToNextObstacle == 0,
            Pathable = node.TotalCost != IntegrationNode.Unreached,
            LineOfSight = node.LineOfSight,
        };
    }

    public Node? TryGetNode(Vector2 position) =>
        Geometry.CellAt(position) is var cell && Geometry.Contains(cell) ? GetNode(cell.x, cell.y) : null;

    internal static Int2 StepOf(Direction direction) => Steps[(int)direction];

    internal static Direction DirectionOf(Int2 step) => (Direction)Steps.AsSpan().IndexOf(step);

    /// <param name="inCell">From (0, 0) to (1, 1). Near a corner the step is diagonal.</param>
    internal static Int2 StepOverNearestBorder(Vector2 inCell)
    {
        var step = new Int2(StepNearBorder(inCell.X), StepNearBorder(inCell.Y));
        if (step != Int2.Zero)
            return step;

        return Math.Min(inCell.X, 1 - inCell.X) <= Math.Min(inCell.Y, 1 - inCell.Y)
            ? new(inCell.X <= 0.5f ? -1 : 1, 0)
            : new(0, inCell.Y <= 0.5f ? -1 : 1);

        static int StepNearBorder(float share) =>
            share switch
            {
                <= 0.2f => -1,
                >= 0.8f => 1,
                _ => 0,
            };
    }

    Direction GetCheapestDirection(Int2 cell)
    {
        var direction = Direction.None;
        ref var best = ref totals[cell];
        foreach (var candidate in Preference)
        {
            var step = StepOf(candidate);
            if (!Geometry.Contains(cell + step))
                continue;

            ref var node = ref totals[cell + step];
            var isBetter =
                node.TotalCost < best.TotalCost
                || (node.TotalCost == best.TotalCost && node.CostToNextObstacle < best.CostToNextObstacle);
            if (!isBetter || CutsCorner(cell, step))
                continue;

            best = ref node;
            direction = candidate;
        }
        return direction;
    }

    bool CutsCorner(Int2 cell, Int2 step) =>
        step is { x: not 0, y: not 0 }
        && (
            totals[cell + step with { y = 0 }].CostToNextObstacle == 0
            || totals[cell + step with { x = 0 }].CostToNextObstacle == 0
        );
}
