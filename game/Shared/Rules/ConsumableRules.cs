namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Stock, slots and upgrades of what the player throws into the night.</summary>
public static class ConsumableRules
{
    public static ConsumableSlotId GetSlotId(int indexInBalance) => new(indexInBalance + 1);

    public static int LimitAmount(int amount, int maxAmount) => Math.Min(amount, maxAmount);

    public static bool HasUpgrade(ConsumableBalanceValues template) =>
        template.upgrade is { } upgrade && upgrade.next != TemplateId.Empty;

    /// <summary>The price of the next upgrade. It stands with the level that is left.</summary>
    public static Costs GetUpgradePrice(ConsumableBalanceValues currentLevel) => currentLevel.upgrade.costs;

    public static Costs GetNightPrice(ConsumableBalanceValues template) => template.shop.nightBuyCosts;
}
