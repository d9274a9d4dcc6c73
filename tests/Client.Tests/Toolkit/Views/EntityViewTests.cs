/*
 * Tests how views follow entities: one view bound to one id, groups that keep a child per entity,
 * and scrolling lists that build children only for the part in view. Tests create entities in the
 * shared contexts, run the stage so that listeners and layout catch up, and compare texts,
 * positions or bound values. The small classes at the end make the abstract bases concrete. Some
 * of them register no listener, so their test has to report changes by hand, while TabList
 * registers itself and is told of them.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class EntityViewTests : IDisposable
{
    /// <summary>
    /// Markup of one tab, whose text shows the category of its entity, so that TextsOf tells which
    /// entities have a child and in what order.
    /// </summary>
    const string Tab = """<ShopMenuCategoryItemUI layout="Row"><Text bind="categoryViews"/></ShopMenuCategoryItemUI>""";

    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void OfTheIdsThatComeDuringASetUpTheLastCountsAndAFailureBlocksNothing()
    {
        var view = new SceneObject().Add<NotingView>();
        // Runs inside the set up of id 1, so both inner calls come while the outer one is
        // unfinished.
        view.During = () =>
        {
            // Replaced first, so that the next id to be set up throws instead of starting this
            // round again.
            view.During = () => throw new InvalidOperationException();
            view.Setup(new(2));
            view.Setup(new(3));
        };

        // Ids 2 and 3 wait for 1 to finish, 3 displaces 2, and the failure while setting up 3
        // comes out of this outer call.
        Assert.Throws<InvalidOperationException>(() => view.Setup(new(1)));
        view.During = null;
        // Works only if the failure left no mark of a set up still in progress; otherwise 4 would
        // wait for ever.
        view.Setup(new(4));
        view.Enabled = false;

        // A clean-up precedes each set up, even the first, and one more comes from disabling. The
        // 2 is missing because it was displaced.
        Assert.Equal("clean 1 clean 3 clean 4 clean", string.Join(' ', view.Notes));
    }

    [Fact]
    public void AGroupKeepsOneSortedChildForEachEntity()
    {
        // Created before Sale but expected after it, so the order shown cannot be the order of
        // creation.
        var shields = AddTab(ShopMenuCategoryItemType.Shields);
        AddTab(ShopMenuCategoryItemType.Sale);
        // The text "none" is active only while the group is empty, because its binding is
        // inverted.
        var tabs = stage.Load<ShopMenuCategoriesUI>(
            $"""
            <ShopMenuCategoriesUI layout="Row">
              <item>{Tab}</item>
              <Text text="none"><BoolViewSceneObjectActive invert="true" bind="containsElements"/></Text>
            </ShopMenuCategoriesUI>
            """
        );
        Assert.Equal("Sale|Shields", ViewStage.TextsOf(tabs));

        // One entity goes and another comes before the next frame, so the group has to handle both
        // changes together.
        shields.Destroy();
        AddTab(ShopMenuCategoryItemType.Buildings);
        stage.Run(2);
        Assert.Equal(("Buildings|Sale", true), (ViewStage.TextsOf(tabs), tabs.IsInitializedViews.Value));

        tabs.Enabled = false;
        // No frame is run here: disabling must remove the children at once.
        Assert.Equal("none", ViewStage.TextsOf(tabs));
        tabs.Enabled = true;
        stage.Run(2);
        Assert.Equal("Buildings|Sale", ViewStage.TextsOf(tabs));
    }

    [Fact]
    public void TheChildrenOfAnyEntityViewsAreBoundAgainAfterTheirObjectWasInactive()
    {
        var tabs = new SceneObject().Add(new AnyTabs { Item = Template.Parse(Tab) });
        var sale = AddTab(ShopMenuCategoryItemType.Sale);
        tabs.ComponentChanged(sale.id);
        // Reporting the same entity again must not make a second child, or the text below would
        // read Sale twice.
        tabs.ComponentChanged(sale.id);

        tabs.SceneObject.SetActive(false);
        tabs.SceneObject.SetActive(true);
        // Read without running a frame, so the child must be bound again while its parent is being
        // activated.
        Assert.Equal("Sale", ViewStage.TextsOf(tabs));

        tabs.ComponentRemoved(sale.id);
        stage.Run(2);
        Assert.Equal(0, tabs.Transform.ChildCount);
    }

    [Fact]
    public void TheViewOfAComponentFlattensItsRecordsAndFindsTheEntitiesOfItsIds()
    {
        var message = Meta.CreateEntity();
        var row = stage.Load<ClanChatMessageItemUI>(
            """<ClanChatMessageItemUI><Text style="player" bind="clanChatMessage.ContentMessage"/></ClanChatMessageItemUI>"""
        );
        // The id is set before the component exists, so the text can only arrive through the
        // listener.
        row.Setup(message.id);

        // The timestamp is above the largest int, 2,147,483,647, and would not survive being cut
        // to 32 bits.
        message.AddClanChatMessage(new("clan"), new("ana"), new() { message = "Hello" }, 5_000_000_000);
        stage.Run();

        var shown = row.clanChatMessage;
        Assert.Equal(("Hello", 5_000_000_000), (ViewStage.TextsOf(row), shown.Timestamp.Value));
        // The view holds an entity id where the component holds a clan id, so it is looked up in
        // the context to reach the clan's entity.
        Assert.True(Meta.GetEntityWithId(shown.ClanId.Value).IsCommunityData);
        Assert.Equal(Meta.GetEntityWithPlayerId(new("ana")).id, row.playerSender.Value);
        // The content carries no notification, so the flattened id must be empty and not point to
        // some entity.
        Assert.True(shown.ContentNotificationPlayerId.Value.IsEmpty());

        message.RemoveClanChatMessage();
        stage.Run();
        Assert.Equal("", ViewStage.TextsOf(row));
    }

    [Fact]
    public void ASurvivorWhoChangesTasksWithinAFrameShowsTheNewOne()
    {
        var (survivor, tree, site) = (Core.CreateEntity(), Core.CreateEntity(), Core.CreateEntity());
        survivor.AddSurvivorIsGathering(tree.id);
        site.AddConstruction(new(100), new(400));
        // 150 left of the 300 between 100 and 400 gives the progress of 0.5 expected below.
        site.AddRemainingConstructionTime(new(150));
        var status = new SurvivorStatusViewClass();
        status.SetupListener(survivor.id, Singletons.ListenerHandlePool.TryGet());

        // No frame runs between the removal and the new task, so the view gets both changes at
        // once and must not end up without a task.
        survivor.RemoveSurvivorIsGathering();
        survivor.AddSurvivorIsConstructing(site.id);
        stage.Run();
        var commands = DioramaContexts.SharedInstance.Contexts.command;
        // Aimed at the former task. If the view still listened to the tree, the count would be 2.
        commands.CreateEntity().AddFinishGatherResourceCommand(tree.id, default, false);
        commands.CreateEntity().AddFinishConstructionCommand(site.id, default, false);

        // No frame is run after the commands, so the trigger must have answered them directly.
        Assert.Equal((0.5f, 1), (status.remainingProgress.Value, status.finishedClicked.TriggerCount));
    }

    /// <summary>
    /// The last two numbers are a point that the first element must cover, measured from the lower
    /// left corner of the scroll area: 20 from the edge where the list starts and 40, half of 80,
    /// across. With a height of 300, starting at the top gives 280.
    /// </summary>
    [Theory]
    [InlineData("""style="horizontal" size="300,80" """, false, 20, 40)]
    [InlineData("""size="80,300" """, false, 40, 280)] // from the top
    [InlineData("""size="80,300" """, true, 40, 20)]
    public void ALongListHasChildrenOnlyForWhatIsInView(string scrollRect, bool invert, float x, float y)
    {
        var scroll = stage.Load<ScrollRect>($"<ScrollRect {scrollRect}/>");
        var item = Template.Parse(
            """<FixedCountScrollSnapElementView><Text bind="index.value"/></FixedCountScrollSnapElementView>"""
        );
        var list = scroll.Content!.SceneObject.Add(
            new IndexList
            {
                Item = item,
                Padding = 10,
                Invert = invert,
            }
        );

        // An empty list has nowhere to go.
        list.MoveToLast();
        stage.Run(2);
        for (var i = 0; i < 1000; i++)
            UI.CreateEntity().AddIndex(i);
        // IndexList registers no listener, so the new entities are unknown to it until this call.
        list.Refresh();
        stage.Run(2);
        Assert.Equal([0, 1, 2], Shown());
        var first = scroll.GetInChildren<FixedCountScrollSnapElementView>()!.Get<RectTransform>()!.ScreenRect();
        Assert.True(first.Contains(scroll.RectTransform.ScreenRect().Min + new System.Numerics.Vector2(x, y)));

        // Half an element further than 500 leaves a cut element at both ends, hence four children
        // instead of three.
        list.MoveTo(500.5f);
        stage.Run(120);
        Assert.Equal([500, 501, 502, 503], Shown());

        // Far beyond the 1000 entities, so the target is limited to the end of the list.
        list.JumpTo(5000);
        stage.Run(2);
        Assert.Equal([997, 998, 999], Shown());

        // A jump holds the list only until the player moves it.
        scroll.OnScroll(new() { ScrollDelta = new(0, invert ? -4 : 4) });
        // The wheel's sign turns with invert, so the list moves away from its end in all three
        // cases.
        stage.Run(30);
        Assert.DoesNotContain(999, Shown());

        // Sorted, since the order of the child objects need not be that of the list.
        int[] Shown() =>
            [.. scroll.All<FixedCountScrollSnapElementView>().Select(row => row.Index.Value.Value).Order()];
    }

    [Fact]
    public void ElementsOfAnySizeLieEndToEndAndCloseAGap()
    {
        // With a height of 60 and a padding of 10 the elements lie 70 apart, so a view of 100
        // shows those at 0 and -70, while the third at -140 is outside.
        var scroll = stage.Load<ScrollRect>("""<ScrollRect size="200,100"/>""");
        var tabs = Array.ConvertAll([1, 2, 3, 5, 6, 7], type => AddTab((ShopMenuCategoryItemType)type));
        var item = Template.Parse("""<FixedCountScrollSnapElementView height="60"/>""");
        scroll.Content!.SceneObject.Add(
            new TabList
            {
                Item = item,
                Padding = 10,
                EstimatedElementSize = 30,
            }
        );
        // The estimate of 30 is wrong on purpose for elements of 60. The frames let the real sizes
        // replace it and the surplus children go.
        stage.Run(4);
        Assert.Equal([0, -70], Places());

        tabs[0].Destroy();
        stage.Run(4);
        // The same places, now held by the second and third tab, which have moved up.
        Assert.Equal([0, -70], Places());

        // Positions fall below zero further down the list, so descending order reads from the top.
        float[] Places() =>
            [
                .. scroll
                    .All<FixedCountScrollSnapElementView>()
                    .Select(row => row.Get<RectTransform>()!.AnchoredPosition.Y)
                    .OrderDescending(),
            ];
    }

    [Theory]
    [InlineData(TabList.DockingType.None, 0)]
    [InlineData(TabList.DockingType.First, 0)]
    [InlineData(TabList.DockingType.Last, 250)]
    public void ADockedListFindsItsEndAlsoIfItWasEmptyAtFirst(TabList.DockingType docking, float scrolled)
    {
        var scroll = stage.Load<ScrollRect>("""<ScrollRect size="200,100"/>""");
        var item = Template.Parse("""<FixedCountScrollSnapElementView height="60"/>""");
        scroll.Content!.SceneObject.Add(
            new TabList
            {
                Item = item,
                EstimatedElementSize = 60,
                Docking = docking,
            }
        );
        // The list is laid out while still empty, so docking must take effect later, when the
        // elements arrive.
        stage.Run(2);

        Array.ForEach([1, 2, 3, 5, 6, 7], type => AddTab((ShopMenuCategoryItemType)type));
        stage.Run(4);
        Assert.Equal(scrolled, scroll.Content.AnchoredPosition.Y);

        // Scrolls towards the side with room: back from the end, or on from the start.
        scroll.OnScroll(new() { ScrollDelta = new(0, scrolled > 0 ? 1 : -1) });
        stage.Run(60);
        // One full wheel step, within 1, shows that docking does not pull the list back once the
        // player scrolls.
        Assert.Equal(scroll.WheelStep, Math.Abs(scroll.Content.AnchoredPosition.Y - scrolled), 1f);
    }

    static UIEntity AddTab(ShopMenuCategoryItemType type)
    {
        var tab = UI.CreateEntity();
        tab.AddShopMenuCategoryItem(type);
        return tab;
    }

    /// <summary>
    /// Writes down the order of set ups and clean-ups, and lets a test interfere in the middle of
    /// one.
    /// </summary>
    sealed class NotingView : UIEntityStateView
    {
        public List<string> Notes { get; } = [];
        public Action? During { get; set; }

        protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
        {
            Notes.Add($"{identifier.value}");
            // Comes after the note, so an id is on record even when During throws.
            During?.Invoke();
        }

        protected override void CleanUp() => Notes.Add("clean");
    }

    /// <summary>
    /// Listens to nothing; its test plays the listener by calling ComponentChanged and
    /// ComponentRemoved itself.
    /// </summary>
    sealed class AnyTabs : AnyEntityStateViewBase<UIEntityId>
    {
        protected override void InitializeListener(IListenerHandle listener) { }
    }

    sealed class IndexList : UIEntityGenericScrollSnapGroupStateView<FixedCountScrollSnapElementView>
    {
        public void Refresh() => ComponentAddedOrRemoved(GetEntityIds());

        /// <summary>
        /// The index is a place in the group's ids and must be in range, as ElementAt throws
        /// otherwise.
        /// </summary>
        public override UIEntityId RequireEntityIdForIndex(int index) => GetEntityIds().ElementAt(index);

        protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.Index;

        protected override void InitializeListener(IListenerHandle listener) { }
    }

    public sealed class TabList
        : ScrollSnapEntityGroupStateViewBase<FixedCountScrollSnapElementView, UIEntity, UIEntityId>,
            IShopMenuCategoryItemEventListener
    {
        public void ShopMenuCategoryItemAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
            ComponentAddedOrRemoved(entityIds);

        protected override IIdContext<UIEntity, UIEntityId> Context => UI;

        protected override ICollection<UIEntityId> GetEntityIds() => new UIEntityIdGroupWrapper(GetEntities(), Context);

        protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopMenuCategoryItem;

        /// <summary>
        /// Through this registration the tabs created or destroyed by a test reach
        /// ShopMenuCategoryItemAddedOrRemoved without a call by hand.
        /// </summary>
        protected override void InitializeListener(IListenerHandle listener) =>
            listener.AddShopMenuCategoryItemEventListener(this);
    }
}
