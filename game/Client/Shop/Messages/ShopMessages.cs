/*
 * Turns shop event messages into commands or player state. A promotion start becomes a command,
 * and a bought ad-free mode is set on the loaded player. A store update becomes a command too, but
 * while purchases are in flight it is made inactive and kept. Once a purchase succeeds or fails
 * and none is left in flight, the kept updates become active again and go on to the command.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(typeof(CreatePromotionStartCommandOnPromotionStartMessageReceivedSystem))]
public sealed partial class PromotionEventMessageFeature : Feature;

public sealed class CreatePromotionStartCommandOnPromotionStartMessageReceivedSystem(
    EventMessageContext events,
    CommandContext commands
) : EventMessageSystem(events, EventMessageMatcher.StartPromotionEventMessage)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        var start = entity.StartPromotionEventMessage.value;
        // The command gets a config filled field by field, with the start and end still in UTC
        // seconds.
        var promotion = new ActivePromotionConfig
        {
            id = start.id,
            templateId = start.templateId,
            startUtcSeconds = start.startUtcSeconds,
            endUtcSeconds = start.endUtcSeconds,
            virtualGoodTemplateId = start.virtualGoodTemplateId,
            rewardType = start.rewardType,
            priority = start.priority,
        };
        commands.CreateEntity().AddStartPromotionCommand(promotion);
    }
}

public sealed class SetAdFreeModeUnlockedForPlayerBoughtAdFreeModeSystem(EventMessageContext events, MetaContext meta)
    : EventMessageSystem(events, EventMessageMatcher.AdFreeModeBoughtEventMessage)
{
    /// <summary>
    /// The last condition is what lets ExecuteOnEach rely on LoadedPlayerEntity being there. A
    /// message whose flag is false changes nothing.
    /// </summary>
    protected override bool Filter(EventMessageEntity entity) =>
        base.Filter(entity) && entity.AdFreeModeBoughtEventMessage.AdFreeModeBought && meta.IsLoadedPlayer;

    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        meta.ReplaceAdFreeModeUnlocked(meta.LoadedPlayerEntity!);
}

/// <summary>The shop must not change under a purchase, so its update waits until none is in flight.</summary>
[Children(
    typeof(DeactivateStoreUpdateMessageForExistingProcessingPurchasesOnStoreUpdateMessageSystem),
    typeof(ActivateStoreUpdateMessageForNoExistingProcessingPurchasesOnPurchaseSuccessfulSystem),
    typeof(ActivateStoreUpdateMessageForNoExistingProcessingPurchasesOnPurchaseFailedSystem),
    typeof(CreateStoreUpdateMessageCommandOnActiveStoreUpdateMessageSystem)
)]
public sealed partial class StoreUpdateMessageFeature : Feature;

static class StoreUpdates
{
    /// <summary>
    /// Shared by the system that holds updates back and the one that passes them on, so both react
    /// to the same messages.
    /// </summary>
    public static IMatcher<EventMessageEntity> Active { get; } =
        EventMessageMatcher.AllOf(EventMessageMatcher.StoreUpdateEventMessage, EventMessageMatcher.Active);

    /// <summary>
    /// A purchase counts from being processed until it has an outcome. One marked successful or
    /// failed no longer counts, even if it still carries PurchaseBeingProcessed.
    /// </summary>
    public static IGroup<IAPEntity> PurchasesInFlight(IAPContext store) =>
        store.GetGroup(
            IAPMatcher
                .AllOf(IAPMatcher.PurchaseBeingProcessed)
                .NoneOf(IAPMatcher.PurchaseSuccessful, IAPMatcher.PurchaseFailed)
        );
}

public sealed class DeactivateStoreUpdateMessageForExistingProcessingPurchasesOnStoreUpdateMessageSystem(
    EventMessageContext events,
    IAPContext store
) : EventMessageSystem(events, StoreUpdates.Active)
{
    readonly IGroup<IAPEntity> purchases = StoreUpdates.PurchasesInFlight(store);

    protected override bool Filter(EventMessageEntity entity) => base.Filter(entity) && purchases.count > 0;

    /// <summary>
    /// Inactive keeps the update from matching StoreUpdates.Active, and clearing IsDestroy keeps
    /// the entity so that it can be activated later.
    /// </summary>
    protected override void ExecuteOnEach(EventMessageEntity entity) =>
        (entity.IsActive, entity.IsDestroy) = (false, false);
}

/// <summary>
/// Releases held store updates. The two subclasses differ only in the outcome they react to,
/// success or failure.
/// </summary>
public abstract class ActivateStoreUpdateMessageSystem(
    IAPContext store,
    EventMessageContext events,
    IMatcher<IAPEntity> outcome
) : ContextReactiveSystem<IAPEntity, IAPContext>(store)
{
    readonly IGroup<IAPEntity> purchases = StoreUpdates.PurchasesInFlight(store);
    /// <summary>
    /// The counterpart of StoreUpdates.Active: store updates that have been made inactive.
    /// </summary>
    readonly IGroup<EventMessageEntity> held = events.GetGroup(
        EventMessageMatcher.AllOf(EventMessageMatcher.StoreUpdateEventMessage).NoneOf(EventMessageMatcher.Active)
    );

    protected override IMatcher<IAPEntity> Matcher => outcome;

    /// <summary>
    /// Looks at the group and not at the entity that triggered it. With two purchases in flight,
    /// the first outcome leaves a count of 1 and nothing happens; the second brings it to 0 and the
    /// updates are released.
    /// </summary>
    protected override bool Filter(IAPEntity entity) => purchases.count == 0;

    /// <summary>
    /// Runs for the batch and not per purchase, because it releases all held updates together.
    /// </summary>
    protected override void ExecuteOnce()
    {
        // Active again, the update matches StoreUpdates.Active and so reaches the system that
        // creates the command.
        foreach (var update in held)
            update.IsActive = true;
    }
}

public sealed class ActivateStoreUpdateMessageForNoExistingProcessingPurchasesOnPurchaseSuccessfulSystem(
    IAPContext store,
    EventMessageContext events
) : ActivateStoreUpdateMessageSystem(store, events, IAPMatcher.PurchaseSuccessful);

public sealed class ActivateStoreUpdateMessageForNoExistingProcessingPurchasesOnPurchaseFailedSystem(
    IAPContext store,
    EventMessageContext events
) : ActivateStoreUpdateMessageSystem(store, events, IAPMatcher.PurchaseFailed);

public sealed class CreateStoreUpdateMessageCommandOnActiveStoreUpdateMessageSystem(
    EventMessageContext events,
    CommandContext commands
) : EventMessageSystem(events, StoreUpdates.Active)
{
    protected override void ExecuteOnEach(EventMessageEntity entity)
    {
        commands.CreateEntity().AddStoreUpdateMessageCommand(entity.StoreUpdateEventMessage.value);
        // Marked only after its value has been handed to the command, so one update does not lead
        // to a second command.
        entity.IsDestroy = true;
    }
}
