/*
 * Gives the other systems short calls to let income, experience or a price fly between a building
 * and the counters.
 */
namespace Wrenfield.Dunmarrow.Diorama;

static class BuildingCollectables
{
    public static void FlyFrom(this ICollectibleResourceFactory flights, CoreEntity building, Income income) =>
        flights.CreateCollectable(income, ButtonOf(building));

    public static void FlyPriceTo(this ICollectibleResourceFactory flights, CoreEntity? building, Costs price)
    {
        // A site that is missing or has no transform has no position to fly to, so no payment is
        // shown.
        if (building is { HasTransform: true })
            flights.CreatePayment(price, building.Transform.Value.Position);
    }

    public static void FlyExperienceFrom(this ICollectibleResourceFactory flights, CoreEntity building)
    {
        if (building.HasExperienceGain)
            flights.CreateCollectable(
                RewardObjectType.PlayerXP,
                (int)building.ExperienceGain.Value,
                ButtonOf(building)
            );
    }

    /// <summary>
    /// The name and the entity id must match those of the building's control, or no source is found
    /// and nothing flies.
    /// </summary>
    static EntityInteractableUIId<CoreEntityId> ButtonOf(CoreEntity building) => new("SimpleBuilding", building.id);
}
