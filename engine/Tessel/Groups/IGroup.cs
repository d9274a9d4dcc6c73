namespace Tessel;

public delegate void GroupChanged<TEntity>(IGroup<TEntity> group, TEntity entity, int index, IComponent component)
    where TEntity : Entity;

public delegate void GroupUpdated<TEntity>(
    IGroup<TEntity> group,
    TEntity entity,
    int index,
    IComponent previous,
    IComponent replacement
)
    where TEntity : Entity;

public interface IGroup
{
    int count { get; }
    void RemoveAllEventHandlers();
}

/// <summary>
/// The entities of a context that satisfy one matcher, in the order in which they entered. Its events are raised
/// inside the change; a member's replaced component raises removed (old), added (new) and updated.
/// </summary>
public interface IGroup<TEntity> : IGroup, IEnumerable<TEntity>
    where TEntity : Entity
{
    event GroupChanged<TEntity>? OnEntityAdded;
    event GroupChanged<TEntity>? OnEntityRemoved;
    event GroupUpdated<TEntity>? OnEntityUpdated;

    IMatcher<TEntity> matcher { get; }

    bool ContainsEntity(TEntity entity);

    /// <summary>
    /// Returns the members. It allocates after each change of them. The array is shared: don't write to it.
    /// </summary>
    TEntity[] GetEntities();

    /// <summary>Empties the list and fills it with the members.</summary>
    List<TEntity> GetEntities(List<TEntity> buffer);

    /// <summary>
    /// Returns a snapshot to walk once. Unlike the group itself, it still visits those that leave meanwhile.
    /// </summary>
    GetEntitiesResult<TEntity> GetEntitiesCached();

    /// <summary>Returns the only member; null for an empty group. Throws if there are several.</summary>
    TEntity? GetSingleEntity();
    TEntity? GetFirstEntity();

    /// <summary>The live set of members.</summary>
    EntitySet<TEntity> AsEnumerable();

    /// <summary>
    /// Walks the members without allocating. The group may change meanwhile: see <see cref="EntitySet{TEntity}"/>.
    /// </summary>
    new EntitySet<TEntity>.Enumerator GetEnumerator();
}
