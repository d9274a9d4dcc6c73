/*
 * Creates, advances and removes quest entities and the slots that refer to them. A slot and its
 * quest are tied by quest id alone, so a slot may name a quest that has no entity. Progress by
 * amount only climbs and goes through Advance, while progress by flag sets the completed state
 * directly. Removal marks a quest with IsDestroy and leaves its slot in place.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IQuestFactory
{
    void CreateQuestSlot(MetaContext metaContext, QuestSlotConfig questSlotConfig, TemplateId questSlotId);
    void UpdateQuestProgress(MetaContext metaContext, QuestId questId, int newAmount);

    /// <summary>Sets how far a quest is. Does nothing when the quest is gone.</summary>
    void TryUpdateQuestProgress(MetaContext metaContext, QuestId questId, int newAmount);

    void UpdateQuestSlot(
        MetaContext metaContext,
        QuestId questId,
        TemplateId slotTemplateId,
        QuestSlotConfig? questSlotConfig
    );

    void UpdateQuestProgress(MetaContext metaContext, QuestId questId, bool completed);
    void CreateQuestsAndSlots(MetaContext metaContext, QuestsConfig questsConfig, IUtcTimeService utcTimeService);

    /// <summary>Makes a quest's entity; null for a quest that has run out.</summary>
    MetaEntity? CreateQuest(
        MetaContext metaContext,
        QuestConfig questConfig,
        IUtcTimeService utcTimeService,
        bool hiddenQuest
    );

    void RemoveQuest(MetaContext metaContext, QuestId questId);
}

/// <param name="hasCampaigns">
/// Whether the client shows what a publisher's campaigns give. Their quests are left out otherwise.
/// </param>
public sealed class QuestFactory(bool hasCampaigns = false) : IQuestFactory
{
    public void CreateQuestsAndSlots(MetaContext metaContext, QuestsConfig questsConfig, IUtcTimeService utcTimeService)
    {
        // The result is ignored: a quest that has run out or is left out gets no entity, while the
        // slots below are still created with its id.
        foreach (var quest in questsConfig.quests.Values)
            CreateQuest(metaContext, quest, utcTimeService, hiddenQuest: false);
        foreach (var (templateId, slot) in questsConfig.slots)
            CreateQuestSlot(metaContext, slot, templateId);
    }

    public MetaEntity? CreateQuest(
        MetaContext metaContext,
        QuestConfig questConfig,
        IUtcTimeService utcTimeService,
        bool hiddenQuest
    )
    {
        var now = utcTimeService.NowInSeconds;
        // Without campaign support a quest that carries a campaign id is dropped; quests with no
        // such id pass this test.
        var isLeftOut = !hasCampaigns && !string.IsNullOrEmpty(questConfig.parleyCampaignId);
        if (isLeftOut || QuestRules.HasRunOut(questConfig, now))
            return null;

        var templateId = questConfig.currentQuest;
        // Values sent with the quest win over the balance lookup. A quest with neither values nor
        // a template gets no QuestBalanceValues.
        var values = questConfig.questBalanceValues
            ?? (templateId.IsEmpty() ? null : metaContext.Balance.GetQuest(templateId));
        var quest = metaContext.CreateEntity();
        quest.AddQuest(questConfig.questId);
        if (!templateId.IsEmpty())
        {
            // A repeating slot can deal the same template again before the last quest is gone.
            metaContext.TryGetEntityWithQuestTemplateId(templateId)?.RemoveQuestTemplateId();
            quest.AddQuestTemplateId(templateId);
        }

        if (values is not null)
            quest.AddQuestBalanceValues(values);
        quest.AddQuestProgress(questConfig.currentAmount, questConfig.goalAmount);
        // A quest can be complete from the start, for instance at 5 of 5 or at 0 with a goal of 0.
        quest.IsQuestCompleted = questConfig.currentAmount >= questConfig.goalAmount;
        quest.IsHiddenQuest = hiddenQuest;
        // The start is the moment of creation, not a time from the config. A quest without an end
        // time gets no StartEndRealTime.
        if (questConfig.endTimeUtcSeconds is { } end)
            quest.AddStartEndRealTime(now, end);
        return quest;
    }

    public void CreateQuestSlot(MetaContext metaContext, QuestSlotConfig questSlotConfig, TemplateId questSlotId)
    {
        var requirement = metaContext.Balance.GetQuestsPerSlot(questSlotId).requirement;
        var slot = metaContext.CreateEntity();
        slot.AddQuestSlotTemplateId(questSlotId);
        slot.AddQuestSlot(questSlotConfig.questId, questSlotConfig.unlocked, requirement);
        if (questSlotConfig.isRepeating)
            SetRepetition(slot, questSlotConfig);
    }

    public void UpdateQuestSlot(
        MetaContext metaContext,
        QuestId questId,
        TemplateId slotTemplateId,
        QuestSlotConfig? questSlotConfig
    )
    {
        // Only existing slots are updated, and a null config changes nothing.
        if (questSlotConfig is null || metaContext.TryGetEntityWithQuestSlotTemplateId(slotTemplateId) is not { } slot)
            return;

        // Must run before ReplaceQuestSlot, which overwrites the old quest id. The new quest's
        // entity is not created here.
        if (slot.QuestSlot.QuestId != questId)
            metaContext.TryGetEntityWithQuest(slot.QuestSlot.QuestId)?.IsDestroy = true;
        slot.ReplaceQuestSlot(questId, questSlotConfig.unlocked, slot.QuestSlot.SlotRequirement);
        if (questSlotConfig.isRepeating)
            SetRepetition(slot, questSlotConfig);
    }

    public void UpdateQuestProgress(MetaContext metaContext, QuestId questId, int newAmount) =>
        Advance(metaContext.GetEntityWithQuest(questId), newAmount);

    public void TryUpdateQuestProgress(MetaContext metaContext, QuestId questId, int newAmount)
    {
        if (metaContext.TryGetEntityWithQuest(questId) is { } quest)
            Advance(quest, newAmount);
    }

    public void UpdateQuestProgress(MetaContext metaContext, QuestId questId, bool completed)
    {
        var quest = metaContext.GetEntityWithQuest(questId);
        // Completing fills the amount up to the goal; false only clears the flag and leaves the
        // amounts alone.
        if (completed)
            quest.ReplaceQuestProgress(quest.QuestProgress.GoalAmount, quest.QuestProgress.GoalAmount);
        quest.IsQuestCompleted = completed;
    }

    public void RemoveQuest(MetaContext metaContext, QuestId questId)
    {
        // The slots are emptied but stay in place with their lock state and requirement, so none
        // keeps the id of a removed quest.
        foreach (var slot in metaContext.GetEntitiesWithQuestSlot(questId))
            slot.ReplaceQuestSlot(QuestId.Empty, slot.QuestSlot.Unlocked, slot.QuestSlot.SlotRequirement);
        metaContext.TryGetEntityWithQuest(questId)?.IsDestroy = true;
    }

    static void SetRepetition(MetaEntity slot, QuestSlotConfig config)
    {
        slot.ReplaceRepeatingQuest(config.intervalUtcSeconds, config.lastReRollGameTime);
        // The window runs from the last reroll for one interval: a reroll at 1000 with an interval
        // of 600 ends at 1600.
        slot.ReplaceStartEndGameTime(
            config.lastReRollGameTime,
            config.lastReRollGameTime.AddSeconds(config.intervalUtcSeconds)
        );
    }

    /// <summary>
    /// Lower or equal amounts are ignored, so a late or repeated report can't undo progress or
    /// touch the completed flag. Going from 3 to 5 with a goal of 5 stores 3 as the last progress
    /// and completes the quest.
    /// </summary>
    static void Advance(MetaEntity quest, int amount)
    {
        var (current, goal) = (quest.QuestProgress.CurrentAmount, quest.QuestProgress.GoalAmount);
        if (amount <= current)
            return;

        quest.ReplaceLastQuestProgress(current);
        quest.ReplaceQuestProgress(amount, goal);
        quest.IsQuestCompleted = amount >= goal;
    }
}
