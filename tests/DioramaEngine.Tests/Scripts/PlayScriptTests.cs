/*
 * Plays text scripts against a small shop menu and checks what they press, what they report and
 * how they resume. The constructor builds the camera and the menu for every test, and clicks on
 * Buy land in the shared list that most tests compare at the end. Scripts run either through the
 * host or through a PlayScript, which also takes commands and targets from the game. Story files
 * add opening lines for options and saved values.
 */
namespace DioramaEngine.Tests.Scripts;

public sealed class PlayScriptTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless());
    readonly SceneObject menu;
    readonly List<string> clicks = [];

    public PlayScriptTests()
    {
        new SceneObject { Tag = "MainCamera" }.Add<Camera>();
        menu = host.Load(
            Template.Parse(
                """
                <Column name="Shop" anchor="top-left" size="300,400">
                  <Button name="Buy"><Text name="Price" text="12"/></Button>
                  <Button name="Sell" interactable="false"/>
                  <Toggle name="Music" size="60,60"/>
                  <InputField name="Village"/>
                </Column>
                """
            )
        );
        // Sell gets no handler, since it isn't interactable and serves as the button that can't be
        // pressed.
        Buy.Clicked.Add(() => clicks.Add("buy"));
    }

    Button Buy => menu.Transform.Find("Buy")!.Get<Button>()!;

    [Fact]
    public void AScriptPressesTypesAndExpects()
    {
        host.Play(
            """
            # Comments and empty lines are skipped.

            wait Shop
            tap Shop.Buy.button # by id
            hold 0.5s Shop/Buy
            expect Shop/Buy text 12
            tap Shop/Music
            expect Shop/Music on
            tap Shop/Village
            type Mill Creeks
            key Backspace
            expect Shop/Village text Mill Creek
            expect no errors
            quit
            tap Shop.Buy.button
            """
        );

        // The tap gives one click and the hold another. A third would mean that the script went on
        // after quit.
        Assert.Equal(["buy", "buy"], clicks);
    }

    [Fact]
    public void ATapWaitsForAButtonThatComesLateAndSlidesIn()
    {
        menu.SetActive(false);
        Tween.Delay(2, () => menu.SetActive(true));
        // Delayed like the activation, so the button appears after 2 s and then still moves for
        // 0.4 s. Press has to wait for it instead of giving up or pressing where it was.
        Tween.Move(menu.Transform, new(900, 0, 0), 0.4f).SetRelative().SetDelay(2);

        host.Press("Shop.Buy.button");

        Assert.Equal(["buy"], clicks);
    }

    [Theory]
    [InlineData("tap Shop.Sell.button within 1s", "After 1 s: 'Shop.Sell.button' is not there or can't be pressed.")]
    [InlineData("wait Shop.Sell.button within 1s", "can't be pressed")]
    [InlineData("wait gone Shop within 1s", "'Shop' is still there.")]
    [InlineData("expect Shop/Buy text 13 within 1s", "It is '12'.")]
    [InlineData("drag Shop/Buy to Nowhere in 0.2", "The end of the drag is not there.")]
    [InlineData("drag Shop/Buy", "It must read: drag <from>")]
    [InlineData("speed fast", "'fast'")]
    [InlineData("jump", "There is no such command.")]
    public void AFailureNamesTheLineTheReasonAndWhatCanBePressed(string line, string reason)
    {
        var message = Assert.Throws<ScriptException>(() => host.Play($"wait 0.1s\n{line}")).Message;

        Assert.StartsWith($"script(2): {line}\n", message);
        Assert.Contains(reason, message);
        Assert.Contains("These can be pressed: Shop.Buy.button", message);
    }

    [Fact]
    public void TheGameAddsCommandsAndTargetsAndTheInterfaceCoversTheWorld()
    {
        var camera = Camera.Main!.SceneObject.Add<TouchCamera>().Transform;
        var sign = new SceneObject("Sign");
        // The collider is large enough to be hit by the tap at 900,300, yet the tap on Buy must
        // not reach it.
        sign.Add(new BoxCollider { Size = new(100) });
        sign.Add(new Clickable(clicks));
        var script = new PlayScript(host);
        // A target function answers null for names it doesn't know, so that other ways of finding
        // the name still apply.
        script.Targets.Add(name => name == "cell:4,4" ? new(900, 300) : null);
        script.Commands["build"] = words => script.Tap(script.Locate($"cell:{words[0]}"));

        script.Run("build 4,4\ntap Shop/Buy\ndrag Shop/Buy to 900,300 in 0.2");

        // The drag starts on Buy and adds no click, and as it began on the interface it must not
        // move the touch camera either.
        Assert.Equal(["sign", "buy"], clicks);
        Assert.Equal(Vector3.Zero, camera.Position);
    }

    [Fact]
    public void AfterARestartTheScriptGoesOnWithTheNextLine()
    {
        const string lines = "# First start\nrestart +12h\ntap Shop/Buy";
        var first = new PlayScript(host);
        // Restart becomes a command only by being added here. It ends the run, so the tap after it
        // isn't played by this script.
        first.Commands["restart"] = first.Restart;

        first.Run(lines);
        Assert.Empty(clicks);

        // The comment counts as a line: the comment and the restart make 2, and the next script
        // begins at the third line, the tap.
        Assert.Equal(new(LinesPlayed: 2, Away: TimeSpan.FromHours(12)), first.Restarts);
        new PlayScript(host).Run(lines, linesPlayed: first.Restarts!.LinesPlayed);
        Assert.Equal(["buy"], clicks);
    }

    [Fact]
    public void AStorysFirstLinesSayHowItStarts()
    {
        const string start = "# A story\noptions --size 900x700\nsave day 4 # early\n\nsave gold 5\n";

        var story = Open(start + "tap Shop/Buy");

        // Options are split at spaces, while each save line stays one text. The comment behind
        // "day 4" is cut off.
        Assert.Equal(["--size", "900x700", "day 4", "gold 5"], story.Options.Concat(story.SaveAfter(0)));
        // Playing the file passes over the options and save lines and reaches the tap.
        new PlayScript(host).RunFile(story.File);
        Assert.Equal(["buy"], clicks);
        // A line for the saved game would come too late here to have any effect.
        Assert.Throws<ScriptException>(() => Open(start + "tap Shop/Buy\nsave gold 6"));
        Assert.Equal(["day 9"], Open(start + "restart\nsave day 9\nwait 1s").SaveAfter(6));

        // Every call overwrites the same file, so a story must be played before the next one is
        // opened.
        Story Open(string text)
        {
            var file = Path.Combine(host.DataFolder, "story.play");
            File.WriteAllText(file, text);
            return Story.Open(file, host.Options.ContentFolder);
        }
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Writes into the same list as the Buy button, so the order of world and interface clicks can
    /// be compared.
    /// </summary>
    sealed class Clickable(List<string> clicks) : DioramaBehaviour, IPointerClick
    {
        public void OnPointerClick(PointerEventData pointer) => clicks.Add("sign");
    }
}
