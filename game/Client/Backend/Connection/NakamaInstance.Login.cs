using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class NakamaInstance
{
    const int MaintenanceRecheckMs = 60_000;

    readonly List<ServerCall> callsWithoutSession = [];
    ServerCall? login;
    BackendTimer? renewalPause;
    bool isLoggedOut;

    /// <summary>Whether the connection is logging in again by itself. The game goes on meanwhile.</summary>
    public bool IsReconnecting { get; private set; }

    /// <summary>The server has ended the session, because the player has logged in elsewhere.</summary>
    public bool IsReplaced { get; private set; }

    bool IsLoggingIn => login is { IsOver: false };

    bool CanTryReconnect =>
        Session is not null
        && !isLoggedOut
        && !applicationOnPause
        && !IsLoggingIn
        && !IsReconnecting
        && !EngineApplication.IsQuitting;

    /// <summary>Logs out. The session object stays, but nothing logs in again by itself.</summary>
    public void LogoutSession(Action? callback = null)
    {
        var wasLoggedOut = isLoggedOut;
        (isLoggedOut, IsReconnecting) = (true, false);
        if (wasLoggedOut || Session is not { } session || session.HasExpired(DateTime.UtcNow))
        {
            callback?.Invoke();
            return;
        }

        var api = Client;
        BackendManager.Await(
            () => api.SessionLogoutAsync(session, new RetryConfiguration(0, 0)),
            () =>
            {
                Log.Info("[NakamaClient] Session closed");
                callback?.Invoke();
            },
            exception =>
            {
                Log.Warning($"[NakamaClient] Session could not be closed: {exception.Message}");
                callback?.Invoke();
            }
        );
    }

    /// <summary>Gives up a session that the server has ended, so that nothing logs in again by itself.</summary>
    public void GiveUpSession() => (IsReplaced, isLoggedOut, IsReconnecting) = (true, true, false);

    /// <summary>
    /// Logs in, in three steps: the identity gives a session, that opens a socket, and over it goes "Authenticate".
    /// </summary>
    internal void Authenticate(ServerCall call, Func<Nakama.IClient, Task<ISession>> identify, string payload)
    {
        login = call;
        isLoggedOut = IsReplaced = false;
        call.Ended += UpdateAvailability;

        // A socket speaks for the session it was opened with. The old one would report that session's end as if it were
        // the new one's.
        CloseSocket();

        var api = Client;
        BackendManager.Await(() => identify(api), Connect, call.Fail);

        void Connect(ISession session)
        {
            if (call.IsOver || login != call || isLoggedOut)
                return;

            Session = session;
            OpenSocket(RequestTimeoutMs / 1000, opened => Greet(opened, session), SocketFailed);
        }

        void Greet(ISocket opened, ISession session) =>
            BackendManager.Await(
                () => opened.RpcAsync("Authenticate", payload).WaitAsync(call.Cancellation),
                reply =>
                    call.Answer(
                        reply.Payload,
                        ("authToken", session.AuthToken),
                        ("refreshToken", session.RefreshToken)
                    ),
                SocketFailed
            );

        // A line that is still bad must not count as a refusal while the game runs. That would reload the game and drop
        // the waiting requests.
        void SocketFailed(Exception exception)
        {
            if (IsReconnecting || exception is OperationCanceledException)
                call.Fail(exception);
            else
                call.Fail(exception.Message);
        }
    }

    /// <summary>
    /// Sends a call again as soon as there is a new session, since the server no longer knows the old one.
    /// </summary>
    void RepeatWithNewSession(ServerCall call, ISession refused)
    {
        Log.Info("[NakamaInstance] The session has ended.");
        if (Session != refused && !IsLoggingIn)
        {
            call.TimeOut();
            return;
        }

        callsWithoutSession.RemoveAll(waiting => waiting.IsOver);
        callsWithoutSession.Add(call);

        // A server that refuses each new session at once is asked again only when the call's own time is up.
        if (renewalPause is { IsRunning: true })
            return;

        renewalPause = BackendManager.Schedule(RequestTimeoutMs - 1000, () => { });
        TryReconnect();
    }

    void TryReconnect()
    {
        if (!CanTryReconnect)
            return;

        var check = MaintenanceCheck.Start(Session!.UserId);
        var session = Session;
        BackendManager.Await(
            () => check,
            status =>
            {
                if (status.IsActive)
                    BackendManager.Schedule(MaintenanceRecheckMs, TryAgainIfStillLost);
                else if (Session == session && CanTryReconnect)
                    TryLogin();
            },
            exception => Log.Exception(exception)
        );

        void TryAgainIfStillLost()
        {
            if (Session == session)
                TryReconnect();
        }
    }

    void TryLogin()
    {
        if (Singletons.Client is not { } services)
            return;

        IsReconnecting = true;
        Log.Info("[NakamaInstance] Trying to login again...");
        var player = Session!.UserId;
        var service = services.UIContext.IsSocialConnectConnected
            ? services.SocialConnectService
            : services.DeviceConnectService;
        service.Login(_ => OnReconnected(player), (_, _) => OnReconnectFailed());
    }

    void OnReconnected(string player)
    {
        // The device may belong to another account than the one being played; its requests must not go there.
        if (Session!.UserId != player)
        {
            OnReconnectFailed();
            return;
        }

        Log.Info("Authentication success");
        IsReconnecting = false;
        foreach (var call in callsWithoutSession)
            BackendManager.ExecuteOnMainThread(call.TimeOut);
        callsWithoutSession.Clear();
    }

    void OnReconnectFailed()
    {
        // The player has logged out meanwhile. This old failure must not disturb the login that follows.
        if (!IsReconnecting)
            return;

        Log.Error("Authentication failed - restarting client");
        IsReconnecting = false;
        CloseSocket();
        ReloadGame();
    }
}
