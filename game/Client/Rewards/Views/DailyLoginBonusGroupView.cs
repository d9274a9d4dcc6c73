/*
 * Keeps a group of DailyLoginBonusView items for the UI entities that GetMatcher picks, those with
 * a DailyLoginBonusMembership. The listener passes the ids of added or removed ones to the base
 * class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What memberships add to each day.</summary>
public sealed class DailyLoginBonusGroupView
    : UIEntityGroupStateView<DailyLoginBonusView>,
        IDailyLoginBonusMembershipEventListener
{
    public Transform? parent;

    /// <summary>
    /// Without a parent set in the scene, the base class chooses where items go.
    /// </summary>
    protected override Transform UseAsParent => parent ?? base.UseAsParent;

    public void DailyLoginBonusMembershipAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddDailyLoginBonusMembershipEventListener(this);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.DailyLoginBonusMembership;
}
