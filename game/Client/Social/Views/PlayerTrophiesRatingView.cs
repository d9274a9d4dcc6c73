/*
 * Shows the player's trophies, his progress over all brackets of the season and what the current
 * night is worth. The rating is reached in two steps: the context names the entity that holds it,
 * and the view then subscribes to that entity. Progress depends on both rating and season, which
 * arrive separately, so each callback triggers UpdateNormalizedRatingProgress. The night only
 * affects the win and lose figures.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A player's trophies, and how far they have brought him on the season's whole ladder.</summary>
public sealed class PlayerTrophiesRatingView
    : UIListenerBaseBehaviour,
        IPlayerTrophiesRatingStateListener,
        ITrophiesRatingInfoContextStateListener,
        ICurrentActiveCompetitiveSeasonContextStateListener,
        INightContextStateListener
{
    public FloatViews ratingViews = new();
    public FloatViews normalizedRatingProgressViews = new();
    public IntViews trophiesDifferenceOnWinViews = new();
    public IntViews trophiesDifferenceOnLoseViews = new();
    public StringViews trophiesDifferenceWinLoseViews = new();

    /// <summary>Where the bar of the highest bracket ends.</summary>
    public int lastLeagueTargetTrophies = 15000;

    /// <summary>
    /// Remembered from the last season change, because a change of trophies brings no season with
    /// it.
    /// </summary>
    TemplateId competitiveSeasonTemplateId;

    /// <summary>
    /// The rating may move to another entity, so the former subscription is replaced instead of
    /// kept beside the new one.
    /// </summary>
    public void TrophiesRatingInfoChanged(CoreEntityId newEntityId) =>
        listener?.ReplacePlayerTrophiesRatingStateListener(newEntityId, this);

    public void TrophiesRatingInfoRemoved() => listener?.TryRemovePlayerTrophiesRatingStateListener();

    public void PlayerTrophiesRatingChanged(
        float newTrophies,
        float newPowerRating,
        float newActivityBonus,
        float newPvpBonus
    )
    {
        // Written before the recalculation, which reads the trophies back from ratingViews.
        ratingViews.Value = newTrophies;
        UpdateNormalizedRatingProgress();
    }

    public void PlayerTrophiesRatingRemoved() { }

    public void CurrentActiveCompetitiveSeasonChanged(MetaEntityId newValue)
    {
        // The callback gives only an entity id; the template on that entity is the key to the
        // balance data.
        competitiveSeasonTemplateId = Meta.GetEntityWithId(newValue).CompetitiveSeason.CompetitiveSeasonTemplateId;
        UpdateNormalizedRatingProgress();
    }

    public void CurrentActiveCompetitiveSeasonRemoved() => normalizedRatingProgressViews.Clear();

    public void NightChanged(
        NightId newID,
        UnitModifier newUnitModifier,
        SurvivorModifier newSurvivorModifier,
        SpawnModifier newSpawnModifier,
        int newPowerRating,
        int newDifficultyIndex,
        PowerRatingRequirementConfig newPowerRatingRequirement,
        TemplateId newStoryTemplateId,
        int newNightIndex,
        NightTypes newNightType
    )
    {
        // A win is worth the night's index plus one, so index 0 gives 1 and index 4 gives 5, shown
        // as "+5/" and the lose value.
        trophiesDifferenceOnWinViews.Value = newNightIndex + 1;
        trophiesDifferenceWinLoseViews.Value = $"+{newNightIndex + 1}/{trophiesDifferenceOnLoseViews.Value}";
    }

    public void NightRemoved() => Views.Clear(trophiesDifferenceOnWinViews, trophiesDifferenceWinLoseViews);

    public void UpdateNormalizedRatingProgress()
    {
        // Either part may still be missing when the other arrives. The progress then keeps its
        // value until a later callback finds both.
        if (
            Core.PlayerIdEntity is not { HasPlayerTrophiesRating: true }
            || Meta.Balance.TryGetCompetitiveSeason(competitiveSeasonTemplateId) is not { } season
        )
            return;

        // Despite its name, the call yields the bracket itself, with its order and requirements,
        // and not a bare index.
        var current = Singletons.CompetitiveSeasonService.FindIndexOfRatingBracketForTrophiesRating(Core, season);
        // The last bracket, whose order is the count minus one, has no next requirement to aim at,
        // so lastLeagueTargetTrophies closes it.
        var (from, to) = (
            current.requirement.value,
            current.order < season.RatingBracketCount - 1 ? current.nextRequirement.value : lastLeagueTargetTrophies
        );
        // Equal bounds would divide by zero and count as no progress. The clamp holds trophies
        // outside the bracket to its ends: from 1000 to 1500, a rating of 1250 gives 0.5 and one
        // of 1600 gives 1.
        var share = from == to ? 0 : Math.Clamp((ratingViews.Value - from) / (to - from), 0, 1);
        // Each bracket takes an equal part of the bar, however many trophies it spans. A share of
        // 0.5 at order 2 of 5 brackets gives (0.5 + 2) / 5 = 0.5, and a full last bracket gives (1
        // + 4) / 5 = 1.
        normalizedRatingProgressViews.Value = (share + current.order) / season.RatingBracketCount;
    }

    protected override void BeforeInitialize() =>
        Views.Clear(
            ratingViews,
            normalizedRatingProgressViews,
            trophiesDifferenceOnWinViews,
            trophiesDifferenceOnLoseViews,
            trophiesDifferenceWinLoseViews
        );

    protected override void Initialize(IListenerHandle listener)
    {
        // The rating listener is not added here, because its entity is known only once
        // TrophiesRatingInfoChanged has run.
        listener.AddTrophiesRatingInfoContextStateListener(this);
        listener.AddCurrentActiveCompetitiveSeasonContextStateListener(this);
        listener.AddNightContextStateListener(this);
    }
}
