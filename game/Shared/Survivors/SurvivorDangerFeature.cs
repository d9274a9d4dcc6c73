/*
 * Keeps two survivor flags current. IsInDanger depends on the building where the survivor stands,
 * so it is renewed from both sides: when the building's health changes and when the survivor
 * changes spots. IsEngage shows that a survivor who is available for the night has a target.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(BuildingsWithHealthUpdateSurvivorDangerStatesSystem),
    typeof(SurvivorsThatChangeSpotsUpdateTheirDangerStateSystem)
)]
public sealed partial class SurvivorDangerFeature : Feature;

[Children(typeof(SetSurvivorEngageAtNightTickSystem))]
public sealed partial class EngageFeature : Feature;

sealed class BuildingsWithHealthUpdateSurvivorDangerStatesSystem(CoreContext core, MetaContext meta)
    : AddedSystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Health, CoreMatcher.MaxHealth)
            .NoneOf(CoreMatcher.Dead)
    )
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // The result is written both ways, so a repaired building clears the flag. Empty spots are
        // skipped.
        foreach (var spot in Core.SpotsOf(building))
            Core.OccupantOf(spot)?.IsInDanger = meta.IsBadlyDamaged(building);
    }
}

sealed class SurvivorsThatChangeSpotsUpdateTheirDangerStateSystem(CoreContext core, MetaContext meta)
    : ChangedSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.StationedInSurvivorSpot))
{
    /// <summary>
    /// Leaving a spot also runs this. No building is found then, and the flag becomes false.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity survivor) =>
        survivor.IsInDanger =
            Core.BuildingOf(Core.SpotOf(survivor)) is { HasHealth: true, HasMaxHealth: true } building
            && meta.IsBadlyDamaged(building);
}

sealed class SetSurvivorEngageAtNightTickSystem(CoreContext core)
    : ChangedSystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.Survivor, CoreMatcher.AvailableForNight, CoreMatcher.AimTarget)
            .NoneOf(CoreMatcher.Knockedout)
    )
{
    /// <summary>
    /// Runs on leaving the group too, so the match is tested again to clear the flag.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity survivor) =>
        survivor.IsEngage = Matcher.Matches(survivor) && !survivor.IsDead;
}
