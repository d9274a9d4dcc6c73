/*
 * Leads the player through clearing a ruin: asking opens an info entity in the UI, and confirming
 * or cancelling ends it. That entity is the shared state, since confirm and cancel name no ruin
 * and work on whichever info is open. On confirmation the flight of the income is listed before
 * the command, because the command system flags the info for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateDestroyRuinInfosOnDestroyRuinActionSystem),
    typeof(CreateCollectableResourceInfoOnConfirmDestroyRuinActionSystem),
    typeof(CreateDestroyRuinCommandOnConfirmDestroyRuinActionSystem),
    typeof(FlagDestroyRuinInfoWithDestroyOnCancelDestroyRuinActionSystem)
)]
public sealed partial class DestroyRuinFeature : Feature;

sealed class CreateDestroyRuinInfosOnDestroyRuinActionSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    UIContext ui
) : ActionSystem(actions, ActionMatcher.DestroyRuinAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Just one info may be open, so a second request is ignored until the first is settled. A
        // ruin without an entity or a building template opens none.
        if (
            ui.HasDestroyRuinInfo
            || core.TryGetEntityWithId(action.DestroyRuinAction.RuinEntityId)?.BuildingTemplate is not { } ruin
        )
            return;

        var info = ui.CreateEntity();
        info.AddDestroyRuinInfo(ruin.BuildingId, ruin.TemplateId);
        // The income is worked out once, here, and the flight on confirmation shows this same
        // value.
        info.AddIncomeForBuildingInfo(RuinRules.GetClearingIncome(meta.Balance.GetBuilding(ruin.TemplateId)));
    }
}

sealed class CreateCollectableResourceInfoOnConfirmDestroyRuinActionSystem(
    ActionContext actions,
    CoreContext core,
    UIContext ui,
    ICamera camera,
    ICollectibleResourceFactory flights
) : ActionSystem(actions, ActionMatcher.ConfirmDestroyRuinAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // These conditions govern the flight alone; without a camera the ruin is still cleared by
        // the next system.
        if (
            camera.CameraExists
            && ui.DestroyRuinInfoEntity is { } info
            && core.TryGetEntityWithBuildingTemplate(info.DestroyRuinInfo.BuildingId) is { IsRuin: true } ruin
        )
            flights.FlyFrom(ruin, info.IncomeForBuildingInfo.Value);
    }
}

sealed class CreateDestroyRuinCommandOnConfirmDestroyRuinActionSystem(
    ActionContext actions,
    CoreContext core,
    UIContext ui,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.ConfirmDestroyRuinAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.DestroyRuinInfoEntity is not { } info)
            return;

        commands.CreateEntity().AddDestroyRuinCommand(info.DestroyRuinInfo.BuildingId, core.GameTime.Value);
        // Ends the question, so that another ruin can be asked about.
        info.IsDestroy = true;
    }
}

sealed class FlagDestroyRuinInfoWithDestroyOnCancelDestroyRuinActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelDestroyRuinAction)
{
    /// <summary>
    /// Does nothing when no info is open.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.DestroyRuinInfoEntity?.IsDestroy = true;
}
