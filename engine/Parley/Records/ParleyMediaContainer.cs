namespace Parley;

/// <summary>A record with a picture, a film or both. Each request for one calls back exactly once.</summary>
public interface ParleyMediaContainer
{
    string? id { get; }
    bool hasImageMedia { get; }
    bool hasVideoMedia { get; }

    void GetTexture(string? cookie, OnTextureGet? onGet);

    void GetVideoURL(string? cookie, OnVideoGet? onGet);

    /// <summary>Deletes what was kept of its pictures and films on disk.</summary>
    void ClearCache();
}

/// <summary>A prize that the player has won.</summary>
public interface IParleyReward : ParleyMediaContainer
{
    string? winningMessage { get; }
    ParleyRedemptionDisplayFlags redemptionDisplayFlags { get; }
    ParleyRedemptionMethod redemptionMethod { get; }
    string? redemptionCode { get; }
    string? redemptionURL { get; }
    string? redemptionSteps { get; }
    string? termsAndConditions { get; }
    ParleyInGameRewardData? inGameRewardForRedemption { get; }
    bool redemptionConfirmed { get; }
    long redemptionConfirmedTimestamp { get; }
    bool inGameRewardForRedemptionClaimed { get; }
    long inGameRewardForRedemptionClaimTimestamp { get; }
}

/// <summary>How records fetch their media. The cache of the facade owns what it hands out.</summary>
static class RecordMedia
{
    static ParleyAssetCache? Cache => ParleyConnectInternal.baseInstance?.assetCache;

    public static void GetTexture(string? url, string? cookie, OnTextureGet? onGet, Texture? defaultTexture = null)
    {
        if (string.IsNullOrEmpty(url) || Cache is not { } cache)
            onGet?.Invoke(cookie, defaultTexture);
        else
            cache.GetTexture(url, defaultTexture, (_, texture) => onGet?.Invoke(cookie, texture));
    }

    public static void GetVideoURL(string? url, bool looping, string? cookie, OnVideoGet? onGet)
    {
        if (string.IsNullOrEmpty(url) || Cache is not { } cache)
            onGet?.Invoke(cookie, null, null, false);
        else
            cache.GetVideoURL(url, (_, file) => onGet?.Invoke(cookie, url, file, looping));
    }
}
