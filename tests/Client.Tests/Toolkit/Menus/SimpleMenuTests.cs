/*
 * Opens menus by name in a running client, calls the handlers behind their buttons and checks what
 * follows: which menus stay open, which actions are asked for and what the texts say. Open plays
 * the opening, gives the menu half a second and returns the component that the test works with.
 * Announce sends a maintenance warning as an action and waits until it can have been taken up.
 * Some handlers work at once, while others need frames or a transition to end before their result
 * can be read.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SimpleMenuTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    IMenuService Menus => client.Services.MenuService;
    int Now => (int)client.Services.UtcTimeService.NowInSeconds;

    public void Dispose() => client.Dispose();

    [Fact]
    public void ATitledMenuShowsItsOwnTexts()
    {
        const string name = "No_Survivor_Assigned";
        const string text =
            "Somebody has to stay awake. Pick at least one survivor, or fetch somebody home from a mission.";
        var menu = Open<UIMenu>(name);

        // Collects the texts of the labels below the menu, so the checks don't depend on where a
        // label sits.
        var shown = menu.SceneObject.GetInChildren<Label>([]).ConvertAll(label => label.Text);

        Assert.Contains(Localization.Translate(MenuKind.Named(name).TitleKey), shown);
        Assert.Contains(text, shown);
    }

    [Fact]
    public void ANoticeCountsDownAndItsButtonAsksForANewLogin()
    {
        // A target time 100 seconds ahead gives the notice its countdown. After two seconds about
        // 98 are left, and the range allows one more or less.
        Menus.OpenBackendPopup(
            new()
            {
                locaText = "Back soon",
                targetViewTime = Now + 100,
                buttonFunction = BackendPopupButtonFunction.ReloadApp,
            }
        );
        client.Wait(2);
        var notice = One<BackendPopup>();
        client.Play("expect BackendPopup/Description text Back soon");
        Assert.InRange(notice.timeLeftViews.Value, 97, 99);
        Assert.Equal((true, false), (notice.hasTimeLeftViews.Value, notice.isEventPopup.Value));

        notice.OnSubmitButtonPressed();

        // The button asks for a reload with a new login and without the tutorial. The notice is
        // closed in the same call, so no frame is needed before the checks.
        Assert.True(client.UI.ReloadApp is { StartTutorial: false, ReAuthenticate: true });
        Assert.False(Menus.IsBackendPopupOpen);
    }

    [Fact]
    public void ANoticeWithAnUnknownButtonStaysOpen()
    {
        // The value 2 is cast to the enum and has no case in the button's handler. The handler
        // throws before it closes anything, so the notice is still open afterwards.
        Menus.OpenBackendPopup(new() { buttonFunction = (BackendPopupButtonFunction)2 });
        client.Wait(0.5f);

        Assert.Throws<ArgumentOutOfRangeException>(One<BackendPopup>().OnSubmitButtonPressed);

        Assert.True(Menus.IsBackendPopupOpen);
    }

    [Theory]
    [InlineData(nameof(Menu_PopUp.OpenWiki), "Wiki", false)]
    [InlineData(nameof(Menu_PopUp.OpenBeaconNetwork), "BeaconNetwork", true)]
    [InlineData(nameof(Menu_PopUp.OnBaseEditorClicked), "BaseEditorMenu", false)]
    public void TheGameMenuLeadsToOthers(string click, string child, bool stays)
    {
        // Reflection lets one test serve several handlers. They have to be public and take no
        // parameters, as nothing is passed to them.
        typeof(Menu_PopUp).GetMethod(click)!.Invoke(Open<Menu_PopUp>("Menu_PopUp"), null);

        client.Play($"wait {child}\nclose {child}\nwait 0.5s");

        // Read after the child has been closed again, so true means that the game menu was kept
        // below it.
        Assert.Equal(stays, Menus.IsMenu_PopUpOpen);
    }

    [Fact]
    public void TheProfileMakesWayForTheReactions()
    {
        Open<Player_Profile_PopUp>("Player_Profile_PopUp").OpenVillageReactionsMenu();

        Assert.True(Acting.TakeAction<SetVillageReactionsModeActionComponent>().Value);
        Assert.False(Menus.IsPlayer_Profile_PopUpOpen);
    }

    [Fact]
    public void AMaintenanceIsAnnouncedOnceUntilItIsCalledOff()
    {
        // A maintenance that is already running is not announced, even with a start time that lies
        // ahead.
        Announce("Too late", 600, isRunning: true);
        Assert.False(client.Shows("Maintenance_Sign"));

        Announce("New roofs", 600);
        // A second warning does not replace the first. The sign keeps the text of the first and
        // its time near 600, not 60.
        Announce("New walls", 60);
        client.Play("expect Maintenance_Sign/Message text New roofs");
        Assert.InRange(One<MaintenanceView>().timeUntilStartInSecondsViews.Value, 590, 600);

        // Calling it off takes the sign away within the same step, without a further wait.
        client.Act(action => action.IsCancelImpendingMaintenanceWarningAction = true);
        Assert.False(client.Shows("Maintenance_Sign"));
    }

    [Fact]
    public void TheGameLogsInAnewWhenTheMaintenanceBegins()
    {
        Announce("New roofs", 5);

        // Announce has already used up 1.1 of the 5 seconds, so the 7 allowed here leave some room
        // for the restart.
        client.RunUntil(() => !client.Main.IsPlaying, withinSeconds: 7);

        Assert.False(client.Loaded().Shows("Maintenance_Sign"));
    }

    [Fact]
    public void WithoutALabTheWayToTheGearLeadsToTheShop()
    {
        var menu = Open<MenuPopUpUI>("Menu_PopUp");
        Assert.Equal(client.Meta.LoadedPlayerEntity!.id, menu.playerInfoView!.RawValue);

        // Here gearMenuUnlocked is left as the game sets it, and the click ends in the shop. The
        // next test sets it by hand and reaches Gear_PopUp.
        client.Core.MainTargetEntity!.ReplaceLevel(5);
        menu.OnGearMenuClick();
        client.Wait(1);

        Assert.Equal((false, true), (Menus.IsMenu_PopUpOpen, Menus.IsShopMenuOpen));
    }

    [Fact]
    public void TheHamburgerMenuAsksForLoginsAndLeadsToOtherMenus()
    {
        var menu = Open<MenuPopUpUI>("Menu_PopUp");
        // The handlers are handed over uncalled, each with a test for the action it has to raise.
        Assert.True(client.Asked(menu.FacebookConnect, action => action.IsManageFacebookConnectAction));
        Assert.True(client.Asked(menu.AppleSignInConnect, action => action.IsConnectAppleSignInAction));
        Assert.True(client.Asked(menu.OnSurvivorMenuClick, action => action.HasOpenSurvivorDetailsAction));

        menu.gearMenuUnlocked.Value = true;
        menu.OnGearMenuClick();

        client.Play("wait Gear_PopUp\nwait gone Menu_PopUp");
    }

    [Fact]
    public void TheWayHomeFromTheWorldMapOnlyClosesItAtHome()
    {
        // Kept for comparison: the player is at home already, so the way back must leave the same
        // village entity in place.
        var village = client.Core.VillageEntity;

        Open<Galaxy_UI>("Galaxy_UI").OnReturnHomeClicked();
        // The transition screen has to be gone first, or the checks would look at a state halfway
        // through.
        client.RunUntil(() => !Menus.IsTransitionScreenOpen);

        Assert.Equal((false, village), (Menus.IsGalaxy_UIOpen, client.Core.VillageEntity));
    }

    [Fact]
    public void ANewSurvivorGoesBetweenTheLootAndWhatLiesOnIt()
    {
        var loot = Open<Loot_Case_Menu>("Loot_Case_Menu");
        Open<News_PopUp>("News_PopUp");

        // Called while News_PopUp lies on the loot. The new menu has to be put between the two:
        // its lower entry is the loot, and the lower entry of the news becomes the new menu.
        loot.OpenNewSurvivorMenu();

        var newcomer = client.UI.NewSurvivorMenuEntity!;
        Assert.Equal(client.UI.Loot_Case_MenuEntity!.id, newcomer.UIMenuStackDependency.LowerStackEntry);
        Assert.Equal(newcomer.id, client.UI.News_PopUpEntity!.UIMenuStackDependency.LowerStackEntry);
    }

    [Fact]
    public void TheEditorsNightPreviewIsAskedOnAndOffInTurn()
    {
        var editor = Open<BaseEditorMenu>("BaseEditorMenu");
        // The editor hides and locks the canvas of the world's interface and stops it from
        // catching rays.
        Assert.True(client.UI.WorldUICanvasEntity is { IsHideCanvas: true, IsCanvasLocked: true });
        Assert.False(WorldUICanvas.Instance!.CanvasGroup.BlocksRays);

        // No frame runs between the two calls or after them, so both actions are still there to be
        // read. The second asks for the opposite of the first.
        editor.ToggleNightPreviewMode();
        editor.ToggleNightPreviewMode();

        var asked = client.Contexts.Action.GetGroup(ActionMatcher.ToggleNightPreviewModeAction).GetEntities();
        Assert.Equal([true, false], asked.Select(action => action.ToggleNightPreviewModeAction.Value));
    }

    [Fact]
    public void TheDisplayFollowsAVisitAndARaid()
    {
        client.UI.IsStrangerVillageUI = true;
        client.Play("wait VisitEnemy\nwait gone HUD_Day");
        Assert.NotEmpty(One<VisitEnemy>().RealTexts());

        // The visit's flag stays set, so a raid has to win over a visit when both hold.
        var raid = client.Core.CreateEntity();
        raid.AddRaid(false);
        raid.AddAttackingPlayerStartResources(default);
        client.Play("wait HUD_Raid\nwait gone VisitEnemy");
        Assert.NotEmpty(One<HUD_Raid>().RealTexts());
    }

    T Open<T>(string name)
        where T : class
    {
        client.Play($"open {name}\nwait 0.5s");
        // Goes from the name to the menu's kind, to its entity and on to the component. This works
        // only while the menu is open, as a closed one has no entity to give.
        return ((UIMenu)MenuKind.Named(name).EntityIn(client.UI)!.UIMenuReference.UIMenu).Get<T>()!;
    }

    void Announce(string message, int inSeconds, bool isRunning = false)
    {
        client.Act(action =>
            action.AddShowWarningImpendingMaintenanceAction(
                new()
                {
                    message = message,
                    startInUtcSeconds = Now + inSeconds,
                    active = isRunning,
                }
            )
        );
        // A little over a second passes, so a countdown read afterwards is already lower than the
        // number given.
        client.Wait(1.1f);
    }
}
