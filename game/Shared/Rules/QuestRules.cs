namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What counts towards a quest.</summary>
public static class QuestRules
{
    public static bool HasRunOut(QuestConfig quest, long nowUtcSeconds) => quest.endTimeUtcSeconds < nowUtcSeconds;

    /// <summary>Whether a building of the quest's class counts towards one of the three building milestones.</summary>
    public static bool CountsBuilding(QuestBalanceValues quest, int level, bool isUpgrading) =>
        quest.type == QuestTypes.BuildMilestone
        || quest.level <= 0
        || level >= quest.level
        || (quest.type == QuestTypes.UpgradeMilestoneProgress && isUpgrading && level == quest.level - 1);
}
