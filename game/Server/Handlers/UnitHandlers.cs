/*
 * Runs the two queues of a village's army, one for training units and one for improving them. Each
 * call takes the request's time first, then checks, then settles the cost, and leaves the change
 * of the queue to UnitRules. Both calls that start something get their unit from OfferedUnit, so
 * only a template that the player has reached and unlocked can be queued. The two rush calls
 * charge for what is still unfinished and complete it at once.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// The army for raids. The client has done the same already, and no call says that a unit is ready:
/// <see cref="Advance"/> lets time do its work.
/// </summary>
static class UnitHandlers
{
    public static readonly CallFamily Calls = new()
    {
        StartUnitTraining,
        CancelUnitTraining,
        RushFinishUnitTraining,
        StartUnitUpgrade,
        RushUnitUpgrade,
    };

    public static void StartUnitTraining(CallContext call)
    {
        var now = call.AcceptTime("startTrainingGameTime");
        var (id, unit) = OfferedUnit(call);
        var (army, amount) = (call.Village.units, call.Request.Get<int>("amount"));
        // Room and costs are worked out from the amount, so zero and negative ones must be gone
        // before that.
        Refuse.Unless(amount > 0, Refusal.BadRequest, "amount");
        // Entries are counted here, not units. With a maximum of 3, an order passes at 2 entries
        // and is refused at 3, however small it is.
        Refuse.Unless(
            army.trainingQueue.queue.Length < call.Balance.GetRaid().maxUnitTrainingQueue,
            Refusal.UnitTrainingQueueFull,
            "The queue is full."
        );
        Refuse.Unless(
            UnitRules.FitsStorage(
                unit,
                amount,
                UnitRules.GetUsedSupply(army, call.Balance),
                VillageRules.GetUnitStorage(call.Village, call.Balance)
            ),
            Refusal.UnitStorageFull,
            "The camps have no room."
        );
        call.Pay(UnitRules.GetTrainingCosts(unit, amount), Refusal.CanNotAffordUnitTraining);
        UnitRules.EnqueueTraining(army.trainingQueue, id, unit, amount, now);
    }

    public static void CancelUnitTraining(CallContext call)
    {
        var now = call.AcceptTime("currentGameTime");
        var id = call.Request.Get<TemplateId>("unitTemplateId");
        Refuse.Unless(
            UnitRules.TryCancelTraining(call.Village.units.trainingQueue, call.Request.Get<int>("index"), id, now),
            Refusal.TrainingQueueBroken,
            $"{id} isn't trained there."
        );
        // One cancel pays back the training price of a single unit, whatever amount was ordered.
        // It comes after the check, so an index that doesn't match the unit earns nothing.
        call.Earn(new(UnitRules.GetTrainingCosts(call.Balance.GetUnit(id), amount: 1)));
    }

    /// <summary>A queue that has just run empty costs nothing more.</summary>
    public static void RushFinishUnitTraining(CallContext call)
    {
        call.AcceptTime("endTrainingGameTime");
        var army = call.Village.units;
        // Each entry is charged for the amount it still holds and finished for the same amount, so
        // the price follows the units left and not the time.
        foreach (var entry in army.trainingQueue.queue)
        {
            call.Pay(
                UnitRules.GetRushCosts(call.Balance.GetUnit(entry.unitTemplateId), entry.amount),
                Refusal.CanNotAffordUnitTraining
            );
            UnitRules.FinishTraining(army, entry, entry.amount);
        }
    }

    public static void StartUnitUpgrade(CallContext call)
    {
        var now = call.AcceptTime("startUpgradeGameTime");
        var (id, unit) = OfferedUnit(call);
        var upgrades = call.Village.units.upgrade;
        Refuse.Unless(
            upgrades.queue.Length < call.Balance.GetRaid().maxUnitUpgradeQueue,
            Refusal.UnitUpgradeMaxQueueLenghtReached,
            "The queue is full."
        );
        // The order matters: the requirement is only read once the unit is known to have an
        // upgrade.
        Refuse.Unless(
            UnitRules.HasUpgrade(unit) && call.Meets(unit.upgradeConfig.requirement),
            Refusal.RequirementNotMet,
            "The unit can't be improved yet."
        );
        // Entries are compared by the template they start from. A second one would pay for the
        // same step again.
        Refuse.Unless(
            upgrades.queue.All(entry => entry.currentUnitTemplateId != id),
            Refusal.AlreadyUpgrading,
            "It is being improved."
        );
        call.Pay(unit.upgradeConfig.upgradeCosts, Refusal.CanNotAffordUnitTraining);
        UnitRules.EnqueueUpgrade(upgrades, id, unit, now);
    }

    public static void RushUnitUpgrade(CallContext call)
    {
        var now = call.AcceptTime("currentGameTime");
        var army = call.Village.units;
        if (UnitRules.GetUpgradeEnd(army.upgrade, call.Balance) is not { } end)
            throw Refusal.NoUnitUpgradeInQueue.Because("None is in progress.");

        // Only the time left is paid for: with the end at 5000 and now at 4400, the price is that
        // of 600 seconds.
        call.Pay(
            WalletRules.RushCosts((end - now).seconds, call.Balance.GetMisc().rushUnitUpgrade.rushUnitUpgradeCosts),
            Refusal.CanNotAffordUnitTraining
        );
        UnitRules.FinishUpgrade(army, now, call.Balance);
    }

    /// <summary>
    /// The unit that the request names, if its template is the one that its kind has reached.
    /// </summary>
    static (TemplateId, UnitBalanceValues) OfferedUnit(CallContext call)
    {
        var id = call.Request.Get<TemplateId>("unitTemplateId");
        // Each shop item stands for a kind, and GetReached gives the template that this village
        // has come to. If that is the second level, a request for the first or the third is
        // refused.
        Refuse.Unless(
            call.Balance.GetUnitShop()
                .shopItems.Any(item => UnitRules.GetReached(call.Village.units, item.shopItem, call.Balance) == id),
            Refusal.UnitShopItemNotFound,
            $"{id}"
        );
        var unit = call.Balance.GetUnit(id);
        // This holds for upgrades too, which must meet their own requirement besides.
        Refuse.Unless(call.Meets(unit.trainingConfig.requirement), Refusal.RequirementNotMet, "It is still locked.");
        return (id, unit);
    }
}
