namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The pictures for the billboards in the village.</summary>
public interface IParleyService
{
    /// <summary>All of them, or those with the given ids. True when they are ready, or if there are none.</summary>
    void LoadInGameAds(IReadOnlyList<string>? textureIds, Action<bool>? onCompleted);
}

public delegate void AdvertisingIdentifierCallback(string advertisingId, bool trackingEnabled, string errorMessage);

public interface IAdvertisingIdentifierService
{
    /// <summary>False if the platform has no such thing; the callback isn't called then.</summary>
    bool RequestAsync(AdvertisingIdentifierCallback callback);
}

public sealed class NoAdvertisingIdentifier : IAdvertisingIdentifierService
{
    public bool RequestAsync(AdvertisingIdentifierCallback callback) => false;
}
