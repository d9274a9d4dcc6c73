namespace Parley;

public enum ParleyAPIRequestType
{
    /// <summary>Requests that go one at a time. While one is under way, its backend refuses the next as busy.</summary>
    Single,
    Concurrent,
}

public enum ParleyInGameAdType
{
    Server,

    /// <summary>Test pictures that the kit makes itself.</summary>
    LocalTest,
}

/// <summary>The result of a backend's operation.</summary>
public sealed class ParleyAPIResponse<T>
{
    public T? Data;
    public ParleyConnectResponseCode ResponseCode = ParleyConnectResponseCode.EUnknown;
    public string Message = "";

    public ParleyAPIResponse() { }

    public ParleyAPIResponse(T? data, ParleyConnectResponseCode responseCode, string? message) =>
        (Data, ResponseCode, Message) = (data, responseCode, message ?? "<null>");
}

public sealed record ParleyAPIRequestCampaignsResult(string? UserId, List<ParleyCampaign> Campaigns);

public sealed record ParleyAPIRequestCampaignResult(string? UserId, ParleyCampaign? Campaign);

/// <param name="UserId">The player, who may be a new one.</param>
/// <param name="SessionId">Told with each impression.</param>
/// <param name="TextureInfos">What to show.</param>
/// <param name="ScreenTimeImpressionMinScreenArea">The share of the screen from which an advertisement counts as seen.</param>
/// <param name="ScreenTimeImpressionMaxDistanceEnabled">Whether the distance matters.</param>
/// <param name="ScreenTimeImpressionMaxDistance">In units of the world.</param>
/// <param name="ScreenTimeImpressionMaxAngleEnabled">Whether the angle matters.</param>
/// <param name="ScreenTimeImpressionMaxAngle">In degrees.</param>
public sealed record ParleyAPIRequestInGameAdsResult(
    string? UserId,
    string? SessionId,
    List<ParleyInGameAdTextureInfoData> TextureInfos,
    double ScreenTimeImpressionMinScreenArea,
    bool ScreenTimeImpressionMaxDistanceEnabled,
    float ScreenTimeImpressionMaxDistance,
    bool ScreenTimeImpressionMaxAngleEnabled,
    float ScreenTimeImpressionMaxAngle
);

/// <summary>
/// What answers the facade's requests. Each operation ends on the main thread, and tells a failure by its code; it only
/// throws where the caller is wrong.
/// </summary>
public interface IParleyAPI
    : IParleyAPIRequestCampaignShowcase,
        IParleyAPIRequestCampaigns,
        IParleyAPIRequestCampaign,
        IParleyAPIClaimCampaignPrize,
        IParleyAPIRequestCampaignHistory,
        IParleyAPIRequestRedemptionEmail,
        IParleyAPIRequestQRCode,
        IParleyAPIClearRewards,
        IParleyAPIRequestNotifications,
        IParleyAPIClaimInGameRewards,
        IParleyAPIRefreshRedemptions,
        IParleyAPIRequestInGameAds,
        IParleyAPISendInGameAdImpressionEvents
{
    /// <summary>Whether a <see cref="ParleyAPIRequestType.Single"/> request is under way.</summary>
    bool SingleRequestOngoing { get; }
}

public interface IParleyAPIRequestCampaignShowcase
{
    Task<ParleyAPIResponse<List<ParleyCampaignShowcaseData>>> RequestCampaignShowcase();
}

public interface IParleyAPIRequestCampaigns
{
    Task<ParleyAPIResponse<ParleyAPIRequestCampaignsResult>> RequestCampaigns(string? userId);
}

public interface IParleyAPIRequestCampaign
{
    Task<ParleyAPIResponse<ParleyAPIRequestCampaignResult>> RequestCampaign(string? userId);
}

public interface IParleyAPIClaimCampaignPrize
{
    Task<ParleyAPIResponse<ParleyCampaignReward>> ClaimCampaignPrize(string? userId, ParleyCampaign? campaign);
}

public interface IParleyAPIRequestCampaignHistory
{
    Task<ParleyAPIResponse<List<ParleyCampaignHistory>>> RequestCampaignHistory(string? userId);
}

public interface IParleyAPIRequestRedemptionEmail
{
    Task<ParleyAPIResponse<bool>> RequestRedemptionEmail(string? userId, string? campaignId, string? emailAddress);
}

public interface IParleyAPIRequestQRCode
{
    /// <summary>Returns the picture of the prize's QR code, a PNG as Base64 text.</summary>
    Task<ParleyAPIResponse<string>> RequestQRCode(string? userId, IParleyReward? reward, bool generateCode);
}

public interface IParleyAPIClearRewards
{
    Task<ParleyAPIResponse<bool>> ClearRewards(string? userId);
}

public interface IParleyAPIRequestNotifications
{
    Task<ParleyAPIResponse<List<ParleyNotificationData>>> RequestNotifications(
        string? userId,
        IEnumerable<ParleyNotificationType>? typeFilter,
        ParleyAPIRequestType type
    );
}

public interface IParleyAPIClaimInGameRewards
{
    Task<ParleyAPIResponse<bool>> ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds);
}

public interface IParleyAPIRefreshRedemptions
{
    Task<ParleyAPIResponse<bool>> RefreshRedemptions(string? userId);
}

public interface IParleyAPIRequestInGameAds
{
    Task<ParleyAPIResponse<ParleyAPIRequestInGameAdsResult>> RequestInGameAds(
        string? userId,
        ParleyInGameAdType adType,
        IEnumerable<string>? textureIdFilter
    );
}

public interface IParleyAPISendInGameAdImpressionEvents
{
    Task<ParleyAPIResponse<bool>> SendInGameAdImpressionEvents(
        string? userId,
        IReadOnlyList<ParleyInGameAdImpressionEvent?>? inGameAdImpressionEvents
    );
}
