namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Passes an action on to the simulation. A refusal is reported by the request of the same action, if any.</summary>
abstract class CommandActionSystem(
    ActionContext actions,
    IMatcher<ActionEntity> kind,
    CommandContext commands,
    ActionFilter? filter
) : ActionSystem(actions, kind)
{
    protected abstract void AddCommand(CommandEntity command, ActionEntity action);

    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        if (filter is null || filter(action, out _))
            AddCommand(commands.CreateEntity(), action);
        else
            action.IsCancelled = true;
    }
}
