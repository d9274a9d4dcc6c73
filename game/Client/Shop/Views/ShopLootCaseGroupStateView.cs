/*
 * Lists the loot cases on sale as a shop page, with the card at each place found by the entity's
 * order number. The base class handles scrolling, and cards are made anew when an ordered entry
 * comes or goes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShopLootCaseGroupStateView : ScrollShopBaseBehaviour, IShopLootCaseOrderEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.LootCases;

    public void ShopLootCaseOrderAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopLootCaseOrder;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithShopLootCaseOrder(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(ShopLootCaseUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        // The base call registers the scroll listeners that each page needs.
        base.InitializeListener(listener);
        listener.AddShopLootCaseOrderEventListener(this);
    }
}
