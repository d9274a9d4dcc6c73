namespace Tessel;

/// <summary>Works on one group in every pass.</summary>
public abstract class GroupExecuteSystem<TEntity> : IExecuteSystem
    where TEntity : Entity
{
    protected readonly IContext<TEntity> context;
    protected readonly IGroup<TEntity> group;

    protected GroupExecuteSystem(IContext<TEntity> context)
    {
        this.context = context;
        group = context.GetGroup(GroupMatcher);
    }

    /// <summary>Chooses the group. The constructor reads it once.</summary>
    protected abstract IMatcher<TEntity> GroupMatcher { get; }

    public virtual void Execute() => Execute(group);

    protected abstract void Execute(IGroup<TEntity> group);
}

/// <summary>Works on each member of one group in every pass.</summary>
public abstract class GroupEntityExecuteSystem<TEntity>(IContext<TEntity> context)
    : GroupExecuteSystem<TEntity>(context)
    where TEntity : Entity
{
    protected abstract void Execute(TEntity entity);

    protected override void Execute(IGroup<TEntity> group)
    {
        foreach (var entity in group)
            Execute(entity);
    }
}

/// <summary>Hears of entities entering and leaving a group at once, inside the change, from start to tear-down.</summary>
public abstract class GroupEventSystem<TEntity, TContext>(TContext context) : IInitializeSystem, ITearDownSystem
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected readonly TContext context = context;
    protected IGroup<TEntity>? group;

    protected abstract IMatcher<TEntity> Matcher { get; }

    public virtual void Initialize()
    {
        group = context.GetGroup(Matcher);
        group.OnEntityAdded += OnAdded;
        group.OnEntityRemoved += OnRemoved;
    }

    public virtual void TearDown()
    {
        if (group is null)
            return;

        group.OnEntityAdded -= OnAdded;
        group.OnEntityRemoved -= OnRemoved;
    }

    protected virtual void EntityAdded(TEntity entity) { }

    /// <summary>
    /// Called when an entity leaves. The component is the one whose change made it leave, with its old values.
    /// </summary>
    protected virtual void EntityRemoved(TEntity entity, IComponent component) { }

    void OnAdded(IGroup<TEntity> _, TEntity entity, int index, IComponent component) => EntityAdded(entity);

    void OnRemoved(IGroup<TEntity> _, TEntity entity, int index, IComponent component) =>
        EntityRemoved(entity, component);
}
