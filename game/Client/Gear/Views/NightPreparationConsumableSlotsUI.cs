/*
 * Ties a group of night preparation slot views to their UI entities. GetMatcher names the
 * entities, and the listener passes the ids of added or removed ones to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightPreparationConsumableSlotsUI
    : UIEntityGroupStateView<NightPreparationConsumableSlotUI>,
        INightPreparationConsumableSlotEventListener
{
    public void NightPreparationConsumableSlotAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.NightPreparationConsumableSlot;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddNightPreparationConsumableSlotEventListener(this);
}
