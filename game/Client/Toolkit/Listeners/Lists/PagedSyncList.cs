namespace Wrenfield.Dunmarrow.Diorama;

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
