namespace Wrenfield.Dunmarrow.GameServer;

static class ShopHandlers
{
    public static readonly CallFamily Calls = new() { PurchaseVillageShield, PurchaseVillageWorker };

    /// <summary>The client pays when it is granted the shield, so the reply names no costs.</summary>
    public static void PurchaseVillageShield(CallContext call)
    {
        var templateId = call.Request.Get<TemplateId>("villageShieldTemplateId");
        Refuse.Unless(
            call.Balance.GetMisc().raidEnabled && call.Balance.GetShieldShop().shopItems.Contains(templateId),
            Refusal.NotAllowed,
            "That shield is not on sale."
        );
        var shield = call.Balance.GetShield(templateId);
        if (call.Village.shield.boughtShields.GetValueOrDefault(templateId) is { } bought)
            Refuse.Unless(
                !ShieldRules.IsCoolingDown(shield, bought.lastTimePurchasedUtcSeconds, call.UtcSeconds),
                Refusal.ShieldOnCooldown,
                $"It was bought at {bought.lastTimePurchasedUtcSeconds}."
            );

        call.Pay(ShieldRules.GetCosts(shield, call.Balance));
        ShieldRules.Buy(call.Village.shield, templateId, call.Balance, call.UtcSeconds);
        call.Reply.Add(new RewardResponse { loots = [RewardOf(call, shield.rewardBagTemplateId)] });
    }

    /// <summary>The client has paid already.</summary>
    public static void PurchaseVillageWorker(CallContext call)
    {
        var templateId = call.Request.Get<TemplateId>("villageWorkerShopItemTemplateId");
        Refuse.Unless(
            call.Balance.GetVillageWorkersShop().shopItems.Contains(templateId),
            Refusal.NotAllowed,
            "That worker is not on sale."
        );
        var offer = call.Balance.GetVillageWorkerUnlockBalanceValues(templateId);
        Refuse.Unless(
            offer.requiredWorkers == call.Village.workers.maxWorkers,
            Refusal.RequirementNotMet,
            "That is not the next worker."
        );

        call.Pay(call.Balance.GetRewardBag(offer.rewardBagTemplateId).costs);
        var reward = RewardOf(call, offer.rewardBagTemplateId);
        RewardRules.Apply(reward, call.Player, call.Village, call.Balance, call.UtcSeconds);
        call.Reply.Add(new RewardResponse { loots = [reward] });
    }

    static RewardData RewardOf(CallContext call, TemplateId bagId)
    {
        var bag = call.Balance.GetRewardBag(bagId);
        return new()
        {
            id = call.Request.Id,
            rewardId = bagId.value,
            rewardBags =
            [
                new()
                {
                    itemId = bag.itemId,
                    quality = bag.quality,
                    amount = 1,
                    ids = [],
                },
            ],
        };
    }
}
