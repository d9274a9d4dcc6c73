namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(false)] public sealed class GetMailsMessageActionComponent : GetMailsMessageArgs, IComponent;
[Action] public sealed class RemoveMailReferenceActionComponent : IComponent { public MetaEntityId Value; }
[Action, SimpleMessageAction(true), ActionButton] public sealed class TransferLeadershipMessageActionComponent : TransferLeadershipMessageArgs, IComponent;
