/*
 * Feeds the statistics with enemies met for the first time, the night's power rating and the
 * results of nights and raids, and deletes records whose time is over. New enemies are noted
 * during the change itself, while the other systems react to a phase or an outcome. The deleting
 * systems share one base class and differ in the phase and in the group of records they clear.
 */
namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(typeof(CreateDiscoveredUnitWhenUnitIsUnknownSystem))]
public sealed partial class DiscoveredUnitFeature : Feature;

[Children(typeof(SetPowerRatingStatisticsOnNightStartSystem))]
public sealed partial class PowerRatingFeature : Feature;

/// <summary>
/// Notes enemies that the player meets for the first time. Spawns are gone before the statistics have their turn, so
/// the system listens inside the change.
/// </summary>
sealed class CreateDiscoveredUnitWhenUnitIsUnknownSystem(CoreContext core, IStatisticsService statistics)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.AllOf(CoreMatcher.Spawn, CoreMatcher.PartOfWave);

    protected override void EntityAdded(CoreEntity entity)
    {
        var unit = entity.Spawn.SpawnInfo.UnitToSpawn;
        // Nothing is noted without a player entity to tie the knowledge to.
        if (context.PlayerIdEntity is not { } player || context.TryGetEntityWithKnownUnitToPlayer(unit) is not null)
            return;

        statistics.RecordDiscoveredUnit(unit);
        // The knowledge is added within the same event, so a second spawn of the same unit in a
        // wave already finds it and isn't recorded twice.
        var knowledge = context.CreateEntity();
        knowledge.AddKnownUnitToPlayer(unit);
        knowledge.AddDependency(player.id);
    }
}

sealed class SetPowerRatingStatisticsOnNightStartSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplacePowerRatingStatistics(night.PowerRating);
}

sealed class CreateNightResultSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Win, CoreMatcher.Defeat))
{
    protected override void ExecuteOnEach(CoreEntity outcome)
    {
        // The server already has the result of a defeat that was loaded.
        if (outcome.HasDefeat && Core.HasNightDefeatResult)
            return;

        // The matcher lets in wins and defeats only, so an outcome without a win must have a
        // defeat to read.
        var (nightId, type) = outcome.HasWin
            ? (outcome.Win.NightId, outcome.Win.NightType)
            : (outcome.Defeat.NightId, outcome.Defeat.NightType);
        statistics.CreateNightResult(outcome.HasWin, nightId, type == NightTypes.Challenge);
    }
}

/// <summary>
/// Waits until the raid has its end as well. The length is counted in ticks: started at 1200 and
/// ended at 1500 gives 300, and a raid that never started gives 0.
/// </summary>
sealed class CreateRaidResultSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Raid, CoreMatcher.RaidEnd))
{
    protected override void ExecuteOnEach(CoreEntity raid) =>
        statistics.CreateRaidResult(
            raid.RaidEnd.Successful,
            raid.HasRaidStarted ? Core.Tick.CurrentTick - raid.RaidStarted.RaidStartedTick : 0
        );
}

/// <summary>
/// Only marks the records. A record chooses its lifetime by the flag it carries, as the auto-play
/// ticks do with IsDestroyOnStartNight.
/// </summary>
abstract class DestroyRecordsSystem(CoreContext core, IMatcher<CoreEntity> phase, IGroup<StatisticsEntity> records)
    : AddedSystem(core, phase)
{
    protected sealed override void ExecuteOnEach(CoreEntity entity)
    {
        foreach (var record in records)
            record.IsDestroy = true;
    }
}

sealed class DestroyOnStartDaySystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Day, statistics.GetGroup(StatisticsMatcher.DestroyOnStartDay));

sealed class DestroyOnStartNightSystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Night, statistics.GetGroup(StatisticsMatcher.DestroyOnStartNight));

/// <summary>
/// Raids begin a fight too, so these records also go at a raid, where those bound to the night
/// stay.
/// </summary>
sealed class DestroyOnStartCombatSystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Combat, statistics.GetGroup(StatisticsMatcher.DestroyOnStartCombat));
