/*
 * Tracks how far the client's start-up has come and builds the services of each stage. A caller
 * walks it from Initialize through StartAppHealth, SetOfflineAssets, StartClient,
 * SetAuthentication, SetAssets and SetBalanceValues; SetScenes and SetSaveGame may then come in
 * either order, and whichever arrives last moves the state to ReadyToStart. Later steps take what
 * earlier ones made from Singletons, not from fields here, so a returned context has to be
 * registered before the next call. The Unset methods, UnloadScenes and ClearSaveGame lead back
 * down the same path, so that a part of the start-up can be repeated.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The values are not quite in the order of the start-up, which passes <see cref="OfflineAssetReady"/> before
/// <see cref="ClientReady"/>.
/// </summary>
public enum ApplicationState
{
    Uninitialized,
    Initialized,
    AppHealthStarted,
    ClientReady,
    /// <summary>
    /// Its number is 4 and that of ClientReady is 3, so a test such as State &gt;= ClientReady
    /// would already pass here, before there is a client. Compare states for equality, as Require
    /// does.
    /// </summary>
    OfflineAssetReady,
    Authenticated,
    AssetsReady,
    BalanceValuesReady,
    ReadyToStart,
    Started,
    ShutDown,
}

public interface IApplicationPublic
{
    bool IsLoadingBarShown { get; }
}

/// <summary>
/// The steps of the start-up. Each makes the services of one context and moves the state on; one that is called in
/// the wrong state throws and changes nothing. The caller owns the contexts, and registers each before the next step.
/// </summary>
public sealed partial class Application : IApplicationPublic, IDisposable
{
    const string FakeSessionKey = "Wrenfield/Gamesparks/IsFakeSession";

    /// <summary>
    /// Filled by SetScenes and emptied by UnloadScenes, both naming this object as the holder.
    /// While it is empty, GetReadyIfAllIsThere leaves the state alone.
    /// </summary>
    readonly Retainable<IProgressResult<ISceneBundleHandle[]>> scenes = new();

    /// <summary>
    /// Raised before the UI context learns of the change, so a handler that reads
    /// IsBackendAvailable there still finds the former value.
    /// </summary>
    public event Action<bool>? OnConnectionAvailable;

    public ApplicationState State
    {
        get;
        private set
        {
            // The backing field still holds the old state here, which is how the line can name
            // both; the assignment therefore comes last.
            Log.Info($"[Application] Switching state from {field} to {value}");
            StartTimes.Note($"client: {value}");
            CrashNotes.Set(nameof(ApplicationState), value.ToString());
            field = value;
        }
    }

    public DeserializedRequestAccountResponse? SaveGame { get; private set; }
    public IProgressResult<ISceneBundleHandle[]>? ScenesResult => scenes.Value;

    /// <summary>
    /// These look the singletons up anew on each use. The exclamation marks just quiet the
    /// compiler: before the caller has registered the context, the value is null and the first
    /// access to a member throws.
    /// </summary>
    static InitializationContext Initialization => Singletons.InitializationContext!;
    static MainAppHealthContext Health => Singletons.AppHealthContext!;
    static ClientServices Client => Singletons.Client!;
    static ServiceFactory Factory => Initialization.serviceFactory;

    /// <summary>
    /// Builds the first context and returns it unregistered; StartAppHealth reads it back through
    /// Initialization. The one DioramaDevice made here is shared by the context and the application
    /// features.
    /// </summary>
    public InitializationContext Initialize(
        ServiceConfiguration serviceConfiguration,
        Action onLowMemory,
        Action<bool> onApplicationPause,
        int targetFramerate,
        IBuild build,
        int maxDpi
    )
    {
        Require(ApplicationState.Uninitialized, "initialize");
        var device = new DioramaDevice(targetFramerate);
        var context = new InitializationContext
        {
            serviceFactory = new(serviceConfiguration, build),
            ecs = new TesselECS(),
            device = device,
            engine = new DioramaBuildEngine(onApplicationPause),
            build = build,
            globalApplicationFeatures = new GlobalApplicationFeatures(device, maxDpi),
        };
        context.Initialize();
        context.engine.SetOnLowMemory(onLowMemory);
        // Reached when nothing above has thrown. After an exception the state is still
        // Uninitialized, so Require lets the step be called again.
        State = ApplicationState.Initialized;
        return context;
    }

    public MainAppHealthContext StartAppHealth(MainUIBase mainUI, IOnUpdate onUpdate, SceneObject sceneObject)
    {
        Require(ApplicationState.Initialized, "start app health");
        var (contexts, timeManager) = (Initialization.ecs.DioramaContexts, new TimeManager());
        var clientProvider = new ClientProvider(
            contexts.Contexts.command,
            contexts.EventMessage,
            Initialization.device
        );
        var context = new MainAppHealthContext
        {
            timeManager = timeManager,
            clientProvider = clientProvider,
            arcFactory = Factory.CreateARCFactory(),
            messageErrorHandler = mainUI.CreateErrorMessageHandler(clientProvider, Initialization.build),
            executor = sceneObject.Add<ClientExecutor>(),
            genericPools = new GenericPools(Factory.CreateGenericPoolFactory()),
            onUpdate = onUpdate,
            application = this,
            memoryProfiler = Factory.CreateMemoryProfiler(onUpdate, timeManager),
        };
        State = ApplicationState.AppHealthStarted;
        return context;
    }

    public OfflineAssetContext SetOfflineAssets(BundleManifest offlineBundleManifest, VariantMouldTarget? variant)
    {
        var context = Factory.CreateOfflineAssets(offlineBundleManifest, variant);
        State = ApplicationState.OfflineAssetReady;
        return context;
    }

    /// <summary>
    /// Starts the client. This registers its context itself, because systems reach for it while they are initialised.
    /// </summary>
    public void StartClient(
        MainUIBase mainUI,
        SceneObject sceneObject,
        TickTimeConfig tickTimeConfig,
        TapSettings tapSettings,
        Action onSessionTerminated,
        CrashFile crashFile
    )
    {
        Require(ApplicationState.OfflineAssetReady, "start client");
        var services = new ClientServices
        {
            DioramaContexts = Initialization.ecs.DioramaContexts,
            ServiceFactory = Factory,
            Build = Initialization.build,
            Device = Initialization.device,
            Engine = Initialization.engine,
            Executor = Health.executor,
            OnUpdate = Health.onUpdate,
            TimeProvider = Health.timeManager,
            ClientProvider = Health.clientProvider,
            MessageErrorHandler = Health.messageErrorHandler,
            Backend = Factory.CreateBackend(Health.executor, Health.messageErrorHandler, Initialization.device),
            SceneObject = sceneObject,
            TickTimeConfig = tickTimeConfig,
            TapSettings = tapSettings,
            DebugGUI = mainUI.GetDebugGUI(),
        };
        // ConnectClient reads Backend, Build and Device through Client, and the loggers are stored
        // on this context, so it has to be in place before the block below runs.
        Singletons.ClientContext = new() { Services = services };
        try
        {
            Log.Info("[Main] Loading Language...");
            services.LocalizationService.SetupLanguage();
            mainUI.SetConnectingToServer(true);
            ConnectClient(crashFile);
            var logger = Logger.Default;
            services.Console = Factory.CreateConsole(logger, Health.onUpdate);
            Singletons.ClientContext.loggers = Factory.CreateLoggers(logger, Health.clientProvider);
            services.FacebookService.Init(null);
            services.SocialConnectService.Init(null);
            services.AppleSignInConnectService.Init(null);
            Log.Info("[Main] StartSession");
            services.Session.CreateAndInitializeClient(DunmarrowClientFactory.Create(services));
        }
        catch
        {
            // The state is still OfflineAssetReady at this point, so with the half-built context
            // disposed and taken out of Singletons, the caller may start the client once more.
            Singletons.ClientContext.Dispose();
            Singletons.ClientContext = null;
            throw;
        }

        // Subscribed after the block that can fail. The provider belongs to the health context and
        // survives a failed attempt, so handlers added earlier would be there twice after the next
        // one.
        Health.clientProvider.ConnectionAvailable += ConnectionAvailable;
        Health.clientProvider.SessionTerminated += onSessionTerminated;
        services.Session.RegisterUpdate(Health.onUpdate);
        State = ApplicationState.ClientReady;
    }

    public IBackendAuthenticationService CreateAuthenticationService() => new BackendAuthenticationService(Client);

    /// <summary>
    /// Makes the download services from the list of downloadables in the reply and the offline
    /// manifest. The bundle caching that follows takes its preloader from the returned context,
    /// possibly in the same frame.
    /// </summary>
    public AuthenticationContext SetAuthentication(
        AuthenticationSuccessResponse response,
        BundleDownloaderConfig bundleDownloaderConfig,
        MainUIBase mainUI,
        BundleManifest offlineBundleManifest
    )
    {
        Require(ApplicationState.ClientReady, "set authentication");
        CrashNotes.Set("PlayerId", response.playerId);
        CrashNotes.Set("SessionId", response.sessionId);
        Log.Info($"Authentication with playerId: {response.playerId}, tutorialFinished: {response.tutorialFinished}");
        var context = Factory.CreateDownloads(
            response.downloadables,
            Health.clientProvider,
            bundleDownloaderConfig,
            new CRCErrorHandler(mainUI.ShowCRCError),
            offlineBundleManifest
        );
        State = ApplicationState.Authenticated;
        return context;
    }

    /// <summary>
    /// Moves the state alone. If the authentication service still counts as authenticated,
    /// Main.Authenticate goes straight on to SetAuthentication without a new login.
    /// </summary>
    public void UnsetAuthentication()
    {
        Require(ApplicationState.Authenticated, "unset authentication");
        State = ApplicationState.ClientReady;
    }

    /// <param name="response">Null if the server hasn't answered. The player is then the one of the last login.</param>
    public void StartTracking(AuthenticationSuccessResponse? response)
    {
        if (response is null)
        {
            var lastPlayer = Client.ClientSettings.GetString(AuthenticationJob.PlayerIdKey, "");
            Client.Tracking.StartTracking(clientVersion: "", lastPlayer, campaign: "", campaignSegment: "");
        }
        else
        {
            AddLoginActions(response);
            var (player, segment) = (response.playerId, response.segment);
            Client.Tracking.StartTracking(NameVersion(response), player, segment.campaignId, segment.id);
        }
        Client.Analytics.StartTracking();
    }

    public AssetContext SetAssets(IPathInfoParser pathInfoParser, MainUIBase mainUI, VariantMouldTarget? variant)
    {
        Require(ApplicationState.Authenticated, "set assets");
        var context = Factory.CreateAssets(pathInfoParser, mainUI.PoolItemParent, variant);
        State = ApplicationState.AssetsReady;
        return context;
    }

    /// <summary>
    /// Unlike UnsetAuthentication and UnsetBalanceValues, this has work to do: it unloads the
    /// online bundles, for which the bundle manager must still be registered.
    /// </summary>
    public void UnsetAssets()
    {
        Require(ApplicationState.AssetsReady, "unset assets");
        Singletons.BundleManager.UnloadOnlineAssetBundles();
        State = ApplicationState.Authenticated;
    }

    public BalanceValuesContext SetBalanceValues(IBalanceValuesProvider balanceValuesProvider)
    {
        Require(ApplicationState.AssetsReady, "set balance values");
        State = ApplicationState.BalanceValuesReady;
        return new() { balanceValuesProvider = balanceValuesProvider };
    }

    public void UnsetBalanceValues()
    {
        Require(ApplicationState.BalanceValuesReady, "unset balance values");
        State = ApplicationState.AssetsReady;
    }

    /// <summary>
    /// Keeps the job itself, not its array, and then checks for readiness; the slot must be filled
    /// first because the check reads ScenesResult.
    /// </summary>
    public MainSceneContext SetScenes(IProgressResult<ISceneBundleHandle[]> scenesResult)
    {
        scenes.SetValue(scenesResult, this);
        Log.Info("[Application] Scenes Loaded.");
        GetReadyIfAllIsThere();
        return new() { stateGraphService = new StateGraphService() };
    }

    /// <summary>Unloads all scenes. The result is done when they are gone.</summary>
    public IProgressResult UnloadScenes()
    {
        Require(ApplicationState.ReadyToStart, "unload scenes");
        // The spread runs the query at once, so the unloading of each scene has been requested
        // before the slot is emptied below.
        IAsyncResult[] unloads =
        [
            .. LoadedScenes.Select(scene => Singletons.AssetLoaderService.UnloadSceneAsync($"Scenes/{scene.Name}")),
        ];
        scenes.UnsetValue(this);
        // The save game stays, so unless ClearSaveGame is called too, the next SetScenes leads
        // straight back to ReadyToStart.
        State = ApplicationState.BalanceValuesReady;
        return Health.executor.WaitFor(unloads);
    }

    public void SetSaveGame(DeserializedRequestAccountResponse saveGame)
    {
        SaveGame = saveGame;
        Log.Info("[Application] SaveGame Available.");
        Log.Info($"SaveGame: Player: {saveGame.player._id} Village: {saveGame.village._id}");
        GetReadyIfAllIsThere();
    }

    /// <summary>
    /// Goes back one step, as the scenes remain loaded. In other states, Started for instance, just
    /// the account is dropped and the state stays.
    /// </summary>
    public void ClearSaveGame()
    {
        SaveGame = null;
        if (State == ApplicationState.ReadyToStart)
            State = ApplicationState.BalanceValuesReady;
    }

    public void LogInitializationInfo(string format)
    {
        BeginInfo(Singletons.InitializationContext);
        Initialization.build.PrintSummary(format.Replace("${Category}", "Build"));
        Initialization.device.PrintSummary(format.Replace("${Category}", "Device"));
        Initialization.engine.PrintSummary(format.Replace("${Category}", "Engine"));
    }

    public void LogClientInfo(string format)
    {
        BeginInfo(Singletons.ClientContext);
        Client.Backend.PrintSummary(format.Replace("${Category}", "Build"));
    }

    /// <summary>
    /// Returns the version for events: the one that the server has named or, if it takes every version, the client's
    /// own.
    /// </summary>
    static string NameVersion(AuthenticationSuccessResponse response) =>
        response.supportedVersion == $"{Version.Universal}" ? EngineApplication.Version : response.supportedVersion;

    static void AddLoginActions(AuthenticationSuccessResponse response)
    {
        var actions = Client.ActionContext;
        actions
            .CreateEntity()
            .AddStartTrackingAction(
                NameVersion(response),
                response.playerId,
                response.userName,
                Client.Device.Id,
                response.segment.campaignId,
                response.segment.id
            );
        // Both sides are in seconds: a warning due at 1000 is shown from 1000 on, not at 999. On a
        // login, OnAuthenticated sets the clock from the server before this runs, so the
        // comparison goes by server time.
        if (response.maintenance is { } planned && planned.warningInUtcSeconds <= Client.UtcTimeService.NowInSeconds)
            actions.CreateEntity().AddShowWarningImpendingMaintenanceAction(planned);
    }

    static void BeginInfo(object? context)
    {
        if (context is null)
            throw new InvalidOperationException("Application has to be initialized before logging info.");
        Log.Info("Application Info:");
    }

    static void ConnectClient(CrashFile crashFile)
    {
        var (provider, build, device) = (Health.clientProvider, Client.Build, Client.Device);
        provider.IsFakeSession = Preferences.GetInt(FakeSessionKey) != 0;
        // Null the first time. After a failed StartClient it can be the client of that attempt,
        // which the provider still holds.
        var previous = provider.Client;
        provider.Change(
            Client.Backend.CreateClient(
                Main.GetPlatform(),
                analyticsUserId: "",
                new(EngineApplication.Version, build.VersionCode, build.InstallMode.ToString(), device.DeviceName),
                crashFile,
                Health.messageErrorHandler,
                Client.UIContext
            )
        );
        // Disposed after the exchange, so that the provider does not hand out a disposed client in
        // between.
        previous?.Dispose();
    }

    void ConnectionAvailable(bool isAvailable)
    {
        OnConnectionAvailable?.Invoke(isAvailable);
        Initialization.ecs.DioramaContexts.UI.IsBackendAvailable = isAvailable;
    }

    /// <summary>
    /// Joins the two branches of the start-up. With the balance values ready and the scenes set
    /// first, the state stays at BalanceValuesReady; SetSaveGame then calls this again and it
    /// becomes ReadyToStart. The state test also keeps a late save game from pulling a started
    /// application back.
    /// </summary>
    void GetReadyIfAllIsThere()
    {
        if (State == ApplicationState.BalanceValuesReady && SaveGame is not null && ScenesResult is not null)
            State = ApplicationState.ReadyToStart;
    }

    /// <summary>
    /// Called before a step changes anything. SetAssets in ClientReady, for example, throws "Can
    /// not set assets for application in state ClientReady".
    /// </summary>
    void Require(ApplicationState state, string step)
    {
        if (State != state)
            throw new InvalidOperationException($"Can not {step} for application in state {State}");
    }
}
