namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A night that brings systems of its own, as a tutorial does.</summary>
public interface IScriptedNight
{
    /// <summary>
    /// Returns the systems of a night that is scripted here, active and ready to run; null for any other night.
    /// </summary>
    Systems? TryStart(NightComponent night);
}

/// <summary>The first scripted night that knows the night has it; otherwise a beginner's first two get a safety net.</summary>
public sealed class NightSystemsProvider(CoreContext core, params IScriptedNight[] scriptedNights)
    : INightSystemsProvider
{
    public Systems? CreateFor(NightComponent nightComponent)
    {
        foreach (var scripted in scriptedNights)
        {
            if (scripted.TryStart(nightComponent) is { } systems)
                return systems;
        }
        if (nightComponent.NightIndex is not (0 or 1))
            return null;

        var feature = new FirstNightFeature(core);
        feature.ActivateReactiveSystems();
        return feature;
    }

    public void TearDown(Systems? systems)
    {
        systems?.DeactivateReactiveSystems();
        systems?.TearDown();
    }
}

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
