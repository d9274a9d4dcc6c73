namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Rewards that wait until the player claims them.</summary>
static class RewardHandlers
{
    public static readonly CallFamily Calls = new() { ClaimPlayerLevelReward, ClaimDailyLoginReward, ClaimAdReward };

    public static void ClaimPlayerLevelReward(CallContext call)
    {
        var (level, saved) = (call.Request.Get<int>("level"), call.Player.level);

        // The client asks again when the player presses twice before the first answer.
        if (!saved.levelsToClaimReward.Contains(level))
            return;

        saved.levelsToClaimReward = [.. saved.levelsToClaimReward.Where(other => other != level)];
        call.Reply.Add(
            new ClaimPlayerLevelRewardResponse
            {
                level = level,
                loots = [.. call.Balance.TryGetPlayerLevel(level)!.rewardLootTableIds.SelectMany(call.Grant)],
            }
        );
    }

    public static void ClaimDailyLoginReward(CallContext call)
    {
        var (calendar, login) = (call.Balance.GetDailyLogin().rewards, call.Player.dailyLogin);
        var (now, latest) = (call.UtcSeconds, call.UtcSeconds + Calendar.ToleranceSeconds);
        var lastDay = UtcTimeService.GetDayForSeconds(login.lastClaimedUtcSeconds);
        Refuse.Unless(
            lastDay != UtcTimeService.GetDayForSeconds(latest),
            Refusal.NotFinished,
            "Today's reward is taken."
        );

        RewardData[] loots =
        [
            .. call.Grant(calendar[login.numberOfTimesRewarded % calendar.Length].reward),
            .. call.GrantDailyBonuses(),
        ];
        login.numberOfTimesRewarded++;

        // A client whose clock is ahead takes tomorrow's just before midnight, and that once only.
        login.lastClaimedUtcSeconds = lastDay == UtcTimeService.GetDayForSeconds(now) ? latest : now;
        call.Reply.Add(new ClaimDailyLoginRewardResponse { loots = loots });
        call.Reply.Add(new RewardResponse { loots = loots });
    }

    /// <summary>Grants what a film adds to the last reward.</summary>
    public static void ClaimAdReward(CallContext call)
    {
        var bags = call.Private.filmBonus;
        call.RequireFilm(bags.Length > 0);
        call.Private.filmBonus = [];
        foreach (var bag in bags)
            RewardRules.Apply(bag, call.Player, call.Village, call.Balance, call.UtcSeconds);
        call.DropSurplus();
        call.Reply.Add(new ClaimAdRewardResponse { bags = bags });
    }
}
