namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Lowest priority first; equal priorities leave in the order they came. It keeps its memory when cleared.</summary>
public sealed class PooledPriorityQueue<T>(int capacity = 0)
{
    readonly PriorityQueue<T, Rank> queue = new(capacity);
    long everEnqueued;

    public int Count => queue.Count;

    /// <summary>The priority of the item that leaves next; infinite when there is none.</summary>
    public double FirstPriority => queue.TryPeek(out _, out var rank) ? rank.Priority : double.PositiveInfinity;

    public void Enqueue(T item, double priority) => queue.Enqueue(item, new(priority, everEnqueued++));

    public T Dequeue() =>
        Count > 0 ? queue.Dequeue() : throw new InvalidOperationException("Cannot call Dequeue() on an empty queue");

    public void Clear() => queue.Clear();

    readonly record struct Rank(double Priority, long Arrival) : IComparable<Rank>
    {
        public int CompareTo(Rank other) =>
            Priority == other.Priority ? Arrival.CompareTo(other.Arrival) : Priority.CompareTo(other.Priority);
    }
}
