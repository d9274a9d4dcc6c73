/*
 * Declares the shop actions: moving through the shop menu, buying goods and claiming rewards.
 * Purchases of buildings, items, in-app goods and subscriptions follow one pattern, in which a
 * Purchase component carries the ids and payload-free Confirm and Cancel markers answer it. The
 * markers are typed by kind of purchase but do not name the product, so the pending purchase must
 * be known when the answer arrives. Items are identified by TemplateId, entity id or product
 * string depending on the route.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: false), ActionButton] public sealed class AdFreeModeUnlockedMessageActionComponent : AdFreeModeUnlockedMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true)] public sealed class PurchaseVillageShieldMessageActionComponent : PurchaseVillageShieldMessageArgs, IComponent;
[Action] public sealed class AcceptSubscriptionSwitchActionComponent : IComponent;
[Action] public sealed class BuyGoldPackageActionComponent : IComponent { public TemplateId TemplateId; }
[Action] public sealed class BuyPlaceInstantBuildingWithUpgradeMenuComponent : IComponent { public TemplateId BuildingTemplateId; }
[Action] public sealed class CancelPurchaseBuildingActionComponent : IComponent;
[Action] public sealed class CancelPurchaseIAPGoodActionComponent : IComponent;
[Action] public sealed class CancelPurchaseItemActionComponent : IComponent;
[Action] public sealed class CancelPurchaseSubscriptionActionComponent : IComponent;
/// <summary>
/// Tagged for command handling only: it has neither SimpleMessageAction nor an args base, so it
/// carries no payload at all.
/// </summary>
[Action, SimpleCommandAction(generateFilter: false)] public sealed class ClaimAdRewardActionComponent : IComponent;
[Action] public sealed class ClaimDailyLoginRewardActionComponent : IComponent;
[Action] public sealed class ClaimPlayerLevelRewardActionComponent : IComponent;
[Action] public sealed class CloseShopMenuActionComponent : IComponent;
[Action] public sealed class ConfirmPurchaseBuildingActionComponent : IComponent;
[Action] public sealed class ConfirmPurchaseIAPGoodActionComponent : IComponent;
[Action] public sealed class ConfirmPurchaseItemActionComponent : IComponent;
[Action] public sealed class ConfirmPurchaseSubscriptionActionComponent : IComponent;
[Action] public sealed class DeclineSubscriptionSwitchActionComponent : IComponent;
/// <summary>
/// Starts from the product string alone, whereas PurchaseIAPGoodActionComponent also needs entity
/// ids for the purchase and the good.
/// </summary>
[Action] public sealed class StartBuyIAPGoodActionComponent : IComponent { public string IAPGoodProductToBuy; }
[Action] public sealed class OpenShopMenuActionComponent : IComponent { public ShopMenuCategoryItemType Type; }
[Action] public sealed class OpenWorkerShopMenuActionComponent : IComponent;
/// <summary>
/// The explicit name differs from the class name, so code that goes by the component name must use
/// PlaceInstantBuildingPurchase. Renaming the class does not change that string.
/// </summary>
[Action, ComponentName("PlaceInstantBuildingPurchase"), ContextComponent]
public sealed class ActionPlaceInstantBuildingPurchaseComponent : IComponent { public TemplateId TemplateId; }
/// <summary>
/// PromotionId is a string here but a CoreEntityId in PurchasePromotionActionComponent, so the
/// value cannot be copied straight across even though the field names match.
/// </summary>
[Action] public sealed class ConfirmPurchasePromotionActionComponent : IComponent { public TemplateId PromotionTemplateId; public string PromotionId; }

[Action]
public sealed class PurchasePromotionActionComponent : IComponent
{
    public TemplateId TemplateId;
    public PromotionRewardType RewardType;
    public CoreEntityId PromotionId;
}

/// <summary>
/// One of two shop actions tagged ContextComponent; the other is the instant building purchase.
/// </summary>
[Action, ContextComponent] public sealed class PurchaseBuildingActionComponent : IComponent { public TemplateId TemplateId; }
[Action] public sealed class PurchaseFirstTimeSubscriptionMercenaryActionComponent : IComponent { public TemplateId RewardTemplateId; }

[Action]
public sealed class PurchaseIAPGoodActionComponent : IComponent
{
    /// <summary>
    /// Separate from IAPGoodEntityId although both have the same type, so swapping the purchase and
    /// the good would still compile.
    /// </summary>
    public IAPEntityId PurchaseEntityId;
    public IAPEntityId IAPGoodEntityId;
    public string ProductId;
}

[Action]
public sealed class PurchaseItemActionComponent : IComponent
{
    public UIEntityId ItemUIEntityId;
    public ConfirmPurchaseItemType ItemType;
    /// <summary>
    /// A reference to a live UI object rather than an id, so the action keeps that object reachable
    /// for as long as it holds the reference.
    /// </summary>
    public IPurchaseUI PurchaseUI;
}

/// <summary>
/// Has the same three fields as PurchaseIAPGoodActionComponent but is its own type, so
/// subscriptions can be picked out by component without inspecting the product.
/// </summary>
[Action]
public sealed class PurchaseSubscriptionActionComponent : IComponent
{
    public IAPEntityId PurchaseEntityId;
    public IAPEntityId IAPGoodEntityId;
    public string ProductId;
}

[Action] public sealed class PurchaseVillageWorkerActionComponent : IComponent { public TemplateId VillageWorkerShopItemTemplateId; }
[Action] public sealed class RestorePurchasesActionComponent : IComponent;
[Action] public sealed class CollectRewardDataActionComponent : IComponent { public UIEntityId RewardDataEntityId; }
/// <summary>
/// Hidden and ordinary subcategories use different enum-like types, so each needs its own scroll
/// action.
/// </summary>
[Action] public sealed class ScrollToShopMenuHiddenSubCategoryActionComponent : IComponent { public ShopMenuHiddenSubCategory Type; }
[Action] public sealed class ScrollToShopMenuSubCategoryActionComponent : IComponent { public ShopMenuSubCategory Type; }
[Action] public sealed class SelectShopMenuCategoryActionComponent : IComponent { public ShopMenuCategoryItemType Type; }
[Action] public sealed class BuyShopLootCaseActionComponent : IComponent { public TemplateId ShopLootCrateTemplateId; }
/// <summary>
/// Names the purchase and its product but not the good's entity, unlike the two purchase components
/// that hold all three.
/// </summary>
[Action] public sealed class StartInAppPurchaseActionComponent : IComponent { public IAPEntityId PurchaseEntityId; public string ProductId; }
[Action] public sealed class SwitchSubscriptionActionComponent : IComponent;
[Action] public sealed class UpdateAvailableMercenariesActionComponent : IComponent;
