/*
 * Keeps the scene objects behind the calls of Gui as a tree that outlives the frame. GuiPass
 * enters a container with Begin, takes a child with Next for each call and leaves with End, which
 * destroys the children not asked for. Children are matched by order and kind, not by caption, so
 * a reused control gets its current id from Name. Input comes through events and waits in
 * pressedCaption, edited or moved until the matching Take method hands it over once.
 */
using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// The names count at run time: they name the scene objects and, in lower case, end the control
/// ids, so renaming Button would change "DebugUI.Stop.button".
/// </summary>
enum GuiKind
{
    Window,
    Area,
    Row,
    Column,
    Indent,
    Grid,
    ScrollView,
    Space,
    Label,
    Button,
    Toggle,
    Field,
    /// <summary>
    /// Apart from Field because Multiline is set only once, when the part is built.
    /// </summary>
    TextArea,
    Slider,
}

/// <summary>What stands behind one call of <see cref="Gui"/>, from frame to frame.</summary>
sealed class GuiPart
{
    const float SmallestCaption = 9;

    static readonly Color idle = Color.FromRgb(0x39424E);
    static readonly Color hovered = Color.FromRgb(0x4B5766);
    static readonly Color pressed = Color.FromRgb(0x262C35);
    static readonly Color lit = Color.FromRgb(0x2F6F9E);
    static readonly Color sunken = Color.FromRgb(0x161A20);

    /// <summary>
    /// In the order of the calls; the index here is also the sibling index under the holder.
    /// </summary>
    readonly List<GuiPart> parts = [];
    readonly SceneObject root;
    readonly Transform holder;
    readonly Image? box;
    readonly SceneObject? tick;
    readonly ScrollRect? scrollView;
    readonly InputField? field;
    readonly Slider? slider;
    Vector2 toldPosition;
    /// <summary>
    /// Index of the part for the next call. Those from here on have not been asked for yet in this
    /// frame.
    /// </summary>
    int next;
    string caption = "";
    int number;
    /// <summary>
    /// The caption at the moment of the click, or null when no press is waiting.
    /// </summary>
    string? pressedCaption;
    string? edited;
    float? moved;
    bool holdsColumns;
    bool holdsFields;

    /// <summary>
    /// The object stays inactive until its components and their links are in place, so none starts
    /// half built. Space matches no case and remains a bare rectangle.
    /// </summary>
    public GuiPart(GuiKind kind, Transform parent)
    {
        Kind = kind;
        root = new(kind.ToString(), parent, active: false, new RectTransform());
        holder = root.Transform;
        switch (kind)
        {
            case GuiKind.Window:
                root.Add(new Image());
                root.Add(new Column { Gap = 4 });
                break;
            case GuiKind.Area or GuiKind.Column or GuiKind.Indent:
                root.Add(new Column { Gap = 4 });
                break;
            case GuiKind.Row:
                root.Add(new Row { Gap = 8 });
                break;
            case GuiKind.Grid:
                root.Add(new Grid { Gap = 4 });
                break;
            case GuiKind.ScrollView:
                // From here on the holder is the content, so child parts go into it and the root
                // clips them. Content reads the holder, so this must come first.
                holder = new SceneObject("Content", holder, transform: new RectTransform()).Transform;
                Content.SetAnchor(Anchor.TopStretch);
                holder.SceneObject.Add(new Column { Gap = 4 });
                root.Add(new ClipShape());
                scrollView = root.Add(
                    new ScrollRect
                    {
                        Content = Content,
                        Movement = ScrollMovement.Clamped,
                        ThumbColor = hovered,
                    }
                );
                (Rect.Width, Rect.Height) = (Length.Fill, Length.Fill);
                break;
            case GuiKind.Label:
                Text = root.Add(new PlainText());
                break;
            case GuiKind.Button:
                box = root.Add(new Image());
                // The field is read when the click comes, so this records the caption shown then,
                // not the one at building time.
                root.Add(new Button()).Clicked.Add(() => pressedCaption = caption);
                Text = AddText(new(8, 0, 8, 0));
                (Text.Align, Text.AutoSize, Text.MinSize) = (Alignment.Center, true, SmallestCaption);
                break;
            case GuiKind.Toggle:
                root.Add(new Row { Gap = 8 });
                box = new SceneObject("Box", holder, transform: new RectTransform()).Add(new Image());
                tick = new SceneObject("Tick", box.Transform, transform: new RectTransform());
                tick.Add(new Image { Color = Color.White });
                // A plain button, since the caller owns the state: a click is only noted here, and
                // GuiPass.Toggle flips the value.
                root.Add(new Button()).Clicked.Add(() => pressedCaption = caption);
                Text = AddText(default);
                break;
            case GuiKind.Field or GuiKind.TextArea:
                box = root.Add(new Image { Color = sunken });
                var window = new SceneObject("Window", holder, transform: new RectTransform());
                window.UseTransform<RectTransform>().SetAnchor(Anchor.Stretch);
                window.UseTransform<RectTransform>().Margin = new(6, 0, 6, 0);
                window.Add(new ClipShape());
                Text = new SceneObject("Text", window.Transform, transform: new RectTransform()).Add(
                    new PlainText { Wrap = false }
                );
                Text.RectTransform.SetAnchor(Anchor.Left);
                field = root.Add(new InputField { Label = Text, Multiline = kind == GuiKind.TextArea });
                field.Changed.Add(text => edited = text);
                Rect.Width = Length.Fill;
                break;
            case GuiKind.Slider:
                box = root.Add(new Image { Color = sunken });
                var track = new SceneObject("Track", holder, transform: new RectTransform()).Transform;
                ((RectTransform)track).SetAnchor(Anchor.Stretch);
                ((RectTransform)track).Margin = new(6, 0, 6, 0);
                var handle = new SceneObject("Handle", track, transform: new RectTransform()).Add(
                    new Image { Color = hovered }
                );
                (handle.RectTransform.Width, handle.RectTransform.Height) = (12, Length.Fill);
                slider = root.Add(new Slider { Handle = handle.RectTransform });
                slider.Changed.Add(value => moved = value);
                Rect.Width = Length.Fill;
                break;
        }
        root.SetActive(true);
    }

    public GuiKind Kind { get; }
    public RectTransform Rect => (RectTransform)root.Transform;
    public RectTransform Content => (RectTransform)holder;
    public Label? Text { get; }
    public Image? Fill => root.Get<Image>();

    /// <summary>The caption of the latest label in it, by which a field is known.</summary>
    public string LatestLabel { get; set; } = "";

    /// <summary>
    /// Must precede a frame's first Next; otherwise the calls would go on behind the last frame's
    /// parts and build new ones.
    /// </summary>
    public void Begin() => (next, LatestLabel, holdsColumns, holdsFields) = (0, "", false, false);

    /// <summary>The part behind the next call. One that was there for a call of another kind makes way.</summary>
    public GuiPart Next(GuiKind kind)
    {
        // With a label, a button and a slider kept, the calls label and slider drop the button and
        // find the slider in its place. The calls label, toggle and slider drop the button, put a
        // new toggle at index 1 and still keep the slider.
        if (next < parts.Count && parts[next].Kind != kind)
        {
            parts[next].Destroy();
            parts.RemoveAt(next);
        }
        if (next == parts.Count || parts[next].Kind != kind)
        {
            var part = new GuiPart(kind, holder);
            if (next < parts.Count)
                part.root.Transform.SiblingIndex = next;
            parts.Insert(next, part);
        }
        holdsColumns |= kind is GuiKind.Column or GuiKind.Indent;
        holdsFields |= kind is GuiKind.Field or GuiKind.TextArea or GuiKind.Slider;
        return parts[next++];
    }

    /// <summary>Removes the controls that no call has asked for in this frame.</summary>
    public void End(GuiPart? parent)
    {
        for (var i = parts.Count; i > next; i--)
            parts[i - 1].Destroy();
        parts.RemoveRange(next, parts.Count - next);

        // Words stand in the middle of their line; the columns of a table begin at the same height.
        if (Kind == GuiKind.Row)
            root.Get<Row>()!.Align = holdsColumns ? Alignment.TopLeft : Alignment.Left;

        // A field takes what room there is, and within a row its group must ask for that room.
        if (Kind is GuiKind.Row or GuiKind.Column && Rect.Width.Kind != LengthKind.Fixed)
            Rect.Width = holdsFields ? Length.Fill : default;
        // Inner groups close before outer ones, so the need for room has climbed from a field to
        // the groups around it before those choose their width.
        parent?.holdsFields |= holdsFields;
    }

    public void Destroy() => EngineObject.DestroyNow(root);

    public void Name(string window, string newCaption, int newNumber)
    {
        // Parts without a control, such as rows and labels, take no id. The string is built anew
        // only when caption or number differs.
        if (
            root.Get<Control>() is not { } control
            || (control.ControlId is not null && (caption, number) == (newCaption, newNumber))
        )
            return;
        (caption, number) = (newCaption, newNumber);
        control.ControlId =
            $"{window}.{caption}{(number > 1 ? $" {number}" : "")}.{Kind.ToString().ToLowerInvariant()}";
    }

    /// <summary>
    /// Whether the button was pressed since the last call. A press doesn't count if the caption has changed since: the
    /// list has moved on, and the player meant another button.
    /// </summary>
    public bool TakePress()
    {
        var isPressed = pressedCaption == caption;
        // The press is dropped even if it doesn't match, so it can't count later when the old
        // caption returns.
        pressedCaption = null;
        return isPressed;
    }

    public void ShowState(bool isEnabled, bool isLit)
    {
        var control = root.Get<Control>()!;
        control.Interactable = isEnabled;
        // The first match wins: fields and sliders keep one colour, a press shows even on a lit
        // button, and hovering doesn't hide that a button is lit.
        box!.Color = control.State switch
        {
            _ when field is not null || slider is not null => sunken,
            ControlState.Pressed => pressed,
            ControlState.Hovered when !isLit => hovered,
            _ => isLit ? lit : idle,
        };
        tick?.SetActive(isLit);
    }

    public void ShowTick(float size)
    {
        (box!.RectTransform.Width, box.RectTransform.Height) = (size, size);
        var inner = (RectTransform)tick!.Transform;
        (inner.Width, inner.Height) = (size / 2, size / 2);
    }

    /// <summary>The text that the player has made of it, or null.</summary>
    public string? TakeEdit(string text, int limit)
    {
        field!.Limit = limit;
        var result = edited;
        edited = null;
        // A waiting edit wins over the caller's text, which is still the old one. If the player
        // makes "ab" into "abc", this returns "abc" and leaves the field alone; if the caller
        // passes "ab" again in the next frame, the field goes back to it.
        if (result is null && field.Text != text)
            field.SetSilently(text);
        return result;
    }

    /// <summary>Where the player has moved it, or null.</summary>
    public float? TakeMove(float value, float min, float max)
    {
        var result = moved;
        moved = null;
        (slider!.Min, slider.Max) = (min, max);
        // The caller's value moves the handle only when no move is waiting, or it would undo the
        // player's drag.
        if (result is null && slider.Value != value)
            slider.SetSilently(value);
        return result;
    }

    /// <summary>Goes to a position that isn't the one it has told last, and tells where it is.</summary>
    public Vector2 Scroll(Vector2 position, float scale)
    {
        // At scale 2 a new position of 50 puts the content at 100 pixels. If the player scrolls on
        // to 120, this tells 60, and handing 60 back leaves the scrolling alone. The scale must
        // not be 0, as the result is divided by it.
        if (position != toldPosition)
        {
            scrollView!.StopMovement();
            Content.AnchoredPosition = new(0, position.Y * scale);
        }
        return toldPosition = new(0, Content.AnchoredPosition.Y / scale);
    }

    Label AddText(Border margin)
    {
        var text = new SceneObject("Text", holder, transform: new RectTransform()).Add(new PlainText());
        text.RectTransform.Margin = margin;
        return text;
    }
}
