using System.Numerics;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>Turns the window's mouse and keyboard into the engine's events.</summary>
sealed class MouseAndKeys : IInputSource
{
    static readonly (Key Key, KeyboardKey[] Sources)[] keys =
    [
        .. Enum.GetValues<Key>().Where(key => key != Key.None).Select(key => (key, SourcesOf(key))),
    ];

    readonly FullScreen fullScreen = new();
    readonly HashSet<Key> held = [];
    readonly HashSet<KeyboardKey> struck = [];
    Vector2 pointer;
    bool isPressed;

    public void Read(InputQueue queue)
    {
        fullScreen.Update();

        // The window library keeps 16 letters of a frame and tells letters, keys and mouse apart, but not which came
        // first. A slow frame would lose the end of a name, and all of it when Enter or a click came with it.
        var hasMore = true;
        while (hasMore)
        {
            var wasPressed = WaitingPress.Exists(out var pressPlace);
            if (OperatingSystem.IsLinux())
                X11.HoldBackInput();
            Raylib.PollInputEvents();
            hasMore = X11.GiveBackInput();
            ReadMouse(queue, wasPressed, pressPlace);
            ReadKeys(queue);
        }
    }

    static KeyboardKey[] SourcesOf(Key key) =>
        key switch
        {
            Key.Enter => [KeyboardKey.Enter, KeyboardKey.KpEnter],
            Key.Shift => [KeyboardKey.LeftShift, KeyboardKey.RightShift],
            Key.Alt => [KeyboardKey.LeftAlt, KeyboardKey.RightAlt],
            Key.Control when OperatingSystem.IsMacOS() => [KeyboardKey.LeftSuper, KeyboardKey.RightSuper],
            Key.Control => [KeyboardKey.LeftControl, KeyboardKey.RightControl],
            Key.Plus => [KeyboardKey.Equal, KeyboardKey.KpAdd],
            Key.Minus => [KeyboardKey.Minus, KeyboardKey.KpSubtract],
            >= Key.Digit0 and <= Key.Digit9 => [KeyboardKey.Zero + (key - Key.Digit0)],
            _ => [Enum.Parse<KeyboardKey>(key.ToString())],
        };

    static Vector2 FromBottom(Vector2 place) => place with { Y = Screen.Height - place.Y };

    void ReadMouse(InputQueue queue, bool wasPressed, Vector2? pressPlace)
    {
        // The pointer may have moved on since the button went down.
        var place = FromBottom(Raylib.GetMousePosition() * GameWindow.PixelsPerUnit);
        var start = pressPlace is { } pressed ? FromBottom(pressed) : place;
        bool isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isPressed && (!isDown || wasPressed))
            queue.Release(start);
        else if (start != pointer)
            queue.Move(start);

        if (wasPressed || (isDown && !isPressed))
            queue.Press(start);
        if (wasPressed && !isDown)
            queue.Release(place);
        else if (place != start)
            queue.Move(place);
        (pointer, isPressed) = (place, isDown);

        if (Raylib.GetMouseWheelMoveV() is var wheel && wheel != Vector2.Zero)
            queue.Scroll(wheel);
    }

    // The game doesn't hear of these keys, or Alt and Enter would also send what is being written.
    void ReadFullScreenKeys()
    {
        var hasAlt = Array.Exists(SourcesOf(Key.Alt), alt => Raylib.IsKeyDown(alt));
        if (struck.Remove(KeyboardKey.F11) || (hasAlt && struck.Remove(KeyboardKey.Enter)))
            fullScreen.Toggle();
    }

    void ReadKeys(InputQueue queue)
    {
        struck.Clear();
        while (Raylib.GetKeyPressed() is not 0 and var code)
            struck.Add((KeyboardKey)code);
        ReadFullScreenKeys();

        foreach (var (key, sources) in keys)
        {
            var (isStruck, isDown) = (false, false);
            foreach (var source in sources)
            {
                isStruck |= struck.Contains(source) || Raylib.IsKeyPressedRepeat(source);
                isDown |= Raylib.IsKeyDown(source);
            }
            if (isStruck)
            {
                held.Add(key);
                queue.KeyDown(key);
            }
            if (!isDown && held.Remove(key))
                queue.KeyUp(key);
        }

        while (Raylib.GetCharPressed() is not 0 and var character)
            queue.Type(char.ConvertFromUtf32(character));
    }
}
