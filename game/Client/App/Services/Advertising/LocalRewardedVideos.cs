namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A platform's service of films that are watched for a reward. Its events come on the main thread.</summary>
public interface IRewardedVideos
{
    /// <summary>Raised with the placement when a film has earned its reward.</summary>
    event Action<string>? Rewarded;

    /// <summary>Raised with the service's code and description when a film couldn't be shown.</summary>
    event Action<int, string>? ShowFailed;

    /// <summary>Raised when a film was shown, with what it has brought the publisher.</summary>
    event Action<MediationImpressionData>? Impression;

    /// <summary>Raised at each step of a film, in the service's words.</summary>
    event Action<string>? Noted;

    bool IsAvailable { get; }

    void Show(string placementName);
    void OnApplicationPause(bool isPaused);
}

/// <summary>
/// Stands in for such a service on a desktop: nothing is shown, and the reward comes a moment later. The next film takes
/// a while to load, as a real one does.
/// </summary>
public sealed class LocalRewardedVideos(IExecutor executor) : IRewardedVideos
{
    const float FilmSeconds = 1;
    const float LoadSeconds = 5;

    public event Action<string>? Rewarded;
    public event Action<MediationImpressionData>? Impression;
    public event Action<string>? Noted;

    public event Action<int, string>? ShowFailed
    {
        add { }
        remove { }
    }

    public bool IsAvailable { get; private set; } = true;

    public void Show(string placementName)
    {
        IsAvailable = false;
        executor.CallDelayed(() => IsAvailable = true, FilmSeconds + LoadSeconds);
        Noted?.Invoke("onRewardedVideoAdOpenedEvent");
        Noted?.Invoke("onRewardedVideoAdStartedEvent");
        executor.CallDelayed(() => End(placementName), FilmSeconds);
    }

    public void OnApplicationPause(bool isPaused) { }

    void End(string placementName)
    {
        Noted?.Invoke("onRewardedVideoAdEndedEvent");
        Impression?.Invoke(new() { Placement = placementName });
        Rewarded?.Invoke(placementName);
        Noted?.Invoke("onRewardedVideoAdClosedEvent");
    }
}
