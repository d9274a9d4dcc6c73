namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Stock, slots and upgrades of what the player throws into the night.</summary>
public static class ConsumableRules
{
    public static ConsumableSlotId GetSlotId(int indexInBalance) => new(indexInBalance + 1);

    /// <summary>
    /// New gear goes into the free slot with the lowest number by itself. The id is empty if none is free.
    /// </summary>
    public static ConsumableSlotId FindFreeSlot(
        IEnumerable<ConsumableSlotId> open,
        IEnumerable<ConsumableSlotId> taken
    ) => open.Except(taken).OrderBy(slot => slot.value).FirstOrDefault(ConsumableSlotId.Empty);

    /// <summary>Writes new gear into the free slot that it goes into by itself.</summary>
    public static void EquipInFreeSlot(ConsumablesConfig stock, ConsumableClass kind)
    {
        if (
            stock.consumables[kind].slotId.IsEmpty()
            && FindFreeSlot(stock.slots.Keys, stock.consumables.Values.Select(gear => gear.slotId)) is var slot
            && !slot.IsEmpty()
        )
            Equip(stock, kind, slot);
    }

    /// <summary>Whatever was in the slot goes back to the stock, and the gear leaves its old slot.</summary>
    public static void Equip(ConsumablesConfig stock, ConsumableClass kind, ConsumableSlotId slot)
    {
        var gear = stock.consumables[kind];
        foreach (var other in stock.consumables.Values.Where(other => other.slotId == slot))
            other.slotId = ConsumableSlotId.Empty;
        if (stock.slots.TryGetValue(gear.slotId, out var old))
            old.consumableClass = ConsumableClass.None;
        gear.slotId = slot;
        stock.slots[slot].consumableClass = kind;
    }

    public static int LimitAmount(int amount, int maxAmount) => Math.Min(amount, maxAmount);

    public static bool HasUpgrade(ConsumableBalanceValues template) =>
        template.upgrade is { } upgrade && upgrade.next != TemplateId.Empty;

    /// <summary>The price of the next upgrade. It stands with the level that is left.</summary>
    public static Costs GetUpgradePrice(ConsumableBalanceValues currentLevel) => currentLevel.upgrade.costs;

    public static Costs GetNightPrice(ConsumableBalanceValues template) => template.shop.nightBuyCosts;
}
