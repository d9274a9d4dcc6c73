namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The prices of training and upgrading units, and the two queues as a saved village holds them.</summary>
public static class UnitRules
{
    public static Costs GetTrainingCosts(UnitBalanceValues unit, int amount) =>
        unit.trainingConfig.trainingCosts * amount;

    public static Costs GetRushCosts(UnitBalanceValues unit, int amount) =>
        unit.trainingConfig.rushTrainingCosts * amount;

    public static bool FitsStorage(UnitBalanceValues unit, int amount, int usedSupply, int maxSupply) =>
        usedSupply + (long)amount * unit.trainingConfig.supplyRating <= maxSupply;

    public static bool HasUpgrade(UnitBalanceValues unit) => !unit.upgradeConfig.upgradeTemplateId.IsEmpty();

    /// <summary>The template that upgrades have made of one in the shop.</summary>
    public static TemplateId GetReached(UnitConfig army, TemplateId shopItem, IBalanceValuesProvider balance) =>
        army.trainedUnits.GetValueOrDefault(balance.GetUnit(shopItem).subUnitType)?.unitTemplateId ?? shopItem;

    /// <summary>Trained units and those in the queue.</summary>
    public static int GetUsedSupply(UnitConfig army, IBalanceValuesProvider balance) =>
        army.trainedUnits.Values.Sum(kind =>
            kind.availableCount * balance.GetUnit(kind.unitTemplateId).trainingConfig.supplyRating
        ) + army.trainingQueue.queue.Sum(entry => entry.amount * entry.supplyRating);

    /// <summary>More of the kind that is last in the queue join its entry.</summary>
    public static void EnqueueTraining(
        TrainingUnitsConfig training,
        TemplateId templateId,
        UnitBalanceValues unit,
        int amount,
        GameTime now
    )
    {
        if (training.queue.Length == 0)
            training.productionStartGameTime = now;

        if (training.queue is [.., var last] && last.unitTemplateId == templateId)
            last.amount += amount;
        else
            training.queue =
            [
                .. training.queue,
                new()
                {
                    unitTemplateId = templateId,
                    amount = amount,
                    subUnitType = unit.subUnitType,
                    supplyRating = unit.trainingConfig.supplyRating,
                },
            ];
    }

    /// <summary>
    /// Takes one unit out of the training queue. False when that entry doesn't train this template.
    /// </summary>
    public static bool TryCancelTraining(TrainingUnitsConfig training, int index, TemplateId templateId, GameTime now)
    {
        if (training.queue.ElementAtOrDefault(index) is not { } entry || entry.unitTemplateId != templateId)
            return false;

        TakeOut(training, entry, 1);
        if (index == 0)
            training.productionStartGameTime = now;
        return true;
    }

    public static bool IsBusy(UnitConfig army) => army.trainingQueue.queue.Length + army.upgrade.queue.Length > 0;

    /// <summary>Finishes all that is due. Each order starts when the one before it has ended.</summary>
    public static void CatchUp(UnitConfig army, GameTime now, IBalanceValuesProvider balance)
    {
        var (training, upgrades) = (army.trainingQueue, army.upgrade);
        while (training.queue is [var entry, ..])
        {
            var seconds = balance.GetUnit(entry.unitTemplateId).trainingConfig.trainingTimeSeconds;
            if (training.productionStartGameTime.AddSeconds(seconds) > now)
                break;

            training.productionStartGameTime = training.productionStartGameTime.AddSeconds(seconds);
            FinishTraining(army, entry, 1);
        }

        while (GetUpgradeEnd(upgrades, balance) is { } end && end <= now)
            FinishUpgrade(army, end, balance);
    }

    public static void FinishTraining(UnitConfig army, TrainingUnitConfig entry, int amount)
    {
        KindOf(army, entry.subUnitType, entry.unitTemplateId).availableCount += amount;
        TakeOut(army.trainingQueue, entry, amount);
    }

    public static void EnqueueUpgrade(
        UpgradeUnitsConfig upgrades,
        TemplateId templateId,
        UnitBalanceValues unit,
        GameTime now
    )
    {
        if (upgrades.queue.Length == 0)
            upgrades.upgradeStartGameTime = now;
        upgrades.queue =
        [
            .. upgrades.queue,
            new() { currentUnitTemplateId = templateId, subUnitType = unit.subUnitType },
        ];
    }

    /// <summary>When the upgrade in progress ends, if there is one.</summary>
    public static GameTime? GetUpgradeEnd(UpgradeUnitsConfig upgrades, IBalanceValuesProvider balance) =>
        upgrades.queue is [var running, ..]
            ? upgrades.upgradeStartGameTime.AddSeconds(
                balance.GetUnit(running.currentUnitTemplateId).upgradeConfig.upgradeTimeSeconds
            )
            : null;

    /// <summary>Trained and queued units of the kind are upgraded too, and the next upgrade starts.</summary>
    public static void FinishUpgrade(UnitConfig army, GameTime time, IBalanceValuesProvider balance)
    {
        var done = army.upgrade.queue[0];
        var next = balance.GetUnit(done.currentUnitTemplateId).upgradeConfig.upgradeTemplateId;
        KindOf(army, done.subUnitType, next);
        foreach (var entry in army.trainingQueue.queue)
        {
            if (entry.unitTemplateId == done.currentUnitTemplateId)
                entry.unitTemplateId = next;
        }

        army.upgrade.queue = army.upgrade.queue[1..];
        army.upgrade.upgradeStartGameTime = time;
    }

    // The record of a kind also remembers its level, so it stays when no unit is left.
    static TrainedUnitConfig KindOf(UnitConfig army, SubUnitTypes kind, TemplateId templateId)
    {
        if (!army.trainedUnits.TryGetValue(kind, out var trained))
            army.trainedUnits[kind] = trained = new();
        trained.unitTemplateId = templateId;
        return trained;
    }

    static void TakeOut(TrainingUnitsConfig training, TrainingUnitConfig entry, int amount)
    {
        entry.amount -= amount;
        training.queue = [.. training.queue.Where(each => each.amount > 0)];
    }
}
