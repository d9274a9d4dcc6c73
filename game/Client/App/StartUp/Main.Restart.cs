using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

// A restart takes a running game down to the login, and hands over to the ladder again.
public sealed partial class Main : IReloadAppContextStateListener
{
    readonly Retainable<IProgressResult> scenesUnloadJob = new();
    bool restartPending;
    bool runningRestart;

    /// <summary>
    /// Whether the player has logged in on another device. This stays set until he closes the pop-up that tells him.
    /// </summary>
    bool isPlayedElsewhere;

    public void ReloadAppChanged(bool newStartTutorial, bool newReAuthenticate)
    {
        Log.Info($"[Main] ReloadingApp. startTutorial? {newStartTutorial} newReAuthenticate? {newReAuthenticate}");
        restartPending = true;
    }

    public void ReloadAppRemoved() { }

    void SessionTerminated()
    {
        Log.Info("[Main] Session Terminated.");
        ReloadAppChanged(false, true);
        authenticationService?.AuthenticationReset();
        if (!NakamaInstance.Instance.IsReplaced)
            return;

        isPlayedElsewhere = true;
        ShowError(new PlayedElsewhereError());
    }

    void AdvanceRestart()
    {
        if (!runningRestart)
            BeginRestart();

        if (scenesUnloadJob.Value is { } unloading)
        {
            if (unloading.IsDone)
                StepDownToLogin();
        }
        else if (application.State is ApplicationState.AssetsReady or ApplicationState.BalanceValuesReady)
        {
            // No game runs yet, so all that is loaded stays, and only a lost session is replaced.
            if (authenticationJob.Value is null && authenticationService!.IsAuthenticated)
                FinishRestart();
            else if (authenticationJob.Value is not null || MayAskTheServer())
                Run(authenticationJob, StartAuthentication, FinishAuthentication);
        }
        else
        {
            if (application.State == ApplicationState.Authenticated && !authenticationService!.IsAuthenticated)
                UnsetAuthentication();
            FinishRestart();
        }
    }

    void BeginRestart()
    {
        (runningRestart, isGameLoaded, isSavedGameReady) = (true, false, false);
        UI.ShowBackground(true);
        // These jobs belong to the game that ends here. The next one must not take them for its own.
        (gameJob.Value as IDisposable)?.Dispose();
        gameJob.UnsetValue(this);
        if (savegameJob.Value is { } request)
            GiveUp(request);
        savegameJob.UnsetValue(this);

        if (application.State == ApplicationState.Started)
        {
            if (authenticationService!.IsAuthenticated)
                Health.clientProvider.FlushMessageQueue();
            application.StopGame();

            // Most menus go with the scenes of the game. Those that lie over everything would cover the next one.
            foreach (var menu in SceneObject.FindAll<UIMenu>().Where(menu => menu.Transform.IsChildOf(UI.Transform)))
                Destroy(menu.SceneObject);
        }
        if (application.State == ApplicationState.ReadyToStart)
            scenesUnloadJob.SetValue(application.UnloadScenes(), this);
        application.ClearSaveGame();
        application.ShowLoadingBar(UI);
    }

    // The answer to this request may be what has asked for the restart. Without a pause and a report, it would do so
    // again in every frame, and the player would never learn why.
    void GiveUp(IProgressResult<DeserializedRequestAccountResponse> accountRequest)
    {
        Health.clientProvider.CancelActiveMessages();
        reauthenticationDelay = SecondsBetweenAccountRequests;
        if (accountRequest.Exception is not null)
            FinishSavegame(accountRequest);
    }

    void StepDownToLogin()
    {
        scenesUnloadJob.UnsetValue(this);
        if (application.State == ApplicationState.BalanceValuesReady)
        {
            application.UnsetBalanceValues();
            Singletons.BalanceValuesContext!.Dispose();
            Singletons.BalanceValuesContext = null;
        }
        application.UnsetAssets();
        Singletons.AssetContext!.Dispose();
        Singletons.AssetContext = null;
        UnsetAuthentication();
    }

    void UnsetAuthentication()
    {
        bundleCachingJob.UnsetValue(this);
        application.UnsetAuthentication();
        authenticationService!.AuthenticationReset();
        Singletons.AuthenticationContext!.Dispose();
        Singletons.AuthenticationContext = null;
    }

    void FinishRestart()
    {
        restartPending = runningRestart = false;
        // The request for a reload goes with the game's contexts. If there was no game yet, it would stay and hold back
        // every message for good.
        if (UIContext.HasReloadApp)
            UIContext.RemoveReloadApp();
        Singletons.Memory?.ClearUnusedAssets();
    }
}
