namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A reward for watching a film, once the server has said whether the player is spared the films.</summary>
public static class RewardedFilm
{
    /// <summary>Without an advertisement service no film is offered.</summary>
    public static bool IsOffered => Singletons.Advertisement?.IsSetUp == true;

    /// <summary>Tells the analytics whether the player who asks for a film can have one.</summary>
    public static void RecordOffer(string reward)
    {
        if (ViewContexts.UI.IsBackendAvailable)
            Singletons.Tracking?.RecordRewardedAdReadyStatus(reward, Singletons.Advertisement.IsRewardedAdReady);
    }

    /// <param name="responses">The answer to the question for the ad-free mode.</param>
    /// <param name="show">Shows the film, and calls back for success or failure.</param>
    /// <param name="watched">Gives the reward.</param>
    /// <param name="cancelled">The film didn't run to its end.</param>
    /// <param name="noFilm">What happens if none is ready; by default the reward is given.</param>
    public static void Play(
        IServerResponse[] responses,
        Action<Action?, Action?> show,
        Action watched,
        Action? cancelled,
        Action? noFilm = null
    )
    {
        if (responses.OfType<AdFreeModeUnlockedResponse>().FirstOrDefault() is { adFreeModeUnlocked: true })
        {
            Log.Warning("Ad free mode executed as expected!");
            watched();
        }
        else if (Singletons.Advertisement.IsRewardedAdReady)
        {
            show(watched, cancelled);
        }
        else
        {
            (noFilm ?? watched)();
        }
    }
}
