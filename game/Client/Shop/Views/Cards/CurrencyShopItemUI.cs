/*
 * Finds the active promotion behind a currency card through the reward id of its virtual good, and
 * gives null for an item that doesn't come from a promotion; ScrollTo asks the shop for a
 * subcategory.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class CurrencyShopItemUI : GoodShopItemUI
{
    public void ScrollTo(ShopMenuSubCategory scrollToType) => UI.ReplaceScrollToShopSubCategory(scrollToType);

    protected override CoreEntityId? PromotionOf(UIEntity entry)
    {
        if (
            Meta.GetEntityWithId(entry.CurrencyShopItemInfo.EntityId)
            is not { IsCurrencyShopItemComesFromPromotion: true } item
        )
            return null;

        var good = Singletons.BalanceValuesProvider.GetVirtualGood(item.CurrencyShopItem.TemplateId);
        return Core.GetEntityWithActivePromotion(new(good.rewardId)).id;
    }
}
