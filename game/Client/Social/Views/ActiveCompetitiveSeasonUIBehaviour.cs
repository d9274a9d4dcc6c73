/*
 * Forwards two context states, the running season and the player's rating bracket, to the views
 * that show them. Initialize registers this object for both. Each Changed callback hands the new
 * entity id to its view, and each Removed callback clears that view. CleanUp runs both Removed
 * callbacks, so teardown ends in the same state as losing the season and the bracket.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The season that runs now, and the bracket in which the player stands.</summary>
public sealed class ActiveCompetitiveSeasonUIBehaviour
    : UIListenerBaseBehaviour,
        ICurrentActiveCompetitiveSeasonContextStateListener,
        ICurrentRatingBracketContextStateListener
{
    public CompetitiveSeasonView? competitiveSeasonView;
    public BoolViews HasActiveSeasonViews = new();
    public MetaEntityStateView? currentRatingBracketViews;

    public void CurrentActiveCompetitiveSeasonChanged(MetaEntityId newValue)
    {
        competitiveSeasonView?.RawValue = newValue;
        // The flag follows the callback and not the view, so it turns true even when
        // competitiveSeasonView is not assigned.
        HasActiveSeasonViews.Value = true;
    }

    public void CurrentActiveCompetitiveSeasonRemoved()
    {
        competitiveSeasonView.TryClear();
        HasActiveSeasonViews.Clear();
    }

    public void CurrentRatingBracketChanged(MetaEntityId newValue) => currentRatingBracketViews?.RawValue = newValue;

    public void CurrentRatingBracketRemoved() => currentRatingBracketViews.TryClear();

    public override void CleanUp()
    {
        CurrentActiveCompetitiveSeasonRemoved();
        CurrentRatingBracketRemoved();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddCurrentActiveCompetitiveSeasonContextStateListener(this);
        listener.AddCurrentRatingBracketContextStateListener(this);
    }
}
