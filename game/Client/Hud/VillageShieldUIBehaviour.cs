/*
 * Shows the shield of the village by way of the shared protection behaviour, which follows the
 * shield's entity until the shield is removed. A click opens nothing directly but creates an
 * action for the shop's shields.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class VillageShieldUIBehaviour : VillageProtectionUIBehaviour, IVillageShieldUniqueAnyStateListener
{
    public void OnOpenShieldShopClicked() => NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Shields);

    /// <summary>
    /// Only the entity matters here; Follow takes care of the countdown.
    /// </summary>
    public void VillageShieldChanged(MetaEntityId entityId, long newShieldEndUtcSeconds) => Follow(entityId);

    public void VillageShieldRemoved(MetaEntityId entityId) => StopFollowing();

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceVillageShieldUniqueAnyStateListener(this);
}
