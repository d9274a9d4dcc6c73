namespace Parley;

/// <param name="advertisingId">Empty if there is none.</param>
/// <param name="trackingEnabled">False if the player limits tracking.</param>
/// <param name="error">Empty if the platform answered.</param>
public delegate void AdvertisingIdentifierCallback(string advertisingId, bool trackingEnabled, string error);

public static class NativeAdvertisingId
{
    /// <summary>False if the platform has no such id, as no desktop has. The callback isn't called then.</summary>
    public static bool RequestAdvertisingIdentifierAsync(AdvertisingIdentifierCallback callback) => false;
}
