/*
 * Lists a player's prizes and routes presses on a row to other pop-ups. Show wraps the claim and
 * terms pop-ups in callbacks, and ShowCustom puts these with the user id and the history in one
 * record. The content class then copies the user id and both callbacks into a record per entry, so
 * that a row can act without knowing the pop-up. It also switches the hint for an empty history
 * and keeps the history for the closing event.
 */
namespace Parley;

public sealed record ParleyCampaignHistoryPopupContentData(
    string? UserId,
    List<ParleyCampaignHistory>? History,
    Action<string?, ParleyCampaignHistory>? OnRedeem,
    Action<ParleyCampaignHistory>? OnTermsAndConditions
)
{
    /// <summary>
    /// Four nulls are valid input: Configure treats a null history like an empty one, and without
    /// rows the callbacks are not needed.
    /// </summary>
    public static ParleyCampaignHistoryPopupContentData Empty() => new(null, null, null, null);
}

public sealed record ParleyCampaignHistoryItemData(
    string? UserId,
    ParleyCampaignHistory Reward,
    Action<string?, ParleyCampaignHistory>? OnRedeem,
    Action<ParleyCampaignHistory>? OnTermsAndConditions
);

/// <summary>Lists the prizes that the player has won. Each can be redeemed from here.</summary>
public class ParleyCampaignHistoryPopup
    : ParleyPopupBase<
        ParleyCampaignHistoryPopupView,
        ParleyCampaignHistoryPopupContent,
        ParleyCampaignHistoryPopupContentData
    >
{
    public virtual void Show(
        string? userId,
        List<ParleyCampaignHistory>? history,
        ParleyCampaignClaimPopup claimPopup,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        ParleyQrCodePopup? qrCodePopup,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    )
    {
        ArgumentNullException.ThrowIfNull(claimPopup);
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup);
        // Redeeming opens the claim pop-up with the same terms and QR code pop-ups. Nothing here
        // hides the history, and onHidden is not passed on to the others.
        ShowCustom(
            userId,
            history,
            (user, entry) => Alive(claimPopup)?.Show(user, entry, termsAndConditionsPopup, qrCodePopup),
            entry => Alive(termsAndConditionsPopup)?.Show(entry),
            onHidden,
            sortingOrderOverride
        );
    }

    public virtual void ShowEmpty(
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) => Show(ParleyCampaignHistoryPopupContentData.Empty(), onHidden, sortingOrderOverride);

    public virtual void ShowCustom(
        string? userId,
        List<ParleyCampaignHistory>? history,
        Action<string?, ParleyCampaignHistory>? onRedeem,
        Action<ParleyCampaignHistory>? onTermsAndConditions,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        Show(
            new ParleyCampaignHistoryPopupContentData(userId, history, onRedeem, onTermsAndConditions),
            onHidden,
            sortingOrderOverride
        );
}

public class ParleyCampaignHistoryPopupView
    : ParleyPopupViewBase<ParleyCampaignHistoryPopupContent, ParleyCampaignHistoryPopupContentData>;

public class ParleyCampaignHistoryPopupContent : ParleyPopupContentBase<ParleyCampaignHistoryPopupContentData>
{
    List<ParleyCampaignHistory>? _history;

    [SceneField]
    ParleyCampaignHistoryList? _list { get; set; }

    /// <summary>What is shown while there is no prize to list.</summary>
    [SceneField]
    SceneObject? _emptyHint { get; set; }

    public override void Configure(ParleyCampaignHistoryPopupContentData data)
    {
        base.Configure(data);
        _history = data.History;
        // Null and zero entries both show the hint. Setting it in both directions hides it again
        // when the pop-up is reused with prizes.
        _emptyHint?.SetActive(data.History is null or { Count: 0 });
        // Null becomes an empty list, so the list is configured in either case. Three entries give
        // three records that share the user id and the callbacks.
        _list?.Configure([
            .. (data.History ?? []).Select(entry => new ParleyCampaignHistoryItemData(
                data.UserId,
                entry,
                data.OnRedeem,
                data.OnTermsAndConditions
            )),
        ]);
    }

    public override void Release()
    {
        base.Release();
        _list?.Release();
    }

    protected override ParleyEvent? CreateConfigureEvent(ParleyCampaignHistoryPopupContentData data) =>
        ParleyEvent.OpenPopupContentEvent(nameof(ParleyCampaignHistoryPopup)).AddCampaignIdsParameter(data.History);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent.ClosePopupContentEvent(nameof(ParleyCampaignHistoryPopup)).AddCampaignIdsParameter(_history);
}

public class ParleyCampaignHistoryList
    : ParleyPooledUIList<ParleyCampaignHistoryItemBase, ParleyCampaignHistoryItemData>
{
    [SceneField]
    ParleyScrollRectReset? _scrollReset { get; set; }

    public override void Configure(List<ParleyCampaignHistoryItemData>? data)
    {
        base.Configure(data);
        // Reset after the rows are in place, so that the list does not open where an earlier
        // showing was left scrolled.
        _scrollReset?.ResetPositions();
    }
}
