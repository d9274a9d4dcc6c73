/*
 * Turns campaigns into selectable rows and connects a press to the promotion pop-up in accept or
 * claim mode. The content class makes one record per index, and these share the whole list,
 * because the promotion pop-up takes a list and a starting position, not a single campaign. A row
 * validates its record in Configure and calls the selection callback from it when pressed. This
 * pop-up is not hidden by the press, but by the callback that runs once the player has accepted or
 * claimed.
 */
using L10n;

namespace Parley;

public sealed record ParleyCampaignSelectionPopupContentData(
    string? Title,
    List<ParleyCampaign>? Campaigns,
    Action<List<ParleyCampaign>, int>? OnCampaignSelect
);

/// <summary>
/// Carries the full list plus a position: a press on the third of five rows passes all five
/// campaigns and index 2.
/// </summary>
public sealed record ParleyCampaignSelectionItemData(
    List<ParleyCampaign>? Campaigns,
    int CampaignIndex,
    Action<List<ParleyCampaign>, int>? OnSelect
);

/// <summary>Lists campaigns. A press on one opens the promotion pop-up there, over this one.</summary>
public class ParleyCampaignSelectionPopup
    : ParleyPopupBase<
        ParleyCampaignSelectionPopupView,
        ParleyCampaignSelectionPopupContent,
        ParleyCampaignSelectionPopupContentData
    >
{
    public virtual void ShowAccept(
        List<ParleyCampaign>? campaigns,
        ParleyCampaignPromotionPopup promotionPopup,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    )
    {
        ArgumentNullException.ThrowIfNull(promotionPopup);
        // On accept, the promotion pop-up hides itself first and then runs the callback given
        // here, which hides this one. The accepted campaign is ignored, so the caller hears only
        // through onHidden.
        ShowCustom(
            TextBible.GetTranslation("PROMO_SELECTION_TITLE"),
            campaigns,
            (list, index) =>
                Alive(promotionPopup)?.ShowAccept(list, index, _ => Alive(this)?.Hide(), termsAndConditionsPopup),
            onHidden,
            sortingOrderOverride
        );
    }

    public virtual void ShowClaim(
        string? userId,
        List<ParleyCampaign>? campaigns,
        ParleyCampaignPromotionPopup promotionPopup,
        OnClaimCampaignCompleted? onClaimCompleted,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        ShowCustom(
            TextBible.GetTranslation("CLAIM_SELECTION_TITLE"),
            campaigns,
            (list, index) =>
                promotionPopup.ShowClaim(
                    userId,
                    list,
                    index,
                    (reward, responseCode, message) =>
                    {
                        // The promotion pop-up has already hidden itself for IOk, so success
                        // closes both. With another code neither is hidden, and the caller's
                        // callback runs last in both cases.
                        if (responseCode == ParleyConnectResponseCode.IOk)
                            Alive(this)?.Hide();
                        onClaimCompleted?.Invoke(reward, responseCode, message);
                    },
                    termsAndConditionsPopup
                ),
            onHidden,
            sortingOrderOverride
        );

    public virtual void ShowCustom(
        string? title,
        List<ParleyCampaign>? campaigns,
        Action<List<ParleyCampaign>, int>? onCampaignSelect,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        Show(
            new ParleyCampaignSelectionPopupContentData(title, campaigns, onCampaignSelect),
            onHidden,
            sortingOrderOverride
        );
}

public class ParleyCampaignSelectionPopupView
    : ParleyPopupViewBase<ParleyCampaignSelectionPopupContent, ParleyCampaignSelectionPopupContentData>;

public class ParleyCampaignSelectionPopupContent : ParleyPopupContentBase<ParleyCampaignSelectionPopupContentData>
{
    /// <summary>
    /// Kept for CreateReleaseEvent, which receives no data.
    /// </summary>
    List<ParleyCampaign>? _campaigns;

    [SceneField]
    Label? _titleText { get; set; }

    [SceneField]
    ParleyCampaignSelectionList? _list { get; set; }

    public override void Configure(ParleyCampaignSelectionPopupContentData data)
    {
        base.Configure(data);
        _campaigns = data.Campaigns;
        _titleText?.Text = data.Title;
        _list?.Configure(CreateItemData(data));
    }

    public override void Release()
    {
        base.Release();
        _list?.Release();
    }

    protected override ParleyEvent? CreateConfigureEvent(ParleyCampaignSelectionPopupContentData data) =>
        ParleyEvent.OpenPopupContentEvent(nameof(ParleyCampaignSelectionPopup)).AddCampaignIdsParameter(data.Campaigns);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent.ClosePopupContentEvent(nameof(ParleyCampaignSelectionPopup)).AddCampaignIdsParameter(_campaigns);

    /// <summary>
    /// A null list gives Range(0, 0) and so no records. Otherwise the indexes run from 0 to Count
    /// minus one, which satisfies the checks that the row makes.
    /// </summary>
    static List<ParleyCampaignSelectionItemData> CreateItemData(ParleyCampaignSelectionPopupContentData data) =>
        [
            .. Enumerable
                .Range(0, data.Campaigns?.Count ?? 0)
                .Select(index => new ParleyCampaignSelectionItemData(data.Campaigns, index, data.OnCampaignSelect)),
        ];
}

public class ParleyCampaignSelectionList
    : ParleyPooledUIList<ParleyCampaignSelectionItem, ParleyCampaignSelectionItemData>
{
    [SceneField]
    ParleyScrollRectReset? _scrollReset { get; set; }

    public override void Configure(List<ParleyCampaignSelectionItemData>? data)
    {
        base.Configure(data);
        // Comes after base.Configure so that the reset applies to the new rows.
        _scrollReset?.ResetPositions();
    }
}

public class ParleyCampaignSelectionItem : ParleyUIListItem<ParleyCampaignSelectionItemData>
{
    ParleyCampaignSelectionItemData? _data;

    [SceneField]
    ParleyButton? _selectButton { get; set; }

    [SceneField]
    ParleyMediaViewBase? _mediaView { get; set; }

    [SceneField]
    Label? _campaignNameText { get; set; }

    [SceneField]
    ParleyInGameRewardViewBase? _inGameRewardView { get; set; }

    public override void Configure(int index, ParleyCampaignSelectionItemData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        // Both checks come before the row changes, so a bad record leaves it as it was. With four
        // campaigns, index 3 passes and 4 throws.
        if (data.Campaigns is null)
            throw new ArgumentException("Campaigns is null.", nameof(data));
        if (data.CampaignIndex < 0 || data.CampaignIndex >= data.Campaigns.Count)
            throw new ArgumentOutOfRangeException(nameof(data), "CampaignIndex is out of range.");

        // Stored only after the checks; the press handler relies on that when it treats Campaigns
        // as non-null.
        _data = data;
        var campaign = data.Campaigns[data.CampaignIndex];
        _mediaView?.Configure(campaign);
        _campaignNameText?.Text = campaign.campaignName;
        _inGameRewardView?.ConfigureOrHide(campaign.inGameRewardForRedemption);
    }

    public override void Release()
    {
        _mediaView?.Release();
        _inGameRewardView?.Release();
    }

    /// <summary>
    /// Added on waking, because adding in Configure would pile up handlers on a reused row. The
    /// handler reads _data when pressed, so it follows the latest record and does nothing before
    /// the first one.
    /// </summary>
    protected override void OnWake() =>
        _selectButton?.onClick.Add(() => _data?.OnSelect?.Invoke(_data.Campaigns!, _data.CampaignIndex));
}
