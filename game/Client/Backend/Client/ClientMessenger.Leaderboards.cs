/*
 * Turns leaderboard requests on meta entities into backend messages and their replies into event
 * messages. ScorePage and LeaguePage choose the message: a filter makes it a player search,
 * otherwise it asks for a page. The page messages take callbacks, and each callback puts its
 * result or failure on a new event entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// A page that a view asks for comes back as an event message.
public partial class ClientMessenger
{
    MetaContext Meta => services.MetaContext;

    void ListenToLeaderboards()
    {
        On(Meta.GetGroup(MetaMatcher.ScoreLeaderboardUpdateRequest), ScorePage);
        On(Meta.GetGroup(MetaMatcher.LeagueLeaderboardUpdateRequest), LeaguePage);
    }

    IMessage ScorePage(MetaEntity board)
    {
        // Applies only when the filter is not null. A search takes its size from
        // LeaderboardEntryCount and its start from Skip, not from the count and offset of the
        // request.
        if (board is { HasFilteredLeaderboard: true, FilteredLeaderboard: { Filter: { } filter } search })
            return new SearchPlayerMessage(client, filter, search.Skip, board.LeaderboardEntryCount.Value);

        var page = board.ScoreLeaderboardUpdateRequest;
        return new GetLeaderboardMessage(
            client,
            board.LeaderboardItem.TemplateId,
            page.Count,
            page.Offset,
            board.Leaderboard.ShortCode,
            board.Leaderboard.IsSocial,
            OnScores,
            OnScoresFailed
        );
    }

    IMessage? LeaguePage(MetaEntity board)
    {
        // Searches here start at 0, whereas ScorePage passes on the filter's Skip.
        if (board is { HasFilteredLeaderboard: true, FilteredLeaderboard.Filter: { } filter })
            return new SearchPlayerMessage(client, filter, 0, board.LeaderboardEntryCount.Value);

        var page = board.LeagueLeaderboardUpdateRequest;
        // A league comes before a competitive season, so a player with both gets the league's
        // page. With neither there is nothing to ask for, and null is returned.
        if (Meta.HasLeague)
            return new GetLeagueInfoLeaderboardMessage(
                client,
                Meta.League.LeagueId,
                board.LeaderboardItem.TemplateId,
                page.Count,
                page.Offset,
                OnLeague,
                id => NewEvent().AddLeagueInfoUpdateFailedEventMessage(id)
            );
        if (!Meta.HasPartOfCompetitiveSeason)
            return null;

        // PartOfCompetitiveSeason holds only the id of the season's entity, so the template is
        // read from that entity.
        var season = Meta.GetEntityWithId(Meta.PartOfCompetitiveSeason.Value).CompetitiveSeason;
        return new GetCompetitiveSeasonLeaderboardMessage(
            client,
            board.LeaderboardItem.TemplateId,
            board.LeaderboardEntryCount.Value,
            board.Leaderboard.ShortCode,
            board.Leaderboard.IsSocial,
            season.CompetitiveSeasonTemplateId.value,
            OnScores,
            OnScoresFailed
        );
    }

    EventMessageEntity NewEvent() => services.EventMessageContext.CreateEntity();

    void OnScores(
        TemplateId id,
        List<LeaderboardEntry> entries,
        LeaderboardPlayerEntry? own,
        int total,
        LeaderboardDataResponseType type
    ) => NewEvent().AddScoreLeaderboardUpdateSuccessEventMessage(id, entries, own, total, type);

    void OnScoresFailed(TemplateId id) => NewEvent().AddScoreLeaderboardUpdateFailedEventMessage(id);

    /// <summary>
    /// The event takes the players before offset and count, so the arguments change places here.
    /// Offset and count are easily swapped unnoticed, as both are int.
    /// </summary>
    void OnLeague(TemplateId id, int offset, int count, Dictionary<PlayerId, LeaderboardUserData> players, int total) =>
        NewEvent().AddLeagueInfoUpdateSuccessEventMessage(id, players, offset, count, total);
}
