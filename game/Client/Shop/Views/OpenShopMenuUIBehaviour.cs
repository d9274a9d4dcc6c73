/*
 * Opens the shop on a category and can ask it to scroll to an item, a sub-category or a hidden
 * sub-category. Each way in adds an open action. A scroll to a sub-category travels on the same
 * action entity, while a scroll to an item is written to the UI context.
 * OpenShopMenuWithPreselectedValues picks one of these ways from the public fields.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The ways into the shop, for any button.</summary>
public sealed class OpenShopMenuUIBehaviour : DioramaBehaviour
{
    public ShopMenuCategoryItemType PreSelectedCategoryType;
    /// <summary>
    /// Outweighs UseHiddenSubCategoryScrollToType when both are set.
    /// </summary>
    public bool UseTargetScrollToTemplateId;
    public string TargetScrollToTemplateId = "";
    /// <summary>
    /// Counts only while UseTargetScrollToTemplateId is off. With both off,
    /// PreSelectedSubCategoryScrollToType is used.
    /// </summary>
    public bool UseHiddenSubCategoryScrollToType;
    public ShopMenuSubCategory PreSelectedSubCategoryScrollToType;
    public ShopMenuHiddenSubCategory PreSelectedHiddenSubCategoryScrollToType;

    [SceneIgnore]
    public void OpenShopMenu(ShopMenuCategoryItemType type) => NewAction().AddOpenShopMenuAction(type);

    public void OpenSaleShop() => OpenShopMenu(ShopMenuCategoryItemType.Sale);

    public void OpenPromotionsShop() => OpenShopMenu(ShopMenuCategoryItemType.Promotions);

    public void OpenLootCaseShopMenu() => OpenLootCasesShop();

    public void OpenLootCasesShop() => OpenShopMenu(ShopMenuCategoryItemType.LootCases);

    /// <summary>
    /// Gold has no category of its own; it is listed with the gems under Treasure.
    /// </summary>
    public void OpenGoldShopMenu() => OpenTreasureShop();

    public void OpenTreasureShop() => OpenShopMenu(ShopMenuCategoryItemType.Treasure);

    public void OpenShieldsShop() => OpenShopMenu(ShopMenuCategoryItemType.Shields);

    [SceneIgnore]
    public void OpenShopMenuWithScrollTo(ShopMenuCategoryItemType type, TemplateId templateId)
    {
        OpenShopMenu(type);
        // The target isn't part of the action but a single value in the UI context, so a later
        // call replaces an earlier target.
        UI.ReplaceScrollToShopTemplateIdItem(templateId);
    }

    [SceneIgnore]
    public void OpenShopMenuWithSubCategory(ShopMenuCategoryItemType type, ShopMenuSubCategory section)
    {
        // One entity carries both components, which ties the scroll to this opening. Calling
        // OpenShopMenu here would put the opening on an entity of its own.
        var action = NewAction();
        action.AddOpenShopMenuAction(type);
        action.AddScrollToShopMenuSubCategoryAction(section);
    }

    [SceneIgnore]
    public void OpenShopMenuWithHiddenSubCategory(ShopMenuCategoryItemType type, ShopMenuHiddenSubCategory hidden)
    {
        // Shares one entity as well, but with the component for hidden sub-categories.
        var action = NewAction();
        action.AddOpenShopMenuAction(type);
        action.AddScrollToShopMenuHiddenSubCategoryAction(hidden);
    }

    public void OpenShopMenuWithPreselectedValues()
    {
        // The first match wins. With both switches on, the shop scrolls to
        // TargetScrollToTemplateId and the sub-category fields are ignored. With both off, it
        // still scrolls, to the visible sub-category.
        if (UseTargetScrollToTemplateId)
            OpenShopMenuWithScrollTo(PreSelectedCategoryType, new(TargetScrollToTemplateId));
        else if (UseHiddenSubCategoryScrollToType)
            OpenShopMenuWithHiddenSubCategory(PreSelectedCategoryType, PreSelectedHiddenSubCategoryScrollToType);
        else
            OpenShopMenuWithSubCategory(PreSelectedCategoryType, PreSelectedSubCategoryScrollToType);
    }
}
