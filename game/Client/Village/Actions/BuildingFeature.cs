/*
 * Completes constructions and upgrades when their finish action arrives. One system shows the
 * experience gained, and two others check the state of the building and create the command that
 * finishes it. The systems share no state of their own and look the building up anew by the id in
 * the action. The flight is listed first, so it reads the gain before a command is created.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateCollectibleResourceInfoOnFinishBuildingActionSystem),
    typeof(FinishBuildingUpgradeFeature),
    typeof(FinishConstructionFeature)
)]
public sealed partial class BuildingFeature : Feature;

sealed class CreateCollectibleResourceInfoOnFinishBuildingActionSystem(
    ActionContext actions,
    CoreContext core,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.FinishConstructionAction, ActionMatcher.FinishBuildingUpgradeAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The system matches two kinds of action, and just the component that is present may be
        // read.
        var id = action.HasFinishConstructionAction
            ? action.FinishConstructionAction.EntityId
            : action.FinishBuildingUpgradeAction.EntityId;
        // A building that no longer exists is skipped, and one without an experience gain lets
        // nothing fly.
        if (core.TryGetEntityWithId(id) is { } building)
            flights.FlyExperienceFrom(building);
    }
}

[Children(typeof(CreateCommandOnFinishBuildingUpgradeActionSystem))]
public sealed partial class FinishBuildingUpgradeFeature : Feature;

sealed class CreateCommandOnFinishBuildingUpgradeActionSystem(
    ActionContext actions,
    CommandContext commands,
    CoreContext core
) : ActionSystem(actions, ActionMatcher.FinishBuildingUpgradeAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var finish = action.FinishBuildingUpgradeAction;
        // An action for a building that is gone, not ready or no longer upgrading creates no
        // command. The finish time is taken from the action, not from the clock.
        if (core.TryGetEntityWithId(finish.EntityId) is { IsBuilding: true, IsUpgradeFinished: true, HasUpgrade: true })
            commands
                .CreateEntity()
                .AddFinishBuildingUpgradeCommand(finish.EntityId, finish.UpgradeFinishTime, newIsRushBuilding: false);
    }
}

[Children(typeof(CreateFinishConstructionCommandOnFinishConstructionActionSystem))]
public sealed partial class FinishConstructionFeature : Feature;

sealed class CreateFinishConstructionCommandOnFinishConstructionActionSystem(
    ActionContext actions,
    CommandContext commands,
    CoreContext core
) : ActionSystem(actions, ActionMatcher.FinishConstructionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var finish = action.FinishConstructionAction;
        // A construction may also stand for tearing down or repairing; the two false flags keep
        // those from being finished as a new building.
        if (
            core.TryGetEntityWithId(finish.EntityId) is
            { HasConstruction: true, IsConstructionFinished: true, IsDestroy: false, IsRepair: false }
        )
            commands
                .CreateEntity()
                .AddFinishConstructionCommand(finish.EntityId, finish.ConstructionFinishTime, newIsRushBuilding: false);
    }
}
