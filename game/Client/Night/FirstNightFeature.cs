namespace Wrenfield.Dunmarrow.Diorama;

[Unlisted("NightSystemsProvider makes it for a beginner's first two nights.")]
public sealed class FirstNightFeature : Feature
{
    public FirstNightFeature(CoreContext core) => Add(new ClampBuildingHealthSystem(core));
}

/// <summary>
/// Keeps the buildings of a beginner's first nights from falling. Only fences can fall, and what nobody comes to
/// defend.
/// </summary>
public sealed class ClampBuildingHealthSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Health)
{
    const float LeastShare = 0.3f;
    const int PatienceTicks = 20 * DunmarrowSimulation.TicksPerSecond;

    readonly Dictionary<CoreEntityId, long> heldSinceTick = [];

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (
            entity is { IsBuilding: true, HasMaxHealth: true, HasBuildingTemplate: true }
            && entity.BuildingTemplate.BuildingClass != BuildingClass.Fence
            && entity.Health.Value < entity.MaxHealth.Value * LeastShare
            && !IsGivenUp(entity)
        )
            entity.ReplaceHealth(entity.MaxHealth.Value * LeastShare);
    }

    // Enemies who gnaw at a building beyond every guard's range would do so for ever, and the night would never end.
    bool IsGivenUp(CoreEntity building)
    {
        if (building.IsMainTarget || core.SpotsOf(building).Any())
            return false;

        heldSinceTick.TryAdd(building.id, core.Tick.CurrentTick);
        return core.Tick.CurrentTick - heldSinceTick[building.id] > PatienceTicks;
    }
}
