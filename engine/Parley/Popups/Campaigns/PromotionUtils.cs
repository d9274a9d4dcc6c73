namespace Parley;

/// <summary>Advertises campaigns: one alone is shown at once, several as a list to choose from.</summary>
public static class PromotionUtils
{
    /// <summary>Advertises these campaigns. Returns false if there are none.</summary>
    public static bool PromoteCampaignsCustom(
        List<ParleyCampaign>? campaigns,
        Action<List<ParleyCampaign>>? promoteMultipleCampaigns,
        Action<ParleyCampaign>? promoteSingleCampaign
    )
    {
        if (campaigns is null or { Count: 0 })
            return false;
        if (campaigns is [var only])
            promoteSingleCampaign?.Invoke(only);
        else
            promoteMultipleCampaigns?.Invoke(campaigns);
        return true;
    }

    /// <inheritdoc cref="PromoteCampaignsCustom"/>
    public static bool PromoteCampaigns(
        List<ParleyCampaign>? campaigns,
        ParleyCampaignSelectionPopup selectionPopup,
        ParleyCampaignPromotionPopup promotionPopup,
        ParleyTermsAndConditionsPopup termsAndConditionsPopup,
        Action? onHidden
    )
    {
        ArgumentNullException.ThrowIfNull(selectionPopup);
        ArgumentNullException.ThrowIfNull(promotionPopup);
        ArgumentNullException.ThrowIfNull(termsAndConditionsPopup);
        return PromoteCampaignsCustom(
            campaigns,
            many => selectionPopup.ShowAccept(many, promotionPopup, termsAndConditionsPopup, onHidden),
            one => promotionPopup.ShowAccept([one], 0, null, termsAndConditionsPopup, onHidden)
        );
    }

    /// <summary>Does the same with the classic pop-ups.</summary>
    /// <inheritdoc cref="PromoteCampaignsCustom"/>
    public static bool PromoteCampaigns(
        List<ParleyCampaign>? campaigns,
        ParleyPromoSelectionPopup promoSelectionPopup,
        ParleyPromoPopup promoPopup,
        ParleyPopup.OnPopupClosed? onClosed
    ) =>
        PromoteCampaignsCustom(
            campaigns,
            many => promoSelectionPopup.Show(many, (index, _) => promoPopup.ShowAccept(many, index, null), onClosed),
            one => promoPopup.ShowAccept(one, onClosed)
        );
}
