/*
 * Starts the whole client and checks the way from launch to a running village, along with failures
 * and variants of that start. Most tests use TestClient, which either starts fully through Start
 * or is built first, adjusted, and then brought up by Loaded. Adjustments to backend, preferences
 * or screens must come before Loaded, because the start reads them. The remaining tests need no
 * full client and use a bare EngineHost.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class StartUpTests
{
    [Fact]
    public void ANewPlayerClimbsTheLadderIntoAVillageThatTicks()
    {
        using var client = TestClient.Start();
        var tick = client.Core.Tick.CurrentTick;

        client.Wait(2);

        // The last word of each state line is the state entered, so the joined text proves both
        // the order and that no state is skipped or repeated.
        Assert.Equal(
            "Initialized AppHealthStarted OfflineAssetReady ClientReady Authenticated AssetsReady BalanceValuesReady ReadyToStart Started",
            string.Join(
                ' ',
                client.Log.Where(line => line.Contains("Switching state")).Select(line => line.Split(' ')[^1])
            )
        );
        Assert.Contains(client.Log, line => line.Contains("Device - OS: "));
        // Two seconds add 60 ticks, so the simulation runs at 30 ticks per second.
        Assert.Equal(tick + 60, client.Core.Tick.CurrentTick);
        Assert.NotEqual(0, client.Core.GetGroup(CoreMatcher.Building).count);
        Assert.Null(ControlIds.Find("Loading_Screen"));
        Assert.Empty(ContentCheck.Run(client.Host));
    }

    [Fact]
    public void AFileThatCanNotBeWrittenIsShownAndTriedAgainUntilItCan()
    {
        // A folder with the name of the data file makes writing that file fail for as long as the
        // folder exists.
        DirectoryInfo? obstacle = null;
        using var client = new TestClient(() =>
            obstacle = Directory.CreateDirectory(Path.Combine(EngineApplication.DataFolder, LocalTransport.FileName))
        );
        client.ExpectsErrors = true;

        client.Play("wait Quit_Button");
        // The start is held at ClientReady, the state before Authenticated, while the write fails.
        Assert.Equal(ApplicationState.ClientReady, client.Main.ApplicationState);
        // Removing the folder is the one change made before the start is expected to succeed. This
        // Delete works on an empty folder only.
        obstacle!.Delete();
        client.Loaded();

        Assert.Null(ControlIds.Find("Quit_Button"));
    }

    [Fact]
    public void WithoutABackendAVillageIsMadeUp()
    {
        using var client = new TestClient();
        client.Main.serviceConfiguration.backend = ServiceConfiguration.Backend.None;

        client.Loaded().StartNight();

        Assert.IsType<DummyClient>(client.Services.ClientProvider.Client);
        // No local save file may appear, which shows that the local transport was not used.
        Assert.False(File.Exists(Path.Combine(client.Host.DataFolder, LocalTransport.FileName)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // with the switches of a test build's start screen, all of them off
    public void TheGameAlsoRunsWithoutItsScreens(bool isConfigurable)
    {
        using var client = new TestClient(() => Preferences.SetInt("Configuration.Override", 1));
        MainUIBase screens = isConfigurable ? new ConfigurableMainUI() : new HeadlessMainUI();
        // The screens are replaced before Loaded, so the start never gets to use the normal ones.
        client.Main.UI = new SceneObject().Add(screens);

        client.Loaded().StartNight();

        Assert.True(client.Core.HasNight);
        // The configurable variant brings one HeadlessGUI, the plain headless one brings none.
        Assert.Equal(isConfigurable ? 1 : 0, SceneObject.FindAll<HeadlessGUI>().Count);
        Assert.Null(ControlIds.Find("ScreenSpace_HUD"));
    }

    [Fact]
    public void AStepInTheWrongStateChangesNothing()
    {
        using var host = new EngineHost(HostOptions.Headless());
        var application = new Application();

        // StopGame is refused in a fresh application, and the state is compared afterwards because
        // a refusal must not leave a half-made transition.
        var refusal = Assert.Throws<InvalidOperationException>(application.StopGame);

        Assert.Equal("Can not stop Game for application in state Uninitialized", refusal.Message);
        Assert.Equal(ApplicationState.Uninitialized, application.State);
    }

    [Theory]
    [InlineData("Short", "3 more")]
    [InlineData("Unknown", "<Unknown>")]
    [InlineData("Silent", "")]
    public void AFailedActionIsToldForAMoment(string key, string text)
    {
        using var client = TestClient.Start();
        // The error key is looked up with the prefix Error_, so Short with the value 3 becomes "3
        // more". A key without a text is shown in angle brackets, and the text #DoNotShow keeps
        // the toast empty and invisible.
        Localization.AddSource("en", [new("Error_Short", "{0} more"), new("Error_Silent", "#DoNotShow")]);
        var toast = One<ToastView>();

        client.Services.ActionErrorHandler.HandleError(new(key, 3));
        client.Wait(1);
        Assert.Equal((text, text == "" ? 0 : 1), (toast.label.Text, toast.group.Alpha));

        // Four seconds after the error the toast has to be gone.
        client.Wait(3);
        Assert.Equal(0, toast.group.Alpha);
    }

    [Fact]
    public void TheCameraGlidesToABuildingAndItsCellIsThenInTheMiddle()
    {
        using var client = TestClient.Start();
        var (camera, tower, arrivals) = (
            client.Services.Camera,
            client.Core.GetEntityWithBuildingTemplate(new BuildingId(2)),
            0
        );

        // The counter rather than a flag shows that the completion callback runs exactly once.
        camera.LerpToEntity(tower.id, complete: () => arrivals++);
        client.RunUntil(() => !camera.IsCurrentlyLerping(), withinSeconds: 3);

        // The building's position is projected to a pixel and that pixel back to the board. The
        // first must lie within 20 pixels of (640, 360), the middle of the screen, and the second
        // must return to the start within 0.01.
        var pixel = EntityServices.GetScreenPositionForGameBoardPosition(
            tower.Transform.Value.Position,
            camera,
            height: 0
        );
        var cell = EntityServices.GetGameBoardPositionForScreenPosition(pixel, camera);
        Assert.Equal(1, arrivals);
        Assert.InRange(Vector2.Distance(pixel, new(640, 360)), 0, 20);
        Assert.InRange(Vector2.Distance(cell, tower.Transform.Value.Position), 0, 0.01f);
    }

    [Fact]
    public void TheSimulationRunsInASceneOfItsOwn()
    {
        using var host = new EngineHost(HostOptions.Headless());
        host.Load("Scenes/Simulation");

        host.Run(frames: 10);

        // Ten frames give ten ticks here, one per frame.
        Assert.Equal(10, DioramaContexts.SharedInstance.Contexts.core.Tick.CurrentTick);
        Assert.Empty(host.Log.Errors);
    }

    /// <summary>The other steps of the start are tried again when they fail, and say so.</summary>
    [Fact]
    public void AGameThatFailsToLoadAsksForAnotherStart()
    {
        using var client = TestClient.Start();

        // The two errors are built directly, so this covers their wording and not the failures
        // that lead to them.
        Assert.Contains("Trying again", new SceneError().BodyText);
        Assert.Contains("start it again", new LoadGameError().BodyText);
    }
}
