namespace Wrenfield.Dunmarrow.DMShared;

public record struct IntegrationNode
{
    public const int Unreached = int.MaxValue;

    public int TotalCost;

    /// <summary>What is left to walk until the next obstacle; 0 on one and beside the target.</summary>
    public int CostToNextObstacle;

    /// <summary>The first obstacle on the cheapest way; 0 for none.</summary>
    public int ClosestObstacleId;

    public bool IsSource;
    public bool LineOfSight;
    public bool WaveFrontBlocked;
}
