/*
 * Checks where the layout puts things, how the canvas scales and what a frame costs. Most tests
 * load XML, change something and compare rectangles on the screen, which PlaceOf returns up to
 * date even when no frame has run since the change. One test makes random changes and compares the
 * partial layout with a complete one. Another runs a long menu and counts the allocated bytes,
 * draw calls and quads.
 */
using System.Globalization;

namespace DioramaEngine.Tests;

public sealed class LayoutTests : InterfaceTest
{
    /// <summary>
    /// Rectangles count from the bottom left of a 400 by 200 area. In the first row with padding, A
    /// starts at 20 + 50 + 10 = 80. With stars, 300 are left after the fixed 100 and are shared 1
    /// to 2, so A gets 200 and starts at 200. The automatic column is 50 + 2 * 5 = 60 wide and 50 +
    /// 20 + 4 + 2 * 6 = 86 high. In the first grid only two cells of 150 fit side by side, so the
    /// third goes a row down, to 200 - 40 - 10 - 40 = 110.
    /// </summary>
    [Theory]
    [InlineData("<Object name='A'/>", 0, 0, 400, 200)] // a bare container fills
    [InlineData("<Image name='A' size='40,20'/>", 180, 90, 40, 20)]
    [InlineData("<Object name='A' anchor='stretch'><AspectFitter aspectRatio='1.5'/></Object>", 50, 0, 300, 200)]
    [InlineData("<Image name='A' size='40,20' anchor='top-right' margin='10' at='-5,0'/>", 345, 170, 40, 20)]
    [InlineData("<Image name='A' size='40,20' anchor='bottom-stretch' margin='10,0'/>", 10, 0, 380, 20)]
    [InlineData(
        "<Image name='A' anchorMin='0.5,0' anchorMax='1,1' offsetMin='4,4' offsetMax='-4,-4'/>",
        204,
        4,
        192,
        192
    )]
    [InlineData("<Object name='A' anchor='left'><Image size='30,10'/><Image size='10,50'/></Object>", 0, 75, 30, 50)]
    [InlineData("<Row gap='10' padding='20'><Image size='50'/><Image name='A' size='30'/></Row>", 80, 85, 30, 30)]
    [InlineData(
        "<Row gap='0'><Image size='100'/><Image size='*'/><Image name='A' size='2*,*'/></Row>",
        200,
        0,
        200,
        200
    )]
    [InlineData(
        "<Row align='top-right'><Image name='A' size='30'/><Image size='9' active='false'/></Row>",
        370,
        170,
        30,
        30
    )]
    [InlineData(
        "<Column gap='10'><Image size='50'/><Image size='9' at='0'/><Image name='A' height='20'/></Column>",
        0,
        120,
        400,
        20
    )]
    [InlineData(
        "<Column name='A' size='auto' gap='4' padding='5,6'><Image size='50'/><Image size='20'/></Column>",
        170,
        57,
        60,
        86
    )]
    [InlineData("<Column><Image name='A' height='*' maxWidth='100' maxHeight='60'/></Column>", 150, 140, 100, 60)]
    [InlineData("<Grid cellSize='150,40' gap='10'><Image/><Image/><Image name='A'/></Grid>", 0, 110, 150, 40)]
    [InlineData("<Grid columns='4' gap='0'><Image height='30'/><Image name='A'/></Grid>", 100, 170, 100, 30)]
    public void PlacesWhatTheFileSays(string xml, float x, float y, float width, float height)
    {
        // Anchored at the bottom left, the area's own coordinates are also those of the screen.
        Load($"<Object anchor='bottom-left' size='400,200'>{xml}</Object>");

        Assert.Equal(new Rect(x, y, width, height), PlaceOf("A"));
    }

    [Fact]
    public void AFullScreenMenuKeepsToTheMiddleOfAVeryWideWindow()
    {
        Screen.Resize(2560, 720, 96);
        Load("<Object name='Menu' style='screen'/>");

        // A width of 1600 leaves (2560 - 1600) / 2 = 480 on either side, which the backdrop still
        // covers.
        Assert.Equal(new(480, 0, 1600, 720), PlaceOf("Menu"));
        Assert.True(PlaceOf("Backdrop") is { XMin: <= 0, XMax: >= 2560 });
    }

    [Fact]
    public void AChangeCanBeMeasuredAtOnce()
    {
        Load(
            "<Column name='Box' size='200,auto' gap='0'><Row><Text name='Text' text='a'/></Row><Image name='Foot' height='10'/></Column>"
        );
        // The foot takes 10 and there is no gap, so the rest is the height of one line of text.
        var line = PlaceOf("Box").Height - 10;

        Find<Label>("Text").Text = "so many words that they need a second line";
        Assert.Equal(2 * line + 10, PlaceOf("Box").Height, 0.01f);

        Find<Image>("Foot").SceneObject.SetActive(false);
        Assert.Equal(2 * line, PlaceOf("Box").Height, 0.01f);

        Find<Image>("Foot").SceneObject.SetActive(true);
        EngineObject.DestroyNow(Find<Label>("Text").SceneObject);
        // A row without children takes no height, so only the foot is left.
        Assert.Equal(10, PlaceOf("Box").Height, 0.01f);
    }

    [Theory]
    [InlineData("Templates/Samples/Upgrade")]
    [InlineData("Templates/Samples/Styles")]
    public void LayingOutOnlyWhatChangedGivesTheSameAsLayingOutAll(string path)
    {
        var root = Host.Load(path);
        var rects = root.GetInChildren(new List<RectTransform>(), includeInactive: true);
        // A fixed seed gives the same changes in each run, so a failure can be repeated.
        var dice = new Random(7);
        for (var round = 0; round < 1500; round++)
        {
            // The first entry is never changed itself, but may become a parent.
            for (var changes = dice.Next(1, 4); changes > 0; changes--)
                Change(rects[dice.Next(1, rects.Count)], rects[dice.Next(rects.Count)]);
            var quick = Places();

            // Switching the root off and on forces a complete layout, against which the quick one
            // is compared.
            root.SetActive(false);
            root.SetActive(true);

            Assert.Equal(Places(), quick);
        }

        List<(string, Rect)> Places() =>
            [.. rects.Where(rect => rect.SceneObject.ActiveInHierarchy).Select(rect => (rect.Name, rect.ScreenRect()))];

        // Toggles and sliders set their parts anew when they are enabled, so those are left alone.
        void Change(RectTransform rect, RectTransform other)
        {
            if (rect.GetInParents<Control>() is not (null or Button))
                return;
            switch (dice.Next(8))
            {
                case 0 or 1:
                    rect.SceneObject.SetActive(dice.Next(6) > 0);
                    break;
                case 2:
                    rect.Width = dice.GetItems<Length>([default, Length.Auto, Length.Fill, 90], 1)[0];
                    break;
                case 3:
                    rect.IgnoresLayout = dice.Next(4) == 0;
                    break;
                // Only a rect without children moves, and only into one that has some, so it can't
                // end up inside itself. When this doesn't hold, the text is changed instead.
                case 4 when rect.ChildCount == 0 && other.ChildCount > 0:
                    rect.SetParent(other, keepWorldPose: false);
                    break;
                default:
                    // Without a label nothing happens; zero words give an empty text.
                    rect.Get<Label>()?.Text = string.Join(' ', Enumerable.Repeat("word", dice.Next(12)));
                    break;
            }
        }
    }

    /// <summary>
    /// The smaller ratio to 1280 by 720 counts: 2560 by 1080 gives 2 and 1.5, so 1.5. For 480 by
    /// 270 it would be 0.375, which is raised to 0.5.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1.5f)]
    [InlineData(2560, 1080, 1.5f)] // more width is more room
    [InlineData(480, 270, 0.5f)] // never smaller
    public void ACanvasFollowsTheScreen(int width, int height, float scale)
    {
        Load("<Object><Image name='A' anchor='top-right' size='100'/></Object>");

        Screen.Resize(width, height);
        Host.Step();

        Assert.Equal(100 * scale, PlaceOf("A").Width, 0.01f);
        Assert.Equal(0, Vector2.Distance(new(width, height), PlaceOf("A").Max), 0.01f);
    }

    [Fact]
    public void KeepsItsPlaceOnTheWayToAnotherCanvas()
    {
        Load("<Row><Image size='50'/><Image name='A' size='30'/></Row>");
        var before = PlaceOf("A");

        // The new parent is another canvas and no longer a row, yet the place on the screen must
        // stay the same.
        Find<Transform>("A").SetParent(Canvas.CreateOverlay("Drag", 5).Transform);

        Assert.Equal(before, PlaceOf("A"));
    }

    [Fact]
    public void AFullMenuTakesAHandfulOfDrawsAndLeavesNoGarbage()
    {
        var rows = string.Concat(
            Enumerable.Repeat("<Row><Text text='Wood' width='*'/><Button text='Buy'/></Row>", 150)
        );
        Load(
            $"<Object style='screen' title='Shop'><Text name='Count' style='number'/><ScrollRect>{rows}</ScrollRect></Object>"
        );
        var count = Find<Label>("Count");
        Host.Input.Move(new(1200, 500));

        // The first round lets buffers grow and code get compiled, so that the second measures
        // only what each frame costs.
        Play();
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Only this thread's allocations are counted, so others can't disturb the result.
        Play();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(Stage.Current.List.Calls.Length, 1, 4);
        Assert.InRange(Stage.Current.List.QuadCount, 100, 400); // rows out of sight write nothing

        void Play()
        {
            // The digits are written to the stack and passed on as a span, as a string for each
            // frame would itself count as garbage. The longest text is 99 * 37 = "3,663", which
            // fits into 8 characters.
            Span<char> digits = stackalloc char[8];
            for (var frame = 0; frame < 100; frame++)
            {
                (frame * 37).TryFormat(digits, out var written, "N0", CultureInfo.InvariantCulture);
                count.SetText(digits[..written]);
                Host.Step();
            }
        }
    }
}
