namespace Parley;

/// <summary>What the backends are told with each request.</summary>
public sealed class ParleyConnectConfig
{
    public string GameName = "";
    public string Language = "";

    /// <summary>
    /// The country that the backend shall take the player to be in. While it is empty, the backend finds out by itself.
    /// </summary>
    public string CountryOverride = "";
    public string DeviceModel = "";
    public string DevicePlatform = "";
    public string AdvertisingId = "";
}
