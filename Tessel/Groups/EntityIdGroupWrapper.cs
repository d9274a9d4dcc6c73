/*
 * Presents a group of entities as a collection of their ids without keeping a copy. Counting and
 * walking go to the group and read the id off each entity, while Contains goes from the id to the
 * entity through the context.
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
    /// An id known to the context isn't enough: its entity must also be in the group now.
    /// </summary>
    public bool Contains(TEntityId item) =>
        context.TryGetEntityWithId(item) is { } entity && group.ContainsEntity(entity);

    public void CopyTo(TEntityId[] array, int arrayIndex)
    {
        // Checked before the first write, so a short array isn't left half filled. With 5 places
        // and 3 members the last valid index is 2.
        ArgumentOutOfRangeException.ThrowIfGreaterThan(arrayIndex, array.Length - Count);
        foreach (var entity in group)
            array[arrayIndex++] = entity.id;
    }

    /// <summary>
    /// Returns the struct itself, so a foreach over this type doesn't box it; the interface
    /// versions do.
    /// </summary>
    public Enumerator GetEnumerator() => new(group.GetEnumerator());

    IEnumerator<TEntityId> IEnumerable<TEntityId>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<TEntityId>.Add(TEntityId item) => throw new NotSupportedException();

    void ICollection<TEntityId>.Clear() => throw new NotSupportedException();

    bool ICollection<TEntityId>.Remove(TEntityId item) => throw new NotSupportedException();

    public struct Enumerator(EntitySet<TEntity>.Enumerator entities) : IEnumerator<TEntityId>
    {
        public readonly TEntityId Current => entities.Current.id;
        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => entities.MoveNext();

        public void Reset() => entities.Reset();

        public readonly void Dispose() { }
    }
}
