/*
 * Makes the places of the bar from interface entities that have a bar index, and finds the entity
 * for a place by that index. When indexes are added or removed, the change is passed on first and
 * the views are then recreated.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The buildings that the player has put away in the base editor, one place for each kind.</summary>
public sealed class CollectedBuildingsBarUI
    : UIEntityGenericScrollSnapGroupStateView<CollectedBuildingBarItemUI>,
        ICollectedBuildingBarIndexEventListener
{
    public Transform? itemUIParent;

    /// <summary>
    /// Falls back to the inherited parent when none is set.
    /// </summary>
    protected override Transform UseAsParent => itemUIParent ?? base.UseAsParent;

    /// <summary>
    /// An index that no entity has gives the id -1 and not an error.
    /// </summary>
    public override UIEntityId RequireEntityIdForIndex(int index) =>
        UI.TryGetEntityWithCollectedBuildingBarIndex(index)?.id ?? new(-1);

    public void CollectedBuildingBarIndexAddedOrRemoved(ICollection<UIEntityId> entityIds)
    {
        ComponentAddedOrRemoved(entityIds);
        RecreateViews();
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.CollectedBuildingBarIndex;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddCollectedBuildingBarIndexEventListener(this);
}
