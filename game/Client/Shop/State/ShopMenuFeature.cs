/*
 * Creates the tabs and sections of the shop menu and looks after the selection. Tabs are made at
 * initialization, sections when the shop menu appears, tied to it by a dependency. A selected tab
 * is remembered as the last open category, and the selection moves to Buildings when the goods of
 * the chosen page run out. Among highlighted sections the latest one wins.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The shop's tabs, and the sections within a tab.</summary>
[Children(
    typeof(AddShopMenuCategoryItemsOnShopMenuWindowSystem),
    typeof(CreateShopMenuSubCategoriesSystem),
    typeof(LeaveEmptyShopPageSystem),
    typeof(SetLastOpenShopCategorySystem),
    typeof(UnHighlightAllSubCategoriesSystem)
)]
public sealed partial class ShopMenuFeature : Feature;

public sealed class AddShopMenuCategoryItemsOnShopMenuWindowSystem(UIContext ui) : IInitializeSystem
{
    static readonly ShopMenuCategoryItemType[] tabs =
    [
        ShopMenuCategoryItemType.Buildings,
        ShopMenuCategoryItemType.LootCases,
        ShopMenuCategoryItemType.Mercenaries,
        ShopMenuCategoryItemType.Promotions,
        ShopMenuCategoryItemType.Sale,
        ShopMenuCategoryItemType.Treasure,
        ShopMenuCategoryItemType.Shields,
    ];

    public void Initialize()
    {
        foreach (var tab in tabs.Where(tab => ui.TryGetEntityWithShopMenuCategoryItem(tab) is null))
            ui.CreateEntity().AddShopMenuCategoryItem(tab);
    }
}

public sealed class CreateShopMenuSubCategoriesSystem(UIContext ui) : UIAddedSystem(ui, UIMatcher.ShopMenu)
{
    protected override void ExecuteOnEach(UIEntity shop)
    {
        foreach (var section in Enum.GetValues<ShopMenuSubCategory>())
        {
            if (UI.TryGetEntityWithShopMenuSubCategoryItem(section) is not null)
                continue;
            var item = UI.CreateEntity();
            item.AddShopMenuSubCategoryItem(section);
            item.AddDependency(shop.id);
        }
    }
}

/// <summary>
/// Turns to the buildings when the chosen page has sold out. The choice outlasts the shop, which would open on it again.
/// </summary>
public sealed class LeaveEmptyShopPageSystem(MetaContext meta, UIContext ui)
    : ChangeSystem(
        ui.CreateCollector(
            UIMatcher.ActivePromotionShopItemIndex.Removed(),
            UIMatcher.ActiveCurrencyShopItemIndex.Removed()
        )
    )
{
    protected override void ExecuteOnce()
    {
        // Goes on only for a plain false. With no tab selected the value is null, and null !=
        // false holds, so the method returns just as it does for a page with goods.
        if (ui.ShopMenuCategoryItemIsSelectedEntity?.ShopMenuCategoryItem.Type.HasGoods(meta, ui) != false)
            return;

        // The selection sits on a single entity, so the old one is cleared before Buildings takes
        // it.
        ui.TryUnsetShopMenuCategoryItemIsSelected();
        ui.SetShopMenuCategoryItemIsSelected(ui.GetEntityWithShopMenuCategoryItem(ShopMenuCategoryItemType.Buildings));
    }
}

public sealed class SetLastOpenShopCategorySystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.ShopMenuCategoryItem, UIMatcher.ShopMenuCategoryItemIsSelected))
{
    protected override void ExecuteOnEach(UIEntity tab) =>
        UI.ReplaceLastOpenShopCategory(tab.ShopMenuCategoryItem.Type);
}

public sealed class UnHighlightAllSubCategoriesSystem(UIContext ui)
    : ReactiveSystem<UIEntity>(ui.CreateCollector(Highlighted.Added()))
{
    readonly IGroup<UIEntity> highlighted = ui.GetGroup(Highlighted);

    static IMatcher<UIEntity> Highlighted =>
        UIMatcher.AllOf(UIMatcher.ShopMenuSubCategoryItem, UIMatcher.HighlightedShopSubCategory);

    /// <summary>
    /// A section that lost its highlight between being collected and this run is dropped, so it
    /// can't win below.
    /// </summary>
    protected override bool Filter(UIEntity section) => highlighted.ContainsEntity(section);

    protected override void Execute(List<UIEntity> sections)
    {
        // Walks the whole group and not just the new sections: if A was lit before and B is new, A
        // goes dark and B stays.
        foreach (var section in highlighted)
            section.IsHighlightedShopSubCategory = section == sections[^1];
    }
}
