/*
 * Carries out the player's commands after a night: take the income, go on to the next day, or pay
 * to retry a lost night. Several systems answer the same command, and their listed order matters.
 * For a retry, the payment comes first and removes the command's component if it is refused,
 * before the count, the return to day and the rebuilding follow.
 */
using System.Globalization;
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        FinishNightSystem
        """
)]
public sealed partial class FinishNightCommandFeature : Feature;

[Children(
    """
        ConsumeFoodSystem
        SetBuildingsToBeMortalSystem
        StartDayFromProceedWithDaySystem
        """
)]
public sealed partial class ProceedDayFeature : Feature;

[Children(
    """
        DebitRetryNightCostsSystem
        IncrementNightRetryCountSystem
        RetryNightSystem
        RebuildDestroyedBuildingsSystem
        """
)]
public sealed partial class RetryNightCommandFeature : Feature;

sealed class FinishNightSystem(CommandContext commands, CoreContext core, ICurrenciesAndResourcesService wallet)
    : CommandSystem(commands, CommandMatcher.FinishNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        wallet.Add(command.FinishNightCommand.rewardIncome);
        if (core.HasNightDefeatResult)
            core.RemoveNightDefeatResult();
    }
}

sealed class ConsumeFoodSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet
) : CommandSystem(commands, CommandMatcher.ProceedWithDayCommand)
{
    readonly IGroup<CoreEntity> eaters = core.GetGroup(CoreMatcher.FoodConsumer);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The command can ask for a morning without a meal, and then neither the survivors'
        // FoodConsumed nor the wallet changes.
        if (!command.ProceedWithDayCommand.ConsumeFood || !core.HasVillage)
            return;

        var eaten = 0;
        foreach (var survivor in eaters)
        {
            // Every food consumer must have an account. The share is noted on the survivor and
            // summed, so the wallet is debited once for all of them.
            var share = meta.AccountOf(survivor)!.SurvivorFoodStat.Value;
            survivor.ReplaceFoodConsumed(share);
            eaten += share;
        }

        wallet.Subtract(Costs.Food(eaten));
    }
}

sealed class SetBuildingsToBeMortalSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ProceedWithDayCommand)
{
    readonly IGroup<CoreEntity> buildings = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Health));

    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var building in buildings)
            building.IsMortal = true;
    }
}

sealed class StartDayFromProceedWithDaySystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ISeasonService seasons,
    IDayFactory days,
    IGameTimeService gameTime,
    IUtcTimeService clock
) : CommandSystem(commands, CommandMatcher.ProceedWithDayCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (core.VillageEntity is not { } village)
            return;

        var morning = command.ProceedWithDayCommand.Value;
        seasons.ChangeSeason(core, meta, morning.seasonTemplateId, village.id);
        // A day starts only if none is running and a date exists. A second command therefore
        // doesn't restart the day, though the season and the battlefield are still handled.
        if (core is { IsDay: false, HasDate: true })
            days.StartDay(
                core,
                meta,
                morning.dayWeatherTemplateId,
                morning.forecastWeatherTemplateId,
                morning.dayStartUtcSeconds,
                morning.gameTimeOffset,
                gameTime,
                clock
            );
        core.ClearBattlefield();
    }
}

sealed class DebitRetryNightCostsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IDefeatService defeats,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.RetryNightCommand)
{
    // A second command of the same tick finds the day not yet begun.
    long paidAtTick = -1;

    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A retry needs a village outside its day and a defeat, either a fresh one or the result
        // of a loaded one.
        var isLost =
            core is { HasVillage: true, IsDay: false } and ({ HasDefeat: true } or { HasNightDefeatResult: true });
        // Guards against paying twice: a second command in the tick of the last accepted one is
        // refused.
        if (!isLost || paidAtTick == core.Tick.CurrentTick)
            log.Refused(command, "there is no lost night to retry");
        else if (command.RetryNightCommand.AdWatched || wallet.TryPay(GetPrice(), command, log))
        {
            paidAtTick = core.Tick.CurrentTick;
            return;
        }

        // Reached by refused and unpaid commands alike. Without the component, the later retry
        // systems have nothing to act on.
        command.RemoveRetryNightCommand();
    }

    /// <summary>
    /// Reads the count before IncrementNightRetryCountSystem raises it, so the price rests on the
    /// retries already made.
    /// </summary>
    Costs GetPrice() => defeats.GetNightRetryCosts(core.NightRetryCount.Value, meta.Balance.GetMisc().nightRestart);
}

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
        // Must run before the defeat result is removed below, because GetFighters reads the
        // survivors from it.
        wallet.Add(Costs.Ammo(GetFighters().Sum(survivor => core.AmmoPerNightOf(meta, survivor))));
        // While this flag is set, DayFactory.CreateDay would begin no day for the village.
        core.VillageEntity!.IsVillageNeedsRepair = false;
        // The empty ids keep the current weather, and the stored start and offset give the day the
        // same clock again.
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
    /// With a stored defeat result, the fighters come from its list of ids; those that match no
    /// survivor are dropped, but an id that isn't a number throws. Otherwise they are the survivors
    /// now available for the night.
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
