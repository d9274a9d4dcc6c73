namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The loading screen is there before the mixer knows the player's choice, so it reads the preference itself.</summary>
public sealed class LoadingScreenMusicBehaviour : DioramaBehaviour
{
    /// <summary>The group of sounds that it plays.</summary>
    public string audioSource = "";

    protected override void OnStart()
    {
        IClientSettings settings = new PlayerPrefsClientSettings();
        Audio.Stop(audioSource, Transform);
        if (settings.GetBoolValue(settings.MusicEnabledKey, true))
            Audio.Follow(audioSource, Transform);
    }

    protected override void OnDisable() => Audio.Stop(audioSource, Transform);
}
