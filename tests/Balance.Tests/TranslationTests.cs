/*
 * Holds the German words against the texts of the shipped game, in both directions, and checks
 * that a phrase with a list and a number is put together from translated pieces.
 */
namespace Balance.Tests;

public sealed class TranslationTests
{
    const string ProperNames = "json/survivors/";

    [Fact]
    public void GermanHasWordsForEveryTextAndNoOthers()
    {
        // Survivors' names stay untranslated, but their descriptions don't.
        var formats = Shipped
            .Tree.Texts.Where(text => text.Key.EndsWith(".description") || !text.Key.StartsWith(ProperNames))
            .SelectMany(text => text.Value.Formats())
            .ToHashSet();

        // Lacking words come first, surplus ones second, so a failure shows both lists at once.
        Assert.Equal(("", ""), (Lines(formats.Except(German.Words.Keys)), Lines(German.Words.Keys.Except(formats))));
    }

    [Fact]
    public void ValuesArePutIntoTheWordsOfTheLanguage() =>
        Assert.Equal(
            "Neu: Zaun, Brunnen. 3 Fundstücke",
            new Phrase("New: {0}.", new List<Phrase> { "Fence", "Well" }).Then(new("{0} finds", 3)).In(German.Words)
        );

    static string Lines(IEnumerable<string> texts) => string.Join('\n', texts);
}
