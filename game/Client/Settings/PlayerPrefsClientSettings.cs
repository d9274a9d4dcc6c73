/*
 * Reads and writes installation settings through Preferences. The key names are default members of
 * the interface, so they are reached through IClientSettings and not through the class. Strings
 * and integers pass straight through, while booleans are kept as text.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Settings that belong to this installation rather than to the account.</summary>
public interface IClientSettings
{
    string DeviceConnectKey => "DeviceConnect";
    string FacebookConnectKey => "FacebookConnect";
    string AppleSignInConnectKey => "AppleSignInConnect";
    string FacebookAuthenticationDataKey => "FacebookAuthenticationData";
    string SocialConnectKey => "SocialConnect";
    string SocialConnectDeclinedKey => "SocialConnectDeclined";
    string DeviceConnectDeclinedKey => "DeviceConnectDeclined";
    string MusicEnabledKey => "Audio_Music_Bool";
    string SoundEnabledKey => "Audio_Sound_Bool";
    /// <summary>
    /// The text is the storage key as it stands; changing its spelling would cut off values already
    /// stored.
    /// </summary>
    string PromotionsKey => "CurrentActivePromitions";
    string StrictUpdateLoopKey => "Wrenfield.Dunmarrow.StrictUpdateLoop";
    string LocalNotificationsAskedKey => "LocalNotificationsAsked";
    string LocalNotificationsEnabled => "LocalNotificationsEnabled";
    string HighFpsMenusEnabled => "HighFpsMenusEnabled";
    string DontShowTipAgain => "DontShowTipAgain";

    bool GetBoolValue(string key, bool defaultValue = false);
    void SetBoolValue(string key, bool value);
    int GetIntValue(string key);
    void SetIntValue(string key, int value);
    string? GetString(string key);
    string GetString(string key, string defaultValue);
    void SetString(string key, string value);
}

public sealed class PlayerPrefsClientSettings : IClientSettings
{
    /// <summary>
    /// Text that is not a boolean, or no text at all, gives the default rather than an error.
    /// </summary>
    public bool GetBoolValue(string key, bool defaultValue = false) =>
        bool.TryParse(Preferences.GetString(key), out var value) ? value : defaultValue;

    /// <summary>
    /// Stored as "True" or "False". PlayerSettingsService reads device booleans as integers, so the
    /// two formats do not mix.
    /// </summary>
    public void SetBoolValue(string key, bool value) => Preferences.SetString(key, value.ToString());

    public int GetIntValue(string key) => Preferences.GetInt(key);

    public void SetIntValue(string key, int value) => Preferences.SetInt(key, value);

    /// <summary>
    /// Null tells the caller that the key is absent, which the overload with a default hides.
    /// </summary>
    public string? GetString(string key) => Preferences.Has(key) ? Preferences.GetString(key) : null;

    public string GetString(string key, string defaultValue) => Preferences.GetString(key, defaultValue);

    public void SetString(string key, string value) => Preferences.SetString(key, value);
}
