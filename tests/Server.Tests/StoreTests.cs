/*
 * Buys goods, offers and subscriptions through the test store and with receipts, and follows what
 * each purchase brings and when it ends. SellAs changes the balance data of the running server, so
 * it has to come before the purchase that relies on it. Tests of the fake store switch it on with
 * WithTestStore, while tests of receipts put in a Verifier that knows a fixed list of purchases.
 * Wherever a test moves the clock, it logs in again before its next call.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class StoreTests
{
    const string Gold = "wrenfield.gold.small";
    const string Membership = "wrenfield.membership";
    static readonly TemplateId MembershipId = new("json/memberships/Test");

    [Fact]
    public async Task TheTestStoreSellsOnlyWhereTheServerAllowsIt()
    {
        await using var plain = await TestServer.Start();
        // Also serves as the starting point for the second server below, since both begin with the
        // same new player.
        var before = (await plain.Load()).Player.currency;
        Assert.Equal("NotAllowed", (await plain.Try(Buy("FakeBuyGoods", Gold))).Error);
        Assert.Equal(before, (await plain.Load()).Player.currency);

        await using var server = await TestServer.Start(configure: WithTestStore);
        var id = SellAs(server, Gold);
        var sold = server.Balance.GetIAPGood(id);
        var reply = (await server.Send(Buy("FakeBuyGoods", Gold))).Get<VirtualGoodResponse>();

        Assert.Equal((Gold, sold.gemAmount), (reply.productId, reply.CurrencyGranted.gem));
        Assert.Equal(before.gem + sold.gemAmount, (await server.Load()).Player.currency.gem);
        Assert.Equal("NotAllowed", (await server.Try(Buy("FakeBuyGoods", "wrenfield.nothing"))).Error);
        // The good exists and is for sale, but only for money. Its id must not open the way
        // through the call for gold packages.
        Assert.Equal("NotAllowed", (await server.Try(new("BuyGoldPackage", new { goldPackageTemplateId = id }))).Error);
    }

    [Fact]
    public async Task EachDaysOfferIsSoldOnceAlsoAroundMidnight()
    {
        // Enough gold for both days, so that a refusal can only come from the offer itself.
        await using var server = await TestServer.Start((player, _) => player.currency.gold = 1000);
        var now = server.Clock.GetUtcNow();
        // Moves to three seconds before midnight. From 10:00:00, for example, this is a step of
        // 13:59:57.
        server.Clock.Advance(now.Date.AddDays(1).AddSeconds(-3) - now.DateTime);
        await server.LogIn();
        var today = UtcTimeService.GetDayForSeconds(server.Clock.GetUtcNow().ToUnixTimeSeconds());

        // The offer of the next day is accepted already, as a client's clock may be a little ahead
        // of the server's.
        await server.Send(Offer(today));
        await server.Send(Offer(today + 1));
        // Both days are remembered side by side. If only the latest purchase were kept, the offer
        // of today could be bought again after that of tomorrow.
        Assert.Equal(["OfferIsOver", "OfferIsOver"], [await ErrorOf(today), await ErrorOf(today + 1)]);

        static Call Offer(int day) => new("BuyDailyOffer", new { slotIndex = 0, dailyOfferDayNumber = day });

        async Task<string?> ErrorOf(int day) => (await server.Try(Offer(day))).Error;
    }

    [Fact]
    public async Task ATestSubscriptionIsRenewedOnceAndEndsWithAllItBrought()
    {
        await using var server = await TestServer.Start(configure: WithTestStore);
        // The good of the balance data becomes a subscription that brings the test membership.
        // This changes the object that the server itself reads.
        var good = server.Balance.GetIAPGood(SellAs(server, Membership));
        (good.type, good.rewardId) = (VirtualGoodBalanceValues.VirtualGoodType.Subscription, MembershipId.value);
        // Nothing has been started in the test store yet, so there is no subscription to prove.
        Assert.Equal("verificationError", (await server.Try(Buy("FakeBuySubscription", Membership))).Error);

        await server.Send(Buy("FakeStoreStartSubscription", Membership));
        // The first call begins the seven days. The second finds them running and adds nothing.
        Assert.Equal((SubscriptionEventType.Started, 7), await Subscribe());
        Assert.Equal((SubscriptionEventType.StillRunning, 7), await Subscribe());
        Assert.Contains(MembershipId, (await server.Load()).Player.memberships.Keys);

        // On day 8 the first week is over. The one renewal lasts until day 14, which leaves 6
        // days.
        server.Clock.Advance(TimeSpan.FromDays(8));
        await server.LogIn();
        // The renewal is still to come when the list is read, and is used up by the call that
        // follows.
        Assert.True((await Listed()).autoRenewal);
        Assert.Equal((SubscriptionEventType.Refreshed, 6), await Subscribe());
        Assert.False((await Listed()).autoRenewal);

        // Now it is day 15, one day after the renewed week, and no second renewal follows.
        server.Clock.Advance(TimeSpan.FromDays(7));
        await server.LogIn();
        var (player, _, _) = await server.Load();
        Assert.Equal((0, 0), (player.subscriptions.Count, player.memberships.Count));
        Assert.Equal("verificationError", (await server.Try(Buy("FakeBuySubscription", Membership))).Error);

        async Task<(SubscriptionEventType, int)> Subscribe()
        {
            var reply = (await server.Send(Buy("FakeBuySubscription", Membership))).Get<BuySubscriptionResponse>();
            // Whole days only: the division drops what is left of a day.
            return (reply.subscriptionEvent, reply.subscriptionEndsInSeconds / (24 * 3600));
        }

        // The list has an underscore in its key where the product id has a dot.
        async Task<FakeStoreSubscriptionInfo> Listed() =>
            (await server.Send(new Call("FakeStoreGetSubscriptions")))
                .Get<FakeStoreSubscriptionsResponse>()
                .Subscriptions["wrenfield_membership"];
    }

    [Fact]
    public async Task AMembersGuardLeavesWithTheMembershipAndComesAgainWithTheNext()
    {
        TemplateId guard = new("json/survivors/Survivor_Sabine");
        await using var server = await TestServer.Start(configure: WithTestStore);
        // The second round shows that the guard can be hired again, and that nothing of the first
        // membership stands in the way.
        for (var membership = 1; membership <= 2; membership++)
        {
            await server.Send(Buy("FakeStoreStartSubscription", "wrenfield.patron"));
            await server.Send(Buy("FakeBuySubscription", "wrenfield.patron"));
            await server.Send(new Call("BuyMercenary", new { mercenaryTemplateId = guard }));
            Assert.True(await IsHired());

            // Nobody calls for a renewal in these days, so the membership has run out by the next
            // login.
            server.Clock.Advance(TimeSpan.FromDays(15));
            await server.LogIn();
            Assert.False(await IsHired());
        }

        // The guard's entry has to stay in the list when he leaves, with only its flag taken back.
        // The indexer would throw if the entry were gone.
        async Task<bool> IsHired() => (await server.Load()).Player.survivor.survivors[guard].unlocked;
    }

    [Fact]
    public async Task MembersGetMoreWithTheGiftOfTheDay()
    {
        await using var server = await TestServer.Start(configure: WithTestStore);
        await server.Send(Buy("FakeStoreStartSubscription", "wrenfield.patron"));
        await server.Send(Buy("FakeBuySubscription", "wrenfield.patron"));

        var gifts = (await server.Send(new Call("ClaimDailyLoginReward"))).Get<RewardResponse>().loots;

        // The first loot is the gift that the day has for everybody, and the second, paid in gems,
        // comes with the membership.
        Assert.Equal(2, gifts.Length);
        Assert.Equal((int)CurrencyType.Gem, gifts[1].rewardBags.Single().itemId.type);
    }

    [Fact]
    public async Task AnOfferForMoneyRunsOnlyWithAStoreAndEndsWithItsPayment()
    {
        // Both servers stand at the same day, so the store is the only difference between them.
        await using var plain = await TestServer.Start((_, village) => village.day!.number = 8);
        Assert.DoesNotContain(await Offers(plain), offer => offer.rewardType == PromotionRewardType.VirtualGood);

        await using var server = await TestServer.Start(
            (_, village) => village.day!.number = 8,
            configure: WithTestStore
        );
        var offer = (await Offers(server)).Single(offer => offer.rewardType == PromotionRewardType.VirtualGood);
        var good = server.Balance.GetVirtualGood(offer.virtualGoodTemplateId);
        // The purchase names only the product. The server has to find the running offer that
        // belongs to it, and its reply carries both the promotion and the loot.
        var reply = await server.Send(Buy("FakeBuyGoods", good.productId));

        Assert.Equal(offer.templateId, reply.Get<PromotionPurchasedResponse>().templateId);
        Assert.Equal(3, reply.Get<RewardResponse>().loots.Single().rewardBags.Length);
        // Compares the id of this one offer and not its template, so another offer made from the
        // same template would not disturb the test.
        Assert.DoesNotContain(await Offers(server), running => running.id == offer.id);

        static async Task<IEnumerable<ActivePromotionConfig>> Offers(TestServer server) =>
            (await server.Load()).Player.promotion.promotions.Values;
    }

    [Fact]
    public async Task ALongerListIsToldWithTheLevelThatBringsIt()
    {
        await using var server = await TestServer.Start(
            (player, _) =>
            {
                // One more point of experience makes a level.
                (player.level.level, player.level.experience) = (2, 93);
                // The quest is set to its goal by hand, because only the experience for completing
                // it matters here.
                var quest = player.quest.quests[new(1)];
                quest.currentAmount = quest.goalAmount;
            }
        );

        await server.Send(Requests.CompleteQuest(new(1)));

        Assert.Equal(3, (await server.Load()).Player.level.level);
        Assert.Contains(server.Pushes, push => push.Type == nameof(StoreUpdateMessage));
    }

    [Fact]
    public async Task AReceiptPaysOnceForWhomeverBringsItFirst()
    {
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                ReceiptVerifiers = new Dictionary<StoreType, IReceiptVerifier>
                {
                    [StoreType.Apple] = new Verifier(new VerifiedPurchase(Gold, "good")),
                },
            }
        );
        // The product has to be known to the balance data, or even a proven receipt would have
        // nothing to hand out.
        SellAs(server, Gold);

        Assert.Equal(Gold, (await server.Send(Receipt("good"))).Get<VirtualGoodResponse>().productId);
        // A receipt that was already paid out gets another code than one that the verifier can't
        // prove.
        Assert.Equal("5", await CodeOf(Receipt("good")));
        Assert.Equal("2", await CodeOf(Receipt("forged")));
        // Only Apple has a verifier here, so the text "good" proves nothing for the other store.
        // This call has no product id in its own data and gets it through scriptData.
        Assert.Equal(
            "2",
            await CodeOf(new("GooglePlayBuyGoodsRequest", new { signedData = "good", signature = "" }), Gold)
        );
        // Another account brings the used receipt and is turned down too, so used receipts can't
        // be remembered for each player alone.
        await server.LogIn("another-test-device");
        Assert.Equal("5", await CodeOf(Receipt("good")));

        static Call Receipt(string text) =>
            new(
                "IOSBuyGoods",
                new
                {
                    receipt = text,
                    productId = Gold,
                    isLatest = "0",
                }
            );

        async Task<string> CodeOf(Call call, string? productId = null)
        {
            var answer = await server.Try(call, scriptData: productId is null ? null : new { productId });
            Assert.Equal("verificationError", answer.Error);
            // Takes the one character after the key, so that verificationError":"5" gives "5". A
            // longer code would be cut short.
            return answer.Text.Split("verificationError\":\"")[1][..1];
        }
    }

    [Fact]
    public async Task ARenewalProlongsOnlyTheSubscriptionThatItsFirstPaymentBegan()
    {
        // The three purchases end one second apart, so the end that is read back tells which of
        // them was applied.
        const long End = TestWorld.StartUtcSeconds + 1000;
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                ReceiptVerifiers = new Dictionary<StoreType, IReceiptVerifier>
                {
                    [StoreType.Apple] = new Verifier(
                        new(Membership, "first", End),
                        new(Membership, "other", End + 1),
                        new(Membership, "renewal", End + 2, "first")
                    ),
                },
            }
        );
        // Both players buy this same product, so the product id can't tell whose subscription the
        // renewal belongs to.
        var good = server.Balance.GetIAPGood(SellAs(server, Membership));
        (good.type, good.rewardId) = (VirtualGoodBalanceValues.VirtualGoodType.Subscription, MembershipId.value);
        await server.Send(Buy("first"));

        await server.LogIn("another-test-device");
        await server.Send(Buy("other"));
        // The renewal names "first" as its beginning, but this player's subscription began with
        // "other" and keeps its end.
        Assert.Equal(End + 1, await EndAfterUpdate());

        await server.LogIn();
        // The renewal still counts for its owner, although another player has brought it before. A
        // receipt that changed nothing must not be used up.
        Assert.Equal(End + 2, await EndAfterUpdate());

        // The store has a week to send the next receipt.
        Assert.Equal((1, 0), (await CountAfter(days: 6), await CountAfter(days: 2)));

        static Call Buy(string receipt) => new("IOSBuySubscription", new { receipt, productId = Membership });

        // The steps add up: the first count is taken after 6 days and the second after 8, on
        // either side of the week that follows the end.
        async Task<int> CountAfter(int days)
        {
            server.Clock.Advance(TimeSpan.FromDays(days));
            await server.LogIn();
            return (await server.Load()).Player.subscriptions.Count;
        }

        async Task<long> EndAfterUpdate()
        {
            await server.Send(new Call("IOSUpdateSubscriptions", new { payloadData = "renewal" }));
            // Single also makes sure that the renewal prolonged the subscription and did not add a
            // second one.
            return (await server.Load()).Player.subscriptions.Values.Single().subscriptionEndUtcSeconds;
        }
    }

    static GameServerSettings WithTestStore(GameServerSettings settings) => settings with { HasTestStore = true };

    static Call Buy(string call, string productId) => new(call, new { productId });

    /// <summary>Has the first good of the balance data sold as this product.</summary>
    static TemplateId SellAs(TestServer server, string productId)
    {
        var id = server.Balance.GetIAPGoods().virtualGoodTemplateIds[0];
        // Changes the good in place, which works because the server's later lookups give the same
        // object. The 20 gems make the amount known.
        var good = server.Balance.GetIAPGood(id);
        (good.productId, good.gemAmount) = (productId, 20);
        return id;
    }

    /// <summary>A receipt is the id of its transaction.</summary>
    sealed class Verifier(params VerifiedPurchase[] purchases) : IReceiptVerifier
    {
        public Task<IReadOnlyList<VerifiedPurchase>?> Verify(string receipt, string signature)
        {
            var proven = Array.FindAll(purchases, purchase => purchase.TransactionId == receipt);
            // A receipt without a match gives null and not an empty list. The signature plays no
            // part.
            return Task.FromResult<IReadOnlyList<VerifiedPurchase>?>(proven.Length > 0 ? proven : null);
        }
    }
}
