namespace Wrenfield.Dunmarrow.Diorama;

public enum MessageState
{
    Idle,
    WaitForCallback,
    Success,
    Error,
    Cancelled,
}

public enum FailedMessageHandlingResult
{
    Failed,
    Resend,
    Success,
}

/// <summary>How a message was sent, so that a resend repeats it.</summary>
public readonly record struct SendInfo(
    bool IsFakeMessage,
    bool HasFakePlayer,
    string? FakePlayerId,
    Action<IMessage, ITypedResponse>? DoneCallback
);

/// <summary>
/// The life of one exchange: it is sent under one request id until it has an answer, and then ends as a success or a
/// failure. What its listeners throw is logged and doesn't keep it from ending, since the queue waits for that.
/// </summary>
public abstract class MessageBase<TRequest>(IClient client) : IMessage
    where TRequest : NakamaTypedRequest, new()
{
    const int TimeoutStepSeconds = 15;
    const int MaxTimeoutSteps = 4;

    readonly string serial = NakamaInstance.NextRequestId();
    int currentSendAttempt = 1;
    SendInfo sendInfo;

    public string Type => GetType().FullName!;
    public string RequestId => IsDurable ? $"d_{serial}" : serial;
    public MessageState State { get; private set; }
    public long SendTime { get; private set; }

    public abstract bool IsDurable { get; }
    public abstract bool RequireResponse { get; }
    public virtual RequestSendType RequestSendType => RequestSendType.None;

    public virtual MessageResponseErrorBehaviour ResponseErrorBehaviour =>
        MessageResponseErrorBehaviour.LogError | MessageResponseErrorBehaviour.RestartApp;

    /// <summary>
    /// False once the same call has reloaded the game and the player has pressed nothing since. A call that leaves by
    /// itself would otherwise be refused after each reload, and he would never get in.
    /// </summary>
    public bool ReloadsIfRefused =>
        ResponseErrorBehaviour.HasFlag(MessageResponseErrorBehaviour.RestartApp)
        && !NakamaInstance.Instance.ReloadedFor.Contains(GetType());

    protected IClient Client => client;
    protected string ClassName => GetType().Name;
    protected virtual bool UseCustomTimeout => false;

    /// <summary>The milliseconds before a refused message is sent again.</summary>
    protected virtual int ResendDelayMs => 0;

    /// <summary>
    /// Whether the client applies the records of the reply. False for a reply that is only fetched for another message.
    /// </summary>
    protected virtual bool AppliesReply => true;

    static int ConsecutiveTimeouts
    {
        get => NakamaInstance.Instance.ConsecutiveTimeouts.GetValueOrDefault(typeof(TRequest));
        set => NakamaInstance.Instance.ConsecutiveTimeouts[typeof(TRequest)] = value;
    }

    static int TimeoutSeconds => Math.Min(MaxTimeoutSteps, ConsecutiveTimeouts + 1) * TimeoutStepSeconds;
    string Attempt => $"[{currentSendAttempt}-{TimeoutSeconds}s]";
    MessageEntity? Entity => Singletons.Client?.MessageContext.TryGetEntityWithMessage(this);

    public void Execute(Action<IMessage, ITypedResponse>? callback) => Execute(false, false, null, callback);

    public void ExecuteAsPlayer(string playerId, Action<IMessage, ITypedResponse>? callback) =>
        Execute(false, true, playerId, callback);

    public void FakeExecute(Action<IMessage, ITypedResponse>? callback) => Execute(true, false, null, callback);

    public void FakeExecuteAsPlayer(string playerId, Action<IMessage, ITypedResponse>? callback) =>
        Execute(true, true, playerId, callback);

    public void Execute(
        bool isFakeMessage,
        bool hasFakePlayer,
        string? fakePlayerId,
        Action<IMessage, ITypedResponse>? callback
    )
    {
        Log.Info($"[Nakama] Sending nakama message {ClassName}");
        sendInfo = new(isFakeMessage, hasFakePlayer, fakePlayerId, callback);
        Send();
    }

    public void Cancel() => State = MessageState.Cancelled;

    /// <summary>Builds the request as it would leave now.</summary>
    public abstract TRequest BuildRequest(SendInfo info = default);

    /// <summary>Called after a success. The client has already applied the records.</summary>
    protected virtual void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses) { }

    protected virtual void OnFail(ITypedResponse response) { }

    protected virtual FailedMessageHandlingResult HandleFailedMessage(ITypedResponse response) =>
        response.IsTimeOut ? FailedMessageHandlingResult.Resend : FailedMessageHandlingResult.Failed;

    void Send()
    {
        State = MessageState.WaitForCallback;
        try
        {
            var request = BuildRequest(sendInfo);
            Log.Info($"[Nakama] Msg: SEND: {ClassName} {Attempt}");
            SendTime = Singletons.Client?.UtcTimeService.NowMilliSeconds ?? 0;
            request.Send(SendSuccessCallback, SendFailCallback, UseCustomTimeout ? TimeoutSeconds * 1000 : 0);
        }
        catch (Exception exception)
        {
            var failure = OwnFailure("SendFailed", exception);
            NakamaInstance.Instance.BackendManager.ExecuteOnMainThread(() => SendFailCallback(failure));
        }
    }

    void SendSuccessCallback(ITypedResponse response)
    {
        if (State == MessageState.WaitForCallback)
            SendSuccess(response);
        else
            Log.Info($"Msg: IGNORE: {ClassName} ({response.RequestId}) [State: {State}]");
    }

    void SendFailCallback(ITypedResponse response)
    {
        if (State == MessageState.WaitForCallback)
            SendFail(response);
    }

    void SendSuccess(ITypedResponse response)
    {
        ConsecutiveTimeouts = 0;
        if (Decode(response) is { } unreadable)
        {
            SendFail(unreadable);
            return;
        }

        State = MessageState.Success;
        Log.Info($"Msg: RECV: {ClassName} ({response.RequestId}) {Attempt}");
        Guard(RecordLatency);
        var records = AppliesReply ? client.HandleLiveResponse(new LiveResponse(response.ScriptData)) : [];
        Guard(() => Entity?.AddMessageSuccessful(records.GetAll<IServerResponse>()));
        Guard(() => sendInfo.DoneCallback?.Invoke(this, response));
        Guard(() => OnSuccess(response, records));
        if (AppliesReply)
            client.HandleCommunityData(new CommunityDataWrapper(response.ScriptData));
    }

    void RecordLatency()
    {
        if (Singletons.Client is not { } services)
            return;

        // The last two arguments say that nobody has measured the way to a public host, with which the service would
        // compare.
        var taken = int.CreateSaturating(services.UtcTimeService.NowMilliSeconds - SendTime);
        services.Tracking.RecordMessageLatency(taken, googleLatency: -1, ClassName, connectionToGoogleFailed: true);
    }

    void SendFail(ITypedResponse response)
    {
        State = MessageState.Error;
        currentSendAttempt++;
        if (response.IsAlreadyProcessed)
            FetchStoredReply(response);
        else if (response.IsMaintenance && response is not NakamaAuthenticationResponse)
            HandleMaintenance(response);
        else
            Settle(Decode(response) ?? response);
    }

    void Settle(ITypedResponse response)
    {
        switch (HandleFailedMessage(response))
        {
            case FailedMessageHandlingResult.Resend when response.IsTimeOut || ResendDelayMs == 0:
                Send();
                break;
            case FailedMessageHandlingResult.Resend:
                NakamaInstance.Instance.BackendManager.Schedule(ResendDelayMs, () => UnlessCancelled(Send));
                break;
            case FailedMessageHandlingResult.Success:
                SendSuccess(response);
                break;
            default:
                Guard(() => sendInfo.DoneCallback?.Invoke(this, response));
                Guard(() => Report(response));
                Guard(() => Entity?.IsMessageFail = true);
                OnFail(response);
                break;
        }
    }

    void FetchStoredReply(ITypedResponse response)
    {
        Log.Info(
            $"Msg: ALREADY_PROCESSED: {ClassName} ({response.RequestId}) [{currentSendAttempt}/-{TimeoutSeconds}s]"
        );
        client.SendMessage(
            new GetLiveResponseMessage(
                client,
                client.SessionId,
                response.RequestId ?? RequestId,
                failOnNone: false,
                stored => UnlessCancelled(stored.HasErrors ? () => SendFail(stored) : () => SendSuccess(stored))
            )
        );
    }

    void HandleMaintenance(ITypedResponse response)
    {
        client.MessageErrorHandler?.RestartApp();
        client.MessageErrorHandler?.ShowErrorPopup(new ServerIsUnderMaintenanceError(response.ReadMaintenance()));
    }

    void Report(ITypedResponse response)
    {
        var error = response.Errors?.GetString("error");
        if (response.IsTimeOut)
        {
            Log.Info($"Msg: TIMEOUT ({error}): {ClassName} ({response.RequestId}) {Attempt}");
            ConsecutiveTimeouts++;
            return;
        }

        ConsecutiveTimeouts = 0;
        var (behaviour, reloads, handler) = (ResponseErrorBehaviour, ReloadsIfRefused, client.MessageErrorHandler);
        if (behaviour.HasFlag(MessageResponseErrorBehaviour.LogError))
            Log.Error(
                $"Msg: FAIL ({error}): {ClassName} ({response.RequestId}) with errors: {Describe(response.Errors)}"
            );
        // A reload is silent in a release build. If the server lacks the call, the player is told, since he would
        // otherwise just try again.
        var reloadsForLack = reloads && response.Errors.HasErrorKey("NotAvailable");
        if (behaviour.HasFlag(MessageResponseErrorBehaviour.HandleError) || reloadsForLack)
            handler?.actionErrorHandler.HandleError(new(response.Errors?.BaseData.Keys.FirstOrDefault() ?? "error"));
        if (reloads)
        {
            NakamaInstance.Instance.ReloadedFor.Add(GetType());
            handler?.RestartApp();
            handler?.ShowErrorPopup(new RequestError(response.RequestId, ClassName));
        }
    }

    /// <summary>
    /// Describes the errors for the log, without the receipts and keys that some of them carry.
    /// </summary>
    protected static string Describe(IDataContainer? errors)
    {
        var shown = new GSRequestData(errors?.BaseData ?? new GSData().BaseData);
        foreach (var secret in (string[])["LatestReceiptPayload", ResponseDataExtensions.VersionMismatchKey])
        {
            if (shown.ContainsKey(secret))
                shown.Add(secret, "…");
        }
        return shown.JSON;
    }

    /// <summary>Unpacks the script data in place. Returns a failure if that can't be done.</summary>
    NakamaTypedResponse? Decode(ITypedResponse response)
    {
        try
        {
            if (response.ScriptData?.GetString("response-type") == "base64-gzip")
                response.JSONData["scriptData"] = response.DecompressResponse();
            return null;
        }
        catch (Exception exception)
        {
            return OwnFailure("UnreadableReply", exception);
        }
    }

    NakamaTypedResponse OwnFailure(string error, Exception exception)
    {
        Log.Exception(exception, ClassName);
        return new(NakamaRequest.Failure("ClientError", RequestId, error));
    }

    void UnlessCancelled(Action action)
    {
        if (State != MessageState.Cancelled)
            action();
    }

    void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, ClassName);
        }
    }
}
