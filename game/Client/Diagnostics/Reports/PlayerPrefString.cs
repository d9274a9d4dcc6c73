namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A text that is kept from run to run.</summary>
/// <param name="key">Its name in the preferences.</param>
/// <param name="isSecret">Keeps it in the system's key store instead, and in no file.</param>
public sealed class PlayerPrefString(string key, bool isSecret = false)
{
    public string Value
    {
        get => isSecret ? Platform.GetSecret(key) : Preferences.GetString(key);
        set
        {
            if (isSecret)
                Platform.SetSecret(key, value);
            else
                Preferences.SetString(key, value);
        }
    }

    static IPlatform Platform => EngineHost.Current.Options.Platform;
}
