namespace Parley;

[Flags]
public enum ParleyGestureType
{
    None = 0,
    Swipe = 1,
    Everything = Swipe,
}

/// <param name="Type">What kind it is.</param>
/// <param name="Gesture">The record of that kind, such as <see cref="ParleySwipeGesture"/>.</param>
public sealed record ParleyGesture(ParleyGestureType Type, object Gesture);

/// <param name="Swipe">The way from press to release. Both parts count in widths of the screen.</param>
public sealed record ParleySwipeGesture(Vector2 Swipe);

[SceneData]
public struct ParleyGestureDirectionRequirement
{
    public bool Enabled;
    public float Requirement;
}

/// <summary>What a swipe must be like. Lengths count in widths of the screen.</summary>
[SceneData]
public struct ParleySwipeGestureRequirements
{
    /// <summary>In seconds.</summary>
    public float MaxDuration;
    public float MinLength;
    public ParleyGestureDirectionRequirement MinX;
    public ParleyGestureDirectionRequirement MaxX;
    public ParleyGestureDirectionRequirement MinY;
    public ParleyGestureDirectionRequirement MaxY;
}

/// <summary>Turns a press and its release on this object into a gesture, if they are one.</summary>
public class ParleyGestureDetector : DioramaBehaviour, IPointerDown, IPointerUp
{
    public ParleyGestureType GestureTypesToDetect = ParleyGestureType.Swipe;
    public ParleySwipeGestureRequirements SwipeRequirements;

    (float Timestamp, Vector2 Position) _pointerDownInfo;

    public event Action<ParleyGesture>? OnGestureDetected;

    public virtual void OnPointerDown(PointerEventData pointer) =>
        _pointerDownInfo = (GetCurrentTime(), pointer.Position);

    public virtual void OnPointerUp(PointerEventData pointer)
    {
        if (DetectGesture(pointer, GetCurrentTime()) is { } gesture)
            OnGestureDetected?.Invoke(gesture);
    }

    protected virtual ParleyGesture? DetectGesture(PointerEventData pointerUpEventData, float currentTime) =>
        GestureTypesToDetect.HasFlag(ParleyGestureType.Swipe) ? DetectSwipe(pointerUpEventData, currentTime) : null;

    protected virtual ParleyGesture? DetectSwipe(PointerEventData pointerUpEventData, float currentTime)
    {
        var required = SwipeRequirements;
        var swipe = (pointerUpEventData.Position - _pointerDownInfo.Position) / Screen.Width;
        var way = Vector2.Abs(swipe);
        return
            currentTime - _pointerDownInfo.Timestamp <= required.MaxDuration
            && swipe.Length() >= required.MinLength
            && FulfillsMinDirectionRequirement(way.X, required.MinX)
            && FulfillsMaxDirectionRequirement(way.X, required.MaxX)
            && FulfillsMinDirectionRequirement(way.Y, required.MinY)
            && FulfillsMaxDirectionRequirement(way.Y, required.MaxY)
            ? new(ParleyGestureType.Swipe, new ParleySwipeGesture(swipe))
            : null;
    }

    static bool FulfillsMinDirectionRequirement(float value, ParleyGestureDirectionRequirement req) =>
        !req.Enabled || value >= req.Requirement;

    static bool FulfillsMaxDirectionRequirement(float value, ParleyGestureDirectionRequirement req) =>
        !req.Enabled || value <= req.Requirement;

    static float GetCurrentTime() => Time.UnscaledNow;
}
