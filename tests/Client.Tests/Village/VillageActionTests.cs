/*
 * Sends actions to a started client, as the village's buttons would, and checks what they do to
 * buildings, resources, gold and dialogues. Most tests take a snapshot of what is owned, let
 * Place, Assign or Rush carry a building through its steps, and compare the result with the
 * snapshot. Many then restart the client to see that the saved village agrees with the running
 * one. Act sends one action and lets it take effect, while an entity made through
 * Actions.CreateEntity waits for the next run.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class VillageActionTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new object of this class for each test and each row of data, so
    /// no village is shared between them.
    /// </summary>
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void ABuildingIsBoughtWithABuilderAndFinishedAfterASkip()
    {
        var before = client.Owned;

        Place("Lumbermill");
        client.Assign(Acting.Mara);
        var site = client.Core.GetGroup(CoreMatcher.Construction).Single();
        Assert.True(client.Owned.TotalAmount() < before.TotalAmount());

        // The end of the building time is known only from the site itself, so it is read after the
        // builder has been assigned. The extra second puts the clock safely past it.
        client.SkipTo(site.Construction.BuildEndTime.AddSeconds(1));
        client.Act(action => action.AddFinishConstructionAction(site.id, client.Now));

        Assert.Empty(client.Core.GetGroup(CoreMatcher.Construction));
        Assert.False(client.Contexts.Input.HasFocusCoreEntity);
        client.AssertSurvivesARestart();
    }

    /// <summary>The house hides what lies behind it. Only where there is no other room is a building proposed there.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    [InlineData(4, 1)]
    [InlineData(1, 4)]
    public void ANewBuildingIsProposedBesideTheHouseWhereItIsSeen(int width, int depth)
    {
        var (size, house) = (new Int2(width, depth), client.Core.MainTargetEntity!);

        var place = Find();
        Assert.Equal(0, client.Services.BuildingPictures.HiddenShareOf(place));
        Assert.InRange(Vector2.Distance(place.Centre, house.Transform.Value.Position), 0, 6);

        // This footprint lies directly behind the house, one cell in from its corner: for a size
        // of 4 by 1 it starts at the house's position plus (1, depth of the house).
        var hidden = new Footprint(house.GridPosition.Value + new Int2(1, house.GridSize.Value.y), size);
        // The four walls cover what is below, left of, right of and above the hidden footprint, so
        // that it is the only room left. They may overlap each other and the buildings that stand
        // there already.
        Fill(new(0, 0), new(40, hidden.Position.y));
        Fill(new(0, hidden.Position.y), new(hidden.Position.x, 40));
        Fill(new(hidden.End.x, 0), new(40, 40));
        Fill(new(0, hidden.End.y), new(40, 40));
        Assert.Equal(hidden, Find());

        // It searches anew at each call, so the same question gets another answer once the walls
        // stand.
        Footprint Find() =>
            new(client.Services.GhostPlaces.Find(size, house.Transform.Value.Position).RoundToInt2(), size);

        void Fill(Int2 start, Int2 area)
        {
            var wall = client.Core.CreateEntity();
            wall.AddGridPosition(start);
            wall.AddGridSize(area);
            wall.IsBuilding = true;
        }
    }

    /// <summary>Who looks for a place himself gets the nearest one. Who is led to a trap may want to build there later.</summary>
    [Theory]
    [InlineData("Spikes", false, true)]
    [InlineData("Spikes", true, false)]
    [InlineData("Fence", true, true)]
    public void OnlyATrapToWhichTheGuideLeadsLeavesRoomForLargerBuildings(
        string family,
        bool isGuided,
        bool takesTheNearest
    )
    {
        // Takes the first free square of 3 by 3 cells near the middle that the house does not
        // hide. With one of the other squares the proposal could be moved for being hidden, and
        // the test would measure the wrong thing.
        var room = new Footprint(
            client
                .Services.GridSpaceProvider.GetSpacesNearPosition(new(3, 3), new(20, 20), client.Core, false)
                .First(cell => client.Services.BuildingPictures.HiddenShareOf(new(cell, new(3, 3))) == 0),
            new(3, 3)
        );
        // A trap on the middle cell would leave only a ring one cell wide, in which not even a
        // building of 2 by 2 has room.
        var middle = room.Position + Int2.One;
        client.Play($"look cell:{middle.x},{middle.y}");

        // Without a given centre the search goes by the place the view looks at, which is why the
        // script looked at the middle cell before.
        client.Services.GhostPlaces.Propose(new($"json/buildings/Building_{family}_00"), isGuided ? room.Centre : null);
        client.Run(2);

        var ghost = client.Core.GetGroup(CoreMatcher.BuildingPrototype).Single();
        // Both sides are truth values, so a row with false demands that the ghost stands anywhere
        // but in the middle.
        Assert.Equal(takesTheNearest, ghost.GridPosition.Value == middle);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    [InlineData(-1, 0)]
    [InlineData(0, -1)]
    public void AfterADefeatATrapIsProposedInsideTheFenceOnTheSideThatFell(int x, int y)
    {
        var house = client.Core.MainTargetEntity!.Transform.Value.Position;

        client.Services.GhostPlaces.Propose(new("json/buildings/Building_Spikes_00"), house, new(x, y));
        client.Run(2);

        var trap = client.Core.GetGroup(CoreMatcher.BuildingPrototype).Single();
        var way = new Footprint(trap.GridPosition.Value, trap.GridSize.Value).Centre - house;
        // Exactly one of x and y is zero, so this sum is the distance in the direction that fell,
        // and the next one is the distance to the side. For (0, -1) and a way of (2, -5) they are
        // 5 and 2.
        Assert.InRange(way.X * x + way.Y * y, 4, 6);
        Assert.InRange(Math.Abs(way.X * y) + Math.Abs(way.Y * x), 0, 3);
    }

    [Fact]
    public void AnEmptySlotIsNoBuilder()
    {
        var before = client.Owned;

        Place("Lumbermill");
        client.Assign(SurvivorId.Empty);

        Assert.Equal(before, client.Owned);
        // The ghost has to go as well; a prototype that stayed behind would still be waiting for a
        // builder.
        Assert.Empty(client.Core.GetGroup(CoreMatcher.AnyOf(CoreMatcher.Construction, CoreMatcher.BuildingPrototype)));
    }

    [Fact]
    public void MissingResourcesAreBoughtAfterTheirConfirmation()
    {
        Place("Plant");
        client.Assign(Acting.Mara);
        // Spends wood until one more lantern is too dear, checking the price of 30 on the way.
        // From 80 it goes to 50 and 20 and stops, so that the next lantern lacks 10.
        for (var wood = client.Owned.resource.wood; wood >= 30; wood -= 30)
        {
            Place("Lantern");
            Assert.Equal(wood - 30, client.Owned.resource.wood);
        }
        var (before, lanterns) = (client.Owned, CountOf("Lantern"));

        Place("Lantern");
        var missing = ResourceConfig.Of(ResourceType.Wood, 30 - before.resource.wood);
        // The price has to be asked for before the confirmation, while the wood is still missing.
        var gold = client.Services.CurrenciesAndResourcesService.CalculateRequiredCurrencyForResources(
            client.Meta,
            missing
        );
        // The purchase was held back by the pop-up, which keeps the id of the waiting action.
        // Confirming that id buys the wood and carries the purchase out, so no second Place is
        // needed.
        client.Act(action => action.AddConfirmAction(client.UI.BuyResources_PopUp.TargetActionId));

        Assert.False(client.UI.HasBuyResources_PopUp);
        Assert.Equal((lanterns + 1, 0), (CountOf("Lantern"), client.Owned.resource.wood));
        Assert.Equal(before.currency - gold, client.Owned.currency);
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void AnUpgradeIsRushedForItsPrice()
    {
        var main = client.Building("MainBuilding");
        // The next template is noted now, because after the upgrade the building is that template
        // itself.
        var next = main.NextUpgrade.NextBuildingTemplateId;
        client.Act(action => action.AddUpgradeBuildingAction(main.id));
        client.Act(action =>
            action.AddConfirmUpgradeBuildingAction(client.UI.UpgradeBuildingUI.UpgradeBuildingInfoEntityId)
        );
        client.Assign(Acting.Mara);
        Assert.True(main.HasUpgrade);

        client.Act(action => action.AddRushBuildingAction(main.id));
        // The price is shown only as long as the offer is open, so it is read before the
        // confirmation closes it.
        var (before, price) = (client.Owned.currency, client.UI.RushBuildingInfoEntity!.UICosts.Costs.currency);
        client.Act(action => action.IsConfirmRushBuildingAction = true);

        Assert.Equal(next, client.Building("MainBuilding").BuildingTemplate.TemplateId);
        Assert.Equal(before - price, client.Owned.currency);
        Assert.False(client.UI.HasRushBuildingInfo || client.UI.IsRushBuilding_PopUp);
        // Tuples are evaluated from left to right: the first comes from the running village, then
        // Restart is called, and only then is the building looked up in the new one. Swapping them
        // would compare the restarted village with itself.
        Assert.Equal(
            (client.Owned, next),
            (client.Restart().Owned, client.Building("MainBuilding").BuildingTemplate.TemplateId)
        );
    }

    [Fact]
    public void ADoubleTapHarvestsOnce()
    {
        Rush("Plant");
        var plant = client.Building("Plant");
        client.SkipHalfOfWhatIsLeft();
        var (before, stored) = (client.Owned, plant.AccumulatedStoredIncome.Value);

        // This action is only created and not run, so it is handled together with the next one, as
        // two quick taps would be.
        client.Actions.CreateEntity().AddHarvestBuildingAction(plant.id);
        client.Act(action => action.AddHarvestBuildingAction(plant.id));

        // Without any stored income the two sums below would hold even if nothing was harvested.
        Assert.NotEqual(Income.Empty, stored);
        Assert.Equal(before + stored, client.Owned);
        Assert.Equal(before + stored, client.Restart().Owned);
    }

    [Fact]
    public void OnlyWhatFitsTheStoresFlies()
    {
        Rush("Plant");
        client.SkipHalfOfWhatIsLeft();
        var (plant, room) = (client.Building("Plant"), new Income(default, new() { food = 2 }));
        // Sets the limit to what is owned now plus two food, so that just two of the plant's
        // harvest fit.
        client.Core.ReplaceMaxVillageStorageIncome(client.Core.CurrentVillageStorageIncome.Value + room);
        var flown = 0;
        // Flights are added up as they appear, since they are gone again later. The handler must
        // be in place before the harvest.
        client.UI.GetGroup(UIMatcher.CollectableResourceInfo).OnEntityAdded += (_, flight, _, _) =>
            flown += flight.CollectableResourceInfo.Amount;

        client.Actions.CreateEntity().AddHarvestBuildingAction(plant.id);
        client.Run(2);

        Assert.Equal(2, flown);
    }

    [Fact]
    public void ATreeIsGatheredByASurvivor()
    {
        var tree = client.Building("Tree");
        client.Act(action => action.AddGatherResourceAction(tree.id));
        client.Assign(Acting.Mara);
        client.SkipTo(tree.BeingGathered.EndTime.AddSeconds(1));
        // The snapshot is taken after the skip, so that only the finishing action lies between it
        // and the comparison.
        var (before, income) = (client.Owned, tree.BeingGathered.GatherIncome);

        client.Act(action => action.AddFinishGatherResourceAction(tree.id));

        Assert.Equal(before + income, client.Owned);
        client.AssertSurvivesARestart();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void TheWorkerShopSkipsItsListForASingleOffer(int offers)
    {
        foreach (var offer in client.Meta.GetEntities(MetaMatcher.VillageWorkerShopItem))
            offer.RemoveVillageWorkerShopItem();
        for (var i = 0; i < offers; i++)
            client.Meta.CreateEntity().AddVillageWorkerShopItem(new($"offer{i}"), i);
        var menus = client.Services.MenuService;

        client.Actions.CreateEntity().IsOpenWorkerShopMenuAction = true;
        client.Run(3);

        // No offer opens neither menu, one opens the confirmation at once, and two open the list.
        Assert.Equal(
            (offers == 1, offers > 1),
            (menus.IsConfirmVillageWorkerPurchasePopupOpen, menus.IsVillageWorkerShopPopupMenuOpen)
        );
    }

    [Fact]
    public void AWorkerIsPaidOnceAndTheNextIsTooDear()
    {
        var (gold, workers) = (client.Owned.currency.gold, client.Core.MaxVillageWorkers.Value);

        BuyWorker();
        BuyWorker();

        // The second purchase must change nothing: 60 gold are gone, not 120. The workers left
        // equal the old maximum plus one, as none of them is busy.
        Assert.Equal((gold - 60, workers + 1), (client.Owned.currency.gold, client.Core.RemainingVillageWorkers.Value));
        client.AssertSurvivesARestart();

        void BuyWorker() =>
            client.Act(action =>
                action.AddPurchaseVillageWorkerAction(
                    client.Meta.GetEntities(MetaMatcher.VillageWorkerShopItem).Single().VillageWorkerShopItem.TemplateId
                )
            );
    }

    [Fact]
    public void AClearedRuinPaysItsIncome()
    {
        client.StartNight();
        client.StartFight();
        // The fall of the main building ends the fight, and the tower is left as a ruin to be
        // cleared.
        client.Building("Tower").IsDead = client.Core.MainTargetEntity!.IsDead = true;
        client.Wait(3);
        var before = client.Owned;
        client.Act(action => action.AddDestroyRuinAction(client.Building("Tower").id));
        // The income is read from the open dialogue, which the confirmation closes.
        var income = client.UI.IncomeForBuildingInfo.Value;

        client.Act(action => action.IsConfirmDestroyRuinAction = true);

        Assert.Equal((before + income, 0), (client.Owned, CountOf("Tower")));
        Assert.False(client.UI.IsDestroyRuinUI);
        Assert.Equal((before + income, 0), (client.Restart().Owned, CountOf("Tower")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // in the base editor it has no place where a number could rise
    public void AnEnergyBuildingHarvestsItselfAsSoonAsTimeGoesOn(bool isPutAway)
    {
        Rush("Plant");
        var (plant, before) = (client.Building("Plant"), client.Owned);
        client.SkipHalfOfWhatIsLeft();
        var stored = plant.AccumulatedStoredIncome.Value.resource;

        (client.Core.IsFreezeTime, plant.IsEnergyHarvestable) = (true, true);
        client.Wait(2);
        Assert.Equal(before.resource, client.Owned.resource);

        if (isPutAway)
            client.Send(command => command.AddCollectBuildingCommand(plant.BuildingTemplate.BuildingId));
        client.Core.IsFreezeTime = false;
        client.Wait(2);
        Assert.Equal(before.resource + stored, client.Owned.resource);
        Assert.Equal(client.Owned, client.Restart().Owned);
    }

    [Fact]
    public void AnEnergyBuildingKeepsWhatTheStoresHaveNoRoomFor()
    {
        client.RestartWith(village =>
        {
            village.Put("HunterHouse_00", new(24, 13));
            var house = village.building.buildings.Values.Last();
            (house.storedIncome, house.lastProductionTime) = (Income.Food(4), new(1));
            // The storage is calculated after the house has been put there, and filled to the
            // brim, so the four food in the house find no room at the start.
            village.resource = VillageRules.GetStorage(village, TestWorld.ReadBalance());
        });
        Assert.Equal(4, client.Building("HunterHouse").AccumulatedStoredIncome.Value.resource.food);
        client.AssertSurvivesARestart();

        // Makes room for three, so that one of the four has to stay in the house.
        client.Core.ReplaceCurrentVillageStorageIncome(client.Owned - Income.Food(3));
        client.Wait(1);

        Assert.Equal(1, client.Building("HunterHouse").AccumulatedStoredIncome.Value.resource.food);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(10)] // the rest is bought
    public void TheUpgradeDialogueBuysAndPlacesWhatTakesNoTime(int wood)
    {
        client.RestartWith(village => village.resource.wood = wood);
        var lanterns = CountOf("Lantern");
        client.Act(action =>
            action.AddBuyPlaceInstantBuildingWithUpgradeMenu(new("json/buildings/Building_Lantern_00"))
        );
        client.Wait(0.5f);
        var popUp = One<BuildingUpgrade_Popup>();
        Assert.Equal((1, true), (popUp.buildingLevelViews.Value, popUp.buildingPowerRatingIsZeroViews.Value));

        client.Play("tap BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button\nwait 1s");
        // With 10 wood the tap leads to a second pop-up that sells the missing 20. Both rows end
        // with no wood, since a lantern costs 30.
        if (wood < 30)
            client.Play("tap BuyResources_PopUp.Pannel_Resize.Buy_Button.button\nwait 1s");

        Assert.False(client.UI.HasUpgradeBuildingUI);
        Assert.Equal((lanterns + 1, 0), (CountOf("Lantern"), client.Owned.resource.wood));
        Assert.Equal((client.Owned, lanterns + 1), (client.Restart().Owned, CountOf("Lantern")));
    }

    [Fact]
    public void TheOfferToRushGoesWhenTheWorkEnds()
    {
        Place("Plant");
        client.Assign(Acting.Mara);
        client.Act(action => action.AddRushBuildingAction(client.Building("Plant").id));
        Assert.True(client.UI.IsRushBuilding_PopUp);

        // The time is waited for and not skipped, so that the work ends while the offer is open.
        client.Wait(60);

        Assert.False(client.UI.HasRushBuildingInfo || client.UI.IsRushBuilding_PopUp);
    }

    [Fact]
    public void ABuilderInAnotherPopUpsSlotDoesNotCount()
    {
        var main = client.Building("MainBuilding");
        client.Act(action => action.AddUpgradeBuildingAction(main.id));
        client.Play("tap BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button\nwait 0.5s");
        // This entity stands for a survivor chosen elsewhere. Were he taken for the builder of
        // this upgrade, the empty slot would start it after all.
        client.UI.CreateEntity().AddAssignedSurvivorInfo(Acting.Mara);

        client.Assign(SurvivorId.Empty);

        Assert.False(main.HasUpgrade || client.UI.IsAssignSurvivorPopUp);
    }

    /// <summary>
    /// Looks for the name anywhere in the template's id, so buildings of each level count.
    /// </summary>
    int CountOf(string family) =>
        client
            .Core.GetGroup(CoreMatcher.BuildingTemplate)
            .Count(building => building.BuildingTemplate.TemplateId.value.Contains(family));

    /// <summary>
    /// Buys, staffs and finishes a building at once. The rush is paid for too, so what is owned
    /// must be noted after this call. It is only for families that take time and need a builder.
    /// </summary>
    void Rush(string family)
    {
        Place(family);
        client.Assign(Acting.Mara);
        client.Act(action => action.AddRushBuildingAction(client.Building(family).id));
        client.Act(action => action.IsConfirmRushBuildingAction = true);
    }

    /// <summary>
    /// Asks for the first level of a family and confirms its place. A lantern stands after that,
    /// but a plant or a lumbermill still waits for Assign and costs nothing until then.
    /// </summary>
    void Place(string family)
    {
        client.Act(action => action.AddPurchaseBuildingAction(new($"json/buildings/Building_{family}_00")));
        client.Act(action => action.IsConfirmPurchaseBuildingAction = true);
    }
}
