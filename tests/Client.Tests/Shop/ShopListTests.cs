/*
 * Exercises the shop's lists, cards and purchase panels on small templates written in the tests,
 * with a started client behind them. A test first fills the entity contexts or the balance
 * records, then loads a list through List or a single view through New, Offer or Card, and runs a
 * few frames so that the views catch up. It then reads the view values, or takes the action that a
 * purchase left behind. Records added through Document pile up in one cache for the length of a
 * test and refer to each other by the ids it returns.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The shop's lists and cards, each without the menu around it.</summary>
public sealed class ShopListTests : IDisposable
{
    /// <summary>
    /// The inside of a card without its root tag: tests wrap it in CurrencyShopItemUI or
    /// PromotionShopItemUI, so both must be able to bind these names. ResourceView is the item of
    /// promotionCreateViews, which lets a test read back the promotion's id.
    /// </summary>
    const string GoodCard = """
        <IAPGoodShopDataView name="Store" currencyShopItemUI="../" bind="iAPGoodShopDataView">
          <PurchaseProductView bind="purchaseProductView"/>
          <SpawnableMouldIAPEntityIdView name="A" bind="subscriptionCreateView"><item><SubscriptionView/></item></SpawnableMouldIAPEntityIdView>
          <SpawnableMouldIAPEntityIdView name="B" bind="goldpassCreateView"><item><GoldpassView/></item></SpawnableMouldIAPEntityIdView>
          <SpawnableMouldIAPEntityIdView name="C" bind="adFreeModeCreateView"><item><AdFreeModeView/></item></SpawnableMouldIAPEntityIdView>
        </IAPGoodShopDataView>
        <VirtualGoodShopDataView name="Package" currencyShopItemUI="../" bind="virtualGoodShopDataView"/>
        <SpawnableMouldCoreEntityIdView name="Promotion" bind="promotionCreateViews"><item><ResourceView/></item></SpawnableMouldCoreEntityIdView>
        <EmptyInteractableUI name="Source" interactableUIHolder.interactableUIId="GoldShopItemSpawnValue"/>
        """;

    readonly TestClient client = TestClient.Start();
    /// <summary>
    /// Kept for the whole test, because Document builds a new provider around it on each call and
    /// earlier records have to stay readable.
    /// </summary>
    readonly DictionaryBalanceValuesCache documents = new();

    IAPContext Store => client.Contexts.IAP;

    public void Dispose() => client.Dispose();

    [Fact]
    public void EachCrateWithATierHasACaseThatAsksOnceToBeBought()
    {
        client.Act(action => action.AddOpenShopMenuAction(ShopMenuCategoryItemType.Buildings));
        var list = List<ShopLootCaseGroupStateView>("<ShopLootCaseUI/>");
        var crates = client.Balance.GetShopLootCratesLevels().shopLootCrateIds;
        var cases = list.All<ShopLootCaseUI>();

        Assert.Equal(crates.Select(id => id.value), cases.Select(card => card.shopLootCrateIdViews.Value));
        Assert.Equal(client.Balance.GetShopLootCrate(crates[0]).rarity.ToString(), cases[0].rarityViews.Value);
        Assert.True(cases[0].picksViews.Value > 0 && cases[0].costsViews.Value.IsCurrency);

        // Both requests are made before another frame runs. The action taken afterwards must carry
        // the first case, so the second request may not replace it.
        cases[0].BuyThisLootCase();
        cases[1].BuyThisLootCase();
        var asked = Acting.TakeAction<PurchaseItemActionComponent>();
        Assert.Equal((cases[0].RawValue, ConfirmPurchaseItemType.LootCase), (asked.ItemUIEntityId, asked.ItemType));
    }

    [Fact]
    public void APlainListOfShieldsStandsInTheirOrder()
    {
        var shield = client.Balance.GetShieldShop().shopItems[0];
        // The same number goes in as two arguments, so the duration a card shows also tells its
        // place: shields added as 2, 0, 1 must be shown as 0, 1, 2.
        foreach (var order in (int[])[2, 0, 1])
            UI.CreateEntity().AddShopShield(shield, Costs.Empty, 0, order, order);

        var list = Load<ShopShieldGroupStateView>(
            "<ShopShieldGroupStateView><item><ShopShieldUI/></item></ShopShieldGroupStateView>"
        );

        Assert.Equal([0, 1, 2], list.All<ShopShieldUI>().Select(card => card.duration.Value));
    }

    [Fact]
    public void TheSaleBeginsWithTheLoginRewardAndCountsDownToTheNextOffers()
    {
        // The login card isn't an item of the list's template. It is parsed on its own, and the
        // list gets the path of the result through its dailyOfferAssetId attribute.
        var loginCard = PooledTemplates.PathOf(Template.Parse("<DailyLoginRewardUI/>", "Templates/Login"));
        var list = List<DailyOfferUIBehaviour>("<DailyOfferItemUIBehaviour/>", $"""dailyOfferAssetId="{loginCard}" """);

        var card = list.All<DailyOfferItemUIBehaviour>().First();
        var offer = UI.GetEntityWithDailyOfferSlot(1).DailyOffer;
        Assert.True(list.All<DailyLoginRewardUI>().Single().outstandingViews.Value);
        Assert.Equal(("Consumable", offer.Price), (card.ItemGroupViews.Value, card.CostsViews.Value));
        // The lower bound of 1 rejects a countdown that was never filled in, and the upper one is
        // a full day, 86,400 seconds. The list's own slot zero must show the same number as the
        // card.
        Assert.InRange(card.RemainingSecondsViews.Value, 1, 24 * 3600);
        Assert.Equal(
            card.RemainingSecondsViews.Value,
            list.GetInChildren<DailyOfferUIBehaviour>()!.SlotZeroRemainingSecondsViews.Value
        );
        // A reward index that is missing must throw instead of passing for index 0.
        Assert.Equal(
            "RewardIndex is null for dailyShopOffer reward!",
            Assert.Throws<ArgumentException>(() => card.DailyOfferChanged(offer.RewardId, Costs.Empty, null)).Message
        );
    }

    [Fact]
    public void TheTreasureListSellsAPackageOfGoldAndLeavesOtherSectionsAlone()
    {
        var card = List<CurrencyShopUIBehaviour>($"<CurrencyShopItemUI>{GoodCard}</CurrencyShopItemUI>")
            .All<CurrencyShopItemUI>()
            .First();

        // Asks for a section that this list doesn't have. The request must still stand in the UI
        // context after two frames, so that a list which does have the section could answer it.
        card.ScrollTo(ShopMenuSubCategory.Promotion);
        client.Run(2);
        card.OnBuyGold();

        Assert.True(UI.HasScrollToShopSubCategory);
        Assert.Equal(100, card.VirtualGoodShopDataView!.GoldAmountViews.Value);
        // The action names just a UI entity. The package is reached through that entity's
        // GoldPackageItem and has to be the one whose gold the card showed.
        var item = UI.GetEntityWithId(Acting.TakeAction<PurchaseItemActionComponent>().ItemUIEntityId);
        Assert.Equal(card.VirtualGoodShopDataView.RawValue, item.GoldPackageItem.MetaEntityId);
    }

    [Fact]
    public void AnOfferOfCardsShowsItsSurvivor()
    {
        var reward = new TemplateId("json/rewards/Reward_SurvivorChest");
        var values = client.Balance.GetReward(reward);
        // Changes the loaded reward in place, before Offer builds the card from it. The inner
        // assignment below both stores the first survivor chest bag as the reward's content bag
        // and passes its id to the lookup.
        values.type = RewardBalanceValues.Type.IndexReward;
        values.indexRewardType = RewardBalanceValues.IndexRewardType.SurvivorContentBagIndex;
        var bag = client.Balance.GetRewardBag(
            values.indexSurvivorContentRewardBagId = values.survivorChestRewardBagIds[0]
        );
        var card = Offer(reward, index: 1);

        var survivor = Meta.GetEntityWithId(card.survivor.Value).SurvivorTemplate.TemplateId.value;
        // The bag points to a record that lists several people, so the test asks that the card's
        // survivor is among them rather than expecting a certain one.
        var people = client.Balance.GetRewardBagSurvivorContentBalanceData(new(bag.itemId.templateId)).balanceValues;
        Assert.Contains(survivor, people.rewards.Select(person => person.id.value));
        Assert.Equal(bag.minAmount, card.survivorCardsViews.Value);
        Assert.Equal(survivor, card.ItemTemplateIdViews.Value);
    }

    /// <summary>
    /// An offer counts as owned when nothing in it is left to unlock. Hello is unlocked in all four
    /// cases and Win just in the last, so the record holding both is owned there and not in the
    /// third case.
    /// </summary>
    [Theory]
    [InlineData("json/emojis/Emoji_Hello", false, true)]
    [InlineData("json/emojis/Emoji_Win", false, false)]
    [InlineData("json/rewardBagEmojiContent/Both", false, false)]
    [InlineData("json/rewardBagEmojiContent/Both", true, true)]
    public void AnOfferOfEmojisIsOwnedOnceAllOfThemAre(string offered, bool ownsBoth, bool isOwned)
    {
        var (hello, win) = (new TemplateId("json/emojis/Emoji_Hello"), new TemplateId("json/emojis/Emoji_Win"));
        Meta.GetEntityWithEmojiShopItem(hello).IsUnlocked = true;
        Meta.GetEntityWithEmojiShopItem(win).IsUnlocked = ownsBoth;
        // The arguments are evaluated first, so the two inner bags are stored before the record
        // that refers to them.
        Document(
            "json/rewardBagEmojiContent/Both",
            new RewardBagEmojiContentBalanceData
            {
                balanceValues = new()
                {
                    lootBags = [new() { id = BagOf(hello.value) }, new() { id = BagOf(win.value) }],
                },
            }
        );
        // The offered id is either an emoji or the record of both. The card therefore goes from
        // offer to loot to bag, and from there to one emoji or through two further bags.
        var loot = Document(
            "loot",
            new RewardLootBalanceData { balanceValues = new() { rewards = [new() { id = BagOf(offered) }] } }
        );
        var reward = Document(
            "offer",
            new RewardBalanceData
            {
                balanceValues = new()
                {
                    type = RewardBalanceValues.Type.IndexReward,
                    indexRewardType = RewardBalanceValues.IndexRewardType.LootIndex,
                    indexLootTemplateId = loot,
                },
            }
        );
        var card = Offer(reward);

        Assert.Equal(isOwned, card.emojiUnlocked.Value);

        // The id is made from the content, so asking twice for the same emoji writes an equal
        // record under the same id and both references hold.
        TemplateId BagOf(string emoji) =>
            Document(
                $"bag of {emoji}",
                new RewardBagBalanceData
                {
                    balanceValues = new()
                    {
                        itemId = new() { group = RewardBagItemGroup.Emoji, templateId = emoji },
                    },
                }
            );
    }

    [Fact]
    public void TheCardsOfAPromotionShowItAndWhatTheySellFliesFromThem()
    {
        var (promotion, item, package, good) = (
            Core.CreateEntity(),
            Meta.CreateEntity(),
            Meta.CreateEntity(),
            Store.CreateEntity()
        );
        // The id returned here is the link between the parts: the promotion names it as its good,
        // the currency item sells it, and the promotion's shop item is looked up by it. The
        // rewardId matches the promotion's own id, "sale".
        var sold = Document("sold", new VirtualGoodBalanceData { balanceValues = new() { rewardId = "sale" } });
        promotion.AddActivePromotion(new("sale"), new() { endUtcSeconds = int.MaxValue, virtualGoodTemplateId = sold });
        // The promotion's shop item and its UI entry aren't created by this test but looked up
        // further down, so frames have to run after the promotion is added.
        client.Run(2);
        item.AddCurrencyShopItem(sold, CurrencyShopItemType.VirtualGoodItem);
        item.IsCurrencyShopItemComesFromPromotion = true;
        package.AddGoldPurchaseProduct(100, Costs.Empty);
        good.AddIAPGoodGemReward(7);
        // The treasure entry is made by hand, while the promotion's entry is the one that already
        // exists for the sold good.
        var (treasure, offer) = (
            Entry(ShopMenuSubCategory.Gold),
            UI.GetEntityWithPromotionShopItemInfo(Meta.GetEntityWithPromotionShopItem(sold).id)
        );
        // The entries get their goods before Card sets the views up on them, so the cards find the
        // contents at once.
        treasure.AddCurrencyShopItemInfo(item.id);
        treasure.AddVirtualGoodItem(package.id);
        offer.AddIAPGoodItem(good.id);
        GoodShopItemUI[] cards = [Card<CurrencyShopItemUI>(treasure), Card<PromotionShopItemUI>(offer)];

        // The two goods differ in kind and amount, gold 100 and gems 7, so the flights checked at
        // the end show which card each came from.
        cards[0].VirtualGoodShopDataView!.SpawnCollectable();
        cards[1].IAPGoodShopDataView!.SpawnCollectable();

        Assert.All(cards, card =>
            Assert.Equal(
                (true, promotion.id),
                (card.IsPromotionViews.Value, card.All<ResourceView>().Single().RawValue)
            )
        );
        Assert.Equal(
            [(RewardObjectType.Gold, 100), (RewardObjectType.Gems, 7)],
            UI.GetGroup(UIMatcher.CollectableResourceInfo)
                .Select(flight => (flight.CollectableResourceInfo.Type, flight.CollectableResourceInfo.Amount))
        );

        // The type's name serves as the template's tag, so T must be a view that templates know by
        // its class name.
        T Card<T>(UIEntity entry)
            where T : GoodShopItemUI
        {
            var card = client.Stage<T>($"<{typeof(T).Name}>{GoodCard}</{typeof(T).Name}>");
            card.Setup(entry.id);
            client.Run(2);
            return card;
        }
    }

    [Fact]
    public void TheTreasureListFollowsWhatIsOnSale()
    {
        var list = List<CurrencyShopUIBehaviour>("<CurrencyShopItemUI/>");
        var package = Meta.GetGroup(MetaMatcher.CurrencyShopItem).First();
        Assert.Equal(1, Shown());

        package.IsCurrencyShopItemActive = false;
        Assert.Equal(0, Shown());

        package.IsCurrencyShopItemActive = true;
        Assert.Equal(1, Shown());

        // Runs six frames before counting, because the list follows a change of the active flag
        // over frames and not at the moment it is set.
        int Shown()
        {
            client.Run(6);
            return list.All<CurrencyShopItemUI>().Count;
        }
    }

    /// <summary>
    /// The third case sets two flags at once: a subscription that is also a goldpass must be bought
    /// as a good, so goldpass goes before subscription. With no flag set, the plain in-app purchase
    /// starts.
    /// </summary>
    [Theory]
    [InlineData("", nameof(StartInAppPurchaseActionComponent))]
    [InlineData("subscription", nameof(PurchaseSubscriptionActionComponent))]
    [InlineData("subscription goldpass", nameof(PurchaseIAPGoodActionComponent))]
    [InlineData("adfree", nameof(PurchaseIAPGoodActionComponent))]
    public void AGoodOfTheStoreIsBoughtAsItsKindAsksAndFollowedToItsEnd(string kinds, string action)
    {
        // Two ids join the four parts: "pack" ties the good to its store product, and "good" ties
        // the promotion's shop item to the good. The card can show title and price only if both
        // links hold, since the title is on the good and the price on the product.
        var (product, good) = (Store.CreateEntity(), Store.CreateEntity());
        product.AddIAPProduct("pack");
        product.AddProductInfo(new() { localizedPriceString = "4,99 €" });
        product.IsSubscription = kinds.Contains("subscription");
        product.IsIAPGoodGoldpass = kinds.Contains("goldpass");
        product.IsIAPGoodAdFreeMode = kinds.Contains("adfree");
        good.AddIAPGoodShopData(new("good"), "good", "Pack", "icon/gold");
        good.AddIAPGoodProductId("pack");
        good.AddIAPGoodType(VirtualGoodBalanceValues.VirtualGoodType.Consumable);
        good.IsIAPGoodActive = true;
        var item = Meta.CreateEntity();
        item.AddPromotionShopItem(new("good"), CurrencyShopItemType.IAPGood);
        item.IsPromotionShopItemActive = true;
        client.Run(4);
        var card = List<PromotionShopUIBehaviour>($"<PromotionShopItemUI>{GoodCard}</PromotionShopItemUI>")
            .All<PromotionShopItemUI>()
            .Single();
        Assert.All(card.All<ProductPanel>(), panel =>
            Assert.Equal(("Pack", "4,99 €"), (panel.TitleViews.Value, panel.PriceViews.Value))
        );

        card.OnBuyGold();
        Assert.Contains(client.Actions.GetEntities().SelectMany(each => each.GetComponents()), part =>
            part.GetType().Name == action
        );
        // Plays the store's answer. The entity with the highest creation index is taken for the
        // purchase just begun; had buying added no store entity, this would mark one created
        // earlier instead.
        Store.GetEntities().MaxBy(each => each.creationIndex)!.IsPurchaseSuccessful = true;
        client.Run(2);

        var buyer = card.IAPGoodShopDataView!.PurchaseProductView!;
        // Counts of exactly one matter here: a success must also end the purchase, and neither
        // signal may be sent twice in the two frames.
        Assert.Equal(
            (1, 1),
            (buyer.PurchaseSuccessfulTriggerViews.TriggerCount, buyer.PurchaseEndedTriggerViews.TriggerCount)
        );
    }

    [Fact]
    public void ASubscriptionOffersItsTrialOnceAndCountsDownWhileItRuns()
    {
        var (product, membership) = (Store.CreateEntity(), Meta.CreateEntity());
        // These views are built without a card around them, so the test joins them by hand: Setup
        // gives each its entity, and SetUp then hands the panel its buyer and a good.
        var (buyer, panel, member) = (New<PurchaseProductView>(), New<SubscriptionView>(), New<MembershipView>());
        product.AddIAPProduct("monthly");
        product.IsIntroductoryPricingAvailable = true;
        buyer.Setup(product.id);
        panel.Setup(product.id);
        panel.SetUp(buyer, Store.CreateEntity().id);
        member.Setup(membership.id);
        Assert.Equal((true, false), (panel.IsFreeTrialAvailableViews.Value, member.HasMembershipUnlocked));

        var end = Singletons.UtcTimeService.NowInSeconds + 600;
        // One chained assignment sets both flags, which turns both parts of the earlier
        // expectation round: the trial is gone and the membership unlocked.
        product.IsHasIntroductoryPricingBeenUsed = membership.IsMembershipUnlocked = true;
        // The subscription is matched to the panel through the product id "monthly", so the string
        // must equal the one given to AddIAPProduct.
        Meta.CreateEntity().AddSubscription("monthly", new() { subscriptionEndUtcSeconds = end });
        client.Run(2);

        Assert.Equal((false, true), (panel.IsFreeTrialAvailableViews.Value, member.HasMembershipUnlocked));
        // The end lies 600 seconds after the time read above, and up to two seconds may pass
        // before the panel is read.
        Assert.InRange(panel.RemainingSubscriptionTimeViews.Value, 598, 600);
    }

    [Theory]
    [InlineData(RewardBalanceValues.Type.GemOnly, 5)]
    [InlineData(RewardBalanceValues.Type.NRewardLootPicks, 8)]
    public void ASubscriptionTellsItsDailyGems(RewardBalanceValues.Type type, int gems)
    {
        // Both sources are stored in either case and give different numbers, 8 from the bag's
        // minimum and 5 from the gem record, so following the wrong one would show. The path runs
        // from club to bonus to reward, and then to "gems" or through "loot" to "bag".
        var bag = Document("bag", new RewardBagBalanceData { balanceValues = new() { minAmount = 8 } });
        Document("loot", new RewardLootBalanceData { balanceValues = new() { rewards = [new() { id = bag }] } });
        Document("gems", new GemOnlyRewardBalanceData { balanceValues = new() { amount = 5 } });
        var source = type == RewardBalanceValues.Type.GemOnly ? "gems" : "loot";
        var reward = Document(
            "reward",
            new RewardBalanceData { balanceValues = RewardBalanceValues.FromLootId(source, type) }
        );
        var bonus = Document(
            "bonus",
            new DailyLoginBonusBalanceData { balanceValues = new() { meta = { rewardTemplateId = reward } } }
        );
        // An empty benefit stands first, so the panel has to look for the daily login bonus by its
        // type and can't simply take the first entry.
        MembershipValue[] benefits = [new(), new() { type = MembershipValueType.DailyLoginBonus, templateId = bonus }];
        var club = Document(
            "club",
            new MembershipBalanceData { balanceValues = new() { meta = { memberships = benefits } } }
        );
        var (panel, membership) = (New<SubscriptionView>(), Meta.CreateEntity());
        panel.MembershipView = New<MembershipView>();
        membership.AddMembership(club);

        // Called directly in place of the change that would bring it. The membership must exist by
        // now, because the panel finds the entity by the club's id and hands it to its
        // MembershipView.
        panel.IAPGoodRewardChanged(club);

        Assert.Equal((true, gems), (panel.hasDailyGemsViews.Value, panel.DailyGemAmountViews.Value));
        Assert.Equal(membership.id, panel.MembershipView.RawValue);
    }

    [Fact]
    public void TheAdFreeModeIsBoughtByItsProduct()
    {
        // The popup is told nothing about this good. It has to find it in the store context by its
        // flags and pass on its product id.
        var good = Store.CreateEntity();
        good.AddIAPGoodProductId("adremover");
        good.IsIAPGoodActive = good.IsIAPGoodAdFreeMode = true;

        New<AdFreeModePopupUI>().OpenAdFreeModeView();

        Assert.Equal("adremover", Acting.TakeAction<StartBuyIAPGoodActionComponent>().IAPGoodProductToBuy);
    }

    /// <summary>
    /// Shows one daily offer on a card of its own. The offer component is added before Setup, so
    /// the card meets a complete entity, and one frame is run before the card is returned.
    /// </summary>
    DailyOfferItemUIBehaviour Offer(TemplateId reward, int index = 0)
    {
        var (offer, card) = (UI.CreateEntity(), New<DailyOfferItemUIBehaviour>());
        offer.AddDailyOffer(reward, Costs.Empty, index);
        card.Setup(offer.id);
        client.Run();
        return card;
    }

    static UIEntity Entry(ShopMenuSubCategory section)
    {
        var entry = UI.CreateEntity();
        entry.AddShopMenuSubCategory(section);
        // Derived from the entity's own id, so two entries never share a template id within the
        // context.
        entry.AddShopMenuItemTemplateId(new($"item{entry.id.value}"));
        return entry;
    }

    /// <summary>Adds a record to the balance data that the views read.</summary>
    TemplateId Document<T>(string id, T document)
        where T : IdData
    {
        documents.Cache(new(id), document, Persistence.Permanent);
        // Replaces the shared context with a fresh provider over the same cache, so a lookup made
        // after this call can see the new record. Views that read the balance must therefore be
        // set up after the records they need.
        Singletons.BalanceValuesContext = new()
        {
            balanceValuesProvider = new BalanceValuesProvider(new BalanceFolder(ContentFolder.Balance), documents),
        };
        return new(id);
    }

    /// <summary>
    /// Loads a list of type T, named by its class, inside a horizontal scroll area 600 by 100 in
    /// size, with the given card as its item template. Four frames let it create its cards. The
    /// scroll area is returned, so searches cover the list and everything beneath it.
    /// </summary>
    ScrollRect List<T>(string card, string attributes = "")
    {
        var name = typeof(T).Name;
        var scroll = Load<ScrollRect>(
            $"""<ScrollRect style="horizontal" size="600,100"><{name} {attributes}><item>{card}</item></{name}></ScrollRect>"""
        );
        client.Run(4);
        return scroll;
    }
}
