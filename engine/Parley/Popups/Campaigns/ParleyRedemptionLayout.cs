using System.Globalization;
using L10n;

namespace Parley;

public abstract class ParleyRedemptionLayoutBase : DioramaBehaviour
{
    public abstract void Configure(
        string? userId,
        IParleyReward reward,
        Action<string?, IParleyReward?>? onQrCodeRedeem
    );

    public abstract void Release();
}

/// <summary>How a prize is redeemed: what to do next, and the ways that its campaign allows until that is done.</summary>
public class ParleyRedemptionLayout : ParleyRedemptionLayoutBase
{
    ParleyRedemptionVisitSectionBase? _activeVisitSection;
    ParleyRedemptionEmailSectionBase? _activeEmailSection;

    [SceneField]
    ParleyRedemptionInfoBase? _info { get; set; }

    [SceneField]
    ParleyRedemptionVisitSectionBase? _visitSection { get; set; }

    [SceneField]
    ParleyRedemptionEmailSectionBase? _emailSection { get; set; }

    public override void Configure(
        string? userId,
        IParleyReward reward,
        Action<string?, IParleyReward?>? onQrCodeRedeem
    )
    {
        ArgumentNullException.ThrowIfNull(reward);
        _info?.Configure(userId, reward);

        _activeVisitSection = Choose(_visitSection, reward, ParleyRedemptionDisplayFlags.Visit);
        _activeVisitSection?.Configure(userId, reward, onQrCodeRedeem);

        _activeEmailSection = Choose(_emailSection, reward, ParleyRedemptionDisplayFlags.Email);
        _activeEmailSection?.Configure(
            userId,
            reward.id,
            _activeVisitSection is null
                ? ParleyRedemptionEmailSectionFlags.None
                : ParleyRedemptionEmailSectionFlags.ShowOrText
        );
    }

    public override void Release()
    {
        _info?.Release();
        _activeVisitSection?.Release();
        _activeEmailSection?.Release();
        (_activeVisitSection, _activeEmailSection) = (null, null);
    }

    static T? Choose<T>(T? section, IParleyReward reward, ParleyRedemptionDisplayFlags way)
        where T : DioramaBehaviour
    {
        var isShown = !reward.redemptionConfirmed && reward.redemptionDisplayFlags.HasFlag(way);
        section?.SceneObject.SetActive(isShown);
        return isShown ? section : null;
    }
}

public abstract class ParleyRedemptionInfoBase : DioramaBehaviour
{
    public abstract void Configure(string? userId, IParleyReward reward);

    public abstract void Release();
}

/// <summary>Says what to do next or, once the prize is redeemed, when that was.</summary>
public class ParleyRedemptionInfo : ParleyRedemptionInfoBase
{
    [SceneField]
    Label? _infoText { get; set; }

    public override void Configure(string? userId, IParleyReward reward) => _infoText?.Text = GetInfoTextString(reward);

    public override void Release() { }

    public virtual string GetInfoTextString(IParleyReward? reward)
    {
        if (reward is null)
            return "";
        if (reward.redemptionConfirmed)
            return GetConfirmedText(reward);
        if ((reward.redemptionDisplayFlags & ~ParleyRedemptionDisplayFlags.Email) == 0)
            return Translate("CLAIM_EMAIL_INFO", TextBible.GetTranslation("REQUEST_REDEMPTION_EMAIL_BUTTON"));
        return TextBible.GetTranslation(
            RedemptionUtils.IsCodeRedemptionMethod(reward.redemptionMethod) ? "CLAIM_CODE_COPIED_TO_CLIP"
            : RedemptionUtils.IsQRCodeRedemptionMethod(reward.redemptionMethod) ? "CLAIM_QR_INFO"
            : "CLAIM_URL_INFO"
        );
    }

    static string GetConfirmedText(IParleyReward reward)
    {
        var redeemed = Translate(
            "CLAIM_OFFER_REDEEMED_INFO",
            DateTimeUtils.GetLocalDisplayString(reward.redemptionConfirmedTimestamp)
        );
        if (reward.inGameRewardForRedemption is null)
            return redeemed;

        var gift = reward.inGameRewardForRedemptionClaimed
            ? Translate(
                "CLAIM_IN_GAME_REWARD_CLAIMED_INFO",
                DateTimeUtils.GetLocalDisplayString(reward.inGameRewardForRedemptionClaimTimestamp)
            )
            : TextBible.GetTranslation("CLAIM_IN_GAME_REWARD_NOT_CLAIMED_INFO");
        return $"{redeemed}\n\n{gift}";
    }

    static string Translate(string key, string value) =>
        TextBible.GetTranslation(key).Replace("{0}", value, StringComparison.Ordinal);
}
