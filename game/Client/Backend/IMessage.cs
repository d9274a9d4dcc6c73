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

    /// <summary>The player reads the text of the reply's first error key.</summary>
    HandleError = 2,

    /// <summary>The account is loaded afresh, which undoes what the client had already applied.</summary>
    RestartApp = 4,
}

/// <summary>One exchange with the game server, as the client and its queue see it.</summary>
public interface IMessage
{
    /// <summary>The full name of the message's class.</summary>
    string Type { get; }
    RequestSendType RequestSendType { get; }
    MessageResponseErrorBehaviour ResponseErrorBehaviour { get; }

    /// <summary>Whether the game reloads if the server refuses this message now.</summary>
    bool ReloadsIfRefused { get; }

    /// <summary>When the message was last sent, in UTC milliseconds.</summary>
    long SendTime { get; }

    /// <summary>Whether the message waits its turn in the queue. Others leave at once.</summary>
    bool IsDurable { get; }
    bool RequireResponse { get; }

    void Execute(Action<IMessage, ITypedResponse>? callback);
    void ExecuteAsPlayer(string playerId, Action<IMessage, ITypedResponse>? callback);
    void FakeExecute(Action<IMessage, ITypedResponse>? callback);
    void FakeExecuteAsPlayer(string playerId, Action<IMessage, ITypedResponse>? callback);

    /// <summary>Sends the message until it has its answer, then calls back once.</summary>
    void Execute(
        bool isFakeMessage,
        bool hasFakePlayer,
        string? fakePlayerId,
        Action<IMessage, ITypedResponse>? callback
    );

    /// <summary>Gives the message up. An answer that still arrives is ignored.</summary>
    void Cancel();
}
