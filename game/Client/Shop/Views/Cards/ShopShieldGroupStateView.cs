/*
 * Passes added or removed shield entities to the base group view, which holds the ShopShieldUI
 * cards under itemParent, or under the base's parent if that is null, and sorts each card among
 * its siblings after setup.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ShopShieldGroupStateView : UIEntityGroupStateView<ShopShieldUI>, IShopShieldEventListener
{
    public Transform? itemParent;

    protected override Transform UseAsParent => itemParent ?? base.UseAsParent;

    public void ShopShieldAddedOrRemoved(ICollection<UIEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopShield;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddShopShieldEventListener(this);

    protected override void AdjustStateViewAfterSetup(ShopShieldUI go) => SiblingOrder.Sort(go, go.Transform);
}
