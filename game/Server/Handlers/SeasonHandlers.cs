namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Competitive seasons. The client sends these by itself, so one that has nothing to do succeeds.</summary>
static class SeasonHandlers
{
    public static readonly CallFamily Calls = new()
    {
        JoinCompetitiveSeason,
        LeaveCompetitiveSeason,
        { GetLeagueInfo, CallTraits.ReadOnly },
    };

    public static void JoinCompetitiveSeason(CallContext call)
    {
        var (id, player) = (call.Request.Get<TemplateId>("competitiveSeasonTemplateId"), call.Player);
        Refuse.Unless(
            call.Balance.GetCompetitiveSeasonSetups().competitiveSeasonTemplateIds.Contains(id),
            Refusal.BadRequest,
            "competitiveSeasonTemplateId"
        );
        var season = call.Balance.GetCompetitiveSeasonBalanceData(id).balanceValues;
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
    }

    public static void LeaveCompetitiveSeason(CallContext call)
    {
        var player = call.Player;
        if (player.activeCompetitiveSeason is not { } membership)
            return;
        Refuse.Unless(
            call.Balance.TryGetCompetitiveSeason(membership.competitiveSeasonTemplateId) is not { } season
                || season.endUtcSeconds <= call.UtcSeconds + Calendar.ToleranceSeconds,
            Refusal.NotFinished,
            "The season is still running."
        );

        var members = Standing.MembersOf(call, membership.leagueId);
        var rank = members.IndexOf(call.PlayerId) + 1;
        player.activeCompetitiveSeason = null;
        call.KeepCopy(VillageType.PreviousCompetitiveSeason);
        player.pendingCompletedCompetitiveSeason = new()
        {
            competitiveSeasonTemplateId = membership.competitiveSeasonTemplateId,
            stats = new()
            {
                trophiesRating = Json.Copy(player.trophiesRating),
                leagueTemplateId = Standing.TemplateOf(membership.leagueId),
                rank = rank,
                rankPercentage = (float)rank / Math.Max(members.Count, 1),
                totalEntries = members.Count,
            },
        };
        call.Reply.Add(
            new CompetitiveSeasonEndResponse
            {
                pendingCompletedCompetitiveSeason = player.pendingCompletedCompetitiveSeason,
            }
        );
        if (!membership.leagueId.IsEmpty())
            call.Reply.Add(Standing.LeagueChange(LeagueId.Empty));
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
                    call.Server.Players.Read(member)!,
                    id,
                    index + 1
                );
        }
        call.Reply.Add(reply);
    }
}
