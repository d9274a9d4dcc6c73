namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows one bracket of the season whose id is its text.</summary>
public sealed class CompetitiveSeasonRatingBracketBalanceValuesView : StringView
{
    string ratingBracketTemplateId = "";

    public RatingBracketInfoView RatingBracketInfoView
    {
        get => field = Found(field);
        set;
    }

    public void SetRatingBracketTemplateId(string templateId)
    {
        ratingBracketTemplateId = templateId;
        Show();
    }

    // The ids of the season and of the bracket come one after the other, so there may be only one of them yet.
    protected override void Show() =>
        RatingBracketInfoView.RawValue =
            Value == "" || ratingBracketTemplateId == ""
                ? default
                : Singletons.BalanceValuesProvider.GetRatingBracketInfoForSeason(
                    new(Value),
                    new TemplateId(ratingBracketTemplateId)
                );

    protected override void OnDisable() => RatingBracketInfoView.Clear();
}
