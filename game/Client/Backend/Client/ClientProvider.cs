/*
 * Forwards the game's calls to the client that is installed now and raises that client's events
 * again as its own. Change swaps the client: it unhooks the old one, copies the settings across,
 * then initializes the new one with the response provider and community data handler held here.
 * Settings made before the first Change wait in backing fields. Without a client, some members
 * fall back to a default or do nothing, while those that go through Installed throw.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The client as the game holds it. It exists before any client does and outlives a change of client; so do its
/// settings, its subscribers and what is registered with it.
/// </summary>
public sealed class ClientProvider : INakamaClient, IResponseProvider, ICommunityDataHandlerService
{
    public const string RECORDING_MODE = "Wrenfield/Gamesparks/RecordingMode";
    public const string USE_FAKE_DEVICE_ID = "Wrenfield/Gamesparks/UseFakeDeviceId";
    public const string DEVICE_ID = "Wrenfield/Gamesparks/DeviceId";
    public const string DEVICE_OS = "Wrenfield/Gamesparks/DeviceOS";

    /// <summary>
    /// Change gives this same object to one client after another, unless Initialize has replaced
    /// the reference in communityDataHandler, so handlers stay registered when the client changes.
    /// </summary>
    readonly CommunityDataHandler communityDataHandlerService = new();
    IResponseProvider responseProvider;
    ICommunityDataHandler communityDataHandler;

    /// <param name="device">Without one, the caller sets <see cref="DeviceId"/> and <see cref="DeviceOs"/>.</param>
    public ClientProvider(
        CommandContext commandContext,
        EventMessageContext eventMessageContext,
        IDevice? device = null
    )
    {
        responseProvider = new ResponseProvider(commandContext, eventMessageContext);
        communityDataHandler = communityDataHandlerService;
        if (device is null)
            return;

        // Client is still null here, so these setters only fill the backing fields, from which
        // Change hands the values to the first client. A stored 1 under USE_FAKE_DEVICE_ID takes
        // id and OS from the preferences; any other number takes them from the device.
        RecordingMode = (SessionRecordingMode)Preferences.GetInt(RECORDING_MODE);
        (DeviceId, DeviceOs) =
            Preferences.GetInt(USE_FAKE_DEVICE_ID) == 1
                ? (Preferences.GetString(DEVICE_ID), Preferences.GetString(DEVICE_OS))
                : (device.Id, device.OSType);
    }

    public event Action<bool>? ConnectionAvailable;
    public event Action? SessionTerminated;
    public event Action? UserLoggedIn;

    public IClient? Client { get; private set; }

    public string? UserId => Client?.UserId;
    public string? AuthToken => Client?.AuthToken;
    public string DioramaAnalyticsUserId => Client?.DioramaAnalyticsUserId ?? "";
    public CrashFile? CrashFile => Client?.CrashFile;
    public string PlatformId => Client?.PlatformId ?? "";
    public ClientLoginInfo ClientLoginData => Installed.ClientLoginData;
    public IMessageErrorHandler? MessageErrorHandler => Client?.MessageErrorHandler;

    public bool HasMessages => Client?.HasMessages ?? false;

    public string? SessionId
    {
        get => Client?.SessionId;
        set
        {
            var previous = string.IsNullOrEmpty(SessionId) ? "NullOrEmpty" : SessionId;
            Log.Info($"ClientProvider set SessionId: {value} previous was: {previous}");
            // Throws if there is no client, after the log line has been written. The id has no
            // backing field, so Change doesn't carry it over.
            Installed.SessionId = value;
        }
    }

    public bool IsUserLoggedIn
    {
        get => Client?.IsUserLoggedIn ?? false;
        set => Installed.IsUserLoggedIn = value;
    }

    /// <summary>
    /// The getter prefers the client's value and uses the field when there is no client or the
    /// client holds null. The setter writes to both, so a value set early isn't lost.
    /// </summary>
    public string? DeviceId
    {
        get => Client?.DeviceId ?? field;
        set
        {
            field = value;
            Client?.DeviceId = value;
        }
    }

    public string? DeviceOs
    {
        get => Client?.DeviceOs ?? field;
        set
        {
            field = value;
            Client?.DeviceOs = value;
        }
    }

    public string? FakePlayerId
    {
        get => Client?.FakePlayerId ?? field;
        set
        {
            field = value;
            Client?.FakePlayerId = value;
        }
    }

    /// <summary>
    /// An enum can't be null, so the field is read only while no client is installed. The two flags
    /// below work the same way.
    /// </summary>
    public SessionRecordingMode RecordingMode
    {
        get => Client?.RecordingMode ?? field;
        set
        {
            field = value;
            Client?.RecordingMode = value;
        }
    }

    public bool IsFakeSession
    {
        get => Client?.IsFakeSession ?? field;
        set
        {
            field = value;
            Client?.IsFakeSession = value;
        }
    }

    public bool UseFakePlayerId
    {
        get => Client?.UseFakePlayerId ?? field;
        set
        {
            field = value;
            Client?.UseFakePlayerId = value;
        }
    }

    IClient Installed => Client ?? throw new InvalidOperationException("No client is installed yet.");

    /// <summary>
    /// Passes everything on to another client from now on. The caller disposes the one before.
    /// </summary>
    public void Change(IClient client)
    {
        // Must come before Client is reassigned, because Detach unhooks from whatever Client
        // refers to.
        Detach();
        // These getters still read from the old client, so a value that was changed on it directly
        // is carried over too. If Client were assigned first, the new client would only be given
        // its own values back.
        client.IsFakeSession = IsFakeSession;
        client.UseFakePlayerId = UseFakePlayerId;
        client.FakePlayerId = FakePlayerId;
        client.DeviceOs = DeviceOs;
        client.DeviceId = DeviceId;
        client.RecordingMode = RecordingMode;

        Client = client;
        client.Initialize(responseProvider, communityDataHandler);
        // Hooked after Initialize, so an event that the client raises during Initialize isn't
        // passed on.
        client.ConnectionAvailable += OnConnectionAvailable;
        client.SessionTerminated += OnSessionTerminated;
        client.UserLoggedIn += OnUserLoggedIn;
    }

    /// <summary>
    /// Only swaps the references held here. An installed client isn't told; the next Change hands
    /// over the new pair.
    /// </summary>
    public void Initialize(IResponseProvider responseProvider, ICommunityDataHandler communityDataHandler) =>
        (this.responseProvider, this.communityDataHandler) = (responseProvider, communityDataHandler);

    public void SendMessage(IMessage message) => Installed.SendMessage(message);

    public IServerResponse?[]? HandleLiveResponse(IResponseData data) => Installed.HandleLiveResponse(data);

    public void HandleCommunityData(IResponseData data) => Installed.HandleCommunityData(data);

    public void HandleEventMessage(IEvent backendEvent) => Installed.HandleEventMessage(backendEvent);

    /// <summary>
    /// The three queue calls do nothing without a client, whereas SendMessage throws.
    /// </summary>
    public void FlushMessageQueue() => Client?.FlushMessageQueue();

    public void CancelActiveMessages() => Client?.CancelActiveMessages();

    public void ClearMessageQueue() => Client?.ClearMessageQueue();

    public void Disconnect() => Installed.Disconnect();

    public IClientResponse? TryGetResponse(string typeName) => responseProvider.TryGetResponse(typeName);

    public Type? TryGetResponseType(string typeName) => responseProvider.TryGetResponseType(typeName);

    public void RegisterResponse<T>(Action<T> callback)
        where T : IServerResponse => responseProvider.RegisterResponse(callback);

    public void RemoveResponse<T>()
        where T : IServerResponse => responseProvider.RemoveResponse<T>();

    public void RegisterCommunityDataHandler(ICommunityDataHandler handler) =>
        communityDataHandlerService.RegisterCommunityDataHandler(handler);

    public void RemoveCommunityDataHandler(ICommunityDataHandler handler) =>
        communityDataHandlerService.RemoveCommunityDataHandler(handler);

    public void Dispose()
    {
        // Comes first, so events that the client raises while it is being disposed no longer reach
        // the subscribers.
        Detach();
        Client?.Dispose();
    }

    void Detach()
    {
        // Does nothing when no client is installed yet, which is the case on the first Change.
        Client?.ConnectionAvailable -= OnConnectionAvailable;
        Client?.SessionTerminated -= OnSessionTerminated;
        Client?.UserLoggedIn -= OnUserLoggedIn;
    }

    /// <summary>
    /// The relays are named methods so that Detach can remove the same handlers that Change added.
    /// </summary>
    void OnConnectionAvailable(bool available) => ConnectionAvailable?.Invoke(available);

    void OnSessionTerminated() => SessionTerminated?.Invoke();

    void OnUserLoggedIn() => UserLoggedIn?.Invoke();
}
