/*
 * Recounts the matching identifiers on each sync and reports the number to the listener first and
 * then to the callback, even if it is unchanged.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Holds no objects, but counts the identifiers that pass the filter.</summary>
public sealed class CountAsyncSyncList<TIdentifier>(Func<TIdentifier, bool> filter, Action<int>? onCountChanged)
    : IAsyncSyncList<TIdentifier>
{
    public int Count { get; private set; }
    public ICountListener? CountListener { get; set; }

    public IAsyncResult? Sync(IEnumerable<TIdentifier> identifiers)
    {
        Count = identifiers.Count(filter);
        CountListener?.CountChanged(Count);
        onCountChanged?.Invoke(Count);
        return null;
    }

    /// <summary>
    /// Syncing with nothing makes both hear 0.
    /// </summary>
    public void Clear() => Sync([]);
}
