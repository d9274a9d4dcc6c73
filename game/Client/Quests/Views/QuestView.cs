/*
 * Binds one meta entity with a quest to its card. Template and progress go straight to their
 * component views, while the other states pass through this class, which adds what depends on more
 * than one of them. Whether the reward is of the Parley type decides two things: which button a
 * click reaches, and whether the collected mark may show. RawValue names the entity, and the Quest
 * property looks it up anew at each use.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The card of a quest, from its first progress to its reward.</summary>
public sealed class QuestView
    : MetaEntityStateView,
        IQuestCompletedStateListener,
        IQuestCollectedStateListener,
        INewIndicatorStateListener,
        IRemainingTimeUntilEndStateListener,
        IQuestBalanceValuesStateListener
{
    public QuestProgressComponentViewClass QuestProgress = new();
    public QuestTemplateIdComponentViewClass QuestTemplateId = new();
    public QuestBalanceValuesComponentViewClass QuestBalanceValuesGenerated = new();
    public QuestCompletedComponentViewClass QuestCompleted = new();
    public QuestCollectedComponentViewClass QuestCollected = new();
    public CompleteFinishedQuestButton completeFinishedQuest = new();
    public OpenParleyRewardPopupButton openParleyRewardPopupButton = new();
    public BoolViews IsNew = new();
    public IntViews RemainingTime = new();
    public BoolViews HasObjectiveViews = new();
    public IncomeViews CurrencyRewardViews = new();
    public BoolViews IsParleyQuestViews = new();

    /// <summary>
    /// Null when no entity has the id, so callers test it before they read from it.
    /// </summary>
    MetaEntity? Quest => Meta.TryGetEntityWithId(RawValue);

    public void OnCompleteFinishedQuestClicked()
    {
        // Goes by the flag that QuestBalanceValuesChanged has set, and does not ask the quest
        // itself.
        if (IsParleyQuestViews.Value)
            openParleyRewardPopupButton.OpenParleyRewardPopup();
        else
            completeFinishedQuest.CompleteFinishedQuest();
    }

    /// <summary>Asks for the way to what the quest wants. The way begins outside of the quests' screen.</summary>
    public void AddGuideToQuest()
    {
        if (Quest is not { } quest)
            return;

        // StartQuestTutorialSystem picks this action up and marks the quest as guided.
        NewAction().AddStartQuestTutorialAction(quest.Quest.QuestId);
        if (Singletons.MenuService.IsQuestMenuOpen)
            Singletons.MenuService.CloseQuestMenu();
    }

    public void IsQuestCompletedChanged(bool newValue)
    {
        QuestCompleted.IsQuestCompletedChanged(newValue);
        // The button needs the quest's id and the present game time, so it is refreshed only when
        // the quest becomes completed and the entity still has a quest.
        if (newValue && Quest is { HasQuest: true } quest)
            completeFinishedQuest.Refresh(quest.Quest.QuestId, Core.GameTime.Value);
    }

    public void IsQuestCollectedChanged(bool newValue) => ShowCollected(newValue);

    public void NewIndicatorChanged(string newKey) => IsNew.Value = true;

    public void NewIndicatorRemoved() => IsNew.Value = false;

    public void RemainingTimeUntilEndChanged(long newUtcSeconds) => RemainingTime.Value = (int)newUtcSeconds;

    public void RemainingTimeUntilEndRemoved() => RemainingTime.Clear();

    public void QuestBalanceValuesChanged(QuestBalanceValues newValue)
    {
        QuestBalanceValuesGenerated.QuestBalanceValuesChanged(newValue);
        HasObjectiveViews.Value = !string.IsNullOrEmpty(newValue.objectiveUIString);
        CurrencyRewardViews.Value = new(newValue.rewardCurrency);
        // Must be set before ShowCollected, which reads it.
        IsParleyQuestViews.Value = newValue.rewardType == QuestRewardType.Parley;
        // The collected state may have arrived before these values, when the reward type was not
        // known, so the mark is worked out again. A collected Parley quest gives true and not
        // true, hence false.
        ShowCollected(Quest?.IsQuestCollected == true);
    }

    public void QuestBalanceValuesRemoved()
    {
        QuestBalanceValuesGenerated.QuestBalanceValuesRemoved();
        Views.Clear(HasObjectiveViews, CurrencyRewardViews, IsParleyQuestViews);
    }

    protected override IProgressResult? OnValueChanged()
    {
        // The pop-up is opened by entity id, not by quest id, so the button must follow each
        // change of RawValue.
        openParleyRewardPopupButton.Refresh(RawValue);
        return base.OnValueChanged();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        QuestTemplateId.SetupListener(identifier, listener);
        QuestProgress.SetupListener(identifier, listener);
        // Completed, collected and balance values are heard by this class and passed on by hand,
        // because it has to act on them or hold the mark back first.
        listener.AddQuestCompletedStateListener(identifier, this);
        listener.AddQuestCollectedStateListener(identifier, this);
        listener.AddNewIndicatorStateListener(identifier, this);
        listener.AddRemainingTimeUntilEndStateListener(identifier, this);
        listener.AddQuestBalanceValuesStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        QuestTemplateId.Clear();
        QuestProgress.Clear();
        QuestCompleted.Clear();
        QuestCollected.Clear();
        completeFinishedQuest.Clear();
        openParleyRewardPopupButton.Clear();
        Views.Clear(IsNew, RemainingTime);
        // Clears the generated values and the three views derived from them, just as when the
        // component goes.
        QuestBalanceValuesRemoved();
    }

    // A publisher's quest is never shown as collected, because its pop-up is yet to open.
    void ShowCollected(bool isCollected) =>
        QuestCollected.IsQuestCollectedChanged(isCollected && !IsParleyQuestViews.Value);
}
