/*
 * Adds a lookup by id to a context, using the creation index as the id. Entries are made and
 * removed as entities are activated and deactivated, so destroyed ones aren't found. Ids begin
 * again after ResetCreationIndex.
 */
namespace Tessel;

/// <summary>A context that finds its entities by their typed ids. An id is never handed out twice.</summary>
public class IdContext<TEntity, TEntityId>(
    int totalComponents,
    int startCreationIndex,
    ContextInfo? contextInfo,
    Func<IEntity, IAERC>? aercFactory,
    Func<TEntity> entityFactory
)
    : Context<TEntity>(totalComponents, startCreationIndex, contextInfo, aercFactory, entityFactory),
        IIdContext<TEntity, TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    /// <summary>
    /// Field initializers run before the base constructor, which already activates the context
    /// entity and so needs this dictionary.
    /// </summary>
    readonly Dictionary<int, TEntity> entitiesById = [];

    public TEntity GetEntityWithId(TEntityId id) =>
        TryGetEntityWithId(id) ?? throw new EntityDoesNotExistException($"{id}");

    public bool HasEntityWithId(TEntityId id) => entitiesById.ContainsKey(id.value);

    public TEntity? TryGetEntityWithId(TEntityId id) => entitiesById.TryGetValue(id.value, out var entity) ? entity : null;

    protected override void ActivateEntity(TEntity entity)
    {
        base.ActivateEntity(entity);
        // Follows the base call, which assigns the new creation index.
        entitiesById[entity.creationIndex] = entity;
    }

    protected override void DeactivateEntity(TEntity entity)
    {
        base.DeactivateEntity(entity);
        // Handlers that run during the base call can still find the entity by its id.
        entitiesById.Remove(entity.creationIndex);
    }
}
