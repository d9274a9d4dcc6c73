/*
 * Defines the messages that the server sends about changes to the store, promotions, leagues,
 * bonuses, maintenance, clans, limited events, shields, trophies and the inbox. Each class is a
 * plain holder of public fields, marked with IServerResponse so it can be treated like a reply. No
 * checks are made here, so code that reads a message has to deal with missing values itself.
 * Helper types such as SingleBonusInformation and AnalyticsDetails are shared with the replies.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Numbers are written out, so moving a line does not change a value. Keep them stable wherever
/// values are stored or sent as numbers.
/// </summary>
public enum ClanProjectUpdateReason
{
    None = 0,
    ClanProjectStarted = 1,
    ClanProjectPlayerVoted = 2,
    ClanProjectCostsCredited = 3,
    ClanProjectFinished = 4,
    ClanProjectAvailable = 5,
    ClanProjectDecayed = 6,
    ClanProjectTimesUpdated = 7,
}

public partial class StoreUpdateMessage : IServerResponse
{
    public CurrencyShopItemConfig[] shopItems;
}

public partial class PromotionStartMessage : IServerResponse
{
    public string id;
    public TemplateId templateId;
    public long startUtcSeconds;
    public long endUtcSeconds;
    public TemplateId virtualGoodTemplateId;
    public PromotionRewardType rewardType;
    public int priority;
}

public partial class LeagueChangeEvent : IServerResponse
{
    public bool hasNewLeague;
    public LeagueId newLeagueId;
}

public partial class RatingBracketChangeEvent : IServerResponse
{
    public TemplateId newRatingBracketTemplateId;
    public long lastClaimedUtcSeconds;
}

public partial class BackendPopupMessage : IServerResponse
{
    public BackendPopupConfig backendPopupConfig;
}

public partial class BonusAddedMessage : IServerResponse
{
    public BonusDocumentTargetType bonusTargetType;
    public string bonusTargetId;
    /// <summary>
    /// Two keys lead to a bonus: first its type, then its identifier within that type. Two
    /// identifiers under ClanProject therefore mean two bonuses.
    /// </summary>
    public Dictionary<BonusIdentificationType, Dictionary<string, TemplateId>> bonuses;
}

public partial class BonusRemovedMessage : IServerResponse
{
    public BonusDocumentTargetType bonusTargetType;
    public string bonusTargetId;
}

public partial class BonusUpdatedMessage : IServerResponse
{
    public BonusDocumentTargetType bonusTargetType;
    public string bonusTargetId;
    /// <summary>
    /// Additions and removals share one element type, so only the field tells them apart.
    /// </summary>
    public SingleBonusInformation[] addedBonuses;
    public SingleBonusInformation[] removedBonuses;
}

public partial class CancelMaintenanceWarningMessage : IServerResponse
{
    public bool codeGenerationOnlyWorksWithThis;
}

public partial class MaintenanceWarningMessage : IServerResponse
{
    public MaintenanceConfig maintenanceConfig;
}

public partial class ChangeClanMemberStatusMessage : IServerResponse
{
    public PlayerId playerId;
    public ClanId clanId;
    public ClanRole newRole;
}

public partial class ClanChatMessageMessage : IServerResponse
{
    public ClanChatMessageId clanChatMessageId;
    public long timestamp;
    public PlayerId playerId;
    public ClanId clanId;
    public ClanChatMessageContent content;
}

public partial class ClanInfoUpdatedMessage : IServerResponse
{
    public ClanId clanId;
    /// <summary>
    /// The reason is free text, whereas ClanProjectsUpdatedMessage uses an enum. Mind the near twin
    /// ClanInfoUpdateMessage, which names an admin instead of a reason.
    /// </summary>
    public string reason;
}

public partial class ClanInfoUpdateMessage : IServerResponse
{
    public PlayerId adminPlayerId;
    public ClanId clanId;
}

public partial class ClanInvitationCancelMessage : IServerResponse
{
    public long timestamp;
    public ClanId clanId;
}

public partial class ClanPlayerJoinedMessage : IServerResponse
{
    public PlayerId playerId;
    public ClanId clanId;
}

public partial class ClanPlayerLeftMessage : IServerResponse
{
    public PlayerId leftPlayerId;
    public ClanId clanId;
}

public partial class ClanPlayerRemovedMessage : IServerResponse
{
    /// <summary>
    /// Both players have the same type, so the compiler will not notice if the admin and the
    /// removed player are swapped.
    /// </summary>
    public PlayerId adminPlayerId;
    public PlayerId removedPlayerId;
    public ClanId clanId;
}

public partial class ClanProjectsUpdatedMessage : IServerResponse
{
    public ClanId clanId;
    /// <summary>
    /// One message type serves several kinds of project change, so read this before deciding what
    /// the other fields mean.
    /// </summary>
    public ClanProjectUpdateReason reason;
    public TemplateId clanProjectTemplateId;
    public TemplateId clanProjectSlotTemplateId;
    public ClanProjectConfig clanProjectConfig;
    public ClanProjectVotingConfig clanProjectsVoting;
    public PlayerId votedPlayerId;
    public AnalyticsDetails analyticsDetails;
}

public partial class LimitedChallengeChangedMessage : IServerResponse
{
    public ActiveLimitedChallengeClientConfig activeLimitedChallenge;
    public LimitedChallengeClientConfig limitedChallenge;
}

public partial class LimitedEventChangedMessage : IServerResponse
{
    /// <summary>
    /// New and expired overrides have the same dictionary type; mixing them up would compile.
    /// </summary>
    public Dictionary<TemplateId, TemplateId> newLimitedEventsTemplateIdOverrides;
    public Dictionary<TemplateId, TemplateId> expiredLimitedEventsTemplateIdOverrides;
}

public partial class ShieldGrantedMessage : IServerResponse
{
    public long shieldEndUtcSeconds;
    /// <summary>
    /// GrantVillageShieldSystem adds this to the shield's end: an end of 1000 and a value of 300
    /// give a guard until 1300.
    /// </summary>
    public long villageGuardEndUtcSeconds;
}

public partial class TrophiesUpdatedMessage : IServerResponse
{
    /// <summary>
    /// Holds the same config type as TrophiesRatingResponse, but the system for that reply listens
    /// to its own command, not to this message.
    /// </summary>
    public TrophiesRatingConfig trophiesRating;
}

public partial class UpdateInboxMessage : IServerResponse
{
    public string title;
    public string subtitle;
}
