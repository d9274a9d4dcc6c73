/*
 * Draws the two rows of shop tabs, categories and subcategories. Each row has a group view that
 * picks the entities to show through its matcher and Filter, and an item view that follows one
 * entity. An item takes its type from a state listener, sorts itself by that type, and on a click
 * only creates an action. The selected or highlighted look comes back later through a listener, so
 * a click changes nothing in the tab itself.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShopMenuCategoriesUI
    : UIEntityGroupStateView<ShopMenuCategoryItemUI>,
        IShopMenuCategoryItemEventListener,
        IActivePromotionShopItemIndexEventListener
{
    public Transform? menuItemsUIParent;

    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    /// <summary>
    /// The event names the tabs that came or went, so just those are checked again.
    /// </summary>
    public void ShopMenuCategoryItemAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    // The last offer takes its tab with it, and the next one brings it back.
    public void ActivePromotionShopItemIndexAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    // A tab without a page, or with nothing to sell, would be a dead button.
    protected override bool Filter(UIEntityId entity)
    {
        // Filter reads the type without a null check, so it must be asked only about entities that
        // still exist and carry a ShopMenuCategoryItem.
        var tab = GetEntity(entity)!.ShopMenuCategoryItem.Type;
        // Goods are needed in either case. The page test hides a tab only on a plain false: with
        // no ShopMenu among the parents the left side is null, null != false is true, and the tab
        // stays.
        return tab.HasGoods(Meta, UI) && GetInParents<ShopMenu>()?.HasPage(tab) != false;
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopMenuCategoryItem;

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddShopMenuCategoryItemEventListener(this);
        listener.AddActivePromotionShopItemIndexEventListener(this);
    }
}

public sealed class ShopMenuCategoryItemUI
    : UISortedEntityStateView<ShopMenuCategoryItemUI>,
        IShopMenuCategoryItemStateListener,
        IShopMenuCategoryItemIsSelectedAnyStateListener,
        IDayContextStateListener
{
    public StringViews categoryViews = new();
    public BoolViews selectedViews = new();
    public BoolViews nightViews = new();

    public ShopMenuCategoryItemType CategoryType { get; private set; }

    public void OnClick() => NewAction().AddSelectShopMenuCategoryAction(CategoryType);

    /// <summary>
    /// Subtracting two enum values gives their numeric distance, so tabs stand in the order of the
    /// enum's numbers. A type of value 3 against one of value 1 gives 2 and comes later.
    /// Renumbering the enum reorders the row.
    /// </summary>
    public override int CompareTo(ShopMenuCategoryItemUI other) => CategoryType - other.CategoryType;

    public void ShopMenuCategoryItemChanged(ShopMenuCategoryItemType newType)
    {
        // The type is stored before UpdateSorting because CompareTo reads it; the other way round
        // the tab would be sorted by its old type.
        CategoryType = newType;
        UpdateSorting();
        // The view gets the enum member's name as text, so renaming a member changes what the
        // views receive.
        categoryViews.Value = newType.ToString();
    }

    public void ShopMenuCategoryItemRemoved()
    {
        categoryViews.Clear();
        CategoryType = ShopMenuCategoryItemType.None;
    }

    public void IsShopMenuCategoryItemIsSelectedChanged(UIEntityId entityId, bool newValue)
    {
        // This listener hears of the selection on any tab entity, so news about another tab must
        // be dropped here, or every tab would light up together.
        if (entityId == RawValue)
            selectedViews.Value = newValue;
    }

    public void IsDayChanged(bool newValue) => nightViews.Value = !newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddShopMenuCategoryItemStateListener(identifier, this);
        listener.AddShopMenuCategoryItemIsSelectedAnyStateListener(this);
        listener.AddDayContextStateListener(this);
        // Asked once by hand, so that the night look is right from the start and needn't wait for
        // the next change between day and night.
        IsDayChanged(Core.IsDay);
    }

    protected override void CleanUp()
    {
        ShopMenuCategoryItemRemoved();
        selectedViews.Clear();
        nightViews.Clear();
    }
}

public sealed class ShopMenuSubCategoriesUI
    : UIEntityGroupStateView<ShopMenuSubCategoryItemUI>,
        IActiveShopMenuSubCategoryItemEventListener
{
    public Transform? menuItemsUIParent;

    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    public void ActiveShopMenuSubCategoryItemAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    // One tab alone is no choice.
    protected override bool Filter(UIEntityId entity) => GetEntities().count > 1;

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ActiveShopMenuSubCategoryItem;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddActiveShopMenuSubCategoryItemEventListener(this);
}

public sealed class ShopMenuSubCategoryItemUI
    : UISortedEntityStateView<ShopMenuSubCategoryItemUI>,
        IShopMenuSubCategoryItemStateListener,
        IHighlightedShopSubCategoryStateListener
{
    public EnumViews subCategoryViews = new();
    public BoolViews isHighlightedViews = new();
    public IndicatorGroupView IndicatorGroupView = new();

    public ShopMenuSubCategory CategoryType { get; private set; }

    public void OnClick() => NewAction().AddScrollToShopMenuSubCategoryAction(CategoryType);

    public override int CompareTo(ShopMenuSubCategoryItemUI other) => CategoryType - other.CategoryType;

    public void ShopMenuSubCategoryItemChanged(ShopMenuSubCategory newType)
    {
        // One assignment feeds both the view and the property, which CompareTo and OnClick read.
        subCategoryViews.Value = CategoryType = newType;
        // Three subcategories have an indicator of their own. Any other value, None included,
        // writes back the type the group already had.
        IndicatorGroupView.IndicatorType = newType switch
        {
            ShopMenuSubCategory.Housing => IndicatorType.HousingBuilding,
            ShopMenuSubCategory.Defense => IndicatorType.DefenseBuilding,
            ShopMenuSubCategory.Decoration => IndicatorType.DecorationBuilding,
            _ => IndicatorGroupView.IndicatorType,
        };
        UpdateSorting();
    }

    /// <summary>
    /// Goes through the same path as a change, so the tab is also sorted again, as None.
    /// </summary>
    public void ShopMenuSubCategoryItemRemoved() => ShopMenuSubCategoryItemChanged(ShopMenuSubCategory.None);

    public void IsHighlightedShopSubCategoryChanged(bool newValue) => isHighlightedViews.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // The indicator group is set up before the tab's own listeners, since
        // ShopMenuSubCategoryItemChanged writes to it.
        IndicatorGroupView.Initialize(listener);
        IndicatorGroupView.DontIgnoreIgnoredIndicators = true;
        listener.AddShopMenuSubCategoryItemStateListener(identifier, this);
        listener.AddHighlightedShopSubCategoryStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        subCategoryViews.Clear();
        isHighlightedViews.Clear();
        IndicatorGroupView.CleanUp();
        // Set directly and not through ShopMenuSubCategoryItemRemoved, so a tab being put away is
        // not sorted once more.
        CategoryType = ShopMenuSubCategory.None;
    }
}
