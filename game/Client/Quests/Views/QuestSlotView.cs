using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A place for one quest after another, with the card of the present one.</summary>
public sealed class QuestSlotView : MetaEntityStateView, IQuestSlotStateListener, IQuestAnyStateListener
{
    public QuestSlotComponentViewClass QuestSlot = new();
    public MetaEntityStateView? Quest;
    public BoolViews HasQuestViews = new();

    QuestId questId;

    public void QuestSlotChanged(QuestId newQuestId, bool newUnlocked, Requirement newSlotRequirement)
    {
        questId = newQuestId;
        QuestSlot.QuestSlotChanged(newQuestId, newUnlocked, newSlotRequirement);
        UpdateQuestSlotView();
    }

    public void QuestSlotRemoved()
    {
        questId = QuestId.Empty;
        UpdateQuestSlotView();
    }

    // A slot is told of its quest before that quest is made, so the slot looks again when one appears.
    public void QuestChanged(MetaEntityId entityId, QuestId newQuestId) => UpdateQuestSlotView();

    public void QuestRemoved(MetaEntityId entityId) => UpdateQuestSlotView();

    public void UpdateQuestSlotView()
    {
        var quest = Meta.TryGetEntityWithQuest(questId);
        HasQuestViews.Value = quest is not null;
        if (quest is not null)
            Quest?.RawValue = quest.id;
        else
            Quest.TryClear();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddQuestSlotStateListener(identifier, this);
        listener.AddQuestAnyStateListener(this);
    }

    protected override void CleanUp()
    {
        questId = QuestId.Empty;
        QuestSlot.Clear();
        HasQuestViews.Clear();
        Quest.TryClear();
    }
}
