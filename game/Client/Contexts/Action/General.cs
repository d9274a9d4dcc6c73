/*
 * Declares mail and leadership actions: fetching mail and transferring leadership inherit their
 * payload from message args, while removing a mail reference points at one entity by MetaEntityId.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: false)] public sealed class GetMailsMessageActionComponent : GetMailsMessageArgs, IComponent;
[Action] public sealed class RemoveMailReferenceActionComponent : IComponent { public MetaEntityId Value; }
[Action, SimpleMessageAction(generateFilter: true), ActionButton] public sealed class TransferLeadershipMessageActionComponent : TransferLeadershipMessageArgs, IComponent;
