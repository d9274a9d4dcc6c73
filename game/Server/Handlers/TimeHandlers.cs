/*
 * Moves the clock of the running day forward, for a price, a charge or a film, and refills the
 * charges. SkipTime and SkipTimeByEnergy both get their span from SpanToSkip, which also records
 * the target as the last accepted time. They then settle the cost and hand the span to the
 * context. SkipTimeByAd shifts the day's start itself, by a fixed number of seconds. The two calls
 * that refill end in AddCharges.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// A skip moves the day's start into the past. If its target has passed meanwhile, it is free and does nothing.
/// </summary>
static class TimeHandlers
{
    public static readonly CallFamily Calls = new()
    {
        SkipTime,
        SkipTimeByEnergy,
        SkipTimeByAd,
        BuyTimeSkipEnergy,
        RechargeTimeSkipEnergyByAd,
    };

    public static void SkipTime(CallContext call)
    {
        if (SpanToSkip(call) is not { } span)
            return;
        call.Pay(GameTimeRules.SkipPrice(span.seconds, call.Balance.GetTime()));
        call.SkipTime(span);
    }

    public static void SkipTimeByEnergy(CallContext call)
    {
        var (time, energy) = (call.Balance.GetTime(), call.Player.energy.timeSkip);
        Refuse.Unless(time.timeSkipBehaviour == TimeSkipBehaviours.Energy, Refusal.NotAllowed, "There are no charges.");
        if (SpanToSkip(call) is { } span)
        {
            // Before the limited day a skip takes no charge: with limitedTimeSkipDay at 3, day 2
            // is free and day 3 takes one.
            if (call.Day.number >= call.Balance.GetMisc().limitedTimeSkipDay)
            {
                Refuse.Unless(energy.amount > 0, Refusal.CanNotAfford, "No charge is left.");
                // This is asked with the amount as it was before the charge is taken. A recharge
                // that is under way keeps its start, or each skip would set it back.
                if (!GameTimeRules.IsRecharging(energy.amount, time.energyBalanceValues))
                    energy.rechargeStartTime = call.UtcSeconds;
                energy.amount--;
            }
            call.SkipTime(span);
        }
        // The charges are sent even if nothing was skipped.
        call.Reply.Add(new SkipTimeByEnergyResponse { timeSkip = energy });
    }

    /// <summary>A film is worth so many real seconds, whatever the target.</summary>
    public static void SkipTimeByAd(CallContext call)
    {
        var time = call.Balance.GetTime();
        call.RequireFilm(time.timeSkipBehaviour == TimeSkipBehaviours.Ad);
        call.RequireDay();
        var (accepted, before) = (call.AcceptTime("gameTime"), call.Now);
        call.Day.dayStartUtcSeconds -= time.adTimeSkipAmountInSeconds;
        // The start has moved, so call.Now less the value before is the jump in game time. With
        // 500 accepted and a jump from 520 to 820, 800 is recorded, unless the day ends sooner.
        call.Private.lastAcceptedTime = GameTime.ClampMax(accepted + (call.Now - before), call.EndOfDay);
    }

    public static void BuyTimeSkipEnergy(CallContext call)
    {
        var values = call.Balance.GetTime().energyBalanceValues;
        Refuse.Unless(
            call.Player.energy.timeSkip.amount < values.maxAmount,
            Refusal.NotAllowed,
            "No more charges fit."
        );
        call.Pay(values.energyTimeSkipChargesToBuy.costs);
        AddCharges(call, values.energyTimeSkipChargesToBuy.amount);
    }

    public static void RechargeTimeSkipEnergyByAd(CallContext call)
    {
        var offer = call.Balance.GetEnergyTimeSkipChargesByAd();
        call.RequireFilm(offer.enabled);
        AddCharges(call, offer.amount);
    }

    static void AddCharges(CallContext call, int amount)
    {
        var energy = call.Player.energy.timeSkip;
        energy.amount = WalletRules.AddTimeSkipCharges(
            energy.amount,
            amount,
            call.Balance.GetTime().energyBalanceValues
        );
    }

    static GameTime? SpanToSkip(CallContext call)
    {
        call.RequireDay();
        var target = GameTime.ClampMax(call.Request.Get<GameTime>("targetGameTime"), call.EndOfDay);
        var now = call.AcceptTime("gameTime");
        // While the time bar is dragged, the client's time is the target.
        if (now >= target)
            now = call.Now;
        // With a target of 900, a client time of 900 and call.Now at 600, 300 are skipped. If
        // call.Now has reached 900 too, nothing is left to skip.
        if (now >= target)
            return null;

        // The time between is gone. Work that is dated back into it would make two days of one.
        call.Private.lastAcceptedTime = target;
        return target - now;
    }
}
