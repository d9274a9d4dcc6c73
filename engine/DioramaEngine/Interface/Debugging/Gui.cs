using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// Windows for developers, drawn by plain calls from <see cref="DioramaBehaviour.OnGui"/>: <c>if (Gui.Button("Stop"))</c>.
/// Behind each call stands a control that is kept as long as the same call comes in every frame, so scripts, typing
/// and scrolling work as in the rest of the interface. Its control id is its window and its caption, such as
/// "DebugUI.Stop.button"; a second one is "DebugUI.Stop 2.button". A field goes by the label before it.
/// </summary>
public static class Gui
{
    /// <summary>Pixels for each unit, across and down. Letters keep their shape. Each <c>OnGui</c> starts with 1, 1.</summary>
    public static Vector2 Scale
    {
        get => Pass.Scale;
        set => Pass.Scale = value;
    }

    /// <summary>Off greys out the controls that follow.</summary>
    public static bool Enabled
    {
        get => Pass.Enabled;
        set => Pass.Enabled = value;
    }

    /// <summary>The colour of the texts that follow.</summary>
    public static Color Color
    {
        get => Pass.Color;
        set => Pass.Color = value;
    }

    /// <summary>What windows are filled with.</summary>
    public static Color BackgroundColor
    {
        get => Pass.BackgroundColor;
        set => Pass.BackgroundColor = value;
    }

    /// <summary>Whether the player has changed a value since this was last set to false.</summary>
    public static bool Changed
    {
        get => Pass.Changed;
        set => Pass.Changed = value;
    }

    static GuiPass Pass => EngineHost.Current.Service<GuiPass>();

    /// <summary>Makes a layout of that size in units fill the screen. It grows unevenly, and never shrinks.</summary>
    public static void FillScreen(float width, float height) =>
        Scale = Vector2.Max(Vector2.One, Screen.Size / new Vector2(width, height));

    /// <summary>A titled window. What is drawn until the result is disposed goes into it, from the top down.</summary>
    /// <param name="title">It must differ from that of other windows.</param>
    /// <param name="area">In units, from the screen's top left corner.</param>
    public static Scope Window(string title, Rect area) => Pass.OpenWindow(title, area, isTitled: true);

    /// <summary>Like <see cref="Window"/>, without a frame: for loose controls over the game.</summary>
    public static Scope Area(string name, Rect area) => Pass.OpenWindow(name, area, isTitled: false);

    public static Scope Row() => Pass.Open(GuiKind.Row);

    /// <param name="width">In units; 0 means as wide as its content.</param>
    public static Scope Column(float width = 0) => Pass.Open(GuiKind.Column, width);

    /// <summary>A column that is set in from the left.</summary>
    public static Scope Indent(float units = 20) => Pass.Open(GuiKind.Indent, units);

    /// <summary>Takes the room that is left in its window.</summary>
    /// <param name="position">How far the content is scrolled, in units.</param>
    public static Scope ScrollView(ref Vector2 position) => Pass.OpenScrollView(ref position);

    /// <param name="text">Shown as it is, without tags.</param>
    /// <param name="width">In units; 0 means as wide as its text.</param>
    public static void Label(string text, float width = 0, Alignment align = Alignment.Left, bool bold = false) =>
        Pass.Label(text, width, align, bold);

    /// <summary>Whether it was pressed since the last frame.</summary>
    public static bool Button(string text, float width = 0) => Pass.Button(text, width, isLit: false);

    /// <summary>The new state.</summary>
    public static bool Toggle(string text, bool isOn, float width = 0) => Pass.Toggle(text, isOn, width);

    /// <summary>The text as the player has edited it. What differs from it in the next frame takes its place.</summary>
    /// <param name="limit">The most letters; 0 means any number.</param>
    public static string TextField(string text, int limit = 0, float width = 0) => Pass.Field(text, limit, width);

    /// <summary>Like <see cref="TextField"/>, with several lines.</summary>
    public static string TextArea(string text) => Pass.Field(text, limit: 0, width: 0, lines: 3);

    /// <summary>The value, as the player has moved it.</summary>
    public static float Slider(float value, float min, float max) => Pass.Slider(value, min, max);

    public static void Space(float units) => Pass.Space(units);

    /// <summary>Buttons of which one is lit. Tells the index of the one that was pressed last.</summary>
    public static int SelectionGrid(int selected, IReadOnlyList<string> names, int columns)
    {
        using var grid = Pass.OpenGrid(columns);
        for (var i = 0; i < names.Count; i++)
        {
            if (Pass.Button(names[i], width: 0, isLit: i == selected) && i != selected)
                (selected, Changed) = (i, true);
        }
        return selected;
    }

    /// <summary>Ends its part of the layout when it is disposed.</summary>
    public readonly ref struct Scope
    {
        readonly GuiPass? pass;

        internal Scope(GuiPass pass) => this.pass = pass;

        public void Dispose() => pass?.Close();
    }
}
