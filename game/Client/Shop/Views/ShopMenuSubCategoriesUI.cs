/*
 * Shows the section buttons of the open shop page, one for each section that
 * ScrollShopBaseBehaviour has marked as active. With a single active section the filter rejects
 * it, so no button is shown.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShopMenuSubCategoriesUI
    : UIEntityGroupStateView<ShopMenuSubCategoryItemUI>,
        IActiveShopMenuSubCategoryItemEventListener
{
    public Transform? menuItemsUIParent;

    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    /// <summary>
    /// The filter depends on the count of the whole group, so one section coming or going can
    /// decide about the others.
    /// </summary>
    public void ActiveShopMenuSubCategoryItemAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    // One tab alone is no choice.
    protected override bool Filter(UIEntityId entity) => GetEntities().count > 1;

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ActiveShopMenuSubCategoryItem;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddActiveShopMenuSubCategoryItemEventListener(this);
}
