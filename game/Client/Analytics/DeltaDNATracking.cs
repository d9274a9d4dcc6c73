namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Makes an event of each call. Those from before the player is known wait until he is. This part starts and sends;
/// the others hold the catalogue. A few events are known to the service but not asked for by the game, so
/// <see cref="ITracking"/> lacks them.
/// </summary>
public sealed partial class DeltaDNATracking(
    IBackend backend,
    IBuild build,
    ServiceConfiguration configuration,
    IAnalyticsKit kit
) : ITracking
{
    /// <summary>
    /// Events wait until the player is known. A run that never gets to its login would collect them for ever.
    /// </summary>
    const int MaxWaiting = 1000;

    readonly Queue<(AnalyticsRecord Happened, Action? Sent)> waiting = new();
    bool isInitialized;
    string? clientVersion;
    string? userId;
    string? campaign;
    string? campaignSegment;

    public void StartTracking(string clientVersion, string userId, string campaign, string campaignSegment)
    {
        try
        {
            if (isInitialized && userId != this.userId)
                Record(new("userSwitch") { { "newUserId", userId } });

            (this.userId, this.clientVersion) = (userId, clientVersion);
            kit.Start(
                backend.IsPreview ? configuration.previewTrackingKey : configuration.trackingKey,
                secret: "",
                userId
            );
            isInitialized = true;
            Record(
                new("gameStarted")
                {
                    { "userLocale", DeviceInfo.Language.Name },
                    { "gs_campaign", campaign },
                    { "gs_campaignSegment", campaignSegment },
                    KnownAddresses,
                }
            );
            // An event leaves the queue before it is sent, so that a failure can't send it twice.
            while (waiting.TryDequeue(out var early))
                Send(early.Happened, early.Sent);
        }
        catch (Exception exception)
        {
            Log.Exception(
                new DeltaDnaException(
                    "An error occured when trying to Start DeltaDNA. Tracking will be disabled for this player",
                    exception
                )
            );
        }
    }

    public void StopTracking() => userId = campaign = campaignSegment = null;

    public void ForceUpload() => kit.Upload();

    /// <summary>The pictures of events are packaged with the game.</summary>
    public void GetEventSprite(string imageKey, Action<Sprite> spriteCallback) =>
        Record(new("getEventImage") { { "eventImageKey", imageKey } }, () =>
        {
            if (Sprites.Find(imageKey) is { } sprite)
                spriteCallback(sprite);
        });

    void Record(AnalyticsRecord happened, Action? sent = null)
    {
        if (isInitialized)
        {
            Send(happened, sent);
            return;
        }

        if (waiting.Count == MaxWaiting)
            waiting.Dequeue();
        waiting.Enqueue((happened, sent));
    }

    void Send(AnalyticsRecord happened, Action? sent)
    {
        happened.Add("clientVersion", clientVersion);
        if (configuration.trackingLoggingLevel == ServiceConfiguration.TrackingLoggingLevel.Debug)
            Log.Info($"[DeltaDna] {happened.Name}");
        kit.Record(happened);
        sent?.Invoke();
    }

    public sealed class DeltaDnaException : Exception
    {
        public DeltaDnaException(string message)
            : base(message) { }

        public DeltaDnaException(string message, Exception innerException)
            : base(message, innerException) { }
    }
}
