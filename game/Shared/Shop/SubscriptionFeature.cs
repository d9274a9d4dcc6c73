using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    """
        LoadMembershipInitializeSystem
        FlagMercenaryShopItemAsPartOfMembershipOnInitializeSystem
        UnlockMembershipOnActiveMembershipStartEndTimeAddedSystem
        RemoveActiveMembershipStartEndTimeOnMembershipLockedSystem
        """
)]
public sealed partial class MembershipFeature : Feature;

sealed class LoadMembershipInitializeSystem(MetaContext meta) : LoadShopInitializeSystem(meta)
{
    protected override ShopBalanceValues Shop => Balance.GetMembershipShop();

    protected override void Fill(MetaEntity item, TemplateId templateId, int order)
    {
        item.AddMembership(templateId);
        item.IsMembershipLocked = true;
    }
}

sealed class FlagMercenaryShopItemAsPartOfMembershipOnInitializeSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.Membership)
{
    protected override void ExecuteOnEach(MetaEntity entity)
    {
        foreach (
            var mercenary in context.Balance.BenefitsOf(entity.Membership.TemplateId, MembershipValueType.Mercenary)
        )
            context.TryGetEntityWithMercenaryShopItem(mercenary)?.ReplacePartOfMembership(entity.id);
    }
}

sealed class UnlockMembershipOnActiveMembershipStartEndTimeAddedSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.AllOf(MetaMatcher.Membership, MetaMatcher.ActiveMemerbshipStartEndTime))
{
    protected override void ExecuteOnEach(MetaEntity entity)
    {
        entity.IsMembershipLocked = false;
        entity.IsMembershipUnlocked = true;
    }
}

sealed class RemoveActiveMembershipStartEndTimeOnMembershipLockedSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.MembershipLocked;

    protected override bool Filter(MetaEntity entity) =>
        entity.IsMembershipLocked && entity.HasActiveMemerbshipStartEndTime;

    protected override void ExecuteOnEach(MetaEntity entity) => entity.RemoveActiveMemerbshipStartEndTime();
}

[Children(
    """
        IsSubscriptionEndTickSystem
        FlagSubscriptionAsWaitingForRestoreOnSubscriptionDirtySystem
        FlagSubscriptionsAsWaitingForRestoreOnMorningOrDaySystem
        CallRestorePurchasesOnSubscriptionWaitingForRestoreSystem
        """
)]
public sealed partial class SubscriptionFeature : Feature;

sealed class IsSubscriptionEndTickSystem(MetaContext meta) : RealtimeSecondsSystem(meta)
{
    readonly IGroup<MetaEntity> subscriptions = meta.GetGroup(MetaMatcher.Subscription);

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

    protected override bool Filter(MetaEntity entity) =>
        entity is { IsSubscriptionDirty: true, HasSubscription: true, IsDestroy: false } && core.IsDay;

    protected override void ExecuteOnEach(MetaEntity entity) => entity.IsSubscriptionWaitingForRestore = true;
}

sealed class FlagSubscriptionsAsWaitingForRestoreOnMorningOrDaySystem(CoreContext core, MetaContext meta)
    : ContextReactiveSystem<CoreEntity, CoreContext>(core)
{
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

    protected override void ExecuteOnce() => store.RestorePurchases();
}
