/*
 * Keeps the shop's tabs and pages in step with the selected category. Init subscribes to the
 * selection of category items, and each change looks up the selected item and passes its type to
 * UpdateCategorySelected. That method walks the Pages table, which ties every tab to its flag and
 * its page, so that at most one is on. CleanUp returns the listener and then switches all of them
 * off.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The shop's frame. It shows the page of the chosen tab.</summary>
public sealed class ShopMenu : UIMenu<ShopMenuArgs>, IShopMenuCategoryItemIsSelectedAnyStateListener
{
    public BoolViews IsSaleShopSelectedViews = new();
    public BoolViews IsLootCaseShopSelectedViews = new();
    public BoolViews IsMercenaryShopSelectedViews = new();
    public BoolViews IsTreasureShopSelectedViews = new();
    public BoolViews IsPromotionShopSelectedViews = new();
    public BoolViews IsShieldShopSelectedViews = new();
    public BoolViews IsBuildingsShopSelectedViews = new();
    /// <summary>
    /// Null while no category is selected.
    /// </summary>
    public EnumViews CurrentSelectedShopType = new();
    public SceneObject? SaleShopSceneObject;
    public SceneObject? LootCaseShopSceneObject;
    public SceneObject? MercenaryShopSceneObject;
    public SceneObject? TreasureShopSceneObject;
    public SceneObject? PromotionShopSceneObject;
    public SceneObject? ShieldShopSceneObject;
    public SceneObject? BuildingShopSceneObject;

    IListenerHandle? listener;

    (ShopMenuCategoryItemType Tab, BoolViews IsSelected, SceneObject? Page)[] Pages =>
        field ??= [
            (ShopMenuCategoryItemType.Buildings, IsBuildingsShopSelectedViews, BuildingShopSceneObject),
            (ShopMenuCategoryItemType.Sale, IsSaleShopSelectedViews, SaleShopSceneObject),
            (ShopMenuCategoryItemType.LootCases, IsLootCaseShopSelectedViews, LootCaseShopSceneObject),
            (ShopMenuCategoryItemType.Mercenaries, IsMercenaryShopSelectedViews, MercenaryShopSceneObject),
            (ShopMenuCategoryItemType.Treasure, IsTreasureShopSelectedViews, TreasureShopSceneObject),
            (ShopMenuCategoryItemType.Shields, IsShieldShopSelectedViews, ShieldShopSceneObject),
            (ShopMenuCategoryItemType.Promotions, IsPromotionShopSelectedViews, PromotionShopSceneObject),
        ];

    public override void Init(ShopMenuArgs args) =>
        ListenerHandles.Take(ref listener).AddShopMenuCategoryItemIsSelectedAnyStateListener(this);

    public override void GoBack() => NewAction().IsCloseShopMenuAction = true;

    public void OnCloseClick() => GoBack();

    [SceneIgnore]
    public bool HasPage(ShopMenuCategoryItemType tab) =>
        Array.Exists(Pages, page => page.Tab == tab && page.Page is not null);

    public void IsShopMenuCategoryItemIsSelectedChanged(UIEntityId entityId, bool newValue)
    {
        // The arguments tell of one item only, which may be the one just deselected. Asking the
        // context for the selected item gives the right tab in either case, or None if there is
        // none.
        var tab = UI.ShopMenuCategoryItemIsSelectedEntity?.ShopMenuCategoryItem.Type ?? ShopMenuCategoryItemType.None;
        UpdateCategorySelected(tab);
    }

    public void UpdateCategorySelected(ShopMenuCategoryItemType type)
    {
        CurrentSelectedShopType.Value = type == ShopMenuCategoryItemType.None ? null : type;
        // For Treasure, the treasure flag and page go on and the other six go off. None matches no
        // row, so it turns everything off.
        foreach (var (tab, isSelected, page) in Pages)
        {
            isSelected.Value = tab == type;
            Alive(page)?.SetActive(tab == type);
        }
    }

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        // Done after the handle is returned, so the next opening starts with no page showing.
        UpdateCategorySelected(ShopMenuCategoryItemType.None);
    }
}
