/*
 * Foresees a mission being finished, or brought close to its end when progress is below 1. Create
 * alters the missions through ChangeMissions, which runs whenever they are read, and GainFor gives
 * the same progress to quests that the mission counts for. The derived types only fix the
 * arguments.
 */
using static Wrenfield.Dunmarrow.DMShared.QuestTypes;

namespace Wrenfield.Dunmarrow.Diorama.Planner;

public class TransitionGameStateFinishMission(
    TemplateId missionTemplateId,
    float progress = 1,
    bool speedUpUsed = false
) : AbstractTransitionStateChange
{
    protected override IGameState Create(IECS ecs, IGameState state) =>
        new TransitionedGameState(state)
        {
            ChangeMissions = missions =>
            {
                // Only a progress of exactly 1 takes the mission away. At 0.9 it stays, and a
                // speed-up raises its count, say from 0 to 1.
                if (progress == 1)
                    missions.Remove(missionTemplateId);
                else if (speedUpUsed && missions.TryGetValue(missionTemplateId, out var mission))
                    missions[missionTemplateId] = mission with
                    {
                        SpeedUpsUsedForMission = mission.SpeedUpsUsedForMission + 1,
                    };
            },
            Quests = new QuestsGameState(ecs.Contexts, quest => GainFor(quest, ecs.Contexts.meta)),
        };

    float GainFor(QuestBalanceValues quest, MetaContext meta) =>
        quest.type switch
        {
            MissionCollect when quest.objectiveId.IsEmpty() || quest.objectiveId == missionTemplateId => progress,
            SpeedUpMissionCollect when speedUpUsed => progress,
            MissionSpecificCollect
                when meta.Balance.GetMission(missionTemplateId).meta.missionType == quest.missionType => progress,
            _ => 0,
        };
}

/// <summary>
/// Unlike the skip of time, this also brings SpeedUpMissionCollect quests forward by 0.9.
/// </summary>
public sealed class TransitionGameStateSpeedUpMission(TemplateId missionTemplateId)
    : TransitionGameStateFinishMission(missionTemplateId, 0.9f, speedUpUsed: true);

public sealed class TransitionGameStateSkipTimeForMission(TemplateId missionTemplateId)
    : TransitionGameStateFinishMission(missionTemplateId, 0.9f);
