/*
 * Common part of the leaderboard rows, built on two levels of listening. The listeners on the
 * entry, added in InitializeListener, bring ranks, score and night number. The entry in turn names
 * a content entity, and the subclass attaches to that through InternalInitialize and lets go
 * through InternalCleanup. The second level is renewed whenever the entry changes and dropped when
 * it is removed or the row is cleaned up.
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
        if (Meta.TryGetEntityWithId(newLeaderboardEntityId) is { } leaderboard)
            showRank.Value = !leaderboard.HasFilteredLeaderboard;
        // Lets go of the previous content first. InternalCleanup run after InternalInitialize
        // would undo the new setup.
        InternalCleanup(listener);
        InternalInitialize(newContentEntityId, listener!);
    }

    public void LeaderboardEntryRemoved()
    {
        Views.Clear(entryRank, isLoaded);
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
        // Changes nothing visible while an entry is loaded, because its rank takes precedence.
        UpdateRankViews();
    }

    public void LeaderboardEntryTrophiesChanged(float newTrophies) => score.Value = (int)newTrophies;

    public void LeaderboardEntryTrophiesRemoved() => score.Clear();

    public void LeaderboardEntryNightNumberChanged(int newNightNumber) => nightNumber.Value = newNightNumber;

    public void LeaderboardEntryNightNumberRemoved() => nightNumber.Clear();

    /// <summary>Adds the listeners for the clan or player that the entry is about.</summary>
    protected abstract void InternalInitialize(MetaEntityId identifier, IListenerHandle listener);

    /// <summary>
    /// Also runs when no content was ever attached, and possibly with a null listener, so an
    /// override must not rely on either.
    /// </summary>
    protected abstract void InternalCleanup(IListenerHandle? listener);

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
    /// Requested 30 and not loaded gives 30. Loaded with rank 28 gives 28, whatever was requested.
    /// </summary>
    void UpdateRankViews() => Rank = isLoaded.Value ? entryRank.Value : requestedRank.Value;
}
