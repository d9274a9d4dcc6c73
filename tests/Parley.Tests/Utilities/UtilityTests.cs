/*
 * Checks the small helpers for CSV rows, names, texts, numbers and textures, mostly as pairs of
 * input and result. The last test covers events: it registers a listener as event framework and
 * reads back what it was sent, including the pop-ups that were open at that moment.
 */
using System.Text;

namespace Parley.Tests;

public class UtilityTests
{
    /// <summary>
    /// Quotes protect commas, and a doubled quote stands for one. What follows a closing quote,
    /// here a space, is kept. A quote that is never closed takes in the rest of the row.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData(",", "|")]
    [InlineData("""a,"b,c","d""e" """, """a|b,c|d"e """)]
    [InlineData("\"\",\"open, to the end", "\"|open, to the end")]
    public void ARowIsSplitAtItsCommas(string row, string fields) =>
        Assert.Equal(fields, string.Join('|', CSVUtils.SplitRow(row)));

    /// <summary>
    /// In "XMLParser" the run of capitals stays together, except that its last one begins the next
    /// word. The flag splits the run into single letters. "ID" at the end of a name is split even
    /// without the flag.
    /// </summary>
    [Theory]
    [InlineData("XMLParser", "xml_parser", "x_m_l_parser")]
    [InlineData("userID", "user_i_d", "user_i_d")]
    [InlineData("IOk", "i_ok", "i_ok")]
    public void ANameIsWrittenWithLowStrokes(string name, string plain, string separated)
    {
        Assert.Equal(plain, StringUtils.ToSnakeCase(name));
        Assert.Equal(
            separated,
            StringUtils.ToSnakeCase(name, StringUtils.ToSnakeCaseFlags.SeparateConsecutiveUppercase)
        );
    }

    [Fact]
    public void TextsAndNumbersAreBroughtIntoShape()
    {
        // CR LF, LF CR and a lone CR each become one line feed, so "\r\r\n" gives two.
        Assert.Equal("a\nb\n\nc\nd", StringUtils.SimplifyNewlines("a\r\nb\r\r\nc\n\rd"));
        // The limit counts only the characters that are kept. The marker comes on top, so a limit
        // of 3 can give 6 characters.
        Assert.Equal(
            ("abc...", "def"),
            (StringUtils.Truncate("abcdef", 3), StringUtils.TruncateReverse("abcdef", 3, ""))
        );
        Assert.Equal(
            "{ a, { 1, 2 } }",
            StringUtils.AppendObject(new StringBuilder(), new object[] { "a", new[] { 1, 2 } }).ToString()
        );
        Assert.Equal(
            (0, 1, 8, 4),
            (
                NumberUtils.GetPopCount(-1),
                NumberUtils.CeilToPowerOfTwo(0),
                NumberUtils.CeilToPowerOfTwo(5),
                NumberUtils.FloorToPowerOfTwo(5)
            )
        );
        // The longer side decides: halving 256 down to 1 passes through 9 sizes. An empty texture
        // has none.
        Assert.Equal((9, 0), (TextureUtils.GetMipMapChainCount(256, 100), TextureUtils.GetMipMapChainCount(0, 0)));
        // The three levels are 3 × 1, 1 × 1 and 1 × 1 pixels of 4 bytes, as no side shrinks below
        // 1.
        Assert.Equal(12 + 4 + 4, TextureUtils.GetTextureMemorySize(3, 1, 32, 3));
    }

    /// <summary>A picture's size, then where it comes to lie in 512×256.</summary>
    [Theory]
    [InlineData(100, 100, 128, 0, 256, 256)]
    [InlineData(100, 25, 0, 64, 512, 128)]
    public void APictureIsFittedIntoTheMiddle(
        int width,
        int height,
        int left,
        int top,
        int fittedWidth,
        int fittedHeight
    )
    {
        using var run = new ParleyRun();
        var source = new Bitmap(width, height);
        source.Fill(Color.Red);

        // The smaller ratio sets the scale. 100 × 100 grows by 2.56 to 256 × 256, which leaves
        // (512 - 256) / 2 = 128 on the left. 100 × 25 grows by 5.12 to 512 × 128, which leaves
        // (256 - 128) / 2 = 64 at the top.
        var fitted = TextureUtils.FitTexture(
            source.ToTexture(keepsPicture: true),
            new(512, 256),
            TextureFilter.Smooth,
            Color.Blue
        );

        var picture = fitted.Picture!;
        for (var y = 0; y < 256; y++)
        {
            for (var x = 0; x < 512; x++)
            {
                var isInside = x >= left && x < left + fittedWidth && y >= top && y < top + fittedHeight;
                Assert.Equal(isInside ? Color.Red : Color.Blue, picture[x, y]);
            }
        }
    }

    [Fact]
    public void AnEventSaysWhatHappenedAndWhere()
    {
        using var run = new ParleyRun();
        var heard = new Listener();
        ParleyEvents.AddFramework(heard);
        // Any object can be pushed as a pop-up. The event's context lists the type names in the
        // order of pushing, hence "Listener > ParleyRun".
        ParleyPopups.Push(heard);
        ParleyPopups.Push(run);

        ParleyEvents.SendEvent(ParleyEvent.OpenPopupContentEvent("Terms"));
        run.Connect.RequestRedemptionEmail("ann", "c1", "a@b.c", null);

        Assert.Equal(
            "OpenPopupContent\n{\n\tPopup: Terms\n\tContext: Listener > ParleyRun\n}",
            heard.Events[0].ToString()
        );
        Assert.Equal((object)1, heard.Events[1].Parameters[ParleyEventParameterType.IntegerValue]);
        // An event takes each kind of parameter once, and this one has had its Popup since it was
        // made.
        Assert.Throws<ArgumentException>(() => heard.Events[0].AddParameter(ParleyEventParameterType.Popup, "again"));
    }

    sealed class Listener : IParleyEventFramework
    {
        public List<ParleyEvent> Events { get; } = [];

        public void SendEvent(ParleyEvent e) => Events.Add(e);
    }
}
