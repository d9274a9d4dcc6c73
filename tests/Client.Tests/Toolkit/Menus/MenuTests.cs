/*
 * Opens and closes menus through the menu service of a running test client and checks what is left
 * on the screen. Most tests change something inside Do, which then runs ten frames, and compare
 * Shown with an expected string. Shown sorts the menus by name, so its order says nothing about
 * how they are stacked; only the star tells which are active. The village display HUD_Day is open
 * from the start, so a clean end reads as that display alone, with a star.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MenuTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// Passes names instead of kinds, and the test looks the kind up again. Names that begin with
    /// HUD are left out by the list pattern.
    /// </summary>
    public static TheoryData<string> MenusWithAClass =>
        [
            .. MenuKind
                .All.Where(kind =>
                    kind.Behaviour is not null
                    && kind.Name is not (['H', 'U', 'D', ..] or "TransitionScreen" or "VisitEnemy")
                )
                .Select(kind => kind.Name),
        ];

    IMenuService Menus => client.Services.MenuService;

    /// <summary>The menus on the screen, the active ones with a star.</summary>
    string Shown =>
        string.Join(
            ' ',
            client
                .UI.GetGroup(UIMatcher.UIMenuReference)
                .GetEntities()
                .Select(menu => $"{menu.UIMenuConfig.MenuConfig}{(menu.IsUIMenuActive ? "*" : "")}")
                .Order(StringComparer.Ordinal)
        );

    public void Dispose() => client.Dispose();

    [Fact]
    public void EachListedMenuExistsAndEveryMenuHasATitle()
    {
        var listed = SceneFile
            .ReadAsset<MenuConfigDictionary>("Menus/MenuConfigs")!
            .Menus.Select(config => config.name);

        // The first argument is the superset: each configured menu must be a known kind, but a
        // kind may be missing from the configuration.
        Assert.Subset(MenuKind.All.Select(kind => kind.Name).ToHashSet(), listed.ToHashSet()!);
        Assert.All(MenuKind.All, kind =>
            Assert.True(Localization.Has(kind.TitleKey), $"{kind.TitleKey} is missing in content/Texts/en.")
        );
        Assert.Empty(ContentCheck.Run(client.Host));
    }

    // The displays are left out, because the village decides about them. A finished menu needs the state that it is
    // about, also to close.
    [Fact]
    public void NoMenuShowsAKeyAndEachPlainOneHasItsTitleAndClosesByItsOnlyButton()
    {
        foreach (var kind in MenuKind.All.Where(kind => Menus.ConfigOf(kind.Name) is not HudMenu))
        {
            Do(() => kind.Open(Menus));
            // The pattern fails when the menu has closed itself again or its object is no UIMenu.
            // Just the two kinds named below may end up here.
            if (kind.EntityIn(client.UI) is not { UIMenuReference.UIMenu: UIMenu menu } entity)
            {
                // These menus have no season and no mission to show here. Tests of their own give them some.
                Assert.True(
                    kind.Name is nameof(CompetitiveSeasonCompletion) or nameof(MissionPreparationPopup),
                    kind.Name
                );
                continue;
            }

            // A plain menu is recognised by the standard text it shows. It must have its title and
            // exactly one button, since Single fails on none or several. Other menus are removed
            // through their entity instead.
            var texts = menu.RealTexts();
            if (texts.Contains(Localization.Translate("Menu_Plain_Text")))
            {
                Assert.Contains(Localization.Translate(kind.TitleKey), texts);
                client.Play($"tap {Assert.Single(menu.All<Button>()).ControlId}");
            }
            else
            {
                entity.IsDestroy = true;
            }
            client.Wait(3);

            // The kind's name stands on both sides so that a failure tells which menu of the loop
            // it was.
            Assert.Equal((kind.Name, "HUD_Day*", false), (kind.Name, Shown, client.UI.IsWindowOpen));
        }
    }

    // With empty arguments a menu may have nothing to be about and close again, but it must not fail.
    [Theory]
    [MemberData(nameof(MenusWithAClass))]
    public void AMenuWithAClassLoadsAndLeavesNothingBehind(string name)
    {
        var kind = MenuKind.Named(name);
        Do(() => kind.Open(Menus));
        // A menu that has already closed itself skips the type check, but must still leave a clean
        // screen and no warnings.
        if (kind.EntityIn(client.UI) is { } menu)
        {
            Assert.IsType(kind.Behaviour!, menu.UIMenuReference.UIMenu);
            Do(() => menu.IsDestroy = true);
        }

        Assert.Equal(("HUD_Day*", false), (Shown, client.UI.IsWindowOpen));
        Assert.Empty(client.Host.Log.Warnings);
    }

    /// <summary>
    /// None keeps the parent loaded below the child. CloseParentWhenParentActive also keeps it, but
    /// closes it when its turn comes. UnloadParentUntilParentActive removes it and brings it back,
    /// and CloseParentMenu removes it for good.
    /// </summary>
    [Theory]
    [InlineData(OpenMenuWithChildFlags.None, "HUD_Day News_PopUp Wiki_PopUp*", "HUD_Day News_PopUp*")]
    [InlineData(OpenMenuWithChildFlags.CloseParentWhenParentActive, "HUD_Day News_PopUp Wiki_PopUp*", "HUD_Day*")]
    [InlineData(OpenMenuWithChildFlags.UnloadParentUntilParentActive, "HUD_Day Wiki_PopUp*", "HUD_Day News_PopUp*")]
    [InlineData(OpenMenuWithChildFlags.CloseParentMenu, "HUD_Day Wiki_PopUp*", "HUD_Day*")]
    public void AChildDecidesWhatBecomesOfItsParent(OpenMenuWithChildFlags flags, string during, string after)
    {
        Do(() => Menus.OpenNews_PopUp());
        Do(() => Menus.OpenWiki_PopUpAsChildOf(Menus.News_PopUp, flags));
        Assert.Equal(during, Shown);
        // News_PopUp is covered or gone in all four rows at this point, and asking for another
        // child of it throws.
        Assert.Throws<UIException>(() => Menus.OpenWikiAsChildOf(Menus.News_PopUp));

        Do(() => Menus.CloseWiki_PopUp());
        Assert.Equal(after, Shown);
    }

    [Theory]
    [InlineData(true, "HUD_Day*")]
    [InlineData(false, "HUD_Day News_PopUp Wiki_PopUp*")] // it waits for the one on top
    public void ClosingAMenuInTheMiddle(bool force, string shown)
    {
        Do(() => Menus.OpenNews_PopUp());
        Do(() => Menus.OpenWiki_PopUp());
        // Without force the close is only noted while Wiki_PopUp lies on top. Closing that one
        // then takes both away, so the two rows end alike.
        Do(() => Menus.CloseNews_PopUp(force));
        Assert.Equal(shown, Shown);

        Do(() => Menus.CloseWiki_PopUp());
        Assert.Equal("HUD_Day*", Shown);
    }

    [Theory]
    [InlineData("ApplicationQuit_PopUp")]
    [InlineData("BackendPopup")]
    [InlineData("GameOverMenu")]
    [InlineData("NightResultMenu")]
    [InlineData("RepairVillage_PopUp")]
    [InlineData("StarvationPopup")]
    public void AMenuWithItsOwnStackOutlivesTheDisplayAndGivesTheScreenBack(string name)
    {
        var kind = MenuKind.Named(name);
        Do(() => kind.Open(Menus));
        // The display stays active although a window counts as open, because such a menu doesn't
        // cover it.
        Assert.Equal((true, true), (client.UI.HUD_DayEntity!.IsUIMenuActive, client.UI.IsWindowOpen));
        Do(() => kind.EntityIn(client.UI)!.IsDestroy = true);
        Assert.False(client.UI.IsWindowOpen);

        Do(() => kind.Open(Menus));
        // Closing the display must not take the menu along, as it would with one stacked on top of
        // it.
        Do(() => Menus.CloseHUD_Day());
        Assert.Contains(name, Shown);
    }

    [Fact]
    public void APopUpDoesNotCoverTheScreenThatItOpens()
    {
        Do(() => Menus.OpenNews_PopUp());
        // Taken before the screen opens, so the same group shows the pop-up hidden at 0 and
        // visible again at 1. The pop-up stays loaded all the while.
        var popUp = ((UIMenu)client.UI.News_PopUpEntity!.UIMenuReference.UIMenu).Get<CanvasGroup>()!;

        Do(() => Menus.OpenWiki());
        Assert.Equal(0, popUp.Alpha);
        Do(() => Menus.CloseWiki());
        Assert.Equal(1, popUp.Alpha);
    }

    [Fact]
    public void OpeningAgainWhileItLoadsLeavesOneMenuWithTheNewestArguments()
    {
        // No Do here: the second call has to come while the first is still loading. The argument
        // must then be 3, and the parent object must hold one instance, not two.
        Menus.OpenRank_Menu(2);
        client.Run();
        Do(() => Menus.OpenRank_Menu(3));

        Assert.Equal(("HUD_Day Rank_Menu*", 3), (Shown, client.UI.Rank_Menu.rankMenuLevel));
        Assert.Single(SceneObject.Find("Rank_Menu_Inst")!.Transform.Children);
    }

    [Fact]
    public void AMenuThatClosesInThisFrameCanBeOpenedAgain()
    {
        Do(() => Menus.OpenNews_PopUp());

        // Both calls share one step, so no frame runs between closing and opening. In two steps
        // the old menu would be gone before the new one is asked for.
        Do(() =>
        {
            One<News_PopUp>().CloseMenu();
            Menus.OpenNews_PopUp();
        });
        Assert.Equal("HUD_Day News_PopUp*", Shown);

        Do(() => Menus.CloseNews_PopUp());
        Assert.Equal(("HUD_Day*", false), (Shown, client.UI.IsWindowOpen));
    }

    [Fact]
    public void ASurplusObjectOfAnOpenMenuReleasesOnlyItself()
    {
        Do(() => Menus.OpenMenu_PopUp());

        // Loads the layout past the menu service, so there are two objects for one open menu. The
        // extra one must destroy itself without closing the menu that the entity refers to.
        var surplus = client.Host.Load("Menus/Menu_PopUp");
        client.Run(2);

        Assert.Equal(("HUD_Day Menu_PopUp*", true), (Shown, surplus.IsDestroyed));
    }

    [Fact]
    public void ARootMenuThatIsLoadedAgainDoesNotStackOnItself()
    {
        // The display is unloaded while its child is open and loaded anew when the child closes.
        // As the root it must come back without depending on a menu below it.
        Do(() => Menus.OpenWiki_PopUpAsChildOf(Menus.HUD_Day, OpenMenuWithChildFlags.UnloadParentUntilParentActive));
        Assert.Equal("Wiki_PopUp*", Shown);

        Do(() => Menus.CloseWiki_PopUp());

        Assert.Equal(("HUD_Day*", false), (Shown, client.UI.HUD_DayEntity!.HasUIMenuStackDependency));
    }

    [Fact]
    public void AMenuFadesInAndItsGraphHasTheFirstWordWhenItCloses()
    {
        (Menus.News_PopUp.fadeIn, Menus.News_PopUp.fadeInTime) = (true, 2);
        Do(() => Menus.OpenNews_PopUp());
        var menu = One<News_PopUp>();
        // 0.8 of a fade of 2 is 0.4, and the ten frames of Do add a little, hence the range from
        // 0.4 to 0.6.
        client.Wait(0.8f);
        Assert.InRange(menu.Get<CanvasGroup>()!.Alpha, 0.4f, 0.6f);

        menu.CloseFSM = menu.SceneObject.Add<StateGraphFSM>();
        // A close graph without any states is refused with an exception instead of closing the
        // menu.
        Assert.Throws<ArgumentException>(menu.CloseMenu);
        Do(() =>
            menu.CloseFSM.Graph = new()
            {
                States =
                {
                    new()
                    {
                        Name = "Open",
                        Transitions =
                        {
                            new() { Event = "Close", Go = "Leaving" },
                        },
                    },
                    new() { Name = "Leaving" },
                },
            }
        );
        // The first close only sends Close to the graph, which moves from Open to Leaving while
        // the menu stays. Leaving has no transition for that event, so the second call gets
        // through and destroys the menu.
        Do(menu.CloseMenu);
        Assert.Equal(("Leaving", true), (menu.CloseFSM.State, Menus.IsNews_PopUpOpen));
        Do(menu.CloseMenu);
        Assert.True(menu.IsDestroyed);
    }

    [Fact]
    public void AnObjectLivesUntilItsLastHolderLetsGo()
    {
        var (counter, held) = (Singletons.AssetArc, new SceneObject("Held"));
        var bundle = new FakeObjectBundleHandle(Template.Parse("<Object/>"));
        // Two holders require the same object. After client lets go, this still holds it; the
        // later release names no holder and ends the object's life. An object that was never
        // required throws.
        counter.RequireObject(held, bundle, this);
        counter.RequireObject(held, bundle, client);

        Do(() => counter.ReleaseObject(held, client));
        Assert.False(held.IsDestroyed);
        Do(() => counter.ReleaseObject(held));
        Assert.True(held.IsDestroyed);
        Assert.Throws<KeyNotFoundException>(() => counter.ReleaseObject(new("Stranger")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // it is closed while it loads
    public void ALoadThatComesToNothingUnlocksTheWorld(bool fails)
    {
        // The failing row reports a load error, which the client must be told to expect.
        client.ExpectsErrors = fails;
        if (fails)
            (Menus.Wiki.name, Menus.Wiki.assetPath) = (null, "Menus/Nowhere");

        Menus.Wiki.activateWaitingScreen = true;
        Menus.OpenWiki();
        client.Run();
        // The lock is checked only in the row that closes the menu, where the load is still under
        // way.
        Assert.True(fails || client.UI.WorldUICanvasEntity!.IsCanvasLocked);
        // The failing row has nothing to do but still needs the ten frames for its error to
        // arrive.
        Do(fails ? () => { } : () => Menus.CloseWiki());

        Assert.Equal(("HUD_Day*", false), (Shown, Menus.IsWikiOpen));
        Assert.Equal(fails, client.Shows("ErrorPopupUI"));
        Assert.False(client.UI.WorldUICanvasEntity!.IsCanvasLocked);
        Assert.False(UIMenu.GetFsmSceneObject("Waiting_Screen_Go")!.ActiveSelf);
    }

    [Fact]
    public void ATransitionStartsItsJobBehindTheCurtainAndCloses()
    {
        var alpha = 0f;
        // The job stores the curtain's alpha at the moment it runs. Since alpha starts at 0, a 1
        // proves that the job ran and that the curtain was fully closed by then.
        Menus.OpenTransitionScreen(
            new TransitionScreenInstantCompletedJob(() =>
                alpha = SceneObject.FindAll<Curtain>()[0].Get<CanvasGroup>()!.Alpha
            )
        );
        client.RunUntil(() => !Menus.IsTransitionScreenOpen);

        Assert.Equal((1, "HUD_Day*"), (alpha, Shown));
    }

    [Fact]
    public void AnActiveMenuSetsUpTheScreenAroundIt()
    {
        var steering = Camera.Main!.SceneObject.Add<StateGraphFSM>();
        var rating = client.Stage<StateGraphFSM>(GraphOf("Rating", "Expand", "Show_And_Shrink"));
        (steering.GraphName, rating.GraphName) = ("CameraMovementControl", "Power_Rating");
        steering.Graph = client.Stage<StateGraphFSM>(GraphOf("Keys", "DeactivateControl", "ActivateControl")).Graph;
        // Registers the staged graph's object under the name by which the rating display is found,
        // so the menu's power rating state has something to act on.
        StateGraphGlobals.Set("GUI_HUDDay_PowerRating", rating.SceneObject);
        (Menus.Wiki.gui, Menus.Wiki.powerRatingState) = ("Book", PowerRatingState.Expanded);

        Do(() => Menus.OpenWiki());
        client.Wait(0.5f);
        // While the book is open, steering is off, the rating is expanded, the main camera draws
        // no layers and the display takes no input.
        Assert.Equal(("DeactivateControl", "Expand", false, false, false), Surroundings());
        Assert.Equal("Book", StateGraphGlobals.Get<string>("CurrentGUI_String"));

        Do(() => Menus.CloseWiki());
        Assert.Equal(("ActivateControl", "Show_And_Shrink", true, true, true), Surroundings());

        (string, string, bool, bool, bool) Surroundings() =>
            (
                steering.State,
                rating.State,
                Touches.MultiTouch && client.UI.IsSurvivorPanelActive,
                Camera.Main!.CullingMask != 0,
                UIMenu.GetFsmSceneObject("GUI_HUDDay")!.Get<CanvasGroup>()!.Interactable
            );
    }

    [Fact]
    public void AMenuGoesWithTheOneItIsBoundToAndOneThatAsksForItIsUnloadedWhileCovered()
    {
        Do(() => Menus.OpenNews_PopUp());
        // Marks the pop-up to be unloaded while covered, so it is missing from the next Shown and
        // returns when Wiki_PopUp closes.
        client.UI.News_PopUpEntity!.IsUIMenuHideWhenInactive = true;
        Do(() => Menus.OpenWiki_PopUp());
        Do(() => Menus.OpenEmojiMenu(asGlobalPopup: false));
        Do(() => Menus.OpenBackendPopup(new()));
        // BackendPopup has a stack of its own, which is why two menus carry a star. Only this
        // binding makes it close together with Wiki_PopUp.
        client.UI.BackendPopupEntity!.AddUIMenuDestroyWhenOtherMenuCloses(Menus.Wiki_PopUp);
        Assert.Equal("BackendPopup* EmojiMenu HUD_Day Wiki_PopUp*", Shown);

        Do(() => Menus.CloseWiki_PopUp());

        Assert.Equal("HUD_Day News_PopUp*", Shown);
    }

    [Theory]
    [InlineData("Templates/Fx/Lamp", "Done")]
    [InlineData("Templates/Fx/None", "Fail")]
    public void AGraphLoadsAndShowsAMenuOfItsOwn(string path, string end)
    {
        // The path decides the outcome: LoadMenu raises Done when the layout loads and Fail when
        // it doesn't, and the graph moves to the state of that name.
        client.ExpectsErrors = end == "Fail";
        var graph = client.Stage<StateGraphFSM>(
            $"""
            <StateGraphFSM><Graph>
              <State name="Load"><LoadMenu assetPath="{path}" menuParent="Own" goGlobalName="Lamp" doneEvent="Done" failureEvent="Fail"/></State>
              <State name="Done"/><On event="Done" go="Done"/>
              <State name="Fail"/><On event="Fail" go="Fail"/>
            </Graph></StateGraphFSM>
            """
        );

        client.RunUntil(() => graph.State == end);

        Assert.Equal(end == "Done", UIMenu.GetFsmSceneObject("Lamp") is { ActiveInHierarchy: true });
        // The loading mark must be cleared after a failure too.
        Assert.False(client.UI.IsMenuGetsLoaded);
    }

    [Fact]
    public void EscapeDropsABuildingThatIsBeingPlacedBeforeItAsksToQuit()
    {
        client.Act(action => action.AddPurchaseBuildingAction(new("json/buildings/Building_Plant_00")));

        // The half second gives a quit question that opened by mistake time to appear before Shown
        // is read.
        client.Play("wait ghost\nkey Escape\nwait gone ghost\nwait 0.5s");
        Assert.Equal("HUD_Day*", Shown);

        // With no building left to drop, the first Escape asks to quit and the second closes the
        // question again.
        client.Play("key Escape\nwait ApplicationQuit_PopUp\nkey Escape\nwait gone ApplicationQuit_PopUp");
    }

    /// <summary>
    /// Opening, closing and destroying take effect over the following frames, so ten are run before
    /// a test looks at the result.
    /// </summary>
    void Do(Action step)
    {
        step();
        client.Run(10);
    }
}
