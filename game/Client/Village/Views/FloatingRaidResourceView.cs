/*
 * Puts up floating markers for UI entities that gain a FloatingRaidResource component, taken from
 * a ring of 42 prepared ones.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FloatingRaidResourceView()
    : FloatingMarkersView<FloatingRaidResourceEntityEventView>(prepared: 42),
        IFloatingRaidResourceGroupEventListener
{
    public void FloatingRaidResourceAdded(UIEntityId entityId, FloatingRaidResourceComponent component) =>
        ComponentAdded(entityId);

    /// <summary>
    /// Nothing to do here: the marker fades by its own age, not by how long the component stays.
    /// </summary>
    public void FloatingRaidResourceRemoved(UIEntityId entityId, FloatingRaidResourceComponent component) { }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.FloatingRaidResource;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceFloatingRaidResourceGroupEventListener(this);

    protected override bool Filter(UIEntity entity) => entity.HasFloatingRaidResource;
}
