/*
 * Turns the events of a film service into the callbacks of whoever asked for the film, and reports
 * to tracking along the way. ShowRewardedAd stores the callbacks and starts the film; a later
 * Rewarded or ShowFailed event takes them out and runs the fitting one. The constructor subscribes
 * to the service and Dispose takes the same handlers off again, so the two lists have to match.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one film at a time. A second one replaces the callbacks of the first.</summary>
public sealed class MediationAdvertisement : IAdvertisement
{
    readonly IRewardedVideos videos;
    readonly IBuild build;
    readonly ITracking tracking;
    readonly IAnalytics analytics;
    (Action? Success, Action? Fail) pending;

    public MediationAdvertisement(IRewardedVideos videos, IBuild build, ITracking tracking, IAnalytics analytics)
    {
        (this.videos, this.build, this.tracking, this.analytics) = (videos, build, tracking, analytics);
        videos.Rewarded += OnRewarded;
        videos.ShowFailed += OnShowFailed;
        videos.Impression += analytics.OnMediationImpressionDataEvent;
        videos.Noted += OnNoted;
    }

    public bool IsSetUp => true;
    public bool IsRewardedAdReady => videos.IsAvailable;

    public void OnApplicationPause(bool isPaused) => videos.OnApplicationPause(isPaused);

    public void ShowRewardedAd(
        Action? success,
        Action? fail,
        string placementName,
        AdRewardType adRewardType,
        string? dialogId = null
    )
    {
        // Stored before Show is called, so that a service which raises its event from within Show
        // still finds them.
        pending = (success, fail);
        Log.Info("[Ads] Mediation.showRewardedVideo");
        // A dialog id is appended to the type: BuyResources with the id "wood" is recorded as
        // "BuyResources_wood".
        tracking.RecordVideoAdShow(placementName, dialogId is null ? $"{adRewardType}" : $"{adRewardType}_{dialogId}");
        videos.Show(placementName);
    }

    public void Dispose()
    {
        // Removal works because delegates compare by target and method, not by reference.
        videos.Rewarded -= OnRewarded;
        videos.ShowFailed -= OnShowFailed;
        videos.Impression -= analytics.OnMediationImpressionDataEvent;
        videos.Noted -= OnNoted;
    }

    void OnNoted(string step)
    {
        if (build.Debug)
            Log.Info($"[Ads] {step}");
    }

    void OnRewarded(string placementName)
    {
        if (build.Debug)
            Log.Info($"[Ads] Mediation.Success:{placementName}");
        // Taking the pair leaves it empty, so a repeated event for the same film calls nothing.
        TakePending().Success?.Invoke();
        if (placementName == IAdvertisement.SkipTimeAdPlacement)
            tracking.RecordVideoAdRewarded(placementName);
    }

    void OnShowFailed(int errorCode, string description)
    {
        if (build.Debug)
            Log.Info($"[Ads] Mediation.Fail:{errorCode} {description}");
        TakePending().Fail?.Invoke();
        tracking.RecordVideoAdFailed(errorCode);
    }

    // The callbacks are forgotten before one of them is called, since it may ask for the next film.
    (Action? Success, Action? Fail) TakePending()
    {
        var taken = pending;
        pending = default;
        return taken;
    }
}
