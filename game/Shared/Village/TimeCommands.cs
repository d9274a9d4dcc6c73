/*
 * Handles the commands that freeze, set or skip game time, refill or buy skip charges, and change
 * the village's clock settings. Game time is calculated from the day's start, so the skips work by
 * moving that start back. The paid and the energy skip then write the recalculated time at once,
 * while the ad skip leaves that to UpdateTimeSystem. Refusals are decided before anything is paid
 * or moved.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(FreezeGameTimeSystem),
    typeof(UnfreezeGameTimeSystem),
    typeof(SetGameTimeSystem),
    typeof(SkipTimeSystem),
    typeof(SkipTimeByAdSystem),
    typeof(SkipTimeByEnergySystem)
)]
public sealed partial class TimeFeature : Feature;

[Children(
    typeof(RechargeEnergyTimeSkipsOnRechargeEnergyTimeSkipByAdCommandSystem),
    typeof(GrantEnergyTimeSkipChargesOnBuyTimeSkipEnergySystem)
)]
public sealed partial class RechargeTimeSkipEnergyCommandFeature : Feature;

[Children(typeof(UpdateGameTimeConfigSystem))]
public sealed partial class GameTimeCommandFeature : Feature;

/// <summary>
/// While this flag is set, UpdateTimeSystem doesn't recalculate the time and SetEveningSystem
/// changes nothing.
/// </summary>
sealed class FreezeGameTimeSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.FreezeGameTimeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) => core.IsFreezeTime = true;
}

/// <summary>
/// The day's start isn't moved here, so UpdateTimeSystem goes on calculating from the same start as
/// before the freeze.
/// </summary>
sealed class UnfreezeGameTimeSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.UnfreezeGameTimeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) => core.IsFreezeTime = false;
}

/// <summary>
/// Replaces only the current game time, not the day's start. On a running day that isn't frozen,
/// the next UpdateTimeSystem run calculates the time from that start again, so a set time holds
/// only while time is frozen.
/// </summary>
sealed class SetGameTimeSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.SetGameTimeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.ReplaceGameTime(command.SetGameTimeCommand.GameTime);
}

sealed class SkipTimeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IGameTimeService gameTime,
    IUtcTimeService clock,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.SkipTimeCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The time that the village shows may be where the player has dragged the time bar. So the real time is worked
        // out here.
        var target = command.SkipTimeCommand.TargetGameTime;
        // Without a day start, now equals the target, so the check below refuses the command. That
        // keeps Skip, which reads the day start, from being reached without one.
        var now = core.HasDayStartUtcSeconds
            ? new GameTime(gameTime.CalculateGameTimeSeconds(core, meta, clock))
            : target;
        if (target <= now)
        {
            log.Refused(command, "there is no time to skip");
        }
        else if (wallet.TryPay(gameTime.GetCostsForTimeSkipTo(now, target, meta), command, log))
        {
            // The payment has gone through by now. The start must move before the time is
            // recalculated, because the calculation reads it: with now at 100 and a target of 400,
            // Skip gets 300 game seconds.
            core.Skip(meta, target - now);
            core.ReplaceGameTime(new GameTime(gameTime.CalculateGameTimeSeconds(core, meta, clock)));
        }
    }
}

sealed class SkipTimeByAdSystem(CommandContext commands, CoreContext core, MetaContext meta, IGameTimeService gameTime)
    : CommandSystem(commands, CommandMatcher.SkipTimeByAdCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The amount comes straight off the stored UTC start, without the day speed that Skip
        // takes into account, so it counts in the seconds of that start. Without a day start the
        // command does nothing.
        if (core.HasDayStartUtcSeconds)
            core.ReplaceDayStartUtcSeconds(
                core.VillageEntity!,
                core.DayStartUtcSeconds.Value - gameTime.GetAdTimeSkipAmount(meta)
            );
    }
}

/// <summary>Skips time for a charge. The charge itself is taken by the server's reply.</summary>
sealed class SkipTimeByEnergySystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IGameTimeService gameTime,
    IUtcTimeService clock,
    ILog log
) : CommandSystem(commands, CommandMatcher.SkipTimeByEnergyCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The length comes from the two times in the command and not from the clock: from 100 to
        // 400 skips 300 game seconds, even if the clock has reached 105 by now.
        var skipped = command.SkipTimeByEnergyCommand.TargetGameTime - command.SkipTimeByEnergyCommand.GameTime;
        if (
            core is not { HasDayStartUtcSeconds: true, HasEnergyTimeSkip: true, EnergyTimeSkip.Amount: > 0 }
            || skipped <= GameTime.Zero
        )
        {
            log.Refused(command, "there is no charge, or no time to skip");
            return;
        }
        core.Skip(meta, skipped);
        core.ReplaceGameTime(new GameTime(gameTime.CalculateGameTimeSeconds(core, meta, clock)));
    }
}

sealed class RechargeEnergyTimeSkipsOnRechargeEnergyTimeSkipByAdCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITimeSkipEnergyService energy
) : CommandSystem(commands, CommandMatcher.RechargeTimeSkipEnergyByAdCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Without an energy entity there is nothing to refill, and the command passes without a
        // log entry.
        if (core.HasEnergyTimeSkip)
            energy.CapTimeSkipEnergyCharges(core, meta, meta.Balance.GetEnergyTimeSkipChargesByAd().amount);
    }
}

sealed class GrantEnergyTimeSkipChargesOnBuyTimeSkipEnergySystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ITimeSkipEnergyService energy,
    ILog log
) : CommandSystem(commands, CommandMatcher.BuyTimeSkipEnergyCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var values = meta.Balance.GetTime().energyBalanceValues;
        // Room is checked before paying, so a full store costs nothing. One free place is enough
        // to buy: with a maximum of 5 and 4 held, the purchase goes ahead whatever the size of the
        // pack.
        if (!core.HasEnergyTimeSkip || core.EnergyTimeSkip.Amount >= values.maxAmount)
            log.Refused(command, "there is no room for more charges");
        else if (wallet.TryPay(values.energyTimeSkipChargesToBuy.costs, command, log))
            energy.CapTimeSkipEnergyCharges(core, meta, values.energyTimeSkipChargesToBuy.amount);
    }
}

/// <summary>
/// Stores the clock's factor and offset on the village; without a village the command has no
/// effect. Skip reads this factor for the day speed, so later skips follow the new value.
/// </summary>
sealed class UpdateGameTimeConfigSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.GameTimeOffsetCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.VillageEntity?.ReplaceGameTimeConfig(
            command.GameTimeOffsetCommand.factor,
            command.GameTimeOffsetCommand.offset
        );
}

file static class TimeSkips
{
    /// <summary>Game time is the time since the day's start, so a skip moves that start into the past.</summary>
    public static void Skip(this CoreContext core, MetaContext meta, GameTime skipped)
    {
        // Callers must have checked that a day start exists. It sits on the village entity, so the
        // village is then there as well.
        var village = core.VillageEntity!;
        var speed = GameTimeRules.DaySpeed(village.GameTimeConfig.Factor, meta.Balance.GetGameTimeBalanceValues());
        core.ReplaceDayStartUtcSeconds(
            village,
            GameTimeRules.DayStartAfterSkip(core.DayStartUtcSeconds.Value, skipped.seconds, speed)
        );
    }
}
