/*
 * Takes a lost night back to its day when a RetryNightCommand arrives. The systems share that
 * command and depend on the order in the Children list. DebitRetryNightCostsSystem is the gate: it
 * takes the component off a refused command, and the later systems match on that component. The
 * price is worked out before IncrementNightRetryCountSystem raises the count, so it reflects the
 * retries made so far.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(DebitRetryNightCostsSystem),
    typeof(IncrementNightRetryCountSystem),
    typeof(RetryNightSystem),
    typeof(RebuildDestroyedBuildingsSystem)
)]
public sealed partial class RetryNightCommandFeature : Feature;

sealed class DebitRetryNightCostsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IDefeatService defeats,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.RetryNightCommand)
{
    // The retry only takes effect later in the tick. Until then the night still counts as lost, and a second command
    // would be paid again.
    long paidAtTick = -1;

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var isLost =
            core is { HasVillage: true, IsDay: false } and ({ HasDefeat: true } or { HasNightDefeatResult: true });
        if (!isLost || paidAtTick == core.Tick.CurrentTick)
            log.Refused(command, "there is no lost night to retry");
        else if (command.RetryNightCommand.AdWatched || wallet.TryPay(GetPrice(), command, log))
        {
            paidAtTick = core.Tick.CurrentTick;
            return;
        }

        command.RemoveRetryNightCommand();
    }

    Costs GetPrice() => defeats.GetNightRetryCosts(core.NightRetryCount.Value, meta.Balance.GetMisc().nightRestart);
}

/// <summary>
/// The new count feeds GetPrice at the next retry. Running this before the payment would charge for
/// one retry too many.
/// </summary>
sealed class IncrementNightRetryCountSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.RetryNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.ReplaceNightRetryCount(core.NightRetryCount.Value + 1);
}

/// <summary>Back to the evening before, with the night's ammunition returned.</summary>
sealed class RetryNightSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IDayFactory days,
    IGameTimeService gameTime,
    IUtcTimeService clock,
    ICurrenciesAndResourcesService wallet
) : CommandSystem(commands, CommandMatcher.RetryNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The refund has to come first: GetFighters reads NightDefeatResult, which is removed at
        // the end of this method.
        wallet.Add(Costs.Ammo(GetFighters().Sum(survivor => core.AmmoPerNightOf(meta, survivor))));
        core.VillageEntity!.IsVillageNeedsRepair = false;
        // The stored day start and time offset are passed on, so the day is not given a new start
        // time here.
        days.StartDay(
            core,
            meta,
            TemplateId.Empty,
            TemplateId.Empty,
            core.DayStartUtcSeconds.Value,
            core.GameTimeOffset.Value,
            gameTime,
            clock
        );
        core.ClearBattlefield();
        if (core.HasNightDefeatResult)
            core.RemoveNightDefeatResult();
    }

    /// <summary>
    /// With a defeat result, the fighters are those it lists; otherwise they are the survivors now
    /// available for the night. Ids are stored as text, so "7" is parsed and looked up as 7. A
    /// survivor who no longer exists comes back as null and is dropped by OfType.
    /// </summary>
    IEnumerable<CoreEntity> GetFighters() =>
        core.HasNightDefeatResult
            ? core
                .NightDefeatResult.Value.assignedSurvivors.Select(id =>
                    core.TryGetEntityWithSurvivor(new(int.Parse(id, CultureInfo.InvariantCulture)))
                )
                .OfType<CoreEntity>()
            : core.GetEntities(CoreMatcher.AvailableForNight);
}

sealed class RebuildDestroyedBuildingsSystem(CommandContext commands, IRuinService ruins)
    : CommandSystem(commands, CommandMatcher.RetryNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) => ruins.RebuildAll();
}
