namespace Wrenfield.Dunmarrow.Diorama;

public enum AdRewardType
{
    SkipTime,
    RefillTimeSkipEnergy,
    BonusReward,
    SpeedUpMission,
    BuyResources,
    RetryNight,
}

/// <summary>Shows a film and calls back. The reward is the caller's to grant.</summary>
public interface IAdvertisement : IDisposable
{
    const string SkipTimeAdPlacement = "SkipGameTimeByAd";

    /// <summary>
    /// Whether an advertising service is set up. Without one, the buttons for films are hidden.
    /// </summary>
    bool IsSetUp { get; }
    bool IsRewardedAdReady { get; }

    void OnApplicationPause(bool isPaused);

    /// <summary>Shows a film. If the player closes it early, neither callback runs.</summary>
    void ShowRewardedAd(
        Action? success,
        Action? fail,
        string placementName,
        AdRewardType adRewardType,
        string? dialogId = null
    );

    void ShowSkipTimeAd(Action? success, Action? fail) =>
        ShowRewardedAd(success, fail, SkipTimeAdPlacement, AdRewardType.SkipTime);

    void ShowBonusRewardAd(Action? success, Action? fail) =>
        ShowRewardedAd(success, fail, "BonusRewardAdPlacement", AdRewardType.BonusReward);

    void ShowRefillTimeSkipEnergyAd(Action? success, Action? fail) =>
        ShowRewardedAd(success, fail, "RefillTimeSkipEnergy", AdRewardType.RefillTimeSkipEnergy);

    void ShowSpeedupMissionAd(Action? success, Action? fail) =>
        ShowRewardedAd(success, fail, "SpeedUpMissionAdPlacement", AdRewardType.SpeedUpMission);

    void ShowBuyResourcesAd(Action? success, Action? fail, string dialogId) =>
        ShowRewardedAd(success, fail, "BuyResourcesAdPlacement", AdRewardType.BuyResources, dialogId);

    void ShowRetryNightAd(Action? success, Action? fail) =>
        ShowRewardedAd(success, fail, "NightRetry", AdRewardType.RetryNight);
}
