/*
 * Turns the touches of one finger into enter, press, drag, drop and click events. EventSystem
 * calls Follow for each touch in a frame, and Hover and Scroll directly for finger 0. Follow
 * updates what is hovered, then presses or moves, and releases last. The steps share one
 * PointerEventData, which handlers may change on the way, so it is read again after events are
 * sent.
 */
using System.Numerics;
using static DioramaEngine.EventSystem;

namespace DioramaEngine;

/// <summary>What one finger does, from its press to its release, and what it hovers over.</summary>
sealed class Gesture(EventSystem system, PointerEventData pointer)
{
    /// <summary>
    /// Objects that heard of an enter but not yet of an exit, with parents before their children.
    /// </summary>
    readonly List<SceneObject> entered = [];
    SceneObject? clickTarget;
    bool isDown;
    bool beganOnInterface;
    bool hoversInterface;

    public PointerEventData Pointer => pointer;

    public void Follow(TouchPoint touch, float dragThreshold)
    {
        // This comes first because Press, Move and Release rely on the new position and hovered
        // object. A canceled touch hovers over nothing, so everything entered hears an exit.
        Hover(touch.Position, touch.Phase != TouchPhase.Canceled);
        if (touch.Phase == TouchPhase.Began)
            Press();
        else if (isDown && touch.Delta != Vector2.Zero && touch.Phase != TouchPhase.Canceled)
            Move(dragThreshold);
        if (!touch.IsOver)
            return;

        if (isDown)
            Release(isCanceled: touch.Phase == TouchPhase.Canceled);
        // A lifted finger is over nothing any more. Finger 0 is also the mouse, which goes on
        // hovering without a touch.
        if (touch.FingerId != 0)
            Hover(touch.Position, isPresent: false);
    }

    public void Hover(Vector2 position, bool isPresent)
    {
        var hit = isPresent ? system.Topmost(position) : null;
        (pointer.Delta, pointer.Position) = (position - pointer.Position, position);
        (pointer.Hovered, hoversInterface) = (hit?.Target, hit?.IsInterface == true);

        // Going backwards allows removal on the way and sends exits from the innermost object
        // outwards.
        for (var i = entered.Count - 1; i >= 0; i--)
        {
            var left = entered[i];
            if (!left.IsDestroyed && pointer.Hovered?.Transform.IsChildOf(left.Transform) == true)
                continue;
            entered.RemoveAt(i);
            Send<IPointerExit>(left, pointer, static (handler, data) => handler.OnPointerExit(data));
        }
        Enter(pointer.Hovered?.Transform);
    }

    public void Scroll(Vector2 notches)
    {
        pointer.ScrollDelta = notches;
        Send<IPointerScroll>(FindHandler<IPointerScroll>(pointer.Hovered), pointer, static (h, data) =>
            h.OnScroll(data)
        );
        // The data lives on after this event, and later ones must not carry old notches.
        pointer.ScrollDelta = default;
    }

    void Enter(Transform? transform)
    {
        // Stops at the first object already entered. Going from one button to its neighbour in the
        // same panel enters only the neighbour, not the panel again.
        if (transform is null || entered.Contains(transform.SceneObject))
            return;
        Enter(transform.Parent);
        entered.Add(transform.SceneObject);
        Send<IPointerEnter>(transform.SceneObject, pointer, static (handler, data) => handler.OnPointerEnter(data));
    }

    void Press()
    {
        (isDown, beganOnInterface) = (true, hoversInterface);
        (pointer.PressPosition, pointer.Delta) = (pointer.Position, default);
        pointer.IsDragging = false;

        // Whoever reaches into a list that flies past wants to stop it, not the item that happens to be there.
        var list = pointer.Hovered?.GetInParents<ScrollRect>();
        // If the list was caught, the press goes to it, and an item under the finger gets neither
        // press nor click.
        var target = list?.Catch() == true ? list.SceneObject : pointer.Hovered;
        pointer.Dragged = FindHandler<IPointerDrag>(target);
        pointer.EligibleForClick = target == pointer.Hovered;
        clickTarget = FindHandler<IPointerClick>(target);
        // An object that only takes clicks still counts as pressed. If nothing takes either, the
        // selection is cleared.
        system.Selected = pointer.Pressed = FindHandler<IPointerDown>(target) ?? clickTarget;
        Send<IPointerDown>(pointer.Pressed, pointer, static (handler, data) => handler.OnPointerDown(data));
    }

    void Move(float dragThreshold)
    {
        if (!pointer.IsDragging)
        {
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) <= dragThreshold)
                return;

            // A shaky press on a button is still a click; one in the world has moved the camera.
            pointer.EligibleForClick &= beganOnInterface && pointer.Dragged is null;
            if (pointer.Dragged is not { } dragged)
                return;

            pointer.IsDragging = true;
            HandOver(pointer, dragged);
            // Another object takes the drag, so the pressed one is released now. LetGo clears
            // Pressed, which keeps Release from sending a second up.
            if (pointer.Pressed != dragged)
                LetGo();
        }
        // Dragged is read anew, as a handler of the beginning may have handed the drag on.
        Send<IPointerDrag>(pointer.Dragged, pointer, static (handler, data) => handler.OnDrag(data));
    }

    void LetGo()
    {
        Send<IPointerUp>(pointer.Pressed, pointer, static (handler, data) => handler.OnPointerUp(data));
        pointer.Pressed = null;
    }

    /// <summary>
    /// The order is up, then drop or click, then the end of the drag. A click also needs the
    /// pointer to be over the same click handler as at the press. Canceling skips drop and click,
    /// but up and the end of a drag are still sent, so handlers can tidy up.
    /// </summary>
    void Release(bool isCanceled)
    {
        isDown = false;
        Send<IPointerUp>(pointer.Pressed, pointer, static (handler, data) => handler.OnPointerUp(data));
        if (!isCanceled && pointer.IsDragging)
            Send<IPointerDrop>(FindHandler<IPointerDrop>(pointer.Hovered), pointer, static (h, data) => h.OnDrop(data));
        else if (!isCanceled && pointer.EligibleForClick && FindHandler<IPointerClick>(pointer.Hovered) == clickTarget)
            Send<IPointerClick>(clickTarget, pointer, static (handler, data) => handler.OnPointerClick(data));
        if (pointer.IsDragging)
            Send<IPointerEndDrag>(pointer.Dragged, pointer, static (handler, data) => handler.OnEndDrag(data));

        // Cleared only after the last event, since the handlers above still read these values.
        pointer.Pressed = pointer.Dragged = clickTarget = null;
        pointer.IsDragging = pointer.EligibleForClick = false;
    }
}
