/*
 * Shows one section button of a shop page, with its highlight and an indicator for some building
 * sections. A click adds a request to scroll to the section; the page then moves and sets the
 * highlight flag, which comes back here through the listener. Buttons are sorted by the numeric
 * value of their section.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
        subCategoryViews.Value = CategoryType = newType;
        // Only the three building sections have an indicator type of their own. For any other
        // section, None included, the type is left as it was.
        IndicatorGroupView.IndicatorType = newType switch
        {
            ShopMenuSubCategory.Housing => IndicatorType.HousingBuilding,
            ShopMenuSubCategory.Defense => IndicatorType.DefenseBuilding,
            ShopMenuSubCategory.Decoration => IndicatorType.DecorationBuilding,
            _ => IndicatorGroupView.IndicatorType,
        };
        // Sorting compares CategoryType, so it comes after the assignment.
        UpdateSorting();
    }

    /// <summary>
    /// Removal is treated as a change to None, which also sorts the button anew.
    /// </summary>
    public void ShopMenuSubCategoryItemRemoved() => ShopMenuSubCategoryItemChanged(ShopMenuSubCategory.None);

    public void IsHighlightedShopSubCategoryChanged(bool newValue) => isHighlightedViews.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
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
        // Set directly instead of through the removal handler, so that cleaning up doesn't sort
        // the list again.
        CategoryType = ShopMenuSubCategory.None;
    }
}
