namespace Tessel;

/// <summary>All entities in ascending order of their keys; those of one key in the order in which they came.</summary>
public sealed class SortedEntityIndex<TEntity, TKey> : AbstractEntityIndex<TEntity, TKey>
    where TEntity : Entity
    where TKey : notnull
{
    readonly List<TKey> keys = [];
    readonly List<TEntity> entities = [];

    public SortedEntityIndex(string name, IGroup<TEntity> group, Func<TEntity, TKey> getKey)
        : base(name, group, getKey, null) => Activate();

    public SortedEntityIndex(string name, IGroup<TEntity> group, Func<TEntity, TKey[]> getKeys)
        : base(name, group, null, getKeys) => Activate();

    /// <summary>The live list: copy it before a walk that changes keys.</summary>
    public IReadOnlyList<TEntity> GetEntities() => entities;

    private protected override void Add(TKey key, TEntity entity)
    {
        var position = keys.Count;
        while (position > 0 && Comparer<TKey>.Default.Compare(keys[position - 1], key) > 0)
            position--;
        keys.Insert(position, key);
        entities.Insert(position, entity);
    }

    private protected override void Remove(TKey key, TEntity entity)
    {
        var position = entities.IndexOf(entity);
        keys.RemoveAt(position);
        entities.RemoveAt(position);
    }

    private protected override bool SameKey(TKey a, TKey b) => Comparer<TKey>.Default.Compare(a, b) == 0;
}
