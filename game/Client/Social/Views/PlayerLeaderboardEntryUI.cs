/*
 * Fills a leaderboard row with a player's public data and links it to his profile and villages.
 * InternalInitialize subscribes the row to one meta entity, and the callbacks then keep playerId
 * and the bound views current. The link methods hand PlayerLinks whatever playerId holds at that
 * moment, so they depend on PlayerIdChanged having run.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerLeaderboardEntryUI : LeaderboardEntryUIBase, IPlayerIdStateListener, IVipPlayerStateListener
{
    public BoolViews isVip = new();

    /// <summary>Whether the entry is that of the one who plays.</summary>
    public BoolViews isLoadedPlayer = new();
    public PublicPlayerInfoComponentViewClass playerInfo = new();
    public PublicClanMemberInfoComponentViewClass clanMemberInfo = new();

    /// <summary>
    /// Reset to PlayerId.Empty on removal, which makes ShowProfile and Visit in PlayerLinks do
    /// nothing.
    /// </summary>
    PlayerId playerId;

    public void ShowPlayerProfile() => PlayerLinks.ShowProfile(playerId);

    public void VisitPlayer() => PlayerLinks.Visit(playerId, VillageType.Current);

    public void ShowRecordVillage() => PlayerLinks.Visit(playerId, VillageType.Record);

    public void ShowPreviousCompetitiveSeasonVillage() =>
        PlayerLinks.Visit(playerId, VillageType.PreviousCompetitiveSeason);

    public bool IsVisitPlayerStranger() => PlayerLinks.IsStranger(playerId);

    /// <summary>
    /// The assignment inside the argument stores the id before IsSelf judges it, so links and flag
    /// speak of the same player.
    /// </summary>
    public void PlayerIdChanged(PlayerId newValue) => isLoadedPlayer.Value = Meta.IsSelf(playerId = newValue);

    public void PlayerIdRemoved() => (playerId, isLoadedPlayer.Value) = (PlayerId.Empty, false);

    public void IsVipPlayerChanged(bool newValue) => isVip.Value = newValue;

    protected override void InternalInitialize(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplacePlayerIdStateListener(identifier, this);
        listener.ReplaceVipPlayerStateListener(identifier, this);
        playerInfo.SetupListener(identifier, listener);
        clanMemberInfo.SetupListener(identifier, listener);
    }

    protected override void InternalCleanup(IListenerHandle? listener)
    {
        // Without a listener there is nothing to unsubscribe, and only the local state below is
        // reset.
        listener?.TryRemovePlayerIdStateListener();
        listener?.TryRemoveVipPlayerStateListener();
        listener?.StopListening(playerInfo);
        listener?.StopListening(clanMemberInfo);
        PlayerIdRemoved();
        isVip.Clear();
        playerInfo.Clear();
        clanMemberInfo.Clear();
    }
}
