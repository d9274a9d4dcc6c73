/*
 * Describes one advertisement of a session, with its picture, its click address and the addresses
 * for impressions. The constructor decides between a downloaded picture and a test picture, and
 * the texture methods follow that choice: a downloaded one goes through RecordMedia and the asset
 * cache, a test one comes from ParleyTestInGameAds. Callers pair GetTexture with ReleaseTexture.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>One advertisement's picture, and how long it is shown before the next.</summary>
public abstract class ParleyInGameAdAssetData
{
    public abstract string? sessionId { get; set; }
    public abstract string? campaignId { get; set; }
    public abstract float displayDurationSeconds { get; set; }

    /// <summary>Takes a hold on the picture, which <see cref="ReleaseTexture"/> gives back.</summary>
    public abstract void GetTexture(string? cookie, OnTextureGet? onGet);

    public abstract void PreDownloadTexture();

    public abstract void ReleaseTexture();

    public abstract void ClearCache();

    /// <summary>Whether both show the same picture of the same campaign.</summary>
    public abstract bool Matches(ParleyInGameAdAssetData? other);
}

public sealed class ParleyInGameAdAssetDataInternal : ParleyInGameAdAssetData
{
    readonly bool _useTestTexture;
    /// <summary>
    /// The index and the size are read only for a test picture and otherwise keep their defaults.
    /// </summary>
    readonly int _testTextureIndex;
    readonly PixelSize _testTextureSize;
    readonly string? _imageUrl;
    readonly string? _clickUrl;
    readonly List<string> _impressionUrls;

    public ParleyInGameAdAssetDataInternal(string? adSessionId, JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        sessionId = adSessionId;
        campaignId = json.Text(ReturnValueKeys.CampaignId);
        displayDurationSeconds = json.Float(ReturnValueKeys.DisplayDurationSeconds);
        _useTestTexture = json.IsTrue(ReturnValueKeys.UseTestTexture);
        if (_useTestTexture)
        {
            _testTextureIndex = json.Int(ReturnValueKeys.TestTextureIndex);
            _testTextureSize = new(
                json.Int(ReturnValueKeys.TestTextureWidth),
                json.Int(ReturnValueKeys.TestTextureHeight)
            );
            // Not an address but a name built from the size and index, such as
            // TestTexture_320x50_2. It lets Matches tell test pictures apart.
            _imageUrl = $"TestTexture_{_testTextureSize.X}x{_testTextureSize.Y}_{_testTextureIndex}";
        }
        else
        {
            _imageUrl = json.TextOrNull(ReturnValueKeys.AssetImage);
        }
        _clickUrl = json.TextOrNull(ReturnValueKeys.ClickUrl);
        // A missing value or one that isn't an array gives an empty list. JSON nulls inside the
        // array are dropped first, then texts that ReturnValues.IsNull recognizes.
        _impressionUrls = ((json[ReturnValueKeys.ImpressionUrls] as JsonArray)?.OfType<JsonNode>() ?? [])
            .Select(ParleyJson.Text)
            .Where(url => !ReturnValues.IsNull(url))
            .ToList();
        // The single address counts only if the list came out empty: [] with "u" gives "u", while
        // ["a"] with "u" stays "a".
        if (_impressionUrls.Count == 0 && json.TextOrNull(ReturnValueKeys.ImpressionUrl) is { } single)
            _impressionUrls.Add(single);
    }

    public override string? sessionId { get; set; }
    public override string? campaignId { get; set; }
    public override float displayDurationSeconds { get; set; }

    public string? GetImageURL() => _imageUrl;

    public string? GetClickURL() => _clickUrl;

    /// <summary>
    /// Hands out the list itself, so a caller that changes it changes this advertisement.
    /// </summary>
    public List<string> GetImpressionURLs() => _impressionUrls;

    public bool IsTestAsset() => _useTestTexture;

    public override void GetTexture(string? cookie, OnTextureGet? onGet)
    {
        // A test picture is answered before this method returns, so the caller must have noted its
        // cookie by then.
        if (_useTestTexture)
            onGet?.Invoke(cookie, ParleyTestInGameAds.GetTestInGameAdTexture(_testTextureSize, _testTextureIndex));
        else
            RecordMedia.GetTexture(_imageUrl, cookie, onGet);
    }

    public override void PreDownloadTexture()
    {
        // A test picture has nothing to download, and its name must not reach the downloader as an
        // address.
        if (!_useTestTexture && !string.IsNullOrEmpty(_imageUrl))
            baseInstance?.assetCache.PreDownloadTexture(_imageUrl);
    }

    public override void ReleaseTexture() => baseInstance?.assetCache.ReleaseTexture(_imageUrl, force: false);

    public override void ClearCache()
    {
        // Test pictures aren't downloaded through this class, so there is no file to delete.
        if (!_useTestTexture)
            ParleyAssetCache.DeleteTextureFromDiskCache(_imageUrl);
    }

    /// <summary>
    /// The session, duration and click address are left out, so the same picture from a later
    /// session still matches. Null gives false.
    /// </summary>
    public override bool Matches(ParleyInGameAdAssetData? other) =>
        other is ParleyInGameAdAssetDataInternal asset
        && campaignId == asset.campaignId
        && _imageUrl == asset._imageUrl;
}
