/*
 * Tests the developer's windows: who can open them, what they lock, and what they leave behind.
 * Most tests start a client with "--debug", open the window through Singletons.DebugGUI or a
 * button, let a few frames draw it and press its controls by their ids. Ids that contain spaces
 * are put in quotes. Where a button reloads the game, the test waits for play to stop and loads
 * again before it goes on, since the windows and speeds of the old session are gone by then.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DebugWindowTests
{
    static readonly System.Numerics.Vector2 corner = new(1230, 30);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyTheOptionLetsAHeldCornerOpenTheWindow(bool isForDevelopers)
    {
        using var client = new TestClient(options: isForDevelopers ? ["--debug"] : []).Loaded();
        Assert.Equal(isForDevelopers, client.Shows("HUD_Day.Debug_Button.button"));

        // Both rows make the same gesture, a press of 2.3 seconds on one point, so that the option
        // alone makes the difference.
        client.Host.Input.Press(corner);
        client.Wait(2.3f);
        client.Host.Input.Release(corner);
        client.Run(2);

        Assert.Equal(isForDevelopers, client.Shows("DebugUI.General.button"));

        // The button under the finger leads to the night, and the player has only held it.
        client.Wait(1);
        Assert.Equal(!isForDevelopers, client.Shows("Worldmap"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyADeveloperCanDeleteHisPlayerInTheMenu(bool isForDevelopers)
    {
        using var client = new TestClient(options: isForDevelopers ? ["--debug"] : []).Loaded();
        var before = client.Core.PlayerId.Value;

        Singletons.InitializationContext!.build.Debug = true; // no server can bring the button
        client.Play("open Menu_PopUp\nwait 0.5s");
        Assert.Equal(isForDevelopers, client.Shows("Menu_PopUp.Pannel_Resize.Delete_Button"));

        // The player has no button to press, so its handler is called directly: hiding the button
        // is not enough, the call itself must do nothing for him.
        if (isForDevelopers)
            client.Host.Press("Menu_PopUp.Pannel_Resize.Delete_Button");
        else
            Showing.One<MenuPopUpUI>().OnDeletePlayerClicked();
        client.Wait(1);
        // A new id means that the player was deleted. It must differ for the developer and be the
        // same for anybody else.
        Assert.Equal(isForDevelopers, client.Loaded().Core.PlayerId.Value != before);
    }

    [Fact]
    public void TheWindowLocksTheGamesOwnControlsUntilItCloses()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        const string shop = "HUD_Day.Element_Content.Bottom_Left.Shop_Button.button";

        Singletons.DebugGUI.Open(true);
        client.Run(2);
        // A control without a press point can't be reached by a finger. The same control must get
        // its point back once the window closes.
        Assert.Null(ControlIds.PressPoint(ControlIds.Find(shop)!));

        client.Host.Press("DebugUI.X.button");
        client.Run(2);
        Assert.NotNull(ControlIds.PressPoint(ControlIds.Find(shop)!));
    }

    [Fact]
    public void PagesThatAreSwitchedOffCanBeDrawn()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        var pages = DebugTabs.CreateAll().Where(page => !page.IsEnabled).ToList();
        // The number guards the loop below against running over too few pages. It has to be
        // changed along with the pages that are switched off.
        Assert.Equal(7, pages.Count);

        foreach (var page in pages)
        {
            var drawing = new SceneObject(page.Name).Add(new PageDrawing { Page = page });
            client.Run(2);
            Assert.Contains(SceneObject.FindAll<Label>(), label => label.SceneObject.Path.StartsWith("Gui/"));
            // The labels of this page must be gone before the next one is checked, or they would
            // make its check pass.
            EngineObject.Destroy(drawing.SceneObject);
            client.Run();
        }
    }

    [Theory]
    [InlineData("Night Testing", "Load nights", "Use night 3", "Start night!")]
    [InlineData("Unit Spawn Testing", "Add unit", "Add unit 2", "Start Unit testing")]
    public void ATestLeavesTheSavedVillageAsItWas(string mode, string first, string second, string start)
    {
        using var client = new TestClient(options: "--debug").Loaded();
        // The hash is taken after a restart, so that it is compared with states that have been
        // through saving and loading too.
        var untouched = client.Restart().HashLastingState();

        Start();
        client.Host.Press("HUD_NightTestMode.End.button");
        // Waits until neither a raid nor a night is left, so the restart below judges a test that
        // has ended properly.
        client.RunUntil(() => client.Core is { IsDay: true, HasRaid: false, HasNight: false });
        client.Wait(2);
        Assert.Equal(untouched, client.Restart().HashLastingState());

        // The game can also end in the middle of a test.
        Start();
        Assert.Equal(untouched, client.Restart().HashLastingState());

        void Start()
        {
            Singletons.DebugGUI.Open(true);
            client.Run(2);
            // The order is that of the window's pages: each press brings up the button for the
            // next. The survivor comes last because his page opens with "Continue to select
            // survivors".
            foreach (var button in (string[])["Night test", mode, first, second, "Continue to select survivors"])
                client.Host.Press($"\"DebugUI.{button}.button\"");
            client.Host.Press("\"DebugUI.Add Survivor.button\"");
            client.Host.Press($"\"DebugUI.{start}.button\"");
            client.Wait(2);
            // Fails if it is still day without a raid, that is, if the test has not begun.
            Assert.False(client.Core.IsDay && !client.Core.HasRaid);

            // A night has no use for the switches of a raid.
            var switches = client.UI.GetEntityWithUIGroup(UIType.MoveDelayButton);
            Assert.Equal(client.Core.HasRaid, switches.ToggleUI.Value);
        }
    }

    [Fact]
    public void BeforeTheLoginThePagesAreThereToo()
    {
        using var client = new TestClient(options: "--debug");
        // Stops as soon as the cheats exist, without Loaded. The missing balance provider proves
        // that this is before the login.
        client.RunUntil(() => Singletons.ClientCheats is not null);
        Assert.Null(Singletons.BalanceValuesProvider);

        Singletons.DebugGUI.Open(true);
        client.Run(2);
        // The night page is opened first because it has to get by without balance values; the
        // cheats page must still work after it.
        client.Host.Press("\"DebugUI.Night test.button\"");
        client.Host.Press("DebugUI.Cheats.button");

        Assert.True(client.Shows("DebugUI.Delete Player.button"));
    }

    [Fact]
    public void TheTexturePageCantTakeTheInterfaceAway()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        Singletons.DebugGUI.Open(true);
        client.Run(2);
        client.Host.Press("DebugUI.Texture.button");
        client.Run(2);

        var texts = SceneObject.FindAll<Label>().ConvertAll(label => label.Text);
        Assert.Contains(texts, text => text.StartsWith("interface", StringComparison.Ordinal));
        Assert.Equal(2, texts.Count(text => text == "X")); // the window's own, and the column's header
    }

    [Fact]
    public void TheChosenSpeedIsShownAgainAndEndsWithAReload()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        Open().ChangeSimulationSpeed(5);
        // Open builds the window anew, so the 5 must come from the running speed and not from the
        // old window.
        Assert.Equal(5, Open().speedViews.Value);

        Singletons.ClientCheats!.ReloadApp(null);
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();
        var popUp = Open();
        Assert.Equal(1, popUp.speedViews.Value);
        // 3 differs from the 5 used before the reload, so the entity found below can only be the
        // one made by this choice.
        popUp.ChangeSimulationSpeed(3);

        var modifier = client.Contexts.Input.GetGroup(InputMatcher.SimulationTimeModifier).Single(IsChosen);
        Assert.Single(modifier.GetComponents()); // it is nobody else's

        static bool IsChosen(InputEntity entity) => entity.SimulationTimeModifier.Value == 3;

        // Closes a window that may still be open before pressing the button, so that each call
        // returns a fresh one.
        DebugUI Open()
        {
            client.Services.MenuService.CloseDebug_PopUp(true);
            client.Run(2);
            client.Host.Press("HUD_Day.Debug_Button.button");
            client.Wait(1);
            return Showing.One<DebugUI>();
        }
    }

    [Fact]
    public void TheHeadlessWindowLeadsThroughDayAndNight()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        var day = client.Core.Date.Day;

        // This button reloads the game. The later ones need the state that the one before brings
        // about, so each step waits for it before the next press.
        Press("SkipTimeByAd");
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();
        Press("Start Night");
        client.RunUntil(() => client.Core.HasNight);
        Press("StartSpawn");
        client.RunUntil(() => client.Core.IsNightSpawningStart);
        Press("Win Night");
        client.RunUntil(() => client.UI.HasStartDayInfo);
        Press("Proceed with Day");

        client.RunUntil(() => client.Core is { IsDay: true, HasNight: false } && client.Core.Date.Day == day + 1);

        // The window closes with a reload.
        void Press(string button)
        {
            // Adds the window only if a reload has taken it away; a second one would give two
            // buttons with the same id.
            if (SceneObject.FindAll<HeadlessGUI>().Count == 0)
                new SceneObject("Headless").Add(new HeadlessGUI());
            client.Wait(1);
            client.Host.Press($"\"Headless GUI.{button}.button\"");
        }
    }

    [Fact]
    public void TheGameStandsStillWithoutItsContexts()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        var before = DioramaContexts.SharedInstance;
        Singletons.DebugGUI.Open(true);
        client.Run(2);

        client.Host.Press("\"DebugUI.Teardown Tessel.button\"");
        client.Wait(2);

        // Tearing down puts a new set of contexts in place of the old, and the simulation stays
        // paused, as the button to go on shows.
        Assert.NotSame(before, DioramaContexts.SharedInstance);
        Assert.True(client.Shows("DebugUI.Unpause Simulation.button"));
    }

    [Fact]
    public void EachHitboxHasOneOutlineAndLosesItWithItsEntity()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        // The outlines are switched off in the template, so they have to be made active by hand.
        client.Host.Load("Templates/Debug/Tools").Transform.Find("Hitboxes")!.SceneObject.SetActive(true);
        client.Run(3);
        // The group keeps its count up to date, so owners.count gives the new number after an
        // entity is destroyed.
        var owners = client.Core.GetGroup(CoreMatcher.Hitbox);
        var before = Outlines();
        Assert.Equal(owners.count, before);

        owners.GetEntities()[0].IsDestroy = true;
        client.Run(3);

        Assert.Equal(owners.count, Outlines());
        // Without this the test would also pass if nothing had been destroyed. It asks for fewer,
        // not for one less, as an entity may take others with it.
        Assert.True(Outlines() < before);

        static int Outlines() => SceneObject.FindAll<Shape2DViewDrawGizmo>().Count;
    }

    /// <summary>
    /// Every plain word must occur and no word with a minus may: "Health -Dead" passes "Health" and
    /// stops "Health Dead". Order, extra spaces and line breaks don't matter, and an empty filter
    /// lets everything through.
    /// </summary>
    [Theory]
    [InlineData("", "Health Dead", true)]
    [InlineData("Health -Dead", "Health", true)]
    [InlineData("Health -Dead", "Health Dead", false)]
    [InlineData("  Health\r\nDead ", "Dead Health", true)]
    [InlineData("health", "Health", false)] // the case counts
    [InlineData("-", "-", true)] // a lone minus says nothing
    public void AFilterNamesWordsThatMustAndMustNotOccur(string filter, string text, bool passes)
    {
        var words = new WordFilter();
        words.Set(filter);

        Assert.Equal(passes, words.Passes(text));
    }

    /// <summary>
    /// Draws a page without its tab, so that IsEnabled is not asked. The page must be set on
    /// creation, as OnGui uses it from the first frame.
    /// </summary>
    sealed class PageDrawing : DioramaBehaviour
    {
        public required IDebugTab Page { get; init; }

        protected override void OnGui()
        {
            using var window = Gui.Window(Page.Name, new(0, 0, 600, 400));
            Page.RenderPage();
        }
    }
}
