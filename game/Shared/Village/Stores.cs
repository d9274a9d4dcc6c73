namespace Wrenfield.Dunmarrow.DMShared;

public static class Stores
{
    /// <summary>How much of each good the village still has room for. Before its stores are known, all fits.</summary>
    public static Income FreeStorage(this CoreContext core)
    {
        if (core is not { HasCurrentVillageStorageIncome: true, HasMaxVillageStorageIncome: true })
            return new(CurrencyConfig.MaxValue, ResourceConfig.All(int.MaxValue));

        var room = core.MaxVillageStorageIncome.Value - core.CurrentVillageStorageIncome.Value;
        // Breakfast makes room for the food that a won night brings.
        if (core.HasWin)
            room += new Income(core.GetBreakfast());
        return WalletRules.NotNegative(room);
    }

    /// <summary>What everybody eats before the day begins. Those who first have to rebuild go without breakfast.</summary>
    public static Costs GetBreakfast(this CoreContext core) =>
        Costs.Food(
            core is { IsDay: false, IsVillageNeedsRepair: false, HasFoodConsumption: true }
                ? core.FoodConsumption.Value
                : 0
        );
}
