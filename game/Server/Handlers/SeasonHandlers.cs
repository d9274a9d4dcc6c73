namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Competitive seasons. The client sends these by itself, so one that has nothing to do succeeds.</summary>
static class SeasonHandlers
{
    public static readonly CallFamily Calls = new()
    {
        JoinCompetitiveSeason,
        LeaveCompetitiveSeason,
        CollectRewardAndTryJoinNextCompetitiveSeason,
        ClaimDailyCompetitiveSeasonReward,
        { GetLeagueInfo, CallTraits.ReadOnly },
    };

    public static void JoinCompetitiveSeason(CallContext call)
    {
        var id = call.Request.Get<TemplateId>("competitiveSeasonTemplateId");
        Refuse.Unless(
            call.Balance.GetCompetitiveSeasonSetups().competitiveSeasonTemplateIds.Contains(id),
            Refusal.BadRequest,
            "competitiveSeasonTemplateId"
        );
        Join(call, id);
    }

    public static void LeaveCompetitiveSeason(CallContext call)
    {
        if (call.Player.activeCompetitiveSeason is not { } membership)
            return;
        Refuse.Unless(
            Standing.HasEnded(call, membership, call.UtcSeconds + Calendar.ToleranceSeconds),
            Refusal.NotFinished,
            "The season is still running."
        );

        call.Reply.Add(Standing.EndSeason(call, membership));
        Standing.Update(call);
        if (!membership.leagueId.IsEmpty())
            call.Reply.Add(Standing.LeagueChange(LeagueId.Empty));
    }

    /// <summary>Pays for the season that is over, once, and goes on to the one that runs.</summary>
    public static void CollectRewardAndTryJoinNextCompetitiveSeason(CallContext call)
    {
        if (call.Player.pendingCompletedCompetitiveSeason is not { } result)
            return;

        call.Player.pendingCompletedCompetitiveSeason = null;
        var loots = call.Balance.TryGetCompetitiveSeason(result.competitiveSeasonTemplateId) is { } season
            ? call.Grant(season.GetForTrophies(result.stats.trophiesRating.trophies).completionRewardTemplateId)
            : [];
        call.Reply.Add(new RewardResponse { loots = [.. loots] });
        JoinRunning(call);
    }

    /// <summary>Grants the reward for three nights won in one day.</summary>
    public static void ClaimDailyCompetitiveSeasonReward(CallContext call)
    {
        if (call.Player.activeCompetitiveSeason is not { } membership)
            throw Refusal.NotAllowed.Because("The player is in no season.");
        var (daily, today) = (membership.reward.daily, UtcTimeService.GetDayForSeconds(call.UtcSeconds));
        Refuse.Unless(
            daily.currentWinCount >= SeasonRules.DailyWins
                && UtcTimeService.GetDayForSeconds(daily.lastClaimedUtcSeconds) != today,
            Refusal.NotFinished,
            $"{daily.currentWinCount} nights are won, or today's reward is taken."
        );

        var loots = call.Grant(FixedIds.DailySeasonReward).ToArray();
        // Taking yesterday's reward leaves today's to be earned.
        var endOfWinDay = (call.Private.seasonWinDay + 1) * UtcTimeService.SecondsPerDay - 1;
        (daily.currentWinCount, daily.lastClaimedUtcSeconds) = (0, (int)Math.Min(call.UtcSeconds, endOfWinDay));
        call.Reply.Add(
            new ClaimDailyCompetitiveSeasonRewardResponse { templateId = FixedIds.DailySeasonReward, rewards = loots }
        );
        call.Reply.Add(new RewardResponse { loots = loots });
        call.Reply.Add(Standing.RewardOf(call));
    }

    /// <summary>Seasons are for players with a name. Whoever takes one joins at once.</summary>
    public static void JoinRunning(CallContext call)
    {
        if (!call.Player.claimedDisplayName)
            return;
        foreach (var id in call.Balance.GetCompetitiveSeasonSetups().competitiveSeasonTemplateIds)
        {
            var season = call.Balance.GetCompetitiveSeasonBalanceData(id).balanceValues;
            if (call.IsDuring(season.startUtcSeconds, season.endUtcSeconds))
                Join(call, id);
        }
    }

    static void Join(CallContext call, TemplateId id)
    {
        var (player, season) = (call.Player, call.Balance.GetCompetitiveSeasonBalanceData(id).balanceValues);
        var isInAnother = player.activeCompetitiveSeason is { } active && active.competitiveSeasonTemplateId != id;
        if (
            isInAnother
            || call.UtcSeconds + Calendar.ToleranceSeconds < season.startUtcSeconds
            || call.UtcSeconds >= season.endUtcSeconds
        )
            return;

        Standing.Update(call);
        var membership = player.activeCompetitiveSeason ??= new()
        {
            competitiveSeasonTemplateId = id,
            reward = new() { daily = new() },
        };
        var bracket = season.GetForTrophies(player.trophiesRating.trophies);
        Standing.Enter(call, membership, bracket);

        call.Reply.Add(
            new JoinCompetitiveSeasonResponse
            {
                competitiveSeasonTemplateId = id,
                ratingBracketTemplateId = bracket.templateId,
                trophiesRating = player.trophiesRating,
            }
        );
        if (!membership.leagueId.IsEmpty())
            call.Reply.Add(Standing.LeagueChange(membership.leagueId));
        Standing.CountEarlierWins(call);
    }

    public static void GetLeagueInfo(CallContext call)
    {
        var id = call.Request.GetOr("leagueId", LeagueId.Empty);
        var members = Standing.MembersOf(call, id);
        var reply = new GetLeagueInfoResponse { publicPlayerInfos = [], totalEntryCount = members.Count };
        if (members.Count > 0)
            reply.league = new()
            {
                leagueId = id,
                leagueTemplateId = Standing.TemplateOf(id),
                playerIds = [.. members],
            };
        if (!call.Request.Flag("excludePlayers"))
        {
            foreach (var (index, member) in members.Index())
                reply.publicPlayerInfos[member] = Profiles.Ranked(
                    call,
                    call.Server.Players.Look(member)!,
                    id,
                    index + 1
                );
        }
        call.Reply.Add(reply);
    }
}
