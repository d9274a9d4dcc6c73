/*
 * Leads from the end of a night into the next day by way of two commands. FinishNightCommand pays
 * out the income and drops the stored defeat result. ProceedWithDayCommand is answered by three
 * systems, which feed the survivors, make the buildings mortal again, and change the season, start
 * the day and clear the battlefield.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(FinishNightSystem))]
public sealed partial class FinishNightCommandFeature : Feature;

[Children(typeof(ConsumeFoodSystem), typeof(SetBuildingsToBeMortalSystem), typeof(StartDayFromProceedWithDaySystem))]
public sealed partial class ProceedDayFeature : Feature;

sealed class FinishNightSystem(CommandContext commands, CoreContext core, ICurrenciesAndResourcesService wallet)
    : CommandSystem(commands, CommandMatcher.FinishNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        wallet.Add(command.FinishNightCommand.rewardIncome);
        // If the result stayed, SetDefeatStateSystem would declare the next night lost as soon as
        // it was added with a village present.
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
        // Food is eaten only if the command asks for it and there is a village.
        if (!command.ProceedWithDayCommand.ConsumeFood || !core.HasVillage)
            return;

        var eaten = 0;
        foreach (var survivor in eaters)
        {
            // Each food consumer must have an account, as its share is read from there. Shares of
            // 2, 3 and 1 are noted on the survivors one by one, but the wallet is charged once,
            // with 6.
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
        // Reverses what SetBuildingsImmortalOnWinNightSystem did after a win. It runs without
        // asking how the night ended, as buildings that are already mortal just stay so.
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
        // The season change needs the village's id, so without a village the whole step is
        // skipped, including the clearing of the battlefield.
        if (core.VillageEntity is not { } village)
            return;

        var morning = command.ProceedWithDayCommand.Value;
        seasons.ChangeSeason(core, meta, morning.seasonTemplateId, village.id);
        // A day that is already running is not started again, and without a date none can start.
        // The season change above and the clearing below happen in either case.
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
