namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Keeps in memory what was loaded from one table. What a transaction opens here is saved with it; when the transaction
/// fails, that alone is loaded afresh.
/// </summary>
sealed class OpenDocuments<TId, T>
    where TId : notnull
    where T : class
{
    const int MaxLoaded = 1000;

    readonly Dictionary<TId, T> loaded = [];
    readonly Dictionary<TId, T> open = [];
    readonly Func<TId, T?> read;

    public OpenDocuments(Database database, Func<TId, T?> read, Action<TId, T> save)
    {
        this.read = read;
        database.Saving += () =>
        {
            foreach (var (id, document) in open)
                save(id, document);
        };
        database.Ended += isKept =>
        {
            if (!isKept)
                foreach (var id in open.Keys)
                    loaded.Remove(id);
            open.Clear();
        };
        database.ChangedByOthers += loaded.Clear;
    }

    /// <summary>A document to change until the transaction ends; null when there is none of that id.</summary>
    public T? Open(TId id)
    {
        if (open.TryGetValue(id, out var document))
            return document;

        if (!loaded.TryGetValue(id, out document))
        {
            document = read(id);
            if (document is null)
                return null;
            if (loaded.Count >= MaxLoaded)
                loaded.Clear();
            loaded[id] = document;
        }
        return open[id] = document;
    }

    /// <summary>Forgets a document that is deleted in this transaction.</summary>
    public void Forget(TId id)
    {
        open.Remove(id);
        loaded.Remove(id);
    }
}
