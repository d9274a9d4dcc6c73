/*
 * Carries what the game tells about clans, mail, raids, leaderboards and other players as plain
 * public fields, with no methods or checks. CommunityData is the root for the clan, mail, player
 * and raid records and groups them in maps by id. A record such as ClanApplication points at its
 * clan and player by id instead of nesting them, so a reader takes the id from one map and looks
 * it up in another. The classes set no initial values, so references in a new object are null
 * until something fills them.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a reply tells about other players and clans. A map that it doesn't mention is absent.</summary>
public sealed class CommunityData
{
    /// <summary>
    /// Null means the reply is silent about applications, not that there are none, so test for null
    /// before a lookup.
    /// </summary>
    public Dictionary<ClanApplicationId, ClanApplication>? clanApplications;
    public Dictionary<ClanChatMessageId, ClanChatMessage>? clanChatMessages;
    public Dictionary<ClanInvitationId, ClanInvitation>? clanInvitations;
    public Dictionary<MailId, MailInfo>? mailInfos;
    public Dictionary<ClanId, PrivateClanInfo>? privateClanInfos;
    /// <summary>
    /// A clan's public facts are split between this map and publicClanProfiles under the same
    /// ClanId; one may be present without the other.
    /// </summary>
    public Dictionary<ClanId, PublicClanInfo>? publicClanInfos;
    /// <summary>
    /// Keyed by player and not by clan, so it holds at most one membership per player; to list a
    /// clan's members, filter the values by clanId.
    /// </summary>
    public Dictionary<PlayerId, PublicClanMemberInfo>? publicClanMemberInfos;
    public Dictionary<ClanId, PublicClanProfile>? publicClanProfiles;
    public Dictionary<PlayerId, PublicPlayerInfo>? publicPlayerInfos;
    public Dictionary<RaidId, RaidSummary>? raidSummarys;
}

public partial class ClaimableMapRewardConfig
{
    public PublicVillageInfo villageInfo;
    public MapId mapId;
    public string[] rewardLootIds;
}

public partial class ClanApplication
{
    public ClanId clanId;
    public PlayerId playerId;
    public int expirationTime;
}

public partial class ClanChatMessage
{
    public ClanId clanId;
    public SystemOrPlayerId sender;
    public ClanChatMessageContent content;
    public long timestamp;
}

public partial class ClanFilterConfig
{
    public ClanRule rule;
    public ClanCountryRule country;
    public float minTrophies;
}

public partial class ClanInfoUpdateConfig
{
    public string name;
    public string description;
    public string motd;
    public ClanFilterConfig filters;
    public ClanBanner banner;
}

public partial class ClanInvitation
{
    public ClanId clanId;
    public PlayerId sender;
    public int expirationTime;
    public PlayerId recipient;
}

public partial class ClanProjectConfig
{
    public Costs payedCosts;
    public Dictionary<ClanProjectCostTypes, AdditionalCost> payedAdditionalCosts;
    /// <summary>
    /// The flags are stored, not derived from the start and end seconds, so code that changes one
    /// must keep the others in step.
    /// </summary>
    public bool hasStarted;
    public bool isAvailable;
    public int startUtcSeconds;
    public int endUtcSeconds;
    public bool isFinished;
    public TemplateId assignedSlotTemplateId;
    public int decayStartUtcSeconds;
    public int decayEndUtcSeconds;
}

public partial class ClanProjectsConfig
{
    /// <summary>
    /// Projects and slots are both keyed by TemplateId, so a slot's id used to look up a project
    /// compiles but finds the wrong entry or none.
    /// </summary>
    public Dictionary<TemplateId, ClanProjectConfig> projects;
    public Dictionary<TemplateId, ClanProjectSlotConfig> slots;
}

public partial class ClanProjectSlotConfig
{
    public bool unlocked;
    public Requirement requirement;
    public TemplateId selectedProjectTemplateId;
    public int voteStartTimeUtcSeconds;
    public int voteEndTimeUtcSeconds;
    /// <summary>
    /// Maps a project to an array of players, so a project with an empty array is still listed, and
    /// three ids in the array count as three.
    /// </summary>
    public Dictionary<TemplateId, PlayerId[]> projectsAvailableForVoting;
}

public partial class ClanProjectVotingConfig
{
    public Dictionary<TemplateId, ClanProjectConfig> clanProjectsForVoting;
    public Dictionary<TemplateId, ClanProjectSlotConfig> clanProjectSlots;
}

public partial class LastSeenMapStateConfig
{
    public MapConfig map;
}

public partial class LeaderboardUserData
{
    public PlayerId playerId;
    public int level;
    public bool isUnknown;
    public string displayName;
    public float trophies;
    /// <summary>
    /// League, season and portrait ids are plain strings here, whereas PublicPlayerInfo types its
    /// portrait as TemplateId, so copying between the two involves a conversion.
    /// </summary>
    public string leagueId;
    public string competitiveSeasonTemplateId;
    public int leagueRank;
    public string portraitTemplateId;
    public int longestStreak;
    public bool isVip;
    public bool isOnline;
    public int lastActiveUtcSeconds;
    public string displayNameRichText;
    public TrophiesDetailsConfig trophiesDetails;
    public ClanProjectContributionDetails clanProjectContributionDetails;
    public int totalAmountOfVillageLikes;
    public int totalAmountOfVillageReactions;
}

public partial class LeagueConfig
{
    public LeagueId leagueId;
    public TemplateId leagueTemplateId;
    public PlayerId[] playerIds;
}

public partial class MailBody
{
    /// <summary>
    /// Read this first: one flat class serves all the kinds in MailBodyTypes, with the ids for
    /// invitations, applications and raids side by side, and nothing here marks which ones are
    /// filled.
    /// </summary>
    public MailBodyTypes type;
    public ClanInvitationId invitationDocumentId;
    public ClanId clanId;
    public ClanApplicationId clanApplicationId;
    public PlayerId applicantPlayerId;
    public string templateId;
    public string content;
    public string title;
    public string subtitle;
    public PlayerId removedPlayerId;
    public RaidId raidId;
    public TemplateId emojiTemplateId;
    public PlayerId actorPlayerId;
}

public partial class MailInfo
{
    public MailBody mailBody;
}

public partial class MapConfig : VersionedData
{
    /// <summary>
    /// Villages are split by state, so a search by id has to try both this map and
    /// perishedVillages.
    /// </summary>
    public Dictionary<VillageId, PublicVillageInfo> activeVillages;
    public Dictionary<VillageId, PublicVillageInfo> perishedVillages;
    public string[] villageIds;
    public MapCountdownConfig activeCountdown;
    public string[] rewardLootIds;
    public bool rewardsClaimed;
    public PublicVillageInfo winnerVillage;
}

public partial class MapCountdownConfig
{
    public long startUtcSeconds;
    public long endUtcSeconds;
    public PublicVillageInfo villageInfo;
    public int dayNumber;
    public MapId mapId;
}

public partial class PrivateClanInfo
{
    public string motd;
    public long creationDate;
    public long lastUpdate;
    public int pendingInvitesCount;
}

public partial class PublicClanInfo
{
    public string name;
    public int memberCount;
    public float trophies;
    public int maxMemberCount;
    public bool active;
    public ClanBanner banner;
    public int finishedProjectCount;
    public int maxClanProjectCount;
}

public partial class PublicClanMemberInfo
{
    public ClanId clanId;
    public ClanRole role;
    public long startDate;
    public ClanProjectContributionDetails clanProjectContributionDetails;
}

public partial class PublicClanProfile
{
    public string description;
    public ClanFilterConfig filters;
}

public partial class PublicPlayerInfo
{
    /// <summary>
    /// The record has no id of its own, so keep the PlayerId key from publicPlayerInfos when
    /// passing it on.
    /// </summary>
    public int level;
    public string displayName;
    public TemplateId portraitTemplateId;
    public float trophies;
    public int longestStreak;
    public bool isOnline;
    public int lastActiveUtcSeconds;
    public bool isVip;
    public string displayNameRichText;
    public TrophiesDetailsConfig trophiesDetails;
    public ClanProjectContributionDetails clanProjectContributionDetails;
    public int totalAmountOfVillageLikes;
    public int totalAmountOfVillageReactions;
}

public partial class PublicVillageInfo
{
    /// <summary>
    /// Repeats the map key, so the record still identifies its village where it stands alone, as in
    /// MapConfig.winnerVillage.
    /// </summary>
    public VillageId id;
    public PlayerId ownerPlayerId;
    public int dayNumber;
    public bool isPerished;
    public int mainBuildingLevel;
    public int lastWonNightUtcSeconds;
}

public partial class RaidAttackInfo
{
    public string attackerDisplayName;
    public int attackEndUtcSeconds;
}

public partial class RaidResult
{
    public RaidReplayData replayData;
    public ResourceConfig reward;
    public float villageDestructionRatio;
    public int starsEarned;
    public float attackerTrophiesResult;
    public float defenderTrophiesResult;
}

public partial class RaidReward
{
    public ResourceConfig maxReward;
    public Dictionary<BuildingId, ResourceConfig> buildingsAndResources;
}

public partial class RaidSummary
{
    public PlayerId attackerPlayerId;
    public PlayerId defenderPlayerId;
    public VillageId attackerVillageId;
    /// <summary>
    /// A long, while fields such as startUtcSeconds in ClanProjectConfig are int: comparing the two
    /// widens the int, but storing this in an int needs a cast.
    /// </summary>
    public long finishUtcSeconds;
    public RaidResult result;
    public bool canBeRevenged;
}

public partial class RaidTrophiesRating
{
    public float maxWinTrophies;
    public float loseTrophies;
}

public partial class TrophiesDetailsConfig
{
    public int buildingsPowerRating;
    public int allSurvivorsPowerRating;
    public int allEquippedWeaponsPowerRating;
    public int activityBonus;
    public int pvpBonus;
}

public partial class LeaderboardEntry
{
    public int rank;
    public string userName;
    public string userId;
    public string when;
    public int playerLevel;
    public int longestStreak;
    public float trophies;
    public string portraitTemplateId;
    public bool isVip;
    public bool isOnline;
    public int lastActiveUtcSeconds;
    public string displayNameRichText;
    /// <summary>
    /// Named differently from totalAmountOfVillageLikes in PublicPlayerInfo, so copying by field
    /// name would miss it.
    /// </summary>
    public int totalAmountOfLikes;
    public int totalAmountOfReactions;
}

public partial class LeaderboardPlayerEntry : LeaderboardEntry
{
    public float rankPercentage;
}
