/*
 * Keeps the two shelves of the shop, currency and promotion, in step with the server's list and
 * with the active promotions. Two systems fill the shelves, and each first withdraws the items
 * that carry its own origin flag and then offers its goods anew. A shelf takes a good only once,
 * so when both sources name the same good, the item already standing there stays. Any change of a
 * shelf makes its order system number that shelf again.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(CreateAndRemoveBalanceCurrencyShopItemsSystem),
    typeof(CreateAndRemovePromotionShopItemsSystem),
    typeof(CreateCurrencyShopItemOrderSystem),
    typeof(CreatePromotionShopItemOrderSystem)
)]
public sealed partial class StoreUpdateMessageFeature : Feature;

/// <summary>The server always sends its whole list.</summary>
sealed class CreateAndRemoveBalanceCurrencyShopItemsSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.StoreUpdateMessageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Old items must go first. One still on its shelf would make the new offer of the same
        // good return null. Items that come from promotions carry another flag and stay.
        ShopItems.Withdraw(meta, MetaMatcher.CurrencyShopItemComesFromBalance);
        ShopItems.Withdraw(meta, MetaMatcher.PromotionShopItemComesFromBalance);
        foreach (var item in command.StoreUpdateMessageCommand.value.shopItems)
        {
            // Only an IAPGood that is no gem good goes to the promotion shelf. A VirtualGoodItem
            // goes to the currency shelf without a look into the balance, and so does a gem good
            // after it. When the offer returns null, the assignment is skipped, so an item that a
            // promotion has placed doesn't get the balance flag.
            if (
                item.shopItemType != CurrencyShopItemType.IAPGood
                || meta.Balance.GetVirtualGood(item.templateId).IsGemGood
            )
                ShopItems
                    .OfferCurrency(meta, item.templateId, item.shopItemType)
                    ?.IsCurrencyShopItemComesFromBalance = true;
            else
                ShopItems
                    .OfferPromotion(meta, item.templateId, item.shopItemType)
                    ?.IsPromotionShopItemComesFromBalance = true;
        }
    }
}

sealed class CreateAndRemovePromotionShopItemsSystem(CoreContext core, MetaContext meta)
    : ContextReactiveSystem<CoreEntity, CoreContext>(core)
{
    readonly IGroup<CoreEntity> promotions = core.GetGroup(CoreMatcher.ActivePromotion);

    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.ActivePromotion;
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// Rebuilds from the whole group, not from the promotions that changed, so one run covers any
    /// number of additions and removals.
    /// </summary>
    protected override void ExecuteOnce()
    {
        ShopItems.Withdraw(meta, MetaMatcher.PromotionShopItemComesFromPromotion);
        foreach (var promotion in promotions)
        {
            var type = promotion.IsInAppPurchasePromotion
                ? CurrencyShopItemType.IAPGood
                : CurrencyShopItemType.VirtualGoodItem;
            // Null means that the good is already on the shelf, from the balance or from an
            // earlier promotion in this loop. That item keeps its origin and gets no dependency on
            // this promotion.
            if (
                ShopItems.OfferPromotion(meta, promotion.ActivePromotion.Config.virtualGoodTemplateId, type)
                is not { } item
            )
                continue;

            item.IsPromotionShopItemComesFromPromotion = true;
            item.AddCoreDependency(promotion.id);
        }
    }
}

sealed class CreateCurrencyShopItemOrderSystem(MetaContext meta)
    : ShopItemOrderSystem(meta, MetaMatcher.CurrencyShopItem)
{
    protected override bool IsPromoted(MetaEntity item) => item.IsCurrencyShopItemComesFromPromotion;

    protected override void SetOrder(MetaEntity item, int order) => item.AddCurrencyShopItemIndex(order);
}

sealed class CreatePromotionShopItemOrderSystem(MetaContext meta)
    : ShopItemOrderSystem(meta, MetaMatcher.PromotionShopItem)
{
    protected override bool IsPromoted(MetaEntity item) => item.IsPromotionShopItemComesFromPromotion;

    protected override void SetOrder(MetaEntity item, int order) => item.AddPromotionShopItemIndex(order);
}

/// <summary>Numbers the items of one shelf whenever it changes, those of promotions first.</summary>
abstract class ShopItemOrderSystem(MetaContext meta, IMatcher<MetaEntity> shelf)
    : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    readonly IGroup<MetaEntity> items = meta.GetGroup(shelf);

    protected sealed override IMatcher<MetaEntity> Matcher => shelf;
    protected sealed override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    protected sealed override void ExecuteOnce()
    {
        // SetOrder adds an index and doesn't replace one, so all old indexes come off before the
        // first new one goes on. The index is a component apart from the one that the shelf
        // matches, so this numbering doesn't trigger the system again.
        foreach (var item in items)
            ShopItems.ClearOrder(item);
        // True sorts before false in descending order, and the sort is stable, so items of equal
        // rank keep their relative order. With A, B and C on the shelf and only B promoted, B gets
        // 0, A gets 1 and C gets 2.
        foreach (var (order, item) in items.GetEntities().OrderByDescending(IsPromoted).Index())
            SetOrder(item, order);
    }

    protected abstract bool IsPromoted(MetaEntity item);
    protected abstract void SetOrder(MetaEntity item, int order);
}

/// <summary>A good stands on its shelf once: offering it again gives null.</summary>
static class ShopItems
{
    public static MetaEntity? OfferCurrency(MetaContext meta, TemplateId good, CurrencyShopItemType type)
    {
        // The good alone is the key. An offer of the same good with another type is refused too.
        if (meta.TryGetEntityWithCurrencyShopItem(good) is not null)
            return null;

        var item = meta.CreateEntity();
        item.AddCurrencyShopItem(good, type);
        item.IsCurrencyShopItemActive = true;
        return item;
    }

    public static MetaEntity? OfferPromotion(MetaContext meta, TemplateId good, CurrencyShopItemType type)
    {
        if (meta.TryGetEntityWithPromotionShopItem(good) is not null)
            return null;

        var item = meta.CreateEntity();
        item.AddPromotionShopItem(good, type);
        item.IsPromotionShopItemActive = true;
        return item;
    }

    /// <summary>
    /// Takes goods off the shelf. Their ids are free at once for new offers, though the entities are destroyed later.
    /// </summary>
    public static void Withdraw(MetaContext meta, IMatcher<MetaEntity> origin)
    {
        // The origin flag stays on a withdrawn item, so one that still awaits destruction can
        // match again. The checks below let it pass without a second removal.
        foreach (var item in meta.GetEntities(origin))
        {
            if (item.HasCurrencyShopItem)
                item.RemoveCurrencyShopItem();
            if (item.HasPromotionShopItem)
                item.RemovePromotionShopItem();
            ClearOrder(item);
            item.IsDestroy = true;
        }
    }

    /// <summary>
    /// Takes either kind of index, since Withdraw passes items of both shelves, and accepts an item
    /// that has not been numbered yet.
    /// </summary>
    public static void ClearOrder(MetaEntity item)
    {
        if (item.HasCurrencyShopItemIndex)
            item.RemoveCurrencyShopItemIndex();
        if (item.HasPromotionShopItemIndex)
            item.RemovePromotionShopItemIndex();
    }
}
