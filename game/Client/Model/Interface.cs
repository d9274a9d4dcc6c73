/*
 * Names the fixed choices that the client shares, such as shop categories, social systems,
 * tutorial steps and UI states; the types hold no logic. Each member has its number written out,
 * so its line can move without changing its value, while a changed number would alter the meaning
 * of any value already stored as a number.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// An unset field reads as DailyOffer. The numbers differ from those of ShopMenuCategoryItemType,
/// where LootCases is 3 while LootCase is 1 here, so a cast between the two picks the wrong entry.
/// </summary>
public enum ConfirmPurchaseItemType
{
    DailyOffer = 0,
    LootCase = 1,
    Mercenary = 2,
    GoldPackage = 3,
    Promotion = 4,
    Shield = 5,
}

public enum DiffType
{
    None = 0,
    New = 1,
    Removed = 2,
    Increase = 3,
    Decrease = 4,
}

/// <summary>
/// Each member but None is one bit, so they combine: DontAllowSelect with DontAllowDeselect is 1 +
/// 4 = 5. A further member needs 8, since 3 already means 1 and 2 together.
/// </summary>
[Flags]
public enum FocusType
{
    None = 0,
    DontAllowSelect = 1,
    BlockOtherInput = 2,
    DontAllowDeselect = 4,
}

public enum IndicatorType
{
    None = 0,
    HousingBuilding = 1,
    DefenseBuilding = 2,
    DecorationBuilding = 3,
    Mission = 4,
}

public enum LeaderboardDataResponseType
{
    Default = 0,
    InvalidShortCode = 1,
    NotSocial = 2,
}

/// <summary>
/// Holds failures only. Zero is RefreshReceiptFailed, so a default value reads as a failure and
/// success has to be told in another way.
/// </summary>
public enum PurchaseValidationFailureReasonType
{
    RefreshReceiptFailed = 0,
    IntroductoryPricingIsNotAvailableAnymore = 1,
}

public enum ShopMenuCategoryItemType
{
    None = 0,
    Buildings = 1,
    Sale = 2,
    LootCases = 3,
    Mercenaries = 4,
    Treasure = 5,
    Shields = 6,
    Promotions = 7,
}

/// <summary>
/// Switch is zero, so a new AccountOffer carries Switch until its field is set.
/// </summary>
public enum SocialSwitchAction
{
    Switch = 0,
    Disconnect = 1,
    Cancel = 2,
}

/// <summary>
/// NULL is zero and thus what an AccountOffer holds until a system is assigned.
/// </summary>
public enum SocialSystemIds
{
    NULL = 0,
    FB = 1,
    AM = 2,
    GC = 3,
    GY = 4,
    GP = 5,
    TW = 6,
    DI = 7,
    AP = 8,
}

/// <summary>
/// There is no empty member, so an unset field reads as FinishQuest. The numbers run from 0 to 31
/// without a gap; the next free one is 32.
/// </summary>
public enum StateGroupType
{
    FinishQuest = 0,
    FinishMission = 1,
    StartMission = 2,
    RushMission = 3,
    SpeedUpMission = 4,
    StartNight = 5,
    WinNight = 6,
    SelectableBuilding = 7,
    UpgradeBuilding = 8,
    FinishConstruction = 9,
    RushConstruction = 10,
    RushUpgrade = 11,
    BuyVillageWorker = 12,
    FinishUpgrade = 13,
    BuildingShopItem = 14,
    SurvivorInfo = 15,
    SurvivorDetailsInfo = 16,
    SurvivorUpgrade = 17,
    SurvivorRushUpgrade = 18,
    StartSurvivalNight = 19,
    EquipWeapon = 20,
    DismantleWeapon = 21,
    GatherBuilding = 22,
    RushGather = 23,
    FinishGather = 24,
    HarvestBuilding = 25,
    StartQuestTutorial = 26,
    TimeSkipConstruction = 27,
    TimeSkipUpgradeBuilding = 28,
    TimeSkipGatherBuilding = 29,
    TimeSkipMission = 30,
    TimeSkipToNight = 31,
}

public enum SurvivorDetailsSortingType
{
    None = 0,
    PowerRating = 1,
    SurvivorId = 2,
    SurvivorClass = 3,
    SurvivorLevel = 4,
    SurvivorRarity = 5,
    SurvivorCard = 6,
    SurvivorCraftingStat = 7,
    SurvivorEyesightStat = 8,
    SurvivorFoodStat = 9,
    SurvivorIntelligenceStat = 10,
    SurvivorMoraleStat = 11,
    SurvivorSpeedStat = 12,
    SurvivorWeaponsStat = 13,
}

/// <summary>
/// Shares names with StateGroupType but not numbers: UpgradeBuilding is 3 here and 8 there, so a
/// conversion has to go by name and not by cast.
/// </summary>
public enum TransitionType
{
    RushBuilding = 0,
    FinishConstruction = 1,
    SelectableBuilding = 2,
    UpgradeBuilding = 3,
}

public enum TutorialStep
{
    RevuIntroductionSequence = 0,
    SwipeSurvivor = 1,
    KillFirstWave = 2,
    TriggerSecondWave = 3,
    SecondWaveSequence = 4,
    SwipeSurvivorBack = 5,
    ExplainFOWSequence = 6,
    KillSecondWave = 7,
    KilledSecondWaveSequence = 8,
    TriggerThirdWave = 9,
    SwipeSurvivorToTower = 10,
    KillThirdWave = 11,
    TriggerFourthWave = 12,
    FourthWaveSequence = 13,
    KillFourthWave = 14,
    FinishFirstNight = 15,
}

/// <summary>
/// An unset field reads as HUDDay. UIType has a similar HudDay with the value 14, so the two types
/// cannot be cast into each other. The next free number is 47.
/// </summary>
public enum UIStateType
{
    HUDDay = 0,
    AssignedBuilder = 1,
    ChooseConstructionPosition = 2,
    MissionMenu = 3,
    AssignMissionSurvivor = 4,
    AssignedMissionSurvivor = 5,
    AssignBuilder = 6,
    RushBuildingMenu = 7,
    CompleteMission = 8,
    NewSurvivor = 9,
    QuestMenu = 10,
    RushMissionMenu = 11,
    CampaignNightMenu = 12,
    NightPreparation = 13,
    HUDNight = 14,
    NightResult = 15,
    LootCaseMenu = 16,
    NightFinished = 17,
    PromotionUI = 18,
    ApplicationQuitUI = 19,
    SocialConnectUI = 20,
    NotificationPopup = 21,
    SelectedBuilding = 22,
    UpgradeBuildingMenu = 23,
    BuyVillageWorkerPopUp = 24,
    SurvivorSelected = 25,
    SurvivorInfoMenu = 26,
    BuyAmmoForNight = 27,
    LeaderboardUI = 28,
    PlayerProfileUI = 29,
    ShopMenu = 30,
    ShopMenuHousing = 31,
    ClanChatMenu = 32,
    SurvivorDetailsUI = 33,
    SurvivalNightMenu = 34,
    SelectedWeapon = 35,
    DismantleWeaponMenu = 36,
    SurvivorLevelUp = 37,
    HUDDaySurvivorBar = 38,
    AssignMissionSurvivorSurvivorBar = 39,
    TutorialGuide = 40,
    BuyPopUpUI = 41,
    HamburgerMenu = 42,
    RushSurvivorLevelPopUp = 43,
    SurvivorDetailsItemSelected = 44,
    RaidNightMenu = 45,
    TimeSkipPopup = 46,
}

public enum UIType
{
    None = 0,
    LightRange = 1,
    SurvivorPanel = 2,
    SurvivorAttackRange = 3,
    SurvivorSpot = 4,
    SurvivorSpotRange = 5,
    GatherableResource = 6,
    GatherResource = 7,
    Harvestables = 8,
    Building = 9,
    BuildingUpgrade = 10,
    BuildingPrototype = 11,
    BuildingConstruction = 12,
    Healthbar = 13,
    HudDay = 14,
    HudRaidHideRaidOnEnd = 15,
    HudRaidLeaderboard = 16,
    HudRaidBottomRight = 17,
    UnitPanelBar = 18,
    SurvivorPanelBar = 19,
    SurvivorPanelButton = 20,
    AutoPlayButton = 21,
    ConsumableDelayButton = 22,
    MoveDelayButton = 23,
    ToggleBarButton = 24,
    ConsumableUIContent = 25,
}

/// <summary>
/// None is the default, so a field of this type starts with no validation chosen.
/// </summary>
public enum ValidationState
{
    None = 0,
    ValidateIntroductoryPricingAvailabilityAfterRefreshReceipt = 1,
    ValidateIntroductoryPricingAvailabilityWithLatestStorePayload = 2,
}
