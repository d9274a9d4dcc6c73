using System.Runtime.InteropServices;

namespace Wrenfield.Dunmarrow.Diorama;

public enum TouchState
{
    Began = 0,
    Ended = 1,
    Moved = 2,
    Stayed = 3,
}

/// <summary>One finger in this frame, in pixels from the lower left.</summary>
public readonly record struct TouchInfo(int TouchId, Vector2 ScreenPosition, TouchState TouchState);

public interface ITouchInput
{
    /// <summary>All fingers on the screen. The list is valid until this is read again.</summary>
    ReadOnlySpan<TouchInfo> Touches { get; }

    bool IsTouchOverUI(TouchComponent touch);
}

/// <summary>Marks a control that doesn't keep touches from the world behind it.</summary>
public sealed class IgnoreRaycastInTesselInput : DioramaBehaviour;

public sealed class NoInput : ITouchInput
{
    public ReadOnlySpan<TouchInfo> Touches => [];

    public bool IsTouchOverUI(TouchComponent touch) => false;
}

/// <summary>Gives all the engine's fingers. The mouse is finger 0.</summary>
public class DioramaTouchInput : ITouchInput
{
    readonly List<TouchInfo> touches = [];
    readonly List<RayHit> hits = [];

    public ReadOnlySpan<TouchInfo> Touches
    {
        get
        {
            touches.Clear();
            foreach (var touch in DioramaEngine.Touches.All)
            {
                if (Follows(touch.FingerId))
                    touches.Add(new(touch.FingerId, touch.Position.Convert(), StateOf(touch.Phase)));
            }
            return CollectionsMarshal.AsSpan(touches);
        }
    }

    public bool IsTouchOverUI(TouchComponent touch) =>
        EventSystem
            .Current.RayCast(touch.ScreenPosition.Convert(), hits)
            .Exists(static hit =>
                hit.IsInterface && hit.Target.Get<IgnoreRaycastInTesselInput>() is not { Enabled: true }
            );

    protected virtual bool Follows(int fingerId) => true;

    static TouchState StateOf(TouchPhase phase) =>
        phase switch
        {
            TouchPhase.Began => TouchState.Began,
            TouchPhase.Moved => TouchState.Moved,
            TouchPhase.Ended or TouchPhase.Canceled => TouchState.Ended,
            _ => TouchState.Stayed,
        };
}

public sealed class DioramaMouseAsTouchInput : DioramaTouchInput
{
    protected override bool Follows(int fingerId) => fingerId == 0;
}

/// <summary>Says what counts as a tap, in seconds and pixels.</summary>
[SceneData]
public sealed class TapSettings
{
    public float tapMaxTime = 1;
    public float tapMaxPositionTolerance = 30;
    public float longTapTime = 0.25f;
}
