namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Takes the drags and clicks for a view that has another base. The view sets itself as the target.
/// </summary>
public sealed class DragDropClickEventHandler : DragDropClickBase
{
    public IAllDragDropClickEvents? target;

    public override void HandleBeginDrag(PointerEventData eventData) => target?.HandleBeginDrag(eventData);

    public override void HandleDrag(PointerEventData eventData) => target?.HandleDrag(eventData);

    public override void HandleEndDrag(PointerEventData eventData) => target?.HandleEndDrag(eventData);

    public override void HandlePointerClick(PointerEventData eventData) => target?.HandlePointerClick(eventData);

    public override void HandleDrop(PointerEventData eventData) => target?.HandleDrop(eventData);
}
