namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Gives each thing that it serves one set of steps, and takes it away when the thing no longer fits.</summary>
public abstract class CreateTransitionsSystem<TEntity> : MultiContextReactiveSystem<DioramaContexts>
    where TEntity : Entity
{
    readonly StateGroupType group;
    readonly IGroup<TEntity> served;
    readonly HashSet<object> keys = [];

    /// <param name="more">What else can make steps appear or go.</param>
    protected CreateTransitionsSystem(
        DioramaContexts contexts,
        StateGroupType group,
        IContext<TEntity> source,
        IMatcher<TEntity> matcher,
        params ICollector[] more
    )
        : base(contexts, [source.CreateCollector(matcher.AddedOrRemoved()), .. more]) =>
        (this.group, served) = (group, source.GetGroup(matcher));

    protected UIStateContext States => contexts.UIState;
    protected CoreContext Core => contexts.Contexts.core;
    protected MetaContext Meta => contexts.Contexts.meta;

    /// <summary>Whether all steps stay as they are for now.</summary>
    protected virtual bool IsWaiting => false;

    /// <summary>Whether there can be any steps at all.</summary>
    protected virtual bool IsPossible => true;

    protected static ICollector Time(DioramaContexts contexts) =>
        contexts.Contexts.core.CreateCollector(CoreMatcher.FreezeTime.AddedOrRemoved());

    protected virtual bool Serves(TEntity entity) => true;

    protected abstract object KeyOf(TEntity entity);
    protected abstract void Create(TEntity entity, StepSet set);

    protected override void ExecuteOnce()
    {
        if (IsWaiting)
            return;

        var wanted = IsPossible ? served.Where(Serves).ToList() : [];
        keys.Clear();
        keys.UnionWith(wanted.Select(KeyOf));
        foreach (var member in States.GetEntitiesWithStateGroup(group))
        {
            if (!keys.Contains(member.StateGroup.GroupObject))
                member.IsDestroy = true;
        }
        foreach (var entity in wanted)
        {
            var key = KeyOf(entity);
            if (States.GetEntitiesWithStateGroupQuery(group, key).Count == 0)
                Create(entity, new(States, group, key));
        }
    }
}
