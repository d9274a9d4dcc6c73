/*
 * Drives the start-up from a fresh application to a loaded game through repeated calls of
 * ClimbLadder. The application's state picks the rung; a rung with a job goes through Run, which
 * keeps the job in its slot, and the finishing method hands the result to the application and so
 * opens the way up. Scenes and the account are fetched side by side once the balance values are
 * there. A failed job leaves the state as it is, so the same rung is tried again, apart from a
 * missing offline manifest, which throws, and the game job, which is not repeated.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

// The start-up climbs its steps like a ladder. Each rung acts at once, or starts a job and finishes in the frame that
// finds it done. One frame may climb several.
public sealed partial class Main
{
    const float SecondsBetweenAccountRequests = 10;

    readonly Retainable<IProgressResult<BundleManifest>> manifestJob = new();
    readonly Retainable<IProgressResult<AuthenticationSuccessResponse>> authenticationJob = new();
    readonly Retainable<IProgressResult<IPathInfoParser>> bundleCachingJob = new();
    readonly Retainable<IProgressResult<IBalanceValuesProvider>> balanceValuesJob = new();
    readonly Retainable<IProgressResult<ISceneBundleHandle[]>> scenesJob = new();
    readonly Retainable<IProgressResult<DeserializedRequestAccountResponse>> savegameJob = new();
    readonly Retainable<IProgressResult> gameJob = new();

    BundleManifest offlineBundleManifest = null!;
    bool isGameLoaded;

    VariantMouldTarget? Variant =>
        variantMouldTarget is { BaseMouldString.Length: > 0, VariantMouldString.Length: > 0 } target ? target : null;

    /// <summary>
    /// The conditions follow the order of the start-up and each reads the state anew, so a rung
    /// that finishes at once lets the next begin in the same call.
    /// </summary>
    void ClimbLadder()
    {
        if (application.State == ApplicationState.Initialized)
            StartAppHealth();
        if (application.State == ApplicationState.AppHealthStarted)
            Run(manifestJob, StartOfflineManifest, SetUpOfflineAssets);
        if (application.State == ApplicationState.OfflineAssetReady)
            StartClient();
        if (application.State == ApplicationState.ClientReady)
            Authenticate();
        if (application.State == ApplicationState.Authenticated)
            Run(bundleCachingJob, StartBundleCaching, FinishBundleCaching);
        if (application.State == ApplicationState.AssetsReady)
        {
            if (!application.IsLoadingBarShown)
                ShowLoadingBar();
            Run(balanceValuesJob, StartBalanceValues, FinishBalanceValues);
        }
        // The scenes are not loaded beside the balance data, since their views read the data as they wake.
        if (application.State == ApplicationState.BalanceValuesReady && application.ScenesResult is null)
            Run(scenesJob, StartScenes, FinishScenes);
        // MayAskTheServer comes last because each call uses up some of the wait, which should
        // happen when an account is really due.
        if (
            application.State == ApplicationState.BalanceValuesReady
            && application.SaveGame is null
            && MayAskTheServer()
        )
            Run(savegameJob, StartSavegame, FinishSavegame);
        // The game starts before its job is done and the state moves on, so the occupied slot
        // brings the ladder back here until the end.
        if (application.State == ApplicationState.ReadyToStart || gameJob.Value is not null)
            Run(gameJob, StartGame, FinishGame);
    }

    void Run<TJob>(Retainable<TJob> slot, Func<TJob> start, Action<TJob> finish)
        where TJob : class, IAsyncResult
    {
        if (slot.Value is null)
            slot.SetValue(start(), this);
        if (slot.Value is not { IsDone: true } job)
            return;

        try
        {
            // The slot is still held here, so FinishScenes can pass the job to the application's
            // slot before this one lets go.
            finish(job);
        }
        finally
        {
            // Emptied even if the finishing throws, so the next call starts a new job instead of
            // finishing the same one again.
            slot.UnsetValue(this);
        }
    }

    void Begin(string work, float progress)
    {
        Log.Info($"[Main] {work}...");
        UI.UpdateLoadingProgress(progress);
    }

    /// <summary>
    /// Reports how the job of a rung has ended. After a failure the rung starts over in the next frame.
    /// </summary>
    bool Succeeded(IAsyncResult job, string work, float progress, Func<IErrorMessage> error)
    {
        // A cancelled job may have no exception but counts as failed. The error comes as a
        // function so that it is built just for a failure.
        var succeeded = job is { Exception: null, IsCancelled: false };
        Log.Info($"[Main] {work} {(succeeded ? "success" : "failed")}!");
        UI.UpdateLoadingProgress(progress);
        if (!succeeded)
            ShowError(error());
        return succeeded;
    }

    static void ShowError(IErrorMessage error) => Health.messageErrorHandler.ShowErrorPopup(error);

    void StartAppHealth()
    {
        // Registered at once, since the next rung takes its executor from Health in the same call.
        Singletons.AppHealthContext = application.StartAppHealth(UI, this, SceneObject);
        UI.UpdateLoadingProgress(0.04f);
    }

    IProgressResult<BundleManifest> StartOfflineManifest()
    {
        Log.Info("[Main] Loading Offline Manifest...");
        return Health.executor.Run(new OfflineManifestLoadingJob());
    }

    void SetUpOfflineAssets(IProgressResult<BundleManifest> job)
    {
        Log.Info("[Main] Setup OfflineAssetContext...");
        // Without the offline manifest there is nothing to go on with, so this throws, with the
        // job's exception as the cause, where other rungs would try again.
        offlineBundleManifest = job.Result ?? throw new MainStartupException("No content was found.", job.Exception);
        Singletons.OfflineAssetContext = application.SetOfflineAssets(offlineBundleManifest, Variant);
    }

    void StartClient()
    {
        application.StartClient(
            UI,
            SceneObject,
            tickTimeConfig,
            tapSettings,
            SessionTerminated,
            crashHandler.ReadCrashFile()
        );
        Singletons.ListenerHandlePool.TryGet().AddReloadAppContextStateListener(this);
        UI.ShowUIReady();
        UI.UpdateLoadingProgress(0.06f);
    }

    void Authenticate()
    {
        var service = authenticationService ??= SetUpAuthentication();
        // A job under way is carried on without asking MayAskTheServer, which could refuse and
        // leave it unfinished. A new one starts if the service is not authenticated and the wait
        // is over.
        if (authenticationJob.Value is not null || (!service.IsAuthenticated && MayAskTheServer()))
            Run(authenticationJob, StartAuthentication, FinishAuthentication);
        // Passed in the same call in which the login ends. After a failed login the slot is empty
        // but the service is not authenticated, so the rung stays.
        if (!service.IsAuthenticated || authenticationJob.Value is not null)
            return;

        var reply = service.AuthenticationSignature!;
        UI.ShowBundleLoadingProgressUI();
        Singletons.AuthenticationContext = application.SetAuthentication(
            reply,
            bundleDownloaderConfig,
            UI,
            offlineBundleManifest
        );
        crashHandler.SaveCrashFile(new() { sessionId = reply.sessionId });
        UI.UpdateLoadingProgress(0.14f);
    }

    IProgressResult<AuthenticationSuccessResponse> StartAuthentication()
    {
        UI.UpdateLoadingProgress(0.1f);

        // The server takes its time to answer, and nothing else is to be done meanwhile.
        Sprites.PreloadFirstPages();
        return authenticationService!.AuthenticationProgress ?? authenticationService.Authenticate();
    }

    // Takes over the reply to a login. A failure has been dealt with by the service's event.
    void FinishAuthentication(IProgressResult<AuthenticationSuccessResponse> job)
    {
        UI.UpdateLoadingProgress(0.12f);
        if (job is not { Exception: null, Result: { } reply })
            return;

        // Overrides of an earlier login are removed when the new segment has none; otherwise they
        // would remain in force.
        if (reply.segment.templateOverrides is { } overrides)
            Client.TemplateIdOverrider.SetSegmentTemplateIdOverrides(overrides);
        else
            Client.TemplateIdOverrider.RemoveSegmentTemplateIdOverrides();
        // At the first login there is no context yet, as Authenticate makes it from the reply
        // afterwards. At a later one the existing context gets the new downloadables.
        Singletons.AuthenticationContext?.bundleConfigProvider.ReInitialize(reply.downloadables);
    }

    IProgressResult<IPathInfoParser> StartBundleCaching()
    {
        Begin("Updating Bundle Cache", 0.16f);
        return Singletons.AuthenticationContext!.bundlePreloader.Preload();
    }

    void FinishBundleCaching(IProgressResult<IPathInfoParser> job)
    {
        UI.UpdateLoadingProgress(0.18f);
        // No pop-up here: the state stays Authenticated, and the emptied slot starts the
        // preloading again at the next call.
        if (job.Exception is not null || job.IsCancelled)
        {
            Log.Info("[Main] Updating Bundle Cache failed! - Retry Download");
            return;
        }

        Log.Info("[Main] Updating Bundle Cache success!");
        Singletons.AssetContext = application.SetAssets(job.Result!, UI, Variant);
    }

    void ShowLoadingBar()
    {
        application.ShowLoadingBar(UI);
        UI.UpdateLoadingProgress(0.2f);
    }

    IProgressResult<IBalanceValuesProvider> StartBalanceValues()
    {
        Begin("Creating BalanceValues", 0.3f);
        return new BalanceValuesProviderService().GetBalanceValuesProvider(
            Singletons.BundleManager,
            Health.executor,
            Client.TemplateIdConverter
        );
    }

    void FinishBalanceValues(IProgressResult<IBalanceValuesProvider> job)
    {
        if (Succeeded(job, "Creating BalanceValues", 0.4f, () => new BalanceValuesError()))
            Singletons.BalanceValuesContext = application.SetBalanceValues(job.Result!);
    }

    IProgressResult<ISceneBundleHandle[]> StartScenes()
    {
        Begin("Loading Scenes", 0.5f);
        return UI.LoadScenes();
    }

    void FinishScenes(IProgressResult<ISceneBundleHandle[]> job)
    {
        if (Succeeded(job, "Loading Scenes", 0.7f, () => new SceneError()))
            Singletons.SceneContext = application.SetScenes(job);
    }

    IProgressResult<DeserializedRequestAccountResponse> StartSavegame()
    {
        Begin("Requesting Account", 0.8f);
        return new BackendSavegameService(Health.executor).GetSavegame(Health.clientProvider);
    }

    void FinishSavegame(IProgressResult<DeserializedRequestAccountResponse> job)
    {
        var failure = job.Exception;
        // On failure the next request waits ten seconds and for another look at the saved game,
        // while failed scenes or balance values start over at the next call.
        if (Succeeded(job, "Requesting Account", 0.9f, () => new UserConfigParsingError(failure)))
            application.SetSaveGame(job.Result!);
        else
            (reauthenticationDelay, isSavedGameReady) = (SecondsBetweenAccountRequests, false);
    }

    /// <summary>
    /// The state ReadyToStart implies that the save game is set, and a login has preceded it, hence
    /// the exclamation marks below.
    /// </summary>
    IProgressResult StartGame()
    {
        Begin("Loading Game", 0.95f);
        application.StartGame();
        return new LoadGameService().LoadGame(
            Singletons.ECS,
            application.SaveGame!,
            authenticationService!.AuthenticationSignature!,
            Client.PlayerSettingsService,
            Health.executor
        );
    }

    // The game has started by now, so a failure here is not tried again.
    void FinishGame(IProgressResult job)
    {
        isGameLoaded = Succeeded(job, "Loading Game", 0.99f, () => new LoadGameError());
        if (isGameLoaded)
        {
            UI.ShowBackground(false);
            UI.HidePopups();
            StateGraphFSM.Broadcast("AppStartInitialize");

            // These have a page of their own, for which no menu shall wait.
            Sprites.PreloadInBackground("icon/banner/");
        }
        // Runs after a failure as well; Memory may be missing.
        Singletons.Memory?.ClearUnusedAssets();
    }
}
