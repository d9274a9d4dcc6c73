/*
 * Shows whether a rank-up is queued, and lets callers pause the queue or add to it. Initialize
 * counts the group itself before it listens, so the view is right even before the first event.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows whether a new rank waits to be celebrated.</summary>
public sealed class RankQueueUI : UIListenerBaseBehaviour, IRankUpQueueEventListener
{
    public BoolViews IsRankUpQueuedViews = new();

    public void PauseRankUpQueue() => UI.IsPauseRankUpQueue = true;

    public void UnpauseRankUpQueue() => UI.IsPauseRankUpQueue = false;

    /// <summary>
    /// Only puts an entity into the queue; no level is changed here.
    /// </summary>
    public void SimulateLevelUp(int targetLevel) => UI.CreateEntity().AddRankUpQueue(targetLevel);

    public void RankUpQueueAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        IsRankUpQueuedViews.Value = entityIds.Count > 0;

    protected override void Initialize(IListenerHandle listener)
    {
        IsRankUpQueuedViews.Value = UI.GetGroup(UIMatcher.RankUpQueue).count > 0;
        listener.AddRankUpQueueEventListener(this);
    }
}
