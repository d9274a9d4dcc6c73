/*
 * Applies the answer to a clan search to the clan leaderboard: it ends the pending request, stores
 * the total and fills one row per known clan, ranked by trophies.
 */
namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(typeof(CreateLeaderboardEntriesOnSearchClanUpdateSystem))]
public sealed partial class SearchClanUpdateFeature : Feature;

sealed class CreateLeaderboardEntriesOnSearchClanUpdateSystem(
    UpdateContext updates,
    MetaContext meta,
    ILeaderboardEntryFactory rows,
    ILeaderboardService leaderboards
) : PushedRecordSystem(updates, UpdateMatcher.SearchClanUpdate)
{
    protected override void ExecuteOnEach(UpdateEntity update)
    {
        if (meta.ClanLeaderboardEntity is not { } board)
            return;

        var reply = update.SearchClanUpdate;
        leaderboards.RemoveLeaderboardUpdateRequest(board);
        board.ReplaceLeaderboardTotalEntryCount(reply.totalCount);
        // The player's clan may not be among those that were found.
        foreach (var row in meta.GetEntitiesWithLeaderboardEntry(board.id))
            row.IsPlayerClanLeaderboardEntry = false;
        // Unknown clans and those without public info drop out before ranks are given, so there
        // are no gaps: of three ids with one unknown, the others get ranks 1 and 2.
        var found = reply
            .clanIds.Distinct()
            .Select(id => meta.TryGetEntityWithClanId(new(id)))
            .OfType<MetaEntity>()
            .Where(clan => clan.HasPublicClanInfo)
            .OrderByDescending(clan => clan.PublicClanInfo.trophies);
        foreach (var (index, clan) in found.Index())
        {
            var config = new ClanLeaderboardConfig { clanId = clan.ClanId.Value, rank = index + 1 };
            var row = rows.CreateClanLeaderboardEntry(meta, board.id, clan.id, config);
            // Set after the factory call, which clears this mark.
            row.IsPlayerClanLeaderboardEntry = clan == meta.OwnClan;
        }
    }
}
