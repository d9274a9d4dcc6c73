/*
 * Applies subscription commands and passes their effects on to memberships. Refreshing or stopping
 * a subscription stores or removes its record, updates the VIP flag and creates a matching
 * membership command. The membership systems answer that command: a refresh sets the running time
 * and grants experience boosts, while a stop locks the membership, takes back its mercenaries and
 * marks its boosts for destruction. Several systems match the same membership command and work
 * independently, each looking up the benefits it handles.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(RefreshSubscriptionSystem), typeof(StopSubscriptionSystem), typeof(SwitchSubscriptionSystem))]
public sealed partial class SubscriptionFeature : Feature;

sealed class RefreshSubscriptionSystem(CommandContext commands, MetaContext meta, ISubscriptionFactory subscriptions)
    : CommandSystem(commands, CommandMatcher.RefreshSubscriptionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var config = command.RefreshSubscriptionCommand.Config;
        // Stores the new configuration and clears the expired and waiting flags.
        subscriptions.Refresh(meta, command.RefreshSubscriptionCommand.ID, config);
        meta.LoadedPlayerEntity?.IsVipPlayer = true;
        // The reward id names the membership to refresh, and the period is copied over: a
        // subscription from 1000 to 2000 gives a membership from 1000 to 2000.
        Commands
            .CreateEntity()
            .AddRefreshMembershipCommand(
                config.rewardId,
                new()
                {
                    membershipStartUtcSeconds = config.subscriptionStartUtcSeconds,
                    membershipEndUtcSeconds = config.subscriptionEndUtcSeconds,
                }
            );
    }
}

sealed class StopSubscriptionSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.StopSubscriptionCommand)
{
    /// <summary>
    /// Holds the entities that still have a subscription, and so tells whether any is left after
    /// one stops.
    /// </summary>
    readonly IGroup<MetaEntity> subscriptions = meta.GetGroup(MetaMatcher.Subscription);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        // An unknown id is ignored, so stopping the same subscription twice has no further effect.
        if (meta.TryGetEntityWithSubscription(command.StopSubscriptionCommand.ID) is not { } subscription)
            return;

        // The reward id is read from the component that the next line removes, so this command
        // must be created first.
        Commands.CreateEntity().AddStopMembershipCommand(subscription.Subscription.Config.rewardId);
        subscription.RemoveSubscription();
        subscription.IsSubscriptionDirty = subscription.IsSubscriptionWaitingForRestore = false;
        subscription.IsDestroy = true;
        // Counted after the removal, so the stopped subscription is no longer included. With two
        // subscriptions, stopping one leaves 1 and the player stays VIP; stopping the other leaves
        // 0 and ends it.
        meta.LoadedPlayerEntity?.IsVipPlayer = subscriptions.count > 0;
    }
}

sealed class SwitchSubscriptionSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.SwitchSubscriptionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Without an old subscription there is nothing to decide. This also covers a second
        // command after the switch was accepted.
        if (meta.LoadedPlayerEntity is not { HasOldSubscription: true } player)
            return;

        // Accepting drops the old subscription. Declining keeps it and records the refusal.
        if (command.SwitchSubscriptionCommand.AcceptSubscriptionSwitch)
            player.RemoveOldSubscription();
        else
            player.ReplaceOldSubscription(newHasOldSubscription: true, newDeclinedSubscriptionSwitch: true);
    }
}

[Children(
    typeof(RefreshMembershipSystem),
    typeof(LockMembershipOnStopMembershipCommandSystem),
    typeof(MembershipMercenariesFeature),
    typeof(MembershipExperienceBoostsFeature)
)]
public sealed partial class MembershipFeature : Feature;

sealed class RefreshMembershipSystem(CommandContext commands, MetaContext meta, IMembershipFactory memberships)
    : CommandSystem(commands, CommandMatcher.RefreshMembershipCommand)
{
    /// <summary>
    /// Creates the membership if it is missing; otherwise only its start and end times are
    /// replaced.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        memberships.Create(meta, command.RefreshMembershipCommand.ID, command.RefreshMembershipCommand.Config);
}

sealed class LockMembershipOnStopMembershipCommandSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.StopMembershipCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Returns for this system only; the mercenary and boost systems handle the same command on
        // their own.
        if (meta.TryGetEntityWithMembership(command.StopMembershipCommand.TemplateId) is not { } membership)
            return;

        // Setting the locked flag also makes the Meta membership feature remove the start and end
        // times.
        membership.IsMembershipLocked = true;
        membership.IsMembershipUnlocked = false;
    }
}

[Children(typeof(CreateDestroySurvivorCommandForMercenaryMembershipOnStopMembershipCommandSystem))]
public sealed partial class MembershipMercenariesFeature : Feature;

/// <summary>
/// Takes back the mercenaries that came with a stopped membership, both from the player's roster
/// and from the village.
/// </summary>
sealed class CreateDestroySurvivorCommandForMercenaryMembershipOnStopMembershipCommandSystem(
    CommandContext commands,
    MetaContext meta,
    CoreContext core
) : CommandSystem(commands, CommandMatcher.StopMembershipCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (
            var offerId in meta.Balance.BenefitsOf(
                command.StopMembershipCommand.TemplateId,
                MembershipValueType.Mercenary
            )
        )
        {
            // Skips a benefit whose balance data are gone or whose mercenary has no entity, and
            // goes on with the others.
            if (
                meta.Balance.TryGetDocument<MercenaryBalanceData>(offerId) is not { } offer
                || meta.TryGetEntityWithSurvivorTemplate(offer.mercenary) is not { } mercenary
            )
                continue;

            // The mercenary is locked, because the player could call an unlocked one back into the village.
            mercenary.IsSurvivorUnlocked = mercenary.IsMercenaryHired = false;
            mercenary.IsSurvivorLocked = true;
            // The active survivor is found by the id of the mercenary's meta entity, but the
            // command needs the id of the core entity.
            if (core.TryGetEntityWithActiveSurvivor(mercenary.id) is { } survivor)
                Commands.CreateEntity().AddDestroySurvivorCommand(survivor.id);
        }
    }
}

[Children(
    typeof(CreateExperienceBoostOnMembershipSystem),
    typeof(RemoveExperienceBoostModifierOnStopMembershipCommandSystem)
)]
public sealed partial class MembershipExperienceBoostsFeature : Feature;

sealed class CreateExperienceBoostOnMembershipSystem(CommandContext commands, MetaContext meta, CoreContext core)
    : CommandSystem(commands, CommandMatcher.RefreshMembershipCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A refresh also arrives for a membership that is already running, so a boost is added
        // only if the player doesn't have it. Otherwise each renewal would add another copy.
        foreach (
            var boostId in meta.Balance.BenefitsOf(
                command.RefreshMembershipCommand.ID,
                MembershipValueType.ExperienceBoost
            )
        )
            if (!Memberships.PlayersBoosts(core, boostId).Any())
                core.CreateEntity().AddExperienceBoost(core.PlayerId.Value, boostId);
    }
}

sealed class RemoveExperienceBoostModifierOnStopMembershipCommandSystem(
    CommandContext commands,
    MetaContext meta,
    CoreContext core
) : CommandSystem(commands, CommandMatcher.StopMembershipCommand)
{
    /// <summary>
    /// Finds the boosts through the same benefit list that granted them. They are only marked, and
    /// their ExperienceBoost component stays in place while the lookup is being walked.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (
            var boostId in meta.Balance.BenefitsOf(
                command.StopMembershipCommand.TemplateId,
                MembershipValueType.ExperienceBoost
            )
        )
        foreach (var boost in Memberships.PlayersBoosts(core, boostId))
            boost.IsDestroy = true;
    }
}
