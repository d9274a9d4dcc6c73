using System.Globalization;
using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The one connection of an engine host to its game server. All of it belongs to the main thread.</summary>
public sealed partial class NakamaInstance : IDisposable
{
    public const int RequestTimeoutMs = 15_000;

    /// <summary>The package's time limit with a manual clock.</summary>
    const int PatientSeconds = 40;

    static readonly TimeSpan QuitLimit = TimeSpan.FromSeconds(1);
    static int requestCounter;

    NakamaSettings server = NakamaSettings.Instance;
    ITransport? transport;
    Nakama.IClient? client;
    bool applicationOnPause;

    public NakamaInstance() => EngineApplication.Quitting += ApplicationQuitting;

    /// <summary>Raised when <see cref="IsAvailable"/> changes.</summary>
    public event Action<bool>? AvailabilityChanged;
    public event Action<IApiNotification>? NotificationReceived;

    /// <summary>Raised at the last chance to send something before a pause or the end of the program.</summary>
    public event Action? Closing;

    public static NakamaInstance Instance => EngineHost.Current.Service<NakamaInstance>();

    public NakamaManager BackendManager { get; } = new(EngineHost.Current);
    public ISession? Session { get; private set; }

    // Switches of the debug window. The connection itself doesn't heed them.
    public bool BlockInBound { get; set; }
    public bool BlockOutBound { get; set; }

    public bool IsLocal => server.scheme == NakamaSettings.LocalScheme;

    /// <summary>
    /// Whether requests can be sent: the socket is open, and no login is under way that the server may still refuse.
    /// </summary>
    public bool IsAvailable { get; private set; }

    /// <summary>
    /// The way to the server. It follows from the settings, unless it is set before the first request.
    /// </summary>
    public ITransport Transport
    {
        get => transport ??= IsLocal ? LocalTransport.OpenInDataFolder(server.serverKey) : new NetworkTransport();
        set => transport = value;
    }

    /// <summary>How many time-outs came in a row, by the kind of request. Only the log shows them.</summary>
    internal Dictionary<Type, int> ConsecutiveTimeouts { get; } = [];

    /// <summary>The calls whose refusal has reloaded the game since the player last pressed something in it.</summary>
    internal HashSet<Type> ReloadedFor { get; } = [];

    Nakama.IClient Client =>
        client ??= new Client(
            IsLocal ? "http" : server.scheme,
            server.host,
            server.port,
            server.serverKey,
            Transport.CreateHttpAdapter()
        )
        {
            Timeout = PackageLimit(RequestTimeoutMs / 1000),
        };

    /// <summary>
    /// The package measures its time limit by the wall clock. With a manual clock the frames wait for each answer, and
    /// a busy machine may need long for it, so the limit is then a longer one.
    /// </summary>
    static int PackageLimit(int seconds) => EngineHost.Current.Options.Clock.IsRealTime ? seconds : PatientSeconds;

    /// <summary>
    /// Returns a new id for a request. The clock tells runs apart, the counter the requests of one run.
    /// </summary>
    public static string NextRequestId() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{DateTime.Now.Ticks}_{Interlocked.Increment(ref requestCounter) - 1}"
        );

    public void OnApplicationPause(bool pause, Action? onResume)
    {
        applicationOnPause = pause;
        if (pause)
        {
            Closing?.Invoke();
            CloseSocket();
        }
        else if (Session is not null)
            RestoreSocket(onResume);
    }

    /// <summary>
    /// Goes over to another server. False if its settings are incomplete; the client stays as it is then.
    /// </summary>
    public bool SwitchClient(PreviewSwitchSettings preview)
    {
        if (preview is not { scheme.Length: > 0, host.Length: > 0, serverKey.Length: > 0, port: { } port })
        {
            Log.Error(
                "Can't switch to preview because previewSettings contains null values. "
                    + "Make sure previewSettings are set up on the server env."
            );
            return false;
        }

        Log.Info($"[NakamaInstance] Switching client to {preview}");
        if (IsLocal)
            CloseTransport();
        client = null;
        server = new()
        {
            scheme = preview.scheme,
            host = preview.host,
            port = port,
            serverKey = preview.serverKey,
        };
        return true;
    }

    /// <summary>
    /// Ends the connection with its game. The package's timers hold its sockets for some time, and through them this
    /// object, so it lets go of all that belongs to the game.
    /// </summary>
    public void Dispose()
    {
        CloseTransport();
        (AvailabilityChanged, NotificationReceived, Closing, login) = (null, null, null, null);
        callsWithoutSession.Clear();
        BackendManager.Clear();
    }

    internal void Call(ServerCall call, string id, string payload)
    {
        if (Session is not { } session)
        {
            call.Fail("NotLoggedIn");
            return;
        }

        var api = Client;
        BackendManager.Await(
            () => api.RpcAsync(session, id, payload, call.Retry, call.Cancellation),
            reply => call.Answer(reply.Payload),
            exception =>
            {
                if (exception is ApiResponseException { StatusCode: 401 })
                    RepeatWithNewSession(call, session);
                else
                    call.Fail(exception);
            }
        );
    }

    void CloseTransport()
    {
        (transport as IDisposable)?.Dispose();
        transport = null;
    }

    void ApplicationQuitting()
    {
        Closing?.Invoke();
        var steps = 2;
        LogoutSession(() => steps--);
        CloseSocket(() => steps--);
        BackendManager.RunUntil(() => steps == 0, QuitLimit);
    }

    static void ReloadGame() => Singletons.Client?.UIContext.ReplaceReloadApp(false, newReAuthenticate: true);
}
