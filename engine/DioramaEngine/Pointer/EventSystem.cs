using System.Numerics;

namespace DioramaEngine;

public readonly record struct RayHit(SceneObject Target, bool IsInterface);

/// <summary>Finds objects under a pixel that are no part of the interface, such as colliders.</summary>
public interface IRayCaster
{
    /// <summary>Adds what it finds, the topmost first.</summary>
    void RayCast(Vector2 point, List<RayHit> results);
}

/// <summary>Turns touches into pointer events for the objects under them.</summary>
public sealed class EventSystem
{
    readonly EngineHost host = EngineHost.Current;
    readonly List<Gesture> gestures = [];
    readonly List<RayHit> hits = [];
    bool isCanceling;

    public EventSystem() => host.Hook(FrameStep.PointerEvents, Deliver);

    public static EventSystem Current => EngineHost.Current.Service<EventSystem>();

    /// <summary>Turning it off cancels the gestures that are under way.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field && !value)
                CancelGestures();
            field = value;
        }
    } = true;

    /// <summary>Whether objects are hearing of a touch right now: what they do is the player's own wish.</summary>
    public bool IsDelivering { get; private set; }

    /// <summary>The object below which the pointer works even while the system is off.</summary>
    internal Transform? AlwaysOn { get; set; }

    /// <summary>How far a press must move to become a drag, in units of the base size.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>The object that took the last press.</summary>
    public SceneObject? Selected
    {
        get => EngineObject.Alive(field);
        set;
    }

    /// <summary>These find what is no part of the interface. They are asked after the canvases.</summary>
    public List<IRayCaster> PointerSources { get; } = [];

    /// <summary>The object at or above the target that has an enabled <typeparamref name="T"/>.</summary>
    public static SceneObject? FindHandler<T>(SceneObject? target)
        where T : class
    {
        for (var at = EngineObject.Alive(target)?.Transform; at is not null; at = at.Parent)
        {
            foreach (var behaviour in at.SceneObject.BehaviourSpan)
            {
                if (behaviour is T && behaviour.IsActiveAndEnabled)
                    return at.SceneObject;
            }
        }
        return null;
    }

    /// <summary>Calls every enabled <typeparamref name="T"/> of the object. What one throws is logged.</summary>
    public static void Send<T>(SceneObject? target, PointerEventData pointer, Action<T, PointerEventData> call)
        where T : class
    {
        pointer.Used = false;
        for (var i = 0; i < target?.Behaviours.Count; i++)
        {
            var behaviour = target.Behaviours[i];
            try
            {
                if (behaviour is T handler && behaviour.IsActiveAndEnabled)
                    call(handler, pointer);
            }
            catch (Exception exception)
            {
                target.Host.Log.Exception(exception, $"{behaviour}, {typeof(T).Name}");
            }
        }
    }

    /// <summary>Gives the rest of a drag to another object, which hears of its beginning now.</summary>
    public static void HandOver(PointerEventData pointer, SceneObject to)
    {
        pointer.Dragged = to;
        Send<IPointerBeginDrag>(to, pointer, static (handler, data) => handler.OnBeginDrag(data));
    }

    /// <summary>Clears <paramref name="results"/>, fills it with all that is under the pixel, topmost first, and returns it.</summary>
    public List<RayHit> RayCast(Vector2 point, List<RayHit> results)
    {
        results.Clear();
        host.Service<CanvasList>().RayCast(point, results);
        foreach (var source in PointerSources)
            source.RayCast(point, results);
        if (!Enabled)
            results.RemoveAll(hit => !IsOn(hit.Target));
        return results;
    }

    /// <summary>Cancels all gestures: no press that is under way will click or drop anything.</summary>
    public void CancelGestures() => isCanceling = true;

    public bool IsOverInterface(Vector2 point) => Topmost(point)?.IsInterface == true;

    internal RayHit? Topmost(Vector2 point) => RayCast(point, hits) is [var first, ..] ? first : null;

    internal bool IsOn(SceneObject target) =>
        Enabled || (EngineObject.Alive(AlwaysOn) is { } root && target.Transform.IsChildOf(root));

    void Deliver()
    {
        IsDelivering = true;
        var threshold = DragThreshold * host.Screen.Scale;
        var mouseIsDown = false;
        for (var i = 0; i < Touches.Count; i++)
        {
            var touch = Touches.Get(i);
            mouseIsDown |= touch.FingerId == 0;
            GestureOf(touch.FingerId)
                .Follow(
                    isCanceling && touch.Phase != TouchPhase.Began ? touch with { Phase = TouchPhase.Canceled } : touch,
                    threshold
                );
        }

        isCanceling = false;
        var mouse = GestureOf(0);
        if (!mouseIsDown)
            mouse.Hover(Touches.Pointer, Screen.SafeArea.Contains(Touches.Pointer));
        if (Touches.Wheel != Vector2.Zero)
            mouse.Scroll(Touches.Wheel);
        IsDelivering = false;
    }

    Gesture GestureOf(int finger)
    {
        foreach (var gesture in gestures)
        {
            if (gesture.Pointer.PointerId == finger)
                return gesture;
        }
        gestures.Add(new(this, new() { PointerId = finger }));
        return gestures[^1];
    }
}
