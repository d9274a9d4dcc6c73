/*
 * Keeps the UI entries of the currency page in step with the account's items, the packages and the
 * store products. The sealed systems only bind a CurrencyShelf and a trigger to the abstract ones
 * below, which work with any GoodsShelf. A shelf holds no state besides its contexts, so each
 * system can create its own. Removal is listed first, to free the keys of old entries before new
 * ones are made, and numbering last, because it reads the flags the others set.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(RemoveAllCurrencyShopItemInfosOnCurrencyShopItemSystem),
    typeof(CreateCurrencyShopItemInfosOnCurrencyShopItemAddedSystem),
    typeof(CreateCurrencyShopItemInfosOnVirtualGoodShopDataAddedSystem),
    typeof(CreateCurrencyShopItemInfosOnIAPGoodShopDataAddedSystem),
    typeof(UpdateCurrencyShopItemInfoActiveOnCurrencyShopItemActiveAddedOrRemovedSystem),
    typeof(UpdateCurrencyShopItemInfoActiveOnIAPGoodActiveAddedOrRemovedSystem),
    typeof(UpdateCurrencyShopItemInfoActiveOnVirtualGoodShopDataAddedOrRemovedSystem),
    typeof(UpdateActiveCurrencyShopItemsSystem)
)]
public sealed partial class CurrencyShopFeature : Feature;

public sealed class RemoveAllCurrencyShopItemInfosOnCurrencyShopItemSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : RemoveGoodsSystem(meta, new CurrencyShelf(meta, ui, store));

public sealed class CreateCurrencyShopItemInfosOnCurrencyShopItemAddedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowGoodsSystem(meta, new CurrencyShelf(meta, ui, store), MetaMatcher.CurrencyShopItem);

public sealed class CreateCurrencyShopItemInfosOnVirtualGoodShopDataAddedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowPackagesSystem(meta, new CurrencyShelf(meta, ui, store));

public sealed class CreateCurrencyShopItemInfosOnIAPGoodShopDataAddedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowProductsSystem(store, new CurrencyShelf(meta, ui, store), IAPMatcher.IAPGoodShopData);

/// <summary>
/// Losing the active component also triggers this. Show then runs again and clears the flags of the
/// entry.
/// </summary>
public sealed class UpdateCurrencyShopItemInfoActiveOnCurrencyShopItemActiveAddedOrRemovedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowGoodsSystem(meta, new CurrencyShelf(meta, ui, store), MetaMatcher.CurrencyShopItemActive);

public sealed class UpdateCurrencyShopItemInfoActiveOnIAPGoodActiveAddedOrRemovedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : ShowProductsSystem(store, new CurrencyShelf(meta, ui, store), IAPMatcher.IAPGoodActive);

public sealed class UpdateCurrencyShopItemInfoActiveOnVirtualGoodShopDataAddedOrRemovedSystem(
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : HidePackagesSystem(meta, new CurrencyShelf(meta, ui, store));

public sealed class UpdateActiveCurrencyShopItemsSystem(
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    IAPContext store
) : NumberGoodsSystem(core, meta, ui, store, new CurrencyShelf(meta, ui, store));

/// <summary>
/// The whole shelf is checked and not just the removed items, because an entry is judged by whether
/// its item exists now. An item that was removed and put back before this runs keeps its entry.
/// </summary>
public abstract class RemoveGoodsSystem(MetaContext meta, GoodsShelf shelf)
    : ChangeSystem(meta.CreateCollector(shelf.Items.Removed()))
{
    protected override void ExecuteOnce() => shelf.RemoveEntriesWithoutItem();
}

public abstract class ShowGoodsSystem(MetaContext meta, GoodsShelf shelf, IMatcher<MetaEntity> trigger)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected sealed override IMatcher<MetaEntity> Matcher => trigger;
    protected sealed override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// An item that has only lost the trigger component still passes and is brought up to date. One
    /// that is no longer on the shelf fails, and is left to RemoveGoodsSystem.
    /// </summary>
    protected sealed override bool Filter(MetaEntity entity) =>
        entity is { isEnabled: true, IsDestroy: false } && shelf.Items.Matches(entity);

    protected sealed override void ExecuteOnEach(MetaEntity entity) => shelf.Show(entity);
}

/// <summary>
/// A package may come before or after its item. If no item asks for it yet, ShowGood does nothing,
/// and the item's own arrival finds the package later.
/// </summary>
public abstract class ShowPackagesSystem(MetaContext meta, GoodsShelf shelf)
    : MetaAddedSystem(meta, MetaMatcher.VirtualGoodShopData)
{
    protected sealed override void ExecuteOnEach(MetaEntity package) =>
        shelf.ShowGood(package.VirtualGoodShopData.TemplateId);
}

public abstract class HidePackagesSystem(MetaContext meta, GoodsShelf shelf)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected sealed override IMatcher<MetaEntity> Matcher => MetaMatcher.VirtualGoodShopData;
    protected sealed override GroupEvent GroupEvent => GroupEvent.Removed;

    /// <summary>
    /// A package that regained its shop data before this runs is skipped, so that it isn't taken
    /// off sale by mistake.
    /// </summary>
    protected sealed override bool Filter(MetaEntity package) => !package.HasVirtualGoodShopData;

    /// <summary>
    /// The template id went with the component, so the entry is found through the id of the package
    /// entity.
    /// </summary>
    protected sealed override void ExecuteOnEach(MetaEntity package) => shelf.Hide(package);
}

public abstract class ShowProductsSystem(IAPContext store, GoodsShelf shelf, IMatcher<IAPEntity> trigger)
    : EntityReactiveSystem<IAPEntity, IAPContext>(store)
{
    protected sealed override IMatcher<IAPEntity> Matcher => trigger;
    protected sealed override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// The template id is read from the shop data, so a product without it can't be processed.
    /// Losing only IAPGoodActive passes, and takes the good off sale.
    /// </summary>
    protected sealed override bool Filter(IAPEntity entity) => entity is { isEnabled: true, HasIAPGoodShopData: true };

    protected sealed override void ExecuteOnEach(IAPEntity product) =>
        shelf.ShowGood(product.IAPGoodShopData.TemplateId);
}

/// <summary>The numbers follow whatever changes what is on sale: the shelf, the goods, the time of day, a challenge.</summary>
public abstract class NumberGoodsSystem(
    CoreContext core,
    MetaContext meta,
    UIContext ui,
    IAPContext store,
    GoodsShelf shelf
)
    : ChangeSystem(
        meta.CreateCollector(shelf.Ordered.AddedOrRemoved(), MetaMatcher.ActiveLimitedChallenge.AddedOrRemoved()),
        ui.CreateCollector(
            shelf.Entries.AddedOrRemoved(),
            UIMatcher.CurrencyShopItemInfoActive.AddedOrRemoved(),
            UIMatcher.PromotionShopItemInfoActive.AddedOrRemoved()
        ),
        core.CreateCollector(CoreMatcher.Day.AddedOrRemoved()),
        store.CreateCollector(IAPMatcher.IAPProduct.AddedOrRemoved())
    )
{
    /// <summary>
    /// All places are worked out afresh on every change, so they have no gaps. If items with order
    /// 10, 20 and 30 exist and 20 isn't on sale, the others get places 0 and 1.
    /// </summary>
    protected override void ExecuteOnce() => shelf.Number(core.IsDay);
}
