/*
 * Holds the UI state for shop offers, purchase confirmation, daily login rewards and subscriptions
 * as Entitas components, which are plain data without methods. A type without fields is a flag:
 * its presence on an entity is the whole state. A PrimaryEntityIndex field is a lookup key that
 * one entity at most may hold at a time, while an EntityIndex key can be shared. Change a value by
 * replacing the component, because a direct write to a field updates neither the index nor the
 * generated listeners.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The index belongs to this component type, so a currency item with Value 2 and a promotion item
/// with Value 2 in ActivePromotionShopItemIndexComponent do not clash, but two currency items with
/// Value 2 do.
/// </summary>
[UI] public sealed class ActiveCurrencyShopItemIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[UI, GenerateEventListener] public sealed class ActivePromotionShopItemIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class AnyMembershipUnlockedComponent : IComponent;
[UI, GenerateGroupEventListener] public sealed class BuyGoldPackageMessageComponent : IComponent { public TemplateId TemplateId; }

/// <summary>
/// Repeats RewardId, Price and RewardIndex from DailyOfferComponent and adds the slot, which offers
/// keep apart in DailyOfferSlotComponent. A field added to the offer has to be added here too if
/// the confirmation needs it.
/// </summary>
[UI, GenerateStateListener]
public sealed class ConfirmPurchaseDailyOfferInfosComponent : IComponent
{
    public int SlotIndex;
    public TemplateId RewardId;
    public Costs Price;
    /// <summary>
    /// Null means there is no index, while 0 is a real one, so test HasValue rather than comparing
    /// with 0.
    /// </summary>
    public int? RewardIndex;
}

[UI, GenerateStateListener]
public sealed class ConfirmPurchaseGoldPackageInfosComponent : IComponent
{
    public TemplateId TemplateId;
    public int Amount;
    public Costs Costs;
    public string VisualisationId;
    public string TitleId;
}

[UI, ContextComponent, GenerateStateListener]
public sealed class ConfirmPurchaseIAPGoodUIInfoComponent : IComponent
{
    /// <summary>
    /// This id and IAPGoodEntityId share one type, so the compiler will not notice if they are
    /// swapped.
    /// </summary>
    public IAPEntityId PurchaseEntityId;
    public IAPEntityId IAPGoodEntityId;
    public string ProductId;
}

[UI, GenerateStateListener] public sealed class ConfirmSubscriptionFailedForIntroductoryPriceInfoUpdateComponent : IComponent;

[UI, ContextComponent, GenerateStateListener]
public sealed class ConfirmSubscriptionUIInfoComponent : IComponent
{
    public IAPEntityId PurchaseEntityId;
    public IAPEntityId IAPGoodEntityId;
    public string ProductId;
}

/// <summary>
/// This flag and the two after it are separate components, not values of one enum, so an item can
/// carry several of them at once and removing one leaves the others set.
/// </summary>
[UI] public sealed class CurrencyShopItemInfoActiveComponent : IComponent;
[UI] public sealed class CurrencyShopItemInfoActiveInNightComponent : IComponent;
[UI] public sealed class CurrencyShopItemInfoActiveWhenLimitedChallengeActiveComponent : IComponent;
[UI] public sealed class CurrencyShopItemInfoComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId EntityId; }
/// <summary>
/// EntityIndex rather than a primary key: several entities may carry the same EntityId, and a
/// lookup returns a set that is empty when none match.
/// </summary>
[UI, GenerateStateListener, GenerateEventListener]
public sealed class DailyLoginBonusMembershipComponent : IComponent { [EntityIndex] public MetaEntityId EntityId; }
[UI, GenerateStateListener] public sealed class DailyLoginBonusRewardComponent : IComponent { public TemplateId TemplateId; }
[UI, GenerateStateListener] public sealed class DailyLoginRewardAlreadyCollectedComponent : IComponent;
/// <summary>
/// The details of a login reward are split over sibling components for its index, display id, kind
/// and collection state, so one part can change without notifying the listeners of the rest.
/// </summary>
[UI, GenerateEventListener] public sealed class DailyLoginRewardComponent : IComponent;
/// <summary>
/// Unlike DailyLoginRewardIndexComponent, this value is not an index key, so no entity can be
/// looked up by it.
/// </summary>
[UI] public sealed class DailyLoginRewardCurrentIndexComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class DailyLoginRewardDisplayIdComponent : IComponent { public string Value; }
[UI, GenerateStateListener] public sealed class DailyLoginRewardIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[UI, ContextComponent] public sealed class DailyLoginRewardInfosComponent : IComponent;
/// <summary>
/// Bag, loot and reward are independent flags and the types do not exclude each other. Code that
/// changes the kind of an entity must remove the old flag as well as add the new one.
/// </summary>
[UI, GenerateStateListener] public sealed class DailyLoginRewardIsBagComponent : IComponent;
[UI, GenerateStateListener] public sealed class DailyLoginRewardIsLootComponent : IComponent;
[UI, GenerateStateListener] public sealed class DailyLoginRewardIsOutstandingComponent : IComponent;
[UI, GenerateStateListener] public sealed class DailyLoginRewardIsRewardComponent : IComponent;
[UI, GenerateStateListener] public sealed class DailyLoginRewardNotCollectableComponent : IComponent;
/// <summary>
/// A stored number that does not run down by itself; the component has to be replaced for listeners
/// to see a new value.
/// </summary>
[UI, GenerateStateListener] public sealed class DailyLoginRewardTimeUntilNextDayComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class DailyOfferComponent : IComponent { public TemplateId RewardId; public Costs Price; public int? RewardIndex; }
/// <summary>
/// Both bounds use the same unit, so their difference is the length of the day's window: a start of
/// 1000 and an end of 87400 give 86400 seconds, or 24 hours.
/// </summary>
[UI, GenerateStateListener]
public sealed class DailyOfferDayComponent : IComponent { public int DayIndex; public int UtcSecondsStart; public int UtcSecondsEnd; }
[UI, GenerateStateListener] public sealed class DailyOfferRedeemedComponent : IComponent;
[UI, GenerateEventListener] public sealed class DailyOfferSlotComponent : IComponent { [PrimaryEntityIndex] public int SlotNumber; }
[UI, GenerateStateListener] public sealed class DailyOfferUnavailableComponent : IComponent;
[UI] public sealed class FinishedMissionRewardInfoComponent : IComponent { public RewardData[] Loots; }
/// <summary>
/// The id carries no index here, so finding the entity for a given package means searching the
/// group.
/// </summary>
[UI] public sealed class GoldPackageItemComponent : IComponent { public MetaEntityId MetaEntityId; }
[UI, GenerateStateListener] public sealed class IAPGoodItemComponent : IComponent { [PrimaryEntityIndex] public IAPEntityId EntityId; }
[UI, GenerateStateListener] public sealed class KillGoalGoldRewardComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class MembershipBalanceValuesInfoComponent : IComponent { public MetaEntityId MetaEntityId; }
[UI, ContextComponent, GenerateStateListener] public sealed class NewSurvivorRewardUIComponent : IComponent;
/// <summary>
/// The target and the time it was set describe one choice, so replace them together or the time
/// will belong to an earlier promotion.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class ActivePromotionUIComponent : IComponent { public CoreEntityId TargetPromotion; public long LastTimeSetUtcSeconds; }
[UI] public sealed class PromotionShopItemInfoActiveComponent : IComponent;
[UI] public sealed class PromotionShopItemInfoActiveWhenLimitedChallengeActiveComponent : IComponent;
[UI] public sealed class PromotionShopItemInfoComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId EntityId; }
[UI, ContextComponent] public sealed class PauseRewardDataProcessComponent : IComponent;
/// <summary>The part of a reward for which there was no room when it came.</summary>
[UI] public sealed class LostGoodsComponent : IComponent { public RewardBag[] Value; }
[UI] public sealed class RewardDataComponent : IComponent { public RewardData Value; }
[UI, ContextComponent, GenerateStateListener] public sealed class RewardAdReadyComponent : IComponent;
[UI, GenerateStateListener]
public sealed class SubscriptionInfoComponent : IComponent { public IAPEntityId IAPProductEntityId; public IAPEntityId IAPShopDataEntityId; }
[UI, ContextComponent, GenerateStateListener]
public sealed class SwitchSubscriptionInfoComponent : IComponent { public IAPEntityId IAPGoodEntityId; public string ProductId; }
[UI, ContextComponent, GenerateStateListener] public sealed class SwitchSubscriptionUIComponent : IComponent;
/// <summary>
/// Adding a second entity with the same EntityId throws, so an old item must be removed before the
/// list is rebuilt.
/// </summary>
[UI, GenerateStateListener] public sealed class VirtualGoodItemComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId EntityId; }
