namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a milestone can ask of an account and its village.</summary>
public interface IMilestoneFacts
{
    int Day { get; }
    int Workers { get; }

    /// <summary>The village's buildings of which <see cref="QuestRules.CountsBuilding"/> is true.</summary>
    int CountBuildings(QuestBalanceValues quest);

    /// <summary>The unlocked survivors of that level at least.</summary>
    int CountSurvivors(int level);
    bool HasLevel(TemplateId survivor, int level);

    /// <summary>Whether no free weapon is better than the one that he carries.</summary>
    bool IsWellArmed(TemplateId survivor);
}

/// <summary>What counts towards a quest.</summary>
public static class QuestRules
{
    public static bool HasRunOut(QuestConfig quest, long nowUtcSeconds) => quest.endTimeUtcSeconds < nowUtcSeconds;

    /// <summary>The type of the quests that a factory makes. It knows those that collect events.</summary>
    public static QuestTypes TypeOf(QuestFactoryTypes factory) =>
        factory switch
        {
            QuestFactoryTypes.GenericMissionCollect => QuestTypes.MissionCollect,
            QuestFactoryTypes.GenericKillCollect => QuestTypes.KillCollect,
            QuestFactoryTypes.GenericNightCollect => QuestTypes.NightCollect,
            QuestFactoryTypes.GenericHarvestCollect => QuestTypes.HarvestCollect,
            QuestFactoryTypes.GenericGatherCollect => QuestTypes.GatherCollect,
            QuestFactoryTypes.GenericSurvivorUpgradeCollect => QuestTypes.SurvivorUpgradeCollect,
            QuestFactoryTypes.GenericSpeedUpMissionCollect => QuestTypes.SpeedUpMissionCollect,
            QuestFactoryTypes.GenericDismantleWeaponCollect => QuestTypes.DismantleWeaponCollect,
            _ => throw new ArgumentOutOfRangeException(nameof(factory), factory, "No such quests are made."),
        };

    /// <summary>Whether a building of the quest's class counts towards one of the three building milestones.</summary>
    public static bool CountsBuilding(QuestBalanceValues quest, int level, bool isUpgrading) =>
        quest.type == QuestTypes.BuildMilestone
        || quest.level <= 0
        || level >= quest.level
        || (quest.type == QuestTypes.UpgradeMilestoneProgress && isUpgrading && level == quest.level - 1);

    /// <summary>Whether a milestone has been reached, for those that are either reached or not.</summary>
    /// <param name="objective">The quest's own, unless another has taken its place.</param>
    public static bool IsReached<TFacts>(QuestBalanceValues quest, TemplateId objective, TFacts facts)
        where TFacts : IMilestoneFacts =>
        quest.type switch
        {
            QuestTypes.NightMilestone => facts.Day >= quest.day,
            QuestTypes.SurvivorUpgradeMilestone => facts.HasLevel(objective, quest.level),
            QuestTypes.EquipBestWeaponMilestone => facts.IsWellArmed(objective),
            _ => false,
        };

    /// <summary>
    /// How many things a milestone has, for those that are a number of things; 0 for all other quests.
    /// </summary>
    public static int Count<TFacts>(QuestBalanceValues quest, TFacts facts)
        where TFacts : IMilestoneFacts =>
        quest.type switch
        {
            QuestTypes.BuildMilestone or QuestTypes.UpgradeMilestone or QuestTypes.UpgradeMilestoneProgress =>
                facts.CountBuildings(quest),
            QuestTypes.VillageWorkerMilestone => facts.Workers,
            QuestTypes.SurvivorUnlockMilestone => facts.CountSurvivors(0),
            QuestTypes.SurvivorsUpgradeMilestone => facts.CountSurvivors(quest.level),
            _ => 0,
        };
}
