/*
 * Shows a player's clan membership and whether his role lets him edit the clan. The listener is
 * set on the entity this view stands for; each change sets canEditClan and passes the values on to
 * the component view.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A player's place in his clan.</summary>
public sealed class PlayerClanMemberInfoView : PlayerStateView, IPublicClanMemberInfoStateListener
{
    public PublicClanMemberInfoComponentViewClass publicClanMemberInfo = new();
    public BoolViews canEditClan = new();

    public void FindClan() => ClanLinks.ShowLeaderboard();

    /// <summary>Has the server tell the latest about the player's own clan.</summary>
    public void GetClanInfo()
    {
        // Exists tells whether member info is being shown, so a player without a clan sends no
        // request.
        if (publicClanMemberInfo.Exists.Value)
            NewAction().IsGetClanInfoMessageAction = true;
    }

    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    )
    {
        // Anything other than Member may edit, so a role newly added to ClanRole would get this
        // right too unless it is excluded here.
        canEditClan.Value = newRole != ClanRole.Member;
        publicClanMemberInfo.PublicClanMemberInfoChanged(
            newClanId,
            newRole,
            newStartDate,
            newClanProjectContributionDetails
        );
    }

    public void PublicClanMemberInfoRemoved() => CleanUp();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.ReplacePublicClanMemberInfoStateListener(identifier, this);

    protected override void CleanUp()
    {
        canEditClan.Clear();
        publicClanMemberInfo.Clear();
    }
}
