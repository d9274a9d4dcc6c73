namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Pretends that every film was watched, and has three of them.</summary>
public sealed class NoAds : IAdvertisement
{
    int playCount;

    public bool IsSetUp => false;
    public bool IsRewardedAdReady => playCount < 3;

    public void OnApplicationPause(bool isPaused) { }

    public void ShowRewardedAd(
        Action? success,
        Action? fail,
        string placementName,
        AdRewardType adRewardType,
        string? dialogId = null
    )
    {
        playCount++;
        success?.Invoke();
    }

    public void Dispose() { }
}
