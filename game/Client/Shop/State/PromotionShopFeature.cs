/*
 * Binds the shop's promotion goods to shared shelf systems. The systems here have no body of their
 * own: they choose a base class, give it a PromotionShelf over the meta, UI and store contexts
 * and, where the base asks for one, the matcher it is to work with. What happens to the goods is
 * decided in those bases and in the shelf, so a change of behaviour belongs there, while a change
 * of trigger belongs here. Each system builds its own shelf, so nothing kept in a shelf's instance
 * fields would be shared between them.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(RemoveAllPromotionShopItemInfosOnPromotionShopItemSystem),
    typeof(CreatePromotionShopItemInfosOnPromotionShopItemAddedSystem),
    typeof(CreatePromotionShopItemInfosOnVirtualGoodShopDataAddedSystem),
    typeof(CreatePromotionShopItemInfosOnIAPGoodShopDataAddedSystem),
    typeof(UpdatePromotionShopItemInfoActiveOnPromotionShopItemActiveAddedOrRemovedSystem),
    typeof(UpdatePromotionShopItemInfoActiveOnIAPGoodActiveAddedOrRemovedSystem),
    typeof(UpdatePromotionShopItemInfoActiveOnVirtualGoodShopDataAddedOrRemovedSystem),
    typeof(UpdateActivePromotionShopItemsSystem)
)]
public sealed partial class PromotionShopFeature : Feature;

public sealed class RemoveAllPromotionShopItemInfosOnPromotionShopItemSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : RemoveGoodsSystem(meta, new PromotionShelf(meta, ui, store));

public sealed class CreatePromotionShopItemInfosOnPromotionShopItemAddedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowGoodsSystem(meta, new PromotionShelf(meta, ui, store), MetaMatcher.PromotionShopItem);

public sealed class CreatePromotionShopItemInfosOnVirtualGoodShopDataAddedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowPackagesSystem(meta, new PromotionShelf(meta, ui, store));

/// <summary>
/// The matcher is over the store's entities, so the base gets the store context, not meta, as its
/// first argument.
/// </summary>
public sealed class CreatePromotionShopItemInfosOnIAPGoodShopDataAddedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowProductsSystem(store, new PromotionShelf(meta, ui, store), IAPMatcher.IAPGoodShopData);

/// <summary>
/// Same base as for PromotionShopItem; the matcher alone makes this one answer to
/// PromotionShopItemActive.
/// </summary>
public sealed class UpdatePromotionShopItemInfoActiveOnPromotionShopItemActiveAddedOrRemovedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowGoodsSystem(meta, new PromotionShelf(meta, ui, store), MetaMatcher.PromotionShopItemActive);

public sealed class UpdatePromotionShopItemInfoActiveOnIAPGoodActiveAddedOrRemovedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowProductsSystem(store, new PromotionShelf(meta, ui, store), IAPMatcher.IAPGoodActive);

public sealed class UpdatePromotionShopItemInfoActiveOnVirtualGoodShopDataAddedOrRemovedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : HidePackagesSystem(meta, new PromotionShelf(meta, ui, store));

public sealed class UpdateActivePromotionShopItemsSystem(
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : NumberGoodsSystem(core, meta, ui, store, new PromotionShelf(meta, ui, store));
