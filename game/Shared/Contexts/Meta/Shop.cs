/*
 * Describes what the shop sells and the village protection bought or granted, as Meta components.
 * Every kind of item has its own component type, so entities are grouped by kind without a shared
 * type field. Where the template id is a primary index an item can be fetched directly; banner,
 * portrait and weapon items have no index and must be searched. Order gives a position but does no
 * sorting.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Puts a provider behind an interface on the context, so code with access to the context can reach
/// balance values without holding its own reference.
/// </summary>
[Meta, ContextComponent] public sealed class BalanceValuesProviderComponent : IComponent { public IBalanceValuesProvider Value; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class ClanBannerShopItemComponent : IComponent { public TemplateId TemplateId; public int Order; public ClanBannerType BannerType; }
[Meta] public sealed class CurrencyShopItemActiveComponent : IComponent;
[Meta] public sealed class CurrencyShopItemComesFromBalanceComponent : IComponent;
[Meta] public sealed class CurrencyShopItemComesFromPromotionComponent : IComponent;
[Meta] public sealed class CurrencyShopItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public CurrencyShopItemType Type; }
/// <summary>
/// Here the position is itself the primary key, so two currency items cannot hold the same Order at
/// the same time, unlike the Order fields of other shop items.
/// </summary>
[Meta] public sealed class CurrencyShopItemIndexComponent : IComponent { [PrimaryEntityIndex] public int Order; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class EmojiShopItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public int Order; }
[Meta] public sealed class LastTimePurchasedUtcSecondsComponent : IComponent { public long Value; }
[Meta] public sealed class MercenaryShopItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public int Order; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class PortraitShopItemComponent : IComponent { public TemplateId TemplateId; public int Order; }
[Meta] public sealed class PromotionShopItemActiveComponent : IComponent;
[Meta] public sealed class PromotionShopItemComesFromBalanceComponent : IComponent;
[Meta] public sealed class PromotionShopItemComesFromPromotionComponent : IComponent;
/// <summary>
/// Reuses CurrencyShopItemType, so a new value in that enum affects promotion items as well as
/// currency items.
/// </summary>
[Meta] public sealed class PromotionShopItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public CurrencyShopItemType Type; }
[Meta] public sealed class PromotionShopItemIndexComponent : IComponent { [PrimaryEntityIndex] public int Order; }
[Meta] public sealed class ShieldShopItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public int Order; }

[Meta, GenerateStateListener, GenerateEventListener]
public sealed class UnitShopItemComponent : IComponent
{
    public TemplateId TemplateId;
    public int Order;
    public UnitType UnitType;
    /// <summary>
    /// Unit items are keyed by sub unit type and not by template id, which limits the shop to one
    /// item per sub unit type.
    /// </summary>
    [PrimaryEntityIndex] public SubUnitTypes SubUnitType;
}

[Meta, GenerateStateListener, GenerateAnyStateListener]
public sealed class VillageWorkerShopItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public int Order; }
[Meta] public sealed class WeaponShopItemComponent : IComponent { public TemplateId TemplateId; public int Order; }
[Meta, GenerateStateListener] public sealed class HiddenShopItemComponent : IComponent;
/// <summary>
/// Stores an absolute end in UTC seconds, like the shield below, so the remaining time is that end
/// minus the current time. Guard and shield are separate components and can be present together.
/// </summary>
[Meta, ContextComponent, GenerateAnyStateListener] public sealed class VillageGuardComponent : IComponent { public long GuardEndUtcSeconds; }
[Meta, ContextComponent, GenerateAnyStateListener] public sealed class VillageShieldComponent : IComponent { public long ShieldEndUtcSeconds; }
[Meta, GenerateStateListener] public sealed class GoldPurchaseProductComponent : IComponent { public int Amount; public Costs Costs; }

[Meta, GenerateStateListener]
public sealed class VirtualGoodShopDataComponent : IComponent
{
    /// <summary>
    /// Only the template id is indexed; finding an entry by VirtualGoodId means searching.
    /// </summary>
    [PrimaryEntityIndex] public TemplateId TemplateId;
    public string VirtualGoodId;
    public string TitleId;
    public string VisualizationId;
}
