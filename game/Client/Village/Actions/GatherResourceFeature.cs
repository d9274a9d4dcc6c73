/*
 * Handles gathering a resource from the choice of a worker to the harvest. A gather action opens
 * an info entity and asks for a worker; confirming creates the start command, and cancelling flags
 * the info for destruction. A finish action is first tested for storage room, then shows
 * experience and income in flight and creates the finish command. The refusing system is listed
 * first, so that it can cancel the action before the others act on it. What flies is limited to
 * the free storage at that moment.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(RefuseGatherWithoutRoomSystem),
    typeof(CreateCollectUIForConfirmGatherBuildingSystem),
    typeof(CreateCollectUIForRushGatherBuildingSystem),
    typeof(AddGatherResourcesInfosOnGatherResourcesActionSystem),
    typeof(StartGatherResourcesOnConfirmSystem),
    typeof(FinishGatherResourceOnFinishGatherResourceActionSystem),
    typeof(FlagGatherResourcesInfoWithDestroyOnCancelGatherSystem),
    typeof(CreateCollectableResourceInfoOnFinishGatherResourceActionSystem)
)]
public sealed partial class GatherResourceFeature : Feature;

/// <summary>What a tree gives would be lost with the tree, so it waits until there is room for some of it.</summary>
sealed class RefuseGatherWithoutRoomSystem(
    ActionContext actions,
    CoreContext core,
    IActionService queue,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.FinishGatherResourceAction, ActionMatcher.RushBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Finishing and rushing name their entity in different components, and an action has one
        // or the other.
        var id = action.HasRushBuildingAction
            ? action.RushBuildingAction.CoreEntityId
            : action.FinishGatherResourceAction.CoreEntityId;
        // Rushing also applies to buildings that are not being gathered; these pass, as they have
        // no harvest to lose.
        if (
            core.TryGetEntityWithId(id) is not { HasBeingGathered: true } resource
            || !HarvestRules.IsBlockedByStorage(resource.BeingGathered.GatherIncome, core.FreeStorage())
        )
            return;

        errors.HandleError(new("NoStorageForHarvest"));
        queue.Cancel(action);
    }
}

sealed class CreateCollectUIForConfirmGatherBuildingSystem(
    ActionContext actions,
    CoreContext core,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.FinishGatherResourceAction)
{
    /// <summary>
    /// Shows the experience alone; the income for the same action flies from the last system of the
    /// feature.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            core.TryGetEntityWithId(action.FinishGatherResourceAction.CoreEntityId) is
            { HasBeingGathered: true } resource
        )
            flights.FlyExperienceFrom(resource);
    }
}

sealed class CreateCollectUIForRushGatherBuildingSystem(
    ActionContext actions,
    CoreContext core,
    UIContext ui,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.ConfirmRushBuildingAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The info entity is read as present because a rushed building was found through it. A
        // rush that the player cannot afford shows nothing.
        if (ui.RushedBuilding(core) is not { } building || !ui.RushBuildingInfoEntity!.IsUIAffordable)
            return;

        flights.FlyExperienceFrom(building);
        // Experience flies for whatever was rushed, but only a gathered resource has an income to
        // show. With 50 wood gathered and room for 20, 20 fly.
        if (building.HasBeingGathered)
            flights.FlyFrom(building, Income.Min(building.BeingGathered.GatherIncome, core.FreeStorage()));
    }
}

sealed class AddGatherResourcesInfosOnGatherResourcesActionSystem(ActionContext actions, CoreContext core, UIContext ui)
    : ActionSystem(actions, ActionMatcher.GatherResourceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The resource may have vanished since the action was created; then no worker is asked
        // for.
        if (core.TryGetEntityWithId(action.GatherResourceAction.CoreEntityId) is not { } resource)
            return;

        var info = ui.CreateEntity();
        info.AddGatherResourcesInfo(resource.BuildingTemplate.BuildingId, resource.BuildingTemplate.TemplateId);
        ui.AskForWorker(info, Actions);
    }
}

/// <summary>
/// The base class runs the confirmation and calls these overrides for the parts that are particular
/// to gathering.
/// </summary>
sealed class StartGatherResourcesOnConfirmSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    ISurvivorService survivors
) : ConfirmWorkerSystem(actions, ui, core, survivors)
{
    /// <summary>
    /// Keeps this system to its own questions, since other features may ask for a worker too.
    /// </summary>
    protected override bool Owns(UIEntity info) => info.HasGatherResourcesInfo;

    /// <summary>
    /// Goes through the cancel action, so that the info is ended in one place, whether the player
    /// or this system cancels.
    /// </summary>
    protected override void Cancel(UIEntity info) => Actions.CreateEntity().AddCancelGatherResourcesAction(info.id);

    /// <summary>
    /// Reports success each time, as there is no further condition here that could refuse the
    /// start.
    /// </summary>
    protected override bool TryStart(UIEntity info, SurvivorId worker, GameTime now)
    {
        commands.CreateEntity().AddStartGatherResourceCommand(worker, info.GatherResourcesInfo.BuildingId, now);
        return true;
    }
}

sealed class FinishGatherResourceOnFinishGatherResourceActionSystem(
    ActionContext actions,
    CoreContext core,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.FinishGatherResourceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A dead resource, or one that is no longer being gathered, creates no command, so a late
        // or repeated action has no effect here.
        if (
            core.TryGetEntityWithId(action.FinishGatherResourceAction.CoreEntityId) is
            { IsDead: false, HasBeingGathered: true } resource
        )
            commands
                .CreateEntity()
                .AddFinishGatherResourceCommand(resource.id, core.GameTime.Value, newIsRushBuilding: false);
    }
}

sealed class FlagGatherResourcesInfoWithDestroyOnCancelGatherSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelGatherResourcesAction)
{
    /// <summary>
    /// Flags just the info named by the action, and does nothing if it is already gone.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.TryGetEntityWithId(action.CancelGatherResourcesAction.GatherResourcesEntityId)?.IsDestroy = true;
}

sealed class CreateCollectableResourceInfoOnFinishGatherResourceActionSystem(
    ActionContext actions,
    CoreContext core,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.FinishGatherResourceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Runs after the system that creates the finish command and still needs BeingGathered on
        // the resource, as the income is read from there.
        if (
            core.TryGetEntityWithId(action.FinishGatherResourceAction.CoreEntityId) is
            { HasBeingGathered: true } resource
        )
            flights.FlyFrom(resource, Income.Min(resource.BeingGathered.GatherIncome, core.FreeStorage()));
    }
}
