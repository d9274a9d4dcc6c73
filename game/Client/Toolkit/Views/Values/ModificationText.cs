/*
 * Reads the short texts that stand for modifications and number pairs, and builds the error for a
 * kind that Apply doesn't know.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

static class ModificationText
{
    /// <summary>
    /// Reads the kind of a modification and, after a space, its value; without one, that is 0.
    /// </summary>
    public static (TKind Kind, string Value) Split<TKind>(string text)
        where TKind : struct, Enum
    {
        // Only the first space splits, so "Max 5" gives Max and "5". The value stays text, for the
        // caller to parse as its own type.
        var words = text.Split(' ', 2, StringSplitOptions.TrimEntries);
        return (Enum.Parse<TKind>(words[0], ignoreCase: true), words.ElementAtOrDefault(1) ?? "0");
    }

    public static NotImplementedException Unknown(Enum kind) => new($"There is no modification {kind}.");

    /// <summary>
    /// "3,4" becomes the pair 3 and 4; any other count of numbers throws.
    /// </summary>
    [SceneParser]
    public static Int2 ParseInt2(string text) =>
        Array.ConvertAll(text.Split(','), part => int.Parse(part, CultureInfo.InvariantCulture)) is [var x, var y]
            ? new(x, y)
            : throw new FormatException($"'{text}' is not 2 whole numbers");

    /// <summary>
    /// The pattern matches any pair and only names it, so bad text fails in ParseInt2.
    /// </summary>
    [SceneParser]
    public static Murk.Vector2i ParseVector2i(string text) =>
        ParseInt2(text) is var pair ? new(pair.x, pair.y) : default;
}
