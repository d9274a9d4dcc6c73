/*
 * Checks the shop side of an account in a simulated world: store goods, promotions, loot cases,
 * mercenaries, subscriptions and limited challenges. A test builds a TestWorld from a changed
 * account or changed balance, sends commands, and reads the outcome from entities in the Meta,
 * Core or Account context. Some results are read straight after a send and others after more
 * ticks, so the order of sends and ticks is part of what is tested. The mercenary and subscription
 * tests share WithMembership, which ties one survivor of a new account to a membership.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class ShopTests
{
    /// <summary>
    /// These ids link messages to balance documents by string, so a document made for a test must
    /// carry the same value as its id.
    /// </summary>
    static readonly TemplateId pack = new("json/goldPackages/Test"),
        membership = new("json/memberships/Test"),
        boost = new("json/boosts/Test"),
        offer = new("json/mercenaries/Test"),
        challenge = new("json/limitedChallenges/Test");

    [Fact]
    public void ARepeatedStoreListLeavesEachGoodOnce()
    {
        var world = TestWorld.Loaded(
            balance: TestWorld.BalanceWith(
                new GoldPackageBalanceData
                {
                    id = pack.value,
                    balanceValues = new() { meta = { amount = 100 } },
                }
            )
        );
        var list = new StoreUpdateMessage
        {
            shopItems = [new() { shopItemType = CurrencyShopItemType.VirtualGoodItem, templateId = pack }],
        };

        // The second round repeats the same message after the first has been processed.
        // Assert.Single below fails if that leaves a second entity for the good.
        for (var i = 0; i < 2; i++)
        {
            world.Send(command => command.AddStoreUpdateMessageCommand(list));
            world.Tick();
        }

        // With one good in the list its order must still be 0 after the repeat, so the second
        // delivery may not number it behind its former self.
        Assert.Equal(
            0,
            Assert.Single(world.Meta.GetEntities(MetaMatcher.CurrencyShopItemActive)).CurrencyShopItemIndex.Order
        );
        // The message carries only a type and a template id, so the 100 can only come from the
        // balance document with the same id.
        Assert.Equal(
            100,
            Assert.Single(world.Meta.GetEntities(MetaMatcher.GoldPurchaseProduct)).GoldPurchaseProduct.Amount
        );
    }

    [Fact]
    public void PromotionsStayNumberedWithoutGaps()
    {
        // The account starts with a, b and c running, keyed by template id, as the string is read
        // letter by letter.
        var world = TestWorld.Loaded(
            (player, _) =>
                player.promotion.promotions = "abc".Select(Promotion).ToDictionary(config => config.templateId)
        );

        // Buying "a" removes it, and those behind it have to move up to close the gap.
        world.Send(command =>
            command.AddPromotionPurchasedResponseCommand(new() { templateId = Promotion('a').templateId })
        );
        world.Send(command => command.AddStartPromotionCommand(Promotion('d'))); // in the tick in which "a" leaves
        // Starting "b" while it runs must move it to the end rather than list it twice. Without
        // "a" the order is b, c, d; taking b out and appending it gives c, d, b.
        world.Send(command => command.AddStartPromotionCommand(Promotion('b'))); // again
        world.Tick(2);

        Assert.Equal(
            ["c", "d", "b"],
            Enumerable
                .Range(0, 3)
                .Select(index => world.Core.GetEntityWithPromotionIndex(index).ActivePromotion.Config.id)
        );
        // The three lookups above would not notice a surplus entry at index 3, so the size of the
        // group is checked as well.
        Assert.Equal(3, world.Meta.GetGroup(MetaMatcher.PromotionShopItemIndex).count);

        // The promotions end 100 seconds after the start, so waiting 101 puts the clock just past
        // their end.
        world.Wait(101);
        world.Tick(2);
        Assert.Empty(world.Meta.GetEntities(MetaMatcher.PromotionShopItem));

        static ActivePromotionConfig Promotion(char name) =>
            new()
            {
                id = $"{name}",
                templateId = new($"json/promotions/{name}"),
                virtualGoodTemplateId = new($"json/virtualGoods/{name}"),
                startUtcSeconds = TestWorld.StartUtcSeconds,
                endUtcSeconds = TestWorld.StartUtcSeconds + 100,
            };
    }

    /// <summary>
    /// With 10 gems, a price of 4 leaves 6. A price of 11 is more than the player has, so nothing
    /// is taken: the balance may neither drop to 0 nor go negative.
    /// </summary>
    [Theory]
    [InlineData(4, 6)]
    [InlineData(11, 10)]
    public void ALootCaseIsPaidWholeOrNotAtAll(int price, int gemsLeft)
    {
        var world = TestWorld.Loaded((player, _) => player.currency.gem = 10);

        world.Send(command =>
            command.AddBuyShopLootCaseCommand(new("json/shopLootCrates/Test"), new() { costs = Costs.Gem(price) })
        );

        Assert.Equal(gemsLeft, world.Player.Gem.Amount);
    }

    [Fact]
    public void AMercenaryCostsThePriceOfHisLevel()
    {
        // The balance prices level 0 at 10 gold and level 3 at 40. The response below names level
        // 3, so 100 - 40 = 60 remain; the price of level 0 would leave 90.
        var world = TestWorld.Loaded(
            (player, _) => player.currency.gold = 100,
            balance: WithMembership(out var mercenary)
        );

        world.Send(command =>
            command.AddNewMercenaryResponseCommand(
                new()
                {
                    mercenaryTemplateId = mercenary,
                    mercenaryLevel = new() { level = 3 },
                }
            )
        );

        Assert.Equal(60, world.Player.Gold.Amount);
    }

    /// <summary>
    /// Follows one free bed through order and arrival. The order alone must fill it, and the
    /// arrival must turn the reservation into a guard without counting him twice.
    /// </summary>
    [Fact]
    public void TheLastBedIsKeptForAMercenaryFromHisOrderOn()
    {
        var balance = WithMembership(out var mercenary);
        var world = TestWorld.Loaded(
            (_, village) =>
            {
                // The mercenary is taken out of the village first, because a new account already
                // has him and he could not arrive as an additional guard.
                var guards = village.survivor.survivors;
                guards.Remove(guards.Single(guard => guard.Value.templateId == mercenary).Key);
            },
            balance: balance
        );
        // The group is live: its count follows the survivors as they come, so the last assertion
        // reads the number after the arrival.
        var guards = world.Core.GetGroup(CoreMatcher.Survivor);
        // Sets the limit one above the present number, which leaves exactly one bed whatever the
        // size of the starting village.
        world.Core.ReplaceSurvivorMaxCount(guards.count + 1);
        world.Tick();
        Assert.False(world.Core.IsSurvivorLimitReached);

        world.Send(command => command.AddBuyMercenaryCommand(mercenary));
        world.Tick();
        // No guard has been added yet, so it is the pending order that makes the limit count as
        // reached.
        Assert.True(world.Core.IsSurvivorLimitReached);

        world.Send(command =>
            command.AddNewMercenaryResponseCommand(
                new()
                {
                    mercenaryTemplateId = mercenary,
                    mercenaryStats = new(),
                    mercenaryLevel = new() { level = 3 },
                    mercenaryWeaponId = "100",
                    addedToVillage = true,
                }
            )
        );
        Assert.Equal(world.Core.SurvivorMaxCount.Value, guards.count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyAMercenaryWhoLivesInTheVillageIsHired(bool livesThere)
    {
        // The membership offers the mercenary in both cases, and the subscription is running. Only
        // his presence in the village differs, so the flag must follow that and not the
        // membership.
        var balance = WithMembership(out var mercenary);
        var world = TestWorld.Loaded(
            (player, village) =>
            {
                player.subscriptions["wrenfield_club"] = Running;
                var guards = village.survivor.survivors;
                if (!livesThere)
                    guards.Remove(guards.Single(guard => guard.Value.templateId == mercenary).Key);
            },
            balance: balance
        );

        Assert.Equal(livesThere, world.Meta.GetEntityWithSurvivorTemplate(mercenary).IsMercenaryHired);
    }

    /// <summary>
    /// Benefits last until the server's end response, not merely until the clock passes the end
    /// time. They are read as one tuple, so VIP status, membership, boost and mercenary have to
    /// come and go together.
    /// </summary>
    [Fact]
    public void ASubscriptionBringsItsBenefitsUntilItEnds()
    {
        var balance = WithMembership(out var mercenary);
        var world = TestWorld.Loaded((player, _) => player.subscriptions["wrenfield_club"] = Running, balance: balance);
        Assert.Equal((true, true, 1, true), Benefits());

        // Running ends 10 seconds after the start, so after 11 it has lapsed and waits to be
        // restored. The account and the response write the product id with an underscore, while
        // the entity is found under the form with a dot.
        world.Wait(11);
        Assert.True(world.Meta.GetEntityWithSubscription("wrenfield.club").IsSubscriptionWaitingForRestore);

        world.Send(command => command.AddEndSubscriptionResponseCommand(new() { productId = "wrenfield_club" }));
        // The response is followed by two ticks before the benefits are read again, which gives
        // dependent entities such as the boost time to disappear.
        world.Tick(2);
        Assert.Equal((false, false, 0, false), Benefits());

        (bool Vip, bool Unlocked, int Boosts, bool MercenaryPresent) Benefits() =>
            (
                world.Account.IsVipPlayer,
                world.Meta.GetEntityWithMembership(membership).IsMembershipUnlocked,
                world.Core.GetGroup(CoreMatcher.ExperienceBoost).count,
                world.Core.TryGetEntityWithActiveSurvivor(world.Meta.GetEntityWithSurvivorTemplate(mercenary).id)
                    is not null
            );
    }

    [Fact]
    public void AChallengeIsCompletedAtItsLastScore()
    {
        // Two steps at 10 and 50 points make 50 the score that completes the challenge.
        var ladder = new LimitedChallengeBalanceData
        {
            id = challenge.value,
            balanceValues = new() { rewards = [new() { scoreNeeded = 10 }, new() { scoreNeeded = 50 }] },
        };
        var world = TestWorld.Loaded(balance: TestWorld.BalanceWith(ladder));
        // Starts one point short of the last step, with the normal reward of the first step
        // already collected.
        world.Send(command =>
            command.AddCurrentActiveLimitedChallengeCommand(
                new() { limitedChallengeTemplateId = challenge, endTimeUtcMinutes = 30_000_000 },
                new() { score = 49, collectedRewards = [LimitedChallengeGoldpassFlag.Normal] }
            )
        );
        world.Tick();
        var active = world.Meta.ActiveLimitedChallengeEntity!;
        Assert.False(active.IsLimitedChallengeCompleted);

        // Going from 49 to 50 reaches the last step exactly, so the threshold itself has to count
        // as reached.
        world.Send(command => command.AddLimitedChallengeScoreChangedCommand(49, 50));
        world.Send(command =>
            command.AddCollectLimitedChallengeRewardCommand(0, LimitedChallengeGoldpassFlag.Goldpass)
        );
        // Collects the same normal reward twice in a row. The flags must combine as a set: a
        // repeated Normal stays Normal and does not become Both.
        world.Send(command => command.AddCollectLimitedChallengeRewardCommand(1, LimitedChallengeGoldpassFlag.Normal));
        world.Send(command => command.AddCollectLimitedChallengeRewardCommand(1, LimitedChallengeGoldpassFlag.Normal)); // doesn't use up the gold pass

        Assert.True(active.IsLimitedChallengeCompleted);
        // Step 0 had Normal from the start and gained Goldpass, which gives Both; step 1 only
        // received Normal.
        Assert.Equal(
            [LimitedChallengeGoldpassFlag.Both, LimitedChallengeGoldpassFlag.Normal],
            Enumerable
                .Range(0, 2)
                .Select(index =>
                    world
                        .Meta.TryGetEntityWithLimitedChallengeRewardCustom(active.id, index)!
                        .ActiveLimitedChallengeReward.IsCollected
                )
        );
    }

    /// <summary>The village's first survivor is a mercenary who comes with a membership.</summary>
    static SubscriptionConfig Running =>
        new() { rewardId = membership, subscriptionEndUtcSeconds = TestWorld.StartUtcSeconds + 10 };

    /// <summary>
    /// Builds a balance in which the membership grants an experience boost and a mercenary offer,
    /// and both membership and offer are listed in their shops. The out parameter names the
    /// survivor behind the offer, so that a test can find or remove him.
    /// </summary>
    static IBalanceValuesProvider WithMembership(out TemplateId mercenary)
    {
        // Takes the first survivor of a fresh account. This relies on the tested world starting
        // from an account that contains the same survivor.
        mercenary = TestWorld.NewAccount().Village.survivor.survivors.First().Value.templateId;
        var balance = TestWorld.BalanceWith(
            new ShopBalanceData
            {
                id = FixedIds.MembershipShop.value,
                balanceValues = new() { shopItems = [membership] },
            },
            new ShopBalanceData
            {
                id = FixedIds.MercenaryShop.value,
                balanceValues = new() { shopItems = [offer] },
            },
            new ExperienceBoostBalanceData { id = boost.value, balanceValues = new() },
            new MembershipBalanceData
            {
                id = membership.value,
                balanceValues = new()
                {
                    meta =
                    {
                        memberships =
                        [
                            new() { type = MembershipValueType.ExperienceBoost, templateId = boost },
                            new() { type = MembershipValueType.Mercenary, templateId = offer },
                        ],
                    },
                },
            },
            new MercenaryBalanceData
            {
                id = offer.value,
                mercenary = mercenary,
                balanceValues = new() { meta = { mercenaryLevels = [Level(0, gold: 10), Level(3, gold: 40)] } },
            }
        );
        // Marks the survivor in the record that the provider hands out, so the change only reaches
        // the world if this same provider is passed to it.
        balance.GetSurvivor(mercenary).meta.isMercenary = true;
        return balance;

        static MercenaryLevelBalanceValues Level(int level, int gold) =>
            new()
            {
                level = new() { level = level },
                costs = CurrencyConfig.Gold(gold),
            };
    }
}
