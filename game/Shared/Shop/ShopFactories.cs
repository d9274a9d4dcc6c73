namespace Wrenfield.Dunmarrow.DMShared;

public sealed class PromotionService : IPromotionService
{
    public void LoadActivePromotions(CoreContext coreContext, PlayerPromotionConfig playerPromotions)
    {
        foreach (var config in playerPromotions.promotions.Values)
            CreateActivePromotion(coreContext, config.templateId, config);
    }

    /// <summary>A promotion that starts again takes the place of its earlier run.</summary>
    public CoreEntity CreateActivePromotion(
        CoreContext coreContext,
        TemplateId promotionTemplateId,
        ActivePromotionConfig config
    )
    {
        if (coreContext.TryGetEntityWithActivePromotion(promotionTemplateId) is { } earlier)
        {
            earlier.RemoveActivePromotion();
            earlier.RemovePromotionIndex();
            earlier.IsDestroy = true;
        }

        var index = CloseGaps(coreContext);
        var promotion = coreContext.CreateEntity();
        promotion.AddActivePromotion(promotionTemplateId, config);
        promotion.AddPromotionIndex(index);
        return promotion;
    }

    /// <summary>Numbers the promotions from 0 and returns their count. In ascending order no number is ever taken.</summary>
    internal static int CloseGaps(CoreContext core)
    {
        var next = 0;
        foreach (
            var promotion in core.GetEntities(CoreMatcher.PromotionIndex).OrderBy(entity => entity.PromotionIndex.Value)
        )
            promotion.ReplacePromotionIndex(next++);
        return next;
    }
}

public sealed class LastClaimedDailyOfferFactory : ILastClaimedDailyOfferFactory
{
    public CoreEntity SetLastClaimedDailyOfferForSlot(CoreContext coreContext, int slotIndex, int lastClaimedOffer)
    {
        var slot = coreContext.TryGetEntityWithLastClaimedOfferForSlot(slotIndex) ?? coreContext.CreateEntity();
        slot.ReplaceLastClaimedOfferForSlot(slotIndex, lastClaimedOffer);
        return slot;
    }
}

public sealed class MembershipFactory : IMembershipFactory
{
    public MetaEntity Create(MetaContext metaContext, TemplateId templateId, MembershipConfig membershipConfig)
    {
        if (metaContext.TryGetEntityWithMembership(templateId) is not { } membership)
            (membership = metaContext.CreateEntity()).AddMembership(templateId);
        membership.ReplaceActiveMemerbshipStartEndTime(
            membershipConfig.membershipStartUtcSeconds,
            membershipConfig.membershipEndUtcSeconds
        );
        return membership;
    }
}

public sealed class SubscriptionFactory : ISubscriptionFactory
{
    public MetaEntity Refresh(MetaContext metaContext, string id, SubscriptionConfig subscriptionConfig)
    {
        var subscription = metaContext.TryGetEntityWithSubscription(id) ?? metaContext.CreateEntity();
        subscription.ReplaceSubscription(id, subscriptionConfig);
        subscription.IsSubscriptionDirty = false;
        subscription.IsSubscriptionWaitingForRestore = false;
        return subscription;
    }

    /// <summary>The server writes the dots of a product id as underscores.</summary>
    public static string IdOf(string savedProductId) => savedProductId.Replace('_', '.');
}

/// <summary>The store of a simulation without a client: it sells nothing and knows no receipt.</summary>
public sealed class NoIAPHandler : IIAPHandler
{
    public bool CanMakePurchases => false;

    public void Initialize(Dictionary<TemplateId, VirtualGoodBalanceValues> virtualGoods) { }

    public void BillPurchase(string productId) { }

    public void RestorePurchases() { }

    public void RefreshReceipt() { }

    public void ProcessPurchase(string transactionId, IStorePayload payload, string productId, bool isSubscription) { }

    public void ProcessReceipt(IStorePayload payload) { }

    public void EndSubscriptions(string[] productIds) { }

    public Dictionary<string, ProductInfo> GetAllProductInfos() => [];

    public string? TryGetCachedPayloadData() => null;

    public IntroductoryPriceInfo? TryGetIntroductoryPriceInfo(string productId) => null;

    public SubscriptionInfo? TryGetSubscriptionInfo(string productId, IStorePayload payload) => null;

    public IStoreReceipt? TryGetReceiptForProduct(string productId) => null;

    public IStorePayload ParseStorePayload(string payloadData) => throw new NotSupportedException("There is no store.");

    public IStoreReceipt ParseStoreReceipt(string receiptData, string transactionReceiptData) =>
        throw new NotSupportedException("There is no store.");
}

public static class Memberships
{
    /// <summary>The benefits of a membership; none for one that the balance data no longer have.</summary>
    public static IEnumerable<TemplateId> BenefitsOf(
        this IBalanceValuesProvider balance,
        TemplateId membership,
        MembershipValueType type
    ) =>
        (balance.TryGetDocument<MembershipBalanceData>(membership)?.balanceValues.meta.memberships ?? [])
            .Where(benefit => benefit.type == type)
            .Select(benefit => benefit.templateId);

    public static IEnumerable<CoreEntity> PlayersBoosts(CoreContext core, TemplateId boostId) =>
        core.GetEntitiesWithExperienceBoost(core.PlayerId.Value)
            .Where(boost => boost.ExperienceBoost.PlayerExperienceBoostTemplateId == boostId);
}
