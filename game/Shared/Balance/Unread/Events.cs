/*
 * Describes an event by its start and end in seconds, a repeat interval, a switch and template ids
 * under string keys.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Events stand in <see cref="LimitedEventsSetupBalanceData"/>.</summary>
public partial class EventBalanceData : VersionedData<EventBalanceValues>;

public partial class EventBalanceValues
{
    public SerializableDictionary<string, TemplateId> templateOverrides;
    public int startDateUtcSeconds;
    public int endDateUtcSeconds;
    public int repeatInSeconds;
    public bool disabled;
}
