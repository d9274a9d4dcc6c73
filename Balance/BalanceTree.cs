namespace Balance;

/// <summary>All that is written: the documents, the records of a new account and the English texts.</summary>
public sealed class BalanceTree
{
    readonly SortedDictionary<string, IdData> documents = new(StringComparer.Ordinal);

    /// <summary>Sorted by id.</summary>
    public IEnumerable<IdData> Documents => documents.Values;

    public Account NewAccount { get; set; } = new(new(), new());

    public SortedDictionary<string, string> Texts { get; } = new(StringComparer.Ordinal);

    /// <summary>Enters a document. What it leaves unsaid becomes empty, because the rules read on without asking.</summary>
    public TemplateId Add(TemplateId id, IdData document)
    {
        if (!documents.TryAdd(id.value, document))
            throw new InvalidOperationException($"{id} is declared twice.");

        document.id = id.value;
        if (document is VersionedData { version: 0 } versioned)
            versioned.version = 1;
        Blanks.Fill(document);
        return id;
    }

    public bool Remove(TemplateId id) => documents.Remove(id.value);

    public IdData? Find(TemplateId id) => documents.GetValueOrDefault(id.value ?? "");

    public T Get<T>(TemplateId id)
        where T : IdData => Find(id) as T ?? throw new KeyNotFoundException($"{id} is no {typeof(T).Name}.");

    public IEnumerable<T> All<T>()
        where T : IdData => Documents.OfType<T>();

    public BuildingBalanceValues Building(TemplateId id) => Get<BuildingBalanceData>(id).balanceValues;

    public MiscBalanceValues Misc => Get<MiscBalanceValues>(FixedIds.Misc);
}
