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

/// <summary>
/// Of these, the server knows the player's level, the day, the date, gold, gems and the number of workers. A
/// requirement of another type is never met.
/// </summary>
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

/// <summary>Hints that may follow something that the player does.</summary>
public partial class DynamicTutorialBalanceValues
{
    /// <summary>Only its <c>day</c> counts: the first on which these hints appear, counted from 0.</summary>
    public Requirement minRequirement;

    /// <summary>Only its <c>day</c> counts: the last on which these hints appear, counted from 0.</summary>
    public Requirement maxRequirement;

    /// <summary>The hints can follow each of these.</summary>
    public ActionTriggers actionTriggers;

    /// <summary>In real seconds. Parts of a second are dropped.</summary>
    public float timeBeforePlayerCanClose;

    /// <summary>Has no effect.</summary>
    public int numberOfTimesAnimationCanLoop;

    /// <summary>The first of which all conditions hold is shown.</summary>
    public TutorialMainCategory[] tutorialMainCategoryList;
}

public partial class DynamicTutorialSetupBalanceValues
{
    /// <summary>What the player is told to gather, most urgent first.</summary>
    public ResourcePriority[] resourcePriorityList;
    public DynamicTutorialBalanceValues[] balanceValues;

    /// <summary>For hints that follow an action.</summary>
    public int maxTutorialsPerGameDay;

    /// <summary>For hints that come by themselves after <c>failsafeTimerSeconds</c>.</summary>
    public int maxFailsafeTutorialsPerGameDay;

    /// <summary>The game seconds before the evening until which there is time left of the day.</summary>
    public int amountOfTimeLeftToCheck;

    /// <summary>In real seconds. New work starts the count again.</summary>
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

/// <summary>Nothing reads this record.</summary>
public partial class EqualityStateRequirementData
{
    public EqualityRequirementType type;
    public string[] any;
}

public partial class NonEqualityStateRequirementData : EqualityStateRequirementData;

/// <summary>Nothing reads this record.</summary>
public partial class NumberRangeWithIdentifierStateRequirementData : StateRequirementData
{
    public string identifier;
}

/// <summary>The player's value must lie between <c>min</c> and <c>max</c>, or be one of them.</summary>
public partial class StateRequirementData
{
    public RequirementType type;
    public int min;
    public int max;
}

public partial class StateRequirementsData
{
    public StateRequirementData[] requirements;

    /// <summary>Has no effect.</summary>
    public EqualityStateRequirementData[] equalityRequirements;

    /// <summary>Has no effect.</summary>
    public NonEqualityStateRequirementData[] nonEqualityRequirements;

    /// <summary>Has no effect.</summary>
    public NumberRangeWithIdentifierStateRequirementData[] identifierRequirements;
}

public partial class TriggerPhaseData
{
    public StateRequirementsData requirement;

    /// <summary>Has no effect.</summary>
    public int phaseLength;

    /// <summary>Has no effect.</summary>
    public NotFulfilledBehavior notFulfilledBehavior;
}

public partial class TriggerPhasesData
{
    /// <summary>All must be met at the same time.</summary>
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

    /// <summary>Has no effect: the order of the list counts.</summary>
    public int priority;
    public TutorialSubCategory[] tutorialSubCategoryList;
}

public partial class TutorialSubCategory
{
    /// <summary>Has no effect: the order of the list counts.</summary>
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
