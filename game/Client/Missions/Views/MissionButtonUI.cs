using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether the village has any slot for missions yet.</summary>
public sealed class MissionButtonUI : UIListenerBaseBehaviour, IMissionSlotEventListener, IMissionEventListener
{
    public BoolViews hasOpenSlotViews = new();

    public void MissionSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) => Show();

    // A slot that opens gets a mission at once, so a new mission can mean that there is a new slot.
    public void MissionAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Show();

    public override void CleanUp() => hasOpenSlotViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddMissionSlotEventListener(this);
        listener.AddMissionEventListener(this);
        Show();
    }

    void Show() =>
        hasOpenSlotViews.Value = Meta.GetGroup(MetaMatcher.MissionSlot).Any(slot => slot.MissionSlot.Unlocked);
}
