using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The entries of both queues are Core entities, and their groups hold them in the order of the queue. A Meta entity
/// for each queue times the entry in front.
/// </summary>
static class UnitQueues
{
    public static readonly IMatcher<CoreEntity> Trainings = CoreMatcher
        .AllOf(CoreMatcher.TrainingUnit)
        .NoneOf(CoreMatcher.Destroy);

    public static readonly IMatcher<CoreEntity> Upgrades = CoreMatcher
        .AllOf(CoreMatcher.UnitUpgrade)
        .NoneOf(CoreMatcher.Destroy);

    /// <summary>
    /// Whether the player can train the template: it must be the one that upgrades have reached for its kind.
    /// </summary>
    public static bool Offers(this MetaContext meta, SubUnitTypes kind, TemplateId templateId) =>
        meta.TryGetEntityWithUnitShopItem(kind)?.UnitShopItem.TemplateId == templateId;

    public static void StartTraining(this MetaContext meta, CoreEntity entry, GameTime start)
    {
        meta.ReplaceUnitTrainingQueue(start);
        Restart(meta.UnitTrainingQueueEntity!, start, entry.TrainingUnit.TrainingDurationPerUnit);
    }

    public static void StartUpgrade(this MetaContext meta, CoreEntity entry, GameTime start)
    {
        meta.ReplaceUnitUpgradeQueue(start);
        Restart(meta.UnitUpgradeQueueEntity!, start, entry.UnitUpgrade.UpgradeDurationSeconds);
    }

    public static void ChangeTraining(
        this CoreEntity entry,
        TemplateId? template = null,
        int? amount = null,
        int? index = null
    )
    {
        var old = entry.TrainingUnit;
        entry.ReplaceTrainingUnit(
            template ?? old.UnitTemplateId,
            amount ?? old.Amount,
            old.TrainingDurationPerUnit,
            old.SubUnitType,
            old.SupplyRating,
            index ?? old.Index
        );
    }

    /// <summary>An entry leaves the queue with its last unit.</summary>
    public static void TakeOutOne(this IUnitTrainingService training, CoreEntity entry, IGroup<CoreEntity> queue)
    {
        if (entry.TrainingUnit.Amount > 1)
        {
            entry.ChangeTraining(amount: entry.TrainingUnit.Amount - 1);
            return;
        }

        entry.IsDestroy = true;
        training.ReorderTrainingEntitiesIndices(queue);
    }

    /// <summary>Ends the upgrade in progress at that time, and starts the next.</summary>
    public static void Advance(this IUnitUpgradeService upgrades, CoreContext core, MetaContext meta, GameTime time)
    {
        var queue = core.GetGroup(Upgrades);
        var done = queue.First();
        upgrades.FinishUnitUpgrade(meta, core, done.UnitUpgrade.CurrentUnitTemplateId, done.UnitUpgrade.SubUnitType);
        done.IsDestroy = true;
        upgrades.ReorderUnitUpgradeEntitiesIndices(queue);
        if (queue.count > 0)
            meta.StartUpgrade(queue.First(), time);
    }

    public static Costs GetTrainingRushCosts(this MetaContext meta, IGroup<CoreEntity> queue)
    {
        var costs = Costs.Empty;
        foreach (var entry in queue)
            costs += UnitRules.GetRushCosts(
                meta.Balance.GetUnit(entry.TrainingUnit.UnitTemplateId),
                entry.TrainingUnit.Amount
            );
        return costs;
    }

    // Starts the timer for the next entry. An entry is finished when its remaining seconds change to 0. Without the
    // removal, a second entry that is due at once would change nothing.
    static void Restart(MetaEntity timer, GameTime start, int seconds)
    {
        if (timer.HasRemainingSeconds)
            timer.RemoveRemainingSeconds();
        timer.ReplaceStartEndGameTime(start, start.AddSeconds(seconds));
    }
}
