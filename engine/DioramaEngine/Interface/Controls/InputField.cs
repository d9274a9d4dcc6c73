/*
 * Lets the player edit a string with keyboard and pointer, and mirrors it into a label that slides
 * inside its parent. A press focuses the field and places the caret, and a drag extends the
 * selection. While focused, OnUpdate reads the keys; typing, pasting and deleting all go through
 * Replace, which filters the input and assigns Text. Set then stores the string, pulls caret and
 * mark back into range, and calls Show before it raises Changed. Show fills the label and scrolls
 * it to the caret, while PaintOver draws the caret or selection from the label's caret places.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using System.Text;

namespace DioramaEngine;

/// <summary>
/// Decides which typed or pasted characters Allows accepts; text assigned from code is not checked
/// against it.
/// </summary>
public enum InputContent
{
    Standard,
    Integer,
    Decimal,
    Alphanumeric,

    /// <summary>Shown as dots, and never copied.</summary>
    Password,
}

/// <summary>Text that the player edits, with caret, selection, copy and paste. Usually it is one line.</summary>
[ControlKind("field")]
public class InputField : Control, IPointerDrag
{
    string text = "";
    /// <summary>
    /// An index in UTF-16 units, from 0 to text.Length. When it equals the mark, nothing is
    /// selected.
    /// </summary>
    int caret;

    // The other end of the selection.
    int mark;
    float caretMovedAt;

    [AllowNull]
    public string Text
    {
        get => text;
        set => Set(value ?? "", tell: true);
    }

    /// <summary>Shows the text. It stands at the left end or the top of its parent, which cuts it off.</summary>
    public Label? Label { get; set; }

    /// <summary>Enter begins a new line, and long ones are wrapped.</summary>
    public bool Multiline { get; set; }

    /// <summary>Shown while the text is empty.</summary>
    public Graphic? Placeholder { get; set; }

    /// <summary>The most characters that can be typed; 0 means any number.</summary>
    public int Limit { get; set; }
    public InputContent ContentType { get; set; }
    public Color SelectionColor { get; set; } = Color.White.WithAlpha(0.3f);
    public bool IsFocused { get; private set; }
    public SceneEvent<string> Changed { get; } = new();

    /// <summary>Raised when Enter is pressed in a field of one line.</summary>
    public SceneEvent<string> Submitted { get; } = new();

    /// <summary>Raised when the field has lost the focus, in whatever way.</summary>
    public SceneEvent<string> EditEnded { get; } = new();

    /// <summary>Whether the keys belong to a field now, and not to the game.</summary>
    public static bool IsTyping => EventSystem.Current.Selected?.Get<InputField>() is { IsFocused: true };

    (int Start, int End) Selection => (Math.Min(caret, mark), Math.Max(caret, mark));

    public void SetSilently(string value) => Set(value, tell: false);

    public void Focus()
    {
        (EventSystem.Current.Selected, IsFocused) = (SceneObject, true);
        MoveCaret(text.Length, selects: false);
    }

    /// <summary>
    /// Ends the editing but keeps the text. The flag is cleared before the event, so a handler that
    /// calls this again returns at once. Moving the caret to 0 scrolls a long text back to its
    /// beginning.
    /// </summary>
    public void Unfocus()
    {
        if (!IsFocused)
            return;
        IsFocused = false;
        MoveCaret(0, selects: false);
        EditEnded.Invoke(text);
    }

    public override void OnPointerDown(PointerEventData pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable)
            return;
        var index = IndexAt(pointer);
        (EventSystem.Current.Selected, IsFocused) = (SceneObject, true);
        // With Shift the mark stays where it was, so the press extends the selection to the new
        // caret.
        MoveCaret(index, Keys.IsDown(Key.Shift));
    }

    public virtual void OnDrag(PointerEventData pointer)
    {
        if (IsFocused)
            MoveCaret(IndexAt(pointer), selects: true);
    }

    protected internal override void PaintOver(in Painter painter)
    {
        if (!IsFocused || Label?.Transform.Parent is not RectTransform window)
            return;

        // The label's parent in this control's own space; Draw cuts caret and selection to it, as
        // scrolled text reaches beyond it.
        var seen = Rect.Around(Transform.ToLocal(window.WorldCenter).AsVector2(), window.Rect.Size);
        if (caret == mark)
        {
            // The caret shows for the first 0.6 of each second since it last moved, so it stays
            // visible while the player types or moves it.
            if ((Time.UnscaledNow - caretMovedAt) % 1 < 0.6f)
                Draw(painter, PlaceOf(caret), 2, Label.Color);
            return;
        }

        // Draws one rectangle for each line. When the next place has another Y, the strip so far
        // is closed at the last place on the old line and a new one begins; the strip still open
        // after the loop is drawn last.
        var (start, end) = (PlaceOf(Selection.Start), PlaceOf(Selection.Start));
        for (var index = Selection.Start; index < Selection.End; )
        {
            index = After(index);
            var next = PlaceOf(index);
            if (next.Y != start.Y)
            {
                Draw(painter, start, end.X - start.X, SelectionColor);
                start = next;
            }
            end = next;
        }
        Draw(painter, start, end.X - start.X, SelectionColor);

        void Draw(in Painter painter, Vector2 at, float width, Color color)
        {
            var height = Label.FontSize * 1.3f;
            painter.Draw(null, seen.Intersect(new(at.X, at.Y - height / 2, width, height)), painter.Pack(color));
        }

        Vector2 PlaceOf(int index) =>
            Transform.ToLocal(Label.Transform.ToWorld(new(Label.CaretPlace(index), 0))).AsVector2();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Multiline && Label is not null)
        {
            (Label.Wrap, Label.Align) = (true, Alignment.TopLeft);
            Label.RectTransform.SetAnchor(Anchor.TopStretch);
            (Placeholder as Label)?.Align = Alignment.TopLeft;
        }
        // Show does not scroll while the field is inactive, so the position is brought up to date
        // here.
        Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsFocused = false;
    }

    protected override void OnUpdate()
    {
        if (!IsFocused)
            return;
        if (EventSystem.Current.Selected != SceneObject || !IsInteractable || Keys.WasPressed(Key.Escape))
        {
            Unfocus();
            return;
        }

        if (!Keys.Typed.IsEmpty)
            Replace(Keys.Typed);
        // Many keyboard layouts report AltGr as Control with Alt, and the characters typed that
        // way must not run shortcuts.
        if (Keys.IsDown(Key.Control) && !Keys.IsDown(Key.Alt))
            RunShortcuts();
        RunEditingKeys();
        if (Multiline && Keys.WasPressedOrRepeated(Key.Enter))
        {
            Replace("\n");
        }
        else if (Keys.WasPressed(Key.Enter))
        {
            // Submitted comes before Unfocus, so its handlers run before those of EditEnded.
            Submitted.Invoke(text);
            Unfocus();
        }
    }

    void RunShortcuts()
    {
        if (Keys.WasPressed(Key.A))
            (mark, caret) = (0, text.Length);
        if ((Keys.WasPressed(Key.C) || Keys.WasPressed(Key.X)) && caret != mark && ContentType != InputContent.Password)
            Clipboard.Text = text[Selection.Start..Selection.End];
        // Without a selection this changes nothing. In a password field it removes the selection
        // without copying it.
        if (Keys.WasPressed(Key.X))
            Replace("");
        if (Keys.WasPressedOrRepeated(Key.V))
            Replace(Clipboard.Text);
    }

    void RunEditingKeys()
    {
        var selects = Keys.IsDown(Key.Shift);
        // Without Shift, an arrow first collapses a selection to its near end instead of stepping
        // from the caret.
        if (Keys.WasPressedOrRepeated(Key.Left))
            MoveCaret(caret != mark && !selects ? Selection.Start : Before(caret), selects);
        if (Keys.WasPressedOrRepeated(Key.Right))
            MoveCaret(caret != mark && !selects ? Selection.End : After(caret), selects);
        // Y grows upwards, so the line above is +1.
        if (Keys.WasPressedOrRepeated(Key.Up))
            MoveCaretByLine(1, selects);
        if (Keys.WasPressedOrRepeated(Key.Down))
            MoveCaretByLine(-1, selects);
        if (Keys.WasPressed(Key.Home))
            MoveCaret(0, selects);
        if (Keys.WasPressed(Key.End))
            MoveCaret(text.Length, selects);

        var backwards = Keys.WasPressedOrRepeated(Key.Backspace);
        if (!backwards && !Keys.WasPressedOrRepeated(Key.Delete))
            return;
        // With nothing selected, the neighbour to be removed becomes the selection. At either end
        // of the text the mark does not move, and Replace changes nothing.
        if (caret == mark)
            mark = backwards ? Before(caret) : After(caret);
        Replace("");
    }

    /// <summary>
    /// Steps back over one code point, so a surrogate pair is not split: in a text of one letter
    /// and one emoji, 3 leads to 1. After passes a whole text element instead, so Delete takes a
    /// letter with its combining accent, while Backspace takes the accent alone.
    /// </summary>
    int Before(int index) => Math.Max(0, index - (index > 1 && char.IsLowSurrogate(text[index - 1]) ? 2 : 1));

    int After(int index) => index + StringInfo.GetNextTextElementLength(text, index);

    /// <summary>Puts what is allowed of the input in place of the selection.</summary>
    void Replace(ReadOnlySpan<char> input)
    {
        var (head, tail) = (text[..Selection.Start], text[Selection.End..]);
        // A refused character is skipped and the rest still tried. Each accepted one joins the
        // head at once, so pasting "1.2.3" into an empty decimal field gives "1.23". Limit counts
        // UTF-16 units, so an emoji outside the basic plane uses two.
        foreach (var rune in input.EnumerateRunes())
        {
            if (
                (Limit == 0 || head.Length + rune.Utf16SequenceLength + tail.Length <= Limit)
                && Allows(rune, head, tail)
            )
                head += rune;
        }
        // The caret must be set before Text, because that assignment scrolls to it and may raise
        // Changed.
        caret = mark = head.Length;
        caretMovedAt = Time.UnscaledNow;
        Text = head + tail;
    }

    /// <summary>
    /// The order of the arms matters: the first keeps anything from being put before a minus sign,
    /// and the digit arm refuses what the sign and point arms did not take. Unfinished numbers such
    /// as "-" or "." can be typed, so whoever parses the text must expect them.
    /// </summary>
    bool Allows(Rune rune, string head, string tail) =>
        (ContentType, rune.Value) switch
        {
            (InputContent.Integer or InputContent.Decimal, _) when tail.StartsWith('-') => false,
            (InputContent.Integer or InputContent.Decimal, '-') => head == "",
            (InputContent.Decimal, '.') => !(head + tail).Contains('.'),
            (InputContent.Integer or InputContent.Decimal, var digit) => digit is >= '0' and <= '9',
            (InputContent.Alphanumeric, _) => Rune.IsLetterOrDigit(rune),
            (_, '\n') => Multiline,
            _ => !Rune.IsControl(rune) && (Label?.Font ?? Font.Default).Has(rune.Value),
        };

    /// <summary>
    /// Takes the value as it is, without Limit or Allows. Caret and mark are clamped before Show
    /// asks the label for their places, and Changed comes last, so its handlers see the finished
    /// state.
    /// </summary>
    void Set(string value, bool tell)
    {
        var isNew = value != text;
        text = value;
        (caret, mark) = (Math.Min(caret, text.Length), Math.Min(mark, text.Length));
        Show();
        if (isNew && tell && IsActiveAndEnabled)
            Changed.Invoke(text);
    }

    void MoveCaret(int index, bool selects)
    {
        (caret, mark, caretMovedAt) = (index, selects ? mark : index, Time.UnscaledNow);
        Show();
    }

    /// <summary>
    /// Aims one line height above or below the caret and takes the nearest index. On the first or
    /// last line the nearest place is the caret's own line, so it stays there.
    /// </summary>
    void MoveCaretByLine(int lines, bool selects)
    {
        if (Multiline && Label is not null)
            MoveCaret(
                IndexAt(Label.CaretPlace(caret) + new Vector2(0, lines * Label.FontSize * Label.LineHeight)),
                selects
            );
    }

    int IndexAt(PointerEventData pointer) =>
        Label is null ? text.Length : IndexAt(Label.RectTransform.ScreenToLocal(pointer.Position));

    /// <param name="point">In the label's own space.</param>
    int IndexAt(Vector2 point)
    {
        var (nearest, least) = (0, (float.MaxValue, 0f));
        // Tries each caret place, including the one after the last character, so an empty text
        // gives 0. With places at X 0, 20 and 45 on one line, a point at 30 gives index 1.
        for (var index = 0; ; index = After(index))
        {
            // The line counts first, and the place in it second.
            var way = Vector2.Abs(Label!.CaretPlace(index) - point);
            if ((way.Y, way.X).CompareTo(least) < 0)
                (nearest, least) = (index, (way.Y, way.X));
            if (index >= text.Length)
                return nearest;
        }
    }

    // Shows the text, shifted so that the caret stays in view.
    void Show()
    {
        Placeholder?.Enabled = text == "";

        // A line that nothing is written in yet needs a letter without a width.
        Label?.Text =
            ContentType == InputContent.Password ? new string('•', text.Length)
            : Multiline && text.EndsWith('\n') ? $"{text}\u200B"
            : text;
        if (!IsActiveAndEnabled || Label?.Transform.Parent is not RectTransform window)
            return;

        var (rect, place, slide) = (
            Label.RectTransform.Rect,
            Label.CaretPlace(caret),
            Label.RectTransform.AnchoredPosition
        );
        if (Multiline)
        {
            // The slide is how far the label is raised. It changes only as far as the caret's line
            // needs: in a window 100 high with lines of 20, a caret 130 down raises it from 0 to
            // 40, and going back to 30 down lowers it to 20.
            var (down, half) = (rect.YMax - place.Y, Label.FontSize * Label.LineHeight / 2);
            slide = new(0, Math.Max(0, Math.Min(Math.Max(slide.Y, down + half - window.Rect.Height), down - half)));
        }
        else
        {
            // Two units are kept free for the caret's width. Room is at least 0, because
            // Math.Clamp throws when its lower bound exceeds the upper one.
            var (x, room) = (place.X - rect.XMin, Math.Max(0, window.Rect.Width - 2));
            var end = Label.CaretPlace(text.Length).X - rect.XMin;
            // The inner Max closes a gap at the right after text was deleted, the clamp keeps the
            // caret in view, and the outer Min prevents a gap at the left. With room 100 and the
            // caret at the end of 250 units, the slide goes from 0 to -150.
            slide = new(Math.Min(0, Math.Clamp(Math.Max(slide.X, room - end), -x, room - x)), 0);
        }
        Label.RectTransform.AnchoredPosition = slide;
    }
}
