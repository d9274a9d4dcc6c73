/*
 * Plays a village day through a TestClient: a test sends a script of taps, drags, keys and waits,
 * or acts on the client directly, and then reads the game's entities, menus and popups. xUnit
 * makes a new instance of the class for each case, so every case starts its own client and Dispose
 * ends it. A script holds one command per line, which is why the shared constants can be joined
 * with a line break. The tests of BuildingBonusViewClass at the end call the view class directly
 * and play no script.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DayScreenTests : IDisposable
{
    const string OpenShop = "tap HUD_Day.Element_Content.Bottom_Left.Shop_Button.button\nwait 1s";
    /// <summary>
    /// The drag goes by coordinates and names no control, so the script first waits for the slider
    /// to be there.
    /// </summary>
    const string DragSun = "wait HUD_Day.TimeBar.SliderBack.Slider\ndrag 490,104 to 670,104 in 0.3\nwait 0.5s";
    /// <summary>
    /// Presses a button inside TimeSkipPopup, so it must follow a step that has opened that popup.
    /// </summary>
    const string PayGold = "tap TimeSkipPopup.Pannel_Resize.Timeskip_Layout.Skip_Button.button\nwait 1s";

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// The expected count also decides the menu: with 0 ghosts the shop must still be open, with 1
    /// it must have closed.
    /// </summary>
    [Theory]
    [InlineData("Tower", 0)] // all built
    [InlineData("Plant", 1)]
    public void TwoTapsOnACardPlaceOneGhostAtMost(string family, int ghosts)
    {
        client.Play(OpenShop);
        // The underscores on both sides keep a family from matching a part of a longer name, and
        // Single fails the test if no card or more than one matches.
        var card = SceneObject
            .FindAll<BuildMenuItemUI>()
            .Single(card => card.buildingTypeIdViews.Value!.Contains($"_{family}_"));

        // The client is not run between the two clicks, so the second reaches the card before the
        // game has moved on.
        card.OnClick();
        card.OnClick();
        client.Run(12);

        Assert.Equal(ghosts, client.Core.GetGroup(CoreMatcher.BuildingPrototype).count);
        Assert.Equal(ghosts == 0, client.UI.HasShopMenu);
    }

    [Fact]
    public void TheFirstGhostLandsInFrontOfTheHouse()
    {
        client.Play($"{OpenShop}\ntap card:Plant\nwait 0.5s");

        var (ghost, house) = (
            client.Core.GetGroup(CoreMatcher.BuildingPrototype).Single(),
            client.Core.MainTargetEntity!
        );
        // In front means lower on the screen, which is a smaller Y once the board position is
        // turned into a world position.
        Assert.True(HeightOnScreen(ghost) < HeightOnScreen(house));

        static float HeightOnScreen(CoreEntity building) => BoardSpace.ToWorld(building.Transform.Value.Position).Y;
    }

    /// <summary>
    /// The same drag gets two answers. Paying must bring the clock to the target and take exactly
    /// the price; Escape must leave the clock before the target and the gold untouched. With 100
    /// gold and a price of 40, that is 60 or 100.
    /// </summary>
    [Theory]
    [InlineData(PayGold, true)]
    [InlineData("key Escape\nwait 1s", false)]
    public void ADraggedHourOnlyComesIfItIsPaid(string answer, bool isPaid)
    {
        // With unlimited skips the drag would bring up no button to pay with.
        client.Meta.IsUnlimitedTimeSkips = false;
        var gold = client.Owned.currency.gold;
        client.Play(DragSun);
        // Read while the popup is still open, because the answer ends the offer.
        var (target, price) = (client.UI.TimeSkipPopup.targetGameTime, client.UI.TimeSkipPopup.costs.currency.gold);

        client.Play(answer);

        Assert.False(client.Core.IsFreezeTime);
        Assert.Equal(isPaid, client.Now >= target);
        Assert.Equal(gold - (isPaid ? price : 0), client.Owned.currency.gold);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnFreeDaysASkipAsksForNothing(bool isFree)
    {
        client.Meta.IsUnlimitedTimeSkips = isFree;

        client.Play(DragSun);

        Assert.Equal(isFree, SceneObject.FindAll<EnergySkipTimeBehaviourView>().Single().isFreeViews.Value);
        // The pattern also asks for ActiveInHierarchy, so a button that exists but is hidden does
        // not count as an offer.
        Assert.Equal(
            !isFree,
            SceneObject
                .FindAll<Button>()
                .Any(button => button.SceneObject is { Name: "Skip_Button", ActiveInHierarchy: true })
        );
    }

    /// <summary>
    /// The limit is inclusive: work that ends exactly at MaxGameTime counts as finished, one second
    /// later as unfinished. A pause outweighs the time, so the third row is unfinished although its
    /// end is due.
    /// </summary>
    [Theory]
    [InlineData(0, false, 1, 0)] // done by the evening, but not clicked
    [InlineData(1, false, 0, 1)]
    [InlineData(0, true, 0, 1)] // nobody works there
    public void WhoLeavesTheDayHearsOfWorkThatTheNightWillNotSee(
        int secondsLate,
        bool isPaused,
        int finished,
        int unfinished
    )
    {
        var site = client.Building("Tower");
        site.AddConstruction(new(0), client.Core.MaxGameTime.Value.AddSeconds(secondsLate));
        site.IsConstructionPaused = isPaused;

        // Staged last, so that the counts cover a site that already stands.
        var work = client.Stage<WorkAtNightfall>();

        Assert.Equal((finished, unfinished), (work.finishedViews.Value, work.unfinishedViews.Value));
    }

    [Fact]
    public void TheMoonSellsTheRestOfTheDayWhileThereIsOne()
    {
        // Leaves 3000 seconds of the day, the amount for which the expected price is asked below.
        client.SkipTo(client.Core.MaxGameTime.Value.AddSeconds(-3000));

        client.Play("tap HUD_Day.TimeBar.Skip_To_End_Button.button\nwait 0.5s");

        Assert.Equal(
            client.Services.GameTimeService.GetCostsForTimeSkipAmount(3000, client.Meta),
            client.UI.TimeSkipPopup.costs
        );
        // Nobody answers the offer, so the popup has to go away by itself within this wait.
        client.Play("wait 30s");
        Assert.False(client.UI.HasTimeSkipPopup);
    }

    [Fact]
    public void AfterASkipForGoldTheNightIsPreparedWithTheNextPress()
    {
        const string Prepare = "tap Worldmap.Prepare_Button.button\nwait 1s";
        client.Meta.IsUnlimitedTimeSkips = false;

        // The first press on Prepare leads to the skip popup, which PayGold answers. Paying moves
        // the time only; the preparation must not open until Prepare is pressed again.
        client.Play($"tap HUD_Day.Element_Content.Bottom_Right.Map_Button.button\nwait 1s\n{Prepare}\n{PayGold}");
        Assert.False(client.Services.MenuService.IsNight_PreparationOpen);

        client.Play(Prepare);
        Assert.True(client.Services.MenuService.IsNight_PreparationOpen);
    }

    [Fact]
    public void BackWithdrawsAnUpgradeBeforeItAsksToQuit()
    {
        client.Act(action => action.AddUpgradeBuildingAction(client.Building("MainBuilding").id));

        client.Play("wait 0.5s\nkey Escape\nwait 0.5s");
        Assert.Equal(0, client.UI.GetGroup(UIMatcher.UpgradeBuildingInfo).count);
        Assert.False(client.Services.MenuService.IsApplicationQuit_PopUpOpen);

        // The second Escape brings up the question, proved by the wait for its Leave button, and
        // the third must dismiss it without a QuitApplicationAction.
        client.Play("key Escape\nwait ApplicationQuit_PopUp.Panel_Resize.Leave_Button.button\nkey Escape\nwait 0.5s");
        Assert.Equal(0, client.Actions.GetGroup(ActionMatcher.QuitApplicationAction).count);
    }

    [Fact]
    public void BackLetsGoOfABuildingBeforeItAsksToQuit()
    {
        // The script checks the selection before Escape; without that, a tap that missed the tower
        // would also end with nothing selected.
        client.Play("look building:Tower\ntap building:Tower\nis building:Tower Selected\nkey Escape\nwait 0.5s");

        Assert.Equal(0, client.Core.GetGroup(CoreMatcher.Selected).count);
        Assert.False(client.Services.MenuService.IsApplicationQuit_PopUpOpen);
    }

    /// <summary>The day's banner would otherwise lie in the hand's caption.</summary>
    [Fact]
    public void WhatWaitsForTheVillageAlsoWaitsForTheGuidesHand()
    {
        // The hand is there before the graph is staged, so the state finds it from the start.
        client.UI.CreateEntity().AddTutorialClickHand(new BasicInteractableUIId("Any"));
        var graph = client.Stage<StateGraphFSM>(
            """
            <StateGraphFSM><Graph>
              <State name="Due"><WaitForVillageInView/><On go="Shown"/></State>
              <State name="Shown"/>
            </Graph></StateGraphFSM>
            """
        );
        client.Wait(1);
        Assert.Equal("Due", graph.State);

        // Only the hand is taken away between the two checks, so nothing else the test does can
        // explain the move to Shown.
        client.UI.GetGroup(UIMatcher.TutorialClickHand).Single().IsDestroy = true;
        client.Wait(1);
        Assert.Equal("Shown", graph.State);
    }

    [Theory]
    [InlineData("Music")]
    [InlineData("Sound")]
    public void ASoundSwitchStaysOffAfterARestartAndTurnsOnAgain(string name)
    {
        const string openMenu = "tap HUD_Day.Element_Content.Top_Right.PopUp_Button.button\nwait 0.5s";
        var row = $"Menu_PopUp.Pannel_Resize.Settings.{name}";

        client.Play($"{openMenu}\ntap {row}.On.button\nwait 0.5s");
        client.Restart();
        // Only the tapped row may be muted: Music gives (true, false) and Sound gives (false,
        // true).
        Assert.Equal((name == "Music", name == "Sound"), (client.UI.IsMusicMuted, client.UI.IsSoundMuted));

        client.Play($"{openMenu}\ntap {row}.Off.button\nwait 0.5s");
        Assert.False(client.UI.IsMusicMuted || client.UI.IsSoundMuted);
    }

    /// <summary>
    /// The rows rely on the starting gold being at least 5 and below 5000.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(5000, false)]
    public void APriceInGoldCanOnlyBeAgreedToIfItIsThere(int gold, bool isOffered)
    {
        client.Act(action =>
        {
            action.AddCurrenciesCostsAction(new() { gold = gold });
            action.AddRequiresConfirmation("");
        });
        client.Play("wait BuyCurrency_PopUp.Pannel_Resize.Cancel_Button.button");

        // The pattern is also false when Find returns null, so a missing button and a hidden one
        // both count as not offered.
        Assert.Equal(
            isOffered,
            ControlIds.Find("BuyCurrency_PopUp.Pannel_Resize.Buy_Button.button") is { ActiveInHierarchy: true }
        );

        client.Play("tap BuyCurrency_PopUp.Pannel_Resize.Cancel_Button.button\nwait 0.5s");
        Assert.False(client.Services.MenuService.IsBuyCurrency_PopUpOpen);
    }

    /// <summary>
    /// A null gain means that the difference must equal next minus current; a number states the
    /// expected difference outright.
    /// </summary>
    [Theory]
    [InlineData("Tower", BuildingBonusType.Range, "Range", 5f)]
    [InlineData("Lumbermill", BuildingBonusType.Production, "ProductionWood", null)]
    [InlineData("Bank", BuildingBonusType.ProductionDaily, "ProductionDailyGold", 24f)] // it pays by the real clock
    [InlineData("BearTrap", BuildingBonusType.EffectDamage, "EffectDamage", 60f)]
    [InlineData("Mine", BuildingBonusType.EffectDelayDamage, "EffectDelayDamage", 20f)] // it ticks before it goes off
    public void ABonusNamesWhatTheNextLevelAdds(string family, BuildingBonusType kind, string name, float? gain)
    {
        TemplateId first = new($"json/buildings/Building_{family}_00"),
            second = new($"json/buildings/Building_{family}_01");
        BuildingBonusViewClass bonus = new();

        bonus.SetBuildingBonus(
            first,
            kind,
            client.Balance.GetBuilding(first),
            second,
            client.Balance.GetBuilding(second)
        );

        // Ties each row to the balance data: the kind must be the family's second bonus there.
        Assert.Equal(kind, client.Balance.GetBuilding(first).view.secondBuildingBonusType);
        Assert.Equal((name, kind == BuildingBonusType.Range), (bonus.type.Value, bonus.isPercent.Value));
        // The next value must be really larger than the current one, by at least 0.01, and may
        // reach the maximum but not pass it.
        Assert.InRange(bonus.next.Value, bonus.current.Value + 0.01f, bonus.max.Value);
        Assert.Equal(gain ?? bonus.next.Value - bonus.current.Value, bonus.difference.Value);
    }

    /// <summary>
    /// Where the building lacks what the bonus needs, the value is 0, except for EffectSlowdown,
    /// which then reads 100.
    /// </summary>
    [Theory]
    [InlineData("MainBuilding", BuildingBonusType.AmmoStorage, 150)]
    [InlineData("MainBuilding", BuildingBonusType.Flashlight, 160)]
    [InlineData("Fence", BuildingBonusType.Flashlight, 0)] // no spots
    [InlineData("Bunker", BuildingBonusType.Defense, 20)]
    [InlineData("Cellar", BuildingBonusType.SurvivorSlot, 4)]
    [InlineData("Fence", BuildingBonusType.EffectSlowdown, 100)] // no effect
    [InlineData("Fence", BuildingBonusType.EffectDelayDamage, 0)]
    [InlineData("Fence", BuildingBonusType.Recovery, 0)] // no sickbay
    public void WithoutANextLevelABonusGainsNothing(string family, BuildingBonusType kind, float value)
    {
        var id = new TemplateId($"json/buildings/Building_{family}_00");
        BuildingBonusViewClass bonus = new();

        bonus.SetBuildingBonus(id, kind, client.Balance.GetBuilding(id));

        Assert.Equal(value, bonus.current.Value, tolerance: 0.01f);
        Assert.Equal(0, bonus.difference.Value);
    }

    /// <summary>
    /// The wood column can serve as the expected amount because it is never below the stone: 10
    /// against 10, 11 against 10 and 0 against 0.
    /// </summary>
    [Theory]
    [InlineData(10, 10, "Stone")] // the earlier of two equals
    [InlineData(11, 10, "Wood")]
    [InlineData(0, 0, "None")]
    public void AnIncomeIsNamedByItsLargestPart(int wood, int stone, string name) =>
        Assert.Equal(
            new(name, wood),
            BuildingBonusViewClass.GetHighestIncome(new(default, new() { wood = wood, stone = stone }))
        );
}
