/*
 * Finds or creates the entities that record claimed offers, memberships and subscriptions. Each
 * factory looks an entity up by its key first, so repeating a call updates the existing record
 * instead of adding a second one.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ILastClaimedDailyOfferFactory
{
    CoreEntity SetLastClaimedDailyOfferForSlot(CoreContext coreContext, int slotIndex, int lastClaimedOffer);
}

public sealed class LastClaimedDailyOfferFactory : ILastClaimedDailyOfferFactory
{
    public CoreEntity SetLastClaimedDailyOfferForSlot(CoreContext coreContext, int slotIndex, int lastClaimedOffer)
    {
        // Slot 2 claimed with 5 and then with 6 leaves one entity, holding 6.
        var slot = coreContext.TryGetEntityWithLastClaimedOfferForSlot(slotIndex) ?? coreContext.CreateEntity();
        slot.ReplaceLastClaimedOfferForSlot(slotIndex, lastClaimedOffer);
        return slot;
    }
}

public interface IMembershipFactory
{
    MetaEntity Create(MetaContext metaContext, TemplateId templateId, MembershipConfig membershipConfig);
}

public sealed class MembershipFactory : IMembershipFactory
{
    public MetaEntity Create(MetaContext metaContext, TemplateId templateId, MembershipConfig membershipConfig)
    {
        // The template id is added only to a new entity; an existing one already carries it as its
        // key.
        if (metaContext.TryGetEntityWithMembership(templateId) is not { } membership)
            (membership = metaContext.CreateEntity()).AddMembership(templateId);
        // Adding these times is what makes the Meta membership feature unlock the entry, so no
        // lock flag is touched here.
        membership.ReplaceActiveMemerbshipStartEndTime(
            membershipConfig.membershipStartUtcSeconds,
            membershipConfig.membershipEndUtcSeconds
        );
        return membership;
    }
}

public interface ISubscriptionFactory
{
    MetaEntity Refresh(MetaContext metaContext, string id, SubscriptionConfig subscriptionConfig);
}

public sealed class SubscriptionFactory : ISubscriptionFactory
{
    public MetaEntity Refresh(MetaContext metaContext, string id, SubscriptionConfig subscriptionConfig)
    {
        var subscription = metaContext.TryGetEntityWithSubscription(id) ?? metaContext.CreateEntity();
        subscription.ReplaceSubscription(id, subscriptionConfig);
        // Fresh data ends both the expired state and the wait for the store. If the new end time
        // has passed too, the check that runs every second marks the subscription dirty again.
        subscription.IsSubscriptionDirty = false;
        subscription.IsSubscriptionWaitingForRestore = false;
        return subscription;
    }

    /// <summary>The server writes the dots of a product id as underscores.</summary>
    public static string IdOf(string savedProductId) => savedProductId.Replace('_', '.');
}
