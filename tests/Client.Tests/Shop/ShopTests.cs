/*
 * Plays through the shop as a player would, in a started client with its real menus. Scripts
 * passed to Play tap controls by path and wait, while direct calls on the views stand for requests
 * that come faster than taps or without them. The tests then compare what the player owns, which
 * popups are open and what the shop shows. Several of them restart the client, with or without a
 * jump in time, to see what was saved and what has run out.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// Scripts hold one command per line. These constants end with a line break, so that further
    /// commands can be appended directly.
    /// </summary>
    const string OpenShop = "tap HUD_Day.Element_Content.Bottom_Left.Shop_Button.button\nwait 0.5s\n";
    const string OpenShields = OpenShop + "tap card:Shields\nwait 1.2s\n";
    const string Film = "BuyResources_PopUp.Pannel_Resize.Ad_Button.button";

    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// Looked up anew at each use rather than kept in a field, so it gives the current menu after a
    /// restart too. The same goes for PopUp.
    /// </summary>
    ShopMenu Shop => One<ShopMenu>();
    ConfirmPurchaseItemPopUpBehaviour PopUp => One<ConfirmPurchaseItemPopUpBehaviour>();

    public void Dispose() => client.Dispose();

    [Fact]
    public void AShieldIsPaidOnceRunsAndIsOnSaleAgainAfterItsCooldown()
    {
        var gems = client.Owned.currency.gem;
        client.Play(OpenShields);
        Assert.Equal(
            ["Buildings", "Sale", "LootCases", "Mercenaries", "Treasure", "Shields"],
            Shop.All<ShopMenuCategoryItemUI>().Select(tab => tab.categoryViews.Value)
        );
        // The guard can be bought now and must not be while a shield runs, as AssertRuns checks;
        // without this line that later false would prove little.
        Assert.True(Card("Guard_2h").canBePurchased.Value);
        // Read from the card before buying, so the test doesn't depend on the balance's actual
        // price or cooldown.
        var (price, cooldown) = (Card("Shield_1d").costs.Value.currency.gem, Card("Shield_1d").cooldown.Value);

        // Two shields are asked for without a frame between, and the one confirmation is then
        // clicked twice. A balance of exactly gems - price shows that a single shield was paid,
        // and paid once.
        Card("Shield_1d").BuyThisLootCase();
        Card("Shield_2d").BuyThisLootCase();
        client.Wait(0.5f);
        PopUp.OnPurchaseClick();
        PopUp.OnPurchaseClick();
        client.Wait(2);

        Assert.False(client.UI.IsConfirmItemPurchase_PopUp);
        AssertRuns();
        client.Restart().Play(OpenShields);
        AssertRuns();

        // Jumps ahead by the cooldown in seconds. By then the shield must have run out too, and
        // the card must be available again with its full cooldown for the next purchase.
        client.Restart(after: TimeSpan.FromSeconds(cooldown)).Play(OpenShields);
        Assert.False(Shop.All<VillageShieldUIBehaviour>().Single().IsShieldActive.Value);
        Assert.Equal((true, cooldown), (Card("Shield_1d").isAvailableViews.Value, Card("Shield_1d").cooldown.Value));

        // Runs before and after a restart, so the payment and the shield must both have been
        // saved.
        void AssertRuns()
        {
            var state = Shop.All<VillageShieldUIBehaviour>().Single();
            Assert.Equal(gems - price, client.Owned.currency.gem);
            Assert.True(state.IsShieldActive.Value);
            // A day has 86,400 seconds. The hundred below it leave room for the waits and the
            // restart between purchase and check.
            Assert.InRange(state.RemainingTime.Value, 86_300, 86_400);
            Assert.Equal((true, false), (Card("Shield_1d").active.Value, Card("Guard_2h").canBePurchased.Value));
        }
    }

    [Fact]
    public void TheRunningPromotionGreetsThePlayerOncePerHour()
    {
        // Starts on the second day and taps nothing: the popup has to open by itself.
        client.RestartWith(village => village.day!.number = 2);
        client.RunUntil(() => client.UI.HasBundle_PopUp);

        // He sees what he would get before he buys it.
        client.Wait(1);
        Assert.Equal(
            [("icon/wood", 150), ("icon/stone", 60), ("icon/ammo", 30)],
            Showing
                .One<PromisedGoodsUI>()
                .parent.All<RewardPickView>()
                .Select(good => (good.Picture.Value!, good.Amount.Value))
        );

        // No time has passed, so the greeting must stay away, which also shows that its last
        // showing was saved. After an hour it is due again.
        client.Restart().Wait(1);
        Assert.False(client.UI.HasBundle_PopUp);

        client.Restart(after: TimeSpan.FromHours(1));
        client.RunUntil(() => client.UI.HasBundle_PopUp);
    }

    [Fact]
    public void TheShopTurnsToItsBuildingsWhenTheLastOfferIsSold()
    {
        // The second day brings the promotion and the 1000 gold pays for it. The greeting popup
        // opens first and is closed by the script, so that the shop can be entered through the
        // promotion button.
        client.RestartWith((player, village) => (player.currency.gold, village.day!.number) = (1000, 2));
        client.RunUntil(() => client.UI.HasBundle_PopUp);
        client.Play(
            """
            tap Bundle_PopUp.Panel_Resize.Button_Close.button
            wait gone Bundle_PopUp
            tap HUD_Day.Element_Content.Top_Right.Promotion_Button.button
            wait 1s
            """
        );
        Assert.Equal(ShopMenuCategoryItemType.Promotions, Shop.CurrentSelectedShopType.Value);

        // Buys the last offer while its own tab is open. The tab disappears with it, so the menu
        // has to move the selection to one that still exists.
        client.Play(
            """
            tap Bundle_Popup.Pannel_Resize_Bundle.Special_Offer_Button.button
            tap Buy_PopUp.Dark_Background.Click_To_Continue_Button.button
            wait gone BuyPopUp
            wait 1s
            """
        );
        Assert.Equal(ShopMenuCategoryItemType.Buildings, Shop.CurrentSelectedShopType.Value);
        Assert.DoesNotContain(
            ShopMenuCategoryItemType.Promotions,
            Shop.All<ShopMenuCategoryItemUI>().Select(tab => tab.CategoryType)
        );
    }

    [Fact]
    public void WhatTheShopSellsIsPaidOnceAndStillThereAfterARestart()
    {
        // Serves as a snapshot: the sums below are right only if this value keeps what was owned
        // now and doesn't follow later purchases.
        var before = client.Owned;
        Buy("Sale", "Offer_1");
        // The popup that shows the goods has to be tapped away before the next tab can be opened.
        client.Play("wait 2s\ntap Buy_PopUp.Dark_Background.Click_To_Continue_Button.button\nwait gone BuyPopUp");
        var offer = Shop.All<DailyOfferItemUIBehaviour>().Single(card => card.SlotNumber == 1);
        Assert.Equal(before.currency.gold - offer.CostsViews.Value.currency.gold, client.Owned.currency.gold);
        Assert.True(offer.RedeemedViews.Value);

        // A second tap on a sold offer asks nothing.
        offer.Purchase();
        client.Wait(0.5f);
        Assert.False(client.UI.IsConfirmItemPurchase_PopUp);

        Buy("Treasure", "Gold_Small");
        // Counted from the first snapshot, so it also shows that the daily offer before it took no
        // gems.
        Assert.Equal(before.currency.gem - 10, client.Owned.currency.gem);

        // Read again here because the two purchases before have changed the gold. The crate must
        // then take 15 gold and bring 35 stone.
        var (gold, stone) = (client.Owned.currency.gold, client.Owned.resource.stone);
        Buy("LootCases", "Crate_Resource");
        client.Wait(2);
        Assert.True(client.UI.IsLoot_Case_Menu);
        Assert.Equal((gold - 15, stone + 35), (client.Owned.currency.gold, client.Owned.resource.stone));

        var owned = client.Owned;
        // The restart comes without a jump in time, so the whole of what is owned must be equal
        // and the offer still redeemed. A day later the same slot is open again.
        client.Restart().Play(OpenShop + "tap card:Sale\nwait 1s");
        Assert.Equal(owned, client.Owned);
        Assert.True(Shop.All<DailyOfferItemUIBehaviour>().Single(card => card.SlotNumber == 1).RedeemedViews.Value);

        client.Restart(after: TimeSpan.FromDays(1)).Play(OpenShop + "tap card:Sale\nwait 1s");
        Assert.False(Shop.All<DailyOfferItemUIBehaviour>().Single(card => card.SlotNumber == 1).RedeemedViews.Value);

        // Opens the shop only if it isn't open yet, since the script does so through a button of
        // the day screen. Otherwise the first line stays empty. It waits for the confirmation to
        // go, so the purchase is under way on return.
        void Buy(string tab, string item) =>
            client.Play(
                $"""
                {(client.UI.HasShopMenu ? "" : OpenShop)}
                tap card:{tab}
                wait 1s
                tap card:{item}
                wait 1s
                tap ConfirmItemPurchase_PopUp.Panel_Resize.Buy_Button.button
                wait gone ConfirmItemPurchase_PopUp
                """
            );
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(0, false)]
    public void ABuyerIsToldWhatHisStoresHaveNoRoomFor(int room, bool canBuy)
    {
        // Fills the stores, then takes out just enough stone to leave the given room. With room
        // for 10, 25 of the crate's 35 stone are lost, as are its 30 wood, and it can still be
        // bought. With no room at all nothing would fit, and buying is barred.
        client.Services.CurrenciesAndResourcesService.Add(ResourceConfig.All(100_000));
        client.Run(3);
        client.Services.CurrenciesAndResourcesService.Subtract(Costs.Stone(room));

        client.Play(OpenShop + "tap card:LootCases\nwait 1s\ntap card:Crate_Resource\nwait 0.5s");

        Assert.Equal(
            [(ResourceType.Wood, 30), (ResourceType.Stone, 35 - room)],
            PopUp
                .purchaseRoomUI!.All<RewardPickView>()
                .Select(lost => ((ResourceType)lost.RawValue!.itemId.type, lost.RawValue.amount))
        );
        Assert.Equal(canBuy, PopUp.canBuyViews.Value);
    }

    [Theory]
    [InlineData("cancel")]
    [InlineData("refusal")]
    [InlineData("closing")]
    public void AConfirmationThatBuysNothingLeavesTheShopUsable(string end)
    {
        // This shield costs more than the player has, so even the click on purchase buys nothing
        // and counts as the refusal.
        client.Play(OpenShields + "tap card:Shield_7d\nwait 0.5s");
        Assert.False(PopUp.shieldIPurchaseView!.HasEnoughCurrencyViews.Value);

        // The popup is looked up while the arm is chosen, before the answer closes it. The last
        // arm covers "closing", the remaining case.
        Action answer = end switch
        {
            "cancel" => PopUp.GoBack,
            "refusal" => PopUp.OnPurchaseClick,
            _ => PopUp.CloseAfterAllChildMenusClosed,
        };
        answer();
        client.Wait(0.5f);

        Assert.False(client.UI.IsConfirmItemPurchase_PopUp);
        // Opening another confirmation proves that the shop isn't left waiting for the one that
        // ended.
        client.Play("tap card:Guard_2h\nwait ConfirmItemPurchase_PopUp.Panel_Resize.Buy_Button.button");
    }

    [Fact]
    public void AListScrollsToWhatItHasKeepsOtherRequestsAndOpensWhereItWasLeft()
    {
        client.Play(OpenShop);
        Assert.Equal(ShopMenuSubCategory.Housing, Highlighted());

        // The last section tab is Decoration. Once the list has scrolled there it must also remove
        // the request, or it would be answered again.
        Shop.All<ShopMenuSubCategoryItemUI>()[^1].OnClick();
        client.Wait(2);
        Assert.Equal((ShopMenuSubCategory.Decoration, false), (Highlighted(), client.UI.HasScrollToShopSubCategory));

        // Remembered as a set of entity ids, to be compared after a change of tab and again after
        // the menu was closed and reopened.
        var inView = InView();
        client.Play("tap card:Shields\nwait 0.5s\ntap card:Buildings\nwait 0.5s");
        Assert.Equal(inView, InView());
        client.Play("tap ShopMenu.Button_Close.button\nwait 0.5s\n" + OpenShop);
        Assert.Equal(inView, InView());
        Assert.Equal(ShopMenuSubCategory.Decoration, Highlighted());

        var (first, second) = (
            client.UI.GetEntityWithBuildingShopOrder(0),
            client.UI.GetEntityWithBuildingShopOrder(7)
        );
        // Makes two requests at once: an item that this list holds and a section, Gem, that it
        // doesn't. The first must be served and removed, while the second must be left standing.
        client.UI.ReplaceScrollToShopTemplateIdItem(first.ShopMenuItemTemplateId.TemplateId);
        client.Act(action => action.AddScrollToShopMenuSubCategoryAction(ShopMenuSubCategory.Gem));
        client.Wait(2);
        Assert.Contains(first.id, InView());
        Assert.Equal((false, true), (client.UI.HasScrollToShopTemplateIdItem, client.UI.HasScrollToShopSubCategory));

        // The hidden section exists for this list only through the mark put on the eighth building
        // here, so it has to be set before the request.
        second.AddShopMenuHiddenSubCategory(ShopMenuHiddenSubCategory.Emoji);
        client.Act(action => action.AddScrollToShopMenuHiddenSubCategoryAction(ShopMenuHiddenSubCategory.Emoji));
        client.Wait(2);
        Assert.Contains(second.id, InView());

        ShopMenuSubCategory Highlighted() =>
            Shop.All<ShopMenuSubCategoryItemUI>().Single(tab => tab.isHighlightedViews.Value).CategoryType;

        // Takes the cards that exist for those in view, which holds only while the list keeps no
        // cards for what is scrolled away. Sorting by id makes the result independent of the order
        // of the views.
        UIEntityId[] InView() => [.. Shop.All<BuildMenuItemUI>().Select(card => card.RawValue).OrderBy(id => id.value)];
    }

    [Fact]
    public void WithoutTheGoldForWhatIsMissingThePlayerIsToldAndKeepsTheGhost()
    {
        var wallet = client.Services.CurrenciesAndResourcesService;
        // Takes away exactly what is owned, leaving nothing to build with and no gold to make up
        // for it.
        wallet.Subtract(new Costs(client.Owned.currency, client.Owned.resource));
        client.Play(
            OpenShop
                + """
                tap card:Plant
                wait 1s
                tap BuildingPrototypeUI.SurvivorSpotBone.Button_Layout.OkButton.button
                wait 1s
                """
        );

        var start = ControlIds.Find("AssignBuilder_PopUp.Panel_Resize.Assigned_Button_Build.button")!.Get<Button>()!;
        Assert.False(start.Interactable);
        // The button isn't interactable, so the test raises its refusal directly. That must
        // explain the lack of gold and leave the ghost, the single BuildingPrototype entity, in
        // place.
        start.Refused.Invoke();
        client.Wait(0.5f);

        Assert.Contains("enough gold", Toast);
        Assert.Single(client.Core.GetGroup(CoreMatcher.BuildingPrototype));
    }

    [Fact]
    public void TheGhostOfADecorationOutlivesBothOffersToBuyWhatIsMissing()
    {
        client.Services.CurrenciesAndResourcesService.Subtract(new Costs(client.Owned.currency, client.Owned.resource));
        // Starts the purchase by an action, without the shop. With empty stores, confirming the
        // ghost leads to the offer for resources, and accepting that leads to the one for
        // currency, which is cancelled.
        client.Act(action => action.AddPurchaseBuildingAction(client.Balance.GetDecorationBuildingShop().shopItems[0]));

        client.Play(
            """
            wait 1s
            tap BuildingPrototypeUI.SurvivorSpotBone.Button_Layout.OkButton.button
            wait 0.5s
            tap BuyResources_PopUp.Pannel_Resize.Buy_Button.button
            wait 0.5s
            tap BuyCurrency_PopUp.Pannel_Resize.Cancel_Button.button
            wait 0.5s
            """
        );

        Assert.Single(client.Core.GetGroup(CoreMatcher.BuildingPrototype));
    }

    /// <summary>
    /// Gold decides what the popup names: a price of 40 gems alone is explained as Gem, but with 10
    /// gold added it becomes Gold. The costs shown keep both amounts either way.
    /// </summary>
    [Theory]
    [InlineData(0, 40, "Gem")]
    [InlineData(10, 40, "Gold")]
    public void APriceThatCannotBePaidIsExplainedAndCanOnlyBeCancelled(int gold, int gems, string currency)
    {
        client.Act(action => action.AddCurrenciesCostsAction(new(gold, gems)));
        var view = One<ConfirmableCurrenciesCostsActionView>();

        Assert.Equal(
            (currency, new Costs(new CurrencyConfig(gold, gems))),
            (view.currencyType.Value, view.costs.Value)
        );
        Assert.DoesNotContain(view.All<Button>(), button => button.Name == "Buy_Button");
        client.Play("tap BuyCurrency_PopUp.Pannel_Resize.Cancel_Button.button\nwait gone BuyCurrency_PopUp");
    }

    [Fact]
    public void WithoutAnAdvertisementServiceNoFilmIsOfferedForWhatIsMissing()
    {
        // No advertisement service is set in this test. The offer to buy the wood must still
        // appear, just without the film's button.
        AskForMissingWood();

        Assert.True(client.Shows("BuyResources_PopUp.Pannel_Resize.Buy_Button.button"));
        Assert.False(client.Shows(Film));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void OnlyAFilmThatIsWatchedPaysForWhatIsMissing(bool isReady, bool isWatched)
    {
        var films = new TestFilms(isWatched, isReady);
        client.Services.Advertisement = films;
        // Created before the film is asked for, since a collector gathers only what is added while
        // it is active. Its count can then tell one confirmation from none.
        var confirmed = client.Actions.CreateCollector(ActionMatcher.ConfirmedAdWatch.Added());
        AskForMissingWood();

        client.Play($"tap {Film}\nwait 1s");

        // A watched film gives one confirmation and closes the offer. One that is broken off, or
        // isn't ready, gives none and leaves the offer open, so the player can still choose to
        // pay.
        Assert.Equal((isWatched ? 1 : 0, !isWatched), (confirmed.count, client.UI.HasBuyResources_PopUp));
        // A film that isn't ready is never started, so it has no dialogue and the player is told
        // so instead. Otherwise the dialogue is the "wood" set by AskForMissingWood.
        Assert.Equal((!isReady, isReady ? "wood" : null), (client.UI.IsNoAdAvailablePopup, films.Dialogue));
        confirmed.Deactivate();
    }

    [Theory]
    [InlineData(10_000, 1, false)] // the last line alone could be paid
    [InlineData(1, 10_000, false)]
    [InlineData(1, 1, true)]
    public void APriceIsAffordableIfAllItsLinesAre(int wood, int gold, bool isEnough)
    {
        // Both lines bind to the same name and so form a list in the order of the template: wood
        // at 0, gold at 1.
        var price = Load<CostInfoViewUIBehaviour>(
            """
            <CostInfoViewUIBehaviour>
              <CostInfoView name="Wood" bind="costInfoViews"/><CostInfoView name="Gold" bind="costInfoViews"/>
            </CostInfoViewUIBehaviour>
            """
        );
        price.costInfoViews[0].RawValue = new() { identifier = Goods.Of(CostType.ResourceWood), amount = wood };
        price.costInfoViews[1].RawValue = new() { identifier = Goods.Of(CostType.CurrencyGold), amount = gold };

        // Changes the wallet after both prices are set, and by a single gold, so that a price of 1
        // can still be paid. The verdict is read after the frames that follow.
        client.Services.CurrenciesAndResourcesService.Subtract(new Costs(new CurrencyConfig(1, 0)));
        client.Run(3);

        Assert.Equal(isEnough, price.enoughResourcesViews.Value);
    }

    void AskForMissingWood()
    {
        client.Act(action =>
        {
            // Asks for ten more than is owned, so that wood is missing whatever the village starts
            // with. The dialogue id and the demand for a confirmed film belong to the same action
            // as the costs.
            action.AddResourcesCostsAction(new() { wood = client.Owned.resource.wood + 10 });
            action.AddDialogueId("wood");
            action.IsRequiresConfirmAdWatchAction = true;
        });
        client.Wait(0.5f);
    }

    /// <summary>
    /// Finds a shield's card by the last part of its template id. The shields tab must be open, and
    /// Single throws if no card or more than one matches.
    /// </summary>
    ShopShieldUI Card(string name) =>
        Shop.All<ShopShieldUI>().Single(card => card.templateId.Value == $"json/shields/{name}");
}
