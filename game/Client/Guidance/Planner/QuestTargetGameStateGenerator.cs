/*
 * Turns a quest into a target whose distance the planner can measure. The quest's type picks the
 * measure of progress, and Generate joins it with a check that the quest is gone, so full progress
 * alone does not count as the end.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

public static class QuestTargetGameStateGenerator
{
    public static ITargetGameState Generate(QuestId questId, QuestBalanceValues quest, MetaContext meta) =>
        new TargetGameStateQuestCompleted(ProgressOf(questId, quest, meta), new TargetGameStateQuestRemoved(questId));

    /// <summary>
    /// Levels are passed on the scale of LevelOf, one above the building's own: a quest for level 3
    /// asks for 4, and a plain build quest asks for 1. An empty objective accepts any mission, and
    /// types without a case get the general measure.
    /// </summary>
    static TargetGameStateQuestProgressFull ProgressOf(QuestId id, QuestBalanceValues quest, MetaContext meta) =>
        quest.type switch
        {
            BuildMilestone => new TargetGameStateMinBuildingCount(quest.buildingClass, quest.amount, 1, id),
            UpgradeMilestone or UpgradeMilestoneProgress => new TargetGameStateMinBuildingCount(
                quest.buildingClass,
                quest.amount,
                quest.level + 1,
                id
            ),
            MissionCollect => new TargetGameStateMissionCollected(
                mission => quest.objectiveId.IsEmpty() || mission == quest.objectiveId,
                id
            ),
            MissionSpecificCollect => new TargetGameStateMissionCollected(
                mission => meta.Balance.GetMission(mission).meta.missionType == quest.missionType,
                id
            ),
            SpeedUpMissionCollect => new TargetGameStateMissionSpeedUpsCollected(id, quest.amount),
            KillCollect or UseSpecificGearCollect => new TargetGameStateNightCollected(TemplateId.Empty, meta, id),
            NightCollect or QuestTypes.NightMilestone => new TargetGameStateNightCollected(quest.objectiveId, meta, id),
            SurvivorUpgradeMilestone => new TargetGameStateSpecificSurvivorLevel(quest.objectiveId, quest.level, id),
            _ => new(id),
        };
}
