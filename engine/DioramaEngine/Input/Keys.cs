namespace DioramaEngine;

/// <summary>Escape is the back button. Shift, Control and Alt stand for both of their keys.</summary>
public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Shift,
    Control,
    Alt,
    Plus,
    Minus,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
}

public static class Keys
{
    static InputQueue Input => EngineHost.Current.Input;

    /// <summary>The characters typed in this frame.</summary>
    public static ReadOnlySpan<char> Typed => Input.Typed;

    public static bool IsDown(Key key) => Input.Held.Contains(key);

    public static bool WasPressed(Key key) => Input.Pressed.Contains(key);

    /// <summary>
    /// Whether the key was pressed in this frame, or repeats because it is held. Editing text needs both.
    /// </summary>
    public static bool WasPressedOrRepeated(Key key) => Input.Repeated.Contains(key);
}
