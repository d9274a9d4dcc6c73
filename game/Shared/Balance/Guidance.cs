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

public enum NotFulfilledBehavior
{
    ResetAll = 0,
    ResetSelf = 1,
    Idle = 2,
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

public partial class NonEqualityStateRequirementData : EqualityStateRequirementData;

public partial class NumberRangeWithIdentifierStateRequirementData : StateRequirementData
{
    public string identifier;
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
