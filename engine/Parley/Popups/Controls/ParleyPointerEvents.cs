/*
 * Relays pointer events on an object to lists of scene events. It also remembers whether the
 * pointer was pressed here, so that entering and leaving during a press can raise further lists.
 */
namespace Parley;

public sealed class ParleyPointerEventDataEvent : SceneEvent<PointerEventData>;

/// <summary>Hands the pointer's events on its object to whatever the scene binds to them.</summary>
public class ParleyPointerEvents : DioramaBehaviour, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    /// <summary>
    /// Set by a press on this object and cleared by OnPointerUp, so a press that began elsewhere
    /// doesn't count as down here.
    /// </summary>
    bool _pointerDown;

    [SceneField]
    List<ParleyPointerEventDataEvent?>? _onPointerDown { get; set; } = [];

    [SceneField]
    List<ParleyPointerEventDataEvent?>? _onPointerUp { get; set; } = [];

    [SceneField]
    List<ParleyPointerEventDataEvent?>? _onPointerEnter { get; set; } = [];

    [SceneField]
    List<ParleyPointerEventDataEvent?>? _onPointerEnterWhileDown { get; set; } = [];

    [SceneField]
    List<ParleyPointerEventDataEvent?>? _onPointerExit { get; set; } = [];

    [SceneField]
    List<ParleyPointerEventDataEvent?>? _onPointerExitWhileDown { get; set; } = [];

    public virtual void OnPointerDown(PointerEventData pointer)
    {
        _pointerDown = true;
        InvokeEvents(_onPointerDown, pointer);
    }

    public virtual void OnPointerUp(PointerEventData pointer)
    {
        _pointerDown = false;
        InvokeEvents(_onPointerUp, pointer);
    }

    public virtual void OnPointerEnter(PointerEventData pointer)
    {
        InvokeEvents(_onPointerEnter, pointer);
        // Comes on top of the plain enter event and after it, so a listener bound to both lists is
        // called twice. Leaving works the same way.
        if (_pointerDown)
            InvokeEvents(_onPointerEnterWhileDown, pointer);
    }

    public virtual void OnPointerExit(PointerEventData pointer)
    {
        InvokeEvents(_onPointerExit, pointer);
        if (_pointerDown)
            InvokeEvents(_onPointerExitWhileDown, pointer);
    }

    static void InvokeEvents(List<ParleyPointerEventDataEvent?>? events, PointerEventData eventData)
    {
        // A missing list counts as empty and empty entries are skipped, so half-filled scene data
        // raises no error.
        foreach (var e in events ?? [])
            e?.Invoke(eventData);
    }
}

/// <summary>An area that takes the pointer and shows nothing.</summary>
public class ParleyNonDrawingGraphic : Graphic;
