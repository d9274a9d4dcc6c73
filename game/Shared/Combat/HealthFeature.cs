/*
 * Turns landed damage into lost health, then follows up on what the new health value means.
 * Writing Health wakes the system that caps it and the one that decides death, and the Dead flag
 * in turn wakes the one that credits a killer. When Health goes away, MaxHealth goes with it.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(ApplyDamageToHealthSystem),
    typeof(LimitHealthToMaxHealthSystem),
    typeof(DeathSystem),
    typeof(AddKilledByToDeadUnitsSystem),
    typeof(RemoveMaxHealthOnHealthRemovedSystem)
)]
public sealed partial class HealthFeature : Feature;

sealed class ApplyDamageToHealthSystem(
    CoreContext core,
    MetaContext meta,
    ICalculateDamageService formula,
    IBonusesService bonuses
) : LandedDamageSystem(core)
{
    protected override void OnHit(CoreEntity victim, CoreEntity damage)
    {
        // The result isn't clamped: 3 health minus 5 damage stores -2, which DeathSystem treats
        // like 0.
        if (victim is { HasHealth: true, IsInvulnerable: false })
            victim.ReplaceHealth(victim.Health.Value - formula.CalculateDamage(Core, meta, damage, victim, bonuses));
    }
}

sealed class LimitHealthToMaxHealthSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Health)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasMaxHealth && entity.Health.Value > entity.MaxHealth.Value)
            entity.ReplaceHealth(entity.MaxHealth.Value);
    }
}

sealed class DeathSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Health, CoreMatcher.Mortal).NoneOf(CoreMatcher.Dead))
{
    /// <summary>
    /// Zero counts as dead: 5 health less 5 damage sets the flag, 1 health left doesn't. The
    /// matcher leaves out the dead, so a later rise in health doesn't clear the flag here.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsDead = entity.Health.Value <= 0;
}

sealed class AddKilledByToDeadUnitsSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        foreach (var damage in Core.GetEntitiesWithDamage(unit.id))
        {
            // The HasKilledBy test lets the first fitting damage win. Misses are passed over, and
            // so is an instigator whose entity is gone.
            if (!unit.HasKilledBy && !damage.IsMiss && Core.HasEntityWithId(damage.Damage.InstigatorEntityId))
                unit.AddKilledBy(damage.Damage.InstigatorEntityId);
        }
    }
}

sealed class RemoveMaxHealthOnHealthRemovedSystem(CoreContext core) : RemovedSystem(core, CoreMatcher.Health)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasMaxHealth)
            entity.RemoveMaxHealth();
    }
}
