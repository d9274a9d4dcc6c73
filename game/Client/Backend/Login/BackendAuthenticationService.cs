namespace Wrenfield.Dunmarrow.Diorama;

public interface IBackendAuthenticationService
{
    event Action<AuthenticationSuccessResponse>? AuthenticationSuccessful;

    /// <summary>Raised in place of the event above when the client counted as authenticated already.</summary>
    event Action<AuthenticationSuccessResponse>? ReAuthenticationSuccessful;
    event Action<AuthenticationFailureReason, Exception>? AuthenticationFailed;
    event Action? AuthenticationStarted;

    /// <summary>Raised after each login, whether it has worked or not.</summary>
    event Action? AuthenticationFinished;

    bool IsAuthenticated { get; }

    /// <summary>The reply of the last login that worked.</summary>
    AuthenticationSuccessResponse? AuthenticationSignature { get; }

    /// <summary>The login that is running.</summary>
    IProgressResult<AuthenticationSuccessResponse>? AuthenticationProgress { get; }

    IProgressResult<AuthenticationSuccessResponse> Authenticate();
    void ReAuthenticate();
    void AuthenticationReset();

    /// <summary>
    /// Asks whether the server is closed for maintenance. Call this on the main thread. The task never fails, and ends
    /// within three seconds.
    /// </summary>
    Task<(bool IsActive, MaintenanceConfig? Config)> IsMaintenance();
}

public sealed class BackendAuthenticationService(ClientServices services) : IBackendAuthenticationService
{
    public event Action<AuthenticationSuccessResponse>? AuthenticationSuccessful;
    public event Action<AuthenticationSuccessResponse>? ReAuthenticationSuccessful;
    public event Action<AuthenticationFailureReason, Exception>? AuthenticationFailed;
    public event Action? AuthenticationStarted;
    public event Action? AuthenticationFinished;

    public bool IsAuthenticated { get; private set; }
    public AuthenticationSuccessResponse? AuthenticationSignature { get; private set; }
    public IProgressResult<AuthenticationSuccessResponse>? AuthenticationProgress { get; private set; }

    public IProgressResult<AuthenticationSuccessResponse> Authenticate()
    {
        RequireIdle();
        if (IsAuthenticated)
            throw new InvalidOperationException(
                "Can not authenticate when already authenticated. Use ReAuthenticate instead."
            );

        return AuthenticationProgress = services.Executor.Run(new AuthenticationJob(this, services));
    }

    public void ReAuthenticate()
    {
        RequireIdle();
        IsAuthenticated = false;
        Authenticate();
    }

    public void AuthenticationReset() => (IsAuthenticated, AuthenticationSignature) = (false, null);

    public Task<(bool IsActive, MaintenanceConfig? Config)> IsMaintenance() =>
        MaintenanceCheck.Start(services.Client.UserId);

    internal void OnAuthenticationStarted()
    {
        AuthenticationSignature = null;
        AuthenticationStarted?.Invoke();
    }

    internal void OnAuthenticationSuccessful(AuthenticationSuccessResponse response)
    {
        var handlers = IsAuthenticated ? ReAuthenticationSuccessful : AuthenticationSuccessful;
        (IsAuthenticated, AuthenticationSignature) = (true, response);
        FinishAfter(() => handlers?.Invoke(response));
    }

    internal void OnAuthenticationFailed(AuthenticationFailureReason reason, Exception exception)
    {
        IsAuthenticated = false;
        FinishAfter(() => AuthenticationFailed?.Invoke(reason, exception));
    }

    // The attempt ends even if a handler of its outcome throws. One that never ended would forbid every further one.
    void FinishAfter(Action outcome)
    {
        try
        {
            outcome();
        }
        finally
        {
            AuthenticationProgress = null;
            AuthenticationFinished?.Invoke();
        }
    }

    void RequireIdle()
    {
        if (AuthenticationProgress is not null)
            throw new InvalidOperationException("Can not authenticate while authenticating.");
    }
}
