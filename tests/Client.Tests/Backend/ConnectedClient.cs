/*
 * Connects the backend client to a game server through a controllable line and lets a test drive
 * it frame by frame. The constructor writes the account, prepares the transport, fills the shared
 * contexts and initializes the message systems, and by default logs in. After that, time passes
 * only through Step, which Run, RunUntil, Send, Receive and LogIn reach. The fixture is also the
 * handler for message and action errors, so popups, restarts and refusals end up in its
 * properties.
 */
using Wrenfield.Dunmarrow.Diorama.Messages;
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

/// <summary>
/// The backend client and its two features against the real server, without the rest of the game: commands and
/// actions stay where they are made, for a test to look at.
/// </summary>
sealed class ConnectedClient : IMessageErrorHandler, IActionErrorHandler, IDisposable
{
    readonly Tessel.Systems systems;

    /// <summary>
    /// The prepare callback changes the new player and village in place before they are written, so
    /// the server starts from the changed account. With logIn set to false the client is built but
    /// has no session.
    /// </summary>
    public ConnectedClient(Action<PlayerConfig, VillageConfig>? prepare = null, bool logIn = true)
    {
        // The fixture waits for answers itself, since it knows which ones it holds back.
        Host = new(HostOptions.Headless(step: 0.1f) with { PendingLimit = TimeSpan.Zero });
        // The data file lies in the host's own folder and the seed is fixed, so runs do not share
        // state and give the same random choices.
        var settings = new GameServerSettings { DataFile = Path.Combine(Host.DataFolder, "server.db"), Seed = 1 };
        var (accounts, clock) = (WriteAccount(prepare), Host.WallClock);
        // The line gets a way to open the server and not an open server, so that it can start one
        // again after a stop.
        NakamaInstance.Instance.Transport = Line = new(() =>
            GameServer.GameServer.Open(settings, accounts, clock, Balance)
        );

        var executor = new SceneObject("Main").Add<ClientExecutor>();
        Singletons.AppHealthContext = new() { executor = executor, timeManager = new TimeManager() };
        Singletons.BalanceValuesContext = new() { balanceValuesProvider = TestWorld.ReadBalance() };
        Services = new()
        {
            DioramaContexts = DioramaContexts.SharedInstance,
            Backend = new NakamaBackend(executor, this, new DioramaDevice(targetFramerate: 0)),
        };
        Singletons.ClientContext = new() { Services = Services };
        Services.ClientProvider.Change(Services.Backend.CreateClient("Test", "", default, null, this, UI));
        // Subscribed before the login, so the first announcement is not missed. Until then the
        // connection counts as bad.
        Client.ConnectionAvailable += available => IsConnectionGood = available;
        Services.PlayerSettingsService.Load(new());
        Login = new(Services);
        systems = new Tessel.Systems().Add(EventMessageFactory.Create(Services)).Add(MessageFactory.Create(Services));
        systems.Initialize();
        if (logIn)
            Assert.Null(LogIn().Exception);
    }

    public EngineHost Host { get; }
    public TestLine Line { get; }
    public ClientServices Services { get; }
    public BackendAuthenticationService Login { get; }

    /// <summary>The server's own copy of the balance data.</summary>
    public IBalanceValuesProvider Balance { get; } = TestWorld.ReadBalance();
    public IClient Client => Services.Client;
    public UIContext UI => Services.UIContext;
    public IUtcTimeService Utc => Services.UtcTimeService;

    public bool IsConnectionGood { get; private set; }
    public int Restarts { get; private set; }
    public List<IErrorMessage> Popups { get; } = [];
    public List<string?> ActionErrors { get; } = [];

    bool IMessageErrorHandler.IsTimeOutPopupShowing => false;
    IActionErrorHandler IMessageErrorHandler.actionErrorHandler => this;

    /// <summary>
    /// Returns when the attempt has ended, whether it succeeded or failed; the caller looks at
    /// Result or Exception.
    /// </summary>
    public IProgressResult<AuthenticationSuccessResponse> LogIn() => Finish(Login.Authenticate());

    /// <summary>
    /// Asks the server anew on each call, so it shows what was stored and not what the client
    /// assumes.
    /// </summary>
    public DeserializedRequestAccountResponse LoadAccount() =>
        Finish(new BackendSavegameService(Services.Executor).GetSavegame(Client)).Result!;

    /// <summary>Sends a message and waits for its end.</summary>
    public MessageState Send<TRequest>(MessageBase<TRequest> message)
        where TRequest : NakamaTypedRequest, new()
    {
        Client.SendMessage(message);
        RunUntil(() => message.State is not (MessageState.Idle or MessageState.WaitForCallback));
        return message.State;
    }

    /// <summary>Has the client take these records as a reply, and runs a frame.</summary>
    public void Receive(params IServerResponse[] records)
    {
        // Each record is wrapped with its type name, the shape in which the server's replies carry
        // them. The class name must therefore be the name the response is registered under.
        var response = records.Select(record => new { type = record.GetType().Name, content = (object)record });
        Client.HandleLiveResponse(
            new LiveResponse(GSObject.FromJson(Json.Serialize(new { liveResponse = new { response } })))
        );
        Run(0.1f);
    }

    public int Count(IMatcher<CommandEntity> command) => Services.CommandContext.GetGroup(command).count;

    public void Run(float seconds)
    {
        // A frame lasts 0.1 seconds, so 4.3 gives 43 frames. Rounding matters, because a plain
        // cast would cut a product just below 43 to 42.
        for (var frames = (int)Math.Round(seconds * 10); frames > 0; frames--)
            Step();
    }

    public void RunUntil(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            // A condition that never comes true fails after 1000 frames, or 100 seconds of game
            // time, and shows the last 15 log entries.
            Assert.True(frames < 1000, string.Join('\n', Host.Log.Entries.TakeLast(15)));
            Step();
        }
    }

    public void StopServer()
    {
        Line.Dispose();
        // Closing the line is not enough: the client has to have noticed it before the test goes
        // on.
        NakamaInstance.Instance.BackendManager.RunUntil(() => !Services.Backend.Available, TimeSpan.FromMinutes(1));
    }

    public void Dispose() => Host.Dispose();

    void IMessageErrorHandler.ShowErrorPopup(IErrorMessage errorMessage) => Popups.Add(errorMessage);

    void IMessageErrorHandler.RestartApp() => Restarts++;

    void IActionErrorHandler.HandleError(FilterActionError error) => ActionErrors.Add(error.error);

    void IMessageErrorHandler.ShowTimoutPopup() { }

    void IMessageErrorHandler.CloseTimeoutPopup() { }

    void IMessageErrorHandler.ShowConnectionWarningPopup() { }

    void IMessageErrorHandler.CloseConnectionWarningPopup() { }

    void Step()
    {
        // Waits in real time until just the answers held back by the line are pending. Waiting for
        // zero would hang on a closed gate, and not waiting would make the frame in which an
        // answer arrives depend on the machine.
        SpinWait.SpinUntil(() => Host.Pending <= Line.Held, TimeSpan.FromMinutes(1));
        Host.Step();
        // The systems run after the host's frame, so they see the answers that arrived in it.
        systems.Execute();
        systems.Cleanup();
    }

    T Finish<T>(T job)
        where T : IAsyncResult
    {
        RunUntil(() => job.IsDone);
        return job;
    }

    /// <summary>
    /// Needs Host, since the files go into an account folder below its data folder. The returned
    /// folder is the parent, not the account folder itself.
    /// </summary>
    BalanceFolder WriteAccount(Action<PlayerConfig, VillageConfig>? prepare)
    {
        var (player, village) = (TestWorld.ReadNewPlayer(), TestWorld.ReadNewVillage());
        prepare?.Invoke(player, village);
        var folder = Directory.CreateDirectory(Path.Combine(Host.DataFolder, "account")).FullName;
        File.WriteAllText(Path.Combine(folder, "offlinePlayer.json"), Json.Serialize(player));
        File.WriteAllText(Path.Combine(folder, "offlineVillage.json"), Json.Serialize(village));
        return new(Host.DataFolder);
    }
}
