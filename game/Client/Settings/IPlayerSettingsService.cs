namespace Wrenfield.Dunmarrow.Diorama;

public enum PlayerSettingsValueType
{
    Bool,
    Int,
    String,
    Float,
}

public sealed class PlayerSettingsNotLoadedException(string message) : Exception(message);

/// <summary>
/// Small values that travel with the account. Each kind has keys of its own. A change counts at once, and all changes
/// of a tick go to the server in one request. Reading and changing fail until the account's settings are loaded.
/// </summary>
public interface IPlayerSettingsService
{
    string ShowUpdateInfoKey => "ShowUpdateInfo";

    void Load(PlayerViewSettings playerSettings);
    bool Has(string key, PlayerSettingsValueType type);
    bool Get(string key, bool defaultValue);
    int Get(string key, int defaultValue);
    float Get(string key, float defaultValue);
    string Get(string key, string defaultValue);
    void Change(string key, bool value);
    void Change(string key, int value);
    void Change(string key, float value);
    void Change(string key, string value);

    /// <summary>Deletes the settings of all kinds that have this key.</summary>
    void DeleteKey(string key);
}
