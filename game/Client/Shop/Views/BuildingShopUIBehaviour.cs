/*
 * Fills the building tab of the scrolling shop with BuildMenuItemUI cards for the UI entities that
 * carry a BuildingShopOrder. The order value serves as the list index by which EntryAt finds an
 * entity.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BuildingShopUIBehaviour : ScrollShopBaseBehaviour, IBuildingShopOrderEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Buildings;

    /// <summary>
    /// Any change of order relists the tab, whichever entities it concerns.
    /// </summary>
    public void BuildingShopOrderAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.BuildingShopOrder;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithBuildingShopOrder(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(BuildMenuItemUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddBuildingShopOrderEventListener(this);
    }
}
