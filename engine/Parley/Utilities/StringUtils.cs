/*
 * Cuts, converts and prints text, and keeps no state. The methods that cut or convert a text hand
 * null back for null, while SimplifyNewlines and AppendList throw on it. AppendObject and
 * AppendList call each other, so a list within a list is printed in braces of its own.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;

namespace Parley;

public static class StringUtils
{
    [Flags]
    public enum ToSnakeCaseFlags
    {
        None = 0,
        SeparateConsecutiveUppercase = 1,
        Everything = SeparateConsecutiveUppercase,
    }

    /// <summary>
    /// The length counts only what is kept, and the sequence comes on top: abcdef cut to 4 gives
    /// abcd..., which is seven characters.
    /// </summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? Truncate(string? str, int length, string sequence = "...") =>
        str?.Length > length ? str[..length] + sequence : str;

    /// <summary>Cuts the beginning of a text that is too long.</summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? TruncateReverse(string? str, int length, string sequence = "...") =>
        str?.Length > length ? sequence + str[^length..] : str;

    /// <summary>
    /// Works on UTF-16 units, so a character stored as a surrogate pair becomes two question marks.
    /// </summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? ToASCII(string? str) =>
        str is null ? null : string.Concat(str.Select(letter => char.IsAscii(letter) ? letter : '?'));

    /// <summary>
    /// Null adds no text, and numbers come out the same whatever the system's culture is.
    /// </summary>
    public static StringBuilder AppendObject(StringBuilder sb, object? value) =>
        value is IList list ? AppendList(sb, list) : sb.Append(CultureInfo.InvariantCulture, $"{value}");

    public static StringBuilder AppendList(StringBuilder sb, IList list)
    {
        ArgumentNullException.ThrowIfNull(sb);
        ArgumentNullException.ThrowIfNull(list);
        sb.Append("{ ");
        for (var i = 0; i < list.Count; i++)
            AppendObject(i == 0 ? sb : sb.Append(", "), list[i]);
        return sb.Append(" }");
    }

    /// <summary>
    /// Writes a name in small letters with underscores. A run of capitals stays together up to its last one: userId
    /// gives user_id, XMLParser xml_parser, but userID user_i_d.
    /// </summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? ToSnakeCase(string? str, ToSnakeCaseFlags flags = ToSnakeCaseFlags.None)
    {
        if (str is null)
            return null;

        var separatesAll = flags.HasFlag(ToSnakeCaseFlags.SeparateConsecutiveUppercase);
        var result = new StringBuilder();
        for (var i = 0; i < str.Length; i++)
        {
            // The test for the last letter must come before the look at the next one, which would
            // run past the end. With SeparateConsecutiveUppercase a capital anywhere but in front
            // starts a word: XMLParser gives x_m_l_parser.
            var startsWord =
                i > 0
                && char.IsUpper(str[i])
                && (separatesAll || i == str.Length - 1 || !char.IsUpper(str[i - 1]) || !char.IsUpper(str[i + 1]));
            if (startsWord)
                result.Append('_');
            result.Append(char.ToLowerInvariant(str[i]));
        }
        return result.ToString();
    }

    /// <summary>Makes every line break a single LF, whatever system wrote it.</summary>
    public static string SimplifyNewlines(string value)
    {
        ArgumentNullException.ThrowIfNull(value);
        var result = new char[value.Length];
        var start = value.Length;
        for (var i = value.Length - 1; i >= 0; i--)
        {
            var isBreak = value[i] is '\r' or '\n';
            result[--start] = isBreak ? '\n' : value[i];
            // CR and LF side by side are one break, but two equal characters are two. The array is
            // filled from its end: a, CR, LF, b takes three of four places, so start ends at 1.
            if (isBreak && i > 0 && value[i - 1] != value[i] && value[i - 1] is '\r' or '\n')
                i--;
        }
        return new(result, start, value.Length - start);
    }
}
