namespace Parley;

/// <param name="Id">Of the campaign or the prize.</param>
/// <param name="TermsAndConditions">The whole text.</param>
public sealed record ParleyTermsAndConditionsPopupContentData(string? Id, string? TermsAndConditions);

public class ParleyTermsAndConditionsPopup
    : ParleyPopupBase<
        ParleyTermsAndConditionsPopupView,
        ParleyTermsAndConditionsPopupContent,
        ParleyTermsAndConditionsPopupContentData
    >
{
    public virtual void Show(
        ParleyCampaign? campaign,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        Show(
            new ParleyTermsAndConditionsPopupContentData(campaign?.id, campaign?.termsAndConditions),
            onHidden,
            sortingOrderOverride
        );

    public virtual void Show(
        IParleyReward? reward,
        Action? onHidden = null,
        int sortingOrderOverride = ParleyPopupConstants.NoSortingOrderOverride
    ) =>
        Show(
            new ParleyTermsAndConditionsPopupContentData(reward?.id, reward?.termsAndConditions),
            onHidden,
            sortingOrderOverride
        );
}

public class ParleyTermsAndConditionsPopupView
    : ParleyPopupViewBase<ParleyTermsAndConditionsPopupContent, ParleyTermsAndConditionsPopupContentData>;

public class ParleyTermsAndConditionsPopupContent : ParleyPopupContentBase<ParleyTermsAndConditionsPopupContentData>
{
    string? _id;

    [SceneField]
    Label? _termsAndConditionsText { get; set; }

    public override void Configure(ParleyTermsAndConditionsPopupContentData data)
    {
        base.Configure(data);
        _id = data.Id;
        _termsAndConditionsText?.Text = data.TermsAndConditions;
    }

    protected override ParleyEvent? CreateConfigureEvent(ParleyTermsAndConditionsPopupContentData data) =>
        ParleyEvent.OpenPopupContentEvent(nameof(ParleyTermsAndConditionsPopup)).AddCampaignIdsParameter([data.Id]);

    protected override ParleyEvent? CreateReleaseEvent() =>
        ParleyEvent.ClosePopupContentEvent(nameof(ParleyTermsAndConditionsPopup)).AddCampaignIdsParameter([_id]);
}
