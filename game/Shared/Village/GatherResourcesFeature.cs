/*
 * Starts and finishes the gathering of a resource on command. Starting ties a survivor to the
 * resource and stores the end time and the income on it; finishing pays out that stored income and
 * marks the resource dead. Experience is listed before finishing, while the resource still carries
 * its job.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(StartGatherResourceSystem),
    typeof(IncreasePlayerExperienceOnFinishGatherResourceCommandSystem),
    typeof(FinishGatherResourceSystem)
)]
public sealed partial class GatherResourcesFeature : Feature;

sealed class StartGatherResourceSystem(CommandContext commands, CoreContext core, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.StartGatherResourceCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var start = command.StartGatherResourceCommand;
        // The pattern also turns down a missing entity, and it must stand first because the job
        // check needs the resource it yields.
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
        resource.ReplaceExperienceGain(template.meta.experienceGain);
        resource.AddAssignedSurvivor(start.SurvivorId);
        // The income is fixed at the start, and finishing pays this amount without asking the
        // template again.
        resource.AddBeingGathered(now, end, GatherRules.GetIncome(template));
        // With a start at 100 and an end at 400, the countdown begins at 300.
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
        // Only the presence of the job is checked, not whether its time is up.
        if (
            core.TryGetEntityWithId(command.FinishGatherResourceCommand.EntityId)
            is not { HasBeingGathered: true, IsDead: false } resource
        )
        {
            log.Refused(command, "nothing is being gathered there");
            return;
        }

        // Release must leave BeingGathered in place, because the income is read from it on the
        // next line.
        Builders.Release(core, resource);
        wallet.Add(resource.BeingGathered.GatherIncome);
        resource.IsDead = true;
    }
}
