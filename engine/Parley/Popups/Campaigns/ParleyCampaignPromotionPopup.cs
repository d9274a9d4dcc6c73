/*
 * Drives a pop-up over a list of campaigns in one of two modes, accept or claim. The Show methods
 * build the content data through the factory for their mode, and the content class keeps that data
 * together with an index into the list. UpdateContent redraws from those two, first from Configure
 * and later from SetCampaign, which the browser hands on as the callback for page changes. Data
 * and index must be set before a redraw, since the campaign and the button listeners are derived
 * from them.
 */
namespace Parley;

public enum ParleyCampaignPromotionPopupActionButtonType
{
    Accept,
    Claim,
}

public sealed record ParleyCampaignPromotionPopupContentData
{
    /// <summary>
    /// Private, as are the init setters, so outside code gets its instances from Accept or Claim,
    /// and the mode stays matched to the callback that was filled in.
    /// </summary>
    ParleyCampaignPromotionPopupContentData() { }

    public string? UserId { get; private init; }
    public List<ParleyCampaign>? Campaigns { get; private init; }
    /// <summary>
    /// Zero-based and not checked here. With a non-null list it has to lie within it, because
    /// CurrentCampaign indexes directly: for three campaigns, 0 to 2 are valid.
    /// </summary>
    public int StartingCampaignIndex { get; private init; }
    public ParleyCampaignPromotionPopupActionButtonType ActionButtonType { get; private init; }
    public Action<ParleyCampaign?>? OnAccept { get; private init; }
    public OnClaimCampaignCompleted? OnClaimCompleted { get; private init; }
    public Action<ParleyCampaign?>? OnTermsAndConditions { get; private init; }

    public static ParleyCampaignPromotionPopupContentData Accept(
        string? userId,
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex,
        Action<ParleyCampaign?>? onAccept,
        Action<ParleyCampaign?>? onTermsAndConditions
    ) =>
        new()
        {
            UserId = userId,
            Campaigns = campaigns,
            StartingCampaignIndex = startingCampaignIndex,
            ActionButtonType = ParleyCampaignPromotionPopupActionButtonType.Accept,
            OnAccept = onAccept,
            OnTermsAndConditions = onTermsAndConditions,
        };

    /// <summary>
    /// OnAccept stays null in this mode, so the listener that UpdateButtons still puts on the
    /// hidden accept button has nothing to call.
    /// </summary>
    public static ParleyCampaignPromotionPopupContentData Claim(
        string? userId,
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex,
        OnClaimCampaignCompleted? onClaimCompleted,
        Action<ParleyCampaign?>? onTermsAndConditions
    ) =>
        new()
        {
            UserId = userId,
            Campaigns = campaigns,
            StartingCampaignIndex = startingCampaignIndex,
            ActionButtonType = ParleyCampaignPromotionPopupActionButtonType.Claim,
            OnClaimCompleted = onClaimCompleted,
            OnTermsAndConditions = onTermsAndConditions,
        };
}

/// <summary>Shows one campaign of a list and lets the player leaf through the others. Its button accepts one, or claims its prize.</summary>
public class ParleyCampaignPromotionPopup
    : ParleyPopupBase<
        ParleyCampaignPromotionPopupView,
        ParleyCampaignPromotionPopupContent,
        ParleyCampaignPromotionPopupContentData
    >
{
    public virtual void ShowAccept(
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex,
        Action<ParleyCampaign?>? onAccept,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    )
    {
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup);
        ShowAcceptCustom(
            campaigns,
            startingCampaignIndex,
            campaign =>
            {
                // Hiding comes before the caller's callback, so whatever the callback shows is not
                // followed by this Hide.
                Alive(this)?.Hide();
                onAccept?.Invoke(campaign);
            },
            campaign => Alive(termsAndConditionsPopup)?.Show(campaign),
            onHidden,
            sortingOrderOverride
        );
    }

    public virtual void ShowClaim(
        string? userId,
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex,
        OnClaimCampaignCompleted? onClaimCompleted,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    )
    {
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup);
        ShowClaimCustom(
            userId,
            campaigns,
            startingCampaignIndex,
            (reward, responseCode, message) =>
            {
                // Only IOk hides the pop-up. Another code leaves it as it is, with the campaign
                // still selected, and the caller is told in both cases.
                if (responseCode == ParleyConnectResponseCode.IOk)
                    Alive(this)?.Hide();
                onClaimCompleted?.Invoke(reward, responseCode, message);
            },
            campaign => Alive(termsAndConditionsPopup)?.Show(campaign),
            onHidden,
            sortingOrderOverride
        );
    }

    /// <summary>
    /// Adds no Hide, unlike ShowAccept: onAccept has to close the pop-up if a press should do so.
    /// The user id is null because only the claim button reads it.
    /// </summary>
    public virtual void ShowAcceptCustom(
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex,
        Action<ParleyCampaign?>? onAccept,
        Action<ParleyCampaign?>? onTermsAndConditions,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        Show(
            ParleyCampaignPromotionPopupContentData.Accept(
                null,
                campaigns,
                startingCampaignIndex,
                onAccept,
                onTermsAndConditions
            ),
            onHidden,
            sortingOrderOverride
        );

    /// <summary>
    /// Passes onClaimCompleted on unchanged, so closing after a successful claim is left to the
    /// caller.
    /// </summary>
    public virtual void ShowClaimCustom(
        string? userId,
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex,
        OnClaimCampaignCompleted? onClaimCompleted,
        Action<ParleyCampaign?>? onTermsAndConditions,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        Show(
            ParleyCampaignPromotionPopupContentData.Claim(
                userId,
                campaigns,
                startingCampaignIndex,
                onClaimCompleted,
                onTermsAndConditions
            ),
            onHidden,
            sortingOrderOverride
        );
}

public class ParleyCampaignPromotionPopupView
    : ParleyPopupViewBase<ParleyCampaignPromotionPopupContent, ParleyCampaignPromotionPopupContentData>;

public class ParleyCampaignPromotionPopupContent : ParleyPopupContentBase<ParleyCampaignPromotionPopupContentData>
{
    ParleyCampaignPromotionPopupContentData? _data;
    /// <summary>
    /// Minus one until Configure has run. It is not used as an index then, because _data is still
    /// null and ends CurrentCampaign early.
    /// </summary>
    int _currentCampaignIndex = -1;

    [SceneField]
    ParleyMediaViewBase? _mediaView { get; set; }

    [SceneField]
    ParleyInGameRewardView? _inGameRewardView { get; set; }

    [SceneField]
    Label? _campaignNameText { get; set; }

    [SceneField]
    Label? _campaignDescriptionText { get; set; }

    [SceneField]
    ParleyButton? _acceptButton { get; set; }

    [SceneField]
    ParleyClaimButton? _claimButton { get; set; }

    /// <summary>
    /// Not nullable, unlike the other scene fields of this class: UpdateButtons uses it without a
    /// check, so the scene has to supply it.
    /// </summary>
    [SceneField]
    ParleyButton _termsAndConditionsButton { get; set; } = null!;

    [SceneField]
    ParleyCampaignPromotionPopupBrowserBase? _browser { get; set; }

    /// <summary>
    /// Null when there is no data or no list, which makes UpdateContent leave the view untouched.
    /// </summary>
    protected ParleyCampaign? CurrentCampaign => _data?.Campaigns?[_currentCampaignIndex];

    public override void Configure(ParleyCampaignPromotionPopupContentData data)
    {
        base.Configure(data);
        (_data, _currentCampaignIndex) = (data, data.StartingCampaignIndex);
        // The fields are set before this call, so a SetCampaign that came from the browser would
        // already find the new list.
        _browser?.Configure(this, data.Campaigns, data.StartingCampaignIndex);
        UpdateContent();
    }

    public override void Release()
    {
        base.Release();
        _mediaView?.Release();
        _inGameRewardView?.Release();
        _browser?.Release();
    }

    public virtual void SetCampaign(int campaignIndex)
    {
        // Taken as it is, without a range check, so the caller must pass a position within the
        // current list.
        _currentCampaignIndex = campaignIndex;
        UpdateContent();
    }

    protected virtual void UpdateContent()
    {
        if (CurrentCampaign is not { } campaign)
            return;
        // A page turn gets here without a Release of the whole content, so the media of the
        // campaign shown before is released first.
        _mediaView?.Release();
        _mediaView?.Configure(campaign);
        _inGameRewardView?.ConfigureOrHide(campaign.inGameRewardForRedemption);
        _campaignNameText?.Text = campaign.campaignName;
        _campaignDescriptionText?.Text = campaign.campaignDescription;
        UpdateButtons(campaign);
    }

    /// <summary>Makes the buttons act on the campaign that is seen.</summary>
    protected virtual void UpdateButtons(ParleyCampaign campaign)
    {
        // Not null when called from UpdateContent, since a campaign can only come from existing
        // data. A subclass must not call this before Configure.
        var data = _data!;
        var isClaim = data.ActionButtonType == ParleyCampaignPromotionPopupActionButtonType.Claim;
        _acceptButton?.SceneObject.SetActive(!isClaim);
        // The listeners capture the campaign passed in, so they are replaced at each redraw;
        // otherwise a press would act on the campaign shown before.
        _acceptButton?.SetListener(() => data.OnAccept?.Invoke(campaign));
        _claimButton?.SceneObject.SetActive(isClaim);
        if (isClaim)
            _claimButton?.Button.SetListener(() => _claimButton.Claim(data.UserId, campaign, data.OnClaimCompleted));
        _termsAndConditionsButton.SetListener(() => data.OnTermsAndConditions?.Invoke(campaign));
    }

    protected override ParleyEvent? CreateConfigureEvent(ParleyCampaignPromotionPopupContentData data) =>
        ParleyEvent.OpenPopupContentEvent(nameof(ParleyCampaignPromotionPopup)).AddCampaignIdsParameter(data.Campaigns);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent
            .ClosePopupContentEvent(nameof(ParleyCampaignPromotionPopup))
            .AddCampaignIdsParameter(_data?.Campaigns);
}

/// <summary>
/// The content class knows only this type, so another way of browsing can take the scene field if
/// it reports changes through SetCampaign.
/// </summary>
public abstract class ParleyCampaignPromotionPopupBrowserBase : DioramaBehaviour
{
    public abstract void Configure(
        ParleyCampaignPromotionPopupContent popupContent,
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex
    );

    public abstract void Release();
}

public class ParleyCampaignPromotionPopupBrowser : ParleyCampaignPromotionPopupBrowserBase
{
    /// <summary>
    /// Created by the first Configure and reused after that. While it is null, Release and the two
    /// browse handlers do nothing.
    /// </summary>
    CampaignPages? _pages;

    [SceneField]
    ParleyButton? _previousButton { get; set; }

    [SceneField]
    ParleyButton? _nextButton { get; set; }

    [SceneField]
    ParleyPositionIndicatorList? _positionIndicatorList { get; set; }

    [SceneField]
    ParleyGestureDetector? _swipeDetector { get; set; }

    public override void Configure(
        ParleyCampaignPromotionPopupContent popupContent,
        List<ParleyCampaign>? campaigns,
        int startingCampaignIndex
    )
    {
        _pages ??= new(_previousButton?.SceneObject, _nextButton?.SceneObject, _positionIndicatorList, _swipeDetector);
        // A null list counts as zero pages. Passing SetCampaign as the callback is what connects
        // the pages to the content.
        _pages.Open(campaigns?.Count ?? 0, startingCampaignIndex, popupContent.SetCampaign);
    }

    public override void Release() => _pages?.Close();

    protected override void OnWake()
    {
        _previousButton?.SetListener(OnBrowseToPrevious);
        _nextButton?.SetListener(OnBrowseToNext);
    }

    /// <summary>
    /// The step is relative, -1 here and 1 for next; this class does not check for the ends of the
    /// list.
    /// </summary>
    protected virtual void OnBrowseToPrevious() => _pages?.Turn(-1);

    protected virtual void OnBrowseToNext() => _pages?.Turn(1);
}
