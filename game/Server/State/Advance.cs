namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The server has no ticks: what ended since the last call ends when the next one comes.</summary>
static class Advance
{
    public static bool IsWaitingForSomething(PlayerConfig player, IBalanceValuesProvider balance) =>
        GameTimeRules.IsRecharging(player.energy.timeSkip.amount, balance.GetTime().energyBalanceValues)
        || player.survivor.survivors.Values.Any(survivor => survivor.recoveryEndTime != GameTime.Zero);

    public static void ToNow(CallContext call)
    {
        var energy = call.Player.energy.timeSkip;
        (energy.amount, energy.rechargeStartTime) = GameTimeRules.Recharge(
            energy.amount,
            energy.rechargeStartTime,
            call.UtcSeconds,
            call.Balance.GetTime().energyBalanceValues
        );

        foreach (var (templateId, account) in call.Player.survivor.survivors)
        {
            if (account.recoveryEndTime == GameTime.Zero || account.recoveryEndTime > call.LatestTime)
                continue;
            account.knockoutGameTime = account.recoveryEndTime = GameTime.Zero;
            foreach (var survivor in call.Village.survivor.survivors.Values)
            {
                if (survivor.templateId == templateId && survivor.status == SurvivorStatusType.Recovering)
                    survivor.status = SurvivorStatusType.Available;
            }
        }
    }

    /// <summary>Also settles what a client that has just started can't go on with.</summary>
    public static void ToLoad(CallContext call)
    {
        // The machine's clock was set back while the game was closed.
        var (day, energy) = (call.Day, call.Player.energy.timeSkip);
        day.dayStartUtcSeconds = (int)Math.Min(day.dayStartUtcSeconds, call.UtcSeconds);
        energy.rechargeStartTime = Math.Min(energy.rechargeStartTime, call.UtcSeconds);
        if (call.Private.lastAcceptedTime > call.LatestTime)
            call.SkipTime(call.Private.lastAcceptedTime - call.Now);

        call.LetStarvingSurvivorGo();
        Standing.Update(call);
    }
}
