/*
 * Reports building upgrades when they start, finish or are bought outright. All three events name
 * the template the building turns into, not the one it has. The start takes it from the balance,
 * the other two from the building's NextUpgrade component, so that component must still be there
 * when they run.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(RecordStartUpgradeBuildingSystem),
    typeof(RecordFinishUpgradeBuildingSystem),
    typeof(RecordInstantBuildingUpgradeSystem)
)]
public sealed partial class TrackingBuildingUpgradeFeature : Feature;

sealed class RecordStartUpgradeBuildingSystem(
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.ConfirmBuildingUpgradeCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.ConfirmBuildingUpgradeCommand.BuildingId;
        // BuildingId is the number within BuildingTemplate, not an entity id, hence the different
        // lookup from the one used when an upgrade finishes.
        if (!core.HasGameTime || core.TryGetEntityWithBuildingTemplate(id) is not { IsBuilding: true } building)
            return;

        // The current template's balance entry names its successor: if A has B as its
        // upgradeTemplateId, B is what gets reported.
        var next = new TemplateId(
            meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta.upgradeTemplateId
        );
        // The price belongs to the successor's entry, so for an upgrade from A to B it is B's
        // price.
        tracking.RecordStartUpgradeBuilding(
            next,
            core.GameTime.Value,
            id,
            BuildRules.GetPrice(meta.Balance.GetBuilding(next))
        );
    }
}

sealed class RecordFinishUpgradeBuildingSystem(CoreContext core, CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.FinishBuildingUpgradeCommand)
{
    protected override void Track(CommandEntity command)
    {
        var finished = command.FinishBuildingUpgradeCommand;
        // Rushed upgrades are skipped here, as RecordInstantBuildingUpgradeSystem has its own
        // event for them. This command carries an entity id.
        if (
            !finished.IsRushBuilding
            && core.HasGameTime
            && core.TryGetEntityWithId(finished.EntityId) is { HasNextUpgrade: true, IsBuilding: true } building
        )
            tracking.RecordFinishUpgradeBuilding(
                building.NextUpgrade.NextBuildingTemplateId,
                core.GameTime.Value,
                building.BuildingTemplate.BuildingId
            );
    }
}

sealed class RecordInstantBuildingUpgradeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.ConfirmInstantBuildingUpgradeCommand)
{
    protected override void Track(CommandEntity command)
    {
        var bought = command.ConfirmInstantBuildingUpgradeCommand;
        // Without NextUpgrade the target is unknown, and the purchase goes unreported.
        if (
            core.TryGetEntityWithBuildingTemplate(bought.BuildingId)
            is not { IsBuilding: true, HasNextUpgrade: true } building
        )
            return;

        var next = building.NextUpgrade.NextBuildingTemplateId;
        // The time is the upgrade's start as given by the command, so the game clock isn't read.
        // The price is again that of the target template.
        tracking.RecordRushUpgradeBuilding(
            next,
            bought.UpgradeStartTime,
            bought.BuildingId,
            BuildRules.GetPrice(meta.Balance.GetBuilding(next))
        );
    }
}
