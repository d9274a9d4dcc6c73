/*
 * Keeps the village's game time current during the day, derives evening from it, and maintains the
 * charges for skipping time. UpdateTimeSystem writes GameTime to the core context on a tick, and
 * SetEveningSystem reacts to that change by comparing it with the village's maximum. The two skip
 * systems work apart from this: one decides from the date whether skips are unlimited, the other
 * refills energy charges from UTC seconds.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        UpdateTimeSystem
        SetEveningSystem
        """
)]
public sealed partial class TimeFeature : Feature;

public sealed class UpdateTimeSystem(
    CoreContext core,
    MetaContext meta,
    IUtcTimeService clock,
    IGameTimeService gameTime
) : TickContextSystem(core)
{
    readonly CoreContext core = core;

    protected override void Execute(CoreEntity tickEntity)
    {
        if (core is not { IsDay: true, HasDate: true, HasVillage: true, IsFreezeTime: false })
            return;

        var now = new GameTime { seconds = gameTime.CalculateGameTimeSeconds(core, meta, clock) };
        // Replacing only on a different value spares collectors of GameTime, such as the one in
        // SetEveningSystem, needless triggers.
        if (!core.HasGameTime || core.GameTime.Value != now)
            core.ReplaceGameTime(now);
    }
}

/// <summary>Once it is evening it stays so until the day ends, even if game time falls again.</summary>
public sealed class SetEveningSystem(CoreContext core)
    : MultiContextReactiveSystem<CoreContext>(
        core,
        [
            core.CreateCollector(
                CoreMatcher.GameTime.Added(),
                CoreMatcher.Day.AddedOrRemoved(),
                CoreMatcher.Village.AddedOrRemoved(),
                CoreMatcher.FreezeTime.Removed()
            ),
        ]
    )
{
    readonly CoreContext core = core;

    protected override void ExecuteOnce()
    {
        // While time is frozen the evening flag keeps its state; the FreezeTime.Removed trigger
        // has it evaluated again afterwards.
        if (core.IsFreezeTime || core.VillageEntity is not { } village)
            return;

        if (!core.IsDay || !core.HasGameTime)
            core.TryUnsetEvening();
        else if (village.HasMaxGameTime && core.GameTime.Value.seconds >= village.MaxGameTime.Value.seconds)
            core.ReplaceEvening(village);
    }
}

[Children(
    """
        UnlockLimitedTimeSkipsSystem
        SetCurrentEnergyTimeSkipOnEnergyTimeSkipSystem
        """
)]
public sealed partial class TimeSkipCoreFeature : Feature;

/// <summary>In a village's first days, skipping time costs no charges.</summary>
public sealed class UnlockLimitedTimeSkipsSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.Date)
{
    /// <summary>
    /// The comparison is strict: with a limit of 3, days 1 and 2 are unlimited and day 3 is not.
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
    readonly CoreContext core = core;

    protected override void Execute(CoreEntity tickEntity)
    {
        var usesEnergy = meta.HasTimeSkipBehaviour && meta.TimeSkipBehaviour.Value == TimeSkipBehaviours.Energy;
        if (!usesEnergy || !core.IsDay || core.EnergyTimeSkipEntity is not { } energy)
            return;

        var (values, now) = (meta.Balance.GetTime().energyBalanceValues, clock.NowInSeconds);
        var had = energy.EnergyTimeSkip;
        var (charges, start) = GameTimeRules.Recharge(had.Amount, had.RechargeStartTime, now, values);
        // The start time is stored only together with a changed charge count; otherwise the
        // returned start serves just the countdown below.
        if (charges != had.Amount)
            core.ReplaceEnergyTimeSkip(charges, start);

        // A start of 1000 with a recharge time of 300 leaves 180 seconds at 1120.
        if (GameTimeRules.IsRecharging(charges, values))
            ShowCountdown(energy, start + values.rechargeTimeSeconds - now);
        else if (energy.HasRemainingRealTimeSeconds)
            energy.RemoveRemainingRealTimeSeconds();
    }

    static void ShowCountdown(CoreEntity energy, long seconds)
    {
        // Ticks within the same second leave the component untouched.
        if (!energy.HasRemainingRealTimeSeconds || energy.RemainingRealTimeSeconds.Value != seconds)
            energy.ReplaceRemainingRealTimeSeconds(seconds);
    }
}
