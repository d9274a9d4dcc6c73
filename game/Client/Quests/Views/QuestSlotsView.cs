/*
 * Shows one QuestSlotView for each meta entity with a QuestSlot, under QuestMenuItemParent or, if
 * that is null, the base's parent. Slot events pass straight to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class QuestSlotsView : MetaEntityGroupStateView<QuestSlotView>, IQuestSlotEventListener
{
    public Transform? QuestMenuItemParent;

    protected override Transform UseAsParent => QuestMenuItemParent ?? base.UseAsParent;

    public void QuestSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override void InitializeListener(IListenerHandle listener) => listener.AddQuestSlotEventListener(this);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.QuestSlot;
}
