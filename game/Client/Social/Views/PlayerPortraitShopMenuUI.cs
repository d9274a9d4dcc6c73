/*
 * Manages the group of portrait items in the shop menu. GetMatcher says which meta entities belong
 * to it, and the event listener passes added or removed ids on to ComponentAddedOrRemoved.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The portraits that a player can choose from, and those that he could earn.</summary>
public sealed class PlayerPortraitShopMenuUI
    : MetaEntityGroupStateView<PlayerPortraitShopMenuItemUI>,
        IPortraitShopItemEventListener
{
    public Transform? playerPortraitShopMenuItemParent;

    /// <summary>
    /// With no parent assigned, the items go under the one the base class provides.
    /// </summary>
    protected override Transform UseAsParent => playerPortraitShopMenuItemParent ?? base.UseAsParent;

    public void PortraitShopItemAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    /// <summary>
    /// An entity needs PortraitShopItem and must lack HiddenShopItem to match.
    /// </summary>
    protected override IMatcher<MetaEntity> GetMatcher() =>
        MetaMatcher.AllOf(MetaMatcher.PortraitShopItem).NoneOf(MetaMatcher.HiddenShopItem);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddPortraitShopItemEventListener(this);
}
