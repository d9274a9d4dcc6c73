/*
 * Swaps the id of a balance document for another before it is read. The provider wraps a source
 * and sends each requested id through the converter, which holds one table for the segment and one
 * for events. Because the id is converted on every Get, a change to the tables counts from the
 * next read.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ITemplateIdConverter
{
    /// <summary>Returns the document to read in place of the one asked for.</summary>
    TemplateId Convert(TemplateId value);
}

/// <summary>
/// Replaces balance documents for the player's segment of a campaign and for running events. The segment wins, and a
/// replacement is not replaced again.
/// </summary>
public sealed class ConfigurableTemplateIdConverter : ITemplateIdConverter, ITemplateIdOverrider
{
    Dictionary<TemplateId, TemplateId>? segmentOverrides;
    Dictionary<TemplateId, TemplateId>? eventOverrides;

    /// <summary>
    /// With A to B in the segment table and B to C in the event table, A gives B and B gives C. An
    /// id in neither table comes back unchanged.
    /// </summary>
    public TemplateId Convert(TemplateId value)
    {
        if (segmentOverrides is not null && segmentOverrides.TryGetValue(value, out var replacement))
            return replacement;

        return eventOverrides?.GetValueOrDefault(value, value) ?? value;
    }

    public void SetSegmentTemplateIdOverrides(Dictionary<TemplateId, TemplateId> templateIdOverrides) =>
        segmentOverrides = templateIdOverrides;

    public void RemoveSegmentTemplateIdOverrides() => segmentOverrides = null;

    /// <summary>
    /// Keeps the given dictionary itself, so later additions and removals here write into the
    /// caller's object.
    /// </summary>
    public void SetEventTemplateIdOverrides(Dictionary<TemplateId, TemplateId> templateIdOverrides) =>
        eventOverrides = templateIdOverrides;

    public void RemoveEventTemplateIdOverrides() => eventOverrides = null;

    /// <summary>
    /// Takes the id that is asked for, which is the key, and not the id of its replacement.
    /// </summary>
    public void RemoveEventTemplateIdOverride(TemplateId overrideTemplateId) =>
        eventOverrides?.Remove(overrideTemplateId);

    /// <summary>
    /// An entry already present wins: adding A to C after A to B leaves A at B.
    /// </summary>
    public void AddEventTemplateIdOverrides(Dictionary<TemplateId, TemplateId> templateIdOverrides)
    {
        if (eventOverrides is null)
            eventOverrides = templateIdOverrides;
        else
            foreach (var (templateId, replacement) in templateIdOverrides)
                eventOverrides.TryAdd(templateId, replacement);
    }
}

public sealed class TemplateIdOverrideGenericBalanceValuesProvider(
    IGenericBalanceValuesProvider source,
    ITemplateIdConverter converter
) : IGenericBalanceValuesProvider, IDisposable
{
    public T? Get<T>(TemplateId templateId)
        where T : IdData => source.Get<T>(converter.Convert(templateId));

    /// <summary>
    /// Lists the source's own ids, with no replacement applied.
    /// </summary>
    public string[] GetAllIds() => source.GetAllIds();

    public void Dispose() => (source as IDisposable)?.Dispose();
}
