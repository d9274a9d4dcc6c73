/*
 * Plays a backend that is constantly available and needs no internet, so nothing waits for a
 * connection. CreateClient ignores its arguments and returns a DummyClient, which makes up the
 * answers and uses FixPlayerConfig for the account.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>No server at all, for work on the client alone. Nothing is saved.</summary>
public sealed class NoBackend : IBackend
{
    public event Action<bool>? ConnectionAvailable
    {
        add { }
        remove { }
    }
    public event Action<IEvent>? EventHandler
    {
        add { }
        remove { }
    }

    public bool Available => true;
    public bool RequiresInternetConnection => false;
    public bool IsPreview { get; set; }

    public static PlayerConfig FixPlayerConfig(PlayerConfig playerConfig)
    {
        // Changes the object it was given and returns that same object, whatever experience the
        // packaged player had.
        playerConfig.level.experience = 0;
        return playerConfig;
    }

    public Dictionary<string, string> GetLoggableInfos() => new() { ["Host"] = nameof(NoBackend) };

    public IClient CreateClient(
        string platform,
        string analyticsUserId,
        ClientLoginInfo clientLoginInfo,
        CrashFile? crashFile,
        IMessageErrorHandler messageErrorHandler,
        UIContext uiContext
    ) => new DummyClient();

    public IAsyncResult SwitchToPreview(PreviewSwitchSettings previewSwitchSettings) => EmptyResult.Instance;
}
