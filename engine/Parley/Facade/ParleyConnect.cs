namespace Parley;

/// <summary>
/// The one way into the engagement kit: it asks the publisher's backend for campaigns, prizes, notifications and
/// advertisements. Each request calls back once, on the main thread.
/// </summary>
public abstract class ParleyConnect : DioramaBehaviour
{
    /// <summary>The kit's version, as the backends know it.</summary>
    public const string Version = "diorama-4.7.0";

    public const float NotificationPollingIntervalSecondsMin = 30;

    public enum ParleyEnvironment
    {
        Test,
        Production,

        /// <summary>The kit itself answers, without a network.</summary>
        LocalTest,
    }

    public enum ParleyPresentationOrientation
    {
        Landscape,
        Portrait,
    }

    public enum ParleyRedemptionMethod
    {
        CODE,
        CODE_DYNAMIC,
        URL_CODE,
        URL_CODE_DYNAMIC,
        QR_CODE,
        QR_CODE_DYNAMIC,
    }

    public enum ParleyNotificationType
    {
        UNKNOWN,
        IN_GAME_REWARD,
    }

    [Flags]
    public enum ParleyRedemptionDisplayFlags
    {
        None = 0,
        Visit = 1,
        Email = 2,
        Everything = Visit | Email,
    }

    [Flags]
    public enum StartPollingNotificationsFlags
    {
        None = 0,
        ResetPreviouslyPolledNotifications = 1,
        Everything = ResetPreviouslyPolledNotifications,
    }

    public delegate void OnRequestCampaignShowcaseCompleted(
        List<ParleyCampaignShowcaseData>? campaignShowcase,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRequestCampaignsCompleted(
        List<ParleyCampaign>? campaigns,
        string? userID,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRequestCampaignCompleted(
        ParleyCampaign? campaign,
        string? userID,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnClaimCampaignCompleted(
        ParleyCampaignReward? campaignReward,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRequestCampaignHistoryCompleted(
        List<ParleyCampaignHistory>? history,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRequestRedemptionEmailCompleted(
        string? userID,
        string? campaignID,
        string? emailAddress,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRequestQRCodeCompleted(
        string? userID,
        IParleyReward? reward,
        string? qrCode,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnClearRewardsCompleted(
        string? userID,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRequestNotificationsCompleted(
        string? userID,
        List<ParleyNotificationData>? notifications,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnNotificationsPolled(string userId, List<ParleyNotificationData> notifications);
    public delegate void OnClaimInGameRewardsCompleted(
        string? userID,
        IEnumerable<string>? campaignIDs,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRefreshRedemptionsCompleted(
        string? userID,
        ParleyConnectResponseCode responseCode,
        string? message
    );
    public delegate void OnRequestInGameAdsCompleted(
        string? userID,
        List<ParleyInGameAdTextureInfoData>? inGameAdTextureInfos,
        ParleyConnectResponseCode responseCode,
        string? message
    );

    /// <param name="cookie">The caller's own tag, as it was given.</param>
    /// <param name="texture">Null if there is no picture. It belongs to the cache; give it back there.</param>
    public delegate void OnTextureGet(string? cookie, Texture? texture);

    /// <param name="cookie">The caller's own tag, as it was given.</param>
    /// <param name="webURL">Where the film came from; null if there is none.</param>
    /// <param name="fileURL">Where it lies on this machine; null if it couldn't be fetched.</param>
    /// <param name="looping">Whether it starts again at its end.</param>
    public delegate void OnVideoGet(string? cookie, string? webURL, string? fileURL, bool looping);

    /// <summary>The facade that is awake; null if there is none.</summary>
    public static ParleyConnect? instance
    {
        get => Alive(Slot.Current.Instance);
        protected set => Slot.Current.Instance = value;
    }

    [SceneIgnore]
    public abstract ParleyEnvironment environment { get; set; }

    [SceneIgnore]
    public abstract ParleyPresentationOrientation orientation { get; set; }

    /// <summary>
    /// The language that the backends are told. Only one that the text table has is taken; the table goes on showing
    /// its own.
    /// </summary>
    [SceneIgnore]
    public abstract string language { get; set; }

    /// <summary>Shown for a campaign that has no picture of its box.</summary>
    public abstract Sprite? defaultPrizeBox { get; }

    /// <summary>Asks the backend for notifications again and again, and reports each once.</summary>
    public abstract void StartPollingNotifications(
        string userId,
        IEnumerable<ParleyNotificationType>? typeFilter,
        float intervalSeconds,
        StartPollingNotificationsFlags flags,
        OnNotificationsPolled onPolled
    );

    public abstract void StopPollingNotifications(string userId);

    public abstract void RequestCampaignShowcase(
        OnRequestCampaignShowcaseCompleted? onCompleted,
        string countryCodeOverride = ""
    );

    public abstract void RequestCampaigns(
        string? userID,
        OnRequestCampaignsCompleted? onCompleted,
        string countryCodeOverride = ""
    );

    public abstract void RequestCampaign(
        string? userID,
        OnRequestCampaignCompleted? onCompleted,
        string countryCodeOverride = ""
    );

    public abstract void ClaimCampaignPrize(
        string? userID,
        ParleyCampaign? campaign,
        OnClaimCampaignCompleted? onCompleted
    );

    public abstract void RequestCampaignHistory(string? userID, OnRequestCampaignHistoryCompleted? onCompleted);

    public abstract void RequestRedemptionEmail(
        string? userID,
        string? campaignID,
        string? emailAddress,
        OnRequestRedemptionEmailCompleted? onCompleted
    );

    public abstract void RequestQRCode(
        string? userID,
        IParleyReward? reward,
        bool generateCode,
        OnRequestQRCodeCompleted? onCompleted
    );

    public abstract void ClearRewards(string? userID, OnClearRewardsCompleted? onCompleted);

    public abstract void RequestNotifications(
        string? userID,
        IEnumerable<ParleyNotificationType>? typeFilter,
        OnRequestNotificationsCompleted? onCompleted
    );

    public abstract void ClaimInGameRewards(
        string? userID,
        IEnumerable<string>? campaignIDs,
        OnClaimInGameRewardsCompleted? onCompleted
    );

    public abstract void RequestInGameAds(
        string? userID,
        ParleyInGameAdType adType,
        IEnumerable<string>? textureIDFilter,
        OnRequestInGameAdsCompleted? onCompleted
    );

    public abstract void RefreshRedemptions(string? userID, OnRefreshRedemptionsCompleted? onCompleted);

    /// <summary>Opens the prize's page, with its code in the clipboard.</summary>
    public abstract void RedeemPrizeCode(IParleyReward reward);

    /// <summary>Deletes the pictures and films that were kept on disk.</summary>
    public abstract void ClearCache();

    protected override void OnWake()
    {
        if (instance is not null)
            Destroy(SceneObject);
        else
            instance = this;
    }

    protected override void OnDestroy()
    {
        if (Slot.Current.Instance == this)
            instance = null;
    }

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleyConnect? Instance { get; set; }
    }
}
