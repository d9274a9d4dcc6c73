namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(FirstTargetInRangeStartToRollSystem),
    typeof(ExploderChangesWalkspeedOnRollSystem),
    typeof(CreateShotFiredWhenExploderDiedSystem),
    typeof(ExploderLooseHealthOnDelayedShotFiredSystem)
)]
public sealed partial class ExploderAIFeature : Feature;

sealed class FirstTargetInRangeStartToRollSystem(CoreContext core, MetaContext meta)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.Exploder).NoneOf(CoreMatcher.Dead, CoreMatcher.Roll))
{
    protected override void ExecuteOnEach(CoreEntity exploder)
    {
        var roll = meta.Balance.GetRoll();
        if (
            exploder.HasTarget
            && Core.TryGetEntityWithId(exploder.Target.EntityId) is { } target
            && exploder.IsWithin(roll.distanceForStartRoll, target)
        )
            exploder.AddRoll(roll.walkSpeedMultiplier);
    }
}

sealed class ExploderChangesWalkspeedOnRollSystem(CoreContext core, StatContext stats, IWalkSpeedStatService walkSpeeds)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Exploder, CoreMatcher.Roll).NoneOf(CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity exploder) =>
        walkSpeeds.CreateStatModifier(
            stats,
            exploder,
            StatModifierType.BaseMultiply,
            exploder.Roll.WalkSpeedMultiplier
        );
}

/// <summary>A dead exploder explodes exactly once, whether it was shot or began an attack.</summary>
sealed class CreateShotFiredWhenExploderDiedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Exploder, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity exploder)
    {
        if (Core.WeaponOf(exploder) is not { } weapon)
            return;

        if (weapon.HasDelayedShotFired)
        {
            // The exploder has died between its attack and the explosion. The attack of a dead enemy is called off, so
            // the explosion has to come now.
            var victim = Core.TryGetEntityWithId(weapon.DelayedShotFired.TargetEntityId);
            weapon.RemoveDelayedShotFired();
            weapon.AddShotFired(victim is { IsDead: false } ? victim.id : exploder.id, exploder.id);
        }
        else if (!weapon.HasCurrentCooldown)
        {
            weapon.AddShotFired(exploder.id, exploder.id);
        }
    }
}

sealed class ExploderLooseHealthOnDelayedShotFiredSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.DelayedShotFired)
{
    /// <summary>
    /// An exploder dies of its own attack. In the next tick, the running cooldown tells the system for its death that
    /// the weapon has fired already, or it would explode twice.
    /// </summary>
    const int MinCooldownTicks = 2;

    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        if (
            !weapon.HasEquippedBy
            || Core.TryGetEntityWithId(weapon.EquippedBy.EntityId) is not { IsExploder: true } exploder
        )
            return;

        exploder.ReplaceHealth(0);
        if (!weapon.HasCurrentCooldown || weapon.CurrentCooldown.Value < MinCooldownTicks)
            weapon.ReplaceCurrentCooldown(MinCooldownTicks);
    }
}
