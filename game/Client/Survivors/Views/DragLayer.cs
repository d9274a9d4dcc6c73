namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Where dragged pictures live: above all menus.</summary>
static class DragLayer
{
    public static T Create<T>(Template? template)
        where T : DioramaBehaviour
    {
        var overlayCanvas = OverlayUICanvas.Instance;
        ArgumentNullException.ThrowIfNull(overlayCanvas);
        ArgumentNullException.ThrowIfNull(template);
        return template.Instantiate<T>(overlayCanvas.Transform);
    }

    /// <summary>Gives the object the rest of the drag. The camera stands still until it lets go.</summary>
    public static void HandOver(PointerEventData pointer, SceneObject dragged)
    {
        dragged.Transform.Position = new(pointer.Position, 0);
        Singletons.Camera.EnableDrag = false;
        pointer.Dragged = dragged;
    }

    public static T TakeOver<T>(PointerEventData pointer, Template? template)
        where T : DioramaBehaviour
    {
        var dragged = Create<T>(template);
        HandOver(pointer, dragged.SceneObject);
        return dragged;
    }
}
