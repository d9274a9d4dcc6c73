/*
 * Writes a small table of texts to a temporary content folder, loads it through a TextBible
 * element and looks texts up while the language changes. The facade's language and the one set on
 * TextBible have to agree, so the test changes both each time.
 */
using L10n;

namespace Parley.Tests;

public class TextBibleTests
{
    [Fact]
    public void TextsComeFromATableWithAColumnForEachLanguage()
    {
        var content = Directory.CreateTempSubdirectory("parley-").FullName;
        // The file holds a quoted comma, a backslash with an n that becomes a line feed when read,
        // a row that stops before its German column, and an empty row.
        File.WriteAllText($"{content}/texts.csv", "key,en,de\r\nHELLO,\"Hello, you\",Hallo\\ndu\r\nBYE,Bye\r\n\r\n");
        using var host = new EngineHost(HostOptions.Headless() with { ContentFolder = content });
        var connect = new SceneObject("Parley").Add(new ParleyConnectInternal());
        Assert.Null(TextBible.instance);

        EngineObject.Instantiate(Template.Parse("""<TextBible translationCSV="texts.csv"/>"""));

        Assert.Equal("Hello, you", TextBible.GetTranslation("HELLO"));
        connect.language = "de";
        Assert.True(TextBible.SetLanguage("de"));
        Assert.Equal(("de", "Hallo\ndu"), (connect.Config.Language, TextBible.GetTranslation("HELLO")));
        Assert.Equal("de: Missing BYE", TextBible.GetTranslation("BYE"));
        Assert.Equal(
            "E_INVALID_API_KEY",
            TextBible.GetResponseCodeTranslationKey(ParleyConnectResponseCode.EInvalidApiKey)
        );

        // There is no column for French, so the call returns false and the facade's language goes
        // back to "de". A key that is in no row gives an empty text.
        connect.language = "fr";
        Assert.False(TextBible.SetLanguage("fr"));
        Assert.Equal(("de", ""), (connect.language, TextBible.GetTranslation("NOTHING")));
        Directory.Delete(content, recursive: true);
    }
}
