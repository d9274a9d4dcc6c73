/*
 * Reports a paid rush of a building as a repair, a construction or an upgrade, judged by the
 * building's state before the rush takes effect.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordRushBuildingSystem))]
public sealed partial class TrackingRushBuildingFeature : Feature;

sealed class RecordRushBuildingSystem(CommandContext commands, CoreContext core, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.ConfirmRushBuildingCommand)
{
    protected override void Track(CommandEntity command)
    {
        var rush = command.ConfirmRushBuildingCommand;
        if (core.TryGetEntityWithId(rush.EntityId) is not { HasBuildingTemplate: true } building)
            return;

        var (template, id) = (building.BuildingTemplate.TemplateId, building.BuildingTemplate.BuildingId);
        // Repair must be tested first, because a building under repair has a Construction too and
        // would otherwise count as new. An upgrade is reported with the template it leads to and
        // the finish time from the command.
        if (building is { HasConstruction: true, IsRepair: true })
            tracking.RecordRushRepairBuilding(template, building.Construction.BuildEndTime, id, rush.RushCosts);
        else if (building.HasConstruction)
            tracking.RecordRushConstruction(template, building.Construction.BuildEndTime, id, rush.RushCosts);
        else if (building is { HasUpgrade: true, HasNextUpgrade: true, IsBuilding: true })
            tracking.RecordRushUpgradeBuilding(
                building.NextUpgrade.NextBuildingTemplateId,
                rush.FinishTime,
                id,
                rush.RushCosts
            );
    }
}
