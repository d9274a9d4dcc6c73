/*
 * Runs a pop-up over a list of campaigns, one of which is current. ShowAccept and ShowClaim lead
 * to the protected Show, which opens the pop-up, fills in the chosen campaign, sets up the button
 * and hands the list to the browser of the orientation. When the player leafs, the browser calls
 * SetCampaignContent, which replaces _campaign. The terms and the claim read that field at the
 * moment of the press, so they follow the page on view.
 */
namespace Parley;

/// <summary>
/// The classic pop-up that shows one campaign of a list and lets the player leaf through the others. Its button accepts
/// one, or claims its prize.
/// </summary>
public class ParleyPromoPopup : ParleyMediaPopup
{
    public enum ActionType
    {
        Accept,
        Claim,
    }

    public Label? landscapeCampaignName;
    public Label? landscapeCampaignDescription;
    public Label? portraitCampaignName;
    public Label? portraitCampaignDescription;
    public ActionButtons landscapeActionButtons = new();
    public ActionButtons portraitActionButtons = new();
    public ParleyPromoPopupBrowser? landscapeBrowser;
    public ParleyPromoPopupBrowser? portraitBrowser;

    ParleyCampaign? _campaign;
    List<ParleyCampaign>? _campaigns;
    /// <summary>
    /// The browser chosen when the pop-up was shown, kept so that OnHidden releases that one
    /// whatever the orientation is by then.
    /// </summary>
    ParleyPromoPopupBrowser? _browser;

    public static void SendOpenEvent(IEnumerable<ParleyCampaign>? campaigns) =>
        SendOpenEvent(nameof(ParleyPromoPopup), IdsOf(campaigns));

    public static void SendCloseEvent(IEnumerable<ParleyCampaign>? campaigns) =>
        SendCloseEvent(nameof(ParleyPromoPopup), IdsOf(campaigns));

    public virtual void ShowAccept(ParleyCampaign campaign, OnPopupClosed? onClosed) =>
        ShowAccept([campaign], 0, onClosed);

    public virtual void ShowAccept(List<ParleyCampaign> campaigns, int campaignIndex, OnPopupClosed? onClosed) =>
        Show(null, campaigns, campaignIndex, ActionType.Accept, null, onClosed);

    public virtual void ShowClaim(
        string? userId,
        ParleyCampaign campaign,
        OnClaimCampaignCompleted? onClaimed,
        OnPopupClosed? onClosed
    ) => ShowClaim(userId, [campaign], 0, onClaimed, onClosed);

    public virtual void ShowClaim(
        string? userId,
        List<ParleyCampaign> campaigns,
        int campaignIndex,
        OnClaimCampaignCompleted? onClaimed,
        OnPopupClosed? onClosed
    ) => Show(userId, campaigns, campaignIndex, ActionType.Claim, onClaimed, onClosed);

    public virtual void Show(ParleyCampaign campaign, OnPopupClosed? onClosed) => ShowAccept(campaign, onClosed);

    /// <summary>
    /// With configureMediaContent false the medium on view stays, and only the texts and the
    /// current campaign change.
    /// </summary>
    public virtual void SetCampaignContent(ParleyCampaign campaign, bool configureMediaContent = true)
    {
        if (configureMediaContent)
            ConfigureMediaContent(campaign);
        landscapeCampaignName?.Text = portraitCampaignName?.Text = campaign.campaignName;
        landscapeCampaignDescription?.Text = portraitCampaignDescription?.Text = campaign.campaignDescription;
        _campaign = campaign;
    }

    public override void OnHidden()
    {
        // The event and the release come before the base call, because its callback may show the
        // pop-up again and so replace both _campaigns and _browser.
        SendCloseEvent(_campaigns);
        _browser?.Release();
        base.OnHidden();
    }

    public virtual void OnShowTerms() => OnShowTerms(_campaign?.termsAndConditions, null);

    protected virtual void Show(
        string? userId,
        List<ParleyCampaign> campaigns,
        int campaignIndex,
        ActionType actionType,
        OnClaimCampaignCompleted? onClaimed,
        OnPopupClosed? onClosed
    )
    {
        SendOpenEvent(campaigns);
        // The index must lie within the list, 0 to 2 for three campaigns; an empty list has no
        // valid one and throws.
        var campaign = campaigns[campaignIndex];
        Show(onClosed);
        SetCampaignContent(campaign);
        _campaigns = campaigns;

        var buttons = IsPortrait ? portraitActionButtons : landscapeActionButtons;
        buttons.AcceptButton?.SceneObject.SetActive(actionType == ActionType.Accept);
        buttons.ClaimButton?.SceneObject.SetActive(actionType == ActionType.Claim);
        // SetListener drops the listener of an earlier showing, so its userId and onClaimed are
        // not used again.
        if (actionType == ActionType.Claim && buttons.ClaimButton is { } claimButton)
            claimButton.Button.SetListener(() => Claim(claimButton, userId, onClaimed));

        _browser = IsPortrait ? portraitBrowser : landscapeBrowser;
        // Opening the pages does not call back for the first one, which is why SetCampaignContent
        // has already been called above.
        _browser?.Configure(this, campaigns, campaignIndex);
    }

    static List<string?> IdsOf(IEnumerable<ParleyCampaign>? campaigns) =>
        ParleyEvent.CreateCampaignsParameter(campaigns, campaign => campaign.id);

    void Claim(ParleyClaimButton button, string? userId, OnClaimCampaignCompleted? onClaimed) =>
        button.Claim(userId, _campaign, (reward, responseCode, message) =>
        {
            // The player may have leafed on while the claim ran. If campaign A was claimed and B
            // is now on view, the ids differ and the pop-up stays open. The caller is told in
            // either case, also after a failure.
            if (responseCode == ParleyConnectResponseCode.IOk && !IsDestroyed && reward?.id == _campaign?.id)
                Hide();
            onClaimed?.Invoke(reward, responseCode, message);
        });

    [SceneData]
    public sealed class ActionButtons
    {
        public ParleyButton? AcceptButton;
        public ParleyClaimButton? ClaimButton;
    }
}

public class ParleyPromoPopupBrowser : DioramaBehaviour
{
    /// <summary>
    /// Made on the first Configure and reused by later ones, so Release and the browse methods do
    /// nothing before that.
    /// </summary>
    CampaignPages? _pages;

    [SceneField]
    ParleyGestureDetector? _gestureDetector { get; set; }

    [SceneField]
    SceneObject? _previous { get; set; }

    [SceneField]
    SceneObject? _next { get; set; }

    [SceneField]
    ParleyPositionIndicatorList? _positionIndicatorList { get; set; }

    public virtual void Configure(ParleyPromoPopup promoPopup, List<ParleyCampaign> campaigns, int campaignIndex)
    {
        _pages ??= new(_previous, _next, _positionIndicatorList, _gestureDetector);
        _pages.Open(campaigns.Count, campaignIndex, index => promoPopup.SetCampaignContent(campaigns[index]));
    }

    public virtual void Release() => _pages?.Close();

    /// <summary>
    /// Wraps around: with three campaigns, going back from index 0 gives (0 - 1 + 3) % 3 = 2, and
    /// going on from 2 gives 0.
    /// </summary>
    public virtual void OnBrowseToPrevious() => _pages?.Turn(-1);

    public virtual void OnBrowseToNext() => _pages?.Turn(1);
}
