/*
 * Shows the trophies, league and season of one run in a player's profile, together with a season
 * number. The run's figures come from the UI entity given to InitializeListener. The number takes
 * a longer path: the context names the active season's entity, the view subscribes to that entity,
 * and CompetitiveSeasonChanged looks the number up in the balance data.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How a player did in one season, for his profile.</summary>
public sealed class PlayerProfileCompetitiveSeasonRunView
    : UIEntityStateView,
        IPlayerProfileCompetitiveSeasonRunStateListener,
        ICurrentActiveCompetitiveSeasonContextStateListener,
        ICompetitiveSeasonStateListener
{
    public BoolViews hasRatingViews = new();
    public StringViews competitiveSeasonTemplateViews = new();
    public StringViews leagueTemplateViews = new();
    public IntViews leaderboardTrophiesViews = new();
    /// <summary>
    /// Follows the currently active season, whereas competitiveSeasonTemplateViews holds the
    /// template of the run itself.
    /// </summary>
    public IntViews competitiveSeasonNumber = new();

    /// <summary>The trophies that the bracket below the player's asks for.</summary>
    public IntViews resetTrophies = new();

    public void PlayerProfileCompetitiveSeasonRunChanged(
        TemplateId newCompetitiveSeasonTemplateId,
        LeagueId newLeagueId,
        TemplateId newLeagueTemplateId,
        float newLeaderboardTrophies
    )
    {
        // The cast cuts off the fraction, so 0.7 trophies become 0 and count as no rating.
        var trophies = (int)newLeaderboardTrophies;
        (hasRatingViews.Value, leaderboardTrophiesViews.Value) = (trophies > 0, trophies);
        competitiveSeasonTemplateViews.Value = newCompetitiveSeasonTemplateId.value;
        leagueTemplateViews.Value = newLeagueTemplateId.value;
        if (Meta.Balance.TryGetCompetitiveSeason(newCompetitiveSeasonTemplateId) is not { } season)
            return;

        // The bracket is sought with the uncut float, not with the truncated number shown.
        var bracket = season.GetForTrophies(newLeaderboardTrophies);
        // A bracket of order 3 yields the requirement at index 2. For order 0 the index would be
        // -1, so Math.Max keeps it at 0 and the lowest bracket yields its own requirement.
        resetTrophies.Value = season.GetAtIndex(Math.Max(0, bracket.order - 1)).requirement.value;
    }

    /// <summary>
    /// Leaves competitiveSeasonNumber alone, because that value belongs to the season listener and
    /// not to the run.
    /// </summary>
    public void PlayerProfileCompetitiveSeasonRunRemoved() =>
        Views.Clear(
            hasRatingViews,
            competitiveSeasonTemplateViews,
            leagueTemplateViews,
            leaderboardTrophiesViews,
            resetTrophies
        );

    /// <summary>
    /// Replaces rather than adds, so that a change of season does not leave the view listening to
    /// the former one.
    /// </summary>
    public void CurrentActiveCompetitiveSeasonChanged(MetaEntityId newValue) =>
        listener?.ReplaceCompetitiveSeasonStateListener(newValue, this);

    public void CurrentActiveCompetitiveSeasonRemoved() => listener?.TryRemoveCompetitiveSeasonStateListener();

    public void CompetitiveSeasonChanged(TemplateId newCompetitiveSeasonTemplateId)
    {
        // A season missing from the balance data leaves the last number in place.
        if (Meta.Balance.TryGetCompetitiveSeason(newCompetitiveSeasonTemplateId) is { } season)
            competitiveSeasonNumber.Value = season.competitiveSeasonNumber;
    }

    public void CompetitiveSeasonRemoved() => competitiveSeasonNumber.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddPlayerProfileCompetitiveSeasonRunStateListener(identifier, this);
        listener.AddCurrentActiveCompetitiveSeasonContextStateListener(this);
    }

    /// <summary>
    /// The two removal handlers together cover all the views of this class; a new view must be
    /// added to one of them.
    /// </summary>
    protected override void CleanUp()
    {
        PlayerProfileCompetitiveSeasonRunRemoved();
        CompetitiveSeasonRemoved();
    }
}
