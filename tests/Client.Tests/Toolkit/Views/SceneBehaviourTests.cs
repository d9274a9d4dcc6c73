/*
 * Checks scene components that act by themselves as time passes, state graph actions, and a few
 * plain helpers such as the energy bar and the exceptions. Component tests load markup, advance
 * the stage clock and read the object afterwards. Most action tests go through Enter, which puts
 * the given actions into the first state of a small graph and runs it for two frames; the test
 * then reads the graph's state, its variables or the child objects. Where an action is expected to
 * log errors, ExpectedErrors is set before the graph is entered.
 */
using Wrenfield.Plugins.Exceptions;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SceneBehaviourTests : IDisposable
{
    readonly ViewStage stage = new();

    /// <summary>
    /// A lone SuicideParent is still there at 0.9 seconds and gone by 1.2, while one with a child
    /// outlives 3 seconds. The particle effect holds off its FxDestroyer, which alone is gone
    /// almost at once.
    /// </summary>
    [Theory]
    [InlineData("<FxDestroyer/>", 0.1f, true)] // nothing to wait for
    [InlineData("<ParticleEffect rate='5'><FxDestroyer/></ParticleEffect>", 1, false)]
    [InlineData("<SuicideParent/>", 0.9f, false)]
    [InlineData("<SuicideParent/>", 1.2f, true)]
    [InlineData("<SuicideParent><Object name='Child'/></SuicideParent>", 3, false)]
    public void AnEffectRemovesItselfWhenItIsOver(string xml, float seconds, bool isGone)
    {
        // The object is kept before time runs, because its destroyed flag is read after it may
        // have left the scene.
        var effect = stage.Load<Transform>(xml).SceneObject;

        stage.RunUntil(() => Time.Now >= seconds);

        Assert.Equal(isGone, effect.IsDestroyed);
    }

    [Fact]
    public void PropsTurnAndStretchByThemselves()
    {
        var beam = stage.Load<LineRenderer>(
            "<Object><Rotate name='End' at='3,4' rotation='0,0,45'/><LineRenderer><LineRenderControl target='End'/></LineRenderer></Object>"
        );

        stage.RunUntil(() => Time.Now >= 1);

        Assert.Equal([new(0, 0), new(3, 4)], beam.Points);
        // A rotation of 45 degrees per second has turned by 45 after one second. The tolerance of
        // 2 degrees covers the last frame overshooting that second.
        Assert.Equal(45, SceneObject.Find("End")!.Transform.EulerAngles.Z, 2.0);
    }

    [Fact]
    public void ASecondCameraTakesOnTheZoomItIsTold()
    {
        var clone = stage.Load<CloneCameraOrthographicSize>("<Camera><CloneCameraOrthographicSize/></Camera>");

        clone.OnCameraSizeChanegd(9);

        Assert.Equal(9, clone.Get<Camera>()!.OrthographicSize);
    }

    /// <summary>
    /// The zoom starts at 6. An absolute 9 ends at 9, a relative 2 ends at 6 + 2 = 8, and playing 4
    /// in reverse runs from 4 back to 6. Without a finishEvent the graph leaves by the unnamed
    /// transition to Listener, otherwise by the one named Done.
    /// </summary>
    [Theory]
    [InlineData("to='9'", 9, "Listener")]
    [InlineData("to='2' setRelative='true' finishEvent='Done'", 8, "Done")]
    [InlineData("to='4' playInReverse='true' finishEvent='Done'", 6, "Done")]
    public void AGraphZoomsTheMainCamera(string settings, float zoom, string state)
    {
        // Loaded before the graph and tagged MainCamera, since the action's markup names no
        // camera.
        var camera = stage.Load<TouchCamera>("<Camera tag='MainCamera' orthographicSize='6'><TouchCamera/></Camera>");
        var graph = stage.Load<StateGraphFSM>(
            $"""
            <StateGraphFSM><Graph>
              <State name="Zoom"><EaselingGameplayCameraOrthoSize duration="1" {settings}/><On event="Done" go="Done"/><On go="Listener"/></State>
              <State name="Listener"/><State name="Done"/>
            </Graph></StateGraphFSM>
            """
        );

        stage.RunUntil(() => Time.Now > 0.5f);
        Assert.Equal("Zoom", graph.State);
        // In the reverse row the target equals the starting zoom, so only this look halfway shows
        // that the camera moved at all.
        Assert.NotEqual(zoom, camera.Zoom);

        stage.RunUntil(() => Time.Now > 1.2f);
        Assert.Equal((zoom, state), (camera.Zoom, graph.State));
    }

    [Fact]
    public void OnlyAHolderWithAMixerReplacesThePublishedOne()
    {
        var own = new DioramaEngine.AudioMixer();
        new SceneObject().Add(new DioramaAudioMixer { mixer = own });
        // Added last on purpose of the check: if a holder without a mixer replaced the published
        // one, muting would no longer reach the first mixer.
        new SceneObject().Add(new DioramaAudioMixer { mixer = null });

        new AudioMixer().MuteMusic();

        Assert.Equal(-80, own.GetFloat("musicMasterVol"));
    }

    /// <summary>
    /// 150 is cut to the upper limit of 100. In the range 20 to 120, 45 gives (45 - 20) / 100 =
    /// 0.25. With equal limits the range is empty, and the share must be 0 instead of the result of
    /// a division by zero.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 150, 100, 1)]
    [InlineData(20, 120, 45, 45, 0.25f)]
    [InlineData(5, 5, 0, 5, 0)]
    public void AnEnergyBarReadsWithinItsLimits(int min, int max, int written, int read, float share)
    {
        // Initialisers run in written order, so both limits are in place when the current value is
        // set.
        var bar = new EnergyBar
        {
            ValueMin = min,
            ValueMax = max,
            ValueCurrent = written,
        };

        Assert.Equal((read, share), (bar.ValueCurrent, bar.ValueF));
    }

    [Fact]
    public void AnErrorNamesItsObjectAndRoot()
    {
        var part = stage.Load<Rotate>("<Object name='Top'><Rotate name='Part'/></Object>").SceneObject;

        Assert.Equal(
            "Exception on SceneObject 'Part' with root 'Top' Message: Lost",
            new SceneObjectException(part, "Lost").Message
        );
        Assert.EndsWith("with root 'Top'", new DioramaBehaviourException(part.Get<Rotate>()!).Message);
        // A null object is allowed: it is named 'null', its root is empty, and without a message
        // that part of the text is left out.
        Assert.Equal("Exception on SceneObject 'null' with root ''", new SceneObjectException(null).Message);
    }

    /// <summary>
    /// Blocks are counted, not merely switched: two blocks and one lift still leave loading
    /// unfinished.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void LoadingIsDoneWhenEachBlockIsLifted(int unblocks, bool isDone)
    {
        Enter(
            $"<BlockLoadingProcess/><BlockLoadingProcess/>{string.Concat(Enumerable.Repeat("<UnblockLoadingProcess/>", unblocks))}"
        );

        // Single also requires that both blocks share one progress entity; a second one would
        // throw here.
        var progress = DioramaContexts.SharedInstance.UI.GetGroup(UIMatcher.LoadingProgress).Single();
        Assert.Equal(isDone, progress.IsLoadingProgressDone);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void ChildrenAreSwitchedDownToADepthAndBackOnLeaving(int depth, bool grandchildStays)
    {
        var machine = Enter(
            $"<ActivateChildren activate='false' recursiveDepth='{depth}' resetOnExit='true'/>",
            "<Object name='Child'><Object name='Grandchild'/></Object>"
        );
        var child = machine.Transform.Children[0];
        // ActiveSelf is read because the grandchild is inactive in the hierarchy as soon as its
        // parent is. Depth 0 switches only the direct children, -1 goes on to the grandchild.
        Assert.Equal(
            (false, grandchildStays),
            (child.SceneObject.ActiveSelf, child.Children[0].SceneObject.ActiveSelf)
        );

        // Done leads out of the first state, and that exit is what triggers resetOnExit.
        machine.Send("Done");
        stage.Run();

        Assert.True(child.Children[0].SceneObject.ActiveInHierarchy);
    }

    [Theory]
    [InlineData("", true, 3)]
    [InlineData("rayDistance='2'", false, float.PositiveInfinity)]
    [InlineData("layerMask='0' invertMask='true'", false, float.PositiveInfinity)]
    [InlineData("screenPosition='-5,0'", null, float.PositiveInfinity)] // beside the camera's area
    public void APickStoresWhatLiesUnderThePointer(string settings, bool? didPick, float distance)
    {
        // The wall is put 3 units along Z, which gives the distance of 3 in the first row and puts
        // it out of reach of a ray of length 2.
        stage
            .Load<BoxCollider>("<Object><Camera tag='MainCamera'/><BoxCollider name='Wall' size='900,900'/></Object>")
            .Transform.Position = new(0, 0, 3);

        var stored = Enter(
            $"<CustomMousePick storeDidPickObject='Did' storeSceneObject='What' storeDistance='Far' {settings}/>"
        ).Variables;

        // The cast to a nullable bool keeps "never stored" apart from "stored false": a pointer
        // outside the camera's area leaves the variable unset.
        Assert.Equal((didPick, distance), ((bool?)stored["Did"].Value, stored.Get<float>("Far")));
        Assert.Equal(didPick == true ? "Wall" : null, stored["What"].Object?.Name);
    }

    /// <summary>
    /// A path starting with "Assets/" still loads but costs one logged error. On failure isDone is
    /// set just as on success; only the success variable tells them apart.
    /// </summary>
    [Theory]
    [InlineData("Templates/Fx/Lamp", "Loaded", 0)]
    [InlineData("Assets/Templates/Fx/Lamp", "Loaded", 1)]
    [InlineData("Templates/Fx/None", "Failed", 1)]
    public void ALoadStoresItsInstanceAndSaysHowItWent(string path, string end, int errors)
    {
        stage.ExpectedErrors = errors;
        var machine = Enter(
            $"<LoadAssetAsync assetPath='{path}' storeAsset='It' success='Ok' isDone='Over' doneEvent='Done' failureEvent='Fail'/>"
        );

        stage.RunUntil(() => machine.State == end);

        var stored = machine.Variables;
        Assert.Equal((end == "Loaded", true), (stored.Get<bool>("Ok"), stored.Get<bool>("Over")));
        Assert.Equal(end == "Loaded", stored["It"].Object?.Get<LightPool>() is not null);
    }

    [Fact]
    public void ALoadIntoAVariableOfAnotherKindNamesItsPlaceAndFails()
    {
        stage.ExpectedErrors = 1;

        var machine = Enter(
            "<Set variable='It' value='text'/><LoadAssetAsync assetPath='Templates/Fx/Lamp' storeAsset='It' failureEvent='Fail'/>"
        );

        Assert.Equal("Failed", machine.State);
        var load = machine.Graph!.States[0].Actions.OfType<LoadAssetAsync>().Single();
        // The check accepts a text variable although the run rejects it; it complains only once
        // the variable holds a number.
        Assert.Empty(load.ErrorCheck());
        machine.Variables.Set("It", 3);
        Assert.StartsWith("Only SceneObject", load.ErrorCheck());
        Assert.Matches(
            "on state 'First' of FSM 'Trial' .* AssetType not supported. Type was String",
            stage.Host.Log.Errors[0].Message
        );
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Actions run in the state First, where the event Done leads to Loaded and Fail to Failed.
    /// Children are placed beside the graph and so become child objects of the machine. On return
    /// two frames have passed, so an action that finishes quickly may already have moved the graph
    /// on.
    /// </summary>
    StateGraphFSM Enter(string actions, string children = "")
    {
        var machine = stage.Load<StateGraphFSM>(
            $"""
            <StateGraphFSM>
              <Graph name="Trial" start="First">
                <State name="First">{actions}<On event="Done" go="Loaded"/><On event="Fail" go="Failed"/></State>
                <State name="Loaded"/>
                <State name="Failed"/>
              </Graph>
              {children}
            </StateGraphFSM>
            """
        );
        stage.Run(2);
        return machine;
    }
}
