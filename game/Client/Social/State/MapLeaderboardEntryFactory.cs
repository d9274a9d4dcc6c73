/*
 * Builds the map leaderboard in the UI context from village data in the meta context.
 * MapLeaderboardFactory finds or makes the board entity of a map, and MapLeaderboardEntryFactory
 * then fills it with one row per village. Each row compares the rank by current public info with
 * the rank by the info last seen, and CreateFromRanks turns the two into a DiffType. The board has
 * to be made before the rows, which point to its id.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IMapLeaderboardFactory
{
    UIEntity CreateOrUpdate(MapId mapId, MetaContext metaContext, UIContext uiContext);
}

public sealed class MapLeaderboardFactory : IMapLeaderboardFactory
{
    public UIEntity CreateOrUpdate(MapId mapId, MetaContext metaContext, UIContext uiContext)
    {
        // Looking for the board first keeps a repeated call for the same map from making a second
        // one.
        var board = uiContext.TryGetEntityWithMapLeaderboard(mapId) ?? uiContext.CreateEntity();
        board.ReplaceMapLeaderboard(mapId);
        return board;
    }
}

public interface IMapLeaderboardEntryFactory
{
    /// <summary>The rows of one map take the place of all others.</summary>
    void CreateOrUpdate(MapId mapId, MetaContext metaContext, UIContext uiContext);
}

/// <summary>Ranks a map's villages by their day; of two on one day, the one that got there first leads.</summary>
public sealed class MapLeaderboardEntryFactory : IMapLeaderboardEntryFactory
{
    /// <summary>
    /// This is the value that IndexOf gives for a village missing from a list, so it cannot be
    /// changed by itself.
    /// </summary>
    const int Unranked = -1;

    /// <summary>
    /// Ranks count from 0 at the top, so going from 3 to 1 is a Decrease although the village
    /// climbed. The new rank is tested first: a village missing from both lists counts as Removed,
    /// not New.
    /// </summary>
    public static DiffType CreateFromRanks(int oldRank, int newRank) =>
        newRank == Unranked ? DiffType.Removed
        : oldRank == Unranked ? DiffType.New
        : newRank == oldRank ? DiffType.None
        : newRank < oldRank ? DiffType.Decrease
        : DiffType.Increase;

    public void CreateOrUpdate(MapId mapId, MetaContext metaContext, UIContext uiContext)
    {
        // Both the board and the map entity must exist by now, since their ids are used without a
        // check.
        var board = uiContext.GetEntityWithMapLeaderboard(mapId);
        var villages = metaContext.GetEntitiesWithVillageOfMap(metaContext.GetEntityWithMapId(mapId).id).ToArray();
        // The negated day puts the highest first, and the time then sorts upwards. Day 5 at 200,
        // day 5 at 100 and day 7 at 900 come out as day 7, day 5 at 100, day 5 at 200.
        var now = villages
            .Where(village => village.HasPublicVillageInfo)
            .OrderBy(village =>
                (-village.PublicVillageInfo.DayNumber, village.PublicVillageInfo.LastWonNightUtcSeconds)
            )
            .ToList();
        // The same order over the info last seen. A village can be in one list and not in the
        // other, which is how New and Removed arise.
        var seen = villages
            .Where(village => village.HasLastSeenPublicVillageInfo)
            .OrderBy(village =>
                (-village.LastSeenPublicVillageInfo.DayNumber, village.LastSeenPublicVillageInfo.LastWonNightUtcSeconds)
            )
            .ToList();

        foreach (var row in uiContext.GetGroup(UIMatcher.MapLeaderboardEntry))
        {
            // Removing the component takes the old row out of the leaderboard at once, while
            // IsDestroy only marks the entity.
            row.RemoveMapLeaderboardEntry();
            row.IsDestroy = true;
        }

        foreach (var village in villages)
        {
            var (rank, lastRank) = (now.IndexOf(village), seen.IndexOf(village));
            var owner = village.HasVillageOwnedByPlayer
                ? metaContext.TryGetEntityWithId(village.VillageOwnedByPlayer.PlayerEntityId)
                : null;
            // A village without a rank is placed behind the ranked ones: with 3 ranked, it gets 3,
            // and several such villages share that number. The DiffType is worked out from the raw
            // ranks, where -1 still tells that one is missing.
            uiContext
                .CreateEntity()
                .AddMapLeaderboardEntry(
                    board.id,
                    rank == Unranked ? now.Count : rank,
                    lastRank == Unranked ? seen.Count : lastRank,
                    CreateFromRanks(lastRank, rank),
                    village.id,
                    owner is { HasPublicPlayerInfo: true }
                        ? owner.PublicPlayerInfo.portraitTemplateId
                        : TemplateId.Empty
                );
        }
    }
}

public sealed partial class ClientServices
{
    /// <summary>
    /// An object initialiser can put another implementation in place of this default.
    /// </summary>
    public IMapLeaderboardFactory MapLeaderboardFactory { get; init; } = new MapLeaderboardFactory();
    public IMapLeaderboardEntryFactory MapLeaderboardEntryFactory { get; init; } = new MapLeaderboardEntryFactory();
}
