/*
 * Ties survivor states to fighting and clears the hired flag of a mercenary who is being
 * destroyed. When a combat entity appears, idle survivors become alarmed; the reset after combat
 * puts those in another state back to idle.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(SetSurvivorStateToAlarmedSystem), typeof(ResetSurvivorStatesSystem))]
public sealed partial class SurvivorFeature : Feature;

[Children(typeof(MercenariesAreNoLongerHiredWhenDestroySystem))]
public sealed partial class MercenariesFeature : Feature;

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
    /// <summary>
    /// The matcher demands ActiveSurvivor, so the account is null here just when no meta entity has
    /// that id, and then nothing is written. Strangers are kept out by the matcher.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity survivor) => meta.AccountOf(survivor)?.IsMercenaryHired = false;
}
