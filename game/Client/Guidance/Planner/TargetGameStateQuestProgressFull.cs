namespace Wrenfield.Dunmarrow.Diorama.Planner;

public class TargetGameStateQuestProgressFull(QuestId questId) : ITargetGameState
{
    public float GetDiff(IGameState gameState)
    {
        var quests = gameState.Quests;
        if (!quests.HasQuest(questId))
            return 0;

        return 1
            - Math.Min(1, quests.GetProgression(questId) + GetProgressPotentialForState(gameState) / AmountIn(quests));
    }

    /// <summary>Returns how many things the quest still asks for in that state.</summary>
    protected int CountMissing(IGameState gameState) =>
        (int)MathF.Round(AmountIn(gameState.Quests) * (1 - gameState.Quests.GetProgression(questId)));

    /// <summary>
    /// Returns how much of the goal has been begun. That counts too, so that each step of the work is one towards the
    /// goal.
    /// </summary>
    protected virtual float GetProgressPotentialForState(IGameState gameState) => 0;

    int AmountIn(IQuestsGameState quests) => Math.Max(1, quests.GetBalanceValuesForQuest(questId).amount);
}

public sealed class TargetGameStateMinBuildingCount(BuildingClass buildingClass, int amount, int level, QuestId questId)
    : TargetGameStateQuestProgressFull(questId)
{
    protected override float GetProgressPotentialForState(IGameState gameState) =>
        gameState.Buildings.GetLevels(buildingClass).Take(Math.Max(1, amount)).Where(own => own < level).Sum() / level;
}

/// <summary>
/// Counts the missions that are furthest, and only as many as the quest still needs. Otherwise some offers would make up
/// for the last mission that is finished, and nobody would be led to it.
/// </summary>
public sealed class TargetGameStateMissionCollected(Func<TemplateId, bool> counts, QuestId questId)
    : TargetGameStateQuestProgressFull(questId)
{
    protected override float GetProgressPotentialForState(IGameState gameState) =>
        gameState
            .Missions.Where(mission => counts(mission.Key))
            .Select(mission =>
                mission.Value.MissionInfo switch
                {
                    MissionInfo.Available => 0.2f,
                    MissionInfo.Started => 0.5f,
                    MissionInfo.Completed => 0.9f,
                    _ => 0,
                }
            )
            .OrderDescending()
            .Take(CountMissing(gameState))
            .Sum();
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
