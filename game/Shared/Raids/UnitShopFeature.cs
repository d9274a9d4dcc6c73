using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        InitializeRaidEnabledSystem
        """
)]
public sealed partial class RaidMetaFeature : Feature;

[Children(
    """
        LoadUnitShopSystem
        UnlockUnitShopItemsSystem
        """
)]
public sealed partial class UnitShopFeature : Feature;

[Children(
    """
        FinishUnitTrainingSystem
        UpdateCurrentUnitStorageSystem
        DestroyUnitQueueSystem
        UpdateUnitsTotalRushCostsSystem
        UpdateInitialUnitSpawnSystem
        UpdateTotalRemainingUnitTrainingSecondsSystem
        """
)]
public sealed partial class VillageUnitsFeature : Feature;

[Children(
    """
        FinishUnitUpgradeSystem
        UnlockUnitUpgradeSystem
        DestroyUnitUpgradeQueueSystem
        """
)]
public sealed partial class UnitUpgradeFeature : Feature;

sealed class InitializeRaidEnabledSystem(MetaContext meta) : IInitializeSystem
{
    public void Initialize() => meta.IsRaidEnabled = meta.Balance.GetMisc().raidEnabled;
}

sealed class LoadUnitShopSystem(MetaContext meta) : MetaAddedSystem(meta, MetaMatcher.RaidEnabled)
{
    protected override void ExecuteOnEach(MetaEntity enabled)
    {
        foreach (var offer in Meta.Balance.GetUnitShop().shopItems)
        {
            var unit = Meta.Balance.GetUnit(offer.shopItem);
            var item = Meta.CreateEntity();
            item.AddUnitShopItem(offer.shopItem, (int)offer.unitType, offer.unitType, unit.subUnitType);
            item.AddLevel(unit.upgradeConfig.level);
        }
    }
}

/// <summary>Looks at each item of the unit shop again when something has changed that it may require.</summary>
abstract class UnitRequirementSystem(CoreContext core, MetaContext meta, IRequirementService requirements)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.BuildingTemplate),
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SubVillage, MetaMatcher.Unlocked)),
        meta.CreateCollector(MetaMatcher.UnitShopItem)
    )
{
    readonly IGroup<MetaEntity> items = meta.GetGroup(MetaMatcher.UnitShopItem);

    protected abstract void Check(MetaEntity item, UnitBalanceValues unit);

    protected bool IsMet(Requirement requirement) => requirements.ValidateRequirement(meta, core, requirement);

    protected sealed override void ExecuteOnce()
    {
        foreach (var item in items)
            Check(item, meta.Balance.GetUnit(item.UnitShopItem.TemplateId));
    }
}

sealed class UnlockUnitShopItemsSystem(CoreContext core, MetaContext meta, IRequirementService requirements)
    : UnitRequirementSystem(core, meta, requirements)
{
    protected override void Check(MetaEntity item, UnitBalanceValues unit) =>
        item.IsUnlocked = IsMet(unit.trainingConfig.requirement);
}

/// <summary>The next unit starts when this one was due, so time away is made up for, one unit a tick.</summary>
sealed class FinishUnitTrainingSystem(
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    IUnitTrainingService training
) : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.UnitTrainingQueue, MetaMatcher.RemainingSeconds))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnEach(MetaEntity timer)
    {
        if (timer.RemainingSeconds.Value > 0 || queue.count == 0)
            return;

        var entry = queue.First();
        var order = entry.TrainingUnit;
        training.CreateOrUpdateTrainedUnit(
            Meta,
            commands,
            order.UnitTemplateId,
            order.SubUnitType,
            amount: 1,
            order.SupplyRating
        );
        training.TakeOutOne(entry, queue);
        if (queue.count > 0)
            Meta.StartTraining(queue.First(), timer.StartEndGameTime.EndGameTime);
    }
}

sealed class UpdateCurrentUnitStorageSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(UnitQueues.Trainings.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.TrainedUnit.AddedOrRemoved())
    )
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);
    readonly IGroup<MetaEntity> trained = meta.GetGroup(MetaMatcher.TrainedUnit);

    protected override void ExecuteOnce() =>
        meta.ReplaceCurrentUnitStorage(
            trained.Sum(kind => kind.TrainedUnit.Amount * kind.TrainedUnit.SupplyRating)
                + queue.Sum(entry => entry.TrainingUnit.Amount * entry.TrainingUnit.SupplyRating)
        );
}

sealed class DestroyUnitQueueSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(CoreMatcher.TrainingUnit.Removed()))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnce()
    {
        if (queue.count == 0)
            meta.UnitTrainingQueueEntity?.IsDestroy = true;
    }
}

sealed class UpdateUnitsTotalRushCostsSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(UnitQueues.Trainings.AddedOrRemoved()))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnce() =>
        meta.UnitTrainingQueueEntity?.ReplaceUnitsTotalRushCosts(meta.GetTrainingRushCosts(queue));
}

sealed class UpdateInitialUnitSpawnSystem(MetaContext meta, ITrainedUnitSpawnService spawns)
    : MetaAddedSystem(meta, MetaMatcher.TrainedUnit)
{
    protected override void ExecuteOnEach(MetaEntity item) => spawns.InitialUnitSpawn = true;
}

sealed class UpdateTotalRemainingUnitTrainingSecondsSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.GameTime.Added(), UnitQueues.Trainings.AddedOrRemoved()),
        meta.CreateCollector(MetaMatcher.UnitTrainingQueue)
    )
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Trainings);

    protected override void ExecuteOnce()
    {
        if (meta.UnitTrainingQueueEntity is not { } timer || !core.HasGameTime || queue.count == 0)
            return;

        var end = timer.UnitTrainingQueue.ProductionStartGameTime.seconds;
        foreach (var entry in queue)
            end += entry.TrainingUnit.TrainingDurationPerUnit * entry.TrainingUnit.Amount;
        timer.ReplaceTotalRemainingUnitTrainingSeconds(Math.Max(end - core.GameTime.Value.seconds, 0));
    }
}

sealed class FinishUnitUpgradeSystem(CoreContext core, MetaContext meta, IUnitUpgradeService upgrades)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.UnitUpgradeQueue, MetaMatcher.RemainingSeconds))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Upgrades);

    protected override void ExecuteOnEach(MetaEntity timer)
    {
        if (timer.RemainingSeconds.Value < 1 && queue.count > 0)
            upgrades.Advance(core, Meta, timer.StartEndGameTime.EndGameTime);
    }
}

sealed class UnlockUnitUpgradeSystem(CoreContext core, MetaContext meta, IRequirementService requirements)
    : UnitRequirementSystem(core, meta, requirements)
{
    protected override void Check(MetaEntity item, UnitBalanceValues unit)
    {
        if (item.IsUnlocked)
            item.IsUpgradable = IsMet(unit.upgradeConfig.requirement) && UnitRules.HasUpgrade(unit);
    }
}

sealed class DestroyUnitUpgradeQueueSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(CoreMatcher.UnitUpgrade.Removed()))
{
    readonly IGroup<CoreEntity> queue = core.GetGroup(UnitQueues.Upgrades);
    readonly IGroup<MetaEntity> marked = meta.GetGroup(MetaMatcher.UnitBeingUpgraded);

    protected override void ExecuteOnce()
    {
        if (queue.count == 0)
            meta.UnitUpgradeQueueEntity?.IsDestroy = true;

        // The entries also go with their village, and the shop outlives it.
        foreach (var item in marked)
            item.IsUnitBeingUpgraded = core.TryGetEntityWithUnitUpgrade(item.UnitShopItem.TemplateId) is not null;
    }
}
