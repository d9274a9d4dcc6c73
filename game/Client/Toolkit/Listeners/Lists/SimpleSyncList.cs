/*
 * Keeps one object per accepted identifier: a sync creates the missing ones, hands back those no
 * longer named, and then reports the count.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface ICountListener
{
    void CountChanged(int value);
}

/// <summary>One object for each identifier that passes the filter.</summary>
public sealed class SimpleSyncList<TIdentifier, TOutput>(
    Func<TIdentifier, TOutput> createObject,
    Action<TOutput> returnObject,
    Func<TIdentifier, bool>? filter = null
) : ISyncList<TIdentifier>, IAsyncSyncList<TIdentifier>
    where TIdentifier : notnull
{
    readonly HeldObjects<TIdentifier, TOutput> objects = new((_, held) => returnObject(held));

    public int Count => objects.Count;
    public ICountListener? CountListener { get; set; }

    public IReadOnlyList<TOutput> GetList() => objects.Values;

    public void Sync(IEnumerable<TIdentifier> identifiers)
    {
        objects.Sync(identifiers, filter, createObject);
        CountListener?.CountChanged(Count);
    }

    /// <summary>
    /// The objects are already made when Sync returns, so there is nothing left to wait for.
    /// </summary>
    IAsyncResult IAsyncSyncList<TIdentifier>.Sync(IEnumerable<TIdentifier> identifiers)
    {
        Sync(identifiers);
        return EmptyResult.Instance;
    }

    /// <summary>
    /// Goes through Sync instead of objects.Clear, so that the count listener hears 0 too.
    /// </summary>
    public void Clear() => Sync([]);
}
