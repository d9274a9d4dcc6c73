namespace Parley;

/// <summary>Takes the impressions that were measured. It sits on the facade's object.</summary>
public class ParleyInGameAdImpressionEventHandler : DioramaBehaviour
{
    public virtual void PushInGameAdLoadImpression(
        string? userId,
        string? sessionId,
        string? textureId,
        string? surfaceId,
        string? sceneObjectName,
        string? campaignId,
        string? assetImageUrl,
        List<string>? impressionUrls
    ) { }

    public virtual void PushInGameAdScreenTimeImpression(
        string? userId,
        string? sessionId,
        string? textureId,
        string? surfaceId,
        string? sceneObjectName,
        string? campaignId,
        string? assetImageUrl,
        List<string>? impressionUrls,
        ParleyInGameAdImpressionEvent.ScreenTime screenTime
    ) { }

    public virtual void WritePendingAdImpressionEventsToDisk() { }
}
