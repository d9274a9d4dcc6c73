/*
 * Keeps a group of DailyLoginRewardUI items for the UI entities with a DailyLoginReward. The
 * listener hands over the ids of added or removed ones, and the base class is given the matcher
 * and the parent.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The calendar of rewards for coming back.</summary>
public sealed class DailyLoginRewardsUI : UIEntityGroupStateView<DailyLoginRewardUI>, IDailyLoginRewardEventListener
{
    public Transform? parentForItems;

    /// <summary>
    /// Falls back to the base class's parent when none is set.
    /// </summary>
    protected override Transform UseAsParent => parentForItems ?? base.UseAsParent;

    public void DailyLoginRewardAddedOrRemoved(ICollection<UIEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddDailyLoginRewardEventListener(this);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.DailyLoginReward;
}
