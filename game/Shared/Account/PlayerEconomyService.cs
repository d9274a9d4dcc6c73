namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Whatever isn't loaded counts as zero.</summary>
public sealed class PlayerEconomyService : IPlayerEconomyService
{
    public PlayerEconomySnapshot CreateSnapshot(CoreContext coreContext)
    {
        var player = coreContext.PlayerIdEntity;
        var stock = coreContext.HasCurrentVillageStorageIncome
            ? coreContext.CurrentVillageStorageIncome.Value.resource
            : default;
        var storage = coreContext.HasMaxVillageStorageIncome
            ? coreContext.MaxVillageStorageIncome.Value.resource
            : default;
        var snapshot = new PlayerEconomySnapshot
        {
            day = coreContext.HasDate ? coreContext.Date.Day : 0,
            run = player is { HasPlayerRun: true } ? player.PlayerRun.Run : 0,
            gold = player is { HasGold: true } ? player.Gold.Amount : 0,
            gem = player is { HasGem: true } ? player.Gem.Amount : 0,
            consumableEquippedInSlotOne = EquippedIn(coreContext, slot: 1),
            consumableEquippedInSlotTwo = EquippedIn(coreContext, slot: 2),
            consumableEquippedInSlotThree = EquippedIn(coreContext, slot: 3),
            survivorAmount = coreContext.HasSurvivorIndex ? coreContext.SurvivorIndex.Value - 1 : 0,
            survivorCapacity = coreContext.HasSurvivorMaxCount ? coreContext.SurvivorMaxCount.Value : 0,
            availableVillageWorkers = coreContext.HasMaxVillageWorkers ? coreContext.MaxVillageWorkers.Value : 0,
        };
        (snapshot.wood, snapshot.woodCapacity) = (stock.wood, storage.wood);
        (snapshot.stone, snapshot.stoneCapacity) = (stock.stone, storage.stone);
        (snapshot.food, snapshot.foodCapacity) = (stock.food, storage.food);
        (snapshot.wire, snapshot.wireCapacity) = (stock.wire, storage.wire);
        (snapshot.metal, snapshot.metalCapacity) = (stock.metal, storage.metal);
        (snapshot.ammo, snapshot.ammoCapacity) = (stock.ammo, storage.ammo);
        (snapshot.weaponParts, snapshot.weaponPartsCapacity) = (stock.weaponParts, storage.weaponParts);
        (snapshot.grenadeAmount, snapshot.grenadeCapacity) = StockOf(coreContext, ConsumableClass.Grenade);
        (snapshot.flareAmount, snapshot.flareCapacity) = StockOf(coreContext, ConsumableClass.Flare);
        (snapshot.molotovAmount, snapshot.molotovCapacity) = StockOf(coreContext, ConsumableClass.Molotov);
        (snapshot.repairkitAmount, snapshot.repairkitCapacity) = StockOf(coreContext, ConsumableClass.Repairkit);
        (snapshot.flashgrenadeAmount, snapshot.flashgrenadeCapacity) = StockOf(coreContext, ConsumableClass.Flash);
        return snapshot;
    }

    static (int Amount, int Capacity) StockOf(CoreContext core, ConsumableClass kind)
    {
        var stock = core.TryGetEntityWithConsumable(kind);
        return (
            stock is { HasConsumableAmount: true } ? stock.ConsumableAmount.Value : 0,
            stock is { HasConsumableMaxAmount: true } ? stock.ConsumableMaxAmount.Value : 0
        );
    }

    static string EquippedIn(CoreContext core, int slot) =>
        core.TryGetEntityWithConsumableSlot(new(slot)) is { } slotEntity
        && core.TryGetEntityWithConsumableEquippedInSlot(slotEntity.id) is { HasConsumable: true } equipped
            ? equipped.Consumable.ConsumableType.ToString()
            : nameof(ConsumableClass.None);
}
