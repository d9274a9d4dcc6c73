/*
 * Carries the arguments for ad and login rewards, daily offers, promotions, loot cases,
 * memberships, subscriptions and village shields, as components without logic.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command, GenerateGroupEventListener] public sealed class ClaimAdRewardCommandComponent : IComponent;
[Command, GenerateGroupEventListener] public sealed class ClaimDailyLoginRewardCommandComponent : IComponent;
/// <summary>
/// Slot and day together name the offer, so slot 2 on day 5 and slot 2 on day 6 are different
/// requests.
/// </summary>
[Command, GenerateGroupEventListener] public sealed class BuyDailyOfferCommandComponent : IComponent { public int SlotIndex; public int Day; }
[Command] public sealed class UnlockEmojiCommandComponent : IComponent { public TemplateId Value; }
[Command] public sealed class LoadStoreDataCommandComponent : IComponent;
[Command] public sealed class RefreshMembershipCommandComponent : IComponent { public TemplateId ID; public MembershipConfig Config; }
[Command] public sealed class StopMembershipCommandComponent : IComponent { public TemplateId TemplateId; }
[Command, GenerateGroupEventListener]
public sealed class BuyPromotionCommandComponent : IComponent { public TemplateId PromotionTemplateId; public string PromotionId; }
[Command] public sealed class StartPromotionCommandComponent : IComponent { public ActivePromotionConfig ActivePromotion; }
[Command, GenerateGroupEventListener]
public sealed class BuyShopLootCaseCommandComponent : IComponent { public TemplateId ShopLootCrateTemplateId; public RewardTier RewardTier; }
/// <summary>
/// Indexed by the string ID, so it can be looked up per subscription; the stop command carries the
/// same kind of ID without an index. Memberships use a TemplateId instead.
/// </summary>
[Command] public sealed class RefreshSubscriptionCommandComponent : IComponent { [EntityIndex] public string ID; public SubscriptionConfig Config; }
[Command] public sealed class StopSubscriptionCommandComponent : IComponent { public string ID; }
/// <summary>
/// False unless set, so refusing the switch is the default answer.
/// </summary>
[Command, GenerateGroupEventListener] public sealed class SwitchSubscriptionCommandComponent : IComponent { public bool AcceptSubscriptionSwitch; }
[Command] public sealed class OrderVillageShieldCommandComponent : IComponent { public TemplateId Value; }
[Command, GenerateGroupEventListener] public sealed class PurchaseVillageShieldCommandComponent : IComponent { public TemplateId Value; }
/// <summary>
/// Success and count are separate, so a successful restore can report zero purchases.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class RestorePurchasesFinishedCommandComponent : IComponent { public bool Successful; public int PurchaseCount; }
