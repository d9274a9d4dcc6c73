namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps a view's content in step with a changing collection. Its callbacks must not call back into it.</summary>
public interface ISyncList<in TIdentifier>
{
    int Count { get; }
    void Clear();
    void Sync(IEnumerable<TIdentifier> identifiers);
}

public interface ICountListener
{
    void CountChanged(int value);
}

/// <summary>One object for each input. An object is not told of later inputs with its identifier.</summary>
public sealed class SyncList<TIdentifier, TInput, TOutput>(
    Func<TInput, TIdentifier> getIdentifier,
    Func<TIdentifier, TInput, TOutput> createObject,
    Action<TOutput> returnObject
)
    where TIdentifier : notnull
{
    readonly HeldObjects<TIdentifier, TOutput> objects = new((_, held) => returnObject(held));

    public IReadOnlyList<TOutput> GetList() => objects.Values;

    public void Sync(IEnumerable<TInput> inputs)
    {
        objects.BeginSync();
        foreach (var input in inputs)
        {
            var id = getIdentifier(input);
            if (objects.Keep(id))
                objects.Add(id, createObject(id, input));
        }
        objects.EndSync();
    }

    public void Clear() => objects.Clear();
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

    IAsyncResult IAsyncSyncList<TIdentifier>.Sync(IEnumerable<TIdentifier> identifiers)
    {
        Sync(identifiers);
        return EmptyResult.Instance;
    }

    public void Clear() => Sync([]);
}

/// <summary>Remembers the latest inputs and makes their objects a page at a time.</summary>
/// <param name="createObject">Also gets the object made just before it in the same page, if any.</param>
public sealed class PagedSyncList<TIdentifier, TInput, TOutput>(
    Func<TInput, TIdentifier> getIdentifier,
    Func<TOutput?, TIdentifier, TInput, TOutput> createObject,
    Action<TOutput> returnObject
)
    where TIdentifier : notnull
{
    readonly HeldObjects<TIdentifier, TOutput> objects = new((_, held) => returnObject(held));
    readonly List<(TIdentifier Id, TInput Input)> latest = [];
    int cursor;

    /// <summary>
    /// Raised when a page runs into the end of the inputs. A page that ends exactly there doesn't raise it.
    /// </summary>
    public event Action? OnEndOfList;

    public IReadOnlyList<TOutput> GetList() => objects.Values;

    /// <summary>
    /// Hands back the objects whose inputs are gone, and starts the pages anew. It makes no objects.
    /// </summary>
    public void Sync(IEnumerable<TInput> inputs)
    {
        latest.Clear();
        cursor = 0;
        objects.BeginSync();
        foreach (var input in inputs)
        {
            var id = getIdentifier(input);
            objects.Keep(id);
            latest.Add((id, input));
        }
        objects.EndSync();
    }

    /// <summary>Moves on by that many inputs and returns the objects it had to make; null at the end.</summary>
    public List<TOutput>? FetchItems(int count)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        var left = latest.Count - cursor;
        if (left == 0)
            return null;

        List<TOutput> created = [];
        for (var end = cursor + Math.Min(count, left); cursor < end; cursor++)
        {
            var (id, input) = latest[cursor];
            if (objects.Contains(id))
                continue;

            created.Add(createObject(created.LastOrDefault(), id, input));
            objects.Add(id, created[^1]);
        }
        if (count > left)
            OnEndOfList?.Invoke();
        return created;
    }

    public void Clear() => Sync([]);
}
