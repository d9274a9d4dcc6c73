/*
 * Passes a change of the from-to animation on to the base view only if the UI entity also has
 * NightProgressAnimation; a removal goes through unchecked, as the entity may have lost that
 * component by then.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightWonProgressAnimationView : AnyEntityStateViewBase<UIEntityId>, IFromToAnimateAnyStateListener
{
    public void FromToAnimateChanged(UIEntityId entityId, ButtonEntityId newFrom, ButtonEntityId newTo)
    {
        if (DioramaContexts.SharedInstance.UI.TryGetEntityWithId(entityId) is { HasNightProgressAnimation: true })
            ComponentChanged(entityId);
    }

    public void FromToAnimateRemoved(UIEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceFromToAnimateAnyStateListener(this);
}
