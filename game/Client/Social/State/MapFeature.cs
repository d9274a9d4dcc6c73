/*
 * Keeps the interface's leaderboard in step with the maps and their villages. A new MapId makes
 * sure of a board through one factory, and villages joining a map have its rows rebuilt through
 * another. The board's system is listed first because the row factory looks up a board that must
 * already exist.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CreateLeaderboardInfoForNewMapSystem), typeof(UpdateLeaderboardInfoForNewVillageOfMapSystem))]
public sealed partial class MapFeature : Feature;

public sealed class CreateLeaderboardInfoForNewMapSystem(MetaContext meta, UIContext ui, IMapLeaderboardFactory factory)
    : MetaAddedSystem(meta, MetaMatcher.MapId)
{
    protected override void ExecuteOnEach(MetaEntity map) => factory.CreateOrUpdate(map.MapId.Value, Meta, ui);
}

public sealed class UpdateLeaderboardInfoForNewVillageOfMapSystem(
    MetaContext meta,
    UIContext ui,
    IMapLeaderboardEntryFactory factory
) : ReactiveSystem<MetaEntity>(meta.CreateCollector(MetaMatcher.VillageOfMap.Added()))
{
    /// <summary>
    /// A village may have lost the component between being collected and being handled, and Execute
    /// reads it.
    /// </summary>
    protected override bool Filter(MetaEntity village) => village.HasVillageOfMap;

    protected override void Execute(List<MetaEntity> villages)
    {
        // The factory rebuilds all rows of a map at once, so several villages arriving together
        // need just one call per map.
        foreach (var mapId in villages.Select(village => village.VillageOfMap.MapEntityId).Distinct())
        {
            if (meta.TryGetEntityWithId(mapId) is { HasMapId: true } map)
                factory.CreateOrUpdate(map.MapId.Value, meta, ui);
        }
    }
}
