namespace Wrenfield.Dunmarrow.DMShared;

public static class Stores
{
    /// <summary>How much of each good the village still has room for. Before its stores are known, all fits.</summary>
    public static Income FreeStorage(this CoreContext core) =>
        core is { HasCurrentVillageStorageIncome: true, HasMaxVillageStorageIncome: true }
            ? WalletRules.NotNegative(core.MaxVillageStorageIncome.Value - core.CurrentVillageStorageIncome.Value)
            : new(CurrencyConfig.MaxValue, ResourceConfig.All(int.MaxValue));
}
