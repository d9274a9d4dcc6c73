/*
 * Lets rules find Core entities by a value inside a component instead of searching a group.
 * AddCustomIndices registers each index under a name from CustomEntityIndices, with a matcher that
 * picks the entities and a function that reads the key, and keeps it in a field. The lookup
 * methods only pass their arguments to those fields, so they work only after AddCustomIndices has
 * run. An EntityIndex answers with a set of entities, a PrimaryEntityIndex with one entity or
 * null.
 */
namespace Wrenfield.Dunmarrow.DMShared;

// The indices that no marker describes: keys of several fields, second keys, and groups of two components.
public sealed partial class CoreContext
{
    /// <summary>
    /// Many spots can share a state, so this is a set index and not a primary one.
    /// </summary>
    EntityIndex<CoreEntity, SurvivorSpotStates> survivorSpotState = null!;
    /// <summary>
    /// This and the next three indices are keyed by the weapon's entity id, not by the id of the
    /// entity that carries the effect. Each covers a different effect component, so one weapon can
    /// have an entry in all four.
    /// </summary>
    PrimaryEntityIndex<CoreEntity, CoreEntityId> survivorAccuracyEffect = null!;
    PrimaryEntityIndex<CoreEntity, CoreEntityId> survivorCritChanceEffect = null!;
    PrimaryEntityIndex<CoreEntity, CoreEntityId> survivorCritDamageBonusEffect = null!;
    PrimaryEntityIndex<CoreEntity, CoreEntityId> survivorDamageBonusEffect = null!;
    /// <summary>
    /// The building, construction and ruin indices share one key, the BuildingClass of
    /// BuildingTemplate, and differ only in the second component they demand. This keeps a ruin of
    /// some class out of a search for standing buildings of that class.
    /// </summary>
    EntityIndex<CoreEntity, BuildingClass> buildingWithBuildingClass = null!;
    EntityIndex<CoreEntity, BuildingClass> constructionWithBuildingClass = null!;
    EntityIndex<CoreEntity, BuildingClass> ruinWithBuildingClass = null!;
    /// <summary>
    /// The key takes both fences and both positions, so two connections between the same pair of
    /// fences stay apart as long as a position differs.
    /// </summary>
    PrimaryEntityIndex<CoreEntity, (CoreEntityId, CoreEntityId, Int2, Int2)> connectedFence = null!;
    EntityIndex<CoreEntity, CoreEntityId> connectedFromFence = null!;
    EntityIndex<CoreEntity, CoreEntityId> connectedToFence = null!;

    public EntitySet<CoreEntity> GetEntitiesWithSurvivorSpotState(SurvivorSpotStates value) =>
        survivorSpotState.GetEntities(value);

    /// <summary>
    /// Null means that no entity with SurvivorAccuracyEffect names this weapon; callers have to
    /// allow for it, as with the other three effect lookups.
    /// </summary>
    public CoreEntity? TryGetEntityWithSurvivorAccuracyEffectForWeapon(CoreEntityId weapon) =>
        survivorAccuracyEffect.GetEntity(weapon);

    public CoreEntity? TryGetEntityWithSurvivorCritChanceEffectForWeapon(CoreEntityId weapon) =>
        survivorCritChanceEffect.GetEntity(weapon);

    public CoreEntity? TryGetEntityWithSurvivorCritDamageBonusEffectForWeapon(CoreEntityId weapon) =>
        survivorCritDamageBonusEffect.GetEntity(weapon);

    public CoreEntity? TryGetEntityWithSurvivorDamageBonusEffectForWeapon(CoreEntityId weapon) =>
        survivorDamageBonusEffect.GetEntity(weapon);

    public EntitySet<CoreEntity> GetEntitiesWithBuildingAndBuildingClass(BuildingClass buildingClass) =>
        buildingWithBuildingClass.GetEntities(buildingClass);

    public EntitySet<CoreEntity> GetEntitiesWithConstructionAndBuildingClass(BuildingClass buildingClass) =>
        constructionWithBuildingClass.GetEntities(buildingClass);

    public EntitySet<CoreEntity> GetEntitiesWithRuinAndBuildingClass(BuildingClass buildingClass) =>
        ruinWithBuildingClass.GetEntities(buildingClass);

    /// <summary>
    /// Direction matters: a connection stored from fence 4 to fence 7 isn't found by asking for 7
    /// to 4. The positions have to be swapped along with the fences.
    /// </summary>
    public CoreEntity? TryGetEntityWithCustomConnectedFence(
        CoreEntityId fromFence,
        CoreEntityId toFence,
        Int2 fromPosition,
        Int2 toPosition
    ) => connectedFence.GetEntity((fromFence, toFence, fromPosition, toPosition));

    /// <summary>
    /// Finds only connections that start at the fence. To get all connections that touch it,
    /// combine this with GetEntitiesWithConnectedToFence.
    /// </summary>
    public EntitySet<CoreEntity> GetEntitiesWithConnectedFromFence(CoreEntityId fromFence) =>
        connectedFromFence.GetEntities(fromFence);

    public EntitySet<CoreEntity> GetEntitiesWithConnectedToFence(CoreEntityId toFence) =>
        connectedToFence.GetEntities(toFence);

    /// <summary>
    /// The fields are declared with null! and get their value only here. A new index needs its
    /// field, a name, a registration here and a lookup method.
    /// </summary>
    partial void AddCustomIndices()
    {
        survivorSpotState = AddIndex(CustomEntityIndices.CoreSurvivorSpotState, CoreMatcher.SurvivorSpotState, e =>
            e.SurvivorSpotState.Value
        );
        survivorAccuracyEffect = AddPrimaryIndex(
            CustomEntityIndices.CustomSurvivorAccuracyEffect,
            CoreMatcher.SurvivorAccuracyEffect,
            e => e.SurvivorAccuracyEffect.WeaponEntityId
        );
        survivorCritChanceEffect = AddPrimaryIndex(
            CustomEntityIndices.CustomSurvivorCritChanceEffect,
            CoreMatcher.SurvivorCritChanceEffect,
            e => e.SurvivorCritChanceEffect.WeaponEntityId
        );
        survivorCritDamageBonusEffect = AddPrimaryIndex(
            CustomEntityIndices.CustomSurvivorCritDamageBonusEffect,
            CoreMatcher.SurvivorCritDamageBonusEffect,
            e => e.SurvivorCritDamageBonusEffect.WeaponEntityId
        );
        survivorDamageBonusEffect = AddPrimaryIndex(
            CustomEntityIndices.CustomSurvivorDamageBonusEffect,
            CoreMatcher.SurvivorDamageBonusEffect,
            e => e.SurvivorDamageBonusEffect.WeaponEntityId
        );
        // AllOf demands both components, since the key is read from BuildingTemplate while
        // Building decides membership. An entity with a template but no Building isn't listed.
        buildingWithBuildingClass = AddIndex(
            CustomEntityIndices.CustomBuildingWithBuildingClass,
            CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.BuildingTemplate),
            e => e.BuildingTemplate.BuildingClass
        );
        constructionWithBuildingClass = AddIndex(
            CustomEntityIndices.CustomConstructionWithBuildingClass,
            CoreMatcher.AllOf(CoreMatcher.Construction, CoreMatcher.BuildingTemplate),
            e => e.BuildingTemplate.BuildingClass
        );
        ruinWithBuildingClass = AddIndex(
            CustomEntityIndices.CustomRuinWithBuildingClass,
            CoreMatcher.AllOf(CoreMatcher.Ruin, CoreMatcher.BuildingTemplate),
            e => e.BuildingTemplate.BuildingClass
        );
        // The tuple's order has to match the one TryGetEntityWithCustomConnectedFence builds. The
        // compiler wouldn't notice if the two fences, or the two positions, were swapped, as their
        // types are equal.
        connectedFence = AddPrimaryIndex(CustomEntityIndices.CustomConnectedFence, CoreMatcher.ConnectedFence, e =>
            (
                e.ConnectedFence.FromFence,
                e.ConnectedFence.ToFence,
                e.ConnectedFence.FromPosition,
                e.ConnectedFence.ToPosition
            )
        );
        // ConnectedFence feeds three indices: the full key above, and one for either end. A
        // connection from 4 to 7 is listed under 4 here and under 7 in the next.
        connectedFromFence = AddIndex(CustomEntityIndices.CustomConnectedFromFence, CoreMatcher.ConnectedFence, e =>
            e.ConnectedFence.FromFence
        );
        connectedToFence = AddIndex(CustomEntityIndices.CustomConnectedToFence, CoreMatcher.ConnectedFence, e =>
            e.ConnectedFence.ToFence
        );
    }
}
