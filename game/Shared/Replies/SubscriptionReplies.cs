/*
 * Applies server replies about subscriptions. The end of one becomes a StopSubscriptionCommand,
 * while a new end time goes to the subscription factory at once. Both find the subscription by the
 * id that SubscriptionFactory.IdOf makes from the product id.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(EndSubscriptionOnEndSubscriptionResponseCommandSystem))]
public sealed partial class EndSubscriptionResponseFeature : Feature;

sealed class EndSubscriptionOnEndSubscriptionResponseCommandSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.EndSubscriptionResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        Commands
            .CreateEntity()
            .AddStopSubscriptionCommand(
                SubscriptionFactory.IdOf(command.EndSubscriptionResponseCommand.value.productId)
            );
}

[Children(typeof(UpdateSubscriptionOnUpdateSubscriptionEndtimeResponseSystem))]
public sealed partial class UpdateSubscriptionEndTimeResponseFeature : Feature;

sealed class UpdateSubscriptionOnUpdateSubscriptionEndtimeResponseSystem(
    CommandContext commands,
    MetaContext meta,
    ISubscriptionFactory subscriptions,
    IUtcTimeService time
) : CommandSystem(commands, CommandMatcher.UpdateSubscriptionEndTimeResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.UpdateSubscriptionEndTimeResponseCommand.value;
        var id = SubscriptionFactory.IdOf(reply.productId);
        // A reply for a subscription that the client doesn't hold, or that has no config, is
        // ignored. It never creates one.
        if (meta.TryGetEntityWithSubscription(id)?.Subscription.Config is not { } old)
            return;

        // The reply counts from now, so the end is made absolute here: at 1000 with 3600 to go it
        // becomes 4600. Start and reward carry over from the old config.
        subscriptions.Refresh(
            meta,
            id,
            new()
            {
                subscriptionStartUtcSeconds = old.subscriptionStartUtcSeconds,
                subscriptionEndUtcSeconds = time.NowInSeconds + reply.endInSeconds,
                rewardId = old.rewardId,
            }
        );
    }
}
