using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Canceled,
}

/// <summary>One finger in this frame, in pixels from the lower left.</summary>
public readonly record struct TouchPoint(int FingerId, Vector2 Position, Vector2 Delta, TouchPhase Phase)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Canceled;
}

/// <summary>The fingers that are down or were lifted in this frame. The mouse with its left button is finger 0.</summary>
public static class Touches
{
    static InputQueue Input => EngineHost.Current.Input;

    public static int Count => Input.Touches.Count;
    public static ReadOnlySpan<TouchPoint> All => CollectionsMarshal.AsSpan(Input.Touches);

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 Pointer => Input.Pointer;

    /// <summary>The wheel's notches in this frame; positive y is away from the player.</summary>
    public static Vector2 Wheel => Input.Wheel;

    /// <summary>While this is off, a second finger is ignored.</summary>
    public static bool MultiTouch
    {
        get => Input.MultiTouch;
        set => Input.MultiTouch = value;
    }

    public static TouchPoint Get(int index) => Input.Touches[index];
}
