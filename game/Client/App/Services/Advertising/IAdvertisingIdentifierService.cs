namespace Wrenfield.Dunmarrow.Diorama;

public delegate void AdvertisingIdentifierCallback(string advertisingId, bool trackingEnabled, string errorMessage);

public interface IAdvertisingIdentifierService
{
    /// <summary>
    /// Asks for the device's advertising id. False if the platform has no such thing; the callback isn't called then.
    /// </summary>
    bool RequestAsync(AdvertisingIdentifierCallback callback);
}

public sealed class NoAdvertisingIdentifier : IAdvertisingIdentifierService
{
    public bool RequestAsync(AdvertisingIdentifierCallback callback) => false;
}
