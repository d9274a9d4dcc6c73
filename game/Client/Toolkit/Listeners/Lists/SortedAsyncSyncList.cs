namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Holds no objects, but orders the identifiers that pass the filter. Those of equal keys stay as they came.
/// </summary>
public sealed class SortedAsyncSyncList<TIdentifier>(
    Func<TIdentifier, bool> filter,
    Func<TIdentifier, object> orderByKeySelector
) : IAsyncSyncList<TIdentifier>
{
    public int Count { get; private set; }
    public ICountListener? CountListener { get; set; }

    /// <summary>The identifiers of the last sync in their order. They stay after <see cref="Clear"/>.</summary>
    public List<TIdentifier> OrderedItems { get; private set; } = [];

    public IAsyncResult? Sync(IEnumerable<TIdentifier> identifiers)
    {
        OrderedItems = [.. identifiers.Where(filter).OrderBy(orderByKeySelector)];
        Count = OrderedItems.Count;
        CountListener?.CountChanged(Count);
        return null;
    }

    public void Clear()
    {
        Count = 0;
        CountListener?.CountChanged(0);
    }
}
