/*
 * Checks how XML scene files turn into objects, from setting fields to reporting mistakes,
 * reloading changed files and loading the theme's styles. Most templates here have SampleMenu as
 * their root, a menu declared below with its helper types so that the loader meets many kinds of
 * field: private, generic, struct, list, dictionary, object reference and template. Faulty
 * templates go through ContentCheck, which returns messages, or through the host, which logs the
 * mistakes and builds what it can.
 */
namespace DioramaEngine.Tests;

public sealed class SceneFileTests : InterfaceTest
{
    [Fact]
    public void SetsEveryKindOfField()
    {
        var menu = Load(
                """
                <SampleMenu name="Menu" secret="7" tint="gold" key="json/tower" style="popup" places="1,2; 3,4" icon="icon/wood"
                            title="Panel/Title" limit.most="5" costs="First, Second" tag="Shop">
                  <Panel name="Panel" title="Shop">
                    <Row>
                      <Text name="First"><NumberLabel bind="level"/></Text>
                      <Text name="Second" active="false"><NumberLabel/></Text>
                    </Row>
                    <Button name="Tab" click="OpenTab(2)"/>
                  </Panel>
                  <level><NumberLabel name="Made" label="Second"/></level>
                  <limits><Limit most="1"/><item most="2"/></limits>
                  <words><item key="a">one</item><item key="b" value="two"/></words>
                  <card><Button name="Card" text="Buy"/></card>
                </SampleMenu>
                """
            )
            .Get<SampleMenu>()!;
        // The tap must come before the asserts, because Tab gets its 2 only from the button's
        // click="OpenTab(2)".
        Tap("Menu.Panel.Tab.button");

        // SecretAtWake is copied in OnWake, so a 7 there proves that fields are set before an
        // object wakes.
        Assert.Equal((7, 7, 2, "Shop"), (menu.Secret, menu.SecretAtWake, menu.Tab, menu.SceneObject.Tag));
        Assert.Equal((Theme.Current.Color("gold"), new SampleKey("json/tower")), (menu.Tint, menu.Key));
        Assert.Equal([new(1, 2), new(3, 4)], menu.Places);
        // The file itself names no object "Title"; the path "Panel/Title" leads to one that the
        // Panel makes, and its text is the panel's own title.
        Assert.Equal(("icon/wood", "Shop"), (menu.Icon!.Name, menu.Title!.Text));
        // "limit.most" fills the single Limit, while the list takes its items from both a <Limit>
        // and an <item> element: 5, then 1 and 2.
        Assert.Equal([5, 1, 2], menu.Limits.Prepend(menu.Limit).Select(limit => limit.Most));
        Assert.Equal(new Dictionary<string, string> { ["a"] = "one", ["b"] = "two" }, menu.Words);
        // Second is inactive in the file and still has to be found by its name.
        Assert.Equal(["First", "Second"], menu.Costs.Views.Select(view => view.Name));
        // Two routes fill Level: the child element gives "Made", and bind="level" on the label
        // inside First adds that one after it.
        Assert.Equal(["Made", "First"], menu.Level.Views.Select(view => view.Name));
        // Card stays a template until it is instantiated here, and the id starts with the name of
        // its own root.
        Assert.Equal("Card.button", menu.Card!.Instantiate<Button>(menu.Transform).ControlId);
    }

    [Theory]
    [InlineData(
        "<Button intractable='false'/>",
        "(2,9): Button has no field 'intractable'. Did you mean 'interactable'? Fields: click, "
    )]
    [InlineData("<ScrolRect/>", "(2,2): no class 'ScrolRect'. Did you mean 'ScrollRect'?")]
    [InlineData(
        "<Row name='Box'><Text name='Price'/></Row><title>Box/Pric</title>",
        "(2,44): no object 'Box/Pric' in this file. Did you mean 'Price'? In 'Box': Price"
    )]
    [InlineData("<Image name='Box'/><title>Box</title>", "(2,21): 'Box' has no Label. It has: Image")]
    [InlineData("<Image size='1,2,3'/>", "(2,8): size: '1,2,3' is not a width and a height")]
    [InlineData("<Text fontSize='1,5'/>", "(2,7): fontSize: '1,5' is not a number")]
    [InlineData("<Text align='centre'/>", "(2,7): align: 'centre' is no Alignment. Did you mean 'Center'?")]
    [InlineData("<Text color='gould'/>", "(2,7): color: 'gould' is no colour. Did you mean 'gold'?")]
    [InlineData("<Button style='confrim'/>", "(2,9): no style 'confrim' for Button. Did you mean 'confirm'?")]
    [InlineData("<Panel close='OnClos'/>", "(2,8): SampleMenu has no public method 'OnClos'. Did you mean 'OnClose'?")]
    [InlineData("<Button click='OpenTab'/>", "(2,9): OpenTab takes one Int32")]
    [InlineData("<Image bind='title'/>", "(2,8): SampleMenu.title is a Label and can't take a Image")]
    [InlineData("<Button icon='icon/wod'/>", "(2,9): no Sprite 'icon/wod'. Did you mean 'icon/wood'?")]
    [InlineData("<Text text='Menu_Nothing_Title'/>", "(2,7): no English text 'Menu_Nothing_Title'.")]
    [InlineData("<Use file='../secret'/>", "(2,6): no file '../secret.xml'.")]
    [InlineData(
        "<Text>",
        "(2,9): The 'Text' start tag on line 2 position 2 does not match the end tag of 'SampleMenu'."
    )]
    public void SaysWhereAMistakeIsAndWhatWasMeant(string line, string expected)
    {
        var template = Template.Parse($"<SampleMenu>\n{line}</SampleMenu>", "Menus/Shop");

        // Single makes sure that one mistake gives one message. StartsWith lets an expected text
        // stop early, as the one with the list of fields does.
        Assert.StartsWith($"content/Menus/Shop.xml{expected}", Assert.Single(ContentCheck.Check(template)));
    }

    [Fact]
    public void AMenuWithMistakesStillOpensAndLogsThemOnce()
    {
        ExpectsErrors = true;
        var template = Template.Parse(
            "<SampleMenu secret='x'><Pannel><Button name='Ok' tint='1'/></Pannel></SampleMenu>",
            "M"
        );

        Host.Load(template);
        Host.Load(template);

        // The three mistakes are the text for a number, the unknown class and the unknown field of
        // the button. The second load repeats them all, yet the count stays at 3 and not 6.
        Assert.Equal(3, Host.Log.Errors.Count);
        // The button is made although the element around it has no class, and its id begins with
        // the template's name.
        Assert.Equal(["M.Ok.button"], ControlIds.Pressable());
    }

    [Fact]
    public void ALayoutWrittenFromAClassBindsItsValuesAndButtons()
    {
        var menu = Host.Load(Template.Parse(PlainLayout.Write(typeof(SampleMenu)))).Get<SampleMenu>()!;

        Tap("SampleMenu.Panel_Resize.Buy_Button.button");
        // Tab starts at 0 and BuyClicked adds one, so 1 means that the button was bound to it
        // exactly once.
        Assert.Equal(1, menu.Tab);
        Assert.Equal("level", Assert.Single(menu.Level.Views).Label!.Name);
        // Closing comes last, since OnClose destroys the menu that the other checks need.
        Tap("SampleMenu.Panel_Resize.Button_Close.button");
        Assert.True(menu.IsDestroyed);
    }

    [Fact]
    public void AUsedFileTakesParametersAndAChangeRemakesTheMenu()
    {
        using var content = new TestFolder();
        content.Write(
            "Menus/Shop.xml",
            "<Object><Use file='Card' name='A' wide='30' height='5'/><Use file='Card'/></Object>"
        );
        // "wide" is a parameter with 10 as its default, while height is a plain attribute that a
        // Use can replace. So A becomes 30 by 5, and the Use without attributes stays 10 by 9 and
        // is named after its file.
        content.Write("Card.xml", "<Button width='{wide=10}' height='9'/>");
        using var host = new EngineHost(HostOptions.Headless() with { ContentFolder = content.Root });
        var first = host.Load("Menus/Shop");
        Assert.Equal((new Vector2(30, 5), new Vector2(10, 9)), (PlaceOf("A").Size, PlaceOf("Card").Size));
        Assert.Equal(["Shop.A.button", "Shop.Card.button"], Template.Load("Menus/Shop").ControlIds);

        // The card now uses itself. Such a reload must leave the old menu standing and show the
        // error on a canvas of its own.
        content.Write("Card.xml", "<Use file='Card'/>");
        HotReload.Current.Reload("Card.xml");
        Assert.False(first.IsDestroyed);
        Assert.Contains("without end", Find<Canvas>("ContentErrors").GetInChildren<Label>()!.Text);

        content.Write("Card.xml", "<Button width='{wide=20}' height='9'/>");
        HotReload.Current.Reload("Card.xml");
        // Once the file can be loaded again, the menu is made anew, the old one is destroyed and
        // the error canvas goes away.
        Assert.True(first.IsDestroyed);
        Assert.Equal(20, PlaceOf("Card").Width);
        Assert.Null(SceneObject.Find("ContentErrors"));
    }

    [Fact]
    public void EveryStyleOfTheThemeLoads()
    {
        Assert.Empty(Theme.Current.Errors);
        // The styles of the engagement kit name its classes, which only its own tests have. They load these styles.
        foreach (var (owner, name) in Theme.Current.Styles.Where(style => !style.Name.StartsWith("kit")))
        {
            // The owner of a style serves as the tag that tries it out, except where it is empty
            // or is Label, which is written as Text in a file.
            var tag = owner switch
            {
                "" => "Object",
                "Label" => "Text",
                _ => owner,
            };
            var template = Template.Parse($"<{tag} style='{name}'/>", $"{owner}.{name}");
            Assert.Empty(ContentCheck.Check(template));
            Host.Load(template);
        }
        // One frame with everything loaded brings out errors that come only after loading, when
        // the styled objects run.
        Host.Step();
    }

    [Theory]
    [InlineData("Templates/Samples/Upgrade")]
    [InlineData("Templates/Samples/Styles")]
    public void TheSamplesLoad(string path)
    {
        Assert.Empty(ContentCheck.Check(Template.Load(path)));
        Host.Load(path);
        Host.Step();
    }
}

/// <summary>
/// Made by the loader from the plain text of an attribute. As a record it compares by value, which
/// the assert on Key relies on.
/// </summary>
readonly record struct SampleKey(string Value);

/// <summary>
/// A struct behind a property is handed out as a copy, so for "limit.most" the loader has to write
/// the changed value back to the property.
/// </summary>
[SceneData]
struct Limit
{
    public int Most { get; set; }
}

/// <summary>
/// Collects the views that show one value. The list is private and reached through its SceneField
/// mark, and its items come from a list of names, from child elements or from labels that bind to
/// the field.
/// </summary>
[SceneData]
class FanOut<TView>
{
    [SceneField]
    readonly List<TView> views = [];

    public IEnumerable<TView> Views => views;
}

/// <summary>
/// Abstract, so a FanOut&lt;NumberView&gt; can only be filled by matching a derived class such as
/// NumberLabel.
/// </summary>
abstract class NumberView : DioramaBehaviour
{
    public Label? Label { get; set; }
}

sealed class NumberLabel : NumberView;

/// <summary>
/// Puts a private readonly field of an open type into a base class: the loader must look beyond
/// SampleMenu's own fields and read the text as the int that T stands for there.
/// </summary>
abstract class SampleMenuBase<T> : DioramaBehaviour
{
    [SceneField]
    readonly T secret = default!;

    public T Secret => secret;

    /// <summary>
    /// Public because a file can only name public methods for its clicks and closes.
    /// </summary>
    public void OnClose() => Destroy(SceneObject);
}

sealed class SampleMenu : SampleMenuBase<int>
{
    public Color Tint { get; set; }
    public SampleKey Key { get; set; }
    public Vector2[] Places { get; set; } = [];
    public Sprite? Icon { get; set; }
    public Label? Title { get; set; }
    public Limit Limit { get; set; }
    public List<Limit> Limits { get; } = [];
    public Dictionary<string, string> Words { get; } = [];
    public FanOut<NumberView> Costs { get; } = new();
    /// <summary>
    /// Starts as null, unlike Costs, so the loader has to create the FanOut before it can add
    /// views.
    /// </summary>
    public FanOut<NumberView> Level { get; set; } = null!;
    public Template? Card { get; set; }
    public int Tab { get; private set; }
    public int SecretAtWake { get; private set; }

    /// <summary>
    /// Takes an argument, so a file must write "OpenTab(2)"; the bare name is reported as a
    /// mistake.
    /// </summary>
    public void OpenTab(int tab) => Tab = tab;

    public void BuyClicked() => Tab++;

    protected override void OnWake() => SecretAtWake = Secret;
}
