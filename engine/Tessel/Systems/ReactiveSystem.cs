namespace Tessel;

/// <summary>
/// Once per pass, hands the entities that its collector gathered and its filter accepts to the derived class.
/// A gathered entity may since have lost its components or been destroyed; the filter is the place to check.
/// </summary>
public abstract class ReactiveSystem<TEntity> : IReactiveSystem, ISleeper
    where TEntity : Entity
{
    readonly ICollector<TEntity> collector;
    readonly List<TEntity> batch = [];

    protected ReactiveSystem(IContext<TEntity> context) => collector = GetTrigger(context);

    protected ReactiveSystem(ICollector<TEntity> collector) => this.collector = collector;

    Collector? ISleeper.Alarm => collector as Collector;

    public void Activate() => collector.Activate();

    public void Deactivate() => collector.Deactivate();

    public void Clear() => collector.ClearCollectedEntities();

    public void Execute()
    {
        if (collector.count == 0)
            return;

        try
        {
            Gather();
            if (batch.Count > 0)
                Execute(batch);
        }
        finally
        {
            foreach (var entity in batch)
                entity.Release(this);
            batch.Clear();
        }
    }

    public override string ToString() => $"ReactiveSystem({GetType().Name})";

    /// <summary>
    /// Makes the collector. The constructor calls it, so it can use the parameters of a primary constructor but no
    /// other state.
    /// </summary>
    protected virtual ICollector<TEntity> GetTrigger(IContext<TEntity> context) =>
        throw new InvalidOperationException($"{GetType().Name} must override GetTrigger or pass a collector.");

    protected virtual bool Filter(TEntity entity) => true;

    /// <summary>
    /// Works on the gathered entities. The list may be sorted, but nothing may be added to it or taken from it.
    /// </summary>
    protected abstract void Execute(List<TEntity> entities);

    void Gather()
    {
        try
        {
            foreach (var entity in collector.collectedEntities)
            {
                if (!Filter(entity))
                    continue;

                entity.Retain(this);
                batch.Add(entity);
            }
        }
        finally
        {
            collector.ClearCollectedEntities();
        }
    }
}

/// <summary>A reactive system on a collector that its owner made.</summary>
public abstract class CollectorReactiveSystem<TEntity, TContext>(
    TContext context,
    ICollector<TEntity> collector,
    IMatcher<TEntity>? filterMatcher = null
) : ReactiveSystem<TEntity>(collector)
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected readonly TContext context = context;

    protected override bool Filter(TEntity entity) => filterMatcher?.Matches(entity) ?? true;
}
