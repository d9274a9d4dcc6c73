namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        CreateCollectUIForConfirmGatherBuildingSystem
        CreateCollectUIForRushGatherBuildingSystem
        AddGatherResourcesInfosOnGatherResourcesActionSystem
        StartGatherResourcesOnConfirmSystem
        FinishGatherResourceOnFinishGatherResourceActionSystem
        FlagGatherResourcesInfoWithDestroyOnCancelGatherSystem
        CreateCollectableResourceInfoOnFinishGatherResourceActionSystem
        """
)]
public sealed partial class GatherResourceFeature : Feature;

sealed class CreateCollectUIForConfirmGatherBuildingSystem(
    ActionContext actions,
    CoreContext core,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.FinishGatherResourceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            core.TryGetEntityWithId(action.FinishGatherResourceAction.CoreEntityId)
            is not { HasBeingGathered: true } resource
        )
            return;

        flights.FlyFrom(resource, resource.BeingGathered.GatherIncome);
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
        if (ui.RushedBuilding(core) is not { } building || !ui.RushBuildingInfoEntity!.IsUIAffordable)
            return;

        flights.FlyExperienceFrom(building);
        if (building.HasBeingGathered)
            flights.FlyFrom(building, building.BeingGathered.GatherIncome);
    }
}

sealed class AddGatherResourcesInfosOnGatherResourcesActionSystem(ActionContext actions, CoreContext core, UIContext ui)
    : ActionSystem(actions, ActionMatcher.GatherResourceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (core.TryGetEntityWithId(action.GatherResourceAction.CoreEntityId) is not { } resource)
            return;

        var info = ui.CreateEntity();
        info.AddGatherResourcesInfo(resource.BuildingTemplate.BuildingId, resource.BuildingTemplate.TemplateId);
        ui.AskForWorker(info, Actions);
    }
}

sealed class StartGatherResourcesOnConfirmSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    ISurvivorService survivors
) : ConfirmWorkerSystem(actions, ui, core, survivors)
{
    protected override bool Owns(UIEntity info) => info.HasGatherResourcesInfo;

    protected override void Cancel(UIEntity info) => Actions.CreateEntity().AddCancelGatherResourcesAction(info.id);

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
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.TryGetEntityWithId(action.CancelGatherResourcesAction.GatherResourcesEntityId)?.IsDestroy = true;
}

sealed class CreateCollectableResourceInfoOnFinishGatherResourceActionSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.FinishGatherResourceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (
            core.TryGetEntityWithId(action.FinishGatherResourceAction.CoreEntityId) is
            { HasBeingGathered: true } resource
        )
            flights.FlyFrom(resource, meta.Balance.GetBuilding(resource.BuildingTemplate.TemplateId).meta.gatherIncome);
    }
}
