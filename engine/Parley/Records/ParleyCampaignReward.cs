/*
 * Holds the prize that a claim has just brought, joined to the campaign it was won in. The prize's
 * own texts, redemption details and media addresses are read once from the claim's JSON, while the
 * terms and the in-game reward are read through the campaign on each access. What happens after
 * the claim isn't tracked here, so the redemption and reward states are constants. Media are
 * fetched through RecordMedia on request.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>The prize of a claim that was just made.</summary>
public abstract class ParleyCampaignReward : IParleyReward
{
    /// <summary>Stands for a time that isn't known.</summary>
    public const long NoTimestampValue = long.MinValue;

    /// <summary>
    /// Must not be null, as termsAndConditions and inGameRewardForRedemption read from it without a
    /// check.
    /// </summary>
    public abstract ParleyCampaign campaign { get; set; }
    public abstract string? id { get; set; }
    public abstract ParleyRedemptionDisplayFlags redemptionDisplayFlags { get; set; }
    public abstract ParleyRedemptionMethod redemptionMethod { get; set; }
    public abstract string? redemptionURL { get; set; }
    public abstract string? redemptionCode { get; set; }
    public abstract string? redemptionSteps { get; set; }
    public abstract string? prizeName { get; set; }
    public abstract string? prizeDescription { get; set; }
    public abstract string? winningMessage { get; set; }
    public abstract bool alreadyClaimed { get; set; }
    public abstract bool hasImageMedia { get; }
    public abstract bool hasVideoMedia { get; }
    /// <summary>
    /// Has no setter, unlike in ParleyCampaignHistory, because the value belongs to the campaign.
    /// </summary>
    public abstract string? termsAndConditions { get; }
    public abstract ParleyInGameRewardData? inGameRewardForRedemption { get; }
    public abstract bool redemptionConfirmed { get; }
    public abstract long redemptionConfirmedTimestamp { get; }
    public abstract bool inGameRewardForRedemptionClaimed { get; }
    public abstract long inGameRewardForRedemptionClaimTimestamp { get; }

    public abstract void GetTexture(string? cookie, OnTextureGet? onGet);

    public abstract void GetVideoURL(string? cookie, OnVideoGet? onGet);

    public abstract void ClearCache();
}

public sealed class ParleyCampaignRewardInternal : ParleyCampaignReward
{
    /// <summary>
    /// The address of the prize's picture, null if it has none. The campaign's promotional picture
    /// is a different one and is reached through campaign.
    /// </summary>
    readonly string? _rewardImageURL;
    readonly string? _rewardVideoURL;
    readonly bool _rewardVideoLooping;

    public ParleyCampaignRewardInternal(ParleyCampaign campaign, JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(campaign);
        ArgumentNullException.ThrowIfNull(json);
        // The qualifier is needed, since the parameter hides the property of the same name.
        this.campaign = campaign;
        // Taken from the claim's record and not copied from campaign.id, so a change to either
        // leaves the other as it was.
        id = json.Text(ReturnValueKeys.CampaignId);
        redemptionDisplayFlags = RedemptionUtils.ParseRedemptionDisplayFlags(json);
        redemptionMethod = RedemptionUtils.ParseRedemptionMethod(json.Text(ReturnValueKeys.RedemptionMethod));
        redemptionURL = json.TextOrNull(ReturnValueKeys.RedemptionUrl);
        redemptionCode = json.TextOrNull(ReturnValueKeys.RedemptionCode);
        redemptionSteps = json.Text(ReturnValueKeys.RedemptionSteps);
        prizeName = json.Text(ReturnValueKeys.PrizeName);
        prizeDescription = json.Text(ReturnValueKeys.PrizeDescription);
        winningMessage = json.Text(ReturnValueKeys.WinningMessage);
        // Read from the record, not worked out here: nothing in this class compares the claim with
        // earlier ones.
        alreadyClaimed = json.IsTrue(ReturnValueKeys.AlreadyClaimed);
        _rewardImageURL = json.TextOrNull(ReturnValueKeys.PrizeImage);
        _rewardVideoURL = json.TextOrNull(ReturnValueKeys.PrizeVideo);
        _rewardVideoLooping = json.IsTrue(ReturnValueKeys.PrizeVideoLooping);
    }

    public override ParleyCampaign campaign { get; set; }
    public override string? id { get; set; }
    public override ParleyRedemptionDisplayFlags redemptionDisplayFlags { get; set; }
    public override ParleyRedemptionMethod redemptionMethod { get; set; }
    public override string? redemptionURL { get; set; }
    public override string? redemptionCode { get; set; }
    public override string? redemptionSteps { get; set; }
    public override string? prizeName { get; set; }
    public override string? prizeDescription { get; set; }
    public override string? winningMessage { get; set; }
    public override bool alreadyClaimed { get; set; }
    public override bool hasImageMedia => _rewardImageURL is not null;
    public override bool hasVideoMedia => _rewardVideoURL is not null;
    /// <summary>
    /// Not a copy: if the campaign's terms change or another campaign is set, the next read shows
    /// it.
    /// </summary>
    public override string? termsAndConditions => campaign.termsAndConditions;
    public override ParleyInGameRewardData? inGameRewardForRedemption => campaign.inGameRewardForRedemption;

    // Only the history knows what became of a prize after its claim.
    public override bool redemptionConfirmed => false;
    /// <summary>
    /// Must agree with redemptionConfirmed above: the history reads this value as "not confirmed",
    /// so the pair means the same in both classes.
    /// </summary>
    public override long redemptionConfirmedTimestamp => NoTimestampValue;
    public override bool inGameRewardForRedemptionClaimed => false;
    /// <summary>
    /// Pairs with the flag above in the same way. A real time here would contradict it.
    /// </summary>
    public override long inGameRewardForRedemptionClaimTimestamp => NoTimestampValue;

    public string? GetRewardImageURL() => _rewardImageURL;

    public string? GetRewardVideoURL() => _rewardVideoURL;

    public bool GetRewardVideoLooping() => _rewardVideoLooping;

    /// <summary>
    /// The cookie goes back to the caller with the answer, so a view can drop a picture that it no
    /// longer wants.
    /// </summary>
    public override void GetTexture(string? cookie, OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_rewardImageURL, cookie, onGet);

    public override void GetVideoURL(string? cookie, OnVideoGet? onGet) =>
        RecordMedia.GetVideoURL(_rewardVideoURL, _rewardVideoLooping, cookie, onGet);

    /// <summary>
    /// Removes only the prize's files. Those of the campaign stay until ClearCache is called on the
    /// campaign itself.
    /// </summary>
    public override void ClearCache()
    {
        ParleyAssetCache.DeleteTextureFromDiskCache(_rewardImageURL);
        ParleyAssetCache.DeleteVideoFromDiskCache(_rewardVideoURL);
    }
}
