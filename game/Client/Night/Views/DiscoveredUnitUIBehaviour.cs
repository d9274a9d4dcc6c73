using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Announces a kind of enemy that the player meets for the first time.</summary>
public sealed class DiscoveredUnitUIBehaviour : UIListenerBaseBehaviour, IDiscoveredUnitGroupEventListener
{
    const float SecondsShown = 5;

    /// <summary>
    /// Leads from a variant of an enemy to the kind that it counts as. One that is missing counts as itself.
    /// </summary>
    public StringDictionary? unitMappingDictionary;
    public StringViews discoveredUnitViews = new();
    public BoolViews discoveredUnitWithMappingViews = new();

    Tween? hiding;

    public void DiscoveredUnitAdded(StatisticsEntityId entityId, DiscoveredUnitComponent component)
    {
        var kind =
            unitMappingDictionary is { } kinds && kinds.TryGetObject(component.Value.value, out var mapped)
                ? mapped!
                : component.Value.value;
        discoveredUnitWithMappingViews.Value = Core.TryGetEntityWithKnownUnitToPlayer(new(kind)) is null;
        if (!discoveredUnitWithMappingViews.Value)
            return;

        discoveredUnitViews.Value = Path.GetFileNameWithoutExtension(kind);

        // The fight may stand still for a lesson on this very enemy, who must not stay behind the card.
        hiding?.Kill();
        hiding = Tween.Delay(SecondsShown, () => discoveredUnitWithMappingViews.Value = false).SetUnscaled();
    }

    public void DiscoveredUnitRemoved(StatisticsEntityId entityId, DiscoveredUnitComponent component) { }

    protected override void BeforeInitialize() => discoveredUnitViews.Clear();

    protected override void OnDisable()
    {
        base.OnDisable();
        hiding?.Kill();
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddDiscoveredUnitGroupEventListener(this);
}
