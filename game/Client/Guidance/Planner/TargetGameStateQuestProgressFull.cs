namespace Wrenfield.Dunmarrow.Diorama.Planner;

public class TargetGameStateQuestProgressFull(QuestId questId) : ITargetGameState
{
    public float GetDiff(IGameState gameState)
    {
        var quests = gameState.Quests;
        if (!quests.HasQuest(questId))
            return 0;

        var amount = Math.Max(1, quests.GetBalanceValuesForQuest(questId).amount);
        return 1 - Math.Min(1, quests.GetProgression(questId) + GetProgressPotentialForState(gameState) / amount);
    }

    /// <summary>
    /// Returns how much of the goal has been begun. That counts too, so that each step of the work is one towards the
    /// goal.
    /// </summary>
    protected virtual float GetProgressPotentialForState(IGameState gameState) => 0;
}

public sealed class TargetGameStateMinBuildingCount(BuildingClass buildingClass, int amount, int level, QuestId questId)
    : TargetGameStateQuestProgressFull(questId)
{
    protected override float GetProgressPotentialForState(IGameState gameState) =>
        gameState.Buildings.GetLevels(buildingClass).Take(Math.Max(1, amount)).Where(own => own < level).Sum() / level;
}

public sealed class TargetGameStateMissionCollected(Func<TemplateId, bool> counts, QuestId questId)
    : TargetGameStateQuestProgressFull(questId)
{
    protected override float GetProgressPotentialForState(IGameState gameState) =>
        gameState
            .Missions.Where(mission => counts(mission.Key))
            .Sum(mission =>
                mission.Value.MissionInfo switch
                {
                    MissionInfo.Available => 0.2f,
                    MissionInfo.Started => 0.5f,
                    MissionInfo.Completed => 0.9f,
                    _ => 0,
                }
            );
}

public sealed class TargetGameStateMissionSpeedUpsCollected(QuestId questId, int targetAmount)
    : TargetGameStateQuestProgressFull(questId)
{
    protected override float GetProgressPotentialForState(IGameState gameState) =>
        gameState.Missions.Values.Sum(mission =>
            mission switch
            {
                { MissionInfo: MissionInfo.Available } => 0.2f,
                { MissionInfo: MissionInfo.Started, SpeedUpsUsedForMission: > 0 and var used } => used,
                { MissionInfo: MissionInfo.Started } => 0.4f,
                _ => 0,
            }
        ) / Math.Max(1, targetAmount);
}

public sealed class TargetGameStateNightCollected(TemplateId nightTemplateId, MetaContext meta, QuestId questId)
    : TargetGameStateQuestProgressFull(questId)
{
    protected override float GetProgressPotentialForState(IGameState gameState)
    {
        var night = gameState.ActiveNightTemplateId;
        var current = QuestHelper.CurrentNightTemplateIdOrDefault(meta);
        return
            !night.IsEmpty()
            && (night == current || night == nightTemplateId || (nightTemplateId.IsEmpty() && current.IsEmpty()))
            ? 1
            : 0;
    }
}

public sealed class TargetGameStateSpecificSurvivorLevel(TemplateId survivorId, int targetLevel, QuestId questId)
    : TargetGameStateQuestProgressFull(questId)
{
    protected override float GetProgressPotentialForState(IGameState gameState) =>
        gameState.SurvivorUnlockedAndLevels.GetValueOrDefault(survivorId, -1) is >= 0 and var level
            ? 1f / Math.Max(1, targetLevel - level + 1)
            : 0;
}
