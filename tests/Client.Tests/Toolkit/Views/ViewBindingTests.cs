/*
 * Drives views, fan-outs, groups and event views against a headless engine host and checks what
 * they show, what they log and what they leave behind. A test gets its subject from markup through
 * stage.Load or by adding a component to a new SceneObject, then changes entities and lets frames
 * pass with Run or RunUntil. Errors that a test provokes have to be accepted through AssertError
 * or AssertWarning, because disposing the stage compares the number of logged errors with
 * ExpectedErrors. The nested classes fill in the abstract members of the base views, mostly with
 * empty bodies, so that the inherited behaviour is what gets tested.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ViewBindingTests : IDisposable
{
    /// <summary>
    /// The label is bound to the index of the entity, so the text below a loaded row tells which
    /// entity it was set up with.
    /// </summary>
    const string Row =
        """<FixedCountScrollSnapElementView><Text bind="index.value"/></FixedCountScrollSnapElementView>""";
    /// <summary>
    /// No template may exist at this path, because the tests that use it need the load to fail.
    /// </summary>
    const string Lost = "Templates/None";

    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void OnlyAFanOutOfObjectsMissesAViewWhenItIsCleared()
    {
        var (numbers, texts) = (new IntViews(), new StringViews());
        var label = stage.Load<Label>("<Text><IntViewNumber/><StringViewPanelLabel/></Text>");
        numbers.Views = [label.Get<IntView>()!];
        texts.Views = [label.Get<StringView>()!];
        // Both views sit below the label, so both fan-outs are now left holding a destroyed view.
        EngineObject.DestroyNow(label.SceneObject);

        Diorama.Views.Clear(numbers, texts);

        // The entry is matched literally, with its two blanks, and names the type of the fan-out
        // that missed its view.
        AssertError($"View is missing on:  ({typeof(StringViews)} Unknown)");
    }

    [Fact]
    public void ATypedFanOutBindsItsViewsAndLetsThemGo()
    {
        Check(new LeagueStateViews(), new League());
        Check(new MapStateViews(), new Map());
        Check(new MapCountdownStateViews(), new Countdown());
        Check(new MapLeaderboardStateViews(), new Leaderboard());
        Check(new PastMapOfPlayerStateViews(), new PastMap());
        Check(new VillageStateViews(), new Village());
        Check(new MembershipViews(), new MembershipView());

        // The type parameters tie a fan-out to the view it accepts, so a wrong pair does not
        // compile. The view is added before Value is set, since the assignment is what has to
        // reach it.
        static void Check<TView>(ValueTypeViews<TView, MetaEntityId> views, TView view)
            where TView : MetaEntityStateView
        {
            views.Views.Add(new SceneObject().Add(view));
            views.Value = Meta.CreateEntity().id;
            Assert.Equal((views.Value, true), (view.RawValue, view.IsInitializedViews.Value));
            // Clearing the fan-out has to empty the view as well, not just the fan-out's own
            // value.
            views.Clear();
            Assert.True(view.RawValue.IsEmpty());
        }
    }

    [Fact]
    public void AnAssetViewIsEmptiedByEachLoadAndShowsOnlyTheLatest()
    {
        var view = new SceneObject().Add<NotingAssetView>();

        // Two loads in a row: the first is overtaken before a frame has run, so its template must
        // not turn up in the notes.
        view.Load(AssetPath.FromPath("Templates/Fx/Campfire"));
        view.Load(AssetPath.FromPath("Templates/Fx/Lamp"));
        stage.RunUntil(() => view.RawValue!.IsDone);
        // Assigning the same finished load again empties the view and shows the template a second
        // time.
        view.RawValue = view.RawValue;
        view.Clear();

        // In order: a dash for each of the two loads, Lamp when the second arrives, a dash and
        // Lamp for the repeated assignment, and a dash for Clear.
        Assert.Equal("- - Lamp - Lamp -", string.Join(' ', view.Notes));
    }

    [Fact]
    public void TheSampleViewShowsNoEntityAndClearsItsParts()
    {
        // This entity is a decoy. Setup gets the id of another one, so a health of 5 in the view
        // would come from the wrong entity.
        Core.CreateEntity().AddHealth(5);
        var view = stage.Load<SampleGeneratedView>("<SampleGeneratedView/>");
        view.Setup(NewAction().id);
        stage.Run();
        Assert.Equal((0f, true), (view.Health.ValueViews.Value, view.IsInitializedViews.Value));

        // Calls the listener method directly to put a 3 into the part, so that the 0 afterwards
        // can only come from Clear reaching it.
        view.Level.LevelChanged(3);
        view.Clear();
        Assert.Equal(0, view.Level.ValueViews.Value);
    }

    [Fact]
    public void AControlThatCannotTakeAnIdIsReportedAndSkipped()
    {
        var view = stage.Load<UIEntityStateView>(Row);
        // The null entry takes the place of a control that can't be given an id.
        view.InteractableUIs = [null!];

        view.Setup(AddRow(7).id);

        Assert.Equal("7", ViewStage.TextsOf(view));
        // The one null entry is expected in the log twice, while the label above still shows 7, so
        // the binding went on.
        AssertError($" is not of type {typeof(IInteractableUI)}", times: 2);
    }

    [Fact]
    public void AListenerThatIsSwitchedOffWhileItStartsStopsAfterwardsAndAFailureBlocksNothing()
    {
        var view = new SceneObject().Add<NotingListener>();
        // Adding the component has already started the listener once, which gives the first
        // "start". This start fails after its own "start" is noted, and the exception must reach
        // the caller.
        view.During = () => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(() => SafeEnableDisable.SafeEnable(view));

        // Runs inside Initialize, after "start" is noted. "clean" has to follow "off", which shows
        // that the stop waits until the start has returned.
        view.During = () =>
        {
            view.Enabled = false;
            view.Notes.Add("off");
        };
        SafeEnableDisable.SafeEnable(view);

        Assert.Equal("start clean start clean start off clean", string.Join(' ', view.Notes));
    }

    [Theory]
    [InlineData("initialized")]
    [InlineData("initializedViews")]
    public void AListenerTellsOfItsStartUnderEitherName(string field)
    {
        // Both names have to lead to the same fan-out, Initialized, where the trigger then appears
        // exactly once.
        var view = stage.Load<UITypeViewBase>(
            $"""<UITypeViewBase><TriggerViewEvent bind="{field}"/></UITypeViewBase>"""
        );

        Assert.Single(view.Initialized.Views);
    }

    [Fact]
    public void AProviderHandsItsEntityOnUntilItIsRemoved()
    {
        var (view, unit) = (new SceneObject().Add<EntityMoveDelayView>(), Core.CreateEntity());
        // The null entry must not make the hand-over fail.
        var provider = new SceneObject().Add(new Provider { entityViews = [view, null!] });
        unit.AddMoveDelay(4);

        provider.SetTarget(unit.id);
        // The view keeps the 4 it got from SetTarget. The 9 is set after the removal, so a view
        // that still listened would show it once the frame has run.
        provider.RemoveTarget();
        unit.ReplaceMoveDelay(9);
        stage.Run();

        Assert.Equal(4, view.MoveDelayViews.Value);
    }

    [Fact]
    public void ASpawningViewHasOneChildForItsLatestId()
    {
        var view = stage.Load<SpawnableMouldUIEntityIdView>(
            $"<SpawnableMouldUIEntityIdView><item>{Row}</item></SpawnableMouldUIEntityIdView>"
        );
        var ready = 0;
        view.OnReady = _ => ready++;

        view.Setup(AddRow(1).id);
        view.Setup(AddRow(2).id);
        // Two setups report ready twice but leave one child. Had the first stayed, the text would
        // be "1|2", because TextsOf joins the labels with a bar.
        Assert.Equal(("2", 2), (ViewStage.TextsOf(view), ready));

        view.Enabled = false;
        Assert.Equal("", ViewStage.TextsOf(view));
    }

    [Fact]
    public void AGroupWarnsOfAChildThatIsNotThereAndStillCompletes()
    {
        // The row exists before the group is added, so the group finds a child to load when it
        // starts.
        var row = AddRow(1);
        var group = new SceneObject().Add(new Group { objectUiAssetId = Lost });

        // A group that kept waiting for the failed child would not get past this line.
        stage.RunUntil(() => group.IsInitializedViews.Value);

        // Only the beginning is compared, so the text of the exception after the last colon is
        // left open.
        AssertWarning(
            $"Asset {AssetPath.FromPath(Lost)} for entity {row.id} on view {group} does not exist. Exception: "
        );
    }

    [Fact]
    public void APageWarnsOfAChildThatIsNotThere()
    {
        var row = AddRow(1);
        var pages = new SceneObject().Add(new Pages { objectUiAssetId = Lost });
        // The page is told of the row by hand, because its InitializeListener is empty.
        pages.ComponentAddedOrRemoved([row.id]);

        pages.FetchItems(1);

        // This message holds the entity itself, whereas the one of the plain group holds the
        // entity's id.
        AssertWarning($"Asset {AssetPath.FromPath(Lost)} for entity {row} on view {pages} does not exist");
    }

    [Fact]
    public void AListTellsOfAnElementThatFailedToLoadOrToLeave()
    {
        var scroll = stage.Load<ScrollRect>("""<ScrollRect size="100,100"/>""");
        AddRow(1);

        // Adding the list is enough to start the load of the row's element, which fails because of
        // the lost path.
        var list = scroll.Content!.SceneObject.Add(new IndexList { objectUiAssetId = Lost });
        AssertError("ScrollSnapEntityGroupStateView job hat exception: ");

        // ReleaseEntityId of IndexList throws here. The list has to log that and return normally.
        // The 0 in the message is the position in the list, not the row's index, which is 1.
        list.Clear();
        AssertError("Could not remove index 0. Existing keys: 0. Because of error: ");
    }

    [Theory]
    [InlineData("Templates/Fx/Lamp", "Asset at '{0}' should be pooled to avoid event views not being able to spawn.")]
    [InlineData("", "No Asset found for path {0}")]
    public void AnEventWithoutAReadyObjectIsDropped(string path, string warning)
    {
        var events = new SceneObject().Add(new Events { Path = path });

        events.ComponentAdded(AddRow(1).id);

        AssertWarning(string.Format(null, warning, AssetPath.FromPath(path)));
        // Five more frames give a late object time to appear, so the check is not passed just by
        // looking too early.
        stage.Run(5);
        Assert.Empty(events.All<LightPool>());
    }

    [Fact]
    public void AnEventViewGoesAfterItsTimeOrWhenAllAreCalledBack()
    {
        // The template has to be in the pool under this path, since an asset that is not pooled is
        // dropped with a warning. A view made from it lives for one second.
        var path = PooledTemplates.PathOf(Template.Parse("""<FloatingTextEntityStateView despawnTime="1"/>"""));
        var events = new SceneObject().Add(new Events { Path = path });
        var text = UI.CreateEntity();
        text.AddFloatingText("", "", default);

        events.ComponentAdded(text.id);
        stage.RunUntil(() => Time.Now > 0.5f);
        var load = Singletons.AsyncPool.TryGetAsync(AssetPath.FromPath(path));
        // Runs the load job by hand for the same entity, which puts a second view beside the first
        // about half a second later.
        Singletons.Executor.Execute(new Events.LoadEntityEventViewJob().Init(load, events, text, text.id));
        stage.Run(2);
        Assert.Equal([text.id, text.id], events.All<UIEntityEventView>().Select(view => view.Identifier));

        // The first view was due at about 1 second and the second is due at about 1.5, so one is
        // left at 1.2. ReturnAll must then take it before its time.
        stage.RunUntil(() => Time.Now > 1.2f);
        Assert.Single(events.All<UIEntityEventView>());
        events.ReturnAll();
        Assert.Empty(events.All<UIEntityEventView>());
    }

    /// <summary>
    /// Makes an entity with an index and nothing else. That satisfies UIMatcher.Index, by which the
    /// groups here select, and gives the label of Row its text.
    /// </summary>
    static UIEntity AddRow(int index)
    {
        var row = UI.CreateEntity();
        row.AddIndex(index);
        return row;
    }

    // The loader may tell of a missing file too.
    void AssertWarning(string start)
    {
        // The warning may come some frames later, so the host runs until it is there.
        stage.RunUntil(() =>
            stage.Host.Log.Warnings.Any(entry => entry.Message.StartsWith(start, StringComparison.Ordinal))
        );
        // Accepts the errors logged so far, whatever they say. One that is logged later still
        // fails the test on Dispose.
        stage.ExpectedErrors = stage.Host.Log.Errors.Count;
    }

    /// <summary>
    /// Waits until exactly the given number of entries contain the text, then accepts all errors
    /// logged so far. The whole log is counted, so earlier entries with the same text add to the
    /// number.
    /// </summary>
    void AssertError(string text, int times = 1)
    {
        stage.RunUntil(() => stage.Host.Log.Errors.Count(entry => $"{entry}".Contains(text)) == times);
        stage.ExpectedErrors = stage.Host.Log.Errors.Count;
    }

    sealed class NotingListener : UIListenerBaseBehaviour
    {
        public List<string> Notes { get; } = [];
        public Action? During { get; set; }

        public override void CleanUp() => Notes.Add("clean");

        protected override void Initialize(IListenerHandle listener)
        {
            Notes.Add("start");
            During?.Invoke();
        }
    }

    /// <summary>
    /// Keeps the sequence of values instead of the last one, with a dash for null, so that an
    /// emptying between two values can be seen.
    /// </summary>
    sealed class NotingAssetView : AsyncObjectViewBase<Template>
    {
        public List<string> Notes { get; } = [];

        protected override void SetValue(Template? value) => Notes.Add(value?.Name ?? "-");
    }

    sealed class Provider : EntityProvider;

    sealed class Group : UIEntityGroupStateView<UIEntityStateView>
    {
        protected override void InitializeListener(IListenerHandle listener) { }

        protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.Index;
    }

    sealed class Pages : UIEntityPagedGroupStateView<UIEntityStateView>
    {
        protected override void InitializeListener(IListenerHandle listener) { }

        protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.Index;

        /// <summary>
        /// The test has a single row, so there is no pair to put in order.
        /// </summary>
        protected override IComparer<UIEntity> GetComparer() => Comparer<UIEntity>.Default;
    }

    sealed class IndexList : UIEntityGenericScrollSnapGroupStateView<UIEntityStateView>
    {
        /// <summary>
        /// Takes the id by its position in the group, so position 0 yields the row whose index is
        /// 1. A position outside the group throws.
        /// </summary>
        public override UIEntityId RequireEntityIdForIndex(int index) => GetEntityIds().ElementAt(index);

        /// <summary>
        /// Fails on purpose, so that a test can see how the list deals with an element that can't
        /// be removed.
        /// </summary>
        public override void ReleaseEntityId(UIEntityId entityId, int index) => throw new InvalidOperationException();

        protected override void InitializeListener(IListenerHandle listener) { }

        protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.Index;
    }

    sealed class Events : UIEntityGroupEventView<UIEntityEventView>
    {
        public string Path { get; init; } = "";

        /// <summary>
        /// Nothing is listened to, so a test announces an entity itself through ComponentAdded.
        /// </summary>
        protected override void InitializeListener(IListenerHandle listener) { }

        protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.FloatingText;

        /// <summary>
        /// Ignores the entity, so the test alone decides through Path whether the asset is missing,
        /// not pooled or ready.
        /// </summary>
        protected override AssetPath GetAssetPath(UIEntity entity) => AssetPath.FromPath(Path);
    }

    /// <summary>
    /// This class and the state views below add nothing to their bases, so the fan-out test sees
    /// only how the bases treat RawValue and IsInitializedViews.
    /// </summary>
    sealed class League : LeagueStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }

    sealed class Map : MapStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }

    sealed class Countdown : MapCountdownStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }

    sealed class Leaderboard : MapLeaderboardStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }

    sealed class PastMap : PastMapOfPlayerStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }

    sealed class Village : VillageStateView
    {
        protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) { }

        protected override void CleanUp() { }
    }
}
