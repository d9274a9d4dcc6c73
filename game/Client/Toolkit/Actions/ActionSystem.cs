namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Works on each action of any of these kinds in the pass in which the queue makes it active.</summary>
abstract class ActionSystem(ActionContext actions, params IMatcher<ActionEntity>[] kinds)
    : EntityReactiveSystem<ActionEntity, ActionContext>(actions)
{
    protected ActionContext Actions => context;
    protected sealed override IMatcher<ActionEntity> Matcher => ActionMatcher.AllOf(ActionMatcher.Active).AnyOf(kinds);
    protected sealed override bool UseMatcherFilter => true;
}

static class ActionExtensions
{
    /// <summary>Sends the request. The action lives until its answer.</summary>
    public static void WaitFor(this ActionEntity action, MessageContext messages, IMessage message)
    {
        var request = messages.CreateEntity();
        action.AddWaitForMessage(request.id);
        request.AddMessage(message);
    }
}
