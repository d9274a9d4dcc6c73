/*
 * Shows one clan member and offers what the player may do about him: promote, demote, hand over
 * the clan, remove, open his profile or visit his villages. Separate listeners on the same entity
 * report membership, player id, VIP state and public info, and each fills its own part of the
 * view. The actions depend on playerId, so the buttons are refreshed when either the id or the
 * membership changes. Clicks go on to the button objects or to PlayerLinks.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IClanMemberView
{
    void RefreshButtons();
}

/// <summary>A member of a clan, with what the player may do about him.</summary>
public sealed class ClanMemberView
    : MetaEntityStateView,
        IClanMemberView,
        IPublicClanMemberInfoStateListener,
        IPlayerIdStateListener,
        IVipPlayerStateListener,
        IPublicPlayerInfoStateListener
{
    public BoolViews isVip = new();
    public StringViews role = new();
    public BoolViews isLoadedPlayer = new();
    public PublicPlayerInfoComponentViewClass playerInfo = new();
    public ChangeClanMemberStatusButton promoteToCoLeaderButton = new();
    public ChangeClanMemberStatusButton demoteToMemberButton = new();
    public TransferLeadershipButton transferLeadershipButton = new();
    public RemoveFromClanButton removeFromClanButton = new();
    public MetaEntityIdViews clanId = new();
    public IntViews contributionScore = new();
    public LoadedPlayerClanUIBehaviour? loadedPlayerClanUIBehaviour;

    /// <summary>
    /// Empty until PlayerIdChanged reports an id, and again after its removal or a clean-up.
    /// </summary>
    PlayerId playerId;

    /// <summary>
    /// Comes from the view's place among its siblings, so it matches the ranking only while the
    /// children stand in sorted order.
    /// </summary>
    public int Rank => Transform.SiblingIndex;

    /// <summary>Adds another view of the member's clan, for a layout that needs one.</summary>
    public void AddNewClanIdView() => clanId.Views.Add(SceneObject.Add<ClanInfoView>());

    public void RefreshButtons()
    {
        // Membership may be reported before the player id. The buttons are then left as they are,
        // and PlayerIdChanged calls this again once the id is known.
        if (playerId.IsEmpty())
            return;

        removeFromClanButton.Refresh(playerId);
        // This button and the next are of one class and differ only in the role they are given:
        // CoLeader promotes, Member demotes.
        promoteToCoLeaderButton.Refresh(playerId, ClanRole.CoLeader);
        demoteToMemberButton.Refresh(playerId, ClanRole.Member);
        transferLeadershipButton.Refresh(playerId);
    }

    /// <summary>
    /// No player is passed here or in the next three handlers; each button works with what its last
    /// Refresh was given.
    /// </summary>
    public void OnRemoveFromClanClicked() => removeFromClanButton.RemoveFromClan();

    public void OnPromoteToCoLeaderClicked() => promoteToCoLeaderButton.ChangeClanMemberStatus();

    public void OnDemoteToMemberClicked() => demoteToMemberButton.ChangeClanMemberStatus();

    public void OnTransferLeadershipClicked() => transferLeadershipButton.TransferLeadership();

    /// <summary>Opens the member's profile in place of the one that may be open.</summary>
    public void ShowPlayerProfile()
    {
        // Checked before the close action is requested, so without an id a profile that is already
        // open stays open.
        if (playerId.IsEmpty())
        {
            Log.Error("Can not show player profile, as playerId is not assigned.");
            return;
        }
        NewAction().IsClosePlayerProfileAction = true;
        PlayerLinks.ShowProfile(playerId);
    }

    public void VisitPlayer() => PlayerLinks.Visit(playerId, VillageType.Current);

    public void ShowRecordVillage() => PlayerLinks.Visit(playerId, VillageType.Record);

    public void ShowPreviousCompetitiveSeasonVillage() =>
        PlayerLinks.Visit(playerId, VillageType.PreviousCompetitiveSeason);

    public bool IsVisitPlayerStranger() => PlayerLinks.IsStranger(playerId);

    public void PublicClanMemberInfoChanged(
        ClanId newClanId,
        ClanRole newRole,
        long newStartDate,
        ClanProjectContributionDetails newClanProjectContributionDetails
    )
    {
        role.Value = newRole.ToString();
        // The details may be null, and the score is then 0.
        contributionScore.Value = newClanProjectContributionDetails?.contributionScore ?? 0;
        clanId.Show(newClanId);
        RefreshButtons();
    }

    /// <summary>
    /// The player id has its own listener and is not touched here, so the buttons can still be
    /// refreshed for the same player.
    /// </summary>
    public void PublicClanMemberInfoRemoved()
    {
        Views.Clear(role, clanId, contributionScore);
        RefreshButtons();
    }

    public void PlayerIdChanged(PlayerId newValue)
    {
        playerId = newValue;
        // Marks the player's own entry in the list, judged by the id alone.
        isLoadedPlayer.Value = Meta.IsSelf(newValue);
        RefreshButtons();
    }

    public void PlayerIdRemoved()
    {
        playerId = PlayerId.Empty;
        isLoadedPlayer.Clear();
    }

    public void IsVipPlayerChanged(bool newValue) => isVip.Value = newValue;

    /// <summary>
    /// Passes the values on unchanged and in the same order, which matters because several
    /// neighbours share a type and a swap would still compile. The isVip view is not set from
    /// newIsVip; it follows IsVipPlayerChanged.
    /// </summary>
    public void PublicPlayerInfoChanged(
        int newLevel,
        string newDisplayName,
        TemplateId newPortraitTemplateId,
        float newTrophies,
        int newLongestStreak,
        bool newIsOnline,
        int newLastActiveUtcSeconds,
        bool newIsVip,
        string newDisplayNameRichText,
        TrophiesDetailsConfig newTrophiesDetails,
        ClanProjectContributionDetails newClanProjectContributionDetails,
        int newTotalAmountOfVillageLikes,
        int newTotalAmountOfVillageReactions
    ) =>
        playerInfo.PublicPlayerInfoChanged(
            newLevel,
            newDisplayName,
            newPortraitTemplateId,
            newTrophies,
            newLongestStreak,
            newIsOnline,
            newLastActiveUtcSeconds,
            newIsVip,
            newDisplayNameRichText,
            newTrophiesDetails,
            newClanProjectContributionDetails,
            newTotalAmountOfVillageLikes,
            newTotalAmountOfVillageReactions
        );

    public void PublicPlayerInfoRemoved() => playerInfo.PublicPlayerInfoRemoved();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        // Done before the listeners are attached, so the behaviour already has this view when a
        // change is reported. It is optional in a layout.
        loadedPlayerClanUIBehaviour?.Setup(this);
        listener.AddPublicClanMemberInfoStateListener(identifier, this);
        listener.AddPlayerIdStateListener(identifier, this);
        listener.AddVipPlayerStateListener(identifier, this);
        listener.AddPublicPlayerInfoStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // A plain field that is reset by hand; left alone, it would let a reused view visit or
        // open the previous member.
        playerId = PlayerId.Empty;
        playerInfo.Clear();
        Views.ClearAllOf(this);
    }
}
