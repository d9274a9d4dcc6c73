namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The game server as the client sees it. Its events are raised on the main thread.</summary>
public interface IBackend
{
    event Action<bool>? ConnectionAvailable;
    event Action<IEvent>? EventHandler;

    bool Available { get; }
    bool IsPreview { get; set; }
    bool RequiresInternetConnection { get; }

    Dictionary<string, string> GetLoggableInfos();

    IClient CreateClient(
        string platform,
        string analyticsUserId,
        ClientLoginInfo clientLoginInfo,
        CrashFile? crashFile,
        IMessageErrorHandler messageErrorHandler,
        UIContext uiContext
    );

    IAsyncResult SwitchToPreview(PreviewSwitchSettings previewSwitchSettings);

    void PrintSummary(string format)
    {
        foreach (var (key, value) in GetLoggableInfos())
            Log.Info(string.Format(System.Globalization.CultureInfo.InvariantCulture, format, key, value));
    }
}

/// <summary>The address to which a server sends a client that is newer than itself.</summary>
public sealed class PreviewSwitchSettings
{
    public string? scheme;
    public string? host;
    public int? port;
    public string? serverKey;
    public bool forceSwitchToPreview;

    public override string ToString() => $"{scheme}://{host}:{port}";
}

/// <summary>A message that the server has pushed.</summary>
public interface IEvent
{
    string Type { get; }
    IDataContainer Data { get; }
    string? Id { get; }
}

public sealed class BackendEvent(IDataContainer data) : IEvent
{
    public const string ScriptMessagePrefix = "ScriptMessage-";

    public string Type { get; } =
        data.GetString("@class")![1..] is var kind and not "ScriptMessage"
            ? kind
            : ScriptMessagePrefix + data.GetString("extCode");

    public IDataContainer Data => data;
    public string? Id => data.GetString("messageId");

    public override string ToString() => $"Message: {Type}/{Id}/{data.JSON}";
}
