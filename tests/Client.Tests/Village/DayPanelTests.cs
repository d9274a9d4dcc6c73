/*
 * Plays through the panels of the village by day: the pop-up that assigns a worker, the upgrade
 * and timer panels, the panels of ruins and sites, and the resources that fly between a place and
 * a counter. Tests act through Act, Send or scripted taps, then wait until the panels have caught
 * up and read the values they show. Several also restart the client and compare what it owns or
 * shows, so a step that does not last through a restart is found. SkipTo moves the time on to
 * where a job or the day ends.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The panels over buildings, the flights, and the pop-up for a worker.</summary>
public sealed class DayPanelTests : IDisposable
{
    /// <summary>
    /// The button in the worker pop-up that starts the job.
    /// </summary>
    const string Start = "AssignBuilder_PopUp.Panel_Resize.Assigned_Button_Build.button";
    static readonly TemplateId Field = new("json/buildings/Building_Plant_00");

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void ThePopUpExplainsALowerPriceAndThatPriceFliesToTheSite()
    {
        client.Act(action => action.AddPurchaseBuildingAction(Field));
        // Purchase and confirmation are two actions. The pop-up for the worker comes after the
        // second.
        client.Act(action => action.IsConfirmPurchaseBuildingAction = true);
        client.Wait(1);
        var popUp = One<AssignBuilderUI>();
        var (listed, asked) = (PriceOf(Field).resource, popUp.costsViews.Value.resource);
        Assert.True(popUp.BuildBoolViews.Value && popUp.hasSavedViews.Value);
        // The pop-up asks for less than the listed price, and the saving it names has to be
        // exactly the difference.
        Assert.Equal(listed - asked, popUp.savedViews.Value.resource);
        Assert.Contains("Who does it?", ViewStage.TextsOf(popUp), StringComparison.OrdinalIgnoreCase);
        Assert.Matches(@"-\d+s\W+\d+s", ViewStage.TextsOf(popUp)); // what a good crafter saves, and what is left

        client.Play($"tap {Start}\nwait 0.4s");
        // The amount is negative because the wood leaves the stores. It is the lowered price that
        // flies, not the listed one.
        Assert.Equal(-asked.wood, One<CollectableEntityStateView>().AmountViews.Value);

        // Two seconds are enough for the flight to end, after which no entity of it may be left.
        client.Wait(2);
        Assert.Equal(0, client.UI.GetGroup(UIMatcher.CollectableResourceInfo).count);
    }

    [Fact]
    public void ThePopUpPraisesAGoodCrafterOnlyWhereHeSavesTime()
    {
        client.Act(action => action.AddGatherResourceAction(client.Building("Tree").id));
        client.Wait(1);
        Assert.Contains("the same time", ViewStage.TextsOf(One<AssignBuilderUI>()));

        // Leaves the pop-up of the tree, so that the text below belongs to the purchase.
        client.Play("key Escape\nwait 1s");
        client.Act(action => action.AddPurchaseBuildingAction(Field));
        client.Act(action => action.IsConfirmPurchaseBuildingAction = true);
        client.Wait(1);
        Assert.Contains("better crafter", ViewStage.TextsOf(One<AssignBuilderUI>()));
    }

    [Fact]
    public void ThePopUpSaysThatNightComesFirstAlsoWhenTheDayRunsOutUnderIt()
    {
        client.Act(action => action.AddPurchaseBuildingAction(Field));
        client.Act(action => action.IsConfirmPurchaseBuildingAction = true);
        client.Wait(1);
        var popUp = One<AssignBuilderUI>();
        Assert.False(popUp.restsAtNightViews.Value);

        // Only 60 seconds of the day are left now. The pop-up is already open, so it has to notice
        // by itself that the job will run into the night.
        client.SkipTo(client.Core.MaxGameTime.Value.AddSeconds(-60));
        client.Wait(0.2f);
        Assert.True(popUp.restsAtNightViews.Value);
    }

    [Fact]
    public void EachScreenShowsThePriceOfAnUpgradeThatClientAndServerTake()
    {
        // Restarting sets up the village anew, so the building and the owned goods are read only
        // after it.
        client.RestartWith(village => village.resource.wood = 250);
        var (house, before) = (client.Building("MainBuilding"), client.Owned);
        var price = PriceOf(house.NextUpgrade.NextBuildingTemplateId);
        client.Act(action => action.AddUpgradeBuildingAction(house.id));
        // The upgrade panel shows the listed price. The worker pop-up divides the same price into
        // what is asked and what is saved.
        Assert.Equal(price, One<BuildingUpgrade_Popup>().costsViews.Value);

        client.Play("tap BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button\nwait 1s");
        var popUp = One<AssignBuilderUI>();
        var (asked, saved) = (popUp.costsViews.Value.resource, popUp.savedViews.Value.resource);
        Assert.Equal(price.resource, asked + saved);

        client.Play($"tap {Start}\nwait 1s");
        // Only the asked part may leave the stores.
        Assert.Equal(before.resource - asked, client.Owned.resource);
        // What the client owned before the restart must equal what it has after it, or the two
        // sides booked different prices.
        Assert.Equal(client.Owned, client.Restart().Owned);
    }

    [Fact]
    public void AWorkerWhoIsDoneIsFreedAndProposedWithoutLeavingThePopUp()
    {
        // Mara gathers and another survivor builds, so no tool is left when the upgrade is asked
        // for.
        var tree = Gather(Acting.Mara);
        client.BuildField(new(23, 22), new(2));
        // One second after the end the gathering is over, but Mara has not been released from it
        // yet.
        client.SkipTo(tree.BeingGathered.EndTime.AddSeconds(1));
        client.Act(action => action.AddUpgradeBuildingAction(client.Building("MainBuilding").id));
        client.Play("tap BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button\nwait 1s");
        var popUp = One<AssignBuilderUI>();
        Assert.False(popUp.workToolAvailable.Value);

        // Finishes the old job from the survivor's panel while the pop-up is open.
        client.Play("tap SurvivorPanelUI.SurvivorUI_Offset.SurvivorUI_Bone.By_Day.Finish_Button.button\nwait 1.5s");

        // The pop-up read earlier still shows the upgrade and can now start it, so it was not
        // closed in between.
        Assert.True(popUp.UpgradeBoolViews.Value && popUp.canStartViews.Value);
    }

    [Fact]
    public void AFelledTreeWaitsForRoomAndThenOnlyWhatFitsFlies()
    {
        var tree = Gather(Acting.Mara);
        client.SkipTo(tree.BeingGathered.EndTime.AddSeconds(1));
        var purse = client.Services.CurrenciesAndResourcesService;
        // Fills the stores to their limit. What they really hold is read afterwards into full.
        purse.Add(new Income(ResourceConfig.All(10_000)));
        client.Run();
        var full = client.Owned;

        client.Act(action => action.AddFinishGatherResourceAction(tree.id));
        // The work counts as finished, but the tree stays, because its wood finds no room.
        Assert.True(tree is { IsGatherResourceFinished: true, IsDead: false });

        // Makes room for exactly 5 wood, so 5 is what has to fly, and the stores end up as full as
        // before.
        purse.Subtract(new Costs(ResourceConfig.Of(ResourceType.Wood, 5)));
        client.Act(action => action.AddFinishGatherResourceAction(tree.id));
        var flight = Assert.Single(SceneObject.FindAll<CollectableEntityStateView>(), flight =>
            flight.TypeViews.Value is RewardObjectType.Wood
        );
        Assert.Equal(5, flight.AmountViews.Value);
        Assert.Equal(full, client.Owned);
    }

    [Theory]
    [InlineData(RewardObjectType.Wood, 3, true)]
    [InlineData(RewardObjectType.Wood, 0, false)]
    [InlineData(RewardObjectType.DunmarrowCoin, 3, false)] // no counter on the screen
    [InlineData(RewardObjectType.WeaponParts, 3, false)] // one that can't be seen
    public void AFlightNeedsAnAmountAndACounter(RewardObjectType type, int amount, bool flies)
    {
        // Adds a counter for weapon parts that is fully transparent, for the case of a counter
        // that is there but can't be seen.
        client.Stage<CollectableResourceUI>("<CollectableResourceUI collectableRewardType='WeaponParts' alpha='0'/>");
        var source = new EntityInteractableUIId<CoreEntityId>("SimpleBuilding", client.Building("Tower").id);

        client.Services.CollectibleResourceFactory.CreateCollectable(type, amount, source);

        Assert.Equal(flies ? 1 : 0, client.UI.GetGroup(UIMatcher.CollectableResourceInfo).count);
    }

    [Fact]
    public void ASourceThatIsThereTwiceIsAMistake()
    {
        const string control = "<Button id='Twin'/>";
        client.Stage<WrenfieldButton>(control);
        // The second button has the same id as the first, so this id names two places from which
        // the flight could start.
        var source = client.Stage<WrenfieldButton>(control).interactableUIHolder.Id;

        var error = Assert.Throws<ArgumentException>(() =>
            client.Services.CollectibleResourceFactory.CreateCollectable(RewardObjectType.Wood, 3, source)
        );

        Assert.Contains("fromInteractableUIsCount: 2", error.Message);
        // The error has to come before anything is created, so that no half-made flight is left.
        Assert.Equal(0, client.UI.GetGroup(UIMatcher.CollectableResourceInfo).count);
    }

    [Fact]
    public void AnUpgradeIsStartedAndEndedFromItsPanels()
    {
        client.Play(
            $"""
            tap building:MainBuilding
            wait 0.5s
            tap BuildingUI.UI_Object_Offset.UI_Object_Bone.UpgradeButton.button
            wait 0.5s
            tap BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button
            wait 0.5s
            tap {Start}
            wait 0.5s
            """
        );
        // Goes one second past the end of the upgrade, so that its button for finishing is there
        // to tap.
        client.SkipTo(client.Building("MainBuilding").Upgrade.EndUpgrade.AddSeconds(1));

        client.Play(
            """
            tap TimebarUpgradeIconUI.JobIcon.Done_Button.button
            wait 2s
            tap BuildingUpgradeUI.SurvivorSpotBone.Button_Layout.OkButton.button
            wait 1s
            """
        );

        Assert.Equal(1, client.Building("MainBuilding").Level.Value);
        client.AssertSurvivesARestart();
    }

    [Theory]
    [InlineData(30)]
    [InlineData(240)] // the answer is back before the tick that takes the command
    public void TheVaultPaysFromItsBubbleAndCountsDownAgain(int framesPerSecond)
    {
        client.RestartWith(village => village.Put("Bank_00", new(23, 21)));
        client.SetFrameRate(framesPerSecond);
        var gold = client.Owned.currency.gold;

        client.Play("look building:Bank\ntap RealTimeHarvestableUI.HarvestButton.button\nwait 0.5s");

        var flight = One<CollectableEntityStateView>();
        var counter = SceneObject
            .FindAll<CollectableResourceUI>()
            .Single(one => one.CollectableRewardType == RewardObjectType.Gold);
        Assert.Equal(8, flight.AmountViews.Value);
        // The flight has to aim at the gold counter. A difference of up to 1 is allowed.
        Assert.Equal(((IInteractableUI)counter).WorldPosition.X, flight.FromToView!.To.Value.X, tolerance: 1);
        // The gold is already booked while the flight is still on its way to the counter.
        Assert.Equal(gold + 8, client.Owned.currency.gold);
        client.Wait(1);
        // The full wait is 14,400 seconds, or four hours. The range leaves 10 seconds for the time
        // that has passed since the tap.
        Assert.InRange(One<RealTimeHarvestableUI>().realTimeHarvestableSecondsRemainingViews.Value, 14_390, 14_400);
        Assert.Equal(gold + 8, client.Restart().Owned.currency.gold);
        Assert.True(One<RealTimeHarvestableUI>().isTimerActiveViews.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InTheEditorABuildingsPanelPutsItAway(bool takesAll)
    {
        // Counted before anything is put away, so it is the number expected when the whole class
        // is taken.
        var fences = client.Core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.Fence).Count;
        client.Services.MenuService.OpenBaseEditorMenu();
        client.Wait(0.5f);
        client.Send(command => command.AddSelectCommand(client.Building("Fence").id));
        var panel = One<BuildingUI>();
        // In the editor the panel has to lie below the editor's own buildings, not in the normal
        // view.
        Assert.NotNull(panel.GetInParents<BaseEditorBuildingsUI>());

        if (takesAll)
            panel.OnCollectBuildingsClassClick();
        else
            panel.OnCollectClick();
        client.Wait(0.5f);

        // One click takes the selected fence alone, the other takes all buildings of its class.
        Assert.Equal(takesAll ? fences : 1, client.Core.GetGroup(CoreMatcher.CollectedBuilding).count);
    }

    [Fact]
    public void APressOnASitesPanelSelectsTheSite()
    {
        client.BuildField(new(23, 22), Acting.Mara);
        // Selects another building first, so that the site can only be selected through the press
        // on its panel.
        client.Send(command => command.AddSelectCommand(client.Building("Tower").id));

        ((IButton)One<ConstructionUI>()).Click(new());
        client.Run(6);

        // The offer to rush stands for the selection here, because it is shown once the site is
        // selected.
        Assert.True(One<ConstructionUI>().rushBuildingViews.Value);
    }

    [Fact]
    public void ARuinsPanelComesBackAfterGuardsWereMovedAndItsClearingCanBeWithdrawn()
    {
        var ruin = client.Services.Simulation.RuinService.Collapse(client.Building("Tower"));

        // Moving guards deselects once. What is selected after that shows its panel when the moving ends.
        client.UI.IsInSurvivorMovementMode = true;
        client.Run(3);
        ruin.IsSelected = true;
        client.Run(3);
        Assert.False(One<BuildingRuinUI>().isSelectedViews.Value);
        client.UI.IsInSurvivorMovementMode = false;
        client.Run(3);
        Assert.True(One<BuildingRuinUI>().isSelectedViews.Value);

        // A flight has to be able to start at a ruin, so the ruin must be found under the same
        // kind of id as a building.
        var place = new EntityInteractableUIId<CoreEntityId>("SimpleBuilding", ruin.id);
        Assert.NotNull(client.Services.CollectibleResourceFactory.CreateCollectable(RewardObjectType.Wood, 1, place));

        client.Act(action => action.AddDestroyRuinAction(ruin.id));
        Assert.True(client.UI.IsDestroyRuinUI);
        // Withdrawing has to remove both the panel's flag and the information about the ruin.
        client.Act(action => action.IsCancelDestroyRuinAction = true);
        Assert.False(client.UI.IsDestroyRuinUI || client.UI.HasDestroyRuinInfo);
    }

    [Fact]
    public void TheBuildingPanelFollowsTheDayAndOpensItsMenus()
    {
        client.Send(command => command.AddSelectCommand(client.Building("Tower").id));
        var panel = One<BuildingUI>();
        Assert.True(panel.isShownViews.Value && panel.upgradeViews.Value && panel.survivorSpotViews.Value);

        // Both menus are opened from the same panel, and the second must not close the first.
        panel.OnUnitShopClick();
        panel.OnGearClick();
        Assert.True(client.Services.MenuService is { IsBuyUnitsPopupOpen: true, IsGear_PopUpOpen: true });

        // At night the panel disappears although the tower is still selected.
        client.Core.IsDay = false;
        client.Run();
        Assert.False(panel.isShownViews.Value);
    }

    [Fact]
    public void TheRushPriceStaysWhenAnotherJobsTimeIsRemoved()
    {
        var tree = Gather(Acting.Mara);
        client.Send(command => command.AddSelectCommand(tree.id));
        var tag = One<GatherableResourceUI>().Get<RushBuildingView>()!;
        // A second remaining time is added and removed while the gathering goes on. The removal
        // must not wipe the price, which still follows from the 5000 seconds of gathering.
        tree.AddRemainingUpgradeTime(new(1));
        tree.ReplaceRemainingGatherResourceTime(new(5000));
        tree.RemoveRemainingUpgradeTime();

        client.Run();

        Assert.NotEqual(Costs.Empty, tag.rushBuildingCostsViews.Value);
    }

    /// <summary>
    /// 50 of 200 seconds gives 0.25. Without a duration the share has to be 0, where a plain float
    /// division of 0 by 0 would give NaN.
    /// </summary>
    [Theory]
    [InlineData(50, 200, 0.25f)]
    [InlineData(0, 0, 0f)] // no duration
    public void TheTimerShowsTheShareThatIsLeft(int left, int duration, float share) =>
        Assert.Equal(share, BuildingActivityUI.ShareLeft(new(left), new(duration)));

    /// <summary>
    /// The listed price, before anything that a good worker saves is taken off.
    /// </summary>
    Costs PriceOf(TemplateId building) => BuildRules.GetPrice(client.Balance.GetBuilding(building));

    /// <summary>
    /// Starts gathering the tree and assigns the worker in the pop-up that follows. The returned
    /// entity gives the tests the end time through BeingGathered.
    /// </summary>
    CoreEntity Gather(SurvivorId worker)
    {
        var tree = client.Building("Tree");
        client.Act(action => action.AddGatherResourceAction(tree.id));
        client.Assign(worker);
        return tree;
    }
}
