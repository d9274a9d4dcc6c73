/*
 * Holds the balance data for clans and their projects, leaderboards, leagues, seasons, limited
 * challenges and events, spender brackets and PvP trophies. The types are bare fields without
 * methods, so no range or order is checked here and the code that reads them has to cope with what
 * the data says. A versioned document carries its values either through <c>VersionedData</c> with
 * a type argument or in a <c>balanceValues</c> field of its own. Documents name one another by
 * <c>TemplateId</c> and not by object, so an id that changes must change wherever it is named.
 * Leaderboards and limited challenges are listed by id in a setup document, while limited events
 * lie in theirs directly.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public enum ClanProjectCostTypes
{
    None = 0,
    ResourceFood = 1,
    ResourceWood = 2,
    ResourceAmmo = 3,
    ResourceStone = 4,
    ResourceWire = 5,
    ResourceMetal = 6,
    ResourceWeaponParts = 7,
    CurrencyGold = 8,
    CurrencyGem = 9,
    Zombies = 10,
    Nights = 11,
}

public enum ClanProjectSubTypes
{
    None = 0,
    Main = 1,
    Piggy = 2,
    Vault = 3,
    RadioTower = 4,
    Sickbay = 5,
    Bunker = 6,
    Shed = 7,
    Tower = 8,
    Fence = 9,
    Plant = 10,
    AmmoFactory = 11,
    Lumbermill = 12,
    Quarry = 13,
}

public enum ClanProjectTypes
{
    /// <summary>
    /// Zero is a real choice here, where the other enums of this group have
    /// &lt;c&gt;None&lt;/c&gt;: a project whose type is left unset counts as permanent.
    /// </summary>
    Permanent = 0,
    Temporary = 1,
}

public enum LimitedChallengeGoldpassFlag
{
    None = 0,
    Goldpass = 1,
    Normal = 2,
    /// <summary>
    /// Has the bits of both others: 1 | 2 = 3. A mask such as (flag &amp; Goldpass) != 0 matches
    /// it, but a plain comparison with &lt;c&gt;Goldpass&lt;/c&gt; doesn't.
    /// </summary>
    Both = 3,
}

public enum LimitedChallengeType
{
    None = 0,
    Default = 1,
    Yearly = 2,
}

public enum RatingRequirementType
{
    None = 0,
    Trophy = 1,
}

public partial class AdditionalCost
{
    public int value;
}

public partial class AdditionalCostsConfig
{
    /// <summary>
    /// Says what the number in &lt;c&gt;additionalCost&lt;/c&gt; counts. That needn't be a stock:
    /// &lt;c&gt;Nights&lt;/c&gt; with a value of 3 asks for three nights.
    /// </summary>
    public ClanProjectCostTypes type;
    public AdditionalCost additionalCost;
}

public partial class ClanBannerBalanceValues
{
    /// <summary>
    /// Each part of the banner has its own list, so an id added to the first pattern doesn't
    /// thereby become available for the second.
    /// </summary>
    public TemplateId[] pattern1;
    public TemplateId[] pattern2;
    public TemplateId[] backgroundColor;
    public TemplateId[] pattern1Color;
    public TemplateId[] pattern2Color;
    public TemplateId[] iconColor;
    public TemplateId[] icon;
}

public partial class ClanChatConfig
{
    public int maxCharsPerMessage;
    /// <summary>
    /// Forms one limit with &lt;c&gt;maxSendTimeSpanSeconds&lt;/c&gt;: 5 and 10 would mean five
    /// messages in ten seconds. Changing either one changes the rate.
    /// </summary>
    public int maxSend;
    public int maxSendTimeSpanSeconds;
    public int maxMessagesOnClient;
}

public partial class ClanProjectBalanceData : VersionedData<ClanProjectBalanceValues>;

public partial class ClanProjectBalanceValues
{
    public int durationSeconds;
    public ClanProjectTypes type;
    public Costs costs;
    public List<Requirement> requirements;
    public int decayAfterSeconds;
    public float decayPercentage;
    /// <summary>
    /// Comes besides &lt;c&gt;costs&lt;/c&gt;, so the full price of a project is only known from
    /// both.
    /// </summary>
    public List<AdditionalCostsConfig> additionalCosts;
    public int priority;
    public ClanProjectSubTypes subType;
    /// <summary>
    /// There is room for one successor, so projects can form a chain but can't branch.
    /// </summary>
    public TemplateId nextProjectTemplateId;
    public TemplateId bonusTemplateId;
}

public partial class ClanProjectContributionScoreBalanceValues
{
    /// <summary>
    /// The weights cover nine of the eleven kinds in &lt;c&gt;ClanProjectCostTypes&lt;/c&gt;; wire
    /// and metal have none.
    /// </summary>
    public float ammo;
    public float food;
    public float stone;
    public float wood;
    public float gold;
    public float gem;
    public float weaponParts;
    public float nights;
    public float zombies;
}

public partial class ClanProjectSlotBalanceData : VersionedData<ClanProjectSlotBalanceValues>;

public partial class ClanProjectSlotBalanceValues
{
    public bool unlocked;
    public Requirement requirement;
    public TemplateId preSelectedProjectTemplateId;
    public int maxSelections;
    public int votingDurationSeconds;
    public float votingThreshold;
    public int votingCooldown;
}

public partial class ClansBalanceData : VersionedData
{
    public ClansBalanceValues balanceValues;
}

public partial class ClansBalanceValues
{
    public int invitationExpireSeconds;
    public int minCharsClanName;
    public int maxCharsClanName;
    public int maxCharsClanDescription;
    public ClansLevelConfig[] clanLevels;
    public int startMemberCount;
    public Costs creationCosts;
    public ClanBannerBalanceValues banner;
    public ClanChatConfig chat;
}

public partial class ClansLevelConfig : LevelConfig
{
    /// <summary>
    /// A float holds whole numbers exactly only up to 16,777,216; above that, adding 1 can be lost.
    /// </summary>
    public float expToLevelUp;
    public int maxMemberCount;
}

public partial class CompetitiveSeasonBalanceData : VersionedData
{
    public CompetitiveSeasonBalanceValues balanceValues;
}

public partial class CompetitiveSeasonSetupBalanceData : VersionedData
{
    public CompetitiveSeasonSetupBalanceValues balanceValues;
}

public partial class CompetitiveSeasonSetupBalanceValues
{
    public TemplateId[] competitiveSeasonTemplateIds;
}

public partial class LeaderboardBalanceData : VersionedData<LeaderboardBalanceValues>;

public partial class LeaderboardBalanceValues
{
    public LeaderboardType type;
    public int entryCount;
    public LeaderboardConfig leaderboardConfig;
}

public partial class LeaderboardConfig
{
    public string id;
    public string shortCode;
    public bool aroundMe;
    public bool isSocial;
    public int minRating;
    public int updateAfterSeconds;
}

public partial class LeaderboardsSetupBalanceData : VersionedData
{
    public LeaderboardsSetupBalanceValues balanceValues;
}

public partial class LeaderboardsSetupBalanceValues
{
    public TemplateId[] leaderboards;
}

public partial class LeagueBalanceData : VersionedData<LeagueBalanceValues>;

public partial class LeagueBalanceValues
{
    public int maxPlayerCount;
}

public partial class LimitedChallengeBalanceData : VersionedData<LimitedChallengeBalanceValues>;

public partial class LimitedChallengeBalanceValues
{
    public LimitedChallengeType limitedChallengeType;
    /// <summary>
    /// In minutes, as is the cooldown, while clans and events count in seconds: a week is 10,080
    /// here and 604,800 there.
    /// </summary>
    public int eventDurationMinutes;
    public LimitedChallengeScoreScale scoreScale;
    public LimitedChallengeReward[] rewards;
    public int challengeCooldownInMinutes;
    /// <summary>
    /// The good that brings the pass is marked by &lt;c&gt;isLimitedGoldpassGood&lt;/c&gt; in
    /// &lt;see cref="VirtualGoodBalanceValues"/&gt;.
    /// </summary>
    public bool hasBuyableGoldpass;
}

public partial class LimitedChallengeReward
{
    public TemplateId rewardId;
    public TemplateId goldPassRewardId;
    /// <summary>
    /// One threshold serves both rewards of the row, so the two can't be reached at different
    /// scores without a second row.
    /// </summary>
    public int scoreNeeded;
}

public partial class LimitedChallengeScoreScale
{
    public float missionScaleFactor;
    public float buildingScaleFactor;
    public float nightScaleFactor;
    public float survivalNightScaleFactor;
    public float questsScaleFactor;
}

public partial class LimitedChallengesSetupBalanceData : VersionedData<LimitedChallengesSetupBalanceValues>;

public partial class LimitedChallengesSetupBalanceValues
{
    public List<TemplateId> limitedChallengeIds;
}

public partial class LimitedEventsSetupBalanceData : VersionedData<LimitedEventsSetupBalanceValues>;

public partial class LimitedEventsSetupBalanceValues
{
    public LimitedEventBalanceValues[] events;
}

/// <summary>Some days on which other documents hold. It comes back again and again.</summary>
public partial class LimitedEventBalanceValues
{
    /// <summary>
    /// Run n, counted from 0, starts at this time plus n times &lt;c&gt;repeatSeconds&lt;/c&gt;.
    /// With a first start of 1,000, a duration of 200 and a repeat of 700, the event runs from
    /// 1,000 to 1,200, then from 1,700 to 1,900.
    /// </summary>
    public long firstStartUtcSeconds;
    public int durationSeconds;

    /// <summary>From one start to the next.</summary>
    public int repeatSeconds;
    /// <summary>
    /// The replaced documents are still needed, since they hold again between two runs.
    /// </summary>
    public TemplateIdOverride[] templateIdOverrides;
    public BackendPopupConfig eventStartPopup;
}

/// <summary>Which document is read in place of which.</summary>
public partial record struct TemplateIdOverride
{
    /// <summary>
    /// Equality of the record compares both ids, so two rows for the same document with different
    /// replacements don't count as duplicates.
    /// </summary>
    public TemplateId templateId;
    public TemplateId replacement;
}

public partial class RaidShieldLeagueDeduction
{
    public int deductionSeconds;
    public TemplateId leagueTemplateId;
}

public partial class RatingBracketBalanceData : VersionedData;

public partial class SeasonBalanceData : VersionedData
{
    public SeasonBalanceValues balanceValues;
}

public partial class SeasonBalanceValues
{
    public bool harvesting;
}

public partial class SetupBalanceValues : IdData
{
    public TemplateId[] setupTemplateIds;
}

public partial class SpenderBracketConfig
{
    public TemplateId templateId;
    public int score;
}

public partial class SpenderBracketsSetupBalanceData : VersionedData<SpenderBracketsSetupBalanceValues>;

public partial class SpenderBracketsSetupBalanceValues
{
    /// <summary>
    /// One time for the whole setup; the brackets have none of their own.
    /// </summary>
    public int decayTimeSeconds;
    public SpenderBracketConfig[] spenderBrackets;
}

public partial class TrophiesRatingPvPBalanceValues
{
    /// <summary>
    /// Reached through &lt;c&gt;trophiesRating&lt;/c&gt; in &lt;see cref="RaidBalanceValues"/&gt;.
    /// Wins and losses have separate pairs of numbers, so tuning one pair leaves the other as it
    /// was.
    /// </summary>
    public float baseTrophiesMultiplierWin;
    public float baseTrophiesRatingWin;
    public float baseTrophiesMultiplierLose;
    public float baseTrophiesRatingLose;
    public int startPvPBonusTrophies;
}
