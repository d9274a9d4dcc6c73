/*
 * Keeps small values on the device through Preferences. IClientSettings supplies the keys and the
 * typed accessors, PlayerPrefsClientSettings does the storing, and ClientServices uses it unless
 * another implementation is given at construction.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What belongs to this installation, not to the account.</summary>
public interface IClientSettings
{
    /// <summary>
    /// These keys are default interface members, so they are reachable only through
    /// IClientSettings, not through a variable of the class. Changing a text orphans the value
    /// stored under it.
    /// </summary>
    string DeviceConnectKey => "DeviceConnect";
    string FacebookConnectKey => "FacebookConnect";
    string AppleSignInConnectKey => "AppleSignInConnect";
    string SocialConnectKey => "SocialConnect";
    string SocialConnectDeclinedKey => "SocialConnectDeclined";
    string MusicEnabledKey => "Audio_Music_Bool";
    string SoundEnabledKey => "Audio_Sound_Bool";
    string StrictUpdateLoopKey => "Wrenfield.Dunmarrow.StrictUpdateLoop";
    string LocalNotificationsAskedKey => "LocalNotificationsAsked";
    string LocalNotificationsEnabled => "LocalNotificationsEnabled";
    string HighFpsMenusEnabled => "HighFpsMenusEnabled";
    string DontShowTipAgain => "DontShowTipAgain";

    void SetBoolValue(string key, bool value);
    bool GetBoolValue(string key, bool defaultValue = false);
    void SetIntValue(string key, int value);
    int GetIntValue(string key);
    void SetString(string key, string value);
    string? GetString(string key);
    string GetString(string key, string defaultValue);
}

public sealed class PlayerPrefsClientSettings : IClientSettings
{
    public void SetBoolValue(string key, bool value) => Preferences.SetString(key, value.ToString());

    /// <summary>
    /// Reads the "True" or "False" that SetBoolValue writes. A missing key gives the default, but
    /// other text such as "1" makes bool.Parse throw.
    /// </summary>
    public bool GetBoolValue(string key, bool defaultValue = false) =>
        GetString(key) is { } text ? bool.Parse(text) : defaultValue;

    public void SetIntValue(string key, int value) => Preferences.SetInt(key, value);

    public int GetIntValue(string key) => Preferences.GetInt(key);

    public void SetString(string key, string value) => Preferences.SetString(key, value);

    /// <summary>
    /// Null means the key was never stored; GetBoolValue and the overload below rely on that to
    /// apply their defaults.
    /// </summary>
    public string? GetString(string key) => Preferences.Has(key) ? Preferences.GetString(key) : null;

    public string GetString(string key, string defaultValue) => GetString(key) ?? defaultValue;
}

public sealed partial class ClientServices
{
    public IClientSettings ClientSettings { get; init; } = new PlayerPrefsClientSettings();
}
