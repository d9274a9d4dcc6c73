/*
 * Describes the shop menu as data: categories and subcategories, the items listed in them, the
 * purchase awaiting confirmation and the place to scroll to. Items are found through primary index
 * keys such as a template id, an order or a category type, so two entities may not hold the same
 * key in one component type. Types marked Unique may sit on one entity at most.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI, GenerateEventListener] public sealed class ActiveShopMenuSubCategoryItemComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class AnyConsumableEmptyAndPurchasableComponent : IComponent;
[UI, GenerateStateListener] public sealed class BuildingMaxCountComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class BuildingShopItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; }
/// <summary>
/// The order is a unique key, so two items cannot be swapped by two plain replaces: setting item 1
/// to order 2 throws while the other item still holds 2. Free one of the orders first.
/// </summary>
[UI, GenerateEventListener] public sealed class BuildingShopOrderComponent : IComponent { [PrimaryEntityIndex] public int Order; }
[UI, GenerateStateListener] public sealed class NextMainBuildingLevelRequirementComponent : IComponent { public int Value; }

[UI, GenerateStateListener]
public sealed class ConfirmPurchaseLootCaseInfosComponent : IComponent
{
    public TemplateId TemplateId;
    public RarityType RarityType;
    public Costs Costs;
    public int Picks;
}

[UI, GenerateStateListener]
public sealed class ConfirmPurchaseMercenaryInfosComponent : IComponent
{
    /// <summary>
    /// Points to the mercenary's entity in the UI, while MercenaryMetaEntityId identifies the meta
    /// entity; the two id types cannot be exchanged.
    /// </summary>
    public UIEntityId MercenaryUiEntityId;
    public MetaEntityId MercenaryMetaEntityId;
    public Costs Costs;
    public int Level;
}

[UI, GenerateStateListener]
public sealed class ConfirmPurchaseShieldInfosComponent : IComponent
{
    public TemplateId TemplateId;
    /// <summary>
    /// Cooldown and duration are both plain int seconds, so a swap compiles. ShopShieldComponent
    /// holds the same pair under shorter names, and in the same order.
    /// </summary>
    public int ShieldCooldownSeconds;
    public int ShieldDurationSeconds;
    public Costs Costs;
}

/// <summary>
/// Holds just the kind of purchase and the UI that handles it; prices and amounts are in components
/// such as ConfirmPurchaseLootCaseInfosComponent.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class ConfirmPurchaseUIInfoComponent : IComponent { public ConfirmPurchaseItemType ItemType; public IPurchaseUI PurchaseUI; }
[UI, ContextComponent] public sealed class GoldShopMenuUIComponent : IComponent;
[UI, GenerateStateListener] public sealed class HighlightedShopSubCategoryComponent : IComponent;
[UI, ContextComponent] public sealed class LastOpenShopCategoryComponent : IComponent { public ShopMenuCategoryItemType CategoryType; }

/// <summary>
/// One entity per category, so every category keeps its own scroll position. To store a new
/// position, replace the component on the entity found by CategoryType; adding another with that
/// key throws.
/// </summary>
[UI, GenerateAnyStateListener]
public sealed class LastShopMenuScrollPositionComponent : IComponent
{
    [PrimaryEntityIndex] public ShopMenuCategoryItemType CategoryType;
    public float LastPosition;
}

[UI, GenerateStateListener] public sealed class MercenaryAvailableInfoComponent : IComponent;
/// <summary>
/// The price is a CurrencyConfig here but a Costs in ConfirmPurchaseMercenaryInfosComponent, so it
/// cannot be assigned across directly.
/// </summary>
[UI, GenerateStateListener] public sealed class MercenaryCostsInfoComponent : IComponent { public CurrencyConfig Value; }
[UI] public sealed class MercenaryInfoActiveComponent : IComponent;
[UI, GenerateStateListener] public sealed class MercenaryInfoComponent : IComponent { public MetaEntityId MercenaryMetaEntityId; }
[UI, GenerateStateListener] public sealed class MercenaryLevelInfoComponent : IComponent { public int Value; }

[UI, ContextComponent, GenerateStateListener]
public sealed class PurchaseBuildingInfoComponent : IComponent
{
    public CoreEntityId BuildingEntityId;
    public TemplateId TemplateId;
    public bool IsInstantBuilding;
}

/// <summary>
/// Scroll requests come in three types, for a hidden subcategory, a subcategory and a single
/// template. They can coexist, so a leftover request must be removed before another kind is set.
/// </summary>
[UI, ContextComponent, GenerateStateListener]
public sealed class ScrollToShopHiddenSubCategoryComponent : IComponent { public ShopMenuHiddenSubCategory HiddenSubCategory; }
[UI, ContextComponent, GenerateStateListener] public sealed class ScrollToShopSubCategoryComponent : IComponent { public ShopMenuSubCategory SubCategory; }
[UI, ContextComponent, GenerateStateListener] public sealed class ScrollToShopTemplateIdItemComponent : IComponent { public TemplateId TargetTemplateId; }
/// <summary>
/// A loot case is split into one component per property, so a new price notifies the cost listeners
/// alone. ShopShieldComponent does the opposite: replacing it for one value notifies for the whole
/// item.
/// </summary>
[UI, GenerateStateListener] public sealed class ShopLootCaseComponent : IComponent { public TemplateId TemplateId; }
[UI, GenerateStateListener] public sealed class ShopLootCaseCostsComponent : IComponent { public Costs Value; }
[UI, GenerateEventListener] public sealed class ShopLootCaseOrderComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[UI, GenerateStateListener] public sealed class ShopLootCasePicksComponent : IComponent { public int Value; }
[UI, GenerateStateListener] public sealed class ShopLootCaseRarityComponent : IComponent { public RarityType Value; }
[UI, GenerateStateListener] public sealed class ShopLootCaseTierComponent : IComponent { public int Value; }
[UI] public sealed class BuildableComponent : IComponent;

[UI, GenerateStateListener, GenerateEventListener]
public sealed class ShopShieldComponent : IComponent
{
    public TemplateId TemplateId;
    public Costs Costs;
    public int CooldownSeconds;
    public int DurationSeconds;
    /// <summary>
    /// The key is the position, not TemplateId, so a shield is looked up by its order and two
    /// shields may not share one.
    /// </summary>
    [PrimaryEntityIndex] public int Order;
}

[UI, GenerateStateListener, GenerateEventListener]
public sealed class ShopMenuCategoryItemComponent : IComponent { [PrimaryEntityIndex] public ShopMenuCategoryItemType Type; }
/// <summary>
/// Unique: reading the single entity throws when two carry the flag, so clear the old category
/// before selecting another.
/// </summary>
[UI, Unique, GenerateAnyStateListener] public sealed class ShopMenuCategoryItemIsSelectedComponent : IComponent;
[UI, ContextComponent] public sealed class ShopMenuDefensesUIComponent : IComponent;
[UI] public sealed class ShopMenuHiddenSubCategoryComponent : IComponent { public ShopMenuHiddenSubCategory Type; }
[UI] public sealed class ShopMenuItemTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; }
[UI, ContextComponent] public sealed class ShopMenuMercenariesUIComponent : IComponent;
[UI, ContextComponent] public sealed class ShopMenuShieldsUIComponent : IComponent;
/// <summary>
/// Carries no index, unlike ShopMenuSubCategoryItemComponent, so several entities may have the same
/// Type.
/// </summary>
[UI] public sealed class ShopMenuSubCategoryComponent : IComponent { public ShopMenuSubCategory Type; }
[UI, GenerateStateListener] public sealed class ShopMenuSubCategoryItemComponent : IComponent { [PrimaryEntityIndex] public ShopMenuSubCategory Type; }
[UI, Unique, GenerateStateListener] public sealed class UnitShopCategoryComponent : IComponent { public string Value; }
