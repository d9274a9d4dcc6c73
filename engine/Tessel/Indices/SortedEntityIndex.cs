namespace Tessel;

/// <summary>All entities in ascending order of their keys; those of one key in the order in which they came.</summary>
public sealed class SortedEntityIndex<TEntity, TKey> : AbstractEntityIndex<TEntity, TKey>
    where TEntity : Entity
    where TKey : notnull
{
    readonly SortedMultiValue sorted = new();

    public SortedEntityIndex(string name, IGroup<TEntity> group, Func<TEntity, TKey> getKey)
        : base(name, group, getKey, null) => Activate();

    public SortedEntityIndex(string name, IGroup<TEntity> group, Func<TEntity, TKey[]> getKeys)
        : base(name, group, null, getKeys) => Activate();

    /// <summary>Returns the live list: copy it before a walk that changes keys.</summary>
    public IReadOnlyList<TEntity> GetEntities() => sorted.Entities;

    private protected override void Add(TKey key, TEntity entity) => sorted.Add(key, entity);

    private protected override void Remove(TKey key, TEntity entity) => sorted.Remove(key, entity);

    private protected override bool SameKey(TKey a, TKey b) => Compare(a, b) == 0;

    static int Compare(TKey a, TKey b) => Comparer<TKey>.Default.Compare(a, b);

    sealed class SortedMultiValue
    {
        readonly List<TKey> keys = [];

        public List<TEntity> Entities { get; } = [];

        public void Add(TKey key, TEntity entity)
        {
            var position = keys.Count;
            while (position > 0 && Compare(keys[position - 1], key) > 0)
                position--;
            keys.Insert(position, key);
            Entities.Insert(position, entity);
        }

        // An entity with several keys stands in the list once for each.
        public void Remove(TKey key, TEntity entity)
        {
            var position = Entities.IndexOf(entity);
            while (Compare(keys[position], key) != 0)
                position = Entities.IndexOf(entity, position + 1);
            keys.RemoveAt(position);
            Entities.RemoveAt(position);
        }
    }
}
