/*
 * Builds reactive systems whose trigger is named by a component type instead of a matcher. The
 * type is looked up in the provider's dictionary, its index becomes a matcher, and the inherited
 * trigger makes a collector from that during construction. The derived classes differ only in how
 * they take the gathered batch: as a list, entity by entity, or as a single call.
 */
namespace Tessel;

/// <summary>A context's table of components, for systems that name theirs by its type.</summary>
public interface ILookupProvider
{
    IReadOnlyDictionary<Type, int> ComponentTypeDictionary { get; }
    string[] ComponentsLookup { get; }
}

/// <summary>Reacts to a component being added or replaced.</summary>
public abstract class GenericReactiveSystem<TComponent, TEntity, TContext>(
    TContext context,
    ILookupProvider lookupProvider
) : MatcherReactiveSystem<TEntity, TContext>(context)
    where TComponent : IComponent
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    /// <summary>
    /// Read while the base constructor runs, which works because lookupProvider is captured before
    /// that constructor is called. Each read builds a new matcher; the base class keeps the first
    /// in CachedMatcher.
    /// </summary>
    protected override IMatcher<TEntity> Matcher =>
        CreateGenericMatcher(GetGenericComponentIndex(typeof(TComponent), lookupProvider), lookupProvider);

    /// <summary>
    /// The exact type must be a key of the dictionary: a missing one makes the lookup throw and,
    /// through Matcher, construction fail.
    /// </summary>
    protected static int GetGenericComponentIndex(Type type, ILookupProvider lookup) =>
        lookup.ComponentTypeDictionary[type];

    protected static IMatcher<TEntity> CreateGenericMatcher(int index, ILookupProvider lookup) =>
        Matcher<TEntity>.Of(index, lookup.ComponentsLookup);

    protected static ICollector<TEntity> CreateGenericCollector(TContext context, Type type, ILookupProvider lookup) =>
        context.CreateCollector(CreateGenericMatcher(GetGenericComponentIndex(type, lookup), lookup));
}

public abstract class GenericEntityCollectionReactiveSystem<TComponent, TEntity, TContext>(
    TContext context,
    ILookupProvider lookupProvider
) : GenericReactiveSystem<TComponent, TEntity, TContext>(context, lookupProvider)
    where TComponent : IComponent
    where TEntity : Entity
    where TContext : IContext<TEntity>;

public abstract class GenericEntityReactiveSystem<TComponent, TEntity, TContext>(
    TContext context,
    ILookupProvider lookupProvider
) : GenericReactiveSystem<TComponent, TEntity, TContext>(context, lookupProvider)
    where TComponent : IComponent
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected abstract void ExecuteOnEach(TEntity entity);

    protected override void Execute(List<TEntity> entities)
    {
        // An exception from one entity ends the loop, and the rest of the batch is not handed over
        // again, since the collector is already cleared.
        foreach (var entity in entities)
            ExecuteOnEach(entity);
    }
}

public abstract class GenericContextReactiveSystem<TComponent, TEntity, TContext>(
    TContext context,
    ILookupProvider lookupProvider
) : GenericReactiveSystem<TComponent, TEntity, TContext>(context, lookupProvider)
    where TComponent : IComponent
    where TEntity : Entity
    where TContext : IContext<TEntity>
{
    protected abstract void ExecuteOnce();

    /// <summary>
    /// The list is ignored. The base class calls this only when an entity passed the filter, so
    /// three changed entities still give one call.
    /// </summary>
    protected override void Execute(List<TEntity> entities) => ExecuteOnce();
}
