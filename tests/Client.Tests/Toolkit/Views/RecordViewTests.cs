/*
 * Sets raw values on views and checks what their fan-outs, items and pictures show afterwards,
 * with emphasis on what stays and what goes when a value is replaced, cleared or disabled.
 * Fan-outs are mostly read right after the assignment, while items and pictures load over several
 * frames and are awaited with RunUntil. Some tests also change what a view watches, such as the
 * player's stock, the current bracket or the season. The last two drive generated component views,
 * one by direct calls and one through a listener.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The views that spread a price, an income, a record or a component over fan-outs.</summary>
public sealed class RecordViewTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APriceStaysAffordableAsLongAsTheGoldLasts()
    {
        var view = stage.Load<AffordableCostsView>("<AffordableCostsView/>");
        view.RawValue = default;
        Assert.False(view.isAffordableViews.Value); // nobody to pay

        ViewStage.Own(Income.Gold(100));
        stage.Run();
        view.RawValue = Costs.Gold(100);
        // Having exactly the price is enough.
        Assert.True(view.isAffordableViews.Value);

        // Replaces the stock and does not add to it, since 199 would still pay for 100. The price
        // is not set again, so the view must notice the change itself.
        ViewStage.Own(Income.Gold(99));
        stage.Run();
        Assert.False(view.isAffordableViews.Value);
    }

    [Fact]
    public void APriceIsNothingOrInGoldAlone()
    {
        var (empty, gold) = (Showing.New<CostsEmptyView>(), Showing.New<CostsGoldView>());
        // One price of gold alone, one of nothing and one mixed, which must be neither empty nor
        // gold only.
        Costs[] prices = [Costs.Gold(1), Costs.Empty, Costs.Gold(1) + Costs.Wood(1)];

        Assert.Equal(
            [(false, true), (true, false), (false, false)],
            prices.Select(price =>
            {
                // Select is lazy, so each price is set on both views and read back before the next
                // one replaces it.
                empty.RawValue = gold.RawValue = price;
                return (empty.IsEmpty.Value, gold.IsOnlyGoldCostsView.Value);
            })
        );
    }

    [Fact]
    public void OnePartOfAPriceIsChosenAndShowsAgainAfterClearing()
    {
        ViewStage.Own(Income.Wood(30));
        var view = stage.Load<SingleCostsView>(
            """<SingleCostsView costType="ResourceWood"><CostInfoView/></SingleCostsView>"""
        );
        var item = view.CostInfoView;
        (string?, int, bool) Shown() =>
            (item.CostNameViews.Value, item.CostAmountViews.Value, item.AffordableViews.Value);

        view.RawValue = Costs.Wood(30);
        view.Clear();
        // Clearing leaves the item with a default cost, which reads as Gold, 0 and affordable, not
        // as a blank.
        Assert.Equal(("Gold", 0, true), Shown());
        // The same price as before the clearing must be shown again and not be skipped as
        // unchanged.
        view.RawValue = Costs.Wood(30);
        Assert.Equal(("Wood", 30, true), Shown());

        // A currency number without a name is shown as its digits.
        item.RawValue = new() { identifier = new(CurrencyAndResourceGroupType.Currency, 7), amount = 1 };
        Assert.Equal(("7", 1, true), Shown());
    }

    [Fact]
    public void AnIncomeHasItemsWhileItIsEnabledOrShowsItsChiefGood()
    {
        var all = stage.Load<DynamicIncomeView>("""<DynamicIncomeView layout="Row"/>""");
        var one = stage.Load<SingleIncomeView>("<SingleIncomeView><IncomeInfoView/></SingleIncomeView>");
        int[] Amounts() => [.. all.All<IncomeInfoView>().Select(item => item.RawValue.amount)];

        // Wood comes first in the sum, yet the items are expected with gold first, and gold is
        // also the one good the single view picks.
        all.RawValue = one.RawValue = Income.Wood(10) + Income.Gold(50);
        one.Configure(one.RawValue);
        // The items load over some frames, so the test waits for both, in their order, before it
        // reads on.
        stage.RunUntil(() => Amounts() is [50, 10]);
        Assert.Equal(
            ("Gold", 50),
            (one.IncomeInfoView.IncomeNameViews.Value, one.IncomeInfoView.IncomeAmountViews.Value)
        );

        all.Enabled = false;
        Assert.Empty(Amounts());
        // The value is not set again: the items must come back from the one the view has kept.
        all.Enabled = true;
        stage.RunUntil(() => Amounts() is [50, 10]);

        // Cleared while enabled. Switching off and on must then find no old value to build items
        // from.
        all.Clear();
        all.Enabled = false;
        all.Enabled = true;
        Assert.Empty(Amounts());
    }

    [Fact]
    public void TheItemsOfAPriceAreMadeAnewAndThoseStillLoadingAreNeverSeen()
    {
        var price = stage.Load<DynamicCostsView>("""<DynamicCostsView layout="Row"/>""");

        price.RawValue = Costs.Wood(1);
        // Set before the item for the first price has loaded, so that item must be dropped and
        // only one may appear.
        price.RawValue = Costs.Wood(2);
        stage.RunUntil(() => price.All<CostInfoView>().Count > 0);
        var first = Assert.Single(price.All<CostInfoView>());
        // Even an equal price replaces the item. No frame runs before the check, so the new one
        // must be there at once.
        price.RawValue = Costs.Wood(2);

        Assert.NotSame(first, Assert.Single(price.All<CostInfoView>()));
        Assert.Equal("2", ViewStage.TextsOf(price));
    }

    [Fact]
    public void ABenefitLeavesThePicturesOfTheOtherKindUntilThePromotionIsCleared()
    {
        // Picture and mould share the object Main, so what one kind of benefit leaves behind is
        // visible beside the other.
        var view = stage.Load<PromotionViewConfigView>(
            """<PromotionViewConfigView mainImage="Main" mainMould="Main"><Image name="Main"><AsyncSpriteView/><AsyncSceneObjectViewInstantiate/></Image></PromotionViewConfigView>"""
        );
        var image = view.MainImage!.Get<Image>()!;

        view.RawValue = new()
        {
            PromotionBenefits =
            [
                new() { BenefitImage = AssetPath.FromPath("icon/gem") },
                new() { BenefitCountText = "x3" },
            ],
        };
        // The count leaves out the first benefit, which fills the main picture: two benefits give
        // 1, and the text is that of the second.
        Assert.Equal((1, "x3"), (view.BenefitsCount.Value, view.BenefitOneCountText.Value));
        view.RawValue = new()
        {
            PromotionBenefits =
            [
                new() { UseMould = true, BenefitMould = AssetPath.FromPath("Templates/Menu/CardInfoView") },
            ],
        };
        // Waits for the mould while the earlier sprite must still be there, as the new benefit
        // brings no picture of its own.
        stage.RunUntil(() => view.MainMould!.Instance is not null && image.Sprite is not null);
        // Unlike the picture, the count and text of the second benefit are reset by the new value.
        Assert.Equal((0, ""), (view.BenefitsCount.Value, view.BenefitOneCountText.Value));

        view.Clear();
        Assert.Equal((null, null, 0), (image.Sprite, view.MainMould!.Instance, view.BenefitsCount.Value));
    }

    [Fact]
    public void ARequirementStaysUntilItIsCleared()
    {
        var view = stage.Load<RequirementView>("<RequirementView/>");

        view.RawValue = new() { requirement = RequirementTypes.Premium, premiumCosts = CurrencyConfig.Gem(50) };
        // Null is ignored and does not clear, so the values of the line before must still be
        // shown.
        view.RawValue = null;
        Assert.Equal(("Premium", Costs.Gem(50)), (view.requirementType.Value, view.premiumCosts.Value));

        view.Clear();
        Assert.Equal((null, default), (view.requirementType.Value, view.premiumCosts.Value));
    }

    [Fact]
    public void AQuestWithoutAnObjectiveLeavesTheLastOne()
    {
        var view = stage.Load<QuestBalanceValuesView>("<QuestBalanceValuesView/>");

        view.RawValue = new() { objectiveUIString = "Build" };
        // Without an objective only the flag turns false. The old text stays, so hasObjectiveViews
        // has to be asked before the text is used.
        view.RawValue = new() { rewardXp = 5 };
        Assert.Equal(
            (false, "Build", 5),
            (view.hasObjectiveViews.Value, view.objectiveIdViews.Value, view.xpViews.Value)
        );

        view.Clear();
        Assert.Equal(0, view.xpViews.Value);
    }

    [Fact]
    public void ABracketIsMarkedWhileItIsThePlayers()
    {
        var view = stage.Load<RatingBracketInfoView>("<RatingBracketInfoView/>");
        var bracket = ViewContexts.Meta.CreateEntity();
        bracket.AddRatingBracket(new("json/brackets/Bronze"), 0);
        // The current bracket is stored as an entity id, while the view knows only a template. The
        // two meet through the RatingBracket component of that entity.
        ViewContexts.Meta.ReplaceCurrentRatingBracket(bracket.id);

        view.RawValue = new() { templateId = new("json/brackets/Bronze") };
        stage.Run(2);
        Assert.True(view.isCurrentRatingBracketViews.Value);

        // The current bracket still points to this entity, but without its component no template
        // matches, so the mark must go.
        bracket.RemoveRatingBracket();
        stage.Run();
        Assert.False(view.isCurrentRatingBracketViews.Value);
    }

    [Fact]
    public void ABuildingTakesTheSeasonsPicture()
    {
        var view = stage.Load<BuildingViewConfigUIView>(
            """<BuildingViewConfigSpriteView topSpriteView="Top"><Image name="Top"><AsyncSpriteView/></Image></BuildingViewConfigSpriteView>"""
        );
        var image = view.TopSpriteView!.Get<Image>()!;
        SpriteDictionary bySeason = new();
        bySeason.Add("winter", AssetPath.FromPath("icon/gem"));

        // No season has been reported yet, so the ordinary picture is awaited first although one
        // for winter is present.
        view.RawValue = new() { TopSprite = AssetPath.FromPath("icon/wood"), SeasonTopSpriteDictionary = bySeason };
        stage.RunUntil(() => image.Sprite?.Name == "icon/wood");
        // The raw value is not set again; the view must choose anew from the value it holds.
        view.SeasonChanged(new("winter"));
        stage.RunUntil(() => image.Sprite?.Name == "icon/gem");

        view.Clear();
        Assert.Null(image.Sprite);
    }

    [Fact]
    public void AChatMessageKeepsItsWholeTimeAndFindsItsClanAgain()
    {
        ClanChatMessageComponentViewClass view = new();
        // The long 5 makes the sum 2,147,483,652. Cut to an int it would turn negative, so a lost
        // upper half is noticed.
        const long late = int.MaxValue + 5L;

        view.ClanChatMessageChanged(new("clan"), default, new(), late);
        // Fetched between the two calls, so that equal ids below show that the second call reuses
        // this entity.
        var clan = ViewContexts.Meta.TryGetEntityWithClanId(new("clan"))!;
        view.ClanChatMessageChanged(new("clan"), default, new(), late);

        Assert.Equal((late, clan.id, true), (view.Timestamp.Value, view.ClanId.Value, clan.IsCommunityData));
        // The empty content has no notification, so its parts must read as null or default.
        Assert.Equal((null, default), (view.ContentNotificationType.Value, view.ContentNotificationPlayerId.Value));
    }

    [Fact]
    public void AComponentsViewsFollowItsEntity()
    {
        DayPlayerComponentViewClass view = new();
        var day = ViewContexts.Meta.CreateEntity();
        IListenerHandle? handle = null;
        // Take puts the handle it provides into the variable, which therefore starts as null.
        view.SetupListener(day.id, ListenerHandles.Take(ref handle));

        // The day's own id serves as the player's, since the view only passes it on.
        day.AddDayPlayer(day.id);
        stage.Run();
        Assert.Equal((day.id, true), (view.PlayerEntityId.Value, view.Exists.Value));

        day.RemoveDayPlayer();
        stage.Run();
        Assert.Equal((default, false), (view.PlayerEntityId.Value, view.Exists.Value));
    }
}
