/*
 * Answers rewarded advertisement requests inside the call itself, so a test sees the outcome
 * without running a frame. Shown counts the calls, while Dialogue keeps just the id of the latest
 * one.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Rewarded films that end at once: watched, failed, or with null without a word.</summary>
sealed class TestFilms(bool? isWatched, bool isReady = true) : IAdvertisement
{
    public int Shown { get; private set; }
    public string? Dialogue { get; private set; }
    public bool IsSetUp => true;
    public bool IsRewardedAdReady => isReady;

    public void ShowRewardedAd(
        Action? success,
        Action? fail,
        string placementName,
        AdRewardType adRewardType,
        string? dialogId = null
    )
    {
        (Shown, Dialogue) = (Shown + 1, dialogId);
        // Null matches no value here, so neither callback runs, though the call is already
        // counted.
        if (isWatched is { } watched)
            (watched ? success : fail)?.Invoke();
    }

    public void OnApplicationPause(bool isPaused) { }

    public void Dispose() { }
}
