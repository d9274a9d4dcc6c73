/*
 * Tracks memberships and subscriptions in the Meta context. A membership is found by template id
 * and a subscription by its string id, while locked, unlocked, dirty and waiting for restore are
 * expressed as markers that code adds and removes.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, Unique, GenerateAnyStateListener] public sealed class AdFreeModeUnlockedComponent : IComponent;
[Meta] public sealed class ActiveMemerbshipStartEndTimeComponent : IComponent { public long MembershipStartUtcSeconds; public long MembershipEndUtcSeconds; }
[Meta, GenerateEventListener] public sealed class MembershipComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; }
[Meta, GenerateStateListener] public sealed class MembershipLockedComponent : IComponent;
[Meta, GenerateStateListener] public sealed class MembershipUnlockedComponent : IComponent;
/// <summary>
/// The reference is not indexed: reading the membership from a part is direct, but finding the
/// parts of a membership requires a search.
/// </summary>
[Meta] public sealed class PartOfMembershipComponent : IComponent { public MetaEntityId Value; }
[Meta, GenerateStateListener]
public sealed class OldSubscriptionComponent : IComponent { public bool HasOldSubscription; public bool DeclinedSubscriptionSwitch; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class SubscriptionComponent : IComponent { [PrimaryEntityIndex] public string ID; public SubscriptionConfig Config; }
[Meta] public sealed class SubscriptionDirtyComponent : IComponent;
[Meta] public sealed class SubscriptionWaitingForRestoreComponent : IComponent;
