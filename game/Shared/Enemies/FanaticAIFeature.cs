/*
 * Runs a fanatic's leap as a chain of component changes. The start system sets JumpAttack and
 * JumpAttackTarget; the systems listed after it react by letting the fanatic fly, changing its
 * speed and damage and setting an end tick, which in turn prepares the shot. Once that tick is
 * reached, JumpAttackReset goes up and the LeapEndSystem classes undo the leap. They are listed
 * before the start, so an old leap is cleared away before a new one begins. JumpAttackTarget
 * outlives the leap and blocks the next one.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

/// <summary>A fanatic leaps at its target once; the next leap has to wait until that target is gone.</summary>
[Children(
    typeof(AddJumpAttackResetOnJumpAttackEndTickReachedTickSystem),
    typeof(RemoveJumpAttackFromFanaticOnJumpAttackResetSystem),
    typeof(RemoveJumpAttackEndTickFromFanaticOnJumpAttackResetSystem),
    typeof(JumpAttackStatModifierAreFlaggedWithDestroyOnJumpAttackResetSystem),
    typeof(RemoveFlyingFromFanaticOnJumpAttackResetSystem),
    typeof(RemoveJumpAttackResetOnJumpAttackResetSystem),
    typeof(StartJumpAttackForFirstTargetInRangeTickSystem),
    typeof(AddFlyingToFanaticOnJumpAttackSystem),
    typeof(RemoveJumpAttackAvailableFromFanaticOnJumpAttackSystem),
    typeof(AddAggroTargetToFanaticForJumpAttackTargetSystem),
    typeof(FanaticChangesWalkSpeedOnJumpAttackSystem),
    typeof(FanaticChangesDamageOnJumpAttackSystem),
    typeof(AddJumpAttackEndTickOnJumpAttackSystem),
    typeof(CreateDelayedShotFiredForFanaticOnJumpAttackEndTickSystem),
    typeof(AddJumpAttackAvailableOnDeadOrDestroyedJumpAttackTargetSystem)
)]
public sealed partial class FanaticAIFeature : Feature;

/// <summary>
/// Raises the flag that ends a leap: with an end tick of 110 it stays down at tick 109 and goes up
/// at 110. Dead fanatics are not matched, so a leap cut short by death is not ended from here.
/// </summary>
sealed class AddJumpAttackResetOnJumpAttackEndTickReachedTickSystem(CoreContext core)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.Fanatic, CoreMatcher.JumpAttackEndTick)
            .NoneOf(CoreMatcher.Dead, CoreMatcher.JumpAttackReset)
    )
{
    protected override void ExecuteOnEach(CoreEntity fanatic) =>
        fanatic.IsJumpAttackReset = Core.Tick.CurrentTick >= fanatic.JumpAttackEndTick.Value;
}

/// <summary>
/// Reacts to the reset flag and not to the end tick, because that tick is itself one of the things
/// to be removed.
/// </summary>
abstract class LeapEndSystem(CoreContext core) : AddedSystem(core, CoreMatcher.JumpAttackReset);

sealed class RemoveJumpAttackFromFanaticOnJumpAttackResetSystem(CoreContext core) : LeapEndSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic) => fanatic.IsJumpAttack = false;
}

sealed class RemoveJumpAttackEndTickFromFanaticOnJumpAttackResetSystem(CoreContext core) : LeapEndSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic)
    {
        if (fanatic.HasJumpAttackEndTick)
            fanatic.RemoveJumpAttackEndTick();
    }
}

sealed class JumpAttackStatModifierAreFlaggedWithDestroyOnJumpAttackResetSystem(CoreContext core) : LeapEndSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic)
    {
        // Finds the speed and the damage modifier alike, since both were made with this fanatic's
        // id, although the damage one sits on the weapon. Left alone, they would outlast the leap.
        foreach (var holder in Core.GetEntitiesWithJumpAttackDependency(fanatic.id))
            holder.IsDestroy = true;
    }
}

sealed class RemoveFlyingFromFanaticOnJumpAttackResetSystem(CoreContext core) : LeapEndSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic) => fanatic.IsFlying = false;
}

/// <summary>
/// Comes last of the ending systems, as the others react to this flag. If it stayed up, the fanatic
/// would no longer match the system that checks the end tick, and its next leap would not end.
/// </summary>
sealed class RemoveJumpAttackResetOnJumpAttackResetSystem(CoreContext core) : LeapEndSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic) => fanatic.IsJumpAttackReset = false;
}

sealed class StartJumpAttackForFirstTargetInRangeTickSystem(CoreContext core, MetaContext meta)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.Fanatic, CoreMatcher.JumpAttackAvailable))
{
    protected override void ExecuteOnEach(CoreEntity fanatic)
    {
        // If the target dies while the fanatic is in the air, the fanatic becomes available again
        // and loses its jump target before it has landed. IsJumpAttack then holds back a second
        // leap until the first has been reset.
        if (fanatic is not { IsDead: false, HasJumpAttackTarget: false, IsJumpAttack: false, HasTarget: true })
            return;

        var targetId = fanatic.HasAggroTarget ? fanatic.AggroTarget.EntityId : fanatic.Target.EntityId;
        // The target has to be something units can aim at, because the shot later finds its victim
        // through that component. An aggro target goes before the ordinary one.
        if (
            Core.TryGetEntityWithId(targetId)
                is { IsDead: false, IsDestroy: false, HasAimTargetableByUnits: true } target
            && fanatic.IsWithin(meta.Balance.GetFanatic().distanceForJumpAttack, target)
        )
        {
            fanatic.IsJumpAttack = true;
            fanatic.AddJumpAttackTarget(targetId);
        }
    }
}

abstract class LeapStartSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Fanatic, CoreMatcher.JumpAttack));

sealed class AddFlyingToFanaticOnJumpAttackSystem(CoreContext core) : LeapStartSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic) => fanatic.IsFlying = true;
}

sealed class RemoveJumpAttackAvailableFromFanaticOnJumpAttackSystem(CoreContext core) : LeapStartSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic) => fanatic.IsJumpAttackAvailable = false;
}

/// <summary>
/// Fixes the fanatic on what it leaps at, even if that came from Target. This must happen before
/// the shot is prepared, which takes its victim from the aggro target.
/// </summary>
sealed class AddAggroTargetToFanaticForJumpAttackTargetSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.JumpAttackTarget)
{
    protected override void ExecuteOnEach(CoreEntity fanatic) =>
        fanatic.ReplaceAggroTarget(fanatic.JumpAttackTarget.Value);
}

sealed class FanaticChangesWalkSpeedOnJumpAttackSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IWalkSpeedStatService walkSpeeds,
    IJumpAttackDependencyStatModifierEffectService modifiers
) : LeapStartSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic)
    {
        if (
            !fanatic.HasJumpAttackTarget
            || Core.TryGetEntityWithId(fanatic.JumpAttackTarget.Value) is not { HasTransform: true } target
        )
            return;

        // The distance and the time are both squared on purpose: the leap is balanced with this speed.
        var ticks = Math.Max(1, meta.Balance.GetFanatic().delayForJumpAttackHitTicks);
        // The minimum of one tick keeps this from dividing by zero. A target 6 away and a delay of
        // 3 ticks give 36 / 9 = 4.
        var speed = fanatic.SquaredDistanceTo(target) / (ticks * ticks);
        var holder = modifiers.CreateModifier(
            walkSpeeds,
            Core,
            stats,
            fanatic,
            StatModifierType.Set,
            speed,
            fanatic.id
        );
        holder.AddDependency(fanatic.id);
    }
}

sealed class FanaticChangesDamageOnJumpAttackSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IDamageBonusStatService damageBonuses,
    IJumpAttackDependencyStatModifierEffectService modifiers
) : LeapStartSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic)
    {
        if (Core.WeaponOf(fanatic) is not { } weapon)
            return;

        var factor = meta.Balance.GetFanatic().specialAttackDamageMultiplier;
        var holder = modifiers.CreateModifier(
            damageBonuses,
            Core,
            stats,
            weapon,
            StatModifierType.BaseMultiply,
            factor,
            fanatic.id
        );
        holder.AddDependency(fanatic.id);
    }
}

/// <summary>
/// Add relies on the end tick of the last leap being gone, which the ending systems see to. Even a
/// delay of 0 ends the leap on the next run at the earliest, as the check for it comes first in the
/// list.
/// </summary>
sealed class AddJumpAttackEndTickOnJumpAttackSystem(CoreContext core, MetaContext meta) : LeapStartSystem(core)
{
    protected override void ExecuteOnEach(CoreEntity fanatic) =>
        fanatic.AddJumpAttackEndTick(Core.Tick.CurrentTick + meta.Balance.GetFanatic().delayForJumpAttackHitTicks);
}

sealed class CreateDelayedShotFiredForFanaticOnJumpAttackEndTickSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.JumpAttackEndTick)
{
    protected override void ExecuteOnEach(CoreEntity fanatic)
    {
        // The shot is meant for the living victim behind the aggro target. Without a victim or a
        // weapon no shot is prepared, but the end tick stays and still ends the leap.
        if (
            fanatic is not { IsJumpAttack: true, HasAggroTarget: true }
            || Core.VictimBehind(fanatic.AggroTarget.EntityId) is not { } victim
            || Core.WeaponOf(fanatic) is not { } weapon
        )
            return;

        weapon.ReplaceDelayedShotFired(
            (int)Core.Tick.CurrentTick,
            (int)fanatic.JumpAttackEndTick.Value,
            victim.id,
            fanatic.id
        );
        weapon.ReplaceCurrentCooldown(meta.Balance.GetFanatic().delayForJumpAttackHitTicks);
    }
}

sealed class AddJumpAttackAvailableOnDeadOrDestroyedJumpAttackTargetSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Dead, CoreMatcher.Destroy))
{
    protected override void ExecuteOnEach(CoreEntity gone)
    {
        // Fanatics are found by the jump target they still hold, whether in the air or landed. As
        // this system is listed last, they can leap again from the next run on.
        foreach (var fanatic in Core.GetEntitiesWithJumpAttackTarget(gone.id))
        {
            fanatic.IsJumpAttackAvailable = true;
            fanatic.RemoveJumpAttackTarget();
        }
    }
}
