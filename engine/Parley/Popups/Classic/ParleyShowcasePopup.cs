/*
 * Announces a list of campaigns and reports its opening and closing as events. Show opens the
 * pop-up and hands the list to the content of the current orientation, which fills its items and
 * marks the campaigns as seen. The list is kept in _campaignShowcase so that OnHidden can name the
 * same campaigns in the close event.
 */
namespace Parley;

/// <summary>The classic pop-up that announces campaigns to everybody. Those that were shown count as seen.</summary>
public class ParleyShowcasePopup : ParleyPopup
{
    List<ParleyCampaignShowcaseData>? _campaignShowcase;

    [SceneField]
    ParleyShowcasePopupContent? _landscapeContent { get; set; }

    [SceneField]
    ParleyShowcasePopupContent? _portraitContent { get; set; }

    public static void SendOpenEvent(IEnumerable<ParleyCampaignShowcaseData>? campaignShowcase) =>
        SendOpenEvent(nameof(ParleyShowcasePopup), IdsOf(campaignShowcase));

    public static void SendCloseEvent(IEnumerable<ParleyCampaignShowcaseData>? campaignShowcase) =>
        SendCloseEvent(nameof(ParleyShowcasePopup), IdsOf(campaignShowcase));

    public virtual void Show(List<ParleyCampaignShowcaseData>? campaignShowcase, OnPopupClosed? onClosed)
    {
        SendOpenEvent(campaignShowcase);
        Show(onClosed);
        (IsPortrait ? _portraitContent : _landscapeContent)?.Configure(campaignShowcase);
        _campaignShowcase = campaignShowcase;
    }

    public override void OnHidden()
    {
        // Sent before the base call, whose callback may show the pop-up again with another list
        // and so replace the field.
        SendCloseEvent(_campaignShowcase);
        base.OnHidden();
    }

    static List<string?> IdsOf(IEnumerable<ParleyCampaignShowcaseData>? campaignShowcase) =>
        ParleyEvent.CreateCampaignsParameter(campaignShowcase, campaign => campaign.id);
}

/// <summary>The list of announced campaigns. It keeps its items until it is given others.</summary>
public class ParleyShowcasePopupContent : ParleyPooledUIList<ParleyShowcaseItem, ParleyCampaignShowcaseData>
{
    public override void Configure(List<ParleyCampaignShowcaseData>? campaignShowcase)
    {
        base.Configure(campaignShowcase);
        // Marks the entire list as soon as it is handed over, however far the player scrolls.
        ParleyCampaignShowcaseList.SetSeen(campaignShowcase);
    }
}

public class ParleyShowcaseItem : ParleyCampaignShowcaseItem;
