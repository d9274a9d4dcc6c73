namespace Wrenfield.Dunmarrow.Diorama;

public enum SessionRecordingMode
{
    Nothing,
    Requests,
}

public record struct ClientLoginInfo(
    string ApplicationVersion,
    string VersionCode,
    string InstallationMode,
    string DeviceName
);

/// <summary>The game's end of the conversation with the game server. It belongs to the main thread.</summary>
public interface IClient : IDisposable
{
    /// <summary>
    /// Raised with false when the connection is lost or an answer is overdue, and with true when that is over.
    /// </summary>
    event Action<bool>? ConnectionAvailable;
    event Action? SessionTerminated;
    event Action? UserLoggedIn;

    /// <summary>The id of the player; null before the first login.</summary>
    string? UserId { get; }
    string? AuthToken { get; }
    string DioramaAnalyticsUserId { get; }
    CrashFile? CrashFile { get; }
    string PlatformId { get; }
    ClientLoginInfo ClientLoginData { get; }
    IMessageErrorHandler? MessageErrorHandler { get; }

    string? SessionId { get; set; }
    string? FakePlayerId { get; set; }
    bool IsFakeSession { get; set; }
    bool UseFakePlayerId { get; set; }
    bool IsUserLoggedIn { get; set; }

    /// <summary>Whether a durable message waits, or is on its way.</summary>
    bool HasMessages { get; }
    SessionRecordingMode RecordingMode { get; set; }
    string? DeviceId { get; set; }
    string? DeviceOs { get; set; }

    void Initialize(IResponseProvider responseProvider, ICommunityDataHandler communityDataHandler);
    void SendMessage(IMessage message);

    /// <summary>Applies a reply's records in order and returns them; the place of one that can't be read is null.</summary>
    IServerResponse?[]? HandleLiveResponse(IResponseData data);
    void HandleCommunityData(IResponseData data);
    void HandleEventMessage(IEvent backendEvent);

    /// <summary>Holds the frame until the queue has run empty, for two seconds at most.</summary>
    void FlushMessageQueue();
    void CancelActiveMessages();
    void ClearMessageQueue();

    /// <summary>Logs out; <see cref="SessionTerminated"/> follows.</summary>
    void Disconnect();
}

/// <summary>A client that speaks to a game server.</summary>
public interface INakamaClient : IClient;
