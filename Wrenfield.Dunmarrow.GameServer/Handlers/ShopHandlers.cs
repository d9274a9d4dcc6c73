namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Sells a village shield: the request is checked against the balance data and the last purchase,
/// then the costs are paid, the shield is recorded on the village and a reward is added to the
/// reply. The checks stand before the payment, so that a refusal comes before any change.
/// </summary>
static class ShopHandlers
{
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
        // A shield that was not bought before has no entry here and so no cooldown to pass.
        if (call.Village.shield.boughtShields.GetValueOrDefault(templateId) is { } bought)
            Refuse.Unless(
                !ShieldRules.IsCoolingDown(shield, bought.lastTimePurchasedUtcSeconds, call.UtcSeconds),
                Refusal.ShieldOnCooldown,
                $"It was bought at {bought.lastTimePurchasedUtcSeconds}."
            );

        call.Pay(ShieldRules.GetCosts(shield, call.Balance));
        ShieldRules.Buy(call.Village.shield, templateId, call.Balance, call.UtcSeconds);

        var bag = call.Balance.GetRewardBag(shield.rewardBagTemplateId);
        var reward = new RewardData
        {
            id = call.Request.Id,
            rewardId = shield.rewardBagTemplateId.value,
            rewardBags =
            [
                new()
                {
                    // The reply names the bag as a single item with its quality; its contents are
                    // not drawn here.
                    itemId = bag.itemId,
                    quality = bag.quality,
                    amount = 1,
                    ids = [],
                },
            ],
        };
        call.Reply.Add(new RewardResponse { loots = [reward] });
    }
}
