/*
 * Carries a building from the player's confirmation to its next level. A timed upgrade is paid for
 * and started as a job, and a rush ends a running job early by sending the finish command of its
 * kind. On a finished upgrade, experience is granted first, then the job is removed, then the
 * builder is released; the experience has to come first because it needs the job still on the
 * building. Timed and instant upgrades both end in a ChangeBuildingCommand, which
 * ChangeBuildingSystem applies.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(ConfirmRushBuildingSystem))]
public sealed partial class RushBuildingFeature : Feature;

[Children(
    typeof(ConfirmBuildingUpgradeSystem),
    typeof(ConfirmInstantBuildingUpgradeSystem),
    typeof(IncreasePlayerExperienceOnUpgradeFinishedSystem),
    typeof(FinishBuildingUpgradeSystem),
    typeof(ChangeSurvivorStatusOnFinishBuildingUpgradeSystem)
)]
public sealed partial class BuildingUpgradeFeature : Feature;

[Children(typeof(ChangeBuildingSystem))]
public sealed partial class ChangeBuildingFeature : Feature;

/// <summary>
/// Serves upgrades, constructions and gathering alike. It finds out which job the building has,
/// charges for it if it is still running, and passes the end on as a finish command.
/// </summary>
sealed class ConfirmRushBuildingSystem(
    CommandContext commands,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.ConfirmRushBuildingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var rush = command.ConfirmRushBuildingCommand;
        // Checked before the payment, so a building that is missing, dead, being destroyed or
        // under repair, or that has no job, costs the player nothing.
        if (
            core.TryGetEntityWithId(rush.EntityId) is not { IsRepair: false, IsDead: false, IsDestroy: false } building
            || Job.At(building) is not { } job
        )
        {
            log.Refused(command, "there is nothing to finish");
            return;
        }

        // The work may have ended by itself while the player was deciding, or been rushed by an earlier command. Then
        // there is nothing to pay.
        var isRush = !job.IsFinished(building);
        // With a job that is already finished, the wallet is skipped but the finish command below
        // still goes out, with isRush false.
        if (isRush && !wallet.TryPay(rush.RushCosts, command, log))
            return;

        // A later rush command for the same building reads this mark above, which keeps one job
        // from being paid for twice.
        job.SetFinished(building, true);
        var finish = Commands.CreateEntity();
        // The last branch takes whatever is neither upgrade nor construction, so a new kind of job
        // that can be rushed needs a branch of its own.
        if (job == Job.Upgrade)
            finish.AddFinishBuildingUpgradeCommand(building.id, rush.FinishTime, isRush);
        else if (job == Job.Construction)
            finish.AddFinishConstructionCommand(building.id, rush.FinishTime, isRush);
        else
            finish.AddFinishGatherResourceCommand(building.id, rush.FinishTime, isRush);
    }
}

/// <summary>Hands the player the experience of a job, once.</summary>
abstract class GrantJobExperienceSystem(
    CommandContext commands,
    IMatcher<CommandEntity> matcher,
    Job job,
    CoreContext core,
    MetaContext meta,
    IExperienceService experience
) : CommandSystem(commands, matcher)
{
    /// <summary>
    /// Each finish command keeps the entity id in its own component, so the subclass has to say
    /// where to read it.
    /// </summary>
    protected abstract CoreEntityId GetBuildingId(CommandEntity command);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        // These cases are passed over without a refusal in the log. The job must still be on the
        // building, so this has to run before the system that ends it.
        if (
            !meta.IsLoadedPlayer
            || core.TryGetEntityWithId(GetBuildingId(command))
                is not { HasExperienceGain: true, IsDead: false } building
            || !job.Any.Matches(building)
        )
            return;

        experience.GrantPlayerExperience(core, meta.Balance, meta.LoadedPlayerEntity, building.ExperienceGain.Value);
        // Taking the component away is what makes the grant happen once: a second finish command
        // fails the HasExperienceGain test above.
        building.RemoveExperienceGain();
    }
}

sealed class ConfirmBuildingUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildingModificationService modifications,
    IStatCalculationService withBuilder,
    IAssignSurvivorService assignments,
    BuildingSites sites,
    ILog log
) : CommandSystem(commands, CommandMatcher.ConfirmBuildingUpgradeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var builderId = command.ConfirmBuildingUpgradeCommand.AssignedSurvivorId;
        // Building and builder are both checked before the price is taken, since nothing below
        // gives it back.
        if (
            core.FindUpgradable(command.ConfirmBuildingUpgradeCommand.BuildingId) is not { } building
            || !Builders.IsFree(core, builderId)
        )
        {
            log.Refused(command, "the building can't be upgraded, or the builder isn't free");
            return;
        }

        // Price and duration come from the template of the next level, and the chosen builder then
        // alters both.
        var next = meta.GetBuilding(building.NextUpgrade.NextBuildingTemplateId);
        if (!sites.TryPay(command, withBuilder.CalculateBuildCosts(core, BuildRules.GetPrice(next), builderId)))
            return;

        var now = core.GameTime.Value;
        var seconds = withBuilder.CalculateBuildDuration(core, next.meta.buildDurationSeconds, builderId);
        // GetEndTime yields a moment in game time, while AddUpgrade takes a length. With now at
        // 1000 and an end at 1600, 600 seconds are passed on.
        var duration = BuildRules.GetEndTime(next, now, seconds, core.MaxGameTime.Value) - now;
        // The experience is taken from the template of the current level, unlike price and
        // duration.
        var experience = BuildRules.GetUpgradeExperience(meta.GetTemplateOf(building));
        modifications.AddUpgrade(core, meta, building, builderId, experience, duration.seconds, assignments);
    }
}

sealed class ConfirmInstantBuildingUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    BuildingSites sites,
    ILog log
) : CommandSystem(commands, CommandMatcher.ConfirmInstantBuildingUpgradeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var id = command.ConfirmInstantBuildingUpgradeCommand.BuildingId;
        // A paid instant upgrade leaves its change command waiting while the building still shows
        // the old level. Without this test, a second confirmation in that gap would pay for the
        // same level again.
        var isChanging = Commands
            .GetGroup(CommandMatcher.ChangeBuildingCommand)
            .Any(change => change.ChangeBuildingCommand.BuildingId == id);
        if (isChanging || core.FindUpgradable(id) is not { } building)
        {
            log.Refused(command, "the building can't be upgraded");
            return;
        }

        var nextId = building.NextUpgrade.NextBuildingTemplateId;
        // No builder takes part, so the template's price is charged unaltered. No job is started
        // either; the change is queued at once.
        if (sites.TryPay(command, BuildRules.GetPrice(meta.GetBuilding(nextId))))
            Commands.CreateEntity().AddChangeBuildingCommand(id, nextId);
    }
}

sealed class IncreasePlayerExperienceOnUpgradeFinishedSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IExperienceService experience
) : GrantJobExperienceSystem(commands, CommandMatcher.FinishBuildingUpgradeCommand, Job.Upgrade, core, meta, experience)
{
    protected override CoreEntityId GetBuildingId(CommandEntity command) =>
        command.FinishBuildingUpgradeCommand.EntityId;
}

sealed class FinishBuildingUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildingModificationService modifications,
    Production production,
    ILog log
) : CommandSystem(commands, CommandMatcher.FinishBuildingUpgradeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Both the running upgrade and the next template are needed: the first is removed below,
        // the second names the new level.
        if (
            core.TryGetEntityWithId(command.FinishBuildingUpgradeCommand.EntityId)
            is not { HasUpgrade: true, HasNextUpgrade: true, IsBuilding: true, IsDead: false } building
        )
        {
            log.Refused(command, "no such upgrade");
            // Withdraws the command from the release system that follows, which looks up the
            // building without checking for null.
            command.RemoveFinishBuildingUpgradeCommand();
            return;
        }

        // What has grown up to the player's press counts at the old level's rate. The server counts as far.
        var pressed = command.FinishBuildingUpgradeCommand.UpgradeFinishTime;
        // The yield held at the press is worked out first and then carried into the restart, with
        // growth going on from the same moment. This must happen before the change, while the
        // building still has its old template.
        if (building.HasGrowingState)
            production.Restart(building, production.GetHeld(building, pressed), pressed);

        // NextUpgrade is read after this call, so removing the upgrade must leave that component
        // in place.
        modifications.RemoveUpgrade(core, meta, building);
        Commands
            .CreateEntity()
            .AddChangeBuildingCommand(
                building.BuildingTemplate.BuildingId,
                building.NextUpgrade.NextBuildingTemplateId
            );
    }
}

/// <summary>
/// Has to stay behind FinishBuildingUpgradeSystem, which weeds out commands whose building doesn't
/// exist.
/// </summary>
sealed class ChangeSurvivorStatusOnFinishBuildingUpgradeSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.FinishBuildingUpgradeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        Builders.Release(core, core.GetEntityWithId(command.FinishBuildingUpgradeCommand.EntityId));
}

/// <summary>
/// Applies the new template for timed and instant upgrades alike. The command names the building by
/// BuildingId and not by entity id, so the entity is looked up at the time of the change.
/// </summary>
sealed class ChangeBuildingSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildingModificationService modifications,
    IPhysicsService physics,
    ICostFieldCostsService costFieldCosts,
    IBonusesService bonuses,
    ILog log
) : CommandSystem(commands, CommandMatcher.ChangeBuildingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var change = command.ChangeBuildingCommand;
        if (core.TryGetEntityWithBuildingTemplate(change.BuildingId) is { } building)
            modifications.ChangeBuilding(
                core,
                meta,
                building,
                change.NewBuildingTemplateId,
                physics,
                costFieldCosts,
                bonuses
            );
        else
            log.Refused(command, "no such building");
    }
}

/// <summary>
/// A building can be upgraded if it stands, is alive, has a next level and has no job. One at its
/// last level lacks NextUpgrade and gives null, as does one with an upgrade already under way.
/// </summary>
file static class Upgrades
{
    public static CoreEntity? FindUpgradable(this CoreContext core, BuildingId id) =>
        core.TryGetEntityWithBuildingTemplate(id) is { IsBuilding: true, HasNextUpgrade: true, IsDead: false } building
        && Job.At(building) is null
            ? building
            : null;
}
