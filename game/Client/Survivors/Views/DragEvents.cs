/*
 * Copies each pointer event of a drag straight into bindable view values, without any state or
 * filtering of its own; the values of the last drag stay until the next one overwrites them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands the pointer's positions during a drag to views.</summary>
public sealed class DragEvents : DioramaBehaviour, IPointerBeginDrag, IPointerDrag, IPointerEndDrag
{
    public Vector2Views beginDragPositionViews = new();
    public Vector2Views dragDeltaViews = new();
    public Vector2Views dragPositionViews = new();
    public Vector2Views endDragPositionDragViews = new();

    public void OnBeginDrag(PointerEventData pointer) => beginDragPositionViews.Value = pointer.Position;

    /// <summary>
    /// The position is assigned before the delta.
    /// </summary>
    public void OnDrag(PointerEventData pointer) =>
        (dragPositionViews.Value, dragDeltaViews.Value) = (pointer.Position, pointer.Delta);

    public void OnEndDrag(PointerEventData pointer) => endDragPositionDragViews.Value = pointer.Position;
}
