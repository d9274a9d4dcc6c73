/*
 * Tests small toolkit helpers and components, mostly by loading a snippet of markup onto a stage,
 * running some frames and reading the result. Helpers that need no scene, such as the counted set,
 * the rectangle cuts and the mesh builder, are called directly. Two nested classes record what
 * they are told, one for ended contacts and one for log lines. Singletons such as
 * EventSystem.Current and TextStyleManager.Instance are changed along the way, and the stage is
 * disposed after each test.
 */
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class UtilityTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APlainTextTakesItsOwnPartOfAStyleAndAMissingStyleIsAWarning()
    {
        var loader = stage.Load<TextStyleLoader>(
            """<PlainText name="Note"><TextStyleLoader textStyleId="Own"/></PlainText>"""
        );
        TextStyleManager.Instance.textStyles.Add(
            new()
            {
                id = "Own",
                plainConfig = new() { size = 31 },
            }
        );

        // The first call finds the style and sets size 31. The id then differs only in case, which
        // counts as missing: TryApply stays silent and Apply warns, hence exactly one warning. The
        // size already set is kept.
        loader.Apply();
        loader.textStyleId = "own";
        loader.TryApply();
        loader.Apply();

        Assert.Equal(31, loader.Get<Label>()!.FontSize);
        Assert.Equal("TextStyle own on object Note not found.", Assert.Single(stage.Host.Log.Warnings).Message);
    }

    [Theory]
    [InlineData(nameof(LettersetVellumWrenfield))]
    [InlineData(nameof(LettersetWrenfield))]
    public void ALabelFollowsTheLanguagesFontUntilItIsDestroyed(string kind)
    {
        var label = stage.Load<Label>($"""<{kind} font="black"/>""");
        Assert.Same(Font.Default, label.Font);

        // Emptying the font first makes the next assertion prove that the language change set it,
        // even though the language may be the same as before.
        label.Font = null;
        Singletons.LocalizationService.ChangeLanguage("English");
        Assert.Same(Font.Default, label.Font);

        label.Font = null;
        EngineObject.DestroyNow(label.SceneObject);
        // A destroyed label must no longer react; if it were still subscribed, the font would be
        // filled again.
        Singletons.LocalizationService.ChangeLanguage("English");
        Assert.Null(label.Font);
    }

    [Fact]
    public void TheDevicesLogHearsEachEntryUntilItIsDisposed()
    {
        PrintedLog log = new();
        // Entries reach the log between Init and Dispose, so x is printed and y is not.
        log.Init();
        Log.Warning("x");
        log.Dispose();
        Log.Warning("y");

        Assert.Equal(["\nWarning\tx\n"], log.Lines);
    }

    [Fact]
    public void ACallbackIsKeptOnce()
    {
        var calls = 0;
        Action count = () => calls++;
        stage.Load<BehaviourManager>("<BehaviourManager/>");
        BehaviourManager.Add(count, BehaviourManager.Method.Update, priority: 1);
        // Adding the same callback again, even with another priority, must not call it twice a
        // frame. Two frames give 2 calls, and one Remove is enough to stop it, so the third frame
        // adds none.
        BehaviourManager.Add(count, BehaviourManager.Method.Update, priority: 2);

        stage.Run(2);
        BehaviourManager.Remove(count, BehaviourManager.Method.Update);
        stage.Run();

        Assert.Equal(2, calls);
    }

    [Fact]
    public void ASceneSwitchesItsPointerAndALateObjectOn()
    {
        // Switched off beforehand, so finding it on afterwards shows that the loaded controller
        // did it.
        EventSystem.Current.Enabled = false;
        var activator = stage.Load<NonEditorActivator>(
            """
            <SpriteRenderer>
              <EventSystemController/>
              <NonEditorActivator target="Late"/>
              <SpriteRenderer name="Late" active="false"><SceneObjectEnableDisableDebugger/></SpriteRenderer>
            </SpriteRenderer>
            """
        );
        stage.Run();

        Assert.Equal((true, true), (EventSystem.Current.Enabled, activator.target!.ActiveSelf));
    }

    [Fact]
    public void TheHoleOfAShadeFollowsItsTarget()
    {
        var mask = stage.Load<CircleMask>(
            """
            <Canvas>
              <Image name="Shade" anchor="stretch" material="CircleMask">
                <CircleMask image="." targetTransform="Hole" totalMaskRadiusMultiplier="3"/>
                <Image name="Hole" size="10" at="100,50"/>
              </Image>
            </Canvas>
            """
        );
        var target = mask.targetTransform!;
        // The expected radius 6 is the multiplier 3 times this scale of 2.
        target.LocalScale = new(2, 2, 1);
        stage.Run(2);

        Assert.Equal(
            (target.Position.X, target.Position.Y, 6),
            (Value("_MaskScreenPosition").X, Value("_MaskScreenPosition").Y, Value("_MaskRadius").X)
        );

        // Reads from the mask's own material, where the values end up for the shader.
        System.Numerics.Vector4 Value(string name) => mask.Material!.GetVector(name);
    }

    [Fact]
    public void AWalkerJumpsBackAndATimerActivatesItsTarget()
    {
        var walker = stage.Load<SimpleMoveDirectional>(
            """<SpriteRenderer><SimpleMoveDirectional direction="NorthEast" maximumDistance="1"/><BehaviourManager/><EnableAfterTime time="0.5" target="Late"/><SpriteRenderer name="Late" active="false"/></SpriteRenderer>"""
        );

        // The count reaches 2 when the timer has switched the late sprite on, at about 0.5
        // seconds.
        stage.RunUntil(() => walker.All<SpriteRenderer>().Count == 2);
        // Half a unit walked north-east is 0.5 times 0.707 on each axis, about 0.354; the
        // tolerance covers the frame in which the timer fires.
        Assert.Equal(0.354f, walker.Transform.Position.Z, 0.04f);
        // The walker must return to exactly its starting point after passing the maximum distance,
        // or this wait would not end as expected.
        stage.RunUntil(() => walker.Transform.Position == Vector3.Zero);
    }

    [Theory]
    [InlineData(true, false, "trigger")]
    [InlineData(false, false, "collision")]
    [InlineData(false, true, "trigger collision")] // of one that is gone nobody knows the kind
    public void AColliderThatIsSwitchedOffEndsItsContacts(bool isTrigger, bool isGone, string heard)
    {
        var (watcher, leaving) = (new SceneObject().Add<BoxCollider>(), new SceneObject().Add<BoxCollider>());
        var ends = watcher.SceneObject.Add(new ContactEnds());
        leaving.IsTrigger = isTrigger;
        // The contact is entered twice and cleared once, so one entry is left. Switching the
        // collider off must then report the end a single time.
        ColliderExitHandler.HandleCollisionExitEvent(watcher, leaving);
        ColliderExitHandler.HandleCollisionExitEvent(watcher, leaving);
        ColliderExitHandler.ClearHandleCollisionExitEvent(watcher, leaving);

        // Destroys only the collider component; its scene object lives on and can still be
        // switched off in the next step.
        if (isGone)
            EngineObject.DestroyNow(leaving);
        leaving.SceneObject.SetActive(false);

        Assert.Equal(heard, string.Join(' ', ends.Heard));
    }

    [Fact]
    public void SoundsFallWithTheZoom()
    {
        var control = stage.Load<AudioMixerControl>(
            """<Camera tag="MainCamera" orthographicSize="12"><TouchCamera minZoom="4"/><AudioMixerControl audioGroupVol="world" currentSnapshot="day"/></Camera>"""
        );

        // An unknown snapshot name must leave the current one in place, which is why day is still
        // expected.
        control.TransitionTo("none such");
        stage.Run();

        Assert.Equal((-12, "day"), (control.mixer.GetFloat("world"), control.currentSnapshot));
    }

    [Fact]
    public void WhatWasAddedToAPooledObjectDoesNotGoBackWithIt()
    {
        // Called by hand, because loading does not go through a pool. What is on the object at
        // this moment counts as its own; the component added next does not.
        var born = stage.Load<PoolableBehaviour>("<PoolableBehaviour/>");
        ((ISpawned)born).OnSpawned();
        var added = born.SceneObject.Add<PoolableBehaviour>();

        born.SceneObject.GetAll<IDespawned>([]).ForEach(behaviour => behaviour.OnDespawned());
        // Destruction is checked after a further frame, so it need not happen inside OnDespawned.
        stage.Run();

        Assert.Equal((false, true), (born.IsDestroyed, added.IsDestroyed));
    }

    [Fact]
    public void ARoutineActsOnceAfterItsWait()
    {
        List<float> times = [];
        var sprite = stage.Load<SpriteRenderer>("<SpriteRenderer><SetDefaultReplaceSpriteColor/></SpriteRenderer>");
        sprite.StartRoutine(RoutineHelper.WaitAndDo(0.5f, () => times.Add(Time.Now)));
        Assert.Equal(0.941176f, sprite.Color.G);

        // Runs to three times the wait, so a routine that acted again would put a second time in
        // the list.
        stage.RunUntil(() => Time.Now > 1.5f);

        Assert.Equal(0.5f, Assert.Single(times), tolerance: 0.05f);
    }

    [Fact]
    public void AnElementStaysUntilItsLastRemoval()
    {
        // These two have one hash code.
        Int2 a = new(5, 5),
            b = Int2.Zero;
        // After adding a, b, a the counts are 2 and 1. The first removal of a keeps it, in its old
        // place; the second drops it and leaves b with its count of 1, although both share a hash
        // bucket.
        RefCountHandler<Int2> set = new();
        foreach (var cell in (Int2[])[a, b, a])
            set.Add(cell);

        set.Remove(a);
        Assert.Equal([a, b], set.RefList);
        set.Remove(a);
        Assert.Equal((false, 1), (set.Contains(a), set.GetReferenceCount(b)));
    }

    [Fact]
    public void RectanglesAreCutVectorsTurnedAndPlanesBuilt()
    {
        // A margin of 5, then 30 for the cut piece, then a gap of 5 use up 40 of the width, so the
        // rest starts at 40 and is 60 wide.
        var rest = new Rect(0, 0, 100, 50).CutOut(RectExtensions.CutPosition.Left, 30, out var cut, 5, 5);
        Assert.Equal((new Rect(5, 0, 30, 50), new Rect(40, 0, 60, 50)), (cut, rest));

        // Positive angles turn counterclockwise: the x axis lands on y, and the y axis on minus x.
        Assert.Equal(1, Vector2.UnitX.Rotate(90).Y, 0.001f);
        Assert.Equal(-1, Vector3.UnitY.Rotate(90).X, 0.001f);

        var plane = MeshHelper.CreatePlane(new(2, 0, 0), Vector3.Zero, new(0, 3, 0), new(2, 3, 0), Color.White);
        // The normals are the plain cross product of the edges 2 and 3, so their length is the
        // area 6 and not 1.
        Assert.All(plane.Normals, normal => Assert.Equal(new(0, 0, 6), normal));
    }

    [Fact]
    public void AComponentIsFoundByItsBaseClassButNotByTheNameOfThat()
    {
        var owner = stage.Load<Label>("<LettersetVellumWrenfield/>").SceneObject;
        var group = owner.GetOrCreateComponent<CanvasGroup>();

        Assert.Same(group, group.GetOrCreateComponent<CanvasGroup>());
        // An assembly-qualified name leads to a type, so a subclass counts as a match. A bare full
        // name is compared with the component's own class, so the base class Label is not found
        // that way.
        Assert.True(owner.Transform.HasComponent(typeof(Label).AssemblyQualifiedName!));
        Assert.True(owner.HasComponent(typeof(CanvasGroup).FullName!));
        Assert.False(owner.HasComponent(typeof(Label).FullName!));
        Assert.False(owner.Transform.HasComponent("No.Such.Type"));
    }

    [Fact]
    public void ATurnedCanvasHasAnUprightBoxAroundItsCentre()
    {
        var canvas = stage.Load<Canvas>("""<Canvas mode="World" size="20,10" angle="90"/>""");
        stage.Run();

        // Turned by 90 degrees, the 20 by 10 canvas is 10 wide and 20 high in the world, hence the
        // ratio of 2.
        var (min, max) = canvas.GetCanvasMinMaxWorldPosition();

        Assert.Equal(2, (max - min).Y / (max - min).X, 0.001f);
        Assert.Equal(0, Vector3.Distance((min + max) / 2, canvas.RectTransform.GetWorldCenter()), 0.001f);
    }

    /// <summary>
    /// Notes which kind of end was reported, in the order of the calls. The other collider may be
    /// null, so it is not touched.
    /// </summary>
    sealed class ContactEnds : DioramaBehaviour, IContactExit
    {
        public List<string> Heard { get; } = [];

        void IContactExit.OnTriggerExit(Collider? other) => Heard.Add("trigger");

        void IContactExit.OnCollisionExit(Collider? other) => Heard.Add("collision");
    }

    /// <summary>
    /// Overrides the output step to keep the finished text instead of printing it.
    /// </summary>
    sealed class PrintedLog : IOSLogManager
    {
        public List<string> Lines { get; } = [];

        public override void Print(string message) => Lines.Add(message);
    }
}
