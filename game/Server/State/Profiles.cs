namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What other players may know of one.</summary>
static class Profiles
{
    public static PublicPlayerInfo Of(CallContext call, PlayerState state)
    {
        var player = state.Account.Record;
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
        };
    }
}
