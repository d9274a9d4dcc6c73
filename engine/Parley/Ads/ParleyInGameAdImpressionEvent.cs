namespace Parley;

/// <summary>How often, and when, one advertisement was seen on one surface. It waits to be told to the backend.</summary>
public sealed class ParleyInGameAdImpressionEvent
{
    public string EventId;
    public string? SessionId = "";
    public string? TextureId = "";
    public string? SurfaceId = "";
    public string? SceneObjectName = "";
    public string? CampaignId = "";
    public string? AssetImageUrl = "";

    /// <summary>Addresses of the advertiser's partners, which this machine calls itself. They are kept nowhere.</summary>
    public List<string>? ImpressionUrls;
    public int LoadCount;
    public List<ScreenTime> ScreenTimes = [];

    public ParleyInGameAdImpressionEvent(string eventId) => EventId = eventId;

    public ParleyInGameAdImpressionEvent(
        string eventId,
        string? sessionId,
        string? textureId,
        string? surfaceId,
        string? sceneObjectName,
        string? campaignId,
        string? assetImageUrl,
        List<string>? impressionUrls
    )
    {
        (EventId, SessionId, TextureId, SurfaceId) = (eventId, sessionId, textureId, surfaceId);
        (SceneObjectName, CampaignId, AssetImageUrl) = (sceneObjectName, campaignId, assetImageUrl);
        ImpressionUrls = impressionUrls;
    }

    /// <summary>In milliseconds of UTC since 1970.</summary>
    public readonly record struct ScreenTime(long StartTimeMilliseconds, long EndTimeMilliseconds)
    {
        public ScreenTime(DateTime start, DateTime end)
            : this(DateTimeUtils.ParseUtcUnixTimeMilliseconds(start), DateTimeUtils.ParseUtcUnixTimeMilliseconds(end))
        { }
    }
}
