namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// What the synchronised lists share: one object for each identifier, in the order of arrival. A sync names the
/// identifiers to keep; the rest is handed back at its end, so a pool never gives an object out again within it.
/// </summary>
sealed class HeldObjects<TIdentifier, TOutput>(Action<TIdentifier, TOutput> returnObject)
    where TIdentifier : notnull
{
    readonly OrderedDictionary<TIdentifier, TOutput> objects = [];
    readonly HashSet<TIdentifier> kept = [];

    public int Count => objects.Count;
    public IReadOnlyList<TOutput> Values => objects.Values;

    public bool Contains(TIdentifier id) => objects.ContainsKey(id);

    public void Add(TIdentifier id, TOutput created) => objects.Add(id, created);

    public void BeginSync() => kept.Clear();

    /// <summary>Marks the identifier as one to keep. True if it has no object yet.</summary>
    public bool Keep(TIdentifier id) => kept.Add(id) && !Contains(id);

    public void EndSync()
    {
        for (var i = 0; i < objects.Count; )
        {
            var (id, held) = objects.GetAt(i);
            if (kept.Contains(id))
            {
                i++;
                continue;
            }

            // The object leaves the list before the callback. If that throws, the object still isn't handed back twice.
            objects.RemoveAt(i);
            returnObject(id, held);
        }
    }

    public void Sync(
        IEnumerable<TIdentifier> ids,
        Func<TIdentifier, bool>? filter,
        Func<TIdentifier, TOutput> createObject
    )
    {
        BeginSync();
        foreach (var id in ids)
        {
            if ((filter is null || filter(id)) && Keep(id))
                Add(id, createObject(id));
        }
        EndSync();
    }

    public void Clear()
    {
        BeginSync();
        EndSync();
    }
}
