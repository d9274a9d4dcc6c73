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
/// and its release are seen in two frames however quickly they came. Keys that write don't hold up the frame.
/// </summary>
public sealed class InputQueue
{
    readonly Queue<InputEvent> waiting = new();
    readonly List<char> typed = [];

    // Keys that write, pressed and released in this frame. They count as held until the next.
    readonly HashSet<Key> releasedAtOnce = [];

    // Text fields use the letters of a frame first, and then its editing keys. So such a key ends the frame's typing.
    bool isTypingOver;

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
        isTypingOver = false;
        Wheel = default;
        foreach (var key in releasedAtOnce)
            LetGo(key);
        releasedAtOnce.Clear();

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
            case Kind.KeyDown when Held.Contains(key) && Repeated.Contains(key):
                // A key that is held repeats faster than slow frames come. The repeats must not pile up.
                releasedAtOnce.Remove(key);
                return true;
            case Kind.Character or Kind.KeyDown or Kind.KeyUp when isTypingOver:
                return false;
            case Kind.Character:
                typed.Add((char)input.Code);
                return true;
            case Kind.Press when typed.Count > 0:
                // A press elsewhere takes the focus from the field, before that has used the frame's letters.
                return false;
            case Kind.KeyUp when Writes(key) && Repeated.Contains(key):
                releasedAtOnce.Add(key);
                return true;
            case Kind.KeyDown or Kind.KeyUp when !Writes(key) && (Repeated.Contains(key) || Released.Contains(key)):
                return false;
            case Kind.KeyDown:
                Repeated.Add(key);
                if (Held.Add(key))
                    Pressed.Add(key);
                isTypingOver = !Writes(key) && key is not (Key.Shift or Key.Control or Key.Alt);
                return true;
            case Kind.KeyUp:
                LetGo(key);
                return true;
            default:
                return TryApplyToFinger(input);
        }
    }

    void LetGo(Key key)
    {
        if (Held.Remove(key))
            Released.Add(key);
    }

    /// <summary>Together with Control, a letter is a shortcut.</summary>
    bool Writes(Key key) => key is Key.Space or (>= Key.Plus and <= Key.Digit9) && !Held.Contains(Key.Control);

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
