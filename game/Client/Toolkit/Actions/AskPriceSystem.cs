namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Parks an action while a pop-up shows what it costs. It pays when the queue brings it up again.</summary>
abstract class AskPriceSystem(ActionContext actions, IMatcher<ActionEntity> kind, IActionService queue)
    : ActionSystem(actions, kind)
{
    protected sealed override bool Filter(ActionEntity action) =>
        action is { IsDisabled: false, IsAlreadyAskedForConfirmation: false };

    /// <summary>
    /// Opens the pop-up with the price. False when nothing is left to pay for, or when a pop-up still asks about
    /// another action.
    /// </summary>
    protected abstract bool TryAsk(ActionEntity action);

    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        queue.DisableAndRequeue(action);
        action.IsAlreadyAskedForConfirmation = true;
        if (!TryAsk(action))
            queue.Cancel(action);
    }
}
