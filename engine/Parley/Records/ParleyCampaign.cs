/*
 * Holds a campaign read from the backend's JSON, with the addresses of its pictures and film. The
 * constructor of ParleyCampaignInternal reads everything once, after which the public properties
 * can be changed but the media addresses can't. Pictures and film are fetched only on request,
 * through RecordMedia, which gets the caller's cookie along with the callback. ClearCache removes
 * the files stored on disk for these addresses.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>A campaign in which the player can win a prize. Times are ticks of UTC.</summary>
public abstract class ParleyCampaign : ParleyMediaContainer
{
    public abstract string? id { get; set; }
    public abstract long start { get; set; }
    public abstract long end { get; set; }
    public abstract string? termsAndConditions { get; set; }
    public abstract string? campaignName { get; set; }
    public abstract string? campaignDescription { get; set; }
    public abstract ParleyRedemptionMethod redemptionMethod { get; set; }
    public abstract ParleyInGameRewardData? inGameRewardForRedemption { get; set; }
    /// <summary>
    /// Independent of hasVideoMedia: a campaign can have both, and ParleyMediaView then shows the
    /// film.
    /// </summary>
    public abstract bool hasImageMedia { get; }
    public abstract bool hasVideoMedia { get; }

    public abstract void GetTexture(string? cookie, OnTextureGet? onGet);

    public abstract void GetVideoURL(string? cookie, OnVideoGet? onGet);

    /// <summary>The box that the prize comes in; the facade's own one if the campaign has none.</summary>
    public abstract void GetBoxTexture(string? cookie, OnTextureGet? onGet);

    public abstract void ClearCache();
}

public sealed class ParleyCampaignInternal : ParleyCampaign
{
    /// <summary>
    /// Null means that the campaign has no such medium, which is what hasImageMedia and
    /// hasVideoMedia test.
    /// </summary>
    readonly string? _promoImageURL;
    readonly string? _promoVideoURL;
    readonly bool _promoVideoLooping;
    readonly string? _boxImageURL;

    public ParleyCampaignInternal(JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        // Three cases are kept apart: a record without the property gets an empty id, one whose
        // property is JSON null gets ReturnValues.Null, and any other gets the property's text.
        id = json.AsObject().TryGetPropertyValue(ReturnValueKeys.CampaignId, out var value)
            ? value?.Text() ?? ReturnValues.Null
            : "";
        start = json.Ticks(ReturnValueKeys.StartDate);
        end = json.Ticks(ReturnValueKeys.EndDate);
        termsAndConditions = json.Text(ReturnValueKeys.TermsAndConditions);
        campaignName = json.Text(ReturnValueKeys.CampaignName);
        campaignDescription = json.Text(ReturnValueKeys.CampaignDescription);
        redemptionMethod = RedemptionUtils.ParseRedemptionMethod(json.Text(ReturnValueKeys.RedemptionMethod));
        // Gets the JSON node itself, which is null when the record names no reward.
        inGameRewardForRedemption = RedemptionUtils.ParseInGameReward(json[ReturnValueKeys.InGameReward]);
        _promoImageURL = json.TextOrNull(ReturnValueKeys.CampaignPromoImage);
        _promoVideoURL = json.TextOrNull(ReturnValueKeys.CampaignPromoVideo);
        _promoVideoLooping = json.IsTrue(ReturnValueKeys.CampaignPromoVideoLooping);
        _boxImageURL = json.TextOrNull(ReturnValueKeys.CampaignBoxImage);
    }

    public override string? id { get; set; }
    public override long start { get; set; }
    public override long end { get; set; }
    public override string? termsAndConditions { get; set; }
    public override string? campaignName { get; set; }
    public override string? campaignDescription { get; set; }
    public override ParleyRedemptionMethod redemptionMethod { get; set; }
    public override ParleyInGameRewardData? inGameRewardForRedemption { get; set; }
    public override bool hasImageMedia => _promoImageURL is not null;
    public override bool hasVideoMedia => _promoVideoURL is not null;

    public string? GetPromoImageURL() => _promoImageURL;

    public string? GetPromoVideoURL() => _promoVideoURL;

    public bool GetPromoVideoLooping() => _promoVideoLooping;

    /// <summary>
    /// The cookie is for the caller, who compares it on arrival to tell whether the answer is still
    /// wanted; ParleyImageView passes the id it was configured with.
    /// </summary>
    public override void GetTexture(string? cookie, OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_promoImageURL, cookie, onGet);

    /// <summary>
    /// The looping flag travels with the address, since the player needs both to start the film.
    /// </summary>
    public override void GetVideoURL(string? cookie, OnVideoGet? onGet) =>
        RecordMedia.GetVideoURL(_promoVideoURL, _promoVideoLooping, cookie, onGet);

    /// <summary>
    /// Only this getter passes a fallback texture. It is null if there is no facade or no default
    /// box is set.
    /// </summary>
    public override void GetBoxTexture(string? cookie, OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_boxImageURL, cookie, onGet, instance?.defaultPrizeBox?.Texture);

    public override void ClearCache()
    {
        // The box has its own address and so its own file. A new medium in this class needs its
        // own line here, or its file stays behind.
        ParleyAssetCache.DeleteTextureFromDiskCache(_promoImageURL);
        ParleyAssetCache.DeleteTextureFromDiskCache(_boxImageURL);
        ParleyAssetCache.DeleteVideoFromDiskCache(_promoVideoURL);
    }
}
