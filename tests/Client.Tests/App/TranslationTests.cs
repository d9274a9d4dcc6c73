/*
 * Compares the English and German text files key by key and lists the keys whose placeholders
 * differ. The expected result is an empty string, so a failure prints the offending keys.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TranslationTests
{
    [Fact]
    public void EveryMenuTextIsTranslatedWithItsPlaceholders()
    {
        var (english, german) = (TextsIn("en"), TextsIn("de"));

        Assert.Equal(
            "",
            string.Join(
                '\n',
                english
                    .Keys.Union(german.Keys)
                    .Where(key => PlaceholdersOf(english, key) != PlaceholdersOf(german, key))
                    .Order()
            )
        );
    }

    /// <summary>
    /// The first text of a key wins. Without DistinctBy, a key found twice would make ToDictionary
    /// throw.
    /// </summary>
    static Dictionary<string, string> TextsIn(string language) =>
        Directory
            .GetFiles(Path.Combine(ContentFolder.Root, "Texts", language))
            .SelectMany(file => XDocument.Load(file).Root!.Elements("Text"))
            .DistinctBy(text => (string)text.Attribute("key")!)
            .ToDictionary(text => (string)text.Attribute("key")!, text => text.Value);

    /// <summary>
    /// Null means the key is missing and an empty string means a text without placeholders, so a
    /// missing translation still counts as a difference. Sorting lets "{1} of {0}" match "{0} of
    /// {1}".
    /// </summary>
    static string? PlaceholdersOf(Dictionary<string, string> texts, string key) =>
        texts.TryGetValue(key, out var text)
            ? string.Concat(Regex.Matches(text, @"\{\w+\}").Select(match => match.Value).Order())
            : null;
}
