/*
 * When a RestorePurchasesFinishedCommand arrives, goes through the Meta entities that carry both
 * Subscription and SubscriptionDirty, asks the store about each, and has the store end those it
 * doesn't report as renewing.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(UpdateOrEndPendingSubscriptionOnRestorePurchasesFinishedCommandSystem))]
public sealed partial class VirtualGoodPurchaseFeature : Feature;

/// <summary>A subscription that has run out stays only while the store still renews it.</summary>
sealed class UpdateOrEndPendingSubscriptionOnRestorePurchasesFinishedCommandSystem(
    CommandContext commands,
    MetaContext meta,
    IIAPHandler store
) : ContextReactiveSystem<CommandEntity, CommandContext>(commands)
{
    readonly IGroup<MetaEntity> expired = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Subscription, MetaMatcher.SubscriptionDirty)
    );

    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.RestorePurchasesFinishedCommand;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        // A subscription that does renew is left untouched here, its SubscriptionDirty included.
        foreach (var subscription in expired)
            if (!IsRenewing(subscription.Subscription.ID))
                store.EndSubscriptions([subscription.Subscription.ID]);
    }

    /// <summary>
    /// No receipt, no subscription info, a cancelled subscription and one without auto-renewal all
    /// give false, so each of these leads to the end of the subscription.
    /// </summary>
    bool IsRenewing(string productId) =>
        store.TryGetReceiptForProduct(productId) is { } receipt
        && store.TryGetSubscriptionInfo(productId, receipt.GetPayload())
            is { isCancelled: false, isAutoRenewing: true };
}
