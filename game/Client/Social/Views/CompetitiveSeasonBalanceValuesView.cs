using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The ladder of a season's brackets. It opens at the one in which the player stands.</summary>
public sealed class CompetitiveSeasonBalanceValuesView : StringView
{
    /// <summary>
    /// The ladder is held at the player's bracket for this many seconds, because the brackets load one by one and each
    /// moves the others.
    /// </summary>
    const float SecondsToSettle = 0.5f;

    public Transform? ratingBracketsParent;

    /// <summary>The path of the template of one <see cref="RatingBracketInfoView"/>.</summary>
    public string ratingBracketsMouldPath = "";

    /// <summary>Fire when all brackets have been asked for.</summary>
    public TriggerViews InitializedViews = new();
    public BoolViews IsInitializedViews = new();
    public IntViews CompetitiveSeasonNumber = new();
    public StringViews MainRewardItem = new();
    public StringViews MainRewardLoca = new();

    /// <summary>
    /// Whether the brackets are turned over. They then stand upright in a list that is upside down so that it grows
    /// upwards.
    /// </summary>
    public bool RotateElements;
    public ScrollRect? ScrollRect;

    readonly PooledValueItems<RatingBracketInfo> ratingBracketInfoViews = new();
    float currentLockTime;

    public void ScrollToCurrent()
    {
        if (
            ScrollRect is { Content: { } content } scroll
            && content
                .GetInChildren(new List<RatingBracketInfoView>())
                .Find(bracket => bracket.isCurrentRatingBracketViews.Value)
                is { Transform: RectTransform place }
        )
            scroll.ScrollTo(place);
    }

    protected override void Show()
    {
        IsInitializedViews.Clear();
        var season = string.IsNullOrEmpty(Value) ? null : Meta.Balance.TryGetCompetitiveSeason(new(Value));
        if (season is not null)
        {
            CompetitiveSeasonNumber.Value = season.competitiveSeasonNumber;
            (MainRewardItem.Value, MainRewardLoca.Value) = (season.mainRewardItem, season.mainRewardLoca);
        }
        if (ratingBracketsMouldPath == "" || ratingBracketsParent is null)
            return;

        List<RatingBracketInfo> brackets = [];
        if (season is not null)
            foreach (var bracket in season)
                brackets.Add(bracket);
        ratingBracketInfoViews.Show(brackets, ratingBracketsMouldPath, ratingBracketsParent);
        currentLockTime = SecondsToSettle;
        IsInitializedViews.Value = true;
        InitializedViews.Trigger();
    }

    protected override void OnLateUpdate()
    {
        if (currentLockTime <= 0)
            return;

        currentLockTime -= Time.Delta;
        foreach (var bracket in ratingBracketsParent!.Children)
            bracket.LocalEulerAngles = new(0, 0, RotateElements ? 180 : 0);
        ScrollToCurrent();
    }

    protected override void OnDisable()
    {
        ratingBracketInfoViews.Clear();
        Views.Clear(IsInitializedViews, InitializedViews, CompetitiveSeasonNumber, MainRewardItem, MainRewardLoca);
    }
}
