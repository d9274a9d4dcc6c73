/*
 * Turns search commands into a filtered leaderboard on a meta entity, replacing any earlier filter
 * with the new query, skip and limit. A player search names its leaderboard by id, while a clan
 * search goes to the context's single clan leaderboard.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(SearchPlayerCommandSystem), typeof(SearchClanCommandSystem))]
public sealed partial class LeaderboardFeature : Feature;

sealed class SearchPlayerCommandSystem(CommandContext commands, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.SearchPlayerCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var search = command.SearchPlayerCommand;
        // An id that finds no entity leaves every leaderboard as it was.
        log.Require(command, meta.TryGetEntityWithId(search.LeaderboardEntityId))
            ?.ReplaceFilteredLeaderboard(search.SearchQuery, search.Skip, search.Limit);
    }
}

sealed class SearchClanCommandSystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.SearchClanCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var search = command.SearchClanCommand;
        // Without a clan leaderboard the command is passed over silently.
        meta.ClanLeaderboardEntity?.ReplaceFilteredLeaderboard(search.SearchQuery, search.Skip, search.Limit);
    }
}
