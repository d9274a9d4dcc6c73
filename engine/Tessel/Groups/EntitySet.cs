using System.Collections;
using System.Runtime.CompilerServices;

namespace Tessel;

/// <summary>
/// Entities in the order in which they entered. The set may change while it is walked: a walk visits those that
/// were members when it began and have not left since.
/// </summary>
public sealed class EntitySet<TEntity> : IReadOnlyCollection<TEntity>
    where TEntity : Entity
{
    // Entries are only appended. A removal leaves a hole, and the holes are closed when the array is full. Each
    // entry carries the running number of its arrival, by which a walk finds its place again after that.
    internal struct Entry
    {
        public Entity? Entity;
        public int Serial;
        public int NextInBucket;
        public long Arrival;
    }

    Entry[] entries = [];

    // Positions plus one, so that 0 ends a chain. Serials are dense, which makes their low bits a fine hash.
    int[] buckets = [];
    int first;
    int end;
    int layout;
    long arrivals;

    readonly Store? store;

    internal EntitySet(Store? store = null) => this.store = store;

    public static EntitySet<TEntity> Empty { get; } = new();

    public int Count { get; private set; }

    /// <summary>The member that has been in the set longest.</summary>
    public TEntity? FirstOrDefault() => Count == 0 ? null : Unsafe.As<TEntity>(entries[first].Entity);

    public bool Contains(TEntity entity)
    {
        if (Count == 0)
            return false;

        for (var link = Bucket(entity.Serial); link != 0; link = entries[link - 1].NextInBucket)
        {
            if (entries[link - 1].Entity == entity)
                return true;
        }
        return false;
    }

    public TEntity[] ToArray()
    {
        var array = Count == 0 ? [] : new TEntity[Count];
        CopyTo(array);
        return array;
    }

    public void CopyTo(Span<TEntity> destination)
    {
        var position = 0;
        foreach (var entity in this)
            destination[position++] = entity;
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<TEntity> IEnumerable<TEntity>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal bool Add(TEntity entity)
    {
        if (Contains(entity))
            return false;
        if (end == entries.Length)
            MakeRoom();

        Append(
            new Entry
            {
                Entity = entity,
                Serial = entity.Serial,
                Arrival = arrivals++,
            }
        );
        Count++;
        return true;
    }

    internal bool Remove(TEntity entity)
    {
        if (Count == 0)
            return false;

        ref var link = ref Bucket(entity.Serial);
        while (link != 0 && entries[link - 1].Entity != entity)
            link = ref entries[link - 1].NextInBucket;
        if (link == 0)
            return false;

        ref var entry = ref entries[link - 1];
        link = entry.NextInBucket;
        entry.Entity = null;
        if (--Count == 0)
        {
            Rewind();
            if (store is not null)
            {
                store.Return(entries, buckets);
                (entries, buckets) = ([], []);
            }
            return true;
        }

        while (entries[first].Entity is null)
            first++;
        return true;
    }

    internal void Clear()
    {
        foreach (ref var entry in entries.AsSpan(first..end))
        {
            Bucket(entry.Serial) = 0;
            entry.Entity = null;
        }
        Count = 0;
        Rewind();
    }

    ref int Bucket(int serial) => ref buckets[serial & (buckets.Length - 1)];

    void Append(Entry entry)
    {
        ref var bucket = ref Bucket(entry.Serial);
        entry.NextInBucket = bucket;
        entries[end] = entry;
        bucket = ++end;
    }

    void Rewind()
    {
        first = end = 0;
        layout++;
    }

    void MakeRoom()
    {
        var old = entries.AsSpan(first..end);
        var (oldEntries, oldBuckets) = (entries, buckets);
        if (Count >= entries.Length / 2)
        {
            var capacity = Math.Max(4, entries.Length * 2);
            (entries, buckets) = store?.Take(capacity) ?? (new Entry[capacity], new int[capacity]);
        }
        else
        {
            Array.Clear(buckets);
        }

        Rewind();
        foreach (var entry in old)
        {
            if (entry.Entity is not null)
                Append(entry);
        }
        entries.AsSpan(end).Clear();
        if (entries != oldEntries)
            store?.Return(oldEntries, oldBuckets);
    }

    /// <summary>
    /// Arrays that the sets of one index share by size. A crowd that moves from key to key takes its room along;
    /// otherwise every set would in time grow to the size of the largest.
    /// </summary>
    internal sealed class Store
    {
        readonly Stack<(Entry[], int[])>?[] bySize = new Stack<(Entry[], int[])>?[32];

        public (Entry[], int[]) Take(int capacity) =>
            Shelf(capacity).TryPop(out var arrays) ? arrays : (new Entry[capacity], new int[capacity]);

        public void Return(Entry[] entries, int[] buckets)
        {
            if (entries.Length == 0)
                return;

            Array.Clear(entries);
            Array.Clear(buckets);
            Shelf(entries.Length).Push((entries, buckets));
        }

        Stack<(Entry[], int[])> Shelf(int capacity) => bySize[int.Log2(capacity)] ??= new();
    }

    public struct Enumerator : IEnumerator<TEntity>
    {
        readonly EntitySet<TEntity> set;
        readonly long limit;
        long lastArrival;
        int layout;
        int position;
        Entity? current;

        internal Enumerator(EntitySet<TEntity> set)
        {
            this.set = set;
            limit = set.arrivals;
            Reset();
        }

        public readonly TEntity Current => Unsafe.As<TEntity>(current!);
        readonly object IEnumerator.Current => Current;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool MoveNext()
        {
            if (layout != set.layout)
            {
                layout = set.layout;
                position = set.PositionAfter(lastArrival);
            }

            while (position < set.end)
            {
                ref var entry = ref set.entries[position++];
                if (entry.Arrival >= limit)
                    return false;
                if (entry.Entity is null)
                    continue;

                current = entry.Entity;
                lastArrival = entry.Arrival;
                return true;
            }
            return false;
        }

        public void Reset()
        {
            lastArrival = -1;
            layout = set.layout;
            position = set.first;
        }

        public readonly void Dispose() { }
    }

    int PositionAfter(long arrival)
    {
        var position = first;
        while (position < end && entries[position].Arrival <= arrival)
            position++;
        return position;
    }
}
