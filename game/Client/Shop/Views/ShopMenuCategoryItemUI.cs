/*
 * Shows one category tab of the shop menu: its name, whether it is selected and whether it is
 * night. A click only adds a select action; the selected look follows when the entity's flag
 * changes. Tabs sort themselves by the numeric value of their category.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
    /// The order of the enum's values is the order of the tabs, so renumbering them moves the tabs.
    /// </summary>
    public override int CompareTo(ShopMenuCategoryItemUI other) => CategoryType - other.CategoryType;

    public void ShopMenuCategoryItemChanged(ShopMenuCategoryItemType newType)
    {
        CategoryType = newType;
        // Must follow the assignment above, because CompareTo reads CategoryType.
        UpdateSorting();
        categoryViews.Value = newType.ToString();
    }

    public void ShopMenuCategoryItemRemoved()
    {
        categoryViews.Clear();
        CategoryType = ShopMenuCategoryItemType.None;
    }

    public void IsShopMenuCategoryItemIsSelectedChanged(UIEntityId entityId, bool newValue)
    {
        // This listener hears of every tab's selection, so changes of other entities are dropped.
        if (entityId == RawValue)
            selectedViews.Value = newValue;
    }

    public void IsDayChanged(bool newValue) => nightViews.Value = !newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddShopMenuCategoryItemStateListener(identifier, this);
        listener.AddShopMenuCategoryItemIsSelectedAnyStateListener(this);
        listener.AddDayContextStateListener(this);
        // Sets the night view at once, as a day flag that isn't set may not be reported at first.
        IsDayChanged(Core.IsDay);
    }

    protected override void CleanUp()
    {
        ShopMenuCategoryItemRemoved();
        selectedViews.Clear();
        nightViews.Clear();
    }
}
