namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What other players may know of one.</summary>
static class Profiles
{
    /// <summary>Of those players who exist.</summary>
    public static Dictionary<PlayerId, PublicPlayerInfo> Of(CallContext call, IEnumerable<PlayerId> players) =>
        players
            .Distinct()
            .Select(call.Server.Players.Read)
            .OfType<PlayerState>()
            .ToDictionary(player => player.Id, player => Of(call, player));

    public static PublicPlayerInfo Of(CallContext call, PlayerState state)
    {
        var (player, village) = (state.Account.Record, new VillageId(state.Village.Record._id));
        return new()
        {
            level = player.level.level,
            displayName = player.displayName,
            displayNameRichText = "",
            portraitTemplateId = player.portraits.selected,
            trophies = player.trophiesRating.trophies,
            longestStreak = player.longestStreak.day,
            isOnline = call.Server.Outbox.IsOnline(state.Id),
            lastActiveUtcSeconds = (int)state.LastActiveUtcSeconds,
            trophiesDetails = new()
            {
                activityBonus = (int)player.trophiesRating.activityBonus,
                pvpBonus = (int)player.trophiesRating.pvpBonus,
            },
            clanProjectContributionDetails = new(),
            isVip = player.subscriptions.Values.Any(each => each.subscriptionEndUtcSeconds > call.UtcSeconds),
            totalAmountOfVillageLikes = Visits.CountLikes(call.Server, village),
            totalAmountOfVillageReactions = Visits.CountReactions(call.Server, village),
        };
    }

    public static LeaderboardUserData Ranked(CallContext call, PlayerState state, LeagueId league, int rank)
    {
        var profile = Of(call, state);
        return new()
        {
            playerId = state.Id,
            leagueId = league.value,
            leagueRank = rank,
            competitiveSeasonTemplateId = state
                .Account
                .Record
                .activeCompetitiveSeason
                ?.competitiveSeasonTemplateId
                .value
                ?? "",
            level = profile.level,
            displayName = profile.displayName,
            portraitTemplateId = profile.portraitTemplateId.value,
            trophies = profile.trophies,
            longestStreak = profile.longestStreak,
            isOnline = profile.isOnline,
            lastActiveUtcSeconds = profile.lastActiveUtcSeconds,
            trophiesDetails = profile.trophiesDetails,
            clanProjectContributionDetails = profile.clanProjectContributionDetails,
            isVip = profile.isVip,
            totalAmountOfVillageLikes = profile.totalAmountOfVillageLikes,
            totalAmountOfVillageReactions = profile.totalAmountOfVillageReactions,
        };
    }
}
