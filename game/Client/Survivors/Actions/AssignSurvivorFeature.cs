/*
 * Leads the assignment of a worker from the interface to the simulation. A request creates an info
 * entity with the building, the type of work and the remaining seconds, and change actions fill or
 * empty the survivor slots. On a confirm, the system derived from ConfirmWorkerSystem checks the
 * workers and issues commands, or raises a cancel. The id of the info entity ties these steps
 * together, and the info stays until a cancel or a successful start flags it for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateSurvivorDroppedOnAssignableInfoSystem),
    typeof(UpdateAssignedSurvivorInfoOnChangeAssignedSurvivorInfoActionSystem),
    typeof(AddAssignSurvivorInfosOnAssignNewSurvivorActionSystem),
    typeof(TryAssignNewSurvivorOnConfirmAssignSurvivorActionSystem),
    typeof(FlagAssignSurvivorUIWithDestroySystem),
    typeof(FlagSurvivorDetailsWithDestroySystem),
    typeof(FlagAssignSurvivorInfoWithDestroySystem)
)]
public sealed partial class AssignSurvivorFeature : Feature;

sealed class CreateSurvivorDroppedOnAssignableInfoSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SurvivorDroppedOnAssignableInfoAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var drop = action.SurvivorDroppedOnAssignableInfoAction;
        ui.CreateEntity().AddSurvivorDroppedOnAssignableInfo(drop.SurvivorId, drop.EntityId, drop.PointerId);
    }
}

sealed class UpdateAssignedSurvivorInfoOnChangeAssignedSurvivorInfoActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta
) : ActionSystem(actions, ActionMatcher.ChangeAssignedSurvivorInfoAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var change = action.ChangeAssignedSurvivorInfoAction;
        // An empty id clears the slot and so needs no check. A survivor who doesn't fit leaves the
        // slot as it was.
        if (change.SurvivorId.IsEmpty() || IsFit(change.SurvivorId))
            ui.TryGetEntityWithId(change.EntityId)?.ReplaceAssignedSurvivorInfo(change.SurvivorId);
    }

    /// <summary>
    /// An unknown survivor, a missing account entity and recovery times that are set each fail a
    /// pattern, so all three give false.
    /// </summary>
    bool IsFit(SurvivorId id) =>
        core.TryGetEntityWithSurvivor(id) is { } survivor
        && meta.AccountOf(survivor) is { HasRecoveryGameTimes: false };
}

sealed class AddAssignSurvivorInfosOnAssignNewSurvivorActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.AssignNewSurvivorAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var work = action.AssignNewSurvivorAction;
        var info = ui.CreateEntity();
        ui.AskForWorker(info, Actions);
        // Owns looks for this component when the confirm comes, so it marks the pop-up as one for
        // new work besides carrying its data.
        info.AddAssignNewSurvivorInfo(work.BuildingEntityId, work.Type, work.RemainingGameTime.seconds);
    }
}

sealed class TryAssignNewSurvivorOnConfirmAssignSurvivorActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    ISurvivorService survivors
) : ConfirmWorkerSystem(actions, ui, core, survivors)
{
    /// <summary>
    /// With no tool free, zero workers where one is needed still cancels, while a right number
    /// starts nothing and keeps the info.
    /// </summary>
    protected override bool CountsFirst => true;

    protected override bool Owns(UIEntity info) => info.HasAssignNewSurvivorInfo;

    protected override void Cancel(UIEntity info) => Actions.CreateEntity().AddCancelAssignSurvivorAction(info.id);

    protected override bool TryStart(UIEntity info, SurvivorId worker, GameTime now)
    {
        var work = info.AssignNewSurvivorInfo;
        // A building that is gone yields null here. False then keeps the info and sends no
        // command.
        if (Core.TryGetEntityWithId(work.BuildingEntityId)?.BuildingTemplate.BuildingId is not { } buildingId)
            return false;

        switch (work.Type)
        {
            case PausableActivityType.GatherResource:
                commands.CreateEntity().AddAssignNewSurvivorToGatherResourceCommand(buildingId, worker, now);
                break;
            case PausableActivityType.Upgrade:
                commands.CreateEntity().AddAssignNewSurvivorToUpgradeCommand(buildingId, worker, now);
                break;
            case PausableActivityType.Construction:
                commands.CreateEntity().AddAssignNewSurvivorToConstructionCommand(buildingId, worker, now);
                break;
        }
        // This follows the command for the kind of work. An upgrade, for example, yields two
        // commands with the same building, worker and time, and a type without a case above yields
        // just this one.
        commands.CreateEntity().AddAssignNewSurvivorCommand(buildingId, worker, now, work.Type);
        return true;
    }
}

sealed class FlagAssignSurvivorUIWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ConfirmAssignSurvivorAction, ActionMatcher.CancelAssignSurvivorAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var infoId = action.HasConfirmAssignSurvivorAction
            ? action.ConfirmAssignSurvivorAction.AssignSurvivorInfoEntityId
            : action.CancelAssignSurvivorAction.AssignSurvivorInfoEntityId;
        // A view that belongs to another info stays open.
        if (ui.AssignSurvivorUIEntity is { } view && view.AssignSurvivorUI.AssignSurvivorInfoEntityId == infoId)
            view.IsDestroy = true;
    }
}

sealed class FlagSurvivorDetailsWithDestroySystem(ActionContext actions, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.ConfirmAssignSurvivorAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => menus.CloseSurvivorDetails();
}

sealed class FlagAssignSurvivorInfoWithDestroySystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CancelAssignSurvivorAction)
{
    /// <summary>
    /// A confirm isn't handled here, since ConfirmWorkerSystem flags the info itself once the work
    /// has started.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.TryGetEntityWithId(action.CancelAssignSurvivorAction.AssignSurvivorInfoEntityId)?.IsDestroy = true;
}
