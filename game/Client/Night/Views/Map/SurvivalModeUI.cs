/*
 * Holds the values of the survival page and works out which bracket and tier a win leads to. The
 * step is a pure calculation on the number of nights: with three nights, tier 1 leads to tier 2 of
 * the same bracket, and tier 2 leads to tier 0 of the next. With no nights at all the bracket
 * never changes and the tier just rises by one. The page registers no listeners, so its values
 * come from outside.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The page of the survival nights. Nothing opens it yet, so it only says how far each win leads.</summary>
public sealed class SurvivalModeUI : UIListenerBaseBehaviour
{
    public BoolViews IsSurvivalModeAvailable = new();
    public BoolViews IsNewNight = new();
    public BoolViews CanBePromoted = new();
    public BoolViews IsDailyRewardEnabled = new();
    public IntViews TotalNightCount = new();
    public IntViews SurvivalProgress = new();
    public IntViews CurrentLeagueTier = new();
    public IntViews BestSurvivalProgress = new();
    public IntViews RequiredLeagueTierForPromotion = new();
    public IntViews NextLeagueTier = new();
    public IntViews NextLeagueMinTrophies = new();
    public TemplateIdViews CurrentRatingBracket = new();
    public TemplateIdViews NextRatingBracket = new();
    /// <summary>
    /// Optional like the scroll rectangle below, so code that uses either must allow for null.
    /// </summary>
    public RatingBracketInfoView? NextRatingBracketInfoView;
    public ScrollRect? LeagueScrollRect;

    /// <summary>A bracket has a tier for each of its nights. After the last one the next bracket begins.</summary>
    public static (RatingBracketInfo Bracket, int Tier) GetNextRatingBracketAndTier(
        CompetitiveSeasonBalanceValues season,
        IReadOnlyCollection<TemplateId> survivalNights,
        TemplateId currentBracket,
        int currentTier
    ) =>
        survivalNights.Count == 0 || currentTier + 1 < survivalNights.Count
            ? (season.Get(currentBracket), currentTier + 1)
            : (season.GetNext(currentBracket), 0);

    public void OnStartNightClicked() { }

    public void UpdateTotalNightCount() { }

    public override void CleanUp()
    {
        Views.Clear(
            IsSurvivalModeAvailable,
            TotalNightCount,
            SurvivalProgress,
            CurrentLeagueTier,
            BestSurvivalProgress,
            CanBePromoted,
            CurrentRatingBracket,
            NextRatingBracket,
            NextLeagueTier,
            NextLeagueMinTrophies,
            IsDailyRewardEnabled
        );
        // The nested view is cleared through its own Clear, and the call is skipped when Alive
        // yields null.
        Alive(NextRatingBracketInfoView)?.Clear();
    }

    protected override void Initialize(IListenerHandle listener) { }
}
