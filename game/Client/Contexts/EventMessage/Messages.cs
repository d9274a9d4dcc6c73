/*
 * Turns messages and responses into components of the EventMessage context. Each class derives
 * from its payload type, so the payload's members are the component's own, and a payload type has
 * to be an unsealed class with a constructor that can be called without arguments. PassesTo names
 * the component types to which the payload goes on, and these end in UpdateComponent or
 * CommandComponent. A class name keeps the suffix Message of its payload but drops the suffix
 * Response, and then adds EventMessageComponent.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Names no target in PassesTo, so the payload is read from this component itself. The same holds
/// for the other entries that carry the EventMessage marker alone.
/// </summary>
[EventMessage] public sealed class AdFreeModeBoughtEventMessageComponent : AdFreeModeBoughtResponse, IComponent;
[EventMessage] public sealed class AdFreeModeUnlockedEventMessageComponent : AdFreeModeUnlockedResponse, IComponent;
/// <summary>
/// Not to be confused with OpenBackendPopupEventMessageComponent, whose payload is a response of
/// another type.
/// </summary>
[EventMessage] public sealed class BackendPopupMessageEventMessageComponent : BackendPopupMessage, IComponent;
/// <summary>
/// Added, removed and updated bonuses are three payload types with a target each, so a change to
/// how bonuses are passed on has to cover all three, as well as
/// CurrentActiveBonusesEventMessageComponent.
/// </summary>
[EventMessage, PassesTo(typeof(BonusAddedMessageUpdateComponent))] public sealed class BonusAddedMessageEventMessageComponent : BonusAddedMessage, IComponent;
[EventMessage, PassesTo(typeof(BonusRemovedMessageUpdateComponent))]
public sealed class BonusRemovedMessageEventMessageComponent : BonusRemovedMessage, IComponent;
[EventMessage, PassesTo(typeof(BonusUpdatedMessageUpdateComponent))]
public sealed class BonusUpdatedMessageEventMessageComponent : BonusUpdatedMessage, IComponent;
[EventMessage] public sealed class CanBeAttackedEventMessageComponent : CanBeAttackedResponse, IComponent;
/// <summary>
/// The cancellation is a component of its own, not a flag on
/// MaintenanceWarningMessageEventMessageComponent, so code that deals with the warning has to watch
/// for both.
/// </summary>
[EventMessage] public sealed class CancelMaintenanceWarningMessageEventMessageComponent : CancelMaintenanceWarningMessage, IComponent;
/// <summary>
/// The DMShared qualifier pins the payload to that type; the other payloads here are named without
/// one.
/// </summary>
[EventMessage, PassesTo(typeof(ChangeClanMemberStatusMessageUpdateComponent))]
public sealed class ChangeClanMemberStatusMessageEventMessageComponent : DMShared.ChangeClanMemberStatusMessage, IComponent;
/// <summary>
/// Shows how target names are built: CheckpointResetResponse loses its suffix Response and gains
/// Command, which gives CheckpointResetCommandComponent.
/// </summary>
[EventMessage, PassesTo(typeof(CheckpointResetCommandComponent))]
public sealed class CheckpointResetEventMessageComponent : CheckpointResetResponse, IComponent;
[EventMessage, PassesTo(typeof(ClaimDailyCompetitiveSeasonRewardUpdateComponent))]
public sealed class ClaimDailyCompetitiveSeasonRewardEventMessageComponent : ClaimDailyCompetitiveSeasonRewardResponse, IComponent;
/// <summary>
/// Message stands twice before EventMessage because the payload is called ClanChatMessageMessage
/// and its suffix is kept. The plural ClanChatMessagesResponse below is a different payload with a
/// different target.
/// </summary>
[EventMessage, PassesTo(typeof(ClanChatMessageMessageUpdateComponent))]
public sealed class ClanChatMessageMessageEventMessageComponent : ClanChatMessageMessage, IComponent;
[EventMessage, PassesTo(typeof(ClanChatMessagesUpdateComponent))]
public sealed class ClanChatMessagesEventMessageComponent : ClanChatMessagesResponse, IComponent;
/// <summary>
/// ClanInfoUpdatedMessage here and ClanInfoUpdateMessage below differ by one letter, yet they are
/// separate payloads with separate targets, so check the spelling of both the base type and the
/// target when editing either.
/// </summary>
[EventMessage, PassesTo(typeof(ClanInfoUpdatedMessageUpdateComponent))]
public sealed class ClanInfoUpdatedMessageEventMessageComponent : ClanInfoUpdatedMessage, IComponent;
[EventMessage, PassesTo(typeof(ClanInfoUpdateMessageUpdateComponent))]
public sealed class ClanInfoUpdateMessageEventMessageComponent : ClanInfoUpdateMessage, IComponent;
[EventMessage, PassesTo(typeof(ClanInvitationCancelMessageUpdateComponent))]
public sealed class ClanInvitationCancelMessageEventMessageComponent : ClanInvitationCancelMessage, IComponent;
[EventMessage, PassesTo(typeof(ClanPlayerJoinedMessageUpdateComponent))]
public sealed class ClanPlayerJoinedMessageEventMessageComponent : ClanPlayerJoinedMessage, IComponent;
/// <summary>
/// Leaving a clan and being removed from it arrive as different payloads, this one and
/// ClanPlayerRemovedMessage, so code that reacts to a member going has to cover both.
/// </summary>
[EventMessage, PassesTo(typeof(ClanPlayerLeftMessageUpdateComponent))]
public sealed class ClanPlayerLeftMessageEventMessageComponent : ClanPlayerLeftMessage, IComponent;
[EventMessage, PassesTo(typeof(ClanPlayerRemovedMessageUpdateComponent))]
public sealed class ClanPlayerRemovedMessageEventMessageComponent : ClanPlayerRemovedMessage, IComponent;
/// <summary>
/// Both responses about clan projects, this one and the one for a project slot, go on as commands,
/// while ClanProjectsUpdatedMessage goes on as an update.
/// </summary>
[EventMessage, PassesTo(typeof(ClanProjectsCommandComponent))] public sealed class ClanProjectsEventMessageComponent : ClanProjectsResponse, IComponent;
[EventMessage, PassesTo(typeof(ClanProjectSlotCommandComponent))]
public sealed class ClanProjectSlotEventMessageComponent : ClanProjectSlotResponse, IComponent;
[EventMessage, PassesTo(typeof(ClanProjectsUpdatedMessageUpdateComponent))]
public sealed class ClanProjectsUpdatedMessageEventMessageComponent : ClanProjectsUpdatedMessage, IComponent;
[EventMessage, PassesTo(typeof(CollectQuestProgressCommandComponent))]
public sealed class CollectQuestProgressEventMessageComponent : CollectQuestProgressResponse, IComponent;
[EventMessage, PassesTo(typeof(CompetitiveSeasonEndUpdateComponent))]
public sealed class CompetitiveSeasonEndEventMessageComponent : CompetitiveSeasonEndResponse, IComponent;
[EventMessage, PassesTo(typeof(CompetitiveSeasonRewardUpdateComponent))]
public sealed class CompetitiveSeasonRewardEventMessageComponent : CompetitiveSeasonRewardResponse, IComponent;
/// <summary>
/// The one entry here with two targets: the same response goes on both as a command and as an
/// update, so a change to CreateClanResponse affects the readers of both.
/// </summary>
[EventMessage, PassesTo(typeof(CreateClanCommandComponent), typeof(CreateClanUpdateComponent))]
public sealed class CreateClanEventMessageComponent : CreateClanResponse, IComponent;
[EventMessage, PassesTo(typeof(CurrentActiveBonusesUpdateComponent))]
public sealed class CurrentActiveBonusesEventMessageComponent : CurrentActiveBonusesResponse, IComponent;
[EventMessage, PassesTo(typeof(CurrentActiveLimitedChallengeCommandComponent))]
public sealed class CurrentActiveLimitedChallengeEventMessageComponent : CurrentActiveLimitedChallengeResponse, IComponent;
/// <summary>
/// Event stands twice in the class name: the first belongs to CurrentActiveLimitedEventResponse,
/// the second to the suffix EventMessageComponent.
/// </summary>
[EventMessage, PassesTo(typeof(CurrentActiveLimitedEventCommandComponent))]
public sealed class CurrentActiveLimitedEventEventMessageComponent : CurrentActiveLimitedEventResponse, IComponent;
[EventMessage, PassesTo(typeof(FinishNightCommandComponent))] public sealed class FinishNightEventMessageComponent : FinishNightResponse, IComponent;
[EventMessage, PassesTo(typeof(GameTimeOffsetCommandComponent))] public sealed class GameTimeOffsetEventMessageComponent : GameTimeOffsetResponse, IComponent;
[EventMessage, PassesTo(typeof(GetClanLeaderboardUpdateComponent))]
public sealed class GetClanLeaderboardEventMessageComponent : GetClanLeaderboardResponse, IComponent;
[EventMessage, PassesTo(typeof(GetLatestMailTimestampUpdateComponent))]
public sealed class GetLatestMailTimestampEventMessageComponent : GetLatestMailTimestampResponse, IComponent;
[EventMessage, PassesTo(typeof(GetMailsUpdateComponent))] public sealed class GetMailsEventMessageComponent : GetMailsResponse, IComponent;
[EventMessage, PassesTo(typeof(GetStoryProgressUpdateComponent))]
public sealed class GetStoryProgressEventMessageComponent : GetStoryProgressResponse, IComponent;
/// <summary>
/// Unlike the creation of a clan, joining one goes on as an update only, with no command beside it.
/// </summary>
[EventMessage, PassesTo(typeof(JoinClanUpdateComponent))] public sealed class JoinClanEventMessageComponent : JoinClanResponse, IComponent;
[EventMessage, PassesTo(typeof(JoinCompetitiveSeasonUpdateComponent))]
public sealed class JoinCompetitiveSeasonEventMessageComponent : JoinCompetitiveSeasonResponse, IComponent;
/// <summary>
/// The target keeps Message in its name because the payload is a message. The score change below is
/// a response, so its target is called LimitedChallengeScoreChangedCommandComponent, without it.
/// </summary>
[EventMessage, PassesTo(typeof(LimitedChallengeChangedMessageCommandComponent))]
public sealed class LimitedChallengeChangedMessageEventMessageComponent : LimitedChallengeChangedMessage, IComponent;
[EventMessage, PassesTo(typeof(LimitedChallengeScoreChangedCommandComponent))]
public sealed class LimitedChallengeScoreChangedEventMessageComponent : LimitedChallengeScoreChangedResponse, IComponent;
/// <summary>
/// This and LimitedChallengeChangedMessage go on as commands, whereas the other payloads ending in
/// Message that have a target go on as updates.
/// </summary>
[EventMessage, PassesTo(typeof(LimitedEventChangedMessageCommandComponent))]
public sealed class LimitedEventChangedMessageEventMessageComponent : LimitedEventChangedMessage, IComponent;
[EventMessage] public sealed class MaintenanceWarningMessageEventMessageComponent : MaintenanceWarningMessage, IComponent;
[EventMessage] public sealed class NewActiveVillageEventMessageComponent : NewActiveVillageResponse, IComponent;
[EventMessage, PassesTo(typeof(NewQuestCommandComponent))] public sealed class NewQuestEventMessageComponent : NewQuestResponse, IComponent;
[EventMessage] public sealed class OpenBackendPopupEventMessageComponent : OpenBackendPopupResponse, IComponent;
[EventMessage, PassesTo(typeof(PrepareRaidCommandComponent))] public sealed class PrepareRaidEventMessageComponent : PrepareRaidResponse, IComponent;
[EventMessage, PassesTo(typeof(RefundClanProjectCostsUpdateComponent))]
public sealed class RefundClanProjectCostsEventMessageComponent : RefundClanProjectCostsResponse, IComponent;
[EventMessage] public sealed class RepairVillageEventMessageComponent : RepairVillageResponse, IComponent;
[EventMessage] public sealed class RequestVillageReactionsEventMessageComponent : RequestVillageReactionsResponse, IComponent;
[EventMessage, PassesTo(typeof(ReRollMissionSlotCommandComponent))]
public sealed class ReRollMissionSlotEventMessageComponent : ReRollMissionSlotResponse, IComponent;
/// <summary>
/// Resetting a village goes on as a command, while RepairVillageEventMessageComponent names no
/// target, so the two responses are picked up in different places.
/// </summary>
[EventMessage, PassesTo(typeof(ResetVillageCommandComponent))] public sealed class ResetVillageEventMessageComponent : ResetVillageResponse, IComponent;
[EventMessage] public sealed class ScheduledEventsEventMessageComponent : ScheduledEventsResponse, IComponent;
[EventMessage, PassesTo(typeof(SearchClanUpdateComponent))] public sealed class SearchClanEventMessageComponent : SearchClanResponse, IComponent;
[EventMessage, PassesTo(typeof(SearchPlayerUpdateComponent))] public sealed class SearchPlayerEventMessageComponent : SearchPlayerResponse, IComponent;
[EventMessage, PassesTo(typeof(SendClanChatUpdateComponent))] public sealed class SendClanChatEventMessageComponent : SendClanChatResponse, IComponent;
[EventMessage, PassesTo(typeof(ShieldGrantedMessageUpdateComponent))]
public sealed class ShieldGrantedMessageEventMessageComponent : ShieldGrantedMessage, IComponent;
[EventMessage, PassesTo(typeof(StoryPlayerUpdateComponent))] public sealed class StoryPlayerEventMessageComponent : StoryPlayerResponse, IComponent;
[EventMessage, PassesTo(typeof(TrophiesUpdatedMessageUpdateComponent))]
public sealed class TrophiesUpdatedMessageEventMessageComponent : TrophiesUpdatedMessage, IComponent;
[EventMessage, PassesTo(typeof(UnlockSubVillageUpdateComponent))]
public sealed class UnlockSubVillageEventMessageComponent : UnlockSubVillageResponse, IComponent;
/// <summary>
/// Update occurs twice in the target's name: the first comes from UpdateInboxMessage, the second is
/// the suffix of the target.
/// </summary>
[EventMessage, PassesTo(typeof(UpdateInboxMessageUpdateComponent))]
public sealed class UpdateInboxMessageEventMessageComponent : UpdateInboxMessage, IComponent;
