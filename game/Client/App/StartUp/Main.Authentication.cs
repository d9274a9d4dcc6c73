/*
 * Handles the outcome of logins for the start-up and decides when the server may be asked again.
 * SetUpAuthentication hooks the handlers to the service; a success runs through Accept, which
 * takes over the server's switches and starts tracking, while a failure may bring a message, a
 * wait and a new main state. The wait lives in reauthenticationDelay, which MayAskTheServer counts
 * down and which the ladder also sets when an account request fails.
 */
using static Wrenfield.Dunmarrow.Diorama.AuthenticationFailureReason;

namespace Wrenfield.Dunmarrow.Diorama;

// What follows from a login: the server's switches and clock, or a pop-up and a wait before the next attempt.
public sealed partial class Main
{
    IBackendAuthenticationService? authenticationService;
    float reauthenticationDelay;

    IBackendAuthenticationService SetUpAuthentication()
    {
        var service = application.CreateAuthenticationService();
        application.LogClientInfo(InfoFormat);
        service.AuthenticationFailed += OnAuthenticationFailed;
        service.AuthenticationStarted += () => UI.SetConnectingToServer(State == MainState.Uninitialized);
        service.AuthenticationFinished += () => UI.SetConnectingToServer(false);
        service.ReAuthenticationSuccessful += OnReauthenticated;
        service.AuthenticationSuccessful += OnAuthenticated;
        UI.UpdateLoadingProgress(0.08f);
        return service;
    }

    /// <summary>
    /// Whether the server may be asked now. Each call counts the wait down, so call it once a frame; after the wait,
    /// the saved game is looked at.
    /// </summary>
    bool MayAskTheServer()
    {
        // A login here ends the session of the other device. Without a word from the player, each would end the other's
        // for ever.
        isPlayedElsewhere &= UI.IsErrorShown;
        // The flag falls once the pop-up is no longer shown. Until then the wait below does not
        // run down either.
        if (isPlayedElsewhere)
            return false;
        if (reauthenticationDelay <= 0)
            return IsSavedGameReady();

        // With a wait of 10 and frames of 0.02 seconds this takes about 500 calls. The call that
        // uses up the rest still says no; the next one goes on to the saved game.
        reauthenticationDelay -= Time.UnscaledDelta;
        return false;
    }

    void OnAuthenticated(AuthenticationSuccessResponse reply)
    {
        Log.Info($"[Main] ClientAuthenticationSuccess with PlayerId: {reply.playerId}");
        UI.HidePopups();
        // Must come before Accept, whose tracking compares the maintenance warning with this
        // clock.
        Client.UtcTimeService.SetOriginTime(reply.serverUtcSeconds);
        Accept(reply);
    }

    void OnReauthenticated(AuthenticationSuccessResponse reply)
    {
        Log.Info($"[Main] ClientReauthenticationSuccess with UserId: {reply.playerId}");
        Accept(reply);
    }

    void Accept(AuthenticationSuccessResponse reply)
    {
        (UserInfoUI.UserId, UserInfoUI.UserDisplayName) = (reply.playerId, reply.displayName);
        var parameters = reply.backendParameters;
        // A switch missing from the reply counts as off, so a later login can turn one off again.
        // The two settings below instead keep their former value when the server names none.
        build.Debug = parameters.debug == true;
        build.TrackMemoryWarning = parameters.trackMemoryWarning == true;
        build.TrackLatency = parameters.trackLatency == true;
        build.CleanUnusedAssets = parameters.cleanUnusedAssets == true;
        if (parameters.bundlePreloading is { } strategy)
            serviceConfiguration.bundlePreloading = strategy;
        if (parameters.strictUpdateLoop is { } strict)
            Client.ClientSettings.SetBoolValue(Client.ClientSettings.StrictUpdateLoopKey, strict);

        application.StartTracking(reply);

        if (build.Debug)
        {
            Log.Info("[Main] Debug Mode Enabled");
            Log.Info($"[Main] Backend Parameters: {parameters}");
        }
        if (build.TrackMemoryWarning)
            Log.Info("[Main] Track Memory Warning Enabled");
        if (build.TrackLatency)
            Log.Info("[Main] Track Latency Enabled");
        if (build.CleanUnusedAssets)
            Log.Info("[Main] Clean Unused Assets Enabled");
    }

    void OnAuthenticationFailed(AuthenticationFailureReason reason, Exception? failure)
    {
        Log.Info($"[Main] ClientAuthenticationFailure: {reason}");
        // Makes the saved game be looked at again before the next attempt.
        isSavedGameReady = false;
        switch (reason, failure)
        {
            case (AuthenticationFailureReason.Timeout, _):
                ShowError(new TimeoutError());
                break;
            case (AuthenticationMissing or TimeStampExpired, _):
                // No pop-up here, just the wait, after which the ladder may log in again.
                reauthenticationDelay = 5;
                break;
            case (NoInternetConnection, _):
                TryAgainIn(10, new NoInternetConnectionError());
                break;
            case (GooglePlayError or GameCenterError or FacebookError or AppleSignInError, _):
                TryAgainIn(10, new SocialAuthenticationError(reason));
                break;
            case (AuthenticationFailureReason.Exception, _):
                Log.Info("[Main] Client on correct version had parsing Errors.");
                TryAgainIn(60, new UserConfigParsingError(failure), MainState.AuthenticationFailed);
                break;
            case (WrongServerKey, _):
                TryAgainIn(60, new WrongServerKeyError());
                break;
            // Equal versions in a version failure mean that the data differ, not the client. This
            // case has to stand before the general one, which would match too.
            case (WrongVersion, WrongVersionException { expectedVersion: var own, actualVersion: var same })
                when own == same:
                Log.Info("[Main] The server plays with other balance data.");
                TryAgainIn(60, new OtherDataError($"{own}"), MainState.WrongVersion);
                break;
            // Matches when the exception carries both versions; a WrongVersion with another
            // exception or none falls to the default and its ten seconds.
            case (WrongVersion, WrongVersionException { expectedVersion: var own, actualVersion: var supported }):
                Log.Info($"[Main] Client connected to wrong version. Expected: {own}, actual: {supported}");
                TryAgainIn(60, new WrongVersionError($"{own}", $"{supported}"), MainState.WrongVersion);
                break;
            case (VillageUnderAttack, VillageUnderAttackException attack):
                Log.Info("[Main] Village is under attack.");
                TryAgainIn(20, new VillageUnderAttackError(attack), MainState.AuthenticationFailed);
                break;
            case (Maintenance, ServerIsUnderMaintenanceException { maintenance: var maintenance }):
                Log.Info("[Main] Server is under maintenance.");
                TryAgainIn(60, new ServerIsUnderMaintenanceError(maintenance), MainState.Maintenance);
                break;
            // Clears the connections and sets no wait, so the next attempt can follow as soon as
            // MayAskTheServer allows.
            case (UserAccountNotFound, _):
                Log.Info("Resetting authentication because user account was not found");
                var ui = UIContext;
                ui.IsDeviceConnected = ui.IsFacebookConnected = false;
                ui.IsAppleSignInConnected = ui.IsSocialConnectConnected = false;
                break;
            default:
                TryAgainIn(10, new CanNotReachBackendError(failure));
                break;
        }
    }

    /// <summary>
    /// Without a state the main state stays as it is, for example with no internet; the server
    /// refusing the version sets WrongVersion.
    /// </summary>
    void TryAgainIn(float seconds, IErrorMessage error, MainState? state = null)
    {
        (reauthenticationDelay, State) = (seconds, state ?? State);
        ShowError(error);
    }
}
