/*
 * Puts up floating markers for UI entities that gain a FloatingText component, taken from a ring
 * of 20 prepared ones.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FloatingTextView()
    : FloatingMarkersView<FloatingTextEntityStateView>(prepared: 20),
        IFloatingTextGroupEventListener
{
    public void FloatingTextAdded(UIEntityId entityId, FloatingTextComponent component) => ComponentAdded(entityId);

    /// <summary>
    /// Left empty because the marker's fade depends on its own age and not on the component.
    /// </summary>
    public void FloatingTextRemoved(UIEntityId entityId, FloatingTextComponent component) { }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.FloatingText;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceFloatingTextGroupEventListener(this);

    protected override bool Filter(UIEntity entity) => entity.HasFloatingText;
}
