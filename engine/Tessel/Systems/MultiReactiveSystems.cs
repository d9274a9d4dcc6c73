/*
 * Runs a system on the changes of several collectors at once. The base class forwards activation
 * and clearing to its collectors and tells whether any holds something; the derived classes then
 * either do one piece of work or merge the entities into one filtered list. Both empty the
 * collectors before their work starts, so that changes made by the work itself can be gathered for
 * the next pass.
 */
namespace Tessel;

/// <summary>A system on several collectors, which may belong to different contexts.</summary>
public abstract class CollectorsSystem : IReactiveSystem
{
    private protected CollectorsSystem() { }

    /// <summary>
    /// Set once, during construction. With an empty array nothing ever counts as collected, so
    /// Execute does no work.
    /// </summary>
    private protected ICollector[] Collectors { get; init; } = [];

    public void Activate() => Array.ForEach(Collectors, collector => collector.Activate());

    public void Deactivate() => Array.ForEach(Collectors, collector => collector.Deactivate());

    public void Clear() => Array.ForEach(Collectors, collector => collector.ClearCollectedEntities());

    public abstract void Execute();

    private protected bool AnythingCollected()
    {
        foreach (var collector in Collectors)
        {
            if (collector.count > 0)
                return true;
        }
        return false;
    }
}

/// <summary>Works once in a pass in which any of its collectors gathered something.</summary>
public abstract class MultiContextReactiveSystem<TContexts> : CollectorsSystem
{
    protected readonly TContexts contexts;

    protected MultiContextReactiveSystem(TContexts contexts, ICollector[]? collectors = null)
    {
        this.contexts = contexts;
        // GetTriggers runs before the body of a derived constructor, so it cannot count on fields
        // that are set there.
        Collectors = collectors ?? GetTriggers(contexts);
    }

    public override void Execute()
    {
        if (!AnythingCollected())
            return;

        // Clearing after ExecuteOnce would also drop the changes it makes. If it throws, the
        // gathered changes are already gone.
        Clear();
        ExecuteOnce();
    }

    public override string ToString() => $"MultiContextReactiveSystem({GetType().Name})";

    /// <summary>Makes the collectors. The constructor calls it, unless it was given them.</summary>
    protected virtual ICollector[] GetTriggers(TContexts contexts) =>
        throw new InvalidOperationException($"{GetType().Name} names no triggers.");

    protected abstract void ExecuteOnce();
}

/// <summary>Works on the entities of several collectors together, each entity once.</summary>
public abstract class MultiReactiveSystem<TEntity, TContexts> : CollectorsSystem
    where TEntity : Entity
{
    /// <summary>
    /// Holds each entity once, with one Retain for it that lasts until the finally block of
    /// Execute.
    /// </summary>
    readonly EntitySet<TEntity> gathered = new();
    readonly List<TEntity> batch = [];

    protected MultiReactiveSystem(TContexts contexts) => Collectors = GetTrigger(contexts);

    protected MultiReactiveSystem(ICollector[] collectors) => Collectors = collectors;

    public override void Execute()
    {
        if (!AnythingCollected())
            return;

        try
        {
            Gather();
            foreach (var entity in gathered)
            {
                if (Filter(entity))
                    batch.Add(entity);
            }
            if (batch.Count > 0)
                Execute(batch);
        }
        finally
        {
            // Walks gathered, not batch, since entities that the filter refused were retained as
            // well. This also releases what was kept when Gather fails halfway.
            foreach (var entity in gathered)
                entity.Release(this);
            gathered.Clear();
            batch.Clear();
        }
    }

    public override string ToString() => $"MultiReactiveSystem({GetType().Name})";

    protected abstract ICollector[] GetTrigger(TContexts contexts);
    protected abstract bool Filter(TEntity entity);
    protected abstract void Execute(List<TEntity> entities);

    void Gather()
    {
        foreach (var collector in Collectors)
        {
            if (collector is ICollector<TEntity> sameKind)
            {
                foreach (var entity in sameKind.collectedEntities)
                    Keep(entity);
            }
            else
            {
                foreach (var entity in collector.GetCollectedEntities<TEntity>())
                    Keep(entity);
            }
        }
        // Comes after every collector has been read and its entities retained, so they stay held
        // when the collectors let go of them.
        Clear();
    }

    void Keep(TEntity entity)
    {
        // An entity found in two collectors is added and retained only the first time, which
        // matches its single Release.
        if (gathered.Add(entity))
            entity.Retain(this);
    }
}
