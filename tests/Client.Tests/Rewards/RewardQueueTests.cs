/*
 * Checks how received rewards are queued and shown: cases are opened bag by bag in the loot case
 * menu, and plain rewards come one at a time in a pop-up. Receive sends all rewards of a test as
 * one message and waits a second, and Reward, Wood and Food build them. The part of the id after
 * Reward_ matters, as Night leads to a case and Wood_1 to a pop-up. Tap then moves through the
 * steps, while Shown reads the single amount on display. Other tests fill the stores to see what
 * is reported as lost, or hold rewards back until the night is over.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class RewardQueueTests : IDisposable
{
    const string Collect = "Buy_PopUp.Dark_Background.Click_To_Continue_Button.button";
    const string Next = "LootCaseMenu.NextButton";

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void ACaseIsOpenedBagByBagAndPlainRewardsComeOneByOneAfterIt()
    {
        var wood = client.Owned.resource.wood;
        // Gold_1 is a name only; its bag holds wood, so all three rewards add to the same stock.
        Receive(Reward("Night", Wood(5), Food(3)), Reward("Wood_1", Wood(7)), Reward("Gold_1", Wood(2)));

        var steps = Showing.One<LootCaseSteps>();
        // The case is first shown closed, and it takes one tap to open it.
        Assert.Equal((false, "CommonBag"), (steps.isOpenViews.Value, steps.rewards.lootTypeViews.Value));
        Tap(Next);
        // The food comes before the wood although it is listed second; its quality is Trash, that
        // of the wood Common.
        Assert.Equal((true, 3), (steps.isOpenViews.Value, Shown<Loot_Case_Menu>()));
        Tap(Next);
        Assert.Equal(5, Shown<Loot_Case_Menu>());
        Tap(Next);
        Assert.Equal(7, Shown<BuyPopUp>());
        Tap(Collect);
        Assert.Equal(2, Shown<BuyPopUp>());
        Tap(Collect);

        Assert.False(client.UI.HasBuyPopUp || client.UI.IsLoot_Case_Menu);
        // 5 from the case and 7 and 2 from the plain rewards make 14.
        Assert.Equal(wood + 14, client.Owned.resource.wood);
    }

    [Fact]
    public void BagsOfOneGoodAreOpenedAsOneThatTellsWhatTheStoreCanNotHold()
    {
        // The wood that still fits into the store. Several tests use it to go past the limit by
        // exactly 7.
        var room = client.Core.MaxVillageStorageIncome.Value.resource.wood - client.Owned.resource.wood;
        Receive(Reward("Night", Wood(room), Wood(7)));

        Tap(Next);

        var rewards = Showing.One<LootCaseSteps>().rewards;
        // Both bags of wood become one: it shows the part that fits, names the 7 that are lost,
        // and counts as a single reward.
        Assert.Equal(
            (room, 7, 1),
            (Shown<Loot_Case_Menu>(), rewards.lostAmountViews.Value, rewards.rewardCountViews.Value)
        );
    }

    [Fact]
    public void APlainRewardShowsWhatCameAndWhatWasLost()
    {
        var room = client.Core.MaxVillageStorageIncome.Value.resource.wood - client.Owned.resource.wood;
        Receive(Reward("Wood_1", Wood(room + 7)));

        // Two picks in this order: first what arrived, then what was lost.
        Assert.Equal([room, 7], Showing.One<BuyPopUp>().All<RewardPickView>().Select(good => good.Amount.Value));
    }

    [Fact]
    public void EachCaseTellsOnlyWhatIsLostOfItself()
    {
        var room = client.Core.MaxVillageStorageIncome.Value.resource.wood - client.Owned.resource.wood;
        // The first case fills the store exactly and the second finds it full, so a loss shown for
        // the wrong case is noticed.
        Receive(Reward("Night", Wood(room)), Reward("Night", Wood(7)));
        var rewards = Showing.One<LootCaseSteps>().rewards;

        Tap(Next);
        Assert.Equal((room, 0), (Shown<Loot_Case_Menu>(), rewards.lostAmountViews.Value));
        // The first tap leads on to the second case, still closed, and the next one opens it.
        Tap(Next);
        Tap(Next);
        Assert.Equal((0, 7), (Shown<Loot_Case_Menu>(), rewards.lostAmountViews.Value));
    }

    [Fact]
    public void TheLootOfANightTellsWhatArrivesOnceEverybodyHasEaten()
    {
        // Leaves room for 45 of each resource, so that the night's loot may overflow.
        client.RestartWith(village =>
            village.resource = VillageRules.GetStorage(village, TestWorld.ReadBalance()) - ResourceConfig.All(45)
        );
        client.StartNight();
        var expected = client.Owned.resource;
        // Subscribed before the fight so that no loot is missed. Each reward adds its bags without
        // the goods that were lost, which gives what really arrives.
        client.UI.GetGroup(UIMatcher.LostGoods).OnEntityAdded += (_, loot, _, _) =>
        {
            foreach (var bag in loot.RewardData.Value.rewardBags.Without(loot.LostGoods.Value))
                expected += RewardRules.IncomeOf(bag).resource;
        };
        client.StartFight();
        client.WinFight();
        // The day's income is read before the result is left, since its entity is gone by day.
        expected += client.UI.StartDayInfo.Value.rewardIncome.resource;
        // 500 food is far more than the 45 that fit, so the handler above has a loss to subtract.
        Receive(Reward("Night", Food(500)));

        client.LeaveNightResult();
        client.RunUntil(() => client.Core.IsDay);

        // The meal is taken off last, after the stores were limited. Subtracting it earlier would
        // make room that the loot does not have.
        expected -= Costs.Food(client.Core.FoodConsumption.Value).resource;
        Assert.Equal(expected, client.Owned.resource);
    }

    [Fact]
    public void ACaseKeepsItsLookBehindAPrizeThatIsShownElsewhere()
    {
        // Staged apart from the menus, so it shows how the view follows the queue by itself.
        var rewards = client.Stage<RewardUIBehaviour>(
            """
            <Object>
              <Use file="Templates/Rewards/Parts/Loots"><LootCaseSteps rewards="." bind="newRewardViews"/></Use>
            </Object>
            """
        );

        Receive(Reward("Wood_1", Wood(1)), Reward("Night_1", Wood(7)));

        // The plain reward is first in the queue, yet the view must take its look from the case
        // behind it.
        Assert.Equal("json/rewards/Reward_Night_1", rewards.lootIdViews.Value);
    }

    [Fact]
    public void ASurvivorFromTheSaleComesInHisChest()
    {
        var rewards = client.Stage<RewardUIBehaviour>(
            """<Object><Use file="Templates/Rewards/Parts/Loots"/></Object>"""
        );

        Receive(Reward("Sale_Survivor", Wood(1)));

        // The bag holds only wood, so the chest can follow only from the id of the reward.
        Assert.Equal("SurvivorChestSmallBasic", rewards.lootTypeViews.Value);
    }

    [Fact]
    public void WhatTheNightsResultHasShownIsNotShownAgainByDay()
    {
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.Wait(1);
        Receive(Reward("Wood_1", Wood(7)));
        // While the night's result is open, the pop-up is held back.
        Assert.False(client.UI.HasBuyPopUp);

        client.LeaveNightResult();
        client.RunUntil(() => client.UI.HasBuyPopUp);
        client.Wait(0.5f);

        Assert.Equal(7, Shown<BuyPopUp>());
        Tap(Collect);
        // One tap has to empty the queue: the rewards of the night were shown with the result and
        // must not wait behind this one.
        Assert.Equal(0, client.UI.GetGroup(UIMatcher.RewardData).count);
    }

    [Fact]
    public void TheCasesOfANightLeadIntoTheDay()
    {
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.RunUntil(() => client.UI.HasStartDayInfo);
        client.Wait(1);

        Tap("HUD_Night.Night_Finished.Collect_All_Button.button");
        Tap("NightResultContinue.button");
        Tap("Open_Cases_Button");
        // The number of bags depends on the night's loot, so it taps until the menu is gone. The
        // limit of 20 makes a stuck menu fail instead of looping without end.
        for (var i = 0; client.UI.IsLoot_Case_Menu && i < 20; i++)
            Tap(Next);
        client.RunUntil(() => client.Core.IsDay);

        Assert.False(client.UI.IsNightResultMenu || client.UI.HasStartDayInfo);
    }

    /// <summary>
    /// The first path loses everything up to its inner Assets folder and gets forward slashes; the
    /// second has no such folder and stays as it is.
    /// </summary>
    [Theory]
    [InlineData(@"Assets\Templates\Assets\Rewards\Bag", "Rewards/Bag")]
    [InlineData("Templates/Rewards/Bag", "Templates/Rewards/Bag")]
    public void PathsOfTheDataBecomeOurOwn(string path, string expected) =>
        Assert.Equal(expected, BuyPopUp.FixAssetPath(path));

    [Fact]
    public void ASurvivorsBagTellsTheGainedExperienceAndAPlainRewardOffersNoFilm()
    {
        var level = new LevelConfig { level = 1, experience = 10.5f };
        Receive(
            Reward(
                "Night",
                new RewardBag
                {
                    amount = 3,
                    itemId = new()
                    {
                        group = RewardBagItemGroup.Survivor,
                        templateId = "json/survivors/Survivor_Juno",
                        survivorLevel = level,
                    },
                }
            )
        );

        var rewards = Showing.One<LootCaseSteps>().rewards;
        // The numbers fit halves rounded to the even side: 10.5 - 3 = 7.5 is shown as 8 before,
        // and 10.5 as 10 after. The amount on display is that 10, not the 3 in the bag.
        Assert.Equal(
            (8, 10, 10),
            (rewards.beforeExperienceViews.Value, rewards.afterExperienceViews.Value, rewards.rewardAmountViews.Value)
        );
        var actions = client.Actions.count;
        rewards.WatchAdForBonusReward();
        // Without an offer the call must create no action.
        Assert.Equal(actions, client.Actions.count);
    }

    [Theory]
    [InlineData("Night")]
    [InlineData("Wood_1")]
    public void ANewSurvivorIsWelcomedWhereTheRewardIsTaken(string reward)
    {
        const string juno = "json/survivors/Survivor_Juno";
        var survivor = new RewardBagItemId
        {
            group = RewardBagItemGroup.Survivor,
            templateId = juno,
            isNewSurvivor = true,
            survivorLevel = new() { levelsToClaimReward = [] },
            survivorStats = new(),
            defaultWeaponId = "99",
        };
        Receive(Reward(reward, new RewardBag { amount = 1, itemId = survivor }));
        // The welcome is requested as soon as the reward arrives, before anything was tapped.
        Assert.True(client.UI.IsNewSurvivorRewardUI);

        // Night opens a case and Wood_1 a pop-up. In a case the welcome appears as a menu of its
        // own once the bag is opened, and the case must still be there after it; in the pop-up one
        // tap finishes both.
        if (client.UI.IsLoot_Case_Menu)
        {
            Tap(Next);
            Assert.Equal(
                juno,
                Assert.Single(Showing.One<NewSurvivorMenu>().All<NewSurvivorUI>()).survivorTypeViews.Value
            );
            Tap("New_Survivor_UI.Click_To_Continue_Button.button");
            Assert.True(client.UI.IsLoot_Case_Menu);
            Tap(Next);
        }
        else
            Tap(Collect);

        Assert.False(client.UI.IsNewSurvivorRewardUI || client.UI.IsLoot_Case_Menu || client.UI.HasBuyPopUp);
    }

    /// <summary>
    /// The second after the tap lets menus open or close, so callers can check at once.
    /// </summary>
    void Tap(string button) => client.Play($"tap {button}\nwait 1s");

    /// <summary>
    /// Fails unless exactly one amount is on display, so it does not suit a pop-up that also lists
    /// a loss.
    /// </summary>
    static int Shown<TMenu>()
        where TMenu : UIMenu => Assert.Single(Showing.One<TMenu>().All<RewardPickView>()).Amount.Value;

    /// <summary>
    /// All rewards travel in one message, which keeps their order; separate calls would arrive a
    /// second apart.
    /// </summary>
    void Receive(params RewardData[] loots)
    {
        client.Contexts.EventMessage.CreateEntity().AddRewardEventMessage(new() { loots = loots });
        client.Wait(1);
    }

    static RewardData Reward(string name, params RewardBag[] bags) =>
        new()
        {
            id = $"json/rewards/Reward_{name}",
            rewardId = $"json/rewards/Reward_{name}",
            rewardBags = bags,
        };

    static RewardBag Wood(int amount) =>
        new()
        {
            itemId = new() { type = (int)ResourceType.Wood },
            amount = amount,
            quality = RarityType.Common,
        };

    /// <summary>
    /// Differs from Wood in quality as well as type, which keeps the two apart when a case puts its
    /// bags in order.
    /// </summary>
    static RewardBag Food(int amount) =>
        new()
        {
            itemId = new() { type = (int)ResourceType.Food },
            amount = amount,
            quality = RarityType.Trash,
        };
}
