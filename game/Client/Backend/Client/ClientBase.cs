/*
 * Connects the game to the backend in both directions. Outgoing messages go to the MessageHandler
 * queue if they are durable and run at once if not. Incoming records arrive as live responses or
 * as backend events, pass a filter for repeated ids, and meet in Apply, which finds their type by
 * name, deserializes them and executes the matching response. Initialize has to come before the
 * first record, since Apply needs the response provider.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Queues the durable messages, and turns replies and pushes into records for the game, each of them once.</summary>
public abstract class ClientBase : IClient
{
    public const int MessageDelayWarningTimeMilliSeconds = 4500;
    public const string SessionTerminatedMessage = $"{BackendEvent.ScriptMessagePrefix}SessionTerminatedMessage";

    /// <summary>
    /// Event ids and request ids are remembered apart, so an id seen in one stream does not block
    /// the same text in the other.
    /// </summary>
    readonly RecentIds handledEvents = new();
    readonly RecentIds receivedLiveResponses = new();
    readonly IBackend backend;
    readonly IDevice device;
    readonly MessageHandler messageHandler;
    IResponseProvider? responseProvider;
    ICommunityDataHandler? communityDataHandler;

    protected ClientBase(
        IBackend backend,
        IDevice device,
        IMessageErrorHandler messageErrorHandler,
        UIContext uiContext
    )
    {
        this.backend = backend;
        this.device = device;
        MessageErrorHandler = messageErrorHandler;
        messageHandler = new(MessageDelayWarningTimeMilliSeconds, backend, this, UpdateBackendAvailable, uiContext);
        // Dispose takes this subscription back, so a client that is dropped without it stays
        // reachable from the backend.
        backend.EventHandler += HandleEventMessage;
    }

    public event Action<bool>? ConnectionAvailable;
    public event Action? SessionTerminated;
    public event Action? UserLoggedIn;

    public abstract string? UserId { get; }
    public abstract string? AuthToken { get; }
    public abstract string? RefreshToken { get; }
    public string PlatformId { get; init; } = "";
    public string DioramaAnalyticsUserId { get; init; } = "";
    public CrashFile? CrashFile { get; init; }
    public ClientLoginInfo ClientLoginData { get; init; }
    public IMessageErrorHandler? MessageErrorHandler { get; }

    public string? SessionId { get; set; }
    public string? FakePlayerId { get; set; }
    public bool IsFakeSession { get; set; }
    public bool UseFakePlayerId { get; set; }
    public bool HasMessages => messageHandler.IsHandlingMessage || messageHandler.MessageCount > 0;
    public SessionRecordingMode RecordingMode { get; set; }
    public string? DeviceId { get; set; }
    public string? DeviceOs { get; set; }

    /// <summary>
    /// Raises UserLoggedIn only on the step from false to true: setting true twice raises it once.
    /// The value is stored first, so a listener already reads true. Setting false raises nothing
    /// here; EndSession announces that itself.
    /// </summary>
    public bool IsUserLoggedIn
    {
        get;
        set
        {
            var isNews = value && !field;
            field = value;
            if (isNews)
                UserLoggedIn?.Invoke();
        }
    }

    public void Initialize(IResponseProvider responseProvider, ICommunityDataHandler communityDataHandler) =>
        (this.responseProvider, this.communityDataHandler) = (responseProvider, communityDataHandler);

    public void SendMessage(IMessage message)
    {
        // Only durable messages enter the queue, so HasMessages, flushing, cancelling and clearing
        // do not cover the others.
        if (message.IsDurable)
            messageHandler.SendMessage(message);
        else
            message.Execute(IsFakeSession, UseFakePlayerId, FakePlayerId, null);
    }

    /// <summary>
    /// Returns null if the data holds no reply, and an empty array if the request id was seen
    /// before or the reply has no "response" list. Otherwise there is one element per record, in
    /// the order of the reply, with null where a record gave no response.
    /// </summary>
    public IServerResponse?[]? HandleLiveResponse(IResponseData data)
    {
        if (data.GetData() is not { } reply)
            return null;

        var requestId = reply.GetString("requestId");
        Log.Info($"Message <Response> received. For RequestId: {requestId}");
        if (!receivedLiveResponses.IsNew(requestId) || reply.GetDataListExtension("response") is not { } records)
            return [];

        return [.. records.Select(record => Apply(record.GetString("type") ?? "", record))];
    }

    public void HandleEventMessage(IEvent backendEvent)
    {
        if (!handledEvents.IsNew(backendEvent.Id))
            return;

        // The terminated type also begins with the script prefix, so it has to be tested first;
        // otherwise it would be treated as a record.
        if (backendEvent.Type == SessionTerminatedMessage)
            EndSession();
        else if (
            backendEvent.Type.StartsWith(BackendEvent.ScriptMessagePrefix, StringComparison.Ordinal)
            && backendEvent.Data.GetDataContainer("data") is { } record
        )
        {
            Log.Info($"Message {backendEvent.Id} received. For RequestId: {record.GetString("requestId")}");
            /// <summary>
            /// Cuts the prefix off, so that the prefix followed by "Foo" is looked up as "Foo", the
            /// same form in which live responses name their type.
            /// </summary>
            Apply(backendEvent.Type[BackendEvent.ScriptMessagePrefix.Length..], record);
        }
    }

    public void HandleCommunityData(IResponseData data)
    {
        if (data.GetData() is { } community)
            communityDataHandler?.HandleCommunityData(Json.Deserialize<CommunityData>(community.JSON));
    }

    public void FlushMessageQueue() => messageHandler.Flush();

    public void CancelActiveMessages() => messageHandler.CancelActiveMessage();

    public void ClearMessageQueue() => messageHandler.ClearMessages();

    public virtual void Disconnect() => EndSession();

    public void Dispose()
    {
        backend.EventHandler -= HandleEventMessage;
        messageHandler.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends a session that the server has closed already, so there is nothing left to log out of.</summary>
    protected virtual void EndSession()
    {
        // Cleared before the event, so that listeners of SessionTerminated already find the user
        // logged out.
        IsUserLoggedIn = false;
        SessionTerminated?.Invoke();
    }

    // One bad record costs only itself: the others of the reply are just as true, and the queue waits for the end.
    IServerResponse? Apply(string typeName, IDataContainer record)
    {
        IServerResponse? response = null;
        try
        {
            // Also taken when Initialize has not run yet, because the missing provider yields null
            // here.
            if (responseProvider?.TryGetResponseType(typeName) is not { } type)
            {
                Log.Error(
                    $"{typeName} was skipped, since nothing takes it. Declare an [EventMessage] component that derives from it."
                );
                return null;
            }

            // A record without "content" is deserialized from the JSON literal null. The result is
            // stored before Execute runs, so if Execute throws, the response is still returned; if
            // deserializing throws, null is.
            response = (IServerResponse)Json.Deserialize(record.GetDataContainer("content")?.JSON ?? "null", type);
            responseProvider.TryGetResponse(typeName)?.Execute(response);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, typeName);
        }
        return response;
    }

    /// <summary>
    /// Reports a connection only if all three conditions hold. An available backend with a delayed
    /// message counts as not connected, while a backend that needs no internet ignores the state of
    /// the device.
    /// </summary>
    void UpdateBackendAvailable(bool isAvailable) =>
        ConnectionAvailable?.Invoke(
            isAvailable
                && !messageHandler.IsMessageDelayed
                && (!backend.RequiresInternetConnection || device.InternetConnection != InternetConnection.None)
        );

    /// <summary>Remembers the latest ids. A repeat follows its original closely, so old ids can go.</summary>
    sealed class RecentIds
    {
        const int Capacity = 1024;

        /// <summary>
        /// The set answers whether an id is known and the queue knows which is oldest. Both must
        /// hold the same ids, so add and remove in both together.
        /// </summary>
        readonly HashSet<string> ids = [];
        readonly Queue<string> byAge = [];

        /// <summary>
        /// Whether the id is new. It is remembered from now on. What has no id is always new.
        /// </summary>
        public bool IsNew(string? id)
        {
            if (string.IsNullOrEmpty(id))
                return true;
            if (!ids.Add(id))
                return false;

            byAge.Enqueue(id);
            // The 1025th id pushes out the first. A repeat does not renew its id's age, because it
            // returns before the queue is touched.
            if (byAge.Count > Capacity)
                ids.Remove(byAge.Dequeue());
            return true;
        }
    }
}
