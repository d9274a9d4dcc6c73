/*
 * Ends a construction when its finish command arrives. The experience is granted first, while the
 * site still has its job. Then the site entity is given up and a finished building with the same
 * id, template, cell and rotation takes its place.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(IncreasePlayerExperienceOnConstructionFinishedSystem), typeof(FinishConstructionSystem))]
public sealed partial class ConstructionFeature : Feature;

sealed class IncreasePlayerExperienceOnConstructionFinishedSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IExperienceService experience
)
    : GrantJobExperienceSystem(
        commands,
        CommandMatcher.FinishConstructionCommand,
        Job.Construction,
        core,
        meta,
        experience
    )
{
    protected override CoreEntityId GetBuildingId(CommandEntity command) => command.FinishConstructionCommand.EntityId;
}

sealed class FinishConstructionSystem(CommandContext commands, CoreContext core, BuildingSites sites, ILog log)
    : CommandSystem(commands, CommandMatcher.FinishConstructionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A site already marked for destruction is refused, so a second finish command doesn't
        // create a second building.
        if (
            core.TryGetEntityWithId(command.FinishConstructionCommand.EntityId)
            is not { HasConstruction: true, HasGridPosition: true, IsDestroy: false } site
        )
        {
            log.Refused(command, "no such construction site");
            return;
        }

        // Both ids are read now because the component that holds them is removed below.
        var (templateId, id) = (site.BuildingTemplate.TemplateId, site.BuildingTemplate.BuildingId);
        Builders.Release(core, site);
        site.IsDestroy = true;
        // The site gives up its BuildingId before the new entity takes it. Otherwise two entities
        // would answer to the same id in lookups by building.
        site.RemoveBuildingTemplate();
        sites.CreateBuilding(id, templateId, site.GridPosition.Value, site.IsRotated).IsSelected = true;
    }
}
