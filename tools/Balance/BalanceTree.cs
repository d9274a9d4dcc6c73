namespace Balance;

/// <summary>All that is written: the documents, the records of a new account and the texts.</summary>
public sealed class BalanceTree
{
    SortedDictionary<string, IdData> documents = new(StringComparer.Ordinal);

    /// <summary>All documents, sorted by id.</summary>
    public IEnumerable<IdData> Documents => documents.Values;

    /// <summary>The documents as the game's rules read them. Ask for it once they are all there.</summary>
    public IBalanceValuesProvider Provider => field ??= new BalanceValuesProvider(new MemoryBalanceSource(Documents));

    public Account NewAccount { get; set; } = new(new(), new());

    public SortedDictionary<string, Phrase> Texts { get; private init; } = new(StringComparer.Ordinal);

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

    /// <summary>A tree with its own lists, account and texts. The documents themselves are shared.</summary>
    public BalanceTree Copy() =>
        new()
        {
            documents = new(documents, StringComparer.Ordinal),
            NewAccount = NewAccount.Copy(),
            Texts = new(Texts, StringComparer.Ordinal),
        };

    public bool Remove(TemplateId id) => documents.Remove(id.value);

    public IdData? Find(TemplateId id) => documents.GetValueOrDefault(id.value ?? "");

    public T Get<T>(TemplateId id)
        where T : IdData => Find(id) as T ?? throw new KeyNotFoundException($"{id} is no {typeof(T).Name}.");

    public IEnumerable<T> All<T>()
        where T : IdData => Documents.OfType<T>();

    public BuildingBalanceValues Building(TemplateId id) => Get<BuildingBalanceData>(id).balanceValues;

    public MiscBalanceValues Misc => Get<MiscBalanceValues>(FixedIds.Misc);
}
