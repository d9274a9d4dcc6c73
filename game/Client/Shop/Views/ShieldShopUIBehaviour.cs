/*
 * Lists the shield offers as a shop page, one card for each entity with a shield index. The base
 * class scrolls and remembers the position, and any offer that comes or goes makes the cards anew.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShieldShopUIBehaviour : ScrollShopBaseBehaviour, IShopShieldEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Shields;

    public void ShopShieldAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopShield;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithShopShield(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(ShopShieldUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        // Without the base call, scroll requests and saved positions would not reach this page.
        base.InitializeListener(listener);
        listener.AddShopShieldEventListener(this);
    }
}
