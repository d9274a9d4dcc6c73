/*
 * Shows the consumable slot that its UI entity points to, and turns clicks and drops on it into
 * actions. The listener feeds ShowSlot of the base class, with the empty id when the slot is
 * removed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GearDetailsConsumableSlotUI : ConsumableSlotUIBase, IGearDetailsActiveSlotStateListener
{
    public TriggerViews draggedConsumableDroppedViews = new();

    public void OnClick() => NewAction().AddMoveSelectedConsumableInSlotAction(ActiveSlotEntityId);

    public void OnDrop(PointerEventData eventData)
    {
        // A drop is ignored when nothing is dragged, when the dragged object is no consumable
        // copy, or when this slot is not active.
        if (eventData.Dragged?.Get<GearDetailsDraggedConsumableUI>() is not { } dragged || !isActiveSlotViews.Value)
            return;
        // This only asks for the move; the slot shown is not changed here.
        NewAction().AddMoveConsumableInSlotAction(dragged.ConsumableEntityId, ActiveSlotEntityId);
        draggedConsumableDroppedViews.Trigger();
    }

    public void GearDetailsActiveSlotChanged(CoreEntityId newCoreEntityId) => ShowSlot(newCoreEntityId);

    public void GearDetailsActiveSlotRemoved() => ShowSlot(CoreEntityId.Empty);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener) =>
        listener.AddGearDetailsActiveSlotStateListener(identifier, this);
}
