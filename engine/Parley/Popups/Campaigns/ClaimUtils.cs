/*
 * Starts the claim of one prize out of a list of campaigns. Both SelectAndClaimCampaignPrize
 * overloads wrap their pop-ups in a ShowSelection and pass it to
 * SelectAndClaimCampaignPrizeCustom, which decides: one campaign goes straight to ParleyConnect,
 * several go to the delegate. The outcome arrives through onClaimCompleted, not through the return
 * value.
 */
namespace Parley;

/// <summary>Claims a campaign's prize: at once if there is only one, else after the player has chosen.</summary>
public static class ClaimUtils
{
    /// <summary>
    /// Shows the choice among several campaigns. Whoever implements it takes over the claim and has
    /// to see that onClaimCompleted is called, as nothing here calls it afterwards.
    /// </summary>
    public delegate void ShowSelection(
        string userId,
        List<ParleyCampaign> campaigns,
        OnClaimCampaignCompleted? onClaimCompleted
    );

    /// <summary>
    /// Claims the prize of one of these campaigns. Returns false if there is nobody to claim for, or nothing to claim.
    /// </summary>
    public static bool SelectAndClaimCampaignPrizeCustom(
        string? userId,
        List<ParleyCampaign>? campaigns,
        ShowSelection? showSelection,
        OnClaimCampaignCompleted? onClaimCompleted
    )
    {
        if (string.IsNullOrEmpty(userId) || campaigns is null or { Count: 0 })
            return false;
        // A single campaign is claimed without any pop-up, which needs ParleyConnect.instance to
        // be set by then.
        if (campaigns is [var only])
            ParleyConnect.instance!.ClaimCampaignPrize(userId, only, onClaimCompleted);
        else
            showSelection?.Invoke(userId, campaigns, onClaimCompleted);
        // True means that there was something to claim, not that the player has chosen or the
        // claim succeeded. It is also returned when showSelection is null and nothing is shown.
        return true;
    }

    /// <inheritdoc cref="SelectAndClaimCampaignPrizeCustom"/>
    public static bool SelectAndClaimCampaignPrize(
        string? userId,
        List<ParleyCampaign>? campaigns,
        ParleyCampaignSelectionPopup selectionPopup,
        ParleyCampaignPromotionPopup promotionPopup,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        OnClaimCampaignCompleted? onClaimCompleted,
        Action? onSelectionPopupHidden
    )
    {
        // Checked before the campaigns are looked at, so a missing pop-up throws even where a
        // single campaign or none would not show it.
        ArgumentNullException.ThrowIfNull(selectionPopup);
        ArgumentNullException.ThrowIfNull(promotionPopup);
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup);
        return SelectAndClaimCampaignPrizeCustom(
            userId,
            campaigns,
            (user, choices, onClaimed) =>
                selectionPopup.ShowClaim(
                    user,
                    choices,
                    promotionPopup,
                    onClaimed,
                    termsAndConditionsPopup,
                    onSelectionPopupHidden
                ),
            onClaimCompleted
        );
    }

    /// <summary>Does the same with the classic pop-ups.</summary>
    /// <inheritdoc cref="SelectAndClaimCampaignPrizeCustom"/>
    public static bool SelectAndClaimCampaignPrize(
        string? userId,
        List<ParleyCampaign>? campaigns,
        ParleyClaimSelectionPopup claimSelectionPopup,
        ParleyPromoPopup promoPopup,
        OnClaimCampaignCompleted? onClaimCompleted,
        ParleyPopup.OnPopupClosed? onClaimSelectionPopupClosed
    ) =>
        SelectAndClaimCampaignPrizeCustom(
            userId,
            campaigns,
            (user, choices, onClaimed) =>
                claimSelectionPopup.Show(
                    choices,
                    (index, _) =>
                        promoPopup.ShowClaim(
                            user,
                            choices,
                            index,
                            (reward, responseCode, message) =>
                            {
                                // Any other response leaves the selection open, so the player can
                                // pick again. Hiding comes before the callback, which therefore
                                // runs when the selection has already been told to close.
                                if (responseCode == ParleyConnectResponseCode.IOk)
                                    claimSelectionPopup.Hide();
                                onClaimed?.Invoke(reward, responseCode, message);
                            },
                            null
                        ),
                    onClaimSelectionPopupClosed
                ),
            onClaimCompleted
        );
}
