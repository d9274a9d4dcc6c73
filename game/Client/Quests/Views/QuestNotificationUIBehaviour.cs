/*
 * Presents the quest that the quests overview state names. A change looks it up by id, moves the
 * progress views and the optional state view over to it, and fires the trigger. Removal of the
 * state detaches the progress views, and CleanUp empties the rest too.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells of the quest that has moved on last.</summary>
public sealed class QuestNotificationUIBehaviour : UIListenerBaseBehaviour, IQuestsOverviewContextStateListener
{
    public TriggerViews QuestChanged = new();
    public StringViews QuestTypes = new();
    public IntViews PreviousProgress = new();
    public QuestProgressComponentViewClass Quest = new();
    public MetaEntityStateView? QuestStateView;

    public void QuestsOverviewChanged(QuestId newQuestId, int newPreviousQuestProgress)
    {
        PreviousProgress.Value = newPreviousQuestProgress;

        // The quest may be gone already, because the next one can take its place within the same frame.
        if (Meta.TryGetEntityWithQuest(newQuestId) is not { } quest)
            return;

        // Without this, the progress views could go on hearing the former quest beside the new
        // one.
        Quest.ClearListener(listener!);
        Quest.SetupListener(quest.id, listener!);
        QuestStateView?.RawValue = quest.id;
        // Falls back to the balance entry of the template when the entity carries no values
        // itself.
        var values = quest.HasQuestBalanceValues
            ? quest.QuestBalanceValues.Value
            : Meta.Balance.GetQuest(quest.QuestTemplateId.Value);
        QuestTypes.Value = values.type.ToString();
        // Fired only after the views are filled, since it announces what they hold.
        QuestChanged.Trigger();
    }

    public void QuestsOverviewRemoved()
    {
        Quest.ClearListener(listener!);
        QuestChanged.Clear();
        Quest.Clear();
    }

    public override void CleanUp()
    {
        Views.Clear(QuestTypes, PreviousProgress);
        QuestChanged.Clear();
        Quest.Clear();
        QuestStateView.TryClear();
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddQuestsOverviewContextStateListener(this);
}
