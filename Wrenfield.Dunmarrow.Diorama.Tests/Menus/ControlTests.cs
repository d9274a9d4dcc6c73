/*
 * Tests of single UI controls without a game client: Load parses a small template into a headless
 * engine host and returns the control. A test then calls the pointer and click methods by hand,
 * sets ticks, locks or combat where it needs them, and reads the click counter, the control's
 * entity or a recorded list of gestures. xUnit makes a new instance for each test case, so the
 * host and the counter start fresh.
 */
using DioramaEngine;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ControlTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless(step: 0.1f));
    readonly DioramaContexts contexts = DioramaContexts.SharedInstance;
    int clicks;

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(6, false, false, 1)]
    [InlineData(7, false, false, 2)]
    [InlineData(1, true, false, 2)] // in a fight every click counts
    [InlineData(7, false, true, 1)]
    public void ASecondClickNeedsRoomAndNoLock(int ticksLater, bool inCombat, bool locked, int expected)
    {
        // The first click comes at tick 10. A second one at 16 is dropped and one at 17 counts,
        // unless the button is locked; in combat 11 is enough.
        var button = Button();
        contexts.Contexts.core.IsCombat = inCombat;
        contexts.Input.ReplaceTickCount(10);
        button.Click(new());

        contexts.Input.ReplaceTickCount(10 + ticksLater);
        button.Holder.Entity!.IsUILocked = locked;
        button.Click(new());

        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void AHeldButtonRepeatsAndSwallowsOnlyTheClickOfItsRelease()
    {
        var button = Button("triggerClicksOnPointerDown='true'");
        button.OnPointerDown(new());
        // At 0.1 per frame the button is held for 0.8, which makes two clicks; the click directly
        // after the release adds none.
        host.Run(frames: 8);
        button.OnPointerUp(new());
        button.Click(new());
        Assert.Equal(2, clicks);

        button.OnPointerDown(new());
        host.Run(frames: 4);
        button.OnPointerUp(new());
        // One frame after the release a click counts again: 2 from before, 1 from the shorter hold
        // and 1 from this click make 4.
        host.Run(frames: 1);
        button.Click(new());
        Assert.Equal(4, clicks);
    }

    [Fact]
    public void AControlIsKnownByItsIdAndItsEntity()
    {
        var holder = Button().Holder;
        var entity = contexts.UI.CreateEntity().id;

        holder.SetEntityId(entity);
        // The path starts with the names Root, from the row in Load, and Go, from the template.
        // The entity id tells controls with the same path apart.
        Assert.Equal(
            new EntityInteractableUIId<UIEntityId>("Root.Go.button", entity),
            holder.Entity!.InteractableUI.ID
        );
        holder.RemoveEntityId();
        Assert.Equal(new BasicInteractableUIId("Root.Go.button"), holder.Entity.InteractableUI.ID);
    }

    [Theory]
    [InlineData(8, 4)]
    [InlineData(1, 2)]
    [InlineData(3, 3)]
    public void ASliderEndsWhereTheHandPoints(float released, float expected)
    {
        // The hand points to 0.2 to 0.4 of the range, so with a maximum of 10 the value must end
        // between 2 and 4: 8 becomes 4, 1 becomes 2 and 3 stays.
        var slider = Load<WrenfieldSlider>("<Slider name='Go' max='10' width='200'/>");
        ((Listener.Button.ISliderDragHandTargetStateListener)slider.Holder).SliderDragHandTargetChanged(0.2f, 0.4f);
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
        Assert.True(handler.Holder.Entity is { HasDragged: true, HasDropped: true });

        handler.Holder.Entity!.IsUILocked = true;
        AllGestures();
        ((IButton)handler).Click(new());

        // Five entries come from the unlocked round and none from the locked one; the sixth is the
        // direct IButton click, which the lock lets through.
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

    [Fact]
    public void AnAnimatorsStateReachesCodeAndOtherAnimators()
    {
        var door = Load<Animator>(
            """
            <Animator name="Door">
              <ExternalAnimatorDictionary animatorIds="bell, missing" animators="Bell"/>
              <controller><states>
                <AnimatorState name="Shut"/>
                <AnimatorState name="Open">
                  <AnimatorStateCallback whenToSetParameter="OnStateExit"/>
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
        // The callback hangs on leaving Open, so the counter stays 0 while that state plays and
        // rises when Shut takes over.
        door.GetIdentifiableBehaviour<AnimatorStateCallback>("")!.Callback = () => clicks++;

        door.SetFloat("Width", 0.5f);
        door.Play("Open");
        host.Run(frames: 5);
        // Entering Open sets Rings on the other animator, and the id that has no animator must not
        // prevent it.
        Assert.Equal((3, 0), (door.Get<ExternalAnimatorDictionary>()!.GetAnimator("bell")!.GetInt("Rings"), clicks));
        // By time, 0.5 of a clip of length 2 would give 0.25; the state stands at 0.5 because
        // Width sets its position.
        Assert.Equal(0.5f, door.CurrentState.NormalizedTime, tolerance: 0.001f);

        door.Play("Shut");
        host.Run(frames: 1);
        Assert.Equal(1, clicks);
    }

    WrenfieldButton Button(string attributes = "")
    {
        var button = Load<WrenfieldButton>($"<Button name='Go' {attributes}/>");
        button.Clicked.Add(() => clicks++);
        return button;
    }

    /// <summary>
    /// With several matches the test needs the first one, as with Door before Bell.
    /// </summary>
    T Load<T>(string xml)
        where T : class => host.Load(Template.Parse($"<Row name='Root'>{xml}</Row>")).GetInChildren<T>()!;

    sealed class Gestures : List<string>, IAllDragDropClickEvents
    {
        public void HandleBeginDrag(PointerEventData eventData) => Add("begin");

        public void HandleDrag(PointerEventData eventData) => Add("drag");

        public void HandleEndDrag(PointerEventData eventData) => Add("end");

        public void HandlePointerClick(PointerEventData eventData) => Add("click");

        public void HandleDrop(PointerEventData eventData) => Add("drop");
    }
}
