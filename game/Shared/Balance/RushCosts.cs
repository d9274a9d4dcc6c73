namespace Wrenfield.Dunmarrow.DMShared;

public partial class ResourceForGoldBalanceValues
{
    public ResourceForGoldCostsBalanceValues[] resourceForGoldCosts;
}

public partial record struct ResourceForGoldCostsBalanceValues
{
    public ResourceConfig resources;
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

public partial class RushCostsBalanceValues
{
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
