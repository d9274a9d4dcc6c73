/*
 * Presents a list of campaign announcements with one accept button, and records them as seen. Show
 * and ShowCustom differ only in what that button does. The content class passes the data to the
 * pooled list, which fills its rows and then stores the seen marks. Marking is thus a side effect
 * of configuring the list, and does not depend on the player scrolling or pressing accept.
 */
namespace Parley;

public sealed record ParleyCampaignShowcasePopupContentData(
    List<ParleyCampaignShowcaseData>? CampaignShowcase,
    Action? OnAccept
);

/// <summary>Announces campaigns to everybody. Those that were shown count as seen.</summary>
public class ParleyCampaignShowcasePopup
    : ParleyPopupBase<
        ParleyCampaignShowcasePopupView,
        ParleyCampaignShowcasePopupContent,
        ParleyCampaignShowcasePopupContentData
    >
{
    public virtual void Show(
        List<ParleyCampaignShowcaseData>? campaignShowcase,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) => ShowCustom(campaignShowcase, Hide, onHidden, sortingOrderOverride);

    /// <summary>
    /// Here onAccept replaces the Hide that Show passes, so it has to close the pop-up itself if a
    /// press should do that. With null, a press does nothing.
    /// </summary>
    public virtual void ShowCustom(
        List<ParleyCampaignShowcaseData>? campaignShowcase,
        Action? onAccept,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) => Show(new ParleyCampaignShowcasePopupContentData(campaignShowcase, onAccept), onHidden, sortingOrderOverride);
}

public class ParleyCampaignShowcasePopupView
    : ParleyPopupViewBase<ParleyCampaignShowcasePopupContent, ParleyCampaignShowcasePopupContentData>;

public class ParleyCampaignShowcasePopupContent : ParleyPopupContentBase<ParleyCampaignShowcasePopupContentData>
{
    List<ParleyCampaignShowcaseData>? _campaignShowcase;
    Action? _onAccept;

    [SceneField]
    ParleyCampaignShowcaseList? _list { get; set; }

    [SceneField]
    ParleyButton? _acceptButton { get; set; }

    public override void Configure(ParleyCampaignShowcasePopupContentData data)
    {
        base.Configure(data);
        (_campaignShowcase, _onAccept) = (data.CampaignShowcase, data.OnAccept);
        _list?.Configure(data.CampaignShowcase);
    }

    public override void Release()
    {
        base.Release();
        _list?.Release();
    }

    /// <summary>
    /// The field is read at press time, so this listener stays right when Configure later brings
    /// another action.
    /// </summary>
    protected override void OnWake() => _acceptButton?.SetListener(() => _onAccept?.Invoke());

    protected override ParleyEvent? CreateConfigureEvent(ParleyCampaignShowcasePopupContentData data) =>
        ParleyEvent
            .OpenPopupContentEvent(nameof(ParleyCampaignShowcasePopup))
            .AddCampaignIdsParameter(data.CampaignShowcase);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent
            .ClosePopupContentEvent(nameof(ParleyCampaignShowcasePopup))
            .AddCampaignIdsParameter(_campaignShowcase);
}

public class ParleyCampaignShowcaseList : ParleyPooledUIList<ParleyCampaignShowcaseItemBase, ParleyCampaignShowcaseData>
{
    public override void Configure(List<ParleyCampaignShowcaseData>? data)
    {
        // Rows first, marks second: if filling the list throws, nothing is recorded as seen.
        base.Configure(data);
        SetSeen(data);
    }

    /// <summary>Remembers, in one write, that the player has been shown them.</summary>
    internal static void SetSeen(List<ParleyCampaignShowcaseData>? campaigns)
    {
        // Leaving early avoids a disk write when there is nothing to record.
        if (campaigns is null or { Count: 0 })
            return;
        // Entries that are null or lack an id are skipped. Of three campaigns with one id missing,
        // two are marked, and a single save follows.
        foreach (var campaign in campaigns.Where(campaign => campaign?.id is not null))
            ParleySeenItems.SetSeenWithoutSavingToDisk(
                ParleySeenItemTypes.CampaignShowcaseData,
                ParleySeenItemTypes.GetCampaignShowcaseDataKey(campaign),
                seen: true
            );
        // Has to follow the loop, whose calls do not write to disk; without it the new marks would
        // not be saved here.
        ParleySeenItems.SaveToDisk();
    }
}

/// <summary>
/// The list is typed on this base, so a row of another design can be used without changing the
/// list.
/// </summary>
public abstract class ParleyCampaignShowcaseItemBase : ParleyUIListItem<ParleyCampaignShowcaseData>;

public class ParleyCampaignShowcaseItem : ParleyCampaignShowcaseItemBase
{
    [SceneField]
    ParleyImageViewBase? _imageView { get; set; }

    [SceneField]
    Label? _campaignNameText { get; set; }

    public override void Configure(int index, ParleyCampaignShowcaseData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        _imageView?.Configure(data);
        _campaignNameText?.Text = data.campaignName;
    }

    public override void Release() => _imageView?.Release();
}
