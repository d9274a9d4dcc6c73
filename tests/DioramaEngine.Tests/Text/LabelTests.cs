/*
 * Checks how labels turn text into lines, sizes and glyph corners, and how localized texts reach
 * them. Most tests go through Show, which loads a Text element with the given attributes and then
 * sets its text. The layout is read back from the label, and the drawn corners from the current
 * stage after a host step. The localization tests read translations and the warnings in the host's
 * log.
 */
namespace DioramaEngine.Tests;

public sealed class LabelTests : InterfaceTest
{
    [Theory]
    [InlineData("Mara builds a tower", "width='110'", "Mara builds a|tower")]
    [InlineData("Mara builds a tower", "width='110' wrap='false'", "Mara builds a tower")]
    [InlineData("one\n\ntwo<br>three", "", "one||two|three")]
    [InlineData("Main-Building", "width='80'", "Main-|Building")]
    [InlineData("Lumbermill", "width='60'", "Lumbe|rmill")] // never clipped
    [InlineData("夜幕降临，修好围墙。", "width='73'", "夜幕降|临，修好|围墙。")] // no line begins with a comma
    [InlineData("Mara builds a tower", "size='114,25' overflow='Ellipsis'", "Mara builds…")]
    [InlineData("<b>4</b> <style=\"Negative\"><size=150%>less</size></style> <x> a<b", "", "4 less <x> a<b")]
    [InlineData("<b>Bob</b>", "richText='false' fontStyle='UpperCase'", "<B>BOB</B>")]
    [InlineData("Süße Grüße", "fontStyle='UpperCase'", "SÜSSE GRÜSSE")]
    public void BreaksIntoLines(string text, string settings, string expected)
    {
        // Lines are joined with a bar, so an empty line shows as two bars in a row:
        // "one||two|three".
        Assert.Equal(expected, string.Join('|', Show(text, settings).Lines));
    }

    [Theory]
    [InlineData(300, 26, 26, 1)]
    [InlineData(170, 19, 25, 1)]
    [InlineData(120, 18, 18, 2)]
    public void ShrinksBeforeItWraps(int width, float leastSize, float greatestSize, int lines)
    {
        var label = Show("Upgrade storage", $"style='button' width='{width}'");

        // The range shows which remedy was used: at width 170 the text shrinks to between 19 and
        // 25 and keeps one line, at 120 it stops near 18 and takes two.
        Assert.InRange(label.ShownFontSize, leastSize, greatestSize);
        Assert.Equal(lines, label.Lines.Count());
    }

    [Fact]
    public void KernsPairs()
    {
        // The pair must be narrower than its letters measured apart, by more than a rounding
        // error.
        Assert.True(Width("AV") < Width("A") + Width("V") - 0.3f);

        float Width(string text) => Show(text, "").PreferredSize.X;
    }

    [Theory]
    [InlineData(720, 1f)]
    [InlineData(1080, 1.5f)]
    public void GlyphsLieOnWholePixelsAtTheirRealSize(int height, float scale)
    {
        // Keeps the screen at 16:9, so 720 gives 1280 x 720.
        Screen.Resize(height * 16 / 9, height);
        Show("H", "fontSize='40' at='0.3,0.4'");
        Host.Step();
        // The first step has already drawn the glyph. Emptying the atlas makes the next step draw
        // with a glyph made afresh at this screen size.
        GlyphAtlas.Current.Clear();
        Host.Step();

        var corners = Stage.Current.List.Vertices.ToArray();
        var size = corners[2].Position - corners[0].Position;
        Assert.Equal(4, corners.Length);
        Assert.Equal(0, Vector2.Distance(corners[0].Position, Vector2.Round(corners[0].Position)), 0.001f);
        // Corners 0 and 2 lie opposite each other. Their distance in the texture, counted in
        // texels, must equal that on screen, so one texel covers one pixel.
        Assert.Equal(size.Y, (corners[0].Uv.Y - corners[2].Uv.Y) * InterfaceTexture.Current.Height, 0.01f);
        // At scale 1 this allows 30 to 33 pixels, at 1.5 it allows 44 to 47.5.
        Assert.InRange(size.Y, 28 * scale + 2, 29 * scale + 4);
    }

    [Fact]
    public void FollowsTheLanguageAndFallsBackToEnglish()
    {
        using var content = new TestFolder();
        // The file holds a backslash and an n, which the translation below returns as a real line
        // break.
        content.Write("Texts/en/Menus.xml", "<Texts><Text key='Yes'>Yes!</Text><Text key='No'>No\\nway</Text></Texts>");
        content.Write("balance/texts/de/Goods.xml", "<Texts><Text key='Yes'>Ja</Text></Texts>");
        using var host = new EngineHost(HostOptions.Headless() with { ContentFolder = content.Root });
        var label = new SceneObject().Add(new PanelLabel { Term = "Yes" });
        Assert.Equal("Yes!", label.Text);

        Localization.Current = "de";

        Assert.Equal(["de", "en"], Localization.Languages);
        // "Yes" has a German text, "No" exists only in English, and "Maybe" is in neither file and
        // comes back as its key.
        Assert.Equal(
            ("Ja", "No\nway", "Maybe"),
            (label.Text, Localization.Translate("No"), Localization.Translate("Maybe"))
        );
        // Text set by hand replaces the term, so the change of language below must leave "12"
        // alone.
        label.Text = "12";
        Localization.Current = "en";
        Assert.Equal("12", label.Text);
    }

    /// <summary>
    /// Sets the text after loading rather than in the markup, so tags, quotes and line breaks in it
    /// need no XML escaping.
    /// </summary>
    Label Show(string text, string settings)
    {
        var label = Load($"<Text {settings}/>").Get<Label>()!;
        label.Text = text;
        return label;
    }

    [Fact]
    public void AKeyWithoutATextShowsItselfAndIsLoggedOnce()
    {
        string[] keys = ["Menu_Nowhere_Title", "Menu_Nowhere_Title", "Mara", "+1"];

        Assert.Equal(keys, keys.Select(Localization.Translate));
        // The doubled key warns once, and "Mara" and "+1" come back without a warning.
        Assert.Equal("There is no text 'Menu_Nowhere_Title'.", Assert.Single(Host.Log.Warnings).Message);
    }
}
