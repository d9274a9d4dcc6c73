/*
 * Reports buildings being placed, finished and bought outright. Each system answers one command;
 * the first two fill in the details from the building's entity and the game clock, so they need
 * both to be present, while the third finds everything in the command itself.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(RecordStartBuildingConstructionSystem),
    typeof(RecordFinishBuildingConstructionSystem),
    typeof(RecordInstantBuildingPurchaseSystem)
)]
public sealed partial class TrackingBuildingConstructionFeature : Feature;

sealed class RecordStartBuildingConstructionSystem(
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    ITracking tracking,
    IBuildingIndexService indices
) : TrackCommandSystem(commands, CommandMatcher.ConfirmBuildingPurchaseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var ghost = core.TryGetEntityWithId(command.ConfirmBuildingPurchaseCommand.EntityId);
        // The entity must still be a prototype, since the template to report is read from there.
        if (!core.HasGameTime || ghost is not { HasBuildingPrototype: true })
            return;

        var building = ghost.BuildingPrototype.BuildingTemplateId;
        // The price is looked up in the balance by template. The building id is the next one the
        // index service would give out, not one read from the prototype.
        tracking.RecordStartBuildingConstruction(
            building,
            core.GameTime.Value,
            BuildRules.GetPrice(meta.Balance.GetBuilding(building)),
            indices.GetNextUniqueBuildingId(core)
        );
    }
}

sealed class RecordFinishBuildingConstructionSystem(CoreContext core, CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.FinishConstructionCommand)
{
    protected override void Track(CommandEntity command)
    {
        var finished = command.FinishConstructionCommand;
        // Rushed constructions are left to RecordInstantBuildingPurchaseSystem. A repair also has
        // a construction, so it is ruled out explicitly to keep it from being reported as a new
        // building.
        if (
            !finished.IsRushBuilding
            && core.HasGameTime
            && core.TryGetEntityWithId(finished.EntityId) is { HasConstruction: true, IsRepair: false } building
        )
            tracking.RecordFinishBuildingConstruction(
                building.BuildingTemplate.TemplateId,
                core.GameTime.Value,
                building.BuildingTemplate.BuildingId
            );
    }
}

sealed class RecordInstantBuildingPurchaseSystem(CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.FinishInstantBuildingCommand)
{
    protected override void Track(CommandEntity command)
    {
        var bought = command.FinishInstantBuildingCommand;
        // The finish time and costs come from the command, so neither the game clock nor the
        // building's entity is needed.
        tracking.RecordRushConstruction(bought.TemplateId, bought.FinishTime, bought.BuildingId, bought.FinishCosts);
    }
}
