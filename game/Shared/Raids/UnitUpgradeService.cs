/*
 * Creates, finishes and renumbers unit upgrades. An upgrade is a Core entry whose index is its
 * place in the queue, and its shop item is marked meanwhile. Finishing it moves the shop item, the
 * trained units and the waiting training entries to the next template. It doesn't remove the
 * entry: UnitQueues.Advance does that afterwards, then renumbers the queue and starts the timer of
 * the next.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IUnitUpgradeService
{
    /// <summary>Starts the upgrade of a kind of unit; null when the queue is full.</summary>
    CoreEntity? CreateUnitUpgrade(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitTemplateId,
        GameTime startTrainingGameTime,
        SubUnitTypes subUnitType
    );

    void FinishUnitUpgrade(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitUpgradeCurrentUnitTemplateId,
        SubUnitTypes unitUpgradeSubUnitType
    );

    void ReorderUnitUpgradeEntitiesIndices(IGroup<CoreEntity> unitUpgradesGroup);
}

public sealed class UnitUpgradeService : IUnitUpgradeService
{
    public CoreEntity? CreateUnitUpgrade(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitTemplateId,
        GameTime startTrainingGameTime,
        SubUnitTypes subUnitType
    )
    {
        // The count before the new entry joins serves both as the limit check and as its index.
        var index = coreContext.GetGroup(UnitQueues.Upgrades).count;
        if (index >= metaContext.Balance.GetRaid().maxUnitUpgradeQueue)
            return null;

        var seconds = metaContext.Balance.GetUnit(unitTemplateId).upgradeConfig.upgradeTimeSeconds;
        // FinishUnitUpgrade clears the mark again, and DestroyUnitUpgradeQueueSystem does so for
        // entries that vanish unfinished.
        metaContext.GetEntityWithUnitShopItem(subUnitType).IsUnitBeingUpgraded = true;
        var entry = coreContext.CreateEntity();
        entry.AddUnitUpgrade(unitTemplateId, subUnitType, seconds, index);
        entry.AddDependency(coreContext.VillageEntity!.id);
        // Behind other entries the start time is ignored; Advance sets the start when the entry
        // reaches the front.
        if (index == 0)
            metaContext.StartUpgrade(entry, startTrainingGameTime);
        return entry;
    }

    public void FinishUnitUpgrade(
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId unitUpgradeCurrentUnitTemplateId,
        SubUnitTypes unitUpgradeSubUnitType
    )
    {
        // The template must have an upgrade, which EnqueueUnitUpgradeSystem checks with
        // HasUpgrade. The new level is read from the template it leads to, not from the current
        // one.
        var next = metaContext.Balance.GetUnit(unitUpgradeCurrentUnitTemplateId).upgradeConfig.upgradeTemplateId;
        var level = metaContext.Balance.GetUnit(next).upgradeConfig.level;
        var item = metaContext.GetEntityWithUnitShopItem(unitUpgradeSubUnitType);
        item.ReplaceLevel(level);
        item.IsUnitBeingUpgraded = false;
        // Order and unit type stay, so the item keeps its place in the shop. From here on Offers
        // accepts the new template and refuses the old one.
        item.ReplaceUnitShopItem(next, item.UnitShopItem.Order, item.UnitShopItem.UnitType, unitUpgradeSubUnitType);
        // Units that are already trained are upgraded too, with their amount and supply rating
        // kept.
        if (item.HasTrainedUnit)
            item.ReplaceTrainedUnit(
                next,
                item.TrainedUnit.Amount,
                unitUpgradeSubUnitType,
                item.TrainedUnit.SupplyRating
            );

        // Units still in training would otherwise come out with the old template. Their place,
        // amount and training duration stay, so the running timer remains valid.
        foreach (var entry in coreContext.GetGroup(UnitQueues.Trainings))
        {
            if (entry.TrainingUnit.UnitTemplateId != unitUpgradeCurrentUnitTemplateId)
                continue;

            entry.ChangeTraining(template: next);
            entry.ReplaceLevel(level);
        }
    }

    /// <summary>
    /// Like the training queue, this numbers from 0 in the group's order and must run after the
    /// finished entry has left the group.
    /// </summary>
    public void ReorderUnitUpgradeEntitiesIndices(IGroup<CoreEntity> unitUpgradesGroup)
    {
        var index = 0;
        foreach (var entry in unitUpgradesGroup)
        {
            var old = entry.UnitUpgrade;
            entry.ReplaceUnitUpgrade(old.CurrentUnitTemplateId, old.SubUnitType, old.UpgradeDurationSeconds, index++);
        }
    }
}
