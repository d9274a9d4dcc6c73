namespace Wrenfield.Dunmarrow.DMShared;

public enum QuestFactoryTypes
{
    None = 0,
    Constant = 1,
    GenericBuildMilestone = 2,
    GenericUpgradeMilestone = 3,
    GenericMissionCollect = 4,
    GenericKillCollect = 5,
    GenericNightCollect = 6,
    GenericTrophiesCollect = 7,
    GenericHarvestCollect = 8,
    GenericGatherCollect = 9,
    GenericSurvivorUpgradeCollect = 10,
    GenericSurvivorUpgradeMilestone = 11,
    GenericSurvivorsUpgradeMilestone = 12,
    GenericNightMilestone = 13,
    GenericMissionSpecificCollect = 14,
    GenericSpeedUpMissionCollect = 15,
    GenericUseSpecificGearCollect = 16,
    GenericDismantleWeaponCollect = 17,
}

public enum QuestRewardType
{
    Default = 0,
    Parley = 1,
}

public enum QuestTypes
{
    None = 0,
    BuildMilestone = 1,
    UpgradeMilestone = 2,
    UpgradeCollect = 3,
    HarvestCollect = 4,
    MissionCollect = 5,
    KillCollect = 6,
    NightCollect = 7,
    NightMilestone = 8,
    SurvivorUpgradeCollect = 9,
    GatherCollect = 10,
    TrophiesCollect = 11,
    VillageWorkerMilestone = 12,
    SurvivorUpgradeMilestone = 13,
    EquipBestWeaponMilestone = 14,
    SurvivorUnlockMilestone = 15,
    SurvivorsUpgradeMilestone = 16,
    MissionSpecificCollect = 17,
    UpgradeMilestoneProgress = 18,
    SpeedUpMissionCollect = 19,
    UseSpecificGearCollect = 20,
    DismantleWeaponCollect = 21,
}

public enum QuestConsumableClass
{
    None = 0,
    Grenade = 1,
    Flare = 2,
    Molotov = 3,
    Repairkit = 4,
    Flash = 5,
    Turret = 6,
}

public partial class QuestBalanceData : VersionedData<QuestBalanceValues>;

/// <summary>The type says which of the fields from <c>objectiveId</c> to <c>amount</c> count.</summary>
public partial record QuestBalanceValues
{
    /// <summary>Has no effect.</summary>
    public bool forced;

    /// <summary>Whether the quest is a lesson. Daily quests wait until the last one is over.</summary>
    public bool tutorial;
    public QuestTypes type;

    /// <summary>The building, survivor, mission or night that is meant. Empty: any.</summary>
    public TemplateId objectiveId;

    /// <summary>The day to be reached, counted from 0.</summary>
    public int day;
    public BuildingClass buildingClass;
    public MissionType missionType;
    public QuestConsumableClass consumableType;

    /// <summary>The level to be reached, counted from 0.</summary>
    public int level;

    /// <summary>How often, or how many.</summary>
    public int amount;

    /// <summary>For the player.</summary>
    public int rewardXp;
    public CurrencyConfig rewardCurrency;

    /// <summary>The key of what is said when the quest begins.</summary>
    public string guideStartString;

    /// <summary>The key of what is said when it is done.</summary>
    public string guideFinishString;

    /// <summary>The key of the text that says what to do.</summary>
    public string objectiveUIString;

    /// <summary>The key of its title.</summary>
    public string titleLocaId;

    /// <summary>Has no effect.</summary>
    public string descriptionLocaId;

    /// <summary>Has no effect: <c>objectiveUIString</c> is shown.</summary>
    public string objectiveLocaId;
    public QuestRewardType rewardType;
}

public partial class QuestFactoryBalanceData : VersionedData<QuestFactoryBalanceValues>;

/// <summary>Makes daily quests.</summary>
public partial class QuestFactoryBalanceValues
{
    public QuestFactoryTypes type;

    /// <summary>Has no effect.</summary>
    public TemplateId constantQuestBalanceValues;

    /// <summary>Has no effect.</summary>
    public BuildingPriority[] BuildingPriorities;

    /// <summary>The least that a quest can ask for.</summary>
    public int minAmount;

    /// <summary>The most that a quest can ask for.</summary>
    public int maxAmount;
}

public partial class QuestGeneratorReward
{
    public int rewardXp;
    public CurrencyConfig rewardCurrency;
}

public partial class QuestGeneratorRewardsSetupBalanceData : VersionedData<QuestGeneratorRewardsSetupBalanceValues>;

public partial class QuestGeneratorRewardsSetupBalanceValues
{
    /// <summary>The first entry is level 0. The last holds for all higher levels too.</summary>
    public QuestGeneratorReward[] questGeneratorRewardsPerMainBuildingLevel;
}

public partial class QuestSlotCycleBalanceData : VersionedData<QuestSlotCycleBalanceValues>;

public partial class QuestSlotCycleBalanceValues
{
    /// <summary>
    /// In a slot that repeats, <see cref="QuestFactoryBalanceData"/>, one of which is drawn. Else quests in their
    /// order.
    /// </summary>
    public List<TemplateId> templateIds;
}

public partial class QuestSlotsSetupBalanceData : VersionedData<QuestSlotsSetupBalanceValues>;

public partial class QuestSlotsSetupBalanceValues
{
    public List<TemplateId> slotTemplateIds;
}

public partial class QuestsPerSlotSetupBalanceData : VersionedData<QuestsPerSlotSetupBalanceValues>;

public partial class QuestsPerSlotSetupBalanceValues
{
    /// <summary>The id of a <see cref="QuestSlotCycleBalanceData"/>.</summary>
    public string questSlotQuestCycle;
    public Requirement requirement;

    /// <summary>Whether the slot gets a new quest each day.</summary>
    public bool isRepeatingSlot;

    /// <summary>The game seconds, in spite of the name, until the player can exchange the quest.</summary>
    public int intervalUtcSeconds;
}
