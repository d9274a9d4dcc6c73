namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Where balance documents come from. A source keeps nothing; the provider does.</summary>
public interface IGenericBalanceValuesProvider
{
    /// <summary>Null when there is no such document.</summary>
    T? Get<T>(TemplateId templateId)
        where T : IdData;

    /// <summary>The asset paths of all documents: <c>Assets/json/misc/Misc.json</c>.</summary>
    string[] GetAllIds();
}

/// <summary>Documents made in code. What isn't here is asked of the fallback, so a test can change one of the real set.</summary>
public sealed class MemoryBalanceSource : IGenericBalanceValuesProvider
{
    readonly Dictionary<TemplateId, IdData> documents = [];
    readonly IGenericBalanceValuesProvider? fallback;

    public MemoryBalanceSource(IEnumerable<IdData>? documents = null, IGenericBalanceValuesProvider? fallback = null)
    {
        this.fallback = fallback;
        foreach (var document in documents ?? [])
            Add(document);
    }

    /// <summary>Replaces a document with the same id.</summary>
    public void Add(IdData document) => documents[new(document.id)] = document;

    public T? Get<T>(TemplateId templateId)
        where T : IdData =>
        documents.TryGetValue(templateId, out var document) ? (T)document : fallback?.Get<T>(templateId);

    public string[] GetAllIds() =>
        [
            .. documents
                .Keys.Select(BalanceFolder.AssetPathOf)
                .Union(fallback?.GetAllIds() ?? [])
                .Order(StringComparer.Ordinal),
        ];
}
