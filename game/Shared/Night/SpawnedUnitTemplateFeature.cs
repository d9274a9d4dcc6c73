namespace Wrenfield.Dunmarrow.DMShared.Statistics;

/// <summary>Notes each type of unit that came.</summary>
[Unlisted("The game does without it, so its night results list none.")]
public sealed class SpawnedUnitTemplateFeature(StatisticsContext statisticsContext, CoreContext coreContext)
    : Feature(new CreateSpawnedUnitTemplateSystem(statisticsContext, coreContext));

/// <summary>
/// Notes each type of enemy once a night. Spawns are gone before the statistics have their turn, so the system listens
/// inside the change.
/// </summary>
sealed class CreateSpawnedUnitTemplateSystem(StatisticsContext statistics, CoreContext core)
    : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.Spawn;

    protected override void EntityAdded(CoreEntity entity)
    {
        var unit = entity.Spawn.SpawnInfo.UnitToSpawn;
        if (statistics.TryGetEntityWithSpawnedUnitTemplate(unit) is not null)
            return;

        var record = statistics.CreateEntity();
        record.AddSpawnedUnitTemplate(unit);
        record.IsDestroyOnStartDay = true;
    }
}
