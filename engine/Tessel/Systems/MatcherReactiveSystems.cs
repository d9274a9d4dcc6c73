namespace Tessel;

/// <summary>A reactive system defined by one matcher and one kind of event.</summary>
public abstract class MatcherReactiveSystem<TEntity, TContext>(TContext context) : ReactiveSystem<TEntity>(context)
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected readonly TContext context = context;

    /// <summary>Chooses the entities whose changes are gathered. The constructor reads it once.</summary>
    protected abstract IMatcher<TEntity> Matcher { get; }
    protected virtual GroupEvent GroupEvent => GroupEvent.Added;

    /// <summary>Whether to skip entities that no longer match when the pass comes.</summary>
    protected virtual bool UseMatcherFilter => false;
    protected IMatcher<TEntity> CachedMatcher => field ??= Matcher;

    protected override ICollector<TEntity> GetTrigger(IContext<TEntity> context) =>
        context.CreateCollector(new TriggerOnEvent<TEntity>(CachedMatcher, GroupEvent));

    protected override bool Filter(TEntity entity) => !UseMatcherFilter || CachedMatcher.Matches(entity);
}

/// <summary>Works on each gathered entity.</summary>
public abstract class EntityReactiveSystem<TEntity, TContext>(TContext context)
    : MatcherReactiveSystem<TEntity, TContext>(context),
        IGuarded
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    public FailureHandler? OnFailure { get; set; }

    protected abstract void ExecuteOnEach(TEntity entity);

    protected override void Execute(List<TEntity> entities)
    {
        foreach (var entity in entities)
        {
            try
            {
                ExecuteOnEach(entity);
            }
            catch (Exception exception) when (OnFailure is not null)
            {
                OnFailure(this, exception);
            }
        }
    }
}

/// <summary>Works once in a pass in which anything was gathered.</summary>
public abstract class ContextReactiveSystem<TEntity, TContext>(TContext context)
    : MatcherReactiveSystem<TEntity, TContext>(context)
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected abstract void ExecuteOnce();

    protected override void Execute(List<TEntity> entities) => ExecuteOnce();
}

/// <summary>Works on the gathered entities together.</summary>
public abstract class EntityCollectionReactiveSystem<TEntity, TContext>(TContext context)
    : MatcherReactiveSystem<TEntity, TContext>(context)
    where TEntity : Entity
    where TContext : IContext<TEntity>;

/// <summary>Works on another group in a pass in which anything was gathered.</summary>
public abstract class GroupReactiveSystem<TEntity, TContext> : MatcherReactiveSystem<TEntity, TContext>
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected readonly IGroup<TEntity> group;

    protected GroupReactiveSystem(TContext context)
        : base(context) => group = context.GetGroup(GroupMatcher);

    protected abstract IMatcher<TEntity> GroupMatcher { get; }

    protected abstract void ExecuteOnGroup(IGroup<TEntity> group);

    protected override void Execute(List<TEntity> entities) => ExecuteOnGroup(group);
}

/// <summary>Keeps a piece of state for each entity while it matches. A replaced component renews the state.</summary>
public abstract class StateChangeSystem<TEntity, TEntityId, TContext, TStateData>(TContext context)
    : MatcherReactiveSystem<TEntity, TContext>(context),
        ITearDownSystem
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
    where TContext : IContext<TEntity>
{
    protected readonly Dictionary<TEntityId, TStateData> cachedStateData = [];

    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    public virtual void TearDown() => cachedStateData.Clear();

    protected abstract TStateData CreateStateData(TEntity entity);
    protected abstract void OnAdd(TEntity entity, TStateData stateData);
    protected abstract void OnRemove(TEntity entity, TStateData stateData);

    protected override void Execute(List<TEntity> entities)
    {
        foreach (var entity in entities)
        {
            if (cachedStateData.Remove(entity.id, out var old))
                OnRemove(entity, old);
            if (CachedMatcher.Matches(entity))
                OnAdd(entity, cachedStateData[entity.id] = CreateStateData(entity));
        }
    }
}
