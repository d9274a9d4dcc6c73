/*
 * Follows start and end animations on any interface entity, but passes on only those that carry
 * collectable resource info.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes a view for each reward that is on its way to a counter.</summary>
public sealed class CollectableUIView : AnyEntityStateViewBase<UIEntityId>, IFromToAnimateAnyStateListener
{
    public void FromToAnimateChanged(UIEntityId entityId, ButtonEntityId newFrom, ButtonEntityId newTo)
    {
        if (UI.TryGetEntityWithId(entityId) is { HasCollectableResourceInfo: true })
            ComponentChanged(entityId);
    }

    /// <summary>
    /// Removal isn't filtered, as the entity may have lost its resource info or be gone by then.
    /// </summary>
    public void FromToAnimateRemoved(UIEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddFromToAnimateAnyStateListener(this);
}
