/*
 * Checks the interface's controls through the input a player would give: presses, swipes, the
 * wheel and keys. Each test loads a small display from XML, acts on it over several frames and
 * compares the control's state with the lines that its events wrote to the Notes object named
 * Menu. Many expected numbers follow from a screen of 1280 by 720 pixels, whose middle is (640,
 * 360).
 */
namespace DioramaEngine.Tests;

public sealed class ControlTests : InterfaceTest
{
    /// <summary>
    /// Looked up at each use, and found only if exactly one object is named Menu.
    /// </summary>
    List<string> Told => Find<Notes>("Menu").Lines;

    [Fact]
    public void OneTabIsAlwaysOnAndShowsItsPage()
    {
        Load(
            """
            <Notes name="Menu" layout="Row">
              <ToggleGroup/>
              <Toggle name="A" style="tab" text="A" isOn="true" whenOn="Page" changed="AddValue"/>
              <Toggle name="B" style="tab" text="B" chosen="Add(B)"/>
              <Image name="Page"/>
            </Notes>
            """
        );

        // The first tap turns A off, which tells "False" and hides its page, and then tells B's
        // choice. The second changes nothing, since the group keeps B on.
        Tap("Menu.B.toggle");
        Tap("Menu.B.toggle");

        Assert.Equal(["False", "B"], Told);
        Assert.False(Find<Image>("Page").SceneObject.ActiveSelf);
    }

    [Fact]
    public void ASliderFollowsThePointerInSteps()
    {
        Load(
            "<Notes name='Menu'><Slider name='S' value='7' max='10' wholeNumbers='true' width='442' changed='AddValue'/></Notes>"
        );
        // A value of 7 lies 0.2 of the range right of the middle, and 0.2 of a 400 pixel track is
        // 80.
        Assert.Equal(640 + 80, PlaceOf("Handle").Center.X, 0.01f);

        // The press gives 5. At 655 the value would be 5.375, which rounds to 5 and isn't told
        // again; 1200 is past the end and gives 10, although the pointer has left the slider's
        // height.
        Swipe(new(640, 360), new(655, 360), new(1200, 100));
        // The value is held to the minimum of 0, and no line is added for it.
        Find<Slider>("S").SetSilently(-3);

        Assert.Equal(["5", "10"], Told);
        Assert.Equal(0, Find<Slider>("S").Value);
    }

    [Fact]
    public void AButtonThatIsOffAnswersAClickButNotTheScrollingOfItsList()
    {
        Load(
            """
            <Notes name="Menu">
              <ScrollRect name="List" size="200"><Button height="1000" interactable="false" refused="Add(refused)"/></ScrollRect>
            </Notes>
            """
        );

        Swipe(new Vector2(640, 360));
        // Moving this far makes the press a scroll, so the button must not answer a second time.
        Swipe(new(640, 300), new(640, 340), new(640, 400));

        Assert.Equal(["refused"], Told);
    }

    [Fact]
    public void AListScrollsGlidesAndComesBackFromItsEnds()
    {
        Load("<Object><ScrollRect name='List' size='200'><Image height='1000'/></ScrollRect></Object>");
        var list = Find<ScrollRect>("List");
        Assert.Equal(1, list.NormalizedPosition.Y);

        Host.Input.Move(new(640, 360));
        Host.Input.Scroll(new(0, -2));
        Host.Run(frames: 30);
        // Two notches of the wheel move the list by 90 each.
        Assert.Equal(180, list.Content!.AnchoredPosition.Y, 0.01f);

        Swipe(new(640, 300), new(640, 320), new(640, 340), new(640, 360));
        Host.Run(frames: 30);
        // The drag adds at most 60 to the 180, so anything from 300 on comes from the glide.
        Assert.InRange(list.Content.AnchoredPosition.Y, 300, 600);

        Swipe(new(640, 450), new(640, 430), new(640, -900));
        // The list can be pulled past its top, where the position is above 1, and then springs
        // back.
        Assert.True(list.NormalizedPosition.Y > 1);
        Host.Run(frames: 60);
        Assert.Equal(1, list.NormalizedPosition.Y, 0.001f);

        list.NormalizedPosition = new(0, 0.25f);
        // The content is 800 taller than its view, and 0.25 counts from the bottom: 0.75 * 800 =
        // 600.
        Assert.Equal(600, list.Content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void APressIntoAFlyingListStopsItAndOnlyTheNextOneClicks()
    {
        Load(
            "<Notes name='Menu'><ScrollRect name='List' size='200'><Button height='5000' click='Add(hit)'/></ScrollRect></Notes>"
        );
        var content = Find<ScrollRect>("List").Content!;
        Swipe(new(640, 300), new(640, 320), new(640, 360), new(640, 400));
        Host.Run(frames: 3);
        var caughtAt = content.AnchoredPosition.Y;

        // The press must stop the list before it glides any further, as the position is compared
        // exactly.
        Swipe(new System.Numerics.Vector2(640, 360));
        Host.Run(frames: 30);
        Assert.Equal((caughtAt, 0), (content.AnchoredPosition.Y, Told.Count));

        Swipe(new System.Numerics.Vector2(640, 360));
        Assert.Equal(["hit"], Told);
    }

    /// <summary>
    /// The panel needs 60 for itself: 100 of items make 160, while 900 are cut to a list of 400.
    /// </summary>
    [Theory]
    [InlineData(100, 160)]
    [InlineData(900, 460)]
    public void APanelGrowsWithItsListButNotPastTheScreen(float items, float expected)
    {
        Load("<Panel name='Box'><ScrollRect><Image name='Items' height='10'/></ScrollRect></Panel>");
        Host.Step();

        Find<RectTransform>("Items").Height = items;

        Assert.Equal(expected, PlaceOf("Box").Height);
    }

    [Theory]
    [InlineData("", "Mara|Left|Backspace|y", "Maya")]
    [InlineData("", "Ann|Shift+Home|Control+X|Control+V|Control+V", "AnnAnn")]
    [InlineData("limit='3'", "Marathon", "Mar")]
    [InlineData("contentType='Integer'", "-1a2-.", "-12")]
    [InlineData("", "<b>x|Enter|more", "<b>x")] // Enter ends the editing
    [InlineData("", "A\u2764\uFE0F\U0001F600n\u6751", "An\u6751")] // a heart and a face, which no font of ours has
    public void AFieldIsEditedByKeys(string settings, string inputs, string expected)
    {
        // In the first case, Left puts the cursor before the last a, Backspace takes the r, and y
        // makes "Maya" of "Maa".
        Load($"<Notes name='Menu'><InputField {settings} submitted='AddValue'/></Notes>");
        Tap("Menu.field");

        // Inputs are split at "|" and the keys of a chord at "+". The added Enter submits the
        // text; where editing has already ended, it must not submit again.
        foreach (var input in $"{inputs}|Enter".Split('|'))
        {
            var keys = input
                .Split('+')
                .Select(name =>
                    Enum.GetNames<Key>().Contains(name) && name.Length > 0 ? Enum.Parse<Key>(name) : Key.None
                )
                .ToList();
            // What isn't the exact name of a key is typed as text, so "y" is a letter.
            if (keys is [Key.None])
                Host.Input.Type(input);
            keys.ForEach(Host.Input.KeyDown);
            Host.Step();
            keys.ForEach(Host.Input.KeyUp);
            Host.Step();
        }

        Assert.Equal([expected], Told);
        // The label shows the text as typed, so "<b>" stays visible and isn't read as markup.
        Assert.Equal([expected], Find<Label>("Text").Lines);
    }

    [Fact]
    public void AFieldKeepsAllThatIsTypedDuringASlowFrame()
    {
        Load("<Notes name='Menu'><InputField submitted='AddValue'/></Notes>");
        Tap("Menu.field");

        // All the keys arrive within a single frame, and their order must hold: ANNA, ANN, AN,
        // ANE.
        foreach (var key in new[] { Key.A, Key.N, Key.N, Key.A, Key.Backspace, Key.Backspace, Key.E, Key.Enter })
        {
            Host.Input.KeyDown(key);
            if (key is >= Key.A and <= Key.Z)
                Host.Input.Type(key.ToString());
            Host.Input.KeyUp(key);
        }
        Host.Step();
        Assert.Equal("ANN", ControlIds.Find("Menu.field")!.Get<InputField>()!.Text); // the first Backspace is in it

        Host.Run(frames: 5);
        // What one frame couldn't take is worked off in the following ones, and Enter submits only
        // after that.
        Assert.Equal(["ANE"], Told);

        Tap("Menu.field");
        // Text and press share a frame, and the text must be taken in before the field loses its
        // focus.
        Host.Input.Type("!");
        Host.Input.Press(default); // beside the field
        Host.Step();
        Assert.Equal("ANE!", ControlIds.Find("Menu.field")!.Get<InputField>()!.Text);
    }

    [Fact]
    public void AFieldOfSeveralLinesWrapsThemAndIsWalkedUpAndDown()
    {
        Load("<Notes name='Menu'><InputField multiline='true' width='200' height='120'/></Notes>");
        Tap("Menu.field");
        Type("Tall");
        Press(Key.Enter);
        Type("trees");
        // The cursor stands after "trees", at column 5; the line above has only 4 letters, so it
        // lands at its end.
        Press(Key.Up);
        Type("!");
        Press(Key.Down);
        Press(Key.End);
        Type(" that hide the whole house");

        Assert.Equal("Tall!\ntrees that hide the whole house", ControlIds.Find("Menu.field")!.Get<InputField>()!.Text);
        // Wrapping only affects the lines shown; the text itself keeps the one line break that was
        // entered.
        Assert.Equal(["Tall!", "trees that hide the", "whole house"], Find<Label>("Text").Lines);

        void Type(string text)
        {
            Host.Input.Type(text);
            Host.Step();
        }

        void Press(Key key)
        {
            Host.Input.KeyDown(key);
            Host.Step();
            Host.Input.KeyUp(key);
            Host.Step();
        }
    }

    [Fact]
    public void APopupListTakesTheOptionThatIsTapped()
    {
        Load("<Notes name='Menu'><PopupList options='Low, High' changed='AddValue'/></Notes>");

        Tap("Menu.list");
        // Options count from 0, so this is "High".
        Tap("Menu.list.1");

        Assert.Equal(["1"], Told);
        Assert.Equal("High", Find<Label>("Caption").Text);
        // The options must be gone once one is chosen.
        Assert.Equal(["Menu.list"], ControlIds.Pressable());
    }
}
