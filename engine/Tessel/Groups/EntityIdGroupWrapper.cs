/*
 * Shows a group's entities as their ids without storing any: count, membership and walks are read
 * from the group at each call. A foreach over the class itself uses the struct enumerator, while
 * callers that hold an interface get a class enumerator from Wrap around that same struct. The
 * mutating members of ICollection throw, since only the group decides who belongs.
 */
using System.Collections;

namespace Tessel;

/// <summary>The ids of a group's members, as a read-only collection that follows the group.</summary>
public class EntityIdGroupWrapper<TEntity, TEntityId>(IGroup<TEntity> group, IIdContext<TEntity, TEntityId> context)
    : ICollection<TEntityId>,
        IReadOnlyCollection<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public int Count => group.count;
    public bool IsReadOnly => true;

    /// <summary>
    /// The id is first resolved to an entity through the context. An unknown id gives false, and so
    /// does an entity outside the group.
    /// </summary>
    public bool Contains(TEntityId item) =>
        context.TryGetEntityWithId(item) is { } entity && group.ContainsEntity(entity);

    public void CopyTo(TEntityId[] array, int arrayIndex)
    {
        // Checked before anything is written: with 10 places and 4 ids, index 6 still fits and 7
        // throws.
        ArgumentOutOfRangeException.ThrowIfGreaterThan(arrayIndex, array.Length - Count);
        foreach (var entity in group)
            array[arrayIndex++] = entity.id;
    }

    public Enumerator GetEnumerator() => new(group.GetEnumerator());

    IEnumerator<TEntityId> IEnumerable<TEntityId>.GetEnumerator() => Wrap(GetEnumerator());

    IEnumerator IEnumerable.GetEnumerator() => Wrap(GetEnumerator());

    void ICollection<TEntityId>.Add(TEntityId item) => throw new NotSupportedException();

    void ICollection<TEntityId>.Clear() => throw new NotSupportedException();

    bool ICollection<TEntityId>.Remove(TEntityId item) => throw new NotSupportedException();

    /// <summary>
    /// An override changes only the walks through the interfaces, not a foreach over the class.
    /// </summary>
    protected virtual EntityIdWrappingEnumerator<TEntity, TEntityId> Wrap(Enumerator ids) => new(ids);

    public struct Enumerator(EntitySet<TEntity>.Enumerator entities) : IEnumerator<TEntityId>
    {
        /// <summary>
        /// Readable only after MoveNext has returned true; before that there is no entity to take
        /// the id from.
        /// </summary>
        public readonly TEntityId Current => entities.Current.id;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => entities.MoveNext();

        public void Reset() => entities.Reset();

        public readonly void Dispose() { }
    }
}

/// <summary>The walk over a group's ids for those who know the collection only by an interface.</summary>
public class EntityIdWrappingEnumerator<TEntity, TEntityId>(EntityIdGroupWrapper<TEntity, TEntityId>.Enumerator ids)
    : IEnumerator<TEntityId>
    where TEntity : IdEntity<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public TEntityId Current => ids.Current;
    object IEnumerator.Current => Current;

    public bool MoveNext() => ids.MoveNext();

    public void Reset() => ids.Reset();

    public void Dispose() => GC.SuppressFinalize(this);
}
