namespace Wrenfield.Dunmarrow.Diorama.Actions;

static class TreasureShop
{
    /// <summary>Sends the player to where gold and gems are sold.</summary>
    public static void OpenTreasureShop(this ActionContext actions) =>
        actions.CreateEntity().AddOpenShopMenuAction(ShopMenuCategoryItemType.Treasure);
}
