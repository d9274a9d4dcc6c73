/*
 * Shows campaigns as a list and reports which one was pressed. ParleySelectionPopup.Show hands
 * them to the content of the current orientation, which wraps each one with the click callback
 * through CreateItemData and passes the result to its item container. An item shows the campaign's
 * medium and name and calls back with its index and campaign. The promo and claim variants reuse
 * this path and differ in their types and event name. OnHidden releases the content that Show had
 * filled.
 */
namespace Parley;

/// <summary>A classic list of campaigns. A press on one leaves the list open; the caller decides what comes next.</summary>
public abstract class ParleySelectionPopup : ParleyPopup
{
    /// <summary>
    /// The content filled by the last Show, or null once hidden. It is kept because the orientation
    /// may change while the list is open.
    /// </summary>
    ParleySelectionPopupContent? _content;
    List<ParleyCampaign>? _campaigns;

    [SceneField]
    ParleySelectionPopupContent? _landscapeContent { get; set; }

    [SceneField]
    ParleySelectionPopupContent? _portraitContent { get; set; }

    /// <summary>
    /// Names the pop-up in both its open and its close event.
    /// </summary>
    protected abstract string EventName { get; }

    public virtual void Show(
        List<ParleyCampaign>? campaigns,
        Action<int, ParleyCampaign>? onCampaignClick,
        OnPopupClosed? onClosed
    )
    {
        // Matters when Show is called again before OnHidden: the content filled earlier may belong
        // to the other orientation and would otherwise stay filled.
        _content?.Release();
        SendOpenEvent(EventName, IdsOf(campaigns));
        Show(onClosed);
        _content = IsPortrait ? _portraitContent : _landscapeContent;
        _content?.Configure(campaigns, onCampaignClick);
        // Kept so that the close event can name the campaigns of this list.
        _campaigns = campaigns;
    }

    public override void OnHidden()
    {
        // The base call comes last, because its callback may show the list again; releasing after
        // it would empty the new content.
        SendCloseEvent(EventName, IdsOf(_campaigns));
        _content?.Release();
        _content = null;
        base.OnHidden();
    }

    static List<string?> IdsOf(List<ParleyCampaign>? campaigns) =>
        ParleyEvent.CreateCampaignsParameter(campaigns, campaign => campaign.id);
}

public abstract class ParleySelectionPopupContent : DioramaBehaviour
{
    [SceneField]
    ParleySelectionItemContainer? _itemContainer { get; set; }

    /// <summary>
    /// A null list becomes an empty one, so the container is still configured, with no items. The
    /// item data are created right here, not when the list is read.
    /// </summary>
    public virtual void Configure(List<ParleyCampaign>? campaigns, Action<int, ParleyCampaign>? onCampaignClick) =>
        _itemContainer?.Configure([.. (campaigns ?? []).Select(campaign => CreateItemData(campaign, onCampaignClick))]);

    public virtual void Release() => _itemContainer?.Release();

    protected abstract ParleySelectionItemData CreateItemData(
        ParleyCampaign campaign,
        Action<int, ParleyCampaign>? onClick
    );
}

public abstract record ParleySelectionItemData(ParleyCampaign Campaign, Action<int, ParleyCampaign>? OnClick);

public abstract class ParleySelectionItem : ParleyUIListItem<ParleySelectionItemData>
{
    [SceneField]
    ParleyMediaView? _mediaView { get; set; }

    [SceneField]
    Label? _campaignNameText { get; set; }

    [SceneField]
    ParleyButton? _selectButton { get; set; }

    /// <summary>
    /// The index goes back to the caller with the campaign. SetListener replaces the previous
    /// listener, so an item configured a second time reports only its new campaign. Without a
    /// callback, a press only sends the button's event.
    /// </summary>
    public override void Configure(int index, ParleySelectionItemData data)
    {
        _mediaView?.Configure(data.Campaign);
        _campaignNameText?.Text = data.Campaign.campaignName;
        _selectButton?.SetListener(() => data.OnClick?.Invoke(index, data.Campaign));
    }

    /// <summary>
    /// Only the medium is let go; the name and the listener stay until the next Configure.
    /// </summary>
    public override void Release() => _mediaView?.Release();
}

public abstract class ParleySelectionItemContainer : ParleyPooledUIList<ParleySelectionItem, ParleySelectionItemData>
{
    [SceneField]
    ParleyScrollRectReset? _scrollRectReset { get; set; }

    public override void Configure(List<ParleySelectionItemData>? data)
    {
        // The items come first, so that the positions are reset for the new list and not the old
        // one.
        base.Configure(data);
        _scrollRectReset?.ResetPositions();
    }
}

/// <summary>The classic list of campaigns to look at.</summary>
public class ParleyPromoSelectionPopup : ParleySelectionPopup
{
    protected override string EventName => nameof(ParleyPromoSelectionPopup);
}

public class ParleyPromoSelectionPopupContent : ParleySelectionPopupContent
{
    protected override ParleySelectionItemData CreateItemData(
        ParleyCampaign campaign,
        Action<int, ParleyCampaign>? onClick
    ) => new ParleyPromoSelectionItemData(campaign, onClick);
}

public sealed record ParleyPromoSelectionItemData(ParleyCampaign Campaign, Action<int, ParleyCampaign>? OnClick)
    : ParleySelectionItemData(Campaign, OnClick);

public class ParleyPromoSelectionItem : ParleySelectionItem;

public class ParleyPromoSelectionItemContainer : ParleySelectionItemContainer;

/// <summary>The classic list of campaigns from which the player chooses the one whose prize to claim.</summary>
public class ParleyClaimSelectionPopup : ParleySelectionPopup
{
    protected override string EventName => nameof(ParleyClaimSelectionPopup);
}

public class ParleyClaimSelectionPopupContent : ParleySelectionPopupContent
{
    /// <summary>
    /// Adds no data of its own; the separate record type only tells claim items from promo items.
    /// </summary>
    protected override ParleySelectionItemData CreateItemData(
        ParleyCampaign campaign,
        Action<int, ParleyCampaign>? onClick
    ) => new ParleyClaimSelectionItemData(campaign, onClick);
}

public sealed record ParleyClaimSelectionItemData(ParleyCampaign Campaign, Action<int, ParleyCampaign>? OnClick)
    : ParleySelectionItemData(Campaign, OnClick);

public class ParleyClaimSelectionItem : ParleySelectionItem;

public class ParleyClaimSelectionItemContainer : ParleySelectionItemContainer;
