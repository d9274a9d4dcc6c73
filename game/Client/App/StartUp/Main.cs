namespace Wrenfield.Dunmarrow.Diorama;

public enum MainState
{
    Uninitialized,
    NoConnectionAvailable,
    Awaking,
    InitialStartOnAwake,
    Authenticating,
    RequestingAccount,
    SwitchingStage,
    DownloadingBundles,
    LoadingInitialBundles,
    CreatingSession,
    ContinueStart,
    CreatingBalanceValues,
    LoadingVillageAndPlayer,
    LoadingScenes,
    Running,
    WrongVersion,
    AuthenticationFailed,
    Maintenance,
    AppHealthUninitialized,
}

/// <summary>
/// The one way into the client. Each frame it takes the start-up or a restart a step further, and then runs the
/// session. It comes before all other behaviours, so views see the state of this frame.
/// </summary>
[RunOrder(-100)]
public sealed partial class Main : DioramaBehaviour, IOnUpdate
{
    const int FailingFramesToReact = 5;
    const float SecondsBetweenMemoryClearings = 30;
    const string InfoFormat = "${Category} - {0}: {1}";

    public MainUIBase UI = null!;
    public ServiceConfiguration serviceConfiguration = new();
    public TickTimeConfig tickTimeConfig = TickTimeConfig.ForGame();
    public TapSettings tapSettings = new();
    public BundleDownloaderConfig bundleDownloaderConfig = new();
    public VariantMouldTarget? variantMouldTarget;

    /// <summary>
    /// The server to play on. If it isn't set, <c>NakamaSettings.xml</c> of the content folder counts.
    /// </summary>
    public NakamaSettings? nakamaSettings;

    /// <summary>The bundles in the order in which a recorded run loaded them; they are then downloaded first.</summary>
    public TextAsset? overridePriorityBundlesJson;
    public int TargetFramerate = 30;
    public int MaxDPI = 260;

    readonly Application application = new();
    ICrashHandler crashHandler = null!;
    IBuild build = null!;
    int failingFrames;
    float secondsToMemoryClearing;

    event Action? Updated;

    event Action IOnUpdate.OnUpdate
    {
        add => Updated += value;
        remove => Updated -= value;
    }

    /// <summary>Why the last login failed for good, if one did.</summary>
    public MainState State { get; private set; }
    public ApplicationState ApplicationState => application.State;

    /// <summary>
    /// Whether the village is loaded, the loading screen lifts, and no restart has been asked for.
    /// </summary>
    public bool IsPlaying => isGameLoaded && !restartPending;

    static MainAppHealthContext Health => Singletons.AppHealthContext!;
    static ClientServices Client => Singletons.Client!;
    static UIContext UIContext => Singletons.ECS.DioramaContexts.UI;

    /// <summary>Starts the client on the current host.</summary>
    public static Main Load() => Template.Load("Scenes/Main").Instantiate<Main>();

    /// <summary>The platform whose bundles the server is asked for.</summary>
    public static string GetPlatform() => "Android";

    protected override void OnWake()
    {
        serviceConfiguration.ApplyOptions(EngineHost.Current.Options.GameOptions);
        (crashHandler, build) = (new CrashHandler(), new DioramaBuild(serviceConfiguration.debug));
        if (nakamaSettings is not null)
            NakamaSettings.SetInstance(nakamaSettings);
        serviceConfiguration.ApplyForcedOverrides(build, overridePriorityBundlesJson?.Text);
        Singletons.InitializationContext = application.Initialize(
            serviceConfiguration,
            OnLowMemory,
            OnApplicationPause,
            TargetFramerate,
            build,
            MaxDPI
        );
        application.LogInitializationInfo(InfoFormat);
        Singletons.Engine.AddOnApplicationQuitting(OnApplicationQuit);
        CrashNotes.Set(nameof(ApplicationState), build.VersionCode);
        UI.UpdateLoadingProgress(0.02f);
    }

    protected override void OnUpdate()
    {
        if (Singletons.Engine is { Quitting: true })
            return;

        try
        {
            Step();
            failingFrames = 0;
        }
        catch (Exception exception)
        {
            throw ReactTo(exception);
        }
    }

    protected override void OnDestroy()
    {
        application.Dispose();
        Singletons.Engine?.UnsetOnLowMemory(OnLowMemory);
        Singletons.ClientContext?.Dispose();
        Singletons.AuthenticationContext?.Dispose();
        Singletons.AssetContext?.Dispose();
        Singletons.OfflineAssetContext?.Dispose();
        Singletons.AppHealthContext?.Dispose();
        Singletons.InitializationContext?.Dispose();
    }

    void Step()
    {
        NoticeSleep();
        // An impatient player presses on the loading screen, too.
        if (IsPlaying && Touches.Count > 0)
            NakamaInstance.Instance.ReloadedFor.Clear();
        if (restartPending)
            AdvanceRestart();
        if (!restartPending)
            ClimbLadder();
        Updated?.Invoke();
        ClearMemoryNowAndThen();
    }

    Exception ReactTo(Exception failure)
    {
        if (++failingFrames == FailingFramesToReact)
        {
            var hasStarted = application.State == ApplicationState.Started;
            if (
                Singletons.Client?.ClientSettings is not { } settings
                || !settings.GetBoolValue(settings.StrictUpdateLoopKey, false)
            )
                return hasStarted ? new MainDetectedReloadException(failure) : new MainDetectedQuitException(failure);

            if (hasStarted)
                ReloadAppChanged(false, true);
            else
                Client.ApplicationService.QuitApplication();
        }
        return new MainStartupException("Failed on UpdateInternal", failure);
    }

    void ClearMemoryNowAndThen()
    {
        if (secondsToMemoryClearing <= 0)
        {
            secondsToMemoryClearing = SecondsBetweenMemoryClearings;
            if (!Singletons.ECS.Contexts.core.IsCombat)
                Singletons.Memory?.ClearUnusedMemory();
        }
        secondsToMemoryClearing -= Time.UnscaledDelta;
    }

    public sealed class MainDetectedReloadException(Exception inner) : Exception("Detected Reload", inner);

    public sealed class MainDetectedQuitException(Exception inner) : Exception("Detected Quit", inner);
}

public sealed class MainStartupException(string message, Exception? inner = null) : Exception(message, inner);
