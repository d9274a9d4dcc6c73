/*
 * Shows the vote tally of one clan project and whether the player has voted for it. The entity
 * this view stands for holds the tally, which names the project's entity; a second listener on
 * that entity brings the project's template id. The template id and the player id from the context
 * arrive independently, so the handlers keep the latest of each and work out PlayerVoted again.
 * The vote and revoke buttons are refreshed with the same template id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClanProjectVotedView
    : MetaEntityStateView,
        IClanProjectTotalVotesStateListener,
        IClanProjectTemplateIdStateListener,
        IPlayerIdContextStateListener
{
    public IntViews TotalVoted = new();
    public BoolViews PlayerVoted = new();
    public FloatViews ClanMemberVotedPercentage = new();
    public VoteForClanProjectButton VoteForClanProject = new();
    public RevokeVoteForClanProjectButton RevokeVoteForClanProject = new();

    TemplateId clanProjectTemplateId;
    PlayerId playerId;

    public void VoteForClanProjectClicked() => VoteForClanProject.VoteForClanProject();

    public void RevokeVoteForClanProjectClicked() => RevokeVoteForClanProject.RevokeVoteForClanProject();

    public void ClanProjectTotalVotesChanged(
        MetaEntityId newClanProjectEntityId,
        int newCount,
        float newPercentageOfPlayers
    )
    {
        (TotalVoted.Value, ClanMemberVotedPercentage.Value) = (newCount, newPercentageOfPlayers);
        // The tally gives the project as an entity id, but votes are matched by template id, so
        // the project's entity must be listened to as well.
        listener?.ReplaceClanProjectTemplateIdStateListener(newClanProjectEntityId, this);
        UpdatePlayerVoted();
    }

    public void ClanProjectTotalVotesRemoved()
    {
        Views.Clear(TotalVoted, ClanMemberVotedPercentage);
        listener?.TryRemoveClanProjectTemplateIdStateListener();
        UpdatePlayerVoted();
    }

    public void ClanProjectTemplateIdChanged(TemplateId newValue)
    {
        clanProjectTemplateId = newValue;
        VoteForClanProject.Refresh(newValue);
        RevokeVoteForClanProject.Refresh(newValue);
        UpdatePlayerVoted();
    }

    /// <summary>
    /// Taking the change path with an empty id refreshes both buttons and the voted flag along with
    /// the stored id.
    /// </summary>
    public void ClanProjectTemplateIdRemoved() => ClanProjectTemplateIdChanged(TemplateId.Empty);

    public void PlayerIdChanged(PlayerId newValue)
    {
        playerId = newValue;
        UpdatePlayerVoted();
    }

    public void PlayerIdRemoved() => playerId = PlayerId.Empty;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddClanProjectTotalVotesStateListener(identifier, this);
        listener.AddPlayerIdContextStateListener(this);
    }

    protected override void CleanUp()
    {
        clanProjectTemplateId = TemplateId.Empty;
        Views.ClearAllOf(this);
    }

    /// <summary>
    /// True if at least one of the player's votes is not marked for destruction and names this
    /// template. With votes for A (marked) and B, a view of A shows false and a view of B shows
    /// true.
    /// </summary>
    void UpdatePlayerVoted() =>
        PlayerVoted.Value = Meta.GetEntitiesWithVotedForClanProject(playerId)
            .Any(vote => !vote.IsDestroy && vote.VotedForClanProject.ClanProjectTemplateId == clanProjectTemplateId);
}
