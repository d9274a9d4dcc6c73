namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The server has no ticks: what ended since the last scope ends when the next one comes.</summary>
static class Advance
{
    public static void ToNow(PlayerScope scope)
    {
        scope.DealDailyQuests();
        Standing.BeginDay(scope);

        // Most calls find nothing to do, and an account that wasn't touched needn't be compared and saved.
        if (!IsWaitingForSomething(scope.State.Account.Peek, scope.State.Village.Peek.units, scope.Balance))
            return;

        var energy = scope.Player.energy.timeSkip;
        (energy.amount, energy.rechargeStartTime) = GameTimeRules.Recharge(
            energy.amount,
            energy.rechargeStartTime,
            scope.UtcSeconds,
            scope.Balance.GetTime().energyBalanceValues
        );

        foreach (var (templateId, account) in scope.Player.survivor.survivors)
        {
            if (account.recoveryEndTime != GameTime.Zero && account.recoveryEndTime <= scope.LatestTime)
                scope.GetUp(templateId);
        }

        // Units are brought up to the server's time, not to the latest that a client's clock can show. A client whose
        // clock is behind could otherwise try to cancel or rush a unit that is already finished.
        if (UnitRules.IsBusy(scope.State.Village.Peek.units))
            UnitRules.CatchUp(scope.Village.units, scope.Now, scope.Balance);
    }

    /// <summary>
    /// Brings an account up to now for loading. It also settles what a client that has just started can't go on with.
    /// </summary>
    public static void ToLoad(PlayerScope scope)
    {
        // A new client has nothing open to read. But the day of a village in ruins begins only when it is repaired.
        var (day, energy) = (scope.Day, scope.Player.energy.timeSkip);
        if (scope.Village.needsRepair && day.nightInfo is null)
            scope.Private.dayStoppedUtcSeconds = day.dayStartUtcSeconds;
        else
            scope.GoOnWithDay(scope.UtcSeconds);

        // If the machine's clock was set back while the game was closed, these times would lie in the future.
        day.dayStartUtcSeconds = (int)Math.Min(day.dayStartUtcSeconds, scope.UtcSeconds);
        energy.rechargeStartTime = Math.Min(energy.rechargeStartTime, scope.UtcSeconds);
        if (scope.Private.lastAcceptedTime > scope.LatestTime)
            scope.SkipTime(scope.Private.lastAcceptedTime - scope.Now);

        scope.EndOldSubscriptions();
        scope.GoOnWithStory();
        scope.LeaveLastNight();
        MissionHandlers.UpdateSlots(scope);
        scope.LetStarvingSurvivorGo();
        scope.UpdatePromotions(PromotionUpdateEvent.Authentication);
        Standing.Update(scope);
    }

    static bool IsWaitingForSomething(PlayerConfig player, UnitConfig army, IBalanceValuesProvider balance) =>
        UnitRules.IsBusy(army)
        || GameTimeRules.IsRecharging(player.energy.timeSkip.amount, balance.GetTime().energyBalanceValues)
        || player.survivor.survivors.Values.Any(survivor => survivor.recoveryEndTime != GameTime.Zero);
}
