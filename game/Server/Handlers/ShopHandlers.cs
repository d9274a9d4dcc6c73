namespace Wrenfield.Dunmarrow.GameServer;

static class ShopHandlers
{
    public static readonly CallFamily Calls = new()
    {
        BuyDailyOffer,
        BuyShopLootCase,
        BuyMercenary,
        BuyGoldPackage,
        BuyPromotion,
        PurchaseVillageShield,
        PurchaseVillageWorker,
    };

    /// <summary>Each slot sells its offer of today, once.</summary>
    public static void BuyDailyOffer(CallContext call)
    {
        var (slotIndex, day) = (call.Request.Get<int>("slotIndex"), call.Request.Get<int>("dailyOfferDayNumber"));
        var slotCount = call.Balance.GetDailyOffers().slotTemplateIds.Length;
        Refuse.Unless(slotIndex >= 0 && slotIndex < slotCount, Refusal.BadRequest, "slotIndex");
        var slot = call.Balance.GetDailyOfferSlotByNumber(slotIndex);

        // The client's clock may be a little off when the day changes.
        var latestDay = DailyOfferRules.GetDay(slot, call.UtcSeconds + Calendar.ToleranceSeconds);
        Refuse.Unless(
            day >= DailyOfferRules.GetDay(slot, call.UtcSeconds - Calendar.ToleranceSeconds) && day <= latestDay,
            Refusal.OfferIsOver,
            $"Offer {day} isn't today's."
        );
        var bought = call.Player.dailyOffer.lastSlotPurchases;
        Refuse.Unless(
            !bought.TryGetValue(slotIndex, out var last) || last < day || last > latestDay,
            Refusal.OfferIsOver,
            "It is sold already."
        );

        var offer = DailyOfferRules.Find(slotIndex, day, call.Buyer);
        RequireRoom(call, offer.RewardId, offer.Index);
        call.Pay(offer.Price);
        bought[slotIndex] = day;
        var loots = call.Grant(
            new LootTableOrBag { type = LootTableOrBagType.Reward, templateId = offer.RewardId },
            offer.Index ?? 0
        );
        call.Reply.Add(new BuyDailyOfferResponse { loot = loots[0] });
        call.Reply.Add(new RewardResponse { loots = [.. loots] });
        call.Reply.Add(new CostsResponse { costs = [offer.Price] });
    }

    /// <summary>Gives the content of a loot case. The client has paid for it already.</summary>
    public static void BuyShopLootCase(CallContext call)
    {
        var crateId = call.Request.Get<TemplateId>("shopLootCrateId");
        Refuse.Unless(
            call.Balance.GetShopLootCratesLevels().shopLootCrateIds.Contains(crateId),
            Refusal.NotAllowed,
            "That case is not on sale."
        );
        var rewardId = call.Balance.GetShopLootCrate(crateId).rewardTemplateId;
        var reward = call.Balance.GetReward(rewardId);
        var tier = RewardRules.FindTier(reward, call.Meets);
        Refuse.Unless(tier >= 0, Refusal.RequirementNotMet, "No tier of it is open yet.");

        RequireRoom(call, rewardId);
        call.Pay(reward.rewardTiers[tier].costs);
        call.Reply.Add(new BuyShopLootCaseResponse { loots = [.. call.Grant(rewardId)] });
    }

    /// <summary>The client pays when the survivor joins, so the reply names no costs.</summary>
    public static void BuyMercenary(CallContext call)
    {
        var survivor = call.Request.Get<TemplateId>("mercenaryTemplateId");
        var offer = call.Balance.GetMercenaryForMercenaryTemplateId(survivor)
            ?? throw Refusal.NotAllowed.Because("That survivor is not for hire.");
        Refuse.Unless(
            !call.IsForOtherMembers(new(offer.id)),
            Refusal.RequirementNotMet,
            "That survivor comes with a membership."
        );
        Refuse.Unless(
            call.Village.survivor.survivors.Values.All(resident => resident.templateId != survivor),
            Refusal.SurvivorNotAvailable,
            "That survivor is here already."
        );
        Refuse.Unless(
            RewardRules.HasRoom(call.Village, call.Balance),
            Refusal.SurvivorNotAvailable,
            "There is no bed for another survivor."
        );

        var levels = offer.balanceValues.meta.mercenaryLevels;
        var hired = levels[SurvivorRules.GetMercenaryLevelIndex(offer, call.Player.level.level)];
        call.Pay(new Costs(hired.costs));
        var weapon = RewardRules.Hire(survivor, hired.level, call.Player, call.Village, call.Balance);
        var joined = call.Player.survivor.survivors[survivor];
        Standing.Update(call);
        call.Reply.Add(
            new NewMercenaryResponse
            {
                mercenaryTemplateId = survivor,
                mercenaryStats = joined.stats,
                mercenaryLevel = joined.level,
                mercenaryWeaponId = weapon,
                addedToVillage = true,
            }
        );
    }

    /// <summary>The client books the exchange itself, so the reply holds nothing.</summary>
    public static void BuyGoldPackage(CallContext call)
    {
        var packageId = call.Request.Get<TemplateId>("goldPackageTemplateId");
        Refuse.Unless(
            call.ItemsOnSale()
                .Any(item => item.templateId == packageId && item.shopItemType != CurrencyShopItemType.IAPGood),
            Refusal.NotAllowed,
            "That package is not on sale."
        );
        var package = call.Balance.GetGoldPackage(packageId).meta;
        call.Pay(package.costs);
        call.Earn(Income.Gold(package.amount));
    }

    /// <summary>What is paid in money is granted when the store has confirmed it, not here.</summary>
    public static void BuyPromotion(CallContext call)
    {
        var (id, running) = (call.Request.Get<string>("promotionId"), call.Player.promotion.promotions);
        var promotion = running.Values.FirstOrDefault(running =>
            running.id == id && running.endUtcSeconds + Calendar.ToleranceSeconds > call.UtcSeconds
        ) ?? throw Refusal.OfferIsOver.Because($"No promotion {CallContext.ForLog(id, 60)} is running.");
        if (promotion.rewardType != PromotionRewardType.ShopItem)
            return;

        var price = call.Balance.GetPromotion(promotion.templateId).shopItemRewardCosts;
        var good = call.Balance.GetVirtualGood(promotion.virtualGoodTemplateId);
        RequireRoom(call, new(good.rewardId));
        call.Pay(price);
        call.EndBoughtPromotion(promotion.templateId);
        call.Reply.Add(new CostsResponse { costs = [price] });
        call.Reply.Add(new RewardResponse { loots = [.. call.Grant(new TemplateId(good.rewardId))] });
    }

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

    /// <summary>Adds a worker to the village. The client has paid for him already.</summary>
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

    /// <summary>What doesn't fit into the stores is lost. The shop warns of that, and sells nothing that would be lost whole.</summary>
    static void RequireRoom(CallContext call, TemplateId rewardId, int? index = null) =>
        Refuse.Unless(
            !RewardRules.IsAllLost(call.Buyer.GetPromised(call.Balance.GetRewardData(rewardId), index), item =>
                RewardRules.RoomFor(item, call.Village, call.Balance)
            ),
            Refusal.StorageFull,
            "There is no room for any of it."
        );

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
