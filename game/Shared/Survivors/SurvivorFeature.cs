using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetSurvivorStateToAlarmedSystem
        ResetSurvivorStatesSystem
        """
)]
public sealed partial class SurvivorFeature : Feature;

[Children(
    """
        MercenariesAreNoLongerHiredWhenDestroySystem
        """
)]
public sealed partial class MercenariesFeature : Feature;

[Children(
    """
        BuildingsWithHealthUpdateSurvivorDangerStatesSystem
        SurvivorsThatChangeSpotsUpdateTheirDangerStateSystem
        """
)]
public sealed partial class SurvivorDangerFeature : Feature;

[Children(
    """
        SetSurvivorEngageAtNightTickSystem
        """
)]
public sealed partial class EngageFeature : Feature;

[Children(
    """
        UpdateAvailableForNightSystem
        AssignAllSurvivorsForNightSystem
        """
)]
public sealed partial class AvailableForNightFeature : Feature;

[Children(
    """
        RemoveKnockoutSystem
        """
)]
public sealed partial class KnockoutFeature : Feature;

sealed class SetSurvivorStateToAlarmedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Combat)
{
    protected override void ExecuteOnEach(CoreEntity combat)
    {
        foreach (var survivor in Core.GetEntitiesWithSurvivorState(SurvivorStates.Idle))
            survivor.ReplaceSurvivorState(SurvivorStates.Alarmed);
    }
}

sealed class ResetSurvivorStatesSystem(CoreContext core) : AfterCombatSystem(core, CoreMatcher.SurvivorState)
{
    protected override void Reset(CoreEntity survivor)
    {
        if (survivor.SurvivorState.Value != SurvivorStates.Idle)
            survivor.ReplaceSurvivorState(SurvivorStates.Idle);
    }
}

sealed class MercenariesAreNoLongerHiredWhenDestroySystem(CoreContext core, MetaContext meta)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor, CoreMatcher.Destroy).NoneOf(CoreMatcher.StrangerSurvivor)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor) => meta.AccountOf(survivor)?.IsMercenaryHired = false;
}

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
        foreach (var spot in Core.SpotsOf(building))
            Core.OccupantOf(spot)?.IsInDanger = meta.IsBadlyDamaged(building);
    }
}

sealed class SurvivorsThatChangeSpotsUpdateTheirDangerStateSystem(CoreContext core, MetaContext meta)
    : ChangedSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.StationedInSurvivorSpot))
{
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
    protected override void ExecuteOnEach(CoreEntity survivor) =>
        survivor.IsEngage = Matcher.Matches(survivor) && !survivor.IsDead;
}

sealed class UpdateAvailableForNightSystem(CoreContext core, MetaContext meta, ISurvivorService survivorService)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Survivor.Added(),
            CoreMatcher.AssignedForNight.AddedOrRemoved(),
            CoreMatcher.Knockedout.AddedOrRemoved(),
            CoreMatcher.Night.Removed(),
            CoreMatcher.OnMission.AddedOrRemoved(),
            // The status follows the end of a mission a tick late.
            CoreMatcher.SurvivorStatus.Added()
        ),
        meta.CreateCollector(MetaMatcher.Recovering.AddedOrRemoved())
    )
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.ActiveSurvivor);

    protected override void ExecuteOnce()
    {
        foreach (var survivor in survivors)
            survivor.IsAvailableForNight = survivorService.IsAvailableForNight(meta, survivor);
    }
}

sealed class AssignAllSurvivorsForNightSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Day)
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.ActiveSurvivor);

    protected override void ExecuteOnEach(CoreEntity day)
    {
        foreach (var survivor in survivors)
            survivor.IsAssignedForNight = true;
    }
}

sealed class RemoveKnockoutSystem(CoreContext core)
    : AfterCombatSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.Knockedout))
{
    protected override void Reset(CoreEntity survivor) => survivor.IsKnockedout = false;
}
