/*
 * Turns shared community data classes into Meta components, so clan, player, mail and raid data
 * can sit on entities. Most types here add nothing but IComponent to a base class, and
 * GenerateCommunityData names the id type that belongs to that data. The remaining components add
 * bookkeeping such as a release time and a retain count.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// The fields come from ClanApplication, so adding or renaming one there changes this component as
/// well.
/// </summary>
[Meta, GenerateStateListener, GenerateCommunityData(typeof(ClanApplicationId)), View(0, false)]
public sealed class ClanApplicationComponent : ClanApplication, IComponent;
[Meta, GenerateStateListener, GenerateCommunityData(typeof(ClanChatMessageId)), View(2, false)]
public sealed class ClanChatMessageComponent : ClanChatMessage, IComponent;
[Meta, GenerateStateListener, GenerateCommunityData(typeof(ClanInvitationId)), View(0, false)]
public sealed class ClanInvitationComponent : ClanInvitation, IComponent;
[Meta, GenerateStateListener, GenerateCommunityData(typeof(MailId)), View(1, false)] public sealed class MailInfoComponent : MailInfo, IComponent;
[Meta, GenerateStateListener, GenerateCommunityData(typeof(ClanId)), View(0, true)] public sealed class PrivateClanInfoComponent : PrivateClanInfo, IComponent;
[Meta, GenerateStateListener, GenerateCommunityData(typeof(ClanId)), View(2, true)] public sealed class PublicClanInfoComponent : PublicClanInfo, IComponent;
/// <summary>
/// The data belongs to a PlayerId, while the custom index groups members by the inherited clanId.
/// Using nameof makes a rename of that field fail at compile time instead of leaving a stale string
/// behind.
/// </summary>
[Meta, GenerateStateListener, GenerateEventListener, GenerateCommunityData(typeof(PlayerId)), View(0, true), CustomEntityIndex(nameof(PublicClanMemberInfo.clanId))]
public sealed class PublicClanMemberInfoComponent : PublicClanMemberInfo, IComponent;
[Meta, GenerateStateListener, GenerateCommunityData(typeof(ClanId)), View(1, false)]
public sealed class PublicClanProfileComponent : PublicClanProfile, IComponent;
[Meta, GenerateStateListener, GenerateCommunityData(typeof(PlayerId)), View(2, false)]
public sealed class PublicPlayerInfoComponent : PublicPlayerInfo, IComponent;
[Meta, GenerateStateListener, GenerateEventListener, GenerateCommunityData(typeof(RaidId))] public sealed class RaidSummaryComponent : RaidSummary, IComponent;
[Meta] public sealed class CommunityDataComponent : IComponent;
[Meta] public sealed class ReleaseTimeUtcSecondsComponent : IComponent { public int Value; }
[Meta] public sealed class RetainCountNumberComponent : IComponent { public int Value; }
[Meta] public sealed class MailIdComponent : IComponent { [PrimaryEntityIndex] public MailId Value; }
[Meta, ContextComponent, GenerateStateListener] public sealed class NewMailsComponent : IComponent;
