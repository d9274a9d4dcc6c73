/*
 * Checks how snapping and free scrolling lists move, and which elements get views or data
 * requests. The first group drives the list field directly: Fill attaches a scroll behaviour and
 * adds twenty elements, and Run updates the list by hand before each stage frame. The second group
 * loads complete list views, which the stage updates itself, and inspects their entities and
 * elements. The spring is shared between the list and the behaviour made in Fill, so both must be
 * given the same instance.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ScrollSnapMotionTests : IDisposable
{
    readonly ViewStage stage = new();
    readonly FloatSpringBehaviour spring = new();
    readonly ScrollRect scroll;
    readonly HorizontalScrollRectScrollSnapView view;
    readonly ListScrollSnap<IScrollSnapElementInternal> list;

    /// <summary>
    /// The viewport is 200 wide and scrolls sideways only. With Invert off, the tests can compare
    /// list and view positions directly. The list starts empty; tests that need elements call Fill.
    /// </summary>
    public ScrollSnapMotionTests()
    {
        scroll = stage.Load<ScrollRect>("""<ScrollRect size="200,100" horizontal="true" vertical="false"/>""");
        view = scroll.SceneObject.Add(new HorizontalScrollRectScrollSnapView());
        view.Invert = false;
        list = new(spring, []);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AFlingCoastsAndThenSettlesOnTheMiddleOfAnElement()
    {
        Fill(snaps: true);
        var pointer = new PointerEventData { PressPosition = new(600, 300), Position = new(590, 300) };
        scroll.OnBeginDrag(pointer);
        // The pointer moves 10 to the left in each of ten frames, which pushes the content forward
        // and builds up the speed of the fling.
        for (var step = 0; step < 10; step++)
        {
            pointer.Position -= new System.Numerics.Vector2(10, 0);
            scroll.OnDrag(pointer);
            Run(1);
        }
        Assert.Equal(ScrollSnapState.Dragging, list.State);
        // Taken before the release, so the later comparison measures only the coasting: more than
        // 100, the length of one element.
        var released = view.Position;

        scroll.OnEndDrag(pointer);
        Run(2);
        Assert.Equal(ScrollSnapState.Scrolling, list.State);
        Assert.True(list.Velocity > 50);

        Run(300);
        Assert.Equal(ScrollSnapState.Idle, list.State);
        Assert.True(view.Position > released + 100);
        // Elements are 100 long, so the middle lies 50 past the start of the central one.
        Assert.Equal(list.CentralElement!.Position + 50, view.Position, 5f);
    }

    [Fact]
    public void AnEmptiedListGoesIdleAfterAFling()
    {
        Fill(snaps: true);
        // With no elements left there is nothing to settle on, and the released list must still
        // come to rest.
        Array.ForEach(list.AllElements, element => list.Remove(element));
        list.DragEnd();
        Run(2);
        Assert.Equal(ScrollSnapState.Idle, list.State);
    }

    /// <summary>
    /// Twenty elements of 100 end at 2000. The visible length is 200 / scale, and the bound lies
    /// half of that before the end, less 2 more: 2000 - 100 - 2 = 1898 at scale 1, and 2000 - 25 -
    /// 2 = 1973 at scale 4. A snapping list takes 5000 as it is.
    /// </summary>
    [Theory]
    [InlineData(false, 1, 1898)]
    [InlineData(false, 4, 1973)]
    [InlineData(true, 1, 5000)]
    public void OnlyAListThatDoesNotSnapJumpsWithinItsBounds(bool snaps, float scale, float expected)
    {
        scroll.Content!.LocalScale = new(scale);
        Fill(snaps);
        list.JumpToPosition(5000);
        list.DoUpdate();
        Assert.Equal((expected, expected), (list.Position, view.Position));
    }

    [Fact]
    public void AMoveToAPositionTakesOneStepAndAResetStaysThere()
    {
        Fill(snaps: false);
        // Despite the maxSpeed of 1, the one frame that follows must cover the whole way to 700.
        list.MoveToPosition(700, maxSpeed: 1);
        Run(1);
        list.Reset();
        Assert.Equal((ScrollSnapState.Idle, 700f), (list.State, view.Position));
    }

    [Fact]
    public void ADockedListFollowsItsEndUntilTheWheelIsTurned()
    {
        Fill(snaps: false);
        list.DockToLast();
        list.Add(new ScrollSnapElement { Size = 300 });
        Run(2);
        // The new element starts where the twenty old ones end, at 20 * 100 = 2000, and the docked
        // list follows it there.
        Assert.Equal((ScrollSnapState.Docked, 2000f), (list.State, view.Position));

        // Turning the wheel undocks the list and moves it back by two wheel steps; the 60 frames
        // let the motion settle.
        scroll.OnScroll(new() { ScrollDelta = new(0, 2) });
        Run(60);
        Assert.Equal(2000 - 2 * scroll.WheelStep, list.Position, 1f);
    }

    [Fact]
    public void ThePlainFactoryMeasuresItsTemplateAndTakesViewsBack()
    {
        var path = PooledTemplates.PathOf(Template.Parse("""<FixedCountScrollSnapElementView size="70,20"/>"""));
        var factory = new HorizontalScrollSnapElementDioramaViewFactory(
            Singletons.SceneObjectPool,
            AssetPath.FromPath(path)
        );
        var element = new ScrollSnapElement();
        var shown = factory.CreateFor(element);
        // Set after the view was created, so the match below shows that the view follows its
        // element. The width of 70 was measured from the template and written into the element's
        // Size.
        element.Position = 30;
        Assert.Equal((70f, 70f, 30f), (factory.EstimatedSize, element.Size, shown.Position));

        factory.Remove(shown);
        Assert.Null(shown.Element);
    }

    [Fact]
    public void AFixedCountListRequestsOnlyTheRowsInView()
    {
        var rows = stage
            .Load<ScrollRect>("""<ScrollRect size="100,250"/>""")
            .Content!.SceneObject.Add(new Rows { Item = Template.Parse("<FixedCountScrollSnapElementView/>") });
        stage.Run(2);
        // A request is already there before the total count is known.
        Assert.Equal(10, rows.Entity.UpdateRequest.Limit);
        rows.Entity.AddTotalCount(20);
        stage.Run(2);
        // Rows are 100 high, so a view of 250 touches three of them.
        Assert.Equal([0, 1, 2], Requested());
        Assert.Equal((true, false), (rows.FirstElementVisible.Value, rows.LastElementVisible.Value));

        // Far beyond the last index of 19; the list must stop at its end instead of failing.
        rows.MoveTo(99);
        stage.Run(120);
        Assert.Equal([17, 18, 19], Requested());
        Assert.Equal((false, true), (rows.FirstElementVisible.Value, rows.LastElementVisible.Value));

        // A new message comes in: the old last row is no longer the end.
        var row = UI.GetEntitiesWithPartOfFixedCountScrollSnap(rows.Entity.id).First();
        row.AddReference(new(1));
        // While the update request is pending, a refresh leaves the row's reference alone. After
        // the request is removed, a further refresh and a new count, the reference must be gone.
        rows.RefreshData();
        Assert.True(row.HasReference);
        rows.Entity.RemoveUpdateRequest();
        rows.RefreshData();
        rows.Entity.ReplaceTotalCount(21);
        stage.Run(2);
        Assert.Equal((false, false), (row.HasReference, rows.LastElementVisible.Value));

        // Switching the object off marks its entity for destruction at once, without another
        // frame.
        rows.SceneObject.SetActive(false);
        Assert.True(rows.Entity.IsDestroy);

        // Sorted by index, so the comparison does not depend on the order in which the entities
        // are returned.
        IEnumerable<int> Requested() =>
            UI.GetEntitiesWithPartOfFixedCountScrollSnap(rows.Entity.id)
                .Where(row => row.IsRequested)
                .Select(row => row.Index.Value)
                .Order();
    }

    [Fact]
    public void WhoeverReadsOldMessagesKeepsThemInSightWhenANewOneComes()
    {
        var chat = stage
            .Load<ScrollRect>("""<ScrollRect size="100,250"/>""")
            .Content!.SceneObject.Add(
                new ClanChatMessagesView { Item = Template.Parse("<FixedCountScrollSnapElementView/>") }
            );
        stage.Run(2);
        // This local hides the field of the same name: here it is the entity of the chat list, not
        // the hand-driven list.
        var list = UI.ClanChatFixedCountScrollSnapEntity!;
        list.AddTotalCount(20);
        stage.Run(2);
        chat.MoveTo(10);
        stage.Run(120);

        list.ReplaceTotalCount(21);
        stage.Run(2);
        // The row being read moves from index 10 to 11 when a message is added, so the position
        // has to go from 1000 to 1100. At the very first row the position stays 0 and the new
        // message comes into sight.
        Assert.Equal(1100, chat.View.ScrollSnap!.Position, 1f);

        chat.JumpToFirst();
        stage.Run(2);
        list.ReplaceTotalCount(22);
        stage.Run(2);
        Assert.Equal(0, chat.View.ScrollSnap.Position);
    }

    [Fact]
    public void TheCentralElementIsTheOneAtThePositionAndStepsStartThere()
    {
        Fill(snaps: false);
        // 550 lies inside element 5, which spans 500 to 600, so stepping back has to end at index
        // 4.
        list.JumpToPosition(550);
        Run(1);
        Assert.Equal([list[5]], list.Where(element => element.Centered));

        list.MoveToPrevious();
        Run(120);
        Assert.Equal((ScrollSnapState.Idle, 4), (list.State, list.CentralIndex));
    }

    /// <summary>
    /// Rows of 100 with a padding of 10 start 110 apart. At scale 1 the height of 200 reaches rows
    /// at 0 and 110; at scale 0.5 it covers 400 units and so also those at 220 and 330. Row 10
    /// starts at 1100, which the content's own position shows multiplied by the scale.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 0, 1 }, new[] { 10, 11 })]
    [InlineData(0.5f, new[] { 0, 1, 2, 3 }, new[] { 10, 11, 12, 13 })]
    public void ScaledContentHasViewsForAllThatIsInView(float scale, int[] atFirst, int[] later)
    {
        var rect = stage.Load<ScrollRect>("""<ScrollRect size="100,200"/>""");
        rect.Content!.LocalScale = new(scale);
        var rows = rect.Content.SceneObject.Add(
            new Rows { Item = Template.Parse("<FixedCountScrollSnapElementView/>"), Padding = 10 }
        );
        rows.Entity.AddTotalCount(20);
        stage.Run(2);
        Assert.Equal(atFirst, rows.View.AllElements.Select(element => element.Index));

        rows.MoveTo(10);
        stage.Run(120);
        Assert.Equal(later, rows.View.AllElements.Select(element => element.Index));
        Assert.Equal(1100 * scale, rect.Content.AnchoredPosition.Y, 0.5f);
        Assert.Equal(10, rows.View.ScrollSnap!.CentralIndex);
    }

    [Theory]
    [InlineData("Snapping", true)]
    [InlineData("Plain", false)]
    public void ASamplePanelAddsAndRemovesElementsAndShowsThoseInView(string name, bool snaps)
    {
        var panel = stage.Host.Load("Templates/Samples/Lists").Transform.All<SampleScrollPanelBase>()[snaps ? 0 : 1];
        var model = panel.View.ScrollSnap!;
        panel.AddElement();
        var first = model.FirstElement;

        (panel.index, panel.count) = (0, 20);
        panel.AddElement();
        panel.RemoveComponent();
        stage.Run(5);
        // Ten elements after the first call, plus twenty, less one, make 29. The twenty were
        // inserted at index 0, which pushed the old first element to 20, and the removal ahead of
        // it brought it to 19.
        Assert.Equal((name, 29, first), (panel.View.Name, model.Count, model.GetElement(19)));
        // Fewer children than the 29 elements shows that views exist only for part of the list.
        Assert.InRange(panel.View.Content.ChildCount, 1, 28);

        panel.View.ScrollRect.OnScroll(new() { ScrollDelta = new(0, -5) });
        stage.Run(120);
        Assert.Equal(snaps ? ScrollSnapState.Idle : ScrollSnapState.Scrolling, model.State);
    }

    [Fact]
    public void AFactoryTakesBackOnlyItsOwnViews()
    {
        var pooled = new AsyncPoolScrollSnapFactory<UIEntityStateView, UIEntityId>(default, scroll.Transform, 10);
        var visibleOnly = new VisibleOnlyScrollSnapElementViewFactory<EntityScrollSnapElement<UIEntityId>>(
            pooled,
            view,
            spring
        );

        Assert.Throws<InvalidElementViewTypeException>(() => visibleOnly.Remove(null!));
        // A view goes back only to the factory that made it; the pool must refuse one created by
        // the wrapper around it.
        Assert.Throws<InvalidElementViewTypeException>(() => pooled.Remove(visibleOnly.CreateFor(new(default))));
    }

    /// <summary>
    /// Both behaviours do their work through the list, spring and view passed to the constructor,
    /// so the new object itself is not kept. Element i starts at i * 100, and the two frames at the
    /// end let the layout settle before a test acts.
    /// </summary>
    void Fill(bool snaps)
    {
        _ = snaps
            ? new ScrollableSpringScrollSnapBehaviour<IScrollSnapElementInternal>(list, spring, view, 0.2f, 50, 5)
            : new ScrollableSpringScrollBehaviour<IScrollSnapElementInternal>(list, spring, view, 0.2f, 50, 5);
        view.ScrollSnap = list;
        for (var i = 0; i < 20; i++)
            list.Add(new ScrollSnapElement { Size = 100 });
        Run(2);
    }

    /// <summary>
    /// The list is updated first, so the stage frame that follows already sees its new position.
    /// </summary>
    void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            list.DoUpdate();
            stage.Run();
        }
    }

    /// <summary>
    /// Exposes the entity that the base class passes to InitializeEntity; until that call Entity is
    /// null, so tests must not read it earlier.
    /// </summary>
    sealed class Rows : FixedCountScrollSnapView
    {
        public UIEntity Entity { get; private set; } = null!;

        protected override void InitializeEntity(UIEntity entity) => Entity = entity;

        protected override void CleanUpEntity(UIEntity entity) { }
    }
}
