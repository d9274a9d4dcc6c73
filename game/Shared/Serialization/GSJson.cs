/*
 * Converts between JSON text and plain objects, for GSData and the types built on it. Writing
 * recurses over containers, maps and lists by their runtime type. Reading is a recursive descent:
 * NextToken classifies what comes next, ValueOf picks the reader for it, and the readers of maps
 * and lists call back into both. They all share one position, and after a string or number token
 * the matching reader must run next, since NextToken stops in front of it.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// JSON as plain maps, lists and doubles. The reader forgives what the wire has always carried: missing commas,
/// bare NaN, text after the end. What it can't make sense of is null; a text that breaks off fails, and so does a
/// malformed number.
/// </summary>
public static class GSJson
{
    /// <summary>
    /// Runs parallel to EscapedCharacters: index 4 holds the letter n here and the line feed there.
    /// Quote goes from character to letter and AppendEscaped from letter to character, so a change
    /// to one string needs the same change in the other.
    /// </summary>
    const string EscapeLetters = "\"\\bfnrt";
    const string EscapedCharacters = "\"\\\b\f\n\r\t";

    /// <summary>
    /// Reads one value and stops, which is why text after it is ignored. An empty text throws a
    /// FormatException in NextToken, but a null one gives null.
    /// </summary>
    public static object? From(string? json) => json is null ? null : new Parser(json).ReadValue();

    public static string To(object? obj) => Write(new StringBuilder(), obj).ToString();

    /// <summary>
    /// Values that fit no other case, such as strings, enumerations and dates, are written as
    /// quoted text. NaN and the infinities come out bare, and ValueOf reads them back.
    /// </summary>
    static StringBuilder Write(StringBuilder text, object? value) =>
        value switch
        {
            null => text.Append("null"),
            bool flag => text.Append(flag ? "true" : "false"),
            IDataContainer container => Write(text, container.BaseData),
            // This case stands before that of lists, because an ordered map is a list (of its pairs) too.
            IDictionary map => text.Append('{')
                .AppendJoin(',', map.Keys.Cast<object>().Select(key => $"{Quote(key)}:{To(map[key])}"))
                .Append('}'),
            IList list => text.Append('[').AppendJoin(',', list.Cast<object?>().Select(To)).Append(']'),
            sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal =>
                text.Append(CultureInfo.InvariantCulture, $"{value}"),
            _ => text.Append(Quote(value)),
        };

    static string Quote(object value)
    {
        var text = new StringBuilder("\"");
        foreach (var character in Convert.ToString(value, CultureInfo.InvariantCulture) ?? "")
        {
            if (EscapedCharacters.IndexOf(character) is >= 0 and var escape)
                text.Append('\\').Append(EscapeLetters[escape]);
            else if (character is >= ' ' and <= '~')
                text.Append(character);
            else
                text.Append(CultureInfo.InvariantCulture, $"\\u{(int)character:x4}");
        }

        return text.Append('"').ToString();
    }

    sealed class Parser(string text)
    {
        const string WhiteSpace = " \t\n\r";
        /// <summary>
        /// Ends a number or a bare word. NextToken handles each of these characters before it calls
        /// ReadWord, so a word there has at least one character and the position moves on.
        /// </summary>
        const string WordBreak = WhiteSpace + "{}[],:\"";
        const int MaxDepth = 256;

        int position;
        int depth;

        enum Token
        {
            None,
            CurlyOpen,
            CurlyClose,
            SquaredOpen,
            SquaredClose,
            Colon,
            Comma,
            String,
            Number,
            True,
            False,
            Null,
        }

        public object? ReadValue() => ValueOf(NextToken());

        /// <summary>
        /// Expects the position where NextToken left it. Signs that start no value, and words it
        /// doesn't know, give null.
        /// </summary>
        object? ValueOf(Token token) =>
            token switch
            {
                Token.CurlyOpen => Nested(ReadObject),
                Token.SquaredOpen => Nested(ReadArray),
                Token.String => ReadString(),
                Token.Number => double.Parse(ReadWord(), NumberStyles.Any, CultureInfo.InvariantCulture),
                Token.True or Token.False => token == Token.True,
                _ => null,
            };

        // Without a limit a text of brackets would end the process with a stack overflow.
        object? Nested(Func<object?> read)
        {
            // The 256th level is still read and the 257th throws. The count isn't lowered after an
            // exception, but that ends the use of this Parser, as From makes a new one for each
            // text.
            if (++depth > MaxDepth)
                throw new FormatException($"The text is nested deeper than {MaxDepth} levels.");

            var value = read();
            depth--;
            return value;
        }

        /// <summary>
        /// Null when an unknown word stands where a name should, or when no colon follows the name.
        /// </summary>
        OrderedDictionary<string, object?>? ReadObject()
        {
            var map = new OrderedDictionary<string, object?>();
            for (var token = NextToken(); token != Token.CurlyClose; token = NextToken())
            {
                // Skipping commas between members is what makes them optional.
                if (token == Token.Comma)
                    continue;
                if (token == Token.None)
                    return null;

                var key = ReadString();
                if (NextToken() != Token.Colon)
                    return null;
                // A repeated name keeps its first place and takes the last value.
                map[key] = ReadValue();
            }

            return map;
        }

        /// <summary>
        /// Commas add nothing, so [1 2] and [1,,2] both give two elements. The word null adds a
        /// null element, but an unknown word makes the whole list null.
        /// </summary>
        List<object?>? ReadArray()
        {
            var list = new List<object?>();
            for (var token = NextToken(); token != Token.SquaredClose; token = NextToken())
            {
                if (token == Token.None)
                    return null;
                if (token != Token.Comma)
                    list.Add(ValueOf(token));
            }

            return list;
        }

        /// <summary>
        /// Starts on the opening quote and ends behind the closing one. If the text ends first, a
        /// surrounding map or list fails at its next token.
        /// </summary>
        string ReadString()
        {
            var result = new StringBuilder();
            position++;
            while (position < text.Length && text[position++] is not '"' and var character)
            {
                if (character != '\\')
                    result.Append(character);
                else if (position < text.Length)
                    AppendEscaped(result, text[position++]);
            }

            return result.ToString();
        }

        /// <summary>
        /// Runs with the position already behind the letter. A letter that stands for no escape is
        /// dropped together with its backslash. The escaped slash is only read, as Quote writes a
        /// slash bare.
        /// </summary>
        void AppendEscaped(StringBuilder result, char letter)
        {
            if (letter == 'u')
            {
                // Checked first so that a cut-off escape is a FormatException and not a range
                // error from AsSpan. A character outside the basic plane arrives as two escapes,
                // each appended as one half.
                RequireMore(4);
                result.Append(
                    (char)
                        ushort.Parse(
                            text.AsSpan(position, 4),
                            NumberStyles.AllowHexSpecifier,
                            CultureInfo.InvariantCulture
                        )
                );
                position += 4;
            }
            else if (letter == '/')
                result.Append(letter);
            else if (EscapeLetters.IndexOf(letter) is >= 0 and var escape)
                result.Append(EscapedCharacters[escape]);
        }

        ReadOnlySpan<char> ReadWord()
        {
            var start = position;
            while (position < text.Length && !WordBreak.Contains(text[position]))
                position++;
            return text.AsSpan(start..position);
        }

        /// <summary>Takes signs and words from the text, but leaves a string or a number to its own reader.</summary>
        Token NextToken()
        {
            // Fails only when no character is left at all. With white space left, the loop below
            // runs to the end and the result is None, so "[1" throws and "[1 " gives null.
            RequireMore(1);
            while (position < text.Length && WhiteSpace.Contains(text[position]))
                position++;
            if (position == text.Length)
                return Token.None;

            return text[position] switch
            {
                '{' => Take(Token.CurlyOpen),
                '}' => Take(Token.CurlyClose),
                '[' => Take(Token.SquaredOpen),
                ']' => Take(Token.SquaredClose),
                ',' => Take(Token.Comma),
                ':' => Take(Token.Colon),
                '"' => Token.String,
                '-' or (>= '0' and <= '9') or 'I' or 'N' => Token.Number,
                _ => ReadWord() switch
                {
                    "true" => Token.True,
                    "false" => Token.False,
                    "null" => Token.Null,
                    _ => Token.None,
                },
            };
        }

        Token Take(Token token)
        {
            position++;
            return token;
        }

        void RequireMore(int characters)
        {
            if (position + characters > text.Length)
                throw new FormatException("The text ends in the middle of a value.");
        }
    }
}
