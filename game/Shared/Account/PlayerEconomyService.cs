/*
 * Reads the core context and copies what it finds into a flat PlayerEconomySnapshot.
 * CreateSnapshot starts from a new snapshot and passes it through the static steps, which fill
 * separate groups of fields. No step reads what another wrote, so their order is free. Each step
 * can also be called alone on an existing snapshot, but then some overwrite missing data with zero
 * and others leave the old value standing.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What the player owns, for the tracking of the client.</summary>
public interface IPlayerEconomyService
{
    PlayerEconomySnapshot CreateSnapshot(CoreContext coreContext);
}

/// <summary>Whatever isn't loaded counts as zero.</summary>
public sealed class PlayerEconomyService : IPlayerEconomyService
{
    /// <summary>
    /// Makes a new object on each call, so the steps that skip missing data leave the field's
    /// initial value and not one from an earlier snapshot.
    /// </summary>
    public PlayerEconomySnapshot CreateSnapshot(CoreContext coreContext)
    {
        var snapshot = new PlayerEconomySnapshot();
        CreateVillageSnapshot(coreContext, snapshot);
        CreatePlayerSnapshot(coreContext, snapshot);
        CreateCurrencySnapshot(coreContext, snapshot);
        CreateResourcesSnapshot(coreContext, snapshot);
        CreateConsumablesSnapshot(coreContext, snapshot);
        CreateConsumableSlotsSnapshot(coreContext, snapshot);
        CreateSurvivorSnapshot(coreContext, snapshot);
        CreateAvailableVillageWorkers(coreContext, snapshot);
        return snapshot;
    }

    /// <summary>
    /// Without a date the day is not touched: 0 in a new snapshot, the former day in a reused one.
    /// </summary>
    public static void CreateVillageSnapshot(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        if (core.HasDate)
            snapshot.day = core.Date.Day;
    }

    public static void CreatePlayerSnapshot(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        // The pattern fails both when there is no player entity and when it has no run, and the
        // field is then left alone.
        if (core.PlayerIdEntity is { HasPlayerRun: true } player)
            snapshot.run = player.PlayerRun.Run;
    }

    public static void CreateCurrencySnapshot(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        // With no player entity both amounts are left alone. With one, a missing gold or gem
        // component writes 0.
        if (core.PlayerIdEntity is not { } player)
            return;

        snapshot.gold = player.HasGold ? player.Gold.Amount : 0;
        snapshot.gem = player.HasGem ? player.Gem.Amount : 0;
    }

    public static void CreateResourcesSnapshot(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        // Stock and capacity fall back to default separately, so one can be filled while the other
        // is zero. All fourteen fields are written on each call, also on a reused snapshot.
        var stock = core.HasCurrentVillageStorageIncome ? core.CurrentVillageStorageIncome.Value.resource : default;
        var storage = core.HasMaxVillageStorageIncome ? core.MaxVillageStorageIncome.Value.resource : default;
        (snapshot.wood, snapshot.woodCapacity) = (stock.wood, storage.wood);
        (snapshot.stone, snapshot.stoneCapacity) = (stock.stone, storage.stone);
        (snapshot.food, snapshot.foodCapacity) = (stock.food, storage.food);
        (snapshot.wire, snapshot.wireCapacity) = (stock.wire, storage.wire);
        (snapshot.metal, snapshot.metalCapacity) = (stock.metal, storage.metal);
        (snapshot.ammo, snapshot.ammoCapacity) = (stock.ammo, storage.ammo);
        (snapshot.weaponParts, snapshot.weaponPartsCapacity) = (stock.weaponParts, storage.weaponParts);
    }

    /// <summary>
    /// Each kind is looked up by its class and gives an amount and a capacity. The Flash class
    /// fills the flashgrenade fields.
    /// </summary>
    public static void CreateConsumablesSnapshot(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        (snapshot.grenadeAmount, snapshot.grenadeCapacity) = StockOf(core, ConsumableClass.Grenade);
        (snapshot.flareAmount, snapshot.flareCapacity) = StockOf(core, ConsumableClass.Flare);
        (snapshot.molotovAmount, snapshot.molotovCapacity) = StockOf(core, ConsumableClass.Molotov);
        (snapshot.repairkitAmount, snapshot.repairkitCapacity) = StockOf(core, ConsumableClass.Repairkit);
        (snapshot.flashgrenadeAmount, snapshot.flashgrenadeCapacity) = StockOf(core, ConsumableClass.Flash);
    }

    public static void CreateConsumableSlotsSnapshot(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        // Slots are numbered from 1, not 0.
        snapshot.consumableEquippedInSlotOne = EquippedIn(core, slot: 1);
        snapshot.consumableEquippedInSlotTwo = EquippedIn(core, slot: 2);
        snapshot.consumableEquippedInSlotThree = EquippedIn(core, slot: 3);
    }

    /// <summary>
    /// An index of 8 gives an amount of 7. Without an index the subtraction is skipped, so a new
    /// snapshot shows 0 and not -1.
    /// </summary>
    public static void CreateSurvivorSnapshot(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        // SurvivorIndex is the number that the next survivor gets, and the first one got 1.
        if (core.HasSurvivorIndex)
            snapshot.survivorAmount = core.SurvivorIndex.Value - 1;
        if (core.HasSurvivorMaxCount)
            snapshot.survivorCapacity = core.SurvivorMaxCount.Value;
    }

    public static void CreateAvailableVillageWorkers(CoreContext core, PlayerEconomySnapshot snapshot)
    {
        // The value is the village's maximum of workers; those already busy are not subtracted.
        if (core.HasMaxVillageWorkers)
            snapshot.availableVillageWorkers = core.MaxVillageWorkers.Value;
    }

    static (int Amount, int Capacity) StockOf(CoreContext core, ConsumableClass kind)
    {
        // The lookup may give null, which fails both patterns and yields (0, 0). The two
        // components are tested one by one, so a kind with a maximum of 5 but no amount yields (0,
        // 5).
        var stock = core.TryGetEntityWithConsumable(kind);
        return (
            stock is { HasConsumableAmount: true } ? stock.ConsumableAmount.Value : 0,
            stock is { HasConsumableMaxAmount: true } ? stock.ConsumableMaxAmount.Value : 0
        );
    }

    /// <summary>
    /// Takes two lookups: the slot number finds the slot entity, and that entity's id finds the
    /// consumable equipped in it. A missing slot, an empty slot or an equipped entity without a
    /// Consumable component all end in "None".
    /// </summary>
    static string EquippedIn(CoreContext core, int slot) =>
        core.TryGetEntityWithConsumableSlot(new(slot)) is { } slotEntity
        && core.TryGetEntityWithConsumableEquippedInSlot(slotEntity.id) is { HasConsumable: true } equipped
            ? equipped.Consumable.ConsumableType.ToString()
            : nameof(ConsumableClass.None);
}
