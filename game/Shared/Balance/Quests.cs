namespace Wrenfield.Dunmarrow.DMShared;

[Flags]
public enum ActionTriggers
{
    None = 1,
    UsingTimeSkipWithOptionsAvailable = 2,
    MultipleBuildingsMoved = 4,
    MapButtonPressedWithTimeLeft = 8,
    ClosedBuildingInfoMenuWithoutUpgrade = 16,
    OpenClansLeaderBoardAndInNoClan = 32,
    StartNightWithLowPowerRating = 64,
    ClosedBuildingShopWithoutConstruction = 128,
    ClosedMissionMenuWithoutStartingMission = 256,
    PlayerStartingNightWithSurvivorsOnMission = 512,
    FailSafeTimerEnded = 1024,
    UseTimeSkip = 2048,
}

public enum BackendPopupButtonFunction
{
    None = 0,
    ReloadApp = 1,
}

public enum BackendPopupOpenRule
{
    None = 0,
    OnlyOnHudDay = 1,
    OnlyNotInNight = 2,
}

public enum DynamicTutorialMainCategory
{
    None = 0,
    Evening = 1,
    Buildings = 2,
    Missions = 3,
    Upgrade = 4,
    Gathering = 5,
    TimeSkip = 6,
    LowPowerRating = 7,
    TimeSkipWarning = 8,
    FinishedTasks = 9,
}

public enum DynamicTutorialSubCategory
{
    None = 0,
    TimeLeftOfDayAvailable = 1,
    BuilderToolAvailable = 2,
    SurvivorAvailable = 3,
    SurvivorUpgradeAvailable = 4,
    ConstructionOrUpgradeAvailable = 5,
    WeaponUpgradeAvailable = 6,
    GatherResourceAvailable = 7,
    TimeSkipAvailable = 8,
    MissionsAvailable = 9,
    MissionDailyTimeSkipAvailable = 10,
    NotSufficientPowerRatingAvailable = 11,
    TimeIsEvening = 12,
    HasAnythingToFinish = 13,
}

public enum EqualityRequirementType
{
    Country = 0,
    Platform = 1,
}

public enum IdentifierType
{
    None = 0,
    TemplateId = 1,
    BuildingClass = 2,
    MissionId = 3,
    BuildingId = 4,
    SurvivorId = 5,
    WeaponId = 6,
    ShopMenuCategoryItemType = 7,
    QuestId = 8,
}

public enum LocalNotificationTriggers
{
    Mission = 0,
    Construction = 1,
    UpgradeBuilding = 2,
    GatherResource = 3,
}

public enum NotFulfilledBehavior
{
    ResetAll = 0,
    ResetSelf = 1,
    Idle = 2,
}

public enum PromotionUpdateEvent
{
    Authentication = 0,
    FinishNight = 1,
}

public enum QueryType
{
    None = 0,
    BuildingShopItem = 1,
    PurchaseBuildingInfo = 2,
    BuildingPrototype = 3,
    Mission = 4,
    Survivor = 5,
    MetaSurvivor = 6,
    Quest = 7,
    Night = 8,
    Building = 9,
    WeaponInSurvivorInfo = 10,
    WeaponBarItem = 11,
    ShopMenuCategory = 12,
    PartOfBuilding = 13,
}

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

public enum RequirementType
{
    PlayerLevel = 0,
    Day = 1,
    DateTimeUtcSeconds = 2,
    Gold = 3,
    Gem = 4,
    Food = 5,
    Ammo = 6,
    Wood = 7,
    Stone = 8,
    Metal = 9,
    Wire = 10,
    WeaponParts = 11,
    DaysSinceLastCheckpoint = 12,
    RealtimeHoursSinceSpend = 13,
    RealtimeHoursSinceLastPromotion = 14,
    SpenderBracketScore = 15,
    DaysSinceLastDefeat = 16,
    MaxVillageWorker = 17,
    AvailableVillageWorker = 18,
    RemainingBuildTime = 19,
}

public partial class BackendPlayerBalanceData : VersionedData
{
    public BackendPlayerBalanceValues balanceValues;
}

public partial class BackendPlayerBalanceValues
{
    public bool repairVillageEnabled;
}

public partial class BackendPopupConfig
{
    public string locaTitle;
    public string locaText;
    public string imageKey;
    public string locaImageText;
    public long targetViewTime;
    public bool showStartsInTime;
    public BackendPopupEventConfig backendPopupEventConfig;
    public BackendPopupButtonFunction buttonFunction;
    public BackendPopupOpenRule openRule;

    public BackendPopupConfig() { }

    public BackendPopupConfig(BackendPopupConfig source)
    {
        locaTitle = source.locaTitle;
        locaText = source.locaText;
        imageKey = source.imageKey;
        locaImageText = source.locaImageText;
        targetViewTime = source.targetViewTime;
        showStartsInTime = source.showStartsInTime;
        buttonFunction = source.buttonFunction;
        openRule = source.openRule;
        if (source.backendPopupEventConfig is { } eventConfig)
            backendPopupEventConfig = new() { isStartEventPopup = eventConfig.isStartEventPopup };
    }
}

public partial class BackendPopupEventConfig
{
    public bool isStartEventPopup;
}

public partial record struct BeaconNetworkBalanceValues
{
    public VideoCategoryBalanceValues[] videoCategories;
}

public partial class BorderTypeBalanceData : VersionedData<BorderTypeBalanceValues>;

public partial class BorderTypeBalanceValues;

public partial class BuildingPriority
{
    public BuildingClass buildingClass;
    public int weight;
}

public partial class CameraBoundsSetting
{
    public float cameraBoundsTop;
    public float cameraBoundsRight;
    public float cameraBoundsBottom;
    public float cameraBoundsLeft;
    public float MaxZoom;
}

public partial class CameraSettings
{
    public CameraBoundsSetting GalaxySetting;
    public CameraBoundsSetting RestrictedGameFieldSetting;
    public float GameFieldMinZoom;
    public float GalaxyMinZoom;
    public float OpenGalaxyZoomLevel;
}

public partial class CampaignBalanceData : VersionedData<CampaignBalanceValues>;

public partial class CampaignBalanceValues
{
    public bool active;
    public int priority;
    public int startDateUtcSeconds;
    public int endDateUtcSeconds;
    public StateRequirementsData requirements;
    public CampaignSegmentData[] segments;
}

public partial class CampaignSegmentData
{
    public int weight;
    public string id;
    public SerializableDictionary<string, string> templateIdMapping;
}

public partial record struct CheckpointsBalanceValues
{
    public int lastCheckpoint;
}

public partial class ColorsBalanceData : VersionedData<ColorsBalanceValues>;

public partial class ColorsBalanceValues;

public partial class DynamicTutorialBalanceValues
{
    public Requirement minRequirement;
    public Requirement maxRequirement;
    public ActionTriggers actionTriggers;
    public float timeBeforePlayerCanClose;
    public int numberOfTimesAnimationCanLoop;
    public TutorialMainCategory[] tutorialMainCategoryList;
}

public partial class DynamicTutorialSetupBalanceValues
{
    public ResourcePriority[] resourcePriorityList;
    public DynamicTutorialBalanceValues[] balanceValues;
    public int maxTutorialsPerGameDay;
    public int maxFailsafeTutorialsPerGameDay;
    public int amountOfTimeLeftToCheck;
    public int failsafeTimerSeconds;
}

public partial class EmojiBalanceData : VersionedData<EmojiBalanceValues>;

public partial class EmojiBalanceValues
{
    public bool hidden;
}

public partial record struct EntityQuery
{
    public QueryType queryType;
    public object? entityIdQuery;

    public EntityQuery(QueryType queryType, object? entityIdQuery)
    {
        this.queryType = queryType;
        this.entityIdQuery = entityIdQuery;
    }
}

public partial class EqualityStateRequirementData
{
    public EqualityRequirementType type;
    public string[] any;
}

public partial class EventBalanceData : VersionedData<EventBalanceValues>;

public partial class EventBalanceValues
{
    public SerializableDictionary<string, TemplateId> templateOverrides;
    public int startDateUtcSeconds;
    public int endDateUtcSeconds;
    public int repeatInSeconds;
    public bool disabled;
}

public partial record struct ExpectedMissionResultInfo
{
    public float expectedSuccessChance;
    public bool survivorDiesOnFail;
    public MissionSuccessRewardType expectedSuccessResult;
    public MissionFailRewardType expectedFailResult;
}

public partial record struct GameOverConfigBalanceValues
{
    public int experienceForKilledUnit;
    public int experienceForFirstTimeNightSurvived;
    public float survivedDaysMultiplier;
    public ResourcesGameOverConfig resourcesModifier;
}

public partial class GameTimeBalanceData : VersionedData<GameTimeBalanceValues>;

public partial class GameTimeBalanceValues
{
    public int maxSecondsPerDay;
    public float timeScale;
}

public partial class GroundTypeBalanceData : VersionedData<GroundTypeBalanceValues>;

public partial class GroundTypeBalanceValues;

public partial class IconsBalanceData : VersionedData<IconsBalanceValues>;

public partial class IconsBalanceValues;

public partial record struct InputBalanceValues
{
    public float inputToleranceInInches;
}

public partial class LimitedEventConfig
{
    public long startDateUtcSeconds;
    public long endDateUtcSeconds;
    public BackendPopupConfig eventStartPopup;
}

public partial class LocalNotificationBalanceValues
{
    public LocalNotificationTriggers trigger;
    public LocalNotificationText title;
    public LocalNotificationText body;
}

public partial class LocalNotificationsBalanceData : VersionedData
{
    public LocalNotificationsBalanceValues balanceValues;
}

public partial class LocalNotificationsBalanceValues
{
    public LocalNotificationBalanceValues[] localNotifications;
}

public partial class LocalNotificationText
{
    public string text;
    public string[] parameters;
}

public partial class MissionBalanceData : VersionedData
{
    public MissionBalanceValues balanceValues;
}

public partial class MissionBalanceValues
{
    public Meta meta;

    public partial class Meta
    {
        public MissionType missionType;
        public int durationSeconds;
        public bool endOfDayFinish;
        public int availableForDays;
        public int availableForSeconds;
        public List<TemplateId> rewardLootIds;
        public List<TemplateId> smallFailRewardLootIds;
        public List<TemplateId> mediumFailRewardLootIds;
        public TemplateId bonusRewardId;
        public float bonusRewardChance;
        public float experienceGain;
        public Costs costsBase;
    }
}

public partial record struct MissionChanceBalanceValues
{
    public float upToChance;
    public bool survivorDiesOnFail;
    public MissionFailRewardType failRewardType;
    public MissionSuccessRewardType successRewardType;
}

public partial record struct MissionChancesBalanceValues
{
    public MissionChanceBalanceValues[] missionChances;
    public float missionAlwaysSucceedsThreshold;

    public readonly MissionChanceBalanceValues Max => missionChances[^1];

    public readonly MissionChanceBalanceValues Get(float missionChance)
    {
        foreach (var row in missionChances)
            if (row.upToChance >= missionChance)
                return row;
        return Max;
    }
}

public partial class MissionDifficultyBalanceData : VersionedData
{
    public MissionDifficultyBalanceValues values;
}

public partial class MissionDifficultyBalanceValues
{
    public MissionDifficultyType type;
    public float successChanceBase;
    public float successChanceFirstSurvivor;
    public float successChanceSecondSurvivor;
    public float experienceGainMultiplier;
    public float firstSurvivorLevelBonusChance;
    public float secondSurvivorLevelBonusChance;
    public float intelligenceStatBonusChance;
    public Costs costsAddition;
}

public partial class MissionPerDayBalanceValues
{
    public TemplateId mission;
    public TemplateId difficulty;
}

public partial class MissionsBalanceValues
{
    public List<MissionBalanceData> missions;
}

public partial class MissionsDifficultyBalanceValues
{
    public List<MissionDifficultyBalanceData> difficulty;
}

public partial class MissionSlotLevelSetup
{
    public int minLevel;
    public int maxLevel;
    public TemplateId missionSlotTemplateId;
}

public partial class MissionSlotRerollConfig
{
    public int requiredMainBuildingLevel;
    public bool active;
    public int intervalUtcSeconds;
    public Costs rerollCosts;
}

public partial class MissionSlotSetup
{
    public MissionSlotLevelSetup[] levelSetups;
}

public partial class MissionSlotsSetupBalanceData : VersionedData<MissionSlotsSetupBalanceValues>;

public partial class MissionSlotsSetupBalanceValues
{
    public TemplateId[] slotTemplateIds;
}

public partial record struct MissionSpeedUpBalanceValues
{
    public bool enabled;
    public int speedUpDailyCap;
    public float speedUpPercent;
    public int maxSpeedUpDurationSeconds;
    public int minSpeedUpDurationSeconds;
    public int rechargeDurationGameTimeSeconds;
}

public partial class MissionsPerDayBalanceData : VersionedData
{
    public List<MissionPerDayBalanceValues> missionsPerDay;
}

public partial class MissionsPerSlot
{
    public TemplateId mission;
    public TemplateId difficulty;
    public int weight;
}

public partial class MissionsPerSlotBalanceData : VersionedData<MissionsPerSlotBalanceValues>;

public partial class MissionsPerSlotBalanceValues
{
    public MissionsPerSlot[] missionsPerSlot;
}

public partial class MissionsSlotSetupBalanceData : VersionedData<MissionsSlotSetupBalanceValues>;

public partial class MissionsSlotSetupBalanceValues
{
    public MissionSlotSetup slotSetup;
    public Requirement requirement;
    public MissionSlotRerollConfig[] rerollConfig;
}

public partial class NonEqualityStateRequirementData : EqualityStateRequirementData;

public partial class NumberRangeWithIdentifierStateRequirementData : StateRequirementData
{
    public string identifier;
}

public partial class PatternsBalanceData : VersionedData<PatternsBalanceValues>;

public partial class PatternsBalanceValues;

public partial class PlayerPortraitBalanceData : VersionedData<PlayerPortraitBalanceValues>;

public partial class PlayerPortraitBalanceValues
{
    public bool hidden;
    public string hint;
    public RarityType rarity;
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

public partial class ResourcePriority
{
    public int priority;
    public ResourceType resource;
}

public partial record struct ResourcesGameOverConfig
{
    public float ammoMaxStoragePercentage;
    public float foodMaxStoragePercentage;
    public float stoneMaxStoragePercentage;
    public float woodMaxStoragePercentage;
}

public partial class RewardBagEmojiContentBalanceData : VersionedData<RewardBagEmojiContentBalanceValues>;

public partial class RewardBagEmojiContentBalanceValues
{
    public TemplateId fallbackBagTemplateId;
    public RewardBagEmojiContentLootBag[] lootBags;
}

public partial class RewardBagEmojiContentLootBag
{
    public TemplateId id;
    public int weight;
}

public partial class RewardBagPlayerPortraitContentBalanceData
    : VersionedData<RewardBagPlayerPortraitContentBalanceValues>;

public partial class RewardBagPlayerPortraitContentBalanceValues
{
    public TemplateId fallbackBagTemplateId;
    public RewardBagPlayerPortraitContentLootBag[] lootBags;
}

public partial class RewardBagPlayerPortraitContentLootBag
{
    public TemplateId id;
    public int weight;
}

public partial class StateRequirementData
{
    public RequirementType type;
    public int min;
    public int max;
}

public partial class StateRequirementsData
{
    public StateRequirementData[] requirements;
    public EqualityStateRequirementData[] equalityRequirements;
    public NonEqualityStateRequirementData[] nonEqualityRequirements;
    public NumberRangeWithIdentifierStateRequirementData[] identifierRequirements;
}

public partial class SubVillage
{
    public string villageMappingId;
    public Requirement requirement;
    public TemplateId villageTemplateId;
    public int maxRoamingUnits;
}

public partial class SubVillageBalanceData : VersionedData
{
    public SubVillageBalanceValues balanceValues;
}

public partial class SubVillageBalanceValues
{
    public bool enabled;
    public bool startInSubVillageEnabled;
    public SubVillage[] subVillages;
}

public partial record struct TimeBalanceValues
{
    public TimeSkipCostsBalanceValues[] skipCosts;
    public int adTimeSkipAmountInSeconds;
    public TimeSkipBehaviours timeSkipBehaviour;
    public TimeSkipByEnergyBalanceValues energyBalanceValues;
}

public partial class TriggerPhaseData
{
    public StateRequirementsData requirement;
    public int phaseLength;
    public NotFulfilledBehavior notFulfilledBehavior;
}

public partial class TriggerPhasesData
{
    public TriggerPhaseData[] triggerPhases;
}

public partial class TutorialBalanceData : VersionedData
{
    public TutorialBalanceValues balanceValues;
}

public partial class TutorialBalanceValues
{
    public DynamicTutorialSetupBalanceValues dynamicTutorialSetup;
}

public partial class TutorialMainCategory
{
    public DynamicTutorialMainCategory tutorialMainCategory;
    public int priority;
    public TutorialSubCategory[] tutorialSubCategoryList;
}

public partial class TutorialSubCategory
{
    public int priority;
    public DynamicTutorialSubCategory subCategory;

    public override string ToString() => subCategory.ToString();
}

public partial record struct UIQuery
{
    public string id;
    public QueryType queryType;
    public object? entityQuery;
    public IdentifierType identifierType;

    public UIQuery(string id, QueryType queryType, object? entityQuery, IdentifierType identifierType)
    {
        this.id = id;
        this.queryType = queryType;
        this.entityQuery = entityQuery;
        this.identifierType = identifierType;
    }
}

public partial record struct VideoCategoryBalanceValues
{
    public string categoryId;
    public VideoInfoBalanceValues[] videoInfos;
}

public partial record struct VideoInfoBalanceValues
{
    public string videoId;
    public string videoTitle;
}

public partial class VillageWorkersUnlockBalanceData : VersionedData<VillageWorkersUnlockBalanceValues>;

public partial class VillageWorkersUnlockBalanceValues
{
    public int requiredWorkers;
    public TemplateId rewardBagTemplateId;
}
