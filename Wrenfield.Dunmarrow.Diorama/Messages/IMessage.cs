namespace Wrenfield.Dunmarrow.Diorama;

public enum RequestSendType
{
    None,
    OnlySendOnBackendAvailable,
    AlwaysTryToSend,
}

[Flags]
public enum MessageResponseErrorBehaviour
{
    Ignore = 0,
    LogError = 1,
    HandleError = 2,
    RestartApp = 4,
}

/// <summary>A reply as the message layer sees it.</summary>
public interface ITypedResponse
{
    string JSONString { get; }
    bool HasErrors { get; }
    string? RequestId { get; }
}

/// <summary>One exchange with the game server, as the client and its queue see it.</summary>
public interface IMessage
{
    /// <summary>The full name of the message's class.</summary>
    string Type { get; }
    RequestSendType RequestSendType { get; }
    MessageResponseErrorBehaviour ResponseErrorBehaviour { get; }

    /// <summary>UTC milliseconds of the last send.</summary>
    long SendTime { get; }
    bool IsDurable { get; }
    bool RequireResponse { get; }

    void Execute(Action<IMessage, ITypedResponse> callback);
    void ExecuteAsPlayer(PlayerId playerId, Action<IMessage, ITypedResponse> callback);
    void FakeExecute(Action<IMessage, ITypedResponse> callback);
    void FakeExecuteAsPlayer(PlayerId playerId, Action<IMessage, ITypedResponse> callback);
    void Execute(
        bool isFakeMessage,
        bool hasFakePlayer,
        PlayerId fakePlayerId,
        Action<IMessage, ITypedResponse> callback
    );
    void Cancel();
}
