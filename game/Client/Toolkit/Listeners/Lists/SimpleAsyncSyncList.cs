namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A list that a group view keeps in step with the ids of its group.</summary>
public interface IAsyncSyncList<in TIdentifier>
{
    int Count { get; }
    ICountListener? CountListener { get; set; }

    void Clear();

    /// <summary>
    /// Brings the list in step with the identifiers. Returns null if all is ready, otherwise a result that is done once
    /// every held object is.
    /// </summary>
    IAsyncResult? Sync(IEnumerable<TIdentifier> identifiers);
}

/// <summary>One loading or loaded child for each identifier that passes the filter.</summary>
/// <param name="waitFor">The executor's wait for several results.</param>
public sealed class SimpleAsyncSyncList<TIdentifier, TOutput>(
    Func<TIdentifier, TOutput> createObject,
    Action<TIdentifier, TOutput> returnObject,
    Func<TIdentifier, bool> filter,
    Func<IAsyncResult[], IAsyncResult> waitFor
) : IAsyncSyncList<TIdentifier>
    where TIdentifier : notnull
    where TOutput : class, IAsyncResult
{
    readonly HeldObjects<TIdentifier, TOutput> objects = new(returnObject);

    public int Count => objects.Count;
    public ICountListener? CountListener { get; set; }

    public IReadOnlyList<TOutput> GetList() => objects.Values;

    public IAsyncResult? Sync(IEnumerable<TIdentifier> identifiers)
    {
        if (!identifiers.Any())
        {
            Clear();
            return EmptyResult.Instance;
        }

        objects.Sync(identifiers, filter, createObject);
        CountListener?.CountChanged(Count);
        return Count == 0 ? null : waitFor([.. objects.Values]);
    }

    public void Clear()
    {
        objects.Clear();
        CountListener?.CountChanged(0);
    }
}

/// <summary>Holds no objects, but counts all identifiers.</summary>
public sealed class EmptyAsyncSyncList<TIdentifier> : IAsyncSyncList<TIdentifier>
{
    public int Count { get; private set; }
    public ICountListener? CountListener { get; set; }

    public IAsyncResult? Sync(IEnumerable<TIdentifier> identifiers)
    {
        Count = identifiers.Count();
        CountListener?.CountChanged(Count);
        return null;
    }

    public void Clear() => Count = 0;
}
