/*
 * Maintains a single flag on the UI context from the lock and unlock events of memberships. An
 * unlock sets it outright, while a lock has to look at the other memberships first.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Whether any membership runs. Both systems act at once, so that views never see a state between.</summary>
[Children(
    typeof(SetAnyMembershipUnlockedOnMembershipUnlockedInitializeSystem),
    typeof(UnsetAnyMembershipUnlockedOnMembershipLockedInitializeSystem)
)]
public sealed partial class MembershipsUIFeature : Feature;

public sealed class SetAnyMembershipUnlockedOnMembershipUnlockedInitializeSystem(MetaContext meta, UIContext ui)
    : GroupEventSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.MembershipUnlocked;

    protected override void EntityAdded(MetaEntity membership) => ui.IsAnyMembershipUnlocked = true;
}

public sealed class UnsetAnyMembershipUnlockedOnMembershipLockedInitializeSystem(MetaContext meta, UIContext ui)
    : GroupEventSystem<MetaEntity, MetaContext>(meta)
{
    readonly IGroup<MetaEntity> unlocked = meta.GetGroup(MetaMatcher.MembershipUnlocked);

    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.MembershipLocked;

    protected override void EntityAdded(MetaEntity membership)
    {
        // The membership being locked may still be in the unlocked group at this moment, so it is
        // left out by template id. With A and B unlocked, locking A keeps the flag, and locking B
        // then clears it.
        if (ui.IsAnyMembershipUnlocked)
            ui.IsAnyMembershipUnlocked = unlocked.Any(other =>
                other.Membership.TemplateId != membership.Membership.TemplateId
            );
    }
}
