/*
 * Declares clan requests as component types for the Action context; a type states what is wanted
 * and carries the data for it, with no behaviour of its own. Types deriving from a MessageArgs
 * class take their payload from that base, so a payload change belongs in the args class and
 * reaches the component through inheritance. SimpleMessageAction opts a type into message
 * handling, with generateFilter chosen type by type. The remaining types carry their own fields or
 * none, and split rushing a project's build phase into request, confirm and cancel.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: true), ActionButton]
public sealed class AcceptClanApplicationMessageActionComponent : AcceptClanApplicationMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class ApplyToClanMessageActionComponent : ApplyToClanMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton]
public sealed class CancelClanApplicationMessageActionComponent : CancelClanApplicationMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class CancelClanInvitationMessageActionComponent : CancelClanInvitationMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton]
public sealed class ChangeClanMemberStatusMessageActionComponent : ChangeClanMemberStatusMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class CreateClanMessageActionComponent : CreateClanMessageArgs, IComponent;
/// <summary>
/// The only clan action tagged with SimpleCommandAction as well as SimpleMessageAction. Each
/// attribute takes its own generateFilter value, so changing one leaves the other as it was.
/// </summary>
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class DepositClanProjectCostsMessageActionComponent : DepositClanProjectCostsMessageArgs, IComponent;
/// <summary>
/// Has no ActionButton and passes generateFilter: false, unlike the deposit and vote requests, so
/// do not copy the attribute list from a neighbour when adding a similar type.
/// </summary>
[Action, SimpleMessageAction(generateFilter: false)] public sealed class FinishClanProjectMessageActionComponent : FinishClanProjectMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class GetClanChatMessagesMessageActionComponent : GetClanChatMessagesMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)] public sealed class GetClanInfoMessageActionComponent : GetClanInfoMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true)] public sealed class GetClanProjectSlotMessageActionComponent : GetClanProjectSlotMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)] public sealed class GetPublicClanInfoMessageActionComponent : GetPublicClanInfoMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)] public sealed class GetPublicClanProfileMessageActionComponent : GetPublicClanProfileMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class InviteToClanMessageActionComponent : InviteToClanMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class JoinClanMessageActionComponent : JoinClanMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class LeaveClanMessageActionComponent : LeaveClanMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class RemoveFromClanMessageActionComponent : RemoveFromClanMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton]
public sealed class RevokeVoteForClanProjectMessageActionComponent : RevokeVoteForClanProjectMessageArgs, IComponent;
/// <summary>
/// Inherits message args but has no SimpleMessageAction, which shows that the base class supplies
/// only the data and the attribute is a separate choice. CancelClanSearchActionComponent carries no
/// id, so it cannot say which search it means.
/// </summary>
[Action] public sealed class SearchClanMessageActionComponent : SearchClanMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton]
public sealed class SendClanChatEmojiMessageMessageActionComponent : SendClanChatEmojiMessageMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class SendClanChatMessageMessageActionComponent : SendClanChatMessageMessageArgs, IComponent;
[Action] public sealed class CancelClanSearchActionComponent : IComponent;
[Action] public sealed class ClanCreationActionComponent : IComponent { public UIEntityId PlayerProfileEntityId; }
/// <summary>
/// Neither the cancel nor the confirm names a project; the id travels only in
/// RushClanProjectBuildPhaseActionComponent, so whoever answers must still know which project is
/// pending.
/// </summary>
[Action] public sealed class CancelRushClanProjectBuildPhaseActionComponent : IComponent;
[Action] public sealed class ConfirmRushClanProjectBuildPhaseActionComponent : IComponent;
[Action] public sealed class RushClanProjectBuildPhaseActionComponent : IComponent { public TemplateId ClanProjectTemplateId; }
/// <summary>
/// Picks a project by the id of its meta entity, whereas the rush request uses a TemplateId; the
/// two id types are not interchangeable.
/// </summary>
[Action] public sealed class SelectClanProjectActionComponent : IComponent { public MetaEntityId Value; }
/// <summary>
/// ClanId says which clan is meant, while ParentUIEntityId ties the edit to a UI entity. The edited
/// values themselves travel in UpdateClanInfoMessageActionComponent.
/// </summary>
[Action] public sealed class EditClanInfoActionComponent : IComponent { public UIEntityId ParentUIEntityId; public ClanId ClanId; }
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class UpdateClanInfoMessageActionComponent : UpdateClanInfoMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class VoteForClanProjectMessageActionComponent : VoteForClanProjectMessageArgs, IComponent;
