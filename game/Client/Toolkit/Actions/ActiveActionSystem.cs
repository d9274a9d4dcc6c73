namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Works on each action of one kind when the queue makes it active.</summary>
public abstract class ActiveActionSystem(ActionContext actionContext)
    : EntityReactiveSystem<ActionEntity, ActionContext>(actionContext)
{
    protected abstract IMatcher<ActionEntity> ActionTypeMatcher { get; }

    protected override IMatcher<ActionEntity> Matcher => ActionMatcher.AllOf(ActionTypeMatcher, ActionMatcher.Active);
    protected override bool UseMatcherFilter => true;
}
