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
    protected override void Execute(CoreEntity tickEntity)
    {
        if (coreContext is not { IsDay: true, HasDate: true, HasVillage: true, IsFreezeTime: false })
            return;

        var now = new GameTime { seconds = gameTime.CalculateGameTimeSeconds(coreContext, meta, clock) };
        if (!coreContext.HasGameTime || coreContext.GameTime.Value != now)
            coreContext.ReplaceGameTime(now);
    }
}

/// <summary>Once it is evening it stays so until the day ends, even if game time falls again.</summary>
public sealed class SetEveningSystem(Contexts contexts) : MultiContextReactiveSystem<Contexts>(contexts)
{
    protected override ICollector[] GetTriggers(Contexts contexts) =>
        [
            contexts.core.CreateCollector(
                CoreMatcher.GameTime.Added(),
                CoreMatcher.Day.AddedOrRemoved(),
                CoreMatcher.Village.AddedOrRemoved(),
                CoreMatcher.FreezeTime.Removed()
            ),
        ];

    protected override void ExecuteOnce()
    {
        var core = contexts.core;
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
public sealed class UnlockLimitedTimeSkipsSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.Date)
{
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

        if (GameTimeRules.IsRecharging(charges, values))
            ShowCountdown(energy, start + values.rechargeTimeSeconds - now);
        else if (energy.HasRemainingRealTimeSeconds)
            energy.RemoveRemainingRealTimeSeconds();
    }

    static void ShowCountdown(CoreEntity energy, long seconds)
    {
        if (!energy.HasRemainingRealTimeSeconds || energy.RemainingRealTimeSeconds.Value != seconds)
            energy.ReplaceRemainingRealTimeSeconds(seconds);
    }
}
