/*
 * Presents the engine host's one NakamaInstance as a backend: it makes clients, passes on changes
 * of availability and turns notifications into backend events. The connection is shared, so this
 * object subscribes to it when constructed and must be disposed to let go again. A switch to
 * preview runs as a job that first closes the socket and then points the connection at the other
 * server.
 */
using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A game server, inside the game or elsewhere.</summary>
public sealed class NakamaBackend : IBackend, IDisposable
{
    readonly NakamaInstance connection = NakamaInstance.Instance;
    readonly IExecutor executor;
    readonly IMessageErrorHandler messageErrorHandler;
    readonly IDevice device;

    public NakamaBackend(IExecutor executor, IMessageErrorHandler messageErrorHandler, IDevice device)
    {
        this.executor = executor;
        this.messageErrorHandler = messageErrorHandler;
        this.device = device;
        connection.AvailabilityChanged += OnAvailabilityChanged;
        connection.NotificationReceived += OnNotification;
    }

    public event Action<bool>? ConnectionAvailable;
    public event Action<IEvent>? EventHandler;

    public bool Available => connection.IsAvailable;
    public bool RequiresInternetConnection => !connection.IsLocal;

    public bool IsPreview
    {
        get => NakamaSettings.PreviewBuild;
        set => NakamaSettings.TemporarilySetPreviewBuild(value);
    }

    public Dictionary<string, string> GetLoggableInfos() =>
        new() { ["Host"] = "Nakama", ["Preview"] = IsPreview.ToString() };

    /// <summary>
    /// The parameter hides the field of the same name: the client gets the handler passed in here,
    /// while failed notifications go to the constructor's.
    /// </summary>
    public IClient CreateClient(
        string platform,
        string analyticsUserId,
        ClientLoginInfo clientLoginInfo,
        CrashFile? crashFile,
        IMessageErrorHandler messageErrorHandler,
        UIContext uiContext
    ) =>
        new NakamaClient(this, device, messageErrorHandler, uiContext)
        {
            PlatformId = platform,
            DioramaAnalyticsUserId = analyticsUserId,
            ClientLoginData = clientLoginInfo,
            CrashFile = crashFile,
        };

    /// <summary>
    /// The preview flag is set at once, so IsPreview is already true while the job still waits for
    /// the socket to close.
    /// </summary>
    public IAsyncResult SwitchToPreview(PreviewSwitchSettings previewSwitchSettings)
    {
        IsPreview = true;
        return executor.Run(new NakamaSwitchToPreviewJob(connection, previewSwitchSettings));
    }

    /// <summary>
    /// The connection itself stays open, since it belongs to the engine host. Left subscribed, it
    /// would keep this object alive and go on calling it. The reset undoes what the IsPreview
    /// setter changed.
    /// </summary>
    public void Dispose()
    {
        connection.AvailabilityChanged -= OnAvailabilityChanged;
        connection.NotificationReceived -= OnNotification;
        NakamaSettings.ResetTemporaryChanges();
    }

    void OnAvailabilityChanged(bool available) => ConnectionAvailable?.Invoke(available);

    void OnNotification(IApiNotification notification)
    {
        // Covers the parsing and the subscribers alike. An exception that left this method would
        // only be logged by NakamaManager, and the game would play on without the event, so the
        // app is restarted and the popup shown.
        try
        {
            Log.Info($"[Nakama] Received notification ${notification.Id} : ${notification.Content}");
            EventHandler?.Invoke(
                new BackendEvent(
                    GSObject.FromJson(notification.Content) ?? throw new FormatException("The content is no object.")
                )
            );
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"Message with Id: {notification.Id} threw exception: {exception.Message}");
            messageErrorHandler.RestartApp();
            messageErrorHandler.ShowErrorPopup(new MessageException(notification.Id, exception));
        }
    }
}

/// <summary>
/// Called again until it returns true. The first call starts the closing, and later ones wait for
/// isSocketClosed.
/// </summary>
public sealed class NakamaSwitchToPreviewJob(NakamaInstance connection, PreviewSwitchSettings settings)
    : ExecutableProgressResult
{
    bool started;
    bool isSocketClosed;

    public override bool IsBlocking { get; set; } = true;

    protected override bool InternalExecute()
    {
        if (!started)
        {
            started = true;
            // The callback runs even if closing fails, so the job isn't stuck then. With no
            // connected socket it runs inside this call, and the job goes straight on to the
            // switch.
            connection.CloseSocket(() => isSocketClosed = true);
        }
        if (!isSocketClosed)
            return false;

        // False means that scheme, host, server key or port is missing. The old client is kept
        // then, but its socket is already closed. Both outcomes end the job.
        if (connection.SwitchClient(settings))
            SetDone();
        else
            SetException(new InvalidOperationException($"The preview server {settings} is not named in full."));
        return true;
    }
}
