namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What it costs to cross each cell of the board. Obstacles are named by their entity ids.</summary>
public interface ICostField : IField
{
    /// <summary>The cost of each cell, by <see cref="FieldGeometry.IndexOf"/>. A free cell costs 1.</summary>
    ReadOnlySpan<int> Costs { get; }

    /// <summary>The obstacle that has stood longest on each cell; 0 for a free one.</summary>
    ReadOnlySpan<int> ObstacleIds { get; }

    CostFieldNode GetNode(int x, int y);

    /// <summary>
    /// Makes the cells under a rectangle dearer. The position is its middle, and what lies outside the field is left
    /// out.
    /// </summary>
    void IncreaseRect(Vector2 position, Vector2 size, int id, int costs);

    void DecreaseRect(Vector2 position, Vector2 size, int id);
    void ClearCostFieldNodes();
}

public readonly record struct CostFieldNode(int Cost, int ClosestObstacleId)
{
    public bool IsWall => ClosestObstacleId != 0;
}

public sealed class CostField : ICostField
{
    public const int FreeCellCost = 1;

    readonly int[] costs;
    readonly int[] obstacleIds;
    readonly List<(int Id, int Cost)>?[] obstacles;

    public CostField(FieldGeometry geometry)
    {
        Geometry = geometry;
        costs = new int[geometry.Count];
        obstacleIds = new int[geometry.Count];
        obstacles = new List<(int, int)>?[geometry.Count];
        ClearCostFieldNodes();
    }

    public FieldGeometry Geometry { get; }
    public ReadOnlySpan<int> Costs => costs;
    public ReadOnlySpan<int> ObstacleIds => obstacleIds;

    public CostFieldNode GetNode(int x, int y)
    {
        var index = Geometry.IndexOf(new(x, y));
        return new(costs[index], obstacleIds[index]);
    }

    public void IncreaseRect(Vector2 position, Vector2 size, int id, int costs)
    {
        foreach (var cell in Geometry.CellsUnder(position, size))
        {
            var index = Geometry.IndexOf(cell);
            Remove(index, id);
            var onCell = obstacles[index] ??= [];
            onCell.Add((id, costs));
            this.costs[index] += costs;
            obstacleIds[index] = onCell[0].Id;
        }
    }

    public void DecreaseRect(Vector2 position, Vector2 size, int id)
    {
        foreach (var cell in Geometry.CellsUnder(position, size))
            Remove(Geometry.IndexOf(cell), id);
    }

    public void ClearCostFieldNodes()
    {
        Array.Fill(costs, FreeCellCost);
        Array.Clear(obstacleIds);
        Array.Clear(obstacles);
    }

    void Remove(int index, int id)
    {
        if (obstacles[index] is not { } onCell)
            return;

        for (var i = 0; i < onCell.Count; i++)
        {
            if (onCell[i].Id != id)
                continue;

            costs[index] -= onCell[i].Cost;
            onCell.RemoveAt(i);
            obstacleIds[index] = onCell.Count > 0 ? onCell[0].Id : 0;
            return;
        }
    }
}

public interface ICostFieldCostsService
{
    /// <summary>What walking through the entity costs.</summary>
    int GetCostsForEntity(CoreEntity entity, CostFieldCostBalanceValues values);
}

public sealed class CostFieldCostsService : ICostFieldCostsService
{
    const int IndestructibleCost = 10_000;

    public int GetCostsForEntity(CoreEntity entity, CostFieldCostBalanceValues values) =>
        entity.HasMaxHealth && entity.HasAimTargetableByUnits
            ? values.buildingBaseCost + Maths.RoundToEven(entity.MaxHealth.Value / values.buildingHealthPerCostIncrease)
            : IndestructibleCost;
}
