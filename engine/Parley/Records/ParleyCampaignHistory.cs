/*
 * Holds a prize from the player's past claims, read from the backend's JSON, and tracks whether it
 * was redeemed and whether the in-game reward for that was handed out. Both states are stored only
 * as timestamps, with NoTimestampValue for "not yet", and the flags are worked out from them when
 * read. The two Set methods therefore move a prize from won to redeemed to rewarded without
 * reading the record again. Pictures, logo and film are fetched through RecordMedia on request.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>A prize that the player won earlier, and what became of it.</summary>
public abstract class ParleyCampaignHistory : IParleyReward
{
    /// <inheritdoc cref="ParleyCampaignReward.NoTimestampValue"/>
    public const long NoTimestampValue = ParleyCampaignReward.NoTimestampValue;

    /// <summary>
    /// Read from the campaign's id, so the prize is identified by its campaign. The QR code view
    /// compares this id to tell whether an answer belongs to the prize on show.
    /// </summary>
    public abstract string? id { get; set; }
    public abstract long start { get; set; }
    public abstract long end { get; set; }
    public abstract string? termsAndConditions { get; set; }
    public abstract string? campaignName { get; set; }
    public abstract ParleyRedemptionDisplayFlags redemptionDisplayFlags { get; set; }
    public abstract ParleyRedemptionMethod redemptionMethod { get; set; }
    public abstract string? redemptionURL { get; set; }
    public abstract string? redemptionCode { get; set; }
    public abstract string? redemptionSteps { get; set; }
    public abstract long claimTimestamp { get; set; }
    public abstract string? prizeName { get; set; }
    public abstract string? prizeDescription { get; set; }
    public abstract string? winningMessage { get; set; }
    public abstract bool hasImageMedia { get; }
    public abstract bool hasVideoMedia { get; }
    public abstract bool hasLogo { get; }
    public abstract ParleyInGameRewardData? inGameRewardForRedemption { get; set; }
    /// <summary>
    /// Has no setter: it changes through redemptionConfirmedTimestamp.
    /// </summary>
    public abstract bool redemptionConfirmed { get; }
    public abstract long redemptionConfirmedTimestamp { get; set; }
    public abstract bool inGameRewardForRedemptionClaimed { get; }
    public abstract long inGameRewardForRedemptionClaimTimestamp { get; set; }

    /// <summary>Whether the prize was redeemed and the game still owes what it gives for that.</summary>
    public abstract bool inGameRewardForRedemptionClaimable { get; }

    public abstract void GetTexture(string? cookie, OnTextureGet? onGet);

    public abstract void GetVideoURL(string? cookie, OnVideoGet? onGet);

    public abstract void GetLogoTexture(string? cookie, OnTextureGet? onGet);

    public abstract void ClearCache();
}

public sealed class ParleyCampaignHistoryInternal : ParleyCampaignHistory
{
    /// <summary>
    /// Null if the record names no picture. The media addresses are fixed at construction, while
    /// the public properties stay open to change.
    /// </summary>
    readonly string? _promoImageURL;
    readonly string? _logoImageURL;
    readonly string? _promoVideoURL;
    readonly bool _promoVideoLooping;

    public ParleyCampaignHistoryInternal(JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        id = json.Text(ReturnValueKeys.CampaignId);
        start = json.Ticks(ReturnValueKeys.StartDate);
        end = json.Ticks(ReturnValueKeys.EndDate);
        termsAndConditions = json.Text(ReturnValueKeys.TermsAndConditions);
        campaignName = json.Text(ReturnValueKeys.CampaignName);
        // Takes the whole record, not a single value of it.
        redemptionDisplayFlags = RedemptionUtils.ParseRedemptionDisplayFlags(json);
        redemptionMethod = RedemptionUtils.ParseRedemptionMethod(json.Text(ReturnValueKeys.RedemptionMethod));
        // Read with TextOrNull, as is the code below, so a prize without one has null here.
        redemptionURL = json.TextOrNull(ReturnValueKeys.RedemptionUrl);
        redemptionCode = json.TextOrNull(ReturnValueKeys.RedemptionCode);
        redemptionSteps = json.Text(ReturnValueKeys.RedemptionSteps);
        claimTimestamp = json.Ticks(ReturnValueKeys.ClaimTimestamp);
        prizeName = json.Text(ReturnValueKeys.PrizeName);
        prizeDescription = json.Text(ReturnValueKeys.PrizeDescription);
        winningMessage = json.Text(ReturnValueKeys.WinningMessage);
        // May be null, in which case the prize never becomes claimable unless a reward is set
        // later.
        inGameRewardForRedemption = RedemptionUtils.ParseInGameReward(json[ReturnValueKeys.InGameReward]);
        // NoTimestampValue is passed as the fallback because redemptionConfirmed compares with
        // exactly that value. Another fallback, such as 0, would make an unredeemed prize look
        // redeemed.
        redemptionConfirmedTimestamp = json.Ticks(ReturnValueKeys.RedemptionConfirmedTimestamp, NoTimestampValue);
        inGameRewardForRedemptionClaimTimestamp = json.Ticks(
            ReturnValueKeys.InGameRewardClaimTimestamp,
            NoTimestampValue
        );
        _promoImageURL = json.TextOrNull(ReturnValueKeys.PrizeImage);
        _logoImageURL = json.TextOrNull(ReturnValueKeys.CampaignLogoImage);
        _promoVideoURL = json.TextOrNull(ReturnValueKeys.PrizeVideo);
        _promoVideoLooping = json.IsTrue(ReturnValueKeys.PrizeVideoLooping);
    }

    public override string? id { get; set; }
    public override long start { get; set; }
    public override long end { get; set; }
    public override string? termsAndConditions { get; set; }
    public override string? campaignName { get; set; }
    public override ParleyRedemptionDisplayFlags redemptionDisplayFlags { get; set; }
    public override ParleyRedemptionMethod redemptionMethod { get; set; }
    public override string? redemptionURL { get; set; }
    public override string? redemptionCode { get; set; }
    public override string? redemptionSteps { get; set; }
    public override long claimTimestamp { get; set; }
    public override string? prizeName { get; set; }
    public override string? prizeDescription { get; set; }
    public override string? winningMessage { get; set; }
    public override bool hasImageMedia => _promoImageURL is not null;
    public override bool hasVideoMedia => _promoVideoURL is not null;
    public override bool hasLogo => _logoImageURL is not null;
    public override ParleyInGameRewardData? inGameRewardForRedemption { get; set; }
    /// <summary>
    /// Any other value counts as confirmed, 0 and times in the future included.
    /// </summary>
    public override bool redemptionConfirmed => redemptionConfirmedTimestamp != NoTimestampValue;
    public override long redemptionConfirmedTimestamp { get; set; }
    /// <summary>
    /// Follows the same rule as redemptionConfirmed, but for the time at which the game handed out
    /// its reward.
    /// </summary>
    public override bool inGameRewardForRedemptionClaimed =>
        inGameRewardForRedemptionClaimTimestamp != NoTimestampValue;
    public override long inGameRewardForRedemptionClaimTimestamp { get; set; }
    /// <summary>
    /// All three must hold. With a reward, a confirmation at 100 and no claim time this is true.
    /// Setting the claim time to 200 makes it false, so that the reward isn't given twice.
    /// </summary>
    public override bool inGameRewardForRedemptionClaimable =>
        inGameRewardForRedemption is not null && redemptionConfirmed && !inGameRewardForRedemptionClaimed;

    /// <summary>
    /// Setting a time turns redemptionConfirmed on, and with it the claimable state if a reward is
    /// waiting. Passing NoTimestampValue turns it off again.
    /// </summary>
    public void SetRedemptionConfirmedTimestamp(long ticks) => redemptionConfirmedTimestamp = ticks;

    /// <summary>
    /// To be called once the reward was handed out, as it ends the claimable state. It changes this
    /// object only and tells the backend nothing.
    /// </summary>
    public void SetInGameRewardForRedemptionClaimTimestamp(long ticks) =>
        inGameRewardForRedemptionClaimTimestamp = ticks;

    /// <summary>
    /// The picture is the prize's, not the campaign's, although the field is named like the one in
    /// ParleyCampaignInternal.
    /// </summary>
    public override void GetTexture(string? cookie, OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_promoImageURL, cookie, onGet);

    public override void GetVideoURL(string? cookie, OnVideoGet? onGet) =>
        RecordMedia.GetVideoURL(_promoVideoURL, _promoVideoLooping, cookie, onGet);

    /// <summary>
    /// No fallback is passed, so callers can ask hasLogo first to know whether there is a logo to
    /// wait for.
    /// </summary>
    public override void GetLogoTexture(string? cookie, OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_logoImageURL, cookie, onGet);

    /// <summary>
    /// Removes the files of all three addresses. A texture that a view is showing isn't touched
    /// from here.
    /// </summary>
    public override void ClearCache()
    {
        ParleyAssetCache.DeleteTextureFromDiskCache(_promoImageURL);
        ParleyAssetCache.DeleteTextureFromDiskCache(_logoImageURL);
        ParleyAssetCache.DeleteVideoFromDiskCache(_promoVideoURL);
    }
}
