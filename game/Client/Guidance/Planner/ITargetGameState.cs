namespace Wrenfield.Dunmarrow.Diorama.Planner;

/// <summary>
/// Tells how far a state of the game is from what a quest asks for. 0 means that it is reached.
/// </summary>
public interface ITargetGameState
{
    float GetDiff(IGameState gameState);
}

/// <summary>
/// Tells how far a quest is from its end: from 2 without progress to 1 when it only waits to be collected, and then 0.
/// </summary>
public sealed class TargetGameStateQuestCompleted(
    ITargetGameState targetGameStateQuestProgressFull,
    ITargetGameState targetGameStateQuestRemoved
) : ITargetGameState
{
    public float GetDiff(IGameState gameState) =>
        targetGameStateQuestRemoved.GetDiff(gameState) is > 0 and var stands
            ? stands + stands * targetGameStateQuestProgressFull.GetDiff(gameState)
            : 0;
}

public sealed class TargetGameStateQuestRemoved(QuestId questId) : ITargetGameState
{
    public float GetDiff(IGameState gameState) => gameState.Quests.HasQuest(questId) ? 1 : 0;
}
