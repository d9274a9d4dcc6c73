/*
 * Turns building commands into tracking events for construction, upgrades and rushes. Each system
 * reacts to one command, looks up what the command leaves out in the core entities or the balance,
 * and makes at most one tracking call. Finish systems skip commands flagged as rushed, because
 * RecordRushBuildingSystem reports the rush when it is confirmed. When an entity or component that
 * a system checks for is missing, it returns without an event.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        RecordStartBuildingConstructionSystem
        RecordFinishBuildingConstructionSystem
        RecordInstantBuildingPurchaseSystem
        """
)]
public sealed partial class TrackingBuildingConstructionFeature : Feature;

/// <summary>
/// The cost comes from the balance entry of the ghost's template, and the building id from the
/// index service, as the command carries just an entity id.
/// </summary>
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
        if (!core.HasGameTime || ghost is not { HasBuildingPrototype: true })
            return;

        var building = ghost.BuildingPrototype.BuildingTemplateId;
        tracking.RecordStartBuildingConstruction(
            building,
            core.GameTime.Value,
            meta.Balance.GetBuilding(building).meta.cost,
            indices.GetNextUniqueBuildingId(core)
        );
    }
}

/// <summary>
/// Repairs also carry a construction component, so IsRepair must be false here or a finished repair
/// would be reported as a new building.
/// </summary>
sealed class RecordFinishBuildingConstructionSystem(CoreContext core, CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.FinishConstructionCommand)
{
    protected override void Track(CommandEntity command)
    {
        var finished = command.FinishConstructionCommand;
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

/// <summary>
/// Instant purchases are reported as rushed constructions. Template, time, id and costs are all in
/// the command, so no entity or game time is needed.
/// </summary>
sealed class RecordInstantBuildingPurchaseSystem(CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.FinishInstantBuildingCommand)
{
    protected override void Track(CommandEntity command)
    {
        var bought = command.FinishInstantBuildingCommand;
        tracking.RecordRushConstruction(bought.TemplateId, bought.FinishTime, bought.BuildingId, bought.FinishCosts);
    }
}

[Children(
    """
        RecordStartUpgradeBuildingSystem
        RecordFinishUpgradeBuildingSystem
        RecordInstantBuildingUpgradeSystem
        """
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
        // This is a building id, not an entity id, hence the lookup through the building template
        // index.
        var id = command.ConfirmBuildingUpgradeCommand.BuildingId;
        if (!core.HasGameTime || core.TryGetEntityWithBuildingTemplate(id) is not { IsBuilding: true } building)
            return;

        // The upgrade target is read from the current template's balance entry, and the cost below
        // belongs to that target. If template A upgrades to B, the event carries B and the cost of
        // B.
        var next = new TemplateId(
            meta.Balance.GetBuilding(building.BuildingTemplate.TemplateId).meta.upgradeTemplateId
        );
        tracking.RecordStartUpgradeBuilding(next, core.GameTime.Value, id, meta.Balance.GetBuilding(next).meta.cost);
    }
}

/// <summary>
/// The event names the template being upgraded to, taken from NextUpgrade, so the component must
/// still be on the entity when the command is tracked.
/// </summary>
sealed class RecordFinishUpgradeBuildingSystem(CoreContext core, CommandContext commands, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.FinishBuildingUpgradeCommand)
{
    protected override void Track(CommandEntity command)
    {
        var finished = command.FinishBuildingUpgradeCommand;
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

/// <summary>
/// The start time comes with the command, so unlike the ordinary upgrade start there is no check
/// for game time. The cost is the balance cost of the next template.
/// </summary>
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
        if (
            core.TryGetEntityWithBuildingTemplate(bought.BuildingId)
            is not { IsBuilding: true, HasNextUpgrade: true } building
        )
            return;

        var next = building.NextUpgrade.NextBuildingTemplateId;
        tracking.RecordRushUpgradeBuilding(
            next,
            bought.UpgradeStartTime,
            bought.BuildingId,
            meta.Balance.GetBuilding(next).meta.cost
        );
    }
}

[Children(
    """
        RecordRushBuildingSystem
        """
)]
public sealed partial class TrackingRushBuildingFeature : Feature;

/// <summary>
/// One command covers rushed repairs, constructions and upgrades, and the building's components
/// decide which of them is reported.
/// </summary>
sealed class RecordRushBuildingSystem(CommandContext commands, CoreContext core, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.ConfirmRushBuildingCommand)
{
    protected override void Track(CommandEntity command)
    {
        var rush = command.ConfirmRushBuildingCommand;
        if (core.TryGetEntityWithId(rush.EntityId) is not { HasBuildingTemplate: true } building)
            return;

        var (template, id) = (building.BuildingTemplate.TemplateId, building.BuildingTemplate.BuildingId);
        // The repair test must come first, because a repair also has a construction and would
        // otherwise be caught by the second branch. With HasConstruction and IsRepair both true a
        // repair is reported, and with IsRepair false a construction. A building without a
        // construction is reported as an upgrade if it has the upgrade components, and otherwise
        // not at all.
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
