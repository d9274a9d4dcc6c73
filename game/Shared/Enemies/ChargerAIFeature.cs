/*
 * Runs the charger through charging, charged and running, and back again. A countdown leads to the
 * charged state, which brings a damage bonus on the weapon and starts a run that speeds up over
 * time. The first three systems merely set ResetCharger. Each state feature then begins with its
 * own reset system that undoes its part, and the last system clears the flag. The order of
 * children matters, because resets must come before new states are started and the flag must last
 * until all of them have seen it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

/// <summary>A charger gathers strength while it walks, then runs. Its first blow, a blast or a stun ends all of it.</summary>
[Children(
    typeof(ResetChargerOnExplosiveDamageSystem),
    typeof(ResetChargerOnChargedHitSystem),
    typeof(ResetStunnedChargerSystem),
    typeof(ChargingStateFeature),
    typeof(RunningStateFeature),
    typeof(ChargedFeature),
    typeof(ChargedAttackFeature),
    typeof(ClearResetChargerSystem)
)]
public sealed partial class ChargerAIFeature : Feature;

sealed class ResetChargerOnExplosiveDamageSystem(CoreContext core) : LandedDamageSystem(core)
{
    protected override void OnHit(CoreEntity victim, CoreEntity damage)
    {
        if (victim.IsCharger && damage.Damage.Value.damageType == DamageType.Explosive)
            victim.IsResetCharger = true;
    }
}

sealed class ResetChargerOnChargedHitSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Damage)
{
    protected override void ExecuteOnEach(CoreEntity damage)
    {
        // The instigator may no longer exist, in which case the lookup gives null and the pattern
        // fails. A charger in none of the three states has nothing to lose, so it is not reset.
        if (
            Core.TryGetEntityWithId(damage.Damage.InstigatorEntityId) is { IsCharger: true } charger
            && (charger.IsChargingState || charger.IsChargedState || charger.IsRunningState)
        )
            charger.IsResetCharger = true;
    }
}

sealed class ResetStunnedChargerSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Charger, CoreMatcher.Stunned))
{
    protected override void ExecuteOnEach(CoreEntity charger) => charger.IsResetCharger = true;
}

[Children(typeof(ResetChargingSystem), typeof(StartChargingGroupSystem), typeof(TickGroupRemainingChargeTimeSystem))]
public sealed partial class ChargingStateFeature : Feature;

/// <summary>
/// The flag is left in place here, since the running, charged and attack features still have to
/// react to it.
/// </summary>
sealed class ResetChargingSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ResetCharger)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        if (charger.HasRemainingChargeTime)
            charger.RemoveRemainingChargeTime();
        charger.IsChargingState = false;
    }
}

sealed class StartChargingGroupSystem(CoreContext core, MetaContext meta)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.Charger)
            .NoneOf(CoreMatcher.ChargingState, CoreMatcher.RunningState, CoreMatcher.ChargedState)
    )
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        // A stunned or aiming charger stays in the matched group, so it is tried again on a later
        // tick.
        if (charger.IsStunned || charger.HasAimTarget)
            return;

        charger.IsChargingState = true;
        charger.ReplaceRemainingChargeTime(meta.Balance.GetCharger().chargeDurationTicks);
    }
}

sealed class TickGroupRemainingChargeTimeSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.RemainingChargeTime)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        // Aiming pauses the countdown and does not restart it. Replacing the component also wakes
        // StartChargeSystem, which is how the end of the countdown is noticed.
        if (!charger.HasAimTarget)
            charger.ReplaceRemainingChargeTime(charger.RemainingChargeTime.Value - 1);
    }
}

[Children(
    typeof(ResetRunningSystem),
    typeof(StartRunningSystem),
    typeof(TickGroupAccelerationTimeSystem),
    typeof(UpdateWalkSpeedSystem)
)]
public sealed partial class RunningStateFeature : Feature;

sealed class ResetRunningSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ResetCharger)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        // The timer is already gone if the charger had reached full speed.
        if (charger.HasRemainingAccelerationToMaxSpeedTime)
            charger.RemoveRemainingAccelerationToMaxSpeedTime();
        // The holder of the speed modifier is found by the charger's id. If the run never changed
        // the speed there is none, and nothing happens.
        Core.TryGetEntityWithRunSpeedDependency(charger.id)?.IsDestroy = true;
        charger.IsRunningState = false;
    }
}

sealed class StartRunningSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.ChargedState)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        // This charger is about to lose its charge. If it began to run now, nothing would ever stop it.
        if (charger.IsResetCharger)
            return;

        charger.IsRunningState = true;
        charger.ReplaceRemainingAccelerationToMaxSpeedTime(meta.Balance.GetCharger().chargeToFullSpeedDurationTicks);
    }
}

sealed class TickGroupAccelerationTimeSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.RemainingAccelerationToMaxSpeedTime)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        if (!charger.HasAimTarget)
            charger.ReplaceRemainingAccelerationToMaxSpeedTime(charger.RemainingAccelerationToMaxSpeedTime.Value - 1);
    }
}

sealed class UpdateWalkSpeedSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IWalkSpeedStatService walkSpeeds,
    IRunSpeedDependencyStatModifierEffectService modifiers
) : AddedSystem(core, CoreMatcher.RemainingAccelerationToMaxSpeedTime)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        var values = meta.Balance.GetCharger();
        var ticksLeft = charger.RemainingAccelerationToMaxSpeedTime.Value;
        // The cast keeps the fraction, as whole-number division would give 0 for anything below
        // the full duration. At zero or less the share is 0, which also avoids dividing by a
        // duration of zero.
        var share = ticksLeft > 0 ? (float)ticksLeft / values.chargeToFullSpeedDurationTicks : 0;
        // Speed rises quickly at first and levels off. With a multiplier of 3 and 10 ticks in all,
        // 10 left gives 1, 5 left gives 2 * (1 - 0.125) + 1 = 2.75, and 0 left gives 3.
        var factor = (values.chargePhaseWalkSpeedMultiplier - 1) * (1 - share * share * share) + 1;

        var holder = modifiers.ReplaceModifier(
            walkSpeeds,
            Core,
            stats,
            charger,
            StatModifierType.BaseMultiply,
            factor,
            charger.id
        );
        // This runs again at every change of the timer and may get back the same holder, so the
        // dependency is added just the first time.
        if (!holder.HasDependency)
            holder.AddDependency(charger.id);
        // Removing the timer stops further updates but leaves the modifier, so full speed lasts
        // until a reset destroys its holder.
        if (ticksLeft <= 0)
            charger.RemoveRemainingAccelerationToMaxSpeedTime();
    }
}

[Children(
    typeof(ResetChargeSystem),
    typeof(ClearDamageBonusSystem),
    typeof(StartChargeSystem),
    typeof(ChargeDamageBonusSystem)
)]
public sealed partial class ChargedFeature : Feature;

sealed class ResetChargeSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ResetCharger)
{
    protected override void ExecuteOnEach(CoreEntity charger) => charger.IsChargedState = false;
}

/// <summary>
/// Reacts to the loss of ChargedState, so it must come after ResetChargeSystem for the bonus to end
/// in the same pass.
/// </summary>
sealed class ClearDamageBonusSystem(CoreContext core) : RemovedSystem(core, CoreMatcher.ChargedState)
{
    protected override void ExecuteOnEach(CoreEntity charger) =>
        Core.TryGetEntityWithChargedDependency(charger.id)?.IsDestroy = true;
}

sealed class StartChargeSystem(CoreContext core) : AddedSystem(core, CoreMatcher.RemainingChargeTime)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        // Woken by each change of the countdown. It waits until the value falls below 1, and
        // ignores a charger that has left the charging state.
        if (charger.RemainingChargeTime.Value >= 1 || !charger.IsChargingState)
            return;

        charger.IsChargedState = true;
        charger.IsChargingState = false;
        charger.RemoveRemainingChargeTime();
    }
}

sealed class ChargeDamageBonusSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IDamageBonusStatService damageBonuses,
    IChargedDependencyStatModifierEffectService modifiers
) : AddedSystem(core, CoreMatcher.ChargedState)
{
    protected override void ExecuteOnEach(CoreEntity charger)
    {
        // Without a weapon there is nothing to carry the bonus, but the charger still counts as
        // charged and runs.
        if (Core.WeaponOf(charger) is not { } weapon)
            return;

        var factor = meta.Balance.GetCharger().chargeAttackDamageMultiplier;
        var holder = modifiers.CreateModifier(
            damageBonuses,
            Core,
            stats,
            weapon,
            StatModifierType.BaseMultiply,
            factor,
            charger.id
        );
        // The modifier acts on the weapon but depends on the charger's id, which is the key
        // ClearDamageBonusSystem uses to find it.
        holder.AddDependency(charger.id);
    }
}

[Children(typeof(ResetChargedAttackSystem), typeof(ChargedAttackSystem))]
public sealed partial class ChargedAttackFeature : Feature;

sealed class ResetChargedAttackSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ResetCharger)
{
    protected override void ExecuteOnEach(CoreEntity charger) => charger.IsChargedAttack = false;
}

sealed class ChargedAttackSystem(CoreContext core) : AddedSystem(core, CoreMatcher.DelayedShotFired)
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        // A reset in this pass has already cleared ChargedState, so a shot fired by such a charger
        // is not marked as a charged attack.
        if (
            Core.TryGetEntityWithId(weapon.DelayedShotFired.InstigatorEntityId) is
            { IsChargedState: true, IsDead: false } charger
        )
            charger.IsChargedAttack = true;
    }
}

/// <summary>
/// Must stay last, as StartRunningSystem reads the flag directly. Clearing it also lets the next
/// reset count as newly added and wake the reset systems again.
/// </summary>
sealed class ClearResetChargerSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ResetCharger)
{
    protected override void ExecuteOnEach(CoreEntity charger) => charger.IsResetCharger = false;
}
