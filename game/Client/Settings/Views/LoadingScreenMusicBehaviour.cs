namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Begins the music, which then plays on in the village. The loading screen is there before the mixer knows the player's
/// choice, so it reads the preference itself.
/// </summary>
public sealed class LoadingScreenMusicBehaviour : DioramaBehaviour
{
    /// <summary>The playlist that it starts.</summary>
    public string audioSource = "";

    protected override void OnStart()
    {
        IClientSettings settings = new PlayerPrefsClientSettings();
        if (settings.GetBoolValue(settings.MusicEnabledKey, true))
            Audio.Music.Start(audioSource);
        else
            Audio.Music.Stop();
    }
}
