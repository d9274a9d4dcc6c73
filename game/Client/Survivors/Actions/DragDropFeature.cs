/*
 * Moves items between slots by drag or by tap. A drag flags its item and empties the slot it came
 * from; a drop on a slot places the item through Slots.Put and clears the flag, so that a later
 * DropAction for the same item finds nothing to do. A tap selects an item, and a tap on a slot
 * then places it there. Both ways end in Put, which refuses whatever is locked.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(ConsumableDragActionFeature),
    typeof(SurvivorDragActionFeature),
    typeof(DropOnAssignableActionSystem),
    typeof(DropActionSystem),
    typeof(DropByClickActionSystem),
    typeof(BeginDragActionSystem),
    typeof(SelectDragDroppableInfoAction)
)]
public sealed partial class DragDropFeature : Feature;

sealed class DropOnAssignableActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.DropOnAssignableAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var dragged = ui.TryGetEntityWithId(action.DropOnAssignableAction.DraggedEntityId);
        var item = ui.ItemBehind(dragged);
        if (dragged is { IsBeingDragged: true })
            ui.Put(item, ui.TryGetEntityWithId(action.DropOnAssignableAction.DroppedOnAssignableId));
        // The dragged entity may stand in for another item, so both flags are cleared, even when
        // Put refused the move.
        item?.IsBeingDragged = false;
        dragged?.IsBeingDragged = false;
    }
}

sealed class DropActionSystem(ActionContext actions, UIContext ui) : ActionSystem(actions, ActionMatcher.DropAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.TryGetEntityWithId(action.DropAction.DraggedEntityId) is not { IsBeingDragged: true } item)
            return;

        item.IsBeingDragged = false;

        // The slot gets the same value again, so that its views hear of the drop.
        ui.TryGetEntityWithAssignedValue(item.id)?.ReplaceAssignedValue(item.id);
    }
}

sealed class DropByClickActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.DropByClickAction)
{
    readonly IGroup<UIEntity> selectedSlots = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.AssignableElement, UIMatcher.Selectable, UIMatcher.Selected)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var selected = ui.TryGetEntityWithId(action.DropByClickAction.SelectedEntityId);
        var slot = ui.TryGetEntityWithId(action.DropByClickAction.DroppedByClickOnAssignableId);
        if (MayBePlaced(selected))
            Place(ui.ItemBehind(selected), slot);

        foreach (var other in selectedSlots)
        {
            other.IsSelected = false;
            // Place tests IsSelectable, so this reset has to come after it. A slot left empty can
            // no longer be selected.
            other.IsSelectable = other.HasAssignedValue;
        }
        // The loop has just deselected the tapped slot if it was in the group, so it gets its mark
        // here, provided that it holds something.
        if (slot is { IsLocked: false })
            slot.IsSelected = slot.IsSelectable = slot.HasAssignedValue;
    }

    /// <summary>
    /// A filled slot is judged by the item it holds, and an item of the details screen by its own
    /// state. Anything else may pass, null included, which lets a tap without a selection empty a
    /// slot.
    /// </summary>
    bool MayBePlaced(UIEntity? selected) =>
        selected switch
        {
            { HasAssignedValue: true } => ui.TryGetEntityWithId(selected.AssignedValue.UIEntityId)
                is { IsAssignable: true },
            { IsSurvivorDetailsItem: true } => selected.HasDragDroppableMetaInfo && selected.IsAssignable,
            _ => true,
        };

    void Place(UIEntity? item, UIEntity? slot)
    {
        if (item is { IsDragDroppableInfo: true })
            item.IsSelected = false;
        // Without an item it is the tapped slot that gets emptied, and Put then returns at once
        // because the item is null.
        if ((item ?? slot) is { HasAssignedValue: true, IsLocked: false, IsSelectable: false } emptied)
            emptied.RemoveAssignedValue();
        ui.Put(item, slot);
    }
}

sealed class BeginDragActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.BeginDragAction)
{
    readonly IGroup<UIEntity> selectedItems = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.DragDroppableInfo, UIMatcher.Selected)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        foreach (var other in selectedItems)
            other.IsSelected = false;
        if (ui.TryGetEntityWithId(action.BeginDragAction.UIEntityId) is not { } item)
            return;

        if (item is { IsDragDroppableInfo: true, IsLocked: false })
            item.IsBeingDragged = true;
        // The old slot lets go now, unless it is locked, so a later Put of this item finds no
        // holder and just fills its target.
        if (ui.TryGetEntityWithAssignedValue(item.id) is { IsLocked: false } holder)
            holder.RemoveAssignedValue();
    }
}

sealed class SelectDragDroppableInfoAction(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectDragDroppableInfoAction)
{
    readonly IGroup<UIEntity> selected = ui.GetGroup(UIMatcher.Selected);

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The group takes in slots as well as items, and it is cleared before the lookup, so an
        // unknown id leaves nothing selected.
        foreach (var other in selected)
            other.IsSelected = false;
        if (
            ui.TryGetEntityWithId(action.SelectDragDroppableInfoAction.DragDroppableInfoEntityId) is
            { IsDragDroppableInfo: true } item
        )
            item.IsSelected = true;
    }
}
