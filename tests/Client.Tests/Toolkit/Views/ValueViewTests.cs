/*
 * Checks, from markup to shown text, how value views turn a raw number, string or object into what
 * is displayed. A test loads markup through its ViewStage, assigns RawValue and compares the
 * texts, joined by a bar, or the state of single views. Gliding counters, price items and pooled
 * objects need the stage to run before their results are there. xUnit creates a new instance for
 * each case, so cases do not share a stage.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ValueViewTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Modifications run from left to right: 7 is capped to 5, then becomes 6; the other order
    /// would give 5. Dividing by 0 gives 0, and int.MinValue divided by -1 stays as it is, where
    /// plain C# would throw. 90061 seconds are 86400 + 3600 + 60 + 1, so folding the day into the
    /// hours gives 25h. A game day lasts 14400 seconds, so 20000 leaves 5600, which is 1h 33m 20s.
    /// </summary>
    [Theory]
    [InlineData("""<IntViewNumber modifications="Max 5, Add 1"/>""", 7, "6")]
    [InlineData("""<IntViewNumber modifications="Divide 0"/>""", 7, "0")]
    [InlineData("""<IntViewNumber modifications="Divide -1"/>""", int.MinValue, "-2,147,483,648")]
    [InlineData("""<IntViewNumber modifications="Modulo 3"/>""", -7, "-1")]
    [InlineData("<IntViewNumber/>", 0, "0")] // the value it starts with is no change, and shows all the same
    [InlineData("<IntViewPanelLabel/>", -5, "-05%")]
    [InlineData("<IntSignToStringView/><StringViewPanelLabel/>", -5, "<style=\"Negative\">-5</style>")]
    [InlineData("""<IntViewEnumString enumTypeName="ResourceType"/><StringViewPanelLabel/>""", 2, "Ammo")]
    [InlineData("<IntToRealTimeTextView/>", 90061, "1d 1h 01m 01s")]
    [InlineData("""<IntToRealTimeTextView days="HideAndAddToSmallerUnit"/>""", 90061, "25h 01m 01s")]
    [InlineData("""<IntToRealTimeTextView hours="HideIfZero" minutes="HideIfZero"/>""", 86405, "1d 0h 00m 05s")]
    [InlineData("""<IntToRealTimeTextView hours="3" minutes="3"/>""", 86405, "1d 05s")]
    [InlineData("""<IntToRealTimeTextView days="HideIfZero" seconds="HideOnShowLargerUnit"/>""", 3725, "1h 02m")]
    [InlineData("<IntToGameTimeView/><GameTimeViewText/>", 20000, "1d 1h 33m 20s")]
    [InlineData("<IntToGameTimeView/><GameTimeViewShortText/>", 14405, "1d 05s")]
    [InlineData("<IntToGameTimeView/><GameTimeViewSingleUnitText/>", 5400, "2h")]
    [InlineData("<IntViewSecondsToTimeString/><StringViewPanelLabel/>", 100000, "27:46:40")]
    [InlineData("""<IntViewSecondsToTimeString dontShowZeroValues="true"/><StringViewPanelLabel/>""", 330, ":05:30")]
    [InlineData(
        """<IntToFloatView/><FloatViewDecimalSecondsPanelLabel modifications="Divide 100"/>""",
        956,
        "\u200B9.5s"
    )]
    [InlineData("""<IntToFloatView/><FloatViewDecimalSecondsPanelLabel appendS="false"/>""", 142, "42.0\u200B")]
    [InlineData(
        """<IntToFloatView/><FloatViewToThreeDigitIntPanelLabel modifications="Divide 2"/>""",
        5,
        "\u200B\u200B2"
    )]
    [InlineData("<IntToFloatView/><FloatViewToThreeDigitIntPanelLabel/>", 105, "105")]
    [InlineData("""<IntToFloatView/><FloatViewText modifications="Divide 2"/>""", 15, "08%")]
    [InlineData("<IntToFloatView/><FloatViewSecondsToTimeString/><StringViewPanelLabel/>", 90061, "01:01:01")]
    [InlineData(
        """<IntToFloatView/><FloatToStringView modifications="Divide 2, Round"/><StringViewPanelLabel/>""",
        5,
        "2"
    )]
    [InlineData("""<IntToStringView labelFormat="000"/><StringViewPanelLabel/>""", 7, "007")]
    [InlineData("""<SecondsToRealTimeTextView seconds="ShowForZeroSeconds"/>""", 0, "00s")]
    [InlineData("""<IntToGameTimeView/><GameTimeViewText days="Hide" showSecondsSettings="1"/>""", 3725, "1h 02m")]
    public void ShowsANumber(string views, int value, string text)
    {
        var view = stage.Load<IntView>($"<Text>{views}</Text>");

        view.RawValue = value;

        // Decimal labels cut instead of rounding, 9.56 to 9.5, and drop hundreds, 142 to 42.0. A
        // zero-width space stands in for an absent digit or s. FloatViewText rounds 7.5 up to 08%,
        // while Round takes 2.5 to the even 2. The int time string lets hours pass 24, but the
        // float one drops whole days.
        Assert.Equal(text, ViewStage.TextsOf(view));
    }

    /// <summary>
    /// Cuts longer than the text leave it empty instead of failing. RemoveEndAfterChar cuts at the
    /// last underscore, but one at index 0 leaves the text whole. An empty text is not formatted,
    /// so no bare prefix appears. The format comes before the lookup: Wood becomes the key
    /// Word_Wood, which is translated to Timber.
    /// </summary>
    [Theory]
    [InlineData("""modifications="RemoveStart 5, FromEnd 2" """, "abc", "")]
    [InlineData("""modifications="RemoveEndAfterChar _" """, "a_b_c", "a_b")]
    [InlineData("""modifications="RemoveEndAfterChar _" """, "_abc", "_abc")]
    [InlineData("""modifications="TemplateIdGroup" format="no {0}" """, "json/misc/Misc", "misc")]
    [InlineData("""modifications="TemplateIdItemWithoutLevel" """, "json_a/weapons/pistol_3", "pistol")]
    [InlineData("""format="Lv. {0}" """, "", "")]
    [InlineData("""format="Word_{0}" localized="true" """, "Wood", "Timber")]
    public void CutsFormatsAndTranslatesAText(string settings, string raw, string text)
    {
        Localization.AddSource("en", [new("Word_Wood", "Timber")]);
        var view = stage.Load<StringView>($"<Text><StringViewPanelLabel {settings}/></Text>");

        view.RawValue = raw;

        Assert.Equal(text, view.Value);
    }

    [Fact]
    public void AnObjectIsBoundWithoutNamingAViewAndFollowsTheLanguage()
    {
        Localization.AddSource("en", [new("Test_Level", "Level {0}")]);
        Localization.AddSource("de", [new("Test_Level", "Stufe {0}")]);
        var view = stage.Load<RequirementView>(
            """
            <RequirementView layout="Row" trophies="Cups">
              <Text text="Test_Level" bind="playerLevel"/>
              <Panel name="Cups" style="badge" text=""/>
              <Text text="late"><IntToBoolView conditionType="GreaterThan" otherValue="5" bind="storyNight"/><BoolViewSceneObjectActive/></Text>
              <Button style="price" price="" bind="premiumCosts"/>
            </RequirementView>
            """
        );
        // Before an object is bound, the numbers show as 0 and the price is empty. The text "late"
        // is absent altogether, because its element is inactive until storyNight exceeds 5.
        Assert.Equal("Level 0|0|", ViewStage.TextsOf(view));

        view.RawValue = new()
        {
            playerLevel = 3,
            trophies = 40,
            storyNight = 6,
            premiumCosts = CurrencyConfig.Gem(5),
        };
        // Changed after binding, so the level text has to be rebuilt from the 3 it was given, with
        // the German pattern.
        Localization.Current = "de";

        Assert.Equal("Stufe 3|40|late|<sprite=icon/gem> 5", ViewStage.TextsOf(view));
    }

    [Fact]
    public void ANamelessPlayerIsCalledUnknownInEachLanguageButNotBeforeHisNameHasCome()
    {
        Localization.AddSource("en", [new("text_name_unknown", "Nobody")]);
        Localization.AddSource("de", [new("text_name_unknown", "Niemand")]);
        var name = stage.Load<StringViewPlayerDisplayName>(
            "<Text><StringViewPlayerDisplayName/><StringViewPanelLabel/></Text>"
        );
        // A name not yet assigned differs from an empty one: the placeholder must wait for the
        // assignment below.
        Assert.Equal("", ViewStage.TextsOf(name));

        name.RawValue = "";
        Assert.Equal("Nobody", ViewStage.TextsOf(name));
        Localization.Current = "de";
        Assert.Equal("Niemand", ViewStage.TextsOf(name));
    }

    [Fact]
    public void CountersAndBarsJumpToTheirFirstValueAndGlideToLaterOnes()
    {
        var counter = stage.Load<IntViewCounter>(
            """<Panel style="counter" text="" value="1"><IntViewCounter/><FloatViewBar/></Panel>"""
        );
        var bar = counter.Get<FloatViewBar>()!;
        stage.Run(2);
        (counter.RawValue, bar.RawValue) = (100, 0);
        // Read before the stage runs again, so the first values must be there at once and not
        // after a glide.
        Assert.Equal(("100", 0), (counter.Text.Text, bar.Fill.FillAmount));
        stage.Run();

        (counter.RawValue, bar.RawValue) = (200, 1);
        stage.Run(3);
        Assert.InRange(int.Parse(counter.Text.Text, null), 101, 199);
        Assert.InRange(bar.Fill.FillAmount, 0.01f, 0.99f);
        stage.Run(30);
        Assert.Equal(("200", 1), (counter.Text.Text, bar.Fill.FillAmount));

        // A pooled view is cleared like this when it gets another entity.
        counter.Clear();
        // Clear makes the next value a first one again, so 7 shows without a run instead of
        // gliding down from 200.
        counter.RawValue = 7;
        Assert.Equal("7", counter.Text.Text);
    }

    [Fact]
    public void AFanOutReportsAViewThatIsGoneAndServesTheOthers()
    {
        var combined = stage.Load<BoolCombinedViews>(
            """<BoolCombinedViews operation="Or" resultViews="A, B"><Text name="A" text="a"/><Text name="B" text="b" active="false"/></BoolCombinedViews>"""
        );
        // Destroyed at once, so A is already gone when the fan-out reaches it. That costs one
        // logged error, and B is still switched on.
        EngineObject.DestroyNow(combined.Transform.Find("A")!.SceneObject);

        combined.FirstArgumentChanged(true);

        Assert.Equal("b", ViewStage.TextsOf(combined));
        stage.ExpectedErrors = 1;
    }

    [Fact]
    public void APriceHasAnItemForEachGoodAndMarksWhatIsMissing()
    {
        ViewStage.Own(Income.Gold(200) + Income.Wood(39));
        var price = stage.Load<DynamicCostsView>("""<DynamicCostsView layout="Row" showOnZeroTypes="CurrencyGem"/>""");

        price.RawValue = Costs.Wood(40) + Costs.Gold(120);
        // Items may take some steps to appear. They stand as gold, gem, wood although wood was
        // added first, and gem shows its 0 because of showOnZeroTypes.
        stage.RunUntil(() => ViewStage.TextsOf(price) == "120|0|40");
        var wood = price.All<CostInfoView>()[2];
        Assert.Equal(("icon/wood", false), (wood.GetInChildren<Image>()!.Sprite?.Name, wood.AffordableViews.Value));

        // The price is not assigned again: the change from 39 wood to enough for the 40 asked must
        // update the mark by itself.
        ViewStage.Own(Income.Wood(40));
        stage.Run();
        Assert.True(wood.AffordableViews.Value);

        price.RawValue = Costs.Gem(3);
        Assert.Equal("3", ViewStage.TextsOf(price));
    }

    [Fact]
    public void AnObjectThatIsNoLongerWantedWhenItArrivesGoesBack()
    {
        var spawner = stage.Load<BoolViewSpawnPoolableObject>(
            """<BoolViewSpawnPoolableObject layout="Row" objectId="Templates/Menu/IncomeInfoView" spawnType="TransformChild" despawnType="DespawnOnFalse"/>"""
        );

        // Both assignments happen before the stage runs, so the object is unwanted before it can
        // arrive; ten steps give it time to come and go back.
        spawner.RawValue = true;
        spawner.RawValue = false;
        stage.Run(10);
        Assert.Equal(0, spawner.Transform.ChildCount);

        spawner.RawValue = true;
        spawner.RawValue = false;
        spawner.RawValue = true;
        stage.RunUntil(() => spawner.GetInChildren<IncomeInfoView>() is not null);
        // Extra steps give a second object time to turn up, in case both requests had produced
        // one.
        stage.Run(3);
        Assert.Equal(1, spawner.Transform.ChildCount);

        spawner.RawValue = false;
        stage.Run(2);
        Assert.Equal(0, spawner.Transform.ChildCount);
    }

    [Fact]
    public void ATableChecksItsKeysAndFallsBack()
    {
        var table = SceneFile.ParseAsset<IntDictionary>(
            """
            <IntDictionary name="Worth" useFallbackObject="true" fallbackObject="-1">
              <constrainer type="Enum" enumType="CurrencyType"/>
              <pairs><item key="Gold" value="1"/><item key="Pearl" value="9"/></pairs>
            </IntDictionary>
            """
        )!;

        // Keys are case-sensitive: "gold" is not found, so GetObject falls back to -1, while
        // HasKey still tells that the key is absent.
        Assert.Equal((1, -1, false), (table.GetObject("Gold"), table.GetObject("gold"), table.HasKey("gold")));
        // A single error lists both mismatches with the enum: Gem has no pair, and Pearl is no
        // member.
        Assert.Equal(
            "There are errors in the Dictionary: Worth \nMissingKeys:\nGem\n\nWrong Keys:\nPearl\n",
            Assert.Single(stage.Host.Log.Errors).Message
        );
        stage.ExpectedErrors = 1;
    }
}
