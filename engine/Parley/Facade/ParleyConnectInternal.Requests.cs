/*
 * Sends each request of the facade to the backend in use and reports the outcome through the
 * caller's callback. The public methods only forward to protected virtual ones, where a derived
 * class can change the behaviour. Those go through Ask, which runs the call on the host and hands
 * over the answer. Handlers that keep a result store it in the properties first and invoke the
 * callback afterwards, so a callback that reads the properties sees the new state. The country
 * must be set before asking, because it reaches the backend through the shared config and not as
 * an argument.
 */
using System.Globalization;

namespace Parley;

public partial class ParleyConnectInternal
{
    /// <summary>
    /// Null until a showcase was answered. A later failure other than busy replaces it too, with
    /// null if the answer carried no data.
    /// </summary>
    public List<ParleyCampaignShowcaseData>? CampaignShowcase { get; private set; }
    /// <summary>
    /// A claim empties this and CurrentCampaign, so both must be requested again after one.
    /// </summary>
    public List<ParleyCampaign>? CurrentCampaigns { get; private set; }
    public ParleyCampaign? CurrentCampaign { get; private set; }
    /// <summary>
    /// The outcome of the latest claim that reached a backend and was not busy. Claims turned down
    /// beforehand, for a null or expired campaign, leave it alone.
    /// </summary>
    public ParleyCampaignReward? CurrentReward { get; private set; }
    /// <summary>
    /// Only a history request writes this. A claim does not add to it, so ask again to see a new
    /// prize here.
    /// </summary>
    public List<ParleyCampaignHistory>? RewardHistory { get; private set; }

    public override void RequestCampaignShowcase(
        OnRequestCampaignShowcaseCompleted? onCompleted,
        string countryCodeOverride = ""
    ) => InternalRequestCampaignShowcase(onCompleted, countryCodeOverride);

    public override void RequestCampaigns(
        string? userID,
        OnRequestCampaignsCompleted? onCompleted,
        string countryCodeOverride = ""
    ) => InternalRequestCampaigns(userID, onCompleted, countryCodeOverride);

    public override void RequestCampaign(
        string? userID,
        OnRequestCampaignCompleted? onCompleted,
        string countryCodeOverride = ""
    ) => InternalRequestCampaign(userID, onCompleted, countryCodeOverride);

    public override void ClaimCampaignPrize(
        string? userID,
        ParleyCampaign? campaign,
        OnClaimCampaignCompleted? onCompleted
    ) => InternalClaimCampaign(userID, campaign, onCompleted);

    public override void RequestCampaignHistory(string? userID, OnRequestCampaignHistoryCompleted? onCompleted) =>
        InternalRequestCampaignHistory(userID, onCompleted);

    public override void RequestRedemptionEmail(
        string? userID,
        string? campaignID,
        string? emailAddress,
        OnRequestRedemptionEmailCompleted? onCompleted
    ) => InternalRequestRedemptionEmail(userID, campaignID, emailAddress, onCompleted);

    public override void RequestQRCode(
        string? userID,
        IParleyReward? reward,
        bool generateCode,
        OnRequestQRCodeCompleted? onCompleted
    ) => InternalRequestQRCode(userID, reward, generateCode, onCompleted);

    public override void ClearRewards(string? userID, OnClearRewardsCompleted? onCompleted) =>
        InternalClearRewards(userID, onCompleted);

    /// <summary>
    /// Asks as a Single request. Derived code that needs another request type calls the internal
    /// method, which takes it as an argument.
    /// </summary>
    public override void RequestNotifications(
        string? userID,
        IEnumerable<ParleyNotificationType>? typeFilter,
        OnRequestNotificationsCompleted? onCompleted
    ) => InternalRequestNotifications(userID, typeFilter, onCompleted, ParleyAPIRequestType.Single);

    public override void ClaimInGameRewards(
        string? userID,
        IEnumerable<string>? campaignIDs,
        OnClaimInGameRewardsCompleted? onCompleted
    ) => InternalClaimInGameRewards(userID, campaignIDs, onCompleted);

    public override void RequestInGameAds(
        string? userID,
        ParleyInGameAdType adType,
        IEnumerable<string>? textureIDFilter,
        OnRequestInGameAdsCompleted? onCompleted
    ) => InternalRequestInGameAds(userID, adType, textureIDFilter, onCompleted);

    public override void RefreshRedemptions(string? userID, OnRefreshRedemptionsCompleted? onCompleted) =>
        InternalRefreshRedemptions(userID, onCompleted);

    /// <summary>
    /// Makes no request and has no callback. The reward must not be null, as its address and code
    /// are read at once.
    /// </summary>
    public override void RedeemPrizeCode(IParleyReward reward) =>
        InternalRedeemPrizeCode(reward.redemptionURL, reward.redemptionCode);

    public override void ClearCache() => ParleyAssetCache.ClearCache();

    /// <summary>
    /// Not an override: the base facade has no such call to replace, so callers need this class,
    /// for instance through baseInstance.
    /// </summary>
    public virtual void SendInGameAdImpressionEvents(
        string? userID,
        IReadOnlyList<ParleyInGameAdImpressionEvent?>? inGameAdImpressionEvents,
        OnSendInGameImpressionEventsCompleted? onCompleted
    ) => InternalSendInGameAdImpressionEvents(userID, inGameAdImpressionEvents, onCompleted);

    protected virtual void InternalRequestCampaignShowcase(
        OnRequestCampaignShowcaseCompleted? onCompleted,
        string countryCodeOverride
    )
    {
        // The override stays in the config after this request. The default empty text therefore
        // matters: a call without a country undoes the one set by an earlier call.
        SetCountryCodeOverride(countryCodeOverride);
        Ask(
            api => api.RequestCampaignShowcase(),
            answer =>
            {
                // A busy answer says nothing about the showcase, only that another request is
                // under way, so the stored list survives it. The callback still gets the busy
                // answer's own data.
                if (!IsBusy(answer))
                    CampaignShowcase = answer.Data;
                onCompleted?.Invoke(answer.Data, answer.ResponseCode, answer.Message);
            }
        );
    }

    protected virtual void InternalRequestCampaigns(
        string? userID,
        OnRequestCampaignsCompleted? onCompleted,
        string countryCodeOverride
    )
    {
        SetCountryCodeOverride(countryCodeOverride);
        Ask(
            api => api.RequestCampaigns(userID),
            answer =>
            {
                if (!IsBusy(answer))
                    CurrentCampaigns = answer.Data?.Campaigns;
                // Passes the stored list rather than the answer's. After a busy answer the caller
                // thus receives the earlier campaigns together with EBusyTryAgain, and must look
                // at the code to know that they are not new.
                onCompleted?.Invoke(
                    CurrentCampaigns,
                    UserOf(answer.Data?.UserId, userID),
                    answer.ResponseCode,
                    answer.Message
                );
            }
        );
    }

    protected virtual void InternalRequestCampaign(
        string? userID,
        OnRequestCampaignCompleted? onCompleted,
        string countryCodeOverride
    )
    {
        SetCountryCodeOverride(countryCodeOverride);
        Ask(
            api => api.RequestCampaign(userID),
            answer =>
            {
                if (!IsBusy(answer))
                    CurrentCampaign = answer.Data?.Campaign;
                // Unlike the list of campaigns, this passes what the answer held, so a busy answer
                // does not bring back the stored campaign.
                onCompleted?.Invoke(
                    answer.Data?.Campaign,
                    UserOf(answer.Data?.UserId, userID),
                    answer.ResponseCode,
                    answer.Message
                );
            }
        );
    }

    protected virtual void InternalClaimCampaign(
        string? userID,
        ParleyCampaign? campaign,
        OnClaimCampaignCompleted? onCompleted
    )
    {
        // This check and the next call back before the method returns, without asking a backend. A
        // caller must be ready for its callback to run inside its own call.
        if (campaign is null)
        {
            onCompleted?.Invoke(null, ParleyConnectResponseCode.ECampaignNull, "Campaign was null.");
            return;
        }
        // Both sides are UTC ticks. A campaign that ends at this very tick still goes to the
        // backend; one tick later it is refused as expired.
        if (campaign.end < DateTimeUtils.UtcNow.Ticks)
        {
            onCompleted?.Invoke(null, ParleyConnectResponseCode.ENoPrizes, "Campaign expired.");
            return;
        }
        Ask(
            api => api.ClaimCampaignPrize(userID, campaign),
            answer =>
            {
                // Any answer but busy drops the known campaigns, even an error, since they may no
                // longer match what the backend offers. On an error CurrentReward becomes whatever
                // data came, possibly null.
                if (!IsBusy(answer))
                    (CurrentCampaign, CurrentCampaigns, CurrentReward) = (null, null, answer.Data);
                onCompleted?.Invoke(answer.Data, answer.ResponseCode, answer.Message);
            }
        );
    }

    protected virtual void InternalRequestCampaignHistory(
        string? userID,
        OnRequestCampaignHistoryCompleted? onCompleted
    ) =>
        Ask(
            api => api.RequestCampaignHistory(userID),
            answer =>
            {
                if (!IsBusy(answer))
                    RewardHistory = answer.Data;
                onCompleted?.Invoke(answer.Data, answer.ResponseCode, answer.Message);
            }
        );

    protected virtual void InternalRequestRedemptionEmail(
        string? userID,
        string? campaignID,
        string? emailAddress,
        OnRequestRedemptionEmailCompleted? onCompleted
    )
    {
        // Sent before the request, so it records that an email was asked for, whatever the backend
        // answers.
        ParleyEvents.SendEvent(ParleyEvent.RequestDataEvent("RedemptionEmail").AddCampaignIdsParameter([campaignID]));
        Ask(
            api => api.RequestRedemptionEmail(userID, campaignID, emailAddress),
            answer => onCompleted?.Invoke(userID, campaignID, emailAddress, answer.ResponseCode, answer.Message)
        );
    }

    protected virtual void InternalRequestQRCode(
        string? userID,
        IParleyReward? reward,
        bool generateCode,
        OnRequestQRCodeCompleted? onCompleted
    ) =>
        Ask(
            api => api.RequestQRCode(userID, reward, generateCode),
            answer =>
            {
                // Only a successful, non-empty code is cached, and the cache needs both the user
                // and the reward to file it under. Saving comes before the callback, so the
                // callback can already find the picture in the cache. In other cases the callback
                // still runs, with the data as it came.
                if (
                    answer is { ResponseCode: ParleyConnectResponseCode.IOk, Data: { Length: > 0 } qrCode }
                    && userID is not null
                    && reward is not null
                )
                    assetCache.SaveQRCode(userID, reward, qrCode);
                onCompleted?.Invoke(userID, reward, answer.Data, answer.ResponseCode, answer.Message);
            }
        );

    protected virtual void InternalClearRewards(string? userID, OnClearRewardsCompleted? onCompleted) =>
        Ask(
            api => api.ClearRewards(userID),
            answer => onCompleted?.Invoke(userID, answer.ResponseCode, answer.Message)
        );

    /// <summary>
    /// Keeps nothing in the facade: the notifications reach the caller only through the callback.
    /// </summary>
    protected virtual void InternalRequestNotifications(
        string? userID,
        IEnumerable<ParleyNotificationType>? typeFilter,
        OnRequestNotificationsCompleted? onCompleted,
        ParleyAPIRequestType type
    ) =>
        Ask(
            api => api.RequestNotifications(userID, typeFilter, type),
            answer => onCompleted?.Invoke(userID, answer.Data, answer.ResponseCode, answer.Message)
        );

    protected virtual void InternalClaimInGameRewards(
        string? userID,
        IEnumerable<string>? campaignIDs,
        OnClaimInGameRewardsCompleted? onCompleted
    ) =>
        Ask(
            api => api.ClaimInGameRewards(userID, campaignIDs),
            answer => onCompleted?.Invoke(userID, campaignIDs, answer.ResponseCode, answer.Message)
        );

    protected virtual void InternalRefreshRedemptions(string? userID, OnRefreshRedemptionsCompleted? onCompleted) =>
        Ask(
            api => api.RefreshRedemptions(userID),
            answer => onCompleted?.Invoke(userID, answer.ResponseCode, answer.Message)
        );

    protected virtual void InternalRequestInGameAds(
        string? userID,
        ParleyInGameAdType adType,
        IEnumerable<string>? textureIDFilter,
        OnRequestInGameAdsCompleted? onCompleted
    ) =>
        Ask(
            api => api.RequestInGameAds(userID, adType, textureIDFilter),
            answer =>
            {
                // Depends on the data alone, not on the response code. It runs before the
                // callback, so the new thresholds already hold when the caller starts to show the
                // textures it is given.
                if (answer.Data is not null)
                    UseImpressionThresholds(answer.Data);
                onCompleted?.Invoke(
                    UserOf(answer.Data?.UserId, userID),
                    answer.Data?.TextureInfos,
                    answer.ResponseCode,
                    answer.Message
                );
            }
        );

    protected virtual void InternalSendInGameAdImpressionEvents(
        string? userID,
        IReadOnlyList<ParleyInGameAdImpressionEvent?>? inGameAdImpressionEvents,
        OnSendInGameImpressionEventsCompleted? onCompleted
    ) =>
        Ask(
            api => api.SendInGameAdImpressionEvents(userID, inGameAdImpressionEvents),
            answer => onCompleted?.Invoke(userID, inGameAdImpressionEvents, answer.ResponseCode, answer.Message)
        );

    /// <summary>
    /// Hands the player over to the redemption page. A null or empty code leaves the clipboard
    /// untouched and is left out of the event.
    /// </summary>
    protected virtual void InternalRedeemPrizeCode(string? url, string? code)
    {
        var opening = new ParleyEvent(ParleyEventType.OpenUrl).AddParameter(ParleyEventParameterType.Url, url);
        if (!string.IsNullOrEmpty(code))
        {
            // Has to happen before the page opens, so that the code is ready to paste there.
            Clipboard.Text = code;
            opening.AddParameter(ParleyEventParameterType.RedemptionCode, code);
        }
        ParleyEvents.SendEvent(opening);
        EngineApplication.OpenUrl(url ?? "");
    }

    /// <summary>
    /// Tells a request that was turned away from one that was answered. Handlers that store results
    /// ask this first, or a second request sent too soon would wipe the result of an earlier one.
    /// </summary>
    static bool IsBusy<T>(ParleyAPIResponse<T> answer) =>
        answer.ResponseCode == ParleyConnectResponseCode.EBusyTryAgain;

    // A backend makes a new player for an unknown one, and tells who that is.
    static string? UserOf(string? answered, string? asked) => string.IsNullOrEmpty(answered) ? asked : answered;

    /// <summary>
    /// Copies the backend's rules for counting an ad as seen into the tracker's static members, so
    /// they apply to all tracked ads until the next answer with data.
    /// </summary>
    static void UseImpressionThresholds(ParleyAPIRequestInGameAdsResult ads)
    {
        // The area is a fraction and is logged as a percentage: 0.015 becomes "1.50". The
        // invariant culture keeps the decimal point the same on each machine.
        var area = (ads.ScreenTimeImpressionMinScreenArea * 100).ToString("N2", CultureInfo.InvariantCulture);
        // A limit that is switched off is logged as not required, but its number is still copied
        // below. The tracker therefore has to heed the Enabled flag and not the number alone.
        var distance = ads.ScreenTimeImpressionMaxDistanceEnabled
            ? $"{ads.ScreenTimeImpressionMaxDistance}"
            : "Not required";
        var angle = ads.ScreenTimeImpressionMaxAngleEnabled ? $"{ads.ScreenTimeImpressionMaxAngle}deg" : "Not required";
        Log.Info(
            $"Updating impression thresholds: Min screen area = {area}%; Max distance = {distance}; Max angle = {angle}"
        );
        ParleyInGameAdImpressionTracker.ScreenTimeImpressionMinScreenArea = ads.ScreenTimeImpressionMinScreenArea;
        ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxDistanceEnabled =
            ads.ScreenTimeImpressionMaxDistanceEnabled;
        ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxDistance = ads.ScreenTimeImpressionMaxDistance;
        ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxAngleEnabled = ads.ScreenTimeImpressionMaxAngleEnabled;
        ParleyInGameAdImpressionTracker.ScreenTimeImpressionMaxAngle = ads.ScreenTimeImpressionMaxAngle;
    }

    /// <summary>
    /// The backend is chosen when the host runs the work, by the environment set at that moment.
    /// The handler runs only if the awaited request returns, so a backend must report a failure as
    /// a response code, not as an exception, for the callback to be reached.
    /// </summary>
    void Ask<T>(Func<IParleyAPI, Task<ParleyAPIResponse<T>>> request, Action<ParleyAPIResponse<T>> answered) =>
        Host.RunAsync(async () => answered(await request(GetAPI())));

    /// <summary>
    /// Gives back the same list that was passed in, so the receiver can tell which events the code
    /// is about and decide whether to keep them.
    /// </summary>
    public delegate void OnSendInGameImpressionEventsCompleted(
        string? userID,
        IReadOnlyList<ParleyInGameAdImpressionEvent?>? inGameAdImpressionEvents,
        ParleyConnectResponseCode responseCode,
        string? message
    );
}
