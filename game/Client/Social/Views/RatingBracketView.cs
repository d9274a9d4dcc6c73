/*
 * Fills the views of one rating bracket with what the balance says of it for the active season.
 * Three listeners each store a template id: that of the bracket, of the season and of the player's
 * current bracket. UpdateRatingBracketInfo joins them and waits until bracket and season are both
 * known, so they may come in any order. The trophies go their own way, from a listener on the
 * player's entity straight to their view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Scripts.UI.EntityStateViews.RatingBracket;

public sealed class RatingBracketView
    : MetaEntityStateView,
        IRatingBracketStateListener,
        ICurrentActiveCompetitiveSeasonContextStateListener,
        ICurrentRatingBracketContextStateListener,
        IPlayerIdContextStateListener,
        IPlayerTrophiesRatingStateListener
{
    public StringViews ratingTypeViews = new();
    public IntViews ratingRequirementViews = new();
    public IntViews ratingToViews = new();
    public StringViews ratingBracketTemplateIdViews = new();
    public StringViews leagueTemplateIdViews = new();
    public TemplateIdViews rewardLootTemplateIdViews = new();
    public BoolViews isCurrentRatingBracketViews = new();
    public IntViews currentTrophiesViews = new();

    TemplateId currentActiveCompetitiveSeasonTemplateId;
    TemplateId ratingBracketTemplateId;
    TemplateId currentRatingBracketTemplateId;

    public void RatingBracketChanged(TemplateId newValue, int newIndex)
    {
        ratingBracketTemplateId = newValue;
        UpdateRatingBracketInfo();
    }

    /// <summary>
    /// The empty id ends at the guard in UpdateRatingBracketInfo, so the views keep their last
    /// values until CleanUp or the next bracket.
    /// </summary>
    public void RatingBracketRemoved() => RatingBracketChanged(TemplateId.Empty, 0);

    public void CurrentActiveCompetitiveSeasonChanged(MetaEntityId newValue)
    {
        // The context names a season entity, but the balance is asked by template id, so that is
        // read off the entity here.
        currentActiveCompetitiveSeasonTemplateId = Meta.GetEntityWithId(
            newValue
        ).CompetitiveSeason.CompetitiveSeasonTemplateId;
        UpdateRatingBracketInfo();
    }

    /// <summary>
    /// No update follows, since without a season UpdateRatingBracketInfo would return at once.
    /// </summary>
    public void CurrentActiveCompetitiveSeasonRemoved() => currentActiveCompetitiveSeasonTemplateId = TemplateId.Empty;

    public void CurrentRatingBracketChanged(MetaEntityId newValue)
    {
        currentRatingBracketTemplateId = Meta.GetEntityWithId(newValue).RatingBracket.Value;
        UpdateRatingBracketInfo();
    }

    public void CurrentRatingBracketRemoved()
    {
        // An empty current bracket doesn't stop the update, which compares again and so takes the
        // mark off a bracket that was the current one.
        currentRatingBracketTemplateId = TemplateId.Empty;
        UpdateRatingBracketInfo();
    }

    /// <summary>
    /// The id itself goes unused: the trophies are listened to on the entity behind
    /// Core.PlayerIdEntity, which must exist by then.
    /// </summary>
    public void PlayerIdChanged(PlayerId newValue) =>
        listener?.AddPlayerTrophiesRatingStateListener(Core.PlayerIdEntity!.id, this);

    public void PlayerIdRemoved() => listener?.TryRemovePlayerTrophiesRatingStateListener();

    /// <summary>
    /// The cast cuts the fraction off, so 1249.9 trophies are shown as 1249.
    /// </summary>
    public void PlayerTrophiesRatingChanged(
        float newTrophies,
        float newPowerRating,
        float newActivityBonus,
        float newPvpBonus
    ) => currentTrophiesViews.Value = (int)newTrophies;

    public void PlayerTrophiesRatingRemoved() => currentTrophiesViews.Clear();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddRatingBracketStateListener(identifier, this);
        listener.AddCurrentActiveCompetitiveSeasonContextStateListener(this);
        listener.AddPlayerIdContextStateListener(this);
        listener.AddCurrentRatingBracketContextStateListener(this);
    }

    protected override void CleanUp()
    {
        // The ids go with the views. Otherwise a view set up again could join its new bracket with
        // the season or current bracket of its last use.
        currentActiveCompetitiveSeasonTemplateId =
            ratingBracketTemplateId =
            currentRatingBracketTemplateId =
                TemplateId.Empty;
        Views.Clear(
            ratingTypeViews,
            leagueTemplateIdViews,
            ratingRequirementViews,
            ratingBracketTemplateIdViews,
            rewardLootTemplateIdViews,
            isCurrentRatingBracketViews,
            ratingToViews,
            currentTrophiesViews
        );
    }

    void UpdateRatingBracketInfo()
    {
        // The current bracket isn't required here, because a player without one still sees what
        // each bracket asks for.
        if (currentActiveCompetitiveSeasonTemplateId.IsEmpty() || ratingBracketTemplateId.IsEmpty())
            return;

        var bracket = Meta.Balance.GetRatingBracketInfoForSeason(
            currentActiveCompetitiveSeasonTemplateId,
            ratingBracketTemplateId
        );
        ratingTypeViews.Value = bracket.requirement.type.ToString();
        (ratingRequirementViews.Value, ratingToViews.Value) = (
            bracket.requirement.value,
            bracket.nextRequirement.value
        );
        ratingBracketTemplateIdViews.Value = bracket.templateId.value;
        leagueTemplateIdViews.Value = bracket.leagueTemplateId.value;
        rewardLootTemplateIdViews.Value = bracket.completionRewardTemplateId;
        isCurrentRatingBracketViews.Value = currentRatingBracketTemplateId == bracket.templateId;
    }
}
