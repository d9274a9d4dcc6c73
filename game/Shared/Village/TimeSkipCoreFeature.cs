/*
 * Decides whether time skips are unlimited and keeps the energy charges up to date. The first rule
 * is worked out when the date is set. The second runs on ticks, but only by day and in energy
 * mode: it recharges by the clock, then shows or removes the countdown to the next charge.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(UnlockLimitedTimeSkipsSystem), typeof(SetCurrentEnergyTimeSkipOnEnergyTimeSkipSystem))]
public sealed partial class TimeSkipCoreFeature : Feature;

/// <summary>In a village's first days, skipping time costs no charges.</summary>
public sealed class UnlockLimitedTimeSkipsSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.Date)
{
    /// <summary>
    /// The limit day itself is already limited: with a value of 3, day 2 is unlimited and day 3 is
    /// not.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity date) =>
        meta.IsUnlimitedTimeSkips = date.Date.Day < meta.Balance.GetMisc().limitedTimeSkipDay;
}

/// <summary>Charges come back by the clock, also for the time in which the game was closed.</summary>
public sealed class SetCurrentEnergyTimeSkipOnEnergyTimeSkipSystem(
    CoreContext core,
    MetaContext meta,
    IUtcTimeService clock
) : TickContextSystem(core)
{
    protected override void Execute(CoreEntity tickEntity)
    {
        var usesEnergy = meta.HasTimeSkipBehaviour && meta.TimeSkipBehaviour.Value == TimeSkipBehaviours.Energy;
        if (!usesEnergy || !coreContext.IsDay || coreContext.EnergyTimeSkipEntity is not { } energy)
            return;

        var (values, now) = (meta.Balance.GetTime().energyBalanceValues, clock.NowInSeconds);
        var had = energy.EnergyTimeSkip;
        var (charges, start) = GameTimeRules.Recharge(had.Amount, had.RechargeStartTime, now, values);
        if (charges != had.Amount)
            coreContext.ReplaceEnergyTimeSkip(charges, start);

        // The start returned by Recharge belongs to the charge now growing: with a start of 1000,
        // a recharge time of 600 and now at 1450, the countdown shows 150.
        if (GameTimeRules.IsRecharging(charges, values))
            ShowCountdown(energy, start + values.rechargeTimeSeconds - now);
        else if (energy.HasRemainingRealTimeSeconds)
            energy.RemoveRemainingRealTimeSeconds();
    }

    static void ShowCountdown(CoreEntity energy, long seconds)
    {
        // Ticks can fall within the same second, so an unchanged value isn't written again and
        // listeners aren't woken for nothing.
        if (!energy.HasRemainingRealTimeSeconds || energy.RemainingRealTimeSeconds.Value != seconds)
            energy.ReplaceRemainingRealTimeSeconds(seconds);
    }
}
