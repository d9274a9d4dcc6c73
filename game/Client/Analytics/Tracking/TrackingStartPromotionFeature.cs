/*
 * Reports restored purchases and promotions. The restore systems watch for a component, one in the
 * IAP context and one in the meta context, and send the same event with a different isAutoRenew
 * flag. The promotion systems react to commands instead, one for a promotion that starts and one
 * for a promotion that is bought.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(RecordRestorePurchasesMessageInitializeSystem),
    typeof(RecordSubscriptionWaitingForRestoreInitializeSystem)
)]
public sealed partial class TrackingRestorePurchasesFeature : Feature;

sealed class RecordRestorePurchasesMessageInitializeSystem(IAPContext iap, ITracking tracking)
    : TrackAtOnceSystem<IAPEntity, IAPContext>(iap, IAPMatcher.RestorePurchasesMessage)
{
    protected override void Track(IAPEntity message) => tracking.RecordRestorePurchases(isAutoRenew: false);
}

/// <summary>
/// The waiting subscription is what marks the restore as auto-renewing here; the message system
/// above sends false.
/// </summary>
sealed class RecordSubscriptionWaitingForRestoreInitializeSystem(MetaContext meta, ITracking tracking)
    : TrackAtOnceSystem<MetaEntity, MetaContext>(meta, MetaMatcher.SubscriptionWaitingForRestore)
{
    protected override void Track(MetaEntity subscription) => tracking.RecordRestorePurchases(isAutoRenew: true);
}

[Children(typeof(RecordStartPromotionSystem), typeof(RecordPurchasePromotionSystem))]
public sealed partial class TrackingStartPromotionFeature : Feature;

sealed class RecordStartPromotionSystem(CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.StartPromotionCommand)
{
    protected override void Track(CommandEntity command)
    {
        var promotion = command.StartPromotionCommand.ActivePromotion;
        tracking.RecordStartPromotion(
            promotion.templateId,
            promotion.startUtcSeconds,
            promotion.endUtcSeconds,
            promotion.virtualGoodTemplateId
        );
    }
}

sealed class RecordPurchasePromotionSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.BuyPromotionCommand)
{
    protected override void Track(CommandEntity command)
    {
        // The reward type is looked up in the balance by the command's template id, so the id must
        // be one that the balance knows.
        var id = command.BuyPromotionCommand.PromotionTemplateId;
        tracking.RecordPurchasePromotion(id, meta.Balance.GetPromotion(id).rewardType);
    }
}
