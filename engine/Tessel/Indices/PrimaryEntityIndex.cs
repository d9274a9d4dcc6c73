/*
 * Maps each key to its single holder and rejects a second one. The base class calls RequireFree to
 * test a matching candidate in advance, and Add tests again when the key is filed, which also
 * covers members that were there when the index was created. Remove is called with the keys noted
 * at filing.
 */
namespace Tessel;

/// <summary>At most one entity for each key. A component with a taken key is refused before it is attached.</summary>
public sealed class PrimaryEntityIndex<TEntity, TKey> : AbstractEntityIndex<TEntity, TKey>
    where TEntity : Entity
    where TKey : notnull
{
    readonly Dictionary<TKey, TEntity> holders;

    public PrimaryEntityIndex(
        string name,
        IGroup<TEntity> group,
        Func<TEntity, TKey> getKey,
        IEqualityComparer<TKey>? comparer = null
    )
        : base(name, group, getKey, null)
    {
        holders = new(comparer);
        Activate();
    }

    public PrimaryEntityIndex(
        string name,
        IGroup<TEntity> group,
        Func<TEntity, TKey[]> getKeys,
        IEqualityComparer<TKey>? comparer = null
    )
        : base(name, group, null, getKeys)
    {
        holders = new(comparer);
        Activate();
    }

    /// <summary>
    /// A key of a value type can be taken as well, so the slots are guarded whatever the key type.
    /// </summary>
    private protected override bool MayRefuse => true;

    public TEntity? GetEntity(TKey key) => holders.TryGetValue(key, out var entity) ? entity : null;

    public TEntity GetRequiredEntity(TKey key) =>
        GetEntity(key) ?? throw new MissingPrimaryEntityException<TKey>(key, name);

    private protected override void RequireFree(TKey key, TEntity entity, int index)
    {
        // An entity may claim a key that it already holds.
        if (GetEntity(key) is { } holder && holder != entity)
            throw Taken(key, holder, $"'{entity.contextInfo.componentNames[index]}' on Entity_{entity.creationIndex}");
    }

    private protected override void Add(TKey key, TEntity entity)
    {
        // One entity may list the same key twice; only a different holder is an error.
        if (!holders.TryAdd(key, entity) && holders[key] != entity)
            throw Taken(key, holders[key], $"{entity}");
    }

    private protected override void Remove(TKey key, TEntity entity)
    {
        // The base class notes the keys before Add can throw, so a refused entity may still be
        // taken out later. If A holds a key and B was refused it, removing B leaves A in place.
        if (GetEntity(key) == entity)
            holders.Remove(key);
    }

    /// <summary>
    /// Uses the lookup's own comparer: with one that ignores case, a change from Bob to bob moves
    /// nothing.
    /// </summary>
    private protected override bool SameKey(TKey a, TKey b) => holders.Comparer.Equals(a, b);

    EntityIndexException Taken(TKey key, TEntity holder, string refused) =>
        new(
            $"Entity for key '{key}' already exists!",
            "Only one entity for a primary key is allowed.\n"
                + $"{this} of context '{holder.contextInfo.name}' holds {holder} and refuses {refused}."
        );
}

public sealed class EntityIndexException(string message, string hint) : TesselException(message, hint);

public sealed class MissingPrimaryEntityException<TKey>(TKey key, string entityIndexName)
    : TesselException(
        $"No entity exists for PrimaryIndex key '{key}' of type: {typeof(TKey).Name} for EntityIndex id: {entityIndexName}",
        "Make sure that an entity with that key exists, or use TryGetEntity instead."
    );
