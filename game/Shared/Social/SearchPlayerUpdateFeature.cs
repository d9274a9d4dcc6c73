/*
 * Shows the result of a player search on the first filtered leaderboard that isn't a clan board.
 * The systems all react to the same update and find the board through PlayerSearchSystem. The old
 * rows are cleared first, so their ranks are free; then the one creating system whose kind fits
 * the board makes the new rows. Last, the total is stored, the request is ended and the update
 * date is set.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    typeof(FlagDestroyFilteredLeaderboardEntriesOnSearchPlayerUpdateSystem),
    typeof(CreateLeagueLeaderboardEntriesOnSearchPlayerUpdateSystem),
    typeof(CreateGlobalLeaderboardEntriesOnSearchPlayerUpdateSystem),
    typeof(CreatePreviousCompetitiveSeasonLeaderboardEntriesOnSearchPlayerUpdateSystem),
    typeof(UpdateLeaderboardTotalEntryCountOnSearchPlayerUpdateSystem),
    typeof(UpdateLeaderboardRequestOnSearchPlayerUpdateSystem)
)]
public sealed partial class SearchPlayerUpdateFeature : Feature;

/// <summary>Applies the players that a search found to the leaderboard that was searched.</summary>
abstract class PlayerSearchSystem(UpdateContext updates, MetaContext meta)
    : PushedRecordSystem(updates, UpdateMatcher.SearchPlayerUpdate)
{
    /// <summary>
    /// Clan boards are left out because clan searches arrive as an update of their own.
    /// </summary>
    readonly IGroup<MetaEntity> searched = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.FilteredLeaderboard).NoneOf(MetaMatcher.ClanLeaderboard)
    );

    protected MetaContext Meta { get; } = meta;

    protected abstract void Apply(MetaEntity board, string[] playerIds);

    protected sealed override void ExecuteOnEach(UpdateEntity update)
    {
        // With no filtered board left, for instance because the filter was removed before the
        // answer came, the result is dropped.
        if (searched.FirstOrDefault() is { } board)
            Apply(board, update.SearchPlayerUpdate.playerIds);
    }
}

sealed class FlagDestroyFilteredLeaderboardEntriesOnSearchPlayerUpdateSystem(UpdateContext updates, MetaContext meta)
    : PlayerSearchSystem(updates, meta)
{
    protected override void Apply(MetaEntity board, string[] playerIds)
    {
        foreach (var row in Meta.GetEntitiesWithLeaderboardEntry(board.id))
        {
            // A row that is on its way out gives up its rank too, or a result would go into it and die with it.
            row.RemoveLeaderboardEntry();
            // The mark of the loaded player belongs to the old content, and would otherwise stay
            // on a row that a view keeps.
            if (row.HasPlayerLeaderboardEntry)
                row.RemovePlayerLeaderboardEntry();
            // A row that a view still asks for is kept without data. The factory finds it by its
            // requested rank and fills it again.
            if (!row.HasRequestedLeaderboardEntry)
                row.IsDestroy = true;
        }
    }
}

abstract class CreateFoundPlayerRowsSystem(UpdateContext updates, MetaContext meta, IMatcher<MetaEntity> kind)
    : PlayerSearchSystem(updates, meta)
{
    protected abstract MetaEntity CreateRow(MetaEntity board, PlayerId playerId, PublicPlayerInfo info, int rank);

    /// <summary>
    /// Turns the ids into ranked players and leaves only the building of a row to the subclass.
    /// </summary>
    protected sealed override void Apply(MetaEntity board, string[] playerIds)
    {
        // Each creating system gets each search result, so this check keeps a board from being
        // filled by a system for another kind.
        if (!kind.Matches(board))
            return;

        // Ids without a known player or public info are skipped. The sort is stable, so trophies
        // of 900, 1200 and 900 give the 1200 rank 1, and the other two get ranks 2 and 3 in the
        // order of the answer.
        var found = playerIds
            .Distinct()
            .Select(id => Meta.TryGetEntityWithPlayerId(new(id)))
            .OfType<MetaEntity>()
            .Where(player => player.HasPublicPlayerInfo)
            .OrderByDescending(player => player.PublicPlayerInfo.trophies);
        foreach (var (index, player) in found.Index())
        {
            // The rank is the place within the search result, starting at 1, not the player's
            // place on the full leaderboard.
            var row = CreateRow(board, player.PlayerId.Value, player.PublicPlayerInfo, index + 1);
            // Has to come after CreateRow, since the factory removes this mark from the row it
            // fills.
            if (player.IsLoadedPlayer)
                row.ReplacePlayerLeaderboardEntry(0);
        }
    }
}

sealed class CreateLeagueLeaderboardEntriesOnSearchPlayerUpdateSystem(
    UpdateContext updates,
    MetaContext meta,
    ILeaderboardEntryFactory rows,
    IPublicPlayerService players
) : CreateFoundPlayerRowsSystem(updates, meta, MetaMatcher.LeagueLeaderboard)
{
    /// <summary>
    /// Passes on the trophies and clan project details as well, which the score rows leave out.
    /// </summary>
    protected override MetaEntity CreateRow(MetaEntity board, PlayerId playerId, PublicPlayerInfo info, int rank)
    {
        var user = new LeaderboardUserData
        {
            playerId = playerId,
            level = info.level,
            displayName = info.displayName,
            trophies = info.trophies,
            portraitTemplateId = info.portraitTemplateId.value,
            longestStreak = info.longestStreak,
            isVip = info.isVip,
            isOnline = info.isOnline,
            lastActiveUtcSeconds = info.lastActiveUtcSeconds,
            displayNameRichText = info.displayNameRichText,
            trophiesDetails = info.trophiesDetails,
            clanProjectContributionDetails = info.clanProjectContributionDetails,
            totalAmountOfVillageLikes = info.totalAmountOfVillageLikes,
            totalAmountOfVillageReactions = info.totalAmountOfVillageReactions,
        };
        return rows.CreateLeagueLeaderboardEntry(Meta, board.id, user, players, rank);
    }
}

abstract class CreateFoundScoreRowsSystem(
    UpdateContext updates,
    MetaContext meta,
    ILeaderboardEntryFactory rows,
    IPublicPlayerService players,
    IMatcher<MetaEntity> kind
) : CreateFoundPlayerRowsSystem(updates, meta, kind)
{
    /// <summary>
    /// Goes through LeaderboardEntry because the factory's score method takes that type. The rank
    /// travels inside the entry here, not as an argument.
    /// </summary>
    protected sealed override MetaEntity CreateRow(MetaEntity board, PlayerId playerId, PublicPlayerInfo info, int rank)
    {
        var entry = new LeaderboardEntry
        {
            rank = rank,
            userId = playerId.value,
            userName = info.displayName,
            playerLevel = info.level,
            longestStreak = info.longestStreak,
            trophies = info.trophies,
            portraitTemplateId = info.portraitTemplateId.value,
            isVip = info.isVip,
            isOnline = info.isOnline,
            lastActiveUtcSeconds = info.lastActiveUtcSeconds,
            displayNameRichText = info.displayNameRichText,
            totalAmountOfLikes = info.totalAmountOfVillageLikes,
            totalAmountOfReactions = info.totalAmountOfVillageReactions,
        };
        return rows.CreateScoreLeaderboardEntry(Meta, board.id, entry, players);
    }
}

sealed class CreateGlobalLeaderboardEntriesOnSearchPlayerUpdateSystem(
    UpdateContext updates,
    MetaContext meta,
    ILeaderboardEntryFactory rows,
    IPublicPlayerService players
) : CreateFoundScoreRowsSystem(updates, meta, rows, players, MetaMatcher.GlobalLeaderboard);

sealed class CreatePreviousCompetitiveSeasonLeaderboardEntriesOnSearchPlayerUpdateSystem(
    UpdateContext updates,
    MetaContext meta,
    ILeaderboardEntryFactory rows,
    IPublicPlayerService players
) : CreateFoundScoreRowsSystem(updates, meta, rows, players, MetaMatcher.PreviousCompetitiveSeasonLeaderboard);

sealed class UpdateLeaderboardTotalEntryCountOnSearchPlayerUpdateSystem(UpdateContext updates, MetaContext meta)
    : PlayerSearchSystem(updates, meta)
{
    /// <summary>
    /// An empty result stores 0, so RunQueuedUpdateSystem finds every waiting row behind the end
    /// and asks for none of them.
    /// </summary>
    protected override void Apply(MetaEntity board, string[] playerIds) =>
        board.ReplaceLeaderboardTotalEntryCount(playerIds.Length);
}

sealed class UpdateLeaderboardRequestOnSearchPlayerUpdateSystem(
    UpdateContext updates,
    MetaContext meta,
    ILeaderboardService leaderboards,
    IUtcTimeService time
) : PlayerSearchSystem(updates, meta)
{
    protected override void Apply(MetaEntity board, string[] playerIds)
    {
        // Clearing the flag opens the board for the next request, and is the change that
        // RunQueuedUpdateSystem reacts to.
        leaderboards.RemoveLeaderboardUpdateRequest(board);
        // Starts the period of UpdateAfterSeconds in which the board counts as fresh.
        board.ReplaceLeaderboardUpdateDate(time.Now);
    }
}
