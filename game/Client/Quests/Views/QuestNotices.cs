/*
 * Holds three behaviours that tell the player about quests, each with its own listeners and no
 * state in common. The notification follows the quests overview state: it looks up the quest,
 * binds its views to it and fires its trigger last. The badge joins a ready-made count of new
 * quests with its own query for uncollected rewards. The third keeps one transform in first place
 * and asks for campaigns whenever it is initialized.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.PlayerSetting;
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
        // Set before the lookup, so it changes even when the quest is gone and the other views
        // stay as they were.
        PreviousProgress.Value = newPreviousQuestProgress;

        // The next quest may have taken its place within the same frame.
        if (Meta.TryGetEntityWithQuest(newQuestId) is not { } quest)
            return;

        // Lets go of the former quest first, so that its progress no longer reaches these views
        // once they show the new one.
        Quest.ClearListener(listener!);
        Quest.SetupListener(quest.id, listener!);
        QuestStateView?.RawValue = quest.id;
        // The entity's own values come first; without them, the balance is asked by the quest's
        // template.
        var values = quest.HasQuestBalanceValues
            ? quest.QuestBalanceValues.Value
            : Meta.Balance.GetQuest(quest.QuestTemplateId.Value);
        QuestTypes.Value = values.type.ToString();
        // Comes last, so that whatever reacts to the trigger finds type, progress and quest
        // already in place.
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

/// <summary>The badge for new quests and for rewards that wait.</summary>
public sealed class AnyQuestIndicatorUIBehaviour
    : UIListenerBaseBehaviour,
        INewQuestIndicatorContextStateListener,
        IQuestCompletedEventListener,
        IQuestCollectedEventListener
{
    public IntViews CountViews = new();
    public BoolViews HasAnyViews = new();
    public BoolViews HasAnyCompletedViews = new();

    /// <summary>
    /// The flag stands for the presence of the state, whatever the count, and goes back to false on
    /// removal.
    /// </summary>
    public void NewQuestIndicatorChanged(int newCount) => (CountViews.Value, HasAnyViews.Value) = (newCount, true);

    public void NewQuestIndicatorRemoved() => (CountViews.Value, HasAnyViews.Value) = (0, false);

    public void QuestCompletedAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateHasAnyCompletedQuests();

    public void QuestCollectedAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateHasAnyCompletedQuests();

    /// <summary>
    /// A quest counts while it is completed and not collected, so collecting the last such quest
    /// turns the flag off.
    /// </summary>
    public void UpdateHasAnyCompletedQuests() =>
        HasAnyCompletedViews.Value =
            Meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.QuestCompleted).NoneOf(MetaMatcher.QuestCollected)).count > 0;

    public override void CleanUp() => Views.Clear(CountViews, HasAnyViews, HasAnyCompletedViews);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNewQuestIndicatorContextStateListener(this);
        // Both events are needed: a completion can turn the flag on, and a collection can turn it
        // off.
        listener.AddQuestCompletedEventListener(this);
        listener.AddQuestCollectedEventListener(this);
        UpdateHasAnyCompletedQuests();
    }
}

/// <summary>Keeps the publisher's quests above the game's own, and asks for new ones when the list opens.</summary>
public sealed class ParleyQuestsUIBehaviour : UIListenerBaseBehaviour, IQuestSlotEventListener
{
    public Transform ParleyQuestsParent = null!;

    public void QuestSlotAddedOrRemoved(ICollection<MetaEntityId> entityIds) => UpdateSorting();

    /// <summary>
    /// Runs at the start and again at each slot event, so that the parent keeps the first place as
    /// slots come and go.
    /// </summary>
    public void UpdateSorting() => ParleyQuestsParent.SetAsFirst();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddQuestSlotEventListener(this);
        UpdateSorting();
        // Returns before the campaigns are known; their quests come later by way of the server.
        CampaignQuests.Refresh();
    }
}
