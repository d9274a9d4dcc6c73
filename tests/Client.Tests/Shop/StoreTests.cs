/*
 * Takes purchases for money through a running test client and checks what the player owns
 * afterwards. A purchase begins with a start action that names an IAP entity, with a press on a
 * shop card or button, or with a call on INativeIAPCallbackHandler that reports what the store
 * did. The client is then moved on by Wait, Run or RunUntil, and the flags on the purchase entity
 * tell how far it has come. Tests that need goods begin with StartWithStore, and FirstGood gives
 * them a product together with the currency it must grant.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Shop;

/// <summary>Goods that are paid for in money, with the test store.</summary>
public sealed class StoreTests
{
    [Fact]
    public void ThePlainGameHasNoStore()
    {
        using var client = TestClient.Start();

        Assert.False(client.Contexts.IAP.IsStoreInitializationSuccessful);
        // FirstGood searches this same group, so a test that buys something needs the client of
        // StartWithStore.
        Assert.Empty(client.Contexts.IAP.GetGroup(IAPMatcher.IAPGoodActive).GetEntities());
    }

    [Fact]
    public void APurchaseIsBilledAfterFiveSecondsAndGrantedByTheServer()
    {
        using var client = StartWithStore();
        var (productId, granted) = FirstGood(client);
        var before = client.Owned.currency;

        var purchase = client.Contexts.IAP.CreateEntity();
        // The action carries just the id, so the test keeps the entity in hand and can watch its
        // flags change while the purchase goes on.
        client.Act(action => action.AddStartInAppPurchaseAction(purchase.id, productId));
        // Four seconds is short of the five that billing takes, so the purchase must still be open
        // and the currency untouched.
        client.Wait(4);
        Assert.True(purchase.IsPurchaseBeingBilled);
        Assert.Equal(before, client.Owned.currency);

        // The grant needs the server's answer after billing, so this waits for the flag and not
        // for a fixed time.
        client.RunUntil(() => purchase.IsPurchaseSuccessful);
        Assert.Equal(granted, purchase.PurchaseGrantedReward.CurrencyGranted);
        Assert.Equal(before + granted, client.Owned.currency);
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void WhatTheStoreDeliversAgainIsVerifiedOnceForEachProduct()
    {
        using var client = StartWithStore();
        var (productId, granted) = FirstGood(client);
        var before = client.Owned.currency;
        // The cast gives access to the callbacks through which a store reports, so receipts can
        // arrive here without a start action before them.
        var store = (INativeIAPCallbackHandler)client.Services.IAPHandler;

        // One product comes three times, twice under transaction "1" and once under "2", and the
        // product "x" comes once. These four deliveries must leave two purchase entities, of which
        // the first alone is being processed after one run.
        foreach (
            var (product, transaction) in new[] { (productId, "1"), (productId, "1"), (productId, "2"), ("x", "3") }
        )
            store.OnBillPurchaseSuccess(product, "receipt", null, transaction);
        client.Run();
        // The entities are fetched once and kept, so the later checks look at the same two
        // purchases in the same order.
        var purchases = client.Contexts.IAP.GetGroup(IAPMatcher.Purchase).GetEntities();
        Assert.Equal([true, false], purchases.Select(purchase => purchase.IsPurchaseBeingProcessed));

        client.RunUntil(() => purchases.All(purchase => purchase.IsPurchaseSuccessful));
        // Both purchases end as successful, but just the first carries a reward. The currency
        // therefore rises by granted a single time, though the product was delivered three times.
        Assert.Equal([true, false], purchases.Select(purchase => purchase.HasPurchaseGrantedReward));
        Assert.Equal(before + granted, client.Owned.currency);
    }

    [Fact]
    public void WhatIsChargedAfterAnotherPurchaseOfItsProductWasGrantedBringsItsGoodsToo()
    {
        using var client = StartWithStore();
        var (productId, granted) = FirstGood(client);
        var before = client.Owned.currency;
        var store = (INativeIAPCallbackHandler)client.Services.IAPHandler;

        // The first purchase comes from the store's side and the second from a start action for
        // the same product, so the two overlap.
        store.OnBillPurchaseSuccess(productId, "receipt", null, "1");
        client.Run();
        var second = client.Contexts.IAP.CreateEntity();
        client.Act(action => action.AddStartInAppPurchaseAction(second.id, productId));
        client.RunUntil(() => second.IsPurchaseSuccessful);
        // At this point the second purchase already counts as successful, while the currency has
        // risen for one of them.
        Assert.Equal(before + granted, client.Owned.currency);

        // The wait is itself the check. With 100 before and a grant of 50, the balance stood at
        // 150 above and has to reach 200 here.
        client.RunUntil(() => client.Owned.currency == before + granted + granted);
    }

    [Theory]
    [InlineData(PurchaseFailureReasonType.UserCancelled)]
    [InlineData(PurchaseFailureReasonType.PaymentDeclined)]
    public void ADeferredPurchaseWaitsForTheStore(PurchaseFailureReasonType reason)
    {
        using var client = StartWithStore();
        var (productId, _) = FirstGood(client);
        var store = (INativeIAPCallbackHandler)client.Services.IAPHandler;

        store.OnBillPurchaseDeferred(productId);
        // Six seconds is longer than the five after which a started purchase is billed, so a
        // deferred one that ran on that clock would show it by now.
        client.Wait(6);
        // Single also checks that the deferral made exactly one purchase, although no start action
        // was sent.
        var purchase = client.Contexts.IAP.GetGroup(IAPMatcher.Purchase).Single();
        Assert.True(purchase is { IsPurchaseDeferred: true, IsPurchaseBeingBilled: false, HasPurchaseBilled: false });

        store.OnBillPurchaseFailed(productId, reason);
        client.Run(2);
        // The same entity that was deferred must take the failure, with the reason just as the
        // store gave it.
        Assert.Equal(reason, purchase.PurchaseFailed.Reason);
    }

    [Fact]
    public void WhoClosesTheQuestionWhileTheStoreIsAskedStillGetsWhatHePaysFor()
    {
        using var client = StartWithStore();
        client.Act(action => action.AddOpenShopMenuAction(ShopMenuCategoryItemType.Promotions));
        client.Wait(1);
        // Single fails unless exactly one card of the promotions sells the ad-free mode.
        var card = One<ShopMenu>().All<IAPGoodShopDataView>().Single(card => card.IsAdFreeModeViews.Value);

        card.Purchase();
        client.RunUntil(() => client.Shows("AdFreeMode.Offer.Panel_Resize.Cancel_Button"));
        // In this first round the offer is closed before anything is bought. The card must then
        // stop showing a purchase, or it could not be used for the second round.
        One<ConfirmAdFreeModeUIBehaviour>().OnCancelPurchaseAdFreeMode();
        client.RunUntil(() => client.UI.AdFreeModeEntity is null);
        Assert.False(card.PurchaseProductView!.IsPurchasing);

        card.Purchase();
        client.Host.Press("AdFreeMode.Offer.Panel_Resize.Buy_Button");
        // Cancel follows directly on Buy, so the offer is closed after the order went out. The
        // unlock must come all the same, and the card must turn to owned.
        client.Host.Press("AdFreeMode.Offer.Panel_Resize.Cancel_Button");
        client.RunUntil(() => client.Meta.HasAdFreeModeUnlocked);
        Assert.True(card.isOwnedViews.Value);
    }

    [Fact]
    public void ANewMembersGuardComesThoughNoCardIsShown()
    {
        using var client = StartWithStore();
        var purchase = client.Contexts.IAP.CreateEntity();

        // The shop menu is never opened in this test, so the guard has to come from the purchase
        // itself and not from a card that reacts to it.
        client.Act(action => action.AddStartInAppPurchaseAction(purchase.id, "wrenfield.patron"));

        // The pattern is false for null as well, so the wait may begin before the survivor exists.
        client.RunUntil(() =>
            client.Meta.TryGetEntityWithSurvivorTemplate(new("json/survivors/Survivor_Sabine"))
                is { IsMercenaryHired: true }
        );
    }

    [Fact]
    public void AMembersGuardSellsTheMembershipEvenWhileNoBedIsFree()
    {
        using var client = StartWithStore();
        // The limit is set by hand, which gives all the cards the same reason. What tells them
        // apart is whether they can be pressed.
        client.Core.IsSurvivorLimitReached = true;
        client.Act(action => action.AddOpenShopMenuAction(ShopMenuCategoryItemType.Mercenaries));
        client.Wait(1);
        var cards = One<ShopMenu>().All<MercenaryShopMenuItemUI>();
        Assert.All(cards, card => Assert.Equal("Label_NoFreeBed", card.reasonViews.Value));
        // Exactly three cards are expected, and the first must be the one that sells the
        // membership, since cards[0] is read again after the purchase.
        Assert.Equal([true, false, false], cards.Select(card => card.canBePressedViews.Value));

        client.Play(
            "tap card:Sabine\ntap Subscription_PopUp.Offer.Panel_Resize.Buy_Button\nwait gone Subscription_PopUp"
        );

        // What she now lacks is a bed.
        Assert.Equal(("Label_NoFreeBed", false), (cards[0].reasonViews.Value, cards[0].canBePressedViews.Value));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // he isn't asked to buy again what he has
    public void TheDailyGiftOffersToChangeAnOldSubscription(bool isMember)
    {
        const string change = "DailyLoginBonusView.Change_Button";
        using var client = StartWithStore();
        if (isMember)
            client.Meta.CreateEntity().AddSubscription("wrenfield.patron", new());
        client.Play("open News_PopUp\nwait DailyLoginBonusView.Membership_Button");
        // The button must be absent before the old subscription is added, so that its later
        // appearance can be put down to that subscription.
        Assert.False(client.Shows(change));

        client.Meta.LoadedPlayerEntity!.AddOldSubscription(true, newDeclinedSubscriptionSwitch: true);
        client.Play($"tap {change}\ntap Subscription_Switch.Offer.Panel_Resize.Switch_Button\nwait 1s");

        // The button is gone in both cases. Without a membership the expected pair is (false,
        // true), as the subscription popup opens, and for a member it is (false, false).
        Assert.Equal((false, !isMember), (client.Shows(change), client.UI.IsSubscription_PopUp));
    }

    /// <summary>
    /// 19.96 is four times the price of 4.99. For a currency code such as XYZ no higher price can
    /// be written, and the view must say so by its flag.
    /// </summary>
    [Theory]
    [InlineData("EUR", "19.96")]
    [InlineData("XYZ", null)]
    public void AHigherPriceIsWrittenInTheCurrencyOfTheStore(string currency, string? higher)
    {
        using var client = TestClient.Start();
        var product = client.Contexts.IAP.CreateEntity();
        product.AddProductInfo(
            new()
            {
                localizedPriceString = "4.99",
                localizedPrice = 4.99m,
                isoCurrencyCode = currency,
            }
        );
        var view = client.Stage<InAppPurchaseView>();
        view.RawValue = product.id;

        Assert.Equal("4.99", view.localizedPriceViews.Value);
        Assert.Equal(higher is not null, view.canFormatToFakeDiscountLocalizedPriceViews.Value);
        // The decimal sign depends on the culture, so a comma is turned into a point before the
        // texts are compared.
        Assert.Contains(higher ?? "", view.fakeDiscountLocalizedPriceViews.Value?.Replace(',', '.') ?? "");
    }

    [Fact]
    public void TheShopLeadsToItsMembership()
    {
        using var client = StartWithStore();
        var entry = client.UI.GetEntities(UIMatcher.ShopMenuHiddenSubCategory).Single();
        Assert.Equal(
            ("json/virtualGoods/Patron", ShopMenuHiddenSubCategory.Subscription),
            (entry.ShopMenuItemTemplateId.TemplateId.value, entry.ShopMenuHiddenSubCategory.Type)
        );
    }

    static TestClient StartWithStore() => new TestClient(options: "--test-services").Loaded();

    /// <summary>
    /// Takes the first active good whose gems and gold add up to more than zero, so goods without
    /// currency are passed over: 0 gems and 0 gold is skipped, 80 gems and 0 gold is taken. First
    /// throws if there is no such good.
    /// </summary>
    static (string ProductId, CurrencyConfig Granted) FirstGood(TestClient client)
    {
        var good = client
            .Contexts.IAP.GetGroup(IAPMatcher.IAPGoodActive)
            .First(good => good.IAPGoodGemReward.Value + good.IAPGoodGoldReward.Value > 0);
        // Gold goes in before gems, the other way round from the sum above.
        return (good.IAPGoodProductId.Value, new(good.IAPGoodGoldReward.Value, good.IAPGoodGemReward.Value));
    }
}
