/*
 * Gives clans, applications, invitations and chat messages their identity in the Meta context.
 * Each id component wraps one typed id under a primary index, so an entity can be found from its
 * id and no two entities may hold the same one.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta] public sealed class ClanApplicationIdComponent : IComponent { [PrimaryEntityIndex] public ClanApplicationId Value; }
[Meta] public sealed class ClanChatMessageIdComponent : IComponent { [PrimaryEntityIndex] public ClanChatMessageId Value; }
[Meta, GenerateStateListener] public sealed class ClanIdComponent : IComponent { [PrimaryEntityIndex] public ClanId Value; }
[Meta] public sealed class ClanInvitationIdComponent : IComponent { [PrimaryEntityIndex] public ClanInvitationId Value; }

[Meta, ContextComponent, GenerateStateListener, View(0, false)]
public sealed class NewClanChatMessagesComponent : IComponent
{
    public int NewMessageCount;
    public int PreviousNewestUtcSeconds;
    public int CurrentNewestUtcSeconds;
}

[Meta] public sealed class RequestClanInfoComponent : IComponent;
[Meta, GenerateStateListener] public sealed class StrangerClanComponent : IComponent;
