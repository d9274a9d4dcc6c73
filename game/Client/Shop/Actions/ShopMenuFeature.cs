/*
 * Runs the shop menu from actions: open, close, select a category and scroll to a sub-category.
 * Opening doesn't select a tab itself but puts a select action on the same entity, which the
 * selection system answers. Closing is handled twice, once to flag the menu entity for destruction
 * and once to select a building prototype if there is one. The selected category and the last one
 * opened are read from the UI context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(OpenShopMenuActionSystem),
    typeof(CloseShopMenuActionSystem),
    typeof(OnSelectActionFlagShopMenuCategoryItemToIsSelectedSystem),
    typeof(ScrollToShopMenuSubCategoryActionSystem),
    typeof(ScrollToShopMenuHiddenSubCategoryActionSystem),
    typeof(CreateSelectCommandForExistingBuildingPrototypeOnshopMenuCloseActionSystem)
)]
public sealed partial class ShopMenuFeature : Feature;

/// <summary>Without a tab named, the shop opens where it was left.</summary>
sealed class OpenShopMenuActionSystem(ActionContext actions, UIContext ui, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.OpenShopMenuAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A shop that is open already is kept, and only its tab may change.
        if (!menus.IsShopMenuOpen)
            menus.OpenShopMenu(CoreEntityId.Empty, asGlobalPopup: true);

        var tab = action.OpenShopMenuAction.Type;
        if (tab == ShopMenuCategoryItemType.None && ui.HasLastOpenShopCategory)
            tab = ui.LastOpenShopCategory.CategoryType;
        // The fallback applies only when nothing is selected. Asked for None with no last
        // category, the shop keeps a selected tab, since tab stays None and no select action is
        // added; with nothing selected, tab becomes Buildings.
        if (tab == ShopMenuCategoryItemType.None && ui.ShopMenuCategoryItemIsSelectedEntity is null)
            tab = ShopMenuCategoryItemType.Buildings;
        if (tab != ShopMenuCategoryItemType.None)
            action.ReplaceSelectShopMenuCategoryAction(tab);
    }
}

sealed class CloseShopMenuActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CloseShopMenuAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.ShopMenuEntity?.IsDestroy = true;
}

sealed class OnSelectActionFlagShopMenuCategoryItemToIsSelectedSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectShopMenuCategoryAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A category without an item leaves the present selection alone, since this check comes
        // before the unset.
        if (ui.TryGetEntityWithShopMenuCategoryItem(action.SelectShopMenuCategoryAction.Type) is not { } tab)
            return;

        // The flag sits on one entity at a time, so the old tab loses it before the new one gets
        // it.
        ui.TryUnsetShopMenuCategoryItemIsSelected();
        ui.SetShopMenuCategoryItemIsSelected(tab);
    }
}

sealed class ScrollToShopMenuSubCategoryActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ScrollToShopMenuSubCategoryAction)
{
    /// <summary>
    /// Replace lets a later request overwrite an earlier one; with no shop menu the request has no
    /// effect.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.ShopMenuEntity?.ReplaceScrollToShopSubCategory(action.ScrollToShopMenuSubCategoryAction.Type);
}

sealed class ScrollToShopMenuHiddenSubCategoryActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ScrollToShopMenuHiddenSubCategoryAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.ShopMenuEntity?.ReplaceScrollToShopHiddenSubCategory(action.ScrollToShopMenuHiddenSubCategoryAction.Type);
}

sealed class CreateSelectCommandForExistingBuildingPrototypeOnshopMenuCloseActionSystem(
    ActionContext actions,
    CoreContext core,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.CloseShopMenuAction)
{
    readonly IGroup<CoreEntity> prototypes = core.GetGroup(CoreMatcher.BuildingPrototype);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Only the first prototype is selected, and without one no command is sent.
        if (prototypes.GetEntities() is [var prototype, ..])
            commands.CreateEntity().AddSelectCommand(prototype.id);
    }
}
