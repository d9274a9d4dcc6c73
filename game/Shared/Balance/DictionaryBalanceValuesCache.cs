/*
 * Keeps balance documents in memory by template id, so that they needn't be read again. Cache
 * stores a document and notes its id separately if it lasts only until the date changes; Clear
 * with Date then drops just the noted ones.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>How long a document that was read is kept.</summary>
public enum Persistence
{
    Permanent = 0,
    None = 1,
    DayTime = 2,

    /// <summary>The document is kept until the game's date changes.</summary>
    Date = 3,
}

public interface IBalanceValuesCache
{
    bool TryGetBalanceValues<T>(TemplateId templateId, [NotNullWhen(true)] out T? balanceValues)
        where T : class;

    void Cache<T>(TemplateId templateId, T balanceValues, Persistence persistence)
        where T : class;

    void Clear(Persistence persistence);
    void Clear(IEnumerable<TemplateId> clearList);
    void Clear();
}

public sealed class DictionaryBalanceValuesCache : IBalanceValuesCache
{
    readonly Dictionary<TemplateId, object> documents = new(200);
    readonly HashSet<TemplateId> untilDateChange = [];

    public bool TryGetBalanceValues<T>(TemplateId templateId, [NotNullWhen(true)] out T? balanceValues)
        where T : class
    {
        // The key is the id alone, without the type. Asking for a stored document as an unrelated
        // type throws an InvalidCastException instead of counting as a miss.
        balanceValues = documents.TryGetValue(templateId, out var document) ? (T)document : null;
        return balanceValues is not null;
    }

    public void Cache<T>(TemplateId templateId, T balanceValues, Persistence persistence)
        where T : class
    {
        if (persistence == Persistence.None)
            return;

        documents[templateId] = balanceValues;
        if (persistence == Persistence.Date)
            untilDateChange.Add(templateId);
    }

    /// <summary>
    /// None empties the whole cache here, whereas in Cache it means that nothing is stored.
    /// Permanent and DayTime clear nothing.
    /// </summary>
    public void Clear(Persistence persistence)
    {
        if (persistence == Persistence.None)
            Clear();
        else if (persistence == Persistence.Date)
        {
            // The documents must go before the set is emptied, since the set is the list of what
            // to remove.
            Clear(untilDateChange);
            untilDateChange.Clear();
        }
    }

    public void Clear(IEnumerable<TemplateId> clearList)
    {
        foreach (var templateId in clearList)
            documents.Remove(templateId);
    }

    public void Clear()
    {
        documents.Clear();
        untilDateChange.Clear();
    }
}
