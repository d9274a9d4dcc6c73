/*
 * Carries out the player's commands for gathering resources and for harvesting buildings.
 * Gathering stores its income on the resource at the start, pays it at the finish and then marks
 * the resource dead. Harvesting pays out what a building holds and leaves the building standing,
 * either growing on from the remainder or waiting out its real-time period again. Commands that
 * don't fit the state of their entity are logged as refused and change nothing.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        StartGatherResourceSystem
        IncreasePlayerExperienceOnFinishGatherResourceCommandSystem
        FinishGatherResourceSystem
        """
)]
public sealed partial class GatherResourcesFeature : Feature;

[Children(
    """
        HarvestOnConfirmHarvestCommandSystem
        HarvestOnConfirmRealTimeHarvestCommandSystem
        """
)]
public sealed partial class HarvestablesCommandFeature : Feature;

sealed class StartGatherResourceSystem(CommandContext commands, CoreContext core, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.StartGatherResourceCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var start = command.StartGatherResourceCommand;
        // Refuses a missing, dead or ungatherable entity, one that already has a job, and a
        // survivor who is busy. These checks come before the first write, so a refused command
        // leaves no half-started job behind.
        if (
            core.TryGetEntityWithBuildingTemplate(start.BuildingId)
                is not { IsGatherableResource: true, IsDead: false } resource
            || Job.At(resource) is not null
            || !Builders.IsFree(core, start.SurvivorId)
        )
        {
            log.Refused(command, "there is nothing to gather, or the survivor isn't free");
            return;
        }

        var template = meta.GetTemplateOf(resource);
        var now = core.GameTime.Value;
        var end = GatherRules.GetEndTime(template, now);
        // The experience is copied onto the resource here, at the start of the job.
        resource.ReplaceExperienceGain(template.meta.experienceGain);
        resource.AddAssignedSurvivor(start.SurvivorId);
        resource.AddBeingGathered(now, end, GatherRules.GetIncome(template));
        // Holds the length of the whole job at first: from 50 to 170 it is 120.
        resource.ReplaceRemainingGatherResourceTime(end - now);
    }
}

sealed class IncreasePlayerExperienceOnFinishGatherResourceCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IExperienceService experience
)
    : GrantJobExperienceSystem(
        commands,
        CommandMatcher.FinishGatherResourceCommand,
        Job.Gathering,
        core,
        meta,
        experience
    )
{
    /// <summary>
    /// Tells the base class which entity the finished job belongs to. The id is the one
    /// FinishGatherResourceSystem looks up for the same command.
    /// </summary>
    protected override CoreEntityId GetBuildingId(CommandEntity command) =>
        command.FinishGatherResourceCommand.EntityId;
}

sealed class FinishGatherResourceSystem(
    CommandContext commands,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.FinishGatherResourceCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A resource that was finished before is dead, so a repeated command is refused and
        // doesn't pay twice.
        if (
            core.TryGetEntityWithId(command.FinishGatherResourceCommand.EntityId)
            is not { HasBeingGathered: true, IsDead: false } resource
        )
        {
            log.Refused(command, "nothing is being gathered there");
            return;
        }

        // Frees the worker while the entity still counts as alive; IsDead is set last, after the
        // income has been read and paid.
        Builders.Release(core, resource);
        wallet.Add(resource.BeingGathered.GatherIncome);
        resource.IsDead = true;
    }
}

sealed class HarvestOnConfirmHarvestCommandSystem(
    CommandContext commands,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    Production production,
    ILog log
) : CommandSystem(commands, CommandMatcher.HarvestBuildingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // More may have grown since the player pressed. The server counts up to the press, and so must the client.
        var pressed = command.HarvestBuildingCommand.HarvestGameTime;
        // Sorting by id gives the buildings the same order on client and server, which the order
        // of a dictionary doesn't promise.
        foreach (var (id, wanted) in command.HarvestBuildingCommand.HarvestDetails.OrderBy(entry => entry.Key.value))
        {
            if (
                core.TryGetEntityWithBuildingTemplate(id) is not { IsHarvestable: true, HasGrowingState: true } building
            )
            {
                log.Refused(command, $"{id} produces nothing");
                // One unfit building is skipped and the rest of the command still goes on.
                continue;
            }

            var held = production.GetHeld(building, pressed);
            // The command only says what the player wants; the limit is what the building held at
            // the press.
            var taken = HarvestRules.Limit(wanted, held);
            wallet.Add(taken);
            // What wasn't taken stays in the building, and growing counts from the press. With 40
            // held and 30 taken, 10 remain.
            production.Restart(building, held - taken, pressed);
        }
    }
}

sealed class HarvestOnConfirmRealTimeHarvestCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.ConfirmRealTimeHarvestCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Readiness is taken from the flag alone, and the time isn't worked out again here.
        if (
            core.TryGetEntityWithBuildingTemplate(command.ConfirmRealTimeHarvestCommand.BuildingId)
            is not { IsRealTimeHarvestReady: true } building
        )
        {
            log.Refused(command, "no harvest is ready there");
            return;
        }

        wallet.Add(building.RealTimeHarvestable.RealtimeHarvestIncome);
        building.ReplaceLastRealTimeHarvestedUtcSeconds(meta.UTCSeconds.Value);
        // Clearing the flag lets UpdateRealTimeHarvestableSystem count the building again, from
        // the time stored just above.
        building.IsRealTimeHarvestReady = false;
    }
}
