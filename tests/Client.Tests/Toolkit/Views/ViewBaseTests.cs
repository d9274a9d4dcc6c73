/*
 * Exercises the behaviour that list, picker, dictionary, vector, animator and leaderboard views
 * build on. Some tests load markup and assign a value; others create entities in the UI or Meta
 * context and watch a view follow them. The nested Pages and Picker supply the order, matcher and
 * ids their base classes ask for, and leave the listener empty, so the tests report group changes
 * by hand. Changes to entities reach the leaderboard row only once the stage has run.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ViewBaseTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APagedListMakesItsChildrenInOrderAndAPageAtATime()
    {
        foreach (var index in new[] { 5, 2, 4, 0, 1, 3 })
            UI.CreateEntity().AddIndex(index);
        var item = Template.Parse(
            """<FixedCountScrollSnapElementView><Text bind="index.value"/></FixedCountScrollSnapElementView>"""
        );
        var list = new SceneObject().Add(new Pages { Item = item });
        list.Refresh();
        // Syncing ends some steps after Refresh, and its "ready" report must come before the first
        // page is fetched.
        stage.RunUntil(() => list.Reports.Count > 0);

        // Six entities in pages of 4 need three fetches: the first brings 4, the second 2, and the
        // third finds nothing left and reports the end.
        for (var page = 0; page < 3; page++)
        {
            list.FetchItems(4);
            stage.Run(2);
        }

        Assert.Equal(["ready", "4", "2", "end"], list.Reports);
        Assert.Equal("0|1|2|3|4|5", ViewStage.TextsOf(list));
    }

    [Fact]
    public void APickerGoesRoundAndStaysInsideAShrinkingGroup()
    {
        var entities = Array.ConvertAll([0, 1, 2], _ => Meta.CreateEntity());
        var picker = new SceneObject().Add(new Picker { Ids = [.. entities.Select(entity => entity.id)] });

        // The picker sorts by negated id, so the list is entities 2, 1, 0. Moving left from index
        // 0 wraps round to index 2, which holds entities[0].
        picker.MoveLeft();
        Assert.Equal((2, entities[0].id), (picker.SelectedIndexViews.Value, picker.SelectedValue));

        picker.ComponentAddedOrRemoved([entities[1].id]);
        // With one entity left, the old index 2 is out of range and must be pulled back; moving
        // right then wraps round to the same entity.
        picker.MoveRight();
        Assert.Equal((1, entities[1].id), (picker.TotalCountViews.Value, picker.SelectedValue));

        // What was chosen before the list had it is taken once it has.
        picker.SetValue(entities[2].id);
        picker.ComponentAddedOrRemoved([.. entities.Select(entity => entity.id)]);
        Assert.Equal(entities[2].id, picker.SelectedViews.Value);
    }

    /// <summary>
    /// With a duplicate key the first value, Ash, is kept and one error is logged. In the last row
    /// each X in the pattern is replaced by the raw text, giving "a and a".
    /// </summary>
    [Theory]
    [InlineData(
        """<StringViewDictionaryToStringView><dictionary><pairs><item key="a" value="Ash"/></pairs></dictionary></StringViewDictionaryToStringView>""",
        "Ash",
        0
    )]
    [InlineData(
        """<StringViewDictionaryToStringView><dictionary><pairs><item key="a" value="Ash"/><item key="a" value="Elm"/></pairs></dictionary></StringViewDictionaryToStringView>""",
        "Ash",
        1
    )]
    [InlineData(
        """<StringViewDictionaryToStringView><dictionary useFallbackObject="true" fallbackObject="Oak"/></StringViewDictionaryToStringView>""",
        "Oak",
        0
    )]
    [InlineData("""<StringSetFormatView key="X"/><StringFormatView _value="X and X"/>""", "a and a", 0)]
    public void ATextIsLookedUpOrPutIntoAnother(string views, string text, int errors)
    {
        stage.ExpectedErrors = errors;
        var label = stage.Load<StringViewPanelLabel>($"<Text><StringViewPanelLabel/>{views}</Text>");

        // The label is itself a StringView and stands first, so index 1 is the first view of the
        // row under test.
        label.SceneObject.Behaviours.OfType<StringView>().ElementAt(1).RawValue = "a";

        Assert.Equal(text, ViewStage.TextsOf(label));
    }

    [Fact]
    public void APromotionIsChosenByItsKeyAndAnUnknownOneShowsNothing()
    {
        var selector = stage.Load<StringView>(
            """
            <StringViewToPromotionViewConfigSelector>
              <dictionary><pairs><item key="starter" title="Welcome" promotionValue="3"/></pairs></dictionary>
              <PromotionViewConfigView/>
            </StringViewToPromotionViewConfigSelector>
            """
        );
        var view = selector.Get<PromotionViewConfigView>()!;

        selector.RawValue = "starter";
        Assert.Equal(("Welcome", 3), (view.Title.Value, view.PromotionValue.Value));
        // A key without an entry must clear the view, or the title of the previous promotion would
        // stay on show.
        selector.RawValue = "other";
        Assert.Null(view.Title.Value);
    }

    /// <summary>
    /// The items apply in order: (1, 5) times (2, 2) is (2, 10), Max with (3, 0) makes it (3, 10),
    /// and Min with (10, 4) ends at (3, 4). Max is the larger of the two here, unlike the int
    /// modification "Max 5", which caps.
    /// </summary>
    [Fact]
    public void AVectorIsModifiedPartByPart()
    {
        var view = stage.Load<Vector2View>(
            """
            <Vector2ViewTransformLocalPosition>
              <modifications><item type="Multiply" value="2,2"/><item type="Max" value="3,0"/><item type="Min" value="10,4"/></modifications>
            </Vector2ViewTransformLocalPosition>
            """
        );

        view.RawValue = new(1, 5);

        Assert.Equal(new(3, 4, 0), view.Transform.LocalPosition);
    }

    [Fact]
    public void KeptAnimatorValuesAreSetAtEachEnabling()
    {
        var animator = new SceneObject().Add<Animator>();
        var kept = animator.SceneObject.Add<SetAnimatorValuesOnceOnEnable>();
        Assert.False(kept.ClearInt(animator, "Speed"));
        kept.AddInt(animator, "Speed", 2);
        // The same name is kept apart by type, so clearing the float leaves the int 2 to be set at
        // the next enabling.
        kept.AddFloat(animator, "Speed", 0.5f);
        Assert.True(kept.ClearFloat(animator, "Speed"));

        kept.Enabled = false;
        kept.Enabled = true;

        Assert.Equal(2, animator.GetInt("Speed"));
    }

    [Fact]
    public void ALeaderboardRowShowsTheRankAskedForUntilItsPlayerIsThere()
    {
        var (entry, player) = (Meta.CreateEntity(), Meta.CreateEntity());
        player.IsVipPlayer = true;
        entry.AddRequestedLeaderboardEntry(default, 12);
        var row = stage.Load<PlayerLeaderboardEntryUI>(
            """<PlayerLeaderboardEntryUI layout="Row"><Text bind="rank"/><Text text="vip" bind="isVip"/></PlayerLeaderboardEntryUI>"""
        );
        row.Setup(entry.id);
        Assert.Equal("12", ViewStage.TextsOf(row));

        // The real entry, with rank 9 and a player, takes precedence over the requested rank 12,
        // which stays on the entity. That is why removing the entry brings 12 back and hides the
        // vip text.
        entry.AddLeaderboardEntry(default, player.id, 9);
        stage.Run();
        Assert.Equal("9|vip", ViewStage.TextsOf(row));

        entry.RemoveLeaderboardEntry();
        stage.Run();
        Assert.Equal("12", ViewStage.TextsOf(row));
    }

    [Fact]
    public void ALabelTakesOnANamedStyle()
    {
        var loader = stage.Load<TextStyleLoader>("""<Text><TextStyleLoader textStyleId="Number"/></Text>""");

        loader.Apply();

        Assert.Equal(22, loader.Get<Label>()!.FontSize);
    }

    sealed class Pages : UIEntityPagedGroupStateView<FixedCountScrollSnapElementView>
    {
        public Pages()
        {
            SyncComplete += () => Reports.Add("ready");
            // A null page means that nothing is left to fetch; other pages are noted by their
            // size.
            FetchComplete += page => Reports.Add(page is null ? "end" : $"{page.Count}");
        }

        public List<string> Reports { get; } = [];

        public void Refresh() => ComponentAddedOrRemoved(GetEntityIds());

        protected override void InitializeListener(IListenerHandle listener) { }

        protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.Index;

        /// <summary>
        /// Orders by index, since the entities are created in the mixed order 5, 2, 4, 0, 1, 3.
        /// </summary>
        protected override IComparer<UIEntity> GetComparer() =>
            Comparer<UIEntity>.Create((a, b) => a.Index.Value - b.Index.Value);
    }

    sealed class Picker : MetaSelectableEntityGroupView
    {
        public List<MetaEntityId> Ids { get; init; } = [];

        protected override Func<MetaEntityId, object> OrderByKeySelector => id => -id.value;

        /// <summary>
        /// The ids come from the test and not from the matcher, so entities without any component
        /// can be picked.
        /// </summary>
        protected override ICollection<MetaEntityId> GetEntityIds() => Ids;

        protected override void InitializeListener(IListenerHandle listener) { }

        protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.ClanChatMessage;
    }
}
