/*
 * Keeps the list of weapon items in step with the UI entities that UIMatcher picks, by passing the
 * ids of added and removed ones to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class WeaponDetailsListUI
    : UIEntityGroupStateView<WeaponDetailsMenuItemUI>,
        IWeaponDetailsMenuItemUIEventListener
{
    public void WeaponDetailsMenuItemUIAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.WeaponDetailsMenuItemUI;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddWeaponDetailsMenuItemUIEventListener(this);
}
