namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Works on each action of one kind when the queue makes it active.</summary>
public abstract class ActiveActionSystem(ActionContext actionContext)
    : EntityReactiveSystem<ActionEntity, ActionContext>(actionContext)
{
    protected abstract IMatcher<ActionEntity> ActionTypeMatcher { get; }

    protected override IMatcher<ActionEntity> Matcher => ActionMatcher.AllOf(ActionTypeMatcher, ActionMatcher.Active);
    protected override bool UseMatcherFilter => true;
}

/// <summary>An action system that uses the action up.</summary>
public abstract class ConsumingActiveActionSystem(ActionContext actionContext, IActionService actionService)
    : ActiveActionSystem(actionContext)
{
    protected readonly IActionService actionService = actionService;

    protected abstract void ExecuteOn(ActionEntity entity);

    /// <summary>An action that doesn't pass stays active.</summary>
    protected virtual bool ConsumingActionFilter(ActionEntity entity) => true;

    protected override void ExecuteOnEach(ActionEntity entity)
    {
        if (!ConsumingActionFilter(entity))
            return;

        ExecuteOn(entity);
        actionService.DisableAndDestroy(entity);
    }
}
