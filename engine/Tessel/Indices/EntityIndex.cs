/*
 * Looks up the entities that share a key. The base class follows the group and calls Add and
 * Remove with the keys it read; here they maintain one set per key in use, taken from a pool and
 * returned to it once empty.
 */
namespace Tessel;

/// <summary>A set of entities for each key.</summary>
public sealed class EntityIndex<TEntity, TKey> : AbstractEntityIndex<TEntity, TKey>
    where TEntity : Entity
    where TKey : notnull
{
    readonly Dictionary<TKey, EntitySet<TEntity>> sets;
    readonly HashSetPool<TEntity> spareSets = new();

    public EntityIndex(
        string name,
        IGroup<TEntity> group,
        Func<TEntity, TKey> getKey,
        IEqualityComparer<TKey>? comparer = null
    )
        : base(name, group, getKey, null)
    {
        // Must exist before Activate, which files the present members through Add.
        sets = new(comparer);
        Activate();
    }

    public EntityIndex(
        string name,
        IGroup<TEntity> group,
        Func<TEntity, TKey[]> getKeys,
        IEqualityComparer<TKey>? comparer = null
    )
        : base(name, group, null, getKeys)
    {
        sets = new(comparer);
        Activate();
    }

    /// <summary>
    /// Returns the live set of the key's entities. Don't keep it: once empty, it is given to another key.
    /// </summary>
    public EntitySet<TEntity> GetEntities(TKey key) =>
        sets.TryGetValue(key, out var set) ? set : EntitySet<TEntity>.Empty;

    private protected override void Add(TKey key, TEntity entity)
    {
        if (!sets.TryGetValue(key, out var set))
            sets[key] = set = spareSets.GetInstance();
        set.Add(entity);
    }

    private protected override void Remove(TKey key, TEntity entity)
    {
        // A key listed twice for one entity is removed twice; the second time its set is gone or
        // lacks the entity, and nothing happens.
        if (!sets.TryGetValue(key, out var set) || !set.Remove(entity) || set.Count > 0)
            return;

        sets.Remove(key);
        // The key has to be gone by now, or two keys could end up sharing this set.
        spareSets.ReturnInstance(set);
    }

    private protected override bool SameKey(TKey a, TKey b) => sets.Comparer.Equals(a, b);
}
