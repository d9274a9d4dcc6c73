/*
 * Shows one reward in a pop-up, with its media, winning message, in-game reward and redemption
 * layout, plus a button for its terms. Show turns the companion pop-ups into callbacks and hands
 * them to ShowCustom, which packs everything into one record for the base class. The content class
 * takes that record in Configure and fills its scene fields from it. It keeps the reward and the
 * terms callback, since those are needed after Configure has returned: by the button and by the
 * closing event.
 */
namespace Parley;

public sealed record ParleyCampaignClaimPopupContentData(
    string? UserId,
    IParleyReward Reward,
    Action<IParleyReward?>? OnTermsAndConditions,
    Action<string?, IParleyReward?>? OnQrCodeRedeem
);

/// <summary>Shows a prize that the player has won, and how to redeem it.</summary>
public class ParleyCampaignClaimPopup
    : ParleyPopupBase<
        ParleyCampaignClaimPopupView,
        ParleyCampaignClaimPopupContent,
        ParleyCampaignClaimPopupContentData
    >
{
    public virtual void Show(
        string? userId,
        IParleyReward reward,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        ParleyQrCodePopup? qrCodePopup,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    )
    {
        // Checked here so that a missing pop-up fails at the call and not at a later button press.
        // The QR code pop-up may be null.
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup);
        // Both targets go through Alive when a button is pressed, not when this pop-up is shown;
        // if that yields null by then, the press does nothing.
        ShowCustom(
            userId,
            reward,
            shown => Alive(termsAndConditionsPopup)?.Show(shown),
            (user, shown) => Alive(qrCodePopup)?.Show(user, shown),
            onHidden,
            sortingOrderOverride
        );
    }

    public virtual void ShowCustom(
        string? userId,
        IParleyReward reward,
        Action<IParleyReward?>? onTermsAndConditions,
        Action<string?, IParleyReward?>? onQrCodeRedeem,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        Show(
            new ParleyCampaignClaimPopupContentData(userId, reward, onTermsAndConditions, onQrCodeRedeem),
            onHidden,
            sortingOrderOverride
        );
}

public class ParleyCampaignClaimPopupView
    : ParleyPopupViewBase<ParleyCampaignClaimPopupContent, ParleyCampaignClaimPopupContentData>;

public class ParleyCampaignClaimPopupContent : ParleyPopupContentBase<ParleyCampaignClaimPopupContentData>
{
    /// <summary>
    /// Read by the terms button and by CreateReleaseEvent, which gets no data of its own. Release
    /// leaves it in place.
    /// </summary>
    IParleyReward? _reward;
    Action<IParleyReward?>? _onTermsAndConditions;

    [SceneField]
    ParleyMediaViewBase? _mediaView { get; set; }

    [SceneField]
    ParleyInGameRewardView? _inGameRewardView { get; set; }

    [SceneField]
    Label? _winningMessageText { get; set; }

    [SceneField]
    ParleyRedemptionLayoutBase? _redemptionLayout { get; set; }

    [SceneField]
    ParleyButton? _termsAndConditionsButton { get; set; }

    public override void Configure(ParleyCampaignClaimPopupContentData data)
    {
        base.Configure(data);
        (_reward, _onTermsAndConditions) = (data.Reward, data.OnTermsAndConditions);
        _mediaView?.Configure(data.Reward);
        _inGameRewardView?.ConfigureOrHide(data.Reward.inGameRewardForRedemption);
        _winningMessageText?.Text = data.Reward.winningMessage;
        _redemptionLayout?.Configure(data.UserId, data.Reward, data.OnQrCodeRedeem);
    }

    public override void Release()
    {
        base.Release();
        _mediaView?.Release();
        _inGameRewardView?.Release();
        _redemptionLayout?.Release();
    }

    /// <summary>
    /// The lambda reads the fields at press time, so a listener set on waking serves whichever
    /// reward was configured last.
    /// </summary>
    protected override void OnWake() =>
        _termsAndConditionsButton?.SetListener(() => _onTermsAndConditions?.Invoke(_reward));

    protected override ParleyEvent? CreateConfigureEvent(ParleyCampaignClaimPopupContentData data) =>
        ParleyEvent.OpenPopupContentEvent(nameof(ParleyCampaignClaimPopup)).AddCampaignIdsParameter([data.Reward.id]);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent.ClosePopupContentEvent(nameof(ParleyCampaignClaimPopup)).AddCampaignIdsParameter([_reward?.id]);
}
