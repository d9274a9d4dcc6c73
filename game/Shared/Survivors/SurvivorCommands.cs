/*
 * Carries out the commands that level up a survivor, put a new one on a paused job, use a skill or
 * rush a recovery. The systems check the command against the present state before they change
 * anything. The three job systems share ResumeJobSystem and add only their Job and the way to read
 * their command. A rushed recovery takes two systems on one command, and their order matters: the
 * first pays or withdraws the command, and the second relies on that.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        LevelUpSurvivorCommandSystem
        """
)]
public sealed partial class LevelUpSurvivorFeature : Feature;

[Children(
    """
        AssignSurvivorToConstructionOnAssignNewSurvivorToConstructionCommandSystem
        AssignSurvivorToGatherResourceOnAssignNewSurvivorToGatherResourceCommandSystem
        AssignSurvivorToUpgradeOnAssignNewSurvivorToUpgradeCommandSystem
        """
)]
public sealed partial class AssignNewSurvivorFeature : Feature;

[Children(
    """
        SurvivorSkillCommandSystem
        """
)]
public sealed partial class SurvivorSkillFeature : Feature;

[Children(
    """
        DebitCostsOnRushRecoverSurvivorCommandSystem
        RemoveSurvivorRecoverComponentsOnConfirmRecoverSurvivorCommandSystem
        """
)]
public sealed partial class RecoverSurvivorCommandFeature : Feature;

sealed class LevelUpSurvivorCommandSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IExperienceService experience,
    ILog log
) : CommandSystem(commands, CommandMatcher.LevelUpSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var levelUp = command.LevelUpSurvivorCommand;
        // An account with an UpgradeCost may still lack a next level, as the cost isn't removed at
        // the top. Hence the separate lookup, whose result also supplies the experience limit used
        // below.
        if (
            meta.TryGetEntityWithSurvivorTemplate(levelUp.SurvivorTemplateId)
                is not { HasLevel: true, HasUpgradeCost: true } account
            || meta.Balance.TryGetSurvivorLevel(levelUp.SurvivorTemplateId, account.Level.Value) is not { } level
        )
        {
            log.Refused(command, "no such survivor, or no next level");
            return;
        }

        // The rush price is worked out anew for the command. The ordinary price is the stored one,
        // with bonuses already applied.
        var price = levelUp.IsRushLevelUpSurvivor
            ? wallet.GetRequiredCostForRushLevelUpSurvivor(levelUp.SurvivorTemplateId, meta)
            : account.UpgradeCost.Cost;
        // Payment is the last step that can fail. If it does, experience and level stay as they
        // were.
        if (!wallet.TryPay(levelUp.BuyResource ? wallet.GetBuyResourcesCosts(meta, price) : price, command, log))
            return;

        // The limit belongs to the level being left, because it was looked up before Level
        // changes.
        experience.ReplaceExperience(
            account,
            ExperienceRules.GetRestAfterLevelUp(account.Experience.Value, level.expNeededForLevelUp)
        );
        // The new level sets off the systems that follow Level, which renew costs, health and the
        // experience limit. Going from 4 to 5 uses the values stored for 4 in this method, and
        // those for 5 afterwards.
        account.ReplaceLevel(account.Level.Value + 1);
    }
}

/// <summary>Lets a paused job go on with another survivor.</summary>
abstract class ResumeJobSystem(
    CommandContext commands,
    IMatcher<CommandEntity> trigger,
    Job job,
    CoreContext core,
    IAssignSurvivorService assignments,
    ILog log
) : CommandSystem(commands, trigger)
{
    /// <summary>
    /// Gives the building with the job, the survivor who takes over and the time at which the job
    /// goes on.
    /// </summary>
    protected abstract (BuildingId, SurvivorId, GameTime) Read(CommandEntity command);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var (buildingId, survivorId, now) = Read(command);
        // All conditions are tested before the first write, so a refused command leaves both job
        // and survivor untouched. A missing or dead building is refused as well.
        if (
            core.TryGetEntityWithBuildingTemplate(buildingId) is not { IsDead: false } building
            || !job.Unmanned.Matches(building)
            || !Builders.IsFree(core, survivorId)
        )
        {
            log.Refused(command, "no such job is waiting, or the survivor isn't free");
            return;
        }

        // The job goes on from the time that the command carries, not from a clock read here.
        job.Resume(building, now);
        job.SetPaused(building, false);
        assignments.AssignSurvivorToBuilding(core.GetEntityWithSurvivor(survivorId), building);
    }
}

sealed class AssignSurvivorToConstructionOnAssignNewSurvivorToConstructionCommandSystem(
    CommandContext commands,
    CoreContext core,
    IAssignSurvivorService assignments,
    ILog log
)
    : ResumeJobSystem(
        commands,
        CommandMatcher.AssignNewSurvivorToConstructionCommand,
        Job.Construction,
        core,
        assignments,
        log
    )
{
    protected override (BuildingId, SurvivorId, GameTime) Read(CommandEntity command)
    {
        var assign = command.AssignNewSurvivorToConstructionCommand;
        return (assign.ConstructionId, assign.SurvivorId, assign.ContinueConstructionGameTime);
    }
}

sealed class AssignSurvivorToGatherResourceOnAssignNewSurvivorToGatherResourceCommandSystem(
    CommandContext commands,
    CoreContext core,
    IAssignSurvivorService assignments,
    ILog log
)
    : ResumeJobSystem(
        commands,
        CommandMatcher.AssignNewSurvivorToGatherResourceCommand,
        Job.Gathering,
        core,
        assignments,
        log
    )
{
    protected override (BuildingId, SurvivorId, GameTime) Read(CommandEntity command)
    {
        // The resource id serves as a building id: the base class finds the gathering place by its
        // BuildingTemplate, as it does a construction.
        var assign = command.AssignNewSurvivorToGatherResourceCommand;
        return (assign.GatherResourceId, assign.SurvivorId, assign.ContinueGatherResourceGameTime);
    }
}

sealed class AssignSurvivorToUpgradeOnAssignNewSurvivorToUpgradeCommandSystem(
    CommandContext commands,
    CoreContext core,
    IAssignSurvivorService assignments,
    ILog log
) : ResumeJobSystem(commands, CommandMatcher.AssignNewSurvivorToUpgradeCommand, Job.Upgrade, core, assignments, log)
{
    protected override (BuildingId, SurvivorId, GameTime) Read(CommandEntity command)
    {
        var assign = command.AssignNewSurvivorToUpgradeCommand;
        return (assign.UpgradeId, assign.SurvivorId, assign.ContinueUpgradeGameTime);
    }
}

/// <summary>
/// The command names the village entity, not a template, since both the skill and its flags live on
/// that entity.
/// </summary>
sealed class SurvivorSkillCommandSystem(CommandContext commands, CoreContext core, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.SurvivorSkillCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // An id without an entity fails the pattern just like an entity without a skill, and
        // either ends the command with no change.
        if (
            log.Require(command, core.TryGetEntityWithId(command.SurvivorSkillCommand.EntityId))
                is not { HasSurvivorSkill: true } survivor
            || !SurvivorService.IsLivingSurvivor(meta, survivor)
        )
            return;

        if (
            survivor is { HasMoveDelay: false, HasAimTarget: true }
            && !meta.Balance.GetSurvivorSkill(survivor.SurvivorSkill.TemplateId).needsAimTarget
        )
            survivor.IsSurvivorSkillActive = true;
        else
            survivor.IsSurvivorSkillActivationPending = true;
    }
}

sealed class DebitCostsOnRushRecoverSurvivorCommandSystem(
    CommandContext commands,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.RushRecoverSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var rush = command.RushRecoverSurvivorCommand;
        // Both parts are needed: recovery times show that a recovery exists, and the ready mark
        // shows that it has already been paid for or has ended.
        if (
            meta.TryGetEntityWithSurvivorTemplate(rush.SurvivorTemplateId)
            is not { HasRecoveryGameTimes: true, IsRecoveryReady: false } account
        )
            log.Refused(command, "the survivor isn't recovering");
        else if (wallet.TryPay(rush.RemainingCosts, command, log))
        {
            // With this mark, a second command of the same tick finds nothing to pay for.
            account.IsRecoveryReady = true;
            return;
        }
        // Reached after a refusal or a failed payment, but not after success. Taking the component
        // away keeps the next system from ending a recovery that wasn't paid for.
        command.RemoveRushRecoverSurvivorCommand();
    }
}

/// <summary>
/// Must run after DebitCostsOnRushRecoverSurvivorCommandSystem. It looks up the account and reads
/// its recovery times unchecked, which holds only for commands that system has let through.
/// </summary>
sealed class RemoveSurvivorRecoverComponentsOnConfirmRecoverSurvivorCommandSystem(
    CommandContext commands,
    MetaContext meta
) : CommandSystem(commands, CommandMatcher.RushRecoverSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var rush = command.RushRecoverSurvivorCommand;
        var account = meta.GetEntityWithSurvivorTemplate(rush.SurvivorTemplateId);
        // Despite the class name, the component stays. The start is kept and only the end moves to
        // the time in the command.
        account.ReplaceRecoveryGameTimes(account.RecoveryGameTimes.StartRecoveryGameTime, rush.RecoverTime);
    }
}
