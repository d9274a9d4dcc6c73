/*
 * Keeps a message as the primary key of an entity and its outcome beside it: failure as a bare
 * flag, success together with the server's responses.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Message, ContextComponent] public sealed class ClientMessengerActiveComponent : IComponent;
[Message, ContextComponent] public sealed class IgnoreMessagesComponent : IComponent;
[Message] public sealed class MessageComponent : IComponent { [PrimaryEntityIndex] public IMessage Value; }
/// <summary>
/// ComponentName has to match the entry MessageFail in MessageAttribute's list. Under another name
/// the component would count as unlisted and its index would move behind the listed ones.
/// </summary>
[Message, ComponentName("MessageFail")] public sealed class MessageMessageFailComponent : IComponent;
[Message, ComponentName("MessageSuccessful")] public sealed class MessageMessageSuccessfulComponent : IComponent { public IServerResponse[] ServerResponses; }
