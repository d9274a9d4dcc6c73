/*
 * Stages the views that draw rewards, bags and loot drops in a started test client and checks what
 * they show against the client's game balance. A test stages a view, gives it a value or an
 * entity, runs frames where the view needs them, then reads the child views and their values. Some
 * expected numbers, such as 90 for Wood_1, come from the balance data and change with it.
 */
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class RewardViewTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void EachTypeOfRewardGetsItsOwnViewAndAPicture()
    {
        var view = client.Stage<RewardView>("""<RewardView rewardViewSettings="Templates/Rewards/Settings"/>""");
        (string Reward, Type View, string Picture)[] cases =
        [
            ("Wood_1", typeof(RewardBalanceDataIncomeView), "icon/wood"),
            ("Night_1", typeof(RewardBalanceDataNRewardLootPicksView), "figure/loot/CommonBag"),
            ("Survivor_Juno", typeof(RewardBalanceDataRewardBagsView), "portrait/"),
            ("SurvivorChest", typeof(RewardBalanceDataSurvivorChestView), "figure/loot/SurvivorChestMedium"),
        ];

        // One view takes all four rewards in turn, so Assert.Single below also shows that the view
        // of the previous reward no longer turns up.
        foreach (var (reward, type, picture) in cases)
        {
            view.RawValue = Id(reward);
            client.Run(10);

            var shown = Assert.Single(view.All<RewardBalanceDataBaseView>());
            Assert.Equal((type, Id(reward).value), (shown.GetType(), shown.TemplateId.Value));
            Assert.StartsWith(picture, shown.PictureViews.Value, StringComparison.OrdinalIgnoreCase);
        }
    }

    [Fact]
    public void EveryRewardAndBagOfTheGameHasAPicture()
    {
        var reward = client.Stage<RewardView>("""<RewardView rewardViewSettings="Templates/Rewards/Settings"/>""");
        var bag = client.Stage<RewardBagView>();

        // A daily offer shows one entry of such a list, never the list itself.
        var shown = IdsIn("rewards")
            .Where(id =>
                RewardView.Unpack(client.Balance.GetRewardData(id)).balanceValues.type != RewardType.IndexReward
            );
        // Assert.All goes through all ids and reports the failures together. The reward view gets
        // four frames to build its child before [0] is read; without a child the index itself
        // would throw.
        Assert.All(shown, id =>
        {
            reward.RawValue = id;
            client.Run(4);
            Assert.NotNull(Sprites.Find(reward.All<RewardBalanceDataBaseView>()[0].PictureViews.Value!));
        });
        Assert.All(IdsIn("rewardBags"), id =>
        {
            // No frames are run here: the bag view has to offer its picture as soon as the value
            // is set.
            bag.RawValue = id;
            Assert.NotNull(Sprites.Find(bag.PictureViews.Value!));
        });

        IEnumerable<TemplateId> IdsIn(string folder) =>
            from id in client.Balance.GetAllJSONIds()
            where id.StartsWith($"json/{folder}/", StringComparison.Ordinal)
            select new TemplateId(id);
    }

    [Fact]
    public void ARewardsOwnTemplateComesFirstAndATierThatIsNotUnpackedFollowsThePlayer()
    {
        var crate = Id("Crate_Survivor");
        // The parsed template gets a path, which the settings below can name as the mould for
        // exactly this crate.
        var mould = PooledTemplates.PathOf(Template.Parse("<RewardBalanceDataRewardTiersView/>", "Templates/Crate"));
        var view = client.Stage<RewardView>(
            $"""
            <RewardView>
              <RewardViewSettings rewardConfig.showAmount="true">
                <rewardExceptionMoulds><pairs><item key="{crate.value}" value="{mould}"/></pairs></rewardExceptionMoulds>
              </RewardViewSettings>
            </RewardView>
            """
        );

        view.RawValue = crate;
        client.Run(4);

        var (shown, first) = (
            view.All<RewardBalanceDataRewardTiersView>().Single(),
            client.Balance.GetReward(crate).rewardTiers[0]
        );
        // Index 0 and the first tier's id and costs are expected although the test sets no tier;
        // true comes from rewardConfig.showAmount in the settings above.
        Assert.Equal(
            (0, first.rewardTemplateId, first.costs, true),
            (shown.RewardTier.Value, shown.RewardTemplateId.Value, shown.Costs.Value, shown.ShowAmountViews.Value)
        );
    }

    [Fact]
    public void AContainerCountsWhatItHoldsTwiceAndStartsAnewEachTime()
    {
        var view = client.Stage<RewardBalanceDataRewardContainerView>();
        var container = new RewardBalanceValues
        {
            type = RewardType.RewardContainer,
            rewardContainerRewardTemplateIds = [Id("Wood_1"), Id("Gold"), Id("Wood_1")],
        };

        // The second round gives the same container in a new config. Counts carried over from the
        // first would make 4 of Wood_1 and 2 of Gold.
        for (var i = 0; i < 2; i++)
        {
            view.RawValue = new() { RewardBalanceData = new() { balanceValues = container } };
            client.Run(10);
        }

        var items = view.All<RewardContainerItemView>();
        // Wood_1 is listed twice, so it becomes one item with count 2 and a visible amount; Gold,
        // listed once, hides its count. Items keep the order of first appearance.
        Assert.Equal(
            [(Id("Wood_1"), 2, true), (Id("Gold"), 1, false)],
            items.Select(item => (item.Value, item.AmountViews.Value, item.ShowAmount.Value))
        );
        // The inner view keeps the amount of a single Wood_1 reward, 90; the count of 2 does not
        // double it to 180.
        Assert.Equal(90, items[0].GetInChildren<RewardBalanceDataIncomeView>()!.Amount.Value);
    }

    [Fact]
    public void AChestShowsACardForEachRarityAndRefusesOthers()
    {
        var view = client.Stage<RewardBalanceDataSurvivorChestView>();
        var bag = Id("Wood", "rewardBags/Bag");
        RewardBalanceValues chest = new() { type = RewardType.SurvivorChest, survivorChestRewardBagIds = [bag, bag] };

        view.RawValue = new() { RewardBalanceData = new() { balanceValues = chest } };
        client.Run(10);

        // The bag is in the chest twice, so a maxAmount of 3 would give 6 cards. All of them are
        // common and share one card view.
        var cards = 2 * client.Balance.GetRewardBag(bag).maxAmount;
        Assert.Equal((cards, cards), (view.AllCardCountViews.Value, view.CommonCountViews.Value));
        Assert.Equal(new(RarityType.Common, cards), Assert.Single(view.All<CardInfoView>()).RawValue);

        // The chest that the view was given is changed in place. Calling UpdateValue directly
        // makes the view read the new list, and the exception comes straight back to the test.
        chest.survivorChestRewardBagIds = [Id("pistol_2", "rewardBags/Bag")];
        Assert.EndsWith("rarity: Valuable", Assert.Throws<InvalidOperationException>(view.UpdateValue).Message);
    }

    [Fact]
    public void ATextFindsTheViewOfItsRewardAndTheSimpleViewCountsWhatItCan()
    {
        var text = client.Stage<RewardBalanceDataInitializeStringView>(
            """<RewardBalanceDataInitializeStringView rewardIncome="." rewardLootPicks="."><RewardBalanceDataSimpleView/></RewardBalanceDataInitializeStringView>"""
        );
        var simple = text.Get<RewardBalanceDataSimpleView>()!;

        // Setting the id on the outer view passes the reward to the simple view inside it at once,
        // with no frame run in between.
        text.RawValue = Id("Wood_1").value;
        Assert.Equal(90, simple.amount.Value);
        text.RawValue = Id("Night_1").value;
        Assert.Equal(1, simple.amount.Value);

        var bags = new RewardViewConfig { RewardBalanceData = client.Balance.GetRewardData(Id("Survivor_Juno")) };
        Assert.Throws<ArgumentOutOfRangeException>("type: RewardBags", () => simple.RawValue = bags);
    }

    [Fact]
    public void GemsAloneAreShownAsPicksWithoutAnAmount()
    {
        var view = client.Stage<RewardBalanceDataGemOnlyView>("""<Use file="Templates/Rewards/GemOnly"/>""");

        view.RawValue = new()
        {
            RewardBalanceData = new() { balanceValues = RewardBalanceValues.FromLootId("gems", RewardType.GemOnly) },
        };

        Assert.Equal(("gems", 0, 1), (view.RewardLootTemplateId.Value.value, view.Amount.Value, view.PickCount.Value));
    }

    [Fact]
    public void ABagLoadsTheTemplateOfItsItem()
    {
        var view = client.Stage<RewardBagView>(
            """
            <RewardBagView getItemMould="true" itemMouldView=".">
              <resourceDictionary><pairs><item key="Wood" value="Templates/Menu/CardInfoView"/></pairs></resourceDictionary>
              <AsyncSceneObjectViewInstantiate/>
            </RewardBagView>
            """
        );

        view.RawValue = Id("Wood", "rewardBags/Bag");
        // The template is loaded asynchronously, so its instance is awaited; Clear below has to
        // remove it without another frame.
        client.RunUntil(() => view.ItemMouldView!.Instance is not null);
        Assert.Equal(RewardBagItemGroup.Resource, view.ItemIdGroupViews.Value);

        view.Clear();
        Assert.Null(view.ItemMouldView!.Instance);
    }

    [Fact]
    public void LootThatIsLeftToChanceShowsWhatItMayBeUntilTheServerHasRolledIt()
    {
        var reward = client.Balance.GetRewardData(Id("Night_1"));
        var view = client.Stage<LootDropView>();
        var drop = client.Core.CreateEntity();
        // The entity has its reward and its flag before Setup binds the view to its id. With
        // nothing rolled yet, the view goes through four pictures.
        drop.AddReward(reward);
        drop.IsBeingCollected = true;
        view.Setup(drop.id);
        client.Run();
        Assert.Equal(4, PicturesOverASecond().Count);

        RewardBag ammo = new() { itemId = new() { type = (int)ResourceType.Ammo } };
        client.UI.ReplaceStartDayInfo(new() { rewardLoots = [new(reward.id, ammo, false)] });
        // The roll arrives during a collection, so the flag goes off and on again, with a run
        // after each change to let the view notice both. From then on only the rolled item's
        // picture may appear.
        drop.IsBeingCollected = false;
        client.Run();
        drop.IsBeingCollected = true;
        client.Run();
        Assert.Equal([RewardItems.PictureOf(ammo.itemId)], PicturesOverASecond());

        // The picture is read before each of 30 frames runs. The set keeps each one once, so its
        // size is the number of different pictures.
        HashSet<string?> PicturesOverASecond()
        {
            HashSet<string?> seen = [];
            for (var frame = 0; frame < 30; frame++, client.Run())
                seen.Add(view.contentViews.Value);
            return seen;
        }
    }

    /// <summary>
    /// Id("Wood_1") gives json/rewards/Reward_Wood_1, and Id("Wood", "rewardBags/Bag") gives
    /// json/rewardBags/Bag_Wood.
    /// </summary>
    static TemplateId Id(string name, string kind = "rewards/Reward") => new($"json/{kind}_{name}");
}
