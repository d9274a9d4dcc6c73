/*
 * Creates one survivor spot entity for each spot in a building's template; a template without
 * spots adds none.
 */
namespace Wrenfield.Dunmarrow.DMShared;

sealed class SurvivorSpotsBuildingFactoryModule(IPhysicsService physics) : IBuildingFactoryModule
{
    /// <summary>
    /// The pattern covers both null and Upgrade, so a building passes with no job or while
    /// upgrading, but not once destroyed.
    /// </summary>
    public bool Condition(BuildingConfig config) =>
        !config.IsDestroyed() && config.Job() is null or BuildActionType.Upgrade;

    public void Build(in BuildingOrder order)
    {
        var building = order.Entity;
        var isAttackable = building.HasHitbox || building.HasLocalHitbox;
        var spots = order.Template.session.survivorSpots ?? [];

        for (var index = 0; index < spots.Length; index++)
        {
            // The index in the template's array is part of the id, so reordering that array
            // changes which spot an id means.
            var id = new SurvivorSpotId(index, order.Id);
            BuildingTemplates.SetSpot(order.Core.CreateEntity(), building, id, spots[index], isAttackable, physics);
        }
    }
}
