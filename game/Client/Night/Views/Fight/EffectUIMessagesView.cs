/*
 * Lets a pooled indicator rise for each effect message that is added, showing the effect's id at
 * the message's position, while the base class handles the listener and the pool.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class EffectUIMessagesView()
    : IndicatorsViewBase("SkillIndicator_View"),
        IEffectCreatesUIMessageGroupEventListener
{
    public void EffectCreatesUIMessageAdded(CoreEntityId entityId, EffectCreatesUIMessageComponent component)
    {
        // Both values are read now, since Spawn runs its callback once the pool delivers, perhaps
        // after the component has changed.
        var (effectId, position) = (component.EffectId, component.Position);
        Spawn<EffectUIMessageView>(view => view.InitializeListener(effectId, position));
    }

    public void EffectCreatesUIMessageRemoved(CoreEntityId entityId, EffectCreatesUIMessageComponent component) { }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddEffectCreatesUIMessageGroupEventListener(this);
}
