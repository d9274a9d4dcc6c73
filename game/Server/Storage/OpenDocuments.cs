namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Keeps in memory what was loaded from one table. What a piece of work opens here is saved with it; when the work fails,
/// that alone is loaded afresh.
/// </summary>
sealed class OpenDocuments<TId, T>
    where TId : notnull
    where T : class
{
    /// <summary>A player whose account and village have been read takes about so much.</summary>
    const int BytesOfOne = 130_000;

    // Half of the machine's memory, or of what the process may have of it, is left to everything else.
    static readonly int Capacity = (int)
        Math.Clamp(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 2 / BytesOfOne, 1000, int.MaxValue);

    readonly RecentlyUsed<TId, T> loaded = new(Capacity);
    readonly Dictionary<TId, T> open = [];
    readonly Func<TId, T?> read;

    public OpenDocuments(Database database, Func<TId, T?> read, Action<TId, T> save, bool staysInMemory = true)
    {
        this.read = read;
        database.Saving += () =>
        {
            foreach (var (id, document) in open)
                save(id, document);
        };
        database.Ended += isKept =>
        {
            if (!isKept || !staysInMemory)
                foreach (var id in open.Keys)
                    loaded.Remove(id);
            open.Clear();
        };
        database.Outdated += loaded.Clear;
    }

    /// <summary>A document to change until the work ends; null when there is none of that id.</summary>
    public T? Open(TId id)
    {
        if (!open.TryGetValue(id, out var document) && (document = Look(id)) is not null)
            open[id] = document;
        return document;
    }

    /// <summary>A document of which nothing may be changed; null when there is none of that id.</summary>
    public T? Look(TId id)
    {
        // A document that is open must be the only copy, even if it has been dropped from those that are kept in
        // memory.
        if (open.TryGetValue(id, out var document) || loaded.TryGet(id, out document))
            return document;

        document = read(id);
        if (document is not null)
            loaded.Set(id, document);
        return document;
    }

    /// <summary>Forgets a document that is deleted by this work.</summary>
    public void Forget(TId id)
    {
        open.Remove(id);
        loaded.Remove(id);
    }
}
