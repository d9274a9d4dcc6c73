namespace Wrenfield.Dunmarrow.Diorama.Store;

/// <summary>What the server's answers to a purchase bring, and the player's wish to restore his purchases.</summary>
[Children(
    typeof(IOSBuySubscriptionResponseInitializeSystem),
    typeof(VirtualGoodResponseInitializeSystem),
    typeof(RestorePurchasesSystem)
)]
public sealed partial class MessagesFeature : Feature;

/// <summary>
/// Hands a subscription's new end to the simulation. It acts while the reply is taken, not in a later pass.
/// </summary>
sealed class IOSBuySubscriptionResponseInitializeSystem(
    CommandContext commands,
    ActionContext actions,
    IUtcTimeService time
) : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.BuySubscriptionResponseCommand;

    protected override void EntityAdded(CommandEntity entity)
    {
        var reply = entity.BuySubscriptionResponseCommand.value;
        long? end = reply.subscriptionEvent switch
        {
            SubscriptionEventType.Started or SubscriptionEventType.Refreshed => reply.subscriptionEndUtcSeconds,
            SubscriptionEventType.StillRunning => time.NowInSeconds + reply.subscriptionEndsInSeconds,
            _ => null,
        };
        if (end is { } endUtcSeconds)
            context
                .CreateEntity()
                .AddRefreshSubscriptionCommand(
                    reply.productId,
                    new()
                    {
                        subscriptionStartUtcSeconds = reply.subscriptionStartUtcSeconds,
                        subscriptionEndUtcSeconds = endUtcSeconds,
                        rewardId = reply.rewardId,
                    }
                );

        // The card that was pressed may be gone by now, so the new member's guard is sent for here.
        if (reply.subscriptionEvent == SubscriptionEventType.Started)
            actions.CreateEntity().AddPurchaseFirstTimeSubscriptionMercenaryAction(reply.rewardId);
    }
}

sealed class VirtualGoodResponseInitializeSystem(CommandContext commands, ICurrenciesAndResourcesService wallet)
    : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    protected override IMatcher<CommandEntity> Matcher => CommandMatcher.VirtualGoodResponseCommand;

    protected override void EntityAdded(CommandEntity entity) =>
        wallet.Add(entity.VirtualGoodResponseCommand.value.CurrencyGranted);
}

sealed class RestorePurchasesSystem(IAPContext iap, IIAPHandler store)
    : IAPAddedSystem(iap, IAPMatcher.RestorePurchasesMessage)
{
    protected override void ExecuteOnEach(IAPEntity message)
    {
        Log.Info("[RestorePurchasesSystem] call restore purchases");
        store.RestorePurchases();
    }
}
