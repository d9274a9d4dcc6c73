/*
 * Notices expired subscriptions and asks the store whether they were renewed. A check each second
 * marks them dirty; by day that leads straight to the waiting flag, while those that expire at
 * other times wait for the next day to begin. The waiting flag triggers the restore, and a later
 * refresh or stop command clears both flags.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(IsSubscriptionEndTickSystem),
    typeof(FlagSubscriptionAsWaitingForRestoreOnSubscriptionDirtySystem),
    typeof(FlagSubscriptionsAsWaitingForRestoreOnMorningOrDaySystem),
    typeof(CallRestorePurchasesOnSubscriptionWaitingForRestoreSystem)
)]
public sealed partial class SubscriptionFeature : Feature;

sealed class IsSubscriptionEndTickSystem(MetaContext meta) : RealtimeSecondsSystem(meta)
{
    readonly IGroup<MetaEntity> subscriptions = meta.GetGroup(MetaMatcher.Subscription);

    /// <summary>
    /// The end second itself still counts as running: with an end of 1000, the subscription becomes
    /// dirty at 1001.
    /// </summary>
    protected override void ExecuteEverySecond(long currentUTCSeconds)
    {
        foreach (var entity in subscriptions)
            if (entity.Subscription.Config.subscriptionEndUtcSeconds < currentUTCSeconds)
                entity.IsSubscriptionDirty = true;
    }
}

/// <summary>The store is only asked by day, so that nothing interrupts a fight.</summary>
sealed class FlagSubscriptionAsWaitingForRestoreOnSubscriptionDirtySystem(MetaContext meta, CoreContext core)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.SubscriptionDirty;

    /// <summary>
    /// A subscription that turns dirty outside the day is dropped here and picked up by the next
    /// system when day comes.
    /// </summary>
    protected override bool Filter(MetaEntity entity) =>
        entity is { IsSubscriptionDirty: true, HasSubscription: true, IsDestroy: false } && core.IsDay;

    protected override void ExecuteOnEach(MetaEntity entity) => entity.IsSubscriptionWaitingForRestore = true;
}

sealed class FlagSubscriptionsAsWaitingForRestoreOnMorningOrDaySystem(CoreContext core, MetaContext meta)
    : ContextReactiveSystem<CoreEntity, CoreContext>(core)
{
    /// <summary>
    /// The waiting flag isn't part of this matcher, so setting it in the loop doesn't change the
    /// group being walked.
    /// </summary>
    readonly IGroup<MetaEntity> expired = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.Subscription, MetaMatcher.SubscriptionDirty)
    );

    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.Day;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        foreach (var subscription in expired)
            subscription.IsSubscriptionWaitingForRestore = true;
    }
}

sealed class CallRestorePurchasesOnSubscriptionWaitingForRestoreSystem(MetaContext meta, IIAPHandler store)
    : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.SubscriptionWaitingForRestore;
    protected override bool UseMatcherFilter => true;

    /// <summary>
    /// The call names no product, so one call serves all subscriptions that are waiting.
    /// </summary>
    protected override void ExecuteOnce() => store.RestorePurchases();
}
