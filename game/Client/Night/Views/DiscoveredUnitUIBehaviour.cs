using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Announces a kind of enemy that the player meets for the first time.</summary>
public sealed class DiscoveredUnitUIBehaviour : UIListenerBaseBehaviour, IDiscoveredUnitGroupEventListener
{
    /// <summary>
    /// Leads from a variant of an enemy to the kind that it counts as. One that is missing counts as itself.
    /// </summary>
    public StringDictionary? unitMappingDictionary;
    public StringViews discoveredUnitViews = new();
    public BoolViews discoveredUnitWithMappingViews = new();

    public void DiscoveredUnitAdded(StatisticsEntityId entityId, DiscoveredUnitComponent component)
    {
        var kind =
            unitMappingDictionary is { } kinds && kinds.TryGetObject(component.Value.value, out var mapped)
                ? mapped!
                : component.Value.value;
        discoveredUnitWithMappingViews.Value = Core.TryGetEntityWithKnownUnitToPlayer(new(kind)) is null;
        if (discoveredUnitWithMappingViews.Value)
            discoveredUnitViews.Value = Path.GetFileNameWithoutExtension(kind);
    }

    public void DiscoveredUnitRemoved(StatisticsEntityId entityId, DiscoveredUnitComponent component) { }

    protected override void BeforeInitialize() => discoveredUnitViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddDiscoveredUnitGroupEventListener(this);
}
