/*
 * Answers a confirmed pop-up for a worker. The derived system claims the info entity through Owns,
 * then the filled slots that depend on it are counted: a wrong number leads to Cancel, a right one
 * to TryStart, whose true flags the info for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Building, upgrading and gathering share one pop-up for the worker. Each answers it for its own work.</summary>
abstract class ConfirmWorkerSystem(ActionContext actions, UIContext ui, CoreContext core, ISurvivorService survivors)
    : ActionSystem(actions, ActionMatcher.ConfirmAssignSurvivorAction)
{
    protected CoreContext Core => core;

    /// <summary>Whether a wrong number of workers cancels the pop-up even while no tool is free.</summary>
    protected virtual bool CountsFirst => false;

    protected abstract bool Owns(UIEntity info);
    protected abstract bool TryStart(UIEntity info, SurvivorId worker, GameTime now);
    protected abstract void Cancel(UIEntity info);

    /// <summary>
    /// False lets a TryStart return this call directly, and the info is then left to the cancel.
    /// </summary>
    protected bool SendToShop(UIEntity info)
    {
        Cancel(info);
        Actions.OpenTreasureShop();
        return false;
    }

    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        var info = ui.TryGetEntityWithId(action.ConfirmAssignSurvivorAction.AssignSurvivorInfoEntityId);
        var hasTool = survivors.CanSurvivorsBeAssignedForWork(core);
        // An info already flagged is skipped, so a second confirm can't start the same work again.
        if (info is not { HasAssignSurvivorInfo: true, IsDestroy: false } || !Owns(info) || !(hasTool || CountsFirst))
            return;

        var workers = ui.GetEntitiesWithDependency(info.id)
            .Where(slot => slot.HasAssignedSurvivorInfo && !slot.AssignedSurvivorInfo.SurvivorId.IsEmpty())
            .Select(slot => slot.AssignedSurvivorInfo.SurvivorId)
            .ToList();
        // The start reads workers[0], so MinAmount has to be 1 or more.
        if (workers.Count < info.AssignSurvivorInfo.MinAmount || workers.Count > info.AssignSurvivorInfo.MaxAmount)
            Cancel(info);
        else if (hasTool && TryStart(info, workers[0], core.GameTime.Value))
            info.IsDestroy = true;
    }
}
