/*
 * Loads small interface trees from markup, plays pointer gestures on them and compares what the
 * objects noted with the expected text. Presses and Drags turn the callbacks they receive into
 * lines such as "A down", which Notes.Write puts into a Notes among the sender's parents, so one
 * list shows the order across several objects. Buttons write there too, through the Notes methods
 * named in their click and refused attributes. A tree must be loaded before a gesture is played,
 * and needs a Notes above whatever reports.
 */
namespace DioramaEngine.Tests;

public sealed class PointerTests : InterfaceTest
{
    const string Left = "anchor='bottom-left' size='100'";
    const string Right = "anchor='bottom-left' size='100' at='100,0'";
    const string A = $"<Image name='A' {Left}><Presses/></Image>";
    const string Draggable = $"<Image name='A' {Left}><Presses/><Drags/></Image>";

    /// <summary>
    /// A covers 0 to 100 both ways, so a gesture from 50 ends on it at 55 or 90 and beyond it at
    /// 150. Moving by 5 still clicks a draggable object; moving by 40 drags it and leaves no click.
    /// When a parent takes the drag, A gets its up before the first drag line. In the Circle row
    /// the hole has its middle at 100,100 and a radius of 100; 50,50 is about 71 from that middle,
    /// so the press falls into the hole.
    /// </summary>
    [Theory]
    [InlineData(A, 55, "A down, A up, A click")]
    [InlineData(A, 90, "A down, A up, A click")] // nobody takes the drag
    [InlineData(A, 150, "A down, A up")] // let go elsewhere
    [InlineData(Draggable, 55, "A down, A up, A click")]
    [InlineData(Draggable, 90, "A down, A begin, A drag, A up, A drop, A end")]
    [InlineData(
        $"{Draggable}<Image name='B' {Right}><Drags/></Image>",
        150,
        "A down, A begin, A drag, A up, B drop, A end"
    )]
    [InlineData(
        $"<Object name='List'><Drags/>{A}</Object>",
        90,
        "A down, List begin, A up, List drag, List drop, List end"
    )]
    [InlineData(
        $"<Image name='A' {Left}><Drags handsTo='B'/></Image><Object name='B'><Drags/></Object>",
        150,
        "A begin, B drag, B end"
    )]
    [InlineData($"{A}<Image {Left}/>", 55, "")] // covered
    [InlineData($"{A}<Image {Left} rayTarget='false'/>", 55, "A down, A up, A click")]
    [InlineData(
        $"<Object><Canvas overrideSorting='true' sortingOrder='1'/>{A}</Object><Image {Left}/>",
        55,
        "A down, A up, A click"
    )]
    [InlineData($"<Object alpha='1' blocksRays='false'>{A}</Object>", 55, "")]
    [InlineData($"<Object anchor='bottom-left' size='40' clip='Rect'>{A}</Object>", 55, "")]
    [InlineData($"<Object anchor='bottom-left' size='200' clip='Circle' invert='true'>{A}</Object>", 55, "")] // the hole
    public void AGestureFrom50ReachesThoseUnderIt(string xml, float toX, string expected)
    {
        var root = Load($"<Notes>{xml}</Notes>");

        Swipe(new(50, 50), new(toX, 50));

        Assert.Equal(expected, string.Join(", ", root.Get<Notes>()!.Lines));
    }

    [Theory]
    [InlineData("", "true", "clicked", "sfx_button_press")]
    [InlineData("", "false", "refused", "sfx_button_denied")]
    [InlineData("<CanvasGroup interactable='false'/>", "true", "", null)]
    public void AButtonClicksOrRefuses(string group, string interactable, string expected, string? sound)
    {
        var root = Load(
            $"<Notes>{group}<Button interactable='{interactable}' click='Add(clicked)' refused='Add(refused)'/></Notes>"
        );

        // The single point is the middle of the 1280 x 720 screen, where the button lies without
        // an anchor.
        Swipe(new Vector2(640, 360));

        Assert.Equal(expected, string.Concat(root.Get<Notes>()!.Lines));
        // SingleOrDefault gives null when nothing was played, as the CanvasGroup row expects, and
        // throws if one press made two sounds.
        Assert.Equal(sound, ((RecordingSoundDevice)Host.Options.SoundDevice).Played.SingleOrDefault());
    }

    [Fact]
    public void ACanvasInTheWorldIsSeenAndPressedThroughTheCamera()
    {
        var root = Load(
            """
            <Notes name="Board">
              <Camera tag="MainCamera" at="10,0" orthographicSize="7.2"/>
              <Canvas name="Panels" mode="World" scale="0.02">
                <Button name="Collect" style="world" click="Add(collected)"/>
              </Canvas>
              <WorldLabel name="Damage" at="10,2" text="7"/>
            </Notes>
            """
        );
        Find<Transform>("Collect").Position = new(12, -1, 0);

        Tap("Board.Panels.Collect.button");

        Assert.Equal(["collected"], root.Get<Notes>()!.Lines);
        // Half the screen, 360 pixels, shows 7.2 units, so a unit is 50 pixels. The button is 2
        // units right of the camera and 1 below it: 640 + 100 and 360 - 50.
        Assert.Equal(0, Vector2.Distance(new(740, 310), PlaceOf("Collect").Center), 0.01f);
        // The label is 2 units above the camera, at 360 + 100. The corners of its glyph lie around
        // that point, hence the tolerance of 16 pixels.
        Assert.Contains(Stage.Current.List.Vertices.ToArray(), corner =>
            Vector2.Distance(corner.Position, new(640, 460)) < 16
        );
    }

    [Fact]
    public void IdsLeaveOutNamelessObjectsAndKnowWhatIsCovered()
    {
        Load(
            """
            <Object name="Menu">
              <Button name="Below"/>
              <Object name="Top Left" style="popup">
                <Panel name="Panel" close="Menu:SetActive(false)" height="300">
                  <Row><Button name="Ok"/><Button id="Fixed"/></Row>
                  <ScrollRect><Slider name="Volume"/></ScrollRect>
                </Panel>
              </Object>
            </Object>
            """
        );

        // The nameless Row and ScrollRect add nothing to the ids of what they hold, a control
        // without a name ends in its type, and an explicit id replaces the whole path. Below is
        // missing because the popup covers it.
        const string Panel = "Menu.Top Left.Panel";
        Assert.Equal(
            [
                $"{Panel}.Ok.button",
                "Fixed",
                $"{Panel}.ScrollRect",
                $"{Panel}.Volume.Slider",
                $"{Panel}.Button_Close.button",
            ],
            ControlIds.Pressable()
        );
        // Closing runs the panel's close command, which switches Menu off, so its id no longer
        // leads to an object.
        Tap($"{Panel}.Button_Close.button");
        Assert.Null(ControlIds.Find("Menu"));
    }
}

sealed class Notes : DioramaBehaviour
{
    public readonly List<string> Lines = [];

    /// <summary>
    /// The sender needs a Notes above it; without one the call fails on null and the test with it.
    /// </summary>
    public static void Write(DioramaBehaviour from, string what) =>
        from.GetInParents<Notes>()!.Add($"{from.Name} {what}");

    public void Add(string line) => Lines.Add(line);

    public void AddValue(object value) => Add(FormattableString.Invariant($"{value}"));
}

sealed class Presses : DioramaBehaviour, IPointerDown, IPointerUp, IPointerClick
{
    public void OnPointerDown(PointerEventData pointer) => Notes.Write(this, "down");

    public void OnPointerUp(PointerEventData pointer) => Notes.Write(this, "up");

    public void OnPointerClick(PointerEventData pointer) => Notes.Write(this, "click");
}

sealed class Drags : DioramaBehaviour, IPointerBeginDrag, IPointerDrag, IPointerEndDrag, IPointerDrop
{
    /// <summary>
    /// Null keeps the drag on this object. With B set, A notes only the begin, and drag and end are
    /// noted by B.
    /// </summary>
    public SceneObject? HandsTo { get; set; }

    public void OnBeginDrag(PointerEventData pointer)
    {
        Notes.Write(this, "begin");
        // Whoever is set here receives the rest of the drag, so this must happen while the drag
        // begins.
        pointer.Dragged = HandsTo ?? SceneObject;
    }

    public void OnDrag(PointerEventData pointer) => Notes.Write(this, "drag");

    public void OnEndDrag(PointerEventData pointer) => Notes.Write(this, "end");

    public void OnDrop(PointerEventData pointer) => Notes.Write(this, "drop");
}
