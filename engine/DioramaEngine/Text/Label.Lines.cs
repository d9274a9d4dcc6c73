/*
 * Reads a label's text into letters, breaks them into lines and looks for a font size that fits a
 * rectangle, with widths and heights in ems until a size is multiplied in. FitTo is the way in for
 * drawing and for the caret: it reads the letters if needed, tries sizes downwards and may cut off
 * the end. The measuring methods overwrite the same list of lines, so whoever needs the lines for
 * a rectangle must call FitTo first. A fittedSize of 0 marks that they no longer belong to
 * fittedTo.
 */
using System.Numerics;

namespace DioramaEngine;

// From the text to lines that fit a rectangle.
public abstract partial class Label : IMeasured
{
    readonly List<Letter> letters = [];
    readonly List<TextLine> lines = [];
    bool hasLetters;
    /// <summary>
    /// CutOff has replaced the end of the letters by dots, so they must be read again before
    /// another measurement or fit.
    /// </summary>
    bool isCut;
    float naturalWidth;
    Vector2 fittedTo;
    float fittedSize;

    /// <summary>The width of the text unbroken, and its height at the rectangle's width.</summary>
    public Vector2 PreferredSize => new(Measured.MeasureWidth(), Measured.MeasureHeight(RectTransform.Rect.Width));

    /// <summary>The size it has shrunk to.</summary>
    public float ShownFontSize => FitTo(RectTransform.Rect.Size);

    /// <summary>The lines as they are seen, without tags.</summary>
    public IEnumerable<string> Lines
    {
        get
        {
            FitTo(RectTransform.Rect.Size);
            return [.. lines.Select(line => string.Concat(letters[line.Start..line.End].Select(Spell)).TrimEnd())];

            static string Spell(Letter letter) => char.ConvertFromUtf32(letter.Character);
        }
    }

    bool IMeasured.HasSize => true;
    IMeasured Measured => this;
    Font UsedFont => Font ?? Font.Default;
    /// <summary>
    /// Kept from exceeding FontSize, since Math.Clamp in FitTo throws if its lower bound is above
    /// the upper one.
    /// </summary>
    float SmallestSize => AutoSize ? Math.Min(MinSize, FontSize) : FontSize;

    float IMeasured.MeasureWidth()
    {
        ReadLetters();
        return naturalWidth * FontSize;
    }

    // A text first shrinks and only then wraps. A line that has shrunk stays as high as a full one.
    float IMeasured.MeasureHeight(float width)
    {
        ReadLetters();
        // With a natural width of 10 ems and sizes from 15 to 18, a width of 160 still holds one
        // line at 15; a width of 140 wraps at 140 / 15 = 9.33 ems.
        var wraps = Wrap && naturalWidth * SmallestSize > width + 0.01f;
        var size = wraps ? SmallestSize : FontSize;
        LineBreaker.Break(letters, wraps ? width / size : float.MaxValue, lines);
        fittedSize = 0;
        return Math.Max(LinesHeight() * size, LineHeight * FontSize);
    }

    /// <summary>Where the caret stands before that character, in the label's own space: at the middle of its line.</summary>
    internal Vector2 CaretPlace(int index)
    {
        var rect = RectTransform.Rect;
        var size = FitTo(rect.Size);
        var align = Align.Share();
        var y = float.Lerp(Math.Max(LinesHeight(), LineHeight) * size, rect.Height, align.Y);
        var number = 0;
        for (; number + 1 < lines.Count && letters[lines[number + 1].Start].Source <= index; number++)
            y -= lines[number].Size * LineHeight * size;

        // An empty text has no lines, yet its caret needs a place and a height.
        var line = number < lines.Count ? lines[number] : new(0, 0, 0, 1);
        var x = (rect.Width / size - line.Width) * align.X;
        // One character can give several letters with the same Source, such as ß among capitals;
        // the caret then stands before the first.
        for (var i = line.Start; i < line.End && letters[i].Source < index; i++)
            x += letters[i].Advance + (i + 1 < line.End ? letters[i + 1].Kerning : 0);
        return rect.Min + new Vector2(x * size, y - line.Size * LineHeight * size / 2);
    }

    void ReadLetters()
    {
        if (hasLetters && !isCut)
            return;

        Host.Service<RichText>().Read(characters.AsSpan(0, length), UsedFont, FontStyle, FontSize, RichText, letters);
        LineBreaker.Break(letters, float.MaxValue, lines);
        (hasLetters, isCut, fittedSize, naturalWidth) = (true, false, 0, LinesWidth());
    }

    float FitTo(Vector2 room)
    {
        if (hasLetters && fittedSize > 0 && fittedTo == room)
            return fittedSize;

        ReadLetters();
        var size = FontSize;
        // Goes straight to the size at which a single line fills the room: 165 / 10 ems gives
        // about 16.5.
        if (AutoSize && naturalWidth * SmallestSize <= room.X)
            size = Math.Clamp(room.X / Math.Max(naturalWidth, 0.01f) + 0.001f, SmallestSize, FontSize);
        // Fits comes first because it also leaves the lines broken for the size on which the loop
        // ends. After 16.5 come 16 and 15.
        while (!Fits(size, room) && size > SmallestSize)
            size = Math.Max(SmallestSize, MathF.Ceiling(size) - 1);
        if (Overflow == TextOverflow.Ellipsis)
            CutOff(room / size);
        (fittedTo, fittedSize, quadScale) = (room, size, 0);
        return size;
    }

    bool Fits(float size, Vector2 room) =>
        !LineBreaker.Break(letters, Wrap ? room.X / size : float.MaxValue, lines)
        && LinesWidth() * size <= room.X + 0.1f
        && (lines.Count <= 1 || LinesHeight() * size <= room.Y + 0.1f);

    void CutOff(Vector2 room)
    {
        var count = lines.Count;
        while (lines.Count > 1 && LinesHeight() > room.Y + 0.01f)
            lines.RemoveAt(lines.Count - 1);
        if (lines.Count == 0 || (lines.Count == count && lines[^1].Width <= room.X + 0.01f))
            return;

        var (start, end) = (lines[^1].Start, lines[^1].End);
        // Shape kerns the dots against the last letter of the list, which needn't be the one they
        // will follow.
        var dots = DioramaEngine.RichText.Shape('…', length, letters[end - 1].Look, UsedFont, letters) with
        {
            Kerning = 0,
        };
        // If the room is too narrow for even one letter, the dots remain alone.
        while (
            end > start
            && (letters[end - 1].IsSpace || LineBreaker.Measure(letters, start, end).Width + dots.Advance > room.X)
        )
            end--;
        letters.RemoveRange(end, letters.Count - end);
        letters.Add(dots);
        lines[^1] = LineBreaker.Measure(letters, start, end + 1);
        isCut = true;
    }

    float LinesWidth()
    {
        var widest = 0f;
        foreach (var line in lines)
            widest = Math.Max(widest, line.Width);
        return widest;
    }

    float LinesHeight()
    {
        var height = 0f;
        foreach (var line in lines)
            height += line.Size * LineHeight;
        return height;
    }
}
