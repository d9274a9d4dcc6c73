/*
 * Gathers the figures for the result of a night and puts them on the UI context. Nightfall, or
 * stored income that appears, sums what the producers hold; a win or a defeat records the night's
 * kills and experience and the player's resources. The arrival of day then marks the statistics
 * entity for destruction, so that a result doesn't outlive its night. Figures are replaced and not
 * added to, so a repeated trigger overwrites the earlier value.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(CreateNightStatisticsOnNightEndSystem),
    typeof(NoteHarvestsAtNightfallSystem),
    typeof(NoteStoresAtNightEndSystem),
    typeof(FlagNightStatisticsWithDestroyOnMorningInitializeSystem)
)]
public sealed partial class NightStatisticsFeature : Feature;

public sealed class CreateNightStatisticsOnNightEndSystem(
    CoreContext core,
    MetaContext meta,
    StatisticsContext statistics,
    UIContext ui,
    IExperienceService experience
) : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Win, CoreMatcher.Defeat))
{
    protected override void ExecuteOnEach(CoreEntity outcome)
    {
        // The three values are read below, so if one is missing, the outcome leaves the night
        // statistics as they were.
        if (
            statistics is
            { HasKilledUnitCount: true, HasPlayerExperienceAtNightStart: true, HasPlayerLevelAtNightStart: true }
        )
            ui.ReplaceNightStatistics(
                statistics.KilledUnitCount.Value,
                experience.CalculateExperienceWithBoosts(Core, meta.Balance, statistics.SumNightExperience()),
                statistics.PlayerExperienceAtNightStart.Value,
                statistics.PlayerLevelAtNightStart.Value
            );
    }
}

/// <summary>After a restart by night, what the producers hold is known only later than the night.</summary>
public sealed class NoteHarvestsAtNightfallSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Night.Added(), CoreMatcher.AccumulatedStoredIncome.Added()))
{
    /// <summary>
    /// The sum runs over this whole group and not over the entities that fired the trigger, so one
    /// late producer still brings the total of them all.
    /// </summary>
    readonly IGroup<CoreEntity> producers = core.GetGroup(CoreMatcher.AccumulatedStoredIncome);

    protected override void ExecuteOnce()
    {
        // A defeat that is accepted empties the producers before its result is shown.
        if (!ui.HasStartDayInfo)
            ui.ReplaceHarvestsAtNightfall(
                producers
                    .GetEntities()
                    .Aggregate(Income.Empty, (sum, producer) => sum + producer.AccumulatedStoredIncome.Value)
            );
    }
}

public sealed class NoteStoresAtNightEndSystem(CoreContext core, UIContext ui, ICurrenciesAndResourcesService wallet)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Win, CoreMatcher.Defeat))
{
    protected override void ExecuteOnEach(CoreEntity outcome) =>
        ui.ReplaceStoresAtNightEnd(wallet.GetOwnPlayerIncome().resource);
}

public sealed class FlagNightStatisticsWithDestroyOnMorningInitializeSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.Day)
{
    /// <summary>
    /// Without a statistics entity the assignment is skipped, so a day that follows no recorded
    /// result changes nothing.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity day) => ui.NightStatisticsEntity?.IsDestroy = true;
}
