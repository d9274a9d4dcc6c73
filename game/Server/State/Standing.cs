namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Trophies, and the bracket and league that follow from them. A league's id is its template, season and number.</summary>
static class Standing
{
    const char Separator = '|';

    /// <summary>
    /// Brings the player's trophies up to date, after every change to what he owns. A new bracket is pushed, and so is
    /// the result of a season that is over.
    /// </summary>
    public static void Update(PlayerScope scope)
    {
        if (scope.Player.activeCompetitiveSeason is { } old && HasEnded(scope, old, scope.UtcSeconds))
            scope.Push(EndSeason(scope, old));

        var rating = scope.Player.trophiesRating;
        var before = rating.trophies;
        var (buildings, survivors, weapons) = VillageRules.GetAccountPowerRatings(
            scope.Player,
            scope.Village,
            scope.Balance
        );
        scope.Private.trophiesDetails = new()
        {
            buildingsPowerRating = buildings,
            allSurvivorsPowerRating = survivors,
            allEquippedWeaponsPowerRating = weapons,
            activityBonus = (int)rating.activityBonus,
            pvpBonus = (int)rating.pvpBonus,
        };
        rating.powerRating = buildings + survivors + weapons;
        rating.trophies = rating.activityBonus + rating.powerRating + rating.pvpBonus;
        scope.CountForQuests(QuestTypes.TrophiesCollect, (int)(rating.trophies - before));
        if (rating.trophies != before && scope.Clan is { } clan)
            clan.Record.trophies += rating.trophies - before;

        if (
            scope.Player.activeCompetitiveSeason is not { } membership
            || scope.Balance.TryGetCompetitiveSeason(membership.competitiveSeasonTemplateId) is not { } season
        )
            return;

        var (league, bracket) = (membership.leagueId, season.GetForTrophies(rating.trophies));
        Enter(scope, membership, bracket);
        if (bracket != season.GetForTrophies(before))
            scope.Push(new RatingBracketChangeEvent { newRatingBracketTemplateId = bracket.templateId });
        if (membership.leagueId != league)
            scope.Push(LeagueChange(membership.leagueId));
    }

    /// <summary>
    /// Whether the player's season is over. One that the balance data no longer have is over too.
    /// </summary>
    public static bool HasEnded(PlayerScope scope, CompetitiveSeasonConfig membership, long utcSeconds) =>
        scope.Balance.TryGetCompetitiveSeason(membership.competitiveSeasonTemplateId) is not { } season
        || season.endUtcSeconds <= utcSeconds;

    /// <summary>
    /// Stores how the season ended for the player. The result waits in his account until he has seen it and taken its
    /// reward.
    /// </summary>
    public static CompetitiveSeasonEndResponse EndSeason(PlayerScope scope, CompetitiveSeasonConfig membership)
    {
        var (player, members) = (scope.Player, MembersOf(scope, membership.leagueId));
        var rank = members.IndexOf(scope.PlayerId) + 1;
        scope.KeepCopy(VillageType.PreviousCompetitiveSeason);
        player.activeCompetitiveSeason = null;
        player.pendingCompletedCompetitiveSeason = new()
        {
            competitiveSeasonTemplateId = membership.competitiveSeasonTemplateId,
            stats = new()
            {
                trophiesRating = Json.Copy(player.trophiesRating),
                leagueTemplateId = TemplateOf(membership.leagueId),
                rank = rank,
                rankPercentage = (float)rank / Math.Max(members.Count, 1),
                totalEntries = members.Count,
            },
        };
        (player.trophiesRating.activityBonus, player.trophiesRating.pvpBonus) = (0, 0);
        return new() { pendingCompletedCompetitiveSeason = player.pendingCompletedCompetitiveSeason };
    }

    /// <summary>
    /// Counts a won night for the season's daily reward: three in a day earn it. Those that were won earlier on the day
    /// on which a player joins count as well.
    /// </summary>
    public static void CountWin(PlayerScope scope)
    {
        if (scope.Player.activeCompetitiveSeason is not { reward.daily: { } daily })
        {
            scope.Private.winsBeforeSeason = Math.Min(WinsBeforeSeason(scope) + 1, SeasonRules.DailyWins);
            scope.Private.seasonWinDay = UtcTimeService.GetDayForSeconds(scope.UtcSeconds);
            return;
        }

        BeginDay(scope);
        if (daily.currentWinCount >= SeasonRules.DailyWins)
            return;

        daily.currentWinCount++;
        scope.Private.seasonWinDay = UtcTimeService.GetDayForSeconds(scope.UtcSeconds);
        PushReward(scope);
    }

    /// <summary>
    /// Starts the count of the daily reward again: yesterday's wins count no more. A reward that they have earned
    /// waits until the player takes it.
    /// </summary>
    public static void BeginDay(PlayerScope scope)
    {
        var winDay = scope.State.Private.Peek.seasonWinDay;
        if (
            scope.State.Account.Peek.activeCompetitiveSeason is not { reward.daily: { currentWinCount: > 0 } daily }
            || winDay == UtcTimeService.GetDayForSeconds(scope.UtcSeconds)
            || daily.currentWinCount >= SeasonRules.DailyWins
                && winDay != UtcTimeService.GetDayForSeconds(daily.lastClaimedUtcSeconds)
        )
            return;

        scope.Player.activeCompetitiveSeason!.reward.daily.currentWinCount = 0;
        PushReward(scope);
    }

    /// <summary>Begins the count of a player who has just joined.</summary>
    public static void CountEarlierWins(CallContext call)
    {
        var wins = WinsBeforeSeason(call);
        call.Private.winsBeforeSeason = 0;
        if (wins == 0)
            return;

        call.Player.activeCompetitiveSeason!.reward.daily.currentWinCount = wins;
        // A push could overtake the news that he has joined, which begins at none.
        call.Reply.Add(RewardOf(call));
    }

    static int WinsBeforeSeason(PlayerScope scope) =>
        scope.Private.seasonWinDay == UtcTimeService.GetDayForSeconds(scope.UtcSeconds)
            ? scope.Private.winsBeforeSeason
            : 0;

    static void PushReward(PlayerScope scope) => scope.Push(RewardOf(scope));

    public static CompetitiveSeasonRewardResponse RewardOf(PlayerScope scope) =>
        new()
        {
            reward = scope.Player.activeCompetitiveSeason!.reward,
            seasonTemplateId = scope.Player.activeCompetitiveSeason.competitiveSeasonTemplateId,
        };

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
                .First(league => CountMembers(scope, league) < size);
        }
        scope.Server.Database.Execute(
            "INSERT OR REPLACE INTO season_score VALUES ($1, $2, $3, $4)",
            season.value,
            scope.PlayerId.value,
            membership.leagueId.value ?? "",
            scope.Player.trophiesRating.trophies
        );
    }

    /// <summary>The players of a league, the best first.</summary>
    public static List<PlayerId> MembersOf(PlayerScope scope, LeagueId league) =>
        league.IsEmpty()
            ? []
            : scope.Server.Database.All(
                "SELECT player FROM season_score WHERE league = $1 ORDER BY trophies DESC, player DESC",
                row => new PlayerId(row.GetString(0)),
                league.value
            );

    static long CountMembers(PlayerScope scope, LeagueId league) =>
        scope.Server.Database.Number("SELECT count(*) FROM season_score WHERE league = $1", league.value);

    public static TemplateId TemplateOf(LeagueId league) =>
        league.IsEmpty() ? TemplateId.Empty : new(league.value.Split(Separator)[0]);

    public static LeagueChangeEvent LeagueChange(LeagueId league) =>
        new() { hasNewLeague = !league.IsEmpty(), newLeagueId = league };
}
