/*
 * Models the saved state of a player and of a village, with the settings and results that go with
 * them, nearly all as plain public fields. PlayerConfig and VillageConfig are the two roots, each
 * with its own _id and version. A village names its owner by PlayerId and the player lists village
 * ids, so the two are joined by id and not nested. Survivors are split likewise: the player keeps
 * level, stats and weapon by TemplateId, while the village keeps spot and status by SurvivorId.
 * Times come as UTC seconds, UTC minutes or GameTime, which must not be mixed.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The numbers are written out, so reordering the names doesn't change them; stored data that holds
/// a number would otherwise take on another meaning.
/// </summary>
public enum BuildActionType
{
    Build = 0,
    Upgrade = 1,
    Gather = 2,
    Repair = 3,
}

public enum ClanChatMessageType
{
    LiteralChatMessage = 0,
    EmojiChatMessage = 1,
    ClanNotificationChatMessage = 2,
}

public enum ClanCountryRule
{
    International = 0,
    National = 1,
}

public enum ClanRule
{
    Open = 0,
    InviteOnly = 1,
    Closed = 2,
}

/// <summary>
/// A MailBody with an unset type reads as ClanInvitationMail, because that is 0; there is no
/// separate value for unknown.
/// </summary>
public enum MailBodyTypes
{
    ClanInvitationMail = 0,
    ClanApplicationMail = 1,
    MouldMail = 2,
    LiteralMail = 3,
    LocalizedMail = 4,
    ClanRemovedMail = 5,
    RaidSummaryMail = 6,
    VillageReactionMail = 7,
}

/// <summary>
/// None being 0 makes it the night type of a NightInfo built with the parameterless constructor.
/// </summary>
public enum NightTypes
{
    None = 0,
    Story = 1,
    Challenge = 2,
    Raid = 3,
}

public enum SurvivorStatusType
{
    Available = 0,
    Building = 1,
    Mission = 2,
    Gathering = 3,
    Recovering = 4,
}

public partial class ActiveLimitedChallengeClientConfig
{
    /// <summary>
    /// Minutes, unlike the seconds in ActivePromotionConfig: multiply by 60 before comparing, so
    /// minute 100 is second 6000.
    /// </summary>
    public int startTimeUtcMinutes;
    public int endTimeUtcMinutes;
    public int rewardIndex;
    public TemplateId limitedChallengeTemplateId;
}

public partial class ActivePromotionConfig
{
    public string id;
    public TemplateId templateId;
    public long startUtcSeconds;
    public long endUtcSeconds;
    public TemplateId virtualGoodTemplateId;
    public PromotionRewardType rewardType;
    public int priority;
}

public partial class BuildAction
{
    public BuildActionType actionType;
    public GameTime startTime;
    public GameTime endTime;
    public int remainingSeconds;
    public SurvivorId assignedSurvivorId;
}

public partial class BuildingConfig
{
    public TemplateId templateId;
    public Int2 position;
    public bool locked;
    public bool rotated;
    public bool gatherable;
    public bool repairable;
    public Income gatherIncome;
    /// <summary>
    /// Real time in seconds, while destroyTime and lastProductionTime are GameTime, so subtracting
    /// one from the other needs a conversion first.
    /// </summary>
    public long lastHarvestedRealTimeUtcSeconds;
    public bool permanent;
    public ResourceConfig storage;
    public GameTime destroyTime;
    public float experienceGain;
    public GameTime lastProductionTime;
    public Income storedIncome;
    public BuildAction? buildAction;
}

public partial class BuildingsConfig
{
    public int index;
    public Dictionary<BuildingId, BuildingConfig> buildings;
}

public partial class CompetitiveSeasonConfig
{
    public LeagueId leagueId;
    public TemplateId competitiveSeasonTemplateId;
    public CompetitiveSeasonRewardConfig reward;
}

public partial class CompetitiveSeasonRewardConfig
{
    public DailyCompetitiveSeasonReward daily;
}

public partial class CompetitiveSeasonStats
{
    public TrophiesRatingConfig trophiesRating;
    public TemplateId leagueTemplateId;
    public int rank;
    public float rankPercentage;
    public int totalEntries;
}

public partial class CompletedCompetitiveSeasonConfig
{
    public TemplateId competitiveSeasonTemplateId;
    public CompetitiveSeasonStats stats;
}

public partial class ConsumableConfig
{
    public int amount;
    public int upgradeCount;
    public TemplateId templateId;
    public ConsumableSlotId slotId;
}

public partial class ConsumablesConfig
{
    /// <summary>
    /// Linked to slots in both directions: an entry holds a slotId, and a slot holds the
    /// ConsumableClass that is the key here. Moving a consumable means updating both sides.
    /// </summary>
    public Dictionary<ConsumableClass, ConsumableConfig> consumables;
    public Dictionary<ConsumableSlotId, ConsumableSlotConfig> slots;
    public int slotsIndex;
}

public partial class ConsumableSlotConfig
{
    public ConsumableClass consumableClass;
}

public partial class DailyCompetitiveSeasonReward
{
    public int currentWinCount;
    public int lastClaimedUtcSeconds;
}

public partial class DailyLoginConfig
{
    public int numberOfTimesRewarded;
    public long lastClaimedUtcSeconds;
}

public partial class DailyOfferConfig
{
    /// <summary>
    /// Starts as an empty map, so a new object can be read and added to at once, where the map in
    /// BuildingsConfig starts null.
    /// </summary>
    public Dictionary<int, int> lastSlotPurchases = [];
}

public partial class DayConfig
{
    public int number;
    public int dayStartUtcSeconds;
    public int gameTimeOffset;
    public NightInfo? nightInfo;
    public TemplateId weather;
    public TemplateId forecastWeather;
    public TemplateId season;
}

public partial class DefeatResultConfig
{
    public Dictionary<SurvivorId, SurvivorSpotId> survivorPositions;
    public SurvivorId[] lostSurvivors;
    public BuildingId[] lostBuildings;
    public int killGoalLootLevel;
    /// <summary>
    /// Kept beside killGoalLootLevel, so the change can be worked out from this object alone: 3
    /// before and 5 now is a gain of 2.
    /// </summary>
    public int previousKillGoalLootLevel;
    public int killedUnits;
    public int totalKilledUnits;
    public int previousTotalKilledUnits;
    public int totalKilledUnitsExperience;
    public int firstNightExperience;
    public int survivedDays;
    public float survivedDaysMultiplier;
    public float playerExperience;
    public float powerRating;
    public Dictionary<ConsumableClass, int> usedConsumables;
    public string[] assignedSurvivors;
}

public partial class EmojisConfig
{
    public List<TemplateId> unlocked;
}

public partial class EnvironmentConfig
{
    public Int2 size;
    public TemplateId villageTemplateId;
    public Int2 buildableOffset;
    public Int2 buildableSize;
}

public partial class ExperienceBoostConfig
{
    public List<TemplateId> experienceBoostTemplateIds;
}

public partial class GameOverConfig
{
    public int totalKilledUnits;
    public int totalKilledUnitsExperience;
    public int firstNightExperience;
}

public partial class GameTimeConfig
{
    public float factor;
    public int offset;
}

public partial class ParleyRewardConfig
{
    public string name;
    public string description;
    public string winningMessage;
    public string rewardCode;
    public string rewardUrl;
    public string rewardImageUrl;
    public bool isCollected;
}

public partial class LimitedChallengeClientConfig
{
    public int score;
    public LimitedChallengeGoldpassFlag[] collectedRewards;
    public bool hasGoldpassBought;
}

public partial class LocationConfig
{
    public string country;
    public string city;
    public float longitude;
    public float latitude;
}

public partial class LongestStreakConfig
{
    public int runNumber;
    public int day;
}

public partial class MaintenanceConfig
{
    public string type;
    public int warningInUtcSeconds;
    public int startInUtcSeconds;
    public int endInUtcSeconds;
    public string message;
    public bool active;
}

public partial class MembershipConfig
{
    public long membershipStartUtcSeconds;
    public long membershipEndUtcSeconds;
    public long lastRewardsClaimedUtcSeconds;
}

public partial class MissionConfig
{
    public MissionId missionId;
    public TemplateId missionTemplateId;
    public TemplateId difficulty;
    public GameTime availableUntil;
    public GameTime startTime;
    public GameTime endTime;
    public float successChance;
    public string[] rewardLootIds;
    public float experienceGain;
    public SurvivorId[] assignedSurvivorIds;
    public bool isNew;
    /// <summary>
    /// Null is not 0: multiplying by a null float? gives null, so a caller has to pick a fallback
    /// such as 1 first.
    /// </summary>
    public float? foodCostMultiplier;
    public float? durationMultiplier;
}

public partial class MissionsConfig
{
    public int index;
    public Dictionary<MissionId, MissionConfig> missions;
    /// <summary>
    /// A slot is keyed by TemplateId and points at its mission by missionId, the key type of
    /// missions; removing a mission leaves the slot's id behind unless it is cleared as well.
    /// </summary>
    public Dictionary<TemplateId, MissionSlotConfig> slots;
}

public partial class MissionSlotConfig
{
    public MissionId missionId;
    public GameTime lastRolledGameTime;
    public GameTime nextRollGameTime;
    public bool unlocked;
    public Requirement requirement;
}

public partial class NightInfo
{
    public NightId id;
    public UnitModifier unitModifiers;
    public SurvivorModifier survivorModifiers;
    public SpawnModifier spawnModifiers;
    public int powerRating;
    public SurvivorId[] activeSurvivor;
    public int difficultyIndex;
    public PowerRatingRequirementConfig powerRatingRequirement;
    public TemplateId storyTemplateId;
    public int nightIndex;
    public NightTypes nightType;

    /// <summary>
    /// C# supplies no empty constructor once another is declared, so without this one a plain new
    /// NightInfo() or an object initialiser would stop compiling. It leaves references null and
    /// numbers 0.
    /// </summary>
    public NightInfo() { }

    /// <summary>
    /// Sets every field from the parameter of the same name. powerRating, difficultyIndex and
    /// nightIndex are all int, so swapped arguments still compile; named arguments avoid that.
    /// </summary>
    public NightInfo(
        NightId id,
        UnitModifier unitModifiers,
        SurvivorModifier survivorModifiers,
        SpawnModifier spawnModifiers,
        int powerRating,
        SurvivorId[] activeSurvivor,
        int difficultyIndex,
        PowerRatingRequirementConfig powerRatingRequirement,
        TemplateId storyTemplateId,
        int nightIndex,
        NightTypes nightType
    )
    {
        this.id = id;
        this.unitModifiers = unitModifiers;
        this.survivorModifiers = survivorModifiers;
        this.spawnModifiers = spawnModifiers;
        this.powerRating = powerRating;
        // Keeps the caller's array itself, not a copy, so later changes to its elements show up in
        // this night.
        this.activeSurvivor = activeSurvivor;
        this.difficultyIndex = difficultyIndex;
        this.powerRatingRequirement = powerRatingRequirement;
        this.storyTemplateId = storyTemplateId;
        this.nightIndex = nightIndex;
        this.nightType = nightType;
    }
}

public partial class OldSubscriptionConfig
{
    public bool hasOldSubscription;
    public bool declinedSubscriptionSwitch;
}

public partial class PlayerConfig
{
    public string _id;
    public int version;
    public CurrencyConfig currency;
    public LevelConfig level;
    public DailyOfferConfig dailyOffer;
    public PlayerSurvivorsConfig survivor;
    public WeaponsConfig weapon;
    public TemplateId[] knownUnits;
    public LongestStreakConfig longestStreak;
    public bool claimedDisplayName;
    public string userName;
    public string displayName;
    public DailyLoginConfig dailyLogin;
    public DefeatResultConfig? defeatResult;
    public int nightRetryCount;
    public bool areStartSurvivorSet;
    public RaidId[] raidHistory;
    public Dictionary<string, SubscriptionConfig> subscriptions;
    public Dictionary<TemplateId, MembershipConfig> memberships;
    public TrophiesRatingConfig trophiesRating;
    public ExperienceBoostConfig? experienceBoost;
    public PlayerPromotionConfig promotion;
    public CompetitiveSeasonConfig? activeCompetitiveSeason;
    /// <summary>
    /// Separate from activeCompetitiveSeason and also nullable, so a finished season can wait here
    /// while a new one is running.
    /// </summary>
    public CompletedCompetitiveSeasonConfig? pendingCompletedCompetitiveSeason;
    public PortraitConfig portraits;
    public EmojisConfig emojis;
    public PlayerEnergyConfig energy;
    public OldSubscriptionConfig? oldSubscription;
    public ClanId clanId;
    public int creationDate;
    public QuestsConfig quest;
    /// <summary>
    /// Strings, whereas mainVillageId and SubVillageConfig use VillageId; convert before checking
    /// whether one is in the list.
    /// </summary>
    public string[] villageIds;
    public bool limitedTimeSkipsUnlocked;
    public Dictionary<string, SubVillageConfig> subVillages;
    public VillageId mainVillageId;
    public bool AdFreeModeUnlocked;
}

public partial class PlayerProfileCompetitiveSeasonConfig
{
    public LeagueId leagueId;
    public TemplateId competitiveSeasonTemplateId;
    public TemplateId leagueTemplateId;
    public float trophies;
}

public partial class PlayerPromotionConfig
{
    public Dictionary<TemplateId, ActivePromotionConfig> promotions;
}

public partial class PlayerSurvivorConfig
{
    public bool unlocked;
    /// <summary>
    /// Initialisers run before a constructor body, so LevelConfig.Empty lasts only with the
    /// parameterless constructor; the others overwrite it with their argument, even a null one.
    /// </summary>
    public LevelConfig level = LevelConfig.Empty;
    public IntStatValues stats;
    public GameTime knockoutGameTime;
    public WeaponId equippedWeaponId;
    /// <summary>
    /// Neither constructor with parameters sets this, so it keeps its default until the caller
    /// assigns it.
    /// </summary>
    public GameTime recoveryEndTime;

    public PlayerSurvivorConfig() { }

    /// <summary>
    /// Lets a caller give the weapon as the fourth positional argument. It passes GameTime.Zero as
    /// the knockout time, where the longer constructor would fall back to default.
    /// </summary>
    public PlayerSurvivorConfig(bool unlocked, LevelConfig level, IntStatValues stats, WeaponId weaponId)
        : this(unlocked, level, stats, GameTime.Zero, weaponId) { }

    public PlayerSurvivorConfig(
        bool unlocked,
        LevelConfig level,
        IntStatValues stats,
        GameTime knockoutGameTime = default,
        WeaponId equippedWeaponId = default
    )
    {
        this.unlocked = unlocked;
        this.level = level;
        this.stats = stats;
        this.knockoutGameTime = knockoutGameTime;
        this.equippedWeaponId = equippedWeaponId;
    }
}

public partial class PlayerSurvivorsConfig
{
    /// <summary>
    /// One entry per template, so a player can't hold two survivors of the same template here;
    /// VillageSurvivorsConfig, keyed by SurvivorId, can.
    /// </summary>
    public Dictionary<TemplateId, PlayerSurvivorConfig> survivors;
}

public partial class PortraitConfig
{
    public TemplateId selected;
    public List<TemplateId> unlocked;
}

public partial class PowerRatingRequirementConfig
{
    public int powerRatingRequirementMin;
    public int powerRatingRequirementMax;
    public int powerRatingRequirementExpected;
}

public partial class QuestConfig
{
    public QuestId questId;
    public TemplateId currentQuest;
    public QuestBalanceValues questBalanceValues;
    public int currentAmount;
    public int goalAmount;
    /// <summary>
    /// Null means there is no end time. An ordering comparison with null gives false in C#, so now
    /// &gt; endTimeUtcSeconds is never true for such a quest.
    /// </summary>
    public int? endTimeUtcSeconds;
    public string parleyCampaignId;
    public ParleyRewardConfig parleyReward;
}

public partial class QuestsConfig
{
    public int index;
    public Dictionary<QuestId, QuestConfig> quests;
    public Dictionary<TemplateId, QuestSlotConfig> slots;
    public int killCollectFactor;
}

public partial class QuestSlotConfig
{
    public QuestId questId;
    public bool unlocked;
    public Requirement requirement;
    public GameTime lastReRollGameTime;
    public int intervalUtcSeconds;
    public bool isRepeating;
}

public partial class ReplaceSurvivorConfig
{
    public SurvivorId survivorId;
    public TemplateId templateId;
}

public partial record struct SegmentConfig
{
    public string id;
    public string campaignId;
    /// <summary>
    /// A copy of the struct shares this map. Record equality compares it by reference, so two
    /// segments with equal ids but separately built maps are unequal.
    /// </summary>
    public Dictionary<TemplateId, TemplateId>? templateOverrides;

    /// <summary>
    /// Builds a new value on each read, yet two of them are equal, since the strings match and both
    /// maps are null. A default SegmentConfig has null ids and so isn't equal to None.
    /// </summary>
    public static SegmentConfig None => new() { id = "none", campaignId = "none" };
}

public partial class StartSurvivorConfig
{
    public SurvivorId survivorId;
    public IntStatValues survivorStats;
    public LevelConfig survivorLevel;
    public bool isStartSelectionSurvivor;
}

public partial class StoryProgressConfig
{
    public TemplateId nightTemplateId;
    public bool[] difficulties;
}

public partial class SubscriptionConfig
{
    public long subscriptionStartUtcSeconds;
    public long subscriptionEndUtcSeconds;
    public TemplateId rewardId;
}

public partial class SubVillageConfig
{
    public VillageId villageId;
}

public partial class TrainedUnitConfig
{
    public int availableCount;
    public TemplateId unitTemplateId;
}

public partial class TrainingUnitConfig
{
    public TemplateId unitTemplateId;
    public int amount;
    public SubUnitTypes subUnitType;
    public int supplyRating;
}

public partial class TrainingUnitsConfig
{
    public TrainingUnitConfig[] queue;
    /// <summary>
    /// One start time serves the whole queue, so the start of a later entry has to be worked out
    /// from those before it.
    /// </summary>
    public GameTime productionStartGameTime;
}

public partial class TrophiesRatingConfig
{
    public float trophies;
    public float powerRating;
    public float activityBonus;
    public float pvpBonus;
}

public partial class UnitConfig
{
    /// <summary>
    /// Keyed by sub-unit type, so it holds one trained unit template per type; a different template
    /// for the same type replaces the entry and its count.
    /// </summary>
    public Dictionary<SubUnitTypes, TrainedUnitConfig> trainedUnits;
    public TrainingUnitsConfig trainingQueue;
    public UpgradeUnitsConfig upgrade;
}

public partial class UpgradeUnitConfig
{
    public TemplateId currentUnitTemplateId;
    public SubUnitTypes subUnitType;
}

public partial class UpgradeUnitsConfig
{
    public UpgradeUnitConfig[] queue;
    public GameTime upgradeStartGameTime;
}

public partial class VillageConfig
{
    public string _id;
    public int version;
    public PlayerId ownerPlayerId;
    /// <summary>
    /// Read by GetOwnerPlayerId only when ownerPlayerId is empty, so fill it before clearing the
    /// owner, or the last owner can't be told.
    /// </summary>
    public PlayerId perishedOwnerPlayerId;
    public EnvironmentConfig environment;
    public DayConfig? day;
    public TemplateId days;
    public BuildingsConfig building;
    public VillageSurvivorsConfig survivor;
    public ConsumablesConfig consumable;
    public ResourceConfig resource;
    public MissionsConfig mission;
    public RaidId pendingRaidId;
    public VillageWorkerConfig workers;
    public UnitConfig units;
    public VillageShieldConfig shield;
    public GameTimeConfig gameTimeConfig;
    public bool needsRepair;

    /// <summary>
    /// Computed on each read, so there is no flag to keep in step: clearing ownerPlayerId makes the
    /// village perished and setting it undoes that. PublicVillageInfo.isPerished is a stored flag
    /// and doesn't follow by itself.
    /// </summary>
    public bool IsPerished => ownerPlayerId.IsEmpty();

    /// <summary>For a perished village, its last owner.</summary>
    public PlayerId GetOwnerPlayerId() => IsPerished ? perishedOwnerPlayerId : ownerPlayerId;
}

public partial class VillageSurvivorConfig
{
    public TemplateId templateId;
    public SurvivorSpotId stationedInSpotId;
    public SurvivorStatusType status;
}

public partial class VillageSurvivorsConfig
{
    public int index;
    public Dictionary<SurvivorId, VillageSurvivorConfig> survivors;
}

public partial class VillageWorkerConfig
{
    public int maxWorkers;
}

public partial class WeaponsConfig
{
    public int index;
    /// <summary>
    /// The keys have the type of PlayerSurvivorConfig.equippedWeaponId, so taking a weapon out
    /// means clearing it from the survivor that carries it.
    /// </summary>
    public Dictionary<WeaponId, WeaponConfig> weapons;
}

public partial class PlayerEnergyConfig
{
    public EnergyConfig timeSkip;
    public EnergyConfig missionSpeedUp;
}

public partial class VillageShieldConfig
{
    public long shieldEndUtcSeconds;
    public int attacksConducted;
    public long villageGuardEndUtcSeconds;
    /// <summary>
    /// One entry per shield template, so a second purchase of the same template overwrites the
    /// earlier time.
    /// </summary>
    public Dictionary<TemplateId, BoughShieldConfig> boughtShields;
}

public partial class ClanBanner
{
    public TemplateId pattern1;
    public TemplateId pattern2;
    public TemplateId backgroundColor;
    public TemplateId pattern1Color;
    public TemplateId pattern2Color;
    public TemplateId iconColor;
    public TemplateId icon;
}

public partial class ClanProjectContributionDetails
{
    public int contributedAmmo;
    public int contributedFood;
    public int contributedWood;
    public int contributedStone;
    public int contributedGold;
    public int contributedGems;
    public int contributedWeaponParts;
    public int killedZombies;
    public int playedNights;
    public int contributionScore;
}

public partial class RaidReplayData
{
    public bool successful;
    public SurvivorId[] killedSurvivorIds;
    /// <summary>
    /// TemplateId values, against the SurvivorId values in killedSurvivorIds; the two arrays are
    /// separate, so don't assume equal length or order.
    /// </summary>
    public TemplateId[] killedSurvivors;
    public Dictionary<SubUnitTypes, int> lostUnits;
    public Dictionary<SubUnitTypes, SpawnedUnit> spawnedUnits;
    public Dictionary<BuildingId, float> damagedOrDestroyedBuildings;
    /// <summary>
    /// Counted in ticks, so it can't be compared directly with the fields in seconds.
    /// </summary>
    public long raidDurationTicks;
}

public partial class ClanChatMessageContent
{
    /// <summary>
    /// Decides how to read the rest: message, templateId and notification sit side by side for the
    /// kinds in ClanChatMessageType, and 0 means a literal message.
    /// </summary>
    public ClanChatMessageType type;
    public string message;
    public string templateId;
    public ClanChatNotification notification;
}

public partial class EnergyConfig
{
    public long rechargeStartTime;
    public int amount;
    public GameTime resetGameTime;
}

public partial class BoughShieldConfig
{
    public long lastTimePurchasedUtcSeconds;
}
