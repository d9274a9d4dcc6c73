/*
 * Keeps one MissionSlotView for each meta entity with a mission slot; slot events are passed to
 * the base class, which is told of slots that come or go. Closing drops the finished mission's
 * info unless its result is still pending.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MissionSlotsView : MetaEntityGroupStateView<MissionSlotView>, IMissionSlotEventListener
{
    public Transform? MissionMenuItemParent;
    public TriggerViews CloseMenuViews = new();

    /// <summary>
    /// Without a parent set here, the base class's own parent is used.
    /// </summary>
    protected override Transform UseAsParent => MissionMenuItemParent ?? base.UseAsParent;

    /// <summary>A mission whose result the server still owes keeps its info, or that result would never show.</summary>
    public void OnCloseClick()
    {
        if (UI.HasFinishMissionInfo && !UI.IsFinishingMission)
            UI.RemoveFinishMissionInfo();
    }

    public void MissionSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.MissionSlot;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddMissionSlotEventListener(this);
}
