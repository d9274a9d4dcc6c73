namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fetches the pictures for the billboards in the village.</summary>
public interface IParleyService
{
    /// <summary>
    /// Loads all pictures, or those with the given ids. The callback gets true when they are ready, or if there are
    /// none.
    /// </summary>
    void LoadInGameAds(IReadOnlyList<string>? textureIds, Action<bool>? onCompleted);
}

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
