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

public partial class QuestBalanceValues
{
    public bool forced;
    public bool tutorial;
    public QuestTypes type;
    public TemplateId objectiveId;
    public int day;
    public BuildingClass buildingClass;
    public MissionType missionType;
    public QuestConsumableClass consumableType;
    public int level;
    public int amount;
    public int rewardXp;
    public CurrencyConfig rewardCurrency;
    public string guideStartString;
    public string guideFinishString;
    public string objectiveUIString;
    public string titleLocaId;
    public string descriptionLocaId;
    public string objectiveLocaId;
    public QuestRewardType rewardType;
}

public partial class QuestFactoryBalanceData : VersionedData<QuestFactoryBalanceValues>;

public partial class QuestFactoryBalanceValues
{
    public QuestFactoryTypes type;
    public TemplateId constantQuestBalanceValues;
    public BuildingPriority[] BuildingPriorities;
    public int minAmount;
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
    public QuestGeneratorReward[] questGeneratorRewardsPerMainBuildingLevel;
}

public partial class QuestSlotCycleBalanceData : VersionedData<QuestSlotCycleBalanceValues>;

public partial class QuestSlotCycleBalanceValues
{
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
    public string questSlotQuestCycle;
    public Requirement requirement;
    public bool isRepeatingSlot;
    public int intervalUtcSeconds;
}
