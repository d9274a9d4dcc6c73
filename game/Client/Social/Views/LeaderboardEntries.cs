/*
 * Draws the rows of a leaderboard, for clans and for players. SortedGenericLeaderboardEntryUI is
 * the outer view: it sorts itself by rank and, once the kind of entry is known, creates the
 * matching row inside itself and sets it up with its own entity id. That row derives from
 * LeaderboardEntryUIBase, which listens to the entry for rank, score and night number. When the
 * entry names its content, the base class has the clan or player subclass listen to that second
 * entity. Outer view and row thus follow the same entry separately, and each works out the rank
 * for itself.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A row of a leaderboard. Until its entry has come, it shows the rank that was asked for.</summary>
public abstract class LeaderboardEntryUIBase
    : MetaEntityStateView,
        ILeaderboardEntryStateListener,
        IRequestedLeaderboardEntryStateListener,
        ILeaderboardEntryTrophiesStateListener,
        ILeaderboardEntryNightNumberStateListener
{
    public BoolViews isLoaded = new();
    public BoolViews isRequested = new();
    /// <summary>
    /// The requested and the loaded rank are stored apart, so that either can come or go without
    /// losing the other. UpdateRankViews picks which one is shown.
    /// </summary>
    public IntViews requestedRank = new();
    public IntViews entryRank = new();

    /// <summary>False among the results of a search, whose places are no ranks.</summary>
    public BoolViews showRank = new();
    public IntViews rank = new();
    public IntViews score = new();
    public IntViews nightNumber = new();

    // The server's entries name no country and no city. A row that knows them sets these.
    public StringViews country = new();
    public StringViews city = new();

    [SceneIgnore]
    public int Rank
    {
        get => rank.Value;
        set => rank.Value = value;
    }

    public void LeaderboardEntryChanged(
        MetaEntityId newLeaderboardEntityId,
        MetaEntityId newContentEntityId,
        int newRank
    )
    {
        (entryRank.Value, isLoaded.Value) = (newRank, true);
        UpdateRankViews();
        // If the leaderboard cannot be found, showRank is left as it was.
        if (Meta.TryGetEntityWithId(newLeaderboardEntityId) is { } leaderboard)
            showRank.Value = !leaderboard.HasFilteredLeaderboard;
        // The row may already follow the content of an earlier entry, so that is dropped first.
        // The other way round, the cleanup would remove the listeners just added and empty the new
        // content.
        InternalCleanup(listener);
        InternalInitialize(newContentEntityId, listener!);
    }

    public void LeaderboardEntryRemoved()
    {
        Views.Clear(entryRank, isLoaded);
        // With isLoaded cleared, this falls back to the requested rank if there still is one.
        UpdateRankViews();
        InternalCleanup(listener);
    }

    public void RequestedLeaderboardEntryChanged(MetaEntityId newLeaderboardEntityId, int newRank)
    {
        (requestedRank.Value, isRequested.Value) = (newRank, true);
        UpdateRankViews();
    }

    public void RequestedLeaderboardEntryRemoved()
    {
        Views.Clear(requestedRank, isRequested);
        UpdateRankViews();
    }

    /// <summary>
    /// The cast cuts off the fraction and does not round: 1234.9 shows as 1234.
    /// </summary>
    public void LeaderboardEntryTrophiesChanged(float newTrophies) => score.Value = (int)newTrophies;

    public void LeaderboardEntryTrophiesRemoved() => score.Clear();

    public void LeaderboardEntryNightNumberChanged(int newNightNumber) => nightNumber.Value = newNightNumber;

    public void LeaderboardEntryNightNumberRemoved() => nightNumber.Clear();

    /// <summary>Adds the listeners for the clan or player that the entry is about.</summary>
    protected abstract void InternalInitialize(MetaEntityId identifier, IListenerHandle listener);

    /// <summary>
    /// Has to cope with a null listener and with having nothing to undo, because
    /// LeaderboardEntryChanged calls it before the first InternalInitialize too.
    /// </summary>
    protected abstract void InternalCleanup(IListenerHandle? listener);

    /// <summary>
    /// These listen to the entry itself. The listeners for the clan or player have to wait for
    /// LeaderboardEntryChanged, which brings the id of that other entity.
    /// </summary>
    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddLeaderboardEntryStateListener(identifier, this);
        listener.AddRequestedLeaderboardEntryStateListener(identifier, this);
        listener.AddLeaderboardEntryTrophiesStateListener(identifier, this);
        listener.AddLeaderboardEntryNightNumberStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.Clear(isLoaded, isRequested, requestedRank, entryRank, score, nightNumber, country, city, showRank);
        InternalCleanup(listener);
    }

    /// <summary>
    /// For example, a row requested at 12 shows 12, then 14 if its entry arrives with rank 14, and
    /// 12 again if the entry is removed while the request stands. Has to be called after any change
    /// to the three views it reads.
    /// </summary>
    void UpdateRankViews() => Rank = isLoaded.Value ? entryRank.Value : requestedRank.Value;
}

/// <summary>
/// A clan's row. It holds two ids of the clan: clanId goes into the request for the profile, while
/// clanMetaEntityId finds the entity that the menu displays.
/// </summary>
public sealed class ClanLeaderboardEntryUI : LeaderboardEntryUIBase, IClanIdStateListener
{
    public PublicClanInfoComponentViewClass clanInfo = new();
    public PrivateClanInfoComponentViewClass privateClanInfo = new();

    ClanId clanId;
    MetaEntityId clanMetaEntityId;

    public void ShowClanProfile()
    {
        // The clan id comes through its own listener and may still be missing, in which case no
        // request goes out.
        if (!clanId.IsEmpty())
            NewAction().AddGetPublicClanProfileMessageAction(clanId);
    }

    public void OnOpenClanProfileClicked()
    {
        if (clanMetaEntityId.IsEmpty())
            return;
        // Asks for the profile before the menu opens. The menu opens even if clanId is still
        // empty, since it only needs the entity id.
        ShowClanProfile();
        Singletons.MenuService.OpenClanInfoMenu(clanMetaEntityId, true);
    }

    public void ClanIdChanged(ClanId newValue) => clanId = newValue;

    public void ClanIdRemoved() => clanId = ClanId.Empty;

    protected override void InternalInitialize(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceClanIdStateListener(identifier, this);
        // The assignment inside the call stores the id for OnOpenClanProfileClicked and passes it
        // on at once.
        clanInfo.SetupListener(clanMetaEntityId = identifier, listener);
        privateClanInfo.SetupListener(identifier, listener);
    }

    protected override void InternalCleanup(IListenerHandle? listener)
    {
        // Without a listener there is nothing to detach, but the views and ids below are still
        // reset. Otherwise a row used again could show or open the previous clan.
        listener?.TryRemoveClanIdStateListener();
        listener?.StopListening(clanInfo);
        listener?.StopListening(privateClanInfo);
        clanInfo.Clear();
        privateClanInfo.Clear();
        (clanId, clanMetaEntityId) = (ClanId.Empty, MetaEntityId.Empty);
    }
}

/// <summary>
/// A player's row. Its links all start from playerId, which the listener on the content entity
/// fills in, and they differ only in the village type they ask for.
/// </summary>
public sealed class PlayerLeaderboardEntryUI : LeaderboardEntryUIBase, IPlayerIdStateListener, IVipPlayerStateListener
{
    public BoolViews isVip = new();

    /// <summary>Whether the entry is that of the one who plays.</summary>
    public BoolViews isLoadedPlayer = new();
    public PublicPlayerInfoComponentViewClass playerInfo = new();
    public PublicClanMemberInfoComponentViewClass clanMemberInfo = new();

    PlayerId playerId;

    public void ShowPlayerProfile() => PlayerLinks.ShowProfile(playerId);

    public void VisitPlayer() => PlayerLinks.Visit(playerId, VillageType.Current);

    public void ShowRecordVillage() => PlayerLinks.Visit(playerId, VillageType.Record);

    public void ShowPreviousCompetitiveSeasonVillage() =>
        PlayerLinks.Visit(playerId, VillageType.PreviousCompetitiveSeason);

    public bool IsVisitPlayerStranger() => PlayerLinks.IsStranger(playerId);

    /// <summary>
    /// Stores the id and tests it in one step, so the flag cannot lag behind the id that the links
    /// use.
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
        listener?.TryRemovePlayerIdStateListener();
        listener?.TryRemoveVipPlayerStateListener();
        listener?.StopListening(playerInfo);
        listener?.StopListening(clanMemberInfo);
        // Called directly, so that the id and the own-entry flag are reset together whether or not
        // the removal of the listener reports anything.
        PlayerIdRemoved();
        isVip.Clear();
        playerInfo.Clear();
        clanMemberInfo.Clear();
    }
}

/// <summary>Keeps its place by rank, and makes the row for a clan or a player inside it.</summary>
public sealed class SortedGenericLeaderboardEntryUI
    : MetaSortedEntityStateView<SortedGenericLeaderboardEntryUI>,
        ILeaderboardEntryStateListener,
        IRequestedLeaderboardEntryStateListener,
        IClanLeaderboardEntryStateListener,
        IScoreLeaderboardEntryStateListener,
        ILeagueLeaderboardEntryStateListener
{
    /// <summary>The path of the row that this view makes inside itself.</summary>
    public StringViews leaderboardEntry = new();
    public string clanLeaderboardAssetPath = "";
    public string playerLeaderboardAssetPath = "";

    /// <summary>
    /// Owns the row inside this view. It must be cleared before another is made, and when the view
    /// is cleaned up.
    /// </summary>
    readonly SceneObjectCreator row = new();
    /// <summary>
    /// Null means that no entry has arrived, which a plain 0 could not be told apart from a rank.
    /// The requested rank is then used instead.
    /// </summary>
    int? entryRank;
    int requestedRank;

    [SceneIgnore]
    public int Rank
    {
        get;
        // Every assignment sorts again, which is why Sort compares before it assigns.
        set
        {
            field = value;
            UpdateSorting();
        }
    }

    public override int CompareTo(SortedGenericLeaderboardEntryUI other) => Rank.CompareTo(other.Rank);

    /// <summary>
    /// Only the rank matters for the place. The content id is left to the inner row, which listens
    /// to the same entry.
    /// </summary>
    public void LeaderboardEntryChanged(
        MetaEntityId newLeaderboardEntityId,
        MetaEntityId newContentEntityId,
        int newRank
    ) => Sort(newRank, requestedRank);

    public void LeaderboardEntryRemoved() => Sort(null, requestedRank);

    public void RequestedLeaderboardEntryChanged(MetaEntityId newLeaderboardEntityId, int newRank) =>
        Sort(entryRank, newRank);

    public void RequestedLeaderboardEntryRemoved() => Sort(entryRank, 0);

    public void IsClanLeaderboardEntryChanged(bool newValue) => ShowRow(newValue, clanLeaderboardAssetPath);

    public void IsScoreLeaderboardEntryChanged(bool newValue) => ShowRow(newValue, playerLeaderboardAssetPath);

    /// <summary>
    /// League and score entries share the player row, so a change between these two kinds finds the
    /// path unchanged and keeps the row.
    /// </summary>
    public void IsLeagueLeaderboardEntryChanged(bool newValue) => ShowRow(newValue, playerLeaderboardAssetPath);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddLeaderboardEntryStateListener(identifier, this);
        listener.AddRequestedLeaderboardEntryStateListener(identifier, this);
        listener.AddClanLeaderboardEntryStateListener(identifier, this);
        listener.AddScoreLeaderboardEntryStateListener(identifier, this);
        listener.AddLeagueLeaderboardEntryStateListener(identifier, this);
    }

    /// <summary>
    /// The ranks are reset directly and not through Sort, so that tearing down does not set off
    /// another sorting.
    /// </summary>
    protected override void CleanUp()
    {
        (entryRank, requestedRank) = (null, 0);
        // Has to go together with the row. If the path stayed, ShowRow would take the row for
        // present and make none.
        leaderboardEntry.Clear();
        row.Clear();
    }

    void Sort(int? ofEntry, int requested)
    {
        (entryRank, requestedRank) = (ofEntry, requested);
        // The entry's rank wins over the requested one: (null, 7) gives 7, (9, 7) gives 9. An
        // unchanged rank is not assigned, which spares a sorting.
        if (Rank != (ofEntry ?? requested))
            Rank = ofEntry ?? requested;
    }

    void ShowRow(bool isOfThatKind, string path)
    {
        // A flag that turns false is ignored, so the row stays until another kind replaces it or
        // the view is cleaned up.
        if (!isOfThatKind || leaderboardEntry.Value == path)
            return;
        row.Clear();
        leaderboardEntry.Value = path;
        // The new row gets this view's own id, so it listens to the entry and not to the clan or
        // player behind it.
        row.Setup<LeaderboardEntryUIBase>(view => view.Setup(RawValue), path, Transform);
    }
}
