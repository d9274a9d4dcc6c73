namespace Wrenfield.Dunmarrow.Diorama;

public static class ShopTabGoods
{
    extension(ShopMenuCategoryItemType tab)
    {
        /// <summary>Whether the tab's page sells anything now. The shop hides a tab whose page doesn't.</summary>
        public bool HasGoods(MetaContext meta, UIContext ui) =>
            tab switch
            {
                ShopMenuCategoryItemType.Mercenaries => meta.GetGroup(MetaMatcher.MercenaryShopItem).count > 0,
                ShopMenuCategoryItemType.Treasure => ui.GetGroup(UIMatcher.ActiveCurrencyShopItemIndex).count > 0,
                ShopMenuCategoryItemType.Promotions => ui.GetGroup(UIMatcher.ActivePromotionShopItemIndex).count > 0,
                _ => true,
            };
    }
}
