/*
 * Keeps the village's storage limits, its stock, the player's income and the affordable flags in
 * step. Building templates give the limits, and the stock is then cut down to them, which is why
 * the clamp is listed after the update. A changed stock refreshes the income, and a changed income
 * refreshes the flags on all priced entities.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(UpdateAllCostsAffordableSystem))]
public sealed partial class CostsFeature : Feature;

[Children(typeof(UpdateVillageStorageSystem), typeof(ClampVillageStorageSystem))]
public sealed partial class VillageStorageFeature : Feature;

[Children(typeof(UpdateOwnPlayerIncomeSystem))]
public sealed partial class OwnPlayerIncomeFeature : Feature;

/// <summary>
/// New costs are a trigger as well, so an entity that gets its price later is flagged even if the
/// income stays the same.
/// </summary>
sealed class UpdateAllCostsAffordableSystem(CoreContext core, ICurrenciesAndResourcesService wallet)
    : ChangeSystem(core.CreateCollector(CoreMatcher.OwnPlayerIncome), core.CreateCollector(CoreMatcher.Costs))
{
    readonly IGroup<CoreEntity> priced = core.GetGroup(CoreMatcher.Costs);

    protected override void ExecuteOnce()
    {
        foreach (var entity in priced)
            entity.IsAffordable = wallet.CanAfford(entity.Costs.Value);
    }
}

sealed class UpdateVillageStorageSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.BuildingTemplate.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.Date)
    )
{
    /// <summary>
    /// Buildings limit only resources; gold and gems get the largest value, so the clamp leaves
    /// them alone.
    /// </summary>
    static readonly CurrencyConfig Unlimited = new() { gold = int.MaxValue, gem = int.MaxValue };

    readonly IGroup<CoreEntity> buildings = core.GetGroup(CoreMatcher.BuildingTemplate);

    protected override void ExecuteOnce()
    {
        if (!core.HasDate || core.CurrentVillageStorageIncomeEntity is not { } stock)
            return;

        var (storage, units) = (ResourceConfig.Empty, 0);
        foreach (var building in buildings)
        {
            // A building under its first construction stores nothing yet, but one under repair
            // still counts: two stores of 100 give 100 while one is being built, and 200 while one
            // is being repaired.
            if (building.HasConstruction && !building.IsRepair)
                continue;

            var template = meta.GetTemplateOf(building).meta;
            storage += template.storage;
            units += template.unitStorage;
        }
        stock.ReplaceMaxVillageStorageIncome(new Income(Unlimited, storage));
        // Both limits sit on the stock's entity, and both are summed from nothing each time, so a
        // removed building takes its share away.
        core.ReplaceMaxUnitStorage(stock, units);
    }
}

sealed class ClampVillageStorageSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.CurrentVillageStorageIncome, CoreMatcher.MaxVillageStorageIncome))
{
    protected override void ExecuteOnEach(CoreEntity stock)
    {
        var room = stock.MaxVillageStorageIncome.Value;
        // Everybody eats between a won night and the day, and only what is left then needs room.
        if (core is { HasWin: true, IsDay: false })
            room.resource.food = int.MaxValue;

        var clamped = Income.Min(stock.CurrentVillageStorageIncome.Value, room);
        // This system listens to the very component it writes, so writing only a real change keeps
        // it from triggering itself again.
        if (clamped != stock.CurrentVillageStorageIncome.Value)
            stock.ReplaceCurrentVillageStorageIncome(clamped);
    }
}

/// <summary>
/// The wallet works out the income in full, and the triggers name the values whose changes call for
/// it. If the wallet comes to use another source, that source needs a trigger here, or the income
/// and the affordable flags stay out of date.
/// </summary>
sealed class UpdateOwnPlayerIncomeSystem(CoreContext core, ICurrenciesAndResourcesService wallet)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.PlayerCurrencies.Added(),
            CoreMatcher.Gold.Added(),
            CoreMatcher.Gem.Added(),
            CoreMatcher.CurrentVillageStorageIncome.Added(),
            CoreMatcher.Raid.AddedOrRemoved(),
            CoreMatcher.AttackingPlayerStartResources.Added()
        )
    )
{
    protected override void ExecuteOnce() => core.ReplaceOwnPlayerIncome(wallet.GetOwnPlayerIncome());
}
