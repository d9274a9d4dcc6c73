/*
 * Handles the commands that put a new survivor on a paused construction, gathering or upgrade job.
 * Each concrete system only names its command and its Job, and its Read unpacks the command.
 * ResumeJobSystem does the shared work: it checks the building and the survivor, then resumes the
 * job and assigns the survivor.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(AssignSurvivorToConstructionOnAssignNewSurvivorToConstructionCommandSystem),
    typeof(AssignSurvivorToGatherResourceOnAssignNewSurvivorToGatherResourceCommandSystem),
    typeof(AssignSurvivorToUpgradeOnAssignNewSurvivorToUpgradeCommandSystem)
)]
public sealed partial class AssignNewSurvivorFeature : Feature;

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
    /// Returns the building, the survivor and the time at which the job goes on, because each
    /// command names these fields differently.
    /// </summary>
    protected abstract (BuildingId, SurvivorId, GameTime) Read(CommandEntity command);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var (buildingId, survivorId, now) = Read(command);
        // All checks come before the first change, so a refused command leaves building and
        // survivor as they were. An unknown or dead building fails the first test, and a job that
        // isn't waiting for a survivor fails the second.
        if (
            core.TryGetEntityWithBuildingTemplate(buildingId) is not { IsDead: false } building
            || !job.Unmanned.Matches(building)
            || !Builders.IsFree(core, survivorId)
        )
        {
            log.Refused(command, "no such job is waiting, or the survivor isn't free");
            return;
        }

        // The time comes from the command. Resume runs while the building still counts as paused,
        // and the survivor is assigned only after the pause is lifted.
        job.Resume(building, now);
        job.SetPaused(building, false);
        // There is no null test here, so this relies on Builders.IsFree having accepted the id.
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
        // The construction id serves as the building id in the lookup.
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
        // The gathering place is looked up as a building too, so its id takes the first position.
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
        // The upgrade id is that of the building being upgraded, as the base class looks it up by
        // building template.
        var assign = command.AssignNewSurvivorToUpgradeCommand;
        return (assign.UpgradeId, assign.SurvivorId, assign.ContinueUpgradeGameTime);
    }
}
