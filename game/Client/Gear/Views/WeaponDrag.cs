using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lifts a weapon out of the bar. A drag along the bar scrolls it.</summary>
public sealed class WeaponDrag : InterfaceElement, IPointerBeginDrag, IPointerDrag
{
    public SurvivorDetailsWeaponBarItemUI? item;

    public void OnBeginDrag(PointerEventData pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (item is null || item.MetaTargetId.IsEmpty() || Math.Abs(way.X) > Math.Abs(way.Y))
        {
            if (GetInParents<ScrollRect>() is not { } bar)
                return;
            bar.OnBeginDrag(pointer);
            pointer.Dragged = bar.SceneObject;
            return;
        }

        // Dragging a weapon also selects it, as a click does, so that the panel beside the bar compares it.
        item.OnClick();
        DragLayer.TakeOver<DraggedWeaponUI>(pointer, item.draggedWeaponMould).SetUp(item.MetaTargetId, Dropped);
        item.isBeingDraggedViews.Value = true;
        item.beginDragViews.Trigger();
        NewAction().IsSurvivorDetailsWeaponBarBeginDragAction = true;
    }

    public void OnDrag(PointerEventData pointer) { }

    void Dropped()
    {
        item?.isBeingDraggedViews.Clear();
        item?.isDroppedViews.Trigger();
        NewAction().IsSurvivorDetailsWeaponBarEndDragAction = true;
    }
}
