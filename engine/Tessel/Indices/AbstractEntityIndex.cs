using System.Runtime.CompilerServices;

namespace Tessel;

public interface IEntityIndex
{
    string name { get; }
    void Activate();
    void Deactivate();
}

/// <summary>
/// Files the members of a group under keys read from them. It is up to date before any handler of a change runs,
/// and an entity whose key stays the same keeps its place.
/// </summary>
public abstract class AbstractEntityIndex<TEntity, TKey> : IEntityIndex, IGroupFollower<TEntity>, IGuard
    where TEntity : Entity
    where TKey : notnull
{
    /// <summary>The keys of one entity: a single one, which needs no array, or any number.</summary>
    readonly struct Keys(TKey? one, TKey[]? many)
    {
        public int Count => many?.Length ?? 1;
        public TKey this[int position] => many is null ? one! : many[position];
    }

    readonly Group<TEntity> group;
    readonly Func<TEntity, TKey>? getKey;
    readonly Func<TEntity, TKey[]>? getKeys;

    // The keys under which each entity was filed, by its serial. It is taken out by these, whatever its components say
    // now.
    readonly Dictionary<int, Keys> filed = [];
    bool isActive;

    private protected AbstractEntityIndex(
        string name,
        IGroup<TEntity> group,
        Func<TEntity, TKey>? getKey,
        Func<TEntity, TKey[]>? getKeys
    )
    {
        this.name = name;
        this.group = (Group<TEntity>)group;
        this.getKey = getKey;
        this.getKeys = getKeys;
    }

    public string name { get; }

    /// <summary>Whether the index can refuse a key at all. Texts can be absent.</summary>
    private protected virtual bool MayRefuse => !typeof(TKey).IsValueType;

    public void Activate()
    {
        if (isActive)
            return;

        isActive = true;
        group.Follow(this);
        foreach (var slot in GuardedSlots())
            slot.Guards = [.. slot.Guards, this];
        foreach (var entity in group)
            File(entity, KeysOf(entity));
    }

    public void Deactivate()
    {
        isActive = false;
        group.Unfollow(this);
        foreach (var slot in GuardedSlots())
            slot.Guards = [.. slot.Guards.Except([this])];
        foreach (var entity in group)
            Unfile(entity);
    }

    public override string ToString() => $"{GetType().Name.Split('`')[0]}({name})";

    private protected abstract void Add(TKey key, TEntity entity);
    private protected abstract void Remove(TKey key, TEntity entity);
    private protected abstract bool SameKey(TKey a, TKey b);

    private protected virtual void RequireFree(TKey key, TEntity entity, int index) { }

    void IGuard.Check(Entity candidate, int index)
    {
        var entity = Unsafe.As<TEntity>(candidate);
        if (!group.matcher.Matches(entity))
            return;

        var keys = KeysOf(entity);
        for (var i = 0; i < keys.Count; i++)
            RequireFree(
                keys[i] ?? throw new ArgumentException($"{this} got no key for Entity_{entity.creationIndex}."),
                entity,
                index
            );
    }

    void IGroupFollower<TEntity>.Entered(TEntity entity) => File(entity, KeysOf(entity));

    void IGroupFollower<TEntity>.Left(TEntity entity) => Unfile(entity);

    void IGroupFollower<TEntity>.Changed(TEntity entity)
    {
        var keys = KeysOf(entity);
        if (getKey is not null && SameKey(keys[0], filed[entity.Serial][0]))
            return;

        Unfile(entity);
        File(entity, keys);
    }

    Keys KeysOf(TEntity entity) => getKey is null ? new(default, getKeys!(entity)) : new(getKey(entity), null);

    IEnumerable<ComponentSlot> GuardedSlots() =>
        MayRefuse ? group.matcher.indices.Select(index => group.Context.Slots[index]) : [];

    void File(TEntity entity, Keys keys)
    {
        filed[entity.Serial] = keys;
        for (var i = 0; i < keys.Count; i++)
            Add(keys[i], entity);
    }

    void Unfile(TEntity entity)
    {
        if (!filed.Remove(entity.Serial, out var keys))
            return;

        for (var i = 0; i < keys.Count; i++)
            Remove(keys[i], entity);
    }
}
