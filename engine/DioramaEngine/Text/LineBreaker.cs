namespace DioramaEngine;

/// <summary>Letters from <paramref name="Start"/> up to <paramref name="End"/>; the width leaves out spaces at the end.</summary>
/// <param name="Size">That of its largest letter.</param>
readonly record struct TextLine(int Start, int End, float Width, float Size);

/// <summary>Breaks after spaces and hyphens, and between Chinese characters except before closing and after opening marks.</summary>
static class LineBreaker
{
    const string NeverFirst = "、。，．：；！？）］｝〉》」』】〕’”…·ー々～％,.:;!?)]}%";
    const string NeverLast = "（［｛〈《「『【〔‘“([{";

    // A text must still fit the width that it has asked for, after that has gone through sums of floats.
    const float Slack = 0.002f;

    /// <summary>Fills the lines, and tells whether a word had to be cut.</summary>
    public static bool Break(List<Letter> letters, float width, List<TextLine> lines)
    {
        lines.Clear();
        var cutsWord = false;
        for (var start = 0; start < letters.Count; )
        {
            var (end, lastGap, x) = (start, start, 0f);
            for (; end < letters.Count && (end == start || letters[end - 1].Character != '\n'); end++)
            {
                var letter = letters[end];
                if (end > start && MayBreak(letters[end - 1].Character, letter))
                    lastGap = end;
                x += letter.Advance + (end > start ? letter.Kerning : 0);
                if (x <= width + Slack || letter.IsSpace || end == start)
                    continue;

                cutsWord |= lastGap == start;
                end = lastGap == start ? end : lastGap;
                break;
            }
            lines.Add(Measure(letters, start, end));
            start = end;
        }
        return cutsWord;
    }

    public static TextLine Measure(List<Letter> letters, int start, int end)
    {
        var (x, width, size) = (0f, 0f, 0f);
        for (var i = start; i < end; i++)
        {
            x += letters[i].Advance + (i > start ? letters[i].Kerning : 0);
            width = letters[i].IsSpace ? width : x;
            size = Math.Max(size, letters[i].Look.Size);
        }
        return new(start, end, width, size);
    }

    static bool MayBreak(int before, in Letter letter)
    {
        if (letter.IsSpace || NeverFirst.Contains((char)letter.Character) || NeverLast.Contains((char)before))
            return false;
        return before is ' ' or '\u200B'
            || (before is '-' or '–' or '—' && !char.IsDigit((char)letter.Character))
            || IsIdeographic(before)
            || IsIdeographic(letter.Character);
    }

    static bool IsIdeographic(int character) =>
        character
            is (>= 0x2E80 and <= 0x9FFF)
                or (>= 0xF900 and <= 0xFAFF)
                or (>= 0xFF00 and <= 0xFFEF)
                or (>= 0x20000 and <= 0x3FFFF);
}
