using System.Globalization;

namespace Balance;

/// <summary>An English text of the data. Its values are put into the words of whichever language is asked for.</summary>
/// <param name="Values">Numbers, phrases and lists of phrases.</param>
public sealed record Phrase(string Format, params object[] Values)
{
    public static implicit operator Phrase(string text) => new(text);

    /// <summary>A sentence more.</summary>
    public Phrase Then(Phrase next) => new("{0} {1}", this, next);

    /// <param name="words">By English text. What is missing stays English.</param>
    public string In(IReadOnlyDictionary<string, string> words)
    {
        var format = words.GetValueOrDefault(Format, Format);
        return Values.Length == 0
            ? format
            : string.Format(CultureInfo.InvariantCulture, format, Array.ConvertAll(Values, InWords));

        object InWords(object value) =>
            value switch
            {
                Phrase phrase => phrase.In(words),
                IEnumerable<Phrase> list => string.Join(", ", list.Select(phrase => phrase.In(words))),
                _ => value,
            };
    }

    /// <summary>The texts for which a translation needs words.</summary>
    public IEnumerable<string> Formats() =>
        Values
            .SelectMany(value => value is Phrase phrase ? [phrase] : value as IEnumerable<Phrase> ?? [])
            .SelectMany(phrase => phrase.Formats())
            .Prepend(Format)
            .Where(format => format.Any(char.IsLetter));

    public override string ToString() => In(EnglishOnly);

    static readonly Dictionary<string, string> EnglishOnly = [];
}
