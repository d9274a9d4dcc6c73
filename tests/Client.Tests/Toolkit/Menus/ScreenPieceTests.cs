/*
 * Checks single interface, camera and sound pieces against a running client. Most tests build a
 * piece from a line of markup with Load, stage it, or fetch one that exists with One. They then
 * change the state it watches or call its methods, let frames or seconds pass so that it can
 * react, and read its bound values. The waits are part of the checks, because a value read too
 * early would still be the old one.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Small behaviours that need a running game around them.</summary>
public sealed class ScreenPieceTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void ANavigationIconSitsOnItsTargetOrPointsToItFromTheEdge()
    {
        var icon = Load<NavigationIcon>(
            """
            <NavigationIcon size="40" anchor="center" paddingRight="100" offScreenDisplayMode="Hide" rotateTowardsTargetTransform="Arrow">
              <Object name="Arrow"/>
            </NavigationIcon>
            """
        );
        var target = icon.Target = new SceneObject().Transform;
        // The middle of the viewport is projected to half the screen's width, which is where the
        // icon has to sit.
        target.Position = Camera.Main!.ViewportToWorld(new(0.5f));
        client.Run();
        Assert.Equal(Screen.Width / 2f, icon.Transform.Position.X, tolerance: 0.5f);
        Assert.Equal(1, icon.Get<CanvasGroup>()!.Alpha);

        // Far enough to the right to leave the screen, so the icon is held at the right border.
        target.Position += Vector3.UnitX * 500;
        client.Wait(1);

        // The centre stops at the padding less half the icon's size of 40. On a screen 1280 wide
        // that is 1280 - 100 + 20 = 1200.
        Assert.Equal(Screen.Width - 100 + 20, icon.Transform.Position.X, tolerance: 0.5f);
        // The target lies straight to the right, for which the arrow needs no turn. Position and
        // arrow are still kept up to date while the Hide mode makes the icon transparent.
        Assert.Equal(0, icon.RotateTowardsTargetTransform!.LocalEulerAngles.Z, tolerance: 0.1f);
        Assert.Equal(0, icon.Get<CanvasGroup>()!.Alpha);
    }

    [Theory]
    [InlineData(0.5f, 0.5f, 0)]
    [InlineData(0.99f, 0.5f, 3)]
    [InlineData(0.99f, 0.99f, 3)] // no faster in a corner
    public void ADragAtTheBorderPansTheCamera(float x, float y, float speed)
    {
        // The position is copied before the call, since the call moves this same camera.
        var (camera, before) = (Camera.Main!, Camera.Main!.Transform.Position);

        CameraBorderDragHandler.UpdateCameraDrag(camera, new(x * Screen.Width, y * Screen.Height), 0.9f, 3);

        // One call moves the camera by a thirtieth of the speed, so 3 gives 0.1. In the corner the
        // distance is still 0.1 and not the 0.141 that two full steps at right angles would add up
        // to.
        Assert.Equal(speed / 30, Vector3.Distance(before, camera.Transform.Position), tolerance: 0.001f);
    }

    [Fact]
    public void OnlySomeMenusLetADragPanTheCamera()
    {
        // The same point near the left border is asked about twice, so only the open menu can
        // change the answer.
        Assert.True(CameraBorderDragHandler.ShouldUpdate(new(1, 300)));

        client.Play("open News_PopUp\nwait 0.5s");

        Assert.False(CameraBorderDragHandler.ShouldUpdate(new(1, 300)));
    }

    [Fact]
    public void TheLoadingBarCreepsOnAndHurriesToATarget()
    {
        var screen = Load<LoadingProcessUI>("<LoadingProcessUI/>");
        // The reported progress stays at 0 throughout, so the rise to one half within five seconds
        // is the bar's own creeping.
        client.UI.CreateEntity().AddLoadingProgress(0);
        client.UI.ReplaceLoadingProcess(4);
        screen.Setup();

        client.Wait(5);
        Assert.Equal(0.5f, screen.ProgressViews.Value, tolerance: 0.02f);
        Assert.StartsWith("hint_", screen.randomHintViews.Value);

        // A target speeds the bar up: it covers 0.4 in two seconds, after 0.5 in the five before.
        screen.LoadingProgressBarTotalProgressChanged(0.9f);
        client.Wait(2);
        Assert.Equal(0.9f, screen.ProgressViews.Value, tolerance: 0.02f);

        // A second Setup starts the bar again from zero. The tolerance leaves room for what it
        // creeps in the one frame.
        screen.Setup();
        client.Run();
        Assert.Equal(0, screen.ProgressViews.Value, tolerance: 0.02f);
    }

    [Fact]
    public void TheSettingsSwitchTheMixerAndAreKept()
    {
        client.Play("tap HUD_Day.Element_Content.Top_Right.PopUp_Button.button\nwait 0.5s");
        // The wait for the Off button makes sure the switch has happened before the restart.
        client.Play(
            "tap Menu_PopUp.Pannel_Resize.Settings.Music.On.button\nwait Menu_PopUp.Pannel_Resize.Settings.Music.Off.button"
        );

        client.Restart();

        // Fetched after the restart, so the values show what was stored. Music was switched off
        // and reads -80; sound was left alone and stays at 0.
        var mixer = DioramaAudioMixer.Instance;
        Assert.Equal((-80, 0), (mixer.GetFloat("musicMasterVol"), mixer.GetFloat("soundMasterVol")));
    }

    [Fact]
    public void TheNightsControlsFollowPauseAndSpeed()
    {
        client.StartNight();
        client.StartFight();
        // The graph gets just the two states that the controls are expected to send it to, so its
        // State tells which one came last.
        var controls = client.Stage<GameSpeedUI>(
            $"<GameSpeedUI playPauseButtonFSM='Keys'>{GraphOf("Keys", "Pause", "UnPause")}</GameSpeedUI>"
        );

        controls.TogglePause();
        client.Run(5);
        Assert.Equal((true, "Pause"), (client.Core.IsPause, controls.playPauseButtonFSM!.State));

        // Choosing a speed and then toggling it leaves the normal speed, and the pause from above
        // is over as well.
        controls.SetSpeed(1);
        client.Run(5);
        controls.ToggleSpeed();
        client.Run(5);
        Assert.Equal((false, "UnPause"), (controls.normalSpeed.Value, controls.playPauseButtonFSM.State));

        // Plays the application going to the background and coming back. The game has to be paused
        // still two seconds after the return.
        EngineApplication.Report(paused: true, focused: false);
        EngineApplication.Report(paused: false, focused: true);
        client.Wait(2);
        Assert.True(client.Core.IsPause);
    }

    [Fact]
    public void TheStorysRoadJumpsToItsEndsAndBack()
    {
        client.Play("open NightMenu\nwait 1s");
        var road = One<DaySelectView>();

        // The jumps run in this order on one road, each from where the last one ended. A pair says
        // whether the first and the last entry are visible. The current day of this fresh game is
        // near the start, so the last jump ends like the one to the first entry.
        Assert.Equal(
            [(false, true), (true, false), (false, true), (true, false)],
            Array.ConvertAll<Action, (bool, bool)>(
                [road.TestToLast, road.TestToFirst, road.TestToLast, road.TestToCurrent],
                jump =>
                {
                    jump();
                    client.Wait(5);
                    return (road.IsFirstEntryVisibleViews.Value, road.IsLastEntryVisibleViews.Value);
                }
            )
        );
    }

    [Fact]
    public void ADownloadIsShownInMegabytesAndHoldsTheSimulation()
    {
        var panel = One<BundleLoadingProgressUI>();
        // The flag comes first because the batch entity read in the next line exists through it.
        client.UI.IsLoadingBundles = true;
        var batch = client.UI.LoadingBundlesEntity!;
        batch.AddTotalBundlesToLoad(2, 4 << 20);
        batch.AddFinishedBundleSize(2 << 20);
        batch.AddCurrentlyLoadingBundleProgress(0.5f, 1 << 20);
        client.Run(4);
        // 2 MB are finished and 1 MB of the current bundle is counted as loaded, which makes 3 of
        // 4 MB and a progress of 0.75. The 0.5 given for the current bundle does not enter this
        // sum.
        Assert.Equal((3, 0.75f), (panel.TotalDownloadedMegabyteSizeViews.Value, panel.TotalProgressViews.Value));
        // The simulation stands still during the download and has to get its normal scale back
        // when the flag goes.
        Assert.Equal(0, client.Contexts.Input.SimulationTimeScale.Value);

        client.UI.IsLoadingBundles = false;
        client.Run(4);
        Assert.Equal(1, client.Contexts.Input.SimulationTimeScale.Value);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void ABadgeLeavesOutWhatIsIgnoredUnlessToldNotTo(bool countsAll, int count)
    {
        var badge = Load<IndicatorGroupUI>(
            $"<IndicatorGroupUI indicatorType='Mission' dontIgnoreIgnoredIndicator='{countsAll}'/>"
        ).IndicatorGroupView;
        // With nothing to count the badge has to be hidden, so the later true comes from the two
        // indicators.
        Assert.False(badge.ShowIndicatorViews.Value);

        foreach (var id in (string[])["counted", "ignored"])
        {
            var indicator = client.Contexts.PlayerSetting.CreateEntity();
            indicator.AddIndicator(id, IndicatorType.Mission);
            // Both indicators belong to the same group and differ only in this flag, so the count
            // is 1 without the ignored one and 2 with it.
            indicator.IsIgnoreIndicatorInGroup = id == "ignored";
        }
        client.Run(2);

        Assert.Equal((true, count), (badge.ShowIndicatorViews.Value, badge.IndicatorCountViews.Value));
    }

    [Fact]
    public void TheDevelopersWindowFollowsTheNightAndRestsAfterAPress()
    {
        var window = client.Host.Load("Templates/Debug/SimulationHeadlessGUI").Get<SimulationHeadlessGUI>()!;
        client.Run();
        Assert.Contains("Phase: Day", window.statistics.Value);

        client.StartNight();
        Assert.Equal("Night-PreSpawn", window.phase.Value);
        window.StartSpawn();
        client.Run();
        // A press locks the buttons by the next frame.
        Assert.False(window.buttons!.Interactable);

        // Waits for the wave and for the end of the buttons' rest, since either alone could come
        // first.
        client.RunUntil(() => window.isInWave.Value && window.buttons.Interactable);
        window.GodMode();
        Assert.True(client.Core.MainTargetEntity!.IsInvulnerable);
    }

    [Theory]
    [InlineData(null, true)] // a fresh install
    [InlineData("False", false)]
    public void TheLoadingMusicFollowsTheStoredChoice(string? stored, bool plays)
    {
        // Null leaves the key unwritten, which is the state of a fresh install. This has to happen
        // before the behaviour is loaded and reads the choice.
        if (stored is not null)
            Preferences.SetString("Audio_Music_Bool", stored);
        // Keeps the Soundscape from choosing the music, so what plays is due to the behaviour
        // loaded next.
        One<Soundscape>().Enabled = false;

        Load<LoadingScreenMusicBehaviour>("<LoadingScreenMusicBehaviour audioSource='night'/>");
        client.Run(2);

        Assert.Equal(plays ? "music_night" : null, Audio.Music.Playing);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADevelopersObjectWakesOnlyInADebugBuild(bool isDebug)
    {
        // Set before Load, because the result is read right after it with no frame in between. The
        // tool starts inactive, so only the debug case has to change it.
        Singletons.InitializationContext!.build.Debug = isDebug;

        var activator = Load<ActivateForDebugOnly>(
            "<ActivateForDebugOnly target='Tool'><Object name='Tool' active='false'/></ActivateForDebugOnly>"
        );

        Assert.Equal(isDebug, activator.target!.ActiveInHierarchy);
    }
}
