/*
 * Passes each pointer event that its object receives on to a matching SceneEvent. Gesture reaches
 * it through the interfaces, whether or not anything is bound to the events. An enabled trigger
 * therefore ends the search for a handler of presses, clicks, drags, drops and scrolls, and
 * objects above it do not get them.
 */
namespace DioramaEngine;

/// <summary>Raises the pointer events of its object's graphics or collider as events that a scene file can bind.</summary>
[ControlKind("EventTrigger")]
public class EventTrigger
    : DioramaBehaviour,
        IPointerDown,
        IPointerUp,
        IPointerClick,
        IPointerEnter,
        IPointerExit,
        IPointerBeginDrag,
        IPointerDrag,
        IPointerEndDrag,
        IPointerDrop,
        IPointerScroll
{
    /// <summary>
    /// Listeners get the finger's one shared instance, whose values change with later events; copy
    /// what must be kept.
    /// </summary>
    public SceneEvent<PointerEventData> Pressed { get; } = new();
    public SceneEvent<PointerEventData> Released { get; } = new();
    public SceneEvent<PointerEventData> Clicked { get; } = new();
    public SceneEvent<PointerEventData> Entered { get; } = new();
    public SceneEvent<PointerEventData> Exited { get; } = new();
    public SceneEvent<PointerEventData> DragBegan { get; } = new();
    public SceneEvent<PointerEventData> Dragged { get; } = new();
    public SceneEvent<PointerEventData> DragEnded { get; } = new();
    public SceneEvent<PointerEventData> Dropped { get; } = new();
    public SceneEvent<PointerEventData> Scrolled { get; } = new();

    /// <summary>
    /// An override that does not call the base keeps the event from being raised.
    /// </summary>
    public virtual void OnPointerDown(PointerEventData pointer) => Pressed.Invoke(pointer);

    public virtual void OnPointerUp(PointerEventData pointer) => Released.Invoke(pointer);

    /// <summary>
    /// Comes after Released. Since the trigger also takes drags, a press on it that moves beyond
    /// the threshold becomes a drag and raises no click.
    /// </summary>
    public virtual void OnPointerClick(PointerEventData pointer) => Clicked.Invoke(pointer);

    public virtual void OnPointerEnter(PointerEventData pointer) => Entered.Invoke(pointer);

    public virtual void OnPointerExit(PointerEventData pointer) => Exited.Invoke(pointer);

    public virtual void OnBeginDrag(PointerEventData pointer) => DragBegan.Invoke(pointer);

    public virtual void OnDrag(PointerEventData pointer) => Dragged.Invoke(pointer);

    public virtual void OnEndDrag(PointerEventData pointer) => DragEnded.Invoke(pointer);

    /// <summary>
    /// Raised on the object under the pointer, before the dragged object hears that its drag ended.
    /// </summary>
    public virtual void OnDrop(PointerEventData pointer) => Dropped.Invoke(pointer);

    public virtual void OnScroll(PointerEventData pointer) => Scrolled.Invoke(pointer);
}
