/*
 * Gathers what is shown of a player to others, from his account, the private record, the clan, the
 * outbox and the village's visits. A lookup by ids first drops duplicates, which the dictionary
 * would refuse, and then leaves out ids that belong to nobody. Deserted villages go through the
 * same lookup, but get a profile with little more than a name. Leaderboard rows start from the
 * same profile and add the league and rank.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What other players may know of one.</summary>
static class Profiles
{
    /// <summary>The public profiles of those players who exist.</summary>
    public static Dictionary<PlayerId, PublicPlayerInfo> Of(CallContext call, IEnumerable<PlayerId> players) =>
        players
            .Distinct()
            .Select(id => (Id: id, Profile: Find(call, id)))
            .Where(player => player.Profile is not null)
            .ToDictionary(player => player.Id, player => player.Profile!);

    /// <summary>
    /// Tries the deserted villages first, by reading the player's id as a template id, and only
    /// then looks for a real player. The result is null if neither knows the id, and the caller
    /// filters that out.
    /// </summary>
    static PublicPlayerInfo? Find(CallContext call, PlayerId id) =>
        call.GetShadows().Contains(new(id.value)) ? OfShadow(call.Balance, new(id.value))
        : call.Server.Players.Look(id) is { } player ? Of(call, player)
        : null;

    public static PublicPlayerInfo Of(CallContext call, PlayerState state)
    {
        // The account is only peeked at, and of the village no more than its id is needed, for
        // counting likes and reactions. A player without a clan gets an empty contribution instead
        // of null. One subscription that ends later than now is enough for isVip; one that ends at
        // this very second no longer counts.
        var (player, village) = (state.Account.Peek, state.Account.Peek.mainVillageId);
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
            trophiesDetails = state.Private.Peek.trophiesDetails,
            clanProjectContributionDetails = Clan.FindMember(call.Server, state.Id)?.Contribution ?? new(),
            isVip = player.subscriptions.Values.Any(each => each.subscriptionEndUtcSeconds > call.UtcSeconds),
            totalAmountOfVillageLikes = Visits.CountLikes(call.Server, village),
            totalAmountOfVillageReactions = Visits.CountReactions(call.Server, village),
        };
    }

    /// <summary>A deserted village is known by its name alone.</summary>
    public static PublicPlayerInfo OfShadow(IBalanceValuesProvider balance, TemplateId village) =>
        new()
        {
            displayName = balance.GetDocument<VillageTemplateBalanceData>(village).balanceValues.name,
            displayNameRichText = "",
            trophiesDetails = new(),
            clanProjectContributionDetails = new(),
        };

    public static LeaderboardUserData Ranked(CallContext call, PlayerState state, LeagueId league, int rank)
    {
        // The profile is copied field by field, so a field added to it has to be added here too
        // before leaderboards show it. The rank is taken as given, and a player in no season gets
        // an empty season id.
        var profile = Of(call, state);
        return new()
        {
            playerId = state.Id,
            leagueId = league.value,
            leagueRank = rank,
            competitiveSeasonTemplateId = state.Account.Peek.activeCompetitiveSeason?.competitiveSeasonTemplateId.value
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
