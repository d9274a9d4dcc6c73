namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Passes an action on to the server, and lets it wait for the answer.</summary>
abstract class MessageActionSystem(
    ActionContext actions,
    IMatcher<ActionEntity> kind,
    MessageContext messages,
    IActionErrorHandler errors,
    ActionFilter? filter
) : ActionSystem(actions, kind)
{
    protected abstract IMessage CreateMessage(ActionEntity action);

    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        if (filter is null || filter(action, out var error))
        {
            action.WaitFor(messages, CreateMessage(action));
            return;
        }

        errors.HandleError(error);
        action.IsCancelled = true;
    }
}
