/*
 * Turns score, league and clan data into row entities of a leaderboard. Both player kinds go
 * through FillWithPlayer, which first gets the player's entity and then calls Fill; clans call
 * Fill directly with their entity's id. Fill prefers an existing row for the board and rank over a
 * new one. A row can thus carry marks from earlier use, which is why the methods also clear what
 * does not apply and end with SetKind.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ILeaderboardEntryFactory
{
    MetaEntity CreateScoreLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardEntry leaderboardEntry,
        IPublicPlayerService publicPlayerService
    );

    MetaEntity CreateLeagueLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardUserData leaderboardUserData,
        IPublicPlayerService publicPlayerService,
        int rank
    );

    MetaEntity CreateClanLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        MetaEntityId clanEntityId,
        ClanLeaderboardConfig config
    );
}

public sealed class LeaderboardEntryFactory : ILeaderboardEntryFactory
{
    public MetaEntity CreateScoreLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardEntry leaderboardEntry,
        IPublicPlayerService publicPlayerService
    )
    {
        // Brings the score entry into the shape that league rows already have, so both kinds share
        // FillWithPlayer. The rank is not part of that shape and travels as a separate argument.
        // The two details objects are not set here; FillWithPlayer supplies empty ones where they
        // are null.
        var user = new LeaderboardUserData
        {
            playerId = new(leaderboardEntry.userId),
            level = leaderboardEntry.playerLevel,
            longestStreak = leaderboardEntry.longestStreak,
            displayName = leaderboardEntry.userName,
            portraitTemplateId = leaderboardEntry.portraitTemplateId,
            trophies = leaderboardEntry.trophies,
            isVip = leaderboardEntry.isVip,
            isOnline = leaderboardEntry.isOnline,
            lastActiveUtcSeconds = leaderboardEntry.lastActiveUtcSeconds,
            displayNameRichText = leaderboardEntry.displayNameRichText,
            totalAmountOfVillageLikes = leaderboardEntry.totalAmountOfLikes,
            totalAmountOfVillageReactions = leaderboardEntry.totalAmountOfReactions,
        };
        var row = FillWithPlayer(metaContext, leaderboardEntityId, leaderboardEntry.rank, user, publicPlayerService);
        return SetKind(row, LeaderboardType.Score);
    }

    public MetaEntity CreateLeagueLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        LeaderboardUserData leaderboardUserData,
        IPublicPlayerService publicPlayerService,
        int rank
    )
    {
        var row = FillWithPlayer(metaContext, leaderboardEntityId, rank, leaderboardUserData, publicPlayerService);
        return SetKind(row, LeaderboardType.League);
    }

    public MetaEntity CreateClanLeaderboardEntry(
        MetaContext metaContext,
        MetaEntityId leaderboardEntityId,
        MetaEntityId clanEntityId,
        ClanLeaderboardConfig config
    )
    {
        var row = Fill(metaContext, leaderboardEntityId, config.rank, clanEntityId);
        // A reused row may still be marked as the player's own clan, so the mark is cleared each
        // time the row is filled.
        row.IsPlayerClanLeaderboardEntry = false;
        return SetKind(row, LeaderboardType.Clan);
    }

    static MetaEntity FillWithPlayer(
        MetaContext meta,
        MetaEntityId board,
        int rank,
        LeaderboardUserData user,
        IPublicPlayerService players
    )
    {
        // The player entity has to come first, because its id becomes the content of the row.
        var player = players.GetOrCreatePublicPlayerEntity(
            meta,
            user.playerId,
            user.level,
            user.displayName,
            new(user.portraitTemplateId),
            user.trophies,
            user.isVip,
            user.isOnline,
            user.lastActiveUtcSeconds,
            user.longestStreak,
            user.displayNameRichText,
            user.trophiesDetails ?? new(),
            user.clanProjectContributionDetails ?? new(),
            user.totalAmountOfVillageLikes,
            user.totalAmountOfVillageReactions
        );
        var row = Fill(meta, board, rank, player.id);
        // The row may have shown the player before and now hold someone else, so the old mark is
        // taken off.
        if (row.HasPlayerLeaderboardEntry)
            row.RemovePlayerLeaderboardEntry();
        // The night number of a row is the user's longest streak, not a current night.
        row.ReplaceLeaderboardEntryNightNumber(user.longestStreak);
        row.ReplaceLeaderboardEntryTrophies(user.trophies);
        return row;
    }

    /// <summary>Takes the row that a view is already waiting at, if there is one.</summary>
    static MetaEntity Fill(MetaContext meta, MetaEntityId board, int rank, MetaEntityId content)
    {
        // Board and rank together identify a row. If rank 3 showed one player and is filled with
        // another, the same entity stays and only its content changes, so whatever refers to the
        // row remains valid. A requested row is tried next, and from then on the first lookup
        // finds it.
        var row = meta.TryGetEntityWithLeaderboardEntry(board, rank)
            ?? meta.TryGetEntityWithRequestedLeaderboardEntry(board, rank)
            ?? meta.CreateEntity();
        row.ReplaceLeaderboardEntry(board, content, rank);
        // Must name the same entity as the content above; update both together.
        row.ReplaceDependency(content);
        return row;
    }

    /// <summary>
    /// Writes all three flags, not just the matching one, so a reused row ends up with exactly one
    /// kind. A row that was Score and becomes League gets false, true, false.
    /// </summary>
    static MetaEntity SetKind(MetaEntity row, LeaderboardType kind)
    {
        row.IsScoreLeaderboardEntry = kind == LeaderboardType.Score;
        row.IsLeagueLeaderboardEntry = kind == LeaderboardType.League;
        row.IsClanLeaderboardEntry = kind == LeaderboardType.Clan;
        return row;
    }
}
