namespace Wrenfield.Dunmarrow.Diorama.Inputs;

/// <summary>Works on each touch that gained or replaced one of these components and still has them all.</summary>
abstract class TouchSystem(InputContext input, params IMatcher<InputEntity>[] components)
    : EntityReactiveSystem<InputEntity, InputContext>(input)
{
    protected InputContext Input => context;
    protected sealed override IMatcher<InputEntity> Matcher => InputMatcher.AllOf(components);
    protected sealed override bool UseMatcherFilter => true;
}

/// <summary>Works on each touch with this component that aims at something in the world.</summary>
abstract class TouchTargetSystem(InputContext input, CoreContext core, IMatcher<InputEntity> component)
    : InputCoreReactiveSystem(input, core)
{
    protected abstract void ExecuteOnEach(InputEntity touch, CoreEntity target);

    protected sealed override ICollector<InputEntity> GetTrigger(IContext<InputEntity> context) =>
        context.CreateCollector(InputMatcher.AllOf(InputMatcher.TargetCoreEntity, component));

    protected sealed override bool Filter(InputEntity touch, CoreEntity target) => component.Matches(touch);

    protected sealed override void Execute(List<InputCoreEntityPair> pairs)
    {
        foreach (var (touch, target) in pairs)
            ExecuteOnEach(touch, target);
    }
}
