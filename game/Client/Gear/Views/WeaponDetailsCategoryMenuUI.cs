/*
 * Keeps the category items in step with the UI entities that UIMatcher picks, by passing the ids
 * of added and removed ones to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class WeaponDetailsCategoryMenuUI
    : UIEntityGroupStateView<WeaponDetailsCategoryMenuItemUI>,
        IWeaponDetailsTypeCategoryMenuItemUIEventListener
{
    public Transform? itemParent;

    /// <summary>
    /// A set itemParent takes precedence over the parent of the base class.
    /// </summary>
    protected override Transform UseAsParent => itemParent ?? base.UseAsParent;

    public void WeaponDetailsTypeCategoryMenuItemUIAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.WeaponDetailsTypeCategoryMenuItemUI;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddWeaponDetailsTypeCategoryMenuItemUIEventListener(this);
}
