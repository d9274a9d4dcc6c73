/*
 * Keeps hidden units out of the survivors' aim and decides what gives a unit away. Gaining Hidden
 * takes the aimable flag off, while having an aim target or being named by a damage entity clears
 * Hidden. That removal then wakes the last system, which hands the aimable flag back.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(HiddenUnitsAreNotAimTargetableBySurvivors),
    typeof(HiddenUnitsThatHaveAnAimTargetAreRevealedSystem),
    typeof(HiddenUnitsThatTakeDamageAreRevealedSystem),
    typeof(UnitsThatAreNotHiddenAnymoreBecomeAimTargetableBySurvivors)
)]
public sealed partial class HiddenFeature : Feature;

sealed class HiddenUnitsAreNotAimTargetableBySurvivors(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.AimTargetableBySurvivors, CoreMatcher.Hidden))
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.IsAimTargetableBySurvivors = false;
}

sealed class HiddenUnitsThatHaveAnAimTargetAreRevealedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AimTarget, CoreMatcher.Hidden))
{
    protected override void ExecuteOnEach(CoreEntity unit) => unit.IsHidden = false;
}

sealed class HiddenUnitsThatTakeDamageAreRevealedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Damage)
{
    /// <summary>
    /// The matched entity is the damage, not the unit, so the victim is looked up by id. If it's
    /// gone, nothing is set.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity damage) =>
        Core.TryGetEntityWithId(damage.Damage.TargetEntityId)?.IsHidden = false;
}

sealed class UnitsThatAreNotHiddenAnymoreBecomeAimTargetableBySurvivors(CoreContext core)
    : RemovedSystem(core, CoreMatcher.Hidden)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.IsUnit)
            entity.IsAimTargetableBySurvivors = true;
    }
}
