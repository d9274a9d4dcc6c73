/*
 * Groups the slot views of the gear details: the matcher picks the slot entities, and the slot
 * event hands added or removed ones to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GearDetailsConsumableSlotsUI
    : UIEntityGroupStateView<GearDetailsConsumableSlotUI>,
        IGearDetailsSlotEventListener
{
    public void GearDetailsSlotAddedOrRemoved(ICollection<UIEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.GearDetailsSlot;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddGearDetailsSlotEventListener(this);
}
