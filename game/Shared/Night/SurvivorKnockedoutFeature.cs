/*
 * Turns components that appear on core entities into calls to IStatisticsService. Each system
 * waits for one component, checks that the entity is of the right sort, and passes its ids on; the
 * service keeps the records and sums them up later. The main building is handled apart from other
 * buildings: it is recorded on Defeat, not on Dead.
 */
namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(typeof(AddSurvivorKnockedoutAtKnockedoutSurvivorSystem))]
public sealed partial class SurvivorKnockedoutFeature : Feature;

[Children(typeof(AddSurvivorDiedAtDeadSurvivorSystem))]
public sealed partial class SurvivorDiedFeature : Feature;

sealed class AddSurvivorKnockedoutAtKnockedoutSurvivorSystem(
    CoreContext core,
    MetaContext meta,
    IStatisticsService statistics
) : AddedSystem(core, CoreMatcher.Knockedout)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // Other entities can be knocked out too, so both components are required before their
        // values are read. ActiveSurvivor holds the id of the meta entity from which the service
        // finds the template.
        if (entity is { HasSurvivor: true, HasActiveSurvivor: true })
            statistics.RecordSurvivorKnockedOut(meta, entity.ActiveSurvivor.Value, entity.Survivor.SurvivorId);
    }
}

sealed class AddSurvivorDiedAtDeadSurvivorSystem(CoreContext core, MetaContext meta, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.Dead)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity is { HasSurvivor: true, HasActiveSurvivor: true })
            statistics.RecordSurvivorDied(meta, entity.ActiveSurvivor.Value, entity.Survivor.SurvivorId);
    }
}

sealed class RecordBuildingDestroyedSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.Dead)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // Outside combat a dead building is not recorded. The main building is excluded because
        // RecordMainBuildingDestroyedSystem reports it.
        if (
            Core.IsCombat
            && entity is { IsBuilding: true, HasBuildingTemplate: true }
            && entity.BuildingTemplate is { BuildingClass: not BuildingClass.MainBuilding } building
        )
            statistics.RecordBuildingDestroyed(building.BuildingId, building.TemplateId);
    }
}

sealed class RecordMainBuildingDestroyedSystem(CoreContext core, IStatisticsService statistics)
    : AddedSystem(core, CoreMatcher.Defeat)
{
    /// <summary>
    /// The main building is looked up by its class, not by whether it is dead. If there is none,
    /// nothing is recorded.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity defeat)
    {
        // When a saved game begins with a lost night, the main building is a ruin already.
        if (Core.GetEntitiesWithBuildingTemplate(BuildingClass.MainBuilding).FirstOrDefault() is { } main)
            statistics.RecordMainBuildingDestroyed(main.BuildingTemplate.BuildingId, main.BuildingTemplate.TemplateId);
    }
}
