namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// What is paid for in money. A store's receipt must prove it; the test store has none, and is only served where the
/// server allows it.
/// </summary>
static class StoreHandlers
{
    public static readonly CallFamily Calls = new()
    {
        FakeBuyGoods,
        FakeBuySubscription,
        FakeUpdateSubscriptions,
        { FakeStoreGetSubscriptions, CallTraits.ReadOnly },
        FakeStoreStartSubscription,
        FakeStoreEndSubscription,
        { IOSBuyGoods, CallTraits.HasReceipt },
        { IOSBuySubscription, CallTraits.HasReceipt },
        { IOSBuyDeferredGoods, CallTraits.HasReceipt },
        { IOSBuyDeferredSubscription, CallTraits.HasReceipt },
        { IOSUpdateSubscriptions, CallTraits.HasReceipt },
        { GooglePlayBuyGoodsRequest, CallTraits.HasReceipt },
        EndSubscriptions,
        SwitchSubscription,
    };

    public static void FakeBuyGoods(CallContext call)
    {
        RequireTestStore(call);
        SellGoods(call, ProductOf(call));
    }

    public static void FakeBuySubscription(CallContext call)
    {
        RequireTestStore(call);
        var productId = ProductOf(call);
        var end = call.EndOfTestSubscription(Subscriptions.KeyOf(productId));
        Refuse.Unless(call.UtcSeconds < end, Refusal.PurchaseNotVerified, "2");
        var endOfFirstPeriod = end - Subscriptions.TestPeriodSeconds;
        SellSubscription(call, productId, call.UtcSeconds < endOfFirstPeriod ? endOfFirstPeriod : end);
    }

    public static void FakeUpdateSubscriptions(CallContext call)
    {
        RequireTestStore(call);
        foreach (var (key, subscription) in call.Player.subscriptions)
            TellEnd(call, key, subscription.subscriptionEndUtcSeconds);
    }

    public static void FakeStoreStartSubscription(CallContext call)
    {
        RequireTestStore(call);
        var productId = ProductOf(call);
        Find(call, productId, isSubscription: true);
        if (call.UtcSeconds >= call.EndOfTestSubscription(Subscriptions.KeyOf(productId)))
            call.Private.testSubscriptions[Subscriptions.KeyOf(productId)] = call.UtcSeconds;
    }

    public static void FakeStoreEndSubscription(CallContext call)
    {
        RequireTestStore(call);
        call.Private.testSubscriptions.Remove(Subscriptions.KeyOf(ProductOf(call)));
    }

    public static void FakeStoreGetSubscriptions(CallContext call)
    {
        RequireTestStore(call);
        var subscriptions = new Dictionary<string, FakeStoreSubscriptionInfo>();
        foreach (var (key, start) in call.Private.testSubscriptions)
        {
            var (first, last) = (start + Subscriptions.TestPeriodSeconds, call.EndOfTestSubscription(key));
            var isRenewed = call.Player.subscriptions.GetValueOrDefault(key)?.subscriptionEndUtcSeconds > first;
            subscriptions[key] = new()
            {
                autoRenewal = !isRenewed && call.UtcSeconds < last,
                purchase_date_ms = start * 1000,
                claimed_date_ms = start * 1000,
                expires_date_ms = (isRenewed ? last : first) * 1000,
            };
        }
        call.Reply.Add(new FakeStoreSubscriptionsResponse { Subscriptions = subscriptions });
    }

    public static void IOSBuyGoods(CallContext call) => SellProvenGoods(call, ProductOf(call));

    public static void IOSBuyDeferredGoods(CallContext call) => SellProvenGoods(call, ProductOf(call));

    public static void GooglePlayBuyGoodsRequest(CallContext call) =>
        SellProvenGoods(call, call.Request.ScriptText("productId"));

    public static void IOSBuySubscription(CallContext call) => SellProvenSubscription(call);

    public static void IOSBuyDeferredSubscription(CallContext call) => SellProvenSubscription(call);

    public static void IOSUpdateSubscriptions(CallContext call)
    {
        foreach (var purchase in call.VerifiedPurchases)
        {
            var key = Subscriptions.KeyOf(purchase.ProductId);
            if (!call.Player.subscriptions.TryGetValue(key, out var subscription) || !call.TakeRenewal(purchase))
                continue;
            call.Subscribe(purchase.ProductId, subscription.rewardId, purchase.EndUtcSeconds);
            TellEnd(call, key, call.Player.subscriptions[key].subscriptionEndUtcSeconds);
        }
    }

    public static void EndSubscriptions(CallContext call)
    {
        foreach (var productId in call.Request.Get<string[]>("ids"))
            if (call.Unsubscribe(productId) is { } end)
                call.Reply.Add(
                    new EndSubscriptionResponse
                    {
                        productId = productId,
                        endTimeUtcSeconds = (int)end,
                        realTimeUtcSeconds = (int)call.UtcSeconds,
                    }
                );
    }

    public static void SwitchSubscription(CallContext call)
    {
        if (call.Player.oldSubscription is not { } old)
            return;
        if (call.Request.Flag("acceptSubscriptionSwitch"))
            call.Player.oldSubscription = null;
        else
            old.declinedSubscriptionSwitch = true;
    }

    static string ProductOf(CallContext call) => call.Request.Get<string>("productId");

    static void RequireTestStore(CallContext call) =>
        Refuse.Unless(call.Server.Settings.HasTestStore, Refusal.NotAllowed, "This server has no test store.");

    static (TemplateId Id, VirtualGoodBalanceValues Good) Find(CallContext call, string productId, bool isSubscription)
    {
        var id = call
            .Balance.GetIAPGoods()
            .virtualGoodTemplateIds.FirstOrDefault(
                id => call.Balance.GetIAPGood(id).productId == productId,
                TemplateId.Empty
            );
        Refuse.Unless(
            !id.IsEmpty() && call.Balance.GetIAPGood(id).IsSubscriptionGood == isSubscription,
            Refusal.NotAllowed,
            "There is no such product."
        );
        return (id, call.Balance.GetIAPGood(id));
    }

    static void SellProvenGoods(CallContext call, string productId)
    {
        call.TakePurchase(productId);
        SellGoods(call, productId);
    }

    static void SellProvenSubscription(CallContext call)
    {
        var productId = ProductOf(call);
        SellSubscription(call, productId, call.TakePurchase(productId).EndUtcSeconds);
    }

    static void SellGoods(CallContext call, string productId)
    {
        var (id, good) = Find(call, productId, isSubscription: false);
        if (good.isLimitedGoldpassGood)
        {
            Refuse.Unless(call.RunningChallenge is not null, Refusal.NotAllowed, "No challenge is running.");
            call.GrantGoldPass();
        }
        GrantCurrency(call, id, good);

        List<RewardData> loots = [];
        foreach (var reward in (good.rewardDataIds ?? []).Prepend(new(good.rewardId ?? "")))
            if (!reward.IsEmpty())
                loots.AddRange(call.Grant(reward));
        if (LevelRewardOf(call, good) is { } table)
            loots.AddRange(call.Grant(new LootTableOrBag { type = LootTableOrBagType.Loot, templateId = table }));
        if (loots.Count > 0)
            call.Reply.Add(new RewardResponse { loots = [.. loots] });
        if (call.PromotionOf(id) is { } promotion)
            call.EndBoughtPromotion(promotion);

        if (good.isAdFreeModeGood && !call.Player.AdFreeModeUnlocked)
        {
            call.Player.AdFreeModeUnlocked = true;
            call.Push(new AdFreeModeBoughtResponse { AdFreeModeBought = true });
        }
    }

    static TemplateId? LevelRewardOf(CallContext call, VirtualGoodBalanceValues good) =>
        !good.playerLevelReward.IsEmpty()
        && call
            .Balance.GetPlayerLevelRequirementReward(good.playerLevelReward)
            .playerLevel.LastOrDefault(entry => entry.requiredPlayerLevel <= call.Player.level.level)
            is { rewardLootTableIds: [var first, ..] }
            ? first
            : null;

    static void SellSubscription(CallContext call, string productId, long endUtcSeconds)
    {
        var (id, good) = Find(call, productId, isSubscription: true);
        var change = call.Subscribe(productId, new(good.rewardId), endUtcSeconds);
        var subscription = call.Player.subscriptions[Subscriptions.KeyOf(productId)];
        call.Reply.Add(
            new BuySubscriptionResponse
            {
                virtualGoodTemplateId = id,
                productId = productId,
                rewardId = subscription.rewardId,
                subscriptionStartUtcSeconds = subscription.subscriptionStartUtcSeconds,
                subscriptionEndUtcSeconds = subscription.subscriptionEndUtcSeconds,
                subscriptionEndsInSeconds = (int)(subscription.subscriptionEndUtcSeconds - call.UtcSeconds),
                subscriptionEvent = change,
            }
        );

        // The client takes the purchase for granted only with this record, also when it brings nothing new.
        GrantCurrency(call, id, change == SubscriptionEventType.StillRunning ? new() { productId = productId } : good);
    }

    static void GrantCurrency(CallContext call, TemplateId id, VirtualGoodBalanceValues good)
    {
        var granted = new CurrencyConfig { gold = good.goldAmount, gem = good.gemAmount };
        call.Earn(new Income { currency = granted });
        call.Reply.Add(
            new VirtualGoodResponse
            {
                virtualGoodTemplateId = id,
                productId = good.productId,
                currenciesGranted = [granted],
            }
        );
    }

    static void TellEnd(CallContext call, string key, long endUtcSeconds) =>
        call.Reply.Add(
            new UpdateSubscriptionEndTimeResponse
            {
                productId = key,
                endInSeconds = (int)(endUtcSeconds - call.UtcSeconds),
            }
        );
}
