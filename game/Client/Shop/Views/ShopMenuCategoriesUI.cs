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

    public void ShopMenuCategoryItemAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    // The last offer takes its tab with it, and the next one brings it back.
    public void ActivePromotionShopItemIndexAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    // A tab without a page, or with nothing to sell, would be a dead button.
    protected override bool Filter(UIEntityId entity)
    {
        var tab = GetEntity(entity)!.ShopMenuCategoryItem.Type;
        return tab.HasGoods(Meta, UI) && GetInParents<ShopMenu>()?.HasPage(tab) != false;
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopMenuCategoryItem;

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddShopMenuCategoryItemEventListener(this);
        listener.AddActivePromotionShopItemIndexEventListener(this);
    }
}
