/*
 * Loads single controls from small XML snippets into a headless engine and checks how they react
 * to clicks, drags, locks and animator states. Load wraps each snippet in a row named Root, and
 * Button adds a handler that counts into clicks. The tests then call the pointer methods directly
 * and run frames by hand, so time moves only as far as a test asks. Locks are set through the
 * control's entity, which its interactableUIHolder gives out. The last test loads a whole debug
 * screen instead of a snippet.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ControlTests : IDisposable
{
    /// <summary>
    /// Each frame lasts 0.1 s unless a test changes the clock, so 8 frames are 0.8 s.
    /// </summary>
    readonly EngineHost host = new(HostOptions.Headless(step: 0.1f));
    readonly DioramaContexts contexts = DioramaContexts.SharedInstance;
    /// <summary>
    /// Counts button clicks and, in the animator test, calls of the exit callback. xUnit makes a
    /// new instance for each case, so it starts at 0.
    /// </summary>
    int clicks;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The gap is not judged by time alone: 7 frames at 60 per second are 0.117 s and count, while
    /// 4 frames at 30 are 0.133 s and don't. At 4 frames per second a single frame is already 0.25
    /// s and is enough.
    /// </summary>
    [Theory]
    [InlineData(60, 6, false, false, 1)]
    [InlineData(60, 7, false, false, 2)]
    [InlineData(30, 4, false, false, 1)]
    [InlineData(30, 5, false, false, 2)] // 0.15 s have passed
    [InlineData(4, 1, false, false, 2)]
    [InlineData(60, 1, true, false, 2)] // in a fight every click counts
    [InlineData(60, 7, false, true, 1)]
    public void ASecondClickNeedsRoomAndNoLock(
        int framesPerSecond,
        int framesLater,
        bool inCombat,
        bool locked,
        int expected
    )
    {
        var button = Button();
        ((ManualClock)host.Options.Clock).Step = 1f / framesPerSecond;
        host.Run(frames: 1);
        contexts.Contexts.core.IsCombat = inCombat;
        contexts.Input.ReplaceTickCount(10);
        button.Click(new());

        contexts.Input.ReplaceTickCount(10 + framesLater);
        // The lock comes after the first click, so the locked row still expects that one.
        button.interactableUIHolder.Entity!.IsUILocked = locked;
        button.Click(new());

        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void AHeldButtonRepeatsAndSwallowsOnlyTheClickOfItsRelease()
    {
        var button = Button("triggerClicksOnPointerDown='true'");
        button.OnPointerDown(new());
        host.Run(frames: 8);
        button.OnPointerUp(new());
        // This click follows the release in the same frame and adds nothing; both counted clicks
        // come from the 0.8 s of holding.
        button.Click(new());
        Assert.Equal(2, clicks);

        button.OnPointerDown(new());
        host.Run(frames: 4);
        button.OnPointerUp(new());
        // One frame between release and click is enough to make the click count as a new one, so
        // this round adds two to the total.
        host.Run(frames: 1);
        button.Click(new());
        Assert.Equal(4, clicks);
    }

    [Fact]
    public void AControlIsKnownByItsIdAndItsEntity()
    {
        var holder = Button().interactableUIHolder;
        // The entity serves only as a source for an id. Setting it turns the plain id into a pair
        // of path and entity, and removing it brings the plain id back. The path is built from the
        // names Root and Go plus the ending button.
        var entity = contexts.UI.CreateEntity().id;

        holder.SetEntityId(entity);
        Assert.Equal(
            new EntityInteractableUIId<UIEntityId>("Root.Go.button", entity),
            holder.Entity!.InteractableUI.ID
        );
        holder.RemoveEntityId();
        Assert.Equal(new BasicInteractableUIId("Root.Go.button"), holder.Entity.InteractableUI.ID);
    }

    /// <summary>
    /// With a maximum of 10 the target from 0.2 to 0.4 means 2 to 4. A release at 8 is pulled down
    /// to 4, one at 1 is raised to 2, and 3 lies inside and stays.
    /// </summary>
    [Theory]
    [InlineData(8, 4)]
    [InlineData(1, 2)]
    [InlineData(3, 3)]
    public void ASliderEndsWhereTheHandPoints(float released, float expected)
    {
        var slider = Load<WrenfieldSlider>("<Slider name='Go' max='10' width='200'/>");
        ((Listener.Button.ISliderDragHandTargetStateListener)slider.interactableUIHolder).SliderDragHandTargetChanged(
            0.2f,
            0.4f
        );
        // Fetched while the slider is still active, so that its destroy mark can be read after the
        // slider is switched off.
        var hand = contexts.UI.GetGroup(UIMatcher.TutorialDragHandTarget).GetSingleEntity()!;

        slider.SetSliderValue(released);
        slider.OnEndDrag(new());
        Assert.Equal(expected, slider.Value);

        slider.SceneObject.SetActive(false);
        Assert.True(hand.IsDestroy);
    }

    [Fact]
    public void ALockedDraggableHearsOnlyTheAutomatedPlayer()
    {
        var (handler, view) = (Load<DragDropClickEventHandler>("<DragDropClickEventHandler/>"), new Gestures());
        handler.target = view;
        AllGestures();
        Assert.True(handler.interactableUIHolder.Entity is { HasDragged: true, HasDropped: true });

        handler.interactableUIHolder.Entity!.IsUILocked = true;
        // The second round of pointer gestures must leave no word, because the entity is locked.
        // The click through IButton right after it is heard all the same, which is the last word
        // of the expected list.
        AllGestures();
        ((IButton)handler).Click(new());

        Assert.Equal(["begin", "drag", "end", "drop", "click", "click"], view);

        void AllGestures()
        {
            handler.OnBeginDrag(new());
            handler.OnDrag(new());
            handler.OnEndDrag(new());
            handler.OnDrop(new());
            handler.OnPointerClick(new());
        }
    }

    /// <summary>
    /// Release is the one gesture that passes a lock. Here even the click through IButton is held
    /// back, unlike with the drag and drop handler.
    /// </summary>
    [Theory]
    [InlineData(false, "press release click begin drag end drop")]
    [InlineData(true, "release")]
    public void ALockedTriggerHearsNeitherClicksNorDrags(bool locked, string heard)
    {
        var (trigger, events) = (Load<WrenfieldEventTrigger>("<EventTrigger name='Go'/>"), new List<string>());
        trigger.interactableUIHolder.Entity!.IsUILocked = locked;
        (string Name, SceneEvent<PointerEventData> Event, Action<PointerEventData> Gesture)[] gestures =
        [
            ("press", trigger.Pressed, trigger.OnPointerDown),
            ("release", trigger.Released, trigger.OnPointerUp),
            ("click", trigger.Clicked, ((IButton)trigger).Click),
            ("begin", trigger.DragBegan, ((IDrag)trigger).BeginDrag),
            ("drag", trigger.Dragged, ((IDrag)trigger).Drag),
            ("end", trigger.DragEnded, trigger.OnEndDrag),
            ("drop", trigger.Dropped, ((IDrop)trigger).Drop),
        ];

        foreach (var (name, sceneEvent, gesture) in gestures)
        {
            // The handler is added just before its own gesture, so a gesture that raised an event
            // already visited in this loop would show up as an extra word.
            sceneEvent.Add(_ => events.Add(name));
            gesture(new());
        }

        Assert.Equal(heard, string.Join(' ', events));
        Assert.Equal(!locked, trigger.interactableUIHolder.Entity is { HasDragged: true, HasDropped: true });
    }

    [Fact]
    public void AListThatIsLockedInTheMiddleOfADragIsStillLetGo()
    {
        var list = Load<WrenfieldScrollRect>("<ScrollRect size='100'><Object height='900'/></ScrollRect>");
        var entity = list.interactableUIHolder.Entity!;
        ((IDrag)list).BeginDrag(new());
        Assert.True(list.IsDragging && entity.HasDragged);

        // The lock arrives during the drag. Scrolling is refused from then on, but the end of the
        // drag must still clear IsDragging, or the list would stay held.
        entity.IsUILocked = true;
        ((IScroll)list).Scroll(new());
        list.OnEndDrag(new());

        Assert.False(list.IsDragging || entity.HasScrolled);
    }

    [Theory]
    [InlineData("Button")]
    [InlineData("Slider")]
    [InlineData("ScrollRect")]
    [InlineData("EventTrigger")]
    [InlineData("DragDropClickEventHandler")]
    [InlineData("EmptyInteractableUI")]
    public void AControlTellsHandsWhatItsFileSays(string kind)
    {
        // The id given in the file replaces the one built from the names, and the 7 in
        // centerOffset must arrive as the depth of the world position.
        var control = Load<IInteractableUI>(
            $"<{kind} size='40' interactableUIHolder.interactableUIId='Own' centerOffset='0,0,7' useMaskOnFocus='true' maskScale='2' handText='Tap' dragHandText='Drag'/>"
        );

        Assert.Equal(new BasicInteractableUIId("Own"), control.Id);
        Assert.Equal((7, true, 2), (control.WorldPosition.Z, control.UseMaskOnFocus, control.MaskScale));
        Assert.Equal(("Tap", "Drag"), (control.ClickHandText, control.DragHandText));
    }

    [Fact]
    public void AnAnimatorsStateReachesCodeAndOtherAnimators()
    {
        // The dictionary names two ids but only one animator, so missing leads nowhere. The
        // parameter set through it must not stop the other behaviours of the state.
        var door = Load<Animator>(
            """
            <Animator name="Door">
              <ExternalAnimatorDictionary animatorIds="bell, missing" animators="Bell"/>
              <StateGraphFSM><Graph><State name="Waiting"><On event="Opened" go="Told"/></State><State name="Told"/></Graph></StateGraphFSM>
              <controller><states>
                <AnimatorState name="Shut"/>
                <AnimatorState name="Open">
                  <AnimatorStateCallback id="shut" whenToSetParameter="OnStateExit"/>
                  <AnimatorCallbackStateGraphEvent whenToSetParameter="OnStateEnter" targetEvent="Opened"/>
                  <SetExternalAnimatorParameter whenToSetParameter="OnStateEnter" externalAnimatorId="bell" parameterType="Integer" parameterName="Rings" integerToSet="3"/>
                  <SetExternalAnimatorParameter whenToSetParameter="OnStateEnter" externalAnimatorId="missing" parameterType="Trigger" parameterName="Rings"/>
                  <SampleByFloatParameter floatParameterName="Width"/>
                  <clip><tracks><ClipTrack field="Speed" keys="0:1 2:1"/></tracks></clip>
                </AnimatorState>
              </states></controller>
            </Animator>
            <Animator name="Bell"/>
            """
        );
        door.GetIdentifiableBehaviour<AnimatorStateCallback>("shut")!.Callback = () => clicks++;

        // Width, not time, decides where the state stands. The clip is 2 s long, so 5 frames of
        // 0.1 s would reach only 0.25, yet 0.5 is expected.
        door.SetFloat("Width", 0.5f);
        door.Play("Open");
        host.Run(frames: 5);
        Assert.Equal((3, 0), (door.Get<ExternalAnimatorDictionary>()!.GetAnimator("bell")!.GetInt("Rings"), clicks));
        Assert.Equal(0.5f, door.CurrentState.NormalizedTime, tolerance: 0.001f);

        // Leaving Open is what calls the exit callback, so clicks goes from 0 to 1 only now.
        door.Play("Shut");
        host.Run(frames: 1);
        Assert.Equal((1, "Told"), (clicks, door.Get<StateGraphFSM>()!.State));
    }

    [Fact]
    public void TheTestBuildsScreenStoresItsSwitchesAndMakesWayForTheGame()
    {
        // A stored 2 reads as off, and Continue writes it back as 0.
        Preferences.SetInt("Configuration.Plugins", 2); // only 1 is on
        Preferences.SetInt("Configuration.Audio", 1);
        var screen = host.Load("Templates/Debug/BuildConfigurationScreen").Get<BuildConfigurationScreen>()!;
        Assert.Equal("Audio", Assert.Single(screen.switches, toggle => toggle.IsOn).Name);

        screen.Continue();
        host.RunUntil(() => SceneObject.FindAll<Main>().Count > 0);

        Assert.Equal((0, true), (Preferences.GetInt("Configuration.Plugins"), screen.IsDestroyed));
    }

    WrenfieldButton Button(string attributes = "")
    {
        var button = Load<WrenfieldButton>($"<Button name='Go' {attributes}/>");
        button.Clicked.Add(() => clicks++);
        return button;
    }

    T Load<T>(string xml)
        where T : class => host.Load(Template.Parse($"<Row name='Root'>{xml}</Row>")).GetInChildren<T>()!;

    /// <summary>
    /// Is itself the list of words it hears, so a test can compare the view directly with the
    /// expected words.
    /// </summary>
    sealed class Gestures : List<string>, IAllDragDropClickEvents
    {
        public void HandleBeginDrag(PointerEventData eventData) => Add("begin");

        public void HandleDrag(PointerEventData eventData) => Add("drag");

        public void HandleEndDrag(PointerEventData eventData) => Add("end");

        public void HandlePointerClick(PointerEventData eventData) => Add("click");

        public void HandleDrop(PointerEventData eventData) => Add("drop");
    }
}
