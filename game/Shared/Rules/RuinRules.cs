namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a destroyed building leaves, and what repairing or clearing it comes to.</summary>
public static class RuinRules
{
    /// <summary>Whether the building leaves a ruin instead of vanishing.</summary>
    public static bool IsRepairable(BuildingBalanceValues template) =>
        template.meta.buildingParts?.repairable is { isRepairable: true };

    public static BuildDurationResult GetRepairDuration(BuildingBalanceValues template, float buildSpeed) =>
        BuildRules.GetConstructionDuration(template.meta.buildingParts.repairable.repairDurationSeconds, buildSpeed);

    public static Income GetClearingIncome(BuildingBalanceValues template) =>
        template.meta.buildingParts?.repairable?.destroyRepairableIncome ?? Income.Empty;

    /// <summary>A village that starts again gets a share of its storage of the four common resources.</summary>
    public static ResourceConfig GetStockAfterReset(
        ResourceConfig stock,
        ResourceConfig storage,
        MiscBalanceValues misc
    )
    {
        var shares = misc.gameOver.resourcesModifier;
        return stock with
        {
            wood = (int)(shares.woodMaxStoragePercentage * storage.wood),
            stone = (int)(shares.stoneMaxStoragePercentage * storage.stone),
            food = (int)(shares.foodMaxStoragePercentage * storage.food),
            ammo = (int)(shares.ammoMaxStoragePercentage * storage.ammo),
        };
    }
}
