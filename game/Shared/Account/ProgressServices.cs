/*
 * Declares the contracts through which missions, quests and stories are created, updated and
 * rated. Callers hand in the contexts, balance values and helper services that a call works with,
 * so an implementation need not hold them. The factories write entities, while the services mostly
 * answer questions, such as a chance or a star count. A story factory is given the story service
 * as an argument, so the two are meant to be used together.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IMissionFactory
{
    void CreateMission(
        CoreContext coreContext,
        MetaContext metaContext,
        MissionConfig missionConfig,
        bool isNewMission
    );
}

public interface IMissionSlotsFactory
{
    /// <summary>
    /// The dictionary is keyed by the slot's template id, so one call can describe a template just
    /// once.
    /// </summary>
    void CreateMissionSlots(
        CoreContext coreContext,
        MetaContext metaContext,
        Dictionary<TemplateId, MissionSlotConfig> missionSlots
    );

    /// <summary>
    /// Takes the meta context before the core context, the reverse of CreateMissionSlots.
    /// </summary>
    void UpdateMissionSlot(
        MetaContext metaContext,
        CoreContext coreContext,
        MissionSlotConfig slotConfig,
        TemplateId slotTemplateId
    );
}

public interface IMissionService
{
    float CalculateMissionSuccessChance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity missionEntity,
        SurvivorId firstSurvivorId,
        SurvivorId secondSurvivorId,
        IBonusesService bonusService
    );

    MissionChanceBalanceValues GetMissionResultConfig(
        float chance,
        MissionChancesBalanceValues missionChancesBalanceValues
    );

    /// <summary>
    /// The result is nullable, so a caller must be ready for a player level without a reroll
    /// config.
    /// </summary>
    MissionSlotRerollConfig? GetRerollConfigForPlayerLevel(
        MetaContext metaContext,
        MissionsSlotSetupBalanceValues missionsSlotSetupBalanceValues
    );
}

public interface IQuestFactory
{
    void CreateQuestSlot(MetaContext metaContext, QuestSlotConfig questSlotConfig, TemplateId questSlotId);
    /// <summary>
    /// Shares its name with the overload that takes a bool: the type of the last argument decides
    /// whether an amount or the completed state is set.
    /// </summary>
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

    /// <summary>
    /// RemoveQuestSystem calls this with the quest's id once a quest entity is also marked as
    /// ended.
    /// </summary>
    void RemoveQuest(MetaContext metaContext, QuestId questId);
}

public interface IStoryFactory
{
    /// <summary>
    /// The story update systems call this for each answer they apply and go on with the id of the
    /// returned entity, so repeated calls for one template must lead to the same story.
    /// </summary>
    MetaEntity Create(
        MetaContext metaContext,
        TemplateId storyTemplateId,
        IStoryService storyService,
        IBalanceValuesProvider balanceValuesProvider,
        MetaEntityId villageEntityId
    );
}

public interface IStoryService
{
    /// <summary>
    /// The result becomes a day's star count, which is later summed and set against
    /// StoryService.StarsPerDay for each day.
    /// </summary>
    int DifficultiesToStarCount(bool[] difficulties);
    int DifficultyIndexToStarCount(int difficultyIndex);
    int StarCountToNextDifficultyIndex(int starCount);

    /// <summary>The pack of the story to which a day belongs. Fifteen days make a pack.</summary>
    MetaEntity GetOrCreateDayPack(MetaContext metaContext, MetaEntityId storyEntityId, int dayNumber);

    int GetIndexWithinDayPack(int dayNumber);
    /// <summary>
    /// For StoryType.Checkpoint, the progress update takes the reached day from the core date
    /// instead of from the nights in the answer.
    /// </summary>
    StoryType GetCurrentStoryType(MetaContext metaContext, CoreContext coreContext);

    bool IsFirstTimeRewardAvailable(
        MetaContext metaContext,
        CoreContext coreContext,
        NightBalanceData nightBalanceData,
        TemplateId nightTemplateId,
        int difficulty,
        int longestStreak
    );
}

/// <summary>Finds the nights that count as milestones. Only the client asks.</summary>
public interface IMilestoneService
{
    /// <summary>The last milestone before that night; 0 when there is none.</summary>
    int GetMilestoneBeforeNight(int nightNumber);
}
