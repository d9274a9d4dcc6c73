/*
 * Carries one login from start to result by polling. Each InternalExecute call moves on whatever
 * has finished: first Start and its maintenance check, then Login, which hands OnSuccess and
 * OnFailure to the chosen connect service. Those callbacks settle the job and report to
 * BackendAuthenticationService. A wrong version may instead start a switch to the preview stage,
 * after which the sequence runs again from Start.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One attempt to log in, the way this device last did. It follows the server once to its preview stage.</summary>
public sealed class AuthenticationJob(BackendAuthenticationService service, ClientServices services)
    : ExecutableProgressResult<AuthenticationSuccessResponse>
{
    /// <summary>The setting that remembers who logged in last.</summary>
    internal const string PlayerIdKey = "PlayerId";

    const string NoAuthentication = "NoAuthentication";

    /// <summary>
    /// Cleared after a switch to preview, which makes the next Advance call Start again.
    /// </summary>
    bool startedAuthentication;
    /// <summary>
    /// Stays true for the rest of the job, so a second version mismatch fails instead of switching
    /// again.
    /// </summary>
    bool hasSwitched;
    string? authenticationString;
    /// <summary>
    /// Non-null only while an answer is awaited.
    /// </summary>
    Task<(bool IsActive, MaintenanceConfig? Config)>? maintenanceCheck;
    IAsyncResult? switchJob;

    public override string ToString() => $"{base.ToString()}Service: {authenticationString ?? "null"}";

    protected override bool InternalExecute()
    {
        try
        {
            Advance();
        }
        catch (Exception exception) when (!IsDone)
        {
            // The filter lets an exception pass once the job is done, for example one thrown by a
            // failure handler, because the outcome must not be set twice.
            Fail(AuthenticationFailureReason.Error, exception);
        }
        return IsDone;
    }

    void Advance()
    {
        if (!startedAuthentication)
            Start();

        // Result is wanted only from a completed task, since reading it earlier would block the
        // calling thread.
        if (maintenanceCheck is { IsCompleted: true, Result: var (isActive, config) })
        {
            // Cleared first, or the next call would handle the same answer again and send a second
            // login.
            maintenanceCheck = null;
            if (isActive)
                Fail(AuthenticationFailureReason.Maintenance, new ServerIsUnderMaintenanceException(config!));
            else
                Login();
        }

        if (switchJob is { IsDone: true, Exception: var failure })
        {
            // Ends the hold that OnWrongVersion took with Retain.
            switchJob.Release(this);
            switchJob = null;
            if (failure is null)
                startedAuthentication = false;
            else
                FailWithInner(AuthenticationFailureReason.SwitchToPreviewFailed, failure);
        }
    }

    void Start()
    {
        startedAuthentication = true;
        // Raises the started event once per round, so a job that switches to preview raises it
        // twice.
        service.OnAuthenticationStarted();
        if (
            services.Backend.RequiresInternetConnection
            && services.Device.InternetConnection == InternetConnection.None
        )
            OnFailure(AuthenticationFailureReason.NoInternetConnection, null);
        else
            maintenanceCheck = MaintenanceCheck.Start(services.ClientSettings.GetString(PlayerIdKey));
    }

    /// <summary>
    /// The first matching arm wins: with the Facebook and device flags both set, Facebook is used.
    /// An Apple flag without an Apple provider falls through to the later arms, and with no flag
    /// left the login carries no identity.
    /// </summary>
    void Login()
    {
        var path = services.UIContext switch
        {
            { IsFacebookConnected: true } => services.FacebookService,
            { IsAppleSignInConnected: true } when services.AppleSignIn is not NoIdentityProviders =>
                services.AppleSignInConnectService,
            { IsSocialConnectConnected: true } => services.SocialConnectService,
            { IsDeviceConnected: true } => services.DeviceConnectService,
            _ => null,
        };
        authenticationString = path?.GetType().FullName ?? NoAuthentication;
        if (path is null)
            Log.Info("[BackendAuthenticationService] No authentication found. Authenticating using NoAuthentication.");
        Log.Info($"[BackendAuthenticationService] Authenticating using {authenticationString}");
        if (path is null)
            services.Client.SendMessage(new NakamaNoAuthenticationMessage(services.Client, OnSuccess, OnFailure));
        else
            path.Login(OnSuccess, OnFailure);
    }

    /// <summary>
    /// A delivered reply can still mean failure. The version is compared first, then the bundle
    /// hash, then the exception it carries; only a reply that passes them all stores the player id.
    /// A hash of zero or less skips that comparison.
    /// </summary>
    void OnSuccess(AuthenticationSuccessResponse login)
    {
        if (login.exception is not ResponseParsingException)
            services.UtcTimeService.SetOriginTime(login.serverUtcSeconds);

        // Versions must match exactly, and 1.2 differs from 1.2.0 because Version keeps the
        // missing part as -1.
        var (own, supported) = (Version.Parse(EngineApplication.Version), Version.Parse(login.supportedVersion));
        if (own != supported)
            FailWithInner(AuthenticationFailureReason.WrongVersion, new WrongVersionException(own, supported));
        else if (login.bundleHash > 0 && login.bundleHash != PackagedBalance.Open().ReadBundleHash())
            FailWithInner(AuthenticationFailureReason.WrongVersion, new WrongVersionException(own, own));
        else if (login.exception is VillageUnderAttackException)
            FailWithInner(AuthenticationFailureReason.VillageUnderAttack, login.exception);
        else if (login.exception is not null)
            FailWithInner(AuthenticationFailureReason.Exception, login.exception);
        else
        {
            services.ClientSettings.SetString(PlayerIdKey, login.playerId);
            // Settles the job before the service tells its listeners, as both Fail methods do.
            SetResult(login);
            service.OnAuthenticationSuccessful(login);
        }
    }

    void OnFailure(AuthenticationFailureReason reason, ITypedResponse? response)
    {
        // Drops a failure that arrives after the outcome is settled, so listeners hear one result.
        if (IsDone)
            return;

        // Details are read from the response, which may be null or malformed; what that throws
        // becomes the failure itself.
        try
        {
            if (reason == AuthenticationFailureReason.WrongVersion)
                OnWrongVersion(response!.Errors!.GetDataContainer(ResponseDataExtensions.VersionMismatchKey)!);
            else if (reason == AuthenticationFailureReason.Maintenance)
                Fail(reason, new ServerIsUnderMaintenanceException(response!.ReadMaintenance()));
            else
                Fail(reason, new AuthenticationFailureException(reason));
        }
        catch (Exception unreadable) when (!IsDone)
        {
            FailWithInner(AuthenticationFailureReason.Exception, unreadable);
        }
    }

    /// <summary>
    /// Switches only if preview settings came along and either they force it or this client is
    /// newer than the server supports and not yet on preview. With settings present and no force,
    /// client 1.5 against 1.4 switches, while 1.3 against 1.4 fails.
    /// </summary>
    void OnWrongVersion(IDataContainer mismatch)
    {
        var own = Version.Parse(mismatch.GetString("clientVersion")!);
        var supported = Version.Parse(mismatch.GetString("supportedVersion")!);
        var preview = mismatch.GetDataContainer("previewSettings") is { } settings
            ? (PreviewSwitchSettings)Json.Deserialize(settings.JSON, typeof(PreviewSwitchSettings))
            : null;
        if (
            hasSwitched
            || preview is null
            || !(preview.forceSwitchToPreview || own > supported && !services.Backend.IsPreview)
        )
        {
            Fail(AuthenticationFailureReason.WrongVersion, new WrongVersionException(own, supported));
            return;
        }

        Log.Info($"[BackendAuthenticationService] Wrong version. Switching Stage to Debug: {preview}");
        hasSwitched = true;
        switchJob = services.Backend.SwitchToPreview(preview);
        // Held until Advance has seen the job finish and read its exception.
        switchJob.Retain(this);
    }

    /// <summary>
    /// Gives the job and the service the same exception.
    /// </summary>
    void Fail(AuthenticationFailureReason reason, Exception exception)
    {
        SetException(exception);
        service.OnAuthenticationFailed(reason, exception);
    }

    /// <summary>
    /// Wraps the cause for whoever reads the job's result, while the service's listeners get the
    /// bare cause.
    /// </summary>
    void FailWithInner(AuthenticationFailureReason reason, Exception inner)
    {
        SetException(new AuthenticationFailureException(reason, inner));
        service.OnAuthenticationFailed(reason, inner);
    }
}
