/*
 * Lists the weapon bar's items in a scrolling group and shows whether one of them is being
 * dragged. Its base class makes the item views from the entities that GetMatcher names. Items that
 * come or go are passed on by id, while a change of index rebuilds the views.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorDetailsWeaponBarUI
    : UIEntityGenericScrollSnapGroupStateView<SurvivorDetailsWeaponBarItemUI>,
        ISurvivorDetailsWeaponBarItemEventListener,
        ISurvivorDetailsWeaponBarItemIndexEventListener,
        ISurvivorDetailsWeaponBarWeaponIsDragContextStateListener
{
    public BoolViews weaponFromWeaponBarIsDragViews = new();
    public Transform? menuItemsUIParent;

    /// <summary>
    /// Without a parent set in menuItemsUIParent, the items go under the base class's own.
    /// </summary>
    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    /// <summary>
    /// An index that no item holds gives the id -1 instead of null.
    /// </summary>
    public override UIEntityId RequireEntityIdForIndex(int index) =>
        UI.TryGetEntityWithSurvivorDetailsWeaponBarItemIndex(index)?.id ?? new(-1);

    public void SurvivorDetailsWeaponBarItemAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    public void SurvivorDetailsWeaponBarItemIndexAddedOrRemoved(ICollection<UIEntityId> entityIds) => RecreateViews();

    public void IsSurvivorDetailsWeaponBarWeaponIsDragChanged(bool newValue) =>
        weaponFromWeaponBarIsDragViews.Value = newValue;

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.SurvivorDetailsWeaponBarItem;

    protected override void InitializeListener(IListenerHandle listener)
    {
        // Cleared before listening starts, so that a drag state from earlier use does not stay on
        // show.
        weaponFromWeaponBarIsDragViews.Clear();
        listener.AddSurvivorDetailsWeaponBarItemEventListener(this);
        listener.AddSurvivorDetailsWeaponBarItemIndexEventListener(this);
        listener.AddSurvivorDetailsWeaponBarWeaponIsDragContextStateListener(this);
    }
}
