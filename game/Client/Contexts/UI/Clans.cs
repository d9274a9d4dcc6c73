/*
 * Holds the UI state of clans, clan projects, chat and inbox. All of it is context-wide, so one
 * creation, one update and one project rush can be described at a time. Clan info is named by
 * MetaEntityId, and its data stays on that entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// A count alone cannot tell a burst from messages spread over hours, so the time of the last one
/// is kept with it. Both have to be updated when a message is sent.
/// </summary>
[UI, ContextComponent] public sealed class ChatMessageSpamFilterComponent : IComponent { public int TotalSendSinceLastReset; public long LastSendTimeSeconds; }
[UI, ContextComponent] public sealed class ClanChatFixedCountScrollSnapComponent : IComponent;
[UI, ContextComponent, GenerateStateListener] public sealed class ClanCreationInfoUIComponent : IComponent { public MetaEntityId ClanInfoEntityId; }
[UI, ContextComponent, GenerateStateListener] public sealed class CostsForRushClanProjectBuildPhaseInfoComponent : IComponent { public Costs RemainingCosts; }

[UI, ContextComponent, GenerateStateListener]
public sealed class RushClanProjectBuildPhaseInfoComponent : IComponent
{
    public TemplateId ClanProjectTemplateId;
    public ActionEntityId DisabledActionEntityId;
}

[UI, ContextComponent, GenerateStateListener] public sealed class ClanUpdateInfoUIComponent : IComponent { public MetaEntityId ClanInfoEntityId; }
[UI, ContextComponent] public sealed class InboxMailsFixedCountScrollSnapComponent : IComponent;
