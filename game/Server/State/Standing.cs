namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Trophies, and the bracket and league that follow from them. A league's id is its template, season and number.</summary>
static class Standing
{
    const char Separator = '|';

    /// <summary>For after every change to what the player owns. A new bracket is pushed.</summary>
    public static void Update(PlayerScope scope)
    {
        var rating = scope.Player.trophiesRating;
        var before = rating.trophies;
        rating.powerRating = VillageRules.GetAccountPowerRating(scope.Player, scope.Village, scope.Balance);
        rating.trophies = rating.activityBonus + rating.powerRating + rating.pvpBonus;
        if (rating.trophies != before && scope.Clan is { } clan)
            clan.Record.trophies += rating.trophies - before;

        if (
            scope.Player.activeCompetitiveSeason is not { } membership
            || scope.Balance.TryGetCompetitiveSeason(membership.competitiveSeasonTemplateId) is not { } season
            || scope.UtcSeconds >= season.endUtcSeconds
        )
            return;

        var (league, bracket) = (membership.leagueId, season.GetForTrophies(rating.trophies));
        Enter(scope, membership, bracket);
        if (bracket != season.GetForTrophies(before))
            scope.Push(new RatingBracketChangeEvent { newRatingBracketTemplateId = bracket.templateId });
        if (membership.leagueId != league)
            scope.Push(LeagueChange(membership.leagueId));
    }

    /// <summary>Writes the player's score, in a league of the bracket that has room.</summary>
    public static void Enter(PlayerScope scope, CompetitiveSeasonConfig membership, RatingBracketInfo bracket)
    {
        var season = membership.competitiveSeasonTemplateId;
        if (bracket.leagueTemplateId.IsEmpty())
            membership.leagueId = LeagueId.Empty;
        else if (TemplateOf(membership.leagueId) != bracket.leagueTemplateId)
        {
            var size = Math.Max(scope.Balance.GetLeague(bracket.leagueTemplateId).maxPlayerCount, 1);
            membership.leagueId = Enumerable
                .InfiniteSequence(1, 1)
                .Select(number => new LeagueId(
                    string.Join(Separator, bracket.leagueTemplateId.value, season.value, number)
                ))
                .First(league => MembersOf(scope, league).Count < size);
        }
        scope.Server.Database.Execute(
            "INSERT OR REPLACE INTO season_score VALUES ($1, $2, $3, $4)",
            season.value,
            scope.PlayerId.value,
            membership.leagueId.value ?? "",
            scope.Player.trophiesRating.trophies
        );
    }

    /// <summary>The best first.</summary>
    public static List<PlayerId> MembersOf(PlayerScope scope, LeagueId league) =>
        league.IsEmpty()
            ? []
            : scope.Server.Database.All(
                "SELECT player FROM season_score WHERE league = $1 ORDER BY trophies DESC, player",
                row => new PlayerId(row.GetString(0)),
                league.value
            );

    public static TemplateId TemplateOf(LeagueId league) =>
        league.IsEmpty() ? TemplateId.Empty : new(league.value.Split(Separator)[0]);

    public static LeagueChangeEvent LeagueChange(LeagueId league) =>
        new() { hasNewLeague = !league.IsEmpty(), newLeagueId = league };
}
