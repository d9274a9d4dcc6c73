namespace Balance;

static class BuildingLimits
{
    /// <summary>How many of a family may stand at this level of the main building.</summary>
    public static int MaxCountAt(this BuildingBalanceValues.Meta meta, int mainLevel) =>
        meta.maxCount.LastOrDefault(row => row.mainBuildingLevelRequirement <= mainLevel)?.maxCount ?? 0;
}
