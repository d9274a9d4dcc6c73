using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>Where touches and keys come from. It is asked once, at the start of each frame.</summary>
public interface IInputSource
{
    void Read(InputQueue queue);
}

/// <summary>
/// The one way in for mouse, script and test. A frame takes events until a finger or key would change twice, so a press
/// and its release are seen in two frames however quickly they came.
/// </summary>
public sealed class InputQueue
{
    readonly Queue<InputEvent> waiting = new();
    readonly List<char> typed = [];

    public bool IsEmpty => waiting.Count == 0;

    internal List<TouchPoint> Touches { get; } = [];
    internal HashSet<Key> Held { get; } = [];
    internal HashSet<Key> Pressed { get; } = [];
    internal HashSet<Key> Repeated { get; } = [];
    internal HashSet<Key> Released { get; } = [];
    internal ReadOnlySpan<char> Typed => CollectionsMarshal.AsSpan(typed);
    internal Vector2 Pointer { get; private set; } = new(-1, -1);
    internal Vector2 Wheel { get; private set; }
    internal bool MultiTouch { get; set; } = true;

    public void Press(Vector2 position, int finger = 0) => waiting.Enqueue(new(Kind.Press, finger, position));

    /// <summary>Moves a finger. Finger 0 is the mouse, which may also move while it is up.</summary>
    public void Move(Vector2 position, int finger = 0) => waiting.Enqueue(new(Kind.Move, finger, position));

    public void Release(Vector2 position, int finger = 0) => waiting.Enqueue(new(Kind.Release, finger, position));

    public void Cancel(int finger = 0) => waiting.Enqueue(new(Kind.Cancel, finger));

    /// <summary>Turns the mouse wheel by so many notches. Positive y is away from the player.</summary>
    public void Scroll(Vector2 notches) => waiting.Enqueue(new(Kind.Scroll, 0, notches));

    /// <summary>Presses a key. For one that is down already, this is a repeat.</summary>
    public void KeyDown(Key key) => waiting.Enqueue(new(Kind.KeyDown, (int)key));

    public void KeyUp(Key key) => waiting.Enqueue(new(Kind.KeyUp, (int)key));

    public void Type(ReadOnlySpan<char> text)
    {
        foreach (var character in text)
            waiting.Enqueue(new(Kind.Character, character));
    }

    internal void BeginFrame()
    {
        Touches.RemoveAll(static touch => touch.IsOver);
        foreach (ref var touch in CollectionsMarshal.AsSpan(Touches))
            touch = touch with { Phase = TouchPhase.Stationary, Delta = default };
        Pressed.Clear();
        Repeated.Clear();
        Released.Clear();
        typed.Clear();
        Wheel = default;

        while (waiting.TryPeek(out var next) && TryApply(next))
            waiting.Dequeue();
    }

    bool TryApply(InputEvent input)
    {
        var key = (Key)input.Code;
        switch (input.Kind)
        {
            case Kind.Scroll:
                Wheel += input.Position;
                return true;
            case Kind.Character:
                typed.Add((char)input.Code);
                return true;
            case Kind.KeyDown or Kind.KeyUp when Repeated.Contains(key) || Released.Contains(key):
                return false;
            case Kind.KeyDown:
                Repeated.Add(key);
                if (Held.Add(key))
                    Pressed.Add(key);
                return true;
            case Kind.KeyUp:
                if (Held.Remove(key))
                    Released.Add(key);
                return true;
            default:
                return TryApplyToFinger(input);
        }
    }

    bool TryApplyToFinger(InputEvent input)
    {
        var index = Touches.Count - 1;
        while (index >= 0 && Touches[index].FingerId != input.Code)
            index--;

        if (index >= 0)
        {
            var touch = Touches[index];
            if (touch.Phase == TouchPhase.Began || touch.IsOver)
                return false;
            Touches[index] = Continue(touch, input);
        }
        else if (input.Kind == Kind.Press && (MultiTouch || Touches.Count == 0))
        {
            Touches.Add(new(input.Code, input.Position, default, TouchPhase.Began));
        }

        if (input.Code == 0 && input.Kind != Kind.Cancel)
            Pointer = input.Position;
        return true;
    }

    static TouchPoint Continue(TouchPoint touch, InputEvent input)
    {
        if (input.Kind == Kind.Cancel)
            return touch with { Phase = TouchPhase.Canceled };

        var delta = touch.Delta + input.Position - touch.Position;
        var phase =
            input.Kind == Kind.Release ? TouchPhase.Ended
            : delta == Vector2.Zero ? TouchPhase.Stationary
            : TouchPhase.Moved;
        return new(touch.FingerId, input.Position, delta, phase);
    }

    enum Kind
    {
        Press,
        Move,
        Release,
        Cancel,
        Scroll,
        KeyDown,
        KeyUp,
        Character,
    }

    readonly record struct InputEvent(Kind Kind, int Code, Vector2 Position = default);
}
