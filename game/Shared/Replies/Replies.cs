/*
 * Defines the data that server replies carry, along with the enums and small types they share. The
 * reply classes implement IServerResponse, some of them through RewardResponse, which adds a list
 * of rewards. Systems elsewhere read them from the value of a command and copy the fields into
 * game state. Almost everything here is a plain public field without checks, so null arrays and
 * default values reach the reader as they are. The few computed members, LootsDeprecated and
 * CurrencyGranted, are worked out again on each read.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// None is zero, so a target type that was never set reads as None and not as Player.
/// </summary>
public enum BonusDocumentTargetType
{
    None = 0,
    Player = 1,
    Clan = 2,
}

public enum BonusIdentificationType
{
    None = 0,
    ClanProject = 1,
}

/// <summary>
/// Zero means Resource here, and None is 6. An item whose group was never set therefore reads as a
/// resource, so None has to be assigned explicitly.
/// </summary>
public enum RewardBagItemGroup
{
    Resource = 0,
    Blueprint = 1,
    Consumable = 2,
    Weapon = 3,
    Currency = 4,
    Survivor = 5,
    None = 6,
    Portrait = 7,
    TimeSkipCharge = 8,
    VillageWorker = 9,
    Emoji = 10,
    VillageShield = 11,
}

/// <summary>
/// An unset value reads as NotRunning, since that is zero.
/// </summary>
public enum SubscriptionEventType
{
    NotRunning = 0,
    Started = 1,
    StillRunning = 2,
    Refreshed = 3,
    Ended = 4,
}

/// <summary>
/// An unset value reads as Current, so a missing type cannot be told from the current village.
/// </summary>
public enum VillageType
{
    Current = 0,
    Record = 1,
    PreviousCompetitiveSeason = 2,
}

public partial class RewardData
{
    public string id;
    public string rewardId;
    /// <summary>
    /// One reward can hold several bags; LootsDeprecated makes one entry out of each.
    /// </summary>
    public RewardBag[] rewardBags;
    public bool isAdReward;
    /// <summary>
    /// Null means that no tier was given, which is different from tier 0.
    /// </summary>
    public int? rewardTier;
}

public partial class RewardBag
{
    public RewardBagItemId itemId;
    public RarityType quality;
    public int amount;
    public string[] ids;
}

public partial class RewardBagItemId
{
    public RewardBagItemGroup group;
    /// <summary>
    /// A plain number, so the compiler does not check it against the group beside it.
    /// </summary>
    public int type;
    public string templateId;
    public IntStatValues survivorStats;
    public bool isNewSurvivor;
    public LevelConfig survivorLevel;
    public bool isStartSelectionSurvivor;
    public string defaultWeaponId;
}

public partial class RewardLoot
{
    public string id;
    public RewardBag bag;
    public bool adReward;

    /// <summary>
    /// Declaring the constructor below removes the implicit empty one, so this keeps creation
    /// without arguments possible.
    /// </summary>
    public RewardLoot() { }

    public RewardLoot(string id, RewardBag bag, bool adReward)
    {
        this.id = id;
        // Keeps a reference, not a copy. When LootsDeprecated builds the entry, a change to the
        // bag's amount shows in the RewardData as well.
        this.bag = bag;
        this.adReward = adReward;
    }
}

public partial record struct MissionResult
{
    /// <summary>
    /// As a struct, the result is never null and can be read without a check. One that was never
    /// filled in has false here, so the mission systems treat it as failed.
    /// </summary>
    public bool successful;
    public MissionResultConfig resultConfig;
}

public partial record struct MissionResultConfig
{
    public float upToChance;
    public bool survivorDiesOnFail;
    /// <summary>
    /// Copied to the mission by the system that flags failures, and not read there when the mission
    /// succeeded.
    /// </summary>
    public MissionFailRewardType failRewardType;
    public MissionSuccessRewardType sucessRewardType;
}

public partial class ClanLeaderboardConfig
{
    public ClanId clanId;
    public int rank;
}

public partial class SingleBonusInformation
{
    /// <summary>
    /// Together with the next two fields this is the flat form of one entry in the nested bonuses
    /// dictionary: outer key, inner key and value.
    /// </summary>
    public BonusIdentificationType bonusIdentificationType;
    public string bonusIdentificationId;
    public TemplateId bonusTemplateId;
}

public partial class AnalyticsDetails
{
    public int totalDurationSeconds;
    public bool voteSkipped;
    public bool rushed;
}

public partial class BonusConfig
{
    public string bonusTargetId;
    /// <summary>
    /// Has the same shape as in BonusAddedMessage. The target type is missing because
    /// CurrentActiveBonusesResponse uses it as the key.
    /// </summary>
    public Dictionary<BonusIdentificationType, Dictionary<string, TemplateId>> bonuses;
}

public partial class RewardResponse : IServerResponse
{
    /// <summary>
    /// Must be set before LootsDeprecated is read: a null array, or a reward with null bags, makes
    /// that property throw. A reward with 2 bags and one with 1 give 3 entries, while a reward with
    /// an empty array gives none. The reward's rewardId and tier are not carried over.
    /// </summary>
    public RewardData[] loots;

    /// <summary>Every bag by itself, with the id of its reward.</summary>
    public RewardLoot[] LootsDeprecated =>
        [.. loots.SelectMany(loot => loot.rewardBags, (loot, bag) => new RewardLoot(loot.id, bag, loot.isAdReward))];
}

public partial class LoadPlayerResponse : IServerResponse
{
    /// <summary>
    /// Used by two systems, one filling the meta context and one creating the load command, and
    /// neither checks it for null.
    /// </summary>
    public PlayerConfig player;
}

public partial class LoadVillageResponse : IServerResponse
{
    /// <summary>
    /// Its owner decides which earlier villages lose their config before this one is stored, so it
    /// must not be null.
    /// </summary>
    public VillageConfig village;
    /// <summary>
    /// May be null, in contrast to the similar array in RequestVillageResponse, which is not marked
    /// as nullable.
    /// </summary>
    public StrangerSurvivorConfig[]? survivorsConfig;
}

public partial class RequestVillageResponse : IServerResponse
{
    public VillageConfig village;
    public VillageType type;
    public StrangerSurvivorConfig[] strangerSurvivorConfigs;
    public bool loadedPlayerLikedVillage;
}

public partial class NewActiveVillageResponse : IServerResponse
{
    public VillageId villageId;
}

public partial class UnlockSubVillageResponse : IServerResponse
{
    public VillageId subVillageId;
    public string villageMappingId;
}

public partial class ResetVillageResponse : IServerResponse
{
    public bool needsRepair;
}

public partial class RepairVillageResponse : IServerResponse
{
    /// <summary>
    /// An int, while the harvest and shield times are long; sums that mix the two are widened to
    /// long.
    /// </summary>
    public int dayStartUtcSeconds;
    public int gameTimeOffset;
}

public partial class CheckpointResetResponse : IServerResponse
{
    public int resetDayNumber;
}

public partial class GameTimeOffsetResponse : IServerResponse
{
    public float factor;
    public int offset;
}

public partial class SocialConnectSuccessResponse : IServerResponse
{
    public bool UserSwitch;
    public string PlayerName;
    public int PlayerLevel;
    /// <summary>
    /// This is a plain string, not the PlayerId type. In expressions within this class the name
    /// means the field, so the type has to be qualified there.
    /// </summary>
    public string PlayerId;
    public bool TutorialFinished;
}

public partial class ClaimPlayerDisplayNameResponse : IServerResponse
{
    public string displayName;
}

public partial class ClaimPlayerLevelRewardResponse : RewardResponse
{
    /// <summary>
    /// Comes on top of the inherited loots, so a single reply brings both the level and its
    /// rewards.
    /// </summary>
    public int level;
}

public partial class GetPlayerProfileResponse : IServerResponse
{
    public LeaderboardUserData publicPlayerInfo;
    public string activeVillageId;
    /// <summary>
    /// This and the next two fields share one type, so only their names keep the current, previous
    /// and best runs apart.
    /// </summary>
    public PlayerProfileCompetitiveSeasonConfig currentCompetitiveSeasonRun;
    public PlayerProfileCompetitiveSeasonConfig previousCompetitiveSeasonRun;
    public PlayerProfileCompetitiveSeasonConfig bestCompetitiveSeasonRun;
}

public partial class UpdatePlayerCountdownsResponse : IServerResponse
{
    public Dictionary<MapId, MapConfig> maps;
    public Dictionary<PlayerId, LeaderboardUserData> players;
    /// <summary>
    /// Keyed by village, while the lost countdowns below are a bare array without the village they
    /// belong to.
    /// </summary>
    public Dictionary<VillageId, MapCountdownConfig> unclaimedCountdowns;
    public MapCountdownConfig[] lostCountdowns;
    public Dictionary<MapId, ClaimableMapRewardConfig> claimableMapRewards;
}

public partial class RequestVillageReactionsResponse : IServerResponse
{
    public Dictionary<PlayerId, TemplateId> reactions;
    public int totalNumberOfLikes;
    public bool loadedPlayerLikedVillage;
    public int nextIndex;
    public int totalNumberOfReactions;
}

public partial class OpenBackendPopupResponse : IServerResponse
{
    public BackendPopupConfig backendPopupConfig;
}

public partial class AdFreeModeBoughtResponse : IServerResponse
{
    public bool AdFreeModeBought;
}

public partial class AdFreeModeUnlockedResponse : IServerResponse
{
    public bool adFreeModeUnlocked;
}

public partial class RequestCheatsResponse : IServerResponse
{
    public Dictionary<string, string[]> cheats;
    public string[] balanceValueIds;
}

public partial class ClaimDailyLoginRewardResponse : RewardResponse;

public partial class BuyShopLootCaseResponse : RewardResponse;

public partial class ClaimAdRewardResponse : IServerResponse
{
    /// <summary>
    /// Holds bags directly, without RewardData around them. As the class does not derive from
    /// RewardResponse, it has no LootsDeprecated either.
    /// </summary>
    public RewardBag[] bags;
}

public partial class BuyDailyOfferResponse : IServerResponse
{
    public RewardData loot;
}

public partial class CostsResponse : IServerResponse
{
    public Costs[] costs;
}

public partial class BuyResourcesForBuildingResponse : IServerResponse
{
    /// <summary>
    /// Goes with the income into one BuyResourcesCommand, so cost and gain stay paired.
    /// </summary>
    public CurrencyConfig currencyCosts;
    public Income income;
}

public partial class VirtualGoodResponse : IServerResponse
{
    /// <summary>
    /// Starts as an empty array, so a reply without currencies still gives CurrencyGranted
    /// something to sum. Setting it to null explicitly would undo that.
    /// </summary>
    public CurrencyConfig[] currenciesGranted = [];
    public TemplateId virtualGoodTemplateId;
    public string productId;

    /// <summary>
    /// Sums the array on each read, so keep the result if it is needed repeatedly.
    /// </summary>
    public CurrencyConfig CurrencyGranted => CurrencyConfig.Sum(currenciesGranted);
}

public partial class NewMercenaryResponse : IServerResponse
{
    public TemplateId mercenaryTemplateId;
    public IntStatValues mercenaryStats;
    public LevelConfig mercenaryLevel;
    public string mercenaryWeaponId;
    public bool isStartSelectionSurvivor;
    public bool addedToVillage;
}

public partial class KillGoalResponse : IServerResponse
{
    /// <summary>
    /// Old and new values come together, so progress can be shown without knowing the earlier
    /// state: from 120 to 150 killed units is a gain of 30.
    /// </summary>
    public int previousTotalKilledUnits;
    public int previousLootLevel;
    public int newTotalKilledUnits;
    public int newLootLevel;
}

public partial class BuyGoodsResponse : IServerResponse;

public partial class BuyConsumableResponse : IServerResponse
{
    public ConsumableClass consumableType;
    public int consumableAmount;
}

public partial class PromotionPurchasedResponse : IServerResponse
{
    public TemplateId templateId;
}

public partial class BuySubscriptionResponse : IServerResponse
{
    public TemplateId virtualGoodTemplateId;
    public string productId;
    public TemplateId rewardId;
    public long subscriptionStartUtcSeconds;
    public long subscriptionEndUtcSeconds;
    /// <summary>
    /// A span counted in seconds, whereas the two fields above are points in time; do not compare
    /// them directly.
    /// </summary>
    public int subscriptionEndsInSeconds;
    public SubscriptionEventType subscriptionEvent;
}

public partial class EndSubscriptionResponse : IServerResponse
{
    public string productId;
    public int endTimeUtcSeconds;
    /// <summary>
    /// Sent next to the end time and in the same unit, so the two can be compared without the
    /// device's clock.
    /// </summary>
    public int realTimeUtcSeconds;
}

public partial class UpdateSubscriptionEndTimeResponse : IServerResponse
{
    /// <summary>
    /// A span, not a point in time like endTimeUtcSeconds in EndSubscriptionResponse.
    /// </summary>
    public int endInSeconds;
    public string productId;
}

public partial class NewBuildingResponse : IServerResponse
{
    public BuildingId buildingId;
    public TemplateId templateId;
    public SurvivorId survivorId;
}

public partial class UpgradeBuildingResponse : IServerResponse
{
    /// <summary>
    /// Has the same three fields as NewBuildingResponse, so only the reply's type tells an upgrade
    /// from a new building.
    /// </summary>
    public BuildingId buildingId;
    public TemplateId templateId;
    public SurvivorId survivorId;
}

public partial class SpawnBuildingResponse : IServerResponse
{
    public BuildingConfig buildingConfig;
    public BuildingId buildingId;
    public int newBuildingIndex;
}

public partial class ChangeBuildingResponse : IServerResponse
{
    public BuildingId buildingId;
    /// <summary>
    /// Passed on in a ChangeBuildingCommand; the building's identifier stays the same and only the
    /// template is new.
    /// </summary>
    public TemplateId newTemplateId;
}

public partial class LastHarvestedRealtimeResponse : IServerResponse
{
    public BuildingId buildingId;
    public long lastHarvestedRealtimeUtcSeconds;
}

public partial class HarvestIncomeResponse : IServerResponse
{
    public BuildingId buildingId;
    public Income harvestIncome;
}

public partial class StartMissionResponse : IServerResponse
{
    public MissionId missionId;
    public TemplateId templateId;
}

public partial class CancelMissionResponse : IServerResponse
{
    public MissionId missionId;
}

public partial class SpeedUpMissionResponse : IServerResponse
{
    public MissionId missionId;
    /// <summary>
    /// The end is declared before the start, and both have the same type.
    /// UpdateActiveMissionResponseSystem passes the start first, so go by name and not by position
    /// here.
    /// </summary>
    public GameTime endTime;
    public GameTime startTime;
    public EnergyConfig energyConfig;
}

public partial class FinishMissionResponse : RewardResponse
{
    public MissionId missionId;
    /// <summary>
    /// Decides whether survivors gain experience and which flag the mission gets. The rewards are
    /// in the inherited loots.
    /// </summary>
    public MissionResult missionResult;
}

public partial class ReRollMissionSlotResponse : IServerResponse
{
    public MissionConfig mission;
    public MissionSlotConfig slotConfig;
    public TemplateId slotTemplateId;
}

public partial class NewQuestResponse : IServerResponse
{
    public QuestConfig quest;
    public QuestSlotConfig questSlot;
    public TemplateId questSlotId;
}

public partial class CollectQuestProgressResponse : IServerResponse
{
    public QuestId questId;
    public int currentAmount;
    public TemplateId questSlotId;
}

public partial class SkipTimeByEnergyResponse : IServerResponse
{
    /// <summary>
    /// Only its amount and recharge start are used when the skip is applied to the core context.
    /// </summary>
    public EnergyConfig timeSkip;
}

public partial class LevelUpSurvivorResponse : IServerResponse
{
    public TemplateId survivorTemplateId;
    public IntStatValues stats;
}

public partial class SurvivorKnockoutResponse : IServerResponse
{
    public SurvivorId survivorId;
    public GameTime knockoutGameTime;
    public GameTime recoverEndGameTime;
}

public partial class StartNightResponse : IServerResponse
{
    public NightInfo nightInfo;
}

public partial class FinishNightResponse : IServerResponse
{
    public TemplateId dayWeatherTemplateId;
    public TemplateId forecastWeatherTemplateId;
    public TemplateId seasonTemplateId;
    public Income rewardIncome;
    /// <summary>
    /// Already one entry per bag, in the form LootsDeprecated produces, and not RewardData as in
    /// RewardResponse.
    /// </summary>
    public RewardLoot[] rewardLoots;
    public int dayStartUtcSeconds;
    public int gameTimeOffset;
    public bool starvationEvent;
    /// <summary>
    /// Read this together with starvationEvent, since the identifier alone does not say whether
    /// anyone starved.
    /// </summary>
    public SurvivorId starvingSurvivorId;
}

public partial class GameOverResponse : IServerResponse
{
    public int killGoalLootLevel;
    public int totalKilledUnits;
    public float totalKilledUnitsExperience;
    public float firstNightExperience;
    public int survivedDays;
    public float survivedDaysMultiplier;
    /// <summary>
    /// The amount actually granted to the player; the fields above are only recorded as statistics.
    /// </summary>
    public float playerExperience;
}

public partial class RestartNightResponse : IServerResponse
{
    public NightInfo nightInfo;
    public BuildingsConfig building;
    public VillageSurvivorsConfig villageSurvivors;
    public ConsumablesConfig consumable;
    public WeaponsConfig weapon;
    public MissionsConfig mission;
}

public partial class PrepareRaidResponse : IServerResponse
{
    public VillageConfig village;
    public StrangerSurvivorConfig[] strangerSurvivorConfigs;
    public RaidReward raidReward;
    public ResourceConfig attackingPlayerResources;
    public ResourceConfig attackingPlayerStorage;
    public bool isShadowVillage;
    public RaidTrophiesRating trophiesRating;
    public UnitModifier unitModifiers;
    public Dictionary<SubUnitTypes, TrainedUnitConfig> trainedUnits;
    public int preparationDurationSeconds;
}

public partial class CanBeAttackedResponse : IServerResponse
{
    public RaidId raidId;
}

public partial class TrophiesRatingResponse : IServerResponse
{
    public TrophiesRatingConfig trophiesRating;
}

public partial class GetLeagueInfoResponse : IServerResponse
{
    /// <summary>
    /// Null leaves the stored league info unchanged, because UpdateLeagueInfoSystem writes only
    /// when a league is present.
    /// </summary>
    public LeagueConfig league;
    public Dictionary<PlayerId, LeaderboardUserData> publicPlayerInfos;
    public int totalEntryCount;
}

public partial class JoinCompetitiveSeasonResponse : IServerResponse
{
    public TemplateId competitiveSeasonTemplateId;
    public TemplateId ratingBracketTemplateId;
    public TrophiesRatingConfig trophiesRating;
}

public partial class ClaimDailyCompetitiveSeasonRewardResponse : IServerResponse
{
    public TemplateId templateId;
    public RewardData[] rewards;
}

public partial class CompetitiveSeasonEndResponse : IServerResponse
{
    public CompletedCompetitiveSeasonConfig pendingCompletedCompetitiveSeason;
}

public partial class CompetitiveSeasonRewardResponse : IServerResponse
{
    public CompetitiveSeasonRewardConfig reward;
    public TemplateId seasonTemplateId;
}

public partial class GetClanLeaderboardResponse : IServerResponse
{
    public int totalCount;
    /// <summary>
    /// Each entry brings its own rank, so take the place from there and not from the position in
    /// the array.
    /// </summary>
    public ClanLeaderboardConfig[] clans;
}

public partial class CreateClanResponse : IServerResponse
{
    public ClanId clanId;
}

public partial class JoinClanResponse : IServerResponse
{
    public ClanId clanId;
}

public partial class SearchClanResponse : IServerResponse
{
    public int totalCount;
    /// <summary>
    /// Plain strings, not ClanId values as in CreateClanResponse, so they have to be converted
    /// before use where a ClanId is needed.
    /// </summary>
    public string[] clanIds;
}

public partial class SearchPlayerResponse : IServerResponse
{
    public int totalCount;
    public string[] playerIds;
}

public partial class RefundClanProjectCostsResponse : IServerResponse
{
    public ClanProjectCostTypes costType;
    public int value;
}

public partial class CurrentActiveLimitedChallengeResponse : IServerResponse
{
    /// <summary>
    /// The same two fields as in LimitedChallengeChangedMessage, so an answer and a pushed change
    /// can be read alike.
    /// </summary>
    public ActiveLimitedChallengeClientConfig activeLimitedChallenge;
    public LimitedChallengeClientConfig limitedChallenge;
}

public partial class LimitedChallengeScoreChangedResponse : IServerResponse
{
    public int oldScore;
    public int newScore;
}

public partial class CurrentActiveLimitedEventResponse : IServerResponse
{
    /// <summary>
    /// Holds one set of overrides, while LimitedEventChangedMessage splits its changes into new and
    /// expired ones.
    /// </summary>
    public Dictionary<TemplateId, TemplateId> templateIdOverrides;
}

public partial class ScheduledEventsResponse : IServerResponse
{
    public LimitedEventConfig[] events;
}

public partial class CurrentActiveBonusesResponse : IServerResponse
{
    /// <summary>
    /// Keyed by target type, so there is at most one config for the player and one for the clan;
    /// several bonuses for one target sit inside its config.
    /// </summary>
    public Dictionary<BonusDocumentTargetType, BonusConfig> bonuses;
}

public partial class ClanChatMessagesResponse : IServerResponse
{
    public int totalCount;
    public ClanChatMessageId[] messageIds;
    /// <summary>
    /// An int, while the timestamp in ClanChatMessageMessage is a long, so compare them as long.
    /// </summary>
    public int newestTimestamp;
}

public partial class ClanProjectSlotResponse : IServerResponse
{
    public ClanId clanId;
    public ClanProjectConfig assignedClanProjectConfig;
    public ClanProjectSlotConfig clanProjectSlotConfig;
    public TemplateId clanProjectSlotTemplateId;
}

public partial class ClanProjectsResponse : IServerResponse
{
    public ClanId clanId;
    public ClanProjectsConfig clanProjectsConfig;
}

public partial class GetLatestMailTimestampResponse : IServerResponse
{
    public int latestMailTimestamp;
}

public partial class GetMailsResponse : IServerResponse
{
    public int totalCount;
    public MailId[] mailIds;
}

public partial class GetStoryProgressResponse : IServerResponse
{
    public TemplateId storyTemplateId;
    /// <summary>
    /// Keyed by number, so look entries up by key; the keys need not start at zero or be without
    /// gaps.
    /// </summary>
    public Dictionary<int, StoryProgressConfig> progress;
}

public partial class StoryPlayerResponse : IServerResponse
{
    public TemplateId storyTemplateId;
    public Dictionary<PlayerId, int> playerProgresses;
}

public partial class SendClanChatResponse : IServerResponse
{
    public ClanChatMessageId clanChatMessageId;
}
