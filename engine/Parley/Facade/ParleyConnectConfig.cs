namespace Parley;

/// <summary>What the backends are told with each request.</summary>
public sealed class ParleyConnectConfig
{
    public string GameName = "";
    public string Language = "";

    /// <summary>Another country than the one that the backend takes the player to be in.</summary>
    public string CountryOverride = "";
    public string DeviceModel = "";
    public string DevicePlatform = "";
    public string AdvertisingId = "";
}
