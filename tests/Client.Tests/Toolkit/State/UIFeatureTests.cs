/*
 * Sets up entities in a running client and checks the rules that the interface's systems keep for
 * prices, leaderboards, offers, survivor slots, night preparation and notices. The usual path is
 * to write components, run a few frames and read the components derived from them. One test builds
 * a system itself and executes it directly. Several tests also take the cause away again and check
 * that the derived state goes with it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class UIFeatureTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    UIContext UI => client.UI;

    public void Dispose() => client.Dispose();

    /// <summary>
    /// The numbers are added to what the player owns, so 0 costs exactly everything and -1000
    /// leaves 1000 gold over. The two flags say whether the goods suffice, and whether gold can
    /// make up for what is missing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, true)]
    [InlineData(50, -1000, false, true)] // a little gold buys the missing wood
    [InlineData(50, 0, false, false)] // the price itself takes all the gold
    [InlineData(0, 1, false, false)]
    public void APriceSaysWhatIsMissing(int moreWood, int moreGold, bool withGoods, bool withGold)
    {
        var wallet = client.Services.CurrenciesAndResourcesService;
        wallet.Add(new CurrencyConfig { gold = 1000 });
        // The gold has to reach the player's entity before the price is built from its amount.
        client.Run(2);
        var costs = new Costs
        {
            currency = new() { gold = client.Core.PlayerCurrenciesEntity!.Gold.Amount + moreGold },
            resource = new() { wood = wallet.GetOwnPlayerIncome().resource.wood + moreWood },
        };
        var price = UI.CreateEntity();

        price.AddUICosts(costs);
        client.Run();
        Assert.Equal((withGoods, withGold), (price.IsUIAffordableUsingResources, price.IsUIAffordable));
        // Just the missing part remains: with 50 more wood than owned, 50 are left to pay for.
        Assert.Equal(moreWood, price.UIRemainingCosts.RemainingCosts.resource.wood);

        // Without costs the values derived from them have to go too, or an old price would live
        // on.
        price.RemoveUICosts();
        client.Run();
        Assert.False(price.HasUIRemainingCosts || price.HasRemainingBuyCosts || price.IsUIAffordable);
    }

    [Fact]
    public void ALeagueThatOpensMovesTheSelectionToTheFirstLeaderboard()
    {
        var first = client.Meta.GlobalLeaderboardEntity!;
        var league = client.Meta.CreateEntity();
        // The league is selected before it opens, so the selection has something to move away
        // from.
        UI.ReplaceSelectedLeaderboard(league.id);
        first.IsLeaderboardUpdateRequested = true; // so that the server isn't asked

        // Assignment runs from right to left, so the item is active before it becomes a league.
        // Both happen before the next frame.
        league.IsLeagueLeaderboard = league.IsLeaderboardItemActive = true;
        client.Run();

        Assert.Equal(first.id, UI.SelectedLeaderboard.LeaderboardEntityId);
    }

    [Theory]
    [InlineData(null, false)] // a new player
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void TheMorningOffersASwitchToWhoHasAnOldSubscriptionAndHasNotDeclined(bool? declined, bool isOffered)
    {
        var iap = client.Services.IAPContext;
        var (product, good) = (iap.CreateEntity(), iap.CreateEntity());
        // Sets up a subscription that can be offered: the product, and an active good that points
        // to it by its entity id.
        product.IsSubscription = true;
        product.AddIAPProduct("club");
        good.AddIAPGoodProduct(product.id);
        good.AddIAPGoodProductId("club");
        good.IsIAPGoodActive = true;
        // Null adds no component at all, which is different from an old subscription that was not
        // declined.
        if (declined is not null)
            client.Meta.LoadedPlayerEntity!.AddOldSubscription(true, declined.Value);

        var day = client.Core.DayEntity!;
        // The flag has to change to true for a morning to begin, so it is cleared first.
        day.IsDay = false;
        day.IsDay = true;
        client.Run();

        Assert.Equal(isOffered, UI.HasSwitchSubscriptionInfo);
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(31, true)]
    public void WhatIsKnownOfOthersCanBeForgottenAfterAWhile(int secondsAgo, bool isForgotten)
    {
        var time = client.Services.UtcTimeService;
        var player = client.Meta.CreateEntity();
        player.AddReleaseTimeUtcSeconds((int)time.NowInSeconds - secondsAgo);

        // Built and executed by hand, so the outcome doesn't depend on when the client would run
        // it. At 30 seconds the player is still kept, at 31 it is marked for destruction.
        new Interface.ReleaseSystem(client.Meta, time).Execute();

        Assert.Equal(isForgotten, player.IsDestroy);
    }

    [Fact]
    public void TheShopHasTheServersLimits()
    {
        var items = UI.GetGroup(UIMatcher.BuildingShopItem).GetEntities();
        var level = client.Core.MainTargetEntity!.Level.Value;

        // This also makes sure that there are items, since Assert.All passes on an empty list.
        Assert.Contains(items, item => item.IsBuildable);
        // The limit depends on the building and on the level of the main target, so it is worked
        // out anew for each item and compared.
        Assert.All(items, item =>
            Assert.Equal(
                VillageRules.GetMaxCount(client.Balance.GetBuilding(item.BuildingShopItem.TemplateId), level),
                item.BuildingMaxCount.Value
            )
        );
    }

    [Fact]
    public void ASurvivorSitsInOneSlotAndReturnsToItAfterADropOnNothing()
    {
        var mara = client.Core.GetGroup(CoreMatcher.Survivor).GetEntities()[0].Survivor.SurvivorId;
        var (first, second) = (UI.CreateEntity(), UI.CreateEntity());
        first.AddAssignedSurvivorInfo(mara);
        client.Run();
        // The same survivor goes into a second slot, and the first has to be emptied for it.
        second.AddAssignedSurvivorInfo(mara);
        client.Run();
        Assert.True(first.AssignedSurvivorInfo.SurvivorId.IsEmpty());

        var drag = UI.CreateEntity();
        // Builds the state of a drag by hand: who is dragged, which slot the survivor came from,
        // and that slot now empty.
        drag.AddSurvivorBeingDraggedInfo(mara, 0);
        drag.AddAssignedSurvivorBeingDraggedInfo(mara, second.id, 0);
        second.ReplaceAssignedSurvivorInfo(SurvivorId.Empty);
        client.Run();
        // The drop names no slot as its target, so the survivor goes back to the remembered one
        // and the drag's information is removed.
        UI.CreateEntity().AddSurvivorDroppedAction(mara);
        client.Run();
        Assert.Equal(mara, second.AssignedSurvivorInfo.SurvivorId);
        Assert.Equal(0, UI.GetGroup(UIMatcher.SurvivorBeingDraggedInfo).count);
    }

    [Fact]
    public void TheEntriesOfANightAreLeftAloneByOtherSlots()
    {
        var entry = UI.CreateEntity();
        entry.AddAssignedSurvivorInfo(Acting.Mara);
        // This component makes the slot an entry of the night's preparation, which the changes
        // below must not touch.
        entry.AddNightPreparationAssignable(0);
        entry.IsAssigned = true;

        // Two changes that concern other slots: a value assigned to an unrelated entity, and the
        // order to gather from a tree.
        UI.CreateEntity().AddAssignedValue(UI.CreateEntity().id);
        client.Act(action => action.AddGatherResourceAction(client.Building("Tree").id));

        Assert.True(entry.IsAssigned);
        Assert.NotNull(AssignableSurvivorController.SlotOf(UI.AssignSurvivorPopUpEntity!.id));
    }

    [Fact]
    public void TheNightsPreparationListsEverybodyAndEndsWhenTheFightIsReady()
    {
        var entries = UI.GetGroup(UIMatcher.NightPreparationAssignable);
        var info = UI.CreateNightPreparationInfo(new("json/nights/Night_001"), 0);
        info.AddAssignSurvivorInfo(0, 1);
        client.Run(10);
        // Changing the information while the preparation is open must not add entries a second
        // time, so the count still equals the number of survivors.
        info.ReplaceAssignSurvivorInfo(0, 2);
        client.Run(2);
        Assert.True(UI.IsNight_Preparation);
        Assert.Equal(client.Core.GetGroup(CoreMatcher.Survivor).count, entries.count);

        // The ready pools end the preparation, and its entries have to go with it.
        UI.IsCombatPoolsReady = true;
        client.Run(2);
        Assert.Equal((false, 0), (UI.IsNight_Preparation, entries.count));
    }

    [Fact]
    public void NoticesOfTheServerComeOneAtATime()
    {
        foreach (var title in (string[])["first", "second"])
            UI.CreateEntity().AddBackendPopupQueue(new() { locaTitle = title });
        // Both notices have been waiting for ten frames, yet only the first created is shown. The
        // second comes once the first is closed.
        client.Run(10);
        Assert.Equal("first", UI.BackendPopup.backendPopupConfig.locaTitle);

        client.Services.MenuService.CloseBackendPopup();
        client.Run(10);
        Assert.Equal("second", UI.BackendPopup.backendPopupConfig.locaTitle);
    }

    [Fact]
    public void TheMarkersMoveIsKeptInThePlayersSettings()
    {
        UI.ReplaceNightProgressAnimation(1, 2, true);
        client.Run();
        // Removed after the frame that stores it, so the value read at the end can only come from
        // the settings.
        UI.RemoveNightProgressAnimation();

        // Clearing and setting the flag makes the settings count as newly loaded, which brings the
        // stored move back.
        client.Contexts.PlayerSetting.IsPlayerSettingsLoaded = false;
        client.Contexts.PlayerSetting.IsPlayerSettingsLoaded = true;
        client.Run();

        Assert.Equal((1, 2), (UI.NightProgressAnimation.LastDayNumber, UI.NightProgressAnimation.NextDayNumber));
    }
}
