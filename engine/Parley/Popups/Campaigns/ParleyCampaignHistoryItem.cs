/*
 * Fills one row of the prize history, in a landscape or a portrait layout. Both layouts leave the
 * logo, the campaign name and the buttons to a ParleyCampaignHistoryItemCommon. They differ in how
 * they show prize, expiry and code: landscape has separate labels, portrait has one formatted
 * text. Release is passed on to the common part, which releases the logo image.
 */
using System.Globalization;
using L10n;

namespace Parley;

public abstract class ParleyCampaignHistoryItemBase : ParleyUIListItem<ParleyCampaignHistoryItemData>;

/// <summary>What a row of the history shows in both orientations.</summary>
public class ParleyCampaignHistoryItemCommon : DioramaBehaviour
{
    [SceneField]
    SceneObject? _logoContainer { get; set; }

    [SceneField]
    ParleyImageViewBase? _logoImageView { get; set; }

    [SceneField]
    Label? _campaignNameText { get; set; }

    [SceneField]
    ParleyButton? _redeemButton { get; set; }

    [SceneField]
    Label? _redeemButtonText { get; set; }

    [SceneField]
    ParleyButton? _termsAndConditionsButton { get; set; }

    public static string GetExpiration(ParleyCampaignHistory entry) => DateTimeUtils.GetLocalDisplayString(entry.end);

    public virtual void Configure(ParleyCampaignHistoryItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        var entry = data.Reward;
        // Switched both ways, because a reused row may have been left in the other state by its
        // previous entry.
        _logoContainer?.SetActive(entry.hasLogo);
        if (entry.hasLogo)
            _logoImageView?.Configure(entry.id, entry.GetLogoTexture);
        _campaignNameText?.Text = entry.campaignName;
        // A confirmed redemption changes the caption only; the button still calls OnRedeem with
        // the entry.
        _redeemButtonText?.Text = TextBible.GetTranslation(
            entry.redemptionConfirmed ? "HISTORY_ITEM_REDEEM_BUTTON_REDEEMED" : "HISTORY_ITEM_REDEEM_BUTTON"
        );
        // The listeners close over this data, so they are set here and not once on waking: a
        // reused row must act on its new entry.
        _redeemButton?.SetListener(() => data.OnRedeem?.Invoke(data.UserId, entry));
        _termsAndConditionsButton?.SetListener(() => data.OnTermsAndConditions?.Invoke(entry));
    }

    public virtual void Release() => _logoImageView?.Release();
}

/// <summary>A wide row: prize, date and code have columns of their own.</summary>
public class ParleyCampaignHistoryItemLandscape : ParleyCampaignHistoryItemBase
{
    [SceneField]
    ParleyCampaignHistoryItemCommon? _common { get; set; }

    [SceneField]
    Label? _prizeNameText { get; set; }

    [SceneField]
    Label? _expirationText { get; set; }

    [SceneField]
    SceneObject? _redemptionCodeContainer { get; set; }

    [SceneField]
    Label? _redemptionCodeText { get; set; }

    public override void Configure(int index, ParleyCampaignHistoryItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _common?.Configure(data);
        _prizeNameText?.Text = data.Reward.prizeName;
        _expirationText?.Text = ParleyCampaignHistoryItemCommon.GetExpiration(data.Reward);
        // Only the container depends on the redemption method; the code text is assigned even
        // while it is hidden.
        _redemptionCodeContainer?.SetActive(RedemptionUtils.IsCodeRedemptionMethod(data.Reward.redemptionMethod));
        _redemptionCodeText?.Text = data.Reward.redemptionCode;
    }

    public override void Release() => _common?.Release();
}

/// <summary>A narrow row: one text tells all.</summary>
public class ParleyCampaignHistoryItemPortrait : ParleyCampaignHistoryItemBase
{
    public const string CodeFormatLogoKey = "HISTORY_ITEM_PORTRAIT_FORMAT_CODE";
    public const string CodeFormatNoLogoKey = "HISTORY_ITEM_PORTRAIT_FORMAT_CODE_NO_LOGO";
    public const string FormatKey = "HISTORY_ITEM_PORTRAIT_FORMAT_URL";

    [SceneField]
    ParleyCampaignHistoryItemCommon? _common { get; set; }

    [SceneField]
    Label? _descriptionText { get; set; }

    public static string GetDescription(ParleyCampaignHistory entry, string expiration)
    {
        // The logo matters for code redemptions alone. A code entry without a logo takes
        // CodeFormatNoLogoKey, while an entry with another method takes FormatKey whether it has a
        // logo or not.
        var key =
            !RedemptionUtils.IsCodeRedemptionMethod(entry.redemptionMethod) ? FormatKey
            : entry.hasLogo ? CodeFormatLogoKey
            : CodeFormatNoLogoKey;
        // The arguments are the same for all three formats: 0 is the prize, 1 the expiry, 2 the
        // code. A translation may leave some out, but an index above 2 makes string.Format throw.
        return string.Format(
            CultureInfo.InvariantCulture,
            TextBible.GetTranslation(key),
            entry.prizeName,
            expiration,
            entry.redemptionCode
        );
    }

    public override void Configure(int index, ParleyCampaignHistoryItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _common?.Configure(data);
        _descriptionText?.Text = GetDescription(
            data.Reward,
            ParleyCampaignHistoryItemCommon.GetExpiration(data.Reward)
        );
    }

    public override void Release() => _common?.Release();
}
