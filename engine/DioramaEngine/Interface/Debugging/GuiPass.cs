/*
 * Turns the calls that behaviours make in OnGui into kept GuiParts, once a frame in LateUpdate.
 * Run clears the drawn titles, lets the behaviours draw and then destroys the windows that were
 * not drawn. Opening a window or group pushes its part on the open stack, each control takes the
 * next part of the group on top, and disposing the Scope pops it through Close. Scopes must
 * therefore end innermost first, and a control needs an open window.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>One frame's calls of <see cref="Gui"/>, and the canvas on which their controls stand.</summary>
sealed class GuiPass
{
    const int OverEverything = 30000;
    const float LineUnits = 18;
    const float LetterUnits = 11;
    const float SmallestLetters = 14;
    const float LeastFieldUnits = 40;

    readonly EngineHost host = EngineHost.Current;
    readonly Dictionary<string, GuiPart> windows = [];
    readonly HashSet<string> drawn = [];
    readonly Dictionary<(string, GuiKind), int> captions = [];
    readonly Stack<GuiPart> open = new();
    Canvas? canvas;
    string window = "";

    public GuiPass() => host.Hook(FrameStep.LateUpdate, Run);

    public Vector2 Scale { get; set; }
    public bool Enabled { get; set; }
    public Color Color { get; set; }
    public Color BackgroundColor { get; set; }
    public bool Changed { get; set; }

    /// <summary>
    /// At least 14 × 1.4 = 19.6 pixels: at Scale.Y 1 that beats 18, while at 2 the line is 36 high.
    /// </summary>
    float LineHeight => Math.Max(SmallestLetters * 1.4f, LineUnits * Scale.Y);

    /// <summary>Gives the next behaviour a clean start, whatever the one before has left.</summary>
    public void Reset()
    {
        (Scale, Enabled, Changed) = (Vector2.One, true, false);
        (Color, BackgroundColor) = (Color.White, Color.Black.WithAlpha(0.9f));
        // A group left undisposed would otherwise stay on top of the stack beneath the next
        // behaviour's calls.
        open.Clear();
    }

    public Gui.Scope OpenWindow(string title, Rect area, bool isTitled)
    {
        // A second window of that title would begin again at the first part and take over controls
        // already used in this frame.
        if (!drawn.Add(title))
            throw new InvalidOperationException($"The window '{title}' was drawn twice in one frame.");

        (window, canvas) = (title, EngineObject.Alive(canvas) ?? CreateCanvas());
        // Ids begin with the window's title, so the numbering of equal captions starts afresh in
        // each.
        captions.Clear();
        if (!windows.TryGetValue(title, out var part))
            windows[title] = part = new(isTitled ? GuiKind.Window : GuiKind.Area, canvas.Transform);

        var rect = part.Rect;
        rect.SetAnchor(Anchor.TopLeft);
        // Anchored positions count upwards, areas downwards: at Scale 2, 2 an area at 10, 20 goes
        // to 20, -40.
        rect.AnchoredPosition = new Vector2(area.X, -area.Y) * Scale;
        (rect.Width, rect.Height) = (area.Width * Scale.X, area.Height * Scale.Y);
        part.Fill?.Color = BackgroundColor;
        // Must come before the title, which is itself a label in the window. A field placed
        // straight in the window with no other label before it goes by that title.
        Enter(part);
        if (isTitled)
        {
            part.Rect.SceneObject.Get<Column>()!.Padding = new(8, 8, 16, 4);
            Label(title, 0, Alignment.Center, isBold: true);
        }
        return new(this);
    }

    public Gui.Scope Open(GuiKind kind, float units = 0)
    {
        var part = open.Peek().Next(kind);
        if (kind == GuiKind.Indent)
            part.Rect.Margin = new(units * Scale.X, 0, 0, 0);
        else if (kind == GuiKind.Column && units > 0)
            part.Rect.Width = WidthOf(units);
        Enter(part);
        return new(this);
    }

    public Gui.Scope OpenGrid(int columns)
    {
        var part = open.Peek().Next(GuiKind.Grid);
        part.Rect.Width = Length.Fill;
        part.Rect.SceneObject.Get<Grid>()!.Columns = columns;
        Enter(part);
        return new(this);
    }

    public Gui.Scope OpenScrollView(ref Vector2 position)
    {
        var part = open.Peek().Next(GuiKind.ScrollView);
        position = part.Scroll(position, Scale.Y);
        Enter(part);
        return new(this);
    }

    /// <summary>
    /// Pop runs before the argument is worked out, so TryPeek finds the parent, or nothing when the
    /// outermost part closes.
    /// </summary>
    public void Close() => open.Pop().End(open.TryPeek(out var parent) ? parent : null);

    public void Label(string text, float width, Alignment align, bool isBold)
    {
        var part = open.Peek().Next(GuiKind.Label);
        open.Peek().LatestLabel = text;
        part.Text!.Align = align;
        part.Text.FontStyle = isBold ? FontStyle.Bold : FontStyle.Normal;
        Write(part, text, width);
    }

    public bool Button(string text, float width, bool isLit)
    {
        var part = Control(GuiKind.Button, text);
        // TakePress stands first, so a press is used up even while disabled and doesn't wait until
        // the button is enabled.
        var isPressed = part.TakePress() && Enabled;
        part.ShowState(Enabled, isLit);
        Write(part, text, width);
        return isPressed;
    }

    public bool Toggle(string text, bool isOn, float width)
    {
        var part = Control(GuiKind.Toggle, text);
        // The flip comes before ShowState, so the tick follows in the same frame.
        if (part.TakePress() && Enabled)
            (isOn, Changed) = (!isOn, true);
        part.ShowState(Enabled, isOn);
        part.ShowTick(LineHeight * 0.7f);
        Write(part, text, width);
        return isOn;
    }

    public string Field(string text, int limit, float width, int lines = 1)
    {
        var part = Control(lines > 1 ? GuiKind.TextArea : GuiKind.Field, open.Peek().LatestLabel);
        var edited = part.TakeEdit(text, limit);
        part.ShowState(Enabled, isLit: false);
        Fit(part);
        // Replaces the single line's height that Fit has just set, so it must come after it.
        part.Rect.MinHeight = lines * LineHeight;
        part.Rect.Width = width > 0 ? width * Scale.X : Length.Fill;
        part.Rect.MinWidth = LeastFieldUnits * Scale.X;
        Changed |= edited is not null;
        return edited ?? text;
    }

    public float Slider(float value, float min, float max)
    {
        var part = Control(GuiKind.Slider, open.Peek().LatestLabel);
        var moved = part.TakeMove(value, min, max);
        part.ShowState(Enabled, isLit: false);
        // Set here because Fit needs a text, which a slider part doesn't have.
        part.Rect.MinHeight = LineHeight;
        part.Rect.MinWidth = LeastFieldUnits * Scale.X;
        Changed |= moved is not null;
        return moved ?? value;
    }

    public void Space(float units)
    {
        var part = open.Peek().Next(GuiKind.Space);
        // At Scale 2, 3 a space of 10 is 20 by 1 pixels in a row and 1 by 30 elsewhere.
        var isAcross = open.Peek().Kind == GuiKind.Row;
        part.Rect.Width = isAcross ? units * Scale.X : 1;
        part.Rect.Height = isAcross ? 1 : units * Scale.Y;
    }

    void Run()
    {
        drawn.Clear();
        host.Objects.DrawGui();
        foreach (var (title, part) in windows)
        {
            if (drawn.Contains(title))
                continue;
            part.Destroy();
            // A Dictionary allows removal while it is enumerated; adding a window here would break
            // the loop.
            windows.Remove(title);
        }
    }

    Canvas CreateCanvas()
    {
        // Without a scaler its units are pixels, which the uneven scale needs.
        var root = new SceneObject("Gui", transform: new RectTransform());
        // The parts in the windows dictionary stand on this canvas and are kept from scene to
        // scene too.
        root.KeepAcrossScenes();
        var created = root.Add(new Canvas { SortingOrder = OverEverything });
        host.Service<EventSystem>().AlwaysOn = root.Transform;
        return created;
    }

    void Enter(GuiPart part)
    {
        part.Begin();
        open.Push(part);
    }

    GuiPart Control(GuiKind kind, string caption)
    {
        var part = open.Peek().Next(kind);
        // A new entry starts at 0, so the first "Stop" button gets 1 and the second 2. A toggle
        // "Stop" is counted apart, as the kind is in the key. The ref holds only until the
        // dictionary is next added to.
        ref var count = ref CollectionsMarshal.GetValueRefOrAddDefault(captions, (caption, kind), out _);
        part.Name(window, caption, ++count);
        return part;
    }

    void Write(GuiPart part, string text, float width)
    {
        part.Text!.SetText(text);
        part.Text.Color = Color;
        part.Rect.Width = WidthOf(width);
        part.Text.AutoSize = width > 0 || part.Kind == GuiKind.Button;
        part.Rect.Height = open.Peek().Kind == GuiKind.Area ? Length.Fill : default;
        Fit(part);
    }

    void Fit(GuiPart part)
    {
        // The smaller scale decides: 2, 3 gives 22, while at 1, 1 the floor of 14 beats 11.
        part.Text!.FontSize = Math.Max(SmallestLetters, LetterUnits * Math.Min(Scale.X, Scale.Y));
        part.Rect.MinHeight = LineHeight;
    }

    Length WidthOf(float units) => units > 0 ? units * Scale.X : default(Length);
}
