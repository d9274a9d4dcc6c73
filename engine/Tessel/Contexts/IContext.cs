using System.Diagnostics.CodeAnalysis;

namespace Tessel;

public delegate void ContextEntityChanged(IContext context, IEntity entity);
public delegate void ContextGroupChanged(IContext context, IGroup group);

/// <summary>A context's name and its components in index order.</summary>
public sealed record ContextInfo(string name, string[] componentNames, Type[]? componentTypes);

/// <summary>The world of one kind of entity. It is used from one thread.</summary>
public interface IContext
{
    event ContextEntityChanged? OnEntityCreated;
    event ContextEntityChanged? OnEntityWillBeDestroyed;
    event ContextEntityChanged? OnEntityDestroyed;
    event ContextGroupChanged? OnGroupCreated;

    int totalComponents { get; }
    Stack<IComponent>[] componentPools { get; }
    ContextInfo contextInfo { get; }
    int count { get; }
    int reusableEntitiesCount { get; }
    int retainedEntitiesCount { get; }

    /// <summary>The living entities, oldest first, for tools that treat all contexts alike.</summary>
    IEnumerable<Entity> Entities { get; }

    /// <summary>Hears every change; see <see cref="IContextObserver"/>.</summary>
    IContextObserver? Observer { get; set; }

    Entity CreateEntity();

    /// <summary>Destroys all entities and makes a new context entity.</summary>
    void DestroyAllEntities();
    void ResetCreationIndex();

    /// <summary>Destroys all entities and starts the ids anew. Groups, indices and handlers stay.</summary>
    void Reset();

    void AddEntityIndex(IEntityIndex entityIndex);
    IEntityIndex GetEntityIndex(string name);
    bool TryGetEntityIndex(string name, [NotNullWhen(true)] out IEntityIndex? entityIndex);

    void ClearComponentPool(int index);
    void ClearComponentPools();
    void RemoveAllEventHandlers();

    /// <summary>Feeds the hasher with the entities by age, and their components by index.</summary>
    void HashState(StateHasher hasher);

    void HashComponent(StateHasher hasher, int index, IComponent component);
}

public interface IContext<TEntity> : IContext
    where TEntity : Entity
{
    new TEntity CreateEntity();
    bool HasEntity(TEntity entity);

    /// <summary>
    /// Returns the living entities, oldest first. It allocates after each creation or destruction; don't write to the
    /// array.
    /// </summary>
    TEntity[] GetEntities();
    TEntity[] GetEntities(IMatcher<TEntity> matcher);
    TEntity CloneEntity(IEntity entity, bool replaceExisting = false, params int[] indices);

    /// <summary>
    /// Returns the matcher's group. Equal matchers give the same one, which lives as long as the context.
    /// </summary>
    IGroup<TEntity> GetGroup(IMatcher<TEntity> matcher);
}

public interface IIdContext<TEntity, TEntityId> : IContext<TEntity>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    TEntity GetEntityWithId(TEntityId id);
    bool HasEntityWithId(TEntityId id);
    TEntity? TryGetEntityWithId(TEntityId id);
}

public interface IContexts
{
    IContext[] allContexts { get; }
}

public static class ContextExtension
{
    public static TEntity[] GetEntities<TEntity>(this IContext<TEntity> context, IMatcher<TEntity> matcher)
        where TEntity : Entity => context.GetGroup(matcher).GetEntities();

    public static TEntity CloneEntity<TEntity>(this IContext<TEntity> context, IEntity entity, bool replaceExisting = false, params int[] indices)
        where TEntity : Entity
    {
        var clone = context.CreateEntity();
        entity.CopyTo(clone, replaceExisting, indices);
        return clone;
    }
}
