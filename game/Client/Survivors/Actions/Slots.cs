namespace Wrenfield.Dunmarrow.Diorama.Actions;

// Items of the interface go into slots, by dragging or by tapping one and then the other.
static class Slots
{
    /// <summary>Returns the item that really moves when this one is dropped.</summary>
    public static UIEntity? ItemBehind(this UIContext ui, UIEntity? item) =>
        item is { HasOtherDragDroppableTarget: true }
            ? ui.TryGetEntityWithId(item.OtherDragDroppableTarget.Target)
            : item;

    /// <summary>Puts an item into a slot. What the slot held goes to where the item came from.</summary>
    public static void Put(this UIContext ui, UIEntity? item, UIEntity? slot)
    {
        if (item is not { IsLocked: false } || slot is not { IsLocked: false })
            return;

        if (ui.TryGetEntityWithAssignedValue(item.id) is { } holder && holder != slot)
        {
            if (slot.HasAssignedValue)
            {
                var displaced = slot.AssignedValue.UIEntityId;
                slot.RemoveAssignedValue();
                holder.ReplaceAssignedValue(displaced);
            }
            else
            {
                holder.RemoveAssignedValue();
            }
        }
        slot.ReplaceAssignedValue(item.id);
    }
}
