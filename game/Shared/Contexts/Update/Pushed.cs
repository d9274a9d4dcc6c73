/*
 * Turns server messages and responses into components of the Update context, so that systems can
 * react to them like any other entity data. Each payload component inherits from its message or
 * response type and adds IComponent, so the payload's members are the component's own and nothing
 * is copied field by field. A change to a payload type therefore changes its component as well.
 * Names follow the payload: a message keeps the word Message before Update, while a response has
 * Response replaced by Update.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Update] public sealed class BonusAddedMessageUpdateComponent : BonusAddedMessage, IComponent;
[Update] public sealed class BonusRemovedMessageUpdateComponent : BonusRemovedMessage, IComponent;
[Update] public sealed class BonusUpdatedMessageUpdateComponent : BonusUpdatedMessage, IComponent;
[Update] public sealed class ChangeClanMemberStatusMessageUpdateComponent : ChangeClanMemberStatusMessage, IComponent;
[Update] public sealed class ClaimDailyCompetitiveSeasonRewardUpdateComponent : ClaimDailyCompetitiveSeasonRewardResponse, IComponent;
/// <summary>
/// Carries a ClanChatMessageMessage, whereas ClanChatMessagesUpdate carries a
/// ClanChatMessagesResponse. The names differ by a few letters, so check the base type before
/// matching on one.
/// </summary>
[Update] public sealed class ClanChatMessageMessageUpdateComponent : ClanChatMessageMessage, IComponent;
[Update] public sealed class ClanChatMessagesUpdateComponent : ClanChatMessagesResponse, IComponent;
/// <summary>
/// ClanInfoUpdated and ClanInfoUpdate are different payload types with separate components, and a
/// system that listens for one does not hear the other.
/// </summary>
[Update] public sealed class ClanInfoUpdatedMessageUpdateComponent : ClanInfoUpdatedMessage, IComponent;
[Update] public sealed class ClanInfoUpdateMessageUpdateComponent : ClanInfoUpdateMessage, IComponent;
[Update] public sealed class ClanInvitationCancelMessageUpdateComponent : ClanInvitationCancelMessage, IComponent;
[Update] public sealed class ClanPlayerJoinedMessageUpdateComponent : ClanPlayerJoinedMessage, IComponent;
[Update] public sealed class ClanPlayerLeftMessageUpdateComponent : ClanPlayerLeftMessage, IComponent;
[Update] public sealed class ClanPlayerRemovedMessageUpdateComponent : ClanPlayerRemovedMessage, IComponent;
[Update] public sealed class ClanProjectsUpdatedMessageUpdateComponent : ClanProjectsUpdatedMessage, IComponent;
[Update] public sealed class CompetitiveSeasonEndUpdateComponent : CompetitiveSeasonEndResponse, IComponent;
[Update] public sealed class CompetitiveSeasonRewardUpdateComponent : CompetitiveSeasonRewardResponse, IComponent;
[Update] public sealed class CreateClanUpdateComponent : CreateClanResponse, IComponent;
[Update] public sealed class CurrentActiveBonusesUpdateComponent : CurrentActiveBonusesResponse, IComponent;
[Update] public sealed class GetClanLeaderboardUpdateComponent : GetClanLeaderboardResponse, IComponent;
[Update] public sealed class GetLatestMailTimestampUpdateComponent : GetLatestMailTimestampResponse, IComponent;
[Update] public sealed class GetMailsUpdateComponent : GetMailsResponse, IComponent;
[Update] public sealed class GetStoryProgressUpdateComponent : GetStoryProgressResponse, IComponent;
[Update] public sealed class JoinClanUpdateComponent : JoinClanResponse, IComponent;
[Update] public sealed class JoinCompetitiveSeasonUpdateComponent : JoinCompetitiveSeasonResponse, IComponent;
[Update] public sealed class RefundClanProjectCostsUpdateComponent : RefundClanProjectCostsResponse, IComponent;
[Update] public sealed class SearchClanUpdateComponent : SearchClanResponse, IComponent;
[Update] public sealed class SearchPlayerUpdateComponent : SearchPlayerResponse, IComponent;
[Update] public sealed class SendClanChatUpdateComponent : SendClanChatResponse, IComponent;
[Update] public sealed class ShieldGrantedMessageUpdateComponent : ShieldGrantedMessage, IComponent;
[Update] public sealed class StoryPlayerUpdateComponent : StoryPlayerResponse, IComponent;
[Update] public sealed class TrophiesUpdatedMessageUpdateComponent : TrophiesUpdatedMessage, IComponent;
[Update] public sealed class UnlockSubVillageUpdateComponent : UnlockSubVillageResponse, IComponent;
[Update] public sealed class UpdateInboxMessageUpdateComponent : UpdateInboxMessage, IComponent;

/// <summary>
/// The one component here without a payload. It counts in ticks, so it measures simulation steps
/// and not seconds.
/// </summary>
[Update] public sealed class AgeComponent : IComponent { public int Ticks; }
