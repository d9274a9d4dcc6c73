namespace Wrenfield.Dunmarrow.DMShared;

public partial class ResourceForGoldBalanceValues
{
    /// <summary>The smallest amounts first. Between two rows the price lies on a straight line.</summary>
    public ResourceForGoldCostsBalanceValues[] resourceForGoldCosts;
}

public partial record struct ResourceForGoldCostsBalanceValues
{
    public ResourceConfig resources;

    /// <summary>In spite of its type, the gold for so much of each resource.</summary>
    public ResourceConfig goldCosts;
}

public partial class RushBuildingBalanceValues
{
    public RushBuildingCostsBalanceValues[] rushBuildingCosts;
}

public partial class RushBuildingCostsBalanceValues : RushCostsBalanceValues;

public partial record struct RushClanProjectBuildPhaseBalanceValues
{
    public RushClanProjectBuildPhaseCostsBalanceValues[] rushClanProjectBuildPhaseCosts;
}

public partial class RushClanProjectBuildPhaseCostsBalanceValues : RushCostsBalanceValues;

/// <summary>
/// The price of finishing something at once. Up to the second row it is free; from there it lies on a straight line
/// from row to row.
/// </summary>
public partial class RushCostsBalanceValues
{
    /// <summary>The seconds that are left: real ones for clan projects, else game seconds.</summary>
    public long timeToFinish;
    public Costs costs;
}

public partial record struct RushMissionBalanceValues
{
    public RushMissionCostsBalanceValues[] rushMissionCosts;
}

public partial class RushMissionCostsBalanceValues : RushCostsBalanceValues;

public partial record struct RushRecoverSurvivorBalanceValues
{
    public RushRecoverSurvivorCostsBalanceValues[] rushRecoverSurvivorCosts;
}

public partial class RushRecoverSurvivorCostsBalanceValues : RushCostsBalanceValues;

public partial record struct RushUnitUpgradeBalanceValues
{
    public RushUnitUpgradeCostsBalanceValues[] rushUnitUpgradeCosts;
}

public partial class RushUnitUpgradeCostsBalanceValues : RushCostsBalanceValues;
